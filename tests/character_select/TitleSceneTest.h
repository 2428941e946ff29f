/*
 * Puts a playable title scene in front of a local game server before each test body runs: the
 * constructor loads the sample content and tables, prepares six character slots, copies the
 * screens into the scene and connects. A test then works by paths below its own screen. It checks
 * a part with Shows, clicks it with Press, and calls AwaitReply to run frames until the network
 * object no longer waits for a packet.
 */
#pragma once

#include "boot/TitleController.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"

#include <gtest/gtest.h>

#include <thread>

/// The title scene with the sample content's screens, a game server behind it, and six character slots.
class TitleSceneTest : public testing::Test {
protected:
    /// `screen` is the one that the test plays on.
    explicit TitleSceneTest(std::string screen) : screen("**/" + screen + "/") {
        OpenSampleBundles();
        Data().Init();
        Data().LOAD_COMMON_INFO_CSV();
        global.mG_AVATAR_INFO = engine::Array<G_AVATAR_INFO>(6);
        for (G_AVATAR_INFO& slot : global.mG_AVATAR_INFO)
            slot.Initialize();
        engine::Copy(engine::Resources().Load<engine::Template>("templates/Screens"));
        engine::Create("Title").Add<TitleController>();
        EXPECT_EQ(net.Connect_2("127.0.0.1", game.Port()), 0);
    }

    Ref<SceneObject> Part(const std::string& path) const { return engine::FindPath(screen + path); }
    bool Shows(const std::string& path) const { return Part(path)->Visible(); }
    void Press(const std::string& path) const {
        EXPECT_TRUE(Shows(path)) << path;
        const engine::Sending from(Part(path));
        Part(path)->Get<Button>()->clicked();
    }
    void AwaitReply() const {
        // Each round sleeps one real millisecond, so a reply that never comes ends the wait after
        // 2000 rounds instead of hanging the test.
        for (int i = 0; i < 2000 && net.mWaitForPacketResult; ++i) {
            engine::RunFrame(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        engine::RunFrame(0.001f);
    }

    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
    // Members are built before the constructor's body runs, so the server exists by the time
    // Connect_2 asks for its port.
    testworld::GameServer game{testworld::Role::Game};

private:
    const std::string screen;
};
