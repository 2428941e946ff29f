/*
 * Turns the server's answers about upgrading, sockets and production into broadcasts, messages and
 * screen refreshes. Plain results are passed on as bare numbers by one helper, and both directions
 * of moving a jewel share another. Where an answer changes the own character's money or costume,
 * that state is stored first and the screens are told afterwards, because they read it when they
 * refresh.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/contents/production/UIProduction.h"
#include "world/InGameManager.h"

using namespace engine;

// What came of upgrading and making items. The screen that has asked knows what a result means.

namespace {

void TellResult(wire::WireReader& message, EventId<void(int32_t)> event) {
    BroadCastMessenger::Broadcast(event, message.Read<int32_t>());
}

/// A jewel went into something that is worn, or came out of it.
void TellSocketChange(int32_t result) {
    // Done for every result, even a refused one, and before the early return below.
    Data().RefreshEquipmentMoveSpeed();
    // Results 1 and 2 share text 10557, 3 has 100541, and 0 is success. Another number shows
    // nothing and refreshes no screen.
    if (result >= 1 && result <= 3)
        Global().SHOW_MESSAGE_2(result == 3 ? 100541_text : 10557_text, Colours::Red);
    if (result != 0)
        return;
    RefreshScreen<UICharacterPanel>("UICharacter", &UICharacterPanel::UpdateEquipmentInfo);
    ShowBag();
}

} // namespace

void S02_NETWORK_OBJECT::R_ITEM_IMPROVE_OK(wire::WireReader& message) {
    TellResult(message, BCMsgID::UI_ENHANCE_ITEM);
}

void S02_NETWORK_OBJECT::R_ITEM_LEVEL_UP_OK(wire::WireReader& message) {
    constexpr int32_t jewel = 4;
    const auto result = message.Read<int32_t>();
    BroadCastMessenger::Broadcast(BCMsgID::UI_UPDOWN_ITEM, result);
    // A result of 4 goes out twice: first as the general result, then to those who listen for
    // jewels.
    if (result == jewel)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_JEWEL_LEVELUP_RESULT, jewel);
}

void S02_NETWORK_OBJECT::R_ITEM_MELT_OK(wire::WireReader& message) {
    TellResult(message, BCMsgID::UI_MELT_ITEM);
}

void S02_NETWORK_OBJECT::R_SOCKET_EXTRACT_OK(wire::WireReader& message) {
    // Shares the event of melting, so the same listeners handle both answers.
    TellResult(message, BCMsgID::UI_MELT_ITEM);
}

void S02_NETWORK_OBJECT::R_ITEM_LEVEL_DOWN_OK(wire::WireReader& message) {
    TellResult(message, BCMsgID::SERVER_R_DOWN_GRADE_ITEM);
}

void S02_NETWORK_OBJECT::R_BRACELET_ITEM_REINFORCE(wire::WireReader& message) {
    // Each declarator is finished before the next begins, so the numbers are read in wire order:
    // result, bracelet, cost, material. The broadcast below swaps the last two.
    const auto result = message.Read<int32_t>(), bracelet = message.Read<int32_t>();
    const auto costLeft = message.Read<int32_t>(), material = message.Read<int32_t>();
    // A negative result leaves the money as it was, though the broadcast still carries the number
    // received.
    if (result >= 0) {
        OwnCharacter().mInventorySilverMoney = costLeft;
        ShowMoney();
    }
    BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_EQUIP_RESULT, result, bracelet, material, costLeft);
}

void S02_NETWORK_OBJECT::R_SOCKET_INVEN_TO_EQUIP_OK(wire::WireReader& message) {
    TellSocketChange(message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_SOCKET_EQUIP_TO_INVEN_OK(wire::WireReader& message) {
    TellSocketChange(message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_WEAPON_COSTUME_SOCKET_ACTIVE(wire::WireReader& message) {
    message.Skip(8);
    const bool shown = message.Read<int32_t>() != 0;
    Global().SHOW_MESSAGE_2(shown ? 12589_text : 12590_text, Colours::Red);
    const auto costume = message.Read<int32_t>();
    // Stored before the window is told, so that the window finds the new state on the actor.
    if (const Ref<PlayerActor> own = ::InGameManager::OwnPlayer())
        own->AvatarInfo.mWeaponCostumeState = costume;
    // Takes the window even when it is not active, which CharacterWindow() would not return.
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    if (window && window->equipMentContents)
        window->equipMentContents->ReceiveActiveWeaponCostume();
}

// Production

void S02_NETWORK_OBJECT::R_ITEM_PRODUCT(wire::WireReader& message) {
    constexpr int32_t made = 1;
    const auto result = message.Read<int32_t>(), second = message.Read<int32_t>(), third = message.Read<int32_t>();
    // A failure is logged with all three numbers and then goes on, since the screen still has to
    // be reset below.
    if (result != made)
        Debug::LogFormat("ITEM PRODUCTIION ERROR:{0}:{1}:{2}", result, second, third);
    if (const Ref<UIProduction> screen = UIController::Find<UIProduction>("UIProduction"))
        result == made ? screen->VisibleResult() : screen->ResetProduction();
}

void S02_NETWORK_OBJECT::R_ITEM_PRODUCT_ADD_ITEM(wire::WireReader& message) {
    // The message is read as exactly 99 items, and all of them are read even if the screen is
    // closed.
    Array<ITEM_FACTOR> items(99);
    for (ITEM_FACTOR& item : items)
        item = ReadItem(message);
    if (const Ref<UIProduction> screen = UIController::Find<UIProduction>("UIProduction"))
        screen->PushResultItem(items);
}

void S02_NETWORK_OBJECT::R_ITEM_PRODUCT_INVENTORY(wire::WireReader&) {} // nobody needs it
