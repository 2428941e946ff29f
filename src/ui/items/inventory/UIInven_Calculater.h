#pragma once

#include "engine/Engine.h"

#include <string>

/// The key pad that asks for an amount: pieces of a stack, or silver. Whoever opens it says what the amount is for;
/// that decides how much can be had, and who gets the answer.
class UIInven_Calculater : public Component {
public:
    enum Purpose : int32_t {
        Idle = -1,
        TradeItem = 0, // into a slot of the own trade stock
        TradeSilver = 3,
        Buy = 4,
        DiscardSilver = 5,
        Sell = 6,
        OfferSilver = 7, // to another player
        OfferItem = 8
    };

    // From the layout

    Ref<Label> CalculaterDescLabel, CurrAmountLabel, MaxBtnLabel, ConfirmBtnLabel;
    Ref<Slider> Progress_Value;

    int32_t currActivatedType = Idle;
    int32_t currSelectItemIndex = -1; // of the old gold shop the row
    int32_t currSelectItemInvenSlotIndex = -1, currSelectedTradeSlotIndex = -1;
    int32_t currSelectedItemMaxAmount = -1, currSelectedItemAmount = 0;

    void Initialize();
    void Reset() { reset(); }
    void SetActivate(int32_t type, bool isActive, int32_t itemIndex, int32_t inventoryInfoIndex,
                     int32_t tradeSlotIndex);
    bool IsActivateCalculater() const;

    // The keys

    void OnClick_No0() { Press(0); }
    void OnClick_No1() { Press(1); }
    void OnClick_No2() { Press(2); }
    void OnClick_No3() { Press(3); }
    void OnClick_No4() { Press(4); }
    void OnClick_No5() { Press(5); }
    void OnClick_No6() { Press(6); }
    void OnClick_No7() { Press(7); }
    void OnClick_No8() { Press(8); }
    void OnClick_No9() { Press(9); }
    void OnClickBackSpace();
    void OnClickClear();
    void OnClickMax();
    void OnClickMax_New(); // of the shop, as the next but one
    void OnValueChange_Slider();
    void OnClickConfirm_New();
    void OnClickConfirm();
    void OnClickClose();

    static void Describe(Description& d);

private:
    void reset();
    void Press(int32_t digit);
    void Read();
    void setCurrAmountLabel(int32_t amount);
    void ShowPlainly(int32_t amount);
    void OpenForShop();
    bool IsForSilver() const;
    /// What the player has of it now.
    int32_t Available() const;
    void Answer();

    std::string strBuilder; // what was typed
    bool isClickConfirm = false;
};
