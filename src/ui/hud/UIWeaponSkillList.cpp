/*
 * Gathers what the player may put on a button, then passes the choice on. Opening sets the type,
 * collects the entries into weaponSkillList and starts the scroll view, whose rows read them back
 * by index. A chosen skill goes to the skill bar together with the slot remembered at opening; a
 * chosen item goes to the any-item key. Skills and stock are read anew at each opening.
 */
#include "ui/hud/UIWeaponSkillList.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Spring.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Skills.h"
#include "ui/framework/PressSound.h"
#include "ui/hud/UIAnyItemHotBtn.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "ui/hud/UIWeaponScrollView.h"

using namespace UtilitySetting;

DESCRIBE(UIWeaponSkillList, Component, ScrollView, placeForSkills, placeForItems, OnClickExitBtn);

void UIWeaponSkillList::Initialize() {
    Reset();
}

void UIWeaponSkillList::Reset() {
    currTryChangeSkillIndex = -1;
    weaponSkillList.clear();
    // No button is being changed here, so 0 is passed as the current entry. Learned skills are
    // taken only above 0, so none of them is left out.
    if (currListType == EListType::ListType_Skill)
        AddLearned(0);
    else
        AddOwned(0);
    if (ScrollView)
        ScrollView->Initialize(int32_t(weaponSkillList.size()), currListType);
    setActivate(false);
}

void UIWeaponSkillList::SetActivate(int32_t tryChangeSlotIndex, bool isActive) {
    currTryChangeSkillIndex = tryChangeSlotIndex;
    // Has to be set before setActivate, which chooses the place on the screen by it.
    currListType = EListType::ListType_Skill;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const bool armed = own.mWeapon >= 1 && own.mWeapon <= 3;
    setActivate(isActive);
    // Each weapon has four slots in a row, so the slot must be 0 to 3. Slot 2 with weapon 3 reads
    // hotkey 2 + 4 * 2 = 10. With no weapon from 1 to 3 there is no current skill, and -1 leaves
    // nothing out.
    resetWeaponSkillScrollView(armed ? own.mSkillHotkeyInfo[tryChangeSlotIndex + 4 * (own.mWeapon - 1)] : -1);
}

void UIWeaponSkillList::SetActivateforItem(int32_t itemIndex, bool isActive) {
    currTryChangeSkillIndex = itemIndex;
    currListType = EListType::ListType_Item;
    setActivate(isActive);
    resetItemScrollView(itemIndex);
}

void UIWeaponSkillList::resetWeaponSkillScrollView(int32_t selectedSkillIndex) {
    weaponSkillList.clear();
    AddSpecialSkill(selectedSkillIndex);
    // A skill that was already added as the special one is not added again and keeps its place at
    // the top.
    AddLearned(selectedSkillIndex);
    ShowList();
}

/// What the equipment grants stands first.
void UIWeaponSkillList::AddSpecialSkill(int32_t addedSkill) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t skill = Data().GetAttack11SkillIndex(own.mTribe[0], own.mWeapon);
    if (skill > 0 && SuitsWeapon(skill) && GetSpecialSkillLevel(skill) > 0)
        Add(skill, addedSkill);
}

void UIWeaponSkillList::AddLearned(int32_t selectedSkillIndex) {
    constexpr int32_t Attacks = 2, ForAll = 1;
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    // Column 0 holds the skill. A row with 0 or less there is passed over before the tables are
    // asked about it.
    for (int32_t row = 0; row < learned.Length(0); ++row)
        if (const int32_t skill = learned(row, 0);
            skill > 0 && Data().GET_TYPE_INFO_1_WITH_SKILL_DATA(skill) == Attacks &&
            (Data().GET_TRIBE_INFO_2_WITH_SKILL_DATA(skill) == ForAll || SuitsWeapon(skill)))
            Add(skill, selectedSkillIndex);
}

void UIWeaponSkillList::resetItemScrollView(int32_t selectedItemIndex) {
    weaponSkillList.clear();
    AddOwned(selectedItemIndex);
    ShowList();
}

void UIWeaponSkillList::AddOwned(int32_t selectedItemIndex) {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!hud || !hud->BtnAnyItem)
        return;
    // The key itself says which items it accepts; those the player has none of are left out.
    for (const int32_t item : hud->BtnAnyItem->GetRegistableItem())
        if (Get_inventoryItemTotalAmount(item) > 0)
            Add(item, selectedItemIndex);
}

// Keeps the list free of duplicates and of what the button already holds, so that every entry
// offered would change something.
void UIWeaponSkillList::Add(int32_t entry, int32_t selected) {
    if (entry != selected && std::ranges::find(weaponSkillList, entry) == weaponSkillList.end())
        weaponSkillList.push_back(entry);
}

void UIWeaponSkillList::ShowList() {
    if (!ScrollView)
        return;
    // The entries must be complete by now: the view is given their number here and fetches them
    // one by one through GetSkillDataIndex.
    ScrollView->Clear();
    ScrollView->Initialize(int32_t(weaponSkillList.size()), currListType);
    // Draws the list back to its origin, wherever scrolling had left it.
    if (const Ref<SceneObject> list = ScrollView->ListView.m_ItemList)
        list->GetOrAdd<engine::Spring>().Start({0, 0, 0}, 8);
}

int32_t UIWeaponSkillList::GetSkillDataIndex(int32_t itemIndex) const {
    return itemIndex >= 0 && itemIndex < std::ssize(weaponSkillList) ? weaponSkillList[size_t(itemIndex)] : -1;
}

/// Stays open until the server has answered.
void UIWeaponSkillList::OnSelectCurrWeaponSkill(int32_t currSkillIndex) {
    PlayPressSound();
    // The slot is still needed for this, so currTryChangeSkillIndex is cleared only when the list
    // is left.
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UISkillBtns)
        hud->UISkillBtns->SetRetistrationSkill(currTryChangeSkillIndex, currSkillIndex);
}

void UIWeaponSkillList::OnSelectItem(int32_t currItemINdex) {
    PlayPressSound();
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->BtnAnyItem)
        hud->BtnAnyItem->SetRetistrationItem(currItemINdex);
    // Unlike the choice of a skill, this closes the list at once.
    Leave();
}

void UIWeaponSkillList::OnClickExitBtn() {
    PlayPressSound();
    Leave();
}

void UIWeaponSkillList::Leave() {
    currTryChangeSkillIndex = -1;
    Object().SetActive(false);
}

void UIWeaponSkillList::setActivate(bool isActive) {
    Object().SetActive(isActive);
    Object().SetPosition(currListType == EListType::ListType_Skill ? placeForSkills : placeForItems);
}
