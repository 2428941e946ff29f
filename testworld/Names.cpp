#include "testworld/Names.h"

#include "engine/base/Encoding.h"
#include "rules/CharacterNames.h"

std::string testworld::NameIn(const GameServer::Request& request, int place) {
    using namespace UtilitySetting;
    return std::string(engine::CutUtf8(InLatinLetters(request.TextAt(place, NameField)), NameField));
}
