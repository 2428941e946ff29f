/*
 * Lets the player pick goods in three steps, class, second type and row, and then search for them.
 * The choice itself is stored in the owning filter, and this popup only writes to it and draws it.
 * A change on one level sets the levels below back to 1 and redraws them: a new class rebuilds
 * everything, a new second type rebuilds the goods, and a new row only moves the ticks and the
 * caption.
 */
#include "ui/economy/market/UIMarketFilterItemType.h"

#include "core/VDStringTable.h"
#include "data/MARKET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "rules/ItemLook.h"
#include "ui/economy/market/UIMarketSearchFilter.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"

using namespace engine;
using namespace UtilitySetting;
using enum MARKET_CLASS_TYPE;
DESCRIBE(UIMarketFilterItemType, Component, classTabs, Obj_ClassCheck, gridClass, ArrObjSecondTypeItem,
         Obj_SkillWeaponCheck, ArrLbSecondType, Scroll_SubClassType, Obj_ItemType, Obj_ItemTypeCheck, Spr_ItemType,
         Lab_ItemType, Lb_itemType, Onclick_ClassType, Onclick_SkillWeapon, Onclick_ItemType, Onclick_Select,
         OnClickClose, OnClickSearch);

namespace {

/// The icons of the other classes speak for themselves.
bool HasCaptions(MARKET_CLASS_TYPE type) {
    return type == WEAPON || type == ARMOR || type == JEWELRY || type == SKILL || type == STATPOTION;
}

} // namespace

void UIMarketFilterItemType::Init(const Ref<UIMarketSearchFilter>& owner) {
    ownerFilter = owner;
    for (int32_t i = 0; i < classTabs.Length(); ++i) {
        // Classes count from 1 and the tabs from 0, so tab 0 stands for class 1. A class without
        // goods loses its tab.
        const auto* goods = Data().GET_MARKET_DIC_LIST(i + 1);
        SET_ACTIVE_GAMEOBJECT(goods && goods->begin() != goods->end(), classTabs[i]);
    }
    // Laid out after the loop, when it is settled which tabs remain visible.
    if (gridClass)
        gridClass->Layout();
}

void UIMarketFilterItemType::OpenPopup() {
    Object().SetActive(true);
    Set_SubClassType();
}

void UIMarketFilterItemType::Set_SubClassType() {
    if (!ownerFilter)
        return;
    // Weapons get an empty list, which hides every button of the second type.
    Set_SecondType(ownerFilter->SelectClassType == WEAPON ? std::vector<int32_t>() : ownerFilter->SecondNames());
    ShowGoods();
    ShowChoice();
}

/// Always those of the second type: nobody shall search for what he does not see.
void UIMarketFilterItemType::ShowGoods() {
    std::vector<int32_t> icons, names;
    // Icons and names are collected from the same rows in the same order, so button i, its caption
    // and row i belong together.
    for (const MARKET_DATA& row : ownerFilter->Rows()) {
        icons.push_back(row.mItemIconIndex);
        names.push_back(row.mItemNameIndex);
    }
    Set_SprItemType(icons);
    Set_LabelItemType(HasCaptions(ownerFilter->SelectClassType) ? names : std::vector<int32_t>());
}

void UIMarketFilterItemType::ShowChoice() {
    // From here on ownerFilter is used without a check, so callers must have made sure that it is
    // set.
    ActivateCheck_Class();
    ActivateCheck_SkillWeapon();
    ActivateCheck_SubClass();
    // Has to come before the caption below, which quotes the text of one of the filter's labels.
    ownerFilter->Set_LabelItemType();
    const Ref<Label>& goods = ownerFilter->Lb_SubClassType;
    SET_LABEL_FIXCOLOR(Lb_itemType, VDStringTable::Get(12105, goods ? goods->Text() : ""));
}

// Rows of buttons

