/*
 * Checks how the SHOW_ calls of the global object turn into notices: which box or queue a text
 * reaches, how patterns and colours are applied, and what is dropped. The boxes are attached to a
 * UIController only when a test calls OpenScreens, so the same calls can be tried with and without
 * them. Notices() hands back what has been shown since it was last asked. No frames are run here,
 * so the queues keep all that the calls put in and can be counted. The last test reads analytics
 * events from the journal instead.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/DIALOG_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "tests/Notices.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommonMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg2.h"
#include "ui/framework/popups/UIPopUpCommonMsg3.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class MessagesTest : public testing::Test {
protected:
    MessagesTest() { VDStringTable::Set(700001, "{0} of {1}"); }

    /// Makes the root of the screens with every box that is on the screen from the start.
    void OpenScreens() {
        SceneObject& object = Create("screens");
        screens = object.Add<UIController>();
        screens->PopUpCommonMsg = object.Add<UIPopUpCommonMsg>();
        screens->PopUpCommonMsg2 = object.Add<UIPopUpCommonMsg2>();
        screens->PopUpCommonMsg3 = object.Add<UIPopUpCommonMsg3>();
        // The fourth box is of the same class as the second; what sets them apart is the member of
        // the controller that holds them.
        screens->PopUpCommonMsg4 = object.Add<UIPopUpCommonMsg2>();
    }

    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    Ref<UIController> screens;
};

TEST_F(MessagesTest, ANoticeWithoutItsBoxIsLost) {
    const auto showAll = [&] {
        global.SHOW_MESSAGE_1("plain");
        global.SHOW_MESSAGE_2("red", 1, 0, 0, 1);
        global.SHOW_MESSAGE_2("high", 1, 0, 0, 1, 200);
        global.SHOW_MESSAGE_3("title");
        global.SHOW_MESSAGE_4("line");
        global.SHOW_LOW_MESSAGE("low");
        global.SHOW_ICON_MESSAGE({.mDescription = 700001});
        return Notices();
    };
    // Without a controller nothing is kept for later either: the queues checked further down hold
    // no text from this first round.
    EXPECT_THAT(showAll(), IsEmpty());
    OpenScreens();
    EXPECT_THAT(showAll(), ElementsAre("plain", "red", "high", "title", "line", "low", "{0} of {1}"));
    screens->PopUpCommonMsg = {};
    screens->PopUpCommonMsg2 = {};
    // With the first two boxes gone, the plain texts, both coloured ones and the title are
    // dropped, while the other boxes go on working.
    EXPECT_THAT(showAll(), ElementsAre("line", "low", "{0} of {1}"));
    // The title was queued in the second round alone, but the line, the low text and the icon
    // message were queued in the second and the third.
    EXPECT_THAT(global.Queue_Msg, ElementsAre("title"));
    EXPECT_THAT(global.Queue_Msg2, ElementsAre("line", "line"));
    EXPECT_THAT(global.Queue_Msg4, ElementsAre("low", "low"));
    EXPECT_EQ(global.Queue_Icon_Msg.size(), 2u);
    // Two lines are waiting already, so 102 are offered to a queue that holds 30, and 72 of them
    // have to go.
    for (int32_t more = 0; more < 100; ++more)
        global.SHOW_MESSAGE_4(std::to_string(more));
    EXPECT_EQ(global.Queue_Msg2.size(), 30u);
    EXPECT_EQ(global.Queue_Msg2.back(), "99") << "the oldest make way";
}

TEST_F(MessagesTest, OnlyValuesMakeATextAPattern) {
    OpenScreens();
    global.SHOW_MESSAGE_1(700001);
    // Values are filled in once. The second value is itself "{0}" and must come out as it is, not
    // be replaced by 3. The call above, which has no values, leaves the pattern untouched.
    global.SHOW_MESSAGE_1(700001, 3, "{0}");
    EXPECT_THAT(Notices(), ElementsAre("{0} of {1}", "3 of {0}"));
}

TEST_F(MessagesTest, BroadcastsGoWhereTheirRowSays) {
    OpenScreens();
    data.mBROADCAST_MESSAGE_DATA[5] = {.index = 5,
                                       .showTitle = true,
                                       .showLowTitle = true,
                                       .showChat = true,
                                       .showCommon = true,
                                       .messageIndex = 700001,
                                       .baseColor = "00FF00"};
    // This row sets none of the show flags, so a broadcast with it reaches no box although its
    // text and colour are there.
    data.mBROADCAST_MESSAGE_DATA[6] = {.index = 6, .messageIndex = 700001, .baseColor = "00FF00"};

    global.SHOW_BROADCAST_MESSAGE_POPUP(5, "Lord", "Castle");
    // showTitle leads to Queue_Msg and showLowTitle to Queue_Msg4. The text takes its colour from
    // baseColor, written as a tag before it and closed by [-].
    EXPECT_THAT(global.Queue_Msg, ElementsAre("[00FF00]Lord of Castle[-]"));
    EXPECT_THAT(global.Queue_Msg4, ElementsAre("[00FF00]Lord of Castle[-]"));
    EXPECT_EQ(Notices().size(), 3u);

    // While row 320 is active, its mDetailType replaces the base colour in the third notice; the
    // two title notices keep theirs.
    data.mCONTENTS_ACTIVE_INFO[320].mActive = true;
    data.mCONTENTS_ACTIVE_INFO[320].mDetailType = "FF0000";
    // A text passed as a string is not a pattern, so its "{0}" stays.
    global.SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(5, "{0}!");
    EXPECT_THAT(Notices(), ElementsAre("[00FF00]{0}![-]", "[00FF00]{0}![-]", "[FF0000]{0}![-]"));

    global.SHOW_BROADCAST_MESSAGE_POPUP(6);
    // There is no row 7, and both kinds of broadcast have to ignore that quietly.
    global.SHOW_BROADCAST_MESSAGE_POPUP(7);
    global.SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(7, "nowhere");
    EXPECT_THAT(Notices(), IsEmpty());
}

TEST_F(MessagesTest, EventsForTheMakers) {
    SetStartOption("analytics.state", "there");
    const std::runtime_error failure("too late");
    for (int32_t type = 0; type <= 6; ++type)
        global.SetFirebaseLogEvent(type, "KEY", &failure);
    // Type 5 reports the text of the failure, or "1" when none is given, as in the last two events
    // expected. Type 6 adds no event, so the eight calls leave seven.
    global.SetFirebaseLogEvent(5, "KEY");
    std::vector<std::string> events;
    for (const JournalLine& line : TakeJournal())
        if (line.kind == "analytics")
            events.push_back(line.text);
    EXPECT_THAT(events,
                ElementsAre(R"(FIRST_CONNENCT {"KEY":"1"})", R"(KEY {"LEVEL_ACHIEVE_COMPLETE ":"1"})",
                            R"(KEY {"FIRST_IAP_PURCHASING":"1"})", R"(KEY {"RE_VISIT":"1"})",
                            R"(KEY {"IAP_PURCHASING":"1"})", R"(Error {"KEY":"too late"})", R"(Error {"KEY":"1"})"));
}

} // namespace
