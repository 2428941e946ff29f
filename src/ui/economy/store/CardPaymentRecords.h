#pragma once

#include "engine/base/Json.h"

#include <string>

// What the card payment's forms and answers hold, under the names that they have there.

/// The values of one payment.
struct AuthcodeFormData {
    AuthcodeFormData(std::string paymentType, std::string customerId, const std::string& productName,
                     std::string amount, bool sandbox);

    std::string FacServiceId; // the merchant
    std::string FacTradeSeq;  // the payment's own number
    std::string TradeType = "1";
    std::string CustomerId;
    std::string PaymentType; // the channel that the player chose; may be empty
    std::string ProductName, Amount;
    std::string Currency = "TWD";
    std::string SandBoxMode; // "True" when no money is to move
    std::string Hash;        // the signature, once the form is made

    bool InSandbox() const { return SandBoxMode == "True"; }
};

// The two kinds of signed forms. Each signs the values, too.
engine::Json AuthcodeForm(AuthcodeFormData& data);
engine::Json AuthcodeBuillingForm(AuthcodeFormData& data); // with the channel

// Answers. What is missing there is empty here; a text that is no JSON throws Failure, and so does one that leaves open
// whether the player has paid.

struct GetAuthCodeResult {
    explicit GetAuthCodeResult(std::string_view answer);
    std::string ReturnCode; // "1": the payment may begin
    std::string AuthCode, TradeSeq;
};

struct SDKResult {
    explicit SDKResult(std::string_view answer);
    std::string returnCode, payResult; // "1" and "3": paid
    std::string paymentType, myCardTradeNO;
    bool Paid() const { return returnCode == "1" && payResult == "3"; }
};
