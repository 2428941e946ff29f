/*
 * Drives the trade window as a player would and compares the requests that reach a local game
 * server, the notices shown and the state of the buttons. The fixture puts three players and a few
 * things in place, and opens a trade with the second player. Server answers are imitated by
 * broadcasts, by writing into the player's records and by calling the window's update methods. A
 * trade runs from choosing and offering things, through locking by both sides, to agreement, and
 * the tests follow that path with its refusals and waiting times.
 */
#include "ui/economy/trade/UITrade.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "ui/economy/trade/UITradeInfo.h"
#include "ui/economy/trade/UITradeSlotItem.h"
#include "ui/framework/UIController.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

constexpr int32_t Sword = 11102, Robe = 20102, Stone = 1048, Pet = 1002;

/// The window of the sample content, with a partner and somebody else around.
class UITradeTest : public SampleBag {
protected:
    UITradeTest() {
        // The place in this list is what SetProgress takes: 0 is the player himself, 1 the partner
        // and 2 an outsider whose news must not touch this trade.
        world.Players = {Put(1, "Baekho"), Put(2, "Sohee"), Put(3, "Yeonhwa")};
        own.mAvatarName = "Baekho";
        window.Object().Attach(screens.Object());
        window.Object().SetName("UITrade");
        window.Initialize(20);
        screens.AddCurrentSceneUIPrefabs(window);
        EXPECT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
        // The bag slots 4, 5 and 6 are what Choose and the expected requests refer to.
        Put(4, Sword);
        Put(5, Robe);
        Put(6, Stone, 20);
        Open();
    }
    using SampleBag::Put;
    // The unique number is ten times the object number, so player 2 matches the partner {2, 20}
    // that Open sets.
    static Ref<PlayerActor> Put(int32_t number, const std::string& name) {
        PlayerActor& player = Create(name).Add<PlayerActor>();
        player.AvatarInfo.Initialize();
        player.AvatarInfo.mAvatarName = name;
        player.mValidState = true;
        player.ObjectIndex = number;
        player.UniqueNumber = number * 10;
        return player;
    }
    // Sets the partner again each time, because a test may have cleared it.
    void Open() {
        Global().TradePartner = {2, 20};
        window.ActivateUI();
    }
    // Writes the progress as the server would and then tells the window, which does not learn of
    // it from the record alone. 0 is an open offer and 1 a locked one.
    void SetProgress(int32_t place, int32_t progress) {
        world.Players[place]->AvatarInfo.mCommunityObjectInfo[1] = progress;
        window.UpdateTradeState(place);
    }
    void Choose(int32_t slot) { window.Show_TradeItemInfo(own.mInventoryInfo[slot].mIndex, 0, slot); }
    /// What was asked since the last call, each as "name:first,second,third".
    std::vector<std::string> Asked(size_t count) {
        // The three numbers are read at bytes 4, 8 and 12 of the request. For T_INVENTORY_TO_TRADE
        // they are the bag slot, the amount and the place in the offer; for T_COMMUNITY the step,
        // then the partner's two numbers.
        std::vector<std::string> asked;
        for (const auto& request : server.TakeRequests(count))
            asked.push_back(Format("{0}:{1},{2},{3}", request.kind.name, request.At<int32_t>(4), request.At<int32_t>(8),
                                   request.At<int32_t>(12)));
        // No answer will come to clear these flags, and while they are set further requests are
        // held back. Calling Asked thus also plays the part of the answer.
        Network().mWaitForPacketResult = Network().mWaitForItemPacket = false;
        return asked;
    }
    // Empties the notices first, so the result belongs to this deed. It is the last notice, or an
    // empty string if there was none.
    template <class Deed> static std::string Told(Deed deed) {
        Notices();
        deed();
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told.back();
    }
    std::string Offer() {
        return Told([&] { window.OnClickRegister(); });
    }
    static void Wait(float seconds) {
        constexpr float frame = 0.1f;
        // Time passes in whole frames: 0.3 seconds take three, and a wait of 0 runs none.
        for (float passed = 0; passed < seconds; passed += frame)
            RunFrame(frame);
    }
    static bool IsShown(const Ref<SceneObject>& object) { return object->Active(); }

    using Requests = std::vector<std::string>;
    // Members are made in the order they are declared and before the constructor's body, so the
    // server already exists when its port is asked for.
    UIController& screens = ShowNotices();
    InGameManager& world = Create("world").Add<InGameManager>();
    UITrade& window = Make<UITrade>("UITrade");
    testworld::GameServer server{testworld::Role::Zone};
};

