#pragma once

#include "engine/Engine.h"
#include "records/MARKET_ITEMINFO.h"

#include <string>

/// One offer in a list: among what can be bought, or among the own ones, which can be taken back.
class UIMarketItem : public Component {
public:
    // From the layout

    Ref<Sprite> Sp_ItemGradeBG, Sp_ItemIcon, Sp_ShopIcon, CostumeCombineIcon, jewelSkillSpr;
    Ref<Label> Lb_ItemName, Lb_ItemAmount, Lb_RemainTime, Lb_Silver, Lb_Gold, Lb_SellComplete, Lb_Enhance,
        Lb_NeedLevel; // or how far a companion has grown
    Ref<TouchArea> Obj_SellCancel;
    Ref<SceneObject> Obj_IsEquipImpossible;
    Ref<SceneObject> jewelGrid;
    Array<Ref<Sprite>> jewelsIcons, jewelSlots;

    int32_t marketInfoIndex = 0;
    int32_t itemIndex = 0, itemAmount = 0;
    MARKET_ITEMINFO itemnInfo;

    void SetItem(const MARKET_ITEMINFO& entry, const Ref<Atlas>& atlas);
    void SetItem_Regist(const MARKET_ITEMINFO& entry, const Ref<Atlas>& atlas, bool isComplte);

    void setImproveLabel(int32_t improve);
    void setNeedLevelLabel(int32_t itemIndex);
    void setSelectItemExp();
    void setAmountLabel(int32_t itemType, const std::string& amount);
    void refresh_SocketJewel();
    void refresh_JewelSkillInfo(int32_t itemIndex);
    void getShopIcon(int32_t itemIndex);

    void OnclickItem();
    void OnClickSellCancel();

    static void Describe(Description& d);

private:
    void ShowPrices();
    void ShowState();
    void ShowNeed(const std::string& text, const Color& color);
};
