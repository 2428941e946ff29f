#pragma once

#include "engine/ui/Widget.h"

#include <string>
#include <string_view>

namespace engine {

class Atlas;

/// One picture of an atlas. Its borders keep their size when it is stretched. Without an atlas, or
/// with a name that the atlas lacks, it draws nothing; the name stays readable.
class Sprite : public Widget {
public:
    enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }; // the last two start at the top

    const Ref<engine::Atlas>& Atlas() const { return atlas; }
    void SetAtlas(const Ref<engine::Atlas>& atlas);
    const std::string& SpriteName() const { return sprite; }
    void SetSprite(std::string_view name);

    /// How much of it shows, 0 to 1.
    float FillAmount() const { return fill; }
    void SetFillAmount(float amount);
    FillFrom FillsFrom() const { return fillFrom; }
    void SetFillFrom(FillFrom from);

    /// Takes the picture's own size; unchanged when there is none.
    void FitPicture();

    static void Describe(Description& d);

private:
    void Fill(std::vector<QuadVertex>& quads) override;
    Ref<Texture> Wears() const override;

    Ref<engine::Atlas> atlas;
    std::string sprite;
    float fill = 1;
    FillFrom fillFrom = Left;
    bool tiled = false; // repeats its inside in place of stretching it
    bool flipX = false, flipY = false;
};
template <> inline constexpr std::string_view EnumNames<Sprite::FillFrom>[] = {"left", "right",     "bottom",
                                                                               "top",  "clockwise", "counterClockwise"};

} // namespace engine
