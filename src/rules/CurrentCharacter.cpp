/*
 * Keeps track of the played character and turns raw levels into what players see.
 * SetCurrAvatarSlot sets the shared index that GET_CURRENT_AVATAR reads, so everything here that
 * asks for the current character follows it. The level functions look up a tier through TierOf and
 * subtract the raw levels below it. The rest answers questions about level battles, connection
 * errors and the level event.
 */
#include "rules/CurrentCharacter.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Settings.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/LevelBattles.h"
#include "rules/LevelTexts.h"

using namespace engine;

namespace {

struct Tier {
    int32_t highest; // raw level
    int32_t before;  // raw levels below it
    int32_t name;
    int32_t text; // of a level in it
};
// Must stay in ascending order, since the first tier that reaches the level wins. Each tier's
// lower count equals the highest level of the one before, so 112 shows as 112, 113 as 1 and 145 as
// 33. The open end of the last tier ensures that the search finds one for any level.
constexpr Tier Tiers[] = {
    {112, 0, 100198_text, 10180_text},
    {145, 112, 100404_text, 10179_text},
    {157, 145, 100405_text, 12121_text},
    {INT32_MAX, 157, 100406_text, 12122_text},
};

const Tier& TierOf(int32_t level) {
    return *std::ranges::find_if(Tiers, [&](const Tier& tier) { return level <= tier.highest; });
}

/// Each account has its own.
std::string SlotKey() {
    // The account's id is read from the settings, so it must be stored there before a slot is
    // saved or read.
    return Settings().Text(UtilitySetting::id + "mI_ID") + "mAVATAR_SLOT";
}

} // namespace

const G_AVATAR_INFO& UtilitySetting::GET_CURRENT_AVATAR() {
    return Global().mG_AVATAR_INFO[CURR_AVATAR_INDEX];
}

void UtilitySetting::SetCurrAvatarSlot(int32_t slotNumber) {
    Settings().Set(SlotKey(), slotNumber);
    // The slot is saved as given, but the index is held between the first and the last slot shown:
    // slot 0 plays index 0.
    CURR_AVATAR_INDEX = std::max(std::min(slotNumber, S01_GLOBAL_OBJECT::MAX_SHOW_CHARACTER_SLOT_SIZE()), 1) - 1;
}

int32_t UtilitySetting::GetSavedAvatarSlot() {
    // Only reads the slot; playing that character still takes SetCurrAvatarSlot.
    return Settings().Int(SlotKey(), 1);
}

int32_t UtilitySetting::GetCharLv(int32_t currSelectSlotIndex) {
    return GetObjectLv(Global().mG_AVATAR_INFO[currSelectSlotIndex].mLevel);
}

int32_t UtilitySetting::GetObjectLv(int32_t lv) {
    return lv - TierOf(lv).before;
}

std::string UtilitySetting::GetAvatarLevelDesc(int32_t lv) {
    return VDStringTable::Get(TierOf(lv).name);
}

std::string UtilitySetting::GetLevelText(int32_t lv) {
    return VDStringTable::Get(TierOf(lv).text, GetObjectLv(lv));
}

std::string UtilitySetting::GET_LEVEL_STRING(int32_t level) {
    return level > 0 ? Format("{0} {1}", GetObjectLv(level), GetAvatarLevelDesc(level)) : "";
}

float UtilitySetting::GetCurrLevelUpExperiencePercent() {
    const G_AVATAR_INFO& avatar = GET_CURRENT_AVATAR();
    // Both sides become float first, as dividing integers would give 0 until the level is full.
    return float(avatar.mExperience) / float(Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(avatar.mLevel));
}

int32_t UtilitySetting::Get_LevelCombatIndex() {
    const int32_t level = GET_CURRENT_AVATAR().mLevel;
    for (const LevelBattle& battle : LevelBattles)
        if (level >= battle.lowest && level <= battle.highest)
            return battle.index;
    return -1;
}

bool UtilitySetting::IsLevelBattleOpen() {
    constexpr int32_t Open = 1, Minutes = 5;
    const int32_t battle = Get_LevelCombatIndex();
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    // The index is tested first because -1 must not reach the arrays. Both 1 and 5 still count as
    // open.
    return battle >= 0 && world.mTribeLevelBattleState[battle] == Open && world.mTribeLevelBattleTime[battle] >= 1 &&
           world.mTribeLevelBattleTime[battle] <= Minutes;
}

std::string UtilitySetting::SetNetworkErrorMessage(int32_t resultIndex) {
    switch (resultIndex) {
    case 1:
        return VDStringTable::Get(7);
    case 2:
    case 5:
        return VDStringTable::Get(8);
    case 3:
        return VDStringTable::Get(9);
    case 4:
        return VDStringTable::Get(10);
    case 6:
        return VDStringTable::Get(12);
    }
    // Any code without a case of its own ends here, 0 included.
    return VDStringTable::Get(13);
}

bool UtilitySetting::CHECK_CURRENT_IS_LEADER_AVATAR() {
    return GET_CURRENT_AVATAR().mLevelEventState == 1;
}
