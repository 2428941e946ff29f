/*
 * Answers the request to use something from the bag. Use tries two special numbers first, then
 * eggs, exchanges, crafts and exchange words, and last the effect that two tables give for the
 * item's index or type. The first that claims the use ends it, and each way closes with one
 * ItemUsed reply that repeats what was asked. An effect that returns false leaves the item in the
 * bag.
 */
#include "testworld/zone/Using.h"

#include "core/ChatKind.h"
#include "data/GACHA_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Chat.h"
#include "testworld/zone/Companions.h"
#include "testworld/zone/Eggs.h"
#include "testworld/zone/Exchanges.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Letters.h"
#include "testworld/zone/Potions.h"
#include "testworld/zone/Sieges.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Upgrades.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;
using Effect = bool (*)(Zone& zone, const ITEM_DATA& item); // false when it cannot be used now

bool TeachSkill(Zone& zone, const ITEM_DATA& book) {
    // A skill that already has a grade is refused, so the book is kept.
    return GradeOf(zone, book.mGainSkillNumber) == 0 && LearnSkill(zone, book.mGainSkillNumber);
}

bool LightFirework(Zone& zone, const ITEM_DATA&) {
    Say(zone, ChatKind::Firework, zone.own.mAvatarName, "1"); // the first of their looks
    return true;
}

bool GoHome(Zone& zone, const ITEM_DATA&) {
    SendHome(zone);
    return true;
}

/// Nobody can drink more than a hundred of a kind.
template <int32_t G_AVATAR_INFO::*stat, int32_t kind> bool RaiseForGood(Zone& zone, const ITEM_DATA&) {
    if (zone.character.*stat >= 100)
        return false;
    // Raises before telling, so the player hears the new value: at 99 he is told 100, and the next
    // one is refused.
    zone.Tell(PotionStatIs, kind, ++(zone.character.*stat));
    return true;
}

/// Pets and soul animals love it.
bool FeedDumpling(Zone& zone, const ITEM_DATA&) {
    constexpr int32_t growth = 100000;
    return FeedCompanions(zone, growth);
}

bool FeedOats(Zone& zone, const ITEM_DATA&) {
    return FeedCompanions(zone, 0);
}

bool WearCastleCostume(Zone& zone, const ITEM_DATA&) {
    return PutOnCastleCostume(zone);
}

bool RaiseSiegeFlag(Zone& zone, const ITEM_DATA&) {
    return GatherAttackers(zone);
}

bool CallCastleGuard(Zone& zone, const ITEM_DATA& call) {
    return CallGuard(zone, call.mIndex);
}

const std::map<int32_t, Effect> EffectsOfItems = {
    {600, FeedDumpling},
    {506, RaiseForGood<&G_AVATAR_INFO::mLifePotion, 1>},
    {1029, GoHome},
    {1030, GoHome},
    {1145, FeedOats},
    {1526, CallCastleGuard},
    {1527, CallCastleGuard},
    {1533, RaiseSiegeFlag},
    {1534, RaiseSiegeFlag},
    {1535, RaiseSiegeFlag},
    {1544, WearCastleCostume},
    {1545, WearCastleCostume},
    {1546, WearCastleCostume},
    {1556, RaiseSiegeFlag},
};
const std::map<int32_t, Effect> EffectsOfTypes = {
    {2, [](Zone& zone, const ITEM_DATA& potion) { return Drink(zone, potion.mIndex); }},
    {5, TeachSkill},
    {31, OpenBox},
    {62, LightFirework},
};

Effect EffectOf(const ITEM_DATA& item) {
    // The index is looked up before the type, so an entry for a single item overrides that of its
    // type. Null when neither table knows it.
    for (const auto& [effects, key] : {std::pair(&EffectsOfItems, item.mIndex), {&EffectsOfTypes, item.mTypeInfo[1]}})
        if (const auto found = effects->find(key); found != effects->end())
            return found->second;
    return nullptr;
}

void Use(Zone& zone, const Request& request) {
    constexpr int32_t newStart = -2, aCap = -1; // in place of a slot
    const int32_t slot = request.At<int32_t>(4), other = request.At<int32_t>(8);
    if (slot == newStart) {
        StartStatsOver(zone);
        return zone.Tell(ItemUsed, Done, slot, other, int32_t(0));
    }
    if (slot == aCap)
        return zone.Tell(ItemUsed, GiveCap(zone), slot, other, int32_t(0));
    // From here on a filled optional or pointer means that the use is claimed, even if it is then
    // refused; an empty one lets the next kind look at it.
    if (const auto possible = UseEgg(zone, slot, other))
        return zone.Tell(ItemUsed, *possible ? Done : Refused, slot, other, int32_t(0));
    if (const EXCHANGE_DATA* exchange = FindExchange(zone, slot, other))
        return zone.Tell(ItemUsed, Exchange(zone, *exchange, slot) ? Done : Refused, slot, other, int32_t(0));
    if (const auto craft = BeginCraft(zone, {slot, other, request.At<int32_t>(12)}))
        return zone.Tell(ItemUsed, craft->result, slot, other, craft->use);
    const bool held = slot >= 0 && slot < zone.character.mInventoryInfo.Length();
    // Outside the bag the lookup is made with index 0 instead of reading past the array.
    const ITEM_DATA& item = Data().GET_ITEM_DATA(held ? zone.character.mInventoryInfo[slot].mIndex : 0);
    if (const auto result = ExchangeWord(zone, item.mIndex))
        return zone.Tell(ItemUsed, *result, slot, other, int32_t(0));
    // Whoever has no life left gets no effect. Eggs, exchanges and crafts were settled before this
    // test.
    const Effect effect = zone.own.mLifeInfo[1] > 0 ? EffectOf(item) : nullptr;
    const bool used = effect && effect(zone, item);
    // The item is taken after its effect has run, so OpenBox finds the box still in its slot and
    // cannot count that slot as free.
    if (used)
        TakeFrom(zone, slot);
    zone.Tell(ItemUsed, used ? Done : Refused, slot, other, int32_t(0));
}

} // namespace

const Topic Using{.answers = {{21, Use}}};

/// The tables list what a box may hold from plain to precious. Where luck begins, it goes on.
bool OpenBox(Zone& zone, const ITEM_DATA& box) {
    static const std::map<int32_t, size_t> GivenBy = {{2005, 3}, {2042, 6}, {2047, 9}}; // most give one thing
    const auto rewards = Data().mGacha_Info.Get(box.mIndex).RewardsFor(zone.character.mTribe[0]);
    const auto found = GivenBy.find(box.mIndex);
    const size_t count = found == GivenBy.end() ? 1 : found->second;
    // Checks the room before anything is given: item 2005 gives three things and needs three free
    // slots.
    if (rewards.empty() || FreeSlots(zone) < int32_t(count))
        return false;
    // A set luck fixes the start: with 11 rewards, 50 begins at index 5 and 100 at the last.
    const size_t first =
        zone.luck < 0 ? zone.chance() % rewards.size() : (rewards.size() - 1) * size_t(zone.luck) / 100;
    for (size_t i = 0; i < count; ++i) {
        // Several rewards are neighbours in the list, wrapping at its end: 5 rewards, a start at 4
        // and a count of 3 give 4, 0 and 1.
        const GACHA_ITEM_INFO& reward = rewards[(first + i) % rewards.size()];
        ITEM_FACTOR item = Item(reward.mIndex, reward.mItemCount);
        item.mImprove = reward.mAnimalImprove + reward.mEquipImprove;
        Give(zone, item, FromBox);
    }
    return true;
}

} // namespace testworld
