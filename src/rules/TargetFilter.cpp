/*
 * Decides which tribes' players can be targeted and whether the own character may attack a
 * summoned monster. The filter is a set of tribe bits kept in the settings, read again for each
 * check, so a change holds at once. The monster check tests the weapon and then the summoner's
 * sharing, and tells the player why an attack is refused.
 */
#include "rules/TargetFilter.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_PARTY_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"

#include <algorithm>

using namespace engine;

namespace {

/// Each character of each server has its own.
std::string FilterKey() {
    return Format("{0} {1}", Global().SelectRealServerNumber, UtilitySetting::CURR_AVATAR_INDEX);
}

// It returns false so that callers can show the message and refuse in one expression.
bool Refuse(int32_t text) {
    Global().SHOW_MESSAGE_1(text);
    return false;
}

/// Without a weapon in the monster's list, any will do.
bool WeaponHurts(int32_t monster) {
    const auto& weapons = Data().GetMonsterWeapon(monster);
    const int32_t weapon = UtilitySetting::GET_CURRENT_AVATAR().mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex;
    // Entries of 0 or less are blanks; a list of nothing else sets no condition.
    return std::ranges::none_of(weapons, [](int32_t each) { return each > 0; }) ||
           (weapon > 0 && std::ranges::count(weapons, weapon) > 0);
}

/// Whether the one who summoned it shares the monster with the own character.
bool IsShared(const G_OBJECT_FOR_MONSTER& monster) {
    const S01_GLOBAL_OBJECT& global = Global();
    const std::string& summoner = monster.mItemSummonAvatarName;
    // The own name is compared apart from the lists, so a summoner without a party or guild still
    // reaches the monster.
    const bool own = summoner == UtilitySetting::GET_CURRENT_AVATAR().mAvatarName;
    switch (monster.mItemSummonType) {
    case 1:
        return own;
    case 2:
        return own || std::ranges::count(global.mG_PARTY_INFO.mMemberName, summoner) > 0;
    case 3:
        return own || std::ranges::count(global.mG_GUILD_INFO.mMemberName, summoner) > 0;
    }
    // A type outside 0 to 4 is shared with nobody, not even the summoner.
    return monster.mItemSummonType == 0 || monster.mItemSummonType == 4; // everybody's
}

} // namespace

int32_t UtilitySetting::TargetFilter() {
    return Settings().Int(FilterKey(), TargetFilter_ALL);
}

void UtilitySetting::SetTargetFilter(int32_t value) {
    const int32_t before = TargetFilter();
    // A bit that is set is cleared and one that is not is added. ALL is no toggle: choosing it
    // again keeps everything on.
    int32_t filter = (before & value) != 0 ? before & ~value : before | value;
    if (value == TargetFilter_ALL)
        filter = TargetFilter_ALL;
    // A choice that would leave no tribe is dropped, and the stored filter stays.
    if (HasTargetTribe(filter))
        Settings().Set(FilterKey(), filter);
}

bool UtilitySetting::HasTargetTribe(int32_t editedFlagValue) {
    // The vagabonds' bit suffices alone only while content 404 is active.
    return (editedFlagValue & (TargetFilter_JeonPa | TargetFilter_SaPa | TargetFilter_MagyoPa)) != 0 ||
           ((editedFlagValue & TargetFilter_Vagabond) != 0 && Data().GET_CONTENTS_ACTIVE_DATA(404));
}

bool UtilitySetting::Check_TargetTribeFilter(int32_t targetFlag) {
    return (targetFlag & TargetFilter()) != 0;
}

bool UtilitySetting::Check_CanTargetTribe(const G_OBJECT_FOR_AVATAR& avatar) {
    // A player of no tribe has the last bit, which no filter holds.
    const uint32_t place = uint32_t(AVATAR_EXTENSIONS::GetTribe_Look(avatar) - 1) % 32;
    // While content 326 is inactive the filter is ignored and everybody can be targeted.
    return !Data().GET_CONTENTS_ACTIVE_DATA(326) || Check_TargetTribeFilter(int32_t(1u << place));
}

bool UtilitySetting::CheckAttackTypeInSummonMonster(const G_OBJECT_FOR_MONSTER& monster) {
    // An unknown monster is refused without a message.
    if (!Data().mMONSTER_INFO.Has(monster.mIndex))
        return false;
    if (!WeaponHurts(monster.mIndex))
        return Refuse(12245_text);
    return IsShared(monster) || Refuse(12246_text);
}
