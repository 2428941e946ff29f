/*
 * Stores the mailbox that a reply brings and broadcasts the outcome, so that listeners can react
 * without being known here. R_MAIL_REQ shows a text and asks for the mailbox again instead of
 * changing anything itself.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_MEMBER_INFO.h"
#include "records/Wire.h"
#include "rules/Colours.h"
#include "world/InGameManager.h"

void S02_NETWORK_OBJECT::R_GET_MAILBOX_INFO_OK(wire::WireReader& message) {
    message.Skip(4);
    const G_MEMBER_INFO& member = PACKET_TO_G_MEMBER_INFO(message);
    // The mailbox is replaced before the broadcast, so a listener that reads it finds the new
    // content.
    if (const engine::Ref<::InGameManager> play = ::InGameManager::Instance())
        play->MailBox = member.mMailboxInfo;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MAILINFO_OK);
}

void S02_NETWORK_OBJECT::R_MAILBOX_TO_INVENTORY_OK(wire::WireReader&) {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MAILBOX_INVENTORY_OK);
}

void S02_NETWORK_OBJECT::R_MAIL_REQ(wire::WireReader&) {
    Global().SHOW_MESSAGE_2(993520_text, Colours::White);
    T_GET_MAILBOX_INFO(false);
}
