/*
 * Runs the play scene against a GameServer on this machine, from the entry into a zone to the way
 * back to the login. The fixture points the global state at the server's port and has it answer
 * the entry request. Most tests then load M07_GAME_PLAY, run frames with Until until the
 * InGameManager has its input manager, and exchange messages with the scene; a few call a bare
 * InGameManager instead. Global(), OptionData and Settings() outlive a scene, so tests that load
 * it repeatedly put back what the last round changed.
 */
#include "tests/world/PlayScene.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "app/Control.h"
#include "core/BroadCastMessenger.h"
#include "core/OptionData.h"
#include "core/ReturnToTitle.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/space/BoxCollider.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextList.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Fights.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/menu/hub/UIGuideWindow.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/InputManager.h"

#include <gtest/gtest.h>

#include <thread>

using namespace engine;
using namespace testworld;

namespace {

constexpr int32_t InsertPlayer = 7, InsertNpc = 8, Act = 16, DeleteNpc = 12, ChangeZone = 5, Chat = 62;
constexpr int32_t Npc = InGameManager::NpcSort;

G_OBJECT_FOR_NPC NpcAt(float x) {
    auto npc = Fresh<G_OBJECT_FOR_NPC>();
    npc.mG_ACTION_INFO.mCoord_1[0] = x;
    return npc;
}

class PlaySceneTest : public testing::Test {
protected:
    PlaySceneTest() {
        SetStartOption("content.url", "http://127.0.0.1:1/"); // nobody is there, and no name has to be looked up
        // The server is a member and so already has its port when this body runs.
        GoToZone(zone.Port());
        // A default that tests replace with SetAnswer before they load the scene, as the request
        // goes out on entering.
        zone.SetAnswer(ZoneEntry, [](const GameServer::Request&) { return EntryReply(); });
    }

    /// Whether it comes true while frames run.
    static bool Until(const std::function<bool()>& comesTrue) {
        // Real time, not frame time: it bounds how long a failing test can hang, however many
        // frames the machine manages.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!comesTrue()) {
            if (std::chrono::steady_clock::now() > end)
                return false;
            RunFrame(0.01f);
            // Gives the other end of the connection time to work; a loop of bare frames could use
            // up the processor.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }
    // Both names carry zone 1, so the lists count while mZONE_NUMBER is 1. Without weights their
    // file is there but empty.
    static void PutWayPoints(const std::string& list, const std::string& weights = {}) {
        OpenBundle("data_csv", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                   {"Z001_GUIDE.CSV", list}, {"waypointData_1.CSV", weights}}));
    }
    // Needs a living play scene, as Instance() is null before it wakes and after it is left. Waits
    // that may begin earlier ask Instance() or the scene's name first.
    static InGameManager& Play() { return *InGameManager::Instance(); }
    // Npcs is a fixed set of places that are used again, so its size tells nothing; mValidState
    // marks those in use.
    static int ValidNpcs() {
        return int(std::ranges::count_if(Play().Npcs, [](const Ref<NPCActor>& npc) { return npc->mValidState; }));
    }

    // Declared before the server, so it is destroyed after it and the short patience returns when
    // the server is gone.
    const ConnectsAtOnce connects;
    S01_GLOBAL_OBJECT& global = Global();
    GameServer zone{Role::Zone};
};

TEST_F(PlaySceneTest, WallsBringTheCameraNearerThanThePlayerCan) {
    LoadScene("M07_GAME_PLAY");
    ASSERT_TRUE(Until([] { return InGameManager::Instance() && InGameManager::Instance()->inputManager; }));
    S12_CAMERA_OBJECT& camera = *Play().MainCamObj;
    // A hundred updates let the camera settle before it is measured, without a frame in between.
    const auto distance = [&] {
        for (int frame = 0; frame < 100; ++frame)
            camera.UPDATE_FOR_LOGIC();
        return glm::distance(camera.FocalPoint()->WorldPosition(), camera.Object().WorldPosition());
    };
    // This scrolling stays in force for both measurements, so the wall is the one thing that
    // differs between them.
    camera.mobilescrollDirection = 0.1f;
    Global().mPRESENT_DEVICE_STATE = 1;
    EXPECT_GT(distance(), 1.5f);
    SceneObject& wall = Create("wall");
    constexpr int walls = 16;
    wall.SetLayer(walls);
    wall.SetWorldPosition(Lerp(camera.FocalPoint()->WorldPosition(), camera.Object().WorldPosition(), 0.6f));
    // Turned like the camera, the wall's broad 5 by 5 side stands across the line of sight and its
    // thin side along it.
    wall.SetWorldRotation(camera.Object().WorldRotation());
    wall.Add<BoxCollider>().SetSize({5, 5, 0.2f});
    EXPECT_LT(distance(), 0.5f);
}

