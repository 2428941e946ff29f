/*
 * Plays a player's taps, button presses and server messages against the equipment tab of the
 * character window and checks what it shows, says and sends. A test fills the bag with Put and the
 * worn slots with Wear, then acts through Tap or the tab's own handlers. Refusals are read as
 * texts through Told, requests as plain numbers through Sent, and messages go in through Receive.
 * Where an answer of the server matters, the test writes its outcome into own or sends the message
 * itself, then looks at the tab again.
 */
#include "ui/character/panel/UIEquiment_new.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "rules/LevelTexts.h"
#include "tests/ui/character/CharacterWindow.h"
#include "tests/ui/items/TapSlot.h"
#include "testworld/Message.h"
#include "ui/character/panel/UICharSuperBuffTooltip.h"
#include "ui/character/panel/UIItemThrowAway.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/character/upgrade/UIChar_Melt.h"
#include "ui/character/upgrade/UIChar_Upward.h"
#include "ui/hud/UIInGame.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/items/slots/ItemSlot.h"
#include "ui/items/slots/UIWeaponCostume.h"

using namespace engine;

namespace {

constexpr int32_t Plain = 11101, Better = 11102, Bracelet = 21001, Gloves = 20202;

class UIEquiment_newTest : public CharacterWindow {
protected:
    // Turns the list to the group of the item in that bag slot before tapping, since another group
    // may be on show. The slot must already be filled, as the group is worked out from the item in
    // it.
    void Tap(int32_t slot) {
        tab.ItemScrollView->ShowGroup(GroupOf(own.mInventoryInfo[slot].mIndex));
        TapSlot(tab.ItemScrollView, slot);
    }
    BagInGroups::INVEN_TYPE GroupOf(int32_t item) const {
        using enum BagInGroups::INVEN_TYPE;
        const int32_t kind = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
        // Kinds 13 to 21 are weapons, 53 to 58 protectors and 10 armor; whatever is left counts as
        // jewelry. So a costume invented with kind 61 is tapped in the JEWELRY group.
        return kind >= 13 && kind <= 21 ? WEAPON : kind >= 53 && kind <= 58 ? PROTECTOR : kind == 10 ? ARMOR : JEWELRY;
    }
    ITEM_FACTOR& Wear(int32_t slot, int32_t item) {
        // Slots run on through two arrays: 0 to 15 lie in mEquipInfo and those from 16 on in
        // mEquipInfo_2, so slot 19 is mEquipInfo_2[3] and slot 25 is mEquipInfo_2[9]. The
        // reference handed back is the worn item itself, which lets a caller set its sockets in
        // the same statement.
        return (slot < 16 ? own.mEquipInfo[slot] : own.mEquipInfo_2[slot - 16]) = Thing(item);
    }
    /// Something that the sample tables lack.
    int32_t Invent(int32_t kind, int32_t wear, int32_t opens = 0) {
        // The new row starts as a copy of Gloves, so a field that is not set below keeps the value
        // the gloves have.
        ITEM_DATA& item = Data().mITEM_INFO[next] = Data().mITEM_INFO[Gloves];
        item.mIndex = next;
        item.mTypeInfo = {1, kind};
        item.mEquipInfo = {1, wear};
        item.mSocketSkill = opens;
        item.mLevel = 1;
        // Hands out the number just used and moves on: the first call in a test gives 900000, the
        // second 900001.
        return next++;
    }
    template <class... Fields> static void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        // Receive gets a pointer into message, a local string, so the bytes last only as long as
        // this call.
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }
    /// The server says that the soul animal has come, or gone.
    void Summon(int32_t state) {
        constexpr int32_t summoned = 148;
        player.mValidState = true;
        Network().PlayerActors = world.Players;
        // The message names the player by ObjectIndex and UniqueNumber, so the list of actors is
        // set and the player marked valid before it arrives. The ASSERT below leaves only this
        // helper when it fails; the calling test goes on.
        Receive(summoned, 0, player.ObjectIndex, player.UniqueNumber, state);
        ASSERT_EQ(player.AvatarInfo.mAnimalSummonState, state);
    }
    bool IsOpen() const { return tab.equipmentItemInfo->Object().Active(); }
    // Splits the requests taken into 32-bit numbers and strings them together, dropping a rest
    // shorter than four bytes.
    std::vector<int32_t> Sent() {
        std::vector<int32_t> numbers;
        for (const auto& request : server.TakeRequests(1))
            for (size_t at = 0; at + 4 <= request.bytes.size(); at += 4)
                numbers.push_back(request.At<int32_t>(int(at)));
        // Clears by hand the flags that await an answer, so that the next press in the same test
        // is not held back by this one.
        Network().mWaitForItemPacket = Network().mWaitForActionPacket = false;
        return numbers;
    }

