/*
 * Makes the party popup when it is asked for and holds at most one: a new one first closes the
 * old, and the reference is dropped together with the popup.
 */
#include "ui/social/party/UIPartyCreate.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/social/party/UIPartyDefault.h"

DESCRIBE(UIPartyCreate, Component);

void UIPartyCreate::CreatePartyCreatePopup(int32_t mainType, int32_t subType, bool isPartyOwner) {
    ClosePartyCreatePopup();
    defaultPartySetting = MakePopup<UIPartyDefault>("UIPartyDefaultPopup");
    if (!defaultPartySetting)
        return;
    defaultPartySetting->Object().Add<UISubPopupBase>(); // closes with all that the player has opened
    InitializeScreen(*defaultPartySetting);
    // Has to come last: UIPartyDefault::Initialize hides the popup, and this call picks the
    // contents and shows it.
    defaultPartySetting->SetActiveType(mainType, subType, isPartyOwner, true);
}

void UIPartyCreate::ClosePartyCreatePopup() {
    if (defaultPartySetting)
        Destroy(defaultPartySetting->Object());
    defaultPartySetting = nullptr;
}
