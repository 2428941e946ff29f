#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/UIController.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "engine/ui/Panel.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "ui/contents/server_field/UIServerFieldExpRestorePopup.h"
#include "ui/contents/server_field/UIServerFieldSelectPopup.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpResourceCommon.h"
#include "ui/hud/UIDeadPopup.h"
#include "ui/hud/UIDragonWarDungeon.h"
#include "ui/menu/events/UIGachaListPopup.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

void EndBattleState() {
    if (!InGameManager::Instance())
        return;
    if (UtilitySetting::AVATAR_IS_BATTLE_STATE) {
        UtilitySetting::AVATAR_IS_BATTLE_STATE = false;
        UtilitySetting::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = 0;
    }
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        own->ResetLockAndFreeSkill();
}

/// The popup on a new object; missing without the object.
template <class Popup> Ref<Popup> On(const Ref<SceneObject>& made) {
    return made ? made->Get<Popup>() : nullptr;
}

} // namespace

// The dead popup

void UIController::DeadPopupOpen(int32_t mExperiencePenalty, int32_t outlawPoint, std::vector<ITEM_FACTOR>& loseItems,
                                 int32_t count) {
    OnCloseQuitPopup();
    const bool isOpen = deadPopup && deadPopup->Object().Active(); // the chat may have been opened from it
    if (!deadPopup)
        if ((deadPopup = On<UIDeadPopup>(Make("UIDeadPopup", PopupRoot))))
            deadPopup->Initialize();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, deadPopup);
    BroadCastMessenger::Broadcast(BCMsgID::UI_Open_Dead_Popup); // a page of the menu gives way to the play screen
    if (!isOpen)
        closeAllUI();
    if (count == 0)
        EndBattleState();
    if (deadPopup)
        deadPopup->SetActiveDeadCommonPopup(mExperiencePenalty, outlawPoint, loseItems, count);
}

void UIController::DeadPopupReopen() {
    if (!UtilitySetting::IsCharacterDead() || (deadPopup && deadPopup->Object().Active()))
        return;
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    DeadPopupOpen(own.mExperiencePenalty, own.mOutlawPoint, Network().LoseItemFactors, 0);
}

void UIController::ClearDeadPopup() {
    if (deadPopup)
        deadPopup->Object().SetActive(false);
}

void S02_NETWORK_OBJECT::CloseDeath() {
    if (Ref<UICharacterPanel> character = FindInScenes<UICharacterPanel>();
        character && character->Object().Active() && character->equipMentContents)
        character->equipMentContents->UpdateEquipmentItem();
    if (Ref<UIController> screens = UIController::Instance())
        screens->ClearDeadPopup();
}

void S02_NETWORK_OBJECT::ReopenDeath() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->DeadPopupReopen();
}

void UIController::ClearAllPopup() {
    ClearPopup();
    ClearDeadPopup();
}

// The quit popup

void UIController::OpenQuitPopup() {
    if (objQuitPopup)
        return;
    objQuitPopup = Make("UIPopUpQuit", Object(), {0, 0, QUIT_POPUP_Z_POS});
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, objQuitPopup);
}

void UIController::OnCloseQuitPopup() {
    Destroy(objQuitPopup);
    objQuitPopup = {};
}

// The resource popup

void UIController::SetActiveResourcePopup(const std::string& titleStr, const std::string& contentStr,
                                          const std::string& leftBtnStr, const std::string& rightBtnStr,
                                          int32_t resourceType, const Callback& onConfirmCallback,
                                          const Callback& onCancelCallback) {
    if (!PopUpResourceCommon)
        PopUpResourceCommon = On<UIPopUpResourceCommon>(Make("UIPopupResourceCommon", PopupRoot));
    if (PopUpResourceCommon)
        PopUpResourceCommon->SetActiveConfrimPopup(titleStr, contentStr, leftBtnStr, rightBtnStr, resourceType,
                                                   onConfirmCallback, onCancelCallback);
}

void UIController::ClearResourcePopup() {
    if (PopUpResourceCommon)
        Destroy(PopUpResourceCommon->Object());
    PopUpResourceCommon = {};
}

// What a box may hold

void UIController::OpenGachaListPopup(int32_t itemIndex) {
    if (GachaListPopup) {
        GachaListPopup->ActivateUI();
    } else if ((GachaListPopup = On<UIGachaListPopup>(Make("ui_gacha_list_popup", Object())))) {
        const Ref<Panel> panel = GachaListPopup->Object().Get<Panel>();
        GachaListPopup->Initialize(panel ? panel->Depth() : 0);
    }
    if (GachaListPopup)
        GachaListPopup->SetData(itemIndex);
}

void UIController::CloseGachaListPopup() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, GachaListPopup);
}

// Popups that close by themselves; there may be several

void UIController::SetActiveDragonWarDungeonPopup(int32_t dungeonKind) {
    if (const auto dungeon = On<UIDragonWarDungeon>(Make("UI_DragonWarDungeonPopup", Object())))
        dungeon->Init(DUNGEON_KIND(dungeonKind));
}

void UIController::SetActiveServerFieldSelectPopup() {
    if (const auto field = On<UIServerFieldSelectPopup>(Make("UIServerFieldSelectPopup", Object())))
        field->Init();
}

void UIController::SetActiveServerFieldExpRestorePopup() {
    if (const auto restore = On<UIServerFieldExpRestorePopup>(Make("UIServerFieldExpPopup", Object())))
        restore->Init();
}
