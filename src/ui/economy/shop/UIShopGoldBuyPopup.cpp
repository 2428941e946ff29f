/*
 * Shows one product for confirmation and then buys it. The methods that open the popup store their
 * product, set mode and give Show a common Face to display. OnClickBuy closes the popup and hands
 * Buy to PayGold; Buy then picks the purchase by mode. The checks for gold, room and stock tell
 * the player the reason themselves, so a caller just stops when one fails. Goods for gold or
 * silver end in a network request, goods for money in the billing classes.
 */
#include "ui/economy/shop/UIShopGoldBuyPopup.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/ShopPrices.h"
#include "ui/economy/shop/UIShop_Guerilla.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/economy/store/UIMCBuillingPopup.h"
#include "ui/framework/PayGold.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShopGoldBuyPopup, Component, Sp_ItemIcon, Sp_CostTypeIcon, Lb_ItemName, Lb_Price, Lb_Description,
         Lb_CostTypeIcon, Obj_InfoButton, mycardBuillingSelectPopup, OnClickBuy, Onclick_Close, OnClickInfo);

namespace {

// In the castle shop the same number stands for gold, as Onclick_BuyCastleItem uses it.
constexpr int32_t ForMoney = 1; // how something is priced
constexpr const char *GoldCoin = "UI_ICON_GOLD-COIN_40X40", *SilverCoin = "UI_ICON_SILVER-COIN_40X40";

std::string TextOf(const std::string& id) {
    return VDStringTable::Get(ParseInt(id, 0));
}

bool TellsContents(int32_t item) {
    constexpr int32_t lists = 323;
    return Contents().GET_CONTENTS_ACTIVE_DATA(lists) && Data().ShowGachaRewardListItem(item);
}

// What keeps the player from buying: each tells him

bool LacksGold(int32_t price) {
    if (AVATAR_EXTENSIONS::Check_EnoughGold(GET_CURRENT_AVATAR(), price))
        return false;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_OneButtonPopup("", VDStringTable::Get(10633), "", Callback(&UIController::ClosePopup));
    return true;
}

/// The slot that it would go to.
std::optional<int32_t> RoomFor(int32_t item, int32_t amount) {
    // With a bag of 40, slots 0 to 39 pass, while -1 or 40 brings the message. Slot 0 is a real
    // answer, so callers test the optional and not its number.
    const int32_t slot = Get_InventoryEmptySlotIndex(item, amount);
    if (slot >= 0 && slot < GET_CURRENT_AVATAR().mInventoryInfoSize)
        return slot;
    Global().SHOW_MESSAGE_1(10830);
    return {};
}

bool IsSoldOut(int32_t left) {
    if (left <= 0)
        Global().SHOW_MESSAGE_1(11140);
    return left <= 0;
}

/// Some servers give something along with one product, once for each account.
bool HasRoomForGift(int32_t shopIndex) {
    const CONTENTS_DATA& gifts = Contents().GET_CONTENTS_DATA(721);
    // The server's place in mOptions also picks its product in GetScale and its gift in
    // mDetailType. With 100.2|200.5 the server at place 1 gives item 200, five pieces.
    const auto server = std::ranges::find(gifts.mOptions, Global().SelectRealServerNumber);
    const size_t place = server - gifts.mOptions.begin();
    // True also means that there is no gift to make room for. The test for an unlisted server
    // comes before GetScale, so that no place past the end is asked for.
    if (!gifts.mActive || server == gifts.mOptions.end() || gifts.GetScale(int32_t(place)) != shopIndex ||
        Network().mG_MEMBER_INFO_FOR_PACKET.mGiveItemState != 0)
        return true;
    const std::vector<std::string> entries = Split(gifts.mDetailType, '|');
    const std::vector<std::string> gift = Split(place < entries.size() ? entries[place] : "", '.');
    return RoomFor(ParseInt(gift[0], 0), gift.size() > 1 ? ParseInt(gift[1], 0) : 0).has_value();
}

} // namespace

