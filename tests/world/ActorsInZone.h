/*
 * Gives tests a play scene that starts with one living character and grows as they ask. The Put
 * functions create an actor with fitting numbers, append it to its pool in InGameManager and set
 * its place, so that code searching the pools finds it. Enter changes the zone, and PutBox adds
 * solid ground.
 */
#pragma once

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

/// The play scene's state with the own character in it, which lives. An actor with the number 12 is called 12 and 120
/// by the server.
class ActorsInZone : public testing::Test {
protected:
    ActorsInZone() {
        play.Players = {me};
        // The own character needs life in both fields, where the Put functions for others set only
        // the second.
        own.mTribe[0] = own.mLifeInfo[0] = own.mLifeInfo[1] = 1;
        Enter(1, E_ZONT_TYPE::None);
    }

    template <class Actor> static Actor& Put(int32_t number) {
        Actor& actor = engine::Create("actor").Add<Actor>();
        actor.Initialize();
        actor.mValidState = true;
        actor.ObjectIndex = number;
        actor.UniqueNumber = number * 10;
        return actor;
    }
    /// Next in its pool.
    template <class Actor> static Actor& Put(Array<Ref<Actor>>& pool, int32_t number) {
        // The index is read before the pool grows, so it matches the actor's place in it: the
        // first player put here gets 1, as the own character holds 0.
        Actor& actor = Put<Actor>(number);
        actor.ClientIndex = pool.Length();
        Array<Ref<Actor>> more(pool.Length() + 1);
        std::ranges::copy(pool, more.begin());
        more[actor.ClientIndex] = actor;
        pool = more;
        return actor;
    }
    PlayerActor& PutPlayer(int32_t number, const Vec3& place) {
        PlayerActor& player = Put(play.Players, number);
        player.AvatarInfo.mTribe[0] = player.AvatarInfo.mLifeInfo[1] = 1;
        player.AvatarInfo.mG_ACTION_INFO.SetPlace(place);
        return player;
    }
    EnemyActor& PutMonster(int32_t number, const Vec3& place) {
        EnemyActor& monster = Put(play.Enemys, number);
        monster.MonsterInfo.mLifeInfo[1] = 1;
        monster.MonsterInfo.mG_ACTION_INFO.SetPlace(place);
        return monster;
    }
    ItemActor& PutItem(int32_t number, const Vec3& place) {
        ItemActor& item = Put(play.Items, number);
        item.ItemInfo.mG_ACTION_INFO.SetPlace(place);
        return item;
    }

    // The zone goes into the current state and into the table, so that code finds the same data
    // whichever of them it reads.
    void Enter(int32_t zone, E_ZONT_TYPE type, int32_t level = 0) {
        world.mZONE_NUMBER = zone;
        world.mZONE_DATA = {.mIndex = zone, .mZoneType = type, .mMinLevel = level};
        Data().mZONE_INFO[zone] = world.mZONE_DATA;
    }
    static void PutBox(const Vec3& place, const Vec3& size) {
        constexpr int32_t ground = 9;
        engine::SceneObject& box = engine::Create("box");
        box.SetLayer(ground);
        box.SetPosition(place);
        box.Add<engine::BoxCollider>().SetSize(size);
    }

    S01_GLOBAL_OBJECT& world = Global();
    InGameManager& play = engine::Create("play").Add<InGameManager>();
    // The order of these members matters: "own" refers into "me", which must exist before it, and
    // the constructor's body uses them all.
    PlayerActor& me = Put<PlayerActor>(10);
    G_OBJECT_FOR_AVATAR& own = me.AvatarInfo;
};
