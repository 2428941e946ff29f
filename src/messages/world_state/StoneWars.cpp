/*
 * Gives the table for change kinds 30 to 42: up to 36 for the monsters' stone, from 37 for the
 * tribes' stones. Each row copies the fields of its own war from the sent record into the live
 * one; some then show a popup or raise an event for the start or the end. No row tests whom it
 * concerns, so the character's place plays no part.
 */
#include "messages/world_state/WorldKind.h"
#include "rules/TribeZones.h"

// The wars for the monsters' stone and for the tribes' stones. Everybody hears of them.

namespace {

using Id = BCMsgID;
using World = G_WORLD_INFO;

// The whole record is sent, but these five fields alone are taken over, so kind 30 leaves the
// tribes' stones as they were.
void TakeMonsterStone(G_WORLD_INFO& world, const WorldChange& change) {
    CopyFields(world, change.sent, &World::mMonsterStone, &World::mMonsterStoneWarState, &World::mMonsterStoneWarTime_1,
               &World::mMonsterStoneWarTime_2, &World::mMonsterStoneWarRewardTime);
}

void TakeTribeStones(G_WORLD_INFO& world, const WorldChange& change) {
    CopyFields(world, change.sent, &World::mTribeStone_1, &World::mTribeStone_2, &World::mTribeStone_3,
               &World::mTribeStone_4, &World::mTribeStoneWarState, &World::mTribeStoneWarTime_1,
               &World::mTribeStoneWarTime_2, &World::mTribeStoneWarRewardTime);
}

void TellWhereItLies(const WorldChange& change) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(
        20, UtilitySetting::GetTransferMonsterStoneZoneName(change.sent.mMonsterStone, false));
}

// The field that names a zone in kind 32 is read as a tribe here, in kind 35.
void TellHolder(const WorldChange& change) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(23, UtilitySetting::GetTribeName(change.sent.mMonsterStone, false));
}

void TellTime(const WorldChange& change) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(24, change.sent.mTribeStoneWarTime_1);
}

// Kinds 39 and 40 share a row, as both just update the state.
constexpr WorldKind Kinds[] = {
    {30, 30, TakeMonsterStone, Everybody, InOrder<Notify<19_notice>, Raise<Id::SERVER_R_MONSTER_STONE_WAR_START>>},
    {31, 31, TakeMonsterStone},
    {32, 32, TakeMonsterStone, Everybody, InOrder<TellWhereItLies, Notify<21_notice>>},
    {33, 33, TakeMonsterStone},
    {34, 34, TakeMonsterStone, Everybody, InOrder<Notify<22_notice>, Raise<Id::SERVER_R_MONSTER_STONE_WAR_END>>},
    {35, 35, TakeMonsterStone, Everybody, InOrder<TellHolder, Raise<Id::SERVER_R_MONSTER_STONE_WAR_END>>},
    {36, 36, TakeMonsterStone},
    {37, 37, TakeTribeStones, Everybody, TellTime},
    {38, 38, TakeTribeStones, Everybody, InOrder<Notify<25_notice>, Raise<Id::SERVER_R_TRIBE_STONE_WAR_START>>},
    {39, 40, TakeTribeStones},
    {41, 41, TakeTribeStones, Everybody, InOrder<Notify<26_notice>, Raise<Id::SERVER_R_TRIBE_STONE_WAR_END>>},
    {42, 42, TakeTribeStones},
};

} // namespace

std::span<const WorldKind> StoneWarKinds() {
    return Kinds;
}
