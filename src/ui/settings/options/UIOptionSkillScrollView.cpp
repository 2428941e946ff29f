/*
 * Shows the offered skills as rows and remembers which one is marked. The list view calls back for
 * the number of rows and for the contents of each, and the skill numbers come from the
 * UIOptionSkillList above this object.
 */
#include "ui/settings/options/UIOptionSkillScrollView.h"

#include "engine/scene/Description.h"
#include "ui/contents/skills/UISkillItem_New.h"
#include "ui/framework/lists/Rows.h"
#include "ui/settings/options/UIOptionSkillList.h"

DESCRIBE(UIOptionSkillScrollView, Component, ListView);

void UIOptionSkillScrollView::Initialize(int32_t, int32_t scrollViewItemTypeMaxCnt) {
    optionSkillListPanel = Object().GetAbove<UIOptionSkillList>();
    currSkillItemMaxCnt = scrollViewItemTypeMaxCnt;
    marked = -1;
    // Both callbacks are set before Init, so that they are in place as soon as the view wants
    // rows.
    ListView.OnUpdateItem = std::bind_front(&UIOptionSkillScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return currSkillItemMaxCnt; };
    ListView.Init(0);
}

void UIOptionSkillScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UISkillItem_New> skill = row->Get<UISkillItem_New>();
    if (!skill || !optionSkillListPanel || !ShowsSkills(ListView.E_UI_DetilType))
        return;
    skill->SetSkillDataType(optionSkillListPanel->GetSkillDataIndex(index), index, UISkillItem_New::AutoHunting);
    // Set for both true and false, because a row object used again for another index would
    // otherwise keep its old mark.
    skill->SetOnSelectSkillSpr(index == marked);
}

void UIOptionSkillScrollView::Reset() {
    // No row stands at -1, so this clears the mark everywhere.
    Mark(-1);
    ListView.Refresh();
}

void UIOptionSkillScrollView::OnCurrSelectItem(int32_t index) {
    Mark(index);
}

void UIOptionSkillScrollView::Mark(int32_t index) {
    // The stored index serves rows that are filled later; the loop below corrects those that exist
    // now, without filling them again.
    marked = index;
    ForEachRow<UISkillItem_New>(ListView,
                                [&](UISkillItem_New& row, int32_t place) { row.SetOnSelectSkillSpr(place == index); });
}
