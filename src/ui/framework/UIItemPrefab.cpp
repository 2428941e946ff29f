/*
 * Switches off touch and the selection frame of an icon that cannot be selected; IsSelectItem is
 * read only at creation, so changing it later has no effect here.
 */
#include "ui/framework/UIItemPrefab.h"

#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIItemPrefab, Component, IsSelectItem, UPSelect, UPIcon);

void UIItemPrefab::Created() {
    if (IsSelectItem)
        return;
    UtilitySetting::SET_ENABLE_BOXCOLLIDER(false, Object().Get<TouchArea>());
    if (UPSelect)
        UPSelect->SetEnabled(false);
}
