/*
 * Lays out a text with bracket tags as placed letters in lines, and writes such lines as tagged
 * texts again. LayOut reads letters, colours and links once, then may break the same letters into
 * lines several times while it looks for a size that fits; each pass sets positions and lines
 * anew. The functions for written text put unseen marks beside brackets, which keep the tag reader
 * from seeing a tag there and are dropped when the letters are read. SplitLines builds on LayOut
 * and has to put those marks back.
 */
#include "engine/ui/TextLayout.h"

#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "engine/draw/Font.h"

namespace engine {
namespace {

// Shrinking ends here even if the text still doesn't fit; what is too much is then cut off by
// lines.
constexpr int SmallestSize = 8;
// Counts both brackets. With no closing one within this length, the opening bracket is a plain
// letter.
constexpr size_t LongestTag = 256;

/// Brackets that are plain letters have a mark on their inner side, which is never seen itself.
constexpr char AfterOpening = 1, BeforeClosing = 2;

bool IsMark(char letter) {
    return letter == AfterOpening || letter == BeforeClosing;
}

/// Where the tag closes that a text starts with.
size_t FindEnd(std::u32string_view text) {
    // The text starts with an opening bracket, so a closing one is found at 1 or later and `end -
    // 1` stays in range.
    size_t end = text.find(U']');
    while (end != text.npos && text[end - 1] == BeforeClosing)
        end = text.find(U']', end + 1);
    return end;
}

/// The value of six or eight hexadecimal digits, as a colour.
std::optional<Color> ReadColor(std::u32string_view digits) {
    if (digits.size() != 6 && digits.size() != 8)
        return {};
    // Six digits leave the last channel at 255, which is opaque.
    int channels[4] = {0, 0, 0, 255};
    for (size_t i = 0; i < digits.size(); ++i) {
        char32_t digit = digits[i];
        int value = digit >= '0' && digit <= '9'   ? int(digit - '0')
                    : digit >= 'a' && digit <= 'f' ? int(digit - 'a') + 10
                    : digit >= 'A' && digit <= 'F' ? int(digit - 'A') + 10
                                                   : -1;
        if (value < 0)
            return {};
        // The first digit of a pair sets the channel, the second adds to it: "8C" gives 8 * 16 =
        // 128, then 128 + 12 = 140.
        channels[i / 2] = i % 2 ? channels[i / 2] + value : value * 16;
    }
    return Color::Bytes(channels[0], channels[1], channels[2], channels[3]);
}

/// Reads the tags of a text on its way.
class TagReader {
public:
    explicit TagReader(TextLayout& layout) : layout(layout) {}

    /// The length of the tag that the text starts with; 0 when it starts with none.
    size_t Read(std::u32string_view text) {
        if (text.empty() || text[0] != '[')
            return 0;
        size_t end = FindEnd(text.substr(0, LongestTag));
        if (end == text.npos || !Take(text.substr(1, end - 1)))
            return 0;
        return end + 1;
    }
    uint16_t Color() const { return colors.empty() ? 0 : colors.back(); }
    uint16_t Link() const { return link; }

private:
    // Colours nest, so "[-]" returns to the one before and does nothing when none is open. Links
    // don't: a new one replaces the last, and "[/url]" ends it. A tag that is refused here stays
    // in the text as plain letters.
    bool Take(std::u32string_view tag) {
        if (tag == U"-") {
            if (!colors.empty())
                colors.pop_back();
        } else if (tag == U"/url") {
            link = 0;
        } else if (tag.starts_with(U"url=")) {
            std::string goal = FromCodepoints(tag.substr(4));
            // The goal may have come through AsWritten; without its marks it is again what was
            // meant.
            std::erase_if(goal, IsMark);
            link = Keep(layout.links, std::move(goal));
        } else if (std::optional<engine::Color> color = ReadColor(tag)) {
            colors.push_back(Keep(layout.colors, *color));
        } else {
            return false;
        }
        return true;
    }
    // Both lists start with an entry for "none", so the first item kept gets 1. Once index 65535
    // is taken, further items get 0, which is the text's own colour or no link.
    template <class T> static uint16_t Keep(std::vector<T>& list, T item) {
        if (list.size() > UINT16_MAX)
            return 0;
        list.push_back(std::move(item));
        return uint16_t(list.size() - 1);
    }

