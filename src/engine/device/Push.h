#pragma once

#include <functional>
#include <memory>
#include <string>

namespace engine {

// Messages that reach the player from outside the game. This platform has no such service, unless the start option
// push.state is "there", or "silent" when a change of topics never ends. Changes of topics go to the journal then.

/// Whether the service is there; the answer comes in a later frame.
void CheckPush(std::function<void(bool there)> answer);

/// Who gets this device's address at the service, soon, and each message.
void ListenToPush(std::function<void(const std::string& address)> known,
                  std::function<void(const std::string& message)> received);
/// Lets a message arrive.
void PutPushMessage(const std::string& message);

/// A change on its way to the service; none where there is no service.
struct TopicChange {
    bool done = false;
    bool Done() const { return done; }
};
std::shared_ptr<const TopicChange> ChangeTopic(const std::string& topic, bool subscribed);

} // namespace engine
