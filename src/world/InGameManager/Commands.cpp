#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Settings.h"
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

Ref<PlayerActor> OwnInZone() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->mValidState ? own : nullptr;
}

/// The own character, unless it rides, which it is told.
Ref<PlayerActor> OnFoot() {
    const Ref<PlayerActor> own = OwnInZone();
    if (!own || !own->mVehicleActor)
        return own;
    Global().SHOW_MESSAGE_1(10182);
    return nullptr;
}

void Order(bool (PlayerActor::*order)()) {
    if (const Ref<PlayerActor> own = OnFoot())
        ((*own).*order)();
}

bool UseSkill(PlayerActor& own, int32_t skill) {
    return own.DO_SKILL(skill, true, false, 1);
}

} // namespace

void InGameManager::On_ACTIVE_NORMAL_ATK() {
    if (const Ref<PlayerActor> own = OwnInZone())
        own->DO_NORMAL_ATTACK(true, false);
}

void InGameManager::On_ACTIVE_SJUMP() {
    constexpr float patience = 0.5f;
    const Ref<PlayerActor> own = OnFoot();
    if (own && !own->DO_S_JUMP() && Network().CHECK_NETWORK_LOCK_FOR_ACTION())
        mJumpWish = patience;
}

void InGameManager::JumpWhenFree(float seconds) {
    if (mJumpWish <= 0)
        return;
    mJumpWish -= seconds;
    const Ref<PlayerActor> own = OwnPlayer();
    if (!Network().CHECK_NETWORK_LOCK_FOR_ACTION() && !own->mVehicleActor) {
        own->DO_S_JUMP();
        mJumpWish = 0;
    }
}

void InGameManager::On_ACTIVE_LJUMP() {
    if (const Ref<PlayerActor> own = OnFoot())
        UseSkill(*own, Data().GetJumpSkillIndex(own->AvatarInfo.mTribe[0]));
}

void InGameManager::On_ACTIVE_DICE() {
    Order(&PlayerActor::DO_DICE);
}

void InGameManager::On_ACTIVE_ITEM_PICKUP() {
    OnFoot();
}

void InGameManager::On_ACTIVE_GREET() {
    Order(&PlayerActor::DO_GREET);
}

void InGameManager::On_ACTIVE_CHARGESIGN() {
    Order(&PlayerActor::DO_CHARGESIGN);
}

void InGameManager::On_ACTIVE_CHEER() {
    Order(&PlayerActor::DO_CHEER);
}

void InGameManager::On_ACTIVE_SITDOWN() {
    Order(&PlayerActor::DO_SITDOWN_AND_STAND);
}

void InGameManager::On_ACTIVE_DRINK() {
    Order(&PlayerActor::DO_DRINK);
}

void InGameManager::On_ACTIVE_SKILL(int32_t currSkillIndex) {
    const Ref<PlayerActor> own = OwnInZone();
    if (!own)
        return;
    const S03_DATA_OBJECT& data = Data();
    const int32_t tribe = own->AvatarInfo.mTribe[0], weapon = own->AvatarInfo.mWeapon;
    if (currSkillIndex == data.GetRunSkillIndex(tribe)) {
        if (!OnFoot())
            return;
        mFAST_RUN_STATE = !mFAST_RUN_STATE;
        Settings().Set("IsRunState", int32_t(mFAST_RUN_STATE));
        BroadCastMessenger::Broadcast(BCMsgID::UI_FAST_RUN);
        return;
    }
    const bool wide = currSkillIndex == data.GetAttack03SkillIndex(tribe, weapon) ||
                      currSkillIndex == data.GetAttack08SkillIndex(tribe, weapon);
    if (!wide) {
        if (UseSkill(*own, currSkillIndex) && currSkillIndex != 20 && currSkillIndex != 39)
            UIInputTimer::CountAnew();
    } else if (own->mVehicleActor) {
        Global().SHOW_MESSAGE_1(10029);
    } else if (UtilitySetting::Check_SiegeZone()) {
        Global().SHOW_MESSAGE_1(10183);
    } else if (own->DO_REGION_ATTACK_SKILL(currSkillIndex)) {
        UIInputTimer::CountAnew();
    }
}

void InGameManager::SetAutoCombat(bool on) {
    mAUTO_COMBAT_STATE = on;
    Settings().Set("IsAutoState", int32_t(on));
}

void InGameManager::On_ACTIVE_AUTOCOMBAT() {
    const Ref<PlayerActor> own = OwnInZone();
    if (!own || !inputManager)
        return;
    const bool off = IsCao || pvpMode == PVPMODE::CAO || mAUTO_COMBAT_STATE;
    if (off || !own->IsInMatch()) {
        SetAutoCombat(!off);
        INITIALIZE_CURR_SET_TARGET();
    }
    if (mAUTO_COMBAT_STATE)
        own->mAUTO_HUNT_POST_COORD = own->GetCoord1();
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
    inputManager->IsPressAuto = false;
}

void InGameManager::On_ACTIVE_BUFFSKILL() {
    if (const Ref<PlayerActor> own = OwnInZone())
        UseSkill(*own, Data().GetWeaponBuffSkillIndex(own->AvatarInfo.mTribe[0], own->AvatarInfo.mWeapon));
}

void InGameManager::On_ACTIVE_HIGH_BUFFSKILL() {
    if (const Ref<PlayerActor> own = OwnInZone())
        UseSkill(*own, HighBuff);
}

void InGameManager::On_ACTIVE_CHARGINGSKILL() {
    if (const Ref<PlayerActor> own = OwnInZone())
        UseSkill(*own, Data().GetDamageSkillIndex(own->AvatarInfo.mTribe[0]));
}
