/*
 * Words the boxes that a purchase for real money shows: the question before it, its result, and
 * the reason for a failure. UIController gets a box and passes it a shop index, a result and
 * callbacks; the box picks title and text from tables by kind of goods and fills in amount and
 * price. Products of the normal shop and limited offers come from different tables, so each has
 * its own question and result methods, which meet in AskToBuy and TellOfPurchase. Results and
 * failures also reset what IAPManager holds as being bought, and this has to come after its shop
 * index has been read.
 */
#include "ui/framework/popups/UIPopUpCommon.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/device/Settings.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Quests.h"
#include "rules/ShopProducts.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/UIController.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

/// What is asked before a purchase.
struct Question {
    int32_t title, text;
    // When true, the text takes the amount and then the price; when false, it takes the price
    // alone.
    bool namesAmount = true;
    int32_t done = 0; // the text after it, where the server does not name the goods
};
// The first four kinds leave done at 0, since their closing text is found through GoodsOf by the
// server's number. The offer and the two packages share OtherGoods there, so they bring their own.
Question QuestionFor(MoneyProduct::Goods goods) {
    switch (goods) {
    case MoneyProduct::Gold:
        return {10998_text, 11002_text};
    case MoneyProduct::DungeonTime:
        return {10999_text, 11003_text};
    case MoneyProduct::DungeonPass:
        return {11000_text, 11004_text};
    case MoneyProduct::DailyGold:
        return {11001_text, 11005_text};
    case MoneyProduct::SpecialOffer:
        return {11973_text, 11974_text, false, 12010_text};
    case MoneyProduct::SmallPackage:
        return {11010_text, 11007_text, false, 11028_text};
    case MoneyProduct::LargePackage:
        return {11010_text, 11008_text, false, 11029_text};
    }
    return {};
}
constexpr int32_t UnknownProduct = 10044_text, LimitedOffer = 12505_text;

const SHOP_GUERILLA_DATA* FindOffer(int32_t index) {
    return Data().mSHOP_GUERILLA_DATA.Find(index);
}

/// The question about things names neither them nor the price.
std::string ThingsIn(int32_t offer) {
    constexpr int32_t things = 5;
    const SHOP_GUERILLA_DATA* product = FindOffer(offer);
    // Other sorts get an empty string, which AskToBuy's caller can put before the question without
    // changing it.
    if (!product || product->mSort != things)
        return {};
    const std::string named = VDStringTable::Get(993522, VDStringTable::Get(product->mName), product->mBuyCost) + "\n";
    // A lack of room only adds a warning line; the question is still asked and can be confirmed.
    return HasRoomFor({&product->mItemIndex, 1}, product->mBuyCount) ? named
                                                                     : named + VDStringTable::Get(993523) + "\n";
}

/// What a purchase brings, as the server numbers it from 1, with the texts of its end.
struct Goods {
    // A done of 0 means that there is no common closing text and the caller has to look further.
    int32_t title, done, failed;
};
constexpr Goods Sorts[] = {
    {10998_text, 11023_text, 11034_text}, // gold
    {10999_text, 11024_text, 11035_text}, // minutes in paid dungeons
    {11021_text, 11025_text, 11036_text}, // days in them
    {11022_text, 11026_text, 11037_text}, // gold every day
};
constexpr Goods OtherGoods{11010_text, 0, 11038_text};

const Goods& GoodsOf(int32_t sort) {
    // Sort 1 gives Sorts[0] and sort 4 gives Sorts[3]; 0, 5 or a negative number falls back to
    // OtherGoods instead of reading outside the table.
    return sort >= 1 && sort <= std::ssize(Sorts) ? Sorts[sort - 1] : OtherGoods;
}

