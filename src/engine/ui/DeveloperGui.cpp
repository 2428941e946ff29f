/*
 * Keeps developer controls alive between frames although callers only ask for them anew each
 * frame. Ask looks a control up by its place and the current scrolling view, or builds its scene
 * object, and marks it as asked for. AskFor adds the ground and text, Box and Button sit on top of
 * that, and BeginScroll makes its own control the view of those that follow. LateFrame then
 * destroys what nobody asked for and clears the marks for the next frame.
 */
#include "engine/ui/DeveloperGui.h"

#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/ScrollView.h"

namespace engine {
namespace {

constexpr int OverAll = 10'000; // deeper than any screen

/// Lengths of the design in a pixel.
float Pixel() {
    // At least 1, so that a screen size still at zero does not divide by zero. A visible height of
    // 720 on 1440 pixels gives 0.5.
    return ScreenRoot::VisibleSize().y / std::max(ScreenSize().y, 1.f);
}

} // namespace

REGISTER_COMPONENT(DeveloperGui);
void DeveloperGui::Created() {
    Object().GetOrAdd<Panel>().SetDepth(OverAll);
}

std::pair<DeveloperGui::Control&, bool> DeveloperGui::Ask(const Vec4& place) {
    for (Control& control : controls)
        if (control.place == place && control.view == view) {
            control.asked = true;
            return {control, false};
        }
    // Places count from the top left and downwards. On the screen the origin is the middle, so
    // half of it is taken off; in a view it is already the corner. Hence also the minus before y.
    const Vec2 half = ScreenRoot::VisibleSize() / 2.f, corner = view ? Vec2(0) : Vec2(-half.x, half.y);
    SceneObject& object = Create("control", view ? view : Ref<SceneObject>(Object()));
    object.SetPosition({corner + Vec2(place.x, -place.y) * Pixel(), 0});
    // Adding may move the vector, so a returned reference holds only until the next Ask.
    return {controls.emplace_back(Control{object, view, place}), true};
}

DeveloperGui::Control& DeveloperGui::AskFor(const Vec4& place, std::string_view text, bool pressable) {
    const auto [control, fresh] = Ask(place);
    if (fresh) {
        const Vec2 size = Vec2(place.z, place.w) * Pixel();
        Picture& ground = control.object->Add<Picture>();
        ground.SetTexture(Texture::Plain());
        ground.SetTint(pressable ? Color{0.2f, 0.25f, 0.35f, 0.9f} : Color{0, 0, 0, 0.6f});
        ground.SetPivot(Pivot::TopLeft);
        ground.SetSize(ToInt(size.x) - 1, ToInt(size.y) - 1); // a gap between neighbours
        SceneObject& middle = Create("text", control.object);
        middle.SetPosition({size.x / 2, -size.y / 2, 0});
        Label& label = middle.Add<Label>();
        label.SetDepth(1);
        label.SetFontSize(18);
        label.SetSize(ToInt(size.x) - 4, ToInt(size.y) - 2);
        // The handler searches by place and view instead of keeping a reference, which growth or
        // erasing in the vector would leave dangling.
        if (pressable)
            control.object->Add<engine::Button>().clicked.Add({this, [this, place, view = view] {
                                                                   for (Control& pressed : controls)
                                                                       pressed.clicked |= pressed.place == place &&
                                                                                          pressed.view == view;
                                                               }});
    }
    // Set on each call, not just for a new control, since the text is no part of what identifies
    // it.
    control.object->GetBelow<Label>()->SetText(text);
    return control;
}

void DeveloperGui::Box(const Vec4& place, std::string_view text) {
    AskFor(place, text, false);
}

bool DeveloperGui::Button(const Vec4& place, std::string_view text) {
    return std::exchange(AskFor(place, text, true).clicked, false);
}

void DeveloperGui::BeginScroll(const Vec4& place) {
    // Views do not nest: the view itself must be looked up with none open, or it would be taken
    // for a control inside the previous one.
    EndScroll();
    const auto [control, fresh] = Ask(place);
    view = control.object;
    if (!fresh)
        return;
    const Vec2 size = Vec2(place.z, place.w) * Pixel();
    Panel& panel = view->Add<Panel>();
    panel.SetDepth(OverAll + 1);
    panel.SetBaseClip({size.x / 2, -size.y / 2, size});
    view->Add<ScrollView>();
}

void DeveloperGui::LateFrame() {
    EndScroll();
    for (const Control& control : controls)
        if (!control.asked)
            Destroy(control.object);
    // Goes by the object, not by the mark, so that an entry whose object has gone in some other
    // way is dropped too.
    std::erase_if(controls, [](const Control& control) { return !control.object; });
    for (Control& control : controls)
        control.asked = false;
}

} // namespace engine
