#pragma once

#include "engine/Engine.h"

#include <map>
#include <string>
#include <vector>

class PlayerActor;
enum class E_STAT_TYPE : int32_t;
struct G_AVATAR_INFO;
struct G_AVATAR_SET_INFO;
struct G_OBJECT_FOR_AVATAR;
struct ITEM_FACTOR;

/// Rules of a character's look, tribe and relations. `Avatar` is either the own character's record or that of
/// a player in the zone; include the header of the one that you ask about.
class AVATAR_EXTENSIONS {
public:
    // The tribe 1 to 4 that it was created in, then whether it has left it and is a vagabond

    static int32_t GetTribe(const Array<int32_t>& mTribe, int32_t WantVagabond) { return mTribe[WantVagabond]; }
    template <class Avatar> static int32_t GetTribe0(const Avatar& avatar) { return avatar.mTribe[0]; }
    template <class Avatar> static int32_t GetTribe_Origin(const Avatar& avatar) { return avatar.mTribe[0]; }
    template <class Avatar> static int32_t GetTribe1(const Avatar& avatar) { return avatar.mTribe[1]; }

    /// The tribe that others see: 4 for vagabonds, and in a battle field the same for all.
    static int32_t GetTribe_Look(int32_t tribe0, int32_t tribe1);
    static int32_t GetTribe_Look(const G_OBJECT_FOR_AVATAR& avatar);
    /// The own record knows no battle field.
    static int32_t GetTribe_Look(const G_AVATAR_INFO& avatar);
    static int32_t GetTribe_Look(); // of the character in play
    template <class Avatar> static bool CheckVagabond(const Avatar& avatar) { return GetTribe_Look(avatar) == 4; }
    static const char* GetTribeHexColorCode(int32_t tribe0, int32_t tribe1);

    /// Whether the own character may become a vagabond.
    static bool IsVagobondQuestEnable();
    /// Whether the own character may see what another one is and wears.
    static bool CanViewVagabondUserInfo(const PlayerActor& targetActor);

    // States

    template <class Avatar> static bool Check_isGM(const Avatar& avatar) { return avatar.mGMState != 0; }
    template <class Avatar> static bool Check_EnoughGold(const Avatar& avatar, int32_t requireGold) {
        return avatar.mGoldMoney >= requireGold;
    }
    template <class Avatar> static bool Check_LevelLimit(const Avatar& avatar, int32_t levelLimit) {
        return avatar.mLevel >= levelLimit;
    }
    template <class Avatar> static int32_t Get_GuildRole(const Avatar& avatar) { return avatar.mGuildMemberRole; }
    template <class Avatar> static int32_t Get_SoulAnimalHatchingSlotLength(const Avatar& avatar) {
        return avatar.mEggInfoSize;
    }
    template <class Avatar> static int32_t Get_SoulAnimalHatchingEggIndex(const Avatar& avatar, int32_t slotIndex) {
        return avatar.mEggInfo(slotIndex, 0);
    }
    template <class Avatar> static int32_t Get_SoulAnimalHatchingTime(const Avatar& avatar, int32_t slotIndex) {
        return avatar.mEggInfo(slotIndex, 1);
    }
    template <class Avatar> static bool CheckRidingAnimal(const Avatar& avatar) {
        return avatar.mAnimalSummonState != 0;
    }
    template <class Avatar> static bool CheckRidingWarhorse(const Avatar& avatar) {
        return avatar.mAnimalSummonState == 2;
    }

    // What it shows

    template <class Avatar> static bool CheckShowCostume(const Avatar& avatar) { return avatar.mCostumeViewState == 1; }
    template <class Avatar> static bool CheckShowBattleFieldTopRankCostume(const Avatar& avatar) {
        return avatar.mBattleRoyalRankRewardEffectViewState == 1;
    }
    template <class Avatar> static bool CheckViewCastleCostume(const Avatar& avatar) {
        return avatar.mCastleCostumeState == 1 && avatar.mCastleCostumeViewState == 0;
    }
    template <class Avatar> static bool CheckShowEventCostume(const Avatar& avatar) {
        return IsEventCostume(avatar.mEquipInfo);
    }
    /// Whether a vagabond's event costume covers his hat.
    template <class Avatar> static bool CheckShowHatDeco1(const Avatar& avatar) {
        return CheckShowHatDeco1(CheckVagabond(avatar), avatar.mEquipInfo);
    }
    static bool CheckShowHatDeco1(bool vagabond, const Array<ITEM_FACTOR>& mEquipInfo);
    template <class Avatar> static int32_t GetDeco1HatModel(const Avatar& avatar) {
        return GetDeco1HatModel(CheckVagabond(avatar), avatar.mEquipInfo);
    }
    static int32_t GetDeco1HatModel(bool vagabond, const Array<ITEM_FACTOR>& mEquipInfo);
    /// The item that its weapon looks like.
    template <class Avatar> static int32_t GetAdjWeapon_ItemIndex(const Avatar& avatar) {
        return WeaponItem(avatar.mWeaponCostumeState, avatar.mEquipInfo);
    }
    template <class Avatar> static int32_t GetAdjWeapon_ModelIndex(const Avatar& avatar) {
        return WeaponModel(CheckShowCostume(avatar) && !CheckViewCastleCostume(avatar), avatar.mEquipInfo);
    }
    /// The item in an equipment slot as others see it; 0 when there is none or no such slot.
    template <class Avatar>
    static int32_t GetEquipmentItemNumberWithAvatarData(int32_t lookPart, const Avatar& avatar) {
        return GetEquipmentItemNumberWithAvatarData(lookPart, CheckVagabond(avatar), avatar.mEquipInfo);
    }
    static int32_t GetEquipmentItemNumberWithAvatarData(int32_t lookPart, bool vagabond,
                                                        const Array<ITEM_FACTOR>& mEquipInfo);

    // Item sets. Include G_AVATAR_SET_INFO.h.

    /// Those that it wears, in the order of its equipment.
    template <class Avatar> static std::vector<G_AVATAR_SET_INFO> Get_AvatarSetInfo(const Avatar& avatar) {
        return Get_AvatarSetInfo(avatar.mEquipInfo);
    }
    static std::vector<G_AVATAR_SET_INFO> Get_AvatarSetInfo(const Array<ITEM_FACTOR>& equipments);
    /// What they add to each stat together.
    template <class Avatar> static std::map<E_STAT_TYPE, int32_t> Get_AvatarTotalSetStatInfo(const Avatar& avatar) {
        return Get_AvatarTotalSetStatInfo(avatar.mEquipInfo);
    }
    static std::map<E_STAT_TYPE, int32_t> Get_AvatarTotalSetStatInfo(const Array<ITEM_FACTOR>& equipments);
    /// The place of a set in a list, which takes a free one when it has none yet; -1 when all are taken.
    static int32_t Get_SetIndex(Array<G_AVATAR_SET_INFO>& setList, int32_t setEffectKey);

private:
    static bool IsEventCostume(const Array<ITEM_FACTOR>& equipment);
    static int32_t WeaponItem(int32_t costume, const Array<ITEM_FACTOR>& equipment);
    static int32_t WeaponModel(bool costumeShows, const Array<ITEM_FACTOR>& equipment);
};
