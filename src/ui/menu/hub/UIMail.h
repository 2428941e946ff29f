#pragma once

#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/menu/hub/UIMailItem.h"

#include <vector>

/// The mailbox: things that wait for the character, to be received one by one or all in a row.
class UIMail : public UISubPopupBase {
public:
    static constexpr int32_t MAIL_MAX_COUNT = 50;

    Ref<ScrollView> scrollView;
    Ref<WrappingRows> wrapContent;
    Ref<Button> CloseButton, RefreshButton, ReceiveAllItemsButton;
    Ref<Label> RemainMailCountLabel;
    Ref<SceneObject> EmptyMailObj, ScrollBarObj;
    std::vector<UIMailItemInfo> mailItemInfos; // as the mailbox has them
    bool RefreshAvailable = true;              // once a minute

    void Init();
    void OnClickRefresh();
    void OnClickReceiveAllItems();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void SetMailInfos();
    void UpdateUI();
    void MailRefreshTimer();
    void AllowRefresh(bool isAllowed);
    void OnServer_MailInventoryOK();
    void ReceiveAllItem();
    void StopReceiving() { receivesAll = false; }
    bool Has(const UIMailItemInfo& mail) const;

    bool receivesAll = false;
    UIMailItemInfo asked; // the last one that was asked for meanwhile
};
