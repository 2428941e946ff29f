/*
 * Shows one item in the list for a recipe and passes it to recipeHandler when tapped. Given an
 * item, Set_ItemInfo fills the widgets and shows the entry; given a number, it only hides it. The
 * item is kept in selectItemData between filling and the tap.
 */
#include "ui/character/panel/UIRecipe_EquipItemInfo.h"

#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/contents/production/UIRecipe.h"
#include "ui/framework/ItemSockets.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRecipe_EquipItemInfo, Component, recipeHandler, enhanceLabel, levelLabel, itemSprite, itemGradeSlot, isLcok,
         jewelSlots, jewelIcons, OnClick_SelectItem);

void UIRecipe_EquipItemInfo::Set_ItemInfo(const SELECT_ITEM_DATA& item) {
    constexpr float jewelSize = 0.4f;
    selectItemData = item;
    const ITEM_FACTOR record = item.GET_ITEM_FACTOR();
    SET_LABEL_FIXCOLOR(enhanceLabel, ITEM_EXTENSIONS::Get_ImproveString(record));
    SET_LABEL_FIXCOLOR(levelLabel, ITEM_EXTENSIONS::Get_LevelString(record));
    SET_SPRITE(itemSprite, ITEM_EXTENSIONS::Get_Atlas(record), ITEM_EXTENSIONS::Get_ItemSpriteName(record));
    SET_SPRITE(itemGradeSlot, ITEM_EXTENSIONS::Get_ItemGradeSpriteName(record));
    // An entry is filled again for other items, so sockets shown for the former one are switched
    // off before ShowSockets runs.
    for (const Ref<Sprite>& socket : jewelSlots)
        SET_ACTIVE_GAMEOBJECT(false, socket);
    ShowSockets(nullptr, jewelSlots, jewelIcons, record.mIndex, record.mSocketInfo, jewelSize);
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(record), isLcok);
    Object().SetActive(true);
}

void UIRecipe_EquipItemInfo::Set_ItemInfo(int32_t) {
    // The former item stays in selectItemData; the entry is merely out of sight.
    Object().SetActive(false);
}

void UIRecipe_EquipItemInfo::OnClick_SelectItem() {
    // Without a handler a tap does nothing.
    if (recipeHandler)
        recipeHandler->OnSelectEquipItem(selectItemData);
}
