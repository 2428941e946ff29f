#include "rules/ShopProducts.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

bool UtilitySetting::IsSoldOnThisServer(int32_t shopIndex) {
    const GOLD_SHOP_DATA* product = std::as_const(Data().mGOLDSHOP_DATA).Find(shopIndex);
    return !product || std::ranges::count(product->mServerInfo, Global().SelectRealServerNumber) > 0;
}

UtilitySetting::LimitedPurchases UtilitySetting::PurchasesOf(int32_t shopIndex) {
    const engine::Array<int32_t>& rows = GET_CURRENT_AVATAR().mBuyCashItemInfo;
    for (int row = 0; row < rows.Length(0); ++row)
        if (rows(row, 0) == shopIndex)
            return {.resets = rows(row, 1), .count = rows(row, 2), .isKnown = true};
    return {};
}
