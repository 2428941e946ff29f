#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Callback.h"
#include "engine/ui/TouchArea.h"

#include <array>
#include <string>
#include <string_view>

namespace engine {

class Sprite;
class Widget;

/// Looks pressed while it is, and calls `clicked` after a tap. Switched off it looks disabled, does
/// nothing, and still takes the touch. It adds a touch area to its object where there is none.
class Button : public Component, private TouchListener {
public:
    enum State { Normal, Hovered, Pressed, Disabled };

    Callbacks clicked;

    void SetEnabled(bool on);

    /// The picture of a state. One without a name of its own shows the normal one, and a button
    /// without any leaves its sprite alone.
    const std::string& SpriteName(State state = Normal) const { return sprites[state]; }
    void SetSprite(State state, std::string_view name);
    void SetNormalSprite(std::string_view name) { SetSprite(Normal, name); }
    const Color& StateTint(State state) const { return tints[state]; }
    void SetStateTint(State state, const Color& tint);

    static void Describe(Description<Button>& d);

private:
    void Created() override;
    void Hidden() override;
    void TouchPressed(bool down) override;
    void TouchHovers(bool over) override;
    void TouchClicked() override;
    void ShowState();

    Ref<Widget> face; // what changes its looks; the widget on the object unless set
    std::array<std::string, 4> sprites;
    std::array<Color, 4> tints{Color{}, Color{}, Color{0.8f, 0.8f, 0.8f, 1}, Color{0.5f, 0.5f, 0.5f, 1}};
    bool held = false, hovered = false;
};

} // namespace engine
