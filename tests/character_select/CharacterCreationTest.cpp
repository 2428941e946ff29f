/*
 * Drives the character creation screen of the title scene from choosing a tribe to the server's
 * reply, by pressing named parts as a player would. Each test opens the first step with Open and,
 * where looks, weapons or a name are needed, goes on with Confirm. What the player chose is then
 * read back in three places: the bytes of the request, the parts standing on the stage, and the
 * records in global. Replies come from the fake server only where a test has set them with Answer,
 * which has to happen before the press that sends the request.
 */
#include "character_select/models/CHARMODELManager.h"
#include "core/VDStringTable.h"
#include "data/BANWORDS_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "engine/base/Clock.h"
#include "engine/base/Journal.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/space/Camera.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TouchArea.h"
#include "rules/CurrentCharacter.h"
#include "tests/character_select/TitleSceneTest.h"
#include "testworld/Message.h"
#include "ui/framework/Scenes.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace testworld;
using testing::ElementsAre;
using testing::IsEmpty;
using TitleStep = UtilitySetting::E_TITLESCENE_UI_TYPE;

namespace {

class CharacterCreationTest : public TitleSceneTest {
protected:
    CharacterCreationTest() : TitleSceneTest("CHARCREATEPanel") {
        TitleController::Instance->LoadPanels();
        TakeJournal();
    }

    // Each frame lasts a tenth of a second, so Frames(10) lets one second pass.
    static void Frames(int count) {
        while (count-- > 0)
            RunFrame(0.1f);
    }
    static void Open() { TitleController::Instance->ChangeTitleStep(TitleStep::CHAR_CREATE); }
    /// On to the second step, with its view.
    void Confirm() const {
        Press("actions/confirm");
        // The view of the second step comes some time after the press. These 0.6 seconds let it
        // arrive, so that its controls can be pressed next.
        Frames(6);
    }
    void Type(const std::string& name) const { Part("look/named/input")->Get<TextInput>()->SetValue(name); }
    /// Tribe, gender, vagabond's own or not, kind and number of each part on the stage that breathes.
    static std::vector<std::string> Parts() {
        std::vector<std::string> parts;
        // Both the scene's root objects and the children of Character_Root are searched, so a
        // second character left in either place would show up as surplus parts.
        const auto gather = [&](const std::vector<Ref<SceneObject>>& objects) {
            for (const Ref<SceneObject>& object : objects)
                if (object->Name().starts_with("C_0") && object->Get<ClipPlayer>()->Playing("2"))
                    parts.push_back(object->Name().substr(2));
        };
        gather(RootObjects());
        gather(TitleController::Instance->Character_Root->Children());
        std::ranges::sort(parts);
        return parts;
    }
    // Sets the reply to the next creation requests. The name is taken from the request itself,
    // while the other fields are fixed and don't reflect what the player chose.
    void Answer(int32_t result, int32_t slot) {
        game.SetAnswer(3, [=](const GameServer::Request& request) {
            G_AVATAR_INFO created;
            created.Initialize();
            created.mAvatarName = request.TextAt(8, 21);
            created.mTribe[0] = created.mGender = created.mHead = created.mFace = created.mWeapon = 1;
            // Keeps the slot inside the record, so that a test can tell later which reply a stored
            // character came from.
            created.mLogoutInfo[0] = float(slot);
            return Message(3, result, slot, created);
        });
    }
};

TEST_F(CharacterCreationTest, SendsWhatThePlayerChose) {
    global.mG_AVATAR_INFO[0].mAvatarName = "Somebody";
    Open();
    Press("tribes/list/Vagabond");
    Press("tribes/list/origin/Sapa");
    Confirm();
    Press("look/who/woman");
    EXPECT_TRUE(Shows("look/choices/weapons/second/mark")) << "the second weapon is the first choice of this tribe";
    Press("look/choices/looks/hair/page 1/3");
    // Turning the page after a choice must not change it: the hair sent below is still 3.
    Press("look/choices/looks/hair/right");
    Press("look/choices/looks/faces/right");
    // Looks are numbered through all pages, so the button "4" on page 2 is face 4, not the fourth
    // face of that page.
    Press("look/choices/looks/faces/page 2/4");
    Press("look/choices/weapons/third");
    Type("서린");
    Press("actions/confirm");

    const std::vector<GameServer::Request> requests = game.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    const GameServer::Request& sent = requests[0];
    // The size is 4 bytes of message number, 4 of slot, 21 of name and six numbers of 4 bytes: 8 +
    // 21 + 24 = 53.
    EXPECT_EQ(sent.bytes.size(), 53u);
    EXPECT_EQ(sent.At<int32_t>(0), 3);
    // Slots count from one on the wire and from zero in mG_AVATAR_INFO. Index 0 is taken here, so
    // index 1 is free and goes out as 2.
    EXPECT_EQ(sent.At<int32_t>(4), 2) << "the first free slot";
    EXPECT_EQ(sent.TextAt(8, 21), "서린");
    std::vector<int32_t> numbers;
    for (int i = 0; i < 6; ++i)
        numbers.push_back(sent.At<int32_t>(29 + 4 * i));
    EXPECT_THAT(numbers, ElementsAre(2, 2, 3, 4, 3, 1)) << "tribe, gender, hair, face, weapon, vagabond";
}

TEST_F(CharacterCreationTest, TheServerDecides) {
    Open();
    Press("tribes/list/Magyo");
    Confirm();
    Press("look/choices/looks/hair/page 1/2");
    Type("Seorin");
    // The last two rows report success, but for slots 0 and 7, which don't exist. They must end
    // like the unknown result 7 and store nothing.
    const struct {
        int32_t result, slot, text;
    } refusals[] = {{1, 1, 100091}, {2, 1, 100092}, {3, 0, 100093}, {7, 1, 100012}, {0, 0, 100012}, {0, 7, 100012}};
    for (const auto& [result, slot, text] : refusals) {
        Answer(result, slot);
        Press("actions/confirm");
        AwaitReply();
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(text))) << result << " " << slot;
        EXPECT_TRUE(Shows("look/choices/looks/hair/page 1/2/mark")) << "choices stay";
    }

    // With this key gone, the creation that follows also records its date, written without leading
    // zeros.
    Settings().Delete("FIRST_CHARACTER_CREATE");
    SetLocal(DateTime(2024, 3, 5));
    Answer(0, 2);
    Press("actions/confirm");
    AwaitReply();
    // Slot 2 of the reply decides the place, which is index 1, and that character becomes the
    // current one.
    EXPECT_EQ(global.mG_AVATAR_INFO[1].mAvatarName, "Seorin");
    EXPECT_EQ(UtilitySetting::CURR_AVATAR_INDEX, 1);
    EXPECT_TRUE(FindPath("UI/CHARSELECTPanel")->Visible());
    EXPECT_THAT(Parts(), IsEmpty()) << "the stage is the other screen's";
    EXPECT_EQ(Settings().Text("FIRST_CONNECT_DAYTIME"), "2024_3_5");

    Open();
    Confirm();
    Type("Haneul");
    Answer(0, 3);
    Press("actions/confirm");
    AwaitReply();
    EXPECT_EQ(global.mG_AVATAR_INFO[2].mAvatarName, "Haneul");
    // The value 2 was put there by Answer for the first character. A 3 would mean that the second
    // creation had written over it.
    EXPECT_EQ(global.mG_AVATAR_INFO[1].mLogoutInfo[0], 2) << "the first one stays as it was";
}