    int32_t next = 900000;
    UIEquiment_new& tab = *window.equipMentContents;
};

/// Automatic combat brings experience, and takes potions.
TEST_F(UIEquiment_newTest, WhatIsReadStaysInPlaceWhileHeFights) {
    constexpr int32_t animal = 7, warhorse = 2611;
    // A bag with something in every slot makes the list longer than its view; otherwise there
    // would be nothing to scroll.
    for (int32_t slot = 0; slot < own.mInventoryInfoSize; ++slot)
        Put(slot, Bracelet);
    Wear(animal, warhorse);
    tab.OnSelectSlotItem(animal);
    RunFrame(0.1f);
    // Scrolls halfway, sends the event and lets the list move by no more than 1. Going back to the
    // start must then move it by more than 10, which proves that it was scrolled at all; a list
    // that fits its view would pass the first check without meaning anything.
    const auto stays = [](const Ref<ScrollView>& list, const auto& event) {
        list->SetAmount({0, 0.5f});
        const float place = list->Object().Position().y;
        event();
        EXPECT_NEAR(list->Object().Position().y, place, 1);
        list->ResetToStart();
        EXPECT_GT(place - list->Object().Position().y, 10) << "it was no longer than its view";
    };
    stays(tab.equipmentItemInfo->itemDataScrollView,
          [] { BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO); });
    stays(tab.ItemScrollView->Object().Get<ScrollView>(),
          [] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 0); });

    const Ref<ScrollView> bag = tab.ItemScrollView->Object().Get<ScrollView>();
    bag->SetAmount({0, 0.5f});
    const float scrolled = bag->Object().Position().y;
    // Closing and opening gives the place up, unlike the two refreshes above.
    window.DeActivateUI();
    window.ActivateUI();
    tab.OnSelectSlotItem(animal);
    EXPECT_LT(bag->Object().Position().y, scrolled - 10) << "who opens the window again begins at the top";
}

TEST_F(UIEquiment_newTest, WhoWearsNoSetReadsWhatOneIs) {
    EXPECT_EQ(Told([&] { tab.OnPressBuffIcon(); }), VDStringTable::Get(990601));
    EXPECT_FALSE(tab.BuffToolTip->Object().Active());
    const int32_t strongest = Invent(14, 1);
    Data().mITEM_INFO[strongest].mTypeInfo = {4, 14};
    Data().mITEM_INFO[strongest].mStep = 7;
    // Six slots with the same piece, of first type number 4 and step 7, count as a set: the press
    // that was answered with a notice before now opens the tooltip.
    for (const int32_t slot : {2, 3, 4, 5, 6, 8})
        Wear(slot, strongest);
    EXPECT_EQ(Told([&] { tab.OnPressBuffIcon(); }), "");
    EXPECT_TRUE(tab.BuffToolTip->Object().Active());

    // The figure has two possible places, and which of them is in use does not matter here, so
    // either counts.
    const auto stands = [&] { return window.pos1->Active() || window.pos2->Active(); };
    EXPECT_FALSE(stands()) << "the figure would hide it";
    tab.OnReleaseBuffIcon();
    EXPECT_TRUE(stands());
    EXPECT_TRUE(tab.defaultActiveBuff->Active());
    window.ActivateUI();
    EXPECT_FALSE(tab.defaultActiveBuff->Active()) << "whoever opens the window sees which he has";
}

TEST_F(UIEquiment_newTest, WearsABraceletUnderTheServersNumber) {
    Connect();
    own.mLevel = player.AvatarInfo.mLevel = 100;
    Put(4, Bracelet);
    Tap(4);
    ASSERT_TRUE(tab.NormalEquipButton->Object().Active());
    tab.OnClickEquipMainWeapon();
    // 23 leads a request to wear something and 4 is the bag slot. 38 is the number the server
    // knows for the tab's slot 15; taking a bracelet off that slot sends 24 with the same 38.
    EXPECT_EQ(Sent(), (std::vector<int32_t>{23, 4, 38}));

    // Swapping the two entries gives the data the state it has once the bracelet is worn.
    // UpdateEquipmentInfo then has to close the item page and draw the slot.
    std::swap(own.mInventoryInfo[4], own.mEquipInfo[15]);
    window.UpdateEquipmentInfo();
    EXPECT_FALSE(IsOpen());
    EXPECT_TRUE(tab.Slots[15]->ItemSpr->Object().Active());
}