TEST_F(PlaySceneTest, EnteringBringsWhatBelongsToTheZone) {
    constexpr int32_t raid = 77, talk = 2;
    // The raid zone borrows the model of zone 1, which the sample content has.
    Data().mZONE_INFO[raid].mResourceIndex = 1;
    for (const int32_t number : {1, raid}) {
        global.mG_AVATAR_INFO = {Fresh<G_AVATAR_INFO>()};
        global.mG_AVATAR_INFO[0].mCommunityOptionInfo = {2, 1, 0, 1, 0, 1, 0};
        global.mZONE_NUMBER = number;
        // Emptied so that the guild's name below must come from this round's entry and not from
        // the last one; the options are reset for the same reason.
        global.mG_CASTLE_INFO.Initialize();
        OptionData::Instance().OptionSetting = {};
        LoadScene("M07_GAME_PLAY");
        // Lets the new scene replace that of the round before, whose manager would otherwise
        // satisfy the wait below at once.
        RunFrame(0);
        ASSERT_TRUE(Until([] { return InGameManager::Instance() && Play().inputManager; }));
        EXPECT_EQ(bool(Play().raidManager), number == raid) << "the script";
        EXPECT_EQ(global.mG_CASTLE_INFO.mCastle_1_Master_GuildName, "Cranes");
        EXPECT_EQ(OptionData::Instance().OptionSetting.GetEnableWisperRequest(), 2);
        const Ref<Label> chat = UIInGame::Instance()->UIIngameChat->SmallChatTextList[0]->OwnLabel();
        zone.Send(Message(Chat, talk, wire::Put{"Dalrae", 21}, wire::Put{"hello", 101}));
        EXPECT_TRUE(Until([&] { return chat->Text().find("hello") != std::string::npos; }));
    }
}

TEST_F(PlaySceneTest, ShowsWhatTheZoneNamesAndGoesOnToTheNext) {
    LoadScene("M07_GAME_PLAY");
    ASSERT_TRUE(Until([] { return InGameManager::Instance() && InGameManager::Instance()->inputManager; }));
    const std::vector<GameServer::Request> requests = zone.TakeRequests(1);
    ASSERT_EQ(requests.at(0).kind.id, ZoneEntry);
    // Four bytes stand before the name field of 101, which makes 105.
    EXPECT_EQ(requests[0].bytes.size(), 105u);
    EXPECT_EQ(requests[0].TextAt(4, 101), "haneul");
    EXPECT_TRUE(UIInGame::Instance());
    EXPECT_TRUE(Until([] { return !FindPath("UI/DelayForTexture/picture")->Visible(); }));

    // Indices 0 to 100 are 101 NPCs for 100 places, so the last finds none. One is deleted below,
    // which leaves 99.
    for (int32_t npc = 0; npc < 101; ++npc)
        zone.Send(Message(InsertNpc, npc, npc + 1000, NpcAt(float(npc))));
    // Index 5 is known already, so this must move the NPC in place 5 and not take another place.
    zone.Send(Message(InsertNpc, 5, 1005, NpcAt(-5)));
    auto turned = Fresh<G_ACTION_INFO>();
    turned.mFront = 90;
    zone.Send(Message(Act, Npc, 6, 1006, turned));
    zone.Send(Message(DeleteNpc, 7, 1007));
    // Place 7 is also empty before anything has arrived, so place 6 has to show that the crowd is
    // coming in.
    ASSERT_TRUE(Until([] { return !Play().Npcs[7]->mValidState && Play().Npcs[6]->mValidState; }));
    EXPECT_EQ(ValidNpcs(), 99);
    EXPECT_EQ(Play().Npcs[5]->Object().Position().x, -5);
    EXPECT_EQ(Play().Npcs[6]->NpcInfo.mG_ACTION_INFO.mFront, 90);
    EXPECT_EQ(Play().Npcs[99]->ObjectIndex, 99);

    GameServer next{Role::Zone};
    // The third argument is the zone that the way leads to. It is the one entered next, so the
    // change of zone must not end the walk.
    global.SET_AUTO_MOVE_INFO(true, 0, 2, 0, 0, 0, 0);
    zone.Send(Message(ChangeZone, 0, 2, wire::Put{"127.0.0.1", 16}, next.Port()));
    ASSERT_TRUE(Until([] { return SceneName() == "M06_LOADING"; }));
    EXPECT_TRUE(global.mAUTO_MOVE_STATE && global.mAUTO_MOVE_DEST_ZONE_NUMBER == 2) << "the way leads on there";
    EXPECT_FALSE(InGameManager::Instance());
    ASSERT_TRUE(Until([&] { return next.Clients() == 1; }));
    EXPECT_EQ(next.TakeRequests(1).at(0).kind.id, ZoneEntry);
    // Now the way leads to 4 while the character has come to 2, so forgetting the old zone has to
    // end it.
    global.SET_AUTO_MOVE_INFO(true, 0, 4, 0, 0, 0, 0);
    global.TradePartner = {2, 20};
    ForgetTheOldZone();
    EXPECT_FALSE(global.TradePartner) << "a trade ends with the visit";
    EXPECT_FALSE(global.mAUTO_MOVE_STATE) << "something else has led him here";
}

