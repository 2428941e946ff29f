/*
 * Reads raw X11 key events out of SDL's window system events. ToldKey picks them out for both
 * public functions: EarlyKeyOf turns one into a name or a text, and TellOfCtrl sets SDL's ctrl
 * state right by the modifiers that the event carries.
 */
#include "engine/draw/EarlyKey.h"

#include "engine/base/Text.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xutil.h> // it names many things by macros: no header of ours may follow

namespace engine {

static std::string NameOf(KeySym key) {
    static const std::map<std::string_view, const char*> Ours = {
        {"return", "enter"}, {"escape", "back"}, {"control_l", "ctrl"}, {"control_r", "ctrl"}};
    const char* known = XKeysymToString(key);
    std::string name = ToLower(known ? known : "");
    // KP_Enter becomes kp_enter, then enter, the same name that Return gets from the table.
    if (name.starts_with("kp_")) // of the number pad
        name.erase(0, 3);
    const auto ours = Ours.find(name);
    return ours == Ours.end() ? name : ours->second;
}

static std::optional<XKeyEvent> ToldKey(const SDL_Event& event) {
    if (event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11)
        return {};
    const XEvent& told = event.syswm.msg->msg.x11.event;
    const bool isKey = (told.type == KeyPress || told.type == KeyRelease) && told.xkey.keycode != 0;
    return isKey ? std::optional(told.xkey) : std::nullopt;
}

std::optional<EarlyKey> EarlyKeyOf(const SDL_Event& event) {
    std::optional<XKeyEvent> told = ToldKey(event);
    if (!told)
        return {};
    char letters[8] = "";
    KeySym key = 0;
    const int length = XLookupString(&*told, letters, sizeof letters, &key, nullptr);
    const std::string text(letters, length);
    // Only one printable ASCII character is a text. Return yields a control character, so it goes
    // by its name.
    const bool makesText = length == 1 && text[0] >= ' ' && text[0] < 0x7F;
    const bool switches = told->state & (ControlMask | Mod1Mask | Mod4Mask) || (told->state & ShiftMask && text == " ");
    // A release passes even with modifiers, so a key that went down before them can still come up.
    if (told->type == KeyPress && switches)
        return {};
    return EarlyKey{makesText ? "" : NameOf(key), makesText ? text : "", told->type == KeyPress};
}

int TellOfCtrl(void*, SDL_Event* event) {
    const std::optional<XKeyEvent> told = ToldKey(*event);
    const int known = SDL_GetModState();
    if (told && bool(told->state & ControlMask) != bool(known & KMOD_CTRL))
        SDL_SetModState(SDL_Keymod(known & KMOD_CTRL ? known & ~KMOD_CTRL : known | KMOD_LCTRL));
    return 0;
}

} // namespace engine
