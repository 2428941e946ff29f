/*
 * Checks what the player carries and wears by sending the zone the requests a client would send
 * and comparing the result code, the character's data and the messages that follow. A result of 0
 * means the request was granted, and after a refusal the tests look for goods and money that have
 * not moved. Tests often write straight into bag slots or the purse to set up a case, then let a
 * request act on it. The expectations within a test build on one another, so their order matters.
 */
#include "testworld/zone/Bag.h"
#include "core/N_Equip.h"
#include "data/ITEM_DATA.h"
#include "rules/EquipmentSlots.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Wearing.h"

using namespace testworld;

namespace {

class BagTest : public ZoneGuest {
protected:
    BagTest() { Come(0); }

    // Gives a reference, so tests can fill or change a slot without a request.
    ITEM_FACTOR& Bag(int32_t slot) { return zone.character.mInventoryInfo[slot]; }
    int32_t Worn(int32_t slot) { return WornIn(zone.character, slot).mIndex; }
    /// What comes of a request, by the reply's message.
    template <class... Fields> int32_t Result(int32_t request, Told reply, const Fields&... fields) {
        Ask(request, fields...);
        // Hear would use the news up, so it is put back and the caller can still look for other
        // effects of the same request. Older replies may therefore remain in it, which is why the
        // last one counts.
        const std::string news = zone.news;
        const int32_t result = Number(Hear(reply).back(), 0);
        zone.news = news;
        return result;
    }
};

TEST_F(BagTest, ThingsOnTheGroundCanBeTakenAndComeAgain) {
    EXPECT_TRUE(zone.things.empty()) << "nothing lies in towns";
    constexpr int32_t field = 4;
    Come(0, field);
    // A copy, so that index and amount can still be used once the thing has been taken.
    const Thing coins = zone.things.at(0);
    const int32_t money = zone.character.mInventorySilverMoney, amount = coins.seen.mITEM_FACTOR.mDuplication;
    for (int i = 0; i < 2; ++i) // the second time it is gone
        Ask(10, 1, 0.f, 0.f, 0.f, int32_t(ItemSort), coins.index, NumberOf(coins.index), 39, 0);
    // Both requests name the same thing, but the money grows by one amount and one ThingGoes is
    // heard: the second request changes nothing.
    EXPECT_EQ(zone.character.mInventorySilverMoney, money + amount);
    EXPECT_EQ(Hear(ThingGoes).size(), 1u);
    Steer("pass 125");
    EXPECT_EQ(Hear(ThingComes).size(), 1u);
}

TEST_F(BagTest, WhatIsWornIsExchangedAndSeen) {
    constexpr int32_t weapon = 5, robe = 2, saber = 11202, ofAnotherTribe = 12102, tooHigh = 11104, bagSlot = 80;
    const int32_t sword = Worn(weapon);
    // Writes the item straight into bag slot 80 and asks to wear it. Just the index is replaced,
    // and whatever lay in the slot before is overwritten.
    const auto put = [&](int32_t item, int32_t slot) {
        Bag(bagSlot).mIndex = item;
        return Result(23, PutOn, bagSlot, slot);
    };
    EXPECT_EQ(put(saber, weapon), 0);
    EXPECT_EQ(Number(Hear(ObjectWears).at(0), 16), saber);
    EXPECT_EQ(Worn(weapon), saber);
    // Putting on is an exchange: the sword that was worn now lies where the saber came from.
    EXPECT_EQ(Bag(bagSlot).mIndex, sword);
    EXPECT_EQ(zone.own.mWeapon, 2);
    // Refused are a saber in the robe's slot, a piece of another tribe, one of too high a level,
    // an empty bag slot and a slot 99. The saber must still be worn after them.
    for (const auto& [item, slot] :
         {std::pair(saber, robe), {ofAnotherTribe, weapon}, {tooHigh, weapon}, {0, weapon}, {saber, 99}})
        EXPECT_NE(put(item, slot), 0) << item << " in " << slot;
    EXPECT_NE(Result(23, PutOn, 5000, weapon), 0);
    EXPECT_EQ(Worn(weapon), saber);

    EXPECT_NE(Result(24, TakenOff, weapon, 2), 0) << "something is there";
    // The refused tries above left an item here, and a thing can be taken off into an empty slot
    // but not onto another thing.
    Bag(bagSlot).Initialize();
    EXPECT_EQ(Result(24, TakenOff, robe, bagSlot), 0);
    EXPECT_EQ(Worn(robe), 0);
    EXPECT_EQ(zone.own.mEquipInfo[robe].mIndex, 0);
}

TEST_F(BagTest, ThingsAreUsedForWhatTheyAre) {
    const struct {
        int32_t item;
        Told effect;
    } cases[] = {{36, LifeIs}, {506, PotionStatIs}, {1029, ZoneChanged}, {2003, BagHolds}, {5006, SkillIs}};
    // The last case expects news of a skill, so there are points to spend and skill 85 is wiped
    // from the rows before item 5006 is used.
    zone.character.mSkillPoint = 20;
    for (int32_t row = 0; row < 100; ++row)
        if (zone.character.mSkillInfo(row, 0) == 85)
            zone.character.mSkillInfo(row, 0) = zone.character.mSkillInfo(row, 1) = 0;
    for (const auto& [item, effect] : cases) {
        const int32_t slot = SlotOf(zone, item), amount = Bag(slot).mDuplication;
        EXPECT_EQ(Result(21, ItemUsed, slot, -1, -1), 0) << item;
        EXPECT_EQ(Bag(slot).mDuplication, amount - 1) << item;
        EXPECT_FALSE(Hear(effect).empty()) << item;
    }
    // These must be refused: a thing that has no use by itself, the empty slot found by looking
    // for item 0, and the slot numbers -3 and 300.
    for (const int32_t slot : {SlotOf(zone, 1048), SlotOf(zone, 0), -3, 300})
        EXPECT_NE(Result(21, ItemUsed, slot, -1, -1), 0) << slot;
}

TEST_F(BagTest, AnExchangeTakesThePlainestPieces) {
    constexpr int32_t sword = 11102, plain = 80, exchange = 1021;
    const int32_t better = SlotOf(zone, sword);
    // The improved sword has to lie before the plain ones; otherwise an exchange that simply took
    // the first swords it met would pass as well.
    ASSERT_TRUE(better >= 0 && better < plain);
    Bag(better).mImprove = 5;
    for (const int32_t slot : {plain, plain + 1})
        Bag(slot) = Item(sword);
    Give(zone, Item(1048, 30));
    Give(zone, Item(1515));
    EXPECT_EQ(Result(21, ItemUsed, plain, exchange, -1), 0);
    EXPECT_EQ(Bag(better).mImprove, 5);
    EXPECT_EQ(SlotOf(zone, sword), better);
}

TEST_F(BagTest, NobodyPaysForWhatIsNotThere) {
    constexpr int32_t iron = 1019, price = 50;
    // The player starts with 40 pieces. Selling 35 leaves 5, so 6 are refused, 5 are sold and then
    // not even 1 is left; 40 pieces at 50 bring 2000.
    const int32_t slot = SlotOf(zone, iron), money = zone.character.mInventorySilverMoney;
    EXPECT_EQ(Result(27, ItemSold, slot, 35), 0);
    EXPECT_NE(Result(27, ItemSold, slot, 6), 0);
    EXPECT_EQ(Result(27, ItemSold, slot, 5), 0);
    EXPECT_NE(Result(27, ItemSold, slot, 1), 0);
    EXPECT_EQ(zone.character.mInventorySilverMoney, money + 40 * price);
    // With an item in each slot there is no room for a new one, and the command answers with the
    // reason.
    for (int32_t i = 0; i < zone.character.mInventoryInfoSize; ++i)
        Bag(i).mIndex = 11101;
    EXPECT_EQ(testworld::Steer(zone, "give 36 5"), "the bag is full");
}

TEST_F(BagTest, AStackHoldsNoMoreThanCanBeCounted) {
    constexpr int32_t oats = 1145, most = 999;
    const int32_t slot = SlotOf(zone, oats);
    // At 998, two more would make 1000, so the stack stays as it is instead of being filled up to
    // 999. One more just fits.
    Bag(slot).mDuplication = most - 1;
    Give(zone, Item(oats, 2));
    EXPECT_EQ(Bag(slot).mDuplication, most - 1);
    Give(zone, Item(oats));
    EXPECT_EQ(Bag(slot).mDuplication, most);
}

TEST_F(BagTest, WhatThePurseCannotTakeStaysWhereItIs) {
    constexpr int32_t iron = 1019, most = 2000000000, coins = 1;
    // There is room for 60 more. Two pieces at 50 would bring 100 and are refused, while one
    // brings 50 and leaves room for 10.
    zone.character.mInventorySilverMoney = most - 60;
    const int32_t slot = SlotOf(zone, iron), amount = AmountIn(zone, slot);
    EXPECT_NE(Result(27, ItemSold, slot, 2), 0);
    EXPECT_EQ(AmountIn(zone, slot), amount);
    EXPECT_EQ(Result(27, ItemSold, slot, 1), 0);
    Hear(0);
    // 500 coins do not fit into the remaining 10. The purse takes no part of them, and a mail
    // comes instead.
    Give(zone, Item(coins, 500));
    EXPECT_EQ(zone.character.mInventorySilverMoney, most - 10);
    EXPECT_EQ(Hear(MailHasCome).size(), 1u);
}

TEST_F(BagTest, AProtectorIsToldByItsPlaceInTheSecondList) {
    constexpr int32_t bagSlot = 80, place = 20, kind = 53, howWorn = 18, changed = 98;
    // An item made up for this test, with level 1 so that the player may wear it.
    ITEM_DATA& protector = Data().mITEM_INFO[900000];
    protector.mIndex = 900000;
    protector.mTypeInfo = {1, kind};
    protector.mEquipInfo = {1, howWorn};
    protector.mLevel = 1;
    Bag(bagSlot) = Item(protector.mIndex);
    EXPECT_EQ(Result(23, PutOn, bagSlot, place), 0);
    const std::string told = Hear(Wears).at(0);
    // The request names place 20, but the message tells the same place as 4 together with the code
    // 98.
    EXPECT_EQ(std::pair(Number(told, 0), Number(told, 4)), std::pair(changed, 4));
}

TEST_F(BagTest, AWeaponWearsOneOfTheCostumesInItsClasp) {
    constexpr int32_t clasp = 19, costume = 6501, bagSlot = 80, socket = 1;
    const auto fit = [&](int32_t from, int32_t to) { return Result(144, CostumeFitted, clasp, -1, from, to); };
    const auto shown = [&] { return zone.own.mWeaponCostumeState; };
    Bag(bagSlot) = Item(costume, 1);
    EXPECT_NE(fit(bagSlot, 5), 0) << "there is no such socket";
    EXPECT_EQ(fit(bagSlot, socket), 0);
    // The first fitting moved the costume out of the bag, so repeating it finds nothing there.
    EXPECT_NE(fit(bagSlot, socket), 0) << "the slot is empty now";
    // Fitting a costume does not show it yet; this request does. Taking it out of the socket hides
    // it again and returns it to the bag.
    Ask(146, clasp, socket, 1);
    EXPECT_EQ(shown(), costume);
    EXPECT_EQ(Result(145, CostumeTakenOut, clasp, -1, socket), 0);
    EXPECT_EQ(shown(), 0);
    EXPECT_GE(SlotOf(zone, costume), 0);
    // Asking to show an empty socket is harmless: nothing is shown.
    Ask(146, clasp, socket, 1);
    EXPECT_EQ(shown(), 0);
}

TEST_F(BagTest, WaysCostWhatIsAskedForThem) {
    constexpr int32_t throughPortal = 2, byMap = 3, byKeeper = 1;
    const struct {
        int32_t way, next, keeper, price;
    } cases[] = {{throughPortal, 86, byKeeper, 200000}, {byMap, 5, 0, 3000}};
    for (const auto& [way, next, keeper, price] : cases) {
        Come(0, 1);
        // The try with too little money comes first, because the player must still be at the start
        // when he can pay. By map, 2999 stays 2999 and he stays too, while 3005 takes him there
        // and leaves 5.
        for (const auto& [silver, left, goes] : {std::tuple(price - 1, price - 1, false), {price + 5, 5, true}}) {
            zone.character.mInventorySilverMoney = silver;
            Ask(5, way, next, keeper);
            EXPECT_EQ(Number(Hear(ZoneChanged).at(0), 0) == 0, goes) << next;
            EXPECT_EQ(zone.character.mInventorySilverMoney, left) << next;
        }
    }
}

TEST_F(BagTest, WhatIsWornIsTheSameAfterAJourney) {
    for (const int32_t item : {21001, 21101}) { // a bracelet and an astrolabe
        Bag(0).Assign(Item(item));
        const int32_t slot = UtilitySetting::GetItemEquipmentSlotIndex(item);
        // The client and the server number the worn slots differently, so the client's slot is
        // converted for the request.
        Ask(23, 0, N_Equip::Utility::ConvertToEquipIndexForServer(slot));
        std::string bytes;
        wire::WireWriter write(bytes);
        // The character is written to bytes and read into a fresh record, as happens when a client
        // is told of him on arrival. The item must then be found in the client's slot with its
        // amount unchanged.
        write(zone.character);
        auto told = Fresh<G_AVATAR_INFO>();
        wire::WireReader({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()})(told);
        EXPECT_EQ(WornIn(told, slot).mIndex, item);
        EXPECT_EQ(WornIn(told, slot).mDuplication, WornIn(zone.character, slot).mDuplication);
    }
}

} // namespace
