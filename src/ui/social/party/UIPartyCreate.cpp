#include "ui/social/party/UIPartyCreate.h"

#include "assets/AssetLoad.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Panel.h"
#include "ui/framework/UIController.h"
#include "ui/social/party/UIPartyDefault.h"

DESCRIBE(UIPartyCreate, Component);

void UIPartyCreate::CreatePartyCreatePopup(int32_t mainType, int32_t subType, bool isPartyOwner) {
    ClosePartyCreatePopup();
    const Ref<UIController> screens = UIController::Instance();
    const Ref<SceneObject> made = screens ? AssetLoad::CreateUIPrefabLoad("UIPartyDefaultPopup") : nullptr;
    if (!made)
        return;
    made->Attach(screens->PopupRoot ? screens->PopupRoot : Ref<SceneObject>(screens->Object()));
    defaultPartySetting = made->Get<UIPartyDefault>();
    if (!defaultPartySetting)
        return Destroy(made);
    const Ref<Panel> panel = made->Get<Panel>();
    defaultPartySetting->Initialize(panel ? panel->Depth() : 0);
    defaultPartySetting->SetActiveType(mainType, subType, isPartyOwner, true);
}

void UIPartyCreate::ClosePartyCreatePopup() {
    if (defaultPartySetting)
        Destroy(defaultPartySetting->Object());
    defaultPartySetting = nullptr;
}
