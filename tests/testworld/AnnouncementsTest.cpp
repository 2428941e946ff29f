/*
 * Steers a simulated zone into many states and checks what it announces, either by feeding the raw
 * bytes to the client's network object or by picking single messages out of zone.news. Come brings
 * the player in, Steer and Ask cause news, and Hear takes messages of one kind out. Because Hear
 * uses the buffer up, a test that needs two kinds from the same news copies the buffer first and
 * puts it back.
 */
#include "engine/base/Log.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/testworld/ZoneGuest.h"

using namespace testworld;

namespace {

using AnnouncementsTest = ZoneGuest;

TEST_F(AnnouncementsTest, EveryKindReachesThePlayerWhole) {
    Come(0);
    zone.news.clear();
    for (int32_t kind = 0; kind <= 104; ++kind) {
        Steer(engine::Format("state {0} 5", kind));
        testworld::Steer(zone, engine::Format("news {0}", kind)); // not all numbers are news
    }
    for (int32_t kind = 0; kind <= 13; ++kind)
        Steer(engine::Format("castles {0} 5", kind));
    // A log line that begins with "News" or "Change" becomes a failure, so the loops above need no
    // expectations of their own.
    engine::SetLogListener([](std::string_view line) {
        if (line.starts_with("News") || line.starts_with("Change"))
            ADD_FAILURE() << line;
    });
    Network().Receive({reinterpret_cast<const uint8_t*>(zone.news.data()), zone.news.size()});
    EXPECT_FALSE(Network().mNetworkErrorState);
}

TEST_F(AnnouncementsTest, WhoComesLateFindsTheWorldAsOthersSeeIt) {
    constexpr int32_t highRaid = 76, tribesRaid = 70;
    Come(0);
    Steer("state 20 12 0 0 0 2");
    Steer("state 52");
    Steer("state 22");
    // Drops the doors told so far, so that the one message expected below comes from arriving at
    // level 76.
    Hear(RaidDoorsAre);
    Come(1, highRaid);
    const std::string news = zone.news;
    const std::vector<std::string> doors = Hear(RaidDoorsAre);
    ASSERT_EQ(doors.size(), 1u);
    EXPECT_EQ(Number(doors[0], 0), highRaid);
    EXPECT_EQ(Number(doors[0], 4), 52);
    zone.news = news;
    const std::string entry = Hear(ZoneEntered).at(0);
    wire::WireReader read({reinterpret_cast<const uint8_t*>(entry.data()), entry.size()}, 8);
    auto world = Fresh<G_WORLD_INFO>();
    read(world);
    // The 12 is the second number of "state 20 12 0 0 0 2", the last three giving the place in the
    // table.
    EXPECT_EQ(world.mDungeonRaidNowPerson(0, 0, 2), 12);

    Come(1, tribesRaid);
    EXPECT_EQ(Number(Hear(RaidDoorsAre).at(0), 8), 4);
    Come(1);
    EXPECT_TRUE(Hear(RaidDoorsAre).empty());
}

TEST_F(AnnouncementsTest, WhatThePlayerFindsIsToldToAll) {
    constexpr int32_t found = 2, item = 2079, inAmounts = 2, amount = 5;
    Come(0);
    zone.news.clear();
    Ask(79, found, item, inAmounts, amount, 0);
    const std::string news = Hear(NewsAre).at(0);
    EXPECT_EQ(Number(news, 0), found);
    // The name field is 21 bytes wide; c_str() cuts it at the first zero, so the padding is not
    // compared.
    EXPECT_EQ(std::string(news.substr(33, 21).c_str()), zone.character.mAvatarName);
    EXPECT_EQ(Number(news, 54), item);
    EXPECT_EQ(Number(news, 66), amount);
}

} // namespace
