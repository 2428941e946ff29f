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

/// It is logged too.
void Journal(std::string_view kind, std::string_view text);

/// What was written since the last call; the latest thousand lines of it.
std::vector<JournalLine> TakeJournal();

} // namespace engine
