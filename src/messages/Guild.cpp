/*
 * Answers to guild requests become either a broadcast, which the guild windows can listen for, or
 * a text for the player. Nothing about the guild is stored here. Where a handler judges the
 * result, 0 is success, and other numbers are reasons for a failure, of which some are told and
 * others pass in silence. Some answers also call UncoverGuild, and they do so whatever the result
 * is.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/Wire.h"
#include "rules/Colours.h"
#include "ui/social/guild/GuildCover.h"

// What the player's requests about his guild have come to. What they change follows by itself.

namespace {

using Id = BCMsgID;

// Reading moves the message on, so each handler calls this once and keeps the number if it needs
// it again.
int32_t ReadResult(wire::WireReader& message) {
    return message.Read<int32_t>();
}

// The event is a template argument, so each handler names its own at compile time. Failures are
// dropped without a word; a handler that has to explain them reads the result itself.
template <auto success> void TellSuccess(wire::WireReader& message) {
    if (ReadResult(message) == 0)
        BroadCastMessenger::Broadcast(success);
}

/// For one result, or for all failures.
void TellFailure(wire::WireReader& message, int32_t text, int32_t only = 0) {
    const int32_t result = ReadResult(message);
    // With only left at 0, every result but 0 shows the text. With only = 2, a result of 1 stays
    // silent and just 2 shows it. As 0 stands for all failures, it can't be used to pick out
    // success.
    if (only == 0 ? result != 0 : result == only)
        Global().SHOW_MESSAGE_1(text);
}

} // namespace

void S02_NETWORK_OBJECT::R_GUILD_CREATE_OK(wire::WireReader& message) {
    // The place is the result less one: 1 and 2 show text 7, 3 and 4 show text 100662. A result of
    // 5 or more, or a negative one, lies outside the table and shows nothing.
    static constexpr int32_t texts[] = {7_text, 7_text, 100662_text, 100662_text};
    const int32_t result = ReadResult(message);
    if (result == 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_CREATE_SUCCESS);
    else if (result >= 1 && result <= int32_t(std::size(texts)))
        Global().SHOW_MESSAGE_2(texts[result - 1], Colours::White);
}

void S02_NETWORK_OBJECT::R_GUILD_SEARCH_OK(wire::WireReader& message) {
    // Both are read in this order, result first. The broadcast then takes them along whatever the
    // result is, so the listener has to tell success from failure.
    const auto result = ReadResult(message), found = message.Read<int32_t>();
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_SEARCH_RESULT, result, found);
}

void S02_NETWORK_OBJECT::R_GUILD_PERMIT_OK(wire::WireReader& message) {
    // This stands before the result is looked at, so that a refused request is uncovered as well.
    UncoverGuild();
    // Unlike the cancelling below, this passes failures on too, with the number for the listener
    // to judge.
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_JOINPERMIT, ReadResult(message));
}

void S02_NETWORK_OBJECT::R_GUILD_PERMIT_CANCEL_OK(wire::WireReader& message) {
    UncoverGuild();
    TellSuccess<Id::SERVER_R_GUILD_JOINPERMIT_CANCEL>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_PERMIT_ANSWER_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_PERMIT_ANSWER>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_LEAVE_OK(wire::WireReader& message) {
    // Kept in a variable, because both the broadcast and the choice of text depend on it.
    const bool left = ReadResult(message) == 0;
    if (left)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_CREATE_SUCCESS);
    // Leaving is answered with a text either way, 10314 for success and 10315 for any failure.
    Global().SHOW_MESSAGE_1(left ? 10314_text : 10315_text);
    UncoverGuild();
}

void S02_NETWORK_OBJECT::R_GUILD_BANISH_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_EXPEL_SUCCESS>(message);
    // TellSuccess returns normally after a failure too, so this is reached for every result.
    UncoverGuild();
}

void S02_NETWORK_OBJECT::R_GUILD_EXPAND_OK(wire::WireReader& message) {
    if (ReadResult(message) == 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_EXTEND_SUCCESS);
    else
        Global().SHOW_MESSAGE_1(10316);
}

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_MEMBER_SUCCESS>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_SAFE_MONEY_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_CONTRIBUTION_SUCCESS>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_GOLD_BOX_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_SIEGE_REWARD_GOLD_SUCCESS>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_SUMMON_ASK(wire::WireReader& message) {
    // This number is not judged here, not even for 0; it goes to the listeners as it came.
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_GUILD_SUMMON_ASK, message.Read<int32_t>());
}

// What members are and may

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_ROLE_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_MEMBER_ROLE_SUCCESS>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_POWER_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_MEMBER_POWER_SUCCESS>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_MEMBER_CALLNAME_OK(wire::WireReader& message) {
    // Results other than 0 and 1 have no event and are ignored.
    const int32_t result = ReadResult(message);
    if (result == 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_MEMBER_CALLNAME_SUCCESS);
    else if (result == 1)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_MEMBER_CALLNAME_FAIL);
}

void S02_NETWORK_OBJECT::R_GUILD_DELEGATION_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_MASTER_DELEGATION_SUCCESS>(message);
}

// Wars

void S02_NETWORK_OBJECT::R_GUILD_WAR_ASK_OK(wire::WireReader& message) {
    TellFailure(message, 10317);
}

void S02_NETWORK_OBJECT::R_GUILD_WAR_ANSWER_OK(wire::WireReader& message) {
    constexpr int32_t tooMany = 2;
    // Only this one failure is told to the player, the others end silently.
    TellFailure(message, 10318, tooMany);
}

// Alliances

void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_ASK_OK(wire::WireReader& message) {
    const int32_t result = ReadResult(message);
    // Of the failures, only 2 has a text; 1 is passed over here, unlike in
    // R_GUILD_ALLIANCE_BREAK_OK.
    if (result == 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_ALLIANCE_ASK_SUCCESS);
    else if (result == 2)
        Global().SHOW_MESSAGE_1(10319);
}

void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_CANCEL_OK(wire::WireReader& message) {
    TellSuccess<Id::SERVER_R_GUILD_ALLIANCE_CANCEL_SUCCESS>(message);
}

void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_ANSWER_OK(wire::WireReader& message) {
    // Both 0 and 1 are regular outcomes here, an alliance accepted and one turned down, and each
    // has its event. TellSuccess would lose the second.
    const int32_t result = ReadResult(message);
    if (result == 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_ALLIANCE_ACCEPT_SUCCESS);
    else if (result == 1)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_ALLIANCE_NOT_ACCEPT_SUCCESS);
}

void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_BREAK_OK(wire::WireReader& message) {
    // Here it is 1 that has a text, and any other failure is silent.
    const int32_t result = ReadResult(message);
    if (result == 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_ALLIANCE_BREAK_SUCCESS);
    else if (result == 1)
        Global().SHOW_MESSAGE_1(10320);
}

// These end the wait alone, whatever they say. No screen shows what the guild has in store.

void S02_NETWORK_OBJECT::R_GUILD_WAR_CANCEL_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_WAR_YIELD_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_NOTICE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_NOTICE_UNICODE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_RAID_START_OK(wire::WireReader&) {}

// Nothing is read from the message, so its content is dropped.
void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_INFO(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_FREE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_EXPAND_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_FROM_INVENTORY_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_TO_INVENTORY_OK(wire::WireReader&) {}
