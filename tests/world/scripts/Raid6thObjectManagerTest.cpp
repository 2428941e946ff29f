/*
 * Runs the script of a raid hall against a local test server and checks doors, notices, a pond,
 * burning ground and the raid's screen. The fixture enters the zone, supplies small models and a
 * hall of five doors, and hands the hall's script to a RaidManager. Tests then feed it actions,
 * monsters' life or the own character's place. Pass lets time go by and calls the play's raid step
 * after each frame, so both the animations and the timed effects move on.
 */
#include "world/scripts/Raid6thObjectManager.h"

#include "core/VDStringTable.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/DIALOG_INFO.h"
#include "data/PlacesAndPeople.h"
#include "engine/content/Resources.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "testworld/GameServer.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/hud/UIInGame.h"
#include "world/scripts/RaidManager.h"

#include <gmock/gmock.h>

using namespace engine;
using enum E6thRaidAction;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// The hall with stand-in models, and its script in charge.
class Raid6thObjectManagerTest : public ActorsInZone {
protected:
    Raid6thObjectManagerTest() {
        constexpr int32_t hall = 181;
        Enter(hall, E_ZONT_TYPE::None);
        // The models must be there before the script asks for them. Their clips are short, at most
        // a second, so that the waits in the tests can be short too.
        for (const int32_t model : {332, 338, 340, 344, 447})
            OpenBundle(Format("m{0:D3}", model),
                       std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                           {Format("M_{0:D3}_000_OBJECT.prefab", model), R"({"ClipPlayer": {}})"},
                           {"A_001.anim", R"({"length": 0.5})"},
                           {"A_002.anim", R"({"length": 1})"},
                           {"A_007.anim", R"({"length": 0.5})"},
                           {"A_010.anim", R"({"length": 0.5})"}}));
        std::string doors;
        // The doors become children 0 to 4 of the hall in this order, and Doors() relies on it.
        for (const char* door : {"stay", "1", "2", "3", "4"})
            doors += std::string(doors.empty() ? "" : ",") + R"({"name": ")" + door +
                     R"(", "ClipPlayer": {"clips": [{"name": "Take 001", "length": 1}]}})";
        zone =
            Copy(Template::Read("hall",
                                R"({"children": [)" + doors +
                                    R"(], "Raid6thObjectManager": {"m_aniStayDoor": "stay", "m_aniPrisionDoor01": "1",
                                       "m_aniPrisionDoor02": "2", "m_aniPrisionDoor03": "3", "m_aniPrisionDoor04": "4"}})",
                                Resources())
                     ->Root());
        play.raidManager = play.Object().Add<RaidManager>();
        play.raidManager->Initialize(zone->Get<RaidObjectBase>());
        Network().Connect_2("127.0.0.1", server.Port());
        for (int32_t line = 1; line <= 18; ++line) {
            Data().mDIALOG_INFO[line] = {.mIndex = line, .mDescription = 700100 + line};
            VDStringTable::Set(700100 + line, std::to_string(line));
        }
        ShowNotices();
        raid = Raid6thObjectManager::Running();
    }

    void Pass(float seconds) {
        // Goes in steps of 0.05 seconds, which are fine enough to tell 1.5 seconds from the 2 that
        // the fire needs.
        for (float passed = 0; passed < seconds; passed += 0.05f) {
            RunFrame(0.05f);
            play.Player6ThRaidBehaviour(play.Players);
        }
    }
    /// Which doors are open, the waiting room's first, or on their way.
    std::string Doors() {
        std::string open;
        for (int i = 0; i < 5; ++i) {
            const Ref<ClipState> door = zone->Child(i)->Get<ClipPlayer>()->State("Take 001");
            // A closed door rests at time 0, so one that is still swinging shut counts as open. A
            // clip lasts 1 second, and the test waits 1.5 before it looks.
            open += door->time > 0 ? '1' : '0';
        }
        return open;
    }
    EnemyActor& PutKind(int32_t kind, int32_t life) {
        // The last digit of the kind picks the monster's number, so two kinds used together must
        // differ in it.
        EnemyActor& monster = PutMonster(50 + kind % 10, {0, 0, 0});
        monster.MonsterInfo.mIndex = kind;
        // The full life comes first, then what is left. SetBossHPInfo is tried with the second
        // value against this 1000.
        monster.MonsterInfo.mLifeInfo = {1000, life};
        monster.MonsterInfo.mG_ACTION_INFO.mIndex = 2;
        return monster;
    }

    testworld::GameServer server{testworld::Role::Zone};
    Ref<SceneObject> zone;
    Ref<Raid6thObjectManager> raid;
};

