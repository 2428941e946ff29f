/*
 * Ends the sample world and begins it again to see what lasts. Kept turns the zone into a string
 * and Restore reads it into a fresh one, while the character travels apart from it in the form of
 * the wire. ComeAgain joins these steps and can move the clock between them, so tests can look at
 * short absences, long ones and clocks set back. The last tests restore strings that have an
 * earlier form, are cut off or are plain nonsense.
 */
#include "testworld/zone/Keeping.h"
#include "data/CONTENTS_DATA.h"
#include "engine/base/Encoding.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/CastleSiege.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Guilds.h"

#include <nlohmann/json.hpp>

using namespace testworld;
using nlohmann::json;

namespace {

// Begins as player 0, who leads a guild; many tests go straight through the pointer that OwnGuild
// returns.
class KeepingTest : public ZoneGuest {
protected:
    KeepingTest() { Come(0); }
    /// The same character, after the world has been ended and begun again.
    void ComeAgain(double daysLater = 0) {
        // The clock moves after the old zone has been kept and before the new one begins, so the
        // new one sees the time that has gone by. Days are the unit, they add up from call to
        // call, and a negative number sets the clock back.
        const std::string kept = Kept(zone);
        std::string character; // lies there as on the wire
        wire::WireWriter write(character);
        write(zone.character);
        SetClockOn(daysLater);
        zone = {};
        Restore(zone, kept);
        // What is restored must give the same bytes when it is kept again, even days later:
        // Restore itself changes nothing for the time away. A clock set back is left out of this
        // comparison.
        if (daysLater >= 0) {
            EXPECT_EQ(Kept(zone), kept);
        }
        wire::WireReader read({reinterpret_cast<const uint8_t*>(character.data()), character.size()});
        zone.character.Initialize();
        read(zone.character);
        Enter(zone);
    }
};

TEST_F(KeepingTest, WhatThePlayerHasBroughtAboutIsThereAgain) {
    constexpr int32_t sells = 50, setsNotice = 68, sword = 11103, slot = 80, sold = 3;
    const std::string notice = "어서 오세요!";
    zone.character.mInventoryInfo[slot] = Item(sword);
    Ask(sells, slot, 1, 50, 0);
    Steer("market buys");
    Steer("apply Visitor");
    Ask(setsNotice, wire::Put(notice, 241));
    // More letters than the mailbox takes, so that some have to wait. The last look goes to its
    // place 49.
    for (int more = 0; more < 60; ++more)
        Steer("mail 2004");
    zone.payments->Reopen({{"a code", {.product = "vardelm_1014", .settled = 0}}}); // the bank has the money
    const size_t waiting = zone.mail.waiting.size();
    // Without this the comparison of the waiting letters could pass with none at all.
    ASSERT_GT(waiting, 0u);
    ComeAgain();
    const G_GUILD_INFO& guild = *OwnGuild(zone);
    EXPECT_EQ(std::ranges::count(guild.mPermitNameInfo, "Visitor"), 1);
    EXPECT_EQ(guild.mNotice, notice);
    EXPECT_EQ(std::ranges::count(zone.market.offers, sold, &MARKET_ITEMINFO::mState), 1);
    EXPECT_EQ(zone.mail.waiting.size(), waiting) << "and nobody is greeted again";
    // Reads the account out of the kept string, not out of the running zone.
    EXPECT_EQ(AccountIn(Kept(zone)).mMailboxInfo[49].mItemIndex, 2004);
    EXPECT_EQ(zone.payments->HandOut(""), std::vector<std::string>{"vardelm_1014"});
}

TEST_F(KeepingTest, BuffsRunOnWhileHeIsAway) {
    constexpr int32_t shouts = 63, power = 1;
    constexpr double minute = 1 / 1440.;
    Ask(7, shouts, 0.f, engine::Array<float>(6), 0.f, 0, 0, 0, 0);
    Ask(8, shouts, 0.f, engine::Array<float>(3));
    const engine::Array<int32_t>& buffs = zone.own.mSkillBuffInfo;
    // Copied as plain numbers, because ComeAgain replaces the zone that buffs refers to.
    const int32_t gain = buffs(power, 0), seconds = buffs(power, 1);
    ASSERT_GT(gain, 0);
    ComeAgain(minute);
    EXPECT_EQ(zone.own.mSkillBuffInfo(power, 0), gain);
    // One minute away costs sixty seconds of the buff, give or take two. The hour after that uses
    // up the rest.
    EXPECT_NEAR(zone.own.mSkillBuffInfo(power, 1), seconds - 60, 2);
    ComeAgain(60 * minute);
    EXPECT_EQ(zone.own.mSkillBuffInfo(power, 0), 0);
}

TEST_F(KeepingTest, ABossHasSomethingAgainAfterTenMinutesWhoeverComesMeanwhile) {
    constexpr int32_t fox = 13, cave = 13;
    constexpr double minute = 1 / 1440.;
    const auto leaves = [&] {
        // Taken beforehand, so that the count at the end covers what this fall brings.
        Hear(ThingComes);
        const auto boss =
            std::ranges::find(zone.monsters, fox, [](const Monster& monster) { return monster.seen.mIndex; });
        // As much damage as he has life, so one blow is enough.
        Hurt(zone, *boss, boss->Life());
        return Hear(ThingComes).size();
    };
    Come(0, cave);
    EXPECT_GT(leaves(), 0u);
    Steer("pass 20");
    EXPECT_EQ(leaves(), 0u) << "he is there again at once, for those who have a quest with him";
    ComeAgain(minute);
    Come(1, cave);
    EXPECT_EQ(leaves(), 0u);
    // With the minute before it this makes ten since his first fall. His second one, which left
    // nothing, does not start the time again.
    ComeAgain(9 * minute);
    EXPECT_GT(leaves(), 0u);
}

TEST_F(KeepingTest, DartsStayOnTheirKeyAndFlyOn) {
    constexpr int32_t sets = 17, key = 3, jade = 42;
    Steer("give 42 30");
    Steer("give 44 30");
    Ask(sets, key, jade);
    Ask(sets, key, jade); // again: they fly
    zone.character.mAvatarName = "Baekrang";
    ComeAgain();
    // Keys are counted from 1, their places from 0: key 3 lies at index 2.
    EXPECT_EQ(zone.character.mItemHotkeyInfo[key - 1], jade);
    EXPECT_EQ(zone.character.mBulletState, 1);
}

TEST_F(KeepingTest, AMasterWithANewNameStillLeads) {
    zone.character.mAvatarName = "Baekrang";
    ComeAgain();
    EXPECT_EQ(OwnGuild(zone)->mMaster, "Baekrang");
    // A negative row means that nobody is listed under the old name.
    EXPECT_LT(RowOf(*OwnGuild(zone), "Baekho"), 0);
}

TEST_F(KeepingTest, WhatOneHasPaidForWaitsForHim) {
    constexpr int32_t asksForAll = 120, delivered = 0, nothingIsOpen = 1;
    enum Slot { Buyer = 1, Other };
    // Enters as the given slot and asks for what has been paid, so buyer and stranger go through
    // the same steps.
    const auto come = [&](Slot slot) {
        zone.slot = slot;
        Enter(zone);
        Hear(0);
        Ask(asksForAll);
        return Number(Hear(PurchaseAnswered).at(0), 4);
    };
    EXPECT_EQ(come(Buyer), nothingIsOpen);
    // The hash covers the product's name followed by the key, and goes along with the request for
    // an authorisation.
    const json payment{{"ProductName", "vardelm_1014"},
                       {"Hash", engine::Sha256("vardelm_1014" + zone.payments->Key())}};
    const json reply = json::parse(zone.payments->Authorise("_data=" + payment.dump()));
    zone.payments->Pay("code=" + reply.at("AuthCode").get<std::string>());
    // The world ends between payment and delivery. The other slot asks first and must not get what
    // the buyer has paid for.
    ComeAgain();
    EXPECT_EQ(come(Other), nothingIsOpen);
    EXPECT_EQ(come(Buyer), delivered);
}

/// They would be over once his clock is right.
TEST_F(KeepingTest, NobodyPaysForDaysOfAWrongClock) {
    constexpr int32_t asksToPay = 115, allowed = 0;
    const auto mayPay = [&](const char* product) {
        Ask(asksToPay, wire::Put{"", 423}, wire::Put{product, 101}, wire::Put{"", 126});
        return Number(Hear(PaymentAllowed).at(0), 0) == allowed;
    };
    constexpr const char *gold = "vardelm_1014", *goldOf20Days = "vardelm_2000";
    EXPECT_TRUE(mayPay(goldOf20Days));
    // With the clock 3000 days back, what runs for a number of days is refused, while gold without
    // an end can still be bought.
    SetClockOn(-3000);
    EXPECT_FALSE(mayPay(goldOf20Days));
    EXPECT_TRUE(mayPay(gold));
}

constexpr double Minutes = 1 / 1440.; // of a day

TEST_F(KeepingTest, AGuildsBossWaitsAnHourOrCostsNothing) {
    constexpr int32_t hollow = 86, calls = 98;
    ArriveIn(zone.character, hollow);
    Enter(zone);
    // After 50 minutes the boss is still there and the tickets are spent; after 70 he is gone and
    // they are back in the safe. A clock set back by 40 days counts as no time at all.
    for (const auto& [later, isThere] : {std::pair(50 * Minutes, true), {70 * Minutes, false}, {-40., true}}) {
        Steer("safe 0 150");
        Ask(calls);
        ComeAgain(later);
        Steer("pass 6");
        EXPECT_EQ(FindMonster(zone, zone.guildRaid.boss) != nullptr, isThere) << later;
        EXPECT_EQ(OwnGuild(zone)->mMoneySafe[1] >= 150, !isThere) << later;
        // An hour in the zone ends his stay in any case, so the next round begins without a boss.
        Steer("pass 3600");
        EXPECT_EQ(zone.guildRaid.zone, 0) << "no clock lets him stay longer";
    }
}

TEST_F(KeepingTest, TwoShortEveningsReachASiege) {
    using namespace UtilitySetting;
    Steer("pass 600");
    EXPECT_EQ(zone.castles.mCastleWarState, SiegeBidding);
    // Five minutes away are too short to move the siege on; the day that follows takes it from
    // bidding to preparation.
    ComeAgain(5 * Minutes);
    Steer("pass 2");
    EXPECT_EQ(zone.castles.mCastleWarState, SiegeBidding);
    ComeAgain(1);
    Steer("pass 2");
    EXPECT_EQ(zone.castles.mCastleWarState, SiegePreparation);
    while (zone.castles.mCastleWarState != SiegeWar)
        Steer("siege");
    // The same absence of a day must not end a war that has begun.
    ComeAgain(1);
    Steer("pass 2");
    EXPECT_EQ(zone.castles.mCastleWarState, SiegeWar) << "whoever has paid for it fights";
}

TEST_F(KeepingTest, OthersBuyWhileThePlayerIsAway) {
    constexpr int32_t sells = 50, sword = 11103, slot = 80, sold = 3, price = 80;
    const int32_t savings = zone.market.savings;
    const auto offer = [&] {
        zone.character.mInventoryInfo[slot] = Item(sword);
        Ask(sells, slot, 1, price, 0);
    };
    const auto countSold = [&] { return std::ranges::count(zone.market.offers, sold, &MARKET_ITEMINFO::mState); };
    offer();
    ComeAgain(-2);
    EXPECT_EQ(countSold(), 0) << "no time has passed";
    // Makes up for the two days back and adds eight, so the offer is eight days old.
    ComeAgain(2 + 8);
    EXPECT_EQ(countSold(), 1) << "before the offer's time was over";
    EXPECT_GT(zone.market.savings, savings);
    // What the market has saved by now is the most it may have: forty more days away add nothing.
    const int32_t most = zone.market.savings;
    ComeAgain(40);
    EXPECT_EQ(zone.market.savings, most);
}

TEST_F(KeepingTest, WhoBringsTicketsWasHereToday) {
    constexpr int32_t day = 86400;
    for (const double later : {0., 40.}) {
        ComeAgain(later);
        const G_GUILD_INFO& guild = *OwnGuild(zone);
        // Goes through all members, as a long absence must not make any of them look as if he had
        // stayed away.
        for (int32_t row = 0; row < guild.mPerson; ++row)
            EXPECT_LT(Now() - guild.mMemberLoginTime[row], day) << guild.mMemberName[row];
    }
}

TEST_F(KeepingTest, ThereIsOneSaleADay) {
    const int32_t first = zone.shops.sale;
    ++zone.shops.boughtInSale[2];
    // The clock stands 0, 1, 0 and then 2 days on, and the sales counted are 0, 1, 1 and 2. Going
    // back opens no new sale, and the second day counts once.
    for (const auto& [later, sales] : {std::pair(0., 0), {1., 1}, {-1., 1}, {2., 2}}) {
        ComeAgain(later);
        EXPECT_EQ(zone.shops.sale, first + sales) << later;
        // The purchase noted above lasts as long as its sale; the first new one empties the list.
        EXPECT_EQ(zone.shops.boughtInSale.size(), sales == 0 ? 1u : 0u) << later;
    }
}

TEST_F(KeepingTest, ARaidThatEndsWithTheWorldGivesItsTokenBack) {
    constexpr int32_t byMap = 3, court = 70, token = 1514;
    const auto tokens = [&] { return AmountIn(zone, SlotOf(zone, token)); };
    Steer("level 100");
    Steer("give 1514 1");
    const int32_t before = tokens();
    for (const bool isWon : {false, true}) {
        Steer("raid court");
        Steer("raid");
        Ask(5, byMap, court, 0);
        Enter(zone);
        EXPECT_EQ(tokens(), before - 1);
        // Takes the raid to its victory. The token is then spent, whereas a raid cut short by the
        // end of the world returns it.
        if (isWon) {
            Steer("raid");
            Steer("raid");
            Steer("win-raid");
        }
        ComeAgain();
        EXPECT_EQ(tokens(), isWon ? before - 1 : before);
    }

    Steer("give 1514 1");
    Steer("raid court");
    Steer("raid");
    Ask(5, byMap, court, 0);
    // Set aside with the token already paid and the journey not yet completed.
    const G_AVATAR_INFO hero = CopyOf(zone.character);
    const std::string kept = Kept(zone);
    zone = {};
    Restore(zone, kept);
    Come(1);
    Steer("raid court");
    // Another player runs a raid of the same court to its end, so the zone no longer shows the one
    // that the hero paid for.
    while (zone.raid.stage != 0)
        Steer("raid");
    zone.character = hero;
    Enter(zone);
    EXPECT_EQ(tokens(), before) << "whoever has played meanwhile";
}

/// Earlier versions kept a guild as it went over the wire at that moment.
TEST_F(KeepingTest, AGuildIsThereWhateverIsSwitchedOn) {
    constexpr int32_t marks = 324, tickets = 7777, changed = 5;
    // Decides whether the change of the mark is written when a guild goes over the wire. Data() is
    // shared, so the setting outlasts the zone; the loops end with it on.
    const auto switchMarks = [](bool on) { Data().mCONTENTS_ACTIVE_INFO[marks].mActive = on; };
    OwnGuild(zone)->mMoneySafe[1] = tickets;
    OwnGuild(zone)->mMarkChangeTime = changed;
    for (const bool wasOn : {false, true}) {
        switchMarks(wasOn);
        const std::string kept = Kept(zone);
        json earlier = json::from_cbor(kept);
        // Builds the earlier form from the present one by replacing each guild with its bytes on
        // the wire, as they are under the current switch.
        for (size_t i = 0; i < zone.guilds.size(); ++i) {
            std::string bytes;
            wire::WireWriter write(bytes);
            write(zone.guilds[i]);
            earlier["guilds"][i] = json::binary({bytes.begin(), bytes.end()});
        }
        std::string keptEarlier;
        json::to_cbor(earlier, keptEarlier);
        for (const bool isOn : {false, true}) {
            switchMarks(isOn);
            for (const std::string& either : {kept, keptEarlier}) {
                Zone next;
                Restore(next, either);
                // OwnGuild needs to know whose guild is meant, and Restore does not bring the
                // character.
                next.character = zone.character;
                EXPECT_EQ(OwnGuild(next)->mMoneySafe[1], tickets) << wasOn << isOn;
                // The present form keeps the time whatever was switched on. The earlier one has it
                // if the marks were on when it was written, and otherwise gives 0.
                EXPECT_EQ(OwnGuild(next)->mMarkChangeTime, wasOn || either == kept ? changed : 0) << wasOn << isOn;
            }
        }
    }
}

TEST_F(KeepingTest, DamageCostsNoMoreThanItself) {
    constexpr int32_t tickets = 7777;
    OwnGuild(zone)->mMoneySafe[1] = tickets;
    const std::string kept = Kept(zone);
    // Neither string can be read as a whole, so the world begins with its usual 300 offers and a
    // guild for the player.
    for (const std::string& damaged : {std::string("nonsense"), kept.substr(0, kept.size() / 2)}) {
        zone = {};
        Restore(zone, damaged);
        Come(0);
        EXPECT_EQ(zone.market.offers.size(), 300u);
        EXPECT_TRUE(OwnGuild(zone));
    }
    zone = {};
    // Cut a thousand bytes after the word, within the market's part. The guilds have been read by
    // then and keep their tickets, while the market begins anew.
    Restore(zone, kept.substr(0, kept.find("offers") + 1000)); // cut off there
    Come(0);
    EXPECT_EQ(zone.market.offers.size(), 300u);
    EXPECT_EQ(OwnGuild(zone)->mMoneySafe[1], tickets);
}

} // namespace
