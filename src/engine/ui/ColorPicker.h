#pragma once

#include "engine/scene/Callback.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"

namespace engine {

/// Colours to touch: a strip of all hues at the right, and beside it the field of the chosen one, from pale to full and
/// from light to dark.
class ColorPicker : public Widget, public TouchListener {
public:
    const Color& Value() const { return value; }
    /// Takes exactly this colour, and puts the marks where it lies.
    void SetValue(const Color& color);

    Callbacks changed;

    static void Describe(Description& d);

private:
    void Created() override;
    void TouchPressed(bool down) override;
    void FollowTouch();
    void Take(const Color& color);
    void MarkValue();
    void Fill(std::vector<QuadVertex>& quads) override;
    Ref<Texture> Wears() const override;

    Vec2 FieldSize() const;

    Color value;
    Ref<Widget> swatch; // wears it
    float hue = 0;      // parts of the strip, from the top
    Vec2 mark{0};       // parts of the field, from the top left
    bool onStrip = false;
};

} // namespace engine
