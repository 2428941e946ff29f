/*
 * Switches between the pages of the castle window and refreshes the open one. SelectTab ignores
 * the tab that is already open, and hiding forgets the tab, so the next opening shows and fills
 * its page anew. Only page 0, the shop, has anything to refresh.
 */
#include "ui/contents/castle/UICastleInfo.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "ui/contents/castle/UICastleShop.h"
#include "ui/framework/Tabs.h"

DESCRIBE(UICastleInfo, Component, m_Views, m_FrontTaps, OnClick_Tap);

void UICastleInfo::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_CASTLE_UPDATE, this, &UICastleInfo::_Update);
}

void UICastleInfo::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    mTapIndex = -1;
}

void UICastleInfo::ActivateUI(int32_t tapIndex) {
    Object().SetActive(true);
    SelectTab(tapIndex);
}

void UICastleInfo::SelectTab(int32_t tapIndex) {
    if (tapIndex == mTapIndex)
        return;
    ShowOnly(m_Views, tapIndex);
    ShowOnly(m_FrontTaps, tapIndex);
    // Has to be set before _Update, which goes by it.
    mTapIndex = tapIndex;
    _Update();
}

void UICastleInfo::OnClick_Tap(Ref<SceneObject> tab) {
    // A tab's place among its siblings is its page number, so the tabs must stand in the order of
    // m_Views.
    if (tab)
        SelectTab(tab->Index());
}

void UICastleInfo::_Update() {
    constexpr int32_t shop = 0;
    if (mTapIndex != shop)
        return;
    if (!mShop && m_Views.Length() > shop && m_Views[shop])
        mShop = m_Views[shop]->Get<UICastleShop>();
    if (!mShop)
        return;
    mShop->Initialize();
    mShop->Open();
}