    TextLayout& layout;
    std::vector<uint16_t> colors;
    uint16_t link = 0;
};

void ReadLetters(std::string_view text, bool tags, TextLayout& layout) {
    std::u32string codes = Codepoints(text);
    std::u32string_view rest = codes;
    TagReader reader(layout);
    while (!rest.empty()) {
        if (size_t length = tags ? reader.Read(rest) : 0) {
            rest.remove_prefix(length);
            continue;
        }
        // Tabs become blanks. Other control characters are dropped, and the marks with them; only
        // line breaks stay.
        char32_t code = rest[0] == '\t' ? ' ' : rest[0];
        rest.remove_prefix(1);
        if (code >= ' ' || code == '\n')
            layout.letters.push_back({code, reader.Color(), reader.Link(), 0, 0});
    }
}

/// Whether a text would be a tag if it stood in brackets.
bool NamesTag(std::string_view text) {
    return text == "-" || text == "/url" || text.starts_with("url=") || ReadColor(Codepoints(text));
}

/// Chinese and Japanese break between any two letters.
bool BreaksAnywhere(char32_t code) {
    return (code >= 0x2E80 && code < 0xA4D0) || (code >= 0xF900 && code < 0xFB00) ||
           (code >= 0xFF00 && code < 0xFFF0) || (code >= 0x20000 && code < 0x40000);
}

/// Whether a line may end between two letters.
bool MayBreak(char32_t before, char32_t after) {
    static constexpr std::u32string_view NeverFirst = U" ,.!?:;)]}、。，．！？：；）］｝」』】》〉ー…";
    static constexpr std::u32string_view NeverLast = U"([{（［｛「『【《〈";
    if (NeverFirst.find(after) != NeverFirst.npos || NeverLast.find(before) != NeverLast.npos)
        return false;
    // A blank never starts a line, so in a run of blanks the break comes after the last one.
    return before == ' ' || BreaksAnywhere(before) || BreaksAnywhere(after);
}

/// Puts the letters into lines of at most `width`; all but those of a word that is wider by itself end
/// between words.
void BreakLines(TextLayout& layout, float size, const TextFrame& frame) {
    Font& font = Font::Present();
    layout.size = size;
    layout.lineHeight = font.LineHeight() * size;
    layout.lines.clear();

    int count = int(layout.letters.size()), start = 0, lastBreak = 0;
    float x = 0;
    // The line keeps its blanks in `count` but not in `width`. `next` lies one past `end` where a
    // line break is skipped.
    auto endLine = [&](int end, int next) {
        int last = end; // blanks at the end take no room
        while (last > start && layout.letters[last - 1].code == ' ')
            --last;
        float width = last > start ? layout.letters[last - 1].x + layout.letters[last - 1].advance : 0;
        layout.lines.push_back({start, end - start, width});
        start = lastBreak = next;
        x = 0;
    };
    for (int i = 0; i < count; ++i) {
        TextLayout::Letter& letter = layout.letters[i];
        if (letter.code == '\n') {
            letter.x = x;
            letter.advance = 0;
            endLine(i, i + 1);
            continue;
        }
        // Spacing and kerning stand only between letters of the same line, so each line starts at
        // 0.
        if (i > start) {
            if (MayBreak(layout.letters[i - 1].code, letter.code))
                lastBreak = i;
            x += frame.spacing + font.Kerning(layout.letters[i - 1].code, letter.code) * size;
        }
        letter.advance = font.Advance(letter.code) * size;
        letter.x = x;
        x += letter.advance;
        // The 0.01 allows for rounding. A blank may stick out, as it takes no room at the end. The
        // first letter of a line stays however wide it is, or the loop would never get past it.
        if (frame.width > 0 && x > frame.width + 0.01f && letter.code != ' ' && i > start) {
            int end = lastBreak > start ? lastBreak : i;
            endLine(end, end);
            // Goes back so that the letters after the break are placed anew from 0: if letter 5 is
            // too far out and the last break was at 3, the loop goes on with 3.
            i = end - 1;
        }
    }
    // An empty text gets its one line here, and a text that ends with a line break an empty last
    // one.
    endLine(count, count);
}

bool Fits(const TextLayout& layout, const TextFrame& frame) {
    if (int(layout.lines.size()) > LinesThatFit(layout, frame) || (frame.height > 0 && layout.size > frame.height))
        return false;
    // A word that had to be cut in half is too wide.
    for (size_t i = 1; i < layout.lines.size(); ++i) {
        // After a final line break this lies past the last letter, hence the check of the size.
        size_t first = layout.lines[i].first;
        if (first < layout.letters.size() && layout.letters[first - 1].code != '\n' &&
            !MayBreak(layout.letters[first - 1].code, layout.letters[first].code))
            return false;
    }
    return true;
}

} // namespace

int LinesThatFit(const TextLayout& layout, const TextFrame& frame) {
    int most = frame.mostLines > 0 ? frame.mostLines : INT32_MAX;
    // With size 20, line height 25 and height 70 it is 1 + 50 / 25 = 3 lines, though three full
    // line heights would take 75. A height below the letter size still gives one line, which is
    // why Fits compares the two itself.
    if (frame.height > 0) // the first line needs room for its letters only
        most = std::min(most, ToInt(1 + std::max(0.f, frame.height - layout.size) / layout.lineHeight));
    return most;
}

float TextLayout::Width() const {
    float widest = 0;
    for (const Line& line : lines)
        widest = std::max(widest, line.width);
    return widest;
}

TextLayout LayOut(std::string_view text, const TextFrame& frame) {
    TextLayout layout;
    ReadLetters(text, frame.tags, layout);
    int size = std::max(1, frame.fontSize);
    BreakLines(layout, float(size), frame);

    if (frame.shrinks && !Fits(layout, frame) && size > SmallestSize) {
        int fits = SmallestSize, tooLarge = size;
        // `tooLarge` is known not to fit. If 18 is the largest size that fits, 24 leads over 16,
        // 20, 18 and 19 to 18.
        while (tooLarge - fits > 1) {
            int middle = (fits + tooLarge) / 2;
            BreakLines(layout, float(middle), frame);
            (Fits(layout, frame) ? fits : tooLarge) = middle;
        }
        // The last size tried may have been one too large, so the lines are broken once more.
        BreakLines(layout, float(fits), frame);
    }

    // Only lines are cut; `letters` still holds those of the lines left out.
    if (int most = LinesThatFit(layout, frame); int(layout.lines.size()) > most)
        layout.lines.resize(most);
    return layout;
}

std::string LinesAsWritten(std::string_view text) {
    std::string letters(text);
    // Marks already there go first, so a text that passes through twice gets each mark only once.
    std::erase_if(letters, IsMark);
    // The caller may put brackets around the whole text: a name "-" shown as "[-]" would otherwise
    // end a colour.
    std::string shown = NamesTag(letters) ? std::string{AfterOpening} : "";
    for (const char letter : letters) {
        if (letter == ']')
            shown += BeforeClosing;
        shown += letter;
        if (letter == '[')
            shown += AfterOpening;
    }
    return shown;
}

std::string AsWritten(std::string_view text) {
    return Replace(LinesAsWritten(text), "\n", " ");
}

static std::string ColorTag(const Color& color) {
    // Two brackets, eight digits and the closing zero.
    char tag[11];
    std::snprintf(tag, sizeof tag, "[%08X]", ToBytes(color));
    return tag;
}

std::vector<std::string> SplitLines(std::string_view text, const TextFrame& frame) {
    // Without these limits no line is cut and the letters keep their size; the width still breaks
    // the lines.
    TextFrame endless = frame;
    endless.height = 0;
    endless.mostLines = 0;
    endless.shrinks = false;
    const TextLayout layout = LayOut(text, endless);

    std::vector<std::string> lines;
    for (const TextLayout::Line& line : layout.lines) {
        std::string& tagged = lines.emplace_back();
        // Each line starts with nothing open, so a colour or link that runs over several lines is
        // opened in each and closed at its end.
        uint16_t color = 0, link = 0;
        for (const TextLayout::Letter& letter : std::span(layout.letters).subspan(line.first, line.count)) {
            if (std::exchange(link, letter.link) != letter.link)
                tagged += letter.link ? "[url=" + AsWritten(layout.links[letter.link]) + "]" : "[/url]";
            // An open colour is closed before the next begins, because colours nest; a new link
            // simply replaces the old one.
            if (const uint16_t before = std::exchange(color, letter.color); before != letter.color)
                tagged += (before ? "[-]" : "") + (letter.color ? ColorTag(layout.colors[letter.color]) : "");
            tagged += FromCodepoints({&letter.code, 1});
            // A bracket that got this far was plain, but its mark was dropped in reading; without
            // a new one it could be taken for a tag next time.
            if (letter.code == '[')
                tagged += AfterOpening;
        }
        tagged += std::string(link ? "[/url]" : "") + (color ? "[-]" : "");
    }
    return lines;
}

} // namespace engine
