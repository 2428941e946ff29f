#include "ui/hud/UIInGame.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/UtilitySetting.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "ui/framework/UI_LEFT_MENU.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/input/InputManager.h"
#include "world/input/MoveController.h"

namespace {

Ref<UIInGame> present;

} // namespace

Ref<UIInGame> UIInGame::Instance() {
    return present;
}

DESCRIBE(UIInGame, UIObj, MoveControl, UICharacterInfo, UIActorInfo, UIMiniMap, UICommonSKills, LeftTopMenu,
         OnClickSJump);

void UIInGame::Created() {
    present = this;
}

void UIInGame::Initialize() {
    if (MoveControl)
        MoveControl->Initialize();
    if (UIMiniMap)
        UIMiniMap->Initialize();
    if (UICommonSKills)
        UICommonSKills->reset();
    if (UIActorInfo)
        UIActorInfo->reset();
    if (LeftTopMenu)
        LeftTopMenu->Initialize();
}

void UIInGame::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UIInGame::OnClickSJump() {
    constexpr int32_t Press = 3;
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    if (UtilitySetting::Check_SiegeZone())
        return global.SHOW_MESSAGE_1(10714);
    global.PLAY_UI_EFFECT_SOUND(Press);
    if (const Ref<InputManager> commands = InputManager::Instance())
        commands->ACT_SJUMP();
}

void UIInGame::OnClickAutoCombat() {
    NOT_BUILT();
}

void UIInGame::OnClickCamFixRotBtn() {
    NOT_BUILT();
}

void UIInGame::SetActivateOutLawBtn(bool) {
    NOT_BUILT();
}

void UIInGame::ActiveAutoButton(bool) {
    NOT_BUILT();
}

void UIInGame::CheckActiveMiniMap() {
    NOT_BUILT();
}
