/*
 * Finds the windows that messages refresh, and refreshes them. Each refresh copes with a window
 * that is missing, so message handlers can call it without asking first.
 */
#include "messages/Windows.h"

#include "core/BroadCastMessenger.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/menu/hub/UITopMenu.h"

Ref<UICharacterPanel> CharacterWindow() {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    // A window that exists but is not active counts as closed.
    return window && window->Object().Active() ? window : nullptr;
}

Ref<UIEquiment_new> EquipmentTab() {
    const Ref<UICharacterPanel> window = CharacterWindow();
    return window ? window->equipMentContents : nullptr;
}

void ShowMoney() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_AMOUNT_GOLD);
    RefreshScreen<UITopMenu>("TopMenu", &UITopMenu::UpdateTopMenu);
}

void ShowBag() {
    RefreshScreen<UIInven>("UIInven", &UIInven::UpdateItem);
}

void ShowEquipment() {
    engine::Guard("the equipment", [] {
        // Uses the instance rather than CharacterWindow(), so the equipment is updated in a hidden
        // window, too.
        const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
        if (window && window->equipMentContents)
            window->equipMentContents->UpdateEquipmentItem();
    });
}
