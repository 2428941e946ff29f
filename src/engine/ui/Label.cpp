/*
 * Turns a text and its settings into quads of letters, and answers where letters, lines and links
 * lie. All of it rests on one cached TextLayout, which Layout builds from Room when first needed
 * and which changes of text, style or size throw away. LineStart places each line in the label's
 * box by the pivot; drawing, hit tests and caret places all go through it, so they agree with each
 * other. Fill picks the passes for the effect, and FillLetters writes the quads.
 */
#include "engine/ui/Label.h"

#include "engine/draw/Font.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/TouchArea.h"

namespace engine {
namespace {

/// How far bold letters reach beyond plain ones, as a share of their size. A whole pixel is too much for small ones.
constexpr float BoldRim = 0.02f;

} // namespace

// A size of 0 sets no limit, so a new label takes its measure from its text.
Label::Label() {
    FollowPixels();
    SetSize(0, 0);
}

// Defined here, where TextLayout is complete; the header only declares it, and the unique_ptr has
// to delete it.
Label::~Label() = default;

// An equal value returns early and so keeps the layout, which makes it cheap to set the same thing
// in each frame.
template <class T> void Label::Set(T& field, const T& value) {
    if (field == value)
        return;
    field = value;
    TextChanged();
}

void Label::SetText(std::string_view text) {
    if (this->text == text)
        return;
    this->text = text;
    TextChanged();
}

void Label::SetFontSize(int size) {
    Set(fontSize, std::max(1, size));
}

void Label::SetOverflow(Overflow overflow) {
    Set(this->overflow, overflow);
}

void Label::SetMostLines(int lines) {
    Set(mostLines, lines);
}

void Label::SetTags(bool on) {
    Set(tags, on);
}

void Label::SetEffect(Effect effect) {
    Set(this->effect, effect);
}

void Label::SetEffectColor(const Color& color) {
    Set(effectColor, color);
}

void Label::SetEffectDistance(const Vec2& distance) {
    Set(effectDistance, distance);
}

void Label::SetGradient(const Color& top, const Color& bottom) {
    Set(gradientTop, top);
    Set(gradientBottom, bottom);
    Set(gradient, true);
}

// Line breaks and shrinking depend on the size.
void Label::SizeChanged() {
    layout.reset();
}

void Label::Hidden() {
    Widget::Hidden();
    layout.reset();
}

void Label::TextChanged() {
    layout.reset();
    Changed();
}

// Asks Widget for the size, not the label's own Width and Height: those may call Layout, which
// calls this, and would recurse without end. A growing label passes height 0, for no limit.
TextFrame Label::Room() const {
    TextFrame frame;
    frame.fontSize = fontSize;
    frame.width = float(Widget::Width());
    frame.height = overflow == Grow ? 0 : float(Widget::Height());
    frame.spacing = spacing;
    frame.mostLines = mostLines;
    frame.shrinks = overflow == Shrink;
    frame.tags = tags;
    return frame;
}

// The reference holds only until the next change drops the layout, so don't keep it across a
// setter.
const TextLayout& Label::Layout() const {
    if (!layout)
        layout = std::make_unique<TextLayout>(LayOut(text, Room()));
    return *layout;
}

std::vector<std::string> Label::SplitLines(std::string_view text) const {
    return engine::SplitLines(text, Room());
}

int Label::LinesThatFit() const {
    return engine::LinesThatFit(Layout(), Room());
}

// Rounded up, so that a fraction of a unit at the end of the text still has room.
int Label::Width() const {
    return Widget::Width() > 0 ? Widget::Width() : ToInt(std::ceil(Layout().Width()));
}

int Label::Height() const {
    return Widget::Height() > 0 && overflow != Grow ? Widget::Height() : ToInt(std::ceil(Layout().Height()));
}

Vec2 Label::TextSize() const {
    return {Layout().Width(), Layout().Height()};
}

float Label::LineHeight() const {
    return Layout().lineHeight;
}

// The pivot's column and row give 0, a half or 1 of the spare room to the left and above. A line
// of 120 in a box of 200 starts 40 from the left when centred. Each line has its own spare width,
// but all share one spare height, which is negative when the text is higher than the box; a
// centred one then sticks out equally at both ends.
Vec2 Label::LineStart(int line) const {
    const TextLayout& text = Layout();
    const Vec4 box = Bounds();
    const float right = float(int(Pivot()) % 3) / 2, down = float(int(Pivot()) / 3) / 2;
    const float spareWidth = box.z - box.x - text.lines[line].width, spareHeight = box.w - box.y - text.Height();
    return {box.x + spareWidth * right, box.w - spareHeight * down - float(line + 1) * text.lineHeight};
}

Ref<Texture> Label::Wears() const {
    return Font::Present().Page();
}

void Label::Fill(std::vector<QuadVertex>& quads) {
    if (text.empty())
        return;
    // The rim has the letter's own colour here. At size 24 and a scale of 1 it is 0.48 of a pixel.
    if (effect == Bold)
        return FillLetters(quads, Vec2(0), Layout().size * BoldRim * PixelScale(), nullptr);
    // Goes in before the text, to lie beneath it. A positive distance means down, while y grows
    // upwards.
    if (effect == Shadow)
        FillLetters(quads, Vec2(effectDistance.x, -effectDistance.y), 0, &effectColor);
    // In whole pixels, at least one. A distance of 1 at scale 2 gives 2; with letters of size 24
    // that is 32 against 48 in the test below, so a black outline takes a single pass.
    const float rim = effect == Outline ? std::max(1.f, std::round(effectDistance.x * PixelScale())) : 0;
    // A thin black one hardly reaches the next letter, so that it need not lie beneath them all.
    if (effectColor == Color{0, 0, 0, 1} && rim * 16 <= Layout().size * PixelScale())
        return FillLetters(quads, Vec2(0), rim, nullptr);
    if (rim > 0)
        FillLetters(quads, Vec2(0), rim, &effectColor);
    FillLetters(quads, Vec2(0), 0, nullptr);
}

/// Every letter once: in its own colour, or all in one below the text.
void Label::FillLetters(std::vector<QuadVertex>& quads, const Vec2& shift, float outline, const Color* single) {
    const TextLayout& text = Layout();
    Font& font = Font::Present();
    const float scale = PixelScale();
    // Glyphs are drawn at a whole number of pixels, and their quads must match that size rather
    // than the one laid out: 15 at scale 1.5 is 22.5, becomes 23, and unit is 15.33. Foot lifts
    // the pen from the lower edge of the line so that the ascent ends at its top.
    const int pixels = std::max(1, ToInt(std::round(text.size * scale)));
    const float unit = float(pixels) / scale, foot = text.lineHeight - font.Ascent() * text.size;

    for (size_t line = 0; line < text.lines.size(); ++line) {
        const Vec2 start = LineStart(int(line)) + Vec2(0, foot) + shift;
        for (int i = 0; i < text.lines[line].count; ++i) {
            const TextLayout::Letter& letter = text.letters[text.lines[line].first + i];
            const Glyph& glyph = font.Picture(letter.code, pixels, outline, !single && effect != Bold);
            if (glyph.Empty())
                continue;
            // Colour 0 stands for no tag, and takes the tint.
            Color color = letter.color ? text.colors[letter.color] : Color{Tint().r, Tint().g, Tint().b, 1};
            // Keeps the letter's alpha, so that a half seen letter has a half seen shadow or
            // outline.
            if (single)
                color = {single->r, single->g, single->b, single->a * color.a};
            color.a *= Alpha();

            // Moves the pen to the nearest whole pixel, so that the glyph's pixels fall on those
            // of the screen and stay sharp.
            const Vec2 pen = glm::round((start + Vec2(letter.x, 0)) * scale) / scale;
            const Vec2 low = pen + glyph.low * unit, high = pen + glyph.high * unit;
            AddQuad(quads, Vec4(low, high), Vec4(glyph.uvLow.x, glyph.uvHigh.y, glyph.uvHigh.x, glyph.uvLow.y), color);
            // Recolours the four corners just added. Height counts from the foot in parts of the
            // size: 5 above it at size 20 is 0.25.
            if (gradient && !single)
                for (QuadVertex& corner : std::span(quads).last(4))
                    corner.color = VertexColor(color * GradientAt((corner.position.y - start.y) / text.size));
        }
    }
}

/// Between the foot of a letter, 0, and its head, 1.
Color Label::GradientAt(float height) const {
    return Lerp(gradientBottom, gradientTop, height);
}

int Label::LineAt(float y) const {
    const TextLayout& text = Layout();
    const float top = LineStart(0).y + text.lineHeight;
    return std::clamp(ToInt(std::floor((top - y) / text.lineHeight)), 0, int(text.lines.size()) - 1);
}

std::string Label::LinkAt(const Vec2& screen) const {
    const TextLayout& text = Layout();
    const Vec2 point = PointOn(Object(), screen);
    const int at = LineAt(point.y);
    const Vec2 way = point - LineStart(at);
    // LineAt clamps, so a point outside the text still gets a line and must be turned away here.
    if (way.y < 0 || way.y > text.lineHeight)
        return {};
    const TextLayout::Line& line = text.lines[at];
    // Spacing counts as part of the letter before it, so a link has no dead gaps between its
    // letters.
    for (int i = line.first; i < line.first + line.count; ++i)
        if (const auto& letter = text.letters[i]; way.x >= letter.x && way.x < letter.x + letter.advance + spacing)
            return text.links[letter.link];
    return {};
}

int Label::LetterAt(const Vec2& place) const {
    const TextLayout& text = Layout();
    const int at = LineAt(place.y);
    const float x = place.x - LineStart(at).x;
    const TextLayout::Line& line = text.lines[at];
    int letter = line.first;
    // Passes a letter once x is beyond its middle: one at 10 with an advance of 8 gives the gap
    // before it for x = 13 and the one after it for 15. Past the end of the line, the result is
    // the gap behind its last letter.
    while (letter < line.first + line.count && x > text.letters[letter].x + text.letters[letter].advance / 2)
        ++letter;
    return letter;
}

Vec2 Label::PlaceOf(int letter) const {
    const TextLayout& text = Layout();
    int at = int(text.lines.size()) - 1;
    // From the last line upwards, so that a letter that begins a line is found there and not at
    // the end of the line before.
    while (at > 0 && text.lines[at].first > letter)
        --at;
    const TextLayout::Line& line = text.lines[at];
    const int last = line.first + line.count;
    if (letter < last)
        return LineStart(at) + Vec2(text.letters[std::max(letter, 0)].x, 0);
    // Behind the last letter of the line, or at its start when the line is empty.
    const float end = line.count > 0 ? text.letters[last - 1].x + text.letters[last - 1].advance : 0;
    return LineStart(at) + Vec2(end, 0);
}

std::vector<Vec4> Label::BoxesOf(int first, int end) const {
    const TextLayout& text = Layout();
    std::vector<Vec4> boxes;
    for (int at = 0; at < int(text.lines.size()); ++at) {
        const TextLayout::Line& line = text.lines[at];
        // The part of first to end, end excluded, that lies in this line. For 3 to 9 and a line of
        // letters 5 to 14, that is 5 to 8. An empty range gives no boxes.
        const int from = std::max(first, line.first), last = std::min(end, line.first + line.count) - 1;
        if (from > last)
            continue;
        const Vec2 start = LineStart(at);
        boxes.push_back({start.x + text.letters[from].x, start.y,
                         start.x + text.letters[last].x + text.letters[last].advance, start.y + text.lineHeight});
    }
    return boxes;
}

void Label::Describe(Description& d) {
    Widget::Describe(d);
    // These two are added by hand because their described names differ from those of the fields.
    d.Add<Label>("size", &Label::fontSize);
    d.Add<Label>("lines", &Label::mostLines);
    ADD_MEMBERS(d, Label, text, spacing, overflow, tags, effect, effectColor, effectDistance, gradient, gradientTop,
                gradientBottom);
}
REGISTER_COMPONENT(Label);

} // namespace engine
