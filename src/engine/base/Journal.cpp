/*
 * Collects short lines of what happened in one list for the whole program, until TakeJournal hands
 * them over and empties it.
 */
#include "engine/base/Journal.h"

#include "engine/base/Log.h"

#include <deque>

namespace engine {
namespace {

constexpr size_t MostLines = 1000; // nobody reads it while a player plays
bool IsLogged = false;

std::deque<JournalLine>& Lines() {
    static std::deque<JournalLine> lines;
    return lines;
}

} // namespace

void Journal(std::string_view kind, std::string_view text) {
    Lines().push_back({std::string(kind), std::string(text)});
    if (IsLogged)
        Log(Lines().back().kind + ": " + Lines().back().text);
    if (Lines().size() > MostLines)
        Lines().pop_front();
}

void LogJournal() {
    IsLogged = true;
}

std::vector<JournalLine> TakeJournal() {
    std::vector<JournalLine> taken(std::make_move_iterator(Lines().begin()), std::make_move_iterator(Lines().end()));
    Lines().clear();
    return taken;
}

} // namespace engine
