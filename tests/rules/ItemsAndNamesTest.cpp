/*
 * Puts the own character, its guild and item 9 into chosen states and compares what the rules
 * answer about using items, prices, names, guild rights and times. Most tests run a table of
 * cases: each row is written into the shared global records, then the rule is called with little
 * more than an item number and reads the rest from there. A case therefore has to set each field
 * that an earlier row may have changed. Clock and texts are fixed by the fixture, so that times
 * and texts can be compared exactly.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SHOP_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/BANWORDS_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/SKILL_DATA.h"
#include "engine/base/Clock.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "records/SHOP_GOLD_FACTOR.h"
#include "rules/CharacterNames.h"
#include "rules/CompanionRules.h"
#include "rules/Costumes.h"
#include "rules/GuildMembers.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemUse.h"
#include "rules/ShopPrices.h"
#include "rules/Times.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Times in the records are written relative to this moment, such as Now - 1 for just past and Now
// + 1 for still to come.
constexpr int32_t Now = 1'700'000'000;

/// What one character may use, what it pays, and what it may be called.
class ItemsAndNamesTest : public testing::Test {
protected:
    // The clock is set to Now, so a border of one second can be tested. Each text begins with its
    // own number and has four placeholders: a result shows which text was chosen and which
    // arguments it got, while unused ones stay visible as in "{2}".
    ItemsAndNamesTest() {
        TieRealTimeToFrames(true);
        SetUtc(DateTime::FromUnix(Now));
        for (const int32_t text : {10160, 10161, 10162, 10163, 10164, 10177, 10178, 12500})
            VDStringTable::Set(text, std::to_string(text) + ": {0}, {1}, {2}, {3}");
    }

    /// Makes the own tribe, the first, hold so many stones, its own among them.
    void HoldStones(int32_t count) {
        own.mTribe[0] = 1;
        G_WORLD_INFO& world = global.mG_WORLD_INFO;
        // More than two stones count as two, for only these two flags are set. Both are written at
        // each call, so a smaller count also takes stones away again.
        world.mTribeStone_1 = count > 0, world.mTribeStone_2 = count > 1;
        world.mTribeStoneWarRewardTime = Now + 60;
    }

    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    G_GUILD_INFO& guild = global.mG_GUILD_INFO;
    ITEM_DATA& item = data.mITEM_INFO[9];
};

TEST_F(ItemsAndNamesTest, ItemsAreRestrictedByLevelAndTribe) {
    constexpr int32_t worn = 2, notWorn = 1, book = 5, box = 31, potion = 2;
    // The own level is 120, so a worn item of level 121 is barred and one of 120 is not; books and
    // potions of level 999 pass. In these rows tribe 2 passes with users 3 and fails with 4. Users
    // 5 bars it from wearing unless it is a vagabond, and a vagabond still may not read such a
    // book. The potion ignores the tribe, unlike book and box.
    const struct {
        int32_t users, wear, type, level;
        int32_t tribe, vagabond;
        bool restricted;
    } cases[] = {
        {1, worn, 13, 121, 2, 0, true},    {1, worn, 13, 120, 2, 0, false},      {3, worn, 13, 1, 2, 0, false},
        {4, worn, 13, 1, 2, 0, true},      {5, worn, 13, 1, 2, 0, true},         {5, worn, 13, 1, 2, 1, false},
        {3, worn, 13, 1, 2, 1, false},     {3, notWorn, book, 999, 2, 0, false}, {3, notWorn, book, 1, 1, 0, true},
        {5, notWorn, book, 1, 2, 1, true}, {3, notWorn, box, 1, 1, 0, true},     {3, notWorn, potion, 999, 1, 0, false},
    };
    own.mLevel = 120;
    for (const auto& [users, wear, type, level, tribe, vagabond, restricted] : cases) {
        item.mTypeInfo = {1, type}, item.mEquipInfo = {users, wear}, item.mLevel = level;
        own.mTribe[0] = tribe, own.mTribe[1] = vagabond;
        // The rule returns true when the item is barred, hence the comparison with restricted.
        EXPECT_EQ(UtilitySetting::IsAvailableItem(9), restricted) << users << " " << wear << " " << type;
    }
    // What a soul animal wears asks for a level only.
    data.mITEM_INFO[3501].mTypeInfo[1] = 40;
    data.mITEM_INFO[3501].mLevel = 120;
    EXPECT_FALSE(UtilitySetting::IsAvailableItem(3501));
    data.mITEM_INFO[3501].mLevel = 121;
    EXPECT_TRUE(UtilitySetting::IsAvailableItem(3501));

    guild.mGuildName = "Holders";
    // The own guild holds the second castle, which opens item 1529 but not 1530.
    global.mG_CASTLE_INFO.mCastle_2_Master_GuildName = "Holders";
    EXPECT_FALSE(UtilitySetting::IsAvailableItem(1529));
    EXPECT_TRUE(UtilitySetting::IsAvailableItem(1530));
}

TEST_F(ItemsAndNamesTest, PotionsAndBooksHaveLimits) {
    // The four counts differ, so a returned number tells which one was read: 514 gives 100 and
    // thus the life potions, 516 and 520 give 7, the wisdom ones, and 517 and 521 give 8, the
    // strength ones. 513 and 522 give 0.
    own.mLifePotion = 100, own.mManaPotion = 99, own.mWisdomPotion = 7, own.mStrengthPotion = 8;
    EXPECT_FALSE(UtilitySetting::IsPossibleToUseStatPotion(506));
    EXPECT_TRUE(UtilitySetting::IsPossibleToUseStatPotion(511));
    EXPECT_FALSE(UtilitySetting::IsPossibleToUseStatPotion(515));
    for (const auto& [potion, drunk] :
         {std::pair{513, 0}, {514, 100}, {516, 7}, {517, 8}, {520, 7}, {521, 8}, {522, 0}})
        EXPECT_EQ(UtilitySetting::GetStatPotion(potion), drunk) << potion;

    // Item 9 teaches skill 3, which needs 4 points: with 3 the book is refused, with exactly 4 it
    // can be used.
    data.mSKILL_INFO[3].mNeedLearnPoint = 4;
    item.mEquipInfo = {2, 1}, item.mGainSkillNumber = 3;
    own.mSkillPoint = 3;
    EXPECT_FALSE(UtilitySetting::IsPossibleToUseSkillBook(9));
    own.mSkillPoint = 4;
    EXPECT_TRUE(UtilitySetting::IsPossibleToUseSkillBook(9));
    EXPECT_FALSE(UtilitySetting::IsPossibleToUseSkillBook(10)) << "it teaches nothing";
    // A book with users 2 is read by tribe 1 and also by tribe 4, but not by 2 or 3.
    for (const auto& [tribe, reads] : {std::pair{1, true}, {2, false}, {3, false}, {4, true}}) {
        own.mTribe[0] = tribe;
        EXPECT_EQ(UtilitySetting::IsSkillBookTribeMatch(9), reads) << tribe;
    }
}

TEST_F(ItemsAndNamesTest, SomeCostumesHideTheHat) {
    constexpr int32_t costume = 9;
    item.mTypeInfo[1] = 29, item.m3DDataNumber = 201;
    own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME].mIndex = costume;
    EXPECT_FALSE(UtilitySetting::Check_MustRemoveHatCostume(own, false)) << "it does not show";
    // The second argument makes the costume count although its view state is still 0.
    EXPECT_TRUE(UtilitySetting::Check_MustRemoveHatCostume(own, true));
    own.mCostumeViewState = 1;
    EXPECT_TRUE(UtilitySetting::Check_MustRemoveHatCostume(own, false));
    own.mCastleCostumeState = 1;
    EXPECT_FALSE(UtilitySetting::Check_MustRemoveHatCostume(own, false)) << "the castle's costume covers it";
    item.m3DDataNumber = 200;
    EXPECT_FALSE(UtilitySetting::Check_MustRemoveHatCostume(own, true));
    EXPECT_TRUE(UtilitySetting::Check_RemoveDeco1(6191));
}

TEST_F(ItemsAndNamesTest, HigherItemsCanBeMeltedFurther) {
    const struct {
        int32_t level, limit;
    } cases[] = {
        {112, 0}, {113, 6}, {119, 6}, {120, 0}, {122, 12}, {132, 0}, {143, 18}, {144, 0}, {145, 24}, {169, 24},
    };
    // Only some levels can be melted: 113 and 119 up to 6, 122 up to 12, 143 up to 18, 145 and 169
    // up to 24. Levels between such bands, like 120, 132 and 144, give 0.
    for (const auto& [level, limit] : cases) {
        item.mLevel = level;
        // The second argument is how far the item has been melted already, so limit - 1 leaves
        // room for one more step and the limit itself none. Where the limit is 0 this asks with
        // -1, which has to be refused as well.
        EXPECT_EQ(UtilitySetting::IsPossibleMelt(9, limit - 1), limit > 0) << level;
        EXPECT_FALSE(UtilitySetting::IsPossibleMelt(9, limit)) << level;
        // The second argument caps the result. 99 is above all limits here and shows the limit
        // itself; 3 cuts a limit of 6 down to 3 but leaves 0 as it is.
        EXPECT_EQ(UtilitySetting::Get_MeltLimit(9, 99), limit) << level;
        EXPECT_EQ(UtilitySetting::Get_MeltLimit(9, 3), std::min(3, limit)) << level;
    }
}

TEST_F(ItemsAndNamesTest, PetsShowHowFarTheyHaveGrown) {
    constexpr int32_t phoenix = 1081, full = 640'000'000;
    data.mITEM_INFO[phoenix].mTypeInfo = {4, 22};
    data.mITEM_INFO[phoenix].m3DDataNumber = 16;
    data.mCONTENTS_ACTIVE_INFO[403].mActive = true;
    ITEM_FACTOR pet;
    pet.Initialize();
    pet.mIndex = phoenix;
    pet.mExperience = full;
    // The model changes at each quarter: 24.9 percent is still model 1, 25 is 2, and 5 is reached
    // at 100 only. A growth of -1 gives 5 for this pet, whose experience is full.
    for (const auto& [growth, model] : {std::pair{0.0, 1}, {24.9, 1}, {25.0, 2}, {99.9, 4}, {100.0, 5}, {-1.0, 5}})
        EXPECT_EQ(UtilitySetting::GetMysticModelName(pet, growth), model) << growth;
    // Model 6 needs a filled first socket and full experience in the pet itself. With one point
    // less it falls back to 5, even though a growth of 100 is passed.
    pet.mSocketInfo[0] = 7;
    EXPECT_EQ(UtilitySetting::GetMysticModelName(pet, 100), 6);
    pet.mExperience = full - 1;
    EXPECT_EQ(UtilitySetting::GetMysticModelName(pet, 100), 5);
    // Both numbers are padded to three digits in the path.
    EXPECT_EQ(UtilitySetting::GetMystic3dDataPath(7, 2), "09_PET/P_007/P_007_G_002");

    // Only full experience shows 100 percent: one point less must give 99.99 and not be rounded
    // up. Values below 0 and above the full amount are held at 0 and 100.
    const struct {
        int32_t experience;
        float percent;
    } cases[] = {
        {-1, 0}, {0, 0}, {full / 4, 25}, {full - 1, 99.99f}, {full, 100}, {INT32_MAX, 100},
    };
    for (const auto& [experience, percent] : cases)
        EXPECT_EQ(UtilitySetting::GetPetExpPer(phoenix, experience), percent) << experience;
    EXPECT_EQ(UtilitySetting::GetPetExpPer(1003, 5), 0) << "it does not grow";
}

TEST_F(ItemsAndNamesTest, PricesAreCutByTheProductsRateAndThenByTheStones) {
    // With rate 10 and one stone, 1000 becomes 900 and then, less 5 percent, 855. Two stones take
    // 10 percent. Money 1 is cut by neither. A price of 1 at half rate stays 1, and 99 with both
    // cuts, exactly 84.645, pays 85. Two thousand million times 90 does not fit into 32 bits, so
    // that row catches overflow.
    const struct {
        int32_t tab, price, money, rate, stones, pays;
    } cases[] = {
        {3, 1000, 0, 0, 1, 1000},  {3, 1000, 0, 10, 1, 855},
        {1, 1000, 0, 0, 2, 900},   {1, 1000, 1, 50, 2, 1000},
        {3, 1, 0, 50, 0, 1},       {3, 99, 0, 10, 1, 85},
        {10, 1000, 0, 0, 0, 1000}, {3, 2'000'000'000, 0, 10, 0, 1'800'000'000},
    };
    for (const auto& [tab, price, money, rate, stones, pays] : cases) {
        HoldStones(stones);
        SHOP_GOLD_FACTOR product;
        product.mShopType = tab, product.mGoldMoney = price, product.mPointType = money, product.mDiscountRate = rate;
        EXPECT_EQ(UtilitySetting::GetDisCountGoldShopItemPrice(product), pays) << tab << ": " << price;
    }
    // 150 less 30 percent is 105; again a price does not fall below 1, and money 1 pays in full.
    for (const auto& [price, money, rate, pays] : {std::array{150, 0, 30, 105}, {1, 0, 50, 1}, {150, 1, 30, 150}})
        EXPECT_EQ(UtilitySetting::GetDisCountGuerillaItemPrice(price, money, rate), pays);

    const auto written = [](int32_t tab, SHOP_ITEM_TYPE type) {
        return UtilitySetting::GetDisCountGoldShopItemPriceName(tab, 1234, type);
    };
    HoldStones(1);
    // The text receives the price as given, with its thousands separated, and the 5 percent of one
    // stone. Without a stone, for PAY_ITEM or in tab 3 only the number is written.
    EXPECT_EQ(written(2, SHOP_ITEM_TYPE::GOLD_ITEM), "10160: 1,234, 5, {2}, {3}");
    EXPECT_EQ(written(2, SHOP_ITEM_TYPE::PAY_ITEM), "1,234");
    EXPECT_EQ(written(3, SHOP_ITEM_TYPE::GOLD_ITEM), "1,234");
    HoldStones(0);
    EXPECT_EQ(written(2, SHOP_ITEM_TYPE::GOLD_ITEM), "1,234");
}

TEST_F(ItemsAndNamesTest, NamesAreMeasuredAsTheServerStoresThem) {
    // An empty word is contained in every text, so the search has to pass over it, or each name
    // would be banned.
    data.mBADLANGUAGE.resize(2);
    data.mBADLANGUAGE[1].mBadWords = "Evil"; // the first one is empty
    constexpr int32_t tooShort = 100109, tooLong = 100110, character = 100108, banned = 100091, letters = 990600;
    // Length is judged before the characters, so "a!" is too short rather than wrongly spelled.
    // Twelve Latin letters fit and thirteen do not. Six short Korean syllables fit, yet five with
    // 황 among them do not, so syllables are not simply counted. The underscore, point, comma and
    // hyphen are allowed. Banned words are found inside a name and by exact case: "DevEvilish"
    // contains "Evil", "Devilish" does not.
    const struct {
        const char* name;
        int32_t fault;
    } cases[] = {
        {"", tooShort},
        {"ab", tooShort},
        {"a!", tooShort},
        {"abc", 0},
        {"abcdefghijkl", 0},
        {"abcdefghijklm", tooLong},
        {"가", 0},
        {"가나다라마바", 0},
        {"가나다라마바a", tooLong},
        {"가나다라마바사", tooLong},
        {"a你们这个说还没会对", tooLong}, // its letters are few, but take 28 bytes
        {"황황황황", 0},
        {"황황황황가", tooLong}, // Hwanghwanghwanghwangga
        {"ab_cd", 0},
        {"a.b,c-d", 0},
        {"a[b", character},
        {"ab]", character},
        {"ab cd", character},
        {"　　", character},
        {"ab!cd", character},
        {"ab\\cd", character},
        {"ab'cd", character},
        {"Jürgen", letters},
        {"Игорь", letters},
        {"さくら", letters},
        {"ㅋㅋㅋ", letters}, // parts of Korean letters
        {"王小明", 0},
        {"DevEvilish", banned},
        {"Devilish", 0},
    };
    for (const auto& [name, fault] : cases)
        EXPECT_EQ(UtilitySetting::FaultOfName(name), fault) << name;
    // Korean syllables pass here in spite of the method's name, and the underscore, which
    // FaultOfName accepts, does not.
    EXPECT_TRUE(UtilitySetting::CheckOnlyEngNum("가a"));
    EXPECT_FALSE(UtilitySetting::CheckOnlyEngNum("가_"));
}

TEST_F(ItemsAndNamesTest, WhoeverIsTiedToOthersKeepsItsName) {
    EXPECT_TRUE(UtilitySetting::CheckCanRename());
    own.mGuildNameForPermit = "Guild";
    EXPECT_FALSE(UtilitySetting::CheckCanRename());
    // The guild has to go first, so that the friend alone is what forbids the new name. One friend
    // in place 29 is enough, with the places before it empty.
    own.mGuildNameForPermit = "";
    own.mFriendInfo[29] = "She";
    EXPECT_FALSE(UtilitySetting::CheckCanRename());
}

TEST_F(ItemsAndNamesTest, GuildsTellWhatAndWhenTheirMembersMay) {
    own.mAvatarName = "Me";
    guild.mGuildName = "Guild";
    guild.mMaster = "Master";
    // The first index is the member's place and the second the power. "Me" is entered at place 2
    // below and so gets power 7, but not 6, which belongs to place 0.
    guild.mMemberPower(0, 6) = guild.mMemberPower(2, 7) = 1;
    EXPECT_FALSE(UtilitySetting::HasGuildMemberPower(6)) << "not a member";
    guild.mMemberName[2] = "Me";
    EXPECT_FALSE(UtilitySetting::HasGuildMemberPower(6));
    EXPECT_TRUE(UtilitySetting::HasGuildMemberPower(7));
    EXPECT_FALSE(UtilitySetting::HasGuildMemberPower(10));

    // Due means that the own character is the named heir and the time has passed: one second ago
    // counts, one second ahead does not.
    const struct {
        const char* heir;
        int32_t time;
        bool due;
    } heirs[] = {{"Me", Now - 1, true}, {"Me", Now + 1, false}, {"Master", Now - 1, false}, {"", Now - 1, false}};
    for (const auto& [heir, time, due] : heirs) {
        guild.mDelegationName = heir, guild.mDelegationTime = time;
        EXPECT_EQ(UtilitySetting::GuildDeclereAvailable(), due) << heir;
    }

    // The largest unit that fits is chosen and rounded down: 90 seconds are 1 minute, 3 hours and
    // 5 minutes are 3 hours, and 53 hours are 2 days. Eight characters cover the text's number and
    // its first value.
    const struct {
        int32_t seconds;
        const char* text;
    } absences[] = {{30, "10164: 0"}, {90, "10163: 1"}, {3 * 3600 + 300, "10162: 3"}, {53 * 3600, "10161: 2"}};
    for (const auto& [seconds, text] : absences)
        EXPECT_EQ(UtilitySetting::GetLogoutTimeStr(false, Now - seconds).substr(0, 8), text);
    EXPECT_EQ(UtilitySetting::GetTitle("[FF0000]", "Guild", "Sage"), "[FF0000]Sage[-]");
    EXPECT_EQ(UtilitySetting::GetTitle("[FF0000]", "Guild", ""), "");
}

TEST_F(ItemsAndNamesTest, SecondsAndPercentAsTexts) {
    namespace Rules = UtilitySetting;
    // Under a minute text 10177 gets no numbers. From 60 seconds on, 10178 gets hours and minutes,
    // so 7200 gives 2 and 0.
    for (const auto& [time, text] : {std::pair{59, "10177: {0}, {1}"}, {60, "10178: 0, 1"}, {7200, "10178: 2, 0"}})
        EXPECT_EQ(Rules::Get_RemainTimeString(time).substr(0, std::string(text).size()), text) << time;
    EXPECT_EQ(Rules::Get_RemainTimeStringD2(3661), "01:01:01");
    // The second value is the total of hours, 2 * 24 + 1 = 49, not what remains after the days.
    // Negative times are shown as zeros.
    EXPECT_EQ(Rules::Get_RemainTimeStringDHMS(2 * 86400 + 3661), "12500: 2, 49, 1, 1");
    EXPECT_EQ(Rules::Get_RemainTimeStringDHMS(-3600), "12500: 0, 0, 0, 0");
    // The value is in tenths of a percent, and a zero after the point is dropped.
    EXPECT_EQ(Rules::GetPercentStat(125), "12.5%");
    EXPECT_EQ(Rules::GetPercentStat(120), "12%");
}

} // namespace