TEST_F(UITradeTest, OnlyWhatThePlayerHasChosenIsOffered) {
    const std::string nothing = VDStringTable::Get(100368);
    EXPECT_EQ(Offer(), nothing);
    // Each of these must drop the choice made just before it, so a following offer finds nothing
    // chosen.
    const std::pair<const char*, std::function<void()>> forgets[] = {
        {"another trade", [&] { Open(); }},
        {"a look at an offer", [&] { window.targetTradeCartInfo->registerSlotItems[0]->OnClickItem(); }},
        {"silver", [&] { window.OnClickSilverRegister(); }},
        {"another thing in its slot", [&] { window.UpdateSlot(Thing(Stone), 4); }},
        {"offering it", [&] { window.OnClickRegister(); }},
    };
    for (const auto& [what, forget] : forgets) {
        Choose(4);
        forget();
        EXPECT_EQ(Offer(), nothing) << "after " << what;
    }
    // Five choices, yet one request: it comes from the last entry, which makes the offer itself.
    EXPECT_EQ(Asked(1), Requests{"T_INVENTORY_TO_TRADE:4,1,0"});
}

TEST_F(UITradeTest, OffersTakeTheNextFreePlace) {
    UITradeInfo& offer = *window.myTradeCartInfo;
    Choose(4);
    window.OnClickRegister();
    // The first number is the result and the second the bag slot. A refusal must leave the sword
    // free to be offered, an acceptance marks it as offered.
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_TO_TRADE_OK, 1, 4); // refused
    EXPECT_EQ(Asked(1), Requests{"T_INVENTORY_TO_TRADE:4,1,0"});
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_TO_TRADE_OK, 0, 4);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_TO_TRADE_OK, 0, -1); // silver
    // The accepted sword goes to place 0, which is why the stones below ask for place 1.
    own.mTradeInfo[0].Assign(Thing(Sword));
    window.UpdataTradeCartItem();
    Choose(4);
    EXPECT_EQ(Offer(), VDStringTable::Get(11206)) << "one of these is offered";
    EXPECT_EQ(Told([&] { offer.SetRegisteredItem(4, 1); }), VDStringTable::Get(11207));

    Choose(6);
    window.OnClickRegister();
    EXPECT_TRUE(window.calculater->IsActivateCalculater()) << "a stack asks how many";
    // Seven of the twenty stones are offered, hence "6,7,1".
    window.calculater->OnClick_No7();
    window.calculater->OnClickConfirm();
    // This first try is swallowed because the stones' request is still unanswered. After Asked has
    // cleared the flags, the same call goes out with -1 as slot and place.
    window.SetRegisterSilverItem(500);
    EXPECT_EQ(Asked(1), Requests{"T_INVENTORY_TO_TRADE:6,7,1"}) << "silver waits for the answer";
    window.SetRegisterSilverItem(500);
    EXPECT_EQ(Asked(1), Requests{"T_INVENTORY_TO_TRADE:-1,500,-1"});
    EXPECT_EQ(Told([&] { window.SetRegisterSilverItem(0); }), VDStringTable::Get(100483));

    // Together with the sword in place 0 these robes fill all five places.
    for (int32_t place = 1; place < 5; ++place)
        own.mTradeInfo[place].Assign(Thing(Robe));
    window.UpdataTradeCartItem();
    Choose(5);
    EXPECT_EQ(Offer(), VDStringTable::Get(11205)) << "all places are taken";
    own.mTradeInfo[3].Initialize();
    window.UpdataTradeCartItem();
    EXPECT_FALSE(offer.registerSlotItems[3]->CheckRegisterItem()) << "it was taken back";
}

TEST_F(UITradeTest, WhatCarriesSomethingStays) {
    // These two are turned away on being chosen, before any offer. The sword with the locked jewel
    // further down can be chosen and is refused when offered.
    const auto tap = [&](int32_t slot) { return Told([&] { Choose(slot); }); };
    Put(7, 1012).mSocketInfo[0] = 2080;
    Put(8, 2601).mSocketInfo[1] = 3501;
    EXPECT_EQ(tap(7), VDStringTable::Get(12177));
    EXPECT_EQ(tap(8), VDStringTable::Get(12091));
    Data().mITEM_INFO[40101].mCheckLock = 1;
    own.mInventoryInfo[4].mSocketInfo[0] = 40101;
    Choose(4);
    EXPECT_EQ(Offer(), VDStringTable::Get(12466)) << "its jewel may not be traded";
}

