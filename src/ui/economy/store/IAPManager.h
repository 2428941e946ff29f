#pragma once

#include "engine/Engine.h"
#include "engine/device/PlatformStore.h"
#include "records/SHOP_GOLD_FACTOR.h"
#include "ui/economy/store/CardPaymentRecords.h"

#include <optional>

struct ShopItem_Info;

/// Buys what is sold for real money: asks the player, leads him through the payment by card, and sees to it that what
/// was paid is delivered.
///
/// Money moves from the moment in which the payment's own screen opens. Until the server has answered, the payment is
/// therefore remembered on the device; one that was left without an answer, be it that the program ended, makes the
/// server deliver whatever was paid for.
class IAPManager : public Component, public engine::StoreListener {
public:
    static IAPManager& Instance();

    int32_t CurrBuyItemShopIndex = -1; // what the player is buying; -1 for nothing
    SHOP_GOLD_FACTOR CurrShopfactor;   // the same with its price
    std::string MyCardBuillingType;    // the channel that he chose last
    bool mGET_AUTH_CODE = false;       // the service allows the payment, and the server has not been told

    /// Once everything is downloaded.
    void Initialize();
    void InitializeMyCard();
    /// Forgets what the player is buying.
    void Reset();

    // Each asks the player first, and does nothing while a paid purchase waits to be reported.
    void BuyIAPItem(const SHOP_GOLD_FACTOR& shopfactor);
    void BuyIAPItem_Guerilla(const ShopItem_Info& shopfactor);
    void BuyProductID(const std::string& productId) { MyCardBuy(productId, MyCardBuillingType); } // without asking

    /// The number that the shop gives a product of the store; -1 for an unknown one.
    static int32_t GetShopIndex(std::string_view productID);
    /// The gold that it brings; 0 when it is something else.
    static int32_t GetBuyGoldMoneySize(int32_t shopIndex);
    /// Whether the player chooses how to pay for it; the form then says so.
    static bool AsksForChannel(int32_t shopIndex);

    // Payment by card, step by step

    void MyCardBuy(const std::string& productId, const std::string& paymentType);
    void MyCardBuy(); // a test in which no money moves
    static std::string GetFacTradeSeq(const std::string& productName);
    /// The signature of joined values. Its key is a start option, payment.key.
    static std::string GetHashValue(const std::string& valus);
    /// Tells the server of the payment to come. Asked every frame until it answers true, as the report below.
    bool BuyGoldMoneyForMyCardInfo();
    /// The server has answered (0) that the payment may begin.
    void StartMyCardSDK(int32_t result);
    void PayCompleted(const std::string& result);
    void PayCancel(const std::string& result);
    /// Reports a paid purchase, or asks for whatever was paid when nothing is known of it any more.
    bool BuyGoldMoneyForMyCard();
    void BuyGoldMoneyForMyCardCancel();
    /// The payment has ended: reported, or without success.
    void MyCardInitData(bool isOK);

    /// The server has answered a report. What it could not confirm yet is asked for again after the next purchase or
    /// entry into a zone, a few times. False when the client had asked by itself: then only goods are news.
    bool PurchaseAnswered(bool confirmed);
    /// Has the server deliver what was paid for and never answered, unless a payment is under way.
    void AskForUnanswered();
    /// The character has entered a zone: what the last one has left unanswered is asked for here.
    void ResumeInZone();

    // The store that a phone came with

    /// What was bought there last has been delivered.
    void OnConfirmIAP();
    /// What proves the purchase; empty when the receipt is none.
    static std::string getPurchaseToken(const engine::StoreProduct& product);

private:
    void onConfirmBuyGoldCallback();
    void onCancelBuyGoldCallback();
    void onConfirmBuyGuerillaCallback();
    void OnPurchaseFailConfirmCallback();
    void OnClickBuyItem();
    void OnClickBuyGuerillaItem(int32_t guerillaIndex);

    void Begin(AuthcodeFormData data);
    Routine GetAuthCode();
    void EndUnpaid();
    void EndUnremembered();
    void Refuse(int32_t reason); // and ends the payment
    /// The reasons are numbered as in stores.
    void TellFailure(int32_t reason);
    bool Report();

    void StoreReady(engine::PlatformStore& store) override { platformStore = &store; }
    void StoreFailed(int reason, const std::string& message) override;
    bool Bought(const engine::StoreProduct& product) override;
    void NotBought(const engine::StoreProduct& product, int reason) override;

    // The payment under way, as far as it has come
    std::optional<AuthcodeFormData> getAuthcodeFormData;
    std::optional<GetAuthCodeResult> getAuthcodeResult;
    std::optional<SDKResult> sdkResult;
    engine::RunningRoutine authorising;
    std::string buyer;         // as the device's notes name him
    bool paying = false;       // its own screen has opened
    bool asksByItself = false; // for what was left unanswered
    engine::PlatformStore* platformStore = nullptr;
    std::optional<engine::StoreProduct> CurrBuyProduct; // waits to be confirmed there
};
