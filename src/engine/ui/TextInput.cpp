/*
 * Edits a line or block of text and shows it through a label below. The value is UTF-8, while
 * caret, anchor and limits by letter count codepoints, so edits convert, change and convert back.
 * Typing, pasting and erasing all pass through Replace to SetText, which applies the limits,
 * stores, shows and then reports the change. One input at a time has the focus; TakeTyping feeds
 * it each frame. Unfinished composition stays apart from the value and is only mixed in for
 * display.
 */
#include "engine/ui/TextInput.h"

#include "engine/base/Clock.h"
#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "engine/draw/Window.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"

namespace engine {
namespace {

constexpr Color SelectionColor{0.35f, 0.6f, 1, 0.45f};
constexpr float CaretWidth = 2, UnderlineHeight = 2;

// The input with the focus, or null. Focus and Unfocus keep it in step with StartTyping and
// StopTyping.
Ref<TextInput> current;

bool IsDigit(char32_t letter) {
    return letter >= '0' && letter <= '9';
}

bool IsLetter(char32_t letter) {
    if (IsOtherLetter(letter))
        return true;
    // A letter with two cases is told by its change: "a" and "A" differ, while "-" stays the same
    // and is refused.
    const std::string text = FromCodepoints({&letter, 1});
    return ToLower(text) != ToUpper(text);
}

bool Accepts(TextInput::Letters letters, char32_t letter) {
    switch (letters) {
    case TextInput::Letters::Digits:
        return IsDigit(letter);
    case TextInput::Letters::Names:
        return IsDigit(letter) || IsLetter(letter);
    case TextInput::Letters::All:
        break;
    }
    return true;
}

} // namespace

// The text

std::u32string TextInput::Allowed(std::string_view text) const {
    std::u32string allowed = Codepoints(text);
    // Tabs turn into spaces first, or the next step would drop them as control characters. A line
    // break depends on multiline alone, not on the accepted letters.
    std::ranges::replace(allowed, U'\t', U' ');
    std::erase_if(allowed, [&](char32_t letter) {
        return letter == '\n' ? !multiline : letter < ' ' || letter == 0x7F || !Accepts(letters, letter);
    });
    return allowed;
}

void TextInput::SetValue(std::string_view value) {
    std::u32string text = Allowed(value);
    const int length = int(text.size());
    SetText(std::move(text), length);
}

/// As much of a text as there is room for beside another.
std::u32string TextInput::Fitting(std::u32string text, const std::u32string& beside) const {
    // Never negative, even if the other text is over the limit already. With a limit of 10 and 8
    // letters beside, 2 more fit. A limit of 0 means none.
    const auto room = [](int most, size_t taken) { return size_t(std::max(most - int(taken), 0)); };
    if (limit > 0)
        text.resize(std::min(text.size(), room(limit, beside.size())));
    if (byteLimit > 0)
        text = Codepoints(CutUtf8(FromCodepoints(text), room(byteLimit, FromCodepoints(beside).size())));
    return text;
}

void TextInput::SetText(std::u32string text, int caret) {
    text = Fitting(std::move(text), {});
    this->caret = anchor = std::min(caret, int(text.size()));
    const std::string before = std::exchange(value, FromCodepoints(text));
    // Show and the handlers come after value, caret and anchor agree, since a handler may read the
    // input or set it again. Setting an equal value calls no handler.
    Show();
    if (value != before)
        changed();
}

/// What the input doesn't allow, or an empty clipboard, leaves the selection as it is.
void TextInput::Insert(std::string_view typed) {
    if (std::u32string allowed = Allowed(typed); !allowed.empty())
        Replace(std::move(allowed));
}

/// The selection, with as much as there is room for.
void TextInput::Replace(std::u32string with) {
    std::u32string text = Codepoints(value);
    const auto [from, to] = Selection();
    // The selection goes first, so its room is free for the new text.
    text.erase(from, to - from);
    const std::u32string added = Fitting(std::move(with), text);
    text.insert(from, added);
    int end = from + int(added.size());
    // Takes letters off the end of the insertion until the label can show all lines; text after
    // the caret is kept. With 4 letters added at 3, index 6 goes first, then 5. It stops when
    // nothing added is left.
    for (; multiline && end > from && !Shows(text); --end)
        text.erase(end - 1, 1);
    SetText(std::move(text), end);
}

bool TextInput::Shows(const std::u32string& text) {
    return !OwnLabel() || int(label->SplitLines(FromCodepoints(text)).size()) <= label->LinesThatFit();
}

/// The selection, or letters after the caret; before it when negative.
void TextInput::Erase(int letters) {
    // Without a selection, one is made from the caret: at 5, -1 selects 4 to 5, and at 0 it
    // selects nothing. Erase(0) thus removes only an existing selection.
    if (caret == anchor)
        anchor = std::clamp(caret + letters, 0, int(Codepoints(value).size()));
    Replace({});
}

void TextInput::SetHint(std::string_view hint) {
    this->hint = hint;
    Show();
}

void TextInput::SetColors(const Color& typing, const Color& idle) {
    typingColor = typing;
    idleColor = idle;
    Show();
}

// The keyboard

Ref<TextInput> TextInput::Current() {
    return current;
}

bool TextInput::Focused() const {
    return current.Get() == this;
}

void TextInput::Focus() {
    // Registers TakeTyping once for all inputs, at the first call.
    [[maybe_unused]] static const bool works = (AddFrameWork(FramePart::Widgets, TakeTyping), true);
    if (Focused() || !Running())
        return;
    // The former input must finish before StartTyping, as its Unfocus calls StopTyping.
    if (current)
        current->Unfocus();
    current = this;
    const Ref<Label> label = OwnLabel();
    const Ref<Camera> camera = Camera::ForLayer(Object().Layer());
    if (label && camera) {
        const Vec4 box = label->Bounds();
        const SceneObject& place = label->Object();
        StartTyping({Vec2(camera->WorldToScreen(place.ToWorld({box.x, box.y, 0}))),
                     Vec2(camera->WorldToScreen(place.ToWorld({box.z, box.w, 0})))});
    } else {
        StartTyping(Vec4(0));
    }
    Show();
}

void TextInput::Unfocus() {
    if (!Focused())
        return;
    current = nullptr;
    StopTyping();
    // Cleared before the insertion, or Show would display the unfinished letters twice.
    composition.clear();
    if (const std::string unfinished = TakeComposition(); !unfinished.empty())
        Insert(unfinished);
    anchor = caret;
    Show();
}

void TextInput::TakeTyping() {
    if (!current)
        return;
    for (const Touch& touch : Touches()) {
        if (touch.phase != Touch::Began)
            continue;
        // A touch on anything below the input counts as its own. One elsewhere ends the focus, and
        // typed text is not read in this frame.
        const Ref<TouchArea> area = TouchedAt(touch.position);
        if (!area || area->Object().GetAbove<TextInput>() != current)
            return current->Unfocus();
    }
    // Held in a local, because handlers called by Insert may move the focus.
    const Ref<TextInput> input = current;
    if (Composition() != input->composition) {
        // A composition replaces the selection as typing does, so the selection goes when
        // composing starts.
        if (!Composition().empty() && input->caret != input->anchor)
            input->Erase(0);
        input->composition = Composition();
        input->Show();
    }
    if (const std::string typed = TakeText(); !typed.empty())
        input->Insert(typed);
    if (input && input == current) // which a handler may have changed
        input->TakeKeys();
}

/// Keys that a text input takes are no longer pressed for anybody else.
void TextInput::TakeKeys() {
    const bool shift = KeyDown("shift");
    const int end = int(Codepoints(value).size());
    const auto [from, to] = Selection();
    // With 2 to 5 selected, left goes to 2 and right to 5, wherever the caret is.
    const bool leaves = from != to && !shift; // an arrow leaves the selection at its end
    const std::pair<std::string_view, std::function<void()>> actions[] = {
        {"backspace", [&] { Erase(-1); }},
        {"delete", [&] { Erase(1); }},
        {"left", [&] { MoveCaret(leaves ? from : caret - 1, shift); }},
        {"right", [&] { MoveCaret(leaves ? to : caret + 1, shift); }},
        {"up", [&] { MoveCaretByLines(-1, shift); }},
        {"down", [&] { MoveCaretByLines(1, shift); }},
        {"home", [&] { MoveCaret(0, shift); }},
        {"end", [&] { MoveCaret(end, shift); }},
        {"enter", [&] { multiline ? Insert("\n") : Submit(); }},
        {"tab", [&] { PassFocus(); }},
        {"back", [&] { Unfocus(); }},
    };
    // One key acts in a frame, the first in the table's order. It is used up before its action,
    // which may run handlers or focus another input.
    for (const auto& [key, act] : actions) {
        if (!KeyPressed(key))
            continue;
        UseUpKey(key);
        return act();
    }
    if (KeyDown("ctrl"))
        TakeShortcuts();
}

void TextInput::TakeShortcuts() {
    if (KeyPressed("a")) {
        // Sets the anchor at the start, then pulls the caret to the end; MoveCaret clamps the
        // large number.
        MoveCaret(0, false);
        MoveCaret(INT32_MAX, true);
    }
    if (KeyPressed("v"))
        Insert(Clipboard());
    // Read after pasting, which may have changed the selection. Masked text is neither copied nor
    // cut.
    const auto [from, to] = Selection();
    if (from == to || masked || !(KeyPressed("c") || KeyPressed("x")))
        return;
    SetClipboard(FromCodepoints(Codepoints(value).substr(from, to - from)));
    if (KeyPressed("x"))
        Erase(0);
}

void TextInput::Submit() {
    // Unfocusing first puts an unfinished composition into the value before the submitted handlers
    // run.
    if (!typesOn)
        Unfocus();
    PassFocus();
    submitted();
}

void TextInput::PassFocus() {
    if (next)
        next->Focus();
}

void TextInput::MoveCaret(int to, bool selects) {
    caret = std::clamp(to, 0, int(Codepoints(value).size()));
    if (!selects)
        anchor = caret;
    Show();
}

void TextInput::MoveCaretByLines(int lines, bool selects) {
    // Aims at the middle of a line, measured from the caret's foot with y upward: one line up is
    // 1.5 line heights, one down is -0.5.
    if (const Ref<Label> label = OwnLabel())
        MoveCaret(label->LetterAt(label->PlaceOf(caret) + Vec2(0, (0.5f - float(lines)) * label->LineHeight())),
                  selects);
}

void TextInput::TouchPressed(bool down) {
    if (!down)
        return;
    // Finished while the caret is still at its old place, where the composition belongs.
    if (!composition.empty())
        Unfocus(); // which finishes it
    Focus();
    const Ref<Label> label = OwnLabel();
    // With an empty value the label shows the hint, whose letters are no places for the caret.
    if (label && !value.empty())
        MoveCaret(label->LetterAt(PointOn(label->Object(), LastTouch())), KeyDown("shift"));
}

void TextInput::Created() {
    if (const Ref<Widget> ground = Object().Get<Widget>()) // which must not hide the caret
        SetDepth(std::max(Depth(), ground->Depth()));
    // A drag moves only the caret; the anchor stays where the press put it, so the text between
    // becomes selected.
    Object().GetOrAdd<TouchArea>().dragged = [input = Ref<TextInput>(this)](const Vec2&) {
        if (!input || !input->Focused())
            return;
        if (const Ref<Label> label = input->OwnLabel())
            input->MoveCaret(label->LetterAt(PointOn(label->Object(), LastTouch())), true);
    };
    Show();
}

void TextInput::Hidden() {
    Unfocus();
    Widget::Hidden();
}

// How it looks

const Ref<Label>& TextInput::OwnLabel() {
    if (!label)
        label = Object().GetBelow<Label>();
    // The label's first tint is the hint's color. It must be taken before Show tints the label for
    // typed text.
    if (label && !hintColor)
        hintColor = label->Tint();
    return label;
}

void TextInput::CopyState(const Component& from) {
    // The copy's label may already have a typing color, so it cannot supply the hint's color.
    hintColor = static_cast<const TextInput&>(from).hintColor;
}

void TextInput::Show() {
    // Restarts the blinking, so the caret shows right after each change.
    lastChange = GameTime();
    Changed();
    if (!OwnLabel())
        return;
    std::u32string text = Codepoints(value);
    // For display only; the value does not contain the composition yet.
    text.insert(std::min(size_t(caret), text.size()), Codepoints(composition));
    // One dot for each codepoint, so that caret and selection still match the label.
    if (masked)
        text.assign(text.size(), U'•');
    const bool showsHint = text.empty();
    // Tags work in the hint only; typed text is shown as it is.
    label->SetTags(showsHint);
    label->SetText(showsHint ? hint : FromCodepoints(text));
    label->SetTint(showsHint ? *hintColor : Focused() ? typingColor : idleColor);
}

void TextInput::Frame() {
    // On for the first half of each second. Changed is called only when this flips, not every
    // frame.
    const bool shows = Focused() && std::fmod(GameTime() - lastChange, 1.0) < 0.5;
    if (std::exchange(caretShows, shows) != shows)
        Changed();
}

Ref<Texture> TextInput::Wears() const {
    return Texture::Plain();
}

/// A box on the label.
void TextInput::AddBox(std::vector<QuadVertex>& quads, const Vec4& box, const Color& color) const {
    // The label may have its own position and scale, so corners go through world space.
    const Vec3 low = Object().ToLocal(label->Object().ToWorld({box.x, box.y, 0}));
    const Vec3 high = Object().ToLocal(label->Object().ToWorld({box.z, box.w, 0}));
    AddQuad(quads, {Vec2(low), Vec2(high)}, {0, 0, 1, 1}, color);
}

void TextInput::Fill(std::vector<QuadVertex>& quads) {
    if (!Focused() || !OwnLabel())
        return;
    const auto [from, to] = Selection();
    for (const Vec4& box : label->BoxesOf(from, to))
        AddBox(quads, box, SelectionColor);
    const int composed = int(Codepoints(composition).size());
    // The composed letters stand at the caret in the shown text: with the caret at 3 and 2
    // letters, 3 to 5 is underlined.
    for (const Vec4& box : label->BoxesOf(caret, caret + composed))
        AddBox(quads, {box.x, box.y, box.z, box.y + UnderlineHeight}, label->Tint());
    if (!caretShows)
        return;
    const Vec2 foot = label->PlaceOf(value.empty() && !composed ? 0 : caret + (composed ? CompositionCaret() : 0));
    AddBox(quads, {foot, foot + Vec2(CaretWidth, label->LineHeight())}, label->Tint());
}

DESCRIBE(TextInput, Widget, value, hint, label, next, letters, limit, byteLimit, masked, multiline, typesOn,
         typingColor, idleColor, changed, submitted);

} // namespace engine
