/*
 * Answers questions about the device, mostly from a start option first and from SDL, the
 * environment or the system otherwise. Options are looked up anew at each call, so a change takes
 * effect at once. Only the device's identifier is stored, among the settings.
 */
#include "engine/device/Device.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/ui/Input.h"

#include <SDL2/SDL_power.h>
#include <SDL2/SDL_video.h>
#include <sys/utsname.h>

#include <cstdlib>

namespace engine {
namespace {

// The place of a start option's value in a list; the fallback's when it is none of them.
int Choice(std::string_view key, std::initializer_list<std::string_view> names, int fallback) {
    // The place becomes an enum value in the callers, so their lists must keep the order of the
    // enum: "carrier" is at 1, as is Reachability::Carrier.
    auto found = std::ranges::find(names, StartOption(key));
    return found == names.end() ? fallback : int(found - names.begin());
}

std::string LanguageOfSystem() {
    // The order in which POSIX ranks them; a variable that is set but empty counts as missing.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* language = std::getenv(name); language && *language)
            return language;
    return "C";
}

} // namespace

Platform DevicePlatform() {
    // Without device.state the 2 makes it Other. This is only the fallback for device.platform.
    Platform usual = StartOption("device.state", 2) == 1 ? Platform::Android : Platform::Other;
    return Platform(Choice("device.platform", {"android", "iphone", "other"}, int(usual)));
}

Reachability NetworkReachability() {
    return Reachability(Choice("device.network", {"none", "carrier", "local"}, int(Reachability::Local)));
}

float BatteryLevel() {
    int percent = -1;
    SDL_GetPowerInfo(nullptr, &percent);
    // SDL leaves -1 when it cannot tell, as without a battery, and that counts as full. 60 percent
    // become 0.6.
    return Clamp01(ParseFloat(StartOption("device.battery"), percent < 0 ? 1 : percent / 100.f));
}

Vec2 DisplaySize() {
    // "1920x1080" splits into two sides; a text with more or fewer parts is passed over and the
    // desktop is asked.
    std::vector<std::string> sides = Split(StartOption("device.display"), 'x');
    if (sides.size() == 2)
        return {ParseInt(sides[0], 0), ParseInt(sides[1], 0)};
    SDL_DisplayMode mode;
    if (SDL_GetDesktopDisplayMode(0, &mode) == 0)
        return {mode.w, mode.h};
    return ScreenSize();
}

int SystemLanguage() {
    // Only the start is compared, so "ko_KR.UTF-8" gives 23 and "zh_TW.UTF-8" 41, while "zh_CN"
    // matches nothing and gives 0.
    constexpr std::pair<std::string_view, int> numbers[] = {{"C", 10},  {"en", 10},    {"ko", 23},   {"ru", 30},
                                                            {"tr", 37}, {"zh_TW", 41}, {"zh_HK", 41}};
    std::string language = StartOption("language", LanguageOfSystem());
    for (const auto& [start, number] : numbers)
        if (language.starts_with(start))
            return number;
    return 0;
}

std::string DeviceId() {
    constexpr const char* key = "device id";
    // An identifier from the option is not stored, so the device's own comes back once the option
    // is gone.
    if (std::string given = StartOption("device.id"); !given.empty())
        return given;
    // Made at the first question and kept, since a new one each time would look like another
    // device.
    if (!Settings().Has(key))
        Settings().Set(key, RandomIdentifier());
    return Settings().Text(key);
}

std::string DeviceModel() {
    return StartOption("device.model", "PC");
}

std::string SystemVersion() {
    utsname system{};
    uname(&system);
    return StartOption("device.system", std::string(system.sysname) + " " + system.release);
}

std::string ApplicationVersion() {
    return StartOption("application.version", "1.0.0");
}

} // namespace engine
