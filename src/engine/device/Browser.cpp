/*
 * Passes web addresses to the system's browser and notes each request in the journal first,
 * whether or not a browser can be opened.
 */
#include "engine/device/Browser.h"

#include "engine/base/Journal.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/device/StartOptions.h"

#include <SDL2/SDL_misc.h>
#include <SDL2/SDL_video.h>

namespace engine {
namespace {

bool HasDesktop() {
    const char* driver = SDL_GetCurrentVideoDriver();
    // These two video drivers of SDL show no window.
    return driver && std::string_view(driver) != "offscreen" && std::string_view(driver) != "dummy";
}

} // namespace

void OpenBrowser(const std::string& address) {
    std::string start = ToLower(address.substr(0, 8));
    if (!start.starts_with("http://") && start != "https://") {
        Journal("browser", "refused " + address);
        return;
    }
    Journal("browser", address);
    if (HasDesktop() && SDL_OpenURL(address.c_str()) != 0)
        Log(std::string("browser: ") + SDL_GetError());
}

void OpenWebPage(std::string_view option) {
    // An option that is not set gives an empty address, which is refused.
    OpenBrowser(StartOption(option));
}

} // namespace engine
