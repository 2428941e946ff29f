/*
 * Supplies the list with its row count and row contents, both fetched from the panel through
 * callbacks, so no copy of the parties is kept here.
 */
#include "ui/social/party/UIPartySearchingScrollView.h"

#include "engine/scene/Description.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/party/UINonePartyState.h"
#include "ui/social/party/UIPartySearchingItem.h"

DESCRIBE(UIPartySearchingScrollView, Component, ListView);

void UIPartySearchingScrollView::Initialize(const Ref<UINonePartyState>& uiNonePartyState) {
    nonePartyPanel = uiNonePartyState;
    StartList<UIPartySearchingItem>(
        ListView, [this] { return nonePartyPanel ? nonePartyPanel->GetPartyInfoMaxCnt() : 0; },
        [this](UIPartySearchingItem& row, int32_t index) {
            // Without a panel or a party at this index, the row keeps what it showed.
            if (const C_PartyInfo* party = nonePartyPanel ? nonePartyPanel->GetPartyInfo(index) : nullptr)
                row.Initialize(*party);
        });
}
