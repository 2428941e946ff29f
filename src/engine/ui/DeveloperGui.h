#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <vector>

namespace engine {

/// Plain controls for developers, below a ScreenRoot. They are there for as long as every frame asks for them:
///
///     void Frame() override {
///         gui->Box({0, 0, 200, 50}, "FPS : " + fps);
///         if (gui->Button({0, 50, 200, 50}, "LOAD"))
///             Load();
///     }
///
/// Places are x, y, width and height in pixels from the top left, of the picture or of the view that scrolls.
class DeveloperGui : public Component {
public:
    void Box(const Vec4& place, std::string_view text);
    /// True once after each click.
    bool Button(const Vec4& place, std::string_view text);
    /// What follows lies in a view that scrolls, until EndScroll.
    void BeginScroll(const Vec4& place);
    void EndScroll() { view = nullptr; }

    static void Describe(Description&) {}

private:
    /// A control goes by its place: its text may be another in every frame.
    struct Control {
        Ref<SceneObject> object, view;
        Vec4 place;
        bool asked = true, clicked = false;
    };

    void Created() override;
    void LateFrame() override;
    /// The control at this place, and whether it is new.
    std::pair<Control&, bool> Ask(const Vec4& place);
    Control& AskFor(const Vec4& place, std::string_view text, bool pressable);

    std::vector<Control> controls;
    Ref<SceneObject> view;
};

} // namespace engine
