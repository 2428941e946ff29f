/*
 * Keeps the present controller for Instance and runs its life in the scene: creation prepares the
 * popup root and the waiting cover, showing and hiding add and remove the message listeners, and
 * each frame looks for the back key. Screens and the cover come from templates through Make. Other
 * parts reach the cover through SetActiveServerLoadingSequence, network code by way of ShowWait.
 */
#include "ui/framework/UIController.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIObj.h"
#include "ui/framework/UIServerLoadingPanel.h"
#include "ui/framework/popups/UICommonGauge.h"
#include "ui/framework/popups/UIPopUpCommonIconMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg2.h"
#include "ui/framework/popups/UIPopUpCommonMsg3.h"

using namespace engine;

DESCRIBE(UIController, Component, PopUpCommonMsg, PopUpCommonMsg2, PopUpCommonMsg3, PopUpCommonMsg4,
         PopUpCommonIconMsgPrepab, commonGauge, ServerLoadingRoot, MonsterUIInfo, ActorHudRoot);

namespace {

Ref<UIController> present;

} // namespace

Ref<UIController> UIController::Instance() {
    return present;
}

void UIController::Created() {
    present = this;
    PopupRoot = Object();
    loadServerLoadingPanel();
}

// Must stay paired with Hidden, which removes all listeners of this object at once; a message
// added here needs no line of its own there.
void UIController::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_OnCloseQuipPopup, this, &UIController::OnCloseQuitPopup);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_GUILD_SUMMON_ASK, this, &UIController::GuildSummonAnswer);
}

void UIController::Frame() {
    if (KeyPressed("back"))
        OpenQuitPopup();
}

void UIController::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// The result is missing when the template cannot be loaded, so callers test it before use.
Ref<SceneObject> UIController::Make(const std::string& name, const Ref<SceneObject>& parent, const Vec3& position) {
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad(name);
    if (made)
        made->Attach(parent, position);
    return made;
}

// The wait-for-server cover

void UIController::loadServerLoadingPanel() {
    const Ref<SceneObject> made = Make("UIServerLoading", ServerLoadingRoot ? ServerLoadingRoot : Object());
    if (!made)
        return;
    uiserverLoading = made->Get<UIServerLoadingPanel>();
    if (uiserverLoading)
        uiserverLoading->Initialize();
    // Comes after Initialize, so the cover is set up while active and then waits hidden, even if
    // the object has no UIServerLoadingPanel.
    made->SetActive(false);
}

void UIController::SetActiveServerLoadingSequence(bool isActive) {
    if (uiserverLoading)
        uiserverLoading->ActiveInitiateLoading(isActive);
}

// Does nothing while no controller exists, so a request may be sent before there are screens.
void S02_NETWORK_OBJECT::ShowWait(bool isActive) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveServerLoadingSequence(isActive);
}

bool UIController::IsActiveSetActiveServerLoadingSequence() const {
    return uiserverLoading && uiserverLoading->GetActiveLoading();
}

// Where things hang

void UIController::SetActiveNameAndHUD(bool isActive) {
    // The combat screen is looked up anew on each call, as it may not be there. Only the panels
    // are switched: the objects stay active, and those without a panel are passed over.
    const Ref<UIObj> combat = FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE::PLAY, "UICombat");
    for (const Ref<SceneObject>& object : {MonsterUIInfo, ActorHudRoot, combat ? combat->CurrSceneUIObj : nullptr})
        if (const Ref<Panel> panel = object ? object->Get<Panel>() : nullptr)
            panel->SetEnabled(isActive);
}

void UIController::SetActiveLocalUIRoot(bool isActive) {
    Object().SetActive(isActive);
}

// Being a sibling and not a child, the new screen is not switched by SetActiveLocalUIRoot.
Ref<SceneObject> UIController::reLoadUIObj(const std::string& name) {
    return Make(name, Object().Parent());
}

// Makes the notice once; later calls find it and return. It starts with only its component
// disabled, not its object.
void UIController::LoadCommonIconMsgPopup() {
    if (PopUpCommonIconMsg || !PopUpCommonIconMsgPrepab)
        return;
    const Ref<SceneObject> made = Copy(PopUpCommonIconMsgPrepab, Object());
    made->Attach(Object());
    PopUpCommonIconMsg = made->Get<UIPopUpCommonIconMsg>();
    if (PopUpCommonIconMsg)
        PopUpCommonIconMsg->SetEnabled(false);
}
