#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/content/Http.h"
#include "engine/device/Payment.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ShopPrices.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/UIController.h"

#include <nlohmann/json.hpp>

#include <random>

using namespace engine;

namespace {

// Why a purchase has failed, as stores number it
constexpr int32_t Unavailable = 0, Declined = 5;

void ShowWait(bool on) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveServerLoadingSequence(on);
}

// How often the server is still to be asked for what the current character has paid. Each payment adds some when its
// screen opens and takes them away when it is settled: the server may hear of the money later than the player.

constexpr int32_t AsksForPayment = 3;

/// By his place among the account's characters, since names change.
std::string UnansweredKey() {
    const S01_GLOBAL_OBJECT& global = Global();
    return Format("IAP_UNANSWERED_{0}_{1}_{2}", global.mG_ID, global.SelectRealServerNumber,
                  UtilitySetting::CURR_AVATAR_INDEX);
}
int32_t Unanswered() {
    return Settings().Int(UnansweredKey());
}
/// Tells whether the device has stored it.
bool SetUnanswered(int32_t asks) {
    return asks > 0 ? Settings().Set(UnansweredKey(), asks) : Settings().Delete(UnansweredKey());
}

} // namespace

std::string IAPManager::GetFacTradeSeq(const std::string& productName) {
    constexpr std::string_view letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    std::random_device source; // the system's: nobody may guess the number of a payment
    std::uniform_int_distribution<size_t> any(0, letters.size() - 1);
    std::string number = productName + "_";
    for (int i = 0; i < 15; ++i)
        number += letters[any(source)];
    return number;
}

std::string IAPManager::GetHashValue(const std::string& valus) {
    return Sha256(valus + StartOption("payment.key"));
}

void IAPManager::InitializeMyCard() {
    if (getAuthcodeFormData && !paying)
        ShowWait(false); // it waited for what now never comes
    authorising.Stop();
    mGET_AUTH_CODE = false;
    MyCardInitData(true);
}

// The service authorises the payment

void IAPManager::MyCardBuy(const std::string& productId, const std::string& paymentType) {
    Global().Set_mBUY_PRODUCT_ID(productId);
    Begin({paymentType, Format("{0}_{1}", Global().SocialID, UtilitySetting::CURR_AVATAR_INDEX), productId,
           Format("{0}", UtilitySetting::GetDisCountGoldShopItemPrice(CurrShopfactor)), false});
}

void IAPManager::MyCardBuy() {
    Begin({"", "Test", "Item001", "100", true});
}

/// Takes the place of a payment that has not come to an end.
void IAPManager::Begin(AuthcodeFormData data) {
    InitializeMyCard();
    getAuthcodeFormData = std::move(data);
    buyer = UnansweredKey();
    authorising = Run(GetAuthCode());
}

Routine IAPManager::GetAuthCode() {
    if (!TakesPayments()) {
        co_await NextFrame(); // the question closes first
        Refuse(Unavailable);
        co_return;
    }
    ShowWait(true);
    AuthcodeFormData& data = *getAuthcodeFormData;
    const Json form = AsksForChannel(GetShopIndex(data.ProductName)) ? AuthcodeBuillingForm(data) : AuthcodeForm(data);
    const auto reply =
        PostForm(StartOption(data.InSandbox() ? "payment.test" : "payment.live"), {{"_data", form.dump()}});
    co_await Until(reply);
    if (!reply->Error().empty() || reply->Body() == "0" ||
        !Guard("the payment's authorisation", [&] { getAuthcodeResult.emplace(reply->Body()); }))
        Refuse(Unavailable);
    else if (getAuthcodeResult->ReturnCode == "1")
        mGET_AUTH_CODE = true;
    else {
        ShowDeviceDialog("Auth.aspx", reply->Body());
        Refuse(Declined);
    }
}

void IAPManager::Refuse(int32_t reason) {
    MyCardInitData(false);
    TellFailure(reason);
    AskForUnanswered();
}

// The server hears of it

bool IAPManager::BuyGoldMoneyForMyCardInfo() {
    if (!getAuthcodeFormData || !getAuthcodeResult)
        return false;
    const AuthcodeFormData& data = *getAuthcodeFormData;
    return Network().T_BUY_GOLD_MONEY_FOR_MYCARDINFO(getAuthcodeResult->AuthCode, data.FacServiceId, data.FacTradeSeq,
                                                     data.TradeType, getAuthcodeResult->TradeSeq, data.CustomerId,
                                                     data.ProductName, data.Amount, data.Currency, data.SandBoxMode,
                                                     data.Hash) == 1;
}

// The player pays

