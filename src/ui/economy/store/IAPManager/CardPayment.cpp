#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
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
constexpr int32_t Unavailable = 0, NotSold = 2, Declined = 5;

void ShowWait(bool on) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveServerLoadingSequence(on);
}

/// What the device remembers of a character's payments. The server may hear of the money long after the player: only
/// when it says that nothing is open is the note taken away.
enum Note : int32_t { Nothing, Open, Paid };

/// By his place among the account's characters, since names change.
std::string NoteKey() {
    const S01_GLOBAL_OBJECT& global = Global();
    return Format("IAP_UNANSWERED_{0}_{1}_{2}", global.mG_ID, global.SelectRealServerNumber,
                  UtilitySetting::CURR_AVATAR_INDEX);
}
int32_t Noted() {
    return Settings().Int(NoteKey());
}
/// Tells whether the device has stored it.
bool SetNote(Note note) {
    return note == Nothing ? Settings().Delete(NoteKey()) : Settings().Set(NoteKey(), int32_t(note));
}

int32_t NoteAfter(const std::string& screensLastWord) {
    Note note = Open;
    Guard("the payment's result", [&] { note = SDKResult(screensLastWord).Paid() ? Paid : Open; });
    return note;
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
    buyer = NoteKey();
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
        return Refuse(NotSold);
    if (Noted() == Nothing && !SetNote(Open))
        return EndUnremembered();
    paying = true;
    AskAfter(FirstPause);
    const std::string code = getAuthcodeResult->AuthCode;
    StartPayment(getAuthcodeFormData->InSandbox(), code,
                 [code, buyer = buyer](bool completed, const std::string& answer) {
                     Instance().ScreenClosed(code, buyer, completed, answer);
                 });
}

/// Meanwhile another payment may have begun, or another character may play: then the server is asked once the buyer is
/// there.
void IAPManager::ScreenClosed(const std::string& code, const std::string& paidBy, bool completed,
                              const std::string& answer) {
    const bool underWay = paying && getAuthcodeResult->AuthCode == code;
    if (underWay && paidBy == NoteKey())
        return completed ? PayCompleted(answer) : PayCancel(answer);
    if (underWay)
        MyCardInitData(true);
    if (completed)
        Settings().Set(paidBy, std::max(Settings().Int(paidBy), NoteAfter(answer)));
    AskAfter(0);
}

void IAPManager::PayCompleted(const std::string& result) {
    if (!paying || sdkResult)
        return AskAfter(0);
    if (!Guard("the payment's result", [&] { sdkResult.emplace(result); })) {
        MyCardInitData(false); // not cancelled: the bank may be at it
        return AskForMissing();
    }
    if (sdkResult->Paid()) {
        SetNote(Paid);
        return Global().Set_mBUY_GOLD_MONEY_SIZE(GetBuyGoldMoneySize(GetShopIndex(getAuthcodeFormData->ProductName)));
    }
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
    BuyGoldMoneyForMyCardCancel();
    AskAfter(0);
}

/// Whatever is paid without a note could be lost.
void IAPManager::EndUnremembered() {
    EndUnpaid();
    Reset();
    TellInBox(11047_text, 990212_text);
}

void IAPManager::BuyGoldMoneyForMyCardCancel() {
    if (!getAuthcodeFormData || !getAuthcodeResult)
        return;
    Network().T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL(getAuthcodeResult->AuthCode);
    MyCardInitData(false);
}

// The server delivers

bool IAPManager::BuyGoldMoneyForMyCard() {
    return getAuthcodeFormData ? Report() : Ask(Question::ByItself);
}

bool IAPManager::Report() {
    if (!getAuthcodeResult || !sdkResult)
        return false;
    const AuthcodeFormData& data = *getAuthcodeFormData;
    if (Network().T_BUY_GOLD_MONEY_FOR_MYCARD(
            Global().mBUY_GOLD_MONEY_SIZE(), data.ProductName, getAuthcodeResult->AuthCode, sdkResult->myCardTradeNO,
            data.FacTradeSeq, getAuthcodeResult->TradeSeq, sdkResult->paymentType, data.Amount, data.Currency) != 1)
        return false;
    asked = Question::Report;
    return true;
}

// The server is asked for all that was paid

bool IAPManager::Ask(Question question) {
    constexpr double longestPause = 600;
    if (Network().T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID() != 1)
        return false;
    expected |= asked == Question::Report; // which has had no answer
    asked = question;
    nextQuestion = RealTime() + pause;
    pause = std::min(2 * pause, longestPause);
    return true;
}

void IAPManager::AskAfter(double seconds) {
    nextQuestion = RealTime() + seconds;
    pause = FirstPause;
}

void IAPManager::AskWhileOpen() {
    if (RealTime() >= nextQuestion && Noted() != Nothing)
        Ask(Question::ByItself);
}

void IAPManager::AskForMissing() {
    if (asked == Question::ByItself && Network().mWaitForGoldPacket)
        asked = Question::Missing; // the answer is on its way
    else
        Ask(Question::Missing);
}

bool IAPManager::PurchaseAnswered(Answer answer) {
    const Question question = std::exchange(asked, Question::None); // others may follow, which nobody waits for
    const bool isMissed = question == Question::Missing, playerWaits = isMissed || question == Question::Report;
    if (answer == Unconfirmed) {
        expected |= playerWaits;
        return playerWaits;
    }
    if (answer == NothingIsOpen && (isMissed || question == Question::ByItself)) {
        EndNote(isMissed);
        return false;
    }
    if (answer != NothingIsOpen)
        NoteDelivery();
    AskAfter(0);
    return playerWaits;
}

/// What came may have been for the payment under way: then there is nothing left to report.
void IAPManager::NoteDelivery() {
    expected = false;
    if (!sdkResult)
        SetNote(Open);
    if (paying)
        MyCardInitData(false);
}

/// One who was told that something will come hears that nothing does.
void IAPManager::EndNote(bool playerWaits) {
    if (!paying)
        SetNote(Nothing);
    if (playerWaits)
        TellInBox(11834_text, 990474_text);
    else if (expected)
        Global().SHOW_MESSAGE_3(VDStringTable::Get(990474));
    expected = false;
}

bool IAPManager::SellsNothingElse() {
    if (Global().mBUY_GOLD_MONEY_SIZE() < 0 && Noted() != Paid)
        return false;
    expected = true;
    TellInBox(11834_text, 12094_text);
    return true;
}

void IAPManager::ResumeInZone() {
    const bool isReportLost = sdkResult && Global().mBUY_GOLD_MONEY_SIZE() < 0;
    if (isReportLost || (!paying && buyer != NoteKey()))
        InitializeMyCard(); // another character would pay for it
    if (!paying && getAuthcodeResult)
        mGET_AUTH_CODE = true;
    AskAfter(0);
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
