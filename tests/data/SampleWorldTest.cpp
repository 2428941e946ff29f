/*
 * Loads the sample content with the program's own loaders and checks it from three sides: both
 * kinds of servers get filled tables, a bad row ends the loading at a known place, and the numbers
 * in one table lead to rows of another. The fixture opens the sample bundles and the texts, but
 * loads no game table. Each test therefore calls the loaders it needs before it looks at data, the
 * object that all the helpers read.
 */
#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "data/BANWORDS_DATA.h"
#include "data/BARRIER_DATA.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CHAT_INFO.h"
#include "data/CONTENTS_DATA.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/DIALOG_INFO.h"
#include "data/EVENT_RATE_LEVEL_DATA.h"
#include "data/EVENT_RATE_SERVER_ZONE_DATA.h"
#include "data/EXCHANGE_DATA.h"
#include "data/FIELD_RAID_DATA.h"
#include "data/GACHA_INFO.h"
#include "data/GACHA_T_NEWS_DATA.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_EARRING_INFO_DATA.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/ITEM_EXCHANGE_INFO.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/ITEM_PRODUCT_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/ITEM_SET_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/LEVEL_EVENT_DATA.h"
#include "data/MARKET_DATA.h"
#include "data/MELT_INFO.h"
#include "data/MONSTER_DATA.h"
#include "data/NPC_DATA.h"
#include "data/PACKAGE_DATA.h"
#include "data/PORTAL_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/RECIPE_LIST_DATA.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "data/SHOP_PRODUCT_DATA.h"
#include "data/SKILL_DATA.h"
#include "data/SKILL_HIT_FRAME_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/draw/Atlas.h"
#include "rules/ItemUse.h"
#include "rules/RaidZones.h"
#include "rules/Skills.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// The tables of the sample content, as a player's client loads them.
class SampleWorldTest : public testing::Test {
protected:
    // The initializer of data runs before this body, so Data() is called while the sample bundles
    // are not open yet.
    SampleWorldTest() {
        OpenSampleBundles();
        VDLocalization::RESetup();
    }

    // An id of 0 or less fails before the string table is asked. Otherwise an answer that ends in
    // _!S counts as no text.
    static bool HasText(const std::string& id) {
        const int32_t number = ParseInt(id, 0);
        return number > 0 && !VDStringTable::Get(number).ends_with("_!S");
    }
    // Zero means "no item" in the columns checked here, so it passes without a look into the
    // table.
    bool HasItem(int32_t item) const { return item == 0 || data.mITEM_INFO.Has(item); }

    /// How many rows each table has.
    std::map<std::string, size_t> Sizes() const {
        // The sizes are those at the moment of the call, so the map is built anew after each load.
        // The labels are keys: of two equal ones only the first would be kept, and the other table
        // would go unchecked.
        return {
            {"common switches", data.mCOMMON_INFO.Size()},
            {"server names", data.mSERVER_NAME.size()},
            {"limited-time shop", data.mSHOP_GUERILLA_DATA.Size()},
            {"portals", data.mPORTAL_INFO.size()},
            {"banned words", data.mBADLANGUAGE.size()},
            {"items", data.mITEM_INFO.Size()},
            {"skills", data.mSKILL_INFO.Size()},
            {"NPCs", data.mNPC_INFO.Size()},
            {"monsters", data.mMONSTER_INFO.Size()},
            {"quests", data.mQUEST_INFO.Size()},
            {"daily missions", data.mDAILY_MISSION_INFO.Size()},
            {"declared quests", data.mDECLARE_QUEST_INFO.Size()},
            {"gold shop", data.mGOLDSHOP_DATA.Size()},
            {"packages", data.mPACKAGE_DATA.Size()},
            {"guild shop", data.mGUILDSHOP_DATA.size()},
            {"recipes", data.mRECIPE_INFO.Size()},
            {"recipe materials", data.mRECIPE_LIST_INFO.Size()},
            {"level event", data.mLEVEL_EVENT_INFO.Size()},
            {"castle shop", data.mSHOP_CASTLE_DATA.Size()},
            {"switches", data.mCONTENTS_ACTIVE_INFO.Size()},
            {"reinforcement", data.mREINFORCE_INFO.Size()},
            {"smelting", data.mMELT_INFO.Size()},
            {"market", data.mMARKET_INFO.Size()},
            {"exchange", data.mEXCHANGE_DATA.Size()},
            {"item sets", data.mITEM_SET_INFO.Size()},
            {"improvement transfer", data.mIMPROVE_TRANS_INFO.Size()},
            {"zones", data.mZONE_INFO.Size()},
            {"rates by level", data.mEVENT_RATE_LEVEL_DATA.size()},
            {"rates by zone", data.mEVENT_RATE_SERVER_ZONE_DATA.Size()},
            {"broadcasts", data.mBROADCAST_MESSAGE_DATA.Size()},
            {"composing", data.mITEM_COMPOSE_INFO.Size()},
            {"enchanting", data.mITEM_ENCHANT_DATA.Size()},
            {"enhancing", data.mITEM_ENHANCED_INFO.Size()},
            {"barriers", data.mBARRIER_DATA.Size()},
            {"news of boxes", data.mGACHA_T_NEWS_DATA.Size()},
            {"hit frames", data.mSKILL_HIT_FRAME_DATA.Size()},
            {"boxes", data.mGacha_Info.Size()},
            {"chat", data.mChat_Info.Size()},
            {"field raids", data.mFIELD_RAID_DATA.Size()},
            {"earrings", data.mITEM_EARRING_INFO.Size()},
        };
    }