void IAPManager::StartMyCardSDK(int32_t result) {
    if (!getAuthcodeFormData || !getAuthcodeResult || paying || mGET_AUTH_CODE)
        return; // this answers an earlier payment: the server has not heard of this one
    if (result != 0)
        return Refuse(Declined);
    if (!SetUnanswered(Unanswered() + AsksForPayment))
        return EndUnremembered();
    paying = true;
    const std::string code = getAuthcodeResult->AuthCode, buyer = UnansweredKey();
    StartPayment(getAuthcodeFormData->InSandbox(), code, [code, buyer](bool completed, const std::string& answer) {
        IAPManager& store = Instance();
        const bool underWay = store.paying && store.getAuthcodeResult->AuthCode == code;
        if (underWay && buyer == UnansweredKey())
            return completed ? store.PayCompleted(answer) : store.PayCancel(answer);
        // Another payment has begun since, or another character plays: the server is asked once the buyer is free
        if (underWay)
            store.MyCardInitData(true);
        if (completed)
            Settings().Set(buyer, std::max(Settings().Int(buyer), AsksForPayment));
        store.AskForUnanswered();
    });
}

void IAPManager::PayCompleted(const std::string& result) {
    if (!paying || sdkResult)
        return AskForUnanswered();
    if (!Guard("the payment's result", [&] { sdkResult.emplace(result); })) {
        BuyGoldMoneyForMyCardCancel();
        return AskForUnanswered(); // it may have been paid
    }
    if (sdkResult->Paid())
        return Global().Set_mBUY_GOLD_MONEY_SIZE(GetBuyGoldMoneySize(GetShopIndex(getAuthcodeFormData->ProductName)));
    EndUnpaid();
    TellFailure(Declined);
}

void IAPManager::PayCancel(const std::string&) {
    if (!paying || sdkResult) // what was paid stays paid
        return;
    ShowDeviceDialog("Notification", "PayCancel");
    EndUnpaid();
}

void IAPManager::EndUnpaid() {
    SetUnanswered(Unanswered() - AsksForPayment);
    BuyGoldMoneyForMyCardCancel();
    AskForUnanswered();
}

/// Whatever is paid without a note could be lost.
void IAPManager::EndUnremembered() {
    EndUnpaid();
    Reset();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_OneButtonPopup(VDStringTable::Get(11047), VDStringTable::Get(990212), "",
                                          Callback(this, &IAPManager::OnPurchaseFailConfirmCallback));
}

void IAPManager::BuyGoldMoneyForMyCardCancel() {
    if (!getAuthcodeFormData || !getAuthcodeResult)
        return;
    Network().T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL(getAuthcodeResult->AuthCode);
    MyCardInitData(false);
}

// The server delivers

bool IAPManager::BuyGoldMoneyForMyCard() {
    if (getAuthcodeFormData)
        return Report();
    return asksByItself = Network().T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID() == 1;
}

bool IAPManager::Report() {
    if (!getAuthcodeResult || !sdkResult)
        return false;
    asksByItself = false;
    const AuthcodeFormData& data = *getAuthcodeFormData;
    return Network().T_BUY_GOLD_MONEY_FOR_MYCARD(
               Global().mBUY_GOLD_MONEY_SIZE(), data.ProductName, getAuthcodeResult->AuthCode, sdkResult->myCardTradeNO,
               data.FacTradeSeq, getAuthcodeResult->TradeSeq, sdkResult->paymentType, data.Amount, data.Currency) == 1;
}

bool IAPManager::PurchaseAnswered(bool confirmed) {
    const int32_t left = Unanswered() - (confirmed ? AsksForPayment : 1);
    SetUnanswered(std::max(left, paying ? AsksForPayment : 0)); // this was not the answer to the open screen
    if (confirmed)
        AskForUnanswered();
    return !std::exchange(asksByItself, false);
}

void IAPManager::AskForUnanswered() {
    constexpr int32_t notKnown = 0;
    if (!getAuthcodeFormData && Unanswered() > 0)
        Global().Set_mBUY_GOLD_MONEY_SIZE(notKnown);
}

void IAPManager::ResumeInZone() {
    if (!paying && buyer != UnansweredKey())
        InitializeMyCard(); // another character would pay for it
    if (!paying && getAuthcodeResult)
        mGET_AUTH_CODE = true;
    AskForUnanswered();
}

void IAPManager::MyCardInitData(bool isOK) {
    getAuthcodeFormData.reset();
    getAuthcodeResult.reset();
    sdkResult.reset();
    paying = false;
    if (isOK)
        return;
    const StoredValues::Together together(Settings());
    mGET_AUTH_CODE = false;
    Global().Set_mBUY_GOLD_MONEY_SIZE(-1);
    Global().Set_mBUY_PRODUCT_ID("");
    Global().Set_mBUY_PURCHASE_TOKEN("");
    ShowWait(false);
}
