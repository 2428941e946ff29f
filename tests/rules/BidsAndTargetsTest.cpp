/*
 * Pins the rules for castle bids, for the tribes a character may target and for summoned monsters.
 * The tests write straight into the global records and data tables, call a static rule and compare
 * its answer and, where a refusal is spoken, the text that Notices() hands over. The clock is set
 * by hand, so time spans come out exact. The current character is index 0, which the fixture names
 * "Me" so that the lists of members can be searched for it.
 */
#include "core/InGameTimeManager.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CastleBidding.h"
#include "rules/CurrentCharacter.h"
#include "rules/TargetFilter.h"
#include "rules/TribeZones.h"
#include "tests/Notices.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int32_t Now = 1'700'000'000;

/// One character with a guild.
class BidsAndTargetsTest : public testing::Test {
protected:
    BidsAndTargetsTest() {
        TieRealTimeToFrames(true);
        SetUtc(DateTime::FromUnix(Now));
        ShowNotices();
        own.mAvatarName = "Me";
    }

    // References into the shared records: what a test writes here is what the rules read.
    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    G_GUILD_INFO& guild = global.mG_GUILD_INFO;
};

TEST_F(BidsAndTargetsTest, BiddingNamesOneObstacleAfterTheOther) {
    G_CASTLE_INFO& castles = global.mG_CASTLE_INFO;
    guild.mGuildName = "Mine";
    // Twenty-nine members, one short of the thirty that are needed.
    for (int member = 0; member < 29; ++member)
        guild.mMemberName[member] = "Somebody";
    // Thirty members must average level 124, so the sum has to reach 3720; this is 3719.
    guild.mMemberLevel[0] = 30 * 124 - 1;
    guild.mMemberLevel[1] = -1; // counts as nothing
    for (int bid = 0; bid < 41; ++bid)
        castles.mCastle_3_Bid_GuildName[bid] = "Others";
    castles.mCastle_3_Bid_GuildName[7] = "Mine";
    castles.mCastle_3_Bid_Giveup[7] = 1;

    // Listed in the order in which the rule checks them: a call names the first obstacle left, and
    // removing it uncovers the next.
    const struct {
        int32_t text;
        std::function<void()> remove;
    } obstacles[] = {
        {10167, [&] { castles.mCastleWarState = 1; }},
        {10168, [&] { guild.mMemberName[29] = "Me"; }},
        {10169, [&] { own.mLevel = 124; }},
        {10170, [&] { guild.mMemberLevel[0] += 1; }},
        {10171, [&] { castles.mCastle_3_Bid_GuildName[40] = ""; }},
        {10172, [&] { castles.mCastle_3_Bid_Giveup[7] = 0; }},
    };
    for (const auto& [text, remove] : obstacles) {
        EXPECT_FALSE(UtilitySetting::AvailableBidding(2));
        // Notices() has to hand over just what is new, or the second round would find two texts.
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(text)));
        remove();
    }
    EXPECT_TRUE(UtilitySetting::AvailableBidding(2));
    // Row 304 sets how many members are needed; 31 is one more than there are.
    data.mCONTENTS_ACTIVE_INFO[304].mScales = {31};
    EXPECT_FALSE(UtilitySetting::AvailableBidding(2));
    // With none needed, an empty guild passes the head count and must still be refused.
    data.mCONTENTS_ACTIVE_INFO[304].mScales = {0};
    guild.mMemberName = Array<std::string>(50);
    EXPECT_FALSE(UtilitySetting::AvailableBidding(2)) << "nobody is there to bid";
}

TEST_F(BidsAndTargetsTest, BidsAreTheGuildsOwn) {
    G_CASTLE_INFO& castles = global.mG_CASTLE_INFO;
    guild.mGuildName = "Mine";
    castles.mCastle_1_Bid_GuildName[4] = castles.mCastle_2_Bid_GuildName[0] = castles.mCastle_4_Bid_GuildName[0] =
        "Mine";
    // Money stands at the same index as the guild's name: 4 in the first castle, 0 in the others.
    castles.mCastle_1_Bid_Money[4] = 100, castles.mCastle_2_Bid_Money[0] = 20, castles.mCastle_4_Bid_Money[0] = 3;
    castles.mCastle_2_Bid_Giveup[0] = 1;
    guild.mMemberName[3] = "Me", guild.mMemberBidMoney[3] = 8;
    EXPECT_EQ(UtilitySetting::GetAlreadyBiddingTicket(0), 0) << "bidding is closed";
    castles.mCastleWarState = 1;
    // Castles count from 0. A bid that was given up still answers with its 20, and both 3 and -1
    // answer like castle 0.
    for (const auto& [castle, bid] : {std::pair{0, 100}, {1, 20}, {2, 0}, {3, 100}, {-1, 100}})
        EXPECT_EQ(UtilitySetting::GetAlreadyBiddingTicket(castle), bid) << castle;
    // The 20 of the bid given up is left out here.
    EXPECT_EQ(UtilitySetting::GetAlreadyBiddingAllTicket(), 100);
    // Found through the character's name, which stands at member 3.
    EXPECT_EQ(UtilitySetting::GetMyBiddingTicketContribution(), 8);
}

