#pragma once

#include "engine/base/Maths.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Component.h"

namespace engine {

class Panel;

/// The nine places of a widget that can lie on its object's own position.
enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// A flat thing on a screen: a label, a sprite, a picture. Panels draw their widgets by depth; between
/// equal depths the later in the tree is nearer. Setting an equal value costs nothing.
class Widget : public Component {
public:
    int Width() const { return width; }
    virtual int Height() const { return height; }
    void SetSize(int width, int height);
    int Depth() const { return depth; }
    void SetDepth(int depth);
    const Color& Tint() const { return tint; }
    void SetTint(const Color& tint);
    float Alpha() const { return tint.a; }
    void SetAlpha(float alpha);
    engine::Pivot Pivot() const { return pivot; }
    void SetPivot(engine::Pivot pivot);

    /// After the fading of every widget and panel above it.
    float FinalAlpha() const;
    /// The panel that draws it; missing while it has none.
    Ref<Panel> OwnPanel() const;

    /// Lowest x and y, then highest, in the object's own space.
    Vec4 Bounds() const;

    static void Describe(Description<Widget>& d);

protected:
    /// The corners in the object's own space, four for each flat picture, and the texture that they wear.
    virtual void Fill(std::vector<QuadVertex>& quads) = 0;
    virtual Ref<Texture> Wears() const = 0;
    /// What it looks like has changed: its panel asks for the corners again before it next draws.
    void Changed();
    virtual void SizeChanged() {}

    void Shown() override;
    void Hidden() override;
    void Moved() override;

private:
    friend class Panel;
    int width = 100, height = 100, depth = 0;
    Color tint;
    engine::Pivot pivot = engine::Pivot::Center;
    Panel* panel = nullptr;
    std::vector<QuadVertex> corners;
    bool changed = true, moved = true;
};

/// The box that bounds all widgets below an object, hidden ones included, in the space of `space`:
/// lowest x and y, then highest. All zero when there is none.
Vec4 WidgetBounds(const SceneObject& below, const SceneObject& space);

} // namespace engine
