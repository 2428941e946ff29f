/*
 * Builds the quads for one atlas picture. Fill divides the widget into columns and rows of spans,
 * cuts them to the filled part for straight fills, and adds a quad for each pair. Round fills are
 * cut afterwards by Sweep, from the finished quads. The setters report a change only when a value
 * really differs.
 */
#include "engine/ui/Sprite.h"

#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"

namespace engine {
namespace {

/// A stretch of the widget, and the part of the texture that it shows.
struct Span {
    float low, high, textureLow, textureHigh;
};

// Borders are measured in texels and used one to one as widget units.
struct Side {
    float length;        // of the widget
    float picture;       // texels
    float first, last;   // borders
    bool tiled, flipped; // the picture
};

/// One side of the widget in parts: a border, the inside once or repeated, the other border.
std::vector<Span> Divide(const Side& side) {
    constexpr float MostTiles = 200;
    const float borders = side.first + side.last;
    // Borders that do not fit shrink together: 10 and 10 on a length of 10 become 5 and 5, which
    // leaves no inside.
    const float shrink = borders > side.length ? side.length / borders : 1;
    const float low = side.first * shrink, high = side.length - side.last * shrink;
    const float inside = side.picture - borders;

    std::vector<Span> spans{{0, low, 0, side.first}};
    // An inside without texels would divide by zero, and one that needs 200 tiles or more is
    // stretched once instead, which bounds the number of quads.
    const bool repeats = side.tiled && inside > 0 && (high - low) / inside < MostTiles;
    const float step = repeats ? inside : high - low;
    const int tiles = repeats ? ToInt(std::ceil((high - low) / inside)) : 1;
    for (int i = 0; i < tiles; ++i) {
        // The last tile is cut, not squeezed. With a picture of 40, borders of 10 and a length of
        // 70, tiles start at 10, 30 and 50; the last ends at 60 and shows texels 10 to 20.
        const float start = low + step * float(i), end = std::min(start + step, high);
        if (end > start)
            spans.push_back({start, end, side.first, side.first + inside * (end - start) / step});
    }
    spans.push_back({high, side.length, side.picture - side.last, side.picture});
    // Mirrors the places and swaps the texture ends, so low stays below high, as Cut needs. On a
    // length of 70, the border at 0 to 10 moves to 60 to 70.
    if (side.flipped)
        for (Span& span : spans)
            span = {side.length - span.high, side.length - span.low, span.textureHigh, span.textureLow};
    return spans;
}

/// Leaves out what lies outside of two places.
void Cut(std::vector<Span>& spans, float low, float high) {
    for (Span& span : spans) {
        // The texture ends are worked out from the uncut span, so it is copied before its places
        // change. A span of 10 to 60 with texels 10 to 30, cut at 35, ends at texel 20.
        const Span whole = span;
        const float length = whole.high - whole.low;
        span.low = std::clamp(whole.low, low, high);
        span.high = std::clamp(whole.high, low, high);
        if (length <= 0)
            continue;
        span.textureLow = Lerp(whole.textureLow, whole.textureHigh, (span.low - whole.low) / length);
        span.textureHigh = Lerp(whole.textureLow, whole.textureHigh, (span.high - whole.low) / length);
    }
    std::erase_if(spans, [](const Span& span) { return span.high <= span.low; });
}

using Corners = std::vector<QuadVertex>;

QuadVertex Between(const QuadVertex& a, const QuadVertex& b, float part) {
    return {glm::mix(a.position, b.position, part), glm::mix(a.uv, b.uv, part), a.color};
}

/// The part of a convex shape on one side of a line through a point.
Corners Halve(const Corners& shape, const Vec2& point, const Vec2& side) {
    // Walks around the edges, keeps corners on the side that the vector points to, and adds a
    // point where an edge crosses the line. Distances of 3 and -1 put it 3/4 along the edge; as
    // the signs differ, the divisor is not zero.
    Corners kept;
    for (size_t i = 0; i < shape.size(); ++i) {
        const QuadVertex &a = shape[i], &b = shape[(i + 1) % shape.size()];
        const float fromA = glm::dot(Vec2(a.position) - point, side), fromB = glm::dot(Vec2(b.position) - point, side);
        if (fromA >= 0)
            kept.push_back(a);
        if ((fromA >= 0) != (fromB >= 0))
            kept.push_back(Between(a, b, fromA / (fromA - fromB)));
    }
    return kept;
}

/// Keeps what lies between the top and an angle, as the hand of a clock passes over it.
Corners Sweep(const Corners& quads, const Vec2& middle, float part, bool clockwise) {
    constexpr float Half = 3.14159265f;
    const auto hand = [&](float angle) {
        return Vec2(clockwise ? std::sin(angle) : -std::sin(angle), std::cos(angle));
    };
    const float end = part * 2 * Half;
    Corners swept;
    // Goes by half turns, because a sector of up to half a turn is what two half planes have in
    // common. For a clockwise quarter, after is (1, 0) and before is (0, 1), which keeps the upper
    // right.
    for (float from = 0; from < end; from += Half) {
        const Vec2 after = hand(from + Half / 2), before = hand(std::min(end, from + Half) - Half / 2);
        for (size_t i = 0; i + 3 < quads.size(); i += 4) {
            const Corners quad(quads.begin() + i, quads.begin() + i + 4);
            const Corners shape = Halve(Halve(quad, middle, after), middle, before);
            // Fans the shape out from its first corner into quads, repeating the last corner where
            // one is lacking: five corners give 0 1 2 3 and 0 3 4 4.
            for (size_t k = 1; k + 1 < shape.size(); k += 2)
                for (size_t corner : {size_t(0), k, k + 1, std::min(k + 2, shape.size() - 1)})
                    swept.push_back(shape[corner]);
        }
    }
    return swept;
}

} // namespace

void Sprite::SetAtlas(const Ref<engine::Atlas>& atlas) {
    if (this->atlas == atlas)
        return;
    this->atlas = atlas;
    Changed();
}

void Sprite::SetSprite(std::string_view name) {
    if (sprite == name)
        return;
    sprite = name;
    Changed();
}

void Sprite::SetFillAmount(float amount) {
    // Written so that NaN becomes 0 as well.
    amount = amount > 0 ? std::min(amount, 1.f) : 0;
    if (fill == amount)
        return;
    fill = amount;
    Changed();
}

void Sprite::SetFillFrom(FillFrom from) {
    if (fillFrom == from)
        return;
    fillFrom = from;
    Changed();
}

void Sprite::FitPicture() {
    if (const AtlasSprite* picture = atlas ? atlas->Find(sprite) : nullptr)
        SetSize(picture->width, picture->height);
}

Ref<Texture> Sprite::Wears() const {
    return atlas ? atlas->Picture() : nullptr;
}

void Sprite::Fill(std::vector<QuadVertex>& quads) {
    const AtlasSprite* picture = atlas ? atlas->Find(sprite) : nullptr;
    if (!picture || !atlas->Picture() || fill <= 0)
        return;
    const Vec4 box = Bounds();
    const float width = box.z - box.x, height = box.w - box.y;
    // From the left, and from the top.
    std::vector<Span> columns =
        Divide({width, float(picture->width), float(picture->left), float(picture->right), tiled, flipX});
    std::vector<Span> rows =
        Divide({height, float(picture->height), float(picture->top), float(picture->bottom), tiled, flipY});
    // Flipping has been done by now, so the fill direction is that of the widget, not of the
    // picture. Rows count from the top: at height 100, a quarter filled from the bottom keeps 75
    // to 100.
    Cut(columns, fillFrom == Right ? width * (1 - fill) : 0, fillFrom == Left ? width * fill : width);
    Cut(rows, fillFrom == Bottom ? height * (1 - fill) : 0, fillFrom == Top ? height * fill : height);

    const Vec2 texel = 1.f / Vec2(atlas->Picture()->Width(), atlas->Picture()->Height());
    const Vec2 corner(picture->x, picture->y);
    // Rows run downward while y grows upward, so a row's high end is the lower edge of its quad.
    for (const Span& row : rows)
        for (const Span& column : columns)
            AddQuad(quads, {box.x + column.low, box.w - row.high, box.x + column.high, box.w - row.low},
                    Vec4((corner + Vec2(column.textureLow, row.textureLow)) * texel,
                         (corner + Vec2(column.textureHigh, row.textureHigh)) * texel),
                    Tint());
    // Replaces the whole list, which therefore must hold nothing but this sprite's quads, four
    // vertices each.
    if (fill < 1 && (fillFrom == Clockwise || fillFrom == CounterClockwise))
        quads = Sweep(quads, Vec2(box.x + box.z, box.y + box.w) / 2.f, fill, fillFrom == Clockwise);
}

DESCRIBE(Sprite, Widget, atlas, sprite, fill, fillFrom, tiled, flipX, flipY);

} // namespace engine
