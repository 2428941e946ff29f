/*
 * Takes the server's answers about characters and the way into a zone, and hands each to the
 * screen or game object that waits for it. The answer for a zone goes by the present scene: to one
 * of the character screens, or to the running game. Deleting, choosing a leader and creating are
 * passed on with the slot that the server names. If the screen has been closed meanwhile, its
 * answer is dropped.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "character_select/CHARSELECTPanelUI.h"
#include "character_select/creation/CHARCREATEPanelUI.h"
#include "core/BroadCastMessenger.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

/// The character screen that the player came for. The tribe change leaves the answer to nobody.
const char* AnsweredScreen() {
    switch (Global().changeCharacterStep) {
    case E_LOGIN_SCENE_STEP::E_NICKNAME_CHANGE:
        return "CHARRENAME";
    case E_LOGIN_SCENE_STEP::E_LOOK_CHANGE:
        return "CHARLOOKCHANGE";
    case E_LOGIN_SCENE_STEP::E_TRIBE_CHANGE:
        return "";
    default:
        return "CHARSELECT";
    }
}

} // namespace

void S02_NETWORK_OBJECT::R_ZONE_1_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>(), zone = message.Read<int32_t>();
    const std::string address = message.Read(wire::Text(16));
    const auto port = message.Read<int32_t>();

    S01_GLOBAL_OBJECT& global = Global();
    // Results 1 to 4 have texts of their own, 10222 to 10225: result 3 shows 10224. Any other
    // failure is dropped without a message.
    if (result >= 1 && result <= 4)
        return global.SHOW_MESSAGE_2(10221 + result, {1, 0, 0});
    if (result != 0)
        return;
    if (global.mPRESENT_SCENE_NUMBER == CharacterScene) {
        const std::string name = AnsweredScreen();
        // An empty name stands for no screen, so it must not be looked up.
        if (const Ref<CharacterScreen> screen = name.empty() ? nullptr : UIController::Find<CharacterScreen>(name))
            screen->T_ZONE_LOAD_OK(result, zone, address, port);
    } else if (global.mPRESENT_SCENE_NUMBER == PlayScene) {
        if (const Ref<::InGameManager> game = ::InGameManager::Instance())
            game->R_ZONE_1_OK(result, zone, address, port);
        // Set even if there is no game object to take the answer.
        global.IsChangeZoneNumber = true;
    }
}

void S02_NETWORK_OBJECT::R_DELETE_AVATAR_OK(wire::WireReader& message) {
    const auto slot = message.Read<int32_t>(), server = message.Read<int32_t>();
    const auto deleteTime = message.Read<int32_t>(), failure = message.Read<int32_t>();
    // Server 0 means a plain deletion, and the failure number is ignored. Any other server means a
    // move there, which only the selection screen hears of.
    if (server == 0)
        return BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_DELETE_AVATAR, slot, deleteTime);
    const Ref<CHARSELECTPanelUI> screen = UIController::Find<CHARSELECTPanelUI>("CHARSELECT");
    if (!screen)
        return;
    if (failure != 0)
        screen->R_SERVER_TRANSFER_FAIL(failure);
    else
        screen->R_SERVER_TRANSFER_OK(slot, deleteTime);
}

void S02_NETWORK_OBJECT::R_LEVEL_EVENT_STATE_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>(), slot = message.Read<int32_t>(), points = message.Read<int32_t>();
    if (result != 0)
        return;
    S01_GLOBAL_OBJECT& global = Global();
    // Slots count from 1, so slot 1 is index 0 in the array. The test comes before anything is
    // stored, and a bad slot leaves both the event and the characters as they were.
    if (slot < 1 || slot > global.mG_AVATAR_INFO.Length())
        return Debug::LogErrorFormat("the server's leader is in slot {0}, which does not exist", slot);
    global.mEvent_1 = 1;
    G_AVATAR_INFO& leader = global.mG_AVATAR_INFO[slot - 1];
    leader.mLevelEventState = 1;
    leader.mLevelEventPoint = points;
    // Listeners get the slot as the server counts it, from 1.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SELECT_LEADER_CHARACTER, slot);
}

void S02_NETWORK_OBJECT::R_CREATE_AVATAR_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>(), slot = message.Read<int32_t>();
    // A copy, so the screen's record does not depend on the place that the message was unpacked
    // into. The result is not judged here; the screen gets failures too.
    const G_AVATAR_INFO created = PACKET_TO_G_AVATAR_INFO(message, 0);
    if (const Ref<CHARCREATEPanelUI> screen = UIController::Find<CHARCREATEPanelUI>("CHARCREATE"))
        screen->R_CREATE_AVATAR_OK(result, slot, created);
}