TEST_F(Raid6thObjectManagerTest, StagesWhatTheServerSays) {
    // The rows build on each other, since the hall keeps its state between them. The first digit
    // is the waiting room, so "11001" means that doors 1 and 4 have opened with it, and the next
    // action adds 2 and 3. The summoning opens the waiting room by itself, and an unknown action
    // such as 99 leaves doors and notices alone.
    const struct {
        E6thRaidAction action;
        const char* doors;
        std::vector<std::string> said;
    } stages[] = {
        {CLOSE_WAIT_ROOM, "00000", {}},         {OPEN_WAIT_ROOM, "10000", {}},
        {CLOSE_WAIT_ROOM, "00000", {}},         {BOSS_SUMMON_01, "10000", {"2", "14"}},
        {OPEN_PRISION_DOOR_01, "11001", {"3"}}, {OPEN_PRISION_DOOR_02, "11111", {"6"}},
        {CLOSE_ALL_PRISION_DOOR, "10000", {}},  {PAIN_STONE_MESSAGE, "10000", {"15"}},
        {E6thRaidAction(99), "10000", {}},
    };
    // Takes away what was announced during setup, so that the first row sees only its own notices.
    Notices();
    for (const auto& [action, doors, said] : stages) {
        SCOPED_TRACE(int(action));
        play.raidManager->Run6thRaidAction(action);
        Pass(1.5f);
        EXPECT_EQ(Doors(), doors);
        EXPECT_EQ(Notices(), said);
    }
}

TEST_F(Raid6thObjectManagerTest, ThePondComesWithTheLastOfItsBloodAndDriesUp) {
    // 51 of 1000 is just above a twentieth and brings no pond; 50 is exactly a twentieth and does.
    EnemyActor& ruler = PutKind(MonsterKind::LastRuler, 51);
    raid->SetBossHPInfo(ruler);
    EXPECT_FALSE(raid->m_aniPond.animation);
    ruler.MonsterInfo.mLifeInfo[1] = 50;
    raid->SetBossHPInfo(ruler);
    const Ref<ClipPlayer> pond = raid->m_aniPond.animation;
    ASSERT_TRUE(pond);
    raid->SetBossHPInfo(ruler);
    EXPECT_EQ(raid->m_aniPond.animation, pond) << "there is one";
    Pass(1);
    EXPECT_EQ(raid->m_aniPond.clip, "A_002");
    // The ruler's life stays at 50, so it is the action that makes the pond go. It needs some time
    // for this, hence the wait before the check.
    play.raidManager->Run6thRaidAction(BOSS_ANGRY_04);
    Pass(1.5f);
    EXPECT_FALSE(raid->m_aniPond.animation);
}

TEST_F(Raid6thObjectManagerTest, TheGroundBurnsWhoStandsOnIt) {
    // A radius of 8 and a burn after 2 seconds: 4.5 seconds inside give two requests, at about 2
    // and 4. A distance of exactly 8 is already outside.
    Data().mBOSS_SKILL_INFO[870] = {.mSkillIndex = 870, .mRadius = 8, .mValue1 = 2};
    EnemyActor& fire = PutKind(MonsterKind::FireZone, 1000);
    EnemyActor& ruler = PutKind(MonsterKind::LastRuler, 1000);
    raid->SetFireZoneMonsterInfo(fire);
    const auto stand = [&](float x, float seconds) {
        own.mG_ACTION_INFO.SetPlace({x, 0, 0});
        Pass(seconds);
        return server.TakeRequests(x < 8 && seconds > 2 ? size_t(seconds / 2) : 0).size();
    };
    EXPECT_EQ(stand(7.9f, 4.5f), 2u);
    EXPECT_EQ(stand(8, 4.5f), 0u);
    // The 4.5 seconds had left half a second over, but stepping out to 8 dropped it. Otherwise 1.5
    // more would complete a burn here.
    EXPECT_EQ(stand(7, 1.5f), 0u) << "from its beginning";
    EXPECT_EQ(stand(9, 0.1f), 0u);
    ruler.MonsterInfo.mLifeInfo[1] = 10; // the last hundredth
    raid->SetBossHPInfo(ruler);
    own.mG_ACTION_INFO.SetPlace({0, 0, 0});
    Pass(5);
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
}

TEST_F(Raid6thObjectManagerTest, TheScreenOfTheRaidShowsInItsFight) {
    UIInGame& hud = Create("hud").Add<UIInGame>();
    hud.UIRaid = Create("raid").Add<UI6thRaid>();
    // The limit is 75 on x and on z separately, with the edge included. The first corner is about
    // 106 from the middle and still shows, so the area is a square and not a circle.
    const std::pair<Vec3, bool> places[] = {
        {{75, 0, -75}, true}, {{75.01f, 0, 0}, false}, {{0, 0, 0}, true}, {{0, 0, -75.01f}, false}};
    for (const auto& [place, shows] : places) {
        own.mG_ACTION_INFO.SetPlace(place);
        play.Player6ThRaidBehaviour(play.Players);
        EXPECT_EQ(hud.UIRaid->Object().Active(), shows) << place.x << ", " << place.z;
    }
}

} // namespace
