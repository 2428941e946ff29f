/*
 * Chooses which of the two hot keys to drink from, and drinks by itself when life or mana falls
 * below the ratio kept with the character. Keys are 0 and 1 here, with -1 for none.
 * CheckLifeAutoDrinkPotion joins the choice to the network request, while GetNextManaSize
 * foretells the mana after a drink.
 */
#include "actors/effects/EffectKind.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/Items.h"
#include "data/PotionKind.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "ui/contents/battlefield/BattleFieldParty.h"

using namespace engine;

// The potions on the two hot keys. The player lays out a life potion on the first and a mana potion on the second,
// but may do otherwise.

namespace {

/// 0 as well when the last one has been drunk: the key keeps its kind.
int32_t ItemOn(int32_t key) {
    const int32_t item = UtilitySetting::GET_CURRENT_AVATAR().mItemHotkeyInfo[key];
    return UtilitySetting::Get_inventoryItemTotalAmount(item) > 0 ? item : 0;
}

bool HoldsLifePotion(int32_t key) {
    return PotionKind::GivesLife(ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(ItemOn(key)));
}

bool HoldsManaPotion(int32_t key) {
    return PotionKind::GivesMana(ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(ItemOn(key)));
}

int32_t PriceOn(int32_t key) {
    return ItemTable().GET_BUY_COST_WITH_ITEM_DATA(ItemOn(key));
}

/// Of the greatest and the present value.
bool IsBelow(const Array<int32_t>& info, int32_t percent) {
    // Widened to 64 bits so that the product cannot overflow. The quotient is cut to a whole
    // number: of 1000, 299 gives 29 and is below 30, while 300 is not. With a greatest value of 0
    // nothing counts as below.
    return info[0] > 0 && int64_t(info[1]) * 100 / info[0] < percent;
}

void DrinkFrom(int32_t key, int32_t sound) {
    // The request counts the keys from 1.
    if (key != -1 && Network().T_USE_ITEM_HOTKEY(key + 1) == 1)
        Global().PLAY_UI_EFFECT_SOUND(sound);
}

} // namespace

int32_t PlayerActor::GetUseLifePotionSlotIndex() const {
    return !IsOwn() ? -1 : HoldsLifePotion(0) ? 0 : HoldsLifePotion(1) ? 1 : -1;
}

int32_t PlayerActor::GetUseManaPotionSlotIndex() const {
    if (!IsOwn() || manaBanLeft > 0)
        return -1;
    const bool first = HoldsManaPotion(0), second = HoldsManaPotion(1);
    // Of two mana potions the cheaper goes first, and at equal prices the one on the first key.
    if (first && second)
        return PriceOn(1) < PriceOn(0) ? 1 : 0;
    return first ? 0 : second ? 1 : -1;
}

int32_t PlayerActor::GetNextManaSize(int32_t tSlotIndex) const {
    if (!IsOwn())
        return 0;
    const int32_t most = AvatarInfo.mManaInfo[0], present = AvatarInfo.mManaInfo[1];
    if (tSlotIndex < 0 || tSlotIndex > 1 || !HoldsManaPotion(tSlotIndex))
        return present;
    const int64_t amount = ItemTable().GET_POTION_TYPE_2_WITH_ITEM_DATA(ItemOn(tSlotIndex));
    const bool percent = ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(ItemOn(tSlotIndex)) == PotionKind::Mana;
    // With 500 of 2000 mana, an amount of 30 gives 1100 as a percentage and 530 as a plain number;
    // the greatest mana is the limit.
    return int32_t(std::min<int64_t>(most, present + (percent ? most * amount / 100 : amount)));
}

void PlayerActor::CheckLifeAutoDrinkPotion() {
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1 || IsLJumping() || UtilitySetting::IsHeldInPlace() ||
        UtilitySetting::BattleFieledNotUseLifePotion())
        return;
    const G_AVATAR_INFO& character = UtilitySetting::GET_CURRENT_AVATAR();
    // The locked action and the cool time hold back life potions only; the mana test below is not
    // bound by them.
    const bool locked = PlayerAction::IsLocked(AvatarInfo.mG_ACTION_INFO.mIndex);
    if (!locked && mPostTimeForLifeCoolTime <= 0 && ItemOn(0) != 0 &&
        IsBelow(AvatarInfo.mLifeInfo, character.mAutoRecoveryLifeRatio))
        DrinkFrom(GetUseLifePotionSlotIndex(), 88_sound);
    if (ItemOn(1) != 0 && IsBelow(AvatarInfo.mManaInfo, character.mAutoRecoveryManaRatio))
        DrinkFrom(GetUseManaPotionSlotIndex(), 89_sound);
}

void PlayerActor::LevelUpAndDown(int32_t type) {
    CreateEffect(type == 0 ? EffectKind::LevelUp : EffectKind::LevelKept, 0, 0);
}
