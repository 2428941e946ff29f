#pragma once

#include "engine/base/Maths.h"
#include "engine/draw/Texture.h"

#include <memory>
#include <string>

namespace engine {

/// The picture of one letter, or of the band around it.
struct Glyph {
    Vec2 low{0}, high{0};     // its corners, from the pen on the base line, y up, in letter sizes
    Vec2 uvLow{0}, uvHigh{0}; // where these corners lie on the page
    bool Empty() const { return low == high; }
};

/// The letters of every script, drawn once and kept side by side on one page, so that any text is one
/// texture. Measures are in letter sizes: multiply them by the size that the text has. They do not
/// depend on the screen, and need no renderer.
///
/// A picture is crisp when `pixels` is the size at which it reaches the screen and the pen stands on a
/// whole pixel.
class Font {
public:
    /// The program's font. Throws Failure when there is no font file at all.
    static Font& Present();
    /// The bytes of a font file that the program brings along: asked before those of the system.
    static void Use(std::string file);

    ~Font();

    // Lines stand equally on every device, whatever its font files say.
    static constexpr float Ascent() { return 0.96f; }    // from the base line up to the top of a line
    static constexpr float LineHeight() { return 1.2f; } // from one base line to the next
    /// How far the pen moves on after the letter.
    float Advance(char32_t letter);
    /// What to add to the pen's way between two letters.
    float Kerning(char32_t left, char32_t right);

    /// The letter as it looks at `pixels` to the letter size; with `outline`, in pixels, it grows by so
    /// much on all sides and is meant to lie beneath the plain one. `withLetter` gives both in one picture, the rim
    /// black whatever the colour.
    const Glyph& Picture(char32_t letter, int pixels, float outline = 0, bool withLetter = false);

    const Ref<Texture>& Page() const;
    /// Call before filling the texts of a frame. Once the page is nearly full, its older half is emptied, and the
    /// answer is true: every text must then be filled anew.
    bool MakeRoom();

private:
    Font();
    struct State;
    std::unique_ptr<State> state;
};

} // namespace engine
