/*
 * Drives the character selection screen: entering the world, deleting and restoring, and leaving.
 * The fixture fills three slots and opens the screen, and the tests press its parts and compare
 * what the server was asked with what is shown afterwards. Replies arrive in two ways: through the
 * fake server, set with Answer before the press and awaited with AwaitReply, or straight through
 * net.Receive, for messages nobody has just asked for. Slots count from one in messages and part
 * names but from zero in mG_AVATAR_INFO.
 */
#include "character_select/CHARSELECTPanelUI.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "rules/CurrentCharacter.h"
#include "tests/character_select/TitleSceneTest.h"
#include "testworld/Message.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;
using namespace testworld;

namespace {

/// An account with characters in the first, second and fourth slot.
class CharacterSelectTest : public TitleSceneTest {
protected:
    CharacterSelectTest() : TitleSceneTest("CHARSELECTPanel") {
        Data().mZONE_INFO[Town].mIndex = Town;
        // The gap at index 2 makes a mix-up of slots and characters visible, and each name carries
        // its index: slot 4 shows "Hero 3".
        for (int slot : {0, 1, 3}) {
            G_AVATAR_INFO& character = global.mG_AVATAR_INFO[slot];
            character.mAvatarName = "Hero " + std::to_string(slot);
            character.mTribe[0] = character.mGender = character.mHead = character.mFace = 1;
        }
        TitleController::Instance->ChangeTitleStep(UtilitySetting::E_TITLESCENE_UI_TYPE::CHAR_SELECT);
    }

    static constexpr int32_t Town = 4;
    // These are the message numbers with which both requests and replies begin.
    enum Id { Delete = 4, Zone = 5 };

    // A question must be open, since its button is called directly.
    static void Confirm() { UIController::Instance()->popup->Object().FindPath("**/OKBtn")->Get<Button>()->clicked(); }
    std::string ShownName() const { return Part("card/name")->Get<Label>()->Text(); }

