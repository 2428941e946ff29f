/*
 * Feeds the battle field's screens with the server's news and checks what they show and ask for.
 * Some news come as broadcasts with a number or a name, those about parties through Receive. The
 * fixture prepares zone, state and names before it makes the screen, and enters last. Several
 * tests write to the world's record first, because limits and times are read from there. Frames
 * lets time pass for fading lines, countdowns and the pause between two requests.
 */
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/ZONE_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/Tween.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"
#include "ui/contents/battlefield/UIBattleFieldBuffePopup.h"
#include "ui/contents/battlefield/UIBattleFieldBuffeSlot.h"
#include "ui/contents/battlefield/UIBattleFieldEnterButton.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/contents/battlefield/UIBattleFieldPartySlot.h"
#include "ui/contents/battlefield/UIBattleFieldResult.h"
#include "ui/contents/battlefield/UIKillLogSlot.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Id = BCMsgID;
constexpr int32_t GoesOn = 5, Watches = 142; // requests

/// Baekho of the first tribe on a battle field, which has begun.
class BattleFieldScreensTest : public PlayScreenTest {
protected:
    BattleFieldScreensTest() {
        Data().LOAD_SKILL_INFO_FROM_CSV();
        Data().LOAD_CONTENTS_ACTIVE_INFO_CSV();
        global.mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
        world.mBattleRoyalState = int32_t(E_BATTLE_FIELD_STATE::START);
        world.mBattleRoyalMaxPerson = 30;
        character.mAvatarName = own->AvatarInfo.mAvatarName = "Baekho";
        screen = MakeScreen<UIBattleFieldIngame>("UI_Battle_Zone_Ingame", hud->Object());
        hud->UIBattleFieldInGameUI = screen;
        // This flag stands for a battle that has begun; without it the gifts stay hidden.
        screen->isWorkSortNumber98 = true;
        Enter();
    }
    void FightInParties() {
        Contents().OpenBattleFieldPartyMode = true;
        world.mBattleRoyalType = 1;
    }
    // A name fills 21 bytes whatever its length, so the fields behind it keep their places.
    static wire::Put Name(std::string_view name) { return {name, 21}; }

    /// The lines about falls that show, from the top.
    std::vector<std::string> Falls() const {
        // The map sorts by its key and y grows upwards, so the negated height puts the top line
        // first. Two lines at one height would count as one.
        std::map<float, std::string> lines;
        for (const Ref<UIKillLogSlot>& row : screen->listKillLogSlots)
            if (!row->IsReady())
                lines[-row->Object().Position().y] = row->textLabel->Text();
        std::vector<std::string> texts;
        for (const auto& [depth, text] : lines)
            texts.push_back(text);
        return texts;
    }
    std::string Gifts() const {
        std::string gifts;
        for (const Ref<UIBattleFieldBuffeSlot>& row : screen->buffeUI->listBuffSlots)
            if (row->Object().Active())
                gifts += row->skillIcon->SpriteName() + " ";
        return gifts;
    }
    // Replaces the whole list and then sends the news. The time is counted down in this same
    // record, so a test can read the seconds left from the global list.
    void Grant(std::vector<BattleFieldUserBuffData::ActiveBuffData> buffs, float attack = 0) {
        auto& all = global.dicUserBuffList["Baekho"];
        all = std::make_shared<BattleFieldUserBuffData>();
        all->nickName = "Baekho";
        all->listActiveBuffDatas = std::move(buffs);
        all->correctionUserStatus.attack = attack;
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BUFF_LIST, *all);
    }

    S01_GLOBAL_OBJECT& global = Global();
    G_WORLD_INFO& world = global.mG_WORLD_INFO;
    Ref<UIBattleFieldIngame> screen;
};

TEST_F(BattleFieldScreensTest, TheBoardCounts) {
    // The time isn't part of the message but read from the world: 75 seconds are 1 minute and 15.
    world.mBattleRoyalRemainTime = 75;
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_REMAIN_COUNT);
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_USER_COUNT, 7);
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_KILL_COUNT, 3);
    EXPECT_EQ(screen->timeLabel->Text(), "01 : 15");
    EXPECT_EQ(screen->totalUserLabel->Text(), "07 / 30");
    EXPECT_EQ(screen->totalKillLabel->Text(), "3");
}

TEST_F(BattleFieldScreensTest, TheLatestFallsStandOnTop) {
    const auto tell = [](const std::string& by, const std::string& who, int32_t how) {
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_DEAD_BY, by, who, how);
    };
    // Short texts show which name went where: kind 0 puts in both names, kind 1 the first alone.
    VDStringTable::Set(12369, "{0}>{1}");
    VDStringTable::Set(12402, "{0}!");
    for (const char* fallen : {"A", "B", "C"})
        tell("Sohee", fallen, 0);
    // There is room for three lines, so the fourth fall pushes A out. The brackets have to come
    // out as written, or the label would take [D] for markup.
    tell("[D]", "", 1);
    Frames(2);
    EXPECT_THAT(Falls(), ElementsAre(engine::AsWritten("[D]") + "!", "Sohee>C", "Sohee>B")) << "the first made room";
    tell("", "", 9);
    Frames(1);
    EXPECT_EQ(Falls().front(), "TYPE = 9");
    hud->Object().SetActive(false);
    hud->Object().SetActive(true);
    EXPECT_THAT(Falls(), IsEmpty()) << "nothing would let them fade";
    tell("Sohee", "E", 0);
    // A line is still there after 6.8 seconds and gone after 8.8.
    Frames(6.8f);
    EXPECT_THAT(Falls(), ElementsAre("Sohee>E"));
    Frames(2);
    EXPECT_THAT(Falls(), IsEmpty());
}

