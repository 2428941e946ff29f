/*
 * Sends messages about levels, experience, life, skills and buffs straight into the network object
 * and compares the records of the own character, another player and a monster. An actor is found
 * by its sort and two numbers. Much about the own player is kept twice, in the actor and in the
 * character record, and the tests watch whether both follow. What a message does can depend on
 * what came before it, such as the life an actor had or an open HUD, so the order of the calls
 * matters.
 */
#include "core/KillerInfo.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/MONSTER_DATA.h"
#include "engine/device/Settings.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "ui/hud/UIInGame.h"

using namespace engine;
using testworld::GameServer;

namespace {

constexpr int32_t Player = InGameManager::PlayerSort, Monster = InGameManager::MonsterSort;

/// The own character with another player and a monster. The server calls an actor with the number 11 so: 11, 110.
class GrowthTest : public ActorsInZone {
protected:
    // Both actors below are placed before this body runs, so they are in the lists handed over
    // here.
    GrowthTest() {
        net.PlayerActors = play.Players;
        net.EnemyActors = play.Enemys;
        net.InGameManager = play;
        world.mMY_OBJECT_INDEX = 10;
        world.mMY_UNIQUE_NUMEBR = 100;
        character.Initialize();
    }
    // The bytes follow from the types of the arguments, so a number of the wrong type would shift
    // the fields after it. A message that cannot be read stops this function and names its id.
    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        ASSERT_FALSE(net.mNetworkErrorState) << id;
    }

    S02_NETWORK_OBJECT& net = Network();
    G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0];
    PlayerActor& other = PutPlayer(11, {0, 0, 0});
    EnemyActor& beast = PutMonster(12, {0, 0, 0});
};

TEST_F(GrowthTest, LevelsRiseAndFall) {
    Data().mLEVEL_INFO = Array<LEVEL_DATA>(60);
    Data().mLEVEL_INFO[49].mLevelUpExperience = 5000; // of level 50
    // A rise empties the experience. A fall from 50, or 50 told again, sets it to the 5000 of
    // entry 49. The rise of another player leaves the own level and the 777 alone.
    const struct {
        int32_t number, from, to, experience;
    } cases[] = {{10, 19, 20, 0}, {10, 50, 49, 5000}, {10, 50, 50, 5000}, {11, 7, 8, 777}};
    for (const auto& [number, from, to, experience] : cases) {
        character.mExperience = 777;
        character.mLevel = own.mLevel = other.AvatarInfo.mLevel = from;
        Receive(26, Player, number, number * 10, to);
        EXPECT_EQ((number == 10 ? own : other.AvatarInfo).mLevel, to);
        EXPECT_EQ(character.mLevel, number == 10 ? to : from);
        EXPECT_EQ(character.mExperience, experience);
    }
    // Neither a monster with the player's own numbers nor an unknown player may change anything; 7
    // is left from the last case above.
    Receive(26, Monster, 10, 100, 99);
    Receive(26, Player, 999, 999, 99);
    EXPECT_EQ(character.mLevel, 7);
}

