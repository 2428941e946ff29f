#pragma once

#include "engine/base/Journal.h"

class UIController;

/// Makes the line that tells the player something; without screens, nobody is told anything.
UIController& ShowNotices();

/// What the player has been told since the last call. Everything else in the journal is dropped.
inline std::vector<std::string> Notices() {
    std::vector<std::string> notices;
    for (const engine::JournalLine& line : engine::TakeJournal())
        if (line.kind == "notice")
            notices.push_back(line.text);
    return notices;
}