TEST_F(PlaySceneTest, EveryGestureHasItsButton) {
    // Numbers count separately for each direction: 7 is an act when the client sends it, but
    // InsertPlayer when the zone does.
    constexpr int32_t acts = 7, rollDice = 114;
    SetScreenSize({1280, 720});
    Settings().Set(UIGuideWindow::SeenSave, 1);
    LoadScene("M07_GAME_PLAY");
    ASSERT_TRUE(Until([] { return InGameManager::Instance() && Play().inputManager; }));
    const auto shows = [](const char* part) { return FindPath(part) && FindPath(part)->Visible(); };
    // The picture covers the screen while textures load, and the popup lies over the buttons; both
    // must be out of the way before the first tap.
    ASSERT_TRUE(Until([&] { return shows("UI/UIPopUpCommon") && !shows("UI/DelayForTexture/picture"); }));
    UIController::ClosePopup(); // it asks for a new start, since no content server knows this version
    const auto tap = [](const std::string& part) {
        const std::string answer = app::Answer("tap **/" + part);
        EXPECT_TRUE(answer.starts_with("{\"ok\":true")) << answer;
    };
    tap("sideButtons/emotions");
    // Passes over other requests until an act or a throw of the dice turns up. An act is told by
    // the number at offset 4, the dice by their own kind of request; 0 means that nothing came.
    const auto asked = [&] {
        for (;;) {
            const std::vector<GameServer::Request> heard = zone.TakeRequests(1);
            if (heard.empty())
                return 0;
            for (const GameServer::Request& request : heard)
                if (request.kind.id == acts || request.kind.id == rollDice)
                    return request.kind.id == acts ? request.At<int32_t>(4) : rollDice;
        }
    };
    const std::pair<const char*, int32_t> gestures[] = {{"sit", 42},   {"charge", 46}, {"cheer", 47},     {"greet", 45},
                                                        {"drink", 40}, {"jump", 96},   {"dice", rollDice}};
    for (const auto& [gesture, action] : gestures) {
        Network().Free(~0);
        tap(std::string("chatStrip/emotions/icons/") + gesture);
        EXPECT_EQ(asked(), action) << gesture;
    }
}

