/*
 * Puts a list back to where it began and sets or reads the marks of its item slots. The marks live
 * on the row objects present at the moment, so a list that wants them to last must set them again
 * when it fills a row. Remember has to come before the first Return.
 */
#include "ui/items/lists/ItemSlots.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/lists/Rows.h"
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
        // Clip and offset go back together with the position; an old offset would leave the view
        // shifted against the list.
        panel->SetClipOffset({0, 0});
    }
}

Ref<UIInvenItem> SlotAt(const UIListView& list, int32_t index) {
    return RowAt<UIInvenItem>(list, index);
}

void SelectOnly(const UIListView& list, int32_t index) {
    ForEachRow<UIInvenItem>(list, [&](UIInvenItem& slot, int32_t place) { slot.SetActiveSelectSpr(place == index); });
}

void Tick(const UIListView& list, int32_t index, bool isActive) {
    if (const Ref<UIInvenItem> slot = SlotAt(list, index))
        slot->SetActiveCheckerSpr(isActive);
}

bool IsTicked(const UIListView& list, int32_t index) {
    const Ref<UIInvenItem> slot = SlotAt(list, index);
    // False can also mean that the place has no row object now.
    return slot && slot->CheckerIcon && slot->CheckerIcon->Object().Active();
}

void ClearMarks(const UIListView& list) {
    ForEachRow<UIInvenItem>(list, [](UIInvenItem& slot, int32_t) {
        slot.SetActiveSelectSpr(false);
        slot.SetActiveCheckerSpr(false);
    });
}
