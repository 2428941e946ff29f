/*
 * Puts the screens that ask the server for a craft through one routine: choose, press, answer, go
 * on, close. A screen is described by a Craft record of callbacks, built by a factory method and
 * gathered in crafts, so the tests loop over the records without knowing the screens. They check
 * that a screen stops being busy however the request ends, and that a result is told by a notice
 * when its screen was left too early, but not reported as a failure when it was seen. The records
 * share one bag, one connection and several windows, so choose sets up what its craft needs on
 * each run.
 */
#include "net/Waiting.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/LastItemUse.h"
#include "tests/ui/character/upgrade/CraftScreens.h"
#include "tests/ui/items/TapSlot.h"
#include "ui/character/upgrade/UIChar_DownGrade.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/character/upgrade/UIEnhanceEquipMaterials.h"
#include "ui/contents/production/UIProduction.h"
#include "ui/contents/production/UIProductionResult.h"
#include "ui/contents/production/UIRecipe_LetterMix.h"
#include "ui/economy/gacha/UIGacha.h"
#include "ui/economy/gacha/UIGacha_Six.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/inventory/UIInvenList.h"
#include "ui/items/jewels/UIJewelManager.h"
#include "ui/items/jewels/UIJewelMelt.h"
#include "ui/items/jewels/UISinItemUpgrade.h"
#include "ui/items/lists/UISinItemUpgradeScrollView.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"
#include "ui/menu/companions/UISoulAnimalEquipGrid.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

constexpr int32_t FirstSword = 11101, EarlySword = 11102, LateSword = 11104, Astrolabe = 21102;
constexpr int32_t Ruby = 40101, PetJewel = 2080, Pet = 1012, DragonBall = 1515, HighStone = 2109, RedJade = 1025;
// RaisingStone and RedJade are the same number, 1025, used by two screens. Stone is 1019 here but
// 1020 in EnhanceEquipPopupTest.cpp; the unnamed namespaces keep the two apart.
constexpr int32_t Stone = 1019, RaisingStone = 1025, SmeltingStone = 1048;

/// A screen that asks the server to make something better, and waits.
struct Craft {
    // Shown in traces and also compared in the tests: "cards", "a gate" and "new attempts" get
    // exceptions by this name, so renaming a record changes what is checked.
    const char* name;
    std::function<void()> choose; // opens it, and puts in what it takes
    // A test presses twice in a row, so this must bear being called while the screen is busy.
    std::function<void()> press;
    std::vector<std::function<void()>> answers; // whatever the server may say
    // Covers the stretch from the request to the end of the result, not just the wait for the
    // server. Where a record tests its Ref, a screen that is gone counts as not busy.
    std::function<bool()> isBusy;
    std::function<void()> goOn; // puts a result away, if one shows
    // May run on a screen that is already closed, since closing is itself one of the endings tried
    // and the test closes again after it.
    std::function<void()> close;
};

class EveryCraftEndsTest : public CraftScreens {
protected:
    /// The pages of the equipment tab
    Craft OnPage(const char* name, UpgradePanel& page, int32_t item, int32_t material,
                 std::vector<std::function<void()>> answers) {
        return {name,
                [this, &page, item, material] {
                    // The bag is filled inside choose and not when the record is built, because a
                    // record is run many times and each run has to start with the full 99.
                    Put(0, item);
                    Put(1, material, 99);
                    Open(page, {0, false});
                    page.OnSelectInvenItem_Material(material, 0, 1);
                },
                [&page] { page.OnClickEnchanceBtn(); },
                std::move(answers),
                [&page] { return page.IsBusy(); },
                [&page] {
                    // An ending such as no reply shows no result, so there may be nothing to put
                    // away.
                    if (page.EnhanceResult->Object().Active())
                        page.EnhanceResult->CloseResult();
                },
                [&page] { page.Object().SetActive(false); }};
    }

