/*
 * Keeps the skill window's list of skills: it fills rows on demand, marks the chosen one and puts
 * the list back at its beginning. Initialize must come first, since it finds the UISkill above and
 * hooks up the callbacks. After that the list asks OnUpdateItem for each row, which takes the
 * skill from the panel and the mark from currSeleted.
 */
#include "ui/contents/skills/UISkillScrollView.h"

#include "engine/scene/Description.h"
#include "engine/ui/CenterOnChild.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Spring.h"
#include "ui/contents/skills/UISkill.h"
#include "ui/contents/skills/UISkillItem_New.h"
#include "ui/framework/lists/Rows.h"

DESCRIBE(UISkillScrollView, Component, ListView);

void UISkillScrollView::Initialize(int32_t, int32_t scrollViewItemTypeMaxCnt) {
    skillPanel = Object().GetAbove<UISkill>();
    currSkillItemMaxCnt = scrollViewItemTypeMaxCnt;
    // The callbacks and the count are set before Init, so they are there if the list asks for rows
    // at once.
    ListView.OnUpdateItem = std::bind_front(&UISkillScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return currSkillItemMaxCnt; };
    ListView.Init(0);
    SetScrollPosition();
}

void UISkillScrollView::SetScrollPosition() {
    const Ref<engine::ScrollView> scroll = Object().Get<engine::ScrollView>();
    if (scroll)
        scroll->ResetToStart();
    PlaceAtStart();
    if (scroll) {
        if (const Ref<engine::CenterOnChild> center = Object().Get<engine::CenterOnChild>())
            center->Recenter();
        scroll->UpdateBars();
        scroll->HoldWithinBounds();
    }
    // A spring still running would go on moving the list after it was placed.
    if (const Ref<engine::Spring> spring = Object().Get<engine::Spring>())
        spring->SetEnabled(false);
    // Centring and holding within bounds may have moved the list, so its place is set once more.
    PlaceAtStart();
}

// Sets only the height of the list and of its clipping; x and z stay as they were.
void UISkillScrollView::PlaceAtStart() {
    constexpr float Y = -37, ClipY = -2;
    const Vec3 place = Object().Position();
    Object().SetPosition({place.x, Y, place.z});
    if (const Ref<Panel> panel = Object().Get<Panel>())
        panel->SetClipOffset({panel->ClipOffset().x, ClipY});
}

void UISkillScrollView::Reset() {
    Mark(-1);
    ListView.Refresh();
}

void UISkillScrollView::OnCurrSelectItem(int32_t index) {
    currSeleted = index;
    Mark(index);
}

// Takes the mark off all other rows too; an index that no row has, such as -1, clears them all.
void UISkillScrollView::Mark(int32_t index) {
    ForEachRow<UISkillItem_New>(ListView,
                                [&](UISkillItem_New& row, int32_t place) { row.SetOnSelectSkillSpr(place == index); });
}

void UISkillScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& go) {
    const Ref<UISkillItem_New> row = go->Get<UISkillItem_New>();
    if (!row || !skillPanel || !ShowsSkills(ListView.E_UI_DetilType))
        return;
    // Type 0 is SkillWindow, so clicks on the row are broadcast.
    row->SetSkillDataType(skillPanel->GetSkillDataIndex(index), index, 0);
    row->SetOnSelectSkillSpr(index == currSeleted);
}
