/*
 * Shows one item with the amount in the bag and asks the server to use it when pressed. InitInfo
 * picks the item, and the amount follows two broadcasts for as long as the button is shown.
 */
#include "ui/menu/hub/UIBottomQuick.h"

#include "actors/player/OwnCharacter.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Refusals.h"
#include "rules/SiegeFlags.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "world/services/CastleGround.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIBottomQuick, Component, bottomIcon, bottomAmount, OnClick_Quick);

namespace {

constexpr int32_t OfAttackers[] = {1536, 1537};

bool IsAmong(std::span<const int32_t> items, int32_t item) {
    return std::ranges::find(items, item) != items.end();
}

} // namespace

void UIBottomQuick::InitInfo(int32_t tIndex) {
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look(GET_CURRENT_AVATAR());
    // Any of the flags stands for the whole set: whichever is passed in, tribe 2 gets
    // SiegeFlags[1]. With a tribe outside the table the item stays as given.
    const bool hasVersion = IsAmong(SiegeFlags, tIndex) && tribe >= 1 && tribe <= int32_t(std::size(SiegeFlags));
    itemIndex = hasVersion ? SiegeFlags[tribe - 1] : tIndex;
    ShowItemIcon(bottomIcon, itemIndex);
}

void UIBottomQuick::Active() {
    Object().SetActive(true);
}

void UIBottomQuick::DeActive() {
    Object().SetActive(false);
}

void UIBottomQuick::Shown() {
    // Broadcasts are not heard while hidden, so the amount is read again before listening starts.
    Refresh_Info(itemIndex);
    BroadCastMessenger::AddListener(BCMsgID::SEND_USED_ITEM_INDEX, this, &UIBottomQuick::Refresh_Info);
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UIBottomQuick::Refresh_Info);
}

void UIBottomQuick::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIBottomQuick::Refresh_Info(int32_t updateItem) {
    // The broadcasts carry the index of the item that changed; other items are ignored.
    if (updateItem == itemIndex)
        SET_LABEL_FIXCOLOR(bottomAmount, std::to_string(Get_inventoryItemTotalAmount(itemIndex)));
}

bool UIBottomQuick::check_canUseItem() const {
    // Only flags and the attackers' items go through CheckCanUseInventoryItem; anything else
    // passes at once.
    const bool isOfSieges = IsAmong(SiegeFlags, itemIndex) || IsAmong(OfAttackers, itemIndex);
    return !isOfSieges || CheckCanUseInventoryItem(itemIndex);
}

void UIBottomQuick::OnClick_Quick() {
    if (!check_canUseItem())
        return;
    // The slot is looked up at each press, as the item may have moved or run out since.
    const int32_t slot = Get_InventoryInfoSlotIndex(itemIndex);
    if (slot < 0)
        return Refuse(11987_text);
    if (IsHeldInPlace())
        return Refuse(11988_text);
    Network().T_USE_INVENTORY_ITEM(slot, -1, -1);
}
