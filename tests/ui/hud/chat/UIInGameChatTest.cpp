/*
 * Tests how received lines are sorted, filtered and written into the lists, and the emotion bar
 * beside them. Lines come in as server messages or straight through the strip, and the fixture
 * reports the numbers of the lists that show a given text. Options, zone, guild and party data are
 * global, so each case sets what it depends on before the line arrives. Whispers that are filtered
 * out also cause an answer, which the test server picks up.
 */
#include "core/BroadCastMessenger.h"
#include "core/OptionData.h"
#include "data/Contents.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "tests/ui/hud/chat/ChatTest.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/hud/UIEmotionControl.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ReceivedChatTest : public ChatTest {};

TEST_F(ReceivedChatTest, EveryKindHasItsList) {
    // Kinds 0 and 6 go to the list of all lines alone, and kinds 1 to 5 and 10 to 12 also to one
    // of their own. Unknown numbers must be dropped without harm. For kind 9 the text itself is
    // not shown.
    const std::pair<int32_t, const char*> cases[] = {{0, "0"},   {1, "01"},  {2, "01"}, {3, "04"}, {4, "02"},
                                                     {5, "03"},  {6, "0"},   {8, ""},   {9, ""},   {10, "05"},
                                                     {11, "06"}, {12, "07"}, {-1, ""},  {99, ""}};
    for (const auto& [kind, lists] : cases) {
        const std::string text = "text " + std::to_string(kind) + ".";
        // The same kind also comes as a message with an empty text, which must not put the
        // connection into its error state.
        Receive(190, kind, wire::Put("Dalrae", 21), wire::Put("", 202));
        strip.ReceieveChat(kind, "Dalrae", text);
        EXPECT_EQ(Lists(text), lists) << kind;
    }
    // Kind 9 came twice, as a message and by the direct call. Each time a fixed text replaced its
    // own, in lists 0 and 4, and a list number appears once for each line found.
    EXPECT_EQ(Lists("[url=Dalrae]Dalrae[/url]>  " + VDStringTable::Get(10736)), "0044") << "the refusals";
    TieRealTimeToFrames(true);
    SetLocal(DateTime(2026, 3, 1, 9, 5));
    strip.ReceieveChat(ChatKind::Whisper, "Dalrae", "early");
    EXPECT_EQ(Lists("early [09:05][-]"), "04");
}

TEST_F(ReceivedChatTest, WhispersPassTheFilter) {
    // The names sit in far slots as well as in the first one, so a search that stops early would
    // fail.
    own.mFriendInfo[29] = Global().mG_GUILD_INFO.mMemberName[0] = "Friend";
    Global().mG_GUILD_INFO.mMemberName[49] = "Member";
    const struct {
        int32_t choice;
        const char* sender;
        bool shows;
    } cases[] = {{0, "Stranger", true}, {1, "Friend", true},  {1, "Member", true},
                 {1, "friend", false},  {2, "Friend", false}, {7, "Stranger", true}};
    // Choice 0 lets everybody in, 1 only friends and guild members spelled exactly so, and 2
    // nobody. An unknown choice such as 7 works like 0.
    for (const auto& [choice, sender, shows] : cases)
        for (const int32_t id : {62, 190}) {
            OptionData::Instance().OptionSetting.ReceiveJoinWisperRequest = choice;
            strip.InitTextList();
            Receive(id, ChatKind::Whisper, wire::Put(sender, 21), wire::Put("p\0s\0t", id == 62 ? 101 : 202));
            EXPECT_EQ(Lists(sender), shows ? "04" : "") << choice << sender;
            if (shows)
                continue;
            // A whisper that is not shown is answered with kind 9 and no text, addressed to its
            // sender. Each of the two messages has its own number for the answer.
            const auto answers = server.TakeRequests(1);
            ASSERT_EQ(answers.size(), 1u);
            EXPECT_EQ(answers[0].kind.id, id == 62 ? 36 : 121);
            EXPECT_EQ(answers[0].At<int32_t>(4), 9);
            EXPECT_EQ(answers[0].TextAt(8, 101), "");
            EXPECT_EQ(answers[0].TextAt(109, 21), sender);
        }
    EXPECT_THAT(Heard(), IsEmpty());
    Receive(62, ChatKind::Refused, wire::Put("Friend", 21), wire::Put("", 101));
    EXPECT_THAT(Heard(), IsEmpty()) << "nobody answers a refusal";

    // The name that answers need not be spelled as it was written: the case differs in one pair
    // and the script in the other.
    for (const auto& [written, name] : {std::pair("stranger", "Stranger"), {"한글", "Hangeul"}}) {
        window->SetWisper(written);
        Write("hello");
        for (const int32_t choice : {1, 2}) {
            OptionData::Instance().OptionSetting.ReceiveJoinWisperRequest = choice;
            strip.InitTextList();
            Receive(190, ChatKind::Whisper, wire::Put(name, 21), wire::Put("", 202));
            EXPECT_EQ(Lists(name), "04") << "whom he has written to may answer";
        }
    }
}

