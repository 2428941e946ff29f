/*
 * Imitates a message service through start options and the queue of answers. One listener serves
 * the whole program, and a later one replaces it.
 */
#include "engine/device/Push.h"

#include "engine/base/Journal.h"
#include "engine/device/Answers.h"
#include "engine/device/Device.h"
#include "engine/device/StartOptions.h"

namespace engine {
namespace {

std::function<void(const std::string&)> listener;

bool IsThere() {
    return !StartOption("push.state").empty();
}

} // namespace

void CheckPush(std::function<void(bool there)> answer) {
    // The option is read when the answer is due, not when the question is asked.
    AnswerNextFrame([answer = std::move(answer)] { answer(IsThere()); });
}

void ListenToPush(std::function<void(const std::string&)> known, std::function<void(const std::string&)> received) {
    AnswerNextFrame([known = std::move(known)] { known(DeviceId()); });
    listener = std::move(received);
}

void PutPushMessage(const std::string& message) {
    // The listener is looked up at delivery, so one that is set in between gets the message.
    // Without a listener now, the message is dropped.
    if (listener)
        AnswerNextFrame([message] { listener(message); });
}

std::shared_ptr<const TopicChange> ChangeTopic(const std::string& topic, bool subscribed) {
    if (!IsThere())
        return nullptr;
    Journal("push", (subscribed ? "subscribed " : "left ") + topic);
    // Shared by the caller and the queued answer, so the caller may let go of it early.
    auto change = std::make_shared<TopicChange>();
    // With "silent" nothing is queued and Done stays false.
    if (StartOption("push.state") != "silent")
        AnswerNextFrame([change] { change->done = true; });
    return change;
}

} // namespace engine