TEST_F(BattleFieldScreensTest, FriendsCanBeWatched) {
    constexpr int32_t partyIs = 235, stateIs = 236, dead = 1;
    FightInParties();
    const auto icons = [&] {
        std::string icons;
        for (const Ref<UIBattleFieldPartySlot>& slot : screen->partyList)
            if (slot->Object().Active())
                icons += slot->userName + " " + slot->partyIcon->SpriteName().substr(22) + " ";
        return icons;
    };
    Receive(partyIs, Name("Baekho"), 1, Name("Baekho"));
    EXPECT_FALSE(screen->partyUI->Active()) << "alone";
    // Seven names less his own are six, but only four rows show, so the last two are left out.
    Receive(partyIs, Name("Sohee"), 7, Name("Sohee"), Name("Baekho"), Name("Maru"), Name("Nari"), Name("Uri"),
            Name("Iseul"), Name("Raon"));
    EXPECT_EQ(icons(), "Sohee LIVE Maru LIVE Nari LIVE Uri LIVE ") << "as many as there is room for";
    Receive(partyIs, Name("Sohee"), 3, Name("Sohee"), Name("Baekho"), Name("Maru"));
    Tap("UI_Battle_Zone_Ingame/side/friends/0");
    EXPECT_EQ(Asked(Watches), "") << "he lives himself";

    // Maru has fallen and can't be watched. Sohee's picture turns into a camera because Baekho,
    // who would look on, is dead as well.
    Receive(stateIs, Name("Maru"), dead);
    Receive(stateIs, Name("Baekho"), dead);
    EXPECT_EQ(icons(), "Sohee CAMERA Maru DIE ");
    EXPECT_TRUE(Shows("UI_Battle_Zone_Ingame/end/choice"));
    Tap("UI_Battle_Zone_Ingame/end/choice/watch");
    EXPECT_TRUE(screen->exitbutton->Visible());
    EXPECT_FALSE(Shows("skills"));
    Tap("UI_Battle_Zone_Ingame/side/friends/0");
    EXPECT_NE(Asked(Watches), "");
    // The second tap comes too soon after the first: it gives a notice and no request. Five
    // seconds later the same tap works again.
    Notices();
    Tap("UI_Battle_Zone_Ingame/side/friends/0");
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(12047)));
    EXPECT_EQ(Asked(Watches), "");
    Frames(5);
    Tap("UI_Battle_Zone_Ingame/side/friends/0");
    EXPECT_NE(Asked(Watches), "");
}

TEST_F(BattleFieldScreensTest, GiftsRunOutForEverybodyWhoReadsThem) {
    constexpr int32_t faster = 205, unknown = 999;
    screen->isWorkSortNumber98 = false;
    Grant({}, 0.1f);
    EXPECT_FALSE(screen->buffeUI->Object().Active()) << "before the battle";
    screen->isWorkSortNumber98 = true;
    Grant({}, 0.1f);
    EXPECT_TRUE(screen->buffeUI->Object().Active());
    EXPECT_EQ(Gifts(), "UI_BUFF_ALL_UP ");
    EXPECT_EQ(screen->buffeUI->slotBackGround->Height(), 115);

    // There is no picture for 999, which is unknown, nor for 203, which has no time left. The
    // others keep their order, and the one for the raised attack comes last.
    Grant({{unknown, 9}, {203, 0}, {faster, 2}, {202, 5}}, 0.1f);
    EXPECT_EQ(Gifts(), "003_00905.IMG 003_00902.IMG UI_BUFF_ALL_UP ");
    // Holding the buffs adds a second reader of the record, yet each second must be taken off
    // once: 2 becomes 1, not 0. The speed flag falls after the next second.
    Hold("UI_Battle_Zone_Ingame/side/buffs", 1.05f);
    EXPECT_TRUE(screen->OnMoveSpeedBuff);
    EXPECT_EQ(global.dicUserBuffList["Baekho"]->listActiveBuffDatas[2].remainTime, 1);
    Frames(1);
    EXPECT_FALSE(screen->OnMoveSpeedBuff);
    Hold("UI_Battle_Zone_Ingame/side/buffs", 0.1f);
    EXPECT_EQ(Gifts(), "003_00902.IMG UI_BUFF_ALL_UP ");

    // A new list replaces the old one, so the flag has to follow it in both directions, although
    // no gift ran out.
    for (const int32_t only : {faster, 202}) {
        Grant({{only, 9}});
        Frames(2);
        EXPECT_EQ(screen->OnMoveSpeedBuff, only == faster);
    }

    FightInParties();
    own->AvatarInfo.mLifeInfo[1] = 0;
    Grant({{202, 5}});
    EXPECT_FALSE(screen->buffeUI->Object().Active()) << "the dead need none";
}

