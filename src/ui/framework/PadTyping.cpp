/*
 * Looks at the keys each frame and taps the matching button, so that typing takes the same way as
 * touching.
 */
#include "ui/framework/PadTyping.h"

#include "engine/scene/Description.h"
#include "engine/ui/Input.h"
#include "engine/ui/TouchArea.h"

using namespace engine;

DESCRIBE(PadTyping, Component, erase, confirm);

static void Press(const Ref<SceneObject>& button) {
    if (const Ref<TouchArea> area = button ? button->Get<TouchArea>() : nullptr)
        Tap(*area);
}

void PadTyping::Frame() {
    // One digit at most counts per frame: with 3 and 7 together only 3 is pressed, and backspace
    // or enter is not looked at.
    for (const std::string digit : {"0", "1", "2", "3", "4", "5", "6", "7", "8", "9"})
        if (KeyPressed(digit) || KeyPressed("keypad " + digit))
            return Press(Object().Child(digit));
    if (KeyPressed("backspace"))
        Press(erase);
    else if (KeyPressed("enter"))
        Press(confirm);
}