TEST_F(UIEquiment_newTest, ShowsWhatAWeaponWouldDoAndChangesNothing) {
    Wear(5, Plain);
    // Fills the label before its text is kept, since later checks compare with the value for what
    // is really worn.
    tab.RefreshBottomStatUpdate();
    const Ref<Label>& attack = tab.StatMinimum->LBAttackValue;
    const std::string before = attack->Text();
    Put(0, Better);
    Tap(0);
    EXPECT_TRUE(attack->Text().ends_with("▲")) << attack->Text();
    EXPECT_EQ(own.mEquipInfo[5].mIndex, Plain);
    EXPECT_TRUE(tab.SubEquipButton->Object().Active());
    const std::string plain = attack->Text();
    // The improvement is written to the bag item while its page is open. The broadcast has to make
    // the tab compare again with the item as it is now, so the text differs from the one kept in
    // plain though it still ends with the arrow.
    own.mInventoryInfo[0].mImprove = 20;
    BroadCastMessenger::Broadcast(BCMsgID::UI_EQUIPMENT_UPDATE); // it was improved, or the soul animal came
    EXPECT_TRUE(attack->Text().ends_with("▲")) << attack->Text();
    EXPECT_NE(attack->Text(), plain);
    tab.OnExit_ItemInfoPopup();
    EXPECT_EQ(attack->Text(), before);
    Tap(0);
    tab.OnClickSellButton();
    EXPECT_EQ(attack->Text(), before) << "as if he wore what he sells";
    EXPECT_TRUE(IsStronger(Thing(Better)));
    // A piece equal to the worn one is not stronger: a tie is no gain.
    EXPECT_FALSE(IsStronger(Thing(Plain)));
}

TEST_F(UIEquiment_newTest, FollowsTheSoulAnimalWhileThePlayerReadsOfOtherThings) {
    constexpr int32_t evolves = 177, evolved = -1, place = 7, young = 2601, grown = 2611;
    Wear(place, young);
    // Draws the young animal first, so that there is a sprite name to tell the new one from.
    tab.ResetEquipSlot();
    const std::string before = tab.Slots[place]->ItemGradeSpr->SpriteName();
    Put(4, Bracelet);
    Tap(4);
    Summon(0);
    EXPECT_TRUE(IsOpen());
    // The item in the message takes the place of the one in slot 7, and that slot is drawn anew
    // although the bracelet in bag slot 4 is what the player has chosen.
    Receive(evolves, evolved, Thing(grown));
    EXPECT_EQ(own.mEquipInfo[place].mIndex, grown);
    EXPECT_NE(tab.Slots[place]->ItemGradeSpr->SpriteName(), before);
}

TEST_F(UIEquiment_newTest, TheFigureStandsNowhereButOnFreeGround) {
    // Holds on to the place in use at the start, so that the later checks all look at the same
    // one.
    const Ref<SceneObject> place = window.pos1->Active() ? window.pos1 : window.pos2;
    const auto stands = [&] { return place->Active(); };
    Put(4, Bracelet);
    EXPECT_TRUE(stands());
    Tap(4);
    EXPECT_FALSE(stands());
    tab.OnClickSellButton();
    // An update from elsewhere must not put the figure back while the page for selling is open;
    // closing that page does.
    window.UpdateEquipmentInfo(); // the soul animal has gone meanwhile
    EXPECT_FALSE(stands());
    tab.ItemThrowAwayInfo->OnClickClose();
    EXPECT_TRUE(stands());

    Tap(4);
    tab.Hear(ItemDeed::Enhance, 4, Bracelet);
    ASSERT_TRUE(tab.IsEnhancing());
    window.UpdateEquipmentInfo();
    EXPECT_FALSE(stands());
    // Leaving the page for enhancing closes the item page behind it as well, so nothing covers the
    // figure and it returns at once.
    tab.EnhanceInfo->OnClickExit();
    EXPECT_FALSE(IsOpen());
    EXPECT_TRUE(stands());

    const auto comeBack = [&] {
        window.DeActivateUI();
        window.ActivateUI();
    };
    Tap(4);
    tab.Hear(ItemDeed::Enhance, 4, Bracelet);
    comeBack(); // past the page that was open
    EXPECT_TRUE(stands());
    tab.uiWeaponCostume->OnClickOpenUI();
    comeBack();
    EXPECT_FALSE(tab.uiWeaponCostume->UISlotList->Active()) << "it lies across him";
}

