/*
 * Checks which news messages are shown, with which notice and text, and which are kept from the
 * player. News sends message 123 with a kind and the fields that kind carries, and returns what
 * was told. Whether something is shown depends on state the tests set up beforehand: item and
 * monster tables, the player's tribe and guild, and the current channel and zone. A place is a
 * single number made of both, so 2045 is zone 45 on channel 2.
 */
#include "testworld/zone/News.h"
#include "core/E_ITEM_TYPE.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GACHA_T_NEWS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/MONSTER_DATA.h"
#include "records/G_GUILD_INFO.h"
#include "records/ITEM_FACTOR.h"
#include "tests/messages/Told.h"

namespace {

constexpr int32_t NewsAre = 123;

wire::Put Name(std::string_view name) {
    return {name, 21};
}

using Person = testworld::NewsPerson;

class NewsTest : public ToldInZone {
protected:
    NewsTest() {
        for (const int32_t text :
             {10276, 10277, 10278, 10282, 10283, 10285, 10286, 10287, 12355, 12420, 12441, 12464, 12627})
            VDStringTable::Set(text, engine::Format("{0}: ", text) + "{0} {1}{2} {3} {4} {5} {6}");
    }

    template <class... Fields> std::string News(int32_t kind, const Fields&... fields) {
        Receive(NewsAre, kind, fields...);
        return Told();
    }
};

class ItemNewsTest : public NewsTest {
protected:
    static constexpr int32_t Rarest = 4;

