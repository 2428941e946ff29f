#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// What a text has to keep to. Lengths are in the units of its letter size.
struct TextFrame {
    int fontSize = 24;
    float width = 0, height = 0; // 0: no limit
    float spacing = 0;           // between letters
    int mostLines = 0;           // 0: no limit
    bool shrinks = false;        // smaller letters until it fits; otherwise what does not fit is left out
    bool tags = true;
};

/// A text with its tags read, its lines broken and its letters placed.
struct TextLayout {
    struct Letter {
        char32_t code;
        uint16_t color; // of `colors`; 0 is the text's own
        uint16_t link;  // of `links`; 0 is none
        float x;        // where the pen stands, from the line's start
        float advance;
    };
    struct Line {
        int first, count; // letters; a line break belongs to none
        float width;
    };

    std::vector<Letter> letters;
    std::vector<Line> lines; // at least one
    std::vector<Color> colors{Color{}};
    std::vector<std::string> links{{}};
    float size = 0, lineHeight = 0;

    float Width() const; // of the widest line
    float Height() const { return lineHeight * float(lines.size()); }
};

TextLayout LayOut(std::string_view text, const TextFrame& frame);

/// What a player has written, to be shown letter by letter wherever it stands in another text: it colours nothing,
/// makes no link and begins no line. Works within [url=...] as well. Only for showing, never to be compared or sent.
std::string AsWritten(std::string_view text);
/// The same for what may have several lines, such as letters and notices.
std::string LinesAsWritten(std::string_view text);

/// The lines of a text as texts that keep their colours and links each by itself.
std::vector<std::string> SplitLines(std::string_view text, const TextFrame& frame);
/// How many lines like those of a layout the frame has room for.
int LinesThatFit(const TextLayout& layout, const TextFrame& frame);

} // namespace engine