TEST_F(PlaySceneTest, OutlawsLayDownTheirArmsWhereTribesFight) {
    constexpr int32_t outlawState = 14, dragonPlain = 22, running = 2;
    auto world = Fresh<G_WORLD_INFO>();
    world.mTribeOccupationBattleState = running;
    // Zone and state must both fit: 22 with state 1 asks, while 22 with state 0 and zone 1 with
    // state 1 do not.
    for (const auto& [number, state, asked] :
         {std::tuple(dragonPlain, 1, true), {dragonPlain, 0, false}, {1, 1, false}}) {
        auto own = Fresh<G_AVATAR_INFO>();
        own.mOutlawState = state;
        // Copies both records, since the server keeps the answer beyond this block.
        zone.SetAnswer(ZoneEntry, [=](const GameServer::Request&) { return EntryReply(world, own); });
        LoadScene("M07_GAME_PLAY");
        RunFrame(0);
        ASSERT_TRUE(Until([] { return InGameManager::Instance() && Play().inputManager; }));
        // Changed after the real entry, then R_ZONE_2_OK is called by hand, so its decision is
        // made for this number without loading the zone.
        global.mZONE_NUMBER = number; // of which the sample world has no model
        // Throws away what the real entry has asked for, so that just the call below is counted.
        zone.TakeRequests();
        Network().Free(~0);
        Play().R_ZONE_2_OK();
        Network().Free(~0);
        Network().T_CHAT(2, "nothing more", ""); // the last to come
        std::vector<int32_t> heard;
        // The chat goes out last and arrives as 36. Requests keep their order on one connection,
        // so once it is here nothing sent before it is still missing.
        while (heard.empty() || heard.back() != 36)
            for (const GameServer::Request& request : zone.TakeRequests(1))
                heard.push_back(request.kind.id);
        // The flag compares as a number: true demands exactly one such request, false none.
        EXPECT_EQ(std::ranges::count(heard, outlawState), asked) << number << ", " << state;
        // The next round loads the scene again and needs a zone that has a model.
        global.mZONE_NUMBER = 1;
    }
}

TEST_F(PlaySceneTest, WhoeverHuntsOnThePlainGoesOnAfterItsBattle) {
    constexpr int32_t dragonPlain = 22, running = 2;
    auto world = Fresh<G_WORLD_INFO>();
    world.mTribeOccupationBattleState = running;
    zone.SetAnswer(ZoneEntry, [=](const GameServer::Request&) { return EntryReply(world, Fresh<G_AVATAR_INFO>()); });
    LoadScene("M07_GAME_PLAY");
    RunFrame(0);
    ASSERT_TRUE(Until([] { return InGameManager::Instance() && Play().inputManager; }));
    // Written after the real entry, so it is the call below that meets the setting together with
    // zone 22.
    Settings().Set("IsAutoState", 1); // from the zone before
    global.mZONE_NUMBER = dragonPlain;
    Play().R_ZONE_2_OK();
    EXPECT_FALSE(Play().mAUTO_COMBAT_STATE) << "the tribes fight by hand";
    // With the battle over, the hunt that the setting remembers is taken up again.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_DRAGON_COMBAT_TIMEOUT_END);
    EXPECT_TRUE(Play().mAUTO_COMBAT_STATE);
}

TEST_F(PlaySceneTest, LateFightersSeeHowTheBattleStands) {
    constexpr int32_t battlefield = 80, level = 60, battle = 1, running = 2;
    auto world = Fresh<G_WORLD_INFO>();
    world.mTribeLevelBattleState[battle] = running;
    auto own = Fresh<G_AVATAR_INFO>();
    own.mLevel = level;
    zone.SetAnswer(ZoneEntry, [=](const GameServer::Request&) { return EntryReply(world, own); });
    zone.Delay(0.8, 0.8); // the zone's model wakes long before
    global.mZONE_NUMBER = battlefield;
    // GoToZone filled number and data for zone 1; both have to change together.
    global.mZONE_DATA = Data().GetZoneData(battlefield);
    LoadScene("M07_GAME_PLAY");
    ASSERT_TRUE(Until([] { return InGameManager::Instance() && Play().inputManager; }));
    EXPECT_TRUE(
        Until([] { return bool(UIInGame::Instance()->Mainmenu->Screen(UIMainMenu::Page::EMenuType_14_eCombat)); }));
}

