#pragma once

#include "engine/Engine.h"

class UIEquipmentInfo_new;
class UIMarketBuyTab;
enum class MARKET_OPENTYPE : int32_t;
struct MARKET_ITEMINFO;

/// One offer with all that there is to know, and the button that buys it.
class UIMarketBuyPopup : public Component {
public:
    Ref<UIEquipmentInfo_new> Equipment;
    Ref<SceneObject> Obj_BuyButton;
    Ref<Label> Lb_ImpossibleBuy; // in its place
    Ref<SceneObject> Obj_EquipImpossible;
    Ref<Label> Lb_Silver, Lb_Gold, Lb_Amount;
    Ref<Sprite> CostumeCombineIcon;

    int32_t marketInfoIndex = -1, itemIndex = -1, itemAmount = -1;
    bool isPossibleBuy = false; // the character has the money

    void Init(const Ref<UIMarketBuyTab>& owner);
    void SetBuyInfo(const MARKET_ITEMINFO& item, MARKET_OPENTYPE openType);
    void OnclickBuy();
    void OnClickClose();

    static void Describe(Description& d);

private:
    void Buy();
};
