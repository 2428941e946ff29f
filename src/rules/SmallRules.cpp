/*
 * Collects independent small rules: times and shares as texts, costumes that displace hats or
 * decorations, limits from the contents table, the zone's music and a pet's growth. They keep no
 * state of their own and read the tables, the global object and the current character afresh at
 * each call. The costume rules build on each other, from one item's model up to a whole avatar
 * record.
 */
#include "rules/SmallRules.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"

#include <algorithm>

using namespace engine;

namespace {

// Both kinds of avatar record share this rule, hence the template. The hat stays when the costume
// is not shown or the castle's costume is viewed; skipCastleCheck passes over both tests and lets
// the worn costume alone decide.
template <class Avatar> bool CostumeHidesHat(const Avatar& avatar, bool skipCastleCheck) {
    if (!skipCastleCheck &&
        (!AVATAR_EXTENSIONS::CheckShowCostume(avatar) || AVATAR_EXTENSIONS::CheckViewCastleCostume(avatar)))
        return false;
    return UtilitySetting::Check_MustRemoveHatCostume(avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME].mIndex);
}

} // namespace

std::string UtilitySetting::Get_RemainTimeString(int32_t time) {
    // From a minute on, the seconds are dropped: 3725 gives 1 hour and 2 minutes. Anything shorter
    // gets a fixed text without numbers.
    return time > 59 ? VDStringTable::Get(10178, time / 3600, time % 3600 / 60) : VDStringTable::Get(10177);
}

std::string UtilitySetting::Get_RemainTimeStringD2(int32_t time) {
    return Format("{0:D2}:{1:D2}:{2:D2}", time / 3600, time % 3600 / 60, time % 60);
}

std::string UtilitySetting::Get_RemainTimeStringDHMS(int32_t time) {
    // A time already past shows as zero. 90061 seconds give 1 day, 25 hours, 1 minute and 1
    // second.
    const int32_t left = std::max(time, 0);
    // The hours are all that are left, those of the days too: a text shows either.
    return VDStringTable::Get(12500, left / 86400, left / 3600, left % 3600 / 60, left % 60);
}

std::string UtilitySetting::GetPercentStat(int32_t value) {
    // 125 becomes 12.5%, and 120 becomes 12% without a decimal.
    return Format("{0:0.#}%", float(value) / 10);
}

int32_t UtilitySetting::GetCostType() {
    return 12093_text;
}

bool UtilitySetting::CHECK_CURRENT_IS_LEADER_AVATAR() {
    return GET_CURRENT_AVATAR().mLevelEventState == 1;
}

bool UtilitySetting::CanViewVegabond(int32_t tribe) {
    return tribe == S15_GAME_DEF::Vagabond && GET_CURRENT_AVATAR().mTribe[1] != 1;
}

int32_t UtilitySetting::GetMaxGuildStep() {
    const std::vector<int32_t>& scales = Data().GET_CONTENTS_DATA(11).mScales;
    // An empty list or a 0 in it means that no limit is set, and 7 applies.
    return scales.empty() || scales[0] == 0 ? 7 : scales[0];
}

bool UtilitySetting::Check_ServerIntegration_ContentUnavailable() {
    return std::ranges::count(Data().GET_CONTENTS_DATA(401).mScales, Global().SelectRealServerNumber) > 0;
}

bool UtilitySetting::Check_MustRemoveHatCostume(int32_t costumeIndex) {
    constexpr int32_t model = 201;
    // The model decides, not the item's number, so every costume that shares model 201 is covered.
    return ITEM_EXTENSIONS::Check_IsCostume(costumeIndex) &&
           Data().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(costumeIndex) == model;
}

bool UtilitySetting::Check_MustRemoveHatCostume(const G_AVATAR_INFO& avatar, bool skipCastleCheck) {
    return CostumeHidesHat(avatar, skipCastleCheck);
}

bool UtilitySetting::Check_MustRemoveHatCostume(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck) {
    return CostumeHidesHat(avatar, skipCastleCheck);
}

bool UtilitySetting::Check_RemoveDeco1(int32_t costumeItemIndex) {
    constexpr int32_t others[] = {4101, 6191, 6202, 6203, 6204};
    return Check_MustRemoveHatCostume(costumeItemIndex) || std::ranges::count(others, costumeItemIndex) > 0;
}

int32_t UtilitySetting::GetMoveOrJumpLayer() {
    // Only in zone 100 do the layers depend on the tribe that the character appears to have.
    if (Global().mZONE_NUMBER != 100)
        return S15_GAME_DEF::LM_CHECK_MOVE;
    return S15_GAME_DEF::WallsOfTribe(AVATAR_EXTENSIONS::GetTribe_Look(GET_CURRENT_AVATAR()));
}

void UtilitySetting::SetBGM(bool isActive) {
    S01_GLOBAL_OBJECT& global = Global();
    if (!isActive)
        return global.STOP_BGM_SOUND();
    const int32_t music = global.mZONE_DATA.mBGMIndex;
    // A zone without music of its own has 0 and plays number 50.
    global.PLAY_BGM_SOUND(music == 0 ? 50 : music, true);
}

float UtilitySetting::GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience) {
    const int32_t full = Data().GetMaxPetExperience(tItemIndex);
    // This also keeps a full value of 0 out of the division below.
    if (tPetExperience <= 0 || full <= 0)
        return 0;
    if (tPetExperience >= full)
        return 100;
    // Just under full, the share would be shown rounded up: 99995 of 100000 is 99.995 and is held
    // at 99.99. Only the test above gives 100.
    return double(tPetExperience) / full * 100 >= 99.99 ? 99.99f : float(tPetExperience) / float(full) * 100;
}
