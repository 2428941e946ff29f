/*
 * Declares the popup in which members are ticked for a call name; its rows call back into it by
 * index.
 */
#pragma once

#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/social/guild/members/GuildSubTitleInfo.h"

/// Whom to give a call name: one for all who are ticked.
class UIGuildSubTitlePopup : public UISubPopupBase {
public:
    Ref<ScrollView> scrollView;
    Ref<WrappingRows> wrapContent;
    // Index here is the row's Index. Ticks are kept in this list, so replacing it drops them.
    std::vector<GuildSubTitleInfo> GuildSubTitleInfos;

    void Init();
    void SetSubTitleInfos();
    void UpdateUI();
    void UpdateUIItems();
    void SetSelectedSubTitle(int32_t index);

    void OnClickSelectMembers();
    void OnClickAllSelectMembers();
    void OnClickAllSelectCancel();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void SelectAll(bool isSelected);
};
