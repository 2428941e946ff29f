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
/// Money moves from the moment in which the payment's own screen opens. From then on a note stands on the device, until
/// the server says that nothing is open. While it stands, the client asks for all that was paid: on entering a zone,
/// whenever something has ended, and with growing pauses. So nothing is lost, whatever ends before the bank is done.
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

    // Each asks the player first. While something is paid and unanswered, he hears that it will come, and buys nothing.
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
    /// Reports a paid purchase, or asks for all that was paid when nothing is known of it any more.
    bool BuyGoldMoneyForMyCard();
    void BuyGoldMoneyForMyCardCancel();
    /// The payment has ended: reported, or without success.
    void MyCardInitData(bool isOK);

    // What may be open

    static inline double FirstPause = 10; // seconds between the first two questions; tests shorten them
    /// Asks when it is time to. Called every frame in a zone.
    void AskWhileOpen();
    /// The player misses something: he is told in any case.
    void AskForMissing();
    /// What the server says to a report, or to that question.
    enum Answer : int32_t { Delivered = 0, NothingIsOpen = 1, DeliveredFromSale = 3, Unconfirmed = 10 };
    /// Tells whether the player waits to hear how his purchase has ended.
    bool PurchaseAnswered(Answer answer);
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
    void ScreenClosed(const std::string& code, const std::string& paidBy, bool completed, const std::string& answer);
    bool Report();

    enum class Question { None, Report, Missing, ByItself };
    bool Ask(Question question);
    void AskAfter(double seconds);
    void NoteDelivery();
    void EndNote(bool playerWaits);
    bool SellsNothingElse(); // and tells why
    void TellInBox(int32_t title, int32_t text);

    void StoreReady(engine::PlatformStore& store) override { platformStore = &store; }
    void StoreFailed(int reason, const std::string& message) override;
    bool Bought(const engine::StoreProduct& product) override;
    void NotBought(const engine::StoreProduct& product, int reason) override;

    // The payment under way, as far as it has come
    std::optional<AuthcodeFormData> getAuthcodeFormData;
    std::optional<GetAuthCodeResult> getAuthcodeResult;
    std::optional<SDKResult> sdkResult;
    engine::RunningRoutine authorising;
    std::string buyer;   // as the device's notes name him
    bool paying = false; // its own screen has opened

    Question asked = Question::None;    // what the next answer answers
    double nextQuestion = 0, pause = 0; // in seconds, by the real time
    bool expected = false;              // the player was told that something will come
    engine::PlatformStore* platformStore = nullptr;
    std::optional<engine::StoreProduct> CurrBuyProduct; // waits to be confirmed there
};
