#pragma once

#include "engine/base/Maths.h"

#include <string>

namespace engine {

// What the program knows of the device that it runs on. A start option sets each answer, at any time:
//
//     device.state     1 a phone, 2 anything else
//     device.platform  android, iphone, other; goes before device.state
//     device.battery   0 to 1
//     device.network   none, carrier, local
//     device.display   for example 1920x1080
//     device.id, device.model, device.system, application.version
//     language         the player's, for example ko or zh_TW

enum class Platform { Android, Iphone, Other };
Platform DevicePlatform();

enum class Reachability { None, Carrier, Local };
Reachability NetworkReachability();

float BatteryLevel();
/// The main display's own width and height in pixels, whatever the window's size.
Vec2 DisplaySize();

/// The device's language as phones number it: 10 English, 23 Korean, 30 Russian, 37 Turkish, 41
/// Traditional Chinese; 0 for any other.
int SystemLanguage();

/// The same from start to start, and different on every device.
std::string DeviceId();
std::string DeviceModel();
std::string SystemVersion(); // the operating system's name and version
std::string ApplicationVersion();

} // namespace engine
