#include "ui/hud/UIWeaponScrollView.h"

#include "engine/scene/Description.h"
#include "ui/hud/UIWeaponSkillItem.h"

DESCRIBE(UIWeaponScrollView, Component, ListView);

namespace {

bool ShowsSkills(E_UI_DETAIL_TYPE type) {
    using enum E_UI_DETAIL_TYPE;
    return type == E_SKILL_OPTION || (type >= E_SKILL_COMMON && type <= E_SKILL_PASSIVE);
}

} // namespace

void UIWeaponScrollView::Initialize(int32_t scrollViewItemTypeMaxCnt, EListType listType) {
    currListType = listType;
    const Ref<SceneObject> above = Object().Parent();
    weaponSkillPanel = above ? above->Get<UIWeaponSkillList>() : nullptr;
    currSkillItemMaxCnt = scrollViewItemTypeMaxCnt;
    ListView.OnUpdateItem = std::bind_front(&UIWeaponScrollView::OnUpdateItem, this);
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