    /// The small windows over it
    template <class Window> Craft InWindow(const char* name, Window& window, void (Window::*press)(), int32_t tool,
                                           std::vector<std::function<void()>> answers) {
        // The windows name their buttons differently, so the member function to press is passed
        // in.
        return {name,
                [this, &window, tool] {
                    Put(0, LateSword);
                    Put(1, tool, 99);
                    window.RegistItem({0, false});
                    window.setActivate(true);
                },
                [&window, press] { (window.*press)(); },
                std::move(answers),
                [&window] { return window.IsBusy(); },
                [] { Pass(2); }, // the change shows for a while, and the window goes by itself
                [&window] { window.OnClick_Close(); }};
    }

    /// The next box of a kind, on the screen that shows what the last one gave
    template <class Screen> Craft NextBox(const char* name, Ref<Screen>& screen, int32_t box, int count,
                                          void (Screen::*openAll)(), void (Screen::*next)(), void (Screen::*close)()) {
        // Used twice: choose shows the first box with it, and it is also the answer that brings
        // the next box, with count stones in it.
        const auto give = [this, box, count] { window.ShowUse(0, {box, 0, std::vector(size_t(count), Thing(Stone))}); };
        const auto answer = [](int32_t result) { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, result); };
        // The screen is reached through a reference to the window's own Ref, so a call finds
        // whichever screen the window holds at that moment.
        return {name,
                [this, box, give, &screen, openAll] {
                    Put(0, box, 99);
                    give();
                    // Everything in the first box is turned over before the next one is asked for,
                    // with four seconds after either step for the screen to catch up.
                    Pass(4);
                    (*screen.*openAll)();
                    Pass(4);
                },
                [&screen, next] { (*screen.*next)(); },
                {give, [answer] { answer(1); }, [answer] { answer(2); }},
                [&screen] { return screen->IsBusy(); },
                [] {},
                [&screen, close] { (*screen.*close)(); }};
    }

    /// Four letters, or stones and a dragon ball
    template <class Recipe>
    Craft ByRecipe(const char* name, Ref<Recipe>& screen, int32_t recipe, std::vector<int32_t> materials) {
        std::vector<std::function<void()>> answers{
            [] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1); }};
        // Three kinds of work times three slots make nine answers, ten with the one above. A slot
        // of -1 is no place in the bag, yet the screen has to come to an end with it too.
        for (const int32_t work : {0, 1, 2})
            for (const int32_t slot : {0, -1, 500})
                answers.push_back(
                    [work, slot] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_RECIPE_COMBINE, work, slot); });
        return {name,
                [this, recipe, materials] {
                    Put(0, recipe, 9);
                    // Slot 0 holds the recipe, so material i goes to slot i + 1: the four letters
                    // fill slots 1 to 4.
                    for (size_t i = 0; i < materials.size(); ++i)
                        Put(int32_t(i) + 1, materials[i], 99);
                    window.Hear(ItemDeed::Combine, 0, recipe);
                },
                [&screen] { screen->OnclickCombine(); },
                std::move(answers),
                [&screen] { return screen && screen->IsBusy(); },
                [&screen] {
                    Pass(2);
                    // After these two seconds the screen may have closed or stopped being busy by
                    // itself, and then there is nothing to complete.
                    if (screen && screen->IsBusy())
                        screen->OnclickCombineComplete();
                },
                [&screen] {
                    if (screen)
                        screen->OnclickClose();
                    RunFrame(0);
                }};
    }

    // The answers here are calls on the screen itself instead of broadcasts, and the result is put
    // away through the result panel after three seconds.
    Craft Producing() {
        return {"producing",
                [this] {
                    Put(0, Stone, 99);
                    production.ActivateUI();
                },
                [this] { production.ClickProduction(1, 1); },
                {[this] { production.VisibleResult(); }, [this] { production.ResetProduction(); }},
                [this] { return production.IsBusy(); },
                [this] {
                    Pass(3);
                    production.m_productionResult->Reset();
                },
                [this] { production.DeActivateUI(); }};
    }
    UIProduction& MakeProduction() {
        UIProduction& made = Make<UIProduction>("UIProduction");
        InitializeScreen(made);
        return made;
    }
    // Runs while the fixture is being constructed, so MakeProduction may use the base classes but
    // no member declared further down. The one screen made here serves all runs of its record.
    UIProduction& production = MakeProduction();

    /// The results 0 to 4 of an event.
    static std::vector<std::function<void()>> Results(EventId<void(int32_t)> event) {
        std::vector<std::function<void()>> answers;
        // Event and number are copied into the closure, since it is called long after this loop
        // has ended.
        for (int32_t result = 0; result < 5; ++result)
            answers.push_back([event, result] { BroadCastMessenger::Broadcast(event, result); });
        return answers;
    }
    std::vector<std::function<void()>> Enchantments() {
        std::vector<std::function<void()>> answers{
            [] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1); }};
        // 139 arrives with an empty item, the other three with the astrolabe; with the broadcast
        // above that makes five answers.
        for (const int32_t result : {139, 140, 141, 143})
            answers.push_back([result] {
                BroadCastMessenger::Broadcast(BCMsgID::MSG_93_UI_ENCHANT_ITEM, result,
                                              result == 139 ? Thing(0, 0) : Thing(Astrolabe));
            });
        return answers;
    }

    /// The screen of the sockets, with a jewel in slot 1 and the third socket full
    Craft InSockets(const char* name, SELECT_ITEM_DATA item, int32_t number, int32_t jewel, std::function<void()> press,
                    EventId<void(int32_t)> event) {
        // A worn item and one in the bag differ only in the array they are put into. The jewel
        // lies in the bag either way, where FitJewel takes it from slot 1.
        return {name,
                [this, item, number, jewel] {
                    (item.isEquip ? own.mEquipInfo : own.mInventoryInfo)[item.itemSlotIndex] = Thing(number);
                    (item.isEquip ? own.mEquipInfo : own.mInventoryInfo)[item.itemSlotIndex].mSocketInfo[2] = Ruby;
                    Put(1, jewel);
                    window.OnClick_Jewel(item.isEquip, item.itemSlotIndex);
                },
                std::move(press),
                Results(event),
                [this] { return window.jewelManager->IsBusy(); },
                [] {},
                [this] { window.jewelManager->OnClose(); }};
    }
    void FitJewel() { window.jewelManager->set_JewelInstall(0, 1); }
    void TakeJewelOut() {
        // Set on each press, because an earlier run may have paid from it.
        own.mGoldMoney = 1000;
        window.jewelManager->OnClick_JewelExtract(2);
        // Taking out may ask first, and the request then goes out on OK. The second press of a
        // test can find no question open, so the popup is tested.
        if (screens.popup)
            screens.popup->OnClickOK();
    }

    Craft Refining() {
        std::vector<std::function<void()>> answers;
        for (const int32_t refused : {0, 2, 3})
            answers.push_back([refused] { BroadCastMessenger::Broadcast(BCMsgID::UI_UPDOWN_ITEM, refused); });
        answers.push_back([] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_JEWEL_LEVELUP_RESULT, 4); });
        // The one answer here that carries an item: 40102, one above the Ruby's 40101.
        answers.push_back(
            [] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_JEWEL_LEVELUP_RESULT, 89, Thing(40102)); });
        return {"refining a jewel",
                [this] {
                    Put(0, Ruby, 5);
                    Put(1, Sand, 5);
                    window.Hear(ItemDeed::RefineJewel, 0, Ruby);
                },
                [this] { window.uiJewelMelt->OnClick_Melt(); },
                std::move(answers),
                [this] { return window.uiJewelMelt && window.uiJewelMelt->IsBusy(); },
                [this] {
                    // Busy but no longer awaiting means that a result is on show. In any other
                    // state there is no result to close.
                    if (window.uiJewelMelt && window.uiJewelMelt->IsBusy() && !window.uiJewelMelt->IsAwaiting())
                        window.uiJewelMelt->OnClick_CloseResultPop();
                },
                [this] {
                    if (window.uiJewelMelt)
                        window.uiJewelMelt->OnClick_ForceClose();
                    RunFrame(0);
                }};
    }

    Craft AtSmith(const char* name, bool transcends) {
        return {name,
                [this, transcends] {
                    Put(0, 11103).mImprove = 39;
                    Put(1, DragonBall, 9);
                    Put(2, HighStone, 9);
                    smith.ActivateUI();
                    // Both smith records lay out the same three slots. Transcending adds the
                    // change of mode and the tap on the stone, both before the sword is tapped.
                    if (transcends) {
                        smith.OnClick_ChangeMode();
                        TapSlot(smith.transcendenceInvenList, 2);
                    }
                    TapSlot(smith.upgradeAbleItemScrollView, 0);
                },
                [this] { smith.OnClick_ItemUpgrade(); },
                {[] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1); },
                 [] { BroadCastMessenger::Broadcast(BCMsgID::UI_SIN_UPGRADE_RESULT, 0, Thing(11104)); },
                 [] { BroadCastMessenger::Broadcast(BCMsgID::UI_SIN_UPGRADE_FAIL_RESULT); }},
                [this] { return smith.IsBusy(); },
                [this] { smith.OnClick_Confirm(); },
                [this] { smith.DeActivateUI(); }};
    }
    UISinItemUpgrade& MakeSmith() {
        UISinItemUpgrade& made = Make<UISinItemUpgrade>("UISinItemUpgrade");
        InitializeScreen(made);
        return made;
    }
    // Shared by the two smith records, so ActivateUI in choose has to undo what the other mode
    // left behind.
    UISinItemUpgrade& smith = MakeSmith();

    /// The popup for bracelets and protectors
    Craft InPopup(const char* name, E_ENHANCE_TYPE type, int32_t item, int32_t material,
                  std::vector<std::function<void()>> answers) {
        return {name,
                [this, type, item, material] {
                    Put(0, item);
                    Put(1, material, 99);
                    // A new popup for each run, kept in a member so that the later closures reach
                    // the latest one. It can close by itself after a success, so isBusy, goOn and
                    // close test it first.
                    popup = OpenPopup(type, 0);
                    popup->mMaterialsList->OnSelectItem(0, 1);
                },
                [this] { popup->OnclickButton_Enhance(); },
                std::move(answers),
                [this] { return popup && popup->IsBusy(); },
                [this] {
                    // Reset does nothing while the effect still plays, so one more second is added
                    // to the time that LetPlay took.
                    Pass(1);
                    if (popup)
                        popup->Reset();
                },
                [this] {
                    if (popup)
                        popup->DeActivateUI();
                }};
    }
    /// The pages of the main menu
    Craft Transferring() {
        return {"transferring",
                [this] {
                    ITEM_FACTOR& better = Put(0, Sword);
                    // Slot 0 needs an improvement to give away; the next sword in slot 1 is put in
                    // without one set, to receive it.
                    better.mImprove = better.mMelt = 9;
                    Put(1, NextSword);
                    transfer.ActivateUI();
                    Give(transfer, 0);
                    Receive(transfer, 1);
                },
                [this] { transfer.OnClick_TransItem(); },
                {[] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1); },
                 [] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_IMPROVETRANS_FINISH, 1); }},
                [this] { return transfer.IsBusy(); },
                [] {},
                [this] { transfer.DeActivateUI(); }};
    }
    Craft CombiningCostumes() {
        return {"combining costumes",
                [this] {
                    own.mGoldMoney = 5000;
                    // Out of nine digits the coat has only the first set and the robe only the
                    // fifth, so they differ in kind and the page takes them as a pair.
                    PutCostume(0, Coat, 100000000);
                    PutCostume(1, Robe, 10000);
                    costumes.ActivateUI();
                    Keep(costumes, 0);
                    Add(costumes, 1);
                },
                [this] { costumes.OnClickCostumeCombineGo(); },
                {[] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1); },
                 [this] { costumes.UpdateCostumeDataInfo(own.mInventoryInfo[0]); }},
                [this] { return costumes.IsBusy(); },
                [this] { costumes.OnClickResultCombine(); },
                [this] { costumes.DeActivateUI(); }};
    }
    Craft ReinforcingGear() {
        static constexpr int32_t helmet = 3501, whetstone = 2060, inBag = -2;
        std::vector<std::function<void()>> answers{[this] { window.AnimalEquipEnhance->OnEnhanceRefused(); }};
        // Result 0 returns the same helmet, 3501, and result 1 the next one, 3502. With the
        // refusal above that makes three answers.
        for (const int32_t result : {0, 1})
            answers.push_back(
                [this, result] { window.AnimalEquipEnhance->OnEnhanceResult(result, inBag, 0, helmet + result); });
        return {"an animal's gear",
                [this] {
                    Put(0, helmet);
                    Put(1, whetstone, 9);
                    window.Hear(ItemDeed::EnhanceAnimalGear, 0, helmet);
                    TapSlot(window.AnimalEquipEnhance->MaterialGrid, 1);
                },
                [this] { window.AnimalEquipEnhance->OnClickButton_Enhance(); },
                std::move(answers),
                [this] { return window.AnimalEquipEnhance && window.AnimalEquipEnhance->OnEnhance(); },
                [this] { window.AnimalEquipEnhance->OnClickButton_EffectBack(); },
                [this] { window.AnimalEquipEnhance->OnclickButton_FailBack(); }};
    }
    static std::vector<std::function<void()>> Reinforcements() {
        std::vector<std::function<void()>> answers;
        // The item number stays Bracelet even for result 1, so the wait has to end by the result
        // and not by a changed item.
        for (const int32_t result : {-1, 0, 1, 2})
            answers.push_back(
                [result] { BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_EQUIP_RESULT, result, 0, Bracelet, 0); });
        return answers;
    }

    // This page and the next are opened once, while the fixture is constructed, and are activated
    // again by choose on each run.
    UIImproveTrans& transfer = OpenPage<UIImproveTrans>("UI_IMPROVE_TRANS_PANEL");
    UICostumeCombine& costumes = OpenPage<UICostumeCombine>("UIClothesCombine");
    Ref<UIEnhanceEquipPopup> popup;

    // Enhancing has to stay first: two tests take crafts.front() and then look at its result panel
    // or at the early sword in slot 0. A record added further down is picked up by the looping
    // tests without more code.
    std::vector<Craft> crafts{
        OnPage("enhancing", enhancing, EarlySword, Stone, Results(BCMsgID::UI_ENHANCE_ITEM)),
        OnPage("enchanting", enhancing, Astrolabe, DragonBall, Enchantments()),
        OnPage("raising", raising, FirstSword, RaisingStone, Results(BCMsgID::UI_UPDOWN_ITEM)),
        OnPage("smelting", smelting, LateSword, SmeltingStone, Results(BCMsgID::UI_MELT_ITEM)),
        InWindow("lowering", *tab.DownGradeInfo, &UIChar_DownGrade::OnClick_MeltDown, 1115,
                 Results(BCMsgID::SERVER_R_DOWN_GRADE_ITEM)),
        InWindow("new attempts", *tab.ImproveCountInfo, &UIChar_ImproveCountReset::OnClick_Reset, 1127,
                 {[] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 1); },
                  [] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_IMPROVE_COUNT_RESET); },
                  [] { BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD); }}),
        InSockets(
            "fitting a jewel", {0, false}, EarlySword, Ruby, [this] { FitJewel(); }, BCMsgID::UI_MELT_ITEM),
        InSockets(
            "taking a jewel out", {0, false}, EarlySword, Ruby, [this] { TakeJewelOut(); }, BCMsgID::UI_MELT_ITEM),
        InSockets(
            "fitting a pet's jewel", {0, true}, Pet, PetJewel, [this] { FitJewel(); }, BCMsgID::UI_PET_JEWEL),
        Refining(),
        AtSmith("a tier higher", false),
        AtSmith("transcending", true),
        Producing(),
        ByRecipe("by recipe", window.uiSiegeRecipe, 1531, {1019, 1020, 1515}),
        ByRecipe("letters", window.uiLetterMixRecipe, 1702, {1703, 1704, 1705, 1707}),
        NextBox("cards", window.ui_Gacha, 2005, 3, &UIGacha::AllItemOpen, &UIGacha::OnRetryOpenBox, &UIGacha::OnClose),
        NextBox("a gate", window.uiGacha_Six, 2042, 6, &UIGacha_Six::OnClick_ShowAllItem,
                &UIGacha_Six::OnClick_ReOpenBox, &UIGacha_Six::OnClick_Close),
        Transferring(),
        CombiningCostumes(),
        ReinforcingGear(),
        InPopup("reinforcing", E_ENHANCE_TYPE::Enhance_DragonBracelet, Bracelet, RedJade, Reinforcements()),
        InPopup("composing", E_ENHANCE_TYPE::ComposeItem, Lantern, Sand, Results(BCMsgID::UI_ITEM_COMPOSE_RESULT)),
    };

    // Gives a new notice 0.2 seconds to appear. Reading the notices also takes them away, so a
    // second call returns an empty string unless more has been said.
    static std::string LastNotice() {
        Pass(0.2f);
        const std::vector<std::string> notices = Notices();
        return notices.empty() ? "" : notices.back();
    }
};