TEST_F(UITradeTest, BothLockAndThenAgree) {
    // One button serves both steps: it sends step 8 to lock the offer and, once both sides are
    // locked, step 9 to agree.
    const auto goOn = [&] { return Told([&] { window.OnClickTradeRegisterdItemComplete(); }); };
    const auto isLocked = [](const Ref<UITradeInfo>& offer) { return offer->RegistBg->Object().Active(); };
    goOn();
    EXPECT_EQ(Asked(1), Requests{"T_COMMUNITY:8,2,20"});
    SetProgress(0, 1);
    SetProgress(2, 1); // somebody else's trade
    EXPECT_FALSE(IsShown(window.RegistButtonRoot));
    EXPECT_TRUE(isLocked(window.myTradeCartInfo));
    EXPECT_FALSE(isLocked(window.targetTradeCartInfo));
    // With his own offer locked and the partner's still open, the button just gives a notice. The
    // next Asked would otherwise find another request first.
    EXPECT_EQ(goOn(), VDStringTable::Get(12083));
    SetProgress(1, 1);
    EXPECT_TRUE(isLocked(window.targetTradeCartInfo));
    goOn();
    EXPECT_EQ(Asked(1), Requests{"T_COMMUNITY:9,2,20"});

    window.SetAcceptingTrade(2, 20);
    EXPECT_FALSE(IsShown(window.ButtonRoot));
    window.SetRefused(2, 20);
    EXPECT_TRUE(IsShown(window.ButtonRoot)) << "the agreement did not hold";
    window.SetAcceptingTrade(2, 20);
    // The buttons must be back within 31 seconds if neither a refusal nor a completion arrives.
    Wait(31);
    EXPECT_TRUE(IsShown(window.ButtonRoot)) << "the partner keeps silent";
}

/// Nobody can swap a treasure for a trifle in the last moment.
TEST_F(UITradeTest, NobodyAgreesBeforeHeCanHaveSeenTheOtherOffer) {
    const auto canGoOn = [&] { return window.goOn->Enabled(); };
    // Starts a trade afresh and locks it, with the given seconds between the click and the
    // server's answer. That delay stands for the speed of the line.
    const auto lockAfter = [&](float seconds) {
        SetProgress(0, 0);
        Open();
        window.OnClickTradeRegisterdItemComplete();
        EXPECT_EQ(Asked(1), Requests{"T_COMMUNITY:8,2,20"});
        Wait(seconds);
        SetProgress(0, 1);
    };
    window.UpdateTargetTradeCartItem(0, Thing(Sword));
    window.UpdateTargetTradeCartItem(0, Thing(0));
    EXPECT_TRUE(canGoOn()) << "he may lock his offer whatever the other one does";

    lockAfter(0);
    EXPECT_FALSE(canGoOn()) << "the button means something else by now";
    Wait(1);
    // Neither piece of news may start the pause again. It ends between 1 and 1.3 seconds after the
    // lock, so a restart here would still hold the button 0.3 seconds later.
    SetProgress(2, 1); // somebody else's trade
    SetProgress(0, 1); // told again
    EXPECT_FALSE(canGoOn());
    Wait(0.3f);
    EXPECT_TRUE(canGoOn());

    window.UpdateTargetTradeCartItem(0, Thing(Sword));
    EXPECT_FALSE(canGoOn());
    Wait(1.3f);
    EXPECT_TRUE(canGoOn());
    // Taking back holds the button for more than 2.7 and at most 3.1 seconds. The robe that
    // follows at once would bring just the short pause, and must not cut the long one down.
    window.UpdateTargetTradeCartItem(0, Thing(0));
    window.UpdateTargetTradeCartItem(0, Thing(Robe));
    Wait(2.7f);
    EXPECT_FALSE(canGoOn()) << "what is taken back takes longer to see, whatever comes in its place";
    Wait(0.4f);
    EXPECT_TRUE(canGoOn());

    // The answer took 3 seconds, so the pause is longer than after a quick answer: 2.7 seconds are
    // not enough, 3.2 are.
    lockAfter(3);
    Wait(2.7f);
    EXPECT_FALSE(canGoOn()) << "on a slow line he may have pressed again and again";
    Wait(0.5f);
    EXPECT_TRUE(canGoOn());

    SetProgress(0, 0);
    Open();
    // Lowering the silver from 500 to 5 counts as taking something back, and its long pause must
    // outlast the lock that follows.
    window.UpdateTargetSilverMoney(0, 500);
    window.UpdateTargetSilverMoney(0, 5);
    SetProgress(0, 1);
    Wait(2.7f);
    EXPECT_FALSE(canGoOn()) << "it was taken back just before he locked";
}