void RecordFirstPurchase(int32_t sort, int32_t amount) {
    constexpr const char* Recorded = "FIRST_GOLD_BUY";
    // Only gold counts. The key names neither account nor character, so the events are logged once
    // for these settings, whoever plays.
    if (sort != 1 || Settings().Int(Recorded) != 0)
        return;
    S01_GLOBAL_OBJECT& global = Global();
    global.SetFirebaseLogEvent(2, Format("GOLD_{0}", amount));
    global.SetFirebaseLogEvent(4, "FIRST_BUY_IAP");
    Settings().Set(Recorded, 1);
}

constexpr int32_t Done = 0, Failed = 1, Unconfirmed = 10; // how a purchase ended

std::string TitleOf(int32_t result, int32_t title) {
    // An unconfirmed purchase gets its own title in place of that of the goods, as nothing has
    // been delivered or refused yet.
    return VDStringTable::Get(result == Unconfirmed ? 11834 : title);
}

/// Of every end but a good one, which depends on the shop.
std::string BadEnd(int32_t result, int32_t sort, int32_t amount) {
    if (result == Unconfirmed)
        return VDStringTable::Get(12094);
    // An amount of -1 means that the shop index was not found, so the sort is not relied on: sort
    // 1 with -1 gives text 11038, not 11034. A result that is neither Failed nor Unconfirmed
    // leaves the text empty.
    const Goods& goods = amount == -1 ? OtherGoods : GoodsOf(sort);
    return result == Failed ? VDStringTable::Get(goods.failed, amount) : "";
}

std::string UnknownEnd(int32_t amount) {
    return amount == -1 ? VDStringTable::Get(11033, amount) : "";
}

} // namespace

// The questions

std::string UIPopUpCommon::get_TitleMsg(int32_t buyShopItemIndex, int32_t& titleIndex) {
    const MoneyProduct* product = FindMoneyProduct(buyShopItemIndex);
    // An unknown index still yields a title, while the question stays empty; the box opens all the
    // same.
    const Question question = product ? QuestionFor(product->goods) : Question{UnknownProduct, 0};
    titleIndex = question.title;
    if (!product)
        return {};
    const int32_t cost = Data().GET_COST_FROM_GOLDSHOP_INFO(buyShopItemIndex);
    return question.namesAmount ? VDStringTable::Get(question.text, product->amount, cost)
                                : VDStringTable::Get(question.text, cost);
}

std::string UIPopUpCommon::get_GuerillaTitleMsg(int32_t buyShopItemIndex, int32_t& titleIndex) {
    const SHOP_GUERILLA_DATA* offer = FindOffer(buyShopItemIndex);
    titleIndex = offer ? LimitedOffer : UnknownProduct;
    if (!offer)
        return {};
    // Offers count time in seconds, the texts in minutes or days. For sort 2, 5400 becomes 90
    // minutes; for sort 3, 604800 becomes 7 days. The division drops any remainder, so 100000
    // seconds show as 1 day.
    switch (offer->mSort) {
    case 2:
        return VDStringTable::Get(11003, offer->mBuyCount / 60, offer->mBuyCost);
    case 3:
        return VDStringTable::Get(11004, offer->mBuyCount / 86400, offer->mBuyCost);
    case 5:
        // Takes no values, because ThingsIn has already put name and price in front of it.
        return VDStringTable::Get(11054);
    default:
        return VDStringTable::Get(11002, offer->mBuyCount, offer->mBuyCost);
    }
}

void UIPopUpCommon::AskToBuy(int32_t title, const std::string& question, const Callback& confirm,
                             const Callback& cancel) {
    Ask({VDStringTable::Get(title), question, VDStringTable::Get(11020)}, confirm, cancel);
    if (LBBottomMsg)
        LBBottomMsg->SetFontSize(25);
}

void UIPopUpCommon::SetActiveBuyGoldMoneyPopup(int32_t buyShopItemIndex, const Callback& confirm,
                                               const Callback& cancel) {
    int32_t title = 0;
    const std::string question = get_TitleMsg(buyShopItemIndex, title);
    AskToBuy(title, question, confirm, cancel);
}

