/*
 * Builds the scene, the bundles and the local server that tests of PlayerActor share. The
 * constructor lays floor, wall and water, creates two players and hands them to an InGameManager.
 * A test then fills a player through Insert, gives it actions with Tell, steers with Push and lets
 * time go by with Pass. Where requests matter, it calls Connect first and reads them back with
 * Heard.
 */
#pragma once

#include "actors/player/PlayerActor.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/BoxCollider.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Bundles.h"
#include "testworld/GameServer.h"
#include "world/InGameManager.h"
#include "world/input/MoveController.h"

#include <gtest/gtest.h>

/// Two players on a floor, the own one first, whose every motion takes a second. To the east stands a wall.
class PlayerActorTest : public testing::Test {
protected:
    static constexpr int GroundLayer = 9, WaterLayer = 11;

    PlayerActorTest() {
        OpenSampleBundles();
        std::map<std::string, std::string> motions;
        for (int32_t action = 1; action < 135; ++action)
            motions[engine::Format("A_{0:D3}.anim", action)] = R"({"length": 1})";
        for (int32_t riding = 1; riding < 5; ++riding)
            motions[engine::Format("A_01_01_{0:D3}_000.anim", riding)] = R"({"length": 1})";
        OpenBundle("c_001_001_motion", std::make_unique<MadeFiles>(motions));
        Data().Init();

        // The floor is 2 thick and centred at -1, so its top lies at height 0. The wall's near
        // face is at x = 19, and the water covers z from -80 to -40.
        Box({0, -1, 0}, {200, 2, 200}, GroundLayer);
        Box({20, 10, 0}, {2, 20, 200}, GroundLayer);
        Box({0, 0.05f, -60}, {200, 0.1f, 40}, WaterLayer);
        for (Ref<PlayerActor>* player : {&own, &other}) {
            *player = engine::Create("player").Add<PlayerActor>();
            (*player)->Initialize();
        }
        engine::Create("play").Add<InGameManager>().Players = {own, other};
        stick = MoveController::Instance = engine::Create("stick").Add<MoveController>();

        avatar.Initialize();
        avatar.mTribe[0] = avatar.mGender = avatar.mWeapon = avatar.mHead = avatar.mFace = 1;
        avatar.mLevel = 1;
        avatar.mLifeInfo[0] = avatar.mLifeInfo[1] = 100;
    }

    static void Box(const Vec3& place, const Vec3& size, int layer) {
        SceneObject& box = engine::Create("box");
        box.SetLayer(layer);
        box.SetPosition(place);
        box.Add<engine::BoxCollider>().SetSize(size);
    }

    // Both players are filled from the one shared avatar, so whatever a test changes in it also
    // reaches later calls. The slot must match the order in Players: 0 for the own player, 1 for
    // the other.
    void Insert(PlayerActor& player, int32_t action, const Vec3& place = {0, 0, 0}) {
        avatar.mG_ACTION_INFO.mIndex = action;
        std::copy_n(&place.x, 3, avatar.mG_ACTION_INFO.mCoord_1.begin());
        const int32_t slot = &player == own.Get() ? 0 : 1;
        player.Set(slot, 10 + slot, 20 + slot, avatar, true);
    }
    // Starts from the player's present action record, so fields that are not passed in, such as
    // the place, carry over.
    static void Tell(PlayerActor& player, int32_t action, float speed = 0, int32_t skill = 0, const Vec3& to = {}) {
        G_ACTION_INFO told;
        told.Initialize();
        told.Assign(player.AvatarInfo.mG_ACTION_INFO);
        told.mIndex = action;
        told.mSpeed = speed;
        told.mSkillIndex = skill;
        std::copy_n(&to.x, 3, told.mCoord_2.begin());
        player.R_G_ACTION_INFO_OK(told);
    }
    // Rounding keeps a quotient just below a whole number from losing a frame: 1 second at 0.05
    // makes 20 calls.
    static void Pass(PlayerActor& player, float seconds, float frame = 0.05f) {
        for (int left = engine::RoundHalfEven(seconds / frame); left > 0; --left)
            player.Logic(frame);
    }
    static int32_t Action(const PlayerActor& player) { return player.AvatarInfo.mG_ACTION_INFO.mIndex; }

    void Connect() { ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0); }
    /// What the server has been asked since the last call.
    std::vector<testworld::GameServer::Request> Heard() {
        // Asks for the time as a marker, kind 130, and takes requests one by one until it turns
        // up. Whatever was sent earlier stands before it, and the marker itself is dropped.
        std::vector<testworld::GameServer::Request> heard;
        net.T_SERVER_TIME(); // which nothing can hold back
        do
            std::ranges::move(server.TakeRequests(1), std::back_inserter(heard));
        while (!heard.empty() && heard.back().kind.id != 130);
        if (!heard.empty())
            heard.pop_back();
        return heard;
    }
    void Push(float angle) {
        stick->mMOVE_TOUCH_STATE = true;
        stick->mMOVE_TOUCH_ANGLE = angle;
    }

    S02_NETWORK_OBJECT& net = Network();
    testworld::GameServer server{testworld::Role::Zone};
    Ref<PlayerActor> own, other;
    Ref<MoveController> stick;
    G_OBJECT_FOR_AVATAR avatar;
};
