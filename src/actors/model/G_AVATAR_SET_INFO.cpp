/*
 * Counts the worn pieces of one item set and derives its stats and its special effect from that
 * count. The stats are cached: changing the amount does not refresh them, so Get_AppliedSetEffect
 * has to run before Get_SetStatList gives those of a new amount above zero.
 */
#include "rules/G_AVATAR_SET_INFO.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "data/ITEM_SET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "world/InGameManager.h"

G_AVATAR_SET_INFO::G_AVATAR_SET_INFO(int32_t tSetKey, int32_t tSetAmount, int32_t tSetEffect)
    : mSetKey(tSetKey), mSetAmount(tSetAmount), mSetEffect(tSetEffect), setInfoChange(true) {
    Get_SetStatList();
}

void G_AVATAR_SET_INFO::IncreaseAmount() {
    mSetAmount = std::min(mSetAmount + 1, ITEM_SET_DATA::Levels);
}

void G_AVATAR_SET_INFO::DecreaseAmount() {
    mSetAmount = std::max(mSetAmount - 1, 0);
}

const std::vector<SStatContainer>& G_AVATAR_SET_INFO::Get_SetStatList() {
    if (mSetKey == 0 || mSetAmount == 0) {
        setStatList.clear();
    } else if (setInfoChange) {
        const auto& levels = Data().mITEM_SET_INFO.Get(mSetKey).setEffectRealStat;
        // Levels count from zero: three pieces look up key 2, and an amount without an entry gives
        // no stats.
        const auto level = levels.find(mSetAmount - 1);
        setStatList = level == levels.end() ? std::vector<SStatContainer>() : level->second;
    }
    setInfoChange = false;
    return setStatList;
}

int32_t G_AVATAR_SET_INFO::Get_AppliedSetEffect(PlayerActor& avatar, bool inViewChange) {
    constexpr int32_t WarHorse = S15_GAME_DEF::SETEFFECTKEY_HELLHORSE_12264;
    const int32_t before = mSetEffect;
    setInfoChange = true;
    mSetEffect = Data().mITEM_SET_INFO.Get(mSetKey).Get_SpecialOptionsFromSetEquipAmount(mSetAmount);
    // True only when this one effect comes or goes; a change between two others leaves the slot
    // alone.
    if (inViewChange && (before == WarHorse) != (mSetEffect == WarHorse)) {
        avatar.ResetForceEquipment(S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL);
        if (InGameManager::OwnPlayer() == avatar)
            BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
    }
    return mSetEffect;
}