TEST_F(BidsAndTargetsTest, BiddingRunsFromMondayToSaturday) {
    // Bidding opens on Monday at 1:00 and closes on Saturday at 20:00, and the war follows at
    // 21:00. The first span counts from the opening, so it is negative before it; the other two
    // count down and turn negative afterwards. From Sunday 22:00 that makes -3, 142 and 143 hours.
    const struct {
        DateTime now;
        double open, closes, war; // hours
    } cases[] = {
        {DateTime(2024, 3, 3, 22), -3, 142, 143}, // a Sunday: what follows
        {DateTime(2024, 3, 4, 0), -1, 140, 141},
        {DateTime(2024, 3, 9, 20, 30), 139.5, -0.5, 0.5},
    };
    for (const auto& [now, open, closes, war] : cases) {
        SetLocal(now);
        TimeSpan min, max, warMax;
        UtilitySetting::SetRemainSiegeBiddingTime(min, max);
        UtilitySetting::SetRemainSiegeWarTime(warMax);
        EXPECT_EQ(min.TotalHours(), open) << now.Day();
        EXPECT_EQ(max.TotalHours(), closes) << now.Day();
        EXPECT_EQ(warMax.TotalHours(), war) << now.Day();
    }
}

TEST_F(BidsAndTargetsTest, EachCharacterOfEachServerHasItsTargets) {
    constexpr int32_t all = UtilitySetting::TargetFilter_ALL;
    global.SelectRealServerNumber = 12;
    // Setting a single tribe switches it, here off, which takes its 1 from the mask.
    UtilitySetting::SetTargetFilter(UtilitySetting::TargetFilter_JeonPa);
    EXPECT_EQ(UtilitySetting::TargetFilter(), all - 1);
    // The key joins the server number and the character's index. Reading the file anew shows that
    // the value is saved at once.
    EXPECT_EQ(StoredValues(Settings().Path()).Int("12 0"), all - 1) << "as the next start finds it";
    UtilitySetting::CURR_AVATAR_INDEX = 1;
    EXPECT_EQ(UtilitySetting::TargetFilter(), all);
    // The index is static, so it has to go back to the character whose filter is tested and
    // deleted below.
    UtilitySetting::CURR_AVATAR_INDEX = 0;

    G_OBJECT_FOR_AVATAR target;
    target.Initialize();
    target.mTribe[0] = 1;
    EXPECT_TRUE(UtilitySetting::Check_CanTargetTribe(target)) << "nobody is left out yet";
    // Row 326 puts the filter into force; until then even a tribe that is switched off can be
    // targeted.
    data.mCONTENTS_ACTIVE_INFO[326].mActive = true;
    for (const auto& [tribe, can] : {std::pair{0, false}, {1, false}, {2, true}, {3, true}, {4, true}}) {
        target.mTribe[0] = tribe;
        EXPECT_EQ(UtilitySetting::Check_CanTargetTribe(target), can) << tribe;
    }

    // SaPa takes 2 away. MagyoPa would take 4, but that would leave none of the three tribes, so
    // the second call changes nothing.
    UtilitySetting::SetTargetFilter(UtilitySetting::TargetFilter_SaPa);
    UtilitySetting::SetTargetFilter(UtilitySetting::TargetFilter_MagyoPa);
    EXPECT_EQ(UtilitySetting::TargetFilter(), all - 3) << "the last tribe stays";
    // Row 404 brings in a fourth tribe: MagyoPa can go now, and Vagabond becomes the one that has
    // to stay.
    data.mCONTENTS_ACTIVE_INFO[404].mActive = true;
    UtilitySetting::SetTargetFilter(UtilitySetting::TargetFilter_MagyoPa);
    EXPECT_EQ(UtilitySetting::TargetFilter(), all - 7) << "there are vagabonds now";
    UtilitySetting::SetTargetFilter(UtilitySetting::TargetFilter_Vagabond);
    EXPECT_EQ(UtilitySetting::TargetFilter(), all - 7);
    UtilitySetting::SetTargetFilter(all);
    EXPECT_EQ(UtilitySetting::TargetFilter(), all);
    Settings().Delete("12 0");
}

