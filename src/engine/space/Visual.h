#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/View.h"
#include "engine/scene/Component.h"

namespace engine {

/// Something that cameras show in the world: a stiff part, a skinned one, an effect.
class Visual : public Component {
public:
    Color color;   // tints what it shows
    int order = 0; // of two see-through ones, the higher lies over the lower; equal ones go by distance
    bool castsShadow = true;
    bool takesShadow = true;

    /// The centre and the radius of a ball around all of it: what lies outside a view is not drawn.
    virtual Vec4 Ball() const = 0;

    static void Describe(Description& d);

protected:
    void Shown() override;
    void Hidden() override;

private:
    friend class VisualList;
    virtual void Draw(Renderer& renderer, const View& view) = 0;

    int place = -1; // in the list
};

} // namespace engine
