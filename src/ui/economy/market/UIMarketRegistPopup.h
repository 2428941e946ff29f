#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

class UIEquipmentInfo_new;
class UIMarketCalculator;
class UIMarketRegistTab;
enum class MARKET_OPENTYPE : int32_t;

/// Something of the bag before it is offered: how many, and for how much each. Totals never go beyond what a purse
/// holds.
class UIMarketRegistPopup : public Component {
public:
    /// What the keys change.
    enum class SELECT_TYPE : int32_t { NONE, AMOUNT, SILVER, GOLD };

    // From the layout

    Ref<UIEquipmentInfo_new> Equipment;
    Ref<UIMarketCalculator> Calculator;
    Ref<Label> Lb_InputAmount, Lb_InputSilver, Lb_InputGold;
    Ref<Label> Lb_TotalSilver, Lb_TotalGold;
    Ref<Sprite> Sp_SelectAmount, Sp_SelectSilver, Sp_SelectGold;
    Ref<Label> Lb_ImpossibleRegist; // in place of
    Ref<SceneObject> Obj_RegistButton, Obj_CancelButton;
    Ref<SceneObject> Obj_EquipImpossible;
    Ref<Sprite> CostumeCombineIcon;

    int32_t inventSlotIndex = -1;
    ITEM_FACTOR clickItem; // as it was when the popup opened
    int32_t itemAmount = 0;
    int32_t silverMoney = 0, goldMoney = 0; // for each
    int32_t totalSilverMoney = 0, totalGoldMoney = 0;
    SELECT_TYPE SelectType = SELECT_TYPE::NONE;

    void Init(const Ref<UIMarketRegistTab>& owner);
    void OpenPopup(int32_t index, MARKET_OPENTYPE type);
    void Reset();

    void OnClickInputAmount();
    void OnClickInputSilver() { EditPrice(SELECT_TYPE::SILVER, silverMoney); }
    void OnClickInputGold() { EditPrice(SELECT_TYPE::GOLD, goldMoney); }
    void SetCalculator(int32_t inputData);
    void SetTotalSilverMoney();
    void SetTotalGoldMoney();

    void OnClick_RegistItem();
    void OnClickClose();

    static void Describe(Description& d);

private:
    void Edit(SELECT_TYPE what, int32_t number, int32_t max);
    void EditPrice(SELECT_TYPE what, int32_t price);
    void ShowNumbers();
    bool IsStillThere() const;
};