TEST_F(CharacterCreationTest, WithoutAnAnswerThePlayerSignsInAgain) {
    Open();
    Confirm();
    Type("Seorin");
    // One press comes while the connection is marked as waiting and one after the mark is lifted.
    // Neither may bring up a notice.
    net.mWaitForPacketResult = true;
    Press("actions/confirm");
    net.mWaitForPacketResult = false;
    Press("actions/confirm");
    Press("head/back");
    EXPECT_TRUE(Shows("look")) << "the character may exist already";
    EXPECT_THAT(Notices(), IsEmpty());
    // These are 31 seconds without a reply, enough for the wait to be given up and the connection
    // closed.
    Frames(310);
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10221)));
    EXPECT_FALSE(net.Connected());
    EXPECT_EQ(SceneName(), "M02_LOGIN");
}

TEST_F(CharacterCreationTest, ADoubleTapPressesNothingOnTheNextScreen) {
    Open();
    // One very short frame leaves the screen dark. The 1.1 seconds further down let it brighten
    // until the button can be reached.
    RunFrame(0.01f);
    const Ref<SceneObject> confirm = Part("actions/confirm");
    const Vec2 place(Camera::ForLayer(confirm->Layer())->WorldToScreen(confirm->WorldPosition()));
    EXPECT_NE(TouchedAt(place)->Object().Name(), "confirm") << "while the picture is still dark";
    Frames(11);
    EXPECT_EQ(TouchedAt(place)->Object().Name(), "confirm");
    Press("actions/confirm");
    // The first press has left the first step, but the view of the second hasn't come. If this
    // press counted there, the empty name would bring up notice 100084.
    Press("actions/confirm");
    EXPECT_THAT(Notices(), IsEmpty()) << "the view that asks for a name is yet to come";
}

