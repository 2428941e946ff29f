/*
 * Opens the list of applicants and keeps it up to date while it shows. An answer to an application
 * rebuilds the list through Reset, while a mere change of the guild only adds newcomers, so that
 * rows do not move. Init prepares the list that the other methods then refresh.
 */
#include "ui/social/guild/joining/UIGuildPermitPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "engine/scene/Description.h"
#include "ui/social/guild/UIGuildInfoTab.h"
#include "ui/social/guild/joining/UIGuildPermitPlayerScrollView.h"

DESCRIBE(UIGuildPermitPopup, Component, ScrollView, OnClick_Close);

void UIGuildPermitPopup::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_PERMIT_ANSWER, this,
                                    &UIGuildPermitPopup::Server_PermitAnswer);
    BroadCastMessenger::AddListener(OwnGuildChanged, this, &UIGuildPermitPopup::FollowGuild);
}

void UIGuildPermitPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildPermitPopup::Init(const Ref<UIGuildInfoTab>&) {
    if (ScrollView)
        ScrollView->Init();
}

void UIGuildPermitPopup::ActivateUI() {
    Object().SetActive(true);
    if (ScrollView)
        ScrollView->Reset();
}

void UIGuildPermitPopup::OnClick_Close() {
    Object().SetActive(false);
}

void UIGuildPermitPopup::FollowGuild() {
    if (ScrollView)
        ScrollView->AddNewcomers();
}

void UIGuildPermitPopup::Server_PermitAnswer() {
    if (ScrollView)
        ScrollView->Reset();
    // Sent after the reset, so that listeners find the list already rebuilt.
    BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_PERMITLIST_NEW);
}
