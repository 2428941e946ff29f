/*
 * Checks what the zone, the hour and the records bring upon the player: news, a move to another
 * zone, a sale of limited time and a purchase taken up again. The tests call InGameManager
 * directly or send it the time as a server message, then read the notices shown or the requests
 * that reached the test server. News and Heard hand over what has come since they were last asked,
 * and the tables rely on this from row to row.
 */
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/actors/player/PlayerActorTest.h"

#include "actors/monster/EnemyActor.h"
#include "core/InGameTimeManager.h"
#include "core/VDStringTable.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/PORTAL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Notices.h"
#include "testworld/Message.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int32_t Town = 1, Castle = 65, Forest = 45, ChangeZone = 5;

class ZoneRulesTest : public PlayerActorTest {
protected:
    ZoneRulesTest() {
        ShowNotices();
        character.Initialize();
        character.mTribe = {1, 0};
        global.mG_WORLD_INFO.Initialize();
        data.mCONTENTS_ACTIVE_INFO[303].mActive = true;
        // Each news has its own number as its text, so the checks can name it.
        for (const int32_t news : {1, 2, 3, 4, 5, 6, 95, 96}) {
            data.mBROADCAST_MESSAGE_DATA[news] = {
                .index = news, .showCommon = true, .messageIndex = 700000 + news, .baseColor = "FFFFFF"};
            VDStringTable::Set(700000 + news, std::to_string(news));
        }
        TieRealTimeToFrames(true);
    }
    /// By the server's wall clock.
    static void SetTime(int hour, int minute) {
        // As Unix time this is 16:00 UTC, so the server's clock runs eight hours ahead of UTC. For
        // 11:55 the sum below adds (11 * 60 + 55) * 60 = 42900 seconds.
        constexpr int32_t midnight = 1714492800;
        const std::string message = testworld::Message(214, midnight + (hour * 60 + minute) * 60);
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }
    /// Which news the player has heard, without their colour.
    static std::vector<std::string> News() {
        std::vector<std::string> news = Notices();
        // The colour takes 8 characters before the text and 3 after it, so a notice of 12
        // characters leaves 1. On one shorter than 8 substr would throw.
        for (std::string& text : news)
            text = text.substr(8, text.size() - 11);
        return news;
    }

    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& character = global.mG_AVATAR_INFO[0];
    InGameManager& play = *InGameManager::Instance();
};

// News comes five minutes before the opening at noon and again when the gate opens; by 20:00 it is
// shut. The opening at 22:30 has news of its own, which is not told while nobody holds the stone.
TEST_F(ZoneRulesTest, TheForestOpensItsGates) {
    data.mPORTAL_INFO[Town] = {
        PORTAL_DATA{.mIndex = 2, .mToZoneIndex = Forest, .mMinimapIcon = PORTAL_DATA::ForestWay}};
    global.mZONE_NUMBER = Town;
    play.loadPortalData();
    play.SetGuardAroundPortal(2, 0);
    const auto open = [&] { return bool(play.portalDataList.at(0).obj); };

    SetTime(11, 55);
    EXPECT_THAT(News(), IsEmpty()) << "this world has no forest";
    data.mZONE_INFO[Forest].mIndex = Forest;
    // The same minute is sent again: as it passed in silence before, it does not count as told,
    // and the news still comes.
    SetTime(11, 55);
    EXPECT_THAT(News(), ElementsAre("2"));
    EXPECT_FALSE(open());
    SetTime(12, 0);
    EXPECT_THAT(News(), ElementsAre("1"));
    EXPECT_TRUE(open());
    SetTime(13, 0);
    EXPECT_THAT(News(), IsEmpty());
    SetTime(20, 0);
    EXPECT_FALSE(open());

    SetTime(22, 29);
    EXPECT_THAT(News(), IsEmpty()) << "nobody holds the stone";
    global.mG_WORLD_INFO.mMonsterStone = 1;
    global.mG_WORLD_INFO.mMonsterStoneWarRewardTime = INT32_MAX;
    SetTime(22, 29);
    EXPECT_THAT(News(), ElementsAre("4"));
    SetTime(22, 30);
    EXPECT_THAT(News(), ElementsAre("3"));
    EXPECT_TRUE(open());
}

