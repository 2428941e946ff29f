/*
 * Makes the blocks that describe an item and lays them out below each other. MakeAbilityBlocks
 * copies the template once for each kind; StackAbilityBlocks can then be called for every item
 * shown, as it reuses the copies and only hides, fills and moves them. The height of a block comes
 * from its DeltaOffset, which filling it sets.
 */
#include "ui/items/slots/AbilityBlocks.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TouchArea.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/ItemInfoSlot.h"

using namespace engine;
using namespace UtilitySetting;

AbilityBlocks MakeAbilityBlocks(const Ref<SceneObject>& preset, const Ref<SceneObject>& list, int32_t kinds) {
    AbilityBlocks blocks(kinds);
    if (!preset)
        return blocks;
    preset->SetActive(false);
    float y = 0;
    for (int32_t kind = 0; kind < kinds; ++kind) {
        SceneObject& made = engine::Copy(*preset, list);
        made.SetName(std::to_string(kind));
        made.SetPosition({0, y, 0});
        made.SetActive(true);
        blocks[kind] = made.Get<ItemInfoSlot>();
        // A copy without an ItemInfoSlot leaves an empty entry, which the stacking skips. The
        // index stays equal to the kind.
        if (!blocks[kind])
            continue;
        blocks[kind]->SetData(kind);
        // Down is negative: after blocks of 95 and 80 the next one stands at -175.
        y -= blocks[kind]->DeltaOffset;
    }
    return blocks;
}

void StackAbilityBlocks(const AbilityBlocks& blocks, const Ref<SceneObject>& list,
                        const std::function<bool(int32_t, ItemInfoSlot&)>& fill) {
    float height = 0;
    for (int32_t kind = 0; kind < blocks.Length(); ++kind) {
        const Ref<ItemInfoSlot>& block = blocks[kind];
        // The fill runs before DeltaOffset is read below, because the height depends on the rows
        // it writes. A hidden block takes no room.
        const bool shown = block && fill(kind, *block);
        SET_ACTIVE_GAMEOBJECT(shown, block);
        if (!shown)
            continue;
        block->Object().SetPosition({0, -height, 0});
        height += block->DeltaOffset;
    }
    const Ref<SceneObject> parent = list ? list->Parent() : nullptr;
    const Ref<Panel> view = parent ? parent->Get<Panel>() : nullptr;
    // The touch areas are switched on when the stack is at least as high as the view, so an exact
    // fit can still be dragged.
    for (const Ref<ItemInfoSlot>& block : blocks) // what fits need not be dragged
        if (block && view)
            SET_ENABLE_BOXCOLLIDER(height >= view->ClipRegion().w, block->Bcollider);
    if (const Ref<ScrollView> scroll = parent ? parent->Get<ScrollView>() : nullptr)
        scroll->KeepPlace();
}

void ScrollAbilitiesToStart(const Ref<SceneObject>& list) {
    const Ref<SceneObject> parent = list ? list->Parent() : nullptr;
    if (const Ref<ScrollView> scroll = parent ? parent->Get<ScrollView>() : nullptr)
        scroll->ResetToStart();
}
