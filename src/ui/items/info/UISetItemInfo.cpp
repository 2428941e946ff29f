/*
 * Folds out the pieces of an item's set and what each level gives. Init takes the item, hides the
 * whole object when it belongs to no set, and starts folded. A click turns IsOpen over and
 * UpdateUI brings the panel in line with it. The set is looked up and laid out only while the
 * panel is open, so each unfolding counts the worn pieces anew.
 */
#include "ui/items/info/UISetItemInfo.h"

#include "core/VDStringTable.h"
#include "data/ITEM_SET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Rows.h"

using namespace UtilitySetting;

DESCRIBE(UISetItemInfo, Component, InfoObj, SetItemTitleLabel, SetitemRequireItemNameLabels,
         SetitemRequireItemTypeLabels, UISetItemEffectInfos, OpenSetItemInfoButtonTrans, BackgroundSprite,
         OnClickChangeSetItemInfo);

void UISetItemInfo::Init(int32_t index) {
    currItemIndex = index;
    Object().SetActive(ITEM_EXTENSIONS::Check_isSetItem(index));
    IsOpen = false;
    UpdateUI();
}

void UISetItemInfo::OnClickChangeSetItemInfo() {
    IsOpen = !IsOpen;
    UpdateUI();
}

void UISetItemInfo::UpdateUI() {
    SET_ACTIVE_GAMEOBJECT(IsOpen, InfoObj);
    // A scale of -1 mirrors the button while the panel is open, so one picture serves both states.
    if (OpenSetItemInfoButtonTrans)
        OpenSetItemInfoButtonTrans->SetScale({IsOpen ? -1.f : 1.f, 1, 1});
    if (IsOpen)
        UpdateSetItemInfos();
}

void UISetItemInfo::UpdateSetItemInfos() {
    // 0 means that the item has no set, and nothing is filled in.
    if (const int32_t set = Data().GET_M_SET_USED_WITH_ITEM_DATA(currItemIndex))
        UpdateSetItemLabels(ITEM_EXTENSIONS::Get_FindSetItemEquipCount(set), Data().mITEM_SET_INFO.Get(set));
}

void UISetItemInfo::UpdateSetItemLabels(int32_t setEquipCount, const ITEM_SET_DATA& setData) {
    SET_LABEL_FIXCOLOR(SetItemTitleLabel, VDStringTable::Get(setData.mSetName));
    ShowPieces(setData);
    // Blocks hang downwards from here, each starting where the one above ends: heights of 116 and
    // 95 put three blocks at 16.2, -99.8 and -194.8.
    float y = 16.2f;
    for (int level = 0; level < UISetItemEffectInfos.Length(); ++level) {
        const Ref<UISetItemEffectInfo>& block = UISetItemEffectInfos[level];
        if (!block)
            continue;
        const bool exists = level < ITEM_SET_DATA::Levels && setData.Check_SetEffectIsExist(level);
        block->Object().SetActive(exists);
        // Without this, a level that the set lacks would keep its height from an earlier set and
        // leave a gap.
        block->ResetEffectInfo();
        if (exists)
            block->SetEffectInfo(level, setEquipCount, setData);
        block->Object().SetPosition({0, y, 0});
        y -= block->Height();
    }
    // Comes after the loop because GetHeight adds up the heights that the loop has just set.
    if (BackgroundSprite)
        BackgroundSprite->SetSize(BackgroundSprite->Width(), GetHeight());
}

void UISetItemInfo::ShowPieces(const ITEM_SET_DATA& setData) {
    const int32_t count = ITEM_EXTENSIONS::Get_ElementItemCount(setData);
    // One row for each piece: column 0 goes to the name labels and column 1 to the type labels.
    const Array<std::string> pieces = ITEM_EXTENSIONS::Get_ElementItemInfos(setData, true);
    const auto show = [&](const Array<Ref<Label>>& labels, int column) {
        FillRows(labels, count, [&](Label& label, int32_t piece) { label.SetText(pieces(piece, column)); });
    };
    show(SetitemRequireItemNameLabels, 0);
    show(SetitemRequireItemTypeLabels, 1);
}

int32_t UISetItemInfo::GetHeight() const {
    // The part that does not depend on the levels. Blocks of 116 and 95 make it 391.
    float height = 180;
    for (const Ref<UISetItemEffectInfo>& block : UISetItemEffectInfos)
        height += block ? block->Height() : 0;
    return int32_t(height);
}
