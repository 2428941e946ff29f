/*
 * Uses neither the item nor the slot; the call runs NOT_BUILT.
 */
#include "ui/framework/lists/UICharacterItemScrollView_new.h"

#include "engine/base/Log.h"

void UICharacterItemScrollView_new::Update_ScrollView(const ITEM_FACTOR&, int32_t) {
    NOT_BUILT();
}
