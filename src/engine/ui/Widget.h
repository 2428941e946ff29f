#pragma once

#include "engine/base/Maths.h"
#include "engine/draw/QuadVertex.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Component.h"
#include "engine/scene/EnumNames.h"

namespace engine {

class Panel;

/// The nine places of a widget that can lie on its object's own position.
enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
template <> inline constexpr std::string_view EnumNames<Pivot>[] = {
    "topLeft", "top", "topRight", "left", "center", "right", "bottomLeft", "bottom", "bottomRight"};

/// A flat thing on a screen: a label, a sprite, a picture. Panels draw their widgets by depth; between
/// equal depths the later in the tree is nearer. Setting an equal value costs nothing.
class Widget : public Component {
public:
    virtual int Width() const { return width; }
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

    static void Describe(Description& d);

protected:
    /// The corners in the object's own space, four for each flat picture, and the texture that they wear.
    virtual void Fill(std::vector<QuadVertex>& quads) = 0;
    virtual Ref<Texture> Wears() const = 0;
    /// What it looks like has changed: its panel asks for the corners again before it next draws.
    void Changed();
    virtual void SizeChanged() {}

    /// One upright picture. Boxes are lowest x and y, then highest; those of the texture 0 to 1 from its top left.
    static void AddQuad(std::vector<QuadVertex>& quads, const Vec4& box, const Vec4& textureBox, const Color& color);

    /// Screen pixels to one unit of the object, for widgets that are sharp only at their exact size:
    /// they are filled anew when it changes, and stand on whole pixels.
    float PixelScale() const { return pixelScale; }
    void FollowPixels() { followsPixels = true; }

    // A class that overrides these calls them too.
    void Shown() override;
    void Hidden() override;
    void Moved() override;
    void Rehung() override;

private:
    friend class Panel;
    int width = 100, height = 100, depth = 0;
    Color tint;
    engine::Pivot pivot = engine::Pivot::Center;

    // What the panel keeps of it.
    Ref<Panel> panel;
    std::vector<QuadVertex> corners;
    Vec4 box{0}; // around them
    Mat4 place{1}; // from the object's space to the panel's
    float fade = 1, pixelScale = 1;
    bool followsPixels = false, changed = true, moved = true;
};

/// How much everything on an object and above it lets through: the alphas of widgets and panels, multiplied.
float FadeOf(const SceneObject& object);

/// The box that bounds all widgets below an object, in the space of `space`: lowest x and y, then highest.
/// All zero when there is none. What is hidden counts too unless told otherwise.
Vec4 WidgetBounds(const SceneObject& below, const SceneObject& space, bool hiddenToo = true);

} // namespace engine