TEST_F(CharacterCreationTest, NamesAreCheckedBeforeTheyAreSent) {
    Data().mBADLANGUAGE.emplace_back().mBadWords = "villain";
    Open();
    Confirm();
    // The lengths fit a count of UTF-8 bytes: "ab" has 2 and is too short, while "abc" and the
    // single syllable "가" have 3 and pass. Six syllables make 18 bytes and pass, seven make 21 and
    // are too long. The forbidden word is found inside a longer name and in either case.
    const struct {
        const char* name;
        int32_t text; // 0: it is sent
    } names[] = {
        {"", 100084},
        {"superVILLAIN", 100091},
        {"a", 100109},
        {"ab", 100109},
        {"a b c", 100108},
        {"a\tbc", 100108},
        {"가나다라마바사", 100110},
        {"가", 0},
        {"abc", 0},
        {"가나다라마바", 0},
        {"Ask你好", 0},
        {"Aşk", 990600},
    };
    for (const auto& [name, text] : names) {
        // An accepted name gets no reply in this test, so the mark of waiting is lifted by hand
        // before the next row.
        net.mWaitForPacketResult = false;
        Type(name);
        const std::string typed = Part("look/named/input")->Get<TextInput>()->Value();
        Press("actions/confirm");
        if (text != 0) {
            EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(text))) << name;
        }
        const std::vector<GameServer::Request> sent = game.TakeRequests(text == 0 ? 1 : 0);
        // This has to stop the test on a mismatch, because sent[0] is read next and an empty list
        // has no such element.
        ASSERT_EQ(sent.size(), text == 0 ? 1u : 0u) << name;
        if (text == 0) {
            EXPECT_EQ(sent[0].TextAt(8, 21), name);
        }
        EXPECT_EQ(Part("look/named/input")->Get<TextInput>()->Value(), typed) << "confirming changes no name";
    }
}

TEST_F(CharacterCreationTest, ClosedTribesCannotBeChosen) {
    global.LimiTribe1_CreateState = 1;
    Open();
    EXPECT_TRUE(Shows("tribes/list/Jeongpa/lock"));
    EXPECT_TRUE(Shows("tribes/list/Sapa/chosen")) << "the first that is open";
    EXPECT_THAT(Notices(), IsEmpty());
    Press("tribes/list/Jeongpa");
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10355)));
    EXPECT_TRUE(Shows("tribes/list/Sapa/chosen"));

    Press("head/back");
    EXPECT_TRUE(FindPath("UI/TITLEPanel")->Visible()) << "there is no character to choose";
    EXPECT_THAT(Parts(), IsEmpty());
    // One character in any slot is enough for the back button to lead to the selection screen
    // instead of the title.
    global.mG_AVATAR_INFO[3].mAvatarName = "Somebody";
    global.LimiTribe1_CreateState = 0;
    Open();
    EXPECT_TRUE(Shows("tribes/list/Jeongpa/chosen")) << "looked at again each time";
    Press("head/back");
    EXPECT_TRUE(FindPath("UI/CHARSELECTPanel")->Visible());
}

