#pragma once

#include "engine/Engine.h"

/// How the picture of a zone lies over the zone: both maps place their marks by it.
struct ZoneMap {
    Vec3 MapMagnificationPos{0, 0, 0}; // from the zone to the picture, whose height stays 0
    Vec2 correctionPos{0, 0};          // of places in the zone

    /// For the present zone, seen through this picture. A side without a length puts everything into the middle.
    void Fit(const Ref<Picture>& picture, const Vec3& terrainSize);
    /// Where something in the zone lies on the picture, from its middle.
    Vec3 Place(const Vec3& world) const;
    /// Draws one of the circles that close in on a battle field, while it runs; false when there is nothing to draw.
    bool ShowCircle(const Ref<Picture>& circle, const Vec3& middle, float diameter) const;
};

/// What stands for the ways out of a zone, by their kind. Some kinds belong to a raid.
namespace PortalIcons {

/// Not marked at all.
bool IsHidden(int32_t kind);
/// Shows only where it lies; the others stay in sight at the edge of the small map.
bool LeavesSight(int32_t kind);
void ShowSmall(Sprite& icon, int32_t kind);
void TintSmall(Sprite& icon, int32_t kind);
void ShowLarge(Sprite& icon, int32_t kind);
/// Doors and dungeons again, which the screen may have changed since.
void RefreshLarge(Sprite& icon, int32_t kind);

} // namespace PortalIcons
