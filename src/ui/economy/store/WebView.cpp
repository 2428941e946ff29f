/*
 * Opens web pages in a single view: the help page as soon as the component starts, the community
 * or service page on request. The addresses come from start options, and the help page's also gets
 * a query about player, device and client. Open replaces the page that is there; on Android the
 * back key closes it.
 */
#include "ui/economy/store/WebView.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Encoding.h"
#include "engine/device/Device.h"
#include "engine/device/StartOptions.h"
#include "engine/device/WebPage.h"
#include "engine/scene/Description.h"
#include "engine/ui/Input.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

using namespace engine;

DESCRIBE(WebView, Component, Login, ServiceCenter);

namespace {

std::string PlatformCode() {
    const Platform platform = DevicePlatform();
    // Android gives "12", Other gives "0", and whatever else DevicePlatform returns gives "13".
    return platform == Platform::Android ? "12" : platform == Platform::Other ? "0" : "13";
}

/// Who asks for help, and with what.
std::string Player() {
    const S01_GLOBAL_OBJECT& global = Global();
    const std::pair<const char*, std::string> values[] = {
        {"", "vardelm"}, // the address ends with its name
        {"&user_app_id=", global.ClientVersion},
        {"&user_nickname=", UtilitySetting::GET_CURRENT_AVATAR().mAvatarName},
        {"&deivce_info=", DeviceModel()},
        {"&game_ver=", global.ClientVersion},
        {"&os_ver=", SystemVersion()},
        {"&platform=", PlatformCode()},
    };
    std::string query;
    // Values are escaped but names are not, since the names carry the & and = that divide the
    // query: a nickname A&B is sent as A%26B.
    for (const auto& [name, value] : values)
        query += name + PercentEncode(value);
    return query;
}

} // namespace

void WebView::Started() {
    Open(StartOption("page.help") + Player());
}

void WebView::Login() {
    Open(StartOption("page.community"));
}

void WebView::ServiceCenter() {
    Open(StartOption("page.service"));
}

void WebView::Open(const std::string& address) {
    if (webView)
        Destroy(webView->Object());
    webView = Create("web page").Add<WebPage>();
    webView->SetMargins({100, 100, 100, 100});
    webView->Load(address);
}

void WebView::Frame() {
    if (webView && DevicePlatform() == Platform::Android && KeyDown("back"))
        Destroy(webView->Object());
}
