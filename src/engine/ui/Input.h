#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// One finger, or the mouse while a button is held. Positions are pixels from the bottom left.
struct Touch {
    enum Phase { Began, Moved, Resting, Lifted, Cancelled };
    int finger = 0;
    Phase phase = Began;
    Vec2 position{0};
    Vec2 movement{0}; // since the last frame
};

/// What came in since the last frame; the same for the whole of this frame. A lifted finger is still
/// listed in its frame.
const std::vector<Touch>& Touches();
Vec2 MousePosition();
Vec2 MouseMovement(); // since the last frame
float MouseWheel();
/// The right stick of a game controller, -1 to 1 each way; at rest where there is none.
Vec2 Stick();

/// Keys by name: "back" (Escape on a desktop), "w", "left", "space", "enter", "backspace", "ctrl" ...; the
/// buttons "mouse0" (finger 0 as well), "mouse1" on the right and "mouse2" in the middle. "w" is whatever lies in its
/// place, or has that letter while a text is typed.
bool KeyDown(std::string_view key);    // held
bool KeyPressed(std::string_view key); // went down; stays so for the whole frame
bool KeyReleased(std::string_view key);
/// Whoever handles a key before others would may end its press: it has not gone down, for the rest of the frame.
void UseUpKey(std::string_view key);

Vec2 ScreenSize();

// Windows, scripts and tests put events in; the next frame sees them. Several for one key or finger
// between two frames are handed out over as many frames as needed, so that none is lost.
void PutTouch(int finger, const Vec2& position, Touch::Phase phase);
void PutMouse(const Vec2& position);
void PutWheel(float steps);
void PutStick(const Vec2& position); // stays until it moves again
void PutKey(std::string_view key, bool down);
void PutText(std::string_view typed);                        // finished text from a keyboard or its input method
void PutComposition(std::string_view unfinished, int caret); // what an input method still works on
/// Takes the typed text of this frame.
std::string TakeText();
const std::string& Composition();
/// Takes what an input method still works on, as if it were finished.
std::string TakeComposition();
int CompositionCaret(); // in letters from its start
void SetScreenSize(const Vec2& size);

/// Hands out what was put in since the last frame.
void GatherInput();
/// Nothing is held and nothing waits, as at the start. The size of the screen stays.
void ForgetInput();

void SetCursor(bool visible, bool locked);

} // namespace engine
