/*
 * Checks how marked-up text becomes lines of letters with colours and links, and how a label fits
 * and measures it. The layout tests turn a result back into a readable string and compare that
 * with what should be seen, which covers tags, texts written by players and line breaks. The label
 * tests put a label with its top left corner in the middle of the screen and ask it for sizes,
 * links and letters.
 */
#include "ScreenTest.h"

#include "engine/base/Encoding.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextLayout.h"

using namespace engine;

namespace {

/// What is seen: the letters, with the colour of each stretch in front, a link in brackets, lines parted by '|'.
std::string Seen(const TextLayout& text) {
    std::string seen;
    for (const TextLayout::Line& line : text.lines) {
        // Index 0 stands for no link and the text's own colour. Both start afresh on each line, so
        // a stretch that runs over a break is marked again on the next line.
        uint16_t color = 0, link = 0;
        seen += seen.empty() && &line == &text.lines[0] ? "" : "|";
        for (int i = line.first; i < line.first + line.count; ++i) {
            const TextLayout::Letter& letter = text.letters[i];
            // Going straight from one link to another writes just the new opening.
            if (letter.link != link)
                seen += letter.link ? "<" + text.links[letter.link] + ":" : ">";
            if (letter.color != color) {
                char digits[10];
                // Eight digits for red, green, blue and alpha, and the closing zero, fit into the
                // ten.
                snprintf(digits, sizeof digits, "%08X", ToBytes(text.colors[letter.color]));
                seen += letter.color ? "{" + std::string(digits) + "}" : "{}";
            }
            color = letter.color;
            link = letter.link;
            seen += FromCodepoints(std::u32string(1, letter.code));
        }
        seen += link ? ">" : "";
    }
    return seen;
}

// Colours form a stack: [-] goes back to the one before, and does nothing when none is left. A tag
// without alpha gets FF. What is no proper tag stays as text, brackets included.
TEST(TextLayoutTest, TagsColourAndLinkAndNeverFail) {
    const struct {
        const char *text, *seen;
    } cases[] = {
        {"plain", "plain"},
        {"", ""},
        {"a[FF0000]b[-]c", "a{FF0000FF}b{}c"},
        {"[ff000080]b[00FF00]c[-]d[-]e", "{FF000080}b{00FF00FF}c{FF000080}d{}e"},
        {"[-][-]a[FF0000]b", "a{FF0000FF}b"},
        {"[url=Bob][86BDF5]Bob[-][/url]: hi", "<Bob:{86BDF5FF}Bob>{}: hi"},
        {"[/url]a[url=b]c", "a<b:c>"},
        {"[VIP] [12345] [GG0000] [", "[VIP] [12345] [GG0000] ["},
        {"[[FF0000]a]", "[{FF0000FF}a]"},
        {"one\ntwo\n", "one|two|"},
        {"안녕 [FF0000]世界", "안녕 {FF0000FF}世界"},
    };
    for (const auto& [text, seen] : cases)
        EXPECT_EQ(Seen(LayOut(text, {})), seen) << text;
    EXPECT_EQ(Seen(LayOut("[FF0000]typed[-]", {.tags = false})), "[FF0000]typed[-]");
    // If each bracket searched the whole rest for its partner, the work would grow with the square
    // of the length.
    EXPECT_EQ(LayOut(std::string(300'000, '['), {}).letters.size(), 300'000u) << "in a moment";
}

/// Whatever a player writes, and wherever it stands: all of it is seen, and nothing else changes.
TEST(TextLayoutTest, PlayersTextsShowLetterByLetter) {
    // Besides whole tags there are pieces that become one between brackets: "-" turns into [-],
    // and "00FF00FF" into a colour.
    const char* const texts[] = {
        "[FF0000]red[-]", "[url=Ann]Ann[/url]", "[url=Ann", "]", "-",          "/url", "url=Ann",
        "decade",         "00FF00FF",           "[[-]]",    "[", "안녕 [세계]"};
    const auto seen = [](const std::string& text) { return Seen(LayOut(text, {})); };
    for (const std::string text : texts) {
        const std::string shown = AsWritten(text);
        EXPECT_EQ(seen(shown), text);
        EXPECT_EQ(seen("[" + shown + "]"), "[" + text + "]");
        // The text stands inside a tag and between tags, and the tags around it must still work.
        EXPECT_EQ(seen("[FF0000][url=" + shown + "]" + shown + "[/url]>[-] [12:30]"),
                  "<" + text + ":{FF0000FF}" + text + ">>{} [12:30]");
        // Lines that were split are laid out a second time, so the protection has to outlast the
        // splitting.
        for (const std::string& line : SplitLines(shown + " [url=" + shown + "]" + shown, {}))
            EXPECT_EQ(seen(line), text + " <" + text + ":" + text + ">");
    }
    EXPECT_EQ(seen("[url=" + AsWritten("Ann\x01\x02") + "]Ann"), "<Ann:Ann>") << "nobody has our marks";
    // A name may not begin a new line, so its break becomes a space; the variant for several lines
    // keeps the break.
    EXPECT_EQ(seen(AsWritten("one\ntwo")), "one two");
    EXPECT_EQ(seen(LinesAsWritten("one\n[-]two")), "one|[-]two");
}

TEST(TextLayoutTest, LinesBreakBetweenWordsAndHanLetters) {
    // Han letters are equally wide, so one of them measures the line; the spare pixel below keeps
    // rounding from pushing out the last.
    const float letter = LayOut("世", {.fontSize = 20}).Width();
    // The space at a break stays on the upper line. A Korean word moves down whole if it fits into
    // a line, and is cut between letters if it does not.
    const struct {
        const char* text;
        float letters; // that fit into a line
        const char* seen;
    } cases[] = {
        {"世界世界世界", 4, "世界世界|世界"},
        {"世界世界。世", 4, "世界世|界。世"}, // a full stop never begins a line
        {"안녕하세요 세계", 6, "안녕하세요 |세계"},
        {"안녕하세요세계", 4, "안녕하세|요세계"},
    };
    for (const auto& [text, letters, seen] : cases)
        EXPECT_EQ(Seen(LayOut(text, {.fontSize = 20, .width = letter * letters + 1})), seen);
}

class LabelTest : public ScreenTest {
protected:
    void SetUp() override {
        ScreenTest::SetUp();
        label = Create("label", screen).Add<Label>();
        // PlaceOf counts from this corner, which is why the test of links adds just the middle of
        // the screen, 640 and 360.
        label->SetPivot(Pivot::TopLeft);
    }
    Ref<Label> label;
};

TEST_F(LabelTest, ATooLargeTextShrinksIsCutOrGrows) {
    label->SetText("a few words that need some room to stand in");
    const Vec2 whole = label->TextSize();
    EXPECT_EQ(label->Width(), int(std::ceil(whole.x))) << "without a size it is as large as its text";

    label->SetSize(150, 60);
    // With a size set, the text is first made smaller until it fits.
    EXPECT_LE(label->TextSize().x, 150);
    EXPECT_LE(label->TextSize().y, 60 + label->LineHeight() - 1);
    EXPECT_LT(label->LineHeight(), whole.y);

    label->SetOverflow(Label::Clamp);
    // Clamped text keeps its full letter size and is cut instead; two lines are what fits here.
    EXPECT_EQ(label->LineHeight(), whole.y);
    EXPECT_EQ(label->TextSize().y, 2 * whole.y);

    label->SetOverflow(Label::Grow);
    EXPECT_GT(label->Height(), 60);
    EXPECT_EQ(label->Height(), int(std::ceil(label->TextSize().y)));
    // Growing follows the lines that are shown, so one line brings the height back to that of the
    // unbroken text.
    label->SetMostLines(1);
    EXPECT_EQ(label->Height(), int(std::ceil(whole.y)));
}

TEST_F(LabelTest, PointsLeadToLinksAndLettersAndBack) {
    label->SetText("see [url=x]here[/url]\nand [url=y]there");
    // A little right of and above the letter's corner, to land inside it. LinkAt takes places of
    // the screen, LetterAt those of the label.
    const auto at = [&](int letter) { return Vec2(640, 360) + label->PlaceOf(letter) + Vec2(2, 5); };
    EXPECT_EQ(label->LinkAt(at(1)), "");
    EXPECT_EQ(label->LinkAt(at(4)), "x");
    EXPECT_EQ(label->LinkAt(at(7)), "x");
    EXPECT_EQ(label->LinkAt(at(9)), "");
    EXPECT_EQ(label->LinkAt(at(13)), "y");
    EXPECT_EQ(label->LinkAt({5, 5}), "");
    // Tags do not count but the line break does: it is letter 8, and "and" begins at 9. Number 18
    // is the place behind the last letter.
    for (int letter : {0, 5, 8, 9, 13, 18})
        EXPECT_EQ(label->LetterAt(label->PlaceOf(letter) + Vec2(2, 5)), letter);
    EXPECT_EQ(label->Text(), "see [url=x]here[/url]\nand [url=y]there");
}

} // namespace