TEST_F(UIEquiment_newTest, SaysWhyAnItemCannotBeWorn) {
    Connect();
    Put(0, Gloves);
    Tap(0);
    const auto refusal = [&] { return Told([&] { tab.OnClickEquipMainWeapon(); }); };
    // Each cause is lifted before the next is set up, so that a refusal has one reason alone:
    // running, then level 5, then a 3 as the first number of mEquipInfo. None of the three presses
    // may reach the server.
    player.AvatarInfo.mG_ACTION_INFO.mIndex = Running;
    EXPECT_EQ(refusal(), VDStringTable::Get(100391));
    player.AvatarInfo.mG_ACTION_INFO.mIndex = Resting;
    own.mLevel = 5;
    EXPECT_EQ(refusal(), VDStringTable::Get(100389));
    own.mLevel = 30;
    Data().mITEM_INFO[Gloves].mEquipInfo = {3, 5};
    EXPECT_EQ(refusal(), VDStringTable::Get(100390));
    EXPECT_TRUE(server.TakeRequests(0).empty());
}

/// Automatic combat drinks the last potion, and finds a sword that takes its place.
TEST_F(UIEquiment_newTest, NoPressMeansWhatHasComeSince) {
    constexpr int32_t potion = 24;
    Connect();
    const std::pair<const char*, std::function<void()>> presses[] = {
        {"sell", [&] { tab.OnClickSellButton(); }},
        {"wear", [&] { tab.OnClickEquipMainWeapon(); }},
        {"as the second weapon", [&] { tab.OnClickEquipSubWeapon(); }},
        {"use", [&] { tab.equipmentItemInfo->OnClickBtn_Use(); }}};
    // A press closes the item page, so each round puts the potion back and chooses it again.
    for (const auto& [name, press] : presses) {
        SCOPED_TRACE(name);
        Put(0, potion);
        tab.OnSelectInvenItem(0, -1, 0);
        // Changes the bag without an update, so the tab still holds the potion as chosen when the
        // press comes. It has to notice by itself that the slot now contains something else.
        Put(0, Better);
        EXPECT_EQ(Told(press), VDStringTable::Get(990800));
        EXPECT_FALSE(IsOpen()) << "so that he looks again";
        EXPECT_FALSE(tab.IsSelling());
    }
    EXPECT_TRUE(server.TakeRequests(0).empty());
}

TEST_F(UIEquiment_newTest, TakesOffWhatOneCanGoWithout) {
    Connect();
    for (const int32_t slot : {2, 4, 5, 6}) {
        Wear(slot, Gloves);
        tab.OnSelectSlotItem(slot);
        EXPECT_EQ(Told([&] { tab.OnClickUnEqupmentItem(); }), VDStringTable::Get(100540)) << slot;
    }
    // Fills bag slot 0, so the bracelet is sent to slot 1, the last number of the request below.
    Put(0, Plain);
    Wear(15, Bracelet);
    tab.OnSelectSlotItem(15);
    ASSERT_TRUE(tab.UnEquipMentButton->Object().Active());
    tab.OnClickUnEqupmentItem();
    EXPECT_EQ(Sent(), (std::vector<int32_t>{24, 38, 1}));

    // Choosing an empty slot closes the bracelet's page, hides its button and turns the bag to
    // group 2.
    tab.OnSelectSlotItem(8);
    EXPECT_FALSE(IsOpen()) << "nothing is worn there";
    EXPECT_FALSE(tab.UnEquipMentButton->Object().Active());
    EXPECT_EQ(tab.currInvenTypeButtonIndex, 2);
}

