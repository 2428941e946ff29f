/*
 * Builds a small world in memory for tests of effects. An actor's number serves as its scene name,
 * ObjectIndex and UniqueNumber, so a test can use it to find the object by path, to reach its
 * record through ActionOf and to get its sort through SortOf. The manager, the NPC and the monster
 * are made by their member initialisers, before the constructor's body adds the players and links
 * them all.
 */
#pragma once

#include "actors/effects/EffectObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "core/OptionData.h"
#include "data/MONSTER_DATA.h"
#include "data/NPC_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "tests/Bundles.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

/// A play scene with two players, an NPC and a monster, numbered 11, 12, 21 and 31. Effects hold an object named
/// after their file.
class EffectsTest : public testing::Test {
protected:
    EffectsTest() {
        for (int32_t number : {11, 12})
            players.push_back(Add<PlayerActor>(number));
        world.Players = {players[0], players[1]};
        world.Npcs = {npc};
        world.Enemys = {monster};
        for (const Ref<PlayerActor>& player : players) {
            player->AvatarInfo.mTribe = {1, 0};
            player->AvatarInfo.mGender = player->AvatarInfo.mWeapon = 1;
        }
        npc.NpcInfo.mIndex = 3;
        Data().mNPC_INFO[3].m3DDataNumber = 3;
        Monster(5);
    }

    template <class Actor> static Actor& Add(int32_t number) {
        Actor& actor = engine::Create(std::to_string(number)).template Add<Actor>();
        actor.mValidState = true;
        actor.ObjectIndex = actor.UniqueNumber = number;
        return actor;
    }
    // A kind set here gets model 7, so tests can keep to prefabs named M_007 when they change the
    // kind.
    void Monster(int32_t number) {
        monster.MonsterInfo.mIndex = number;
        Data().mMONSTER_INFO[number].m3DDataNumber = 7;
    }
    // The root's scale of 2 lets a test see whether it is replaced, and the child keeps the file's
    // name when the root is renamed.
    static void Files(const std::string& bundle, const std::vector<std::string>& names) {
        std::map<std::string, std::string> files;
        for (const std::string& name : names)
            files[name + ".prefab"] = R"({ "scale": 2, "children": [{ "name": ")" + name + R"(" }] })";
        OpenBundle(bundle, std::make_unique<MadeFiles>(files));
    }
    // Whatever is not 21 or 31 is taken for a player, so apart from these just 11 and 12 are
    // valid; 12 gives players[1].
    G_ACTION_INFO& ActionOf(int32_t owner) {
        return owner == 21   ? npc.NpcInfo.mG_ACTION_INFO
               : owner == 31 ? monster.MonsterInfo.mG_ACTION_INFO
                             : players[owner - 11]->AvatarInfo.mG_ACTION_INFO;
    }
    // 11 gives 1, 21 gives 2 and 31 gives 3.
    static int32_t SortOf(int32_t owner) { return owner / 10; }

    InGameManager& world = engine::Create("world").Add<InGameManager>();
    std::vector<Ref<PlayerActor>> players;
    NPCActor& npc = Add<NPCActor>(21);
    EnemyActor& monster = Add<EnemyActor>(31);
};
