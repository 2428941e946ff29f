#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/View.h"
#include "engine/scene/Component.h"

namespace engine {

/// Something that cameras show in the world: a stiff part, a skinned one, an effect. Solid ones come
/// first, then the others by their order, far ones before near ones.
class Visual : public Component {
public:
    Color color; // tints what it shows
    int order = 0;
    bool castsShadow = true;
    bool takesShadow = true;

    static void Describe(Description<Visual>& d);

protected:
    void Shown() override;
    void Hidden() override;

private:
    friend class VisualList;
    virtual bool SeesThrough() const = 0;
    /// Where it is, for what lies outside the view and for the order; the radius of a ball around it.
    virtual Vec4 Ball() const = 0;
    virtual void Draw(Renderer& renderer, const View& view) = 0;

    int place = -1; // in the list
};

} // namespace engine
