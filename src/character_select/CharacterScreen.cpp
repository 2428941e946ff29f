/*
 * Holds what the character screens share: taking over the stage, leaving for the world, and checks
 * on slots and servers. ReturnToWorld sends the zone request, remembers the screen's step in
 * leaves and puts the cover up; T_ZONE_LOAD_OK then starts loading the world or gives up. Once no
 * reply is awaited and no load is alive, Frame lifts the cover and gives the step back, so a
 * refused screen works again.
 */
#include "character_select/CharacterScreen.h"

#include "boot/COMMONPanelUI.h"
#include "boot/TitleController.h"
#include "character_select/creation/CharacterCreate_Camera.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(CharacterScreen, UIObj, Obj_Block);

void CharacterScreen::reset() {
    modelManager = CHARMODELManager::Instance();
    modelManager->modelPos = CHARMODELManager::StagePlace;
    Global().mPRESENT_SCENE_NUMBER = TitleScene;
    setactivate(false);
}

void CharacterScreen::TakeStage() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    const Ref<Camera> camera = Camera::Main();
    CharacterCam = camera ? camera->Object().Get<CharacterCreate_Camera>() : nullptr;
    modelManager = CHARMODELManager::Instance();
    modelManager->modelPos = CHARMODELManager::StagePlace;
    Global().mPRESENT_SCENE_NUMBER = CharacterScene;
    // A copy: a later change of CURR_AVATAR_INDEX does not reach the screen by itself.
    charAvatarSlotIndex = UtilitySetting::CURR_AVATAR_INDEX;
}

void CharacterScreen::ShowScenery(const G_AVATAR_INFO& character, bool ofItsLook) {
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe0(character);
    if (CharacterCam)
        CharacterCam->PlayTribeBGAnimation(tribe);
    // Only the background follows ofItsLook; the camera's animation goes by the tribe in either
    // case.
    if (TitleController::Instance)
        TitleController::Instance->ChangeTribeBG((ofItsLook ? AVATAR_EXTENSIONS::GetTribe_Look(character) : tribe) - 1);
}

void CharacterScreen::ReturnToWorld(E_LOGIN_SCENE_STEP ownStep) {
    S01_GLOBAL_OBJECT& global = Global();
    // A request that went out changes the step below, so a second press ends here.
    if (global.changeCharacterStep != ownStep)
        return;
    PlayPressSound();
    // The request counts slots from 1, so slot 0 goes out as 1. When it returns 0, the step and
    // the cover stay as they were.
    if (Network().T_ZONE_1(charAvatarSlotIndex + 1, 0, 0) == 0)
        return;
    leaves = ownStep;
    global.changeCharacterStep = E_LOGIN_SCENE_STEP::E_CHARACTER_SELECT; // whose screen takes the answer
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, Obj_Block);
}

void CharacterScreen::T_ZONE_LOAD_OK(int32_t result, int32_t zoneNumber, const std::string& zoneIP, int32_t zonePort) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    if (result == 1)
        ShowError(100015);
    // Results other than 0 and 1 end without a message.
    if (result != 0)
        return;
    if (!Global().SetNextZone(zoneNumber, zoneIP, zonePort))
        return ShowError(100015);
    // Held weakly, so it expires when the load goes away. Until then Frame does not give the step
    // back, and ReturnToWorld cannot ask again.
    worldEntry = LoadSceneInBackground("M06_LOADING");
}

void CharacterScreen::Frame() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = Orbit())
        orbit->UPDATE_FOR_LOGIC();

    if (!worldEntry.expired() || Network().mWaitForPacketResult)
        return;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    // The exchange empties leaves, so the step is put back once and later frames do not overwrite
    // a newer one.
    if (leaves)
        Global().changeCharacterStep = *std::exchange(leaves, std::nullopt);
}

Ref<S12_CAMERA_OBJECT> CharacterScreen::Orbit() {
    const Ref<Camera> camera = Camera::Main();
    return camera ? camera->Object().Get<S12_CAMERA_OBJECT>() : nullptr;
}

void CharacterScreen::ShowError(const std::string& text) {
    COMMONPanelUI::ShowError(text);
}

void CharacterScreen::ShowError(int32_t text) {
    ShowError(VDStringTable::Get(text));
}

bool CharacterScreen::CreationClosed() {
    const S01_GLOBAL_OBJECT& global = Global();
    // The total limit is enough alone; otherwise all four tribes must be closed, so three closed
    // ones still leave creation open.
    return global.LimitTotalCreateState == 1 ||
           (global.LimiTribe1_CreateState == 1 && global.LimiTribe2_CreateState == 1 &&
            global.LimiTribe3_CreateState == 1 && global.LimiTribe4_CreateState == 1);
}

bool CharacterScreen::IsPreviewServer() {
    const CONTENTS_DATA& servers = Contents().GET_COMMON_INFO_DATA(1000002);
    return servers.mActive && std::ranges::count(servers.mScales, Global().SelectRealServerNumber) > 0;
}

int32_t CharacterScreen::SlotCount(int32_t buttons) {
    // The smallest limit wins: 8 buttons, 6 slots allowed and 10 records give 6. IsSlot passes
    // INT32_MAX so that buttons do not count.
    return std::min(
        {buttons, S01_GLOBAL_OBJECT::MAX_SHOW_CHARACTER_SLOT_SIZE(), int32_t(Global().mG_AVATAR_INFO.Length())});
}
