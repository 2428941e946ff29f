/*
 * Sends text commands to app::Answer and checks the JSON replies against a small scene with a
 * question screen and a cover. The fixture reads that scene from its JSON text, loads it through a
 * scene source and empties the journal before each test. Tests then mix commands with direct
 * changes to objects, and look at the reply, the objects or both. Commands that wait or touch run
 * frames themselves, so the order of the commands is also the order in which the scene moves on.
 */
#include "app/Control.h"

#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"

#include "engine/base/Clock.h"
#include "engine/base/Journal.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/TouchArea.h"
#include "testworld/GameServer.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <sstream>

using namespace engine;

namespace {

/// A screen with a question that goes away when it is answered, and a cover that can lie over it.
constexpr std::string_view Screens = R"({
    "children": [
        { "name": "UI Camera", "layer": 8, "at": [0, 0, -1], "Camera": { "flat": true, "layers": 256 } },
        { "name": "UI", "layer": 8, "ScreenRoot": {}, "children": [
            { "name": "Question", "Panel": { "depth": 1 }, "Asker": {}, "children": [
                { "name": "text", "at": [0, 100], "Label": { "text": "[FF0000]정말[-] 나갈까요?" } },
                { "name": "yes", "at": [-200, 0], "Sprite": { "width": 200, "height": 60, "sprite": "button" },
                  "Button": { "clicked": "Close" }, "children": [ { "name": "label", "Label": { "text": "Yes" } } ] },
                { "name": "why", "at": [0, -100], "Sprite": { "width": 400, "height": 40 }, "TextInput": { "limit": 8 },
                  "children": [ { "name": "label", "Label": {} } ] },
                { "name": "how much", "at": [200, 0], "Sprite": { "width": 200, "height": 20 },
                  "Slider": { "value": 0.1, "foreground": "." } } ] },
            { "name": "Cover", "active": false, "Panel": { "depth": 9 },
              "TouchArea": { "size": [2000, 2000] } } ] } ]
})";

/// Closes itself by its button and by the back key.
class Asker : public Component {
public:
    void Close() {
        Journal("notice", Object().Name() + " closes");
        Destroy(Object());
    }
    static void Describe(Description& d);

private:
    void Frame() override {
        if (KeyPressed("back"))
            Close();
    }
};
// The template's yes button names its handler only as the text "Close"; listing the method here
// lets that text find it, and get then reports it as Asker.Close.
DESCRIBE(Asker, Component, Close);

/// Asks when the back key is pressed and nobody asks yet.
class Opener : public Component {
    void Frame() override {
        // The Question made here is a bare object with an Asker, so the next press closes it
        // again. The search keeps a press from making a second one while the first is open.
        if (KeyPressed("back") && !FindObject("Question"))
            Create("Question").Add<Asker>();
    }
};

class ControlTest : public testing::Test {
protected:
    void SetUp() override {
        SetScreenSize({1280, 720});
        screens = Template::Read("screens", Screens, Resources());
        // The source hands out references to a template that the fixture owns, so screens has to
        // outlive the scenes loaded from it.
        SetSceneSource([this](const std::string&) { return Ref<Template>(screens.get()); });
        LoadScene("Questions");
        RunFrame(0);
        // Drops what loading has written, because a later test compares the whole log with the one
        // line it caused.
        TakeJournal();
    }

    static Json Do(std::string_view command) { return Json::parse(app::Answer(command)); }
    // A reply without "ok" gives null here, and turning null into a bool throws, so a malformed
    // reply cannot pass for a refusal.
    static bool Works(std::string_view command) { return Do(command)["ok"]; }

    std::unique_ptr<Template> screens;
};

TEST_F(ControlTest, TellsWhatIsOnTheScreen) {
    const Json yes = Do("get UI/**/yes");
    EXPECT_EQ(yes["path"], "UI/Question/yes");
    EXPECT_EQ(yes["sprite"], "button");
    EXPECT_EQ(yes["position"], Json::parse("[-200.0, 0.0, 0.0]"));
    EXPECT_EQ(yes["components"]["Sprite"]["height"], 60);
    EXPECT_EQ(yes["components"]["Button"]["clicked"], Json::array({"Asker.Close"}));
    EXPECT_EQ(Do("get \"**/how much\"")["value"], 0.1);

    const Json tree = Do("tree");
    EXPECT_EQ(tree["scene"], "Questions");
    // The camera is child 0 and UI child 1; within UI, Question is 0 and Cover 1. Inactive objects
    // are listed in the tree too.
    const Json& cover = tree["children"][1]["children"][1];
    EXPECT_EQ(cover["name"], "Cover");
    EXPECT_FALSE(cover["active"] || cover["visible"]);
    EXPECT_EQ(Do("tree **/Question")["children"][0]["text"], "[FF0000]정말[-] 나갈까요?");

    // A part of the text is enough, and a limit of 0 settles the matter without a wait.
    EXPECT_TRUE(Works("until 0 text **/text 나갈"));
    VDStringTable::Set(7, "나갈까요?"); // scripts play in every language
    // #7 stands for entry 7 of the string table, which was set to the end of the label's text just
    // above.
    EXPECT_TRUE(Works("until 0 text **/text #7"));
    EXPECT_TRUE(Works("until 0 scene Questions"));
    EXPECT_FALSE(Works("until 0.05 visible **/Cover"));
}

