#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

/// What the chat goes on with in the next zone, whose play screen has one of its own. It ends with the player.
struct ChatSoFar {
    std::map<int32_t, std::vector<std::string>> lines; // by their list
    int32_t tab = 0;
    std::string partner, begunToPartner, unsent;
    std::set<std::string> writtenTo; // in small letters: they may answer, whoever else may whisper to the player
};

ChatSoFar& LastChat();
