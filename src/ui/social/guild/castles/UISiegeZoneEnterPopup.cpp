/*
 * Shows three castles and sends the player to the chosen one. GetCastleRefusal, which returns 0
 * for a castle that is open, decides both the dimming when the popup opens and the check at the
 * click. The click asks again, so a castle that closed while the popup stood open is still
 * refused, with a message. Only a castle that passes leads to the zone request, after which the
 * popup deactivates itself.
 */
#include "ui/social/guild/castles/UISiegeZoneEnterPopup.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UISiegeZoneEnterPopup, UIObj, obj_dimmedArray, OnClickCastle, OnClickCloseButton);

namespace {

constexpr int32_t Castles = 3;

/// How the server calls the way in.
int32_t WayTo(int32_t zone, bool byNpc) {
    // Defence comes first: a defender who comes through the NPC still enters as AsDefender, and
    // npcIndex matters only to the others.
    return Check_SiegeDefenseRelatedGuild(zone) ? ZoneMove::AsDefender
           : byNpc                              ? ZoneMove::WithHerald
                                                : ZoneMove::AsAttacker;
}

} // namespace

void UISiegeZoneEnterPopup::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UISiegeZoneEnterPopup::ActivateUI(int32_t npc) {
    UIObj::ActivateUI();
    npcIndex = npc;
    for (int32_t castle = 0; castle < Castles; ++castle)
        setActiveDimmed(Check_SiegeAttackEnter(), FirstCastle + castle);
}

void UISiegeZoneEnterPopup::setActiveDimmed(bool enterTime, int32_t zoneNum) {
    const int32_t castle = zoneNum - FirstCastle;
    if (castle >= 0 && castle < obj_dimmedArray.Length())
        SET_ACTIVE_GAMEOBJECT(GetCastleRefusal(zoneNum, enterTime) != 0, obj_dimmedArray[castle]);
}

bool UISiegeZoneEnterPopup::check_CanMove(int32_t zoneNum) const {
    const int32_t obstacle = GetCastleRefusal(zoneNum, Check_SiegeAttackEnter());
    if (obstacle != 0)
        Global().SHOW_MESSAGE_2(obstacle, Colours::White);
    return obstacle == 0;
}

void UISiegeZoneEnterPopup::OnClickCastle(Ref<SceneObject> button) {
    // The digit in the button's name picks the castle: a name with "2" in it gives CastleNum 2 and
    // zone FirstCastle + 2. With several digits the highest one found wins; with none, or no
    // button, the previous CastleNum stays.
    for (int32_t castle = 0; button && castle < Castles; ++castle)
        if (button->Name().find(std::to_string(castle)) != std::string::npos)
            CastleNum = castle;
    const int32_t zone = FirstCastle + CastleNum;
    if (!check_CanMove(zone))
        return;
    Network().T_ZONE_1(WayTo(zone, npcIndex != 0), zone, 0);
    DeActivateUI();
}

void UISiegeZoneEnterPopup::OnClickCloseButton() {
    engine::SafeDestroy(Object());
}