TEST_F(UIEquiment_newTest, MainPiecesOpenPlacesForTheirAddons) {
    // The last argument is the number of add-on places a main piece opens: four for wide, one for
    // narrow.
    const int32_t wide = Invent(53, 18, 4), narrow = Invent(53, 18, 1), addon = Invent(54, 19);
    Wear(20, wide);
    Wear(25, addon);
    Wear(21, Invent(55, 20, 2));
    tab.OnSelectSlotItem(21);
    EXPECT_FALSE(IsOpen()) << "the first tap shows its add-ons";
    EXPECT_TRUE(tab.grp_Equipment02_Addon->Active());
    tab.OnSelectSlotItem(21);
    EXPECT_TRUE(IsOpen());

    // Choosing an add-on brings up the group of the main piece it belongs to, here the one in slot
    // 20.
    tab.OnSelectSlotItem(25);
    EXPECT_TRUE(tab.grp_Equipment01_Addon->Active());
    // With four places open, index 10 is still free to use and index 11 is dimmed. The add-on sits
    // at index 9, which wide covers and narrow, with its single place, does not.
    EXPECT_FALSE(tab.Slots2[10]->dimmedSpr->Object().Active());
    EXPECT_TRUE(tab.Slots2[11]->dimmedSpr->Object().Active());

    tab.OnSelectSlotItem(20);
    EXPECT_EQ(Told([&] { tab.OnClickUnEqupmentItem(); }), VDStringTable::Get(12448));
    Put(0, narrow);
    Tap(0);
    // Taking wide off and changing it for narrow are refused with the same text, since either
    // would leave the add-on without a place.
    EXPECT_EQ(Told([&] { tab.OnClickEquipMainWeapon(); }), VDStringTable::Get(12448));
    // TryOn answers with a copy: there the add-on is gone, while own still has it.
    EXPECT_EQ(TryOn(Thing(narrow), 20).mEquipInfo_2[9].mIndex, 0) << "it would be lost";
    EXPECT_EQ(own.mEquipInfo_2[9].mIndex, addon);

    Connect();
    own.mEquipInfo_2[9].Initialize();
    tab.OnSelectSlotItem(20);
    EXPECT_EQ(Told([&] { tab.OnClickUnEqupmentItem(); }), "");
    // Here at throws when no request came, so a press without effect fails the test instead of
    // reading past the end.
    EXPECT_EQ(Sent().at(0), 24) << "without add-ons it comes off";
}

TEST_F(UIEquiment_newTest, FitsWeaponCostumesByTheirStep) {
    Connect();
    const int32_t first = Invent(61, 26), second = Invent(61, 26), third = Invent(61, 26);
    Data().mITEM_INFO[first].mStep = 1;
    Data().mITEM_INFO[second].mStep = Data().mITEM_INFO[third].mStep = 2;
    Wear(19, 6501).mSocketInfo = {0, 0, second, 0, 0};
    // The last number of the request is the socket chosen. The sockets worn stay the same between
    // calls: third has step 2, like the costume in socket 2, and takes its place; first has step
    // 1, finds no equal and takes socket 0.
    const auto fit = [&](int32_t costume) {
        Put(7, costume);
        Tap(7);
        tab.OnClickEquipMainWeapon();
        return Sent();
    };
    EXPECT_EQ(fit(third).back(), 2) << "in place of the one with its step";
    EXPECT_EQ(fit(first).back(), 0) << "the first empty one";
    // Only the first three sockets count for costumes: with those taken by another step the press
    // is refused, although the last two are 0.
    own.mEquipInfo_2[3].mSocketInfo = {second, second, second, 0, 0};
    Put(7, first);
    Tap(7);
    EXPECT_EQ(Told([&] { tab.OnClickEquipMainWeapon(); }), VDStringTable::Get(12571));
}

TEST_F(UIEquiment_newTest, ASocketTakesThePlaceOfWhatWasChosen) {
    constexpr int32_t costumes = 19;
    Put(7, Plain);
    for (const bool worn : {false, true}) {
        worn ? tab.OnSelectSlotItem(5) : Tap(7);
        // Bag slot 7 is used above because it is not 0, so an index left over from that choice
        // would show.
        tab.OnSelectSocket(costumes, 0);
        EXPECT_EQ(tab.getCurrentSelectItemIndex(), 0) << worn;
    }
}

