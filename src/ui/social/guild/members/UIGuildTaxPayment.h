#pragma once

#include "ui/framework/AsksInTurn.h"
#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/social/guild/members/GuildTaxPaymentInfo.h"

/// Lets the guild's master pay members out of its gold boxes. Ticked ones get the same amount; without a tick, all get
/// what stands beside their names.
class UIGuildTaxPayment : public AsksInTurn<UISubPopupBase> {
public:
    Ref<ScrollView> scrollView;
    Ref<WrappingRows> wrapContent;
    Ref<Label> RewardLabel; // what the guild has
    std::vector<GuildTaxPaymentInfo> GuildTaxPaymentInfos;
    std::vector<GuildTaxPaymentInfo> PaymentAllMemberInfos; // who are to be paid yet

    void Init();
    void SetTaxPaymentInfos();
    void UpdateUI();
    void ShowGold();

    void OnClickSelectAll();
    void OnClickDeSelectAll();
    void OnClickResetGoldCounts();
    void OnClickConfirmPayment();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void SelectAll(bool isSelected);
    void AddToSelected(int32_t amount);
    void SelectedPaymentListAdd() { AddToSelected(1); }
    void SelectedPaymentListReduce() { AddToSelected(-1); }
    void OnSelectedPaymentItem();
    void OnPaid();

    int32_t AskNext() override;
    std::vector<std::string> Left() const override;
    void AllConfirmed() override;
};