TEST_F(CharacterCreationTest, TheStageShowsTheChoice) {
    Open();
    Press("tribes/list/Magyo");
    EXPECT_THAT(Parts(), ElementsAre("003_001_001_001", "003_001_002_001", "003_001_003_044", "003_001_004_021",
                                     "003_001_005_044"));
    Press("tribes/list/Vagabond");
    Press("tribes/list/origin/Magyo");
    // Kinds 003, 004 and 015 come from the vagabond's own set, while face and weapon stay those of
    // the tribe.
    EXPECT_THAT(Parts(), ElementsAre("003_001_001_003_034", "003_001_001_004_021", "003_001_001_015_999",
                                     "003_001_002_001", "003_001_005_044"))
        << "a hat in place of the hair";
    Confirm();
    Press("look/who/woman");
    Press("look/choices/looks/hair/page 1/2");
    Press("look/choices/looks/faces/page 1/3");
    Press("look/choices/weapons/third");
    const std::vector<std::string> chosen = Parts();
    // Choosing a hair has taken the hat away: 001_002 stands where 015_999 was. The third weapon
    // is kind 007, where the first was 005.
    EXPECT_THAT(chosen, ElementsAre("003_002_001_002", "003_002_001_003_034", "003_002_001_004_021", "003_002_002_003",
                                    "003_002_007_044"));
    EXPECT_EQ(Part("look/choices/looks/hair/page 1/2")->Get<Button>()->SpriteName(), "UI_ICON_HAIR_MAGYO-WOMAN_02");
    EXPECT_EQ(Part("look/choices/weapons/third")->Get<Button>()->SpriteName(), "UI_ICON_WEAPON_MAGYO_GUMKANGJU");
    EXPECT_THAT(Part("look/who/strength")->Get<Label>()->Text(), testing::HasSubstr(VDStringTable::Get(100189)));

    Press("look/more/show");
    EXPECT_TRUE(Shows("preview"));
    EXPECT_FALSE(Shows("actions/confirm"));
    EXPECT_EQ(Parts().size(), 5u) << "one character, not two";
    Press("head/back");
    Frames(6);
    EXPECT_EQ(Parts(), chosen) << "a look at her changes nobody";
    EXPECT_TRUE(Shows("look/choices/weapons/third/mark"));

    Press("look/more/show");
    Press("head/back");
    // The second press leaves the step within the 0.6 seconds its view needs to return, so the
    // pending view must be dropped.
    Press("head/back"); // before the view of the second step has come
    Frames(6);
    EXPECT_TRUE(Shows("tribes"));
    EXPECT_FALSE(Shows("look")) << "it belonged to a step that is over";
}

TEST_F(CharacterCreationTest, TheCameraTurnsOnlyWhileLooksAreChosen) {
    const Ref<Camera> camera = Camera::Main();
    const auto expectInView = [&](const char* when) {
        // The viewport runs from 0 to 1, so 0.5 is the middle of the picture, and z is the
        // distance from the camera.
        const Vec3 chest = camera->WorldToViewport(CHARMODELManager::StagePlace + Vec3(0, 1.1f, 0));
        EXPECT_NEAR(chest.x, 0.5f, 0.1f) << when;
        EXPECT_NEAR(chest.y, 0.5f, 0.2f) << when;
        EXPECT_GT(chest.z, 2) << when;
    };
    Open();
    Confirm();
    Press("look/choices/looks/hair/page 1/2");
    Frames(10);
    expectInView("chosen");
    PutTouch(0, {640, 360}, Touch::Began);
    Frames(2);
    // The finger moves 400 pixels to the right. Frames run between the touches so that each is
    // seen on its own.
    PutTouch(0, {1040, 360}, Touch::Moved);
    Frames(10);
    PutTouch(0, {1040, 360}, Touch::Lifted);
    expectInView("turned");
    // A sideways part of 0.3 is a turn of about 17 degrees. As the chest is still in view, the
    // camera has gone around the character and not just looked away.
    EXPECT_GT(std::abs(camera->Object().Forward().x), 0.3f);

    Press("look/more/show");
    expectInView("from the front again");
    EXPECT_NEAR(camera->Object().Forward().x, 0, 0.01f);
}

TEST_F(CharacterCreationTest, LooksStandOnPages) {
    Open();
    Confirm();
    const std::string hair = "look/choices/looks/hair/";
    Press(hair + "left");
    EXPECT_TRUE(Shows(hair + "page 2")) << "around the end";
    EXPECT_EQ(Part(hair + "page 2/5")->Get<Button>()->SpriteName(Button::Disabled), "UI_ICON_LOCK");
    EXPECT_FALSE(Part(hair + "page 2/5")->Get<Button>()->Enabled()) << "there are four";
    Press(hair + "right");
    EXPECT_TRUE(Shows(hair + "page 1"));

    // A table without faces must not end the game.
    Data().mCOMMON_INFO[801].mScales.clear();
    Press("head/back");
    Press("head/back");
    // The panels are removed and loaded again so that they are built from the emptied table.
    TitleController::Instance->RemovePanels();
    TitleController::Instance->LoadPanels();
    net.Connect_2("127.0.0.1", game.Port()); // which the title has closed
    Open();
    Confirm();
    Press("look/choices/looks/faces/page 1/1");
    // One part fewer than the usual five: the character stands there without a face.
    EXPECT_EQ(Parts().size(), 4u);
}

} // namespace