TEST_F(EveryCraftEndsTest, WhateverTheServerAnswersOrIfItDoesNot) {
    Connect();
    for (const Craft& craft : crafts) {
        // Three endings are added to the record's own answers. Enhancing has answers 0 to 4, so in
        // its trace 5 is no reply, 6 is silence and 7 is closing.
        std::vector<std::function<void()>> ends = craft.answers;
        ends.push_back([] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY); });
        ends.push_back([&craft] { // a reply that promised a result, which never comes
            Pass(31);
            EXPECT_FALSE(craft.isBusy());
        });
        ends.push_back(craft.close);
        for (size_t end = 0; end < ends.size(); ++end) {
            SCOPED_TRACE(Format("{0}, {1}", craft.name, end));
            craft.choose();
            craft.press();
            ASSERT_TRUE(craft.isBusy());
            craft.press(); // two at once
            // Two presses, one request. A failure stops the test here, as the endings mean little
            // unless exactly one request is under way.
            ASSERT_EQ(Sent(1).size(), 1u);
            ends[end]();
            LetPlay();
            craft.goOn();
            EXPECT_FALSE(craft.isBusy());
            craft.close();
        }
    }
}

TEST_F(EveryCraftEndsTest, AResultShowsAsLongAsTheConnectionWaitsForIt) {
    Connect();
    const Craft& craft = crafts.front();
    craft.choose();
    craft.press();
    Pass(28);
    // 28 and 3 seconds add up to the 31 that end a wait in the test above, but the news at 28
    // starts the count again, so the screen is still busy and can show its result.
    EndSilence(); // the line was down, and other news come first
    Pass(3);
    EXPECT_TRUE(craft.isBusy());
    craft.answers.front()();
    LetPlay();
    EXPECT_TRUE(enhancing.EnhanceResult->Object().Active());
}

