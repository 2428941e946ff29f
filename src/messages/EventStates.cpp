/*
 * Numbers are taken off each message in the order in which they lie there. What has to last goes
 * into the own character or the global object, and the screens hear of it afterwards, by broadcast
 * or by a call on a window, so that they find the new value when they look. Dice and boss damage
 * are handed straight on and not kept here. Windows and managers may be absent, and then only the
 * display is left out.
 */
#include "messages/EventStates.h"

#include "core/BroadCastMessenger.h"
#include "messages/Objects.h"
#include "messages/world_state/Raids.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"

// What events and wars give the own character, and the damage that it does to their bosses.

void TakeImproveEvent(wire::WireReader& message) {
    // These four bytes are passed over unread, for the time lies behind them.
    message.Skip(4);
    message(Global().mSuperImproveEventTime);
    BroadCastMessenger::Broadcast(BCMsgID::SUPER_IMPROVE_EVENT);
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->Check_SuperImproveEvent();
}

void S02_NETWORK_OBJECT::R_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER(wire::WireReader& message) {
    TakeImproveEvent(message);
    if (Global().Check_Tribe_Town_Zone())
        T_GET_TRIBE_4_INFO_BY_ONE_USER();
}

void S02_NETWORK_OBJECT::R_CONTRIBUTION_INFO(wire::WireReader& message) {
    message(OwnCharacter().mContributionPoint);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_CONTRIBUTION_INFO);
}

void S02_NETWORK_OBJECT::R_LOW_LEVEL_DOUBLE_TIME_INFO(wire::WireReader& message) {
    // The message names a field by a number that starts at 1: number 3 takes times[2], which is
    // mLowLevelDoubleTime_3. Numbers such as 0 or 7 have no field and change nothing.
    static constexpr int32_t G_AVATAR_INFO::*times[] = {
        &G_AVATAR_INFO::mLowLevelDoubleTime,   &G_AVATAR_INFO::mLowLevelDoubleTime_2,
        &G_AVATAR_INFO::mLowLevelDoubleTime_3, &G_AVATAR_INFO::mLowLevelDoubleTime_4,
        &G_AVATAR_INFO::mLowLevelDoubleTime_5, &G_AVATAR_INFO::mLowLevelDoubleTime_6};
    const auto number = message.Read<int32_t>(), time = message.Read<int32_t>();
    if (number >= 1 && number <= int32_t(std::size(times)))
        OwnCharacter().*times[number - 1] = time;
}

void S02_NETWORK_OBJECT::R_WAR_DAMAGE_POINT_INFO(wire::WireReader& message) {
    message(OwnCharacter().mWarDamagePoint);
}

void S02_NETWORK_OBJECT::R_LEVEL_EVENT_POINT_INFO(wire::WireReader& message) {
    message(OwnCharacter().mLevelEventPoint);
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_AMOUNT_EVENT_POINT);
}

void S02_NETWORK_OBJECT::R_MINI_GAME_DICE(wire::WireReader& message) {
    const ObjectId player = ReadId(message);
    const auto first = message.Read<int32_t>(), second = message.Read<int32_t>();
    if (const Ref<::InGameManager> play = ::InGameManager::Instance())
        play->DiceMiniGame(player.index, player.unique, {first, second});
}

// The damage to bosses

void S02_NETWORK_OBJECT::R_WAR_DAMAGE_POINT_INFO_ZONE_046_TYPE_OK(wire::WireReader& message) {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ANIMAL_SOUL_BOSS_DAMAGE_CHECK, message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_WAR_DAMAGE_POINT_INFO_ZONE_022_TYPE_OK(wire::WireReader& message) {
    const auto [area, damage, boss] = ReadNumbers<3>(message);
    // The message is read in full before this, so a missing bar or a refused damage costs only the
    // display.
    if (const Ref<UIRaidBossStausBar> bar = RaidBar(); bar && AreCounts({damage}, "the damage to a boss"))
        bar->SetFieldRaidDmgScore(area, damage, boss);
}

void S02_NETWORK_OBJECT::R_WAR_DAMAGE_POINT_INFO_ZONE_TYPE(wire::WireReader& message) {
    // Behind four more bytes come the same three numbers, in the same order, as the handler called
    // next expects.
    message.Skip(4);
    R_WAR_DAMAGE_POINT_INFO_ZONE_022_TYPE_OK(message);
}

void S02_NETWORK_OBJECT::R_WAR_DAMAGE_POINT_INFO_ZONE_044_TYPE(wire::WireReader& message) {
    R_WAR_DAMAGE_POINT_INFO_ZONE_022_TYPE_OK(message);
}

void S02_NETWORK_OBJECT::R_WAR_DAMAGE_POINT_INFO_YEAR_ZONE_TYPE(wire::WireReader& message) {
    R_WAR_DAMAGE_POINT_INFO_ZONE_022_TYPE_OK(message);
}
