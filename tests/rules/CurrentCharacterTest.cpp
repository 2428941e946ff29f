/*
 * Checks which character is the current one and what is told about its level. The chosen slot is
 * saved per account, and CURR_AVATAR_INDEX, derived from it, picks the record in the global array
 * that the rules read.
 */
#include "rules/CurrentCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/MAILBOX_FACTOR.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class CurrentCharacterTest : public testing::Test {
protected:
    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
};

TEST_F(CurrentCharacterTest, EachAccountRemembersItsSlot) {
    // Row 30 allows four characters. Slots count from 1 and indices from 0, and the index is held
    // between 0 and 3, while the slot is saved as given: 99 stays 99 but selects index 3.
    data.mCONTENTS_ACTIVE_INFO[30] = {.mIndex = 30, .mOptions = {4}};
    Settings().Set("mI_ID", "first account");
    // An account without a saved slot gets 1.
    EXPECT_EQ(UtilitySetting::GetSavedAvatarSlot(), 1);
    const struct { int32_t slot, index; } cases[] = {{0, 0}, {1, 0}, {4, 3}, {99, 3}};
    for (const auto& [slot, index] : cases) {
        UtilitySetting::SetCurrAvatarSlot(slot);
        EXPECT_EQ(UtilitySetting::GetSavedAvatarSlot(), slot);
        EXPECT_EQ(UtilitySetting::CURR_AVATAR_INDEX, index);
    }
    Settings().Set("mI_ID", "second account");
    EXPECT_EQ(UtilitySetting::GetSavedAvatarSlot(), 1);
    for (const char* key : {"mI_ID", "first accountmAVATAR_SLOT"})
        Settings().Delete(key);
}

TEST_F(CurrentCharacterTest, ACopyOfTheCharacterKeepsTheLiveArrays) {
    UtilitySetting::CURR_AVATAR_INDEX = 2;
    G_AVATAR_INFO& stored = global.mG_AVATAR_INFO[2];
    // The copy has its own numbers, but its arrays are still those of the stored record.
    const G_AVATAR_INFO copy = UtilitySetting::GET_CURRENT_AVATAR();
    stored.mLevel = 7;
    stored.mInventoryInfo[0].mIndex = 1001;
    EXPECT_EQ(copy.mLevel, 0);
    EXPECT_EQ(copy.mInventoryInfo[0].mIndex, 1001);
}

TEST_F(CurrentCharacterTest, LevelsStartAnewInEachTier) {
    // Tiers begin at 1, 113, 146 and 158, so 124 shows as 124 - 112 = 12. The battle index follows
    // brackets of its own and is -1 below 20 and again at 170.
    const struct {
        int32_t level, shown, name, battle;
    } cases[] = {
        {19, 19, 100198, -1}, {20, 20, 100198, 0},  {51, 51, 100198, 1},   {112, 112, 100198, 2},
        {113, 1, 100404, 3},  {124, 12, 100404, 4}, {145, 33, 100404, 5},  {146, 1, 100405, 6},
        {157, 12, 100405, 6}, {158, 1, 100406, 10}, {169, 12, 100406, 10}, {170, 13, 100406, -1},
    };
    for (const auto& [level, shown, name, battle] : cases) {
        global.mG_AVATAR_INFO[0].mLevel = level;
        EXPECT_EQ(UtilitySetting::GetCharLv(0), shown) << level;
        EXPECT_EQ(UtilitySetting::GetAvatarLevelDesc(level), VDStringTable::Get(name)) << level;
        EXPECT_EQ(UtilitySetting::Get_LevelCombatIndex(), battle) << level;
    }
    data.mLEVEL_INFO = Array<LEVEL_DATA>(170);
    // Level 169 has its row at index 168. 100 of 400 is 0.25, which a float holds exactly.
    data.mLEVEL_INFO[169 - 1].mLevelUpExperience = 400;
    global.mG_AVATAR_INFO[0].mLevel = 169;
    global.mG_AVATAR_INFO[0].mExperience = 100;
    EXPECT_EQ(UtilitySetting::GetCurrLevelUpExperiencePercent(), 0.25f);
}

} // namespace