TEST_F(ControlTest, WaitsForAnswersAsLongAsAServerCanGiveThem) {
    testworld::GameServer server(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
    EXPECT_TRUE(Works("answered 2"));
    // Nothing in this test clears the flag, so the wait runs out after 0.3 seconds. Closing the
    // connection ends the waiting, for no answer can come any more.
    Network().mWaitForItemPacket = true;
    EXPECT_FALSE(Works("answered 0.3"));
    Network().Close();
    EXPECT_TRUE(Works("answered 2"));
}

TEST_F(ControlTest, TellsWhatAPlayerCanReadAndReach) {
    // Joins the kinds in the order of the reply: yes is a button, why an input and the slider a
    // plain area.
    const auto reached = [] {
        const Json screen = Do("screen");
        std::string kinds;
        for (const Json& button : screen["buttons"])
            kinds += button["kind"].get<std::string>() + (button["enabled"] ? " " : " (off) ");
        return kinds;
    };
    EXPECT_EQ(reached(), "button input area ");
    FindPath("**/yes")->Get<Button>()->SetEnabled(false);
    FindPath("**/why")->SetPosition({5000, 0, 0});
    EXPECT_EQ(reached(), "button (off) area ");
    // The cover's 2000 by 2000 area at depth 9 lies over the whole 1280 by 720 screen and the
    // question at depth 1. It stays active to the end of this test, yet the texts below are still
    // reported: it takes touches, not sight.
    FindObject("Cover")->SetActive(true);
    EXPECT_EQ(reached(), "");

    const Ref<Label> text = FindObject("text")->Get<Label>();
    const auto state = [&] {
        const Json screen = Do("screen");
        // In each entry, 0 is the path and 2 the state, which is empty when the text can be read
        // in full. A text that is not listed at all counts as "hidden" here.
        for (const Json& shown : screen["texts"])
            if (shown[0] == text->Object().Path())
                return shown[2].get<std::string>();
        return std::string("hidden");
    };
    EXPECT_EQ(state(), "");
    // Half of the 1280 wide screen is 640, so at 630 the text begins on the screen and runs over
    // its edge; at 5000 nothing of it is left to list.
    text->Object().SetPosition({630, 0, 0});
    EXPECT_EQ(state(), "outside");
    text->Object().SetPosition({5000, 0, 0});
    EXPECT_EQ(state(), "hidden");
    text->Object().SetPosition({0, 0, 0});
    text->SetOverflow(Label::Clamp);
    text->SetSize(40, 30);
    EXPECT_EQ(state(), "cut");
}

TEST_F(ControlTest, TouchesLikeAPlayer) {
    // Adding 150 of the slider's 200 units to 0.1 would give only 0.85. The press itself already
    // sets the value: from the middle it is 0.5 + 0.75, held at 1.
    EXPECT_TRUE(Works("drag \"**/how much\" 150 0 0.2"));
    EXPECT_EQ(Do("get \"**/how much\"")["value"], 1);

    FindObject("Cover")->SetActive(true);
    const Json covered = Do("tap **/yes");
    EXPECT_FALSE(covered["ok"]);
    // A refused tap names the object that lay in the way.
    EXPECT_EQ(covered["touched"], "UI/Cover");
    EXPECT_TRUE(FindObject("Question"));

    FindObject("Cover")->SetActive(false);
    EXPECT_TRUE(Works("press **/yes/label")) << "a touch on the label is one on the button";
    EXPECT_TRUE(FindObject("Question"));
    // The click comes with the release, so the question is still there after the press alone.
    EXPECT_TRUE(Works("release"));
    EXPECT_FALSE(FindObject("Question")) << "the button destroyed its own screen";
    EXPECT_EQ(Do("log")["log"], Json::parse(R"([{"kind": "notice", "text": "Question closes"}])"));
    // Reading the log empties it.
    EXPECT_TRUE(Do("log")["log"].empty());
    EXPECT_FALSE(Works("tap **/yes"));
}

TEST_F(ControlTest, QuickTapsMissWhatTheFirstHasOpenedAndTheNextCommandHitsIt) {
    const Ref<Button> yes = FindPath("**/yes")->Get<Button>();
    const Ref<SceneObject> opened = FindPath("**/how much");
    // The slider waits, inactive, exactly where the yes button lies, so that whatever taps the
    // button next hits the slider.
    opened->SetPosition({-200, 0, 0});
    opened->SetActive(false);
    // Set puts this in place of the template's Close; otherwise the first tap would destroy the
    // question together with the slider.
    yes->clicked.Set([&] {
        yes->Object().SetActive(false);
        opened->SetActive(true);
    });
    int pressed = 0, clicked = 0;
    opened->Get<TouchArea>()->pressed.Add([&] { ++pressed; });
    opened->Get<TouchArea>()->clicked.Add([&] { ++clicked; });
    EXPECT_TRUE(Works("taps **/yes 3 0.2"));
    // The first of the three taps clicked the button. The other two land on the slider, which
    // feels them as presses but gets no click from them; a tap from a new command does click.
    EXPECT_EQ(pressed, 2);
    EXPECT_EQ(clicked, 0);
    EXPECT_TRUE(Works("tap \"**/how much\""));
    EXPECT_EQ(clicked, 1);
}

TEST_F(ControlTest, WhatGoesAwayWhileItIsCoveredIsNotTouched) {
    FindObject("Cover")->SetActive(true);
    // The key makes the Asker close the question while the tap is still held off by the cover. The
    // target is then gone rather than covered, so the reply names nothing as touched.
    PutKey("back", true);
    const Json answer = Do("tap **/yes");
    EXPECT_FALSE(answer["ok"]);
    EXPECT_FALSE(answer.contains("touched"));
    PutKey("back", false);
}

TEST_F(ControlTest, TypesIntoInputs) {
    // These are 7 characters but 19 bytes in UTF-8, so the limit of 8 counts characters.
    EXPECT_TRUE(Works("type **/why 너무 늦었어요"));
    EXPECT_EQ(Do("get **/why")["value"], "너무 늦었어요");
    EXPECT_TRUE(Works("type **/why more than eight"));
    EXPECT_EQ(Do("get **/why")["value"], "more tha") << "the input's own limit holds";
    // Without a text the command empties the input, and typing replaces what was there instead of
    // adding to it.
    EXPECT_TRUE(Works("type **/why"));
    EXPECT_EQ(Do("get **/why")["value"], "");
    EXPECT_FALSE(Works("type **/text hello"));
    FindObject("Cover")->SetActive(true);
    EXPECT_FALSE(Works("type **/why hello"));
    EXPECT_EQ(Do("get **/why")["value"], "");
}

TEST_F(ControlTest, PressesTheBackKeyThreeTimesInThreeFrames) {
    Destroy(FindObject("Question"));
    Create("Opener").Add<Opener>();
    std::string seen;
    const int before = FrameNumber();
    for (int press = 0; press < 3; ++press) {
        // Each command takes a single frame and still counts as a new press, so the key must be up
        // again before the next one. A key left down would not toggle the question each time.
        EXPECT_TRUE(Works("key back"));
        seen += FindObject("Question") ? "open " : "closed ";
    }
    EXPECT_EQ(seen, "open closed open ");
    EXPECT_EQ(FrameNumber() - before, 3);
}

TEST_F(ControlTest, FramesPassOnlyWhenACommandLetsThem) {
    const double start = GameTime();
    Works("tree");
    Works("get UI");
    EXPECT_EQ(GameTime(), start);
    // 15 frames make half a second at 30 frames a second, and with the 1.5 seconds that is 2. The
    // tolerance allows for rounding in the sum of frame times.
    Works("frames 15");
    Works("seconds 1.5");
    EXPECT_NEAR(GameTime() - start, 2, 1e-4);
    Works("clock utc 1700000000");
    EXPECT_NEAR(UtcNow().Unix(), 1700000000, 0.5);
}

TEST_F(ControlTest, AnswersEveryLineAndEndsByQuitAlone) {
    // Each line fails for a reason of its own: release has no touch to end, the cover is inactive,
    // and the picture's folder does not exist.
    const char* refused[] = {"",
                             "dance",
                             "frames",
                             "frames -1",
                             "frames two",
                             "frames 1 2",
                             "tap **/nobody",
                             "tap \"UI",
                             "touch 0 0 0 on",
                             "clock server 5",
                             "get",
                             "release",
                             "tap **/Cover",
                             "shot /nowhere/at/all.png"};
    std::string lines;
    for (const char* line : refused)
        lines += std::string(line) + "\n";
    std::istringstream commands(lines + "# a remark\nquit\ntree\n");
    std::ostringstream answers;
    app::PlayByScript(commands, answers);
    // Without Trim the line break after the last answer would add an empty piece to the split.
    const std::vector<std::string> all = Split(Trim(answers.str()), '\n');
    // The 14 refused lines, the empty one included, and quit make 15 answers. The remark gets
    // none, and tree after quit is not reached.
    ASSERT_EQ(all.size(), std::size(refused) + 1);
    for (size_t i = 0; i < std::size(refused); ++i) {
        const Json answer = Json::parse(all[i]);
        EXPECT_FALSE(answer["ok"]) << refused[i];
        EXPECT_NE(answer["error"], "") << refused[i];
    }
    EXPECT_EQ(all.back(), R"({"ok":true})");
}

} // namespace
