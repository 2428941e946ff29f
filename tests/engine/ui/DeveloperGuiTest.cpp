/*
 * Drives a gui whose controls are asked for anew in each frame. A component asks for a box, a
 * button and, while its switch is on, a scrolled list of forty buttons, and gathers the names of
 * those pressed in a string. The test taps and drags at pixel places, reads that string, and then
 * stops asking for the list to see it go.
 */
#include "ScreenTest.h"

#include "engine/ui/DeveloperGui.h"

using namespace engine;

namespace {

/// Asks for a button and a list of more, and counts what is pressed.
class Tool : public Component {
public:
    Ref<DeveloperGui> gui;
    bool lists = true;
    std::string pressed;

private:
    void Frame() override {
        // The changing number gives the box a new text in each frame.
        gui->Box({0, 0, 100, 50}, "frame " + std::to_string(++frames));
        if (gui->Button({0, 50, 100, 50}, "load"))
            pressed += "load ";
        if (!lists)
            return;
        gui->BeginScroll({1080, 0, 200, 720});
        for (int i = 0; i < 40; ++i)
            if (gui->Button({0, float(i) * 35, 200, 35}, std::to_string(i)))
                pressed += std::to_string(i) + " ";
        gui->EndScroll();
    }
    int frames = 0;
};

class DeveloperGuiTest : public ScreenTest {};

TEST_F(DeveloperGuiTest, ControlsLastAsLongAsTheyAreAskedFor) {
    SceneObject& object = Create("tool", screen);
    Tool& tool = object.Add<Tool>();
    tool.gui = object.Add<DeveloperGui>();
    Frames(2);
    // The fixture's origin is the middle with y upward, so (50, 75) becomes (-590, 285).
    const auto tap = [](float x, float y) { // in pixels from the top left
        Tap({x - 640, 360 - y});
        Frames(1);
    };
    tap(50, 75);
    tap(50, 25);
    // Rows are 35 high, so 52 lies in row 1; the tap on the box before it adds nothing.
    tap(1180, 52);
    EXPECT_EQ(tool.pressed, "load 1 ");
    Drag({540, -300}, {0, 350}, 10); // ten rows up
    Frames(200);
    tool.pressed.clear();
    // Unmoved, row 10 would be here; the drag brings up one about ten further on.
    tap(1180, 360);
    EXPECT_GT(std::stoi(tool.pressed), 15) << "the list has moved";

    const int shown = object.ChildCount();
    tool.lists = false;
    Frames(2);
    // The scrolled list counts as one child, whatever it holds.
    EXPECT_EQ(object.ChildCount(), shown - 1);
    tool.pressed.clear();
    tap(1180, 360);
    EXPECT_EQ(tool.pressed, "");
}

} // namespace
