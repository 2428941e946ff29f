/*
 * Starts the own character's gestures, its jump and the dice game. Gestures and jump share one
 * path: Perform checks that a command is possible now, builds the next action and hands it to Ask,
 * whose answer goes back to the caller. The dice game goes straight to the network instead and
 * then bars itself through rollDice.
 */
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

bool PlayerActor::DO_S_JUMP() {
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const bool runs = PlayerAction::IsRun(action) || action == PlayerAction::RunFast;
    return Perform(PlayerAction::Jump, runs ? RunSpeed() : 0);
}

bool PlayerActor::DO_SITDOWN_AND_STAND() {
    return Perform(AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::Sit ? 44 : 42);
}

bool PlayerActor::DO_GREET() {
    return Perform(45);
}

bool PlayerActor::DO_CHARGESIGN() {
    return Perform(46);
}

bool PlayerActor::DO_CHEER() {
    return Perform(47);
}

bool PlayerActor::DO_DRINK() {
    return Perform(40);
}

bool PlayerActor::Perform(int32_t action, float speed) {
    if (mVehicleActor || !CHECK_ACTION_COMMAND_POSSIBLE(true))
        return false;
    G_ACTION_INFO next = Next(action, speed);
    // Start and destination coincide, so the action leads nowhere. Clone gives mCoord_2 an array
    // of its own.
    next.mCoord_2 = next.mCoord_1.Clone();
    return Ask(next);
}

bool PlayerActor::DO_DICE() {
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1)
        return false;
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const auto within = [&](int32_t first, int32_t last) { return action >= first && action <= last; };
    S01_GLOBAL_OBJECT& global = Global();
    if (within(51, 55) || within(58, 60) || within(96, 99) || within(109, 111) || within(113, 114)) {
        global.SHOW_MESSAGE_1(10827);
        return false;
    }
    if (rollDice) {
        global.SHOW_MESSAGE_1(12047);
        return false;
    }
    if (mVehicleActor)
        return false;
    if (Network().T_MINI_GAME_DICE() != 1)
        return false;
    // Set after the network call has succeeded, so a refused roll can be tried again at once.
    // CanRoll is due 5.5 seconds later.
    rollDice = true;
    CallLater(&PlayerActor::CanRoll, 5.5f);
    return true;
}
