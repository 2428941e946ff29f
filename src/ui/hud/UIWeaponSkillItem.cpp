/*
 * Draws one row as a skill or as an item and reports a press on it. The last call that filled the
 * row leaves its index and type behind; the press picks the panel's method by that type and passes
 * the index. The panel is reached through the scroll view above.
 */
#include "ui/hud/UIWeaponSkillItem.h"

#include "assets/AssetLoad.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "rules/ItemLook.h"
#include "rules/Skills.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIWeaponScrollView.h"

using namespace UtilitySetting;

DESCRIBE(UIWeaponSkillItem, Component, WeaponSkillIcon, Bg, OnSelectCurrSkill);

namespace {

void ShowIcon(const Ref<Sprite>& icon, const Ref<Atlas>& atlas, const std::string& name, int width, int height) {
    SET_SPRITE(icon, atlas, name);
    if (icon)
        icon->SetSize(width, height);
}

} // namespace

void UIWeaponSkillItem::SetWeaponSkillData(int32_t, int32_t currentSkillIndex) {
    currIndex = currentSkillIndex;
    currType = EListType::ListType_Skill;
    // The row may have shown an item before, whose grade must not stay behind a skill.
    SET_ACTIVE_GAMEOBJECT(false, Bg);
    ShowIcon(WeaponSkillIcon, AssetLoad::GetAtlasPrefab("SkillIcon"), SkillIcon(currentSkillIndex), 46, 42);
}

void UIWeaponSkillItem::SetItemData(int32_t currentItemIndex) {
    constexpr int32_t WideOne = 1801;
    currIndex = currentItemIndex;
    currType = EListType::ListType_Item;
    SET_SPRITE(Bg, GetItemGradeBGName(currentItemIndex));
    SET_ACTIVE_GAMEOBJECT(true, Bg);
    // Item 1801 is drawn 71 by 59, all others 46 by 42 like the skills.
    const bool wide = currentItemIndex == WideOne;
    ShowIcon(WeaponSkillIcon, ItemTable().GetItemAtlas(currentItemIndex), ItemIcon(currentItemIndex), wide ? 71 : 46,
             wide ? 59 : 42);
}

// A press has no effect until the scroll view has been initialized, since only then does it know
// its panel.
void UIWeaponSkillItem::OnSelectCurrSkill() {
    const Ref<UIWeaponScrollView> list = Object().GetAbove<UIWeaponScrollView>();
    const Ref<UIWeaponSkillList> panel = list ? list->GetSkillListPanel() : nullptr;
    if (!panel)
        return;
    if (currType == EListType::ListType_Skill)
        panel->OnSelectCurrWeaponSkill(currIndex);
    else
        panel->OnSelectItem(currIndex);
}
