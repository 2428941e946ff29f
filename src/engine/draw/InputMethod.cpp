/*
 * Queues key presses while an input method composes, and decides at the end of a frame which of
 * them act. Compose and Write take in what the method makes, Pass and Keep the keys that it left
 * or took. Settle then goes through the queue; Counts judges each press by state gathered since
 * the last settling, so Settle has to come after the others.
 */
#include "engine/draw/InputMethod.h"

#include "engine/base/Encoding.h"
#include "engine/ui/Input.h"

namespace engine {
namespace {

bool IsKorean(std::string_view text) {
    return std::ranges::all_of(Codepoints(text), [](char32_t letter) {
        return (letter >= 0x1100 && letter < 0x1200) || (letter >= 0x3130 && letter < 0x3190) ||
               (letter >= 0xAC00 && letter < 0xD800);
    });
}

bool IsLatin(std::string_view text) {
    return text.size() == 1 && std::isalpha(uint8_t(text[0]));
}

bool GoesWithOthers(std::string_view key) {
    return key == "shift" || key == "ctrl" || key == "alt";
}

void Act(const InputMethod::Press& press) {
    press.key.empty() ? PutText(press.text) : PutKey(press.key, press.down);
}

} // namespace

void InputMethod::Compose(std::string_view unfinished, int caret) {
    speaks = true;
    if (!unfinished.empty()) {
        taken.clear();
        writesKorean &= IsKorean(unfinished);
        ++unexplained;
    }
    const std::string before = std::exchange(composition, unfinished);
    if (!before.empty() || !unfinished.empty()) // some say with each key that there is nothing
        PutComposition(unfinished, caret);
}

void InputMethod::Write(std::string_view text) {
    if (!composition.empty())
        Compose("", 0);
    speaks = true;
    writesKorean &= IsKorean(text);
    for (Press& press : presses)
        press.finished = true;
    // After Leave, a text equal to the abandoned one is dropped, once; taken is emptied either
    // way.
    if (std::exchange(taken, {}) != text)
        PutText(text);
}

void InputMethod::Pass(Press press) {
    // Once one press waits, later ones queue behind it, releases too, so the order holds.
    const bool waits = !presses.empty() || (press.down && !composition.empty());
    composes &= !press.down || press.key == "shift";
    waits ? presses.push_back(std::move(press)) : Act(press);
}

void InputMethod::Keep(Press press) {
    const bool changes = IsLatin(press.text) || press.key == "backspace";
    // A Latin letter or backspace accounts for one changed syllable; what remains above 0 was
    // changed by other keys.
    unexplained -= changes;
    press.kept = true;
    press.composes = composes;
    composes = IsLatin(press.text) || (changes && composes);
    presses.push_back(std::move(press));
}

bool InputMethod::Counts(const Press& press) const {
    if (!press.kept) // one that the input method works with may be told, too
        return press.key.empty() || !press.down || GoesWithOthers(press.key) || press.finished || composition.empty();
    if (!speaks || !writesKorean || IsLatin(press.text))
        return false;
    if (press.key == "backspace")
        return !press.composes;
    // A kept 1 with one changed syllable and no Latin key leaves unexplained at 1: it wrote a
    // letter and does not act.
    if (press.key.empty() && press.text != " ")
        return unexplained <= 0; // some keyboards have Korean letters there, too
    return press.finished || !press.composes;
}

/// It may tell what it makes of a key only in the next frame.
bool InputMethod::Awaits() const {
    return !composition.empty() && std::ranges::any_of(presses, [](const Press& press) {
        return press.down && !press.kept && !press.finished && !GoesWithOthers(press.key);
    });
}

void InputMethod::Settle() {
    // Holds the queue back for one frame at most: the second time, late is already true and the
    // queue is worked off.
    if (Awaits() && !std::exchange(late, true))
        return;
    late = false;
    for (const Press& press : presses)
        if (Counts(press))
            Act(press);
    presses.clear();
    composes = !composition.empty();
    speaks = false;
    writesKorean = IsKorean(composition);
    unexplained = 0;
}

void InputMethod::Leave() {
    if (!composition.empty())
        taken = std::exchange(composition, {});
    composes = false;
}

} // namespace engine