TEST_F(ReceivedChatTest, AKickTakesOnlyHisOwnWords) {
    for (const char* name : {"Ann", "JoAnn"})
        strip.ReceieveChat(ChatKind::Normal, name, std::string("said by ") + name + ".");
    // A kick without a name must take nothing away.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_USER_KICK, std::string());
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_USER_KICK, std::string("Ann"));
    // Her line is gone and a notice under her name stands in its place, while JoAnn, whose name
    // ends in the same letters, keeps hers.
    EXPECT_EQ(Lists("said by Ann."), "");
    EXPECT_EQ(Lists("[url=Ann]Ann[/url]>" + VDStringTable::Get(11218)), "01");
    EXPECT_EQ(Lists("said by JoAnn."), "01");
}

TEST_F(ReceivedChatTest, OnlyTheOwnGuildsWarIsNews) {
    Global().mG_GUILD_INFO.mGuildName = "Tigers";
    strip.Chat_GuildWar("Bears", "Ann", "Foxes", "Joe");
    strip.Chat_GuildWar("Bears", "Ann", "Tigers", "Joe");
    // The own member is named first, then the other guild and its member, whichever side the
    // report begins with.
    EXPECT_EQ(Lists(VDStringTable::Get(10735, "9FFF74FF", "Joe", "Bears", "Ann")), "03");
    strip.Chat_GuildWar("Tigers", "Joe", "Bears", "Ann");
    // Two reports in lists 0 and 3 give "0033"; the war between Bears and Foxes, which names Ann
    // too, would have added a third.
    EXPECT_EQ(Lists("Ann"), "0033");
}

TEST_F(ReceivedChatTest, APartyOnABattleFieldIsAmongItself) {
    strip.ReceieveChat(ChatKind::Normal, "Stranger", "before");
    Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
    Contents().OpenBattleFieldPartyMode = true;
    Global().mG_WORLD_INFO.mBattleRoyalType = 1;
    hud.UIBattleFieldInGameUI = hud.Object().Add<UIBattleFieldIngame>();
    // Joe is in the party but out of the game, and Stranger is not in it at all, so neither is
    // heard below.
    hud.UIBattleFieldInGameUI->battleFieldPartyData.listMemberData = {{"Dalrae"},
                                                                      {"Joe", E_BATTLE_ROYAL_MEMBER_STATE::Out}};
    // The lines from before must not be readable on the field.
    strip.Reset();
    EXPECT_EQ(window->ChatTextList[0]->OwnLabel()->Text(), "");
    for (const char* name : {"Dalrae", "Joe", "Stranger"})
        strip.ReceieveChat(ChatKind::Normal, name, std::string("from ") + name);
    // The line came in as a normal one, but here it is shown as party talk, in list 2 and its
    // colour.
    EXPECT_EQ(Lists("[41E2FFFF][url=Dalrae]"), "02");
    EXPECT_EQ(Lists("from Joe") + Lists("from Stranger"), "");

    window->Initialize(12);
    Write("to me");
    // The own line goes out as kind 1, neither the 2 of the normal tab nor the 4 of the party tab.
    EXPECT_THAT(Heard(1), ElementsAre("1 to me > "));
    for (const Ref<SceneObject>& part : window->BattleFieldUIOff)
        EXPECT_EQ(part->Active(), part->Name() == "PartyChatting" || part->Name() == "Nick") << part->Name();
}

