/*
 * Checks how options are read, kept and limited. StartIn plays a program start: the language of
 * the device is set, the options are read from their file or written with defaults, and the text
 * table is then chosen by the saved language. The remaining tests damage the file, block a save,
 * and send every field through JSON and back.
 */
#include "core/OptionData.h"

#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "engine/base/Files.h"
#include "engine/device/StartOptions.h"

#include <gtest/gtest.h>

#include <bit>
#include <filesystem>
#include <numeric>

using namespace engine;

namespace {

/// A device on which the program has never run.
struct OptionDataTest : testing::Test {
    /// As the program does at its start.
    Options& StartIn(const std::string& language) {
        SetStartOption("language", language);
        // The options have to be read before the localization starts, because the language saved
        // in them decides which texts are loaded.
        OptionData::Instance().Read();
        VDLocalization::Initialize();
        return OptionData::Instance().OptionSetting;
    }

    const std::string file = DataFolder() + "/Data/OptionSetting.json";
};

TEST_F(OptionDataTest, TheFirstStartWritesTheDefaultsAndLaterOnesKeepChanges) {
    Options& options = StartIn("en");
    // The whole text is compared, with the order of the fields and the line end, so a new option
    // or a new default has to be added here too. Language 10 comes from starting in English.
    EXPECT_EQ(ReadFile(file),
              R"({"EnableShadow":1,"EnableEffect":1,"EnableEnviroment":1,"BattleHudEffect":1,"BattleExpEffect":1,)"
              R"("EnableEffectSound":1,"EnableBgmSound":1,"EnablePush":0,"EnableNightPush":0,)"
              R"("ReceiveJoinFriendRequest":1,"ReceiveJoinGuildRequest":1,"VisibleGuildFlag":1,)"
              R"("ReceiveJoinPartyRequest":1,"ReceiveJoinRequestEnable":1,"ReceiveJoinWisperRequest":1,)"
              R"("ReceiveJoinTradeRequest":1,"ReceiveJoinPvpRequest":1,"OneTargetAttackSkillIndex":0,)"
              R"("MultiTargetAttackSkillIndex":0,"BuffSkillIndex":[0,0,0,0],"AttackPlaneIdx":0,)"
              R"("MultiTargetSkillActiveConditionIndex":0,"ItemLootingConditionIndex":[0,0,0,0],"Language":10})"
              "\n");
    const std::string english = VDStringTable::Get(10380);

    options.SetLanguage(23);
    options.SetEnableWisperRequest(2);
    options.SetBuffSkillIndexs(3, 7);
    OptionData::Instance().SaveOptionSettingData();
    // The device still says English, but the saved 23 wins, and the text below is Korean.
    const Options& kept = StartIn("en");
    EXPECT_EQ(kept.GetEnableWisperRequest(), 2);
    EXPECT_EQ(kept.GetBuffSkillIndexs(3), 7);
    EXPECT_NE(VDStringTable::Get(10380), english);
    EXPECT_EQ(VDStringTable::Get(10380), "게임 시작");
}

TEST_F(OptionDataTest, ADeviceInAnotherLanguageStartsInTraditionalChinese) {
    EXPECT_EQ(StartIn("fr").GetLangugae(), 41);
}

TEST_F(OptionDataTest, WhatIsNoGoodInTheFileGivesDefaults) {
    StartIn("en");
    // Empty, cut short, an array instead of an object, and a byte that is not valid UTF-8. The
    // shadow setting of 0 in the second is not used, because the file as a whole cannot be read.
    for (const char* text : {"", "{\"EnableShadow\":0", "[]", "\xff"}) {
        WriteFile(file, text);
        EXPECT_TRUE(StartIn("en").GetEnableShadow()) << text;
        EXPECT_TRUE(OptionData::Instance().LoadOptionSettingData()) << "written anew";
    }
    WriteFile(
        file,
        R"({"EnableShadow":0,"EnableEffect":"no","AttackPlaneIdx":5000000000,"BuffSkillIndex":[1,null,3,4,5],"More":1})");
    const Options& options = StartIn("en");
    EXPECT_FALSE(options.GetEnableShadow());
    EXPECT_TRUE(options.GetEnableEffect());
    EXPECT_EQ(options.GetAttackPlaneIdx(), 0);
    EXPECT_EQ(options.BuffSkillIndex, (std::array<int32_t, 4>{1, 0, 3, 4}));
}

TEST_F(OptionDataTest, AFailedSaveLeavesTheOldFileAndTheOptions) {
    Options& options = StartIn("en");
    const auto old = ReadFile(file);
    // A folder that is not empty now has the name of the new file, so writing it fails before the
    // old file is touched.
    std::filesystem::create_directories(file + ".new/full"); // where the new file is written first
    options.SetEnableShadow(false);
    OptionData::Instance().SaveOptionSettingData();
    EXPECT_EQ(ReadFile(file), old);
    EXPECT_FALSE(options.GetEnableShadow());
}

/// One that is missing among the fields works, and is never kept.
TEST(OptionsTest, EachOneIsKept) {
    // Works only while Options holds nothing but 32-bit numbers. The length follows its size, so a
    // new field is covered without a change here.
    std::array<int32_t, sizeof(Options) / sizeof(int32_t)> values;
    // Counts up from 2, so no two fields hold the same number and two swapped fields would be
    // noticed as well.
    std::iota(values.begin(), values.end(), 2); // no default
    const auto kept = Options::FromJson(std::bit_cast<Options>(values).ToJson());
    EXPECT_EQ(std::bit_cast<decltype(values)>(kept), values);
}

TEST(OptionsTest, SettersKeepWithinWhatCanBeChosen) {
    Options options;
    options.SetOneTargetSkillIndex(2);
    // Refused, so the default of 0 stays, while the choice of 2 for a single target is taken.
    options.SetMultiTargetSkillIndex(1);
    EXPECT_EQ(options.GetOneTargetSkillIndex(), 2);
    EXPECT_EQ(options.GetMultiTargetSkillIndex(), 0);
    // The places run from 0 to 3. Outside them a setter changes nothing and a getter gives -1.
    options.SetBuffSkillIndexs(4, 7);
    options.SetItemLootingConditionIndex(-1, 7);
    EXPECT_EQ(options.GetBuffSkillIndexs(4), -1);
    EXPECT_EQ(options.GetItemLootingCondition(-1), -1);
}

} // namespace
