#pragma once

#include "engine/Engine.h"

/// A thing for silver, a row of the shop's list.
class UIShopSilverItem : public Component {
public:
    // From the layout

    Ref<Sprite> USIcon;
    Ref<Label> LBName, LBType, LBCost;
    Ref<Sprite> SelectShopItemSpr;
    Ref<Sprite> ItemGradeSpr, ItemGradeSpr_Smoke;

    int32_t currShopItemIndex = -1; // its place in the list
    int32_t currShopType = 0;       // 1: a row of gold
    int32_t shopItemIndex = -1;

    virtual void SetData(int32_t index, int32_t itemIndex, int32_t shopType);
    virtual void SetActiveSelectSpr(bool) {}
    /// The shop asks how many.
    virtual void OnClickShopItem_New();

    // What else sells in such rows fills them with these.

    void setShopItemName(int32_t itemIndex);
    void setShopItemSpr(int32_t itemIndex);
    void setShopItemTypeLabel(int32_t itemIndex);
    void setCostShopItemLabel(int32_t itemCost);
    void setActiveItemGradeSpr(int32_t itemIndex);

    static void Describe(Description& d);
};
