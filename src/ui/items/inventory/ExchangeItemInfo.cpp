/*
 * Fills the widgets for one side of an exchange, a material or the result; the improve label
 * belongs to a second call, and SetExchangeItemInfo leaves it as it was.
 */
#include "ui/items/inventory/ExchangeItemInfo.h"

#include "core/E_ITEM_TYPE.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(ExchangeItemInfo, Component, itemIcon, itemBG, itemAmount, itemName, itemImprove);

void ExchangeItemInfo::SetExchangeItemInfo(int32_t itemIndex, int32_t needAmount) {
    const bool grows = IsKind(itemIndex, E_ITEM_TYPE::E_MYSTIC); // and is taken once it is fully grown
    SET_SPRITE(itemIcon, ItemTable().GetItemAtlas(itemIndex), ItemIcon(itemIndex));
    SET_SPRITE(itemBG, GetItemGradeBGName(itemIndex));
    // For an E_MYSTIC the growth stands in place of the number: a need of 1 reads "100%" there and
    // "1" for other kinds.
    SET_LABEL_FIXCOLOR(itemAmount, grows ? "100%" : std::to_string(needAmount));
    SET_LABEL_FIXCOLOR(itemName, ItemTable().GET_NAME_WITH_ITEM_DATA(itemIndex));
}

void ExchangeItemInfo::SetResultImprove(int32_t improve) {
    SET_LABEL_FIXCOLOR(itemImprove, ITEM_EXTENSIONS::Get_ImproveLabel(improve));
    SET_ACTIVE_GAMEOBJECT(improve > 0, itemImprove);
}
