/*
 * Works out whether a limited-time sale is open and how much of it the player may still buy. Two
 * limits stand side by side: money spent per sale and pieces bought per product. What is left of
 * either is computed on each call from the purchase list in the global object, so that list must
 * be current first. Prices and payment kinds come from the product table, found by the product key
 * that sales and purchases carry.
 */
#include "records/G_SHOP_GUERILLA_BUY.h"
#include "records/G_SHOP_GUERILLA_INFO.h"

#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"

namespace {

constexpr int32_t NoLimit = 50000;

/// Kinds of prices. What is paid with the game's gold does not count against a sale's limit.
constexpr int32_t StoreMoney = 1, GameGold = 2;

/// Null for a product that the table lacks.
const SHOP_GUERILLA_DATA* FindProduct(int32_t key) {
    return std::as_const(Data().mSHOP_GUERILLA_DATA).Find(key);
}

const engine::Array<SHOP_GUERILLA_BUY>& Purchases() {
    return Global().mG_SHOP_GUERILLA_BUY.mSHOP_GUERILLA_BUY_LIST;
}

} // namespace

// Entries are copied plainly, so both sides then share each sale's product list. The loop runs
// over this list's length, so the other must be at least as long.
void G_SHOP_GUERILLA_INFO::Assign(const G_SHOP_GUERILLA_INFO& other) {
    for (int i = 0; i < mSHOP_GUERILLA_INFO_LIST.Length(); ++i)
        mSHOP_GUERILLA_INFO_LIST[i] = other.mSHOP_GUERILLA_INFO_LIST[i];
}

int G_SHOP_GUERILLA_INFO::GetActiveIndexNo() const {
    for (int i = 0; i < mSHOP_GUERILLA_INFO_LIST.Length(); ++i)
        if (mSHOP_GUERILLA_INFO_LIST[i].CheckShopTimeActive())
            return i;
    return -1;
}

int G_SHOP_GUERILLA_BUY::GetCurrentTotalBuy(int32_t tSeqNo) const {
    int32_t total = 0;
    for (const SHOP_GUERILLA_BUY& purchase : mSHOP_GUERILLA_BUY_LIST) {
        if (purchase.mSHOP_GUERILLA_SEQNO != tSeqNo)
            continue;
        // Purchases whose product is gone from the table add nothing. Two pieces at 300 add 600,
        // which leaves 400 of a limit of 1000.
        const SHOP_GUERILLA_DATA* product = FindProduct(purchase.mSHOP_GUERILLA_PRODUCT_INFO_INDEX);
        if (product && product->mPointType != GameGold)
            total += product->mBuyCost * purchase.mBuyCount;
    }
    return total;
}

bool SHOP_GUERILLA_INFO::CheckShopTimeActive() const {
    if (mSeqNo == 0)
        return false;
    const InGameTimeManager& clock = InGameTimeManager::Instance();
    return clock.GetRemainTime(mStartTimeSec) < 1 && clock.GetRemainTime(mEndTimeSec) >= 0;
}

int SHOP_GUERILLA_INFO::GetLimitBuyCost() const {
    return mLimitBuyCost - Global().mG_SHOP_GUERILLA_BUY.GetCurrentTotalBuy(mSeqNo);
}

bool SHOP_GUERILLA_INFO::CheckCanMoreBuy(int32_t wantProductID) const {
    for (const SHOP_GUERILLA_ITEM_INFO& item : mSHOP_GUERILLA_ITEM_INFO_LIST) {
        const SHOP_GUERILLA_DATA* product = FindProduct(item.mSHOP_GUERILLA_PRODUCT_INFO_INDEX);
        // Looks at money alone: a product whose pieces are used up still passes, so GetLeftAmount
        // has to be asked as well. A price equal to the rest still fits.
        if (product && product->mIndex == wantProductID &&
            (product->mPointType == GameGold || GetLimitBuyCost() >= product->mBuyCost))
            return true;
    }
    return false;
}

bool SHOP_GUERILLA_INFO::CheckActiveLimitBuyLb() const {
    return std::ranges::any_of(mSHOP_GUERILLA_ITEM_INFO_LIST, [](const SHOP_GUERILLA_ITEM_INFO& item) {
        const SHOP_GUERILLA_DATA* product = FindProduct(item.mSHOP_GUERILLA_PRODUCT_INFO_INDEX);
        return product && product->mPointType == StoreMoney;
    });
}

int SHOP_GUERILLA_INFO::GetLeftAmount(int32_t tProductID) const {
    for (const SHOP_GUERILLA_ITEM_INFO& item : mSHOP_GUERILLA_ITEM_INFO_LIST)
        if (item.mSHOP_GUERILLA_PRODUCT_INFO_INDEX == tProductID)
            return item.GetLeftAmount(mSeqNo);
    // A product that this sale lacks looks the same as one that is used up.
    return 0;
}

int SHOP_GUERILLA_ITEM_INFO::GetLeftAmount(int32_t tSeqNo) const {
    if (tSeqNo == 0)
        return 0;
    // Must come before the subtraction, or past purchases would pull an unlimited product below
    // NoLimit. With a cap of 5 and 2 bought, the code below gives 3.
    if (mBuyCount >= NoLimit)
        return NoLimit;
    int32_t left = mBuyCount;
    for (const SHOP_GUERILLA_BUY& purchase : Purchases())
        if (purchase.mSHOP_GUERILLA_SEQNO == tSeqNo &&
            purchase.mSHOP_GUERILLA_PRODUCT_INFO_INDEX == mSHOP_GUERILLA_PRODUCT_INFO_INDEX)
            left -= purchase.mBuyCount;
    return left;
}
