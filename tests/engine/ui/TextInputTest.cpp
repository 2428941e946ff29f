/*
 * Works a text field with keys, typed text, compositions and taps, and compares two things: the
 * value that the program gets and the text that the label shows. They differ while a hint or an
 * unfinished letter is on view. What is put in takes effect when frames run, so a test runs some
 * before it looks. Keys reach the field only while it has the focus, which comes from Focus or
 * from a tap.
 */
#include "ScreenTest.h"

#include "engine/content/Resources.h"
#include "engine/draw/Window.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"

using namespace engine;

namespace {

class TextInputTest : public ScreenTest {
protected:
    void SetUp() override {
        ScreenTest::SetUp();
        input = MakeInput("Field", 0);
        label = input->Object().Get<Label>();
    }

    TextInput& MakeInput(const std::string& name, float height) {
        SceneObject& field = Create(name, screen);
        field.SetPosition({0, height, 0});
        Label& text = field.Add<Label>();
        text.SetSize(400, 40);
        text.SetPivot(Pivot::Left);
        TextInput& made = field.Add<TextInput>();
        made.SetHint("your name");
        return made;
    }

    /// Keys in their order, each in a frame of its own; "ctrl+c" holds the first; 'text' is typed.
    static void Type(const std::vector<std::string>& keys) {
        for (const std::string& key : keys) {
            // "ctrl+v" is split into ctrl, which goes down first and up last, and v; "left" has no
            // plus and leaves the first part empty.
            const size_t plus = key.find('+');
            const std::string with = plus == std::string::npos ? "" : key.substr(0, plus);
            if (key[0] == '\'')
                PutText(key.substr(1, key.size() - 2));
            else if (with.empty())
                PutKey(key, true);
            else
                PutKey(with, true), PutKey(key.substr(plus + 1), true);
            Frames(1);
            if (key[0] != '\'')
                PutKey(with.empty() ? key : key.substr(plus + 1), false);
            if (!with.empty())
                PutKey(with, false);
            Frames(1);
        }
    }

