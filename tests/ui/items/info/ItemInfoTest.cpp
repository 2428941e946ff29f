/*
 * Checks the window that describes one item: its buttons, its figures, and what happens when the
 * item is used. The fixture opens the window from its template on a slot of the bag or a worn
 * place, and the tests press its buttons or broadcast answers to it. A use goes to a test server
 * and sets mWaitForItemPacket, which holds back further uses until it is released. A refused use
 * leaves that flag unset and gives one notice, so the tests read both. Notices are used up by
 * reading, which is why they are often read once just before a click.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/LastItemUse.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UIExtensionStastic.h"
#include "ui/items/info/UISetItemInfo.h"
#include "ui/items/slots/ItemInfoSlot.h"

using namespace engine;
using testworld::GameServer;

namespace {

constexpr int32_t Potion = 506, Sword = 11102, BagSlot = 2;

class ItemInfoTest : public SampleBag {
protected:
    ItemInfoTest() {
        ShowNotices();
        popup.Initialize(-1);
    }

    // The window takes a worn place and a bag slot as two arguments; the one that does not apply
    // is -1.
    void Open(int32_t slot, int32_t type = UIEquipmentInfo_new::UI_1_TYPE_INVENTORY) {
        const bool worn = type == UIEquipmentInfo_new::UI_0_TYPE_EQUIPMENT;
        popup.SetActivate(true, type, worn ? slot : -1, worn ? -1 : slot, nullptr, false);
    }
    bool IsOpen() const { return popup.Object().Active(); }

    /// The buttons from the top down, locked ones in brackets.
    std::string Offered() const {
        // The locks are stored in another order than the captions: captions 3, 4 and 5 have locks
        // 5, 3 and 4.
        constexpr int32_t locks[] = {0, 1, 2, 5, 3, 4};
        // Keyed by the negative height, so the highest button comes first when the map is walked.
        // Two buttons at one height would overwrite each other.
        std::map<float, std::string> buttons;
        // With the root switched off the loop does not run at all, and the result is an empty
        // string.
        for (int32_t i = 0; i < 6 && popup.BtnRoot->Active(); ++i) {
            const Ref<SceneObject> button = popup.BtnsLabel[i]->Object().Parent();
            const std::string& caption = popup.BtnsLabel[i]->Text();
            if (button->Active())
                buttons[-button->Position().y] = popup.BtnLock[locks[i]]->Active() ? "(" + caption + ")" : caption;
        }
        std::string all;
        for (const auto& [y, caption] : buttons)
            all += (all.empty() ? "" : ", ") + caption;
        return all;
    }
    // A hidden label reads as "-", which keeps it apart from a visible one without text.
    static std::string Shown(const Ref<Label>& label) { return label->Object().Visible() ? label->Text() : "-"; }

    UIEquipmentInfo_new& popup = Make<UIEquipmentInfo_new>("ItemInfo");
};

TEST_F(ItemInfoTest, UsesOneOfAStackAndStaysWhileThereAreMore) {
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    Put(BagSlot, Potion, 3);
    Put(BagSlot + 1, Potion + 1, 3);
    Open(BagSlot);
    popup.OnClickBtn_Use();
    const auto requests = zone.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].kind.id, 21);
    EXPECT_EQ(requests[0].bytes.size(), 16u);
    // After the header come the bag slot and two numbers that are -1 for a plain use.
    EXPECT_EQ(std::tuple(requests[0].At<int32_t>(4), requests[0].At<int32_t>(8), requests[0].At<int32_t>(12)),
              std::tuple(BagSlot, -1, -1));

    Open(BagSlot + 1);
    popup.OnClickBtn_Use();
    // The second potion has a number of its own, so the record would show 507 if its use had gone
    // out.
    EXPECT_EQ(LastItemUse().item, Potion) << "the first use is still out";

    Open(BagSlot);
    // An answer other than 0 is a refusal and changes nothing in the window.
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1);
    EXPECT_TRUE(IsOpen()) << "it was refused";
    // The bag is changed before the answer is broadcast, because the window looks into the slot
    // when the answer comes: two left keep it open, an empty slot closes it.
    own.mInventoryInfo[BagSlot].mDuplication = 2;
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 0);
    EXPECT_TRUE(IsOpen());
    Put(BagSlot, 0, 0);
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 0);
    EXPECT_FALSE(IsOpen());
}

TEST_F(ItemInfoTest, OnlyTheCheckOfANewNameSpeaksOfFriends) {
    constexpr int32_t newName = 1117, searchEnds = 88, checked = 245, free = 0, nameCheck = 2;
    // Feeds raw bytes to the network as if a server had sent them, and returns the notices that
    // followed.
    const auto told = [](const std::string& message) {
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        return Notices();
    };
    own.mFriendInfo[0] = "Sohee";
    Put(BagSlot, newName);
    Open(BagSlot);
    // The item for a new name is open and there is a friend, yet the end of a search must not
    // bring up the notice about friends.
    EXPECT_EQ(told(testworld::Message(searchEnds)), std::vector<std::string>()) << "on the market";
    EXPECT_EQ(told(testworld::Message(checked, free, nameCheck)), std::vector{VDStringTable::Get(100591)});

    constexpr int32_t goodsOnMarket = 1;
    own.mGuildName = "Nine Peaks";
    told(testworld::Message(checked, goodsOnMarket, nameCheck));
    // All hindrances are gathered in one text, a line each and in this order, instead of only the
    // first that is found.
    EXPECT_EQ(UIController::Instance()->popup->LBCenterMsg->Text(),
              VDStringTable::Get(100595) + "\n" + VDStringTable::Get(100591) + "\n" + VDStringTable::Get(100593));
}

TEST_F(ItemInfoTest, UsesWhatMayBeUsed) {
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    constexpr int32_t book = 5006, box = 2003;
    for (const int32_t item : {Potion, book, 514, 1029, box, 2044, 2048, 522}) {
        own.mSkillPoint = 1000;
        own.mWeapon = 1;
        // Item 514 needs a count of 100, while the potion is refused once 100 is reached, so no
        // single value suits both.
        own.mLifePotion = item == 514 ? 100 : 0;
        ITEM_DATA& kind = Data().mITEM_INFO[item];
        kind.mEquipInfo[1] = 1;
        // A value from the table is kept; only a 0 is replaced.
        if (kind.mEquipInfo[0] == 0)
            kind.mEquipInfo[0] = 1;
        Put(BagSlot, item);
        Open(BagSlot);
        Notices();
        popup.OnClickBtn_Use();
        EXPECT_EQ(Notices(), std::vector<std::string>()) << item;
        EXPECT_TRUE(Network().mWaitForItemPacket) << item;
        // No answer comes from the server here, so the wait is released by hand; otherwise the
        // next item in the list could not be used.
        Network().Free(~0);
    }
}

TEST_F(ItemInfoTest, AsksBeforeACharmLeadsOutOfARaid) {
    constexpr int32_t charm = 1029;
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Raid;
    // The round without the charm must come first: it sends nothing, while the other leaves the
    // wait set and nothing here releases it.
    for (const bool stillThere : {false, true}) {
        Put(BagSlot, charm);
        Open(BagSlot);
        popup.OnClickBtn_Use();
        ASSERT_TRUE(UIController::Instance()->popup);
        EXPECT_EQ(UIController::Instance()->popup->LBCenterMsg->Text(), VDStringTable::Get(990485));
        EXPECT_FALSE(Network().mWaitForItemPacket);
        // The slot changes while the question is open. The window has to look again on OK, or it
        // would use the potion in the charm's place.
        Put(BagSlot, stillThere ? charm : Potion);
        Notices();
        UIController::Instance()->popup->OnClickOK();
        EXPECT_EQ(Network().mWaitForItemPacket, stillThere);
        EXPECT_EQ(Notices().empty(), stillThere) << "he reads why nothing happens";
    }
}

TEST_F(ItemInfoTest, TellsWhyAThingCannotBeUsed) {
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    constexpr int32_t book = 5006, box = 2003, jewel = 40101;
    // The count includes the item under test: fill(297) takes slots 4 to 299, which is 296 things,
    // and the box in slot 2 makes 297. Three slots stay free, too few for the box.
    const auto fill = [&](int32_t things) {
        own.mInventoryInfoSize = 300;
        for (int32_t slot = 300 - things + 1; slot < 300; ++slot)
            Put(slot, 11101);
    };
    // The conditions are only stored here and run later, each on a fresh character. Several sit
    // right at a limit: level 31 against 30, or a count of 99 where item 514 needs 100. The book
    // fails first for lack of skill points, and with enough points because its skill is already
    // known.
    const struct {
        int32_t item;
        std::function<void()> when;
        int32_t reason;
    } cases[] = {
        {Potion, [&] { Data().mITEM_INFO[Potion].mLevel = 31; }, 12183},
        {book, [&] { own.mTribe[0] = 2; }, 100418},
        {book, [&] { own.mWeapon = 2; }, 990809},
        {book, [] {}, 100335},
        {book, [&] { own.mSkillPoint = 1000, own.mSkillInfo(7, 0) = Data().GET_SKILLNUMBER_WITH_ITEM_DATA(book); },
         10469},
        {Potion, [&] { own.mLifePotion = 100; }, 100417},
        {514, [&] { own.mLifePotion = 99; }, 10470},
        {1029, [&] { own.mOutlawReadyState = 1; }, 100420},
        {1528, [] {}, 10471},
        {jewel, [] {}, 10473},
        {1526, [] {}, 10479},
        {box, [&] { fill(297); }, 10477},
        {2044, [&] { own.mTribe[0] = 2; }, 10478},
        {2049, [] {}, 12001},
        {1054, [] {}, 10472},
        {1054, [&] { own.mTribe[1] = 1, own.mPartyName = "Foxes"; }, 12199},
        {522, [&] { own.mDrugStatPotionUseCount = 1000; }, 100417},
    };
    for (const auto& [item, when, reason] : cases) {
        // A fresh record keeps one case's condition from reaching the next.
        own = {};
        own.Initialize();
        own.mInventoryInfoSize = 60;
        own.mTribe[0] = own.mWeapon = 1;
        own.mLevel = 30;
        // The first case raises this level in the shared table, which the new record does not
        // undo.
        Data().mITEM_INFO[Potion].mLevel = 1;
        ITEM_DATA& kind = Data().mITEM_INFO[item];
        kind.mEquipInfo[1] = 1;
        if (kind.mEquipInfo[0] == 0)
            kind.mEquipInfo[0] = 1;
        Put(BagSlot, item);
        // The condition comes after the defaults, which would overwrite it, and before the window
        // opens.
        when();
        Open(BagSlot);
        Notices();
        popup.OnClickBtn_Use();
        EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(reason)}) << item;
        EXPECT_FALSE(Network().mWaitForItemPacket) << item << " was used all the same";
    }
}

TEST_F(ItemInfoTest, OffersWhatCanBeDone) {
    constexpr int32_t worn = 0, inBag = 1, superImprove = 306;
    own.mLevel = 112;
    for (const int32_t content : {superImprove, 1000, 1001, 403, 301, 302, 23})
        Data().mCONTENTS_ACTIVE_INFO[content].mActive = true;
    Data().mITEM_INFO[2079].mEquipInfo = {1, 1};
    const auto nothing = [](ITEM_FACTOR&) {};
    // Returns a function that sets a pet's experience to this share of the maximum for its kind,
    // so the pet's index must be set first.
    const auto grown = [](int32_t percent) {
        return [=](ITEM_FACTOR& pet) { pet.mExperience = Data().GetMaxPetExperience(pet.mIndex) / 100 * percent; };
    };
    // The order matters: the third sword switches a content off and nothing switches it on again,
    // so only pets and animals follow. At 49 Enhance is locked, at 50 with the content off it is
    // gone. Merge is offered to a pet at 40 percent but not at 60.
    const struct {
        int32_t item, type, slot;
        std::function<void(ITEM_FACTOR&)> as;
        std::string offered;
    } cases[] = {
        {Potion, inBag, BagSlot, nothing, "Use"},
        {1556, inBag, BagSlot, nothing, "Use"}, // its neighbours are for something else
        {2079, inBag, BagSlot, nothing, ""},    // opens in a way of its own
        {40101, inBag, BagSlot, nothing, "(Refine)"},
        {Sword, inBag, BagSlot, nothing, "Enhance, (Raise), (Lower)"},
        {Sword, inBag, BagSlot, [](ITEM_FACTOR& sword) { sword.mImproveSafeNum = 9, sword.mImprove = 49; },
         "(Enhance), (Raise), (Lower)"},
        {Sword, inBag, BagSlot,
         [](ITEM_FACTOR& sword) {
             Data().mCONTENTS_ACTIVE_INFO[superImprove].mActive = false;
             sword.mImprove = 50;
         },
         "(Raise), (Lower)"},
        {1012, worn, 0, grown(40), "Gear, Merge"},
        {1012, worn, 0, grown(60), "Gear"},
        {1012, inBag, BagSlot, nothing, ""},
        {2601, worn, 7, nothing, "Gear, Feed, Merge"},
    };
    for (const auto& [item, type, slot, as, offered] : cases) {
        // The assignment belongs to the second branch and yields the worn place itself, so both
        // branches give a reference to the stored thing and not to a copy.
        ITEM_FACTOR& thing = type == inBag ? Put(slot, item) : own.mEquipInfo[slot] = Thing(item);
        as(thing);
        Open(slot, type);
        EXPECT_EQ(Offered(), offered) << item << " " << type << " +" << thing.mImprove;
    }
}

TEST_F(ItemInfoTest, TellsHowFarAnItemIs) {
    ITEM_FACTOR& sword = Put(BagSlot, Sword);
    sword.mImprove = 7;
    sword.mMelt = 5;
    Data().mCONTENTS_ACTIVE_INFO[1000].mActive = true;
    Open(BagSlot);
    // Seven steps are shown as 21, three for each.
    EXPECT_EQ(Shown(popup.ItemEnchantLvValueLabel), "21");
    EXPECT_EQ(Shown(popup.ItemJaeryunLvValueLabel), "5/24");
    EXPECT_EQ(Shown(popup.ItemExpLabel), "-");

    constexpr int32_t pet = 1002, animal = 2601;
    own.mEquipInfo[0] = Thing(pet);
    // 12.3456 percent is shown as 12.34, so further digits are cut off and not rounded; rounding
    // would give 12.35.
    own.mEquipInfo[0].mExperience = int32_t(Data().GetMaxPetExperience(pet) * 0.123456);
    Open(0, UIEquipmentInfo_new::UI_0_TYPE_EQUIPMENT);
    EXPECT_EQ(Shown(popup.ItemExpLabel), "12.34%");
    own.mEquipInfo[0].mExperience *= 2;
    // The message alone brings the new figure into the open window.
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
    EXPECT_EQ(Shown(popup.ItemExpLabel), "24.69%");
    EXPECT_EQ(Shown(popup.ItemEnchantLvValueLabel), "-");
    own.mEquipInfo[7] = Thing(animal);
    // For an animal this field holds how well fed it is, and 50000 stands for 50.0%.
    own.mEquipInfo[7].mImproveSafeDate = 50000;
    Open(7, UIEquipmentInfo_new::UI_0_TYPE_EQUIPMENT);
    EXPECT_EQ(Shown(popup.hungryLabel), "50.0%");

    // Worn place 12 is the weapon, which has a record of its own outside mEquipInfo. Bag slot 12
    // gets another item so that a mix-up shows.
    own.mWeaponInfo = Thing(11103);
    own.mInventoryInfo[12] = Thing(Potion);
    Open(12, UIEquipmentInfo_new::UI_0_TYPE_EQUIPMENT);
    EXPECT_EQ(popup.currItemIndex, 11103);
    popup.SetActivate(true, UIEquipmentInfo_new::UI_1_TYPE_INVENTORY, 12, 12, nullptr, false);
    EXPECT_EQ(popup.currItemIndex, Potion) << "here the number is no place that is worn";
    // Slot 59 is the last of the 60 and empty, the others lie outside the bag. All must open
    // without an item and without buttons.
    for (const int32_t slot : {-1, 59, 60, 300}) {
        Open(slot);
        EXPECT_EQ(popup.currItemIndex, -1) << slot;
        EXPECT_EQ(Offered(), "") << slot;
    }
}

TEST_F(ItemInfoTest, TellsWhatAJewelDoesAndWhatBelongsToASet) {
    constexpr int32_t jewel = 40101, ofASet = 11103, sets = 406;
    // Joins the visible lines of the active blocks as "name=value; ", leaving out the sign when
    // the value is empty. Blocks without an ItemInfoSlot are passed over.
    const auto abilities = [&] {
        std::string all;
        for (const Ref<SceneObject>& block : popup.ItemDataListRoot->Children()) {
            const Ref<ItemInfoSlot> slot = block->Active() ? block->Get<ItemInfoSlot>() : nullptr;
            for (int i = 0; slot && i < slot->InfoSlotsLabel.Length(); ++i)
                if (const std::string name = Trim(Shown(slot->InfoSlotsLabel[i])); name != "-" && !name.empty()) {
                    const std::string value = Shown(slot->InfoSlotValueLabel[i]);
                    all += name + (value.empty() ? "" : "=" + value) + "; ";
                }
        }
        return all;
    };
    // An item without a set may leave the part missing or merely switched off; both count as not
    // shown.
    const auto setShows = [&] {
        const Ref<UISetItemInfo> set = popup.Object().GetBelow<UISetItemInfo>();
        return set && set->Object().Active();
    };
    Put(BagSlot, jewel);
    // The content for sets is on before either item is opened, so the jewel shows no set because
    // it has none.
    Data().mCONTENTS_ACTIVE_INFO[sets].mActive = true;
    Open(BagSlot);
    popup.SetUISetItem();
    EXPECT_EQ(abilities(), "Attack=+20; Fits equipment with a matching socket.; ");
    EXPECT_FALSE(setShows());
    Put(BagSlot, ofASet);
    Open(BagSlot);
    popup.SetUISetItem();
    EXPECT_EQ(abilities(), "Attack=2,400 (+300); Accuracy=1,500 (+200); Critical=15%; At +30: attack +50; "
                           "At +36: accuracy +40; " +
                               VDStringTable::Get(700143) + "=+3; ");
    EXPECT_TRUE(setShows());
}

TEST_F(ItemInfoTest, SaysWhatIsStillTooHigh) {
    constexpr int32_t saddle = 3601, animalGear = 41;
    Data().mITEM_INFO[saddle].mTypeInfo = {3, animalGear};
    Data().mITEM_INFO[saddle].mEquipInfo = {1, 1};
    Data().mITEM_INFO[saddle].mLevel = 50;
    Put(BagSlot, saddle);
    // Level 50 is asked for and 50 is enough, so the warning goes at equality.
    for (const int32_t level : {49, 50}) {
        own.mLevel = level;
        Open(BagSlot);
        EXPECT_EQ(popup.cantEquipLabel->Object().Visible(), level < 50) << level;
    }
}

TEST_F(ItemInfoTest, WhatCombinedCostumesAddTakesTheEndOfTheList) {
    constexpr int32_t costume = 6190;
    Put(BagSlot, costume).mImproveSafeDate = 214434400;
    UIEquipmentInfo_new& wide = Make<UIEquipmentInfo_new>("ItemFacts");
    wide.Initialize(-1);
    // Both layouts of the window are measured, each against its own list.
    for (UIEquipmentInfo_new* card : {&popup, &wide}) {
        const Panel& list = *card->itemDataScrollView->Object().Get<Panel>();
        // Taken before the window opens, since opening it with the costume shortens the list.
        const Vec4 whole = list.BaseClip();
        card->SetActivate(true, UIEquipmentInfo_new::UI_1_TYPE_INVENTORY, -1, BagSlot, nullptr, false);
        const Ref<UIExtensionStastic> added = card->Object().GetBelow<UIExtensionStastic>();
        ASSERT_TRUE(added && added->detailDescriptionPanel->Visible());
        const Panel& end = *added->infoScrollView->Object().Get<Panel>();
        // In these regions y is the middle, z the width and w the height.
        const Vec4 above = list.ClipRegion(), below = end.ClipRegion();
        EXPECT_EQ(below.z, whole.z);
        EXPECT_EQ(above.w + below.w, whole.w);
        // The lower edge of the list, y - w / 2, must meet the upper edge of the added part, y + w
        // / 2. They are compared in world coordinates because each region is relative to its own
        // panel.
        EXPECT_NEAR(list.Object().ToWorld({0, above.y - above.w / 2, 0}).y,
                    end.Object().ToWorld({0, below.y + below.w / 2, 0}).y, 0.01f);
        added->OnClickShowDetail();
        EXPECT_EQ(list.BaseClip(), whole) << "it is folded in";
    }
}

} // namespace
