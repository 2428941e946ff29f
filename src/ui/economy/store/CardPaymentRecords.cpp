/*
 * Builds the signed forms of a card payment and reads the answers to them. An AuthcodeFormData
 * holds the values of one payment; a form function lists them in a fixed order, and Signed adds
 * the signature to the form and to the record. The answers are turned into plain text fields,
 * which callers compare with codes such as "1".
 */
#include "ui/economy/store/CardPaymentRecords.h"

#include "engine/base/Text.h"
#include "engine/device/StartOptions.h"
#include "ui/economy/store/IAPManager.h"

#include <nlohmann/json.hpp>

using namespace engine;

namespace {

/// The values in the order in which they are signed; the signature comes last.
Json Signed(Json form, std::string& hash) {
    // The values are joined without separators: "1" and "TWD" become "1TWD". Each has to be text,
    // since get_ref throws for other kinds.
    std::string values;
    for (const Json& value : form)
        values += value.get_ref<const std::string&>();
    // Added after the loop, so that the signature does not sign itself.
    form["Hash"] = hash = IAPManager::GetHashValue(values);
    return form;
}

std::string TextIn(const Json& answer, const char* name) {
    const auto found = answer.find(name);
    if (found == answer.end())
        return {};
    // A number is turned into text, so that 1 and "1" both compare equal to "1".
    return found->is_string() ? found->get<std::string>() : found->dump();
}

} // namespace

AuthcodeFormData::AuthcodeFormData(std::string paymentType, std::string customerId, const std::string& productName,
                                   std::string amount, bool sandbox)
    : FacServiceId(StartOption("payment.merchant")), FacTradeSeq(IAPManager::GetFacTradeSeq(productName)),
      CustomerId(std::move(customerId)), PaymentType(std::move(paymentType)), ProductName(productName),
      Amount(std::move(amount)), SandBoxMode(TextValue(sandbox).Show()) {}

Json AuthcodeForm(AuthcodeFormData& data) {
    return Signed({{"FacServiceId", data.FacServiceId},
                   {"FacTradeSeq", data.FacTradeSeq},
                   {"TradeType", data.TradeType},
                   {"CustomerId", data.CustomerId},
                   {"ProductName", data.ProductName},
                   {"Amount", data.Amount},
                   {"Currency", data.Currency},
                   {"SandBoxMode", data.SandBoxMode}},
                  data.Hash);
}

// The channel is signed between customer and product name. An empty one adds nothing to the signed
// text, but the form still has the field.
Json AuthcodeBuillingForm(AuthcodeFormData& data) {
    return Signed({{"FacServiceId", data.FacServiceId},
                   {"FacTradeSeq", data.FacTradeSeq},
                   {"TradeType", data.TradeType},
                   {"CustomerId", data.CustomerId},
                   {"PaymentType", data.PaymentType},
                   {"ProductName", data.ProductName},
                   {"Amount", data.Amount},
                   {"Currency", data.Currency},
                   {"SandBoxMode", data.SandBoxMode}},
                  data.Hash);
}

GetAuthCodeResult::GetAuthCodeResult(std::string_view answer) {
    const Json values = ParseJson(answer);
    ReturnCode = TextIn(values, "ReturnCode");
    AuthCode = TextIn(values, "AuthCode");
    TradeSeq = TextIn(values, "TradeSeq");
}

SDKResult::SDKResult(std::string_view answer) {
    const Json values = ParseJson(answer);
    // These names begin in lower case, unlike those of GetAuthCodeResult, and the lookup is
    // case-sensitive.
    returnCode = TextIn(values, "returnCode");
    payResult = TextIn(values, "payResult");
    paymentType = TextIn(values, "paymentType");
    myCardTradeNO = TextIn(values, "myCardTradeNO");
    // A code other than "1" is a clear no and needs no payResult. With "1" but no payResult the
    // outcome is open, and that must not pass for unpaid.
    if (returnCode.empty() || (returnCode == "1" && payResult.empty()))
        throw Failure("it does not say whether the player has paid");
}
