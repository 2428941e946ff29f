/*
 * Gives the list beside a map its number of rows through a callback, which reads the count from
 * the party tab when asked and stores nothing.
 */
#include "ui/social/party/UIMapPartyMemberScrollView.h"

#include "engine/scene/Description.h"
#include "rules/Parties.h"
#include "ui/social/party/UINonePartyState.h"
#include "ui/social/party/UIPartyMatching.h"

DESCRIBE(UIMapPartyMemberScrollView, Component, ListView);

void UIMapPartyMemberScrollView::Initialize() {
    ListView.OnGetItemCount = OnGetItemCount;
    ListView.Init(0);
}

int32_t UIMapPartyMemberScrollView::OnGetItemCount() {
    // Without a party, the tab or its panel the list is empty.
    const Ref<UIPartyMatching> tab = UtilitySetting::HasParty() ? UIPartyMatching::Instance() : nullptr;
    return tab && tab->uiNonePartyState ? tab->uiNonePartyState->GetPartyInfoMaxCnt() : 0;
}
