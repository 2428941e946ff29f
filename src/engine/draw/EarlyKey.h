#pragma once

#include <optional>
#include <string>

union SDL_Event;

namespace engine {

/// A key of which the window system tells before an input method has it.
struct EarlyKey {
    std::string name; // empty when it makes a text
    std::string text;
    bool down = false;
};
/// Missing for all other events, and for keys with which the player speaks to the input method itself.
std::optional<EarlyKey> EarlyKeyOf(const SDL_Event& event);
/// Watches events, so that an input method which has kept the ctrl key hears of it with the next one all the same.
int TellOfCtrl(void*, SDL_Event* event);

} // namespace engine
