#include "engine/device/Payment.h"

#include "engine/base/Journal.h"
#include "engine/device/Answers.h"
#include "engine/device/StartOptions.h"

namespace engine {

void ShowDeviceDialog(const std::string& title, const std::string& message) {
    Journal("dialog", title + ": " + message);
}

void StartPayment(bool sandbox, const std::string& authorisation,
                  std::function<void(bool completed, const std::string& result)> answer) {
    Journal("payment", (sandbox ? "test of " : "") + authorisation);
    AnswerNextFrame([answer = std::move(answer)] {
        std::string result = StartOption("payment.answer", R"({"returnCode":"1","payResult":"3"})");
        answer(result != "cancelled", result);
    });
}

} // namespace engine
