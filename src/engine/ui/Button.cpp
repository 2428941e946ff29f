/*
 * Turns touches and the enabled flag into one of four looks and puts its picture and tint on the
 * face. Events only set flags and call ShowState, which works out the look anew. Others may change
 * the face too, so the button remembers what it last wrote and takes a different value for the
 * face's new own one.
 */
#include "engine/ui/Button.h"

#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"

namespace engine {

void Button::SetEnabled(bool on) {
    Component::SetEnabled(on);
    ShowState();
}

Button::Look Button::*Button::LookOf(State state) {
    // The order must follow the State enum, and so must the endings in ShowPicture.
    static constexpr Look Button::*looks[] = {&Button::normal, &Button::hovered, &Button::pressed, &Button::disabled};
    return looks[state];
}

const std::string& Button::SpriteName(State state) const {
    return (this->*LookOf(state)).sprite;
}

void Button::SetSprite(State state, std::string_view name) {
    (this->*LookOf(state)).sprite = name;
    // While this is empty, ShowPicture does not take the face's present picture for a change by
    // others, which would overwrite a normal name set here.
    shownSprite.clear();
    ShowState();
}

void Button::SetStateTint(State state, const Color& tint) {
    (this->*LookOf(state)).tint = tint;
    ShowState();
}

void Button::ShowState() {
    const Ref<Widget> widget = face ? face : Object().GetBelow<Widget>();
    if (!widget)
        return;
    // Disabled outranks held, and held outranks hovered.
    const State state = !Enabled() ? Disabled : held ? Pressed : under ? Hovered : Normal;
    Color tint = (this->*LookOf(state)).tint;
    if (auto* sprite = dynamic_cast<Sprite*>(widget.Get()))
        ShowPicture(*sprite, state, tint);

    Color now = widget->Tint();
    // Channels are compared singly, so fading the alpha leaves the own colour alone. An own 0.8
    // under a tint of 0.75 shows as 0.6; if 0.5 is found there later, 0.5 becomes the own value.
    for (float Color::*channel : {&Color::r, &Color::g, &Color::b, &Color::a}) {
        if (now.*channel != shownTint.*channel) // somebody else has set it since
            ownTint.*channel = now.*channel;
        now.*channel = shownTint.*channel = ownTint.*channel * tint.*channel;
    }
    widget->SetTint(now);
}

void Button::ShowPicture(Sprite& sprite, State state, Color& tint) {
    static constexpr std::string_view Endings[] = {"", "_hover", "_pressed", "_disabled"};
    // A picture that the button did not put there becomes the new normal one.
    if (normal.sprite.empty() || (!shownSprite.empty() && sprite.SpriteName() != shownSprite))
        normal.sprite = sprite.SpriteName();

    shownSprite = (this->*LookOf(state)).sprite;
    if (shownSprite.empty())
        shownSprite = normal.sprite + std::string(Endings[state]);
    // A picture found for the state replaces the tint, which is reset for the caller; the normal
    // state keeps its own.
    if (!sprite.Atlas() || !sprite.Atlas()->Has(shownSprite))
        shownSprite = normal.sprite;
    else if (state != Normal)
        tint = {};
    sprite.SetSprite(shownSprite);
}

void Button::Created() {
    Object().GetOrAdd<TouchArea>();
    ShowState();
}

void Button::Hidden() {
    // Both are dropped here, or the button could come back looking pressed.
    held = under = false;
    ShowState();
}

// The copy's face may already wear the tint. Without these two values it would pass for the face's
// own colour and be tinted twice, 0.75 becoming 0.5625.
void Button::CopyState(const Component& from) {
    const auto& button = static_cast<const Button&>(from);
    ownTint = button.ownTint;
    shownTint = button.shownTint;
}

void Button::TouchPressed(bool down) {
    held = down;
    ShowState();
}

void Button::TouchHovers(bool over) {
    under = over;
    ShowState();
}

void Button::TouchClicked() {
    clicked();
}

DESCRIBE_RECORD(Button::Look, sprite, tint);
DESCRIBE(Button, Component, clicked, face, normal, hovered, pressed, disabled);

} // namespace engine
