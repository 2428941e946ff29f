/*
 * Checks what the portals of a zone show and when the own player asks the server to change zones.
 * The fixture fills the portal table for the town and has InGameManager load it;
 * SetGuardAroundPortal then brings each portal into portalDataList. The first two tests compare
 * the names of the shown objects as level, raids and battles change. The last two put the player
 * at a portal, run Logic and read the requests from the server.
 */
#include "tests/actors/player/PlayerActorTest.h"

#include "data/PORTAL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Notices.h"

using namespace engine;

namespace {

constexpr int32_t Town = 1, Field = 4, Forest = 45, ChangeZone = 5;

/// In the first tribe's town, with a way out, a gate of the forest and one for masters.
class TravelTest : public PlayerActorTest {
protected:
    TravelTest() {
        ShowNotices();
        // The portals stand 30 apart along z, so the player is in reach of one at a time. The
        // third asks for level 100, while the character starts at 50.
        data.mPORTAL_INFO[Town] = {Portal(1, PORTAL_DATA::NearWay, Field, 0, 0),
                                   Portal(2, PORTAL_DATA::ForestWay, Forest, 0, 30),
                                   Portal(3, PORTAL_DATA::FarWay, 5, 100, 60)};
        character.Initialize();
        character.mTribe = {1, 0};
        character.mLevel = 50;
        global.mZONE_NUMBER = Town;
        global.mCHANNEL_NUMBER = 1;
        global.mG_WORLD_INFO.Initialize();
        // Loading has to come after the table and the zone number are set, since both decide which
        // portals the zone has.
        play.loadPortalData();
    }
    static PORTAL_DATA Portal(int32_t number, int32_t kind, int32_t to, int32_t level, float z) {
        PORTAL_DATA portal;
        portal.mIndex = number;
        portal.mMinimapIcon = kind;
        portal.mToZoneIndex = to;
        portal.mLimitLevel = level;
        portal.mPos_Z = z;
        return portal;
    }
    /// The name of what a portal shows; empty when it shows nothing.
    std::string Shown(int32_t number) const {
        for (const InGameManager::PortalInfo& portal : play.portalDataList)
            if (portal.data->mIndex == number && portal.obj)
                return portal.obj->Name();
        return "";
    }
    // Writes the place straight into the action record, so the player jumps there without walking.
    void StandAt(float z) { own->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, z}); }

    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& character = global.mG_AVATAR_INFO[0];
    // The base class has already created the manager by the time this reference is bound.
    InGameManager& play = *InGameManager::Instance();
};

TEST_F(TravelTest, PortalsShowOnceTheirGuardsAreCounted) {
    EXPECT_TRUE(play.portalDataList.empty());
    // Portals 4 and -1 are not in the table and must be passed over, so three entries remain.
    for (const int32_t portal : {1, 2, 3, 4, -1})
        play.SetGuardAroundPortal(portal, 0);
    EXPECT_EQ(Shown(1), "potal_fx_002");
    EXPECT_EQ(Shown(2), "") << "the forest is closed";
    EXPECT_EQ(Shown(3), "potal_fx_001");
    EXPECT_EQ(play.portalDataList.size(), 3u);

    // The object is held on to, so that the second call can be seen to keep it rather than make a
    // new one of the same name.
    const Ref<SceneObject> look = play.portalDataList[0].obj;
    EXPECT_EQ(look->Scale(), Vec3(2));
    play.SetGuardAroundPortal(1, 0);
    EXPECT_EQ(play.portalDataList[0].obj, look) << "nothing has changed";
    // Level 100 is just enough for the portal that asks for 100.
    character.mLevel = 100;
    play.CheckExitPortalLevel();
    EXPECT_EQ(Shown(3), "potal_fx_002");
    // Opening the forest twice must leave a single entry.
    play.SetPortal(2, 4, true);
    play.SetPortal(2, 4, true);
    EXPECT_EQ(Shown(2), "Forest_potal_fx_01_03");
    EXPECT_EQ(play.soulAnimalForestPotalInfo.size(), 1u);
    play.SetPortal(2, 4, false);
    EXPECT_EQ(Shown(2), "");
}

