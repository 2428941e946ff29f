/*
 * Collects log lines through a listener and checks how they are cleaned and when repeats are
 * dropped.
 */
#include "engine/base/Log.h"
#include "engine/base/Failure.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

class LogTest : public testing::Test {
protected:
    LogTest() {
        SetLogListener([this](std::string_view line) { log.emplace_back(line); });
    }
    std::vector<std::string> log;
};

TEST_F(LogTest, TakesTheControlCharactersOutOfNamesFromOutside) {
    // U+009B is two bytes in UTF-8 but becomes one question mark; the line break becomes a space.
    Log("a name \x1B[2J\x07, \xC2\x9B 31m\r and 이름\nin two lines");
    EXPECT_THAT(log, ElementsAre("a name ?[2J?, ? 31m? and 이름 in two lines"));
}

TEST_F(LogTest, SaysOnceWhatFailsWithEveryFrame) {
    // The places alternate, so remembering just the latest message would not be enough.
    for (int i = 0; i < 100; ++i)
        for (const char* place : {"a", "b"})
            Guard(place, [] { throw Failure("on purpose"); });
    EXPECT_THAT(log, ElementsAre("a: on purpose", "b: on purpose"));
}

} // namespace
