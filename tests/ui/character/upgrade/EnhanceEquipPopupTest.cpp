/*
 * Opens the popup that reinforces a bracelet or composes a lantern, picks a material row, presses
 * the button and plays the server's part by broadcasting a result. The items and materials come
 * from the shared bag; where an answer alters the bag, the test writes that change before the
 * broadcast. An answer starts an effect, so time has to pass before Reset either returns the popup
 * to choosing or closes it. Refusals are checked by the notice that the press brings up.
 */
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/character/upgrade/CraftScreens.h"
#include "ui/character/upgrade/UIComposeSuccessEffect.h"
#include "ui/character/upgrade/UIEnhanceEffect.h"
#include "ui/character/upgrade/UIEnhanceEquipInfos.h"
#include "ui/character/upgrade/UIEnhanceEquipMaterials.h"
#include "ui/character/upgrade/UIEnhanceFailEffect.h"
#include "ui/character/upgrade/UIEnhanceSuccessEffect.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr int32_t DragonBall = 1515, Stone = 1020, RedJade = 1025; // take 1, 30 and 2

class EnhanceEquipPopupTest : public CraftScreens {
protected:
    EnhanceEquipPopupTest() {
        Put(0, Bracelet);
        Put(1, Lantern);
    }
    Ref<UIEnhanceEquipPopup> Reinforce() { return OpenPopup(E_ENHANCE_TYPE::Enhance_DragonBracelet, 0); }
    Ref<UIEnhanceEquipPopup> Compose() { return OpenPopup(E_ENHANCE_TYPE::ComposeItem, 1); }

    /// Slot and amount of each row.
    static std::vector<std::pair<int32_t, int32_t>> Listed(const Ref<UIEnhanceEquipPopup>& popup) {
        // Read from the sorted list, so a pair's position here is also the row number to pass to
        // OnSelectItem.
        std::vector<std::pair<int32_t, int32_t>> rows;
        for (const MaterialData& row : popup->mMaterialsList->SortedList)
            rows.emplace_back(row.inventoryIndex, row.info.mDuplication);
        return rows;
    }
    static std::vector<std::string> Rows(const Array<UIEnhanceEquipInfos::BaseOptionset>& column) {
        std::vector<std::string> rows;
        for (const auto& row : column)
            if (row.root->Active())
                rows.push_back(row.label->Text() + " " + row.value->Text());
        return rows;
    }
    // The Ref turns false once the popup is destroyed, so a test can go on holding it after the
    // popup has closed.
    static bool IsOpen(const Ref<UIEnhanceEquipPopup>& popup) { return bool(popup); }
};

TEST_F(EnhanceEquipPopupTest, ReinforcesAndClosesOnceTheItemIsAnother) {
    Connect();
    Put(5, RedJade, 5);
    Put(6, Stone, 29); // too few for one attempt
    Put(7, DragonBall, 2);
    const Ref<UIEnhanceEquipPopup> popup = Reinforce();
    // The 29 stones are one short of the 30 an attempt takes and get no row. The list is not in
    // slot order: slot 7 stands before slot 5.
    EXPECT_THAT(Listed(popup), ElementsAre(std::pair(7, 2), std::pair(5, 5)));
    EXPECT_THAT(Rows(popup->mStatInfos->afterOptions), ElementsAre("Attack 180", "Defence 220", "Critical 5%"));
    popup->mMaterialsList->OnSelectItem(1, 5);
    // The amount is shown by the entry for this popup's type, so that entry is looked up before
    // the count is read.
    const auto mode = std::ranges::find_if(popup->listEnhanceEffects, [](const auto& shown) {
        return shown.IsType(E_ENHANCE_TYPE::Enhance_DragonBracelet);
    });
    EXPECT_EQ(mode->enhanceEffect->secondItemSlot.itemCount->Text(), "2") << "as many as it takes";
    popup->OnclickButton_Enhance();
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{126, 0, 5}}));
    popup->OnClickClose(false);
    ASSERT_TRUE(IsOpen(popup)) << "it waits";

    // The failed attempt used two of the five jades. The number changes before the broadcast, and
    // the list has to show the 3 afterwards.
    own.mInventoryInfo[5].mDuplication = 3;
    BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_EQUIP_RESULT, 2, 0, Bracelet, 0);
    Pass(0.5f);
    // After 0.5 seconds the effect still plays and Reset does nothing; after 2.5 seconds in all it
    // frees the popup.
    popup->Reset(); // too early
    EXPECT_TRUE(popup->IsBusy());
    Pass(2);
    EXPECT_TRUE(popup->failEffect->Object().Active());
    popup->Reset();
    EXPECT_FALSE(popup->IsBusy());
    EXPECT_THAT(Listed(popup), ElementsAre(std::pair(7, 2), std::pair(5, 3)));

    popup->OnclickButton_Enhance();
    Sent(1);
    // This time the item number itself changes, so once the success has been shown Reset closes
    // the popup instead of returning to the list.
    own.mInventoryInfo[0].mIndex = Bracelet + 1;
    BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_EQUIP_RESULT, 1, 0, Bracelet + 1, 0);
    Pass(2.5f);
    EXPECT_EQ(popup->successEffect->listOptionset[2].nameLabel->Text(), "Critical");
    EXPECT_EQ(popup->successEffect->listOptionset[2].beforeLabel->Text(), "0%");
    EXPECT_EQ(popup->successEffect->listOptionset[2].afterLabel->Text(), "5%");
    popup->Reset();
    EXPECT_FALSE(IsOpen(popup));
}

