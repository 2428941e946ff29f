/*
 * Signed forms become codes, codes become settled payments, and settled payments leave the map
 * once, as products. Authorise files a payment under a fresh code, Pay sets the time at which its
 * money arrives, and HandOut, Owes and IsAnyOpen compare that time with Now. Nothing runs in the
 * background: the clock alone moves a payment on. The methods that touch this shared state take
 * one recursive lock, so a thread that holds Pause can still call them.
 */
#include "testworld/PaymentService.h"

#include "engine/base/Encoding.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "testworld/ContentServer.h"
#include "testworld/Latency.h"

#include <chrono>
#include <nlohmann/json.hpp>

namespace testworld {
namespace {

constexpr const char* Unpaid = "cancelled"; // says the screen

/// The only field of a posted form.
std::string FieldOf(const std::string& form) {
    // Without a '=' find gives npos, and npos + 1 wraps to 0, so the whole text is the value.
    return Unescape(form.substr(form.find('=') + 1));
}

double WallClock() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

/// All values, then the key, give the last one.
bool IsSigned(const engine::Json& payment, const std::string& key) {
    // Every value but the hash must be a JSON string, since get throws on other types, as at does
    // when there is no hash.
    std::string values;
    for (const auto& [name, value] : payment.items())
        if (name != "Hash")
            values += value.get<std::string>();
    return payment.at("Hash") == engine::Sha256(values + key);
}

} // namespace

// The key is drawn anew for each service, so a form signed for an earlier one is refused. With a
// wall clock of 1000 and a true time of 40, ahead is 960; ten seconds later Now gives 1010.
PaymentService::PaymentService() : key(engine::RandomIdentifier()), ahead(WallClock() - TrueTime()) {}

/// The wall clock as it was at the start, and true time since: nobody waits longer because somebody sets the clock.
double PaymentService::Now() const {
    return TrueTime() + ahead;
}

std::string PaymentService::Authorise(const std::string& form) {
    const engine::Json payment = engine::ParseJson(FieldOf(form));
    if (!IsSigned(payment, key))
        return R"({"ReturnCode":"0","ReturnMsg":"The signature is wrong."})";
    const std::string code = engine::RandomIdentifier();
    std::lock_guard lock(guard);
    // Not earlier: who stands at the screen may still pay.
    std::erase_if(payments, [&](const auto& each) { return !IsOpen(each); });
    // The buyer is fixed here, so a later Serve does not change whose payment it is. settled stays
    // Never until Pay.
    payments[code] = {.product = payment.at("ProductName"), .expires = Now() + codesLast, .buyer = buyer};
    return engine::Json{{"ReturnCode", "1"},
                        {"ReturnMsg", ""},
                        {"AuthCode", code},
                        {"TradeSeq", std::to_string(++trades)},
                        {"InGameSaveType", "1"}}
        .dump();
}

std::string PaymentService::Pay(const std::string& form) {
    std::lock_guard lock(guard);
    const auto found = payments.find(FieldOf(form));
    // An expired code still works here as long as no later Authorise has swept it out.
    if (outcome == Cancelled || found == payments.end())
        return Unpaid;
    // Silent and Nonsense settle too, though their answers don't say so. With 5 seconds of screen
    // and 10 of bank the money is there 15 seconds from now.
    if (outcome != Refused)
        found->second.settled = Now() + screenSeconds + bankSeconds;
    switch (outcome) {
    case Silent:
        return "";
    case Nonsense:
        return "<html>Thank you!</html>";
    default:
        return engine::Json{{"returnCode", "1"},
                            {"payResult", outcome == Refused ? "0" : "3"},
                            {"paymentType", "card"},
                            {"myCardTradeNO", "T" + found->first.substr(0, 8)}}
            .dump();
    }
}

std::string PaymentService::TakeBack(const std::string& form) {
    std::lock_guard lock(guard);
    // With Never the payment is open only until its code expires, as before it was paid.
    if (const auto found = payments.find(FieldOf(form)); found != payments.end())
        found->second.settled = Never;
    return Unpaid;
}

double PaymentService::ScreenSeconds() {
    std::lock_guard lock(guard);
    return screenSeconds;
}

void PaymentService::Set(Outcome outcome, double screenSeconds, double bankSeconds) {
    std::lock_guard lock(guard);
    this->outcome = outcome;
    this->screenSeconds = screenSeconds;
    this->bankSeconds = bankSeconds;
}

void PaymentService::SetCodesLast(double seconds) {
    std::lock_guard lock(guard);
    codesLast = seconds;
}

void PaymentService::Serve(int32_t buyer) {
    std::lock_guard lock(guard);
    this->buyer = buyer;
}

bool PaymentService::Owes() {
    std::lock_guard lock(guard);
    return std::ranges::any_of(payments,
                               [&](const auto& each) { return IsHis(each.second) && each.second.settled <= Now(); });
}

bool PaymentService::IsAnyOpen() {
    std::lock_guard lock(guard);
    return std::ranges::any_of(payments, [&](const auto& each) { return IsHis(each.second) && IsOpen(each); });
}

PaymentService::Payments PaymentService::Open() {
    std::lock_guard lock(guard);
    Payments open;
    std::ranges::copy_if(payments, std::inserter(open, open.end()), [&](const auto& each) { return IsOpen(each); });
    return open;
}

// A payment began codesLast before it expires: with 2000 and 900 that is 1100, so at a true time
// of 50 ahead becomes at least 1050. It only ever grows here. What the map held before is
// replaced.
void PaymentService::Reopen(Payments kept) {
    std::lock_guard lock(guard);
    // All of them have begun already, though the clock may have been set back between two starts.
    for (const auto& [code, payment] : kept)
        ahead = std::max(ahead, payment.expires - codesLast - TrueTime());
    payments = std::move(kept);
}

void PaymentService::GiveUp(std::string_view code) {
    std::lock_guard lock(guard);
    // This closes only an unpaid one; once settled has a time, IsOpen no longer looks at expires.
    if (const auto found = payments.find(code); found != payments.end())
        found->second.expires = Now();
}

std::vector<std::string> PaymentService::HandOut(std::string_view code) {
    std::vector<std::string> products;
    std::lock_guard lock(guard);
    // Collecting and erasing happen in one pass under the lock, so two callers cannot both get a
    // product.
    std::erase_if(payments, [&](const auto& each) {
        const auto& [known, payment] = each;
        const bool isDue = (code.empty() || known == code) && IsHis(payment) && payment.settled <= Now();
        if (isDue)
            products.push_back(payment.product);
        return isDue;
    });
    return products;
}

} // namespace testworld
