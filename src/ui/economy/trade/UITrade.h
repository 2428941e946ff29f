#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

class PlayerActor;
class UIChat;
class UIEquipmentInfo_new;
class UIInvenItem;
class UIInven_Calculater;
class UITradeInfo;
class UITradeScrollView_New;

/// The trade with another player: the bag, and what both offer. What shows comes from the server. Each locks his offer,
/// then agrees to the other's, which changes no more once it is locked: agreeing waits until the player can have seen
/// what he agrees to. Closing the window ends the trade.
class UITrade : public UIObj {
public:
    // From the layout

    Ref<UIEquipmentInfo_new> uiEquipmentInfo;
    Ref<UITradeScrollView_New> scrollView;
    Ref<UIInven_Calculater> calculater;
    Ref<UITradeInfo> myTradeCartInfo, targetTradeCartInfo;
    Ref<Button> goOn; // locks the own offer, then agrees to the other
    Ref<Label> TradeBtnLabel, CancelBtnLabel;
    Ref<Label> AcceptDesc;                               // in place of
    Ref<SceneObject> ButtonRoot;                         // these two
    Ref<SceneObject> RegistButtonRoot;                   // buttons that add to the own offer
    Ref<SceneObject> Grp_Right_Btns_4, Grp_Right_Btns_5; // groups of the bag
    Array<Ref<Label>> LB_InvenTypeButton, LB_InvenTypeButton_5;
    Array<Ref<Sprite>> Img_InvenTypeButton, Img_InvenTypeButton_5;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;
    void Reset();

    // The bag

    void OnClickInvenTypeButton(const Ref<SceneObject>& button);
    void Show_TradeItemInfo(int32_t currentItemIndex, int32_t currentIndex, int32_t currentItemInvenSlotIndex);
    void ShowOffered(const ITEM_FACTOR& item); // by one of the two
    void UpdateSlot(const ITEM_FACTOR& item, int32_t slot);

    // Offering something

    void OnClickRegister();
    void OnClickSilverRegister();
    void SetActiveCalculater();
    void SetRegisterItem(int32_t itemIndex, int32_t invenSlot, int32_t amount);
    void SetRegisterSilverItem(int32_t silverAmount);

    // What the server tells

    void UpdataSilverMoney();
    void UpdataTradeCartItem();
    void UpdateTargetSilverMoney(int32_t tTradeInfoIndex, int32_t amount);
    void UpdateTargetTradeCartItem(int32_t tTradeInfoIndex, const ITEM_FACTOR& itemFactor);
    /// The player at this place in the play scene has gone on with his trade.
    void UpdateTradeState(int32_t playerIndex);
    // The own offer is locked; the own agreement is taken, or refused
    void SetRegisterItemsComplete(int32_t targetObjectIndex, int32_t targetObjectUniqNumber);
    void SetAcceptingTrade(int32_t targetObjectIndex, int32_t targetObjectUniqNumber);
    void SetRefused(int32_t, int32_t) { ShowButtons(); }

    // Going on

    void OnClickTradeRegisterdItemComplete();
    void OnClickCancelTrade();
    void OnOpenChatDetail();

    static void Describe(Description& d);

private:
    void ChooseTab(int32_t tab);
    void Choose(int32_t item, int32_t slot);
    void ForgetChoice() { Choose(-1, -1); }
    void ClearOffers();
    void ShowButtons();
    void TellChange(bool takesBack); // by the partner
    void LetLook(float seconds);
    void ShowWhetherReady();
    Ref<PlayerActor> Partner() const;
    void Tap(const UIInvenItem& row);
    bool Ask(int32_t sort);
    void Leave();

    bool IsTab5 = false;
    Ref<UIChat> chat;                                                        // while it lies over the window
    int32_t CurrSelectItemIndex = -1, CurrSelectItemInventorySlotIndex = -1; // -1 while nothing of the bag is chosen
    bool isLocked = false;                                                   // the own offer
    double askedAt = 0;                                                      // to lock it
    double looksUntil = 0;                                                   // before he can agree
};
