#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Callback.h"
#include "engine/ui/TouchArea.h"

#include <string>
#include <string_view>

namespace engine {

class Sprite;
class Widget;

/// Looks pressed while it is, and calls `clicked` after a tap. Switched off it looks disabled, does
/// nothing, and still takes the touch. It adds a touch area to its object where there is none.
class Button : public Component, public TouchListener {
public:
    enum State { Normal, Hovered, Pressed, Disabled };

    Callbacks clicked;

    void SetEnabled(bool on) override;

    /// The picture of a state. One without a name of its own takes the normal name with "_hover",
    /// "_pressed" or "_disabled" at its end; where the atlas lacks that too, the normal picture is tinted.
    const std::string& SpriteName(State state = Normal) const;
    void SetSprite(State state, std::string_view name);
    void SetNormalSprite(std::string_view name) { SetSprite(Normal, name); }
    void SetStateTint(State state, const Color& tint);

    static void Describe(Description& d);

private:
    struct Look {
        std::string sprite;
        Color tint;
        static void Describe(Description& d);
    };

    void Created() override;
    void Hidden() override;
    void CopyState(const Component& from) override;
    void TouchPressed(bool down) override;
    void TouchHovers(bool over) override;
    void TouchClicked() override;
    static Look Button::*LookOf(State state);
    void ShowState();
    void ShowPicture(Sprite& sprite, State state, Color& tint);

    Ref<Widget> face; // what changes its looks; the nearest widget on or below the object unless set
    Look normal, hovered, pressed{"", {0.75f, 0.75f, 0.75f, 1}}, disabled{"", {0.55f, 0.55f, 0.55f, 1}};
    // Of the face: what it wears in truth, and what this button has made of it.
    Color ownTint, shownTint;
    std::string shownSprite;
    bool held = false, under = false; // under the mouse
};

} // namespace engine
