/*
 * Fills the rows of a list view from the entries that the panel above holds. The view asks for a
 * count and then for single rows; each entry is looked up in the panel at that moment, and the
 * list type decides whether the row shows an item or a skill.
 */
#include "ui/hud/UIWeaponScrollView.h"

#include "engine/scene/Description.h"
#include "ui/hud/UIWeaponSkillItem.h"

DESCRIBE(UIWeaponScrollView, Component, ListView);

void UIWeaponScrollView::Initialize(int32_t scrollViewItemTypeMaxCnt, EListType listType) {
    currListType = listType;
    // Only the direct parent is searched. Without a panel there, rows are left as they are.
    const Ref<SceneObject> above = Object().Parent();
    weaponSkillPanel = above ? above->Get<UIWeaponSkillList>() : nullptr;
    currSkillItemMaxCnt = scrollViewItemTypeMaxCnt;
    ListView.OnUpdateItem = std::bind_front(&UIWeaponScrollView::OnUpdateItem, this);
    // Reads the member and not the parameter, which is gone once this call has returned.
    ListView.OnGetItemCount = [this] { return currSkillItemMaxCnt; };
    ListView.Init(0);
}

void UIWeaponScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& go) {
    const Ref<UIWeaponSkillItem> row = go->Get<UIWeaponSkillItem>();
    if (!row || !weaponSkillPanel)
        return;
    const int32_t entry = weaponSkillPanel->GetSkillDataIndex(index);
    if (currListType == EListType::ListType_Item)
        row->SetItemData(entry);
    else if (ShowsSkills(ListView.E_UI_DetilType))
        row->SetWeaponSkillData(0, entry);
}
