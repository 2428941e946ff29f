/*
 * Plays the part of a payment screen. An answer comes from a fixed text, from a web request or,
 * without either, as a cancellation, and it always goes through AnswerNextFrame, never back inside
 * the call to StartPayment.
 */
#include "engine/device/Payment.h"

#include "engine/base/Journal.h"
#include "engine/content/Http.h"
#include "engine/device/Answers.h"
#include "engine/device/StartOptions.h"

#include <limits>

namespace engine {

namespace {

using Answer = std::function<void(bool completed, const std::string& result)>;

/// Whoever reads the log must not be able to pay with it.
std::string Shortened(const std::string& code) {
    constexpr size_t shown = 4;
    // Only codes of more than eight characters show their last four, so at least five stay hidden:
    // "ABCDEFGHIJ" becomes "...GHIJ".
    return code.size() > 2 * shown ? "..." + code.substr(code.size() - shown) : "...";
}

void Close(const Answer& answer, const std::string& result) {
    // Only this exact word counts as not completed; an empty result is completed.
    answer(result != "cancelled", result);
}

void AnswerWhenDone(std::shared_ptr<Transfer> transfer, Answer answer) {
    // Asks once a frame and queues itself again until the transfer is done. The queued function
    // holds the transfer, which would be given up if nobody did.
    AnswerNextFrame([transfer = std::move(transfer), answer = std::move(answer)] {
        // A failed transfer gives an empty text and not "cancelled", because the payment may have
        // gone through before the connection broke.
        if (transfer->Done())
            Close(answer, transfer->Error().empty() ? transfer->Body() : "");
        else
            AnswerWhenDone(transfer, answer);
    });
}

} // namespace

bool TakesPayments() {
    return !StartOption("payment.answer").empty() || !StartOption("payment.screen").empty();
}

void ShowDeviceDialog(const std::string& title, const std::string& message) {
    Journal("dialog", title + ": " + message);
}

void StartPayment(bool sandbox, const std::string& authorisation,
                  std::function<void(bool completed, const std::string& result)> answer) {
    Journal("payment", (sandbox ? "test of " : "") + Shortened(authorisation));
    const std::string result = StartOption("payment.answer"), screen = StartOption("payment.screen");
    // People may sit before the screen for long, so silence never ends the request.
    constexpr TransferLimits noHurry{.silence = std::numeric_limits<double>::infinity()};
    // A fixed payment.answer goes before the screen.
    if (result.empty() && !screen.empty())
        return AnswerWhenDone(PostForm(screen, {{"AuthCode", authorisation}}, noHurry), std::move(answer));
    AnswerNextFrame([answer = std::move(answer), result] { Close(answer, result.empty() ? "cancelled" : result); });
}

} // namespace engine
