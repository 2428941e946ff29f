/*
 * Checks the window in which materials are exchanged for other items: which rows a character sees,
 * what is refused, what is asked first and which slot the request names. Tests fill the bag, call
 * ActivateUI and press a row. The press ends in a notice, a popup or a request to the test server.
 * Since that server only takes requests, the tests play its answers themselves; until one comes, a
 * further exchange is refused.
 */
#include "ui/items/inventory/UIItemExchange.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/EXCHANGE_DATA.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/LevelTexts.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/inventory/ExchangeItemInfo.h"
#include "ui/items/inventory/UIExchangeItem.h"

using namespace engine;

namespace {

constexpr int32_t Iron = 1019, DarkIron = 1020, Spirit = 1002, OtherSpirit = 1012, Feather = 1107;

class UIItemExchangeTest : public SampleBag {
protected:
    UIItemExchangeTest() {
        Global().SelectRealServerNumber = 1;
        window.Object().Attach(screens.Object());
        window.Initialize(20);
        EXPECT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
    }
    // Rows carry the number of their exchange as their name. Hidden ones are found too, so a row
    // found here need not be on view; without a match the reference is empty.
    Ref<UIExchangeItem> Row(int32_t exchange) const {
        for (const Ref<SceneObject>& row : window.grid->Object().Children())
            if (row->Name() == std::to_string(exchange))
                return row->Get<UIExchangeItem>();
        return {};
    }
    std::vector<int32_t> Shown() const {
        std::vector<int32_t> exchanges;
        for (const Ref<SceneObject>& row : window.grid->Object().Children())
            if (row->Active())
                exchanges.push_back(row->Get<UIExchangeItem>()->exchangeData.mIndex);
        return exchanges;
    }
    // Returns the last notice of this press alone, as older ones are dropped first. An empty text
    // does not mean that a request went out: a popup may be asking, or nothing happened at all.
    std::string Press(int32_t exchange) {
        Notices();
        Row(exchange)->Onclick_Exchange();
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told.back();
    }
    // Plays the server's reply: ends the wait for item packets and broadcasts the result, where 0
    // is success and 1 a failure.
    static std::vector<std::string> Answer(int32_t result) {
        Notices();
        Network().mWaitForItemPacket = false;
        BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, result);
        return Notices();
    }

    UIController& screens = ShowNotices();
    UIItemExchange& window = Make<UIItemExchange>("UIItemExchange");
    testworld::GameServer server{testworld::Role::Zone};
};

TEST_F(UIItemExchangeTest, EachSeesHisOwn) {
    using Exchanges = std::vector<int32_t>;
    window.ActivateUI();
    EXPECT_EQ(Shown(), (Exchanges{1, 2, 7, 8}));
    // The second toggle shows another category. Closing and opening the window goes back to the
    // first, which is why the toggle is set anew each time.
    window.toggles[1]->SetOn(true);
    EXPECT_EQ(Shown(), Exchanges{3}) << "the own tribe's";
    window.DeActivateUI();
    own.mTribe[1] = 1; // a vagabond now
    window.ActivateUI();
    EXPECT_EQ(Shown(), (Exchanges{1, 2, 7, 8})) << "the first category again";
    window.toggles[1]->SetOn(true);
    EXPECT_EQ(Shown(), (Exchanges{3, 11, 13, 14}));
    window.DeActivateUI();
    Global().SelectRealServerNumber = 3;
    window.ActivateUI();
    window.toggles[1]->SetOn(true);
    EXPECT_EQ(Shown(), (Exchanges{11, 13, 14})) << "this server has the other one";
}

