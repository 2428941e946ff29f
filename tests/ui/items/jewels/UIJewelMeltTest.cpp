#include "ui/items/jewels/UIJewelMelt.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"

using namespace engine;

namespace {

constexpr int32_t Ruby = 40101, ClearRuby = 40102, GreatRuby = 40151, HighRuby = 40152;
constexpr int32_t Sand = 1052, DragonBall = 1515;

class UIJewelMeltTest : public UpgradeWindow {
protected:
    // The item index is read from the bag at this moment, so the slot has to be filled before the
    // window opens on it.
    UIJewelMelt& Open(int32_t slot) {
        window.Hear(ItemDeed::RefineJewel, slot, own.mInventoryInfo[slot].mIndex);
        return *window.uiJewelMelt;
    }
    static std::string Text(int32_t id) { return VDStringTable::Get(id); }
};

TEST_F(UIJewelMeltTest, SaysWhatIsMissing) {
    Connect();
    Put(0, Ruby, 3);
    Put(1, GreatRuby, 2);
    // The rows share one bag and run in order: slot 2 turns from Sand to DragonBall and back. The
    // last row has to stay last, because it overwrites the ruby in slot 0 that earlier rows open.
    const struct {
        int32_t slot, silver, told;
        std::function<void()> change;
    } cases[] = {
        {0, 99999, 10782, [&] { Put(2, Sand); }},
        {0, 100000, 10784, [&] { Put(2, DragonBall); }},
        {1, 100000, 12436, [&] { Put(2, Sand); }},
        {0, 100000, 990800, [&] { Put(0, Sand); }},
    };
    for (const auto& test : cases) {
        UIJewelMelt& refining = Open(test.slot);
        // The change comes after the opening on purpose. The press must judge the bag as it is
        // now: in the last row the chosen slot holds Sand by then, which gives 990800.
        test.change();
        own.mInventorySilverMoney = test.silver;
        EXPECT_EQ(Told([&] { refining.OnClick_Melt(); }), Text(test.told));
    }
    EXPECT_TRUE(server.TakeRequests().empty());
}

TEST_F(UIJewelMeltTest, GoesOnWithTheNextJewelUntilOneIsMissing) {
    Connect();
    Put(0, Ruby, 2);
    Put(1, Sand, 9);
    Put(2, Sand, 4); // the smaller stack goes first
    UIJewelMelt& refining = Open(0);
    refining.OnClick_Melt();
    // The 2 is the slot with 4 Sand; slot 1 with 9 is left alone.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{33, -1, 0, 2, 0, 0, 0}}));
    own.mInventoryInfo[0].mDuplication = 1;
    // Here the news of the spent item comes before the result; in the second attempt below it
    // comes after. The window has to cope with either order.
    BroadCastMessenger::Broadcast(BCMsgID::UI_UPDOWN_ITEM, 4);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_JEWEL_LEVELUP_RESULT, 4);
    LetPlay();
    EXPECT_TRUE(refining.animMeltFail->Object().Active());
    refining.OnClick_CloseResultPop();
    EXPECT_TRUE(refining.animMelt->Object().Active());
    EXPECT_EQ(refining.lbJewelAmount->Text(), "1");

    refining.OnClick_Melt();
    Sent(1);
    // The last ruby is gone and the new jewel lies in another slot, so closing the result leaves
    // nothing to go on with and the window disappears a frame later.
    Put(0, 0, 0);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_JEWEL_LEVELUP_RESULT, 89, Put(3, ClearRuby));
    BroadCastMessenger::Broadcast(BCMsgID::UI_UPDOWN_ITEM, 1);
    LetPlay();
    EXPECT_TRUE(refining.animMeltSuccess->Object().Active());
    EXPECT_EQ(refining.LbjewelSuccessLvTo->Text(), "2 Lv");
    EXPECT_TRUE(server.TakeRequests().empty()) << "no news of such a step";
    refining.OnClick_CloseResultPop();
    RunFrame(0.1f);
    EXPECT_FALSE(window.uiJewelMelt);
}

TEST_F(UIJewelMeltTest, TwoGreatJewelsMakeOneThatEverybodyHearsOf) {
    Connect();
    Put(0, GreatRuby, 3);
    Put(1, DragonBall);
    UIJewelMelt& refining = Open(0);
    EXPECT_EQ(refining.lbJewelAmount->Text(), "3/2");
    refining.OnClick_Melt();
    Sent(1);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_JEWEL_LEVELUP_RESULT, 89, Put(2, HighRuby));
    LetPlay();
    // A success at this tier makes the client send one more request, whose third field is the new
    // jewel. The lower tier above sends none.
    EXPECT_EQ(Sent(1)[0][2], HighRuby);
}

} // namespace
