/*
 * Checks a text list that writes into a label three lines high, and a colour picker worked by
 * taps. The list keeps its paragraphs and makes the label's text from them and the scroll value;
 * the picker keeps a hue beside its colour, which matters where the colour has none.
 */
#include "ScreenTest.h"

#include "engine/base/Text.h"
#include "engine/ui/ColorPicker.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextList.h"
#include "engine/ui/TouchArea.h"

using namespace engine;

namespace {

/// Three lines high.
TextList& MakeList(const Ref<SceneObject>& screen) {
    SceneObject& object = Create("Chat", screen);
    Label& label = object.Add<Label>();
    label.SetFontSize(20);
    label.SetSize(300, int(label.LineHeight() * 3));
    object.Add<TouchArea>();
    return object.Add<TextList>();
}

TEST_F(ScreenTest, TextListsShowTheNewestUnlessScrolled) {
    TextList& list = MakeList(screen);
    const Ref<Label> label = list.OwnLabel();
    // No more than 100 paragraphs are kept, so 103 push out 1 to 3.
    for (int i = 1; i <= 103; ++i)
        list.Add(std::to_string(i));
    EXPECT_EQ(list.Paragraphs().size(), 100u);
    EXPECT_EQ(list.Paragraphs().front(), "4");
    EXPECT_EQ(label->Text(), "101\n102\n103");
    EXPECT_EQ(list.ScrollValue(), 1);

    // Ten and a half lines move the list by ten whole ones, from 101 to 91.
    Drag({0, 0}, {0, -label->LineHeight() * 10.5f});
    EXPECT_EQ(label->Text(), "91\n92\n93");
    list.Add("104"); // what one reads stays
    EXPECT_EQ(label->Text(), "91\n92\n93");
    list.SetScrollValue(0);
    EXPECT_EQ(label->Text(), "5\n6\n7");
    list.SetScrollValue(1);
    list.Paragraphs().back() = "rewritten";
    list.Rebuild();
    EXPECT_EQ(label->Text(), "102\n103\nrewritten");

    // Text that others take from the label comes back with the next Add, for it is made anew from
    // the paragraphs.
    label->SetText("");
    list.Add("new");
    EXPECT_EQ(label->Text(), "103\nrewritten\nnew");
    list.Clear();
    EXPECT_EQ(label->Text(), "");
}

TEST_F(ScreenTest, LinesOfATextListKeepTheirTags) {
    TextList& list = MakeList(screen);
    list.Add("gone");
    // An open colour is repeated at the start of the next line, which may be shown without the one
    // before it. The unknown tag [x] gets a \x01 and stays text, and the second [-], which closes
    // nothing, goes.
    list.Add("[FF0000]red [url=Ann]Ann[/url] who says a great deal more than fits into one line[-] [x] [-] and on");
    const std::string text = list.OwnLabel()->Text();
    const std::vector<std::string> lines = Split(text, '\n');
    ASSERT_EQ(lines.size(), 3u);
    EXPECT_TRUE(lines[0].starts_with("[FF0000FF]red [url=Ann]Ann[/url] who")) << text;
    EXPECT_TRUE(lines[1].starts_with("[FF0000FF]more than") && lines[1].ends_with("line[-] [\x01x]  ")) << text;
    EXPECT_EQ(lines[2], "and on");
}

TEST_F(ScreenTest, ColorPickersKeepTheColourThatTheyAreGiven) {
    ColorPicker& picker = Create("Colours", screen).Add<ColorPicker>();
    picker.SetSize(200, 100);
    int changes = 0;
    picker.changed.Add([&] { ++changes; });
    const Color odd{0.3f, 0.31f, 0.9f, 1};
    picker.SetValue(odd);
    picker.SetValue(odd);
    EXPECT_EQ(picker.Value(), odd);
    EXPECT_EQ(changes, 1);
}

TEST_F(ScreenTest, ColorPickersOfferEachHueFromPaleToFull) {
    ColorPicker& picker = Create("Colours", screen).Add<ColorPicker>();
    picker.SetSize(252, 100);
    picker.SetValue({1, 0, 0, 1});
    const auto value = [&] {
        const Color& color = picker.Value();
        return Format("{0} {1} {2}", RoundHalfEven(color.r * 10), RoundHalfEven(color.g * 10),
                      RoundHalfEven(color.b * 10));
    };
    // Each tap builds on the colour and hue that the one before has left, so the order counts. The
    // field is 200 wide around -26; at height 10 a tap is 40 of 100 down, which leaves 0.6 of 5 10
    // 5, that is 3 6 3.
    const struct {
        Vec2 touch;
        const char* value;
    } cases[] = {
        {{110, 50 - 100 / 3.f}, "0 10 0"}, // a third down the strip: the same place of the green field
        {{-26, 49.9f}, "5 10 5"},          // the upper edge's middle
        {{-26, 10}, "3 6 3"},
        {{-125.9f, 49.9f}, "10 10 10"},
        {{110, 50 - 200 / 3.f}, "10 10 10"}, // white has no hue, but the field has: it is blue now
        {{73.9f, 49.9f}, "0 0 10"},
    };
    for (const auto& [touch, expected] : cases) {
        Tap(touch);
        EXPECT_EQ(value(), expected) << touch.x << " " << touch.y;
    }
}

} // namespace
