/*
 * Touches actors through SetPickingTarget and compares the notice, the target and the heading that
 * follow. The fixture adds a HUD, a camera and the first character's record to what ActorsInZone
 * sets up. The tests put actors round the own one, change the records that the decision reads, and
 * pick. Notices are drained before a touch, so that those read afterwards belong to it. The target
 * outlives a touch, so the rows of the tables depend on their order.
 */
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/NPC_DATA.h"
#include "data/QUEST_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

namespace {

/// The player touches what stands around the own character.
class PickingTest : public ActorsInZone {
protected:
    PickingTest() {
        SceneObject& screens = ShowNotices().Object();
        screens.Add<UIInGame>().UIActorInfo = screens.Add<UIInGameActorInfo>();
        play.MainCamObj = Create("camera").Add<S12_CAMERA_OBJECT>();
        character.Initialize();
        character.mTribe = {1, 0};
        // With a single place the bag is full as soon as place 0 holds a thing.
        character.mInventoryInfoSize = 1;
    }
    // The number serves both as the object's index and as the NPC's own number in its record, so
    // one constant names it in the tables and as the expected target.
    NPCActor& PutNpc(int32_t number, const Vec3& place) {
        NPCActor& npc = Put(play.Npcs, number);
        npc.NpcInfo.mIndex = number;
        npc.NpcInfo.mG_ACTION_INFO.SetPlace(place);
        return npc;
    }
    /// The text that the player hears; 0 for none.
    template <class Actor> std::string Pick(int32_t sort, const Actor& actor) {
        Notices();
        play.SetPickingTarget(sort, actor.Object());
        const std::vector<std::string> notices = Notices();
        return notices.empty() ? "" : notices.at(0);
    }
    // Number 0 gives the empty string, which is also what Pick returns when no notice came, so a
    // table can write 0 for silence.
    static std::string Text(int32_t number) { return number == 0 ? "" : VDStringTable::Get(number); }

    G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0];
};

// Distances stand on either side of the reach: 30 is accepted for a player and 30.1 refused, 15
// for things and NPCs and 15.1 refused. The dead, the falling thing and the hidden NPC stand at
// the origin, so that distance cannot be what refuses them.
TEST_F(PickingTest, WhatIsTouchedBecomesTheTarget) {
    constexpr int32_t player = 1, npc = 2, monster = 3, thing = 4;
    PlayerActor &friendly = PutPlayer(20, {30, 0, 0}), &far = PutPlayer(21, {30.1f, 0, 0}), &dead = PutPlayer(22, {});
    dead.AvatarInfo.mLifeInfo[1] = 0;
    EnemyActor &fox = PutMonster(30, {0, 0, -30}), &slain = PutMonster(31, {});
    slain.MonsterInfo.mLifeInfo[1] = 0;
    ItemActor &purse = PutItem(40, {0, 0, 15}), &falling = PutItem(41, {}), &fallen = PutItem(42, {0, 0, 15.1f});
    falling.ItemInfo.mG_ACTION_INFO.mIndex = 1;
    NPCActor &smith = PutNpc(50, {-15, 0, 0}), &hidden = PutNpc(51, {}), &away = PutNpc(52, {-15.1f, 0, 0});
    hidden.IsForceRendererActive = false;

    const struct {
        int32_t sort;
        const SceneObject& object;
        // The target expected after the row, not the one touched: a refused touch leaves the
        // former one. Touching 21 at 30.1 gives 10188 and keeps 20 from the row before.
        int32_t text, target;
        // Degrees from +z towards +x: the fox at z = -30 gives 180, the smith at x = -15 gives
        // 270.
        float heading;
    } cases[] = {
        {player, friendly.Object(), 0, 20, 90},   {player, far.Object(), 10188, 20, 90},
        {player, dead.Object(), 10187, 20, 90},   {player, me.Object(), 0, 20, 90},
        {monster, fox.Object(), 0, 30, 180},      {monster, slain.Object(), 10187, 30, 180},
        {thing, purse.Object(), 0, 40, 0},        {thing, falling.Object(), 10189, 40, 0},
        {thing, fallen.Object(), 10188, 40, 0},   {npc, smith.Object(), 0, 50, 270},
        {npc, hidden.Object(), 0, 50, 270},       {npc, away.Object(), 10188, 50, 270},
        {monster, friendly.Object(), 0, 50, 270}, {7, friendly.Object(), 0, 50, 270},
    };
    for (const auto& [sort, object, text, target, heading] : cases) {
        Notices();
        play.SetPickingTarget(sort, Ref<SceneObject>(const_cast<SceneObject&>(object)));
        EXPECT_EQ(Notices(), text ? std::vector{Text(text)} : std::vector<std::string>()) << sort;
        EXPECT_EQ(play.TargetForActorObjectIndex, target);
        EXPECT_EQ(play.TargetForActorObjectUniqNumber, target * 10);
        EXPECT_EQ(play.MainCamObj->_angle.x, heading);
        EXPECT_EQ(own.mG_ACTION_INFO.mFront, heading);
    }
}

