#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Puts what an input method writes and the keys that it leaves to the program into the order in which they were typed:
/// it may tell of a key first, and only then of the syllable that this has finished. Korean ones may also keep keys
/// for which they have no use, blanks and digits among them. Those act all the same.
class InputMethod {
public:
    /// Or a release. A key that makes a text has no name.
    struct Press {
        std::string key, text;
        bool down = true;
        bool kept = false;
        bool composes = false, finished = false; // a syllable was under way, and has been written since
    };

    void Compose(std::string_view unfinished, int caret);
    void Write(std::string_view text);
    /// The program has got it. It may have to wait until all is told that was written before.
    void Pass(Press press);
    /// The input method has it, and says nothing of it.
    void Keep(Press press);
    bool Composes() const { return !composition.empty(); }
    /// All is told for this frame.
    void Settle();
    /// Whoever typed takes what is under way. It may still be sent, and is nobody's then.
    void Leave();

private:
    bool Counts(const Press& press) const;
    bool Awaits() const;

    std::string composition, taken;
    std::vector<Press> presses;
    bool composes = false; // after the last press
    bool late = false;     // the frame before has waited for it
    // In this frame, or with the one before
    bool speaks = false, writesKorean = true;
    int unexplained = 0; // changed syllables, less the keys that surely do so
};

} // namespace engine
