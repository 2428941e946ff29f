/*
 * Sets up tests of the character window: a resting player with the level of the bag's owner stands
 * in the world, and the window is attached to the screens and opened. Connecting to the server is
 * a separate step for the tests that send something.
 */
#pragma once

#include "actors/player/PlayerActor.h"
#include "data/Contents.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"

/// The character window as the sample content has it, open, with the own player in the world.
class CharacterWindow : public SampleBag {
protected:
    CharacterWindow() {
        world.Players = {player};
        player.AvatarInfo.Initialize();
        player.AvatarInfo.mLevel = own.mLevel;
        player.AvatarInfo.mG_ACTION_INFO.mIndex = Resting;
        Contents().WeaponCostumeSoketCount = 3;
        window.Object().Attach(screens.Object());
        window.Initialize(20);
        screens.AddCurrentSceneUIPrefabs(window);
        window.ActivateUI();
        Notices();
    }
    void Connect() { ASSERT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0); }
    /// What the player was told about this.
    template <class Deed> static std::string Told(Deed deed) {
        // Reading the notices also empties them, so only what the deed brings is left to return.
        Notices();
        deed();
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told.back();
    }

    static constexpr int32_t Resting = 2, Running = 31;
    // Members are made in this order, so the world and the player exist before the window does.
    UIController& screens = ShowNotices();
    InGameManager& world = engine::Create("world").Add<InGameManager>();
    PlayerActor& player = engine::Create("player").Add<PlayerActor>();
    UICharacterPanel& window = Make<UICharacterPanel>("UICharacter");
    testworld::GameServer server{testworld::Role::Zone};
};
