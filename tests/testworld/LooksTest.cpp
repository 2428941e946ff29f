/*
 * Loads every layout and checks two things that a player would notice: that texts contrast enough
 * with what is drawn behind them, and that tabs are tall enough to touch. For the first, widgets
 * are put in drawing order and the sprites under the start of a text are blended from back to
 * front into one ground colour. The colour of a sprite is the average of its pixels in the atlas
 * picture, which is read once and kept. Neither test stops at the first bad widget, so one run
 * reports them all.
 */
#include "engine/base/Files.h"
#include "engine/draw/Atlas.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenPlace.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Toggle.h"
#include "tests/testworld/EachLayout.h"

#include <png.h>

using namespace engine;

namespace {

/// How well a text reads on a ground, from 1 to 21: 4.5 is enough for small ones (WCAG).
float Contrast(const Color& text, const Color& ground) {
    // Relative luminance: each part is freed of its sRGB curve and weighted, green most. The added
    // 0.05 keeps the division below from meeting zero: white on black gives 1.05 / 0.05 = 21,
    // equal colours give 1.
    const auto light = [](const Color& colour) {
        const auto linear = [](float part) {
            return part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
        };
        return 0.2126f * linear(colour.r) + 0.7152f * linear(colour.g) + 0.0722f * linear(colour.b) + 0.05f;
    };
    // Sorted by lightness, so that light on dark and dark on light count the same.
    const auto [low, high] = std::minmax({light(text), light(ground)});
    return high / low;
}

std::string Hex(const Color& colour) {
    const auto byte = [](float part) { return int(std::round(part * 255)); };
    // Room for the sign, six digits and the closing zero. Parts are expected from 0 to 1; 0x1A /
    // 255 comes back as 1A.
    char text[8];
    std::snprintf(text, sizeof text, "#%02X%02X%02X", byte(colour.r), byte(colour.g), byte(colour.b));
    return text;
}

/// What the pictures of all atlases look like within their borders, on average.
class Pictures {
public:
    Color Of(const Atlas& atlas, const std::string& sprite) {
        // A new entry starts as fully transparent and stays so when the atlas has no such sprite.
        // Blended with alpha 0, it then leaves the ground as it was. Found or not, the result is
        // kept and not looked up again.
        auto [found, isNew] = colours.try_emplace({atlas.AssetName(), sprite}, Color{0, 0, 0, 0});
        if (const AtlasSprite* place = atlas.Find(sprite); isNew && place)
            found->second = Average(Sheet(atlas.AssetName()), *place);
        return found->second;
    }

private:
    struct Pixels {
        int width = 0;
        std::vector<uint8_t> rgba;
    };

    // Finds the atlas by its file name in the folder above the sample bundles and reads the PNG
    // beside it. The entry is made before the search, so an atlas without a file is searched for
    // once and stays empty. The reference stays good while other sheets are added, since a map
    // does not move its elements.
    const Pixels& Sheet(const std::string& atlas) {
        auto [found, isNew] = sheets.try_emplace(atlas);
        if (!isNew)
            return found->second;
        for (const auto& file : std::filesystem::recursive_directory_iterator(SampleBundles().parent_path()))
            if (file.path().filename() == atlas + ".atlas") {
                png_image png{.version = PNG_IMAGE_VERSION};
                const std::string picture = std::filesystem::path(file.path()).replace_extension(".png");
                EXPECT_TRUE(png_image_begin_read_from_file(&png, picture.c_str())) << picture << ": " << png.message;
                // Has to be set before PNG_IMAGE_SIZE, which reckons with the format: four bytes a
                // pixel.
                png.format = PNG_FORMAT_RGBA;
                found->second = {int(png.width), std::vector<uint8_t>(PNG_IMAGE_SIZE(png))};
                png_image_finish_read(&png, nullptr, found->second.rgba.data(), 0, nullptr);
                break;
            }
        return found->second;
    }