TEST_F(BattleFieldScreensTest, WhoHasFallenComesHome) {
    constexpr int32_t rank = 7;
    const auto text = [&](int32_t seconds) { return VDStringTable::Get(12373, seconds); };
    const UIBattleFieldResult& result = *screen->resultUI;
    // The button is hidden first, so that its return below proves that the failed countdown
    // brought it back.
    screen->exitbutton->SetActive(false);
    world.mBattleRoyalBarrierIndex = 2;
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_KILL_COUNT, 3);
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_DEAD, rank);
    EXPECT_EQ(result.lostRankLabel->Text(), VDStringTable::Get(12374, rank));
    EXPECT_EQ(result.killLabel->Text(), VDStringTable::Get(12457, 3));
    EXPECT_EQ(result.explanationLabel->Text(), text(15));
    Frames(5.1f);
    EXPECT_EQ(result.explanationLabel->Text(), text(10));
    hud->Object().SetActive(false);
    Frames(3);
    hud->Object().SetActive(true);
    EXPECT_EQ(result.explanationLabel->Text(), text(10)) << "it goes on when the screen is back";
    // With an answer awaited, the end of the count, reached after 5.1 + 10.2 seconds of the 15,
    // sends no request. The player must then still have the exit button to leave with.
    net.mWaitForPacketResult = true;
    Frames(10.2f);
    EXPECT_EQ(Asked(GoesOn), "") << "something else is awaited";
    EXPECT_FALSE(result.pivotUI->Active());
    EXPECT_EQ(world.mBattleRoyalBarrierIndex, 0);
    ASSERT_TRUE(screen->exitbutton->Visible()) << "there is another way";
    screen->OnClickExit();
    ASSERT_TRUE(screens.popup);
    screens.popup->OnClickOK();
    EXPECT_EQ(Asked(GoesOn), "15 1 0 ");
}

TEST_F(BattleFieldScreensTest, PartiesWinTogether) {
    const auto won = [&](const std::string& name) {
        // Hides what an earlier call left, or a win of somebody else would seem to be shown.
        screen->resultUI->Object().SetActive(false);
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_WIN, name);
        return screen->resultUI->Object().Active();
    };
    screen->battleFieldPartyData.partyName = "Sohee";
    EXPECT_FALSE(won("Sohee"));
    EXPECT_TRUE(won("Baekho"));
    // Alone, the winner's name is compared with the player's, in parties with the party's, so both
    // answers turn round.
    FightInParties();
    EXPECT_TRUE(won("Sohee"));
    EXPECT_FALSE(won("Baekho"));
}

TEST_F(BattleFieldScreensTest, NotEverybodyIsLetIn) {
    const Ref<UIBattleFieldEnterButton> button =
        MakeScreen<UIBattleFieldEnterButton>("UI_Battle_Zone_Entrance", hud->Object());
    G_OBJECT_FOR_AVATAR& seen = own->AvatarInfo;
    world.mBattleRoyalNowPerson = 30;
    // The order is that of the button's checks. All six obstacles hold at the start, and a press
    // reports the first that is left; ends then removes it, so the next press meets the one after.
    const struct {
        int32_t refusal;
        std::function<void()> ends;
    } obstacles[] = {
        {10184, [&] { seen.mLifeInfo[1] = 1; }},
        {10022, [&] { character.mLevel = Data().GET_CONTENTS_DATA(600).GetScale(0); }},
        {10717, [&] { character.mKillPlayerPoint[1] = 0; }},
        {12413, [&] { seen.mPartyName.clear(); }},
        {10712, [&] { seen.mSkillBuffInfo(11, 0) = 0; }},
        {12364, [&] { world.mBattleRoyalNowPerson = 29; }},
    };
    seen.mLifeInfo[1] = 0;
    character.mKillPlayerPoint[1] = 1;
    seen.mPartyName = "Sohee";
    seen.mSkillBuffInfo(11, 0) = 1;
    Notices();
    for (const auto& [refusal, ends] : obstacles) {
        button->OnClickBattleFieldButton();
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(refusal)));
        ends();
    }
    button->OnClickBattleFieldButton();
    EXPECT_THAT(Notices(), IsEmpty());
    EXPECT_EQ(Asked(GoesOn), "") << "it has begun";
    world.mBattleRoyalState = int32_t(E_BATTLE_FIELD_STATE::ENTER_POSSIBLE);
    button->OnClickBattleFieldButton();
    EXPECT_EQ(Asked(GoesOn), "14 78 0 ");

    // 30 is the full number, so the effect stops there and starts again at 12, while the duration
    // stays at 3.
    for (const int32_t players : {0, 30, 12}) {
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_USER_COUNT, players);
        EXPECT_EQ(button->effectObject->Active(), players < 30);
        EXPECT_EQ(button->tweenAlpha->duration, 3);
    }
}

} // namespace
