#include "testworld/Names.h"

#include "rules/CharacterNames.h"

std::string testworld::NameIn(const GameServer::Request& request, int place) {
    using namespace UtilitySetting;
    return InLatinLetters(request.TextAt(place, NameField)).substr(0, NameField - 1);
}
