/*
 * Describes the zone chosen on the world map and sends the character there. SetActive fills the
 * panel by way of SetDescription, which keeps the zone's index and the cost. The click handlers
 * work from these kept values, so a description must come before a press. Remaining premium time
 * decides which of two button groups is shown.
 */
#include "ui/hud/maps/UIMapDescription.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Picture.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Times.h"
#include "rules/ZoneRoutes.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIMapDescription, Component, MapTexture, LBDescTitle, LBDescription, Grp_NormalButton, CurPosObj,
         ImpossibleObj, EnterBtn, Grp_PremiunmButton, CurPosObj_P, ImpossibleObj_P, EnterBtn_P,
         ImpossibleObj_Dungeon_Btn_P, LBMapPointMoveCost, LBMapPointMoveCost_P, OnClickMoveZone, OnClickMoveZone_P);

void UIMapDescription::SetActive(bool isActive, int32_t zoneIndex) {
    if (isActive)
        SetDescription(Data().GetZoneData(zoneIndex));
    Object().SetActive(isActive);
}

void UIMapDescription::Reset() {
    Object().SetActive(false);
}

void UIMapDescription::SetDescription(const ZONE_DATA& zone) {
    currZoneIndex = zone.mIndex;
    SET_LABEL_FIXCOLOR(LBDescTitle, zone.GetMapName());
    if (MapTexture)
        MapTexture->SetTexture(zone.GetMapTexture());
    ShowWay(zone);
    setCostLabel(CostByMap(Global().mZONE_DATA, zone, AVATAR_EXTENSIONS::GetTribe_Look()));
}

bool UIMapDescription::CheckRemainPremiumTime() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Either source is enough: time left on the counter, or an end date that is still ahead.
    return own.mPremiumDungeonTime > 0 || SetRemainTime(own.mPremiumDungeonDate).TotalSeconds() > 0;
}

void UIMapDescription::ShowWay(const ZONE_DATA& zone) {
    const bool paid = CheckRemainPremiumTime(), isHere = zone.mIndex == Global().mZONE_NUMBER;
    // With isHere this leaves exactly one of the next three objects visible. At level 40, a zone
    // with mMinLevel 45 shows the impossible one, unless the character already stands there. Only
    // the objects of the visible group are set.
    const bool open = GET_CURRENT_AVATAR().mLevel >= zone.mMinLevel && zone.IsMyTribeZone();
    SET_ACTIVE_GAMEOBJECT(paid, Grp_PremiunmButton);
    SET_ACTIVE_GAMEOBJECT(!paid, Grp_NormalButton);
    SET_ACTIVE_GAMEOBJECT(isHere, paid ? CurPosObj_P : CurPosObj);
    SET_ACTIVE_GAMEOBJECT(!isHere && !open, paid ? ImpossibleObj_P : ImpossibleObj);
    SET_ACTIVE_GAMEOBJECT(!isHere && open, paid ? EnterBtn_P : EnterBtn);
    SET_ACTIVE_GAMEOBJECT(!open || !zone.IsLinkPremiumZone(), ImpossibleObj_Dungeon_Btn_P);
}

int32_t UIMapDescription::getMoveCost(int32_t tTribe, int32_t destinationZoneIndex) const {
    return CostOfWay(Global().mZONE_NUMBER, destinationZoneIndex, tTribe);
}

void UIMapDescription::setCostLabel(int32_t cost) {
    // Kept because OnClickMoveZone checks the character's silver against it.
    moveCost = cost;
    for (const Ref<Label>& label : {LBMapPointMoveCost, LBMapPointMoveCost_P})
        ShowSilverCost(label, cost);
}

// Travelling

namespace {

/// Fields that several servers share refuse some; the text that says why, 0 without one.
struct Refusal {
    bool refused = false;
    int32_t text = 0;
};
Refusal SharedFieldRefuses() {
    constexpr int32_t FirstShared = 191;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Refuses with text 0, which is why the result carries a flag of its own: the caller stops
    // without a message. The least level of the first shared field stands for all of them.
    if (own.mLevel < Data().GetZoneData(FirstShared).mMinLevel)
        return {true};
    if (own.mOutlawState == 1 || own.mOutlawPoint > 0)
        return {true, 10717_text};
    if (IsHeldInPlace())
        return {true, 10712_text};
    return {};
}

void Travel(int32_t zone) {
    Network().T_ZONE_1(ZoneMove::ByMap, zone, 0);
}

} // namespace

void UIMapDescription::OnClickMoveZone() {
    // Silver is checked first, so a character short of it reads that message even when already in
    // the zone.
    if (!Check_HaveSilverCoin(moveCost))
        return Global().SHOW_MESSAGE_1(10816);
    if (currZoneIndex == Global().mZONE_NUMBER)
        return Global().SHOW_MESSAGE_1(10817);
    // Only shared fields go through the extra checks; a journey elsewhere is requested at once.
    if (Data().GetZoneData(currZoneIndex).IsServerIntegrationFieldMap())
        if (const auto [refused, text] = SharedFieldRefuses(); refused) {
            if (text != 0)
                Global().SHOW_MESSAGE_1(text);
            return;
        }
    PlayerActor::SaveCamera();
    Travel(currZoneIndex);
}

void UIMapDescription::OnClickMoveZone_P() {
    // The destination is the premium zone linked to the described one, and 0 means that there is
    // none.
    const int32_t zone = Data().GetZoneData(currZoneIndex).GetPremiumZoneNumber(0);
    if (!CheckRemainPremiumTime())
        return Global().SHOW_MESSAGE_1(10818);
    PlayerActor::SaveCamera();
    if (zone == 0)
        return;
    // Compares the linked zone, not the described one, so a character in the ordinary zone can
    // still move on to its premium one.
    if (zone == Global().mZONE_NUMBER)
        return Global().SHOW_MESSAGE_1(10819);
    Travel(zone);
}
