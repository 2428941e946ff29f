/*
 * Checks the small map of the in-game screen: where ways out, monsters and the barrier's circle
 * are drawn, and which channels can be chosen. The fixture builds the map's parts by hand for the
 * zone of MapTest, and the tests then call the map directly or broadcast messages to it. Expected
 * places follow one rule: (x + 10) * 2 and z, in pixels from the middle of the picture. Icons and
 * monster points are then measured from the character, whose own place shifts the picture the
 * opposite way.
 */
#include "ui/hud/maps/UIInGameMiniMap.h"

#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "data/Contents.h"
#include "engine/ui/Label.h"
#include "records/G_WORLD_INFO.h"
#include "rules/Fights.h"
#include "tests/ui/hud/maps/MapTest.h"
#include "ui/hud/UIChannelState.h"
#include "ui/hud/maps/UIMinimapEnemyPoint.h"

using namespace engine;

namespace {

// There are two portal icons and two monster points, few enough for a test to run out of them.
class MiniMapTest : public MapTest {
protected:
    MiniMapTest() {
        map.MiniMapTexture = MakePicture(400, 400);
        map.Point = MakeSprite();
        map.portalPosIcon = {MakeSprite(), MakeSprite()};
        map.enemeyPoint = {MakePoint(), MakePoint()};
        map.ChannelSet = Array<Ref<UIChannelState>>(6);
        for (Ref<UIChannelState>& channel : map.ChannelSet) {
            channel = Create("channel").Add<UIChannelState>();
            channel->ChannelNameLabel = Create("name", channel->Object()).Add<Label>();
            channel->ChannelStateLabel = Create("state", channel->Object()).Add<Label>();
            channel->ChannelSelectSpr = MakeSprite();
        }
        map.channelLabel = Create("number").Add<Label>();
        hud.UIMiniMap = map;
    }
    static Ref<UIMinimapEnemyPoint> MakePoint() {
        const Ref<Sprite> point = MakeSprite();
        return point->Object().Add<UIMinimapEnemyPoint>();
    }
    // The frame after the reset gives the map a turn to place its icons for the new ways.
    void Open(std::initializer_list<PORTAL_DATA> ways) {
        play.PORTAL = ways;
        map.ResetPosition({200, 50, 400});
        RunFrame(0.01f);
    }
    /// The channels that show, the ones that can be chosen with a sign.
    std::string Channels() const {
        std::string shown;
        for (const Ref<UIChannelState>& channel : map.ChannelSet)
            if (channel->Object().Active())
                shown += (channel->ChannelSelectSpr->Object().Active() ? "+" : " ") + channel->ChannelNameLabel->Text();
        return shown;
    }