TEST_F(TravelTest, RaidsAndBattlesChangeThePortals) {
    constexpr int32_t entrance = 26, forecourt = 86;
    Array<int32_t>& raids = global.mG_WORLD_INFO.mDungeonRaidState;
    for (const int32_t zone : {entrance, forecourt}) {
        data.mPORTAL_INFO[zone] = {Portal(1, PORTAL_DATA::NearWay, Town, 0, 0),
                                   Portal(2, PORTAL_DATA::RaidWay, 70, 0, 30),
                                   Portal(3, PORTAL_DATA::FarWay, 22, 0, 60)};
        global.mZONE_NUMBER = zone;
        play.loadPortalData();
        for (const int32_t portal : {1, 2, 3})
            play.SetGuardAroundPortal(portal, 0);
        // The raid checks belong to the entrance alone. The forecourt comes last, so the lines
        // after the loop still work on its portals.
        if (zone != entrance)
            continue;
        EXPECT_EQ(Shown(1), "potal_fx_002");
        EXPECT_EQ(Shown(2), "");
        raids(0, 0, 3) = 2;
        play.CheckDungeonRaidPortal();
        EXPECT_EQ(Shown(2), "potal_fx_003");
        // The raid's state is unchanged here; moving to channel 2 is enough to hide its portal.
        global.mCHANNEL_NUMBER = 2;
        play.CheckDungeonRaidPortal();
        EXPECT_EQ(Shown(2), "");
    }
    EXPECT_EQ(Shown(1), "potal_fx_002");
    global.mG_WORLD_INFO.mTribeOccupationBattleState = 1;
    play.CheckDragonCombatPortal();
    EXPECT_EQ(Shown(1), "potal_fx_001");
    EXPECT_EQ(Shown(3), "potal_fx_002");
}

TEST_F(TravelTest, APortalIsAskedOncePerVisit) {
    Connect();
    server.SetAnswer(ChangeZone, [](const auto&) { return ""; });
    Insert(*own, 2, {0, 0, -8});
    // The wait for an answer is cleared after each frame, so it cannot be what prevents a second
    // request. Only the player's memory of having asked during this visit can.
    const auto frames = [&] {
        for (int frame = 0; frame < 3; ++frame) {
            own->Logic(0);
            net.mWaitForPacketResult = false; // as if the server had refused
        }
        return Heard();
    };
    EXPECT_TRUE(frames().empty()) << "out of reach";
    // The portal is at z = 0: a distance of 7 is in reach, 8 was not.
    StandAt(-7);
    const auto requests = frames();
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].kind.id, ChangeZone);
    EXPECT_EQ(requests[0].At<int32_t>(4), 2);
    EXPECT_EQ(requests[0].At<int32_t>(8), Field);

    // Takes the notices gathered so far, so that the next count starts from none.
    Notices();
    StandAt(60);
    EXPECT_TRUE(frames().empty());
    EXPECT_EQ(Notices().size(), 1u) << "the level is too low";
    // The player has not moved since the last refusal, yet a different reason brings a new notice.
    // Three frames with the same reason bring only one.
    character.mLevel = 100;
    data.mPORTAL_INFO[Town][2].mToZoneIndex = 22; // on which a battle is about to begin
    global.mG_WORLD_INFO.mTribeOccupationBattleState = 1;
    EXPECT_TRUE(frames().empty());
    EXPECT_EQ(Notices().size(), 1u) << "now for another reason";
    // At z = 50 no portal is in reach, and running frames here lets the player notice that it has
    // left. Without this the next stop might still count as the same visit.
    StandAt(50);
    frames();
    StandAt(0);
    global.IsChangeZoneNumber = true;
    own->Logic(0);
    EXPECT_FALSE(net.mWaitForPacketResult) << "the zone is about to change";
    // The frame that was held back does not use up the visit's one request.
    EXPECT_EQ(frames().size(), 1u);
}

TEST_F(TravelTest, WhoIsLedPassesPortalsBy) {
    constexpr int32_t toPlace = 2;
    Connect();
    Insert(*own, 2, {0, 0, 0});
    // Other kinds of request may arrive as well, so only those for a zone change are counted.
    const auto asksForZone = [&] {
        own->Logic(0);
        return std::ranges::count(Heard(), ChangeZone, [](const auto& request) { return request.kind.id; }) > 0;
    };
    global.SET_AUTO_MOVE_INFO(true, toPlace, Town, 0, 0, 0, 50);
    EXPECT_FALSE(asksForZone());
    // The player has been standing at the portal all along; being led past it does not count as
    // having asked.
    global.mAUTO_MOVE_STATE = false;
    EXPECT_TRUE(asksForZone());
}

} // namespace