TEST_F(EnhanceEquipPopupTest, AsksBeforeTheItemMayBreak) {
    Connect();
    Put(7, DragonBall, 2);
    const Ref<UIEnhanceEquipPopup> popup = Reinforce();
    popup->mMaterialsList->OnSelectItem(0, 7);
    popup->OnclickButton_Enhance();
    // With a dragon ball the press opens a question first and nothing is sent until OK, whereas
    // the jades of the test above went out directly.
    ASSERT_TRUE(screens.popup);
    EXPECT_TRUE(server.TakeRequests().empty());
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{126, 0, 7}}));
    BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_EQUIP_RESULT, -1, 0, Bracelet, 0);

    popup->mMaterialsList->OnSelectItem(0, 7);
    popup->OnclickButton_Enhance();
    // The material is swapped while the question is open, so the bag has to be checked on OK as
    // well, not just on the press.
    Put(7, Sand);
    EXPECT_EQ(Told([&] { screens.popup->OnClickOK(); }), VDStringTable::Get(990800)) << "the ball has gone since";
    EXPECT_TRUE(server.TakeRequests().empty());
}

TEST_F(EnhanceEquipPopupTest, ComposesTwoOfAKind) {
    Connect();
    // One of the two lanterns is the item being composed, which leaves one to offer as material.
    own.mInventoryInfo[1].mDuplication = 2;
    Put(4, Sand, 4);
    const Ref<UIEnhanceEquipPopup> popup = Compose();
    EXPECT_THAT(Listed(popup), ElementsAre(std::pair(1, 1), std::pair(4, 4))) << "one of them is the item itself";
    // The recipe needs four sand and four are there, so choosing them leaves nothing of that row.
    // Choosing the lantern afterwards switches to the other recipe.
    popup->mMaterialsList->OnSelectItem(1, 4);
    EXPECT_THAT(Listed(popup), ElementsAre(std::pair(1, 1))) << "the other recipe takes all of it";
    popup->mMaterialsList->OnSelectItem(0, 1);
    popup->OnclickButton_Enhance();
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, -10, 1, 1}}));
    own.mInventoryInfo[1] = Thing(Lantern + 1);
    BroadCastMessenger::Broadcast(BCMsgID::UI_ITEM_COMPOSE_RESULT, 1);
    Pass(2.5f);
    EXPECT_TRUE(popup->successEffect2->Object().Active());
    EXPECT_EQ(popup->successEffect2->levelafterLabel->Text(), "Lantern of Nine Nights");
    popup->Reset();
    EXPECT_FALSE(IsOpen(popup));
}

