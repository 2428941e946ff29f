#include "ui/social/party/UIPartySearchingScrollView.h"

#include "engine/scene/Description.h"
#include "ui/social/party/UINonePartyState.h"
#include "ui/social/party/UIPartySearchingItem.h"

DESCRIBE(UIPartySearchingScrollView, Component, ListView);

void UIPartySearchingScrollView::Initialize(const Ref<UINonePartyState>& uiNonePartyState) {
    nonePartyPanel = uiNonePartyState;
    ListView.OnUpdateItem = std::bind_front(&UIPartySearchingScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return nonePartyPanel ? nonePartyPanel->GetPartyInfoMaxCnt() : 0; };
    ListView.Init(0);
}

void UIPartySearchingScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const C_PartyInfo* party = nonePartyPanel ? nonePartyPanel->GetPartyInfo(index) : nullptr;
    if (const Ref<UIPartySearchingItem> item = row->Get<UIPartySearchingItem>(); item && party)
        item->Initialize(*party);
}