    S03_DATA_OBJECT& data = Data();
};

TEST_F(SampleWorldTest, LoadsOnBothKindsOfServers) {
    data.LoadCommonCsvData();
    Debug::developerConsoleVisible() = true;
    for (const auto server : {E_SERVER_TYPE::NORMAL_SERVER, E_SERVER_TYPE::EXTENSION_SERVER}) {
        data.SetServerType(server);
        testing::internal::CaptureStderr();
        // The second round loads into the same object as the first, so it also shows that tables
        // which are already filled can be loaded again.
        const bool loads = Guard("the tables", [this] { data.LoadCsvData(); });
        // The capture ends before the first check that can leave the test, since googletest allows
        // only one capture of stderr at a time.
        const std::string log = testing::internal::GetCapturedStderr();
        ASSERT_TRUE(loads) << log;
        for (const auto& [table, rows] : Sizes())
            EXPECT_GT(rows, 0u) << table;
        // Places count from 0 and mIndex from 1, so place 168 holds level 169.
        EXPECT_EQ(data.mLEVEL_INFO[168].mIndex, 169);
        const bool extension = server == E_SERVER_TYPE::EXTENSION_SERVER;
        // The log has to mention data_csv on a normal server and must not on an extension server.
        // In the first case the search finds a place and both sides are false, in the second both
        // are true. The space after the name keeps longer names with the same beginning from
        // matching.
        EXPECT_EQ(log.find("data_csv ") == log.npos, extension) << "each kind has its own tables";
        // A load that went through is not enough: a table can end early without throwing, and then
        // only the log tells.
        for (const char* trouble : {"exist", "Invalid", "ends inside", "인덱스"})
            EXPECT_EQ(log.find(trouble), log.npos) << log;
    }
    // The flag belongs to the whole program, so it is put back for the tests that follow.
    Debug::developerConsoleVisible() = false;

    data.LOAD_BOSS_SKILL_INFO_FROM_CSV();
    data.LOAD_DIALOG_INFO_FROM_CSV();
    data.LOAD_SHOP_PRODUCT_INFO_CSV();
    data.LOAD_SERVER_FIELD_TELEPORT_INFO_CSV();
    Global().SelectRealServerNumber = 1;
    data.LOAD_ITEM_PRODUCT_INFO_FROM_CSV();
    data.LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
    data.LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
    EXPECT_EQ(data.GET_BOSS_SKILL_INFO(13).mHitFrame[1], 27.5f);
    EXPECT_EQ(data.GET_DIALOG_INFO(1).mDelay, 1.5f);
    EXPECT_EQ(data.mSHOP_PRODUCT_DATA.Get(2).mAmount, 550);
    EXPECT_EQ(data.GET_SERVER_FIELD_TELEPORT_INFO().Get(1).mPosZ, -40);
    EXPECT_EQ(data.GetItemProductInfo().size(), 7u);
    EXPECT_EQ(data.GetItemProductInfoRes().size(), 12u);
    // The limit is asked with the smelting level that the product wants, and must give back that
    // very level.
    for (const ITEM_PRODUCT_INFO_RES& material : data.GetItemProductInfoRes())
        EXPECT_EQ(UtilitySetting::Get_MeltLimit(material.mRes_Index, material.mRes_Melt), material.mRes_Melt)
            << material.mRes_Index << " cannot be smelted so far";
    EXPECT_EQ(data.GetItemProductInfoRate().size(), 10u);
    EXPECT_EQ(data.LOAD_ITEM_EXCHANGE_CSV()[1].mItemIndex[2], 13102);
}

