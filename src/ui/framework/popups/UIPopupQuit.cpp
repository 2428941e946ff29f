/*
 * Runs the popup that asks whether to leave: closing hides it and broadcasts UI_OnCloseQuipPopup,
 * and quitting goes to S01_GLOBAL_OBJECT::QUIT. The community page comes from a start option, read
 * once at creation to show or hide its button and again at the click, where an empty value opens
 * nothing.
 */
#include "ui/framework/popups/UIPopupQuit.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Browser.h"
#include "engine/device/StartOptions.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Input.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIPopupQuit, Component, localTextSpr, communityBtn, OnClose, OnClickQuit, OnClickCommunity);

namespace {

std::string CommunityPage() {
    return StartOption("community.url");
}

} // namespace

void UIPopupQuit::Created() {
    if (localTextSpr)
        localTextSpr->SetAtlas(Data().GetTextAtlas());
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!CommunityPage().empty(), communityBtn);
}

void UIPopupQuit::Frame() {
    if (KeyPressed("back"))
        OnClose();
}

void UIPopupQuit::OnClose() {
    Object().SetActive(false);
    BroadCastMessenger::Broadcast(BCMsgID::UI_OnCloseQuipPopup);
}

void UIPopupQuit::OnClickQuit() {
    S01_GLOBAL_OBJECT::QUIT();
}

void UIPopupQuit::OnClickCommunity() {
    // Sends the same message as OnClose, but does not deactivate the object itself.
    BroadCastMessenger::Broadcast(BCMsgID::UI_OnCloseQuipPopup);
    if (const std::string page = CommunityPage(); !page.empty())
        OpenBrowser(page);
}
