/*
 * Drives the whole game through its own screens, from the title into the world, against a test
 * server that can also be steered directly. The tests tap and press keys as a player would and
 * then wait with Until(), because replies and movements need frames to arrive. ChooseTheServer()
 * stops at the chosen server and EnterTheWorld() goes on from there. The server and the game each
 * keep their own picture of the player, and messages bring the two together.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/device/Settings.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/Socket.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "tests/boot/Player.h"
#include "ui/menu/hub/UIGuideWindow.h"
#include "world/InGameManager.h"

#include <nlohmann/json.hpp>

using namespace engine;

namespace {

class ZoneTest : public Player {
protected:
    ZoneTest() { SetStartOption("signin.social", "false"); }

    // Stops short of connecting, so that a test can decide what the player meets at that moment.
    // It returns void because ASSERT_TRUE leaves a function without a value.
    void ChooseTheServer() {
        Settings().Set(UIGuideWindow::SeenSave, 1); // no newcomer
        StartToTitle();
        app::Answer("type **/form/id sample");
        app::Answer("type **/form/password secret");
        Tap("**/form/login");
        ASSERT_TRUE(Until([] { return Sees("**/server 0"); }));
        Tap("**/server 0");
        ASSERT_TRUE(Until([] { return Sees("**/connect/enter"); }));
        Wait(0.5f);
    }
    void EnterTheWorld() {
        ChooseTheServer();
        Tap("**/connect/enter");
        ASSERT_TRUE(Until([] { return Sees("**/CHARSELECTPanel/**/connect"); }));
        Wait(0.5f);
        Tap("**/actions/connect");
        ASSERT_TRUE(Until(InTheWorld));
    }
    static bool InTheWorld() {
        // The player may exist before his data or the main screen does, so all three are asked
        // for, and the null check has to come first.
        const Ref<PlayerActor> own = InGameManager::OwnPlayer();
        return own && own->mValidState && Sees("**/InGameMainUIFourth");
    }
};

TEST_F(ZoneTest, ServesOnePlayer) {
    // This bare connection takes the only place, so the player is turned away with the message for
    // a full server until it closes.
    Socket other(IPAddress::Parse("127.0.0.1"), world->zone.Port());
    other.Connect();
    ChooseTheServer();
    Tap("**/connect/enter");
    constexpr int32_t full = 100036;
    EXPECT_TRUE(Until([] { return Reads("**/COMMONPanel/front/message") == VDStringTable::Get(full); }));
    other.Close();
    Tap("**/connect/enter");
    EXPECT_TRUE(Until([] { return Sees("**/CHARSELECTPanel/**/connect"); }));
}

TEST_F(ZoneTest, ACharacterMeetsOthersRunsJumpsAndTravels) {
    EXPECT_NE(world->Steer("help").find("level N"), std::string::npos) << "even before anybody comes";
    EXPECT_EQ(world->life.Steer("level 5"), "nobody is in the world");
    EnterTheWorld();
    const InGameManager& play = *InGameManager::Instance();
    const PlayerActor& own = *play.Players[0];
    EXPECT_EQ(own.AvatarInfo.mAvatarName, "Baekho");
    // The player himself, who is the first of them, and four others.
    EXPECT_EQ(std::ranges::count_if(play.Players, [](const auto& player) { return player->mValidState; }), 5);
    // A reference into the living player, so each look inside Until() sees his present action.
    const G_ACTION_INFO& action = own.AvatarInfo.mG_ACTION_INFO;
    const auto free = [] { return !Network().mWaitForActionPacket; };
    constexpr int32_t runsFast = 50;
    const Vec3 start = own.GetCoord1();
    PutKey("w", true);
    EXPECT_TRUE(Until([&] { return glm::distance(start, own.GetCoord1()) > 2; }));
    EXPECT_NEAR(action.mSpeed, 5, 0.1f);
    Tap("**/skills/run");
    EXPECT_TRUE(Until([&] { return action.mIndex == runsFast; }));
    EXPECT_NEAR(action.mSpeed, 9, 0.1f);
    PutKey("w", false);
    // The jump needs a player at rest, with no action still running and no reply outstanding.
    const auto rests = [&] { return action.mIndex <= 5 && free(); };
    EXPECT_TRUE(Until([&] { return rests() && play.TargetForActorObjectSort == 0; })) << "he picks up what lies about";
    const float ground = own.GetCoord1().y; // he may have run up some steps
    Tap("**/skills/jump");
    // He has to be seen in the air first: the wait below could otherwise be over at once, while he
    // still stands on the ground.
    EXPECT_TRUE(Until([&] { return own.GetCoord1().y > ground + 0.3f; }));
    EXPECT_TRUE(Until([&] { return own.GetCoord1().y < ground + 0.01f && free(); }));

    constexpr int32_t gate = 0, valley = 4;
    EXPECT_EQ(Network().T_ZONE_1(gate, valley, 0), 1);
    ASSERT_TRUE(Until([] { return Global().mZONE_NUMBER == valley && SceneName() == "M07_GAME_PLAY"; }));
    EXPECT_TRUE(Until(InTheWorld));
    EXPECT_TRUE(FindObject("Z004"));
    // The manager is fetched anew, since play and own were taken before the other zone was loaded.
    EXPECT_TRUE(InGameManager::Instance()->mFAST_RUN_STATE) << "he goes on as fast";
}

TEST_F(ZoneTest, BothSidesTellWhatTheyKnowOfThePlayer) {
    EnterTheWorld();
    // Takes the first list of exactly 300 entries in the avatar's data for the bag, whatever its
    // name. The data must contain one for the search to point at.
    const auto bag = [](const std::string& answer) {
        constexpr size_t slots = 300;
        const Json avatar = Json::parse(answer)["avatar"];
        return std::ranges::find(avatar, slots, &Json::size)->dump();
    };
    const std::string before = bag(world->Steer("holds"));
    EXPECT_EQ(bag(app::Answer("holds")), before);
    EXPECT_EQ(world->Steer("give 24 7"), "ok");
    EXPECT_NE(bag(world->Steer("holds")), before);
    // The server has the gift at once, but the game learns of it by message, so only this
    // comparison has to wait.
    EXPECT_TRUE(Until([&] { return bag(app::Answer("holds")) == bag(world->Steer("holds")); }));
}

TEST_F(ZoneTest, AutomaticCombatFellsMonstersAndTakesWhatTheyLeave) {
    EnterTheWorld();
    InGameManager& play = *InGameManager::Instance();
    const PlayerActor& own = *play.Players[0];
    world->life.Steer("place 28 34");
    // The server moves him, and combat starts only when the game shows him at the new place.
    ASSERT_TRUE(Until([&] { return own.GetCoord1().z > 30; }));
    play.On_ACTIVE_AUTOCOMBAT();
    constexpr int32_t falls = 7, picksUp = 39;
    EXPECT_TRUE(Until([&] {
        return std::ranges::any_of(play.Enemys, [](const auto& monster) {
            // An entry that is not valid does not count, whatever action it holds.
            return monster->mValidState && monster->MonsterInfo.mG_ACTION_INFO.mIndex == falls;
        });
    }));
    EXPECT_TRUE(Until([&] { return own.AvatarInfo.mG_ACTION_INFO.mIndex == picksUp; }));
}

} // namespace