    void Answer(Id id, const std::string& message) {
        game.SetAnswer(id, [=](const GameServer::Request&) { return message; });
    }
    /// What the server has been asked, as numbers.
    std::vector<int32_t> Asked() {
        std::vector<int32_t> numbers;
        for (const GameServer::Request& request : game.TakeRequests(1))
            for (size_t at = 0; at < request.bytes.size(); at += 4)
                numbers.push_back(request.At<int32_t>(int(at)));
        return numbers;
    }
};

TEST_F(CharacterSelectTest, TheChosenCharacterEntersTheWorld) {
    const auto reply = [](int32_t result, int32_t zone) {
        return Message(Zone, result, zone, wire::Put("10.1.2.3", 16), int32_t(4711));
    };
    EXPECT_EQ(ShownName(), "Hero 0");
    Press("list/list 2/slots/slot 4");
    EXPECT_EQ(ShownName(), "Hero 3");

    // Two refusals and one success that names zone 999, which is not in the zone table. All three
    // must leave the player on this screen.
    for (const std::string& refused : {reply(2, Town), reply(9, Town), reply(0, 999)}) {
        Answer(Zone, refused);
        Press("actions/connect");
        EXPECT_TRUE(Shows("block"));
        // The 4 is the chosen slot, not Town, which happens to have the same value.
        EXPECT_EQ(Asked(), (std::vector<int32_t>{Zone, 4, 0, 0}));
        AwaitReply();
        EXPECT_FALSE(Shows("block")) << "a refusal leaves the screen usable";
        EXPECT_NE(SceneName(), "M06_LOADING");
    }

    Answer(Zone, reply(0, Town));
    Press("actions/connect");
    AwaitReply();
    EXPECT_EQ(global.mZONE_NUMBER, Town);
    EXPECT_EQ(global.mZONE_IP, "10.1.2.3");
    EXPECT_EQ(global.mZONE_PORT, 4711);
    EXPECT_EQ(SceneName(), "M06_LOADING");
}

TEST_F(CharacterSelectTest, ADeletionWaitsAndCanBeTakenBack) {
    const int32_t now = int32_t(UtcNow().Unix());
    const auto reply = [](int32_t slot, int32_t time) { return Message(Delete, slot, int32_t(0), time, int32_t(0)); };

    // Different separators make it visible which place each of the three numbers lands in.
    VDStringTable::Set(10370, "{0} days {1}:{2}");
    for (const int32_t leaderChoice : {10, 26})
        Data().mCOMMON_INFO[leaderChoice] = {.mIndex = leaderChoice, .mActive = true};
    // The screen is activated again so that it takes the new settings into account.
    UIController::Find<CHARSELECTPanelUI>("CHARSELECT")->ActivateUI();
    const std::string becomesLeader = "list/list 1/slots/slot 2/choose leader";
    EXPECT_TRUE(Shows(becomesLeader));
    Press("list/list 1/slots/slot 2");
    // The 90 seconds give one minute and 30 seconds to spare, so the label still reads 3 days 2:1
    // if the test takes a little while.
    Answer(Delete, reply(2, now + 3 * 86400 + 2 * 3600 + 90));
    Press("actions/delete");
    Confirm();
    EXPECT_EQ(Asked(), (std::vector<int32_t>{Delete, 2, 0}));
    AwaitReply();
    EXPECT_FALSE(Shows("actions/connect"));
    EXPECT_TRUE(Shows("actions/restore"));
    EXPECT_FALSE(Shows(becomesLeader));
    EXPECT_EQ(Part("actions/time")->Get<Label>()->Text(), "3 days 2:1");

    // A time of zero means that no deletion is pending.
    Answer(Delete, reply(2, 0));
    Press("actions/restore");
    EXPECT_EQ(Asked(), (std::vector<int32_t>{Delete, 2, 0}));
    AwaitReply();
    EXPECT_TRUE(Shows("actions/connect"));
    EXPECT_FALSE(Shows("actions/restore"));
    EXPECT_TRUE(Shows(becomesLeader));

    global.mG_AVATAR_INFO[1].mDeleteTime = now - 5;
    // The record was changed behind the screen's back, so the slot is pressed again to show it.
    Press("list/list 1/slots/slot 2");
    Press("actions/restore");
    EXPECT_FALSE(net.mWaitForPacketResult) << "its time is over";

    const std::string shown = ShownName();
    // Just below and just above the valid slots, then the extremes. Taking one from INT32_MIN to
    // get an index would overflow, so the slot has to be checked first.
    for (int32_t slot : {0, 7, -1, INT32_MAX, INT32_MIN}) {
        const std::string unknown = reply(slot, 0);
        net.Receive({reinterpret_cast<const uint8_t*>(unknown.data()), unknown.size()});
    }
    EXPECT_EQ(ShownName(), shown) << "slots that do not exist";
}

TEST_F(CharacterSelectTest, AQuestionStaysAboutItsCharacter) {
    Press("list/list 1/slots/slot 2");
    Press("actions/delete");
    // This reply moves the selection to slot 1 while the question about slot 2 is open. The
    // request below must still name slot 2.
    const std::string restored = Message(Delete, 1, 0, 0, 0); // the late answer to something else
    net.Receive({reinterpret_cast<const uint8_t*>(restored.data()), restored.size()});
    EXPECT_EQ(ShownName(), "Hero 0");
    Confirm();
    EXPECT_EQ(Asked(), (std::vector<int32_t>{Delete, 2, 0}));
}

TEST_F(CharacterSelectTest, AnyNumberOfSlotsIsShown) {
    for (int shown = 1; shown <= 6; ++shown) {
        // The first option is the number of slots to show. With 4, the first list is full and the
        // second shows only slot 4.
        Data().mCONTENTS_ACTIVE_INFO[30] = {.mIndex = 30, .mOptions = {shown}};
        UIController::Find<CHARSELECTPanelUI>("CHARSELECT")->ActivateUI();
        for (int slot = 1; slot <= 6; ++slot)
            EXPECT_EQ(Shows(Format("list/list {0}/slots/slot {1}", slot <= 3 ? 1 : 2, slot)), slot <= shown)
                << slot << " of " << shown;
    }
}

TEST_F(CharacterSelectTest, WhoeverIsTiedToOthersStays) {
    G_AVATAR_INFO& character = global.mG_AVATAR_INFO[1];
    Press("list/list 1/slots/slot 2");
    UtilitySetting::CURR_AVATAR_INDEX = 0; // the chosen one counts, not the one played last
    // Presses delete and returns the notice, making sure that no question was opened.
    const auto text = [&] {
        Press("actions/delete");
        EXPECT_FALSE(UIController::Instance()->popup);
        return FindPath("**/COMMONPanel")->GetBelow<Label>()->Text();
    };
    // Each tie is added to the ones before, so the test also fixes which is reported first:
    // friends before party, party before guild, guild before a pending request to join.
    character.mGuildNameForPermit = "Nine Peaks";
    EXPECT_EQ(text(), VDStringTable::Get(10366));
    character.mGuildName = "Nine Peaks";
    EXPECT_EQ(text(), VDStringTable::Get(100530));
    character.mPartyName = "Us";
    EXPECT_EQ(text(), VDStringTable::Get(100529));
    character.mFriendInfo[3] = "Friend";
    EXPECT_EQ(text(), VDStringTable::Get(100528));
}

TEST_F(CharacterSelectTest, AMovedCharacterLeavesItsSlot) {
    const auto move = [&](int32_t slot, int32_t failure = 0) {
        // The 7 in the second place makes this a move, where the replies to deletions above carry
        // 0. A failure other than zero must change nothing.
        const std::string reply = Message(Delete, slot, int32_t(7), int32_t(0), failure);
        net.Receive({reinterpret_cast<const uint8_t*>(reply.data()), reply.size()});
    };
    move(1, 3);
    EXPECT_EQ(ShownName(), "Hero 0");
    move(1);
    EXPECT_EQ(ShownName(), "Hero 1") << "the first that is left";
    EXPECT_EQ(UtilitySetting::CURR_AVATAR_INDEX, 1);
    // Slot 4 is not the one shown, so the selection stays where it is.
    move(4);
    EXPECT_EQ(ShownName(), "Hero 1") << "another one";
    move(2);
    EXPECT_FALSE(Shows("head")) << "without characters, back to the servers";
}

TEST_F(CharacterSelectTest, WhoeverForgetsTheScreenGoesBack) {
    // Despite its name, the variable counts quarter seconds: 179 * 4 frames of 0.25 make 179
    // seconds.
    for (int second = 0; second < 179 * 4; ++second)
        RunFrame(0.25f);
    EXPECT_TRUE(Shows("head"));
    // A press just before the end doesn't start the time anew: two seconds later, after 181 in
    // all, the screen is gone.
    Press("list/list 1/slots/slot 2");
    for (int second = 0; second < 2 * 4; ++second)
        RunFrame(0.25f);
    EXPECT_FALSE(Shows("head"));
    EXPECT_FALSE(net.Connected());
}

} // namespace
