#pragma once

#include "ui/framework/UIObj.h"

#include <memory>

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
    /// Lifts the cover once the reply has come, whatever it was, and moves the stage's camera. A class that overrides
    /// this calls it too.
    void Frame() override;
    /// The server has refused, and nobody else tells the screen.
    virtual void Refused() {}

    Ref<SceneObject> Obj_Block;

private:
    static inline std::shared_ptr<engine::SceneLoad> worldEntry;
};
