/*
 * Turns the running scene into JSON for scripts. TellScreen gathers buttons, texts, items, icons
 * and looks by walking the running components under the scene's roots, then lets TellPages and
 * TellWindows add what the menu and the screen controller know. TellHeld reports the player's
 * holdings instead. Nothing is kept between calls, so each report is built anew from the scene as
 * it stands.
 */
#include "app/Report.h"

#include "app/Reach.h"

#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Failure.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "records/Holdings.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/UIController.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"

#include <nlohmann/json.hpp>

namespace app {

using namespace engine;

namespace {

// Walks the roots in order and keeps only components that run at this moment. T may be a base
// class: asked for Widget, it yields labels and sprites too, on which Looks relies.
template <class T> std::vector<Ref<T>> AllRunning() {
    std::vector<Ref<T>> running;
    for (const Ref<SceneObject>& root : RootObjects())
        for (const Ref<T>& component : root->All<T>(false))
            if (component->Running())
                running.push_back(component);
    return running;
}

// Buttons

/// Empty for what only keeps touches from the world.
std::string_view KindOf(const TouchArea& area) {
    // The order decides the kind: an object with both a Button and a Toggle is told as a button.
    const SceneObject& object = area.Object();
    if (object.Get<Button>())
        return "button";
    if (object.Get<Toggle>())
        return "toggle";
    if (object.Get<TextInput>())
        return "input";
    const bool listens = std::ranges::any_of(object.Components(), [](const Ref<Component>& component) {
        return dynamic_cast<const TouchListener*>(component.Get());
    });
    // An area counts if some component of its object listens to touches or if a handler hangs on
    // the area itself. With neither, Buttons leaves it out.
    return listens || !area.pressed.Empty() || !area.clicked.Empty() ? "area" : "";
}

bool IsEnabled(const SceneObject& object) {
    const Ref<Button> button = object.Get<Button>();
    // What has no Button cannot be disabled this way and counts as enabled.
    return !button || button->Enabled();
}

bool IsReached(const TouchArea& area) {
    try {
        // Tries the very point that a press by PlaceOnScreen would use. Another area on top of it
        // makes this false, even if the rest of the button lies free.
        return TouchedAt(PlaceOnScreen(area.Object())).Get() == &area;
    } catch (const Failure&) { // outside the picture
        return false;
    }
}

Json Buttons() {
    Json buttons = Json::array();
    for (const Ref<TouchArea>& area : AllRunning<TouchArea>()) {
        const std::string_view kind = KindOf(*area);
        if (kind.empty() || !IsReached(*area))
            continue;
        const SceneObject& object = area->Object();
        const std::string path = object.Path();
        buttons.push_back({{"path", path},
                           {"enabled", IsEnabled(object)},
                           {"kind", kind},
                           {"first", FindPath(path).Get() == &object}});
    }
    return buttons;
}

// Texts and pictures

/// What the text takes on the screen: lowest x and y, then highest, in pixels.
Vec4 BoxOnScreen(const Label& label, const Camera& camera) {
    // Starts inside out, so that the first corner sets all four sides. A label without boxes stays
    // that way, and Texts drops it because its highest x is not above 0.
    Vec4 all{INFINITY, INFINITY, -INFINITY, -INFINITY};
    for (const Vec4& box : label.BoxesOf(0, INT32_MAX))
        for (const Vec3& corner : {Vec3(box.x, box.y, 0), Vec3(box.z, box.w, 0)}) {
            const Vec3 place = camera.WorldToScreen(label.Object().ToWorld(corner));
            all = {std::min(all.x, place.x), std::min(all.y, place.y), std::max(all.z, place.x),
                   std::max(all.w, place.y)};
        }
    return all;
}

bool Shows(const Widget& widget) {
    const Ref<Panel> panel = widget.OwnPanel();
    const Vec4 box = widget.Bounds();
    // Only the middle is tested: a widget half scrolled out of its panel still shows while its
    // middle does.
    const Vec3 middle((box.x + box.z) / 2, (box.y + box.w) / 2, 0);
    return panel && widget.FinalAlpha() > 0 && panel->ShowsPoint(widget.Object().ToWorld(middle));
}

bool IsCut(const Label& label) {
    // Only a label that clamps can be cut. The whole text is split into lines again and their
    // number compared with what fits: 5 lines where 3 fit are cut.
    return label.Overflows() == Label::Clamp && int(label.SplitLines(label.Text()).size()) > label.LinesThatFit();
}

Json Texts() {
    constexpr float pixel = 1;
    const Vec2 size = ScreenSize();
    Json texts = Json::array();
    for (const Ref<Label>& label : AllRunning<Label>()) {
        const Ref<Camera> camera = Camera::ForLayer(label->Object().Layer());
        if (label->Text().empty() || !camera || !Shows(*label))
            continue;
        const Vec4 box = BoxOnScreen(*label, *camera);
        // Leaves out texts that lie wholly beyond an edge; those partly in view stay and are
        // marked below.
        if (!(box.z > 0 && box.w > 0 && box.x < size.x && box.y < size.y))
            continue;
        // One pixel of overhang is forgiven. With a width of 1920, a text that ends at 1920.6 is
        // whole and one that ends at 1922 is "outside". A text that is both cut and outside is
        // told as "cut".
        const bool whole = box.x >= -pixel && box.y >= -pixel && box.z <= size.x + pixel && box.w <= size.y + pixel;
        texts.push_back({label->Object().Path(), label->Text(), IsCut(*label) ? "cut" : whole ? "" : "outside"});
    }
    return texts;
}

Json Icons() {
    constexpr std::string_view OfItems = "002_";
    Json icons = Json::array();
    for (const Ref<Sprite>& sprite : AllRunning<Sprite>())
        if (sprite->SpriteName().starts_with(OfItems) && Shows(*sprite))
            icons.push_back({sprite->Object().Path(), sprite->SpriteName()});
    return icons;
}

Json Items() {
    Json items = Json::array();
    for (const Ref<UIInvenItem>& slot : AllRunning<UIInvenItem>())
        if (slot->isActivate)
            items.push_back({slot->Object().Path(), slot->currItemIndex, slot->currItemInvenInfoIndex,
                             slot->currIsEquip, slot->AmountLabel ? slot->AmountLabel->Text() : "", slot->IsTicked()});
    return items;
}

// Folds the values into look one after another, so their order counts as well as their content.
// The result depends on std::hash, so compare it only with numbers from the same build.
template <class... Values> void Mix(size_t& look, const Values&... values) {
    ((look = look * 31 + std::hash<Values>()(values)), ...);
}

Json Looks() {
    std::map<std::string, size_t> looks;
    for (const Ref<Widget>& widget : AllRunning<Widget>()) {
        const Ref<Panel> panel = widget->OwnPanel();
        if (!panel)
            continue;
        // The position is that in the world, so a panel that moves or scrolls changes its number
        // even when nothing else about it does.
        const Vec3 place = widget->Object().WorldPosition();
        const Color& tint = widget->Tint();
        // A panel's number starts at 0 and takes in its widgets in the order in which they are
        // found. A widget that comes, goes or changes place in that order therefore shows as well.
        size_t& look = looks[panel->Object().Path()];
        Mix(look, place.x, place.y, widget->Width(), widget->Height(), tint.r, tint.g, tint.b, tint.a);
        if (const auto* sprite = dynamic_cast<const Sprite*>(widget.Get()))
            Mix(look, sprite->SpriteName());
        if (const auto* label = dynamic_cast<const Label*>(widget.Get()))
            Mix(look, label->Text());
    }
    return looks;
}

// Windows

void TellPages(Json& told) {
    using Page = UIMainMenu::Page;
    // Set before the menu is looked for, so that "pages" is there even without a menu; "page" is
    // then missing.
    told["pages"] = Json::array();
    const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu");
    if (!menu)
        return;
    told["page"] = int(menu->CurrActiveMenuType());
    for (int page = 0; page < int(Page::_MAX); ++page)
        if (const Ref<UIObj> screen = menu->Screen(Page(page)); screen && screen->Object().Visible())
            told["pages"].push_back(screen->Object().Name());
}

void TellWindows(Json& told) {
    const Ref<UIController> screens = UIController::Instance();
    told["screens"] = Json::array();
    // Without a controller "screens" stays empty, and "open", "popup", "dead" and "waits" are
    // missing rather than false.
    if (!screens)
        return;
    for (const Ref<UIObj>& screen : screens->activatedUILists)
        if (screen && !screen->IsHUDUI && screen->Object().Visible())
            told["screens"].push_back(screen->Object().Name());
    told["open"] = screens->IsOpenUI();
    told["popup"] = bool(screens->popup);
    told["dead"] = screens->IsDeadPopupOpen();
    told["waits"] = screens->IsActiveSetActiveServerLoadingSequence();
}

} // namespace

Json TellScreen() {
    Json told = {{"scene", SceneName()}, {"buttons", Buttons()}, {"texts", Texts()},
                 {"items", Items()},     {"icons", Icons()},     {"looks", Looks()}};
    TellPages(told);
    TellWindows(told);
    return told;
}

Json TellHeld() {
    Json told = TellHoldings(UtilitySetting::GET_CURRENT_AVATAR(), Global().mG_PARTY_INFO, Global().mG_GUILD_INFO);
    if (const Ref<PlayerActor> player = InGameManager::OwnPlayer()) {
        // Height is left out, so the pair is x and z. Without a player of one's own in the zone
        // there is no "place" at all.
        const Vec3 place = player->Object().WorldPosition();
        told["place"] = {place.x, place.z};
    }
    return told;
}

} // namespace app
