#include "engine/ui/Input.h"

#include "engine/ui/AnswersClick.h"

namespace engine {
namespace {

/// One thing that came in. Events wait in order until a frame has room for them.
struct Event {
    enum Kind : uint8_t { Finger, Key, Text, Composition } kind;
    Touch::Phase phase = Touch::Began;
    bool down = false;
    int number = 0; // the finger, or the caret of a composition
    Vec2 position{0};
    std::string text;   // the key's name, or what was typed
    bool edits = false; // a press of a key that acts on a text
};

struct Input {
    std::vector<Event> waiting;
    Vec2 nextMouse{0};
    Vec2 mouseMovement{0}, stick{0};
    float nextWheel = 0;

    std::vector<Touch> touches;
    Vec2 mouse{0}, screen{0};
    float wheel = 0;
    std::set<std::string, std::less<>> held, pressed, released;
    std::string typed, composition;
    int compositionCaret = 0;
};
Input input;

/// On either part of the keyboard.
bool IsDigit(std::string_view key) {
    return !key.empty() && std::isdigit(uint8_t(key.back())) && (key.size() == 1 || key.starts_with("keypad "));
}

/// Keys that act on a text, or on a number. Their order among the typed letters matters, so they share no frame with
/// them, nor with each other.
bool EditsText(std::string_view key) {
    static constexpr std::string_view Keys[] = {"backspace", "delete", "enter", "tab",  "back", "left",
                                                "right",     "up",     "down",  "home", "end"};
    return std::ranges::find(Keys, key) != std::end(Keys) || IsDigit(key);
}

/// What an event is about: of each such thing a frame shows one change.
std::vector<std::string> Subjects(const Event& event) {
    if (event.kind == Event::Finger)
        return {"finger " + std::to_string(event.number)};
    if (event.kind != Event::Key)
        return {"typing"};
    if (event.edits)
        return {event.text, "typing"};
    return {event.text};
}

/// Events that add up may share a frame: moves of one finger, pieces of text. A key that went up may go
/// down again at once, so that a press a frame is possible.
enum class Sum { None, Moves, Texts, Ups };

Sum AddsTo(const Event& event) {
    if (event.kind == Event::Finger)
        return event.phase == Touch::Moved ? Sum::Moves : Sum::None;
    if (event.kind == Event::Key)
        return event.down ? Sum::None : Sum::Ups;
    return Sum::Texts;
}

void ShowKey(const std::string& key, bool down) {
    if (down) {
        input.held.insert(key);
        input.pressed.insert(key);
    } else if (input.held.erase(key)) {
        input.released.insert(key);
    }
}

void ShowFinger(const Event& event) {
    if (event.number == 0 && event.phase != Touch::Moved)
        ShowKey("mouse0", event.phase == Touch::Began);
    auto touch = std::ranges::find(input.touches, event.number, &Touch::finger);
    if (touch == input.touches.end()) {
        if (event.phase == Touch::Began)
            input.touches.push_back({event.number, Touch::Began, event.position});
        return;
    }
    touch->phase = event.phase == Touch::Began ? Touch::Moved : event.phase;
    touch->movement += event.position - touch->position;
    touch->position = event.position;
}

void Show(const Event& event) {
    switch (event.kind) {
    case Event::Finger:
        return ShowFinger(event);
    case Event::Key:
        return ShowKey(event.text, event.down);
    case Event::Text:
        input.typed += event.text;
        return;
    case Event::Composition:
        input.composition = event.text;
        input.compositionCaret = event.number;
    }
}

} // namespace

void GatherInput() {
    std::erase_if(input.touches,
                  [](const Touch& t) { return t.phase == Touch::Lifted || t.phase == Touch::Cancelled; });
    for (Touch& touch : input.touches) {
        touch.phase = Touch::Resting;
        touch.movement = Vec2(0);
    }
    input.pressed.clear();
    input.released.clear();
    input.typed.clear();
    input.mouseMovement = input.nextMouse - input.mouse;
    input.mouse = input.nextMouse;
    input.wheel = std::exchange(input.nextWheel, 0.f);

    std::map<std::string, Sum> changed;
    std::vector<Event> events = std::exchange(input.waiting, {});
    for (Event& event : events) {
        std::vector<std::string> subjects = Subjects(event);
        Sum sum = AddsTo(event);
        bool fits = std::ranges::all_of(subjects, [&](const std::string& subject) {
            auto before = changed.find(subject);
            return before == changed.end() || before->second == Sum::Ups || (sum != Sum::None && before->second == sum);
        });
        // What waits holds back all that follows about the same thing.
        for (std::string& subject : subjects)
            changed[std::move(subject)] = fits ? sum : Sum::None;
        if (event.edits) // with those that are held now
            changed["ctrl"] = changed["shift"] = Sum::None;
        if (fits)
            Show(event);
        else
            input.waiting.push_back(std::move(event));
    }
}

void ForgetInput() {
    const Vec2 screen = input.screen;
    input = {};
    input.screen = screen;
    ForgetPresses();
}

void PutTouch(int finger, const Vec2& position, Touch::Phase phase) {
    if (finger == 0)
        input.nextMouse = position;
    if (phase != Touch::Resting)
        input.waiting.push_back({Event::Finger, phase, false, finger, position, {}});
}

void PutMouse(const Vec2& position) {
    input.nextMouse = position;
}

void PutStick(const Vec2& position) {
    input.stick = position;
}

void PutWheel(float steps) {
    input.nextWheel += steps;
}

/// The last change of a key that no frame has seen yet; null when there is none.
static const Event* LastWaiting(std::string_view key) {
    const auto last = std::find_if(input.waiting.rbegin(), input.waiting.rend(),
                                   [&](const Event& event) { return event.kind == Event::Key && event.text == key; });
    return last == input.waiting.rend() ? nullptr : &*last;
}

/// Held, a key may repeat faster than the frames go. Some input methods tell of each time as of a release and a press.
static bool OnlyRepeats(std::string_view key) {
    const auto isPress = [&](const Event& event) {
        return event.kind == Event::Key && event.text == key && event.down;
    };
    const Event* last = LastWaiting(key);
    return last && (last->down || (KeyDown(key) && std::ranges::any_of(input.waiting, isPress)));
}

void PutKey(std::string_view key, bool down) {
    if (down && OnlyRepeats(key))
        return;
    const Event* ctrl = LastWaiting("ctrl");
    const bool edits = down && (EditsText(key) || (ctrl ? ctrl->down : KeyDown("ctrl")));
    input.waiting.push_back({Event::Key, {}, down, 0, {}, std::string(key), edits});
}

void PutText(std::string_view typed) {
    input.waiting.push_back({Event::Text, {}, false, 0, {}, std::string(typed)});
}

void PutComposition(std::string_view unfinished, int caret) {
    input.waiting.push_back({Event::Composition, {}, false, caret, {}, std::string(unfinished)});
}

void SetScreenSize(const Vec2& size) {
    input.screen = size;
}

const std::vector<Touch>& Touches() {
    return input.touches;
}

Vec2 MousePosition() {
    return input.mouse;
}

Vec2 MouseMovement() {
    return input.mouseMovement;
}

Vec2 Stick() {
    return input.stick;
}

float MouseWheel() {
    return input.wheel;
}

bool KeyDown(std::string_view key) {
    return input.held.contains(key);
}

bool KeyPressed(std::string_view key) {
    return input.pressed.contains(key);
}

bool KeyReleased(std::string_view key) {
    return input.released.contains(key);
}

void UseUpKey(std::string_view key) {
    if (auto pressed = input.pressed.find(key); pressed != input.pressed.end())
        input.pressed.erase(pressed);
}

Vec2 ScreenSize() {
    return input.screen;
}

std::string TakeText() {
    return std::exchange(input.typed, {});
}

std::string TakeComposition() {
    return std::exchange(input.composition, {});
}

const std::string& Composition() {
    return input.composition;
}

int CompositionCaret() {
    return input.compositionCaret;
}

} // namespace engine
