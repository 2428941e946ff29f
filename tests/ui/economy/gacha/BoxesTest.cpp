/*
 * Drives the two screens that reveal what a used box gave, and the popup that lists a box's
 * possible rewards. Open plays the server's answer into the window, the tests press the screen's
 * handlers and let time run with Pass, and Asked counts what was sent in return. The network's two
 * waiting flags are shared state: while one is set a new use may be held back, so Asked clears
 * both each time it reads.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/LastItemUse.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/economy/gacha/UIGacha.h"
#include "ui/economy/gacha/UIGachaResult.h"
#include "ui/economy/gacha/UIGacha_Six.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/events/UIGachaListPopup.h"

using namespace engine;

namespace {

constexpr int32_t Cards = 2005, Gate = 2042, News = 79, Use = 21;
constexpr int32_t Stone = 1019, Gloves = 20203, Robe = 20103, Sword = 11103; // the last three of the highest grade

class BoxesTest : public UpgradeWindow {
protected:
    /// The server answers the use of a box in the first slot.
    void Open(int32_t box, std::initializer_list<int32_t> contents, int32_t left = 5) {
        // The slot is filled before the answer is shown, so the screen finds what remains; left =
        // 0 plays the use of the last box.
        Put(0, box, left);
        ItemUse use{.item = box, .slot = 0};
        for (const int32_t item : contents)
            use.gave.push_back(Thing(item));
        window.ShowUse(0, use);
    }
    /// How many requests of each kind were sent.
    std::map<int32_t, int> Asked(size_t count) {
        // A kind that was not sent reads as 0, because operator[] adds the missing entry.
        std::map<int32_t, int> asked;
        for (const auto& request : server.TakeRequests(count))
            ++asked[request.kind.id];
        Network().mWaitForItemPacket = Network().mWaitForPacketResult = false;
        return asked;
    }
    // Inside the class the name means this method, so the constant needs the leading ::, which
    // also finds names of the unnamed namespace.
    int32_t News(size_t count) { return Asked(count)[::News]; }
};

TEST_F(BoxesTest, CardsAreDealtBestLastAndToldOfOnce) {
    Connect();
    Open(Cards, {Stone, Gloves, Robe});
    UIGacha& screen = *window.ui_Gacha;
    screen.OnClickSkip();
    const Array<Ref<UIGachaResultItem>>& cards = screen.Result->Items;
    // Cards come out from the highest index down: after 0.6 the last two lie there, and the first,
    // which holds the best item, is still to come.
    Pass(0.6f);
    EXPECT_TRUE(cards[1]->Object().Active() && cards[2]->Object().Active());
    EXPECT_FALSE(cards[0]->Object().Active());
    screen.AllItemOpen(); // too early
    cards[1]->ClickOpenCover();
    EXPECT_FALSE(cards[1]->isOpen);
    Pass(2);
    EXPECT_EQ(cards[0]->ItemIndex, Robe) << "clothes go before gloves";
    EXPECT_EQ(cards[1]->ItemIndex, Gloves);
    EXPECT_FALSE(screen.Btn_Root->Active());
    // One card is opened by hand and the rest together, so the card that is already open must not
    // be reported a second time.
    cards[0]->ClickOpenCover();
    screen.AllItemOpen();
    Pass(2);
    EXPECT_TRUE(screen.Btn_Root->Active());
    EXPECT_EQ(News(2), 2) << "the two of the highest grade";
    EXPECT_FALSE(Network().mWaitForPacketResult);
}

TEST_F(BoxesTest, TheBestWaitsBehindTheGate) {
    for (int round = 0; round < 5; ++round) {
        Open(Gate, {Stone, Robe, Stone, Sword, Stone, Stone});
        UIGacha_Six& screen = *window.uiGacha_Six;
        EXPECT_EQ(screen.gachaItems[5].mIndex, Sword) << "among equals, the later one";
        // The Robe may lie in any of the first five slots, so icon and content are compared slot
        // by slot.
        for (int32_t slot = 0; slot < 5; ++slot)
            EXPECT_EQ(screen.gachaInfos[slot]->SpriteName() == "UI_icon_gacha_icon02",
                      screen.gachaItems[size_t(slot)].mIndex == Robe);
        const auto tap = [&](const char* name) { screen.OnClick_ItemCover(Create(name)); };
        Pass(2);
        // The second "box 0" and the "lid" must not count: boxes 3, 0, 1 and 4 make four, and box
        // 2 is still closed when the door is tapped.
        for (const char* box : {"box 3", "box 0", "box 0", "lid", "box 1", "box 4", "door 5"})
            tap(box);
        EXPECT_EQ(screen.openedBoxAmount, 4) << "the door waits for all five";
        tap("box 2");
        tap("door 5");
        EXPECT_TRUE(screen.results[5]->Object().Active());
        EXPECT_TRUE(screen.rootBtn->Active());
        screen.OnClick_Close();
    }
}

/// A box whose contents never come leaves a screen from which the next can be opened.
TEST_F(BoxesTest, ABoxThatGaveNothingMayBeTriedAgain) {
    Connect();
    Open(Gate, {Stone, Stone, Stone, Stone, Stone, Stone});
    UIGacha_Six& screen = *window.uiGacha_Six;
    Pass(2);
    screen.OnClick_ShowAllItem();
    Pass(4);
    // The second pass shows that the buttons which came back after the missing answer really work.
    for (int i = 0; i < 2; ++i) {
        screen.OnClick_ReOpenBox();
        EXPECT_EQ(Asked(1)[Use], 1);
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
        EXPECT_TRUE(screen.rootBtn->Active());
    }
}

/// By itself, box after box: a request that cannot go out now is made again.
TEST_F(BoxesTest, OpensTheNextByItself) {
    Connect();
    // The flag blocks the attempt that falls within the time given as turned; once it is cleared,
    // 3.5 more must be enough for the screen to try again. The screen is a template parameter
    // because both kinds pass through here.
    const auto refuseOnce = [&](auto& screen, float turned) {
        Network().mWaitForItemPacket = true; // something else is on its way
        // Cleared so that an item of 0 afterwards proves that no use was recorded.
        LastItemUse() = {};
        Pass(turned);
        EXPECT_TRUE(screen.autoProgress);
        EXPECT_EQ(LastItemUse().item, 0) << "nothing was used";
        Network().mWaitForItemPacket = false;
        Pass(3.5f);
        EXPECT_TRUE(screen.IsAwaiting());
    };
    Open(Cards, {Stone, Stone, Stone});
    UIGacha& cards = *window.ui_Gacha;
    cards.OnClickSkip();
    cards.OnClick_AutoGacha();
    refuseOnce(cards, 5);
    EXPECT_EQ(LastItemUse().item, Cards);
    EXPECT_EQ(Asked(1)[Use], 1);
    Open(Cards, {Stone, Stone, Stone}, 0); // that was the last
    Pass(5);
    EXPECT_FALSE(cards.autoProgress);
    EXPECT_TRUE(cards.Btn_Root->Active());
    cards.OnClose();

    Open(Gate, {Stone, Stone, Stone, Stone, Stone, Stone});
    UIGacha_Six& gate = *window.uiGacha_Six;
    Pass(2);
    gate.OnClick_AutoProgress();
    refuseOnce(gate, 6);
    EXPECT_EQ(LastItemUse().item, Gate);
}

TEST_F(BoxesTest, ListsWhatTheOwnTribeMayGet) {
    screens.OpenGachaListPopup(Cards);
    UIGachaListPopup& popup = *screens.GachaListPopup;
    // Gives the box the wanted number of rewards plus one for another tribe, and returns the rows
    // in use. The first row is m_objItem, which is not in m_listGameObject, hence the + 1.
    const auto show = [&](int32_t rewards) {
        GACHA_INFO& box = Data().mGacha_Info[Gate];
        box.mRewardItems.assign(size_t(rewards), {.mIndex = Stone, .mItemCount = 3});
        box.mRewardItems.push_back({.mIndex = Robe, .mTribe = 2}); // of another tribe
        popup.SetData(Gate);
        return popup.m_listGameObject.size() + 1;
    };
    EXPECT_EQ(show(1), 1u);
    EXPECT_EQ(show(2), 2u);
    EXPECT_EQ(show(6), 6u);
    // Ten rewards still make six rows, while the total counts all ten and leaves out the Robe.
    EXPECT_EQ(show(10), 6u);
    EXPECT_EQ(popup.m_nTotalCount, 10);
    // An index without a box leaves the popup as it was, so the total stays 10.
    popup.SetData(Stone); // no box
    EXPECT_EQ(popup.m_nTotalCount, 10);

    UIGachaListItem& row = *popup.m_objItem;
    const GACHA_ITEM_INFO grown = {
        .mIndex = 2601, .mEquipImprove = 1, .mAnimalImprove = 2, .mAnimalExp = 30, .mPetExp = 40};
    row.SetData(grown);
    // 2 * 100 + 30: the animal's values are taken, not the equipment's 1 or the pet's 40.
    EXPECT_EQ(row.gachaItemInfo.mImprove * 100 + row.gachaItemInfo.mExperience, 230) << "a soul animal";
    screens.CloseGachaListPopup();
}

} // namespace