TEST_F(EveryCraftEndsTest, WhoIsLedAwayReadsTheResultWhereHeArrives) {
    constexpr int32_t pill = 36;
    Connect();
    for (const Craft& craft : crafts)
        for (const bool works : {true, false}) {
            SCOPED_TRACE(Format("{0}, {1}", craft.name, works));
            // Emptied first, so that the pills put here later count as something gained since the
            // press.
            own.mInventoryInfo[20].Initialize();
            craft.choose();
            craft.press();
            server.TakeRequests(1);
            Notices();
            // From here on results are held back, so neither closing nor Free brings a notice
            // until TellUntold.
            KeepUntold();
            craft.close();
            Network().Free(~0);
            EXPECT_EQ(LastNotice(), "");
            // With works false the slot stays empty, which stands for an attempt that brought
            // nothing.
            Put(20, works ? pill : 0, works ? 3 : 0);
            TellUntold();
            // A box that brought nothing stays silent, where the other crafts report it with
            // 990520.
            const bool isBox = craft.name == std::string("cards") || craft.name == std::string("a gate");
            EXPECT_EQ(LastNotice(), works   ? VDStringTable::Get(10440, ITEM_EXTENSIONS::GetName(Thing(pill)) + " × 3")
                                    : isBox ? ""
                                            : VDStringTable::Get(990520));
            TellUntold();
            EXPECT_EQ(LastNotice(), "") << "once";
        }
}