TEST_F(PlaySceneTest, TheFirstPlaceIsTheOwnCharactersAlone) {
    constexpr int32_t strangers = 400;
    // The client gets its connection but no entry, which holds the scene in the state before it.
    zone.SetAnswer(ZoneEntry, [](const auto&) { return ""; });
    LoadScene("M07_GAME_PLAY");
    ASSERT_TRUE(Until([&] { return zone.Clients() == 1; }));
    UtilitySetting::DELTA_CHANNEL_CHANGE_T = 50;
    // The own character arrives like a stranger here and takes place 1, the next one place 2,
    // since place 0 is kept free. The entry later fills place 0 and must clear place 1.
    zone.Send(Message(InsertPlayer, OwnIndex, OwnNumber, Somebody()));
    zone.Send(Message(InsertPlayer, 500, 5000, Somebody()));
    ASSERT_TRUE(Until([] { return Play().Players[2]->mValidState; }));
    EXPECT_FALSE(Play().Players[0]->mValidState);
    EXPECT_EQ(UtilitySetting::DELTA_CHANNEL_CHANGE_T, 50) << "nothing runs before the zone is entered";

    zone.Send(EntryReply());
    ASSERT_TRUE(Until([] { return Play().Players[0]->mValidState; }));
    EXPECT_EQ(Play().Players[0]->ObjectIndex, OwnIndex);
    EXPECT_FALSE(Play().Players[1]->mValidState) << "nobody is there twice";
    // The countdown starts with the entry, so a single frame now has to lower the 50.
    RunFrame(0.1f);
    EXPECT_LT(UtilitySetting::DELTA_CHANNEL_CHANGE_T, 50);

    std::string crowd;
    // Indices 501 to 899 are 399 more strangers, 400 with the one already there, enough to fill
    // the places left.
    for (int32_t index = 501; index < 500 + strangers; ++index)
        crowd += Message(InsertPlayer, index, 5000, Somebody());
    // The NPC comes behind the whole crowd, so its arrival shows that the players before it have
    // been handled.
    zone.Send(crowd + Message(InsertNpc, 1, 1, NpcAt(0)));
    ASSERT_TRUE(Until([] { return Play().Npcs[0]->mValidState; }));
    EXPECT_TRUE(std::ranges::all_of(Play().Players, [](const auto& player) { return player->mValidState; }));
    EXPECT_EQ(Play().Players[0]->ObjectIndex, OwnIndex);
}

TEST_F(PlaySceneTest, GoesBackToTheLoginWhenTheZoneCannotBeEntered) {
    // The temporary server is gone at the end of this statement and leaves a port number on which
    // nobody listens.
    const int closed = GameServer(Role::Zone).Port();
    const struct {
        const char* why;
        std::function<void()> arrange;
        // Bounds in frames of one second. The first two rows wait a full minute for the server;
        // the others fail on content at hand and must not wait, although the server stays silent
        // from the second row on.
        int fewestSeconds, mostSeconds;
    } cases[] = {
        {"nobody answers there", [&] { global.mZONE_PORT = closed; }, 60, 63},
        {"the server never lets the character in", [&] { zone.SetAnswer(ZoneEntry, [](const auto&) { return ""; }); },
         60, 63},
        {"the zone has no model", [&] { global.mZONE_NUMBER = 12345; }, 0, 2},
        {"the way points are broken", [&] { PutWayPoints("a,b,c,d\r\n1,2,3,4"); }, 0, 2},
    };
    for (const auto& [why, arrange, fewestSeconds, mostSeconds] : cases) {
        SCOPED_TRACE(why);
        // The row before ended at the login, so the state is put back to that of a loading scene
        // before arrange spoils one part of it.
        global.mPRESENT_SCENE_NUMBER = LoadingScene;
        global.mZONE_NUMBER = 1;
        global.mZONE_PORT = zone.Port();
        arrange();
        // Lets the minute of waiting pass with the frames below instead of in real time.
        TieRealTimeToFrames(true);
        LoadScene("M07_GAME_PLAY");
        // Leaves the login scene of the row before; otherwise the loop below would stop at 0
        // seconds.
        RunFrame(0);
        int seconds = 0;
        for (; SceneName() != "M02_LOGIN" && seconds < 100; ++seconds)
            RunFrame(1);
        EXPECT_GE(seconds, fewestSeconds);
        EXPECT_LE(seconds, mostSeconds);
        // Exactly one notice per failure; reading them also empties the list for the next row.
        EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(100537)});
        EXPECT_FALSE(Network().Connected());
    }
}