TEST_F(UIItemExchangeTest, AsksOnceThereIsEnoughAndRoom) {
    Put(0, Iron, 9);
    Put(1, Iron, 25);
    window.ActivateUI();
    // The stacks are counted together: 9 + 25 = 34 is enough for three exchanges, and later 9 + 5
    // = 14 for one.
    EXPECT_EQ(Row(1)->LbExchangeAmount->Text(), VDStringTable::Get(10755, 3));
    // Fills the remaining open slots, so that there is material enough but no place for the
    // result.
    for (int32_t slot = 2; slot < own.mInventoryInfoSize; ++slot)
        Put(slot, 11101);
    EXPECT_EQ(Press(1), VDStringTable::Get(10757));
    Put(2, DarkIron, 998); // has room for the one that comes, if not for three
    EXPECT_EQ(Press(1), "");
    EXPECT_EQ(Press(1), VDStringTable::Get(10756)) << "one after the other";
    const auto requests = server.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].At<int32_t>(4), 0);
    EXPECT_EQ(requests[0].At<int32_t>(8), 1011);

    Put(1, Iron, 5);
    EXPECT_EQ(Answer(0), std::vector{VDStringTable::Get(10758)});
    EXPECT_EQ(Row(1)->LbExchangeAmount->Text(), VDStringTable::Get(10755, 1));
    // The first answer ended the wait. The same message without a press before it must not be
    // taken for a second success.
    EXPECT_TRUE(Answer(0).empty()) << "something else was used";
    Press(1);
    EXPECT_EQ(Answer(1), std::vector{VDStringTable::Get(10759)});
    Press(1);
    // With no reply to be expected, the window must forget its request, so that a later failure is
    // not told as its own.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
    EXPECT_TRUE(Answer(1).empty()) << "no answer is awaited any more";
}

TEST_F(UIItemExchangeTest, PetsMustBeGrownAndCarryNothing) {
    constexpr int32_t forPet = 10;
    Put(0, Feather, 3);
    window.ActivateUI();
    EXPECT_EQ(Press(forPet), "") << "there is none";
    Put(1, Spirit);
    // The pet is there but has no experience yet, so it does not count as material: the notice
    // says so and the row shows 0.
    EXPECT_EQ(Press(forPet), VDStringTable::Get(12597));
    EXPECT_EQ(Row(forPet)->LbExchangeAmount->Text(), VDStringTable::Get(10755, 0));
    own.mInventoryInfo[1].mExperience = Data().GetMaxPetExperience(Spirit);
    // Now it is grown, but there is something in its socket, which is refused with a notice of its
    // own.
    own.mInventoryInfo[1].mSocketInfo[0] = 2080;
    EXPECT_EQ(Press(forPet), VDStringTable::Get(12596));
    EXPECT_TRUE(server.TakeRequests().empty());
    // A second pet, grown and with empty sockets. It must be chosen over the one in slot 1, so the
    // request later names slot 2.
    Put(2, Spirit).mExperience = own.mInventoryInfo[1].mExperience;
    EXPECT_EQ(Press(forPet), "");
    ASSERT_TRUE(screens.popup) << "whom one has raised, one does not lose at one press";
    EXPECT_EQ(screens.popup->LBCenterMsg->Text(),
              VDStringTable::Get(990851, ITEM_EXTENSIONS::GetName(own.mInventoryInfo[2])));
    EXPECT_TRUE(server.TakeRequests().empty());
    screens.popup->OnClickOK();
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), 2);
    EXPECT_EQ(Row(forPet)->exchangeData.mResultItemIndex, OtherSpirit);
}

