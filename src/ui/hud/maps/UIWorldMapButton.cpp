/*
 * Shows one zone of the world map as a button whose texts, colours and cover depend on the current
 * character. The zone's data is loaded once, by the number in the object's name, while Init may
 * run again at any time to follow a changed level or server state. The cover has two uses: a dark
 * layer on a closed zone and a coloured highlight on the chosen one.
 */
#include "ui/hud/maps/UIWorldMapButton.h"

#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIWorldMapButton, Component, _Button, _Name, _Level, _Cover);

namespace {

constexpr Color Bytes(int red, int green, int blue, int alpha = 255) {
    return {float(red) / 255, float(green) / 255, float(blue) / 255, float(alpha) / 255};
}

} // namespace

void UIWorldMapButton::InitZoneData() {
    // Created and Init both come here; whichever is first loads the data, and later calls return
    // at once.
    if (std::exchange(bInit, true))
        return;
    zoneData = Data().GetZoneData(engine::ParseInt(Object().Name(), 0));
    if (_Name)
        _Name->SetText(VDStringTable::Get(zoneData.mLoaclizationIndex));
    if (_Level)
        _Level->SetText(zoneData.MapLevelString());
}

void UIWorldMapButton::Init() {
    constexpr Color TooHigh = Colours::Red, Name = Bytes(154, 234, 255), Closed = Bytes(0, 0, 0, 135),
                    OfOthers = Bytes(160, 160, 160);
    constexpr int OverCovers = 21, UnderCovers = 4;
    InitZoneData();
    const bool isHighEnough = GET_CURRENT_AVATAR().mLevel >= zoneData.mMinLevel, open = zoneData.mActiveZone,
               isOwn = zoneData.IsMyTribeZone();
    const auto show = [open](const Ref<Label>& label, const Color& color) {
        if (!label)
            return;
        label->SetTint(color);
        label->SetDepth(open ? OverCovers : UnderCovers);
    };
    // Tribe goes before level: with a minimum level of 40, a character of level 30 sees a red name
    // in a zone of its own tribe, but a grey one in any other.
    show(_Name, !isOwn ? OfOthers : isHighEnough ? Name : TooHigh);
    show(_Level, !isOwn ? OfOthers : isHighEnough ? Color() : TooHigh);
    if (_Cover)
        _Cover->SetTint(open ? CoverColor(isHighEnough) : Closed);
    // This also takes the highlight off an open zone, so a caller that wants the zone chosen must
    // call SetCover(true) after Init.
    SetCover(!open);
    if (_Button)
        _Button->SetEnabled(open);
}

Color UIWorldMapButton::CoverColor(bool isHighEnough) const {
    const int32_t zone = zoneData.mIndex;
    // Used for open zones only. The order of the tests decides the colour where a zone fits
    // several of them, and a level that is too low outweighs them all.
    if (!isHighEnough) {
        if (zoneData.IsKyungMap())
            return Bytes(255, 0, 216, 85);
        if (zoneData.IsServerIntegrationFieldMap())
            return Bytes(255, 0, 0);
        return Bytes(255, 0, 216, zone == SpecialZone::VagabondTown ? 85 : 255);
    }
    const bool normal = Contents().ServerType() == E_SERVER_TYPE::NORMAL_SERVER;
    if ((zone == SpecialZone::VagabondTown && normal) || zoneData.IsKyungMap())
        return Bytes(0, 200, 0, 187);
    return zoneData.IsServerIntegrationFieldMap() ? Color() : Bytes(17, 186, 255);
}

void UIWorldMapButton::SetCover(bool on) {
    SET_ACTIVE_GAMEOBJECT(on, _Cover);
}
