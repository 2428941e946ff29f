/*
 * Draws text in several scripts through the shared font and counts pixels in a picture of the
 * result, then fills the font's page until it has to make room. Letters are drawn onto that page
 * when first asked for, and quads refer to places on it. The font outlives the tests, so a test
 * may start with a page that others have partly filled.
 */
#include "Shot.h"

#include "engine/base/Encoding.h"
#include "engine/draw/Font.h"

#include <glm/gtc/matrix_transform.hpp>
#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int Width = 640, Height = 400;

/// One line of text, as a label would lay it out; returns where the pen ends.
float Write(QuadBuffer& quads, std::string_view text, Vec2 pen, int size, uint32_t color, float outline = 0) {
    Font& font = Font::Present();
    for (char32_t letter : Codepoints(text)) {
        const Glyph& glyph = font.Picture(letter, size, outline);
        // The corners are in units of the letter size. Only the drawn position is rounded to whole
        // pixels; the pen keeps its fractions, so rounding errors do not add up along the line.
        Vec2 low = glm::round(pen) + glyph.low * float(size), high = glm::round(pen) + glyph.high * float(size);
        // A letter without a picture, such as a space, adds no quad but still moves the pen.
        if (!glyph.Empty())
            quads.Change().insert(quads.Change().end(), {{{low, 0}, glyph.uvLow, color},
                                                         {{low.x, high.y, 0}, {glyph.uvLow.x, glyph.uvHigh.y}, color},
                                                         {{high, 0}, glyph.uvHigh, color},
                                                         {{high.x, low.y, 0}, {glyph.uvHigh.x, glyph.uvLow.y}, color}});
        // The outline does not change the advance, so an outlined pass and a plain one lie exactly
        // on each other.
        pen.x += font.Advance(letter) * float(size);
    }
    return pen.x;
}

TEST(FontTest, DrawsTheLettersOfEveryScript) {
    const char* lines[] = {"Dragon's Hall, level 27 ğışçöü", "Сокровища дракона", "용의 전당에 오신 것을 환영합니다",
                           "歡迎來到龍之殿堂 欢迎", "▲ ▼ ◀ ▶ ★ ✓ ♥ → … “ ” ©"};
    Renderer::Open("test", Width, Height, false);
    Renderer& renderer = *Renderer::Present();
    QuadBuffer quads;
    std::vector<float> ends;
    for (int i = 0; i < int(std::size(lines)); ++i) {
        float base = float(Height - 50 - 50 * i);
        // The outline goes first so that the white letters cover its inside.
        Write(quads, lines[i], {20, base}, 28, 0xFF000000, 2);
        ends.push_back(Write(quads, lines[i], {20, base}, 28, 0xFFFFFFFF));
        // The small line sits 18 below the base, outside the rows that are counted later.
        Write(quads, lines[i], {20, base - 18}, 13, 0xFF80FFFF);
    }
    renderer.BeginPicture({0.3f, 0.4f, 0.5f, 1});
    // One unit is one pixel, with the origin at the lower left.
    renderer.BeginView(Mat4(1), glm::orthoLH_ZO(0.f, float(Width), 0.f, float(Height), -1.f, 1.f), {0, 0, 1, 1}, {});
    renderer.DrawQuads(quads, 0, quads.Quads(), Font::Present().Page(), Mat4(1), {});
    renderer.EndPicture();

    Shot shot("fonts");
    for (int i = 0; i < int(std::size(lines)); ++i) {
        int letters = 0, outlines = 0;
        for (int x = 20; x < int(ends[i]); ++x)
            for (int y = 0; y < 22; ++y) {
                // Scans the 22 rows from the base line upwards, 350 to 371 for the first line.
                // Pure white can only be a letter and pure black an outline, since the background
                // is neither.
                uint32_t pixel = shot.At(x, Height - 50 - 50 * i + y);
                letters += pixel == 0xFFFFFF;
                outlines += pixel == 0;
            }
        EXPECT_GT(letters, 300) << lines[i];
        EXPECT_GT(outlines, 300) << lines[i];
    }
    Renderer::Close();

    // No line asks for a letter that every font file lacks: the sign for those is no letter's own.
    Font& font = Font::Present();
    // U+10FFFF is never assigned to a character, so its picture is the sign for a missing letter.
    const Glyph lacking = font.Picture(0x10FFFF, 28);
    for (const char* line : lines)
        for (char32_t letter : Codepoints(line))
            EXPECT_NE(font.Picture(letter, 28).uvHigh, lacking.uvHigh) << uint32_t(letter);
}

TEST(FontTest, MakesRoomOnceThePageIsFull) {
    Font& font = Font::Present();
    // The Hangul syllables run from U+AC00 to U+D7A3, over eleven thousand different letters to
    // fill the page with.
    char32_t letter = 0xAC00;
    Vec2 latest{0};
    const auto fill = [&] {
        const char32_t first = letter;
        // Stops as soon as room had to be made. The letter is kept between calls, so the next one
        // goes on with letters that are new to the page.
        for (; letter < 0xD7A3 && !font.MakeRoom(); ++letter)
            latest = font.Picture(letter, 100).uvLow;
        return letter - first;
    };
    fill(); // what other tests have written goes
    EXPECT_GT(fill(), 50u) << "room is made for many at once, fewer where their heights differ";
    // Quads made just before may still refer to these places.
    EXPECT_EQ(font.Picture(letter - 1, 100).uvLow, latest) << "the latest letters stay where they are";
    EXPECT_FALSE(font.MakeRoom());
    // The very first letter may have lost its place by now, and is then drawn again on demand.
    EXPECT_FALSE(font.Picture(U'가', 100).Empty());
}

} // namespace
