/*
 * Raises items by a tier or lets them transcend, and gives pet jewels and caps their abilities.
 * TakeUpATier and Transcend follow one path: an empty result says that the craft is not theirs,
 * Refused comes before anything is taken, and the price is gone before Succeeds decides, so Failed
 * costs it as well. Abilities lie in the item's mSocketInfo, which the smaller functions here fill
 * and mend.
 */
#include "testworld/zone/Tiers.h"

#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "rules/UpgradeEligibility.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Making.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t DragonBall = 1515, Upgraded = 102, Transcended = 129;
constexpr int32_t CapAbilities = 14;
constexpr Outcome Refused{1}, Failed{0, 2};

void ChangeCap(Zone& zone, ITEM_FACTOR& cap) {
    for (const int32_t ability : {0, 1})
        cap.mSocketInfo[ability] = 1 + int32_t(zone.chance() % CapAbilities);
    TellAbilitiesApart(cap);
}

} // namespace

void TellAbilitiesApart(ITEM_FACTOR& cap) {
    using UtilitySetting::GetCapSocketKind;
    if (!UtilitySetting::Check_CanCapUpgradeItem(cap) || cap.mSocketInfo[0] == 0)
        return;
    // Steps through 1 to 14 and round again, since 14 becomes 1 + 14 % 14 = 1. It ends only
    // because not all of the numbers share one kind.
    while (GetCapSocketKind(cap, 0) == GetCapSocketKind(cap, 1))
        cap.mSocketInfo[1] = 1 + cap.mSocketInfo[1] % CapAbilities;
}

void LandCriticalBlows(ITEM_FACTOR& item) {
    constexpr int32_t critical = 9999; // it could raise arts, too, but none that anybody can learn
    if (item.mIndex != S15_GAME_DEF::PetJewel && item.mSocketInfo[0] != S15_GAME_DEF::PetJewel)
        return;
    for (const int32_t kind : {1, 3}) {
        item.mSocketInfo[kind] = critical;
        // A grade that is there already stays; only one below 1 is raised. NewItem relies on this,
        // as it draws its grades first.
        item.mSocketInfo[kind + 1] = std::max(item.mSocketInfo[kind + 1], 1);
    }
}

ITEM_FACTOR NewItem(Zone& zone, int32_t number, int32_t amount) {
    constexpr int32_t most = 3;
    ITEM_FACTOR item = Item(number, amount);
    if (number == S15_GAME_DEF::PetJewel)
        for (const int32_t grade : {2, 4})
            item.mSocketInfo[grade] = 1 + int32_t(zone.chance() % most);
    LandCriticalBlows(item);
    return item;
}

std::optional<Outcome> TakeUpATier(Zone& zone, const Craft& craft) {
    constexpr int32_t chance = 600000;
    ITEM_FACTOR* const item = craft.second == -1 && craft.worn == -1 ? Find(zone, {-1, craft.first}) : nullptr;
    if (!item || !UtilitySetting::CanGoUpATier(*item))
        return {};
    const bool isCap = UtilitySetting::Check_CanCapUpgradeItem(*item);
    const int32_t next = ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item->mIndex);
    // All the balls must lie in the one slot that is found; several smaller heaps are not added
    // up.
    const int32_t balls = SlotOf(zone, DragonBall), need = UtilitySetting::Get_RequireDragonBall(*item);
    if ((next <= 0 && !isCap) || balls == -1 || zone.character.mInventoryInfo[balls].mDuplication < need)
        return Refused;
    TakeFrom(zone, balls, need);
    if (!Succeeds(zone, chance))
        return Failed;
    // The old item is taken out and a new one given, because Become would not go through NewItem,
    // which draws the grades.
    if (next == S15_GAME_DEF::PetJewel) { // each differs from the others
        TakeFrom(zone, craft.first);
        Give(zone, NewItem(zone, next, 1), BagReason(Upgraded));
        return Outcome{};
    }
    if (isCap)
        ChangeCap(zone, *item);
    else
        Become(zone, *item, next);
    TellSlot(zone, BagReason(Upgraded), craft.first);
    return Outcome{};
}

std::optional<Outcome> Transcend(Zone& zone, const Craft& craft) {
    constexpr int32_t chance = 500000;
    const ITEM_FACTOR* const stone = Find(zone, {-1, craft.first});
    // Once the stone is recognised, whatever else is wrong is a refusal and no longer an empty
    // result.
    if (!stone || (stone->mIndex != 2109 && stone->mIndex != 2110))
        return {};
    ITEM_FACTOR* const item = Find(zone, {-1, craft.worn});
    const ITEM_FACTOR* const ball = Find(zone, {-1, craft.second});
    if (!item || !ball || ball->mIndex != DragonBall ||
        !UtilitySetting::Check_CanTranscendenceItem(*item, stone->mIndex) ||
        !UtilitySetting::GrowsByTranscending(*item))
        return Refused;
    TakeFrom(zone, craft.first);
    TakeFrom(zone, craft.second);
    if (!Succeeds(zone, chance))
        return Failed;
    item->mSocketInfo[4] = 1;
    TellSlot(zone, BagReason(Transcended), craft.worn);
    return Outcome{};
}

} // namespace testworld
