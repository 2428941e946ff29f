/*
 * Writes one line into a label as the component starts: a short one with app and network version
 * when three settings are on, otherwise a longer one that spells the settings out.
 */
#include "ui/framework/UI_VersionString.h"

#include "core/S00_APP_DEF.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UI_VersionString, Component, versionString);

void UI_VersionString::Started() {
    const bool social = S00_APP_DEF::SOCIAL_LOGIN_CHECK(), bundles = S00_APP_DEF::ASSET_BUNDLE_MODE,
               live = S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK;
    // A single setting that is off is enough for the [Dev] line, which shows which one it was.
    const std::string text =
        social && bundles && live
            ? Format("[Live] App Version-{0} / Network Version-{1}", ApplicationVersion(), S00_APP_DEF::mVERSION_VALUE)
            : Format("[Dev] App Version-{0} / Social Login Mode-{1} / AssetBundle Mode-{2} / Live CDN Mode-{3}",
                     ApplicationVersion(), social, bundles, live);
    UtilitySetting::SET_LABEL_FIXCOLOR(versionString, text);
}