TEST_F(BidsAndTargetsTest, SummonedMonstersBelongToSomebody) {
    constexpr int32_t wrongWeapon = 12245, somebodyElses = 12246, nothing = 0;
    global.mG_PARTY_INFO.mMemberName[1] = "Friend";
    // Far down the list, so the search has to get as far as member 40.
    guild.mMemberName[40] = "Member";
    G_OBJECT_FOR_MONSTER monster;
    monster.Initialize();
    monster.mIndex = 5;
    EXPECT_FALSE(UtilitySetting::CheckAttackTypeInSummonMonster(monster)) << "no such monster";
    EXPECT_THAT(Notices(), IsEmpty());
    // Types 0 and 4 are open to strangers, 1 to the summoner, 2 to the party as well, 3 to the
    // guild, and 5 refuses even the summoner. A needed weapon of 0 admits any weapon.
    const struct {
        int32_t weapon, needed;
        int32_t type;
        const char* summoner;
        int32_t refusal;
    } cases[] = {
        {7, 0, 0, "X", nothing},
        {7, 7, 4, "X", nothing},
        {7, 8, 1, "Me", wrongWeapon},
        {0, 8, 0, "Me", wrongWeapon},
        {7, 0, 1, "Me", nothing},
        {7, 0, 1, "Friend", somebodyElses},
        {7, 0, 2, "Me", nothing},
        {7, 0, 2, "Friend", nothing},
        {7, 0, 2, "Member", somebodyElses},
        {7, 0, 3, "Member", nothing},
        {7, 0, 3, "Friend", somebodyElses},
        {7, 0, 5, "Me", somebodyElses},
    };
    for (const auto& [weapon, needed, type, summoner, refusal] : cases) {
        own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex = weapon;
        data.mMONSTER_INFO[5].mWeapon = {0, needed};
        monster.mItemSummonType = type;
        monster.mItemSummonAvatarName = summoner;
        EXPECT_EQ(UtilitySetting::CheckAttackTypeInSummonMonster(monster), refusal == nothing) << type << summoner;
        // The bool serves as a count, which gives a list of one text or an empty one.
        const std::vector<std::string> told(refusal != nothing, VDStringTable::Get(refusal));
        EXPECT_EQ(Notices(), told) << type << summoner;
    }

    // A life of 600 seconds that began 630 seconds ago leaves -30: the result is not cut off at
    // zero.
    data.mMONSTER_INFO[5].mTime = 600;
    monster.mInvincibilityState[0] = Now - 630;
    EXPECT_EQ(MONSTER_EXTENSIONS::GetSummonMonterLeftTime(monster), -30);
    // Action 7 with skill 100 counts as banishing, but not in zone 181.
    monster.mG_ACTION_INFO.mIndex = 7, monster.mG_ACTION_INFO.mSkillIndex = 100;
    EXPECT_TRUE(MONSTER_EXTENSIONS::Check_MonsterBanishing(monster.mG_ACTION_INFO));
    global.mZONE_NUMBER = 181;
    EXPECT_FALSE(MONSTER_EXTENSIONS::Check_MonsterBanishing(monster.mG_ACTION_INFO));
    // Types 5 to 9 and 11 to 15 both run through tribes 0 to 4, while 10 and 16 fall back to 0.
    for (const auto& [type, tribe] : {std::pair{5, 0}, {6, 1}, {9, 4}, {10, 0}, {11, 0}, {12, 1}, {15, 4}, {16, 0}}) {
        data.mMONSTER_INFO[5].mTypeInfo[0] = type;
        EXPECT_EQ(MONSTER_EXTENSIONS::GetMonsterTribe(5), tribe) << type;
    }
    // The value works like two bits: 1 hides the life bar, 2 hides the damage, and 3 hides both.
    for (const auto& [bar, life, damage] :
         {std::tuple{0, true, true}, {1, false, true}, {2, true, false}, {3, false, false}}) {
        data.mMONSTER_INFO[5].mLifeBar = bar;
        EXPECT_EQ(MONSTER_EXTENSIONS::Check_ShowMonterHpBar(monster), life) << bar;
        EXPECT_EQ(MONSTER_EXTENSIONS::Check_ShowMonterDamegeHUD(monster), damage) << bar;
    }
}

} // namespace
