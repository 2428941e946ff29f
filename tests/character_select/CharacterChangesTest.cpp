/*
 * Plays the three screens on which a character from the world changes its name, look or tribe,
 * against a game server with prepared answers. The fixture fills the second character and the
 * item, and a test sets its answers, opens the screen, presses buttons and compares the bytes that
 * were sent. A change that succeeds is followed by a request for the zone, whose answer leads to
 * the loading scene. The records of the character are shared with the program through Global(), so
 * a test can alter them while the screen is open.
 */
#include "core/E_LOGIN_SCENE_STEP.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/device/Settings.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "rules/CurrentCharacter.h"
#include "tests/character_select/TitleSceneTest.h"
#include "testworld/Message.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace testworld;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Step = E_LOGIN_SCENE_STEP;

/// The title scene as the world opens it to change the second character, which has the item for it.
class CharacterChangesTest : public TitleSceneTest {
protected:
    // The first number of a request. Most answers carry another one: a request 6 for a name is
    // answered by a message 140.
    enum Id { Zone = 5, Name = 6, Look = 8, Tribe = 11, Events = 13 };
    static constexpr int32_t Item = 1117, Town = 4;

    // ComeFor is an argument of the base class, so the step is set before the title scene is built
    // and can look at it.
    CharacterChangesTest(Step step, const std::string& screen) : TitleSceneTest(ComeFor(step, screen)), step(step) {
        // The zone gets its own number as index, which makes it known; zone 999 in the tests has
        // none.
        Data().mZONE_INFO[Town].mIndex = Town;
        Data().LOAD_CONTENTS_ACTIVE_INFO_CSV();
        who.mAvatarName = "Hero";
        who.mTribe[0] = who.mGender = who.mWeapon = 1;
        who.mHead = who.mFace = 2;
        who.mGoldMoney = 1'000'000;
        who.mInventoryInfoSize = 10;
        // The item lies in the bag and is also noted as the one in use. Tests empty this place to
        // take it away.
        who.mInventoryInfo[3].mIndex = global.mUseItemNumber = Item;
        UtilitySetting::CURR_AVATAR_INDEX = 1;
        TitleController::Instance->LoadPanels();
        // Throws away what loading the panels has written.
        TakeJournal();
    }

    // Not part of the constructor, so that tests can still change the character and the answers
    // that the screen reads when it opens.
    void Open() const { TitleController::Instance->ChangeTitleStep(UtilitySetting::E_TITLESCENE_UI_TYPE::CHAR_SELECT); }
    void Answer(Id id, const std::string& message) {
        // The message is copied into the handler, since it is needed long after this call.
        game.SetAnswer(id, [=](const GameServer::Request&) { return message; });
    }
    static std::string Way(int32_t result, int32_t zone = Town) {
        return Message(Zone, result, zone, wire::Put("10.1.2.3", 16), int32_t(4711));
    }
    /// The one request that the server has got, as numbers from a byte on.
    std::vector<int32_t> Asked(int from = 0) {
        // If there is not exactly one request the result is empty, so a comparison also fails for
        // a request too many. The bytes are read in steps of four, which suits messages made of
        // whole numbers.
        const std::vector<GameServer::Request> requests = game.TakeRequests(1);
        std::vector<int32_t> numbers;
        for (int at = from; requests.size() == 1 && at < int(requests[0].bytes.size()); at += 4)
            numbers.push_back(requests[0].At<int32_t>(at));
        return numbers;
    }
    /// The kind and number of each part that the character on the stage consists of.
    static std::vector<std::string> Parts() {
        std::vector<std::string> parts;
        for (const Ref<SceneObject>& part : FindObject("CharModel")->Children())
            parts.push_back(part->Name().substr(part->Name().size() - 7));
        return parts;
    }
    void ExpectWorld() {
        EXPECT_EQ(SceneName(), "M06_LOADING");
        EXPECT_EQ(global.mZONE_NUMBER, Town);
    }

    const Step step;
    // The second character has index 1 here, but the requests for zone, name and look call it 2.
    G_AVATAR_INFO& who = global.mG_AVATAR_INFO[1];

private:
    /// The scene looks what the player comes for, and without a chosen server it goes nowhere by itself.
    static std::string ComeFor(Step step, const std::string& screen) {
        Global().changeCharacterStep = step;
        Settings().Delete("SERVER_SUM");
        return screen;
    }
};

// The way back

