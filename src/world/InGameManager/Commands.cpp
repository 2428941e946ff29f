/*
 * Turns the player's button presses into calls on the own character. Most go through Order, which
 * runs them at once or keeps one in postponedOrder until FollowPostponedOrder, given the seconds
 * passed, finds the character free or the patience used up. OrderAtRest has a slot of its own,
 * orderAtRest, and waits without a limit. Dice, the run switch and auto combat act on the press
 * itself. What a postponed order depends on, such as tribe, weapon or mount, is looked up when it
 * runs, because it may have changed since the press.
 */
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/ui/AnswersClick.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CastleSiege.h"
#include "ui/hud/UIInputTimer.h"
#include "world/InGameManager.h"
#include "world/input/InputManager.h"

using namespace engine;

// What the action buttons order. The own character itself checks whether it can do so.

namespace {

constexpr int32_t HighBuff = 83; // a skill of all tribes

// Missing both without an own character and while its mValidState is off, so one test covers the
// two.
Ref<PlayerActor> OwnInZone() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->mValidState ? own : nullptr;
}

/// It takes the next order once its last action is answered and its weapon is in its place.
bool IsBusy(const PlayerActor& own) {
    // Of these two waits only the first uses up an order's patience; see FollowPostponedOrder.
    return Network().mWaitForActionPacket || PlayerAction::HandlesWeapon(own.AvatarInfo.mG_ACTION_INFO.mIndex);
}

bool TellsRider(const PlayerActor& own) {
    if (own.mVehicleActor)
        Global().SHOW_MESSAGE_1(10182);
    return bool(own.mVehicleActor);
}

/// Of those who ride, none comes.
auto OnFoot(bool (PlayerActor::*order)()) {
    // The member pointer is captured by value, so the order may outlive this call. Whether he
    // rides is asked when it runs: he may have mounted while it waited.
    return [order](PlayerActor& own) {
        if (!TellsRider(own))
            (own.*order)();
    };
}

bool UseSkill(PlayerActor& own, int32_t skill) {
    return own.DO_SKILL(skill, true, false, 1);
}

// The count starts anew only when the attack is accepted; a refusal by mount or siege zone leaves
// it running.
void StrikeAllAround(PlayerActor& own, int32_t skill) {
    if (own.mVehicleActor)
        Global().SHOW_MESSAGE_1(10029);
    else if (UtilitySetting::Check_SiegeZone())
        Global().SHOW_MESSAGE_1(10183);
    else if (own.DO_REGION_ATTACK_SKILL(skill))
        UIInputTimer::CountAnew();
}

void UseSkillOfBar(PlayerActor& own, int32_t skill) {
    const int32_t tribe = own.AvatarInfo.mTribe[0], weapon = own.AvatarInfo.mWeapon;
    if (skill == Data().GetAttack03SkillIndex(tribe, weapon) || skill == Data().GetAttack08SkillIndex(tribe, weapon))
        StrikeAllAround(own, skill);
    else if (UseSkill(own, skill) && skill != 20 && skill != 39)
        UIInputTimer::CountAnew();
}

} // namespace

// Patience matters only to an order that has to wait; one that can run now ignores it.
void InGameManager::Order(OrderToOwn order, float patience) {
    postponedOrder = nullptr; // the last press counts
    const Ref<PlayerActor> own = OwnInZone();
    if (!own)
        return;
    if (!IsBusy(*own))
        return order(*own);
    postponedOrder = std::move(order);
    orderPatience = patience;
}

void InGameManager::FollowPostponedOrder(float seconds) {
    if (!postponedOrder)
        return;
    // Time counts only while the server owes an answer, so a slow weapon never makes an order
    // late. A jump with patience 0.5 is late after two waiting frames of 0.25 seconds.
    if (Network().mWaitForActionPacket)
        orderPatience -= seconds;
    const bool late = orderPatience <= 0;
    if (!late && IsBusy(*OwnPlayer()))
        return;
    // Emptied before the call, so that an order which itself calls Order can postpone a new one
    // without it being wiped afterwards.
    const OrderToOwn order = std::exchange(postponedOrder, nullptr);
    if (late)
        Global().SHOW_MESSAGE_1(990204);
    else
        order(*OwnPlayer());
}

void InGameManager::OrderAtRest(std::function<void()> order) {
    orderAtRest = std::move(order); // the last press counts
    FollowOrderAtRest();
    if (orderAtRest)
        EndQuickPresses(PlaceOfClick()); // it asks the server as if the click had done so
}

