/*
 * Checks when the event mission pays out and which rewards it lists. Tell plays the server's news
 * of the progress, and the panel then shows either the state or the button that asks for the
 * reward. The rewards come from a text in the event table, picked by the number of the chosen
 * server. Tests change that table and number directly, so ShowAgain must follow before the panel
 * is read.
 */
#include "ui/contents/quests/UIEventQuestInfo.h"

#include "data/CONTENTS_DATA.h"
#include "tests/ui/contents/quests/QuestScreenTest.h"
#include "ui/hud/UI_EVENT_MENU.h"

namespace {

class UIEventQuestInfoTest : public QuestScreenTest {
protected:
    const std::string mission = "eventMenu/size/drawer/quest/mission/";
    UI_EVENT_MENU& menu = *hud->LeftEventMenu;
    UIEventQuestInfo& quest = *menu.questInfo;

    void ShowAgain() {
        quest.Object().SetActive(false);
        quest.Object().SetActive(true);
    }
    /// Kind 1 is how far it is, kind 2 that the reward was given.
    void Tell(int32_t kind, int32_t defeats, int32_t visits, int32_t given) {
        Receive(250, 0, kind, defeats, visits, given);
    }
};

TEST_F(UIEventQuestInfoTest, RewardsWhoeverFoughtOftenEnough) {
    Enter();
    menu.OnOpenMenu();
    Global().SelectRealServerNumber = 1;
    ShowAgain();
    // Each pair misses one condition by one: 13 of 14 visits, then 99 of 100 defeats.
    for (const auto& [defeats, visits] : {std::pair(100, 13), {99, 14}}) {
        Tell(1, defeats, visits, 0);
        EXPECT_TRUE(Shows(mission + "info"));
        EXPECT_FALSE(Shows(mission + "complete"));
    }
    Tell(1, 100, 14, 0);
    FillBag(300);
    Tap(mission + "complete");
    EXPECT_EQ(Said(), Text(11080));
    FillBag(0);
    // FillBag(0) puts nothing in but takes nothing out either, so two slots are emptied by hand.
    character.mInventoryInfo[0].mIndex = character.mInventoryInfo[1].mIndex = 0;
    Tap(mission + "complete");
    EXPECT_EQ(Asked(149), "2 ");
    Tell(2, 100, 14, 1);
    EXPECT_EQ(Said(), Text(11097));
    EXPECT_FALSE(menu.Object().Active());
    EXPECT_TRUE(menu.IsGivedItem());
}

TEST_F(UIEventQuestInfoTest, ReadsTheRewardsOfItsServer) {
    // The table is handed out as const, and the cast lets the test change the very row that the
    // panel reads.
    CONTENTS_DATA& events = const_cast<CONTENTS_DATA&>(Data().GET_CONTENTS_DATA(720));
    events.mOptions = {7, 8};
    // A bar parts the lists of the servers, in the order of mOptions, and each list runs item,
    // amount, item, amount. In the first case 36 comes twice, 23 has an unreadable amount and gets
    // 0, and 9 has none and is dropped. Server 8 finds no second list, server 9 is not among the
    // options, and of six rewards the first five are kept.
    const struct {
        int32_t server;
        const char* lists;
        std::vector<int32_t> items, amounts;
    } cases[] = {{7, "36.2.23.x.9|1.1", {36, 23}, {2, 0}},
                 {8, "36.2", {}, {}},
                 {9, "36.2|23.1", {}, {}},
                 {7, "1.1.2.1.3.1.4.1.5.1.6.1", {1, 2, 3, 4, 5}, {1, 1, 1, 1, 1}}};
    for (const auto& [server, lists, items, amounts] : cases) {
        Global().SelectRealServerNumber = server;
        events.mDetailType = lists;
        ShowAgain();
        // Lengths are compared too, so rewards left over from the case before would be noticed.
        EXPECT_TRUE(std::ranges::equal(quest.rewardItemIndex, items)) << lists;
        EXPECT_TRUE(std::ranges::equal(quest.rewardItemCount, amounts)) << lists;
    }
}

} // namespace
