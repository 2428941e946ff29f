/*
 * Plays short scripts of key presses and syllables to an input method and compares what reaches
 * the program with what is expected. Each script word becomes one call on InputMethod; its results
 * are then read from the global input through GatherInput, TakeText and KeyPressed, so a case has
 * to empty that input before the next one starts.
 */
#include "engine/draw/InputMethod.h"

#include "engine/base/Text.h"
#include "engine/ui/Input.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// What comes of it, in its order; keys in angle brackets. "+한" is under way, "=한" written, "keep enter" a key that
/// the input method has, and "pass enter" one that the program gets; "leave" changes the field, "." ends the frame.
std::string Typed(const std::string& told) {
    // Each script has its own method, but the input that it feeds is shared between the cases.
    InputMethod method;
    for (const std::string& step : Split(told, ' ')) {
        const size_t colon = step.find(':');
        // A step without a colon gives its whole self as what and an empty key.
        const std::string what = step.substr(0, colon), key = colon == step.npos ? "" : step.substr(colon + 1);
        // Steps are split at spaces, so the space key needs a word of its own. Single characters
        // go in as text and longer names as keys: "1" becomes {"", "1"}, "enter" becomes
        // {"enter"}.
        const InputMethod::Press press = key == "blank"   ? InputMethod::Press{"", " "}
                                         : key.size() < 2 ? InputMethod::Press{"", key}
                                                          : InputMethod::Press{key};
        // A bare "+" composes an empty text, which ends the syllable under way.
        if (step[0] == '+')
            method.Compose(step.substr(1), 1);
        else if (step[0] == '=')
            method.Write(step.substr(1));
        else if (what == "keep")
            method.Keep(press);
        else if (what == "pass")
            method.Pass(press);
        else if (what == "leave")
            method.Leave();
        else
            method.Settle();
    }
    std::string typed;
    // Late keys come out over several frames, so a single frame would miss them. Within one frame
    // the text is noted before the keys.
    for (int frame = 0; frame < 10; ++frame) {
        GatherInput();
        typed += TakeText();
        for (const char* key : {"enter", "backspace", "down"})
            typed += KeyPressed(key) ? "<" + std::string(key) + ">" : "";
    }
    return typed;
}

TEST(InputMethodTest, KeysActAfterTheSyllableThatTheyFinish) {
    const struct {
        const char *what, *told, *typed;
    } cases[] = {
        {"it tells of the key first", "+한 . pass:blank =한 + .", "한 "},
        {"and of enter", "+한 . pass:enter =한 + .", "한<enter>"},
        {"it speaks a frame later", "+한 . pass:enter . =한 + .", "한<enter>"},
        {"of what was typed before, too", "+하 +한 pass:blank . =한 + .", "한 "},
        {"it needs the key itself", "+하 . pass:enter . .", ""},
        {"it keeps what it has no use for", "+한 . keep:blank + =한 + + .", "한 "},
        {"on a finished syllable, too", "keep:backspace + . keep:enter + + .", "<backspace><enter>"},
        {"and digits", "+한 . keep:1 + =한 + + .", "한1"},
        {"but it takes a syllable apart", "+하 . keep:backspace +ㅎ . keep:backspace + .", ""},
        {"all within a frame", "keep:g keep:k keep:blank keep:g keep:backspace +ㅎ +하 + =하 + +ㅎ + .", "하 "},
        {"its digits are letters", "keep:1 +ㅎ .", ""},
        {"it offers Chinese ones", "+하 . keep:down . keep:enter + =夏 .", "夏"},
        {"it writes another language", "+か . keep:enter =か .", "か"},
        {"it says nothing: the program has got the key before", "keep:enter .", ""},
        {"another field has taken the syllable", "+하 . leave + =하 . +하 . =하 .", "하"},
    };
    for (const auto& [what, told, typed] : cases)
        EXPECT_EQ(Typed(told), typed) << what;
}

} // namespace