TEST_F(SampleWorldTest, KeepsWhatCameBeforeABadRow) {
    std::map<std::string, std::string> files;
    const auto sample = FileTree::Open(SampleBundles() / "data_csv");
    for (size_t i = 0; i < sample->Paths().size(); ++i)
        files[sample->Paths()[i]] = sample->Read(i);
    std::string& skills = files["SKILL_INFO.CSV"];
    // Both are places where a row begins: the match starts at the line end before the row, and 2
    // steps over it. Without the line end, a "2," in the middle of a row could match.
    const size_t second = skills.find("\r\n2,") + 2, third = skills.find("\r\n3,") + 2;
    // Row 2 now stands twice in front of row 3, so the table has to stop after two rows.
    skills.insert(third, skills.substr(second, third - second));
    // Row 3 loses the 0 in its third column. Unlike the doubled skill, this makes the whole load
    // throw.
    files["ZONE_INFO.CSV"] = Replace(files["ZONE_INFO.CSV"], "\r\n3,True,0,", "\r\n3,True,,");
    // Opened under the same name, the changed files take the place of those from the constructor.
    OpenBundle("data_csv", std::make_unique<MadeFiles>(files));

    try {
        data.LoadCsvData();
        ADD_FAILURE() << "a zone lacks its kind";
    } catch (const Failure& failure) {
        EXPECT_STREQ(failure.what(), "ZONE_INFO, row 3, column 3: \"\" is no whole number");
    }
    EXPECT_EQ(data.mSKILL_INFO.Size(), 2u) << "a number that is taken ends its table alone";
    EXPECT_EQ(data.mITEM_SET_INFO.Size(), 2u);
    // The two zones before the bad row stay: a failure does not take back what was read.
    EXPECT_EQ(data.mZONE_INFO.Size(), 2u);
    EXPECT_TRUE(data.mBARRIER_DATA.Empty()) << "the tables after the bad one are not loaded";
}