TEST_F(UIEquiment_newTest, LeadsToThePageForEachImprovementOrSaysWhyNot) {
    using enum ItemDeed;
    Put(0, Better);
    Tap(0);
    const auto told = [&](ItemDeed deed) { return Told([&] { tab.equipmentItemInfo->told(deed, 0, Better); }); };
    const std::pair<ItemDeed, Ref<UpgradePanel>> pages[] = {
        {Enhance, tab.EnhanceInfo}, {Raise, tab.UpwardInfo}, {Smelt, tab.MeltInfo}};
    // At these levels all three pages open. The refusals further down each need a value changed
    // afterwards, so they have to stay below the loop.
    own.mLevel = 169;
    Data().mITEM_INFO[Better].mLevel = 113;
    for (const auto& [deed, page] : pages) {
        EXPECT_EQ(told(deed), "");
        // The page asked for must be the only one of the three that is open. It is then closed by
        // hand, so the next round starts with none.
        for (const auto& [other, each] : pages)
            EXPECT_EQ(each->Object().Active(), each == page) << int(deed) << " " << int(other);
        page->Object().SetActive(false);
    }
    EXPECT_EQ(told(Lower), VDStringTable::Get(10452));
    own.mInventoryInfo[0].mImprove = 1000;
    EXPECT_EQ(told(Enhance), VDStringTable::Get(10446));
    // Both -1 and 0 in mUpgradeIndex rule out raising, but each has a text of its own.
    Data().mITEM_INFO[Better].mUpgradeIndex = -1;
    EXPECT_EQ(told(Raise), VDStringTable::Get(10448));
    Data().mITEM_INFO[Better].mUpgradeIndex = 0;
    EXPECT_EQ(told(Raise), VDStringTable::Get(10449));
    Data().mITEM_INFO[Better].mCheckMelt = 2;
    EXPECT_EQ(told(Smelt), VDStringTable::Get(10451));
}

TEST_F(UIEquiment_newTest, ALockedButtonSaysFromWhichLevelAPieceCanBeRaised) {
    // One level below the 145 that the notice has to name.
    own.mLevel = 144;
    Put(0, Better);
    Tap(0);
    EXPECT_EQ(Told([&] { tab.equipmentItemInfo->OnClickBtn_Upward(); }),
              VDStringTable::Get(10450, UtilitySetting::GetLevelText(145)));
}

TEST_F(UIEquiment_newTest, OffersNewAttemptsToWhoHasNoneLeft) {
    const auto press = [&] { return Told([&] { tab.equipmentItemInfo->OnClickBtn_Ehance(); }); };
    Put(0, Better).mImprove = 50;
    own.mInventoryInfo[0].mImproveSafeNum = 9;
    Tap(0);
    EXPECT_EQ(press(), VDStringTable::Get(10430)) << "he has no charm";
    Put(1, 1127);
    Tap(0);
    EXPECT_EQ(press(), "");
    EXPECT_TRUE(tab.ImproveCountInfo->Check_ObjActive());

    // The attempts are still used up and the charm is still in the bag, yet at 70 no new attempts
    // are offered: the limit of improvement takes precedence.
    own.mInventoryInfo[0].mImprove = 70;
    Tap(0);
    EXPECT_EQ(press(), VDStringTable::Get(10446)) << "it goes no further";
}

TEST_F(UIEquiment_newTest, ChangesBetweenCompanionAndWarHorse) {
    Connect();
    UIInGame& hud = Create("hud").Add<UIInGame>();
    const auto told = [&] { return Told([&] { tab.OnClickWarhorseButton(); }); };
    EXPECT_EQ(told(), VDStringTable::Get(100612));
    Wear(7, 2601);
    const bool before = hud.isWarHorse;
    EXPECT_EQ(told(), "");
    EXPECT_NE(hud.isWarHorse, before) << "nobody needs to be asked while the animal rests";

    own.mAnimalSummonState = 1;
    EXPECT_EQ(told(), VDStringTable::Get(100613));
    // A value in mImproveSafeDate lifts the refusal for an animal that is out. isWarHorse is set
    // to false first, so that a change made without waiting for the server would show.
    own.mEquipInfo[7].mImproveSafeDate = 1000;
    hud.isWarHorse = false;
    tab.OnClickWarhorseButton();
    EXPECT_EQ(Sent().back(), 2);
    EXPECT_FALSE(hud.isWarHorse) << "the server decides";

    tab.OnSelectSlotItem(7);
    // The state goes from 1 to 2 and back, so the label has to follow both messages.
    for (const int32_t state : {2, 1}) {
        Summon(state);
        EXPECT_EQ(tab.WarhorseLabel->Text(), VDStringTable::Get(state == 2 ? 12607 : 12606)) << state;
    }
}

} // namespace
