#include "ui/items/lists/ItemSlots.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "ui/items/slots/UIInvenItem.h"

void ListStart::Remember(const Component& list) {
    initializeScrollPos = list.Object().Position();
    if (const Ref<Panel> panel = list.Object().Get<Panel>())
        initializeScrollClip = panel->ClipRegion();
}

void ListStart::Return(const Component& list) const {
    list.Object().SetPosition(initializeScrollPos);
    if (const Ref<Panel> panel = list.Object().Get<Panel>()) {
        panel->SetBaseClip(initializeScrollClip);
        panel->SetClipOffset({0, 0});
    }
}

Ref<UIInvenItem> SlotAt(const UIListView& list, int32_t index) {
    const Ref<SceneObject> row = list.GetItem(index);
    return row ? row->Get<UIInvenItem>() : nullptr;
}

void SelectOnly(const UIListView& list, int32_t index) {
    for (const ListViewItem& row : list.GetList())
        if (const Ref<UIInvenItem> slot = row.m_RowObject->Get<UIInvenItem>())
            slot->SetActiveSelectSpr(row.m_Index == index);
}

void Tick(const UIListView& list, int32_t index, bool isActive) {
    if (const Ref<UIInvenItem> slot = SlotAt(list, index))
        slot->SetActiveCheckerSpr(isActive);
}

bool IsTicked(const UIListView& list, int32_t index) {
    const Ref<UIInvenItem> slot = SlotAt(list, index);
    return slot && slot->CheckerIcon && slot->CheckerIcon->Object().Active();
}

void ClearMarks(const UIListView& list) {
    for (const ListViewItem& row : list.GetList())
        if (const Ref<UIInvenItem> slot = row.m_RowObject->Get<UIInvenItem>()) {
            slot->SetActiveSelectSpr(false);
            slot->SetActiveCheckerSpr(false);
        }
}