/// What players write may look like anything; it must stay one line of its sender.
TEST_F(ReceivedChatTest, StrangeTextsStayInTheirLine) {
    const Ref<TextList> list = window->ChatTextList[1];
    // Open tags, surplus closing tags, control characters, placeholders and sheer length: each is
    // followed by a line of Joe, which must begin on a line of its own and in its own colour.
    const std::string texts[] = {"[FF0000][url=Ann]", "[-][-][/url][", "\x01\x7F", "{0}{9}", std::string(10000, 'w')};
    for (const std::string& text : texts) {
        strip.InitTextList();
        strip.ReceieveChat(ChatKind::Normal, "Dalrae", text);
        strip.ReceieveChat(ChatKind::Normal, "Joe", "next");
        EXPECT_TRUE(list->OwnLabel()->Text().ends_with("\n[url=Joe][FFFFFFFF]Joe[/url]>  next[-]"))
            << text.substr(0, 50);
    }
    // The text imitates a line break and the markup of a sender to pass for a line of Ann; no such
    // piece may reach a list.
    strip.ReceieveChat(ChatKind::Normal, "Dalrae", "look\n[FFFFFFFF][url=Ann]Ann[/url]>  I am Ann");
    for (const char* forged : {"\n", "[url=Ann]", "[FFFFFFFF]Ann"})
        EXPECT_EQ(Lists(forged), "");
}

TEST_F(ReceivedChatTest, EmotionsOpenAndClose) {
    strip.EmotionRoot = Create("emotions");
    strip.OnClickEmotionClose();
    const struct {
        int32_t zone, battle;
        bool opens;
    } cases[] = {{1, 1, true}, {22, 0, true}, {22, 1, false}, {76, 0, false}};
    // Zone 22 refuses only while its battle runs, and zone 1 does not mind a battle.
    for (const auto& [zone, battle, opens] : cases) {
        Global().mZONE_NUMBER = zone;
        Global().mG_WORLD_INFO.mTribeOccupationBattleState = battle;
        Notices();
        strip.OnClickEmotionIcon();
        EXPECT_EQ(strip.EmotionRoot->Active(), opens) << zone;
        EXPECT_EQ(Notices().empty(), opens) << "it says why not";
        if (!opens)
            continue;
        // The bar is open when the battle begins. Closing it must still work where opening would
        // be refused.
        Global().mZONE_NUMBER = 22;
        Global().mG_WORLD_INFO.mTribeOccupationBattleState = 1; // begins meanwhile
        strip.OnClickEmotionIcon();
        EXPECT_FALSE(strip.EmotionRoot->Active()) << zone;
    }
}

TEST(UIEmotionControlTest, TheBarIsAsLongAsItsIcons) {
    UIEmotionControl& bar = Create("bar").Add<UIEmotionControl>();
    bar.uiGrid = Create("icons").Add<Grid>();
    bar.uiGrid->cellWidth = 70;
    bar.bgSprite = Create("back").Add<Sprite>();
    bar.listEmotionIcon = Array<Ref<SceneObject>>(7);
    for (Ref<SceneObject>& icon : bar.listEmotionIcon)
        icon = Create("icon", bar.uiGrid->Object());
    Global().mZONE_DATA.mActiveJamp = false;
    RunFrame(0.1f);
    EXPECT_FALSE(bar.listEmotionIcon[UIEmotionControl::SJUMP]->Active());
    // One of the seven icons is hidden because the zone forbids it, and six of 70 make 420, with
    // 10 more for the edges.
    EXPECT_EQ(bar.bgSprite->Width(), 430);
}

TEST_F(ReceivedChatTest, OneWindowIsEnough) {
    strip.Initialize(false);
    // Starting the strip again takes the window that is there instead of making a second one.
    EXPECT_EQ(strip.uiChat, window);
    strip.OnClickChatDetaile();
    EXPECT_TRUE(strip.IsOpenUIChat());
    EXPECT_EQ(UIController::Find<UIChat>("UIChatting"), window);
    window->OnClickBtnExit();
    EXPECT_FALSE(strip.IsOpenUIChat());
}

} // namespace
