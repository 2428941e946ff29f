#pragma once

#include <string>
#include <string_view>

namespace engine {

/// What the program was started with (`--set KEY=VALUE`): addresses, the device's state, the language.
/// An empty value is as good as none.
std::string StartOption(std::string_view key, std::string_view fallback = {});
int StartOption(std::string_view key, int fallback);
void SetStartOption(std::string key, std::string value);
void ClearStartOptions();

/// The folder for stored files (`--data FOLDER`), made when it is missing and private to the user.
const std::string& DataFolder();
void SetDataFolder(std::string folder);
/// Throws Failure when the user cannot use all of it, as when root has made some: it would pass for missing.
void CheckDataFolder();

} // namespace engine