TEST_F(ZoneRulesTest, TheClosedForestSendsPeopleHome) {
    data.mPORTAL_INFO[Forest] = {PORTAL_DATA{.mIndex = 1, .mToZoneIndex = 1, .mMinimapIcon = PORTAL_DATA::ForestWay}};
    global.mZONE_NUMBER = Forest;
    play.loadPortalData();
    Connect();
    server.SetAnswer(ChangeZone, [](const auto&) { return ""; });
    // At 13 the forest is open and he may stay. At 21, of the three tried, only the member of
    // tribe 1 who is no vagabond is sent away, and the number at offset 8 of his request is the
    // town's.
    const struct {
        int hour;
        Array<int32_t> tribe;
        size_t requests;
    } cases[] = {{13, {1, 0}, 0}, {21, {2, 0}, 0}, {21, {1, 1}, 0}, {21, {1, 0}, 1}};
    for (const auto& [hour, tribe, requests] : cases) {
        SetTime(hour, 0);
        character.mTribe = tribe;
        play.checkKickOutState();
        const auto heard = Heard();
        ASSERT_EQ(heard.size(), requests) << hour << ", " << tribe[0];
        for (const auto& request : heard)
            EXPECT_EQ(request.At<int32_t>(8), Town);
    }
}

TEST_F(ZoneRulesTest, DefendersHearOfTheirCastle) {
    global.mZONE_NUMBER = Castle;
    global.mZONE_DATA.mZoneType = E_ZONT_TYPE::Siege_Warfare;
    global.mG_CASTLE_INFO.mCastle_1_Master_GuildName = global.mG_GUILD_INFO.mGuildName = "Holders";
    Ref<EnemyActor> building = Create("building").Add<EnemyActor>();
    G_OBJECT_FOR_MONSTER& record = building->MonsterInfo;
    record.Initialize();
    // Text 10209 comes when life falls to 75 percent, but not on the way from 75 to 74. A fall
    // past several marks speaks once, as from 100 to 50. Rising life and a building already at 0
    // say nothing, and a most of 0 must not be divided by.
    const struct {
        int32_t number, most, before, now;
        Vec3 place;
        int32_t text;
    } cases[] = {
        {382, 100, 76, 75, {}, 10209},
        {382, 100, 75, 74, {}, 0},
        {382, 100, 100, 50, {}, 10209},
        {385, 100, 51, 20, {}, 10215},
        {385, 100, 1, 0, {}, 10216},
        {385, 100, 0, 0, {}, 0},
        {385, 100, 50, 100, {}, 0},
        {385, 0, 0, 0, {}, 0},
        {399, 100, 1, 0, {}, 10218},
        {386, 100, 1, 0, {}, 0},
        {372, 100, 1, 0, {}, 0},
        {373, 100, 80, 70, {0, 0, 50}, 10204},
        {374, 100, 80, 70, {1, 0, 51}, 10201},
        {375, 100, 80, 0, {0, 0, 51}, 10202},
        {375, 100, 20, 0, {1, 0, 0}, 10207},
        // The fourth castle's
        {413, 100, 80, 70, {0, 0, 50}, 10204},
        {414, 100, 76, 75, {}, 10209},
        {419, 100, 1, 0, {}, 10218},
    };
    for (const auto& [number, most, before, now, place, text] : cases) {
        record.mIndex = number;
        record.mLifeInfo = {most, before};
        // The rows with a place try both sides of x 0 and z 50, and each of the four combinations
        // has its own text.
        record.mG_ACTION_INFO.SetPlace(place);
        play.CheckShowLifeMessage(building, now);
        EXPECT_EQ(News(), text ? std::vector{VDStringTable::Get(text)} : std::vector<std::string>())
            << number << " from " << before << " to " << now;
    }
    // The building is still as the last row left it, whose fall to 0 gave the holders text 10218;
    // another guild hears nothing of it.
    global.mG_GUILD_INFO.mGuildName = "Others";
    play.CheckShowLifeMessage(building, 0);
    EXPECT_THAT(News(), IsEmpty());
}

TEST_F(ZoneRulesTest, WhoStandsOnAFallingWallIsMoved) {
    Connect();
    server.SetAnswer(ChangeZone, [](const auto&) { return ""; });
    Insert(*own, 2);
    const Ref<EnemyActor> wall = Create("wall").Add<EnemyActor>();
    wall->MonsterInfo.Initialize();
    // The wall's x gives the side: 5 moves those at positive x and -5 those at negative x, while
    // at 0 the player at 30 stays. The edge lies between 38.4 and 38.5 in x and between -83.75 and
    // -83 in z.
    const struct {
        float wall, x, z;
        bool falls;
    } cases[] = {{5, 30, -88, true},        {5, -30, -88, false},   {-5, -30, -88, true}, {0, 30, -88, false},
                 {5, 38.4f, -83.75f, true}, {5, 38.5f, -88, false}, {5, 30, -83, false}};
    for (const auto& [side, x, z, falls] : cases) {
        wall->MonsterInfo.mG_ACTION_INFO.SetPlace({side, 0, 0});
        own->AvatarInfo.mG_ACTION_INFO.SetPlace({x, 4, z});
        // An earlier row may have left a change of zone waiting for its result, which must not
        // hold back the next request.
        net.mWaitForPacketResult = false;
        play.progressInDestroySiegeWall(wall);
        EXPECT_EQ(Heard().size(), falls ? 1u : 0u) << side << ": " << x << ", " << z;
    }
}