/// A trade, for example, takes the place of all pages.
TEST_F(EveryCraftEndsTest, WhoLeavesBeforeTheResultReadsIt) {
    constexpr int32_t pill = 36;
    Connect();
    for (const Craft& craft : crafts) {
        SCOPED_TRACE(craft.name);
        if (craft.name == std::string("cards") || craft.name == std::string("a gate"))
            continue; // the answer itself tells what was in a box
        own.mInventoryInfo[20].Initialize();
        craft.choose();
        craft.press();
        server.TakeRequests(1);
        Notices();
        craft.close();
        EXPECT_EQ(LastNotice(), "") << "nothing has come yet";
        // Nothing is held back in this test, so the notice comes once the connection is freed, and
        // the pills have to be in the bag before that.
        Put(20, pill, 3);
        Network().Free(~0);
        EXPECT_EQ(LastNotice(), VDStringTable::Get(10440, ITEM_EXTENSIONS::GetName(Thing(pill)) + " × 3"));
    }

    Craft& enhances = crafts.front();
    enhances.choose();
    enhances.press();
    Sent(1);
    // An improvement counts as a gain too: an mImprove of 2 is read out as +6. The answer has
    // come, but the page closes before its effect has ended, so the notice has to tell of it.
    own.mInventoryInfo[0].mImprove = 2;
    enhances.answers.front()();
    Pass(0.2f); // it still plays
    enhances.close();
    EXPECT_EQ(LastNotice(), VDStringTable::Get(10440, ITEM_EXTENSIONS::GetName(Thing(EarlySword)) + " +6"));

    // Here the whole window goes after one second, before anything has been turned over, and the
    // notice has to name the content.
    window.ShowUse(0, {2005, 0, std::vector(3, Thing(pill))});
    Pass(1);
    window.DeActivateUI();
    EXPECT_THAT(LastNotice(), testing::HasSubstr(ITEM_EXTENSIONS::GetName(Thing(pill)))) << "the cards lay face down";
}

TEST_F(EveryCraftEndsTest, WhoHasSeenTheResultReadsNoMoreOfIt) {
    Connect();
    for (const Craft& craft : crafts)
        for (size_t answer = 0; answer < craft.answers.size(); ++answer) {
            SCOPED_TRACE(Format("{0}, {1}", craft.name, answer));
            // Answer 2 is the broadcast of UI_DEAD, third in the list of that record, so this
            // index depends on the order there.
            if (craft.name == std::string("new attempts") && answer == 2)
                continue; // he dies, and sees nothing
            craft.choose();
            craft.press();
            Sent(1);
            // The connection's wait is ended and older notices are thrown away before the answer,
            // so what is read at the end stems from the answer and from leaving the screen after
            // it.
            Network().Free(~0);
            Notices();
            craft.answers[answer]();
            LetPlay();
            craft.goOn();
            craft.close();
            Pass(0.2f);
            // Only the notice of an attempt that brought nothing is ruled out; other texts may
            // appear along the way.
            EXPECT_THAT(Notices(), testing::Not(testing::Contains(VDStringTable::Get(990520))));
        }
}

} // namespace
