#pragma once

#include "engine/scene/Callback.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"

namespace engine {

/// A field of colours to touch: the hues from left to right, light above and dark below.
class ColorPicker : public Widget, public TouchListener {
public:
    const Color& Value() const { return value; }
    /// Takes exactly this colour, and puts the mark where the field comes nearest to it.
    void SetValue(const Color& color);

    Callbacks changed;

    static void Describe(Description& d);

private:
    void Created() override;
    void TouchPressed(bool down) override;
    void FollowTouch();
    void Take(const Color& color, const Vec2& place);
    void Fill(std::vector<QuadVertex>& quads) override;
    Ref<Texture> Wears() const override;

    Color value;
    Vec2 mark{0}; // parts of the width and height, from the top left
};

} // namespace engine
