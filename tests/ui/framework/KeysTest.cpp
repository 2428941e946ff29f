/*
 * Checks the number pad, by clicks and by keyboard, and the button that raises an event when held.
 * The pad collects digits as text and hands them to a label on confirmation. Keyboard input goes
 * through whole screens and frames, because what lies on top decides whether the pad hears a key.
 */
#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/TouchArea.h"
#include "tests/Bundles.h"
#include "tests/engine/ui/ScreenTest.h"
#include "ui/framework/UICalculator.h"
#include "ui/framework/UIDurationPressEvent.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class KeyPadTest : public testing::Test {
protected:
    // 2500 is the most that "M" fills in, and closing just hides the pad.
    KeyPadTest() { pad.Init(2500, result, CloseType::DEACTIVE); }

    /// Digits, "<" for back-space and "M" for the most.
    std::string Type(const std::string& keys) {
        pad.Reset();
        // A digit key is told apart by the name of the object passed in, so each one is given an
        // object named after its digit.
        for (const char key : keys)
            if (key == '<')
                pad.OnClick_BackSpace();
            else if (key == 'M')
                pad.OnClick_Max();
            else
                pad.OnClick_KeyPad(Create(std::string(1, key)));
        return pad.Resultvalue();
    }

    Label& result = Create("result").Add<Label>();
    UICalculator& pad = Create("pad").Add<UICalculator>();
};

TEST_F(KeyPadTest, TypesAnAmount) {
    const struct {
        // Leading zeros vanish, the last remaining digit cannot be erased, and typing stops at 16
        // digits. The most is not enforced while typing: "M1" becomes 25001.
        const char *keys, *amount;
    } cases[] = {
        {"", "0"},      {"007", "7"},  {"M", "2500"}, {"M1", "25001"},
        {"123<", "12"}, {"1<<<", "1"}, {"<", "0"},    {"12345678901234567", "1234567890123456"},
    };
    for (const auto& [keys, amount] : cases)
        EXPECT_EQ(Type(keys), amount) << keys;
}

TEST_F(KeyPadTest, OnlyItsConfirmationWritesTheAmount) {
    Type("12");
    pad.OnClick_Close();
    // Closing has hidden the pad, so it is shown again before the next way of ending it is tried.
    pad.Object().SetActive(true);
    Type("34");
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    EXPECT_FALSE(pad.Object().Active());
    EXPECT_EQ(result.Text(), "");

    pad.Object().SetActive(true);
    pad.eCloseType = CloseType::DESTROY;
    Type("56");
    // Confirming destroys the pad in this mode, so the fixture's own reference must not be used
    // after it. This one can still be asked.
    const Ref<UICalculator> watched = pad;
    pad.OnClick_Confirm();
    EXPECT_EQ(result.Text(), "56");
    EXPECT_FALSE(watched);
}

class PadTypingTest : public ScreenTest {};

TEST_F(PadTypingTest, AKeyboardPressesTheKeysOfAPadThatNothingCovers) {
    const auto type = [](const std::vector<const char*>& keys) {
        for (const char* key : keys)
            for (const bool down : {true, false})
                PutKey(key, down);
        // Gives every key a frame and adds one for the last to take effect.
        Frames(int(keys.size()) + 1);
    };
    OpenSampleBundles();
    for (const char* layout : {"UICalculaterPopup", "KeyPad"}) {
        const Ref<SceneObject> pad = AssetLoad::CreateUIPrefabLoad(layout);
        pad->Attach(screen);
        pad->SetActive(true);
        type({"2", "1", "keypad 5", "3", "backspace"});
        const Ref<Label> amount = pad->FindPath("window/amount/label")->Get<Label>();
        EXPECT_EQ(amount->Text(), "215") << layout;
        // A panel over the whole screen at depth 200 must keep both the digit and enter from the
        // pad, so the amount stays 215.
        SceneObject& question = Create("question", screen);
        question.Add<Panel>().SetDepth(200);
        question.Add<TouchArea>().SetSize({1280, 720});
        type({"7", "enter"});
        EXPECT_EQ(amount->Text(), "215") << layout;
        Destroy(question);
        Destroy(*pad);
        // Lets the destroyed objects go before the next layout is loaded.
        Frames(1);
    }
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UICalculaterPopup");
    made->Attach(screen);
    Label& result = Create("result").Add<Label>();
    made->Get<UICalculator>()->Init(2500, result, CloseType::DESTROY);
    type({"4", "enter"});
    EXPECT_EQ(result.Text(), "4");
}

/// Counts what held buttons raise.
class Counter : public Component {
public:
    int heard = 0;
    void Hear() { ++heard; }
};

TEST(KeysTest, AHeldButtonRaisesItsEventOnce) {
    // The scale of 2 is the holding time in seconds, which is eight of the quarter-second frames
    // below.
    Data().mCONTENTS_ACTIVE_INFO[326] = {.mIndex = 326, .mScales = {2}};
    Counter& counter = Create("counter").Add<Counter>();
    BroadCastMessenger_Enum::AddListener(EBroadCastingType::AutoTargetPress, PCallback(&counter, &Counter::Hear));
    UIDurationPressEvent& button = Create("button").Add<UIDurationPressEvent>();
    const auto hold = [&](int quarters) {
        // This frame comes before the new press, so it delivers an event that fell due at the end
        // of the previous call.
        RunFrame(0.25f);
        button.OnPressed();
        while (quarters-- > 0)
            RunFrame(0.25f);
        return counter.heard;
    };
    EXPECT_EQ(hold(7), 0);
    EXPECT_EQ(hold(8), 0); // the event comes a frame later
    // One event is the late one from the eight quarters before. The other comes from this press,
    // which lasts 5 seconds and still raises it once.
    EXPECT_EQ(hold(20), 2);
    button.OnReleased();
    EXPECT_EQ(hold(0), 2);
}

} // namespace