void UIMarketFilterItemType::Set_SecondType(const std::vector<std::string>& names) {
    for (int32_t i = 0; i < ArrObjSecondTypeItem.Length(); ++i) {
        // Buttons beyond the last name are hidden, and names beyond the last button are dropped.
        // Three names on five buttons leave buttons 3 and 4 hidden.
        const bool isThere = i < int32_t(names.size());
        SET_ACTIVE_GAMEOBJECT(isThere, ArrObjSecondTypeItem[i]);
        if (isThere && i < ArrLbSecondType.Length())
            SET_LABEL_FIXCOLOR(ArrLbSecondType[i], names[i]);
    }
    if (Scroll_SubClassType)
        Scroll_SubClassType->ResetToStart();
}

void UIMarketFilterItemType::Set_SprItemType(const std::vector<int32_t>& itemIndex) {
    for (int32_t i = 0; i < Obj_ItemType.Length(); ++i) {
        const bool isThere = i < int32_t(itemIndex.size());
        SET_ACTIVE_GAMEOBJECT(isThere, Obj_ItemType[i]);
        if (isThere && i < Spr_ItemType.Length())
            SET_SPRITE(Spr_ItemType[i], Data().GetItemAtlas(itemIndex[i]), ItemIcon(itemIndex[i]));
    }
}

void UIMarketFilterItemType::Set_LabelItemType(const std::vector<std::string>& names) {
    for (int32_t i = 0; i < Lab_ItemType.Length(); ++i) {
        // A missing name counts as an empty one, so an empty list clears and hides all captions.
        const std::string name = i < int32_t(names.size()) ? names[i] : "";
        SET_LABEL_FIXCOLOR(Lab_ItemType[i], name);
        SET_ACTIVE_GAMEOBJECT(!name.empty(), Lab_ItemType[i]);
    }
}

std::vector<std::string> UIMarketFilterItemType::LocaleCodeToString(const std::vector<int32_t>& texts) {
    std::vector<std::string> words;
    for (const int32_t text : texts)
        words.push_back(VDStringTable::Get(text));
    return words;
}

void UIMarketFilterItemType::ActivateCheck_Class() {
    ShowOnly(Obj_ClassCheck, int32_t(ownerFilter->SelectClassType) - 1);
}

void UIMarketFilterItemType::ActivateCheck_SubClass() {
    // Ticks count from 0 and choices from 1. A choice of 0 gives -1, which is the place of no
    // tick.
    ShowOnly(Obj_ItemTypeCheck, ownerFilter->SelectSubClassType - 1);
}

void UIMarketFilterItemType::ActivateCheck_SkillWeapon() {
    ShowOnly(Obj_SkillWeaponCheck, ownerFilter->SelectSecondType - 1);
}

// Buttons

void UIMarketFilterItemType::Onclick_ClassType(const Ref<SceneObject>& button) {
    PlayPressSound();
    // 10 is listed before 1 because a name that contains 10 also contains the digit 1.
    const auto type = MARKET_CLASS_TYPE(NumberInName(button, {10, 9, 8, 7, 6, 5, 4, 3, 2, 1}));
    // Pressing the current class again keeps the second type and the row that were chosen in it.
    if (type == ownerFilter->SelectClassType || int32_t(type) == -1)
        return;
    ownerFilter->SelectClassType = type;
    // The old numbers may not exist in the new class, so both start again at the first entry.
    ownerFilter->SelectSecondType = ownerFilter->SelectSubClassType = 1;
    Set_SubClassType();
}

void UIMarketFilterItemType::Onclick_SkillWeapon(const Ref<SceneObject>& button) {
    PlayPressSound();
    if (const int32_t number = NumberInName(button, {9, 8, 7, 6, 5, 4, 3, 2, 1}); number != -1)
        ownerFilter->SelectSecondType = number;
    // The rows depend on the second type, so an earlier row number would now point at other goods.
    ownerFilter->SelectSubClassType = 1;
    ShowGoods();
    ShowChoice();
}

void UIMarketFilterItemType::Onclick_ItemType(const Ref<SceneObject>& button) {
    PlayPressSound();
    // A name without a number gives -1, which is stored as 0: no row is chosen.
    ownerFilter->SelectSubClassType = std::max(NumberInName(button, {12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1}), 0);
    ShowChoice();
}

void UIMarketFilterItemType::OnClickClose() {
    Object().SetActive(false);
}

void UIMarketFilterItemType::OnClickSearch() {
    OnClickClose();
    if (ownerFilter)
        ownerFilter->TotalSearch();
}