    // Averages the part inside the borders, weighting colours by opacity so that the hidden colour
    // of clear pixels does not count. One opaque red pixel beside one clear pixel gives pure red
    // with alpha 0.5.
    static Color Average(const Pixels& sheet, const AtlasSprite& place) {
        Color sum{0, 0, 0, 0};
        int count = 0;
        for (int y = place.y + place.top; y < place.y + place.height - place.bottom; ++y)
            for (int x = place.x + place.left; x < place.x + place.width - place.right; ++x, ++count) {
                const size_t at = 4 * (size_t(y) * sheet.width + x);
                // A place outside the sheet, or a sheet that was never read, gives a transparent
                // colour.
                if (at + 3 >= sheet.rgba.size())
                    return {0, 0, 0, 0};
                const float opacity = sheet.rgba[at + 3] / 255.f;
                sum = {sum.r + sheet.rgba[at] * opacity / 255, sum.g + sheet.rgba[at + 1] * opacity / 255,
                       sum.b + sheet.rgba[at + 2] * opacity / 255, sum.a + opacity};
            }
        // With nothing visible, or borders that leave no pixel, the sum is returned as it is,
        // which avoids a division by zero.
        return sum.a > 0 ? Color{sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, sum.a / float(count)} : sum;
    }

    std::map<std::pair<std::string, std::string>, Color> colours;
    std::map<std::string, Pixels> sheets;
};

/// In the order in which they are drawn.
std::vector<Ref<Widget>> Drawn(const SceneObject& layout) {
    // The depth of the nearest panel goes before the widget's own, and a widget without a panel
    // counts as in depth 0. The sort is stable, so equals keep the order in which All gave them.
    std::vector<Ref<Widget>> widgets = layout.All<Widget>();
    std::ranges::stable_sort(widgets, {}, [](const Ref<Widget>& widget) {
        const Ref<Panel> panel = widget->Object().GetAbove<Panel>();
        return std::pair(panel ? panel->Depth() : 0, widget->Depth());
    });
    return widgets;
}

// Climbs from the object until it meets the other or passes the root, where the null pointer
// becomes false. An object counts as above itself.
bool IsAtOrAbove(const SceneObject& above, const SceneObject& object) {
    const SceneObject* at = &object;
    while (at && at != &above)
        at = at->Parent().Get();
    return at;
}

/// Whether it shows wherever and whenever the other does. Of the buttons at one place only one does: each is the ground
/// of its own caption.
bool ShowsWith(const SceneObject& object, const SceneObject& other) {
    // Walks up from the object. Whatever on this way may be shown or hidden by itself must lie on
    // one line of descent with the other. The background of button A is therefore no ground for
    // the caption of button B: A is neither above that caption nor below it.
    for (const SceneObject* at = &object; at; at = at->Parent().Get()) {
        const bool mayBeAlone = !at->Active() || at->Get<Button>() || at->Get<Toggle>() || at->Get<ScreenPlace>();
        if (mayBeAlone && !IsAtOrAbove(*at, other) && !IsAtOrAbove(other, *at))
            return false;
    }
    return true;
}

/// Where a text begins, in the layout's space.
Vec3 StartOf(const Label& label) {
    const Vec4 box = label.Bounds();
    // Half a letter in from the edge, but never beyond the middle of a narrow box. With a box from
    // 0 to 200 and font size 20, the point is at 10 for left, 100 for middle and 190 for right.
    const float half = std::min(box.z - box.x, float(label.FontSize())) / 2;
    const int across = int(label.Pivot()) % 3; // left, middle, right
    const float x = across == 0 ? box.x + half : across == 1 ? (box.x + box.z) / 2 : box.z - half;
    return label.Object().ToWorld({x, (box.y + box.w) / 2, 0});
}

bool IsClippedAway(const Widget& widget, const Vec3& point) {
    const Ref<Panel> panel = widget.Object().GetAbove<Panel>();
    return panel && !panel->ShowsPoint(point);
}

bool Covers(const Widget& widget, const Vec3& point) {
    // Compared in the widget's own space, so its scale and rotation are accounted for. The edges
    // belong to it.
    const Vec3 at = widget.Object().ToLocal(point);
    const Vec4 box = widget.Bounds();
    return at.x >= box.x && at.x <= box.z && at.y >= box.y && at.y <= box.w;
}

/// Texts whose colour the layout gives can be read on what lies below them there. One with a rim is read against that.
TEST(LooksTest, TextsStandOutFromTheirGround) {
    constexpr float Enough = 4.5f;
    constexpr Color Glass{0x11 / 255.f, 0x1A / 255.f, 0x30 / 255.f}; // the ground of all windows
    Pictures pictures;
    EachLayout([&](const Template& layout, const std::filesystem::path& path) {
        const std::vector<Ref<Widget>> widgets = Drawn(layout.Root());
        for (size_t i = 0; i < widgets.size(); ++i) {
            const Label* label = dynamic_cast<const Label*>(widgets[i].Get());
            if (!label || IsClippedAway(*label, StartOf(*label)))
                continue;
            Color ground = Glass;
            bool known = true; // not while code chooses the picture
            // Only widgets drawn earlier can lie below, and going from back to front lets each
            // sprite be blended over the result so far.
            for (size_t below = 0; below < i; ++below) {
                const Sprite* sprite = dynamic_cast<const Sprite*>(widgets[below].Get());
                if (!sprite || !sprite->Atlas() || !ShowsWith(sprite->Object(), label->Object()) ||
                    !Covers(*sprite, StartOf(*label)) || IsClippedAway(*sprite, StartOf(*label)))
                    continue;
                // The tint multiplies the picture's colour, while the opacity comes from the
                // picture's average alpha times the final alpha. A part of 1 at alpha 0.5 over 0.2
                // gives 0.6.
                const Color& tint = sprite->Tint();
                const Color own = pictures.Of(*sprite->Atlas(), sprite->SpriteName());
                ground =
                    Lerp(ground, {own.r * tint.r, own.g * tint.g, own.b * tint.b, 1}, own.a * sprite->FinalAlpha());
                // The last sprite that covers the point decides: a named one above an unnamed one
                // makes the ground known again.
                known = !sprite->SpriteName().empty();
            }
            // Comes before the check for an unknown picture, because a rim can be judged whatever
            // lies behind it.
            if (label->EffectStyle() == Label::Outline)
                ground = label->EffectColor();
            else if (!known)
                continue;
            EXPECT_GE(Contrast(label->Tint(), ground), Enough) << path.filename() << ", " << label->Object().Path()
                                                               << ": " << Hex(label->Tint()) << " on " << Hex(ground);
        }
    });
}

TEST(LooksTest, TabsAreLargeEnoughForAThumb) {
    constexpr float Enough = 60;
    const auto isTab = [](const std::string& picture) {
        return picture == "tab" || picture.starts_with("UI_IMG_TAP_BG") || picture.starts_with("UI_BTN_DEAD");
    };
    int tabs = 0;
    EachLayout([&](const Template& layout, const std::filesystem::path& path) {
        for (const Ref<Sprite>& sprite : layout.Root().All<Sprite>()) {
            const SceneObject& object = sprite->Object();
            const Ref<TouchArea> area = object.Get<TouchArea>();
            // A picture of a tab counts only where its own object can be touched.
            if (!isTab(sprite->SpriteName()) || !(area || object.Get<Button>() || object.Get<Toggle>()))
                continue;
            // The touch area counts before the picture, unless it has no height.
            const float height = area && area->Size().y > 0 ? area->Size().y : float(sprite->Height());
            // The second column of the world matrix is the object's upward axis and its length the
            // vertical scale: 40 high at a scale of 1.5 just reaches 60.
            EXPECT_GE(height * glm::length(Vec3(object.World()[1])), Enough)
                << path.filename() << ", " << object.Path();
            ++tabs;
        }
    });
    // Guards against passing idly, as would happen if the pictures were renamed and none matched.
    EXPECT_GT(tabs, 50);
}

} // namespace