TEST_F(EnhanceEquipPopupTest, SaysWhyItDoesNot) {
    Connect();
    Put(4, Sand, 4);
    Put(7, DragonBall, 2);
    const auto choose = [](const Ref<UIEnhanceEquipPopup>& popup, int32_t slot) {
        // Row 0 is the wanted one in both kinds of popup, given the bag that the loop below sets
        // up.
        popup->mMaterialsList->OnSelectItem(0, slot);
        return popup;
    };
    // Some cases fix the order of the checks: a reinforcement without money and material complains
    // of the money, while a composition without a recipe complains of the recipe even when the
    // purse is empty.
    const struct {
        const char* name;
        std::function<Ref<UIEnhanceEquipPopup>()> open;
        std::function<void()> change;
        int32_t told;
    } cases[] = {
        {"nothing chosen", [&] { return Reinforce(); }, [] {}, 10421},
        {"too poor, and nothing chosen", [&] { return Reinforce(); }, [&] { own.mInventorySilverMoney = 0; }, 10418},
        {"no room", [&] { return choose(Reinforce(), 7); }, [&] { own.mInventoryInfoSize = 2; }, 100541},
        {"the ball has gone", [&] { return choose(Reinforce(), 7); }, [&] { Put(7, Sand); }, 990800},
        {"the bracelet has gone", [&] { return choose(Reinforce(), 7); }, [&] { Put(0, Sword); }, 990800},
        {"no recipe, whatever the purse", [&] { return Compose(); }, [&] { own.mInventorySilverMoney = 0; }, 100368},
        {"too poor", [&] { return choose(Compose(), 4); }, [&] { own.mInventorySilverMoney = 2999; }, 10528},
        {"too little sand", [&] { return choose(Compose(), 4); }, [&] { Put(4, Sand, 3); }, 12436},
    };
    for (const auto& [name, open, change, told] : cases) {
        SCOPED_TRACE(name);
        // A change is made after the popup has opened and spoils part of the bag or purse, so what
        // it may have touched is restored before the next popup reads it.
        own.mInventorySilverMoney = 100000;
        own.mInventoryInfoSize = 60;
        Put(0, Bracelet);
        Put(4, Sand, 4);
        Put(7, DragonBall, 2);
        const Ref<UIEnhanceEquipPopup> popup = open();
        change();
        EXPECT_EQ(Told([&] { popup->OnclickButton_Enhance(); }), VDStringTable::Get(told));
        // A refusal may have closed the popup, so the Ref is tested before use.
        if (popup) {
            EXPECT_FALSE(popup->IsBusy());
            popup->DeActivateUI();
        }
    }
}

TEST_F(EnhanceEquipPopupTest, ComparesWhatFits) {
    const Ref<UIEnhanceEquipPopup> popup = Reinforce();
    const auto& before = popup->mStatInfos->beforeOptions;
    ITEM_DATA &plain = ItemTable().mITEM_INFO[90001], &next = ItemTable().mITEM_INFO[90002];
    plain.mIndex = 90001, next.mIndex = 90002;
    // The two items name each other as their upgrade, a ring without a last member, which the
    // comparison must not follow forever.
    plain.mUpgradeIndex = next.mIndex, next.mUpgradeIndex = plain.mIndex;
    popup->mStatInfos->SetOptions(plain.mIndex); // a line without an end, and without stats
    EXPECT_THAT(Rows(before), ElementsAre());
    next.mAttackPower = 1234;
    popup->mStatInfos->SetOptions(plain.mIndex);
    // Without stats of its own the item still gets a row for the attack its upgrade has, shown as
    // 0.
    EXPECT_THAT(Rows(before), ElementsAre("Attack 0"));
    // The stats have different scales: 7 reads as 7%, while 50 reads as 0.50% for stun chance and
    // as 0.05% for critical resistance.
    plain.mMoveSpeed = 10, plain.mCriticalDecrease = plain.mStunIncrease = 50, plain.mCritical = 7;
    plain.mTypeInfo[1] = 53, plain.mSocketSkill = 2;
    popup->mStatInfos->SetOptions(plain.mIndex);
    EXPECT_THAT(Rows(before), ElementsAre("Critical 7%", "Stun chance 0.50%", "Critical resistance 0.05%",
                                          "Movement speed 10%", "Skills of relics +2 "));
    // Eight more stats ask for more rows than the column has. It fills up, and movement speed and
    // the skills of relics, which come last, find no room.
    for (int32_t ITEM_DATA::*stat :
         {&ITEM_DATA::mAttackPower, &ITEM_DATA::mDefensePower, &ITEM_DATA::mVitality, &ITEM_DATA::mKi,
          &ITEM_DATA::mStrength, &ITEM_DATA::mWisdom, &ITEM_DATA::mStamina, &ITEM_DATA::mMana})
        plain.*stat = 1;
    popup->mStatInfos->SetOptions(plain.mIndex);
    EXPECT_EQ(Rows(before).size(), size_t(before.Length()));
    EXPECT_EQ(Rows(before).back(), "Critical resistance 0.05%") << "stats come first";
}

} // namespace
