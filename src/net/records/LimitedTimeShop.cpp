/*
 * Copies the guerilla shop's list and finds the entry whose time is running.
 */
#include "net/records/G_SHOP_GUERILLA_BUY.h"
#include "net/records/G_SHOP_GUERILLA_INFO.h"

#include "engine/base/Log.h"

// Goes by this record's length, so the other list must be at least as long; entries beyond that
// length are not copied.
void G_SHOP_GUERILLA_INFO::Assign(const G_SHOP_GUERILLA_INFO& other) {
    for (int i = 0; i < mSHOP_GUERILLA_INFO_LIST.Length(); ++i)
        mSHOP_GUERILLA_INFO_LIST[i] = other.mSHOP_GUERILLA_INFO_LIST[i];
}

// The first active entry wins: with 2 and 5 both active, the result is 2. An empty list, or one
// with no active entry, gives -1, so test for it before using the result as an index.
int G_SHOP_GUERILLA_INFO::GetActiveIndexNo() const {
    for (int i = 0; i < mSHOP_GUERILLA_INFO_LIST.Length(); ++i)
        if (mSHOP_GUERILLA_INFO_LIST[i].CheckShopTimeActive())
            return i;
    return -1;
}

int G_SHOP_GUERILLA_BUY::GetCurrentTotalBuy(int32_t) const {
    NOT_BUILT();
}

bool SHOP_GUERILLA_INFO::CheckShopTimeActive() const {
    NOT_BUILT();
}

int SHOP_GUERILLA_INFO::GetLimitBuyCost() const {
    NOT_BUILT();
}

bool SHOP_GUERILLA_INFO::CheckCanMoreBuy(int32_t) const {
    NOT_BUILT();
}

bool SHOP_GUERILLA_INFO::CheckActiveLimitBuyLb() const {
    NOT_BUILT();
}

int SHOP_GUERILLA_INFO::GetLeftAmount(int32_t) const {
    NOT_BUILT();
}

int SHOP_GUERILLA_ITEM_INFO::GetLeftAmount(int32_t) const {
    NOT_BUILT();
}