TEST_F(SampleWorldTest, HoldsTogether) {
    data.Setup();
    for (const auto& [zone, portals] : data.mPORTAL_INFO)
        for (const PORTAL_DATA& portal : portals) {
            EXPECT_FALSE(UtilitySetting::IsRaidZone(zone)) << "portals are silent there: everybody is led home";
            // A raid zone has no portals of its own, as the check above demands, so there is no
            // way back to look for.
            if (UtilitySetting::IsRaidZone(portal.mToZoneIndex))
                continue;
            const Array<PORTAL_DATA> there = data.GET_PORTAL_FOR_ZONE(portal.mToZoneIndex);
            // Ends the test if the target zone is missing or has no portals, as the search below
            // would have nothing to go through.
            ASSERT_TRUE(data.mZONE_INFO.Has(portal.mToZoneIndex) && there) << zone;
            const auto back = std::ranges::find(there, portal.mToZonePortalIndex, &PORTAL_DATA::mIndex);
            // The portal at the far end must exist in any case. It must also lead back to this
            // zone, unless the way out is marked as ForestWay.
            EXPECT_TRUE(back != there.end() &&
                        (back->mToZoneIndex == zone || portal.mMinimapIcon == PORTAL_DATA::ForestWay)) // one leads home
                << zone;
        }
    for (const auto& [number, zone] : data.mZONE_INFO)
        EXPECT_TRUE(HasText(std::to_string(zone.mLoaclizationIndex))) << number;
    for (const auto& [number, npc] : data.mNPC_INFO)
        EXPECT_TRUE(HasText(npc.mName)) << number;
    for (const auto& [number, monster] : data.mMONSTER_INFO)
        EXPECT_TRUE(HasText(monster.mName) && HasItem(monster.mDropExtraItemInfo[0])) << number;
    const Ref<Atlas> icons = AssetLoad::GetAtlasPrefab("SkillIcon");
    ASSERT_TRUE(icons);
    EXPECT_EQ(AssetLoad::GetAtlasPrefab("Skill"), icons);
    for (const auto& [number, skill] : data.mSKILL_INFO) {
        // The number is padded to five digits: 405 asks for 003_00405.IMG.
        EXPECT_TRUE(icons->Has(Format("003_{0:D5}.IMG", skill.m2DDataNumber))) << number;
        EXPECT_TRUE(HasText(skill.mName) && !skill.mDescription[0].empty()) << number;
        // A skill strikes if its first attack value is above 0 and its first type is 2. Only such
        // a skill must have hit frames.
        const bool strikes = data.GET_ATTACK_INFO_1_WITH_SKILL_DATA(number, 1) > 0 && skill.mTypeInfo[0] == 2;
        EXPECT_TRUE(!strikes || data.GET_SKILL_TOTALHIT_FRAME(number) > 0) << number << " never hits";
    }
    for (const auto& [number, item] : data.mITEM_INFO) {
        EXPECT_TRUE(item.mGainSkillNumber == 0 || data.mSKILL_INFO.Has(item.mGainSkillNumber)) << number;
        EXPECT_TRUE(item.mSkillAddLevel[1] == 0 || HasText(std::to_string(item.mSkillString))) << number;
    }
    for (int32_t tribe = 1; tribe <= 3; ++tribe)
        for (int32_t weapon = 1; weapon <= 3; ++weapon) {
            // The numbers run from 10001 + 1000 + 100 = 11101 for the first tribe and weapon to
            // 13301 for the third of both.
            const ITEM_DATA& first = data.GET_ITEM_DATA(10001 + tribe * 1000 + weapon * 100);
            // The 27 options form groups of three, whose first members (1, 4, up to 25) leave 1
            // when divided by 3. That makes nine, one for each pair of tribe and weapon. The
            // equality works both ways: the first option that fits the weapon must name the pair's
            // eighth attack, and no other option may name it.
            for (int32_t option = 1; option <= 27; ++option)
                EXPECT_EQ(UtilitySetting::IsCorrectSkillInWeapon(first, option) && option % 3 == 1,
                          UtilitySetting::GetSpecialSkillIndex(option) == data.GetAttack08SkillIndex(tribe, weapon))
                    << "a newcomer's weapon " << first.mIndex << " has the skills of another";
        }

    for (const auto& [number, quest] : data.mQUEST_INFO) {
        for (int32_t npc : {quest.mStartNPCNumber, quest.mProcessNPCNumber, quest.mEndNPCNumber})
            EXPECT_TRUE(npc == 0 || data.mNPC_INFO.Has(npc)) << number;
        // For types 1, 2 and 5 the first solution is a monster, which must exist. For the others
        // it is an item, and there 0 passes.
        const bool hunt = quest.mType == 1 || quest.mType == 2 || quest.mType == 5;
        EXPECT_TRUE(hunt ? data.mMONSTER_INFO.Has(quest.mSolution[0]) : HasItem(quest.mSolution[0])) << number;
        EXPECT_FALSE(quest.mStartSpeech[0].empty()) << number;
        // Each reward takes three places, of which the first is its kind: reward 2 has its kind at
        // 2 * 3 - 3 = 3 and its number at 4. Only kind 6 is checked as an item.
        for (int reward = 1; reward <= 3; ++reward)
            EXPECT_TRUE(quest.mReward[reward * 3 - 3] != 6 || HasItem(quest.mReward[reward * 3 - 2])) << number;
    }

    for (const auto& [number, product] : data.mPACKAGE_DATA)
        for (int32_t item : product.itemIndexArr)
            EXPECT_TRUE(HasItem(number) && HasItem(item)) << number;
    for (const GUILD_SHOP_DATA& product : data.mGUILDSHOP_DATA)
        EXPECT_TRUE(HasItem(product.mItemIndex) && HasText(product.mName)) << product.mShopIndex;
    for (const auto& [number, product] : data.mSHOP_CASTLE_DATA)
        EXPECT_TRUE(HasItem(product.mItemIndex) && HasText(product.mName)) << number;
    for (const auto& [number, box] : data.mGacha_Info)
        for (const GACHA_ITEM_INFO& reward : box.mRewardItems)
            EXPECT_TRUE(HasItem(number) && HasItem(reward.mIndex)) << number;
    // HasItem lets 0 pass but not -1, so a recipe's -1 needs an exception of its own.
    constexpr int32_t listed = -1;
    for (const auto& [number, recipe] : data.mRECIPE_INFO)
        for (int32_t item : recipe.mRecipeRes)
            EXPECT_TRUE(HasItem(recipe.mItemIndex) && (item == listed || HasItem(item))) << number;
    for (const auto& [number, material] : data.mRECIPE_LIST_INFO)
        EXPECT_TRUE(data.mRECIPE_INFO.Has(material.mReceiptIndex) && HasItem(material.mResourceItemIndex)) << number;
}

} // namespace