TEST_F(ZoneRulesTest, TheShopOfLimitedTimeIsAnnouncedOnce) {
    SetUtc(DateTime::FromUnix(1000));
    SHOP_GUERILLA_INFO sale;
    sale.Initialize();
    sale.mSeqNo = 1;
    sale.mStartTimeSec = 2000;
    sale.mEndTimeSec = 3000;
    global.mG_SHOP_GUERILLA_INFO.mSHOP_GUERILLA_INFO_LIST = {sale};
    // The sale runs from 2000 to 3000. News 95 comes with the first check inside that time and 96
    // with the first one after it; 2600 and 3600 find nothing changed and stay silent.
    const struct {
        int now;
        std::vector<std::string> news;
    } moments[] = {{1000, {}}, {2500, {"95"}}, {2600, {}}, {3500, {"96"}}, {3600, {}}};
    for (const auto& [now, news] : moments) {
        SetUtc(DateTime::FromUnix(now));
        InGameTimeManager::Instance().UpdateServerTime(now);
        // Drops whatever the new time has announced by itself, so that only CheckGuerillaShop is
        // judged.
        News();
        play.CheckGuerillaShop();
        EXPECT_EQ(News(), news) << now;
        EXPECT_EQ(global.GuerillaShopActive(), now == 2500 || now == 2600);
    }
}

// The purchase is kept under the name of the character who made it. The check for another name
// finds -1, that is none, and does not delete it: back under the first name, 500 and the token
// return.
TEST_F(ZoneRulesTest, APurchaseOfThisCharacterIsTakenUpAgain) {
    character.mAvatarName = "Buyer";
    global.Set_mBUY_GOLD_MONEY_SIZE(500);
    global.Set_mBUY_PURCHASE_TOKEN("token");
    global.InitPurchaseInfo();
    character.mAvatarName = "Somebody";
    play.checkIAPpreOrderData();
    EXPECT_EQ(global.mBUY_GOLD_MONEY_SIZE(), -1);
    character.mAvatarName = "Buyer";
    play.checkIAPpreOrderData();
    EXPECT_EQ(global.mBUY_GOLD_MONEY_SIZE(), 500);
    EXPECT_EQ(global.mBUY_PURCHASE_TOKEN(), "token");
}

TEST_F(ZoneRulesTest, ZonesAreOfManyKinds) {
    using Test = bool (*)(int32_t);
    // Many of the numbers are neighbours on either side of an edge, such as 51 and 52 for low
    // levels or 50 and 49 for premium dungeons. The checks see the number alone: 181 is no raid
    // zone here, though TargetChoiceTest enters it with the type Raid.
    const struct {
        Test test;
        std::vector<int32_t> inside, outside;
    } kinds[] = {
        {InGameManager::CHECK_ONE_CHANNEL_ZONE, {1, 3, 22, 99}, {4, 46, 85, 100}},
        {InGameManager::CHECK_LOW_LEVEL_ZONE, {21, 51, 55, 82, 204}, {22, 52, 83, 104}},
        {InGameManager::CHECK_PREMIUM_DUNGEON_ZONE, {50, 64, 112, 203}, {49, 65, 202}},
        {InGameManager::CHECK_RAID_ZONE, {70, 78, 114}, {79, 112, 181}},
        {InGameManager::CHECK_ZONE_045_TYPE, {45, 163}, {47}},
        {[](int32_t zone) { return InGameManager::CHECK_TRIBE_ZONE(2, 0, zone); },
         {2, 9, 22, 76, 99},
         {1, 10, 73, 100}},
        {[](int32_t zone) { return InGameManager::CHECK_TRIBE_ZONE(2, 1, zone); }, {22, 80}, {2, 100}},
    };
    for (const auto& [test, inside, outside] : kinds) {
        for (const int32_t zone : inside)
            EXPECT_TRUE(test(zone)) << zone;
        for (const int32_t zone : outside)
            EXPECT_FALSE(test(zone)) << zone;
    }
}

} // namespace
