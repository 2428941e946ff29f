#pragma once

#include "ui/framework/UIObjContents.h"

class UIInvenItem;
class UIInven_Calculater;
class UIInven_TradeItemData;
class UITradeScrollView_New;

/// The bag's page for trades: what is ready for them, and the bag. A free place is chosen first, then a thing for it.
class UIInven_Trade : public UIObjContents {
public:
    Ref<UITradeScrollView_New> ScrollView;
    Array<Ref<UIInven_TradeItemData>> TradeDatas; // a place each
    Ref<Label> BottomSilverMoneyLabel, BottomSilverMoneyValueLabel;
    Ref<SceneObject> GetSilverMoneyBtn;
    Ref<SceneObject> BlockObj; // over the places while one waits for its thing
    Ref<UIInven_Calculater> Calculater;
    int32_t currSelectedTradeItemSlotIndex = -1; // the place that waits; -1 for none

    void InitializeContents() override;
    void Reset(int32_t type) override;
    void UpdateTradeItem(); // after the bag has changed

    void SetOnRegisterItem(int32_t currSelectTradeSlotIndex);
    void OnSelectInvenItem(const UIInvenItem& row);
    void OnClickCloseBlockObj();

    // Silver

    void OnClickTradeSilver();
    void SetTradeSilverInfoData(int32_t silverAmount);
    void OnClickGetSilverMoney(); // all of it back

    static void Describe(Description& d);

private:
    void Wait(int32_t place);
    void ShowReady();
    bool OpenCalculater(int32_t purpose, int32_t item, int32_t slot);
};
