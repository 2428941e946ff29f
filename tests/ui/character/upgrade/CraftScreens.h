#pragma once

#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/character/upgrade/UICostumeCombine.h"
#include "ui/character/upgrade/UIEnhanceEquipPopup.h"
#include "ui/character/upgrade/UIImproveTrans.h"

/// The screens where one thing of the bag goes into another.
class CraftScreens : public UpgradeWindow {
protected:
    static constexpr int32_t Sword = 11103, NextSword = 11104, Coat = 6001, Robe = 6190, Bracelet = 21001,
                             Lantern = 21201, Sand = 1052;

    CraftScreens() { own.mGoldMoney = 100000; }

    /// As the main menu opens it.
    template <class Screen> Screen& OpenPage(const char* name) {
        Screen& page = Make<Screen>(name);
        page.Object().Attach(screens.Object());
        page.Initialize(20);
        screens.AddCurrentSceneUIPrefabs(page);
        page.ActivateUI();
        return page;
    }
    /// As the character's window opens it: made anew each time.
    Ref<UIEnhanceEquipPopup> OpenPopup(E_ENHANCE_TYPE type, int32_t slot) {
        UIEnhanceEquipPopup& popup = Make<UIEnhanceEquipPopup>("UIEnhanceEquipPopup");
        popup.Object().Attach(screens.Object());
        popup.Initialize(40);
        popup.ActiveTrueUI(E_SLOT_TYPE::Inventory, type, slot, own.mInventoryInfo[slot].mIndex);
        Pass(1); // until it takes presses
        return popup;
    }

    /// The item in this slot gives its improvement, or receives it.
    static void Give(UIImproveTrans& page, int32_t slot) {
        page.Show_ImproveTransRegistUI(0, slot);
        page.OnClick_Regist_MaterialItem();
    }
    static void Receive(UIImproveTrans& page, int32_t slot) {
        page.Show_ImproveTransRegistUI(0, slot);
        page.OnClick_Regist_TransItem();
    }
    /// Costumes, by their options.
    ITEM_FACTOR& PutCostume(int32_t slot, int32_t item, int32_t plain, int32_t special = 0) {
        ITEM_FACTOR& costume = Put(slot, item);
        costume.mImprove = 40;
        costume.mExperience = plain;
        costume.mImproveSafeDate = special;
        return costume;
    }
    void Keep(UICostumeCombine& page, int32_t slot) {
        page.SetSelectItem(0, own.mInventoryInfo[slot].mIndex, slot);
        page.SetRegisterMainCostumeItemData();
    }
    void Add(UICostumeCombine& page, int32_t slot) {
        page.SetSelectItem(0, own.mInventoryInfo[slot].mIndex, slot);
        page.SetRegisterMaterialCostumeItemData();
    }
};
