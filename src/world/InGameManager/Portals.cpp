/*
 * Keeps the list of the zone's portals and the effect object that stands at each. loadPortalData
 * fetches the zone's records, and SetGuardAroundPortal then lists a portal at its first guard
 * report. From there a colour is chosen by guard count, tribal battle, raid state or level, and
 * passed to SetPortal, which swaps the effect. Entries point to records in PORTAL, so loading
 * comes before guard reports. Portals not yet in portalDataList are skipped by the drawing
 * methods.
 */
#include "rules/Portals.h"
#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PORTAL_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "rules/TribesAndMaps.h"
#include "world/InGameManager.h"
#include "world/scripts/SoulAnimalDungeon.h"

using namespace engine;
using namespace SpecialZone;

// How the zone's portals look. Each is listed, and shows something, once the server has told how many guards stand
// there.

namespace {

using PortalInfo = InGameManager::PortalInfo;

enum Battle : int32_t { NoBattle, BattleAhead, BattleRuns }; // of the tribes, for one place

/// Null when there is none.
PortalInfo* WithNumber(std::vector<PortalInfo>& portals, int32_t number) {
    const auto found = std::ranges::find(portals, number, [](const PortalInfo& info) { return info.data->mIndex; });
    return found != portals.end() ? &*found : nullptr;
}
// Gives the first listed portal of the kind; further ones of the same kind are not seen by
// callers.
PortalInfo* OfKind(std::vector<PortalInfo>& portals, int32_t kind) {
    const auto found = std::ranges::find(portals, kind, [](const PortalInfo& info) { return info.data->mMinimapIcon; });
    return found != portals.end() ? &*found : nullptr;
}

/// The kind of portal that the tribes' battle closes in the present zone, if any.
std::optional<int32_t> KindInBattle() {
    const S01_GLOBAL_OBJECT& global = Global();
    if (global.Check_MinLv81_Field_Zone())
        return PORTAL_DATA::FarWay;
    const bool town = global.mZONE_NUMBER == VagabondTown && !Data().OnExtensionServer();
    return town || global.Check_MinLv113_Field_Zone() ? std::optional<int32_t>(PORTAL_DATA::NearWay) : std::nullopt;
}

/// Forest gates bear the colours of the tribe whose way they are.
int32_t ForestColours(const PORTAL_DATA& portal) {
    const int32_t zone = Global().mZONE_NUMBER;
    if (zone >= 1 && zone <= 3)
        return zone;
    // In these two zones the destination decides: a gate to zone 2 gets colours 2, one to
    // VagabondTown gets 4.
    if (zone == ForestRim || zone == WinterIsle)
        return portal.mToZoneIndex == VagabondTown ? 4 : portal.mToZoneIndex;
    if (zone == VagabondTown)
        return 4;
    if (const int32_t tribe = UtilitySetting::TribeAtCrossing(portal))
        return tribe;
    return AVATAR_EXTENSIONS::GetTribe_Look();
}

std::string EffectName(const PORTAL_DATA& portal, int32_t color) {
    const std::pair way(Global().mZONE_NUMBER, portal.mToZoneIndex);
    // Colours within this range have numbered effects, so a 7 in it would give "potal_fx_007".
    // Other colours fall through to the forest names, where ForestColours giving 2 makes
    // "Forest_potal_fx_02_03". The spelling "potal" is part of the names handed to the loader.
    if (color >= UtilitySetting::BarredPortal && color <= UtilitySetting::RaidPortal)
        return Format("potal_fx_{0:D3}", color);
    if (way == std::pair(ForestRim, ForestHeart) || way == std::pair(ForestHeart, ForestRim))
        return "potal_fx_002";
    return Format("Forest_potal_fx_{0:D2}_{1:D2}", ForestColours(portal), 3);
}

Ref<SceneObject> MakeEffect(const std::string& name, int32_t color) {
    if (color == UtilitySetting::RaidPortal)
        return AssetLoad::CreateEffectBG_New(name);
    return AssetLoad::CreateCommonEffect(S00_APP_DEF::ASSET_BUNDLE_MODE ? name : "01_potal/" + name);
}

/// Whether a raid of the zone's tribe can be entered from here now.
bool IsRaidOpen(int32_t zoneTribe) {
    const S01_GLOBAL_OBJECT& global = Global();
    const Array<int32_t>& states = global.mG_WORLD_INFO.mDungeonRaidState;
    const bool vagabond = AVATAR_EXTENSIONS::CheckVagabond(UtilitySetting::GET_CURRENT_AVATAR());
    // A vagabond is judged by the tribe whose dungeon belongs to this zone, others by the tribe
    // passed in.
    const int32_t tribe = vagabond ? UtilitySetting::GetTribeDungeonPortalbyZoneNumber(global.mZONE_NUMBER) : zoneTribe;
    if (global.mCHANNEL_NUMBER != 1 || tribe < 1 || tribe > states.Length(0))
        return false;
    // Tribes count from 1 and the array from 0, so tribe 2 reads row 1. One step that can be
    // entered is enough.
    for (int32_t step = 0; step < states.Length(2); ++step)
        if (states(tribe - 1, 0, step) == int32_t(E_RAID_STATE::POSSIBLE_ENTER))
            return true;
    return false;
}

} // namespace

