#pragma once

#include "engine/Engine.h"

#include <vector>

class UIGuildShopItem;

/// A row of the guild shop's table, as far as lists need it.
struct GuildShopItemInfo {
    int32_t ShopIndex = 0, ShopType = 0, ItemIndex = 0, BuyCostType = 0, BuyDateType = 0;
};

/// What the guild's shop sells to the own character.
class UIGuildShopScrollView : public Component {
public:
    Ref<SceneObject> Obj_ShopItem; // copied for each
    Ref<Grid> Grid_Shop;
    std::vector<GuildShopItemInfo> GuildShopItemInfoList;
    std::vector<Ref<UIGuildShopItem>> GuildShopItemList;
    Ref<ScrollView> scrollView;

    void InitScrollView();
    void SetGuildShopItemInfo();
    void Reset();

    static void Describe(Description& d);

private:
    void Created() override;
    void MakeRows();
};