TEST_F(GrowthTest, WhoHasOutgrownHisMonstersReadsWhereOthersLive) {
    constexpr int32_t field = 5, nextField = 8, weak = 9, strong = 17, boss = 6;
    ShowNotices();
    VDStringTable::Set(990476, "risen");
    VDStringTable::Set(993590, "outgrown: {0}");
    VDStringTable::Set(990205, "elsewhere");
    VDStringTable::Set(990206, "here");
    const auto open = [](int32_t number, int32_t level) {
        Data().mZONE_INFO[number] = {
            .mIndex = number, .mZoneType = E_ZONT_TYPE::Field, .mTribeType = E_TRIBE_TYPE::JeongPa, .mMinLevel = level};
    };
    open(field, 51);
    open(nextField, 81);
    // The weak monster is outgrown at a distance of ten: 60 minus 51 is nine and stays quiet, 61
    // makes ten and is told. At 61 the stronger monster of 59 still lives here, at 81 the next
    // field has opened.
    Data().mMONSTER_INFO[weak].mItemLevel = 51;
    Data().mMONSTER_INFO[strong].mItemLevel = 59;
    character.mTribe[0] = 1;
    world.mZONE_NUMBER = field;
    beast.MonsterInfo.mIndex = weak;
    // A dead monster stands for one that the player has just fought. Alive, it gives no reason for
    // advice, as the checks below show.
    beast.MonsterInfo.mLifeInfo[1] = 0;
    PutMonster(13, {0, 0, 40}).MonsterInfo.mIndex = strong;
    const struct {
        int32_t level;
        std::vector<std::string> told;
    } cases[] = {{60, {"risen"}}, {61, {"risen", "outgrown: here"}}, {81, {"risen", "outgrown: elsewhere"}}};
    for (const auto& [level, told] : cases) {
        // The old level is one lower, so that the message counts as a rise.
        character.mLevel = own.mLevel = level - 1;
        Receive(26, Player, 10, 100, level);
        EXPECT_EQ(Notices(), told) << level;
    }
    const auto tellsNothing = [&] {
        character.mLevel = own.mLevel = 69;
        Receive(26, Player, 10, 100, 70);
        return Notices() == cases[0].told;
    };
    beast.MonsterInfo.mLifeInfo[1] = 1;
    EXPECT_TRUE(tellsNothing()) << "a quest has raised him, and it only stands there";
    beast.MonsterInfo.mLifeInfo[1] = 0;
    EXPECT_FALSE(tellsNothing());
    Data().mMONSTER_INFO[weak].mTypeInfo[2] = boss;
    EXPECT_TRUE(tellsNothing()) << "of a raid, or a mission";
    beast.MonsterInfo.mIndex = strong;
    EXPECT_TRUE(tellsNothing()) << "there are none that are stronger";
}

TEST_F(GrowthTest, ExperienceFeedsTheCompanions) {
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    ITEM_FACTOR &pet = character.mEquipInfo[0], &animal = character.mEquipInfo[7];
    Receive(22, 1000, 50, 1, 2, 3, 44);
    EXPECT_EQ(character.mExperience, 1000);
    EXPECT_EQ(character.mExperiencePenalty, 44);
    EXPECT_EQ(pet.mExperience, 0) << "there is none";
    pet.mIndex = 1002;
    // Both companions have an index now, so the slots count as filled. Even so, this message feeds
    // only the first.
    animal.mIndex = 2605;
    Receive(22, 1000, 50, 3, 2, 3, 44);
    EXPECT_EQ(pet.mExperience, 50);
    EXPECT_EQ(animal.mExperience, 0) << "its own message tells that";
    // The large number is the animal's experience. At this height the client itself sends a
    // request, the only one the server hears in this test.
    Receive(22, 1000, 50, 3, 2, 94'000'000, 44);
    const auto heard = zone.TakeRequests(1);
    ASSERT_EQ(heard.size(), 1u);
    EXPECT_EQ(heard[0].kind.id, 88) << "full grown, the animal goes";
}

TEST_F(GrowthTest, WhatIsOutOfRangeChangesNothing) {
    Receive(29, 5, 99, 8, 3);
    EXPECT_EQ(character.mSkillInfo(99, 1), 3);
    // Row 99 was the last that fits. The points still follow the message, from 5 to 6, although
    // its row is refused.
    for (const int32_t row : {-1, 100, 2000000000})
        Receive(29, 6, row, 8, 3);
    EXPECT_EQ(character.mSkillPoint, 6);
    Receive(20, Player, 10, 100, 12, 7, 30);
    EXPECT_EQ(own.mSkillBuffInfo(12, 1), 30);
    // Here the rows end at 12, so 13 is already outside and the 30 stored before must remain.
    for (const int32_t row : {-1, 13, 2000000000})
        Receive(20, Player, 10, 100, row, 7, 31);
    EXPECT_EQ(own.mSkillBuffInfo(12, 1), 30);
}

