#include "engine/ui/Button.h"

#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"

namespace engine {

void Button::SetEnabled(bool on) {
    Component::SetEnabled(on);
    ShowState();
}

Button::Look& Button::LookOf(State state) {
    Look* const looks[] = {&normal, &hovered, &pressed, &disabled};
    return *looks[state];
}

const std::string& Button::SpriteName(State state) const {
    return const_cast<Button*>(this)->LookOf(state).sprite;
}

void Button::SetSprite(State state, std::string_view name) {
    LookOf(state).sprite = name;
    shownSprite.clear();
    ShowState();
}

void Button::SetStateTint(State state, const Color& tint) {
    LookOf(state).tint = tint;
    ShowState();
}

void Button::ShowState() {
    const Ref<Widget> widget = face ? face : Object().GetBelow<Widget>();
    if (!widget)
        return;
    const State state = !Enabled() ? Disabled : held ? Pressed : under ? Hovered : Normal;
    Color tint = LookOf(state).tint;
    if (auto* sprite = dynamic_cast<Sprite*>(widget.Get()))
        ShowPicture(*sprite, state, tint);

    if (widget->Tint() != shownTint) // somebody else has set it since
        ownTint = widget->Tint();
    shownTint = {ownTint.r * tint.r, ownTint.g * tint.g, ownTint.b * tint.b, ownTint.a * tint.a};
    widget->SetTint(shownTint);
}

void Button::ShowPicture(Sprite& sprite, State state, Color& tint) {
    static constexpr std::string_view Endings[] = {"", "_hover", "_pressed", "_disabled"};
    if (normal.sprite.empty() || (!shownSprite.empty() && sprite.SpriteName() != shownSprite))
        normal.sprite = sprite.SpriteName();

    shownSprite = LookOf(state).sprite;
    if (shownSprite.empty())
        shownSprite = normal.sprite + std::string(Endings[state]);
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
    held = under = false;
    ShowState();
}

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

void Button::Look::Describe(Description<Look>& d) {
    d.Field("sprite", &Look::sprite);
    d.Field("tint", &Look::tint);
}

void Button::Describe(Description<Button>& d) {
    d.Field("clicked", &Button::clicked);
    d.Field("face", &Button::face);
    d.Field("normal", &Button::normal);
    d.Field("hovered", &Button::hovered);
    d.Field("pressed", &Button::pressed);
    d.Field("disabled", &Button::disabled);
}
REGISTER_COMPONENT(Button);

} // namespace engine
