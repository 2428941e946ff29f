#include "engine/ui/ColorPicker.h"

#include "engine/scene/Description.h"

namespace engine {
namespace {

constexpr int Columns = 24, Rows = 16; // where colours are measured; they blend between

/// White at the top, the full hue in the middle, black at the bottom.
Color ColorAt(const Vec2& place) {
    const auto channel = [&](float hue) { // full within a sixth around its own hue, gone beyond a third
        const float way = std::abs(place.x - hue);
        return Clamp01(2 - 6 * std::min(way, 1 - way));
    };
    const Color hue{channel(0), channel(1 / 3.f), channel(2 / 3.f), 1};
    return place.y < 0.5f ? Lerp({1, 1, 1, 1}, hue, place.y * 2) : Lerp(hue, {0, 0, 0, 1}, place.y * 2 - 1);
}

float Distance(const Color& a, const Color& b) {
    return glm::distance(Vec3(a.r, a.g, a.b), Vec3(b.r, b.g, b.b));
}

Vec2 NearestPlace(const Color& color) {
    Vec2 nearest(0);
    for (int row = 0; row <= Rows * 4; ++row)
        for (int column = 0; column <= Columns * 4; ++column) {
            const Vec2 place(float(column) / (Columns * 4), float(row) / (Rows * 4));
            if (Distance(ColorAt(place), color) < Distance(ColorAt(nearest), color))
                nearest = place;
        }
    return nearest;
}

} // namespace

void ColorPicker::SetValue(const Color& color) {
    if (value != color)
        Take(color, NearestPlace(color));
}

void ColorPicker::Take(const Color& color, const Vec2& place) {
    mark = place;
    Changed();
    if (std::exchange(value, color) != color)
        changed();
}

void ColorPicker::FollowTouch() {
    const Vec4 box = Bounds();
    const Vec2 point = PointOn(Object(), LastTouch());
    const Vec2 place = Vec2(point.x - box.x, box.w - point.y) / glm::max(Vec2(Width(), Height()), Vec2(1));
    const Vec2 inside = glm::clamp(place, Vec2(0), Vec2(1));
    Take(ColorAt(inside), inside);
}

void ColorPicker::TouchPressed(bool down) {
    if (down)
        FollowTouch();
}

void ColorPicker::Created() {
    Object().GetOrAdd<TouchArea>().dragged = [picker = Ref<ColorPicker>(this)](const Vec2&) {
        if (picker && picker->Running())
            picker->FollowTouch();
    };
    mark = NearestPlace(value);
}

Ref<Texture> ColorPicker::Wears() const {
    return Texture::Plain();
}

void ColorPicker::Fill(std::vector<QuadVertex>& quads) {
    const Vec4 box = Bounds();
    const auto at = [&](const Vec2& place) { return Vec2(box.x + place.x * Width(), box.w - place.y * Height()); };
    const Vec2 cell(1.f / Columns, 1.f / Rows);
    for (int row = 0; row < Rows; ++row)
        for (int column = 0; column < Columns; ++column) {
            const Vec2 left = Vec2(column, row + 1) * cell, right = Vec2(column + 1, row) * cell;
            AddQuad(quads, {at(left), at(right)}, {0, 0, 1, 1}, {});
            const Vec2 corners[] = {left, {left.x, right.y}, right, {right.x, left.y}};
            for (int i = 0; i < 4; ++i) {
                Color color = ColorAt(corners[i]);
                color.a = Alpha();
                quads[quads.size() - 4 + i].color = VertexColor(color);
            }
        }
    const std::pair<float, Color> frames[] = {{8, {0, 0, 0, Alpha()}}, {7, {1, 1, 1, Alpha()}}, {5, value}};
    for (const auto& [half, color] : frames)
        AddQuad(quads, {at(mark) - half, at(mark) + half}, {0, 0, 1, 1}, color);
}

DESCRIBE(ColorPicker, Widget, value, changed);

} // namespace engine