void UIPopUpCommon::SetActiveGuerillaBuyGoldMoneyPopup(int32_t buyShopItemIndex, const Callback& confirm,
                                                       const Callback& cancel) {
    int32_t title = 0;
    const std::string question = get_GuerillaTitleMsg(buyShopItemIndex, title);
    // ThingsIn ends each of its lines with a line break, so the question starts on a new one.
    AskToBuy(title, ThingsIn(buyShopItemIndex) + question, confirm, cancel);
}

// The results

int32_t UIPopUpCommon::Get_ShopProductAmount(int32_t shopIndex) {
    const MoneyProduct* product = FindMoneyProduct(shopIndex);
    // The -1 is a signal, not a quantity: BadEnd and UnknownEnd choose the text for an unknown
    // product by it.
    return product ? product->amount : -1;
}

int32_t UIPopUpCommon::Get_GuerillaShopProductAmount(int32_t shopIndex) {
    const SHOP_GUERILLA_DATA* offer = FindOffer(shopIndex);
    // Unlike the normal shop, an unknown offer gives 0, so BadEnd keeps to the text of the sort.
    return offer ? offer->mBuyCount : 0;
}

std::string UIPopUpCommon::get_GoldBuyFinishPopup(int32_t sortType, int32_t shopIndex, int32_t productAmount) {
    RecordFirstPurchase(sortType, productAmount);
    if (const int32_t done = GoodsOf(sortType).done)
        return VDStringTable::Get(done, productAmount);
    // Reached for sorts outside 1 to 4. The product itself then decides: a SpecialOffer gives
    // 12010, whereas a product whose question has no closing text ends in UnknownEnd, which is
    // empty unless the amount is -1.
    const MoneyProduct* product = FindMoneyProduct(shopIndex);
    const int32_t done = product ? QuestionFor(product->goods).done : 0;
    return done != 0 ? VDStringTable::Get(done, productAmount) : UnknownEnd(productAmount);
}

std::string UIPopUpCommon::get_GuerillaGoldBuyFinishPopup(int32_t sortType, int32_t productAmount) {
    RecordFirstPurchase(sortType, productAmount);
    if (const int32_t done = GoodsOf(sortType).done)
        return VDStringTable::Get(done, productAmount);
    // Sort 5 has a fixed text without an amount, as its goods are things.
    return sortType == 5 ? VDStringTable::Get(10832) : UnknownEnd(productAmount);
}

void UIPopUpCommon::TellOfPurchase(const std::string& title, const std::string& end, const Callback& confirm) {
    Ask({title, end, "", {}, BTN_TYPE_CONFIRM_ONLY}, confirm, {});
    // The mailbox is asked for after every end told here, failed and unconfirmed ones included.
    Network().T_GET_MAILBOX_INFO(false);
}

void UIPopUpCommon::SetActiveResultBuyGoldMoneyPopup(int32_t shopIndex, int32_t resultType, int32_t sortType,
                                                     const Callback& confirm) {
    const int32_t amount = Get_ShopProductAmount(shopIndex);
    TellOfPurchase(TitleOf(resultType, GoodsOf(sortType).title),
                   resultType == Done ? get_GoldBuyFinishPopup(sortType, shopIndex, amount)
                                      : BadEnd(resultType, sortType, amount),
                   confirm);
}

void UIPopUpCommon::SetActiveResultGuerillaBuyGoldMoneyPopup(int32_t shopIndex, int32_t resultType, int32_t sortType,
                                                             const Callback& confirm) {
    const int32_t amount = Get_GuerillaShopProductAmount(shopIndex);
    // The title stays that of the limited offer even when the result is Unconfirmed; only the text
    // then says so.
    TellOfPurchase(VDStringTable::Get(LimitedOffer),
                   resultType == Done ? get_GuerillaGoldBuyFinishPopup(sortType, amount)
                                      : BadEnd(resultType, sortType, amount),
                   confirm);
}

