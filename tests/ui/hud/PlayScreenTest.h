#pragma once

#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ITEM_DATA.h"
#include "data/SKILL_DATA.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/TouchArea.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "tests/Notices.h"
#include "tests/actors/player/PlayerActorTest.h"
#include "testworld/Message.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "world/input/InputManager.h"

/// The play screen of the sample content before a character of the first tribe, with fingers that touch it.
class PlayScreenTest : public PlayerActorTest {
protected:
    PlayScreenTest() {
        InGameManager::Instance()->SetEnabled(false); // nobody in the zone acts by himself
        engine::SetScreenSize({1280, 720});
        Camera& camera = engine::Create("camera").Add<Camera>();
        camera.flat = true;
        camera.nearClip = -10;
        root.Add<engine::ScreenRoot>();
        character.Initialize();
        character.mTribe[0] = character.mWeapon = character.mLevel = 1;
        character.mInventoryInfoSize = 30;
        Insert(*own, 2);
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("InGameMainUIFourth");
        made->Attach(root);
        hud = made->Get<UIInGame>();
    }

    /// The mail has been asked for by then.
    void Enter() {
        Connect();
        Frames(0.05f);
        Asked(0);
    }
    static void Frames(float seconds) {
        constexpr float step = 0.05f;
        for (int left = engine::RoundHalfEven(seconds / step); left > 0; --left)
            engine::RunFrame(step);
    }
    Vec2 PlaceOf(const SceneObject& part) const { return Vec2(root.ToLocal(part.WorldPosition())) + Vec2(640, 360); }
    static void HoldAt(const Vec2& place, float seconds) {
        engine::PutTouch(0, place, engine::Touch::Began);
        Frames(seconds);
        engine::PutTouch(0, place, engine::Touch::Lifted);
        Frames(0.1f);
    }
    /// A finger rests on a part for so long. It comes when a press counts there.
    void Hold(const std::string& path, float seconds) {
        const Ref<SceneObject> part = hud->Object().FindPath(path);
        ASSERT_TRUE(part && part->Visible()) << path;
        const Vec2 place = PlaceOf(*part);
        while (!engine::CountsAt(place))
            Frames(0.05f);
        HoldAt(place, seconds);
    }
    void Tap(const std::string& path) { Hold(path, 0.1f); }
    bool Shows(const std::string& path) const {
        const Ref<SceneObject> part = hud->Object().FindPath(path);
        return part && part->Visible();
    }
    /// The numbers of the first such request: "1 0 5"; empty when there was none. Nothing is waited for any more.
    std::string Asked(int32_t request) {
        std::string asked;
        for (const auto& heard : Heard())
            if (heard.kind.id == request && asked.empty())
                for (size_t at = 4; at + 4 <= heard.bytes.size(); at += 4)
                    asked += std::to_string(heard.At<int32_t>(int(at))) + " ";
        net.Free(net.P | net.I);
        screens.SetActiveServerLoadingSequence(false);
        return asked;
    }
    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        net.InGameManager = InGameManager::Instance();
        net.PlayerActors = InGameManager::Instance()->Players;
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        ASSERT_FALSE(net.mNetworkErrorState) << id;
    }
    /// The answer to a search for guilds: those of a page, and how many there are on all pages.
    void FindGuilds(const std::vector<G_GUILD_INFO>& page, int32_t all) {
        constexpr int32_t guildsFound = 94;
        Receive(guildsFound, 0, all);
        for (const G_GUILD_INFO& guild : page)
            FindGuild(guild);
    }
    void FindGuild(const G_GUILD_INFO& guild) {
        constexpr int32_t guildIs = 92, found = 2;
        Receive(guildIs, 10, 20, found, 0, guild, 0, 0, wire::Put("", 21), 0, 0);
    }
    void Give(int32_t slot, int32_t item, int32_t amount) {
        character.mInventoryInfo[slot].mIndex = item;
        character.mInventoryInfo[slot].mDuplication = amount;
    }

    UIController& screens = ShowNotices();
    SceneObject& root = engine::Create("root");
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
    Ref<UIInGame> hud;
};
