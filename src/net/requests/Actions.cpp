/*
 * Sends what the player's avatar does: moving, acting, hitting, reviving and changing state. Each
 * method describes its request to Send and lists the fields after it in wire order. Requests with
 * an answer name the locks they take in .sets; those without one take none, since no message would
 * free them. A is what ties the movement requests together: while an action or a revival is
 * unanswered, coordinates are held back as well.
 */
#include "net/Request.h"
#include "records/ITEM_FACTOR.h"

// Thirteen numbers of four bytes go out, 52 bytes of fields. Being both refused by A and setting
// it, an action keeps the next one back until message 15 has come.
int32_t S02_NETWORK_OBJECT::T_G_ACTION_INFO_1(int32_t tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y,
                                              float tCoord_1_Z, float tCoord_2_X, float tCoord_2_Y, float tCoord_2_Z,
                                              float tSpeed, int32_t tSkillIndex, int32_t tTargetObjectSort,
                                              int32_t tTargetObjectServerIndex, int32_t tTargetObjectUniqueNumber) {
    return Send({.name = "T_G_ACTION_INFO_1", .id = 7, .answer = 15, .refusesWhile = A, .sets = A, .repeats = true},
                tIndex, tFront, tCoord_1_X, tCoord_1_Y, tCoord_1_Z, tCoord_2_X, tCoord_2_Y, tCoord_2_Z, tSpeed,
                tSkillIndex, tTargetObjectSort, tTargetObjectServerIndex, tTargetObjectUniqueNumber);
}

// Expects no answer, so it sets no lock, but it still gives way to the A of an unanswered
// T_G_ACTION_INFO_1.
int32_t S02_NETWORK_OBJECT::T_G_ACTION_INFO_2(int32_t tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y,
                                              float tCoord_1_Z) {
    return Send({.name = "T_G_ACTION_INFO_2", .id = 8, .refusesWhile = A}, tIndex, tFront, tCoord_1_X, tCoord_1_Y,
                tCoord_1_Z);
}

int32_t S02_NETWORK_OBJECT::T_COORD(float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z) {
    return Send({.name = "T_COORD", .id = 9, .refusesWhile = A}, tCoord_1_X, tCoord_1_Y, tCoord_1_Z);
}

// Looks at P and not at A, so a hit can go out while the action it belongs to is still unanswered.
int32_t S02_NETWORK_OBJECT::T_HIT(int32_t tHitState, float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z,
                                  int32_t tOtherObjectSort, int32_t tOtherObjectIndex, int32_t tOtherUniqueNumber,
                                  int32_t tHitActionIndex, int32_t tHitSkillIndex) {
    return Send({.name = "T_HIT", .id = 10, .refusesWhile = P, .waits = Waits::InTurn}, tHitState, tCoord_1_X,
                tCoord_1_Y, tCoord_1_Z, tOtherObjectSort, tOtherObjectIndex, tOtherUniqueNumber, tHitActionIndex,
                tHitSkillIndex);
}

// Shares answer 15 with T_G_ACTION_INFO_1, and A with it, so the two are not under way together.
int32_t S02_NETWORK_OBJECT::T_REVIVE(int32_t tUseItemSort) {
    const int32_t sent =
        Send({.name = "T_REVIVE", .id = 11, .answer = 15, .refusesWhile = P | A, .sets = A}, tUseItemSort);
    // Only a nonzero return from Send closes the death window and empties the list; after a zero
    // both stay as they were.
    if (sent) {
        CloseDeath();
        LoseItemFactors.clear();
    }
    return sent;
}

// Sets I, which also holds back T_GM_STATE until answer 32 has come.
int32_t S02_NETWORK_OBJECT::T_OUTLAW_STATE(int32_t tOutlawState) {
    return Send(
        {.name = "T_OUTLAW_STATE", .id = 14, .answer = 32, .refusesWhile = P | I, .sets = I, .waits = Waits::Newest},
        tOutlawState);
}

int32_t S02_NETWORK_OBJECT::T_INVALID_COORD() {
    return Send({.name = "T_INVALID_COORD", .id = 91, .refusesWhile = A});
}

int32_t S02_NETWORK_OBJECT::T_GM_STATE(int32_t tState) {
    return Send({.name = "T_GM_STATE", .id = 105, .answer = 174, .refusesWhile = P | I, .sets = I}, tState);
}

int32_t S02_NETWORK_OBJECT::T_MINI_GAME_DICE() {
    return Send({.name = "T_MINI_GAME_DICE", .id = 114, .refusesWhile = P});
}