struct Change {
    Step step;
    const char* screen;
};
class WayBackTest : public CharacterChangesTest, public testing::WithParamInterface<Change> {
protected:
    WayBackTest() : CharacterChangesTest(GetParam().step, GetParam().screen) {}
};
// Each case is named after its panel, as test names may hold letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Character, WayBackTest,
                         testing::Values(Change{Step::E_NICKNAME_CHANGE, "CHARRENAMEPanel"},
                                         Change{Step::E_LOOK_CHANGE, "CHARLOOKCHANGEPanel"},
                                         Change{Step::E_TRIBE_CHANGE, "TRIBECHANGEPanel"}),
                         [](const auto& change) { return change.param.screen; });

TEST_P(WayBackTest, StaysOpenAfterARefusal) {
    // The tribe screen asks for the event as it opens, so an answer is ready for it; the other
    // screens may leave it unused.
    Answer(Events, Message(246, int32_t(0)));
    Open();
    AwaitReply();
    // What opening has sent is dropped, so that Asked finds the request of the button alone.
    game.TakeRequests();
    // Two results that refuse, and one that agrees but names a zone that the tables do not know.
    for (const std::string& refusal : {Way(2), Way(9), Way(0, 999)}) {
        Answer(Zone, refusal);
        Press("head/back");
        EXPECT_TRUE(Shows("block"));
        EXPECT_THAT(Asked(), ElementsAre(Zone, 2, 0, 0));
        // The second press falls in the time of waiting and must send nothing. Otherwise the next
        // round would find two requests, and Asked would give back none.
        Press("head/back");
        AwaitReply();
        EXPECT_FALSE(Shows("block"));
        EXPECT_EQ(global.changeCharacterStep, step) << "the screen goes on";
    }
    Answer(Zone, Way(0));
    Press("head/back");
    AwaitReply();
    ExpectWorld();
}

// Names

class RenameTest : public CharacterChangesTest {
protected:
    RenameTest() : CharacterChangesTest(Step::E_NICKNAME_CHANGE, "CHARRENAMEPanel") { Open(); }

    void Confirm(const std::string& name) const {
        Part("change/name")->Get<TextInput>()->SetValue(name);
        Press("change/confirm");
    }
    // The answer carries an empty character, number 2, whatever name was asked for.
    static std::string Reply(int32_t result) {
        G_AVATAR_INFO renamed;
        renamed.Initialize();
        return Message(140, result, int32_t(2), renamed);
    }
};

TEST_F(RenameTest, ANewNameLeadsBackIntoTheWorld) {
    // Two letters are too few, which is said without asking the server.
    Confirm("ab");
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(100109)));
    who.mInventoryInfo[3].mIndex = 0;
    Confirm("Cheongryong");
    EXPECT_FALSE(net.mWaitForPacketResult) << "the item is gone";
    who.mInventoryInfo[3].mIndex = Item;

    // Result -7 stands for a number that has no text of its own; it gets the same one as 2.
    for (const auto& [result, text] : {std::pair(1, 100091), {2, 100012}, {3, 100093}, {-7, 100012}}) {
        Answer(Name, Reply(result));
        Confirm("청룡");
        AwaitReply();
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(text))) << result;
    }
    // Removes the four requests of the loop, one for each result.
    game.TakeRequests(4);

    // One press leads through both answers: the name is accepted, and the zone is then asked for
    // without another press.
    Answer(Name, Reply(0));
    Answer(Zone, Way(0));
    Confirm("청룡");
    AwaitReply();
    const std::vector<GameServer::Request> requests = game.TakeRequests(2);
    ASSERT_EQ(requests.size(), 2u);
    // Four bytes for the id, four for the character, 21 for the name and four for the item make
    // 33. The item begins at byte 29, which is no multiple of four, so the fields are read one by
    // one and not with Asked.
    EXPECT_EQ(requests[0].bytes.size(), 33u);
    EXPECT_EQ(requests[0].At<int32_t>(4), 2);
    EXPECT_EQ(requests[0].TextAt(8, 21), "청룡");
    EXPECT_EQ(requests[0].At<int32_t>(29), Item);
    EXPECT_EQ(requests[1].At<int32_t>(0), Zone);
    ExpectWorld();
}

TEST_F(RenameTest, OtherCharactersOnlyLookOn) {
    EXPECT_EQ(Part("card/name")->Get<Label>()->Text(), "Hero");
    EXPECT_TRUE(Shows("list/list 1/slots/slot 2/chosen"));
    Press("list/list 1/slots/slot 1");
    EXPECT_TRUE(Shows("change")) << "an empty slot would begin a new character";
    EXPECT_TRUE(Shows("list/list 1/slots/slot 2/chosen"));
}

