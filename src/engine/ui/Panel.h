#pragma once

#include "engine/scene/Callback.h"
#include "engine/ui/Widget.h"

#include <memory>
#include <vector>

namespace engine {

/// Draws the widgets below it, up to the next panel, and may clip them. Panel depth orders screens;
/// between equal depths the smaller z is nearer.
class Panel : public Component {
public:
    int Depth() const { return depth; }
    void SetDepth(int depth);
    float Alpha() const { return alpha; }
    void SetAlpha(float alpha);

    bool Clips() const { return clips; }
    /// Centre x and y, width and height, before the offset.
    const Vec4& BaseClip() const { return clip; }
    void SetBaseClip(const Vec4& region);
    const Vec2& ClipOffset() const { return clipOffset; }
    /// Calls ClipMoved before it returns.
    void SetClipOffset(const Vec2& offset);
    /// The region that counts: the base with its offset, in the panel's own space.
    Vec4 ClipRegion() const { return {clip.x + clipOffset.x, clip.y + clipOffset.y, clip.z, clip.w}; }
    const Vec2& Softness() const { return softness; }
    void SetSoftness(const Vec2& softness);

    /// Called inside every change of the clip region. One listener: setting it replaces the old one.
    void OnClipMoved(std::function<void(Panel&)> moved) { clipMoved = std::move(moved); }

    /// Draws everything anew.
    void Refresh();
    /// Whether a point of the world lies inside this panel's region and those above it.
    bool ShowsPoint(const Vec3& world) const;

    static void Describe(Description<Panel>& d);

private:
    friend class Widget;
    friend class ScreenDrawing;
    void Shown() override;
    void Hidden() override;

    int depth = 0;
    float alpha = 1;
    bool clips = false;
    Vec4 clip{0, 0, 300, 200};
    Vec2 clipOffset{0}, softness{0};
    std::function<void(Panel&)> clipMoved;
    std::vector<Widget*> widgets;
    bool changed = true;
};

} // namespace engine
