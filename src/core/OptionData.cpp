#include "core/OptionData.h"

#include "core/Debug.h"
#include "engine/base/Files.h"
#include "engine/device/StartOptions.h"

#include <filesystem>

namespace {

constexpr const char* fileName = "OptionSetting.json";

std::string filePath() {
    return engine::DataFolder() + "/Data/";
}

} // namespace

OptionData& OptionData::Instance() {
    static OptionData instance;
    return instance;
}

void OptionData::Read() {
    const std::optional<Options> stored = LoadOptionSettingData();
    OptionSetting = stored.value_or(Options());
    if (!stored)
        SaveOptionSettingData();
}

std::optional<Options> OptionData::LoadOptionSettingData() const {
    const std::string file = filePath() + fileName;
    if (!std::filesystem::exists(file))
        return {};
    const std::optional<std::string> text = engine::ReadFile(file);
    if (!text)
        Debug::LogErrorFormat("READJsonFile error : {0} fileName {1} ", "it cannot be read", file);
    return Options::FromJson(text.value_or(""));
}

void OptionData::SaveOptionSettingData() const {
    try {
        std::filesystem::create_directories(filePath());
        engine::WriteFile(filePath() + fileName, OptionSetting.ToJson() + "\n");
    } catch (const std::exception& failure) {
        Debug::LogErrorFormat("SaveJsonFile error : {0} fileName {1} ", failure.what(), fileName);
    }
}
