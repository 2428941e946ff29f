#include "engine/draw/Window.h"

#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "engine/draw/EarlyKey.h"
#include "engine/draw/InputMethod.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"

#include <SDL.h>

namespace engine {
namespace {

std::string ownClipboard;
Vec2 pointer{0};                   // runs on beyond the screen while the cursor is locked
uint32_t buttons = 0;              // of the mouse that are held, as masks
bool inUse = true;                 // the window has the keyboard, as far as is known
std::vector<SDL_FingerID> fingers; // by their small numbers; 0 is free
InputMethod inputMethod;
std::optional<EarlyKey> earlyKey; // nobody has got it yet
enum class TextOf { InputMethod, Key, Nobody } nextText = TextOf::InputMethod;

bool HasDisplay() {
    return SDL_WasInit(SDL_INIT_VIDEO);
}

/// From the window's units, downward, to pixels, upward.
Vec2 ToPixels(float x, float y) {
    int width = 1, height = 1;
    if (SDL_Window* window = SDL_GL_GetCurrentWindow())
        SDL_GetWindowSize(window, &width, &height);
    return Vec2(x / float(width), 1 - y / float(height)) * ScreenSize();
}

bool IsPrinted(const SDL_Keysym& key) {
    return key.sym >= ' ' && key.sym != SDLK_DELETE && !(key.sym & SDLK_SCANCODE_MASK);
}

/// Shortcuts of a text go by the letters on the keys, all else by their places: W, A, S and D lie together on every
/// keyboard. Where the layout has no Latin letters, shortcuts go by places, too.
std::string KeyName(const SDL_Keysym& key) {
    static const std::map<SDL_Keycode, const char*> Names = {
        {SDLK_ESCAPE, "back"},  {SDLK_AC_BACK, "back"}, {SDLK_RETURN, "enter"}, {SDLK_KP_ENTER, "enter"},
        {SDLK_LCTRL, "ctrl"},   {SDLK_RCTRL, "ctrl"},   {SDLK_LGUI, "ctrl"},    {SDLK_RGUI, "ctrl"},
        {SDLK_LSHIFT, "shift"}, {SDLK_RSHIFT, "shift"}, {SDLK_LALT, "alt"},     {SDLK_RALT, "alt"},
    };
    if (auto named = Names.find(key.sym); named != Names.end())
        return named->second;
    const bool byPlace = IsPrinted(key) && (key.sym >= 0x80 || !SDL_IsTextInputActive());
    return ToLower(byPlace ? SDL_GetScancodeName(key.scancode) : SDL_GetKeyName(key.sym));
}

/// A release goes by the name of its press, whatever the key has come to mean since.
const std::string& NameOfPress(const SDL_KeyboardEvent& event) {
    static std::map<SDL_Scancode, std::string> names;
    std::string& name = names[event.keysym.scancode];
    if (event.type == SDL_KEYDOWN || name.empty())
        name = KeyName(event.keysym);
    return name;
}

/// With AltGr, which may be told as Ctrl and Alt, keys make letters.
bool IsShortcut(const SDL_Keysym& key) {
    return (key.mod & (KMOD_CTRL | KMOD_GUI)) && !(key.mod & KMOD_ALT);
}

/// Whose text may come with a key. Some layouts have a letter for a shortcut, too, which nobody means; but an input
/// method may finish its syllable then.
TextOf TextWith(const SDL_KeyboardEvent& event) {
    if (event.type == SDL_KEYUP || !SDL_IsTextInputActive() || !IsPrinted(event.keysym))
        return TextOf::InputMethod;
    if (!IsShortcut(event.keysym))
        return TextOf::Key;
    return inputMethod.Composes() ? TextOf::InputMethod : TextOf::Nobody;
}

void OnKey(const SDL_KeyboardEvent& event) {
    nextText = TextWith(event);
    if (nextText == TextOf::Key || (event.repeat && !SDL_IsTextInputActive()))
        return;
    inputMethod.Pass({NameOfPress(event), "", event.type == SDL_KEYDOWN});
}

/// Unless the program gets the key of the last event now, the input method has kept it.
void FollowEarlyKey(const SDL_Event* event) {
    const std::optional<EarlyKey> before = std::exchange(earlyKey, event ? EarlyKeyOf(*event) : std::nullopt);
    if (!before || (event && event->type == (before->down ? SDL_KEYDOWN : SDL_KEYUP)))
        return;
    if (before->down && before->name != "ctrl")
        inputMethod.Keep({before->name, before->text});
    else if (!before->name.empty())
        inputMethod.Pass({before->name, "", before->down});
}

/// On some desktops a held key that the input method has taken repeats as whatever lay in memory.
bool IsText(std::string_view text) {
    constexpr char32_t unreadable = 0xFFFD;
    return std::ranges::none_of(Codepoints(text), [](char32_t letter) {
        return letter == unreadable || (letter < ' ' && !std::isspace(int(letter)));
    });
}

void OnText(const char* text) {
    const TextOf source = std::exchange(nextText, TextOf::InputMethod);
    if (!IsText(text))
        return;
    if (source == TextOf::Key)
        inputMethod.Pass({"", text});
    else if (source == TextOf::InputMethod)
        inputMethod.Write(text);
}

void OnMotion(const SDL_MouseMotionEvent& event) {
    if (SDL_GetRelativeMouseMode())
        pointer += ToPixels(float(event.xrel), float(event.yrel)) - ToPixels(0, 0);
    else
        pointer = ToPixels(float(event.x), float(event.y));
    PutMouse(pointer);
    if (buttons & SDL_BUTTON_LMASK)
        PutTouch(0, pointer, Touch::Moved);
}

void PutButton(int button, Touch::Phase phase) {
    const bool down = phase == Touch::Began;
    const uint32_t mask = SDL_BUTTON(button);
    buttons = down ? buttons | mask : buttons & ~mask;
    if (button == SDL_BUTTON_LEFT)
        PutTouch(0, pointer, phase);
    else if (button == SDL_BUTTON_RIGHT)
        PutKey("mouse1", down);
    else if (button == SDL_BUTTON_MIDDLE)
        PutKey("mouse2", down);
}

void OnButton(const SDL_MouseButtonEvent& event) {
    const bool down = event.type == SDL_MOUSEBUTTONDOWN;
    if (!down && !(buttons & SDL_BUTTON(event.button))) {
        if (!inUse)
            return; // the window has let go of it
        // The press was not told: the release before it went to another window.
        PutButton(event.button, Touch::Began);
    }
    PutButton(event.button, down ? Touch::Began : Touch::Lifted);
}

/// Where they are released now, nobody may tell.
void LetGoOfButtons() {
    for (const int button : {SDL_BUTTON_LEFT, SDL_BUTTON_RIGHT, SDL_BUTTON_MIDDLE})
        if (buttons & SDL_BUTTON(button))
            PutButton(button, Touch::Cancelled);
}

void OnFinger(const SDL_TouchFingerEvent& event) {
    constexpr SDL_FingerID None = -1;
    auto finger = std::ranges::find(fingers, event.fingerId);
    if (finger == fingers.end() && event.type != SDL_FINGERDOWN)
        return;
    if (finger == fingers.end())
        finger = std::ranges::find(fingers, None);
    if (finger == fingers.end())
        finger = fingers.insert(finger, None);
    *finger = event.type == SDL_FINGERUP ? None : event.fingerId;
    PutTouch(int(finger - fingers.begin()), Vec2(event.x, 1 - event.y) * ScreenSize(),
             event.type == SDL_FINGERDOWN ? Touch::Began
             : event.type == SDL_FINGERUP ? Touch::Lifted
                                          : Touch::Moved);
}

void OnStick(const SDL_ControllerAxisEvent& event) {
    constexpr float atRest = 0.15f; // few sticks come back to their very middle
    static Vec2 stick{0};
    const float value = float(event.value) / SDL_JOYSTICK_AXIS_MAX, moved = std::abs(value) < atRest ? 0 : value;
    if (event.axis == SDL_CONTROLLER_AXIS_RIGHTX)
        stick.x = moved;
    if (event.axis == SDL_CONTROLLER_AXIS_RIGHTY)
        stick.y = -moved;
    PutStick(stick);
}

void OnWindow(const SDL_WindowEvent& event) {
    if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED || event.event == SDL_WINDOWEVENT_FOCUS_LOST) {
        inUse = event.event == SDL_WINDOWEVENT_FOCUS_GAINED;
        if (!inUse)
            LetGoOfButtons();
        NotifyFocus(inUse);
    }
    if (event.event != SDL_WINDOWEVENT_SIZE_CHANGED)
        return;
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(SDL_GL_GetCurrentWindow(), &width, &height);
    SetScreenSize({width, height});
}

void OnEvent(const SDL_Event& event) {
    switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        return OnKey(event.key);
    case SDL_MOUSEMOTION:
        return OnMotion(event.motion);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        return OnButton(event.button);
    case SDL_MOUSEWHEEL:
        return PutWheel(event.wheel.preciseY);
    case SDL_CONTROLLERDEVICEADDED:
        SDL_GameControllerOpen(event.cdevice.which);
        return;
    case SDL_CONTROLLERAXISMOTION:
        return OnStick(event.caxis);
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        return OnFinger(event.tfinger);
    case SDL_TEXTINPUT:
        return OnText(event.text.text);
    case SDL_TEXTEDITING:
        return inputMethod.Compose(event.edit.text, event.edit.start);
    case SDL_TEXTEDITING_EXT:
        inputMethod.Compose(event.editExt.text, event.editExt.start);
        return SDL_free(event.editExt.text);
    case SDL_WINDOWEVENT:
        return OnWindow(event.window);
    case SDL_APP_WILLENTERBACKGROUND:
    case SDL_APP_DIDENTERFOREGROUND:
        return NotifyPause(event.type == SDL_APP_WILLENTERBACKGROUND);
    case SDL_RENDER_DEVICE_RESET:
        if (Renderer::Present())
            Renderer::Present()->BeginAnew();
        return;
    case SDL_QUIT:
        return Quit();
    }
}