void UIShopGoldBuyPopup::Show(const Face& product) {
    // An empty coin marks a price in money, which shows a currency label instead of a coin
    // picture.
    const bool forMoney = product.coin.empty();
    Onclick_Close(); // with what it asks about another product
    item = product.item;
    Object().SetActive(true);
    SET_SPRITE(Sp_ItemIcon, ItemTable().GetItemAtlas(product.item), product.picture);
    SET_LABEL_FIXCOLOR(Lb_ItemName, product.name);
    SET_LABEL_FIXCOLOR(Lb_Description, product.description);
    SET_LABEL_FIXCOLOR(Lb_Price, product.price);
    SET_LABEL_FIXCOLOR(Lb_CostTypeIcon, VDStringTable::Get(GetCostType()));
    SET_ACTIVE_GAMEOBJECT(forMoney, Lb_CostTypeIcon);
    SET_ACTIVE_GAMEOBJECT(!forMoney, Sp_CostTypeIcon);
    if (!forMoney)
        SET_SPRITE(Sp_CostTypeIcon, product.coin);
    // Reads mode, so the methods that open the popup set it before they call Show.
    SET_ACTIVE_GAMEOBJECT(mode != eMode::CastleShop && TellsContents(product.item), Obj_InfoButton);
}

void UIShopGoldBuyPopup::OpenBuyPopup(const SHOP_GOLD_FACTOR& shopItem, int32_t) {
    mode = eMode::Shop;
    shopfactor = CopyOf(shopItem);
    // The discount goes into the kept product, so BuyForGold checks the price that the label
    // shows: a product of 100 cut to 80 needs 80 gold.
    shopfactor.mGoldMoney = GetDisCountGoldShopItemPrice(shopItem);
    Show({shopItem.mItemIndex, GET_ITEM_2DSPR_NAME(shopItem.m2DDataNumber), TextOf(shopItem.mName),
          TextOf(Data().GET_GOLD_SHOP_DATA(shopItem.mShopIndex).mDescription),
          GetDisCountGoldShopItemPriceName(shopItem.mShopType, shopfactor.mGoldMoney, shopItem.mPointType),
          shopItem.mPointType == ForMoney ? "" : GoldCoin});
}

void UIShopGoldBuyPopup::OpenBuyPopup(const ShopItem_Info& shopItem, int32_t) {
    PlayPressSound();
    mode = eMode::GuerillaShop;
    gurillraData = shopItem;
    gurillraData.Money = GetDisCountGuerillaItemPrice(shopItem.Money, shopItem.PointType, shopItem.DiscountRate);
    Show({shopItem.ItemIndex, shopItem.Sprite2D, TextOf(shopItem.ItemName),
          VDStringTable::Get(Data().mSHOP_GUERILLA_DATA.Get(shopItem.ShopIndex).mDesc),
          Format("{0:n0}", gurillraData.Money), shopItem.PointType == ForMoney ? "" : GoldCoin});
}

void UIShopGoldBuyPopup::ActivatePopup(int32_t, const CastleShopItemInfo& shopItem, const Ref<Atlas>&) {
    constexpr int32_t forSilver = 2;
    mode = eMode::CastleShop;
    mShopItem = shopItem;
    // The coin is never empty here, so Show treats castle goods as bought with coins. A backslash
    // followed by n in the description becomes a line break.
    Show({shopItem.ItemIndex, GET_ITEM_2DSPR_NAME(shopItem.m2DDataNumber), TextOf(shopItem.mName),
          Replace(TextOf(shopItem.mRef), "\\n", "\n"), Format("{0:n0}", shopItem.mBuyCost),
          shopItem.mPointType == forSilver ? SilverCoin : GoldCoin});
}

void UIShopGoldBuyPopup::Onclick_Close() {
    Object().SetActive(false);
    SET_ACTIVE_GAMEOBJECT(false, mycardBuillingSelectPopup); // it asks about one product
}

void UIShopGoldBuyPopup::OnClickInfo() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenGachaListPopup(item);
}

// Buying

void UIShopGoldBuyPopup::OnClickBuy() {
    Onclick_Close(); // one press buys once
    // Buy runs as PayGold's callback and reads mode and the kept product then, so closing the
    // popup must leave them untouched.
    PayGold(item, {this, &UIShopGoldBuyPopup::Buy});
}

void UIShopGoldBuyPopup::Buy() {
    if (mode == eMode::Shop)
        Onclick_Buy();
    else if (mode == eMode::GuerillaShop)
        OnClick_BuyGuerillaItem();
    else
        Onclick_BuyCastleItem();
}