TEST_F(GrowthTest, OutlawsAreKnownToAll) {
    Receive(31, Player, 11, 110, 1, 2, 3, 4, 5, 6);
    EXPECT_EQ(other.AvatarInfo.mOutlawReadyTime, 6);
    // The character record belongs to the own player, so it stays untouched by the news about 11
    // and follows only the second message.
    EXPECT_EQ(character.mOutlawReadyTime, 0);
    Receive(31, Player, 10, 100, 1, 2, 3, 4, 5, 6);
    EXPECT_EQ(own.mOutlawPoint, 4);
    EXPECT_EQ(character.mOutlawPoint, 4);
    EXPECT_EQ(character.mKillPlayerPoint[1], 2);
}

TEST_F(GrowthTest, DeathEndsAutomaticCombat) {
    play.SetAutoCombat(true);
    own.mLifeInfo[1] = 1;
    Receive(27, 30);
    EXPECT_TRUE(play.mAUTO_COMBAT_STATE) << "it is alive";
    own.mLifeInfo[1] = 0;
    Receive(27, 30);
    EXPECT_FALSE(play.mAUTO_COMBAT_STATE);
    // The end of automatic combat is also written to the settings.
    EXPECT_EQ(Settings().Int("IsAutoState"), 0);
}

TEST_F(GrowthTest, OnlyTheLastBlowKills) {
    Global().Killer = KillerInfo{.AvatarName = "Mujin"};
    Receive(18, Player, 10, 100, 500, 0);
    // The killer was named before this death and must outlast it, or nobody could be shown. After
    // a recovery to 300 the next death must not inherit him.
    EXPECT_TRUE(Global().Killer);
    Receive(18, Player, 10, 100, 500, 300);
    Receive(18, Player, 10, 100, 500, 0);
    EXPECT_FALSE(Global().Killer) << "who struck before has not felled him";
}

TEST_F(GrowthTest, TheMostLifeComesFirst) {
    Receive(18, Player, 10, 100, 500, 300);
    EXPECT_EQ(own.mLifeInfo[0], 500);
    EXPECT_EQ(own.mLifeInfo[1], 300);
    Receive(18, Monster, 12, 120, 900, 0);
    EXPECT_EQ(beast.MonsterInfo.mLifeInfo[0], 900);
    EXPECT_EQ(beast.MonsterInfo.mLifeInfo[1], 0);
    Receive(19, Player, 11, 110, 70, 60);
    EXPECT_EQ(other.AvatarInfo.mManaInfo[0], 0) << "nothing would show it";
    // Mana of others is taken over only while there is a HUD; the same message was ignored before
    // it existed.
    net.UI_InGame = Create("hud").Add<UIInGame>();
    Receive(19, Player, 11, 110, 70, 60);
    EXPECT_EQ(other.AvatarInfo.mManaInfo[0], 70);
    EXPECT_EQ(other.AvatarInfo.mManaInfo[1], 60);
}

TEST_F(GrowthTest, TimedBuffsEndOneByOne) {
    std::string list;
    Array<FIXED_TERM_BUFF_DATA> buffs(64);
    buffs[0].mSeqNo = buffs[3].mSeqNo = 7;
    buffs[3].mSkillIndex = 33;
    Receive(221, buffs, 1);
    // The second list does not add to the first: 64 buffs remain, not 128.
    Receive(221, buffs, 0);
    // Two entries bear the number 7, and only the first of them goes. That leaves 63 and moves
    // entry 3 to place 2, while 8 matches nothing.
    Receive(223, 7);
    Receive(223, 8);
    ASSERT_EQ(world.FixedTermBuffDataList.size(), 63u);
    EXPECT_EQ(world.FixedTermBuffDataList[2].mSkillIndex, 33);
}

} // namespace
