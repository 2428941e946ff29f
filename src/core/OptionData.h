#pragma once

#include "core/Options.h"

#include <optional>

/// The player's options and the file that keeps them. Whoever changes one saves at once.
class OptionData {
public:
    /// Read from the file at first use.
    static OptionData& Instance();

    Options OptionSetting;

    /// Takes the options from the file, as the program does at its start. Without a file that is any good
    /// they are the defaults, and the file is written.
    void Read();
    /// What the file holds; nothing when there is none or it is no good.
    std::optional<Options> LoadOptionSettingData() const;
    /// Never fails: the options stand, written or not.
    void SaveOptionSettingData() const;

private:
    OptionData() { Read(); }
};
