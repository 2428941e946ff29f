#include "testworld/zone/Keeping.h"
#include "engine/base/Encoding.h"
#include "records/G_MEMBER_INFO.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Guilds.h"

#include <nlohmann/json.hpp>

using namespace testworld;
using nlohmann::json;

namespace {

class KeepingTest : public ZoneGuest {
protected:
    KeepingTest() { Come(0); }
    /// The same character, after the world has been ended and begun again.
    void ComeAgain() {
        const std::string kept = Kept(zone);
        const G_AVATAR_INFO character = zone.character;
        zone = {};
        Restore(zone, kept);
        EXPECT_EQ(Kept(zone), kept);
        zone.character = character;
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
    for (int more = 0; more < 60; ++more)
        Steer("mail 2004");
    zone.payments->Reopen({{"a code", {.product = "vardelm_1014", .settled = 0}}}); // the bank has the money
    const size_t waiting = zone.mail.waiting.size();
    ASSERT_GT(waiting, 0u);
    ComeAgain();
    const G_GUILD_INFO& guild = *OwnGuild(zone);
    EXPECT_EQ(std::ranges::count(guild.mPermitNameInfo, "Visitor"), 1);
    EXPECT_EQ(guild.mNotice, notice);
    EXPECT_EQ(std::ranges::count(zone.market.offers, sold, &MARKET_ITEMINFO::mState), 1);
    EXPECT_EQ(zone.mail.waiting.size(), waiting) << "and nobody is greeted again";
    EXPECT_EQ(AccountIn(Kept(zone)).mMailboxInfo[49].mItemIndex, 2004);
    EXPECT_EQ(zone.payments->HandOut(""), std::vector<std::string>{"vardelm_1014"});
}

TEST_F(KeepingTest, AMasterWithANewNameStillLeads) {
    zone.character.mAvatarName = "Baekrang";
    ComeAgain();
    EXPECT_EQ(OwnGuild(zone)->mMaster, "Baekrang");
    EXPECT_LT(RowOf(*OwnGuild(zone), "Baekho"), 0);
}

TEST_F(KeepingTest, WhatOneHasPaidForWaitsForHim) {
    constexpr int32_t asksForAll = 120, delivered = 0, nothingIsOpen = 1;
    enum Slot { Buyer = 1, Other };
    const auto come = [&](Slot slot) {
        zone.slot = slot;
        Enter(zone);
        Hear(0);
        Ask(asksForAll);
        return Number(Hear(PurchaseAnswered).at(0), 4);
    };
    EXPECT_EQ(come(Buyer), nothingIsOpen);
    const json payment{{"ProductName", "vardelm_1014"},
                       {"Hash", engine::Sha256("vardelm_1014" + zone.payments->Key())}};
    const json reply = json::parse(zone.payments->Authorise("_data=" + payment.dump()));
    zone.payments->Pay("code=" + reply.at("AuthCode").get<std::string>());
    ComeAgain();
    EXPECT_EQ(come(Other), nothingIsOpen);
    EXPECT_EQ(come(Buyer), delivered);
}

TEST_F(KeepingTest, DamageCostsNoMoreThanItself) {
    const std::string kept = Kept(zone);
    for (const std::string& damaged : {std::string("nonsense"), kept.substr(0, kept.size() / 2)}) {
        zone = {};
        Restore(zone, damaged);
        Come(0);
        EXPECT_EQ(zone.market.offers.size(), 300u);
        EXPECT_TRUE(OwnGuild(zone));
    }
}

} // namespace