void InGameManager::FollowOrderAtRest() {
    const Ref<PlayerActor> own = OwnPlayer();
    // IsDeed makes this stricter than IsBusy alone. The slot is emptied before the call, and
    // OrderAtRest reads from what is left in it whether the order still waits.
    if (orderAtRest && own && !IsBusy(*own) && !PlayerAction::IsDeed(own->AvatarInfo.mG_ACTION_INFO.mIndex))
        std::exchange(orderAtRest, nullptr)();
}

void InGameManager::On_ACTIVE_NORMAL_ATK() {
    Order([](PlayerActor& own) {
        if (own.DO_NORMAL_ATTACK(true, false))
            UIInputTimer::CountAnew();
    });
}

void InGameManager::On_ACTIVE_SJUMP() {
    Order(OnFoot(&PlayerActor::DO_S_JUMP), 0.5f);
}

void InGameManager::On_ACTIVE_LJUMP() {
    Order(
        [](PlayerActor& own) {
            if (!TellsRider(own))
                UseSkill(own, Data().GetJumpSkillIndex(own.AvatarInfo.mTribe[0]));
        },
        0.5f);
}

void InGameManager::On_ACTIVE_DICE() {
    const Ref<PlayerActor> own = OwnInZone();
    if (own && !TellsRider(*own))
        own->DO_DICE();
}

void InGameManager::On_ACTIVE_ITEM_PICKUP() {
    if (const Ref<PlayerActor> own = OwnInZone())
        TellsRider(*own);
}

void InGameManager::On_ACTIVE_GREET() {
    Order(OnFoot(&PlayerActor::DO_GREET));
}

void InGameManager::On_ACTIVE_CHARGESIGN() {
    Order(OnFoot(&PlayerActor::DO_CHARGESIGN));
}

void InGameManager::On_ACTIVE_CHEER() {
    Order(OnFoot(&PlayerActor::DO_CHEER));
}

void InGameManager::On_ACTIVE_SITDOWN() {
    Order(OnFoot(&PlayerActor::DO_SITDOWN_AND_STAND));
}

void InGameManager::On_ACTIVE_DRINK() {
    Order(OnFoot(&PlayerActor::DO_DRINK));
}

void InGameManager::On_ACTIVE_SKILL(int32_t currSkillIndex) {
    const Ref<PlayerActor> own = OwnInZone();
    if (!own)
        return;
    // Every other skill is an action and may have to wait; running is a mere switch and goes
    // through even while he is busy.
    if (currSkillIndex != Data().GetRunSkillIndex(own->AvatarInfo.mTribe[0]))
        return Order([=](PlayerActor& own) { UseSkillOfBar(own, currSkillIndex); });
    if (TellsRider(*own))
        return;
    mFAST_RUN_STATE = !mFAST_RUN_STATE;
    Settings().Set("IsRunState", int32_t(mFAST_RUN_STATE));
    BroadCastMessenger::Broadcast(BCMsgID::UI_FAST_RUN);
}

void InGameManager::SetAutoCombat(bool on) {
    mAUTO_COMBAT_STATE = on;
    Settings().Set("IsAutoState", int32_t(on));
}

void InGameManager::On_ACTIVE_AUTOCOMBAT() {
    const Ref<PlayerActor> own = OwnInZone();
    if (!own || !inputManager)
        return;
    // One of the three is enough to make the press mean off. With IsCao set and auto combat
    // already off, it stays off. A match only forbids switching on.
    const bool off = IsCao || pvpMode == PVPMODE::CAO || mAUTO_COMBAT_STATE;
    if (off || !own->IsInMatch()) {
        SetAutoCombat(!off);
        INITIALIZE_CURR_SET_TARGET();
    } else {
        Global().SHOW_MESSAGE_1(990560);
    }
    // True only when this press switched it on, since a state that was on before has just been
    // switched off.
    if (mAUTO_COMBAT_STATE) {
        own->mAUTO_HUNT_POST_COORD = own->GetCoord1();
        secondsToFind = 1; // he may have come just before the monsters
        if (own->AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::Sit)
            On_ACTIVE_SITDOWN(); // again: it stands up
    }
    // Sent after a refusal as well, when nothing has changed.
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
    inputManager->IsPressAuto = false;
}

void InGameManager::On_ACTIVE_BUFFSKILL() {
    Order([](PlayerActor& own) {
        UseSkill(own, Data().GetWeaponBuffSkillIndex(own.AvatarInfo.mTribe[0], own.AvatarInfo.mWeapon));
    });
}

void InGameManager::On_ACTIVE_HIGH_BUFFSKILL() {
    Order([](PlayerActor& own) { UseSkill(own, HighBuff); });
}

void InGameManager::On_ACTIVE_CHARGINGSKILL() {
    Order([](PlayerActor& own) { UseSkill(own, Data().GetDamageSkillIndex(own.AvatarInfo.mTribe[0])); });
}