// Looks

class LookChangeTest : public CharacterChangesTest {
protected:
    // Does not open the screen, because the test first gives the character a look that the screen
    // has to read.
    LookChangeTest() : CharacterChangesTest(Step::E_LOOK_CHANGE, "CHARLOOKCHANGEPanel") {}
};

TEST_F(LookChangeTest, SendsWhatThePlayerChose) {
    who.mHead = 7; // which the tables do not offer
    Open();
    // Nothing has been chosen yet, so there is a notice in place of a request.
    Press("confirm");
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10360)));
    EXPECT_TRUE(Shows("choices/looks/hair/page 1"));
    // Hair 7 has no button, so the first page is shown without a mark, while face 2 has its mark.
    EXPECT_FALSE(Shows("choices/looks/hair/page 1/1/mark"));
    EXPECT_TRUE(Shows("choices/looks/faces/page 1/2/mark"));

    // Looks the button up each time, as the picture changes with the gender.
    const auto picture = [&] { return Part("choices/looks/faces/page 1/1")->Get<Button>()->SpriteName(); };
    EXPECT_EQ(picture(), "UI_ICON_FACE_JUNGPA-MAN_01");
    Press("choices/gender/2");
    EXPECT_EQ(picture(), "UI_ICON_FACE_JUNGPA-WOMAN_01");
    EXPECT_TRUE(Shows("choices/looks/faces/page 1/2/mark"));
    Press("confirm");
    // After the id come character 2, gender 2, hair 7, face 2 and the item.
    EXPECT_THAT(Asked(), ElementsAre(Look, 2, 2, 7, 2, Item)) << "an odd look stays until another is chosen";
    // No answer was prepared for this request, so the waiting is ended by hand; otherwise the
    // screen would stay blocked.
    net.mWaitForPacketResult = false;

    Press("choices/looks/hair/left");
    Press("choices/looks/hair/page 2/4");
    // Button 5 is pressed after button 4, yet the model is expected to keep hair 004.
    Press("choices/looks/hair/page 2/5");
    Press("choices/looks/hair/right");
    Press("choices/looks/faces/page 1/3");
    EXPECT_TRUE(Shows("choices/looks/hair/page 1"));
    EXPECT_THAT(Parts(), testing::IsSupersetOf({"001_004", "002_003"}));
    EXPECT_EQ(who.mFace, 2) << "only the server changes the character";

    // Result 1 refuses, and the button must still be there for the next try.
    Answer(Look, Message(162, int32_t(1), int32_t(2), who));
    Press("confirm");
    AwaitReply();
    EXPECT_TRUE(Shows("confirm"));
    Answer(Look, Message(162, int32_t(0), int32_t(2), who));
    Answer(Zone, Way(0));
    Press("confirm");
    AwaitReply();
    ExpectWorld();
}

// Tribes

class TribeChangeTest : public CharacterChangesTest {
protected:
    TribeChangeTest() : CharacterChangesTest(Step::E_TRIBE_CHANGE, "TRIBECHANGEPanel") {
        // The same sword as two tribes have it, and a robe that all share
        const std::pair<int32_t, int32_t> models[] = {{11102, 1}, {12102, 2}, {13102, 3}, {Robe, 1}};
        // Each sword gets the number of its tribe as its model, so the end of a part's name tells
        // which one was taken: 13102 gives 005_003.
        for (const auto& [item, model] : models)
            Data().mITEM_INFO[item].m3DDataNumber = model;
        who.mEquipInfo[2].mIndex = Robe;
        who.mEquipInfo[5].mIndex = 11102;
        // A short pattern makes the time easy to compare: 125 seconds are two minutes and five, so
        // "2:5".
        VDStringTable::Set(12586, "{0}:{1}");
        TellEvent(125, 1);
    }

    static constexpr int32_t Robe = 20101;

    void TellEvent(int32_t seconds, int32_t status) {
        // Prepares the answer to the next question about the event; nothing reaches the screen
        // until it asks.
        Answer(Events, Message(246, int32_t(1), int32_t(1), seconds, status));
    }
    void OpenAndHear() {
        Open();
        AwaitReply();
        game.TakeRequests();
    }
    /// The question that follows the button, answered with yes.
    void Join() {
        // The button first asks for the event again, and the popup comes with the reply. That
        // request is dropped, so that afterwards Asked sees what yes has sent.
        Press("confirm");
        AwaitReply();
        game.TakeRequests();
        UIController::Instance()->popup->Object().FindPath("**/OKBtn")->Get<Button>()->clicked();
    }
};