    Ref<TextInput> input;
    Ref<Label> label;
};

TEST_F(TextInputTest, KeysEditTheText) {
    struct Case {
        std::vector<std::string> keys;
        const char* value;
    };
    // Shift+left twice selects cd of abcd, and x replaces it: abx. With all selected, left only
    // drops the selection and puts the caret before a. Shift+left and ctrl+x take one whole letter
    // from 나는, not one byte. In a single line a typed line break vanishes and a tab becomes a
    // space.
    const Case cases[] = {
        {{"'abc'", "backspace", "'de'"}, "abde"},
        {{"'abc'", "left", "left", "'x'", "delete"}, "axc"},
        {{"'abc'", "home", "backspace", "'x'", "end", "delete", "'y'"}, "xabcy"},
        {{"'abcd'", "shift+left", "shift+left", "'x'"}, "abx"},
        {{"'abcd'", "ctrl+a", "left", "'x'"}, "xabcd"},
        {{"'나는 abc'", "ctrl+a", "ctrl+c", "right", "ctrl+v"}, "나는 abc나는 abc"},
        {{"'나는'", "shift+left", "ctrl+x", "home", "ctrl+v"}, "는나"},
        {{"'one\ntwo\tthree'"}, "onetwo three"},
    };
    for (const Case& each : cases) {
        input->SetValue("");
        input->Focus();
        Type(each.keys);
        EXPECT_EQ(input->Value(), each.value);
        EXPECT_EQ(label->Text(), each.value);
    }
}

TEST_F(TextInputTest, WhatCannotBePastedLeavesTheSelection) {
    input->Focus();
    // With all selected, pasting nothing must not count as replacing ab by nothing.
    for (const char* copied : {"", "\n"}) { // a picture, and what a single line has no place for
        SetClipboard(copied);
        input->SetValue("ab");
        Type({"ctrl+a", "ctrl+v"});
        EXPECT_EQ(input->Value(), "ab");
    }
}

TEST_F(TextInputTest, OnASlowComputerKeysActInTheirOrder) {
    input->Focus();
    // All of it is put in before the first frame: abc is selected and deleted, de follows,
    // shift+left selects e, and f replaces it, which gives df. Taking the text apart from the keys
    // would lose that order.
    PutText("abc");
    for (const char* key : {"a", "backspace"})
        for (const bool down : {true, false}) {
            if (key[1] == 0)
                PutKey("ctrl", down);
            PutKey(key, down);
        }
    PutText("de");
    for (const bool down : {true, false}) {
        PutKey("shift", down);
        PutKey("left", down);
    }
    PutText("f");
    Frames(10);
    EXPECT_EQ(input->Value(), "df");
}

TEST_F(TextInputTest, InputMethodsShowWhatIsUnderWay) {
    Tap({100, 0});
    ASSERT_TRUE(input->Focused());
    EXPECT_EQ(label->Text(), "your name");
    Type({"'abc'", "left"});
    PutComposition("하", 1);
    Frames(1);
    EXPECT_EQ(label->Text(), "ab하c");
    EXPECT_EQ(input->Value(), "abc");
    // In one frame the finished letter ends its composition and enters the value, and the next one
    // begins; the caret stays before c.
    PutComposition("", 0);
    PutText("한");
    PutComposition("ㄱ", 1);
    Frames(1);
    EXPECT_EQ(label->Text(), "ab한ㄱc");
    EXPECT_EQ(input->Value(), "ab한c");
    // A touch elsewhere, on a button that sends the text for example, keeps the unfinished letter.
    Tap({0, 300});
    EXPECT_FALSE(input->Focused());
    EXPECT_EQ(input->Value(), "ab한ㄱc");
}

TEST_F(TextInputTest, TypedAndShownTextDiffer) {
    EXPECT_EQ(label->Text(), "your name");
    EXPECT_EQ(input->Value(), "");
    input->SetValue("[-]a");
    EXPECT_EQ(label->Text(), "[-]a");
    EXPECT_EQ(label->BoxesOf(0, 4).size(), 1u); // its tags are letters
}

TEST_F(TextInputTest, AHandlerMayChangeTheValue) {
    int calls = 0;
    // Setting the value in its own handler must not call the handler again, or adding the mark
    // would never end. The last SetValue brings what is there already, which is no change.
    input->changed.Add([&] {
        ++calls;
        input->SetValue(input->Value() + "!");
    });
    input->SetValue("a");
    EXPECT_EQ(input->Value(), "a!");
    EXPECT_EQ(calls, 1);
    input->SetValue("a!");
    EXPECT_EQ(calls, 1);
}

TEST_F(TextInputTest, KeysThatItTakesReachNobodyElse) {
    int submits = 0;
    input->submitted.Add([&] { ++submits; });
    input->Focus();
    PutKey("back", true);
    RunFrame(Step);
    EXPECT_FALSE(KeyPressed("back"));
    EXPECT_FALSE(input->Focused());
    // Let go first, so that the next press is a new one; the field has lost the focus by then and
    // leaves it to others.
    PutKey("back", false);
    PutKey("back", true);
    RunFrame(Step);
    EXPECT_TRUE(KeyPressed("back"));

    input->Focus();
    Type({"enter"});
    EXPECT_EQ(submits, 1);
    EXPECT_FALSE(TextInput::Current());
    Type({"enter"});
    EXPECT_EQ(submits, 1);
}

TEST_F(TextInputTest, WhatNobodyWouldSeeIsNotTaken) {
    const auto made = Template::Read("notice", R"({ "name": "notice", "Sprite": { "depth": 2 },
        "TextInput": { "multiline": true },
        "Label": { "size": 20, "lines": 0, "overflow": "clamp", "width": 200, "height": 80 } })",
                                     Resources());
    const Ref<TextInput> notice = Copy(*made, screen)->Get<TextInput>();
    const Ref<Label> shown = notice->Object().Get<Label>();
    EXPECT_EQ(notice->Depth(), 2) << "its ground would hide the caret";
    // Five digits and four line breaks are kept although they do not fit: only typing is held to
    // the room there is.
    notice->SetValue("1\n2\n3\n4\n5"); // written elsewhere
    EXPECT_EQ(notice->Value().size(), 9u);
    notice->Focus();
    // Lines are higher than 20, so fewer than four fit into 80. Two breaks open the second and
    // third line, the other three are refused, and b still finds room in the third.
    Type({"ctrl+a", "'a'", "enter", "enter", "enter", "enter", "enter", "'b'"});
    EXPECT_EQ(notice->Value(), "a\n\nb");
    Type({"ctrl+a", "'" + std::string(100, 'w') + "'"});
    EXPECT_LT(notice->Value().size(), 60u);
    EXPECT_GT(notice->Value().size(), 30u);
    EXPECT_GT(shown->LineHeight(), 20);
}

TEST_F(TextInputTest, InAChatOneLineFollowsTheOther) {
    const auto chat =
        Template::Read("chat", R"({ "name": "chat", "Label": {}, "TextInput": { "typesOn": true } })", Resources());
    const Ref<TextInput> line = Copy(*chat, screen)->Get<TextInput>();
    std::vector<std::string> said;
    // The focus stays after enter, so the second line needs no new Focus; back ends it, and the w
    // no longer reaches the field.
    line->submitted.Add([&] {
        said.push_back(line->Value());
        line->SetValue("");
    });
    line->Focus();
    Type({"'Hello'", "enter", "'Anybody here?'", "enter", "back", "'w'"});
    EXPECT_EQ(said, (std::vector<std::string>{"Hello", "Anybody here?"}));
    EXPECT_EQ(line->Value(), "") << "he plays on";
}

} // namespace