    UIInGameMiniMap& map = Create("map").Add<UIInGameMiniMap>();
    UIInGame& hud = Create("hud").Add<UIInGame>();
};

TEST_F(MiniMapTest, KeepsWaysOutInSight) {
    own.mG_ACTION_INFO.SetPlace({-10, 7, 0}); // the middle of the picture
    // Two pixels a pace from west to east, one from south to north; the raid's box may leave the map.
    Open({{.mIndex = 1, .mPos_X = 0, .mMinimapIcon = PORTAL_DATA::NeverEntered},
          {.mIndex = 2, .mPos_X = 90, .mPos_Z = 200},
          {.mIndex = 3, .mPos_X = 90, .mPos_Z = 200, .mMinimapIcon = 6},
          {.mIndex = 4, .mPos_X = 50}});
    EXPECT_EQ(map.MiniMapTexture->Object().Position(), Vec3(0));
    // The first way is never entered and takes no icon, so icon 0 belongs to the second. That one
    // lies at (200, 200) and is pulled in to a circle of 80 pixels: 80 / sqrt(2) = 56.57 on both
    // axes. Icon 6 keeps its full distance, and the fourth way finds no icon left.
    EXPECT_NEAR(Place(map.portalPosIcon[0]).x, 56.57f, 0.01f);
    EXPECT_NEAR(Place(map.portalPosIcon[0]).y, 56.57f, 0.01f);
    EXPECT_EQ(Place(map.portalPosIcon[1]), Vec3(200, 200, 0));

    Open({{.mIndex = 1, .mPos_X = -5, .mPos_Z = -20}});
    // (-5 + 10) * 2 = 10 and -20 lie within the circle, so the icon is not pulled in. Icon 1 was
    // lit for the ways before and has to go dark.
    EXPECT_EQ(Place(map.portalPosIcon[0]), Vec3(10, -20, 0));
    EXPECT_FALSE(map.portalPosIcon[1]->Object().Active());
    own.mG_ACTION_INFO.SetPlace({-5, 0, -20});
    RunFrame(0.01f);
    EXPECT_EQ(Place(map.portalPosIcon[0]), Vec3(0));
    EXPECT_EQ(map.MiniMapTexture->Object().Position(), Vec3(-10, 20, 0));
}

TEST_F(MiniMapTest, FollowsMonstersUntilThePointsRunOut) {
    for (int32_t number : {5, 6, 7})
        PutMonster(number, {0, 0, 0}).Object().SetPosition({0, 0, float(number)});
    Open({});
    // GetEmptyEnemyPoint answers true when the place already has a point, so the second 0 takes no
    // other one. Places 0 and 1 use up both points.
    for (int32_t place : {0, 0, 1, 2})
        if (!map.GetEmptyEnemyPoint(place))
            map.SetActiveEnemyPoint(place);
    EXPECT_TRUE(map.GetEmptyEnemyPoint(0) && map.GetEmptyEnemyPoint(1));
    EXPECT_FALSE(map.GetEmptyEnemyPoint(2));
    EXPECT_EQ(map.enemeyPoint[1]->Object().Position(), Vec3(0, 6, 0)); // the character stands 10 paces off the middle

    map.ResetEnemyPoint(0);
    EXPECT_FALSE(map.enemeyPoint[0]->Object().Active());
    // The point that place 0 gave back now serves place 2, and (3, 4) becomes (3 * 2, 4).
    map.SetActiveEnemyPoint(2);
    map.UpdateEnemyPoint(2, {3, 0, 4});
    EXPECT_EQ(map.enemeyPoint[0]->Object().Position(), Vec3(6, 4, 0));

    Enter(1, E_ZONT_TYPE::Siege_Warfare);
    // In a siege the update leaves the point where it was, and place 2 no longer holds it.
    map.UpdateEnemyPoint(2, {0, 0, 0});
    EXPECT_EQ(map.enemeyPoint[0]->Object().Position(), Vec3(6, 4, 0));
    EXPECT_FALSE(map.GetEmptyEnemyPoint(2));
}

TEST_F(MiniMapTest, CirclesAreAsWideAsInTheWorld) {
    map.nextBarrierTexture = MakePicture(1, 1);
    Open({});
    const auto update = [&] {
        BroadCastMessenger::Broadcast(BCMsgID::UI_MAP_NEXT_BARRIER_UPDATE, Vec3(40, 0, 30), 50.f);
        return map.nextBarrierTexture->Width();
    };
    // The state alone is not enough; the zone must be a battle field too.
    world.mG_WORLD_INFO.mBattleRoyalState = int32_t(E_BATTLE_FIELD_STATE::START);
    EXPECT_EQ(update(), 1) << "no battle field";
    world.mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
    EXPECT_EQ(update(), 100);
    // (40 + 10) * 2 = 100 counts from the middle of the picture; counted from the character it
    // would be 80.
    EXPECT_EQ(map.nextBarrierTexture->Object().Position(), Vec3(100, 30, 0));
}

TEST_F(MiniMapTest, ListsTheChannels) {
    Contents().ChannelCount = 4;
    Contents().OpenPeaceChannel = true;
    world.mCHANNEL_NUMBER = 6;
    character.mPeaceChannelTime = 125;
    map.Initialize();
    EXPECT_EQ(map.channelLabel->Text(), "4");
    // The peace channel is one of the four and sits in the last row, so rows 3 and 4 stay hidden.
    // Its 125 seconds read as 02:05.
    EXPECT_EQ(Channels(), "+CH01+CH02+CH03+Peace");
    EXPECT_EQ(map.ChannelSet[5]->ChannelStateLabel->Text(), "(02:05)");

    character.mPeaceChannelTime = 0;
    // The message makes the map list its channels again, which is when the spent time takes the
    // sign from the peace channel.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_TRIBE_STONE_WAR_START);
    EXPECT_EQ(Channels(), "+CH01+CH02+CH03 Peace");
    world.mZONE_DATA.mZoneType = E_ZONT_TYPE::Siege_Warfare;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_TRIBE_STONE_WAR_END);
    EXPECT_EQ(Channels(), "+CH01 CH02 CH03 Peace");
    Enter(1, E_ZONT_TYPE::Paid_Dungeon);
    RunFrame(0.01f);
    EXPECT_EQ(Channels(), "+CH01 CH02 CH03+CH06");
}

TEST_F(MiniMapTest, ChangesTheChannelOnceAMinute) {
    Contents().ChannelCount = 7;
    Contents().OpenPeaceChannel = true;
    world.mCHANNEL_NUMBER = 1;
    map.Initialize(); // the seventh has no place in the list
    const auto tap = [&](int32_t channel) {
        // Rows count from 0 and channels from 1. Told uses up the notices, so a result belongs to
        // this tap alone.
        map.ChannelSet[channel - 1]->OnClickCurrChannel();
        return Told({100545, 10920, 10923, 10924, 100565, 100566, 100544});
    };
    EXPECT_EQ(tap(1), 10920);
    EXPECT_EQ(tap(6), 10923);
    character.mPeaceChannelTime = 60;
    character.mTribe[0] = 2;
    EXPECT_EQ(tap(6), 10924);
    own.mSkillBuffInfo(11, 0) = 1;
    EXPECT_EQ(tap(2), 100565);
    own.mSkillBuffInfo(11, 0) = 0;
    UtilitySetting::AVATAR_IS_BATTLE_STATE = true;
    EXPECT_EQ(tap(2), 100566);
    UtilitySetting::AVATAR_IS_BATTLE_STATE = false;

    EXPECT_EQ(tap(2), 0);
    // A tap that could not be sent must not start the wait, or the next one would be turned away
    // with 100544.
    EXPECT_EQ(UtilitySetting::DELTA_CHANNEL_CHANGE_T, 0) << "nothing was sent";
    Connect();
    EXPECT_EQ(tap(2), 0);
    EXPECT_EQ(Journey(), "1 2 0");
    EXPECT_EQ(tap(3), 100544);
    // This outranks the rest: channel 1 is the current one and the wait is running, yet neither
    // 10920 nor 100544 is told.
    character.mOutlawPoint = 1;
    EXPECT_EQ(tap(1), 100545);
}

} // namespace
