/*
 * Turns text into Json, with syntax errors and too deep nesting both thrown as Failure.
 */
#include "engine/base/Json.h"

#include "engine/base/Failure.h"

#include <nlohmann/json.hpp>

namespace engine {

Json ParseJson(std::string_view text) {
    constexpr int Deepest = 200;
    try {
        return Json::parse(
            text,
            [](int depth, Json::parse_event_t, Json&) {
                // Called during parsing, so the text is refused before its whole tree is built.
                if (depth > Deepest)
                    throw Failure("the text nests too deep");
                return true;
            },
            true, true);
    } catch (const Json::parse_error& broken) {
        throw Failure(broken.what());
    }
}

} // namespace engine
