#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Something that passes quickly but matters to whoever plays by script: a notice, a message box, an
/// event that analytics was told.
struct JournalLine {
    std::string kind, text;
};

void Journal(std::string_view kind, std::string_view text);

/// From now on it is logged, too.
void LogJournal();

/// What was written since the last call; the latest thousand lines of it.
std::vector<JournalLine> TakeJournal();

} // namespace engine
