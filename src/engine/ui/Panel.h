#pragma once

#include "engine/scene/Callback.h"
#include "engine/ui/Widget.h"

#include <memory>
#include <vector>

namespace engine {

class Renderer;
struct View;

/// Draws the widgets below it, up to the next panel, and may clip them. Panel depth orders screens;
/// between equal depths the smaller z is nearer.
class Panel : public Component {
public:
    int Depth() const { return depth; }
    void SetDepth(int depth);
    float Alpha() const { return alpha; }
    void SetAlpha(float alpha) { this->alpha = alpha; }
    /// After the fading of everything above it.
    float FinalAlpha() const;

    bool Clips() const { return clips; }
    /// Centre x and y, width and height, before the offset.
    const Vec4& BaseClip() const { return clip; }
    void SetBaseClip(const Vec4& region); // and clips from now on
    const Vec2& ClipOffset() const { return clipOffset; }
    /// Calls ClipMoved before it returns.
    void SetClipOffset(const Vec2& offset);
    /// The region that counts: the base with its offset, in the panel's own space.
    Vec4 ClipRegion() const { return {clip.x + clipOffset.x, clip.y + clipOffset.y, clip.z, clip.w}; }
    /// Moves the object and leaves the region where it is, so that the content scrolls.
    void Scroll(const Vec2& movement);
    const Vec2& Softness() const { return softness; }

    /// Called inside every change of the clip region. One listener: setting it replaces the old one.
    void OnClipMoved(std::function<void(Panel&)> moved) { clipMoved = std::move(moved); }

    /// Draws everything anew.
    void Refresh() { gathered = false; }
    /// Whether a point of the world lies inside this panel's region and those above it.
    bool ShowsPoint(const Vec3& world) const;

    static void Describe(Description& d);

    /// All that run, from the farthest to the nearest.
    static const std::vector<Panel*>& InOrder();

    static void DrawAll(Renderer& renderer, const View& view);
    /// How many of the flat pictures in the view that is being drawn belong to this panel or lie below it.
    int FlatsUpToHere() const { return flatsUpToHere; }

    Panel();
    ~Panel() override;

private:
    friend class Widget;
    struct Drawing;

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Moved() override;
    void Rehung() override;
    void ClipChanged();

    Panel* Above() const;
    void Gather();
    bool Refill(float pixels, bool all);
    void Prepare(float pixels);
    void Draw(Renderer& renderer, const View& view);
    void LetGo(); // of what only a shown panel needs

    int depth = 0;
    float alpha = 1;
    bool clips = false;
    Vec4 clip{0, 0, 300, 200};
    Vec2 clipOffset{0}, softness{0};
    std::function<void(Panel&)> clipMoved;

    std::vector<Widget*> widgets; // in the order in which they are drawn; meaningless until gathered
    bool gathered = false;
    bool changed = true; // some widget has moved or looks different
    std::unique_ptr<Drawing> drawing;
    int flatsUpToHere = 0;
};

/// The indexes of an object and those above it, from the root down: what stands earlier in the tree is less.
std::vector<int> PlaceInTree(const SceneObject& object);

} // namespace engine