void InGameManager::loadPortalData() {
    const S01_GLOBAL_OBJECT& global = Global();
    // Emptied first, so that zones which leave early hold no records and SetGuardAroundPortal
    // finds nothing to do there.
    PORTAL = {};
    if (global.CheckTribeWarZone() || global.Check_Paid_Dungeon())
        return;
    portalDataList.clear();
    PORTAL = Data().GET_PORTAL_FOR_ZONE(global.mZONE_NUMBER);
}

void InGameManager::SetGuardAroundPortal(int32_t portalIndex, int32_t guardCount) {
    const S01_GLOBAL_OBJECT& global = Global();
    if (global.CheckTribeWarZone() || UtilitySetting::IsBattleFieldZone() || !PORTAL)
        return;
    const auto portal = std::ranges::find(PORTAL, portalIndex, &PORTAL_DATA::mIndex);
    if (portal == PORTAL.end())
        return;
    // Looked up before the push_back below. Afterwards it serves merely as a sign whether this was
    // the portal's first report.
    PortalInfo* known = WithNumber(portalDataList, portalIndex);
    if (known)
        known->remainGuardCount = guardCount;
    else
        portalDataList.push_back({.data = &*portal, .remainGuardCount = guardCount});

    // KindInBattle may be empty, and an empty optional equals no icon, so zones without a battle
    // portal do not match here.
    const bool battleAhead = global.mG_WORLD_INFO.mTribeOccupationBattleState == BattleAhead &&
                             global.mZONE_NUMBER != VagabondTown && portal->mMinimapIcon == KindInBattle();
    // While a battle is ahead its portal is barred whatever the guard count. In Lantern Hollow a
    // first report is likewise answered by the battle state instead of the guards.
    if (battleAhead || (!known && global.mZONE_NUMBER == LanternHollow))
        return CheckDragonCombatPortal();
    if (!known && UtilitySetting::IsEnterRaidZone(global.mZONE_NUMBER))
        return CheckDungeonRaidPortal();
    // A colour of 0 or less leaves the portal looking as it did.
    if (const int32_t color = SelcectPortalColor(portalIndex, guardCount); color > 0)
        SetPortal(portalIndex, color, true);
}

// Redraws the portals that depend on the tribes' battle. In Lantern Hollow the near way is open
// only with no battle, and the far way stays open. Elsewhere the zone's battle portal is barred
// while the battle is ahead and follows its guard count once it runs; with no battle nothing is
// redrawn.
void InGameManager::CheckDragonCombatPortal() {
    const int32_t state = Global().mG_WORLD_INFO.mTribeOccupationBattleState;
    const auto show = [&](int32_t kind, auto color) {
        if (const PortalInfo* portal = OfKind(portalDataList, kind))
            SetPortal(portal->data->mIndex, color(*portal), true);
    };
    const std::optional<int32_t> closed = KindInBattle();
    // Wraps a fixed colour as a function, because show expects one that is given the portal.
    const auto always = [](int32_t color) { return [color](const PortalInfo&) { return color; }; };
    if (Global().mZONE_NUMBER == LanternHollow) {
        show(PORTAL_DATA::NearWay,
             always(state == NoBattle ? UtilitySetting::OpenPortal : UtilitySetting::BarredPortal));
        show(PORTAL_DATA::FarWay, always(UtilitySetting::OpenPortal));
    } else if (closed && state == BattleAhead) {
        show(*closed, always(UtilitySetting::BarredPortal));
    } else if (closed && state == BattleRuns) {
        show(*closed, [&](const PortalInfo& portal) {
            return SelcectPortalColor(portal.data->mIndex, portal.remainGuardCount);
        });
    }
}

