/*
 * Lets a colour be chosen from a field, white to full hue across and darker downwards, beside a
 * strip of hues. A touch moves the hue or the mark and derives the colour from them, while a
 * colour set from outside is turned back into both by MarkValue. Either way Take stores it and
 * calls the listeners only on a real change.
 */
#include "engine/ui/ColorPicker.h"

#include "engine/scene/Description.h"

namespace engine {
namespace {

constexpr float StripWidth = 32, Gap = 20;
constexpr int Columns = 24, Rows = 16; // where colours are measured; they blend between

// Hues lie on a circle from 0 to 1, so the shorter way round counts. At 1/6 red and green both
// reach 2 - 1 = 1, and blue, half a circle away, gets 2 - 3 = -1, held at 0: yellow.
Color HueAt(float place) {
    const auto channel = [&](float hue) { // full within a sixth around its own hue, gone beyond a third
        const float way = std::abs(place - hue);
        return Clamp01(2 - 6 * std::min(way, 1 - way));
    };
    return {channel(0), channel(1 / 3.f), channel(2 / 3.f), 1};
}

// Hue 0 at (0.5, 0.5) first gives (1, 0.5, 0.5), then (0.5, 0.25, 0.25).
Color ColorAt(float hue, const Vec2& place) {
    return Lerp(Lerp({1, 1, 1, 1}, HueAt(hue), place.x), {0, 0, 0, 1}, place.y);
}

/// Of a colour that is not grey.
float HueOf(const Color& color, float highest, float span) {
    // The highest channel picks a third of the circle, and the other two say how far to either
    // side. (1, 0, 0.5) gives -0.5, which wraps to 5.5 and ends as about 0.917.
    const float sixths = color.r == highest   ? (color.g - color.b) / span
                         : color.g == highest ? 2 + (color.b - color.r) / span
                                              : 4 + (color.r - color.g) / span;
    return (sixths < 0 ? sixths + 6 : sixths) / 6;
}

} // namespace

void ColorPicker::SetValue(const Color& color) {
    if (value == color)
        return;
    Take(color);
    MarkValue();
}

/// Grey has no hue of its own: the strip keeps the one that it shows.
void ColorPicker::MarkValue() {
    const float highest = std::max({value.r, value.g, value.b}), span = highest - std::min({value.r, value.g, value.b});
    // Undoes ColorAt: (0.5, 0.25, 0.25) has highest 0.5 and span 0.25, so the mark is (0.5, 0.5).
    // Black would divide by zero and goes to the left edge instead.
    mark = {highest > 0 ? span / highest : 0, 1 - highest};
    if (span > 0)
        hue = HueOf(value, highest, span);
    if (swatch)
        swatch->SetTint(value);
    Changed();
}

void ColorPicker::Take(const Color& color) {
    Changed();
    if (swatch)
        swatch->SetTint(color);
    // The new colour is stored before the call, so listeners read it already, and one that sets
    // the same colour again goes no deeper.
    if (std::exchange(value, color) != color)
        changed();
}

Vec2 ColorPicker::FieldSize() const {
    return {float(Width()) - StripWidth - Gap, Height()};
}

void ColorPicker::FollowTouch() {
    const Vec4 box = Bounds();
    const Vec2 point = PointOn(Object(), LastTouch());
    // Places count downwards from the top left while the widget's y goes up, hence the subtraction
    // from the top edge. The lower limit of 1 keeps a widget too narrow for a field from dividing
    // by zero or less.
    const Vec2 place = Vec2(point.x - box.x, box.w - point.y) / glm::max(FieldSize(), Vec2(1));
    if (onStrip)
        hue = Clamp01(place.y);
    else
        mark = glm::clamp(place, Vec2(0), Vec2(1));
    Take(ColorAt(hue, mark));
}

void ColorPicker::TouchPressed(bool down) {
    if (!down)
        return;
    // Decided once as the finger comes down, so a drag that strays off the strip still moves the
    // hue. The border is the middle of the gap.
    onStrip = PointOn(Object(), LastTouch()).x > Bounds().x + FieldSize().x + Gap / 2;
    FollowTouch();
}

void ColorPicker::Created() {
    // The callback belongs to the touch area, so it holds a reference and checks that the picker
    // is still there and running.
    Object().GetOrAdd<TouchArea>().dragged = [picker = Ref<ColorPicker>(this)](const Vec2&) {
        if (picker && picker->Running())
            picker->FollowTouch();
    };
    MarkValue();
}

Ref<Texture> ColorPicker::Wears() const {
    return Texture::Plain();
}

void ColorPicker::Fill(std::vector<QuadVertex>& quads) {
    const Vec4 box = Bounds();
    const Vec2 field = FieldSize();
    const float strip = box.z - StripWidth;
    const auto blend = [&](const Vec4& cell,
                           const std::array<Color, 4>& corners) { // from the lower left one, leftwards up
        // The quad is added plain, then its corners, the last four in the list, get their own
        // colours for the renderer to blend.
        AddQuad(quads, cell, {0, 0, 1, 1}, {});
        for (size_t i = 0; i < corners.size(); ++i) {
            Color color = corners[i];
            color.a = Alpha();
            quads[quads.size() - corners.size() + i].color = VertexColor(color);
        }
    };
    for (int row = 0; row < Rows; ++row)
        for (int column = 0; column < Columns; ++column) {
            const Vec2 from = Vec2(column, row) / Vec2(Columns, Rows),
                       to = Vec2(column + 1, row + 1) / Vec2(Columns, Rows);
            blend({box.x + from.x * field.x, box.w - to.y * field.y, box.x + to.x * field.x, box.w - from.y * field.y},
                  {ColorAt(hue, {from.x, to.y}), ColorAt(hue, from), ColorAt(hue, {to.x, from.y}), ColorAt(hue, to)});
        }
    constexpr int hues = 6; // between them two channels stand still
    // The channels of HueAt bend only at sixths, so six blended cells show the strip without
    // error.
    for (int i = 0; i < hues; ++i) {
        const Color above = HueAt(float(i) / hues), below = HueAt(float(i + 1) / hues);
        blend({strip, box.w - field.y * float(i + 1) / hues, box.z, box.w - field.y * float(i) / hues},
              {below, above, above, below});
    }
    const Vec2 chosen(box.x + mark.x * field.x, box.w - mark.y * field.y);
    const Vec2 onStripNow(strip + StripWidth / 2, box.w - hue * field.y);
    // Painted from large to small, each over the last: for the mark, black reaches 8 from its
    // middle, white 7 and the chosen colour 5.
    const std::pair<float, Color> frames[] = {{3, {0, 0, 0, Alpha()}}, {2, {1, 1, 1, Alpha()}}, {0, {}}};
    for (const auto& [rim, color] : frames) {
        const Vec2 half = Vec2(5) + rim, wide = Vec2(StripWidth / 2, 4) + rim;
        AddQuad(quads, {chosen - half, chosen + half}, {0, 0, 1, 1}, rim > 0 ? color : value);
        AddQuad(quads, {onStripNow - wide, onStripNow + wide}, {0, 0, 1, 1}, rim > 0 ? color : HueAt(hue));
    }
}

DESCRIBE(ColorPicker, Widget, value, swatch, changed);

} // namespace engine
