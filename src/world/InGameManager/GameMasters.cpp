/*
 * Lets a game master switch between shown and hidden, and turn the interface camera off to film.
 * The buttons call the play scene, which asks the server for the new state or toggles the camera.
 * The cursor depends on both, so it is worked out again after either changes.
 */
#include "actors/player/PlayerActor.h"
#include "engine/scene/Description.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

// Game masters can hide themselves, and film the world without screens and pointer.

void InGameManager::YJ_ToggleYoungJaVisible() {
    constexpr int32_t shown = 1, hidden = 2;
    // Only a request is sent; the own record is not changed here. Any state other than 1 asks for
    // 1, so both 0 and 2 lead to shown.
    if (const Ref<PlayerActor> own = OwnPlayer())
        Network().T_GM_STATE(own->AvatarInfo.mGMState == shown ? hidden : shown);
}

void InGameManager::YJ_OnYoungJaVisibleChange() {
    if (const Ref<PlayerActor> own = OwnPlayer())
        own->OnYoungJaVisibleChange();
    YJ_ConditionalShowCursor();
}

void InGameManager::YJ_ConditionalShowCursor() {
    const Ref<PlayerActor> own = OwnPlayer();
    // Filming needs both the interface camera off and a hidden game master; with just one of them
    // the pointer stays.
    const bool films = UICam && !UICam->Enabled() && own && own->IsYoungJaButIsInvisible();
    engine::SetCursor(!films, films);
}

void InGameManager::YJ_ToggleUICameraEnable() {
    if (!UICam)
        return;
    UICam->SetEnabled(!UICam->Enabled());
    YJ_ConditionalShowCursor();
}

/// Their two buttons, which nobody else sees.
class GameMasterButtons : public Component {
public:
    Ref<SceneObject> buttons;

    void OnClickHide() {
        if (const Ref<InGameManager> play = InGameManager::Instance())
            play->YJ_ToggleYoungJaVisible();
    }
    void OnClickFilm() {
        // With several touches the last one counts; with none the earlier place is kept.
        for (const engine::Touch& touch : engine::Touches())
            pressed = touch.position;
        ToggleScreens();
    }

    static void Describe(Description& d);

private:
    void Frame() override {
        const Ref<PlayerActor> own = InGameManager::OwnPlayer();
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(own && own->IsYoungJa(), buttons);
        // Tested only while filming, so touches in normal play do not toggle anything.
        if (Films() && std::ranges::any_of(engine::Touches(), [this](const auto& touch) { return EndsFilm(touch); }))
            ToggleScreens();
    }

    static void ToggleScreens() {
        if (const Ref<InGameManager> play = InGameManager::Instance())
            play->YJ_ToggleUICameraEnable();
    }
    static bool Films() {
        const Ref<InGameManager> play = InGameManager::Instance();
        return play && play->UICam && !play->UICam->Enabled();
    }
    /// The button cannot be touched while nothing is drawn, but its place can.
    bool EndsFilm(const engine::Touch& touch) const {
        constexpr float reach = 60;
        // Only a new touch counts, so the finger still resting from the press that began the film
        // does not end it at once.
        return touch.phase == engine::Touch::Began && glm::distance(touch.position, pressed) < reach;
    }

    Vec2 pressed{0}; // where the film was begun
};

DESCRIBE(GameMasterButtons, Component, buttons, OnClickHide, OnClickFilm);