void InGameManager::CheckDungeonRaidPortal() {
    const int32_t zone = Global().mZONE_NUMBER, tribe = UtilitySetting::TribeByZoneNumber(zone);
    if (const PortalInfo* way = OfKind(portalDataList, PORTAL_DATA::NearWay))
        SetPortal(way->data->mIndex, SelcectPortalColor(way->data->mIndex, way->remainGuardCount), true);
    const PortalInfo* raid = OfKind(portalDataList, PORTAL_DATA::RaidWay);
    // When the raid cannot be entered, the inactive call takes the raid effect away instead of
    // drawing a barred one.
    if (raid && tribe >= 1 && UtilitySetting::IsEnterRaidZone(zone))
        SetPortal(raid->data->mIndex, UtilitySetting::RaidPortal, IsRaidOpen(tribe));
}

void InGameManager::CheckExitPortalLevel() {
    const S01_GLOBAL_OBJECT& global = Global();
    const int32_t level = UtilitySetting::GET_CURRENT_AVATAR().mLevel;
    const bool battle =
        global.Check_MinLv81_Field_Zone() && global.mG_WORLD_INFO.mTribeOccupationBattleState == BattleRuns;
    for (const PortalInfo& portal : portalDataList) {
        const int32_t kind = portal.data->mMinimapIcon;
        int32_t limit = portal.data->mLimitLevel;
        // A limit of 0 opens the raid way to a character of any level from 0 up outside the Lv113
        // fields. With a limit of 81, level 80 finds the portal barred and level 81 finds it open.
        if (kind == PORTAL_DATA::RaidWay && !global.Check_MinLv113_Field_Zone())
            limit = 0;
        else if (kind == PORTAL_DATA::FarWay && battle)
            limit = S15_GAME_DEF::TribeOccupationBattleLevel();
        if (kind == PORTAL_DATA::FarWay || kind == PORTAL_DATA::RaidWay)
            SetPortal(portal.data->mIndex, level < limit ? UtilitySetting::BarredPortal : UtilitySetting::OpenPortal,
                      true);
    }
}

int32_t InGameManager::SelcectPortalColor(int32_t portalIndex, int32_t guardCount) {
    const PortalInfo* portal = WithNumber(portalDataList, portalIndex);
    if (!portal)
        return UtilitySetting::NoPortal;
    // The entry state is stored in the same field that checkSoulAnimalPortalState compares with,
    // so a change picked up here no longer counts as a change there.
    if (portal->data->mMinimapIcon == PORTAL_DATA::ForestWay && Global().Check_Tribe_Town_Zone())
        CheckSoulAnimalPotalPreCondition = UtilitySetting::CheckSoulAnimalDungeonEnterCondition(1);
    return UtilitySetting::GetPortalLook(*portal->data, guardCount, CheckSoulAnimalPotalPreCondition);
}

// The effect's name records how the portal looks now: if the name is unchanged, the object stays
// and its effect is not restarted. Otherwise the old object is destroyed before a new one is made.
// With isActive false the removal is all that happens.
void InGameManager::SetPortal(int32_t portalIndex, int32_t color, bool isActive) {
    PortalInfo* portal = WithNumber(portalDataList, portalIndex);
    if (!portal)
        return;
    const PORTAL_DATA& data = *portal->data;
    const std::string name = EffectName(data, color);
    if (isActive && portal->obj && portal->obj->Name() == name)
        return;
    RemovePortalObj(portalIndex);
    portal->obj = isActive ? MakeEffect(name, color) : nullptr;
    if (!portal->obj)
        return;
    portal->obj->SetName(name);
    portal->obj->Attach(Object(), {data.mPos_X, data.mPos_Y, data.mPos_Z});
    portal->obj->SetScale(color == UtilitySetting::RaidPortal ? 1 : 2);
    // Gates to the forest are also copied to a list of their own, once per number, from which
    // checkSoulAnimalPortalState later takes them down.
    if (data.mMinimapIcon == PORTAL_DATA::ForestWay && data.mToZoneIndex == ForestRim &&
        !WithNumber(soulAnimalForestPotalInfo, portalIndex))
        soulAnimalForestPotalInfo.push_back(*portal);
}

void InGameManager::RemovePortalObj(int32_t portalIndex) {
    // The exchange clears the entry's reference as the object is destroyed, so SetPortal cannot
    // take a destroyed object for the current look.
    if (PortalInfo* portal = WithNumber(portalDataList, portalIndex))
        Destroy(std::exchange(portal->obj, nullptr));
}
