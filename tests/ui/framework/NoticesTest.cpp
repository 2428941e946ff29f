/*
 * Runs the notices on the real Screens template, frame by frame, and checks where they stand, how
 * long they show and which one gives way. Tests send texts through the global object and read them
 * back from the labels, either at one moment with Says or over a stretch of time with Watch.
 * Banners and lines wait in queues and take turns, while a plain notice is replaced by the next
 * one or joined with it if that follows closely. A NoticePlace, such as an open window brings
 * about, changes the room they have.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/DIALOG_INFO.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/NoticePlace.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

/// The notices as every scene has them.
class NoticesTest : public testing::Test {
protected:
    /// What a notice says; nothing while it is hidden or has faded.
    std::string Says(const std::string& notice, const std::string& label = "LBMsg") const {
        // A path that finds nothing also reads as "". An expected silence therefore proves
        // something only if the same path has said something elsewhere.
        const Ref<SceneObject> object = screens->FindPath(notice);
        const Ref<Label> text = object ? object->Find(label)->Get<Label>() : nullptr;
        return text && text->Object().Visible() && text->FinalAlpha() > 0 ? text->Text() : "";
    }
    /// Every text that a notice shows from now on, with how long it shows.
    struct Showing {
        std::string text;
        float seconds;
    };
    std::vector<Showing> Watch(float seconds, const std::string& notice, const std::string& label = "LBMsg") const {
        // Thirty frames a second keep the measured lengths well within the tolerance of Shows.
        constexpr float Step = 1 / 30.f;
        std::vector<Showing> seen;
        for (float passed = 0; passed < seconds; passed += Step) {
            RunFrame(Step);
            const std::string text = Says(notice, label);
            // A new entry starts only when the text changes, so the same text shown twice without
            // a gap counts as one. Some tests ignore the result and call this just to let time
            // pass.
            if (seen.empty() || seen.back().text != text)
                seen.push_back({text, 0});
            seen.back().seconds += Step;
        }
        return seen;
    }
    // The text has to match exactly, the length within half a second unless a wider margin is
    // given.
    static auto Shows(const std::string& text, float seconds, float about = 0.5f) {
        return testing::AllOf(testing::Field(&Showing::text, text),
                              testing::Field(&Showing::seconds, testing::FloatNear(seconds, about)));
    }

    S01_GLOBAL_OBJECT& global = Global();
    Ref<SceneObject> screens = Copy(Resources().Load<Template>("templates/Screens"));
};

// Paths are relative to the root of the screens. The speaker hangs directly below it, the other
// four inside Notices.
constexpr const char *Plain = "Notices/answer/PopUpCommonMsg", *Banner = "Notices/title/PopUpCommonMsg2",
                     *Line = "Notices/line/PopUpCommonMsg3", *LowBanner = "Notices/low title/PopUpCommonMsg4",
                     *Speaker = "PopUpCommonIconMsg";

TEST_F(NoticesTest, TheyShareOneStripThatWindowsLeaveFree) {
    const auto height = [&](const char* notice) {
        // Measured from the root of the screens, since the notices hang under different parents,
        // and rounded so that whole numbers can be compared.
        return std::round(screens->ToLocal(screens->FindPath(notice)->WorldPosition()).y);
    };
    const auto heights = [&] {
        RunFrame(0.1f);
        return std::vector{height(Plain), height(Banner), height(Line)};
    };
    // The line gets a frame of its own so that it is the earlier one. The places are 40 apart: the
    // plain notice at -192, the line at -152 and the banner, which came later, at -112.
    global.SHOW_MESSAGE_4("line");
    RunFrame(0.1f);
    global.SHOW_MESSAGE_3("banner");
    global.SHOW_MESSAGE_1("plain");
    RunFrame(0.1f);
    EXPECT_THAT(heights(), ElementsAre(-192, -112, -152)); // the later news above the earlier

    constexpr float lowerEdge = -302, outside = 360; // of the window's frames, and of the picture
    const Ref<SceneObject> window = Copy(Resources().Load<Template>("templates/MenuWindow"));
    window->Attach(screens);
    RunFrame(0.1f);
    EXPECT_LT(heights()[0], lowerEdge);
    EXPECT_GT(std::min(height(Banner), height(Line)), outside); // there is one line only
    // With the plain notice gone, the one free place passes to the line, which had been moved out
    // of the picture.
    screens->FindPath(Plain)->SetActive(false);
    RunFrame(0.1f);
    EXPECT_LT(height(Line), lowerEdge);
    window->SetActive(false);
    EXPECT_EQ(heights()[2], -152);

    // A height given by the caller takes the notice out of the strip.
    global.SHOW_MESSAGE_2("over a form", 1, 0, 0, 1, 300);
    EXPECT_EQ(heights()[0], 300);
}

TEST_F(NoticesTest, QueuedOnesTakeTurns) {
    // The second text holds a backslash and an n as two characters, as texts from a table may; the
    // label shows a real line break.
    for (const char* text : {"one", "two\\nlines", "three"}) {
        global.SHOW_MESSAGE_3(text);
        global.SHOW_MESSAGE_4(text);
    }
    global.SHOW_LOW_MESSAGE("low");
    RunFrame(0.1f);
    EXPECT_EQ(Says(Line), "one");
    // One turn is 0.3 seconds of nothing and 6.7 of text, 7 in all. Three turns take 21 of the 22
    // seconds, and the last second is empty.
    EXPECT_THAT(Watch(22, Banner),
                ElementsAre(Shows("", 0.3f), Shows("one", 6.7f), Shows("", 0.3f), Shows("two\nlines", 6.7f),
                            Shows("", 0.3f), Shows("three", 6.7f), Shows("", 1, 1)));
    EXPECT_EQ(Says(Line) + Says(LowBanner), "");
    EXPECT_TRUE(global.Queue_Msg.empty() && global.Queue_Msg2.empty() && global.Queue_Msg4.empty());
}

TEST_F(NoticesTest, BesideAWindowNewsWaitsForTheOnlyLine) {
    Create("place", screens).Add<NoticePlace>().lines = 1;
    global.SHOW_MESSAGE_3("banner");
    global.SHOW_MESSAGE_4("line");
    EXPECT_THAT(Watch(5, Banner), ElementsAre(Shows("", 0.3f), Shows("banner", 4.7f)));
    EXPECT_EQ(Says(Line), "");
    // Eight seconds after the start the banner's seven are over, so the line has its place.
    Watch(3, Line);
    EXPECT_EQ(Says(Line), "line");
}

TEST_F(NoticesTest, APlainOneTakesTheOthersPlace) {
    const SceneObject& notice = *screens->FindPath(Plain);
    global.SHOW_MESSAGE_1("first");
    // 0.7 seconds are long enough for the next text to replace this one instead of joining it.
    Watch(0.7f, Plain); // those of one moment stand together
    global.SHOW_MESSAGE_2("second", 1, 0, 0, 1);
    EXPECT_EQ(Says(Plain), "second");
    EXPECT_EQ(notice.GetBelow<Label>()->Tint(), Color()); // white, whatever the caller asks for
    EXPECT_EQ(notice.Position(), Vec3(0, -133, -500));
    // The second text still shows after these 1.2 seconds, but its alpha has begun to fall.
    EXPECT_THAT(Watch(1.2f, Plain), ElementsAre(Shows("second", 1.2f)));
    EXPECT_LT(notice.GetBelow<Label>()->Alpha(), 1);

    global.SHOW_MESSAGE_2("third", 1, 0, 0, 1, 200); // while the second fades
    EXPECT_EQ(notice.Position(), Vec3(0, 200, -500));
    // Were the fade of the second text still running, the third would be half gone here. Replacing
    // a text has to stop that fade and bring the alpha back to 1.
    Watch(0.9f, Plain);
    EXPECT_EQ(notice.GetBelow<Label>()->Alpha(), 1);
    EXPECT_THAT(Watch(4, Plain), ElementsAre(Shows("third", 1, 1), Shows("", 3, 1)));
    EXPECT_FALSE(notice.Active());
}

TEST_F(NoticesTest, ThoseOfOneMomentStandTogether) {
    const auto band = [&] { return screens->FindPath(Plain)->GetBelow<Sprite>()->Height(); };
    global.SHOW_MESSAGE_1("Quest complete!");
    RunFrame(0.1f);
    const int oneLine = band();
    // The last of these comes 0.9 seconds after the first text and still joins it, so the moment
    // is counted from the latest arrival. The first text keeps a line of its own, the rest share
    // the next, and the repeated pill is named once.
    for (const char* gained : {"200 silver", "A pill", "A pill", "Gloves"}) {
        RunFrame(0.2f);
        global.SHOW_MESSAGE_1(gained);
    }
    EXPECT_EQ(Says(Plain), "Quest complete!\n200 silver  ·  A pill  ·  Gloves");
    EXPECT_GT(band(), oneLine);
    Watch(2, Plain);
    EXPECT_EQ(screens->FindPath(Plain)->GetBelow<Label>()->Alpha(), 1) << "there is more to read";
    global.SHOW_MESSAGE_1("later");
    EXPECT_EQ(Says(Plain), "later");
    // The band has to shrink again with the text, not just grow.
    EXPECT_EQ(band(), oneLine);
    Watch(3, Plain);

    const std::string wide(25, 'w');
    const std::string level = "You are now Lv. 5";
    // The two levels read "Lv. 51." and "Lv. 52.". Five texts come at once, and of the two levels
    // the older has to be the one that goes.
    for (const std::string& text : {level + "1.", wide, level + "2.", wide + "!", wide + "?"})
        global.SHOW_MESSAGE_1(text);
    EXPECT_THAT(Says(Plain), testing::AllOf(testing::HasSubstr("52"), testing::Not(testing::HasSubstr("51"))));
}

TEST_F(NoticesTest, ASentenceStaysUntilItIsRead) {
    global.SHOW_MESSAGE_1("Keeper of Lanterns: If a guild's master hands me its raid tickets, I will call a boss.");
    // A short text is already fading after 1.2 seconds; this long one is still at full strength
    // after 2.2 and gone after 4.2.
    Watch(2.2f, Plain);
    EXPECT_EQ(screens->FindPath(Plain)->GetBelow<Label>()->Alpha(), 1);
    Watch(2, Plain);
    EXPECT_EQ(Says(Plain), "");
}

TEST_F(NoticesTest, AboveAWindowTheyStayInsideThePicture) {
    constexpr float edge = 360;
    for (const char* text : {"Put up for trade.", "The trade is done.\nThe goods are in your bag."})
        global.SHOW_MESSAGE_1(text);
    SceneObject& place = Create("place above a window", screens); // which opens meanwhile
    // Both texts together need three lines. When the place with one line appears, the older text
    // is dropped, though it was already on show.
    place.Add<NoticePlace>().lines = 1;
    place.SetPosition({0, edge - 24, 0});
    RunFrame(0.1f);
    EXPECT_EQ(Says(Plain), "The trade is done.\nThe goods are in your bag.") << "there is no room for three lines";
    const Ref<Label> text = screens->FindPath(Plain)->GetBelow<Label>();
    const float middle = screens->ToLocal(text->Object().WorldPosition()).y;
    // Checks the upper edge of the text, half its height above its middle.
    EXPECT_LE(middle + text->TextSize().y / 2, edge);

    // The place made last becomes the current one, until it is marked as small and the choice
    // falls back to the window's.
    NoticePlace& question = Create("place of a question", screens).Add<NoticePlace>();
    EXPECT_EQ(NoticePlace::Current(), &question);
    question.small = true;
    EXPECT_EQ(NoticePlace::Current(), place.Get<NoticePlace>()) << "no text of the window lies there";
}

TEST_F(NoticesTest, ABannerThatWasCutShortLeavesTheNextItsTime) {
    global.SHOW_MESSAGE_3("cut short");
    Watch(5, Banner);
    // Hidden after 5 of its 7 seconds. The two that were left must not be taken from the next
    // banner, which shows its full 6.7.
    screens->FindPath(Banner)->SetActive(false);
    global.SHOW_MESSAGE_3("whole");
    EXPECT_THAT(Watch(9, Banner), ElementsAre(Shows("", 0.3f), Shows("whole", 6.7f), Shows("", 2)));
}

TEST_F(NoticesTest, BannersAreDressedByName) {
    const auto sprite = [&](const char* banner, const char* part) {
        global.SHOW_MESSAGE_3("title");
        global.SHOW_LOW_MESSAGE("low");
        RunFrame(0.1f);
        const Sprite& found = *screens->FindPath(banner)->Child(part)->Get<Sprite>();
        // A sprite without an atlas draws nothing even if its name is right, so that case is
        // reported by words that no expected name equals.
        return found.Atlas() ? found.SpriteName() : "without an atlas";
    };
    EXPECT_EQ(sprite(Banner, "spbg_1"), "UI_IMG_SCROLL02");
    EXPECT_EQ(sprite(Banner, "scroll_Right"), "UI_IMG_SCROLL01");
    EXPECT_EQ(sprite(LowBanner, "spgb_2"), "UI_IMG_SCROLL04");
    EXPECT_EQ(sprite(LowBanner, "scroll_Left"), "UI_IMG_SCROLL03");
}

TEST_F(NoticesTest, WhoSpeaksWaitsForTheOther) {
    VDStringTable::Set(1, "King");
    VDStringTable::Set(2, "Who dares?");
    VDStringTable::Set(3, "Leave!");
    global.SHOW_ICON_MESSAGE({.mName = 1, .mDescription = 2, .mLifeTime = 4});
    global.SHOW_ICON_MESSAGE({.mDescription = 3, .mLifeTime = 2});
    RunFrame(0.1f);
    EXPECT_EQ(Says(Speaker, "m_LblName"), "King");
    // A lifetime of 4 shows for about 4.6 seconds and one of 2 for about 2.6, with a pause of 0.4
    // between the two speakers.
    EXPECT_THAT(Watch(9, Speaker, "m_LbMessage"),
                ElementsAre(Shows("Who dares?", 4.6f), Shows("", 0.4f), Shows("Leave!", 2.6f), Shows("", 1.4f)));
    EXPECT_EQ(Says(Speaker, "m_LblName"), ""); // he has none
}

TEST_F(NoticesTest, BehindAWindowWhoSpeaksWaits) {
    VDStringTable::Set(2, "Who dares?");
    global.SHOW_ICON_MESSAGE({.mDescription = 2, .mLifeTime = 2});
    RunFrame(0.1f);
    const Ref<SceneObject> window = Copy(Resources().Load<Template>("templates/MenuWindow"));
    window->Attach(screens);
    EXPECT_THAT(Watch(5, Speaker, "m_LbMessage"), ElementsAre(Shows("", 5))) << "he stands where its frames are";
    window->SetActive(false);
    // The message was up for a tenth of a second before the window came, yet it gets its whole 2.6
    // seconds afterwards: the time behind the window does not count.
    EXPECT_THAT(Watch(5, Speaker, "m_LbMessage"), ElementsAre(Shows("Who dares?", 2.6f), Shows("", 2.4f)));
}

TEST_F(NoticesTest, NoneStaysForGoodWhenTheScreensWereHidden) {
    global.SHOW_MESSAGE_1("plain");
    global.SHOW_MESSAGE_3("banner");
    global.SHOW_MESSAGE_4("line");
    global.SHOW_ICON_MESSAGE({.mDescription = 2, .mLifeTime = 4});
    RunFrame(0.1f);
    screens->SetActive(false);
    RunFrame(0.1f);
    screens->SetActive(true);
    // Ten seconds outlast the 7 of a banner and the 4.6 of a speaker, so a text still here would
    // be stuck.
    Watch(10, Plain);
    EXPECT_EQ(Says(Plain) + Says(Banner) + Says(Line) + Says(Speaker, "m_LbMessage"), "");
}

} // namespace
