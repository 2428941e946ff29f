/*
 * Remembers the address and hands it to the player's browser.
 */
#include "engine/device/WebPage.h"

#include "engine/device/Browser.h"

namespace engine {

void WebPage::Load(std::string address) {
    this->address = std::move(address);
    OpenBrowser(this->address);
}

} // namespace engine