const bool belongsToTheFrame = [] {
    AddFrameWork(FramePart::Input, [] {
        PumpWindow();
        GatherInput();
    });
    return true;
}();

} // namespace

void PumpWindow() {
    SDL_Event event;
    while (HasDisplay() && SDL_PollEvent(&event)) {
        FollowEarlyKey(&event);
        OnEvent(event);
    }
    nextText = TextOf::InputMethod;
    FollowEarlyKey(nullptr);
    inputMethod.Settle();
}

void StartTyping(const Vec4& field) {
    if (!HasDisplay())
        return;
    int width = 0, height = 0;
    SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, &height);
    Vec2 unit = Vec2(width, height) / glm::max(ScreenSize(), Vec2(1));
    SDL_Rect place{ToInt(field.x * unit.x), ToInt(float(height) - field.w * unit.y),
                   ToInt((field.z - field.x) * unit.x), ToInt((field.w - field.y) * unit.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE); // for early keys
    SDL_AddEventWatch(TellOfCtrl, nullptr);
}

void StopTyping() {
    inputMethod.Leave();
    if (!HasDisplay())
        return;
    SDL_DelEventWatch(TellOfCtrl, nullptr);
    SDL_EventState(SDL_SYSWMEVENT, SDL_DISABLE);
    SDL_StopTextInput();
}

std::string Clipboard() {
    if (!HasDisplay())
        return ownClipboard;
    char* text = SDL_GetClipboardText();
    std::string copied = text ? text : "";
    SDL_free(text);
    return copied;
}

void SetClipboard(std::string_view text) {
    ownClipboard = text;
    if (HasDisplay())
        SDL_SetClipboardText(ownClipboard.c_str());
}

void SetCursor(bool visible, bool locked) {
    if (!HasDisplay())
        return;
    SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
    SDL_SetRelativeMouseMode(locked ? SDL_TRUE : SDL_FALSE);
}

} // namespace engine
