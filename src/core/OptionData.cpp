/*
 * Keeps one set of options in memory and mirrors it in a JSON file. The first call of Instance
 * reads the file through the constructor; a missing or unusable file leads to defaults that are
 * written at once. Load and save log their failures, so callers go on with what is in memory.
 */
#include "core/OptionData.h"

#include "core/Debug.h"
#include "engine/base/Failure.h"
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
    try {
        const std::optional<std::string> text = engine::ReadFile(file);
        // A missing file gives nothing without a log entry; only a Failure is logged.
        return text ? std::optional(Options::FromJson(*text)) : std::nullopt;
    } catch (const engine::Failure& failure) {
        Debug::LogErrorFormat("READJsonFile error : {0} fileName {1} ", failure.what(), file);
        return {};
    }
}

void OptionData::SaveOptionSettingData() const {
    try {
        const std::string file = filePath() + fileName, text = OptionSetting.ToJson() + "\n";
        // The newline belongs to the text compared, or the file would never seem equal.
        if (engine::ReadFile(file) == text)
            return; // a page that opens sets its switches as they were: it need not wait for the disk
        // The folder must exist before the file is written; one that is there already is no error.
        std::filesystem::create_directories(filePath());
        engine::WriteFile(file, text);
    } catch (const std::exception& failure) {
        Debug::LogErrorFormat("SaveJsonFile error : {0} fileName {1} ", failure.what(), fileName);
    }
}
