#pragma once

#include "engine/scene/Callback.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Label;

/// A place to type in. What was typed and what its label shows are two things: the label shows the hint
/// while nothing is typed, dots for what is masked, and what an input method still works on. This widget
/// itself draws only the caret and the selection. It adds a touch area to its object where there is none.
class TextInput : public Widget, public TouchListener {
public:
    enum class Letters { All, Digits, Names }; // Names: letters of every script, and digits

    /// What was typed, or set by code.
    const std::string& Value() const { return value; }
    /// Takes of a text what the input allows. Calls `changed` before it returns; set again from there, it
    /// only takes the value.
    void SetValue(std::string_view value);
    const std::string& Hint() const { return hint; }
    void SetHint(std::string_view hint);
    /// Of the typed text, while the input has the keyboard and while it has not. The hint keeps the label's own.
    void SetColors(const Color& typing, const Color& idle);

    bool Focused() const;
    void Focus();
    /// Keeps what an input method still works on.
    void Unfocus();
    /// The one that has the keyboard; missing when none has.
    static Ref<TextInput> Current();

    Callbacks changed;
    /// The player pressed the enter key, and the input has let go of the keyboard unless it types on.
    Callbacks submitted;

    static void Describe(Description& d);

    TextInput() { SetSize(0, 0); }

private:
    void Created() override;
    void Frame() override;
    void Hidden() override;
    void TouchPressed(bool down) override;
    void CopyState(const Component& from) override;
    void Fill(std::vector<QuadVertex>& quads) override;
    Ref<Texture> Wears() const override;

    static void TakeTyping();
    void TakeKeys();
    void TakeShortcuts();
    void Erase(int letters);
    void Submit();
    void PassFocus();

    void Insert(std::string_view text);
    void Replace(std::u32string with);
    std::u32string Allowed(std::string_view text) const;
    std::u32string Fitting(std::u32string text, const std::u32string& beside) const;
    bool Shows(const std::u32string& text); // whether the label has room for all its lines
    void SetText(std::u32string text, int caret);
    void MoveCaret(int to, bool selects);
    void MoveCaretByLines(int lines, bool selects);
    std::pair<int, int> Selection() const { return std::minmax(caret, anchor); }

    const Ref<Label>& OwnLabel();
    void Show();
    void AddBox(std::vector<QuadVertex>& quads, const Vec4& box, const Color& color) const;

    std::string value, hint;
    Ref<Label> label;
    Ref<TextInput> next; // the tab key leads there, and enter
    Letters letters = Letters::All;
    int limit = 0;     // letters; 0: none
    int byteLimit = 0; // for texts that go into a field of so many bytes, as UTF-8
    bool masked = false, typesOn = false;
    bool multiline = false; // as many as its label has room for
    Color typingColor, idleColor;

    int caret = 0, anchor = 0;      // letters before them; the selection lies between
    std::string composition;        // as shown
    std::optional<Color> hintColor; // the label's tint before this input changed it
    double lastChange = 0;          // the caret blinks from here
    bool caretShows = false;
};
template <> inline constexpr std::string_view EnumNames<TextInput::Letters>[] = {"all", "digits", "names"};

} // namespace engine
