/*
 * Holds one side's offer: a name, an amount of silver and numbered places. The own side asks the
 * server through SetRegisteredItem and learns from the answers which bag slots are taken, while
 * the setters paint what they are given. For the partner's side, ChangeItem and ChangeSilver
 * compare the news with what is shown before painting it, to mark and report what he takes back.
 */
#include "ui/economy/trade/UITradeInfo.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/trade/UITradeSlotItem.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UITradeInfo, Component, ownerAvatarName, silverAmountLabel, registerSlotItems, RegistBg, silverChanged);

void UITradeInfo::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_TO_TRADE_OK, this, &UITradeInfo::OnServer_InventoryoTrade);
}

void UITradeInfo::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UITradeInfo::SetActive(bool isActive, const std::string& owner) {
    SET_LABEL(ownerAvatarName, engine::AsWritten(owner));
    Object().SetActive(isActive);
}

void UITradeInfo::Reset() {
    for (const Ref<UITradeSlotItem>& place : registerSlotItems)
        if (place) {
            place->Reset();
            // Resetting or refilling a place leaves this mark alone, so it has to be hidden here
            // for a new trade.
            SET_ACTIVE_GAMEOBJECT(false, place->changed);
        }
    SetRegisterSilverAmount(0);
    SET_ACTIVE_GAMEOBJECT(false, silverChanged);
    currRegisterdItme_InvenNumList.clear();
    SetActive_RegistBG(false);
}

void UITradeInfo::SetActive_RegistBG(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, RegistBg);
}

Ref<UITradeSlotItem> UITradeInfo::PlaceAt(int32_t place) const {
    return place >= 0 && place < registerSlotItems.Length() ? registerSlotItems[place] : nullptr;
}

bool UITradeInfo::CheckTradeInfoFull() const {
    // A missing place keeps the offer from being full, but a list without places counts as full.
    return std::ranges::all_of(registerSlotItems,
                               [](const Ref<UITradeSlotItem>& place) { return place && place->CheckRegisterItem(); });
}

bool UITradeInfo::Offers(int32_t itemIndex) const {
    return std::ranges::any_of(registerSlotItems, [&](const Ref<UITradeSlotItem>& place) {
        return place && place->CurrItemInfo.mIndex == itemIndex;
    });
}

void UITradeInfo::SetOnCompleteRegisterTradeItem(int32_t tradeSlotIndex, const ITEM_FACTOR& factor) {
    if (const Ref<UITradeSlotItem> place = PlaceAt(tradeSlotIndex))
        place->SetRegisterItem(factor, ItemTable().GetItemAtlas(factor.mIndex));
}

void UITradeInfo::SetRegisterSilverAmount(int32_t amount) {
    silver = amount;
    SET_LABEL(silverAmountLabel, engine::Format("{0:n0}", amount), Colours::Yellow);
}

bool UITradeInfo::ChangeItem(int32_t place, const ITEM_FACTOR& item) {
    const Ref<UITradeSlotItem> changes = PlaceAt(place);
    // Asked before the repaint, which overwrites the old thing. Filling a free place takes nothing
    // back, and a mark from earlier then stays.
    const bool takesBack = changes && changes->CheckRegisterItem();
    SetOnCompleteRegisterTradeItem(place, item);
    if (takesBack)
        SET_ACTIVE_GAMEOBJECT(true, changes->changed);
    return takesBack;
}

bool UITradeInfo::ChangeSilver(int32_t amount) {
    // From 1000 down to 400 is taken back and marked. From 400 up to 900 is not, but the mark from
    // before stays until Reset.
    const bool takesBack = amount < silver;
    SetRegisterSilverAmount(amount);
    if (takesBack)
        SET_ACTIVE_GAMEOBJECT(true, silverChanged);
    return takesBack;
}

// The next free place is as far as the server has taken offers.

void UITradeInfo::SetRegisteredItem(int32_t itemInventorySlotIndex, int32_t amount) {
    // Places count from 0, so with 3 slots accepted the next thing goes to place 3. The number
    // grows with the server's answers, not with the requests.
    const int32_t next = int32_t(currRegisterdItme_InvenNumList.size());
    if (next >= GET_CURRENT_AVATAR().mTradeInfo.Length())
        return Global().SHOW_MESSAGE_2(11208, Colours::Red);
    if (std::ranges::count(currRegisterdItme_InvenNumList, itemInventorySlotIndex) > 0)
        return Global().SHOW_MESSAGE_2(11207, Colours::Red);
    Network().T_INVENTORY_TO_TRADE(itemInventorySlotIndex, amount, next);
}

void UITradeInfo::OnServer_InventoryoTrade(int32_t result, int32_t invenIndex) {
    // A refused request leaves the next place free. Slots below 0 are passed over, since silver is
    // asked for with slot -1 and fills no place.
    if (result == 0 && invenIndex >= 0)
        currRegisterdItme_InvenNumList.push_back(invenIndex);
}
