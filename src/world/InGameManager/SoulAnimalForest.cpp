/*
 * Announces the forest's hours, puts up or takes down the town gates that lead there, and sends
 * players home when it closes. The methods ask UtilitySetting for a state code and act on it: the
 * Noti methods show popups, the State methods change gates or request a zone move.
 * CheckSoulAnimalPotalPreCondition remembers the last entry state, so gates are touched on a
 * change alone.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/PORTAL_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Portals.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "world/InGameManager.h"
#include "world/scripts/SoulAnimalDungeon.h"

using namespace engine;

// The forest of the soul animals opens at its hours. Gates in the tribes' towns lead there, and home again.

namespace {

/// The tribe that holds the monster stone.
std::string StoneHolder() {
    constexpr int32_t names[] = {100053_text, 100055_text, 100057_text, 12192_text};
    const int32_t tribe = Global().mG_WORLD_INFO.mMonsterStone;
    return tribe >= 1 && tribe <= 4 ? VDStringTable::Get(names[tribe - 1]) : "";
}

} // namespace

void InGameManager::checkSoulAnimalPortalNotiState() {
    enum Notice : int32_t { DayOpens = 3, DaySoon = 5, NightOpens = 6, NightSoon = 8 };
    S01_GLOBAL_OBJECT& global = Global();
    if (!Data().mZONE_INFO.Has(SpecialZone::ForestRim))
        return;
    const int32_t notice = UtilitySetting::CheckSoulAnimalDungeonEnterCondition(0);
    if (notice == DaySoon)
        return global.SHOW_BROADCAST_MESSAGE_POPUP(2);
    if (notice == DayOpens)
        return global.SHOW_BROADCAST_MESSAGE_POPUP(1);
    const bool night = notice == NightOpens || notice == NightSoon;
    // Night notices need a tribe holding the stone and a remaining time of at least 0; the day
    // notices above depend on neither.
    if (night && UtilitySetting::GetMonsterStoneBuffRemainTime() >= 0 && global.mG_WORLD_INFO.mMonsterStone > 0)
        global.SHOW_BROADCAST_MESSAGE_POPUP(notice == NightSoon ? 4 : 3, StoneHolder());
}

void InGameManager::checkSoulAnimalPortalState() {
    if (!SpecialZone::IsTown(Global().mZONE_NUMBER))
        return;
    const int32_t entry = UtilitySetting::CheckSoulAnimalDungeonEnterCondition(1);
    // Stores the new state and compares the old one in a single step, so repeated calls with the
    // same state do nothing.
    if (std::exchange(CheckSoulAnimalPotalPreCondition, entry) == entry)
        return;
    // SetPortal fills this list as it draws forest gates, so an empty list means none has been put
    // up yet.
    if (soulAnimalForestPotalInfo.empty() && entry > 0 && PORTAL) {
        for (const PORTAL_DATA& portal : PORTAL)
            if (portal.mMinimapIcon == PORTAL_DATA::ForestWay)
                SetPortal(portal.mIndex, UtilitySetting::ForestPortal, true);
    } else if (entry < 1) {
        // The list is emptied before the loop and its former contents are walked, so the next
        // opening finds it empty and draws the gates again.
        for (const PortalInfo& gate : std::exchange(soulAnimalForestPotalInfo, {}))
            SetPortal(gate.data->mIndex, UtilitySetting::ForestPortal, false);
    }
}

void InGameManager::checkKickOutNotiState() {
    constexpr int32_t closesSoon = 10;
    if (UtilitySetting::CheckSoulAnimalDungeonKickOutCondition() == closesSoon)
        Global().SHOW_BROADCAST_MESSAGE_POPUP(5);
}

void InGameManager::checkKickOutState() {
    // Moving players out needs a state below 0, whereas the gates in town already go at 0.
    if (UtilitySetting::CheckSoulAnimalDungeonEnterCondition(1) >= 0 || !PORTAL)
        return;
    const Array<int32_t>& tribe = UtilitySetting::GET_CURRENT_AVATAR().mTribe;
    // Outside the vagabonds' case the tribe number doubles as the number of its town's zone: tribe
    // 2 looks for a forest gate leading to zone 2. Without such a gate in the present zone, the
    // player is not moved.
    const int32_t home = tribe[1] == 1 ? SpecialZone::VagabondTown : tribe[0];
    if (std::ranges::any_of(PORTAL, [&](const PORTAL_DATA& portal) {
            return portal.mMinimapIcon == PORTAL_DATA::ForestWay && portal.mToZoneIndex == home;
        }))
        Network().T_ZONE_1(ZoneMove::OutOfForest, UtilitySetting::GetHomeTownZoneNumber(), 0);
}