TEST_F(UIItemExchangeTest, GivesThePlainestPiecesAndAsksBeforeOthersGo) {
    constexpr int32_t sword = 11102;
    // Has to happen before the window is activated, as the rows are read from then on.
    Data().mEXCHANGE_DATA[1].mMaterialInfo = {{sword, {sword}, 1}};
    Put(0, sword).mImprove = 5;
    Put(1, sword).mImprove = 1;
    Put(2, sword).mSocketInfo[0] = 40101;
    window.ActivateUI();
    // True only if the popup asks about exactly this text, so it also checks which piece was
    // picked.
    const auto question = [&](const std::string& piece) {
        Press(1);
        return screens.popup && screens.popup->LBCenterMsg->Text() == VDStringTable::Get(990851, piece);
    };
    const std::string name = ITEM_EXTENSIONS::GetName(own.mInventoryInfo[0]);
    // Each mImprove counts as three in the name: 1 gives +3 and 5 gives +15. The least improved
    // piece goes first, and the one with a jewel is not picked although it has no improvement.
    EXPECT_TRUE(question(name + " +3"));
    EXPECT_TRUE(server.TakeRequests().empty());
    screens.ClearPopup();
    Put(3, sword);
    EXPECT_FALSE(question(name)) << "a plain one goes at once";
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), 3);
    Network().mWaitForItemPacket = false;

    // Four are needed now, so all the swords go. The plain one is not mentioned; the others are
    // listed in the order +3, +15 and last the one with a jewel.
    Row(1)->exchangeData.mMaterialInfo[0].mMaterialNeedAmount = 4;
    EXPECT_TRUE(question(name + " +3\n" + name + " +15\n" + VDStringTable::Get(990854, name, 1)));
    // The answer was given for a +3 piece. If the bag differs when it is confirmed, nothing may be
    // taken.
    own.mInventoryInfo[1].mImprove = 7; // the second is another by now
    screens.popup->OnClickOK();
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(990800)});
}

TEST_F(UIItemExchangeTest, AsksBeforeItTakesWhatTheRowDoesNotShow) {
    constexpr int32_t sword = 11102, sabre = 11202;
    Data().mEXCHANGE_DATA[1].mMaterialInfo = {{sword, {sword, sabre}, 1}};
    // The sabre is accepted as well and lies in the earlier slot, yet the sword that the row shows
    // has to go first, without a question.
    Put(0, sabre);
    Put(1, sword);
    window.ActivateUI();
    Press(1);
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), 1);
    Network().mWaitForItemPacket = false;
    Put(1, Iron); // no sword is left
    Press(1);
    ASSERT_TRUE(screens.popup);
    EXPECT_EQ(screens.popup->LBCenterMsg->Text(),
              VDStringTable::Get(990851, ITEM_EXTENSIONS::GetName(own.mInventoryInfo[0])));
}

TEST_F(UIItemExchangeTest, AsksWhoCouldNotWearItYetOrEnhanceItFurtherAndSaysWhatPassesOn) {
    constexpr int32_t forSword = 3, sword = 11102, finer = 11103;
    Put(0, sword).mImprove = 5;
    Put(1, sword);
    Put(2, 1048, 30);
    Put(3, 1515);
    window.ActivateUI();
    const std::string level = UtilitySetting::GetLevelText(145);
    // The questions come one after the other, and each OK leads to the next. The second names +15,
    // the improved sword of slot 0, although a plain one lies in slot 1.
    const std::string questions[] = {
        VDStringTable::Get(993502, "Cold Iron Sword", 210, "Nine Peaks Sword", 99) + "\n" +
            VDStringTable::Get(990853, ItemTable().GET_NAME_WITH_ITEM_DATA(finer), level),
        VDStringTable::Get(993501, ITEM_EXTENSIONS::GetName(own.mInventoryInfo[0]) + " +15")};
    Press(forSword);
    for (const std::string& question : questions) {
        // Nothing may be sent while a question is still open; the request follows the last OK.
        EXPECT_TRUE(server.TakeRequests().empty());
        ASSERT_TRUE(screens.popup) << question;
        EXPECT_EQ(screens.popup->LBCenterMsg->Text(), question);
        screens.popup->OnClickOK();
    }
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(8), 1021);
}

TEST_F(UIItemExchangeTest, NothingIsGivenForNothing) {
    EXCHANGE_DATA& broken = Data().mEXCHANGE_DATA[1];
    // An empty list of materials is met by any bag, so the press must stop without a request.
    broken.mMaterialInfo.clear();
    window.ActivateUI();
    EXPECT_EQ(Press(1), "");
    EXPECT_TRUE(server.TakeRequests().empty());
}

} // namespace
