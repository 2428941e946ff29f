#pragma once

#include "core/SHOP_ITEM_TYPE.h"
#include "engine/Engine.h"

#include <span>
#include <string>
#include <vector>

class UIShopItem;
struct SHOP_GOLD_FACTOR;

enum class SHOP_CLASS_TYPE : int32_t { SILVER_SHOP, GOLD_SHOP, EVENT_SHOP, GUERILLA_SHOP };

/// One product as its card shows it. Some fields of limited-time products have a meaning of their own.
struct ShopItem_Info {
    int32_t ShopIndex = 0;
    int32_t ShopType = 0;  // the tab; limited-time: what it counts
    int32_t PointType = 0; // 1: priced in real money, else in gold
    int32_t ItemIndex = 0;
    std::string ItemName; // a text id in digits
    std::string Sprite2D;
    int32_t ItemDuplication = 0; // pieces in one purchase
    int32_t Money = 0;           // before discounts
    int32_t DateLimitType = 0;   // 0: any number may be bought; limited-time: the sale
    int32_t DateLimitCount = 0;  // how many may be bought in a period; limited-time: its place in the sale
    int32_t RemainCount = 0;     // in stock; the gold shop has no stock
    SHOP_CLASS_TYPE ShopClassType = SHOP_CLASS_TYPE::SILVER_SHOP;
    SHOP_ITEM_TYPE CostType = SHOP_ITEM_TYPE::GOLD_ITEM;
    int32_t DiscountRate = 0; // percent
    int32_t NewSymbol = 0;    // 1: new, 2: more gold than usual
};

/// The cards of the gold, the event or the limited-time shop, one for each product that this server sells. Those that
/// fill the view are there at once, the others come with the next frames.
class UIShopScrollView_New : public Component {
public:
    // From the layout

    Ref<SceneObject> Obj_Item; // a card; the event shop brings its own
    Ref<Grid> Grid_Shop;

    std::vector<ShopItem_Info> listShopItemInfo;
    std::vector<Ref<UIShopItem>> listShopItem; // the cards so far
    SHOP_CLASS_TYPE classType = SHOP_CLASS_TYPE::SILVER_SHOP;
    int32_t previewActiveCount = 0; // cards of the event shop when it was last laid out

    void Initialize();

    // Each lists the products anew, and shows them from the start. A product without an item ends the server's list.

    void Add_ListShopItemInfo_Gold(std::span<const SHOP_GOLD_FACTOR> listFactor, int32_t tabType);
    void Add_ListShopItemInfo_Event(std::span<const SHOP_GOLD_FACTOR> listFactor);
    void Add_ListShopItemInfo_Guerilla();

    // What is left of the products has changed: the cards follow with Reset.

    void Reset_Gold(std::span<const SHOP_GOLD_FACTOR> listFactor, int32_t tabType);
    void Reset_Event_RemainCount(std::span<const SHOP_GOLD_FACTOR> listFactor);
    void Reset_Guerilla_RemainCount();
    void Reset();
    /// Of several with this item, only the first has one less.
    void MinusEventItemCount(int32_t eventItemIndex);
    static constexpr int32_t SoldOut = 2;
    /// What came of buying one of a stock.
    void TakeResult(int32_t result, int32_t itemIndex);

    static void Describe(Description& d);

private:
    void Begin(SHOP_CLASS_TYPE type);
    void ShowFromStart();
    void MakeCards();
    void ShowCard(size_t place);
    void Lay();
    void LayEvent();

    Ref<ScrollView> scrollView;
    Ref<Template> eventCard;
};
