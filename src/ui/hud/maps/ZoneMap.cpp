/*
 * Converts places in a zone to places on its picture and dresses the icons of the ways out. Fit
 * derives the scale and the offset from the present zone, and Place and ShowCircle only read them,
 * so Fit has to run first. The icons come from one table indexed by kind, which the small and the
 * large map share with different sizes.
 */
#include "ui/hud/maps/ZoneMap.h"

#include "assets/AssetLoad.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PORTAL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Sprite.h"
#include "rules/BattleFields.h"
#include "rules/Colours.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;
using namespace Colours;

void ZoneMap::Fit(const Ref<Picture>& picture, const Vec3& terrainSize) {
    const auto scale = [](int pixels, float length) { return length == 0 ? 0 : float(pixels) / length; };
    correctionPos = Global().mZONE_DATA.mMapCorrectionPos;
    // Without a picture the former scale stays, though the offset above is already new.
    if (picture)
        MapMagnificationPos = {scale(picture->Width(), terrainSize.x), 0, scale(picture->Height(), terrainSize.z)};
}

Vec3 ZoneMap::Place(const Vec3& world) const {
    // The offset has two parts, so its y belongs to the zone's z. With scale 2 and offset (10,
    // -5), the place (30, 7, 25) gives (80, 40, 0); the height 7 is dropped.
    return {(world.x + correctionPos.x) * MapMagnificationPos.x, (world.z + correctionPos.y) * MapMagnificationPos.z,
            0};
}

bool ZoneMap::ShowCircle(const Ref<Picture>& circle, const Vec3& middle, float diameter) const {
    // False leaves the circle as it is, so hiding it is up to the caller.
    if (!circle || !IsBattleFieldZone() || GetBattleFieldState() != E_BATTLE_FIELD_STATE::START)
        return false;
    // One scale serves both sides, which keeps the circle round even where the picture is
    // stretched. Fractions are cut: 1.5 times 33 gives 49.
    const int size = int(MapMagnificationPos.x * diameter);
    SET_ACTIVE_GAMEOBJECT(true, circle);
    circle->Object().SetPosition(Place(middle));
    circle->SetSize(size, size);
    return true;
}

// The marks

namespace {

constexpr const char *Common = "Nimbo_UI2_Atlas", *Raid = "Nimbo_UI_Raid_Atlas";

struct Size {
    int width, height;
};
struct Look {
    const char *atlas, *sprite;
    Size small, large;
    float smallScale = 1;
};
constexpr Size Usual{36, 36}, UsualLarge{40, 40}, Obstacle{56, 24};
constexpr Look Door{Common, "UI_ICON_MAP_DOOR", Usual, UsualLarge};
// The position in this table is the kind, so rows must not be moved or inserted without changing
// the kinds. The last three, 5 to 7, are those that LeavesSight names.
constexpr Look Looks[] = {
    Door,
    Door,
    Door,
    {Common, "UI_ICON_MAP_DUNGEON", Usual, UsualLarge, 2},
    {Common, "UI_ICON_MAP_PET", Usual, UsualLarge},
    {Raid, "UI_IMG_6RAID_BIGBOSSICON", Usual, {48, 38}},
    {Raid, "UI_IMG_6RAID_BOXICON", Usual, {36, 30}},
    {Raid, "UI_IMG_6RAID_OBSTACLEICON", Obstacle, Obstacle},
};

const Look* LookOf(int32_t kind) {
    return kind >= 0 && kind < int32_t(std::size(Looks)) ? &Looks[kind] : nullptr;
}

void Dress(Sprite& icon, const Look& look) {
    SET_SPRITE(icon, AssetLoad::GetAtlasPrefab(look.atlas), look.sprite);
}

} // namespace

bool PortalIcons::IsHidden(int32_t kind) {
    return kind == PORTAL_DATA::NeverEntered;
}

bool PortalIcons::LeavesSight(int32_t kind) {
    return kind >= 5 && kind <= 7;
}

void PortalIcons::ShowSmall(Sprite& icon, int32_t kind) {
    const Look& look = LookOf(kind) ? *LookOf(kind) : Door;
    Dress(icon, look);
    icon.SetSize(look.small.width, look.small.height);
    // Set for each kind, so that an icon used again loses the double scale of the dungeon, which
    // makes 36 appear as 72.
    icon.Object().SetScale(look.smallScale);
}

void PortalIcons::TintSmall(Sprite& icon, int32_t kind) {
    if (kind == PORTAL_DATA::NearWay || kind == PORTAL_DATA::FarWay)
        icon.SetTint(kind == PORTAL_DATA::NearWay ? Cyan : Red);
}

void PortalIcons::ShowLarge(Sprite& icon, int32_t kind) {
    const Look* look = LookOf(kind);
    // An unknown kind keeps the sprite it has and gets the usual large size, whereas ShowSmall
    // falls back to the door.
    const Size size = look ? look->large : UsualLarge;
    if (look)
        Dress(icon, *look);
    icon.SetSize(size.width, size.height);
    RefreshLarge(icon, kind);
}

void PortalIcons::RefreshLarge(Sprite& icon, int32_t kind) {
    constexpr Color Doors[] = {Black, Cyan, Red};
    // The limits guard direct indexing: RaidWay must stay within Looks, and FarWay within the
    // three colours of Doors. A negative kind changes nothing.
    if (kind >= 0 && kind <= PORTAL_DATA::RaidWay)
        Dress(icon, Looks[kind]);
    if (kind >= 0 && kind <= PORTAL_DATA::FarWay)
        icon.SetTint(Doors[kind]);
}