TEST_F(UITradeTest, WhatWasTakenBackStaysMarkedWhateverComesInItsPlace) {
    UITradeSlotItem& place = *window.targetTradeCartInfo->registerSlotItems[0];
    const auto isMarked = [&] { return place.changed->Object().Active(); };
    const auto isSilverMarked = [&] { return window.targetTradeCartInfo->silverChanged->Object().Active(); };
    const std::string changed = VDStringTable::Get(990871);
    EXPECT_EQ(Told([&] { window.UpdateTargetTradeCartItem(0, Thing(Sword)); }), "");
    EXPECT_FALSE(isMarked()) << "nothing lay there";
    place.OnClickItem();
    ASSERT_TRUE(IsShown(window.uiEquipmentInfo->Object()));
    // Emptying the place gives the notice and closes the open page. Putting an equal sword back
    // undoes neither that nor the mark; a click on the place does remove the mark.
    EXPECT_EQ(Told([&] { window.UpdateTargetTradeCartItem(0, Thing(0)); }), changed);
    EXPECT_FALSE(IsShown(window.uiEquipmentInfo->Object())) << "its page would tell about what is gone";
    window.UpdateTargetTradeCartItem(0, Thing(Sword));
    EXPECT_FALSE(IsShown(window.uiEquipmentInfo->Object()));
    EXPECT_TRUE(isMarked());
    place.OnClickItem();
    EXPECT_FALSE(isMarked()) << "he has looked";
    EXPECT_TRUE(IsShown(window.uiEquipmentInfo->Object()));

    EXPECT_EQ(Told([&] { window.UpdateTargetSilverMoney(0, 500); }), "");
    EXPECT_FALSE(isSilverMarked());
    EXPECT_EQ(Told([&] { window.UpdateTargetSilverMoney(0, 5); }), changed);
    // Raising the silver again does not clear the mark left by the drop from 500 to 5.
    window.UpdateTargetSilverMoney(0, 50);
    EXPECT_TRUE(isSilverMarked());
    // The click above cleared the mark of the place, so it is set once more to give Open both
    // marks to remove.
    window.UpdateTargetTradeCartItem(0, Thing(0));
    Open();
    EXPECT_FALSE(isMarked() || isSilverMarked()) << "another trade";
}

TEST_F(UITradeTest, PlacesTellEqualPicturesApart) {
    // Returns the small text on the partner's first place after the thing is put there.
    const auto shows = [&](const ITEM_FACTOR& thing) {
        window.UpdateTargetTradeCartItem(0, thing);
        return window.targetTradeCartInfo->registerSlotItems[0]->ItemCount->Text();
    };
    ITEM_FACTOR enhanced = Thing(Sword);
    enhanced.mImprove = 15;
    EXPECT_EQ(shows(enhanced), "+45");
    // A single plain thing shows no number, and the text of the enhanced sword before it must not
    // linger.
    EXPECT_EQ(shows(Thing(Sword)), "");
    EXPECT_EQ(shows(Thing(Stone, 20)), "20");
    ITEM_FACTOR grown = Thing(Pet);
    grown.mExperience = Data().GetMaxPetExperience(Pet) / 4;
    EXPECT_EQ(shows(grown), "25%");
}

TEST_F(UITradeTest, WhoClosesTheWindowLeavesTheTrade) {
    // The flag holds back the request to leave. It must be kept and sent after the flag is
    // cleared, although the window is closed by then.
    Network().mWaitForPacketResult = true;
    window.DeActivateUI();
    Wait(0.1f);
    Network().mWaitForPacketResult = false;
    Wait(2);
    EXPECT_EQ(Asked(1), Requests{"T_COMMUNITY:7,2,20"}) << "as soon as that can be sent";
    // Closing a closed window must not leave a second time. The empty request list at the end
    // covers this as well as the trade without a partner.
    window.DeActivateUI();
    Open();
    Global().TradePartner.reset(); // the server has ended it
    window.DeActivateUI();
    Wait(2);
    EXPECT_TRUE(server.TakeRequests().empty());
}

} // namespace
