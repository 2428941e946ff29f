/*
 * Keeps the pending purchases in fields and in the stored settings. The gold purchase writes both
 * on every change through Store. The sale purchase writes only real values, so setting it to none
 * leaves the stored copy for ResumeGuerillaPurchase, until EndGuerillaPurchase overwrites it.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "engine/device/Settings.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

using namespace engine;

namespace {

constexpr const char* GuerillaNumberKey = "GUERILLA_SEQNO";
constexpr const char* GuerillaShopKey = "GUERILLA_SHOP_ID";
// The spelling is part of the stored key: changing it would leave a purchase stored under the old
// key unfound.
constexpr const char* GuerillaTokenKey = "GEURILLA_PURCHASE_TOKEN";

template <class T> void Store(T& field, const T& value, const char* key) {
    field = value;
    Settings().Set(key, value);
}

} // namespace

void S01_GLOBAL_OBJECT::Set_mIAP_BUYER_AVATAR_NAME(const std::string& name) {
    Store(buyerAvatarName, name, "IAP_BUYER_AVATAR_NAME");
}

void S01_GLOBAL_OBJECT::Set_mBUY_GOLD_MONEY_SIZE(int32_t size) {
    // A negative size never asks for the current character, so the purchase can be cleared without
    // one.
    Set_mIAP_BUYER_AVATAR_NAME(size < 0 ? "" : UtilitySetting::GET_CURRENT_AVATAR().mAvatarName);
    Store(buyGoldMoneySize, size, "IAP_BUY_GOLD_SIZE");
}

void S01_GLOBAL_OBJECT::Set_mBUY_PRODUCT_ID(const std::string& id) {
    Store(buyProductId, id, "IAP_PRODUCT_ID");
}

void S01_GLOBAL_OBJECT::Set_mBUY_PURCHASE_TOKEN(const std::string& token) {
    Store(buyPurchaseToken, token, "IAP_PURCHASE_TOKEN");
}

void S01_GLOBAL_OBJECT::Set_mGuerillaIAP_SeqNo(int32_t number) {
    guerillaSeqNo = number;
    // With -1 only the field changes, and the number stored before stays.
    if (number >= 0)
        Settings().Set(GuerillaNumberKey, number);
}

void S01_GLOBAL_OBJECT::Set_mGuerillaIAP_ShopID(int32_t id) {
    guerillaShopId = id;
    if (id >= 0)
        Settings().Set(GuerillaShopKey, id);
}

void S01_GLOBAL_OBJECT::Set_mGuerillaIAP_PurchaseToken(const std::string& token) {
    guerillaPurchaseToken = token;
    if (!token.empty())
        Settings().Set(GuerillaTokenKey, token);
}

void S01_GLOBAL_OBJECT::EndGuerillaPurchase() {
    // Lives to the end of the method and so spans all three writes.
    const StoredValues::Together together(Settings());
    Settings().Set(GuerillaNumberKey, guerillaSeqNo);
    Settings().Set(GuerillaShopKey, guerillaShopId);
    // Once the token has been set to none, this stores an empty one, which ResumeGuerillaPurchase
    // takes as no purchase.
    Settings().Set(GuerillaTokenKey, guerillaPurchaseToken);
}

void S01_GLOBAL_OBJECT::ResumeGuerillaPurchase() {
    // The token alone decides; a missing number or shop falls back to -1.
    const std::string token = Settings().Text(GuerillaTokenKey);
    if (token.empty())
        return;
    guerillaSeqNo = Settings().Int(GuerillaNumberKey, -1);
    guerillaShopId = Settings().Int(GuerillaShopKey, -1);
    guerillaPurchaseToken = token;
}

// Clears the fields directly, since the setters would overwrite the stored values too.
void S01_GLOBAL_OBJECT::InitPurchaseInfo() {
    buyerAvatarName.clear();
    buyProductId.clear();
    buyPurchaseToken.clear();
    buyGoldMoneySize = -1;
}