    // Writes over the table's row for this number, so a test can reuse one item with other
    // properties.
    void Make(int32_t item, int32_t type, int32_t step, int32_t wornAs = 0, int32_t grade = Rarest) {
        ITEM_DATA& row = ItemTable().mITEM_INFO[item];
        row.mIndex = item;
        row.mStep = step;
        row.mTypeInfo = {grade, type};
        row.mEquipInfo = {1, wornAs};
    }
    /// The notice and the text that it shows.
    std::string Line(int32_t kind, const ITEM_FACTOR& item) {
        std::string line = News(kind, Person{.name = "Sohee"}, item);
        // Cuts from a colon to the next semicolon or the end and so drops the filled-in values:
        // "#40 10277: ...; #41 10277: ..." becomes "#40 10277; #41 10277". Each pass removes a
        // colon, which ends the loop.
        for (size_t at; (at = line.find(':')) != std::string::npos;)
            line.erase(at, line.find(';', at) - at);
        return line;
    }
    static ITEM_FACTOR Item(int32_t number) {
        auto item = Fresh<ITEM_FACTOR>();
        item.mIndex = number;
        return item;
    }
};

TEST_F(ItemNewsTest, WhatHasBecomeBetter) {
    constexpr int32_t wrist = 49, jewel = 32, protector = 53, sword = 13;
    constexpr auto costume = int32_t(E_ITEM_TYPE::E_COSTUME);
    // The mark is sent in mExperience and its meaning depends on the type: -2 and -1 pick
    // different notices for a protector, while a costume with 110010000 gets a second notice that
    // 110000000 does not. The last row repeats the sword with grade 3, which is not worth telling.
    const struct {
        int32_t type, step, mark, grade;
        const char* told;
    } cases[] = {
        {wrist, 10, 0, 4, "#37 10277"},
        {wrist, 12, 0, 4, "#38 12355"},
        {wrist, 5, 0, 4, ""},
        {jewel, 8, 0, 4, "#39 12627"},
        {jewel, 7, 0, 4, "#39 10276"},
        {protector, 1, -2, 4, "#90 12441"},
        {protector, 1, -1, 4, "#89 12420"},
        {protector, 1, 0, 4, ""},
        {sword, 1, 0, 4, "#40 10277"},
        {costume, 1, 110000000, 4, "#40 10277"},
        {costume, 1, 110010000, 4, "#40 10277; #41 10277"},
        {sword, 1, 0, 3, ""},
    };
    for (const auto& [type, step, mark, grade, told] : cases) {
        Make(900, type, step, 0, grade);
        ITEM_FACTOR item = Item(900);
        item.mExperience = mark;
        EXPECT_EQ(Line(1, item), told) << type << " of step " << step;
    }
}

TEST_F(ItemNewsTest, WhatSomebodyHasFound) {
    constexpr int32_t wrist = 49, sword = 13, listed = 901, box = 2000;
    // Items 901 and 902 are of grade 1, so the news about them must come from these two entries or
    // from how they were found, not from their grade.
    Contents().mCONTENTS_ACTIVE_INFO[1000000] = {.mIndex = 1000000, .mOptions = {listed}};
    Data().mGACHA_T_NEWS_DATA[box].mBroadCastResultItem = {902};
    Make(listed, sword, 1, 0, 1);
    Make(902, sword, 1, 0, 1);
    Make(903, sword, 1, 1);
    Make(904, sword, 1, 2);
    Make(905, wrist, 9);
    Make(40134, sword, 1);
    Make(40209, sword, 1);
    // The rows for 902 differ just in the way it was found: nothing is told for 0, 0, 0, whereas
    // box 2000 as the source is enough and goes before the amount. Items 903 and 904 differ in how
    // they are worn alone, 40134 and 40209 in their number alone.
    const struct {
        int32_t item, how, amount, from;
        const char* told;
    } cases[] = {
        {902, 0, 0, box, "#42 10278"},
        {902, 2, 5, box, "#42 10278"},
        {902, 0, 0, 0, ""},
        {902, 1, 0, 0, "#42 10278"},
        {902, 2, 1, 0, "#92 10278"},
        {902, 2, 5, 0, "#93 12464"},
        {listed, 0, 0, 0, "#47 10278"},
        {903, 0, 0, 0, "#82 10278"},
        {904, 0, 0, 0, "#47 10278"},
        {905, 0, 0, 0, ""},
        {40134, 0, 0, 0, "#43 10278"},
        {40209, 0, 0, 0, "#47 10278"},
    };
    for (const auto& [number, how, amount, from, told] : cases) {
        ITEM_FACTOR item = Item(number);
        // The news has no fields of its own for these; they travel in parts of the item record.
        item.mImprove = how;
        item.mMelt = amount;
        item.mExperience = from;
        EXPECT_EQ(Line(2, item), told) << number << " by " << how;
    }
}

TEST_F(NewsTest, BossesAreToldToTheirTribe) {
    constexpr int32_t place = 3045, first = 6; // the first tribe's kind of monster
    for (const int32_t boss : {653, 669, 685})
        Data().mMONSTER_INFO[boss].mTypeInfo[0] = first;
    const auto tell = [&](int32_t kind, int32_t boss, const std::string& guild = "") {
        // Twelve characters reach just past the notice, the text's number and the first digit of
        // the place: 3045 begins with channel 3.
        return News(kind, Person{.tribe = 2, .guild = guild, .name = "Sohee"}, place, boss).substr(0, 12);
    };
    EXPECT_EQ(tell(10, 653), "#52 10286: 3");
    // Boss 669 is silent under kind 10 but told under kind 14, so the kind and the boss have to
    // fit together.
    EXPECT_EQ(tell(10, 669), "");
    EXPECT_EQ(tell(14, 669), "#53 10286: 3");
    EXPECT_EQ(tell(15, 685, "Cranes"), "#54 10287: 3");
    // The player now shares tribe 2 with the person in the news, and the same message is no longer
    // shown.
    character.mTribe = {2, 0};
    EXPECT_EQ(tell(10, 653), "");
}

/// The player's guild is called Cranes.
class GuildNewsTest : public NewsTest {
protected:
    GuildNewsTest() {
        witness.Listen<BCMsgID::SERVER_R_GUILD_RAID_REFRESH_TIMER, BCMsgID::SERVER_R_GUILD_RAID_TIME_DISABLE>();
        Global().mG_GUILD_INFO.mGuildName = "Cranes";
        // Together with zone 45 this makes 2045 the place where the player stands.
        Global().mCHANNEL_NUMBER = 2;
        Enter(45, E_ZONT_TYPE::Field);
    }
};

TEST_F(GuildNewsTest, TheOwnGuildLosesInOtherWords) {
    EXPECT_EQ(News(7, Name("Cranes"), Name("Tigers")), "#50 10282: Cranes Tigers");
    // The own guild in second position picks text 10283 instead of 10282.
    EXPECT_EQ(News(7, Name("Tigers"), Name("Cranes")), "#50 10283: Tigers Cranes");
}

TEST_F(GuildNewsTest, ACalledBossConcernsItsGuildUntilItIsEverybodys) {
    constexpr int32_t here = 2045, otherChannel = 1045, boss = 700;
    const auto time = [&](const char* guild, int32_t place, int32_t first, int32_t second = 60) {
        return News(30, Name(guild), place, boss, first, second);
    };
    // Above 3000 the time concerns the own guild alone. At 3000 the notice #60 goes to others as
    // well, and the second value is told as 0, as it is for the -1 below.
    EXPECT_EQ(time("Cranes", here, 3001), "8027 3001 60");
    EXPECT_EQ(time("Cranes", otherChannel, 3001), "8028 False");
    EXPECT_EQ(time("Tigers", here, 3001), "");
    EXPECT_TRUE(time("Cranes", here, 3000).starts_with("8027 3000 0; #60"));
    EXPECT_TRUE(time("Tigers", here, 3000).starts_with("#60"));
    EXPECT_EQ(time("Cranes", here, 2999, -1), "8027 2999 0") << "the time of the guild alone is over";
    EXPECT_TRUE(Global().IsGuildRaidPlaying);

    // The end of another guild's raid must not stop the own one, which is why the flag is looked
    // at before and after.
    EXPECT_EQ(News(32, Name("Tigers"), here, boss), "");
    EXPECT_TRUE(Global().IsGuildRaidPlaying);
    EXPECT_TRUE(News(32, Name("Cranes"), here, boss).starts_with("8028 False; #61"));
    EXPECT_FALSE(Global().IsGuildRaidPlaying);

    Global().mG_GUILD_INFO.mGuildName.clear(); // who is in no guild is not in one without a name
    EXPECT_EQ(time("", here, 3001), "");
}

TEST_F(NewsTest, CastlesAreToldWhereTheyStand) {
    using Id = BCMsgID;
    witness.Listen<Id::SERVER_R_SIEGE_CAPTURE_STATE, Id::SERVER_R_SIEGE_CAPTURE_TIME, Id::SERVER_R_SIEGE_CAPTURE_FINISH,
                   Id::SERVER_R_ANIMAL_SOUL_BOSS_IS_HERE>();
    Enter(65, E_ZONT_TYPE::Siege_Warfare);
    const Person winner{.guild = "Cranes", .name = "Sohee"};
    for (const int32_t kind : {36, 37}) {
        // The zone decides here: 2065 and 1065 both count as zone 65, while 2066 is passed over.
        EXPECT_EQ(News(kind, winner, 2065, 90), "3013 1; 3014 90");
        EXPECT_EQ(News(kind, winner, 2066, 90), "");
    }
    EXPECT_EQ(News(38, 1065), "#65; 3013 0");
    EXPECT_EQ(News(39, winner, 1065, 0), "#66 6FB1FF Cranes Sohee; 3013 0; 3015");

    EXPECT_EQ(News(35, 0, 0), "2030");
    Enter(46, E_ZONT_TYPE::Field);
    // The event is heard in both zones, but the notice #64 is added just outside the siege.
    EXPECT_EQ(News(35, 0, 0), "#64; 2030");
}

TEST_F(NewsTest, NamesCannotColourWhatTheServerSays) {
    // Square brackets with a colour would act as markup in the shown text, so a name must not
    // bring them in unchanged.
    EXPECT_EQ(News(40, Person{.name = "[ff0000]A"}).find("[ff0000]"), std::string::npos);
}

TEST_F(NewsTest, BidsNameTheItemAndWhoBids) {
    using Id = BCMsgID;
    witness.Listen<Id::UI_AUCTION_START, Id::UI_AUCTION_RESTART, Id::UI_AUCTION_SUCCESS>();
    auto item = Fresh<ITEM_FACTOR>();
    item.mIndex = 901;
    // The whole item is sent, but listeners are told its number 901, followed by the name and the
    // amounts in the order sent. Kind 23 passes on one value more.
    EXPECT_EQ(News(19, item, Name("Sohee"), 100, 20), "53 901 Sohee 100 20");
    EXPECT_EQ(News(23, item, Name("Sohee"), 100, 20, 3), "56 901 Sohee 100 20 3");
    EXPECT_EQ(News(24, item, Name("Sohee"), 100, 0), "58 901 Sohee 100 0");
}

} // namespace