void UIShopGoldBuyPopup::Onclick_Buy() {
    if (shopfactor.mPointType == ForMoney)
        BuyForMoney();
    else
        BuyForGold();
}

void UIShopGoldBuyPopup::BuyForGold() {
    constexpr int32_t goldShop = 2;
    const bool isLimited = shopfactor.mShopType == 3 || shopfactor.mShopType == 4; // in the event shop
    // Gold, room and stock are tested in this order and the first failure ends it, so the player
    // gets one message. The slot found goes with the request.
    if (LacksGold(shopfactor.mGoldMoney))
        return;
    const auto slot = RoomFor(shopfactor.mItemIndex, shopfactor.mItemDuplication);
    if (slot && !(isLimited && IsSoldOut(shopfactor.mRemainNum)))
        Network().T_SHOP_TO_INVENTORY(goldShop, shopfactor.mShopIndex, 0, *slot);
}

void UIShopGoldBuyPopup::BuyForMoney() {
    constexpr int32_t gold = 0, tickets = 8; // tabs whose goods need no room in the bag
    // Types 0 and 8 skip the search for a slot for the product itself, but a gift that comes with
    // it may still need one.
    const bool needsRoom = shopfactor.mShopType != gold && shopfactor.mShopType != tickets;
    if (needsRoom ? !RoomFor(shopfactor.mItemIndex, shopfactor.mItemDuplication)
                  : !HasRoomForGift(shopfactor.mShopIndex))
        return;
    // The choice of a channel comes up only for goods that need no room; without its popup the
    // purchase goes straight to BuyIAPItem.
    if (!needsRoom && IAPManager::AsksForChannel(shopfactor.mShopIndex) && mycardBuillingSelectPopup)
        mycardBuillingSelectPopup->OpenBuillingSelectPopup(shopfactor);
    else
        IAPManager::Instance().BuyIAPItem(shopfactor);
}

void UIShopGoldBuyPopup::OnClick_BuyGuerillaItem() {
    constexpr int32_t forGold = 2;
    PlayPressSound();
    if (gurillraData.PointType == ForMoney) {
        // Both are set before the billing popup opens, so they are in place when it goes on. The
        // same two values name the product in the request for gold below.
        Global().Set_mGuerillaIAP_SeqNo(gurillraData.DateLimitType);
        Global().Set_mGuerillaIAP_ShopID(gurillraData.ShopIndex);
        if (mycardBuillingSelectPopup)
            mycardBuillingSelectPopup->OpenBuillingSelectPopup(gurillraData);
        return;
    }
    if (gurillraData.PointType != forGold)
        return;
    // The sale can end while the popup is open; then the player is told so and no request goes
    // out.
    if (!Global().GuerillaShopActive()) {
        if (const Ref<UIShop_Guerilla> sale = UIShop_Guerilla::Instance())
            sale->GuerillaShopFinishPopup();
        return;
    }
    // Asks only whether there is a slot: unlike T_SHOP_TO_INVENTORY, this request carries none.
    if (!LacksGold(gurillraData.Money) && RoomFor(gurillraData.ItemIndex, gurillraData.ItemDuplication) &&
        !IsSoldOut(gurillraData.RemainCount))
        Network().T_GUERILLA_SHOP_BUY(gurillraData.DateLimitType, gurillraData.ShopIndex, "", false, 0);
}

void UIShopGoldBuyPopup::Onclick_BuyCastleItem() {
    constexpr int32_t castleShop = 5, forSilver = 2;
    S01_GLOBAL_OBJECT& global = Global();
    if (mShopItem.mPointType == ForMoney && LacksGold(mShopItem.mBuyCost)) // there, this is gold
        return;
    if (mShopItem.mPointType == forSilver && !Check_HaveSilverCoin(mShopItem.mBuyCost))
        return global.SHOW_MESSAGE_1(11141);
    const auto slot = RoomFor(mShopItem.ItemIndex, mShopItem.mBuyCount);
    if (!slot)
        return;
    // Comes after price and room, so a character who fails those hears about them first.
    if (IsCastleShopClothes(mShopItem.ShopType) && IsBlockClothes(GET_CURRENT_AVATAR()))
        return global.SHOW_MESSAGE_1(11142);
    Network().T_SHOP_TO_INVENTORY(castleShop, mShopItem.mIndex, 1, *slot);
}
