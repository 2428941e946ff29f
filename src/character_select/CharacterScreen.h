#pragma once

#include "engine/Engine.h"
#include "ui/framework/UIObj.h"

#include <memory>
#include <optional>

class CHARMODELManager;
class CharacterCreate_Camera;
class S12_CAMERA_OBJECT;
enum class E_LOGIN_SCENE_STEP : int32_t;
struct G_AVATAR_INFO;
namespace engine {
class SceneLoad;
}

/// A screen of the account's characters. While a request waits for its reply, a cover takes every touch. From
/// each a character can enter the world.
class CharacterScreen : public UIObj {
public:
    /// The server's answer to that: where the character's zone is.
    void T_ZONE_LOAD_OK(int32_t result, int32_t zoneNumber, const std::string& zoneIP, int32_t zonePort);

    // What the character screens share

    /// What turns the stage's camera around the character; missing when nothing does.
    static Ref<S12_CAMERA_OBJECT> Orbit();
    /// In red on the title scene's line for messages.
    static void ShowError(const std::string& text);
    static void ShowError(int32_t text);
    /// Whether no character at all can be made, of no tribe.
    static bool CreationClosed();
    /// Whether the chosen server is there only to reserve names for later.
    static bool IsPreviewServer();
    /// The slots that can be shown on so many buttons.
    static int32_t SlotCount(int32_t buttons);
    static bool IsSlot(int32_t slotIndex) { return slotIndex >= 0 && slotIndex < SlotCount(INT32_MAX); }

    static void Describe(Description& d);

protected:
    static constexpr int32_t ChangeDepth = 4; // the panels of screens that change a character

    /// Lifts the cover once the reply has come, whatever it was, and moves the stage's camera. A class that overrides
    /// this calls it too.
    void Frame() override;

    /// Hides the screen until its step of the title scene comes.
    void reset();
    /// Before it shows anything: the model and the camera are its own now, and answers about zones come here.
    void TakeStage();
    /// The scenery behind a character: that of its tribe, or of the tribe that it looks like.
    void ShowScenery(const G_AVATAR_INFO& character, bool ofItsLook);
    /// From a screen that changes a character back into the world with it. Nothing once that has been asked for;
    /// when the server refuses, the screen goes on.
    void ReturnToWorld(E_LOGIN_SCENE_STEP ownStep);

    Ref<SceneObject> Obj_Block;
    Ref<CharacterCreate_Camera> CharacterCam;
    Ref<CHARMODELManager> modelManager;
    int32_t charAvatarSlotIndex = 0; // the character on the stage; negative for none

private:
    std::optional<E_LOGIN_SCENE_STEP> leaves;                  // the step to take up again if it cannot leave
    static inline std::weak_ptr<engine::SceneLoad> worldEntry; // ends when the world comes, or another scene instead
};
