#pragma once

#include "records/SHOP_GOLD_FACTOR.h"
#include "ui/economy/shop/UIShopScrollView_New.h"

#include <variant>

/// Asks how the player wants to pay. Each button bears the name of a channel.
class UIMCBuillingPopup : public Component {
public:
    void OpenBuillingSelectPopup(const SHOP_GOLD_FACTOR& shopfactor);
    void OpenBuillingSelectPopup(const ShopItem_Info& tGurillraData);
    void OnClick_Btn(const Ref<SceneObject>& btnObj);
    void Onclick_Close();

    static void Describe(Description& d);

private:
    std::variant<SHOP_GOLD_FACTOR, ShopItem_Info> product; // of the gold shop, or of a limited-time sale
};