TEST_F(TribeChangeTest, EquipmentFollowsTheTribe) {
    OpenAndHear();
    EXPECT_THAT(Parts(), testing::IsSupersetOf({"003_001", "005_001"}));
    Press("tribes/Magyo");
    // The sword changes from 11102 to its counterpart 13102, while the robe has none and stays
    // 003_001.
    EXPECT_THAT(Parts(), testing::IsSupersetOf({"003_001", "005_003"}));
    EXPECT_TRUE(Shows("tribes/Vagabond/closed"));
    Press("tribes/Vagabond");
    EXPECT_TRUE(Shows("tribes/Magyo/chosen")) << "the tables let nobody become a vagabond";
    EXPECT_EQ(who.mEquipInfo[5].mIndex, 11102) << "only the server changes the character";

    Join();
    // The 3 is the chosen tribe, Magyo.
    EXPECT_THAT(Asked(), ElementsAre(Tribe, 1, 3));
    const std::string refusal = Message(244, int32_t(3), int32_t(1), int32_t(0));
    // No answer is set for the tribe yet, so the refusal is handed to the connection directly.
    net.Receive({reinterpret_cast<const uint8_t*>(refusal.data()), refusal.size()});
    EXPECT_THAT(Notices(), testing::Contains(VDStringTable::Get(12581)));
    EXPECT_FALSE(UIController::Instance()->popup);

    Answer(Tribe, Message(244, int32_t(0), int32_t(1), int32_t(0)));
    Answer(Zone, Way(0));
    Join();
    AwaitReply();
    ExpectWorld();
}

TEST_F(TribeChangeTest, AVagabondComesFromSomewhere) {
    // The first number is the tribe that was left, the second marks the vagabond. The sword 12102
    // belongs to tribe 2 and becomes 11102 for tribe 1.
    who.mTribe[0] = 2;
    who.mTribe[1] = 1;
    who.mEquipInfo[5].mIndex = 12102;
    OpenAndHear();
    EXPECT_TRUE(Shows("tribes/Vagabond/chosen"));
    EXPECT_THAT(Parts(), testing::Contains("005_002"));
    Press("tribes/Jeongpa");
    EXPECT_THAT(Parts(), testing::Contains("005_001"));
}

TEST_F(TribeChangeTest, TakesTimeAndGold) {
    const auto time = [&] { return Part("time")->Get<Label>()->Text(); };
    OpenAndHear();
    EXPECT_EQ(time(), "2:5");
    // Coming back to the program sends the question about the event again.
    NotifyFocus(true);
    EXPECT_TRUE(net.mWaitForPacketResult) << "who comes back sees the time as it is now";
    AwaitReply();
    Join();
    EXPECT_FALSE(net.mWaitForPacketResult) << "this is his tribe";
    EXPECT_FALSE(UIController::Instance()->popup) << "yes would never do more";
    Press("tribes/Sapa");
    // Too little for the price; the popup closes after yes, and nothing is sent.
    who.mGoldMoney = 10;
    Join();
    EXPECT_FALSE(net.mWaitForPacketResult) << "too expensive";
    EXPECT_FALSE(UIController::Instance()->popup);

    TellEvent(0, 1);
    RunFrame(0.3f);
    // 110 frames of 0.3 seconds are 33 seconds, a little more than the half minute. The loop ends
    // as soon as the question goes out.
    for (int i = 0; i < 110 && !net.mWaitForPacketResult; ++i)
        RunFrame(0.3f);
    AwaitReply();
    // An event that still runs with 0 seconds left shows one second and not none.
    EXPECT_EQ(time(), "0:1") << "it asks again every half minute";
    // A time below zero and the status 0 mean the end, and the time is then shown as "0:0".
    TellEvent(-3, 0);
    Answer(Zone, Way(0));
    who.mGoldMoney = 1'000'000;
    Join();
    EXPECT_EQ(time(), "0:0");
    EXPECT_FALSE(net.mWaitForPacketResult) << "it says that the event is over";
    // The popup now tells of the end, and its button leads back through the zone request, although
    // the tribe was not changed.
    UIController::Instance()->popup->Object().FindPath("**/OKBtn")->Get<Button>()->clicked();
    AwaitReply();
    ExpectWorld();
}

} // namespace