TEST_F(PlaySceneTest, GoesBackToTheLoginWhenTheLineBreaksDuringTheEntry) {
    const std::string entry = EntryReply();
    // Cuts the reply before its first byte, within its first few bytes, further on, and one byte
    // short of the whole.
    for (const size_t sent : {size_t(0), size_t(3), size_t(8), size_t(9000), entry.size() - 1}) {
        SCOPED_TRACE(sent);
        global.mPRESENT_SCENE_NUMBER = LoadingScene;
        global.mZONE_NUMBER = 1;
        // Refers to the loop's own variable, which is good for this round alone; the next round
        // sets a new answer before it loads.
        zone.SetAnswer(ZoneEntry, [&](const auto&) { return entry.substr(0, sent); });
        LoadScene("M07_GAME_PLAY");
        ASSERT_TRUE(Until([&] { return InGameManager::Instance() && zone.Clients() == 1; }));
        // The request must have reached the server before the line is cut, or the break would come
        // before the entry and not during it.
        zone.TakeRequests(1);
        zone.Disconnect();
        EXPECT_TRUE(Until([] { return SceneName() == "M02_LOGIN"; }));
        ASSERT_TRUE(Until([&] { return zone.Clients() == 0; })) << "the next one would be taken for it";
    }
}

TEST_F(PlaySceneTest, TakesAnythingThatTheZoneSends) {
    constexpr int32_t deletePlayer = 11, noSort = 9, none = 424242;
    const std::string entry = EntryReply();
    const struct {
        const char* what;
        std::string bytes;
        // Whether the scene is expected to go on after these bytes; if not, it returns to the
        // login.
        bool stays;
    } cases[] = {
        {"a zone that does not exist", Message(ChangeZone, 0, 12345, wire::Put{"127.0.0.1", 16}, 1), true},
        {"actions of nobody",
         Message(Act, noSort, 1, 1, Fresh<G_ACTION_INFO>()) + Message(Act, Npc, none, none, Fresh<G_ACTION_INFO>()),
         true},
        {"the end of nobody", Message(deletePlayer, none, none), true},
        {"another entry", entry, true},
        {"half a player", Message(InsertPlayer, 1, 1, 7), false},
        {"a message without an end", std::string("\0\0\0\x7f", 4), false},
    };
    for (const auto& [what, bytes, stays] : cases) {
        SCOPED_TRACE(what);
        global.mPRESENT_SCENE_NUMBER = LoadingScene;
        global.mZONE_NUMBER = 1;
        LoadScene("M07_GAME_PLAY");
        // The name is asked first because at the login there is no manager and Play() would follow
        // a null pointer.
        ASSERT_TRUE(Until([] { return SceneName() == "M07_GAME_PLAY" && Play().inputManager; }));
        // A sound message follows the odd bytes. If the client has kept its place in the stream,
        // the NPC appears in place 0.
        zone.Send(bytes + Message(InsertNpc, 1, 1, NpcAt(0)));
        EXPECT_TRUE(
            Until([&, stays = stays] { return stays ? Play().Npcs[0]->mValidState : SceneName() == "M02_LOGIN"; }));
        // In the first row this also shows that the refused zone 12345 has left no trace; going
        // back to the login sets 0.
        EXPECT_EQ(global.mZONE_NUMBER, stays ? 1 : 0);
        // Brings the surviving scene to the login too, so that the next row starts from the same
        // point.
        if (stays)
            zone.Disconnect();
        ASSERT_TRUE(Until([] { return SceneName() == "M02_LOGIN"; }));
    }
}

TEST_F(PlaySceneTest, PetsChangeAsTheyGrow) {
    constexpr int32_t pet = 1002, grown = 40'000'000; // it looks different at every quarter
    PlayerActor& owner = Create("owner").Add<PlayerActor>();
    owner.AvatarInfo.mEquipInfo[0].mIndex = pet;
    InGameManager& play = Create("play").Add<InGameManager>();
    play.Players = {owner};
    // Each call stores the experience it is given and tells whether a quarter was passed since the
    // last, so the order counts: 9,999,900 to 10,000,000 passes one, 10,000,100 does not,
    // 40,000,000 does.
    EXPECT_FALSE(play.IsChangeMysticModel(0, grown / 4 - 100));
    EXPECT_TRUE(play.IsChangeMysticModel(0, grown / 4));
    EXPECT_FALSE(play.IsChangeMysticModel(0, grown / 4 + 100));
    EXPECT_TRUE(play.IsChangeMysticModel(0, grown));
    EXPECT_EQ(owner.AvatarInfo.mEquipInfo[0].mExperience, grown);
    EXPECT_FALSE(play.IsChangeMysticModel(1, 0)) << "there is no such player";
}