TEST_F(PickingTest, NotAtEveryMoment) {
    constexpr int32_t npc = 2, monster = 3;
    const EnemyActor& fox = PutMonster(30, {3, 0, 0});
    const NPCActor& smith = PutNpc(50, {3, 0, 0});
    character.mInventoryInfo[0].mIndex = 5;
    const ItemActor& thing = PutItem(40, {3, 0, 0});
    EXPECT_EQ(Pick(4, thing), Text(10190));
    play.mAUTO_COMBAT_STATE = true;
    EXPECT_EQ(Pick(monster, fox), Text(10185));
    // Auto combat refuses the monster but not the NPC, so 50 becomes the target that the refusals
    // below must leave alone.
    EXPECT_EQ(Pick(npc, smith), "");
    EXPECT_EQ(play.TargetForActorObjectIndex, 50);
    play.mAUTO_COMBAT_STATE = false;
    own.mCommunityObjectInfo[0] = 3;
    EXPECT_EQ(Pick(monster, fox), Text(10186));
    // The community entry is still 3 here, so hearing 10184 instead of 10186 shows that the own
    // life is asked about first.
    own.mLifeInfo[1] = 0;
    EXPECT_EQ(Pick(monster, fox), Text(10184));
    EXPECT_EQ(play.TargetForActorObjectIndex, 50);
    // Takes the fox although the own character is still dead: this way in does not make the checks
    // of SetPickingTarget.
    play.SetEnemyPickingData(play.Enemys[0]);
    EXPECT_EQ(play.TargetForActorObjectIndex, 30);
}

TEST_F(PickingTest, WhoeverCanDoNothingHasAWordForThePlayer) {
    constexpr int32_t elder = 101, smithOfOthers = 206, words = 731003;
    VDStringTable::Set(10085, "{0}: {1}");
    Data().mCONTENTS_ACTIVE_INFO[305].mActive = true;
    for (const int32_t person : {elder, smithOfOthers})
        Data().mNPC_INFO[person].mChatInfo[0] = std::to_string(words);
    QUEST_DATA& quest = Data().mQUEST_INFO[1];
    quest.mIndex = quest.mStep = quest.mTribe = 1;
    quest.mStartNPCNumber = elder;
    const auto says = [&](int32_t person) {
        const std::string notice = Pick(2, PutNpc(person, {}));
        // When ": " is missing, npos + 2 wraps round to 1; min then keeps an empty notice from
        // making substr throw.
        return notice.substr(std::min(notice.size(), notice.find(": ") + 2));
    };
    EXPECT_EQ(says(elder), Text(words));
    EXPECT_EQ(says(smithOfOthers), Text(words)) << "he works for his own people";
    character.mQuestInfo = {1, 1, 1, 0, 0};
    EXPECT_EQ(says(elder), Text(990207)) << "he waits for the quest to be done";
}

TEST_F(PickingTest, NpcsSayWhyTheyDoNotServe) {
    for (const int32_t content : {15, 304, 307, 308, 404})
        Data().mCONTENTS_ACTIVE_INFO[content].mActive = true;
    world.SelectRealServerNumber = 2;
    CONTENTS_DATA& tower = Data().mCONTENTS_ACTIVE_INFO[307];
    tower.mOptions = {1, 2};
    // The returned function runs later, in the loop, so it holds the level by value; a reference
    // to the parameter would dangle.
    const auto level = [&](int32_t level) { return [&character = character, level] { character.mLevel = level; }; };
    const auto siege = [&](int32_t state) {
        return [this, state] {
            Enter(65, E_ZONT_TYPE::Siege_Warfare);
            world.mG_CASTLE_INFO.mCastleWarState = state;
        };
    };
    const struct {
        int32_t npc;
        // Reach differs by NPC and zone: 468 answers at 5 but not at 5.1, and 101 is reached from
        // 6 in the field but not in siege zone 65.
        float distance;
        std::function<void()> arrange;
        int32_t text;
    } cases[] = {
        {425, 0, level(112), 12033},
        {469, 0, level(145), 100657},
        {428, 0, level(112), 100570},
        {428, 0,
         [&] {
             tower.mScales = {1, 0};
         },
         0}, // closed on this server
        {428, 0, [&] { world.mG_WORLD_INFO.mTribeOccupationBattleState = 1; }, 100571},
        {428, 0, [&] { world.mG_WORLD_INFO.mTribeOccupationBattleState = 1, Enter(90, E_ZONT_TYPE::Field, 51); },
         10195},
        {6, 0, [&] { character.mGuildMemberRole = 1, world.IsGuildRaidPlaying = true; }, 10191},
        {6, 0, [&] { character.mGuildMemberRole = 2, world.IsGuildRaidPlaying = true; }, 0},
        {468, 5, level(123), 10192},
        {468, 5.1f, level(200), 10188},
        {101, 6, [] {}, 0},
        {101, 6, siege(0), 10188},
        {455, 0, siege(0), 10193},
        {457, 0, siege(0), 10194},
        {462, 0, siege(0), 10193},
        {464, 0, siege(6), 0},
        {466, 0, siege(4), 10194},
        {466, 0, siege(5), 0},
        {471, 0, level(200), 0}, // another tribe's board
        {470, 0,
         [&] {
             character.mTribe = {1, 1};
         },
         12205},
        {470, 0, level(145), 12188},
        {470, 0, level(146), 12232},
        {470, 0, [&] { character.mDeclareQuestInfo[1] = 1; }, 0},
        {473, 0, level(145), 12197},
        {473, 0, [&] { level(145)(), character.mDeclareQuestInfo[1] = 2; }, 12189},
    };
    for (const auto& [number, distance, arrange, text] : cases) {
        // Undoes what the row before arranged. The tribe is set after Initialize, so that the
        // reset cannot take it away again.
        character.Initialize();
        character.mTribe = {1, 0};
        world.mG_WORLD_INFO.Initialize();
        world.IsGuildRaidPlaying = false;
        tower.mScales = {};
        Enter(1, E_ZONT_TYPE::Field, 1);
        arrange();
        EXPECT_EQ(Pick(2, PutNpc(number, {distance, 0, 0})), Text(text)) << number;
        // Rows that end in 10188 follow one with the same NPC, so the number fits even if a touch
        // out of reach leaves the target as it was.
        EXPECT_EQ(play.TargetForActorObjectIndex, number);
    }
}

} // namespace
