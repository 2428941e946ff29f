#pragma once

#include "engine/Engine.h"
#include "ui/contents/castle/CastleShopItemInfo.h"

#include <vector>

class UICastleShopItem;

/// The products of the castle's shop, a row each. The rows are made once and filled again after each purchase.
class UICastleShopScrollView : public Component {
public:
    // From the layout

    Ref<SceneObject> Obj_ShopItem; // the template of a row
    Ref<Grid> Grid_Shop;

    std::vector<CastleShopItemInfo> CastleShopItemInfoList;
    std::vector<Ref<UICastleShopItem>> CastleShopItemList;

    void SetShopItemInfo();
    void Create_ShopItem();
    void SetShopItemList();
    void Reset();

    static void Describe(Description& d);
};
