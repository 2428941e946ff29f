/*
 * Checks that the web view opens the configured help page with the player's details in its
 * address, replaces it with the community page on login, and closes that on the back key when the
 * platform is android.
 */
#include "ui/economy/store/WebView.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/StartOptions.h"
#include "engine/device/WebPage.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "records/G_AVATAR_INFO.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

TEST(WebViewTest, ShowsOnePageAtATime) {
    SetStartOption("page.help", "https://example.com/help?n=");
    SetStartOption("page.community", "https://example.com/notices");
    Global().mG_AVATAR_INFO[0].mAvatarName = "Aria & Bo";
    WebView& view = Create("help").Add<WebView>();
    RunFrame(0.1f);
    const Ref<WebPage> help = FindObject("web page")->Get<WebPage>();
    EXPECT_THAT(help->Address(), HasSubstr("help?n=vardelm&user_app_id="));
    EXPECT_THAT(help->Address(), HasSubstr("&user_nickname=Aria%20%26%20Bo&deivce_info="));

    view.Login();
    RunFrame(0.1f);
    // The reference turns empty once its page is destroyed, which shows the old page is gone and
    // not just covered.
    EXPECT_FALSE(help);
    const Ref<WebPage> notices = FindObject("web page")->Get<WebPage>();
    EXPECT_EQ(notices->Address(), "https://example.com/notices");
    // The platform that keeps the page open goes first, as android leaves none to test.
    for (const char* device : {"other", "android"}) {
        SetStartOption("device.platform", device);
        PutKey("back", true);
        RunFrame(0.1f);
        RunFrame(0.1f);
        EXPECT_EQ(bool(notices), device == std::string("other")) << device;
    }
}