TEST_F(PlaySceneTest, TheOptionsAreThoseOfTheCharacter) {
    global.mG_AVATAR_INFO = {Fresh<G_AVATAR_INFO>()};
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    own.mCommunityOptionInfo = {2, 1, 0, 1, 0, 1, 0};
    // The first six values are pairs, one target and many, for weapons 1 to 3: weapon 2 reads the
    // third and fourth, 21 and 22.
    own.mAutoHuntInfo = {11, 12, 21, 22, 31, 32, 4, 5, 1, 0, 1, 0};
    const struct { int32_t weapon, oneTarget, manyTargets; } cases[] = {{1, 11, 12}, {2, 21, 22}, {3, 31, 32}};
    // Refers to the shared options, so it shows what each new manager writes there.
    const Options& options = OptionData::Instance().OptionSetting;
    for (const auto& [weapon, oneTarget, manyTargets] : cases) {
        own.mWeapon = weapon;
        Create("play").Add<InGameManager>().setOptionData();
        EXPECT_EQ(options.GetOneTargetSkillIndex(), oneTarget);
        EXPECT_EQ(options.GetMultiTargetSkillIndex(), manyTargets);
    }
    EXPECT_EQ(options.GetEnableWisperRequest(), 2);
    // The values after the first alternate between 1 and 0, so two neighbours read in the wrong
    // order would show.
    EXPECT_EQ((std::array{options.GetEnablePvpRequest(), options.GetEnableTradeRequest(),
                          options.GetEnableJoinFriendRequest(), options.GetEnableJoinPartyRequest(),
                          options.GetEnableJoinGuildRequest(), options.GetEnableGuildFlagVisible()}),
              (std::array{true, false, true, false, true, false}));
    EXPECT_EQ(options.GetAttackPlaneIdx(), 4);
    EXPECT_EQ(options.GetItemLootingCondition(2), 1);
    // The options outlive this test, so later ones get the defaults back.
    OptionData::Instance().OptionSetting.defaultSetting();
}

TEST_F(PlaySceneTest, ReadsWayPointsAsTheirToolsWriteThem) {
    const std::string titles = "x,y,z,w\r\n", point = "1.5,2,-3,9\r\n";
    std::string many = titles;
    for (int i = 0; i < 600; ++i)
        many += point;
    const struct {
        std::string list;
        bool sound;
        // Points counted up to the end or the first bad line. A last line without its line end is
        // bad, but the point before it still counts, which gives 1. Of 600 points 498 are taken.
        int32_t points;
    } lists[] = {
        {titles, true, 0},
        {titles + point, true, 1},
        {many, true, 498},
        {"x,y,z", false, 0},
        {titles + "1,2,3", false, 0},
        {titles + point + "1,2,3,4", false, 1},
        {titles + "1,2\r3,4\r\n", false, 0},
        {titles + "1\r", false, 0},
    };
    InGameManager& play = Create("play").Add<InGameManager>();
    for (const auto& [list, sound, points] : lists) {
        PutWayPoints(list);
        EXPECT_EQ(play.LOAD_WAY_POINT_INFO_FROM_CSV(), sound) << list.substr(0, 60);
        EXPECT_EQ(global.mWAY_POINT_INFO_NUM, points) << list.substr(0, 60);
    }
    // Two points make a table of two by two weights. The empty cell between 1 and 2 is passed
    // over, and the place that the second row leaves open reads 3 again.
    PutWayPoints(titles + point + point, "1,,2\r\n3,\r\n");
    ASSERT_TRUE(play.LOAD_WAY_POINT_INFO_FROM_CSV());
    EXPECT_TRUE(play.LOAD_WAY_POINT_DATA_FROM_CSV());
    EXPECT_EQ(global.mWAY_POINT_INFO(1, 2), -3);
    const Array<float>& weights = global.mWAY_WEIGHT_INFO;
    EXPECT_EQ((std::array{weights(0, 0), weights(0, 1), weights(1, 0), weights(1, 1)}),
              (std::array{1.f, 2.f, 3.f, 3.f}));
}

} // namespace