void UIPopUpCommon::SetActiveFailBuyGoldMoneyPopup(int32_t failureReason, const Callback& confirm) {
    // The position is the store's number for the reason, so the order must not change: 0 gives
    // 11039, 2 gives 11041 and 5 gives 11044.
    constexpr int32_t Reasons[] = {11039_text, 11040_text, 11041_text, 11042_text,
                                   11043_text, 11044_text, 11045_text, 11046_text};
    // Stores may pass any number; -1 or 8 shows the title with an empty text.
    const bool known = failureReason >= 0 && failureReason < std::ssize(Reasons);
    IAPManager::Instance().Reset();
    Ask({VDStringTable::Get(11047),
         known ? VDStringTable::Get(Reasons[failureReason]) : "",
         "",
         {},
         BTN_TYPE_CONFIRM_ONLY},
        confirm, {});
}

void UIPopUpCommon::SetActiveFailGuerillaBuyGoldMoneyPopup(int32_t failureReason, const Callback& confirm) {
    SetActiveFailBuyGoldMoneyPopup(failureReason, confirm);
}

// Through the UIController

void UIController::SetActiveBuyGoldMoneyConfirmPopup(int32_t buyItemShopIndex, const Callback& onConfirmCallback,
                                                     const Callback& onCancelCallback) {
    // Without a box nothing is asked, and neither callback is called from here.
    if (const Ref<UIPopUpCommon> box = BoxForQuestion())
        box->SetActiveBuyGoldMoneyPopup(buyItemShopIndex, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveBuyGuerillaGoldMoneyConfirmPopup(int32_t buyItemShopIndex,
                                                             const Callback& onConfirmCallback,
                                                             const Callback& onCancelCallback) {
    if (const Ref<UIPopUpCommon> box = BoxForQuestion())
        box->SetActiveGuerillaBuyGoldMoneyPopup(buyItemShopIndex, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveGoldBuyConfirmResultPopup(int32_t resultType, int32_t sort) {
    IAPManager& store = IAPManager::Instance();
    if (const Ref<UIPopUpCommon> box = BoxForQuestion())
        box->SetActiveResultBuyGoldMoneyPopup(store.CurrBuyItemShopIndex, resultType, sort,
                                              Callback(this, &UIController::onConfirmBuyGoldPopupResultCallback));
    // Comes after the box has read CurrBuyItemShopIndex; earlier, the result would be worded for
    // no product. It runs even when there was no box.
    store.Reset();
}

// Here the caller names the product, so the text does not depend on what the player is buying at
// the moment.
void UIController::SetActiveGoldBuyConfirmResultPopup(int32_t resultType, int32_t sort, int32_t shopIndex,
                                                      int32_t gueShopIndex) {
    constexpr int32_t LimitedTimeShop = 3;
    // This value says both that the purchase was delivered and that it came from the limited
    // offers. It is therefore passed on as 0, a good end, with the index of the offer in place of
    // shopIndex.
    if (resultType == LimitedTimeShop)
        return SetActiveGuerillaBuyConfirmResultPopup(0, sort, gueShopIndex);
    if (const Ref<UIPopUpCommon> box = BoxForQuestion())
        box->SetActiveResultBuyGoldMoneyPopup(shopIndex, resultType, sort,
                                              Callback(this, &UIController::onConfirmBuyGoldPopupResultCallback));
    IAPManager::Instance().Reset();
}

void UIController::SetActiveGuerillaBuyConfirmResultPopup(int32_t resultType, int32_t sort, int32_t gueShopIndex) {
    if (const Ref<UIPopUpCommon> box = BoxForQuestion())
        box->SetActiveResultGuerillaBuyGoldMoneyPopup(
            gueShopIndex, resultType, sort, Callback(this, &UIController::onConfirmBuyGoldPopupResultCallback));
    IAPManager::Instance().Reset();
}

// Reset is not called here, since the box does it before it shows the reason.
void UIController::SetActiveGoldBuyFailedResultPopup(int32_t failureReason, const Callback& onConfirmCallback) {
    if (const Ref<UIPopUpCommon> box = BoxForQuestion())
        box->SetActiveFailBuyGoldMoneyPopup(failureReason, onConfirmCallback);
}
