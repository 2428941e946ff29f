/*
 * Checks message 121, which carries the whole world record and a kind saying what has changed.
 * WorldStateTest works on bytes: it fills the live record with one letter, sends another and looks
 * where the new one appears. WorldTellsTest sends the same message to characters of different
 * tribe, level, zone and channel, and compares what Told returns. In both, the kind and the cell
 * of tribe, channel and step decide which part of the record counts.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_WORLD_INFO.h"
#include "records/WireWriter.h"
#include "testworld/Message.h"

#include "actors/world/E_BARRIER_STATE.h"
#include "data/BARRIER_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "tests/Bundles.h"
#include "tests/messages/Told.h"
#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/scripts/RaidManager.h"

namespace {

constexpr int32_t WorldIs = 121;
constexpr int RecordSize = 3184, Bracket = 3;
// All differ and none is 0, so a mixed up or forgotten index lands on another byte.
constexpr int32_t Tribe = 1, Channel = 2, Step = 3;

/// Bytes of the record as it is sent.
struct Place {
    int at, width;
};
using Places = std::vector<Place>;

// Ranges past the record's end are allowed, since the test cuts them at Size. The four bytes at
// RecordSize exist in party mode alone.
const Places Nothing{}, Whole{{0, RecordSize + 4}}, Plain{{1004, 148}}, MonsterStone{{3072, 4}, {3092, 16}},
    TribeStones{{3076, 16}, {3108, 16}}, Field{{3124, 24}, {RecordSize, 4}}, Phase{{3148, 20}}, Circle{{3148, 36}},
    FieldAndCircle{{3124, 64}};

Places BattleOfBracket() {
    Places places;
    // Each table is 14 numbers of four bytes, 56 in all, so the one at 52 ends where the one at
    // 108 begins. Bracket 3 lies at 52 + 12 = 64.
    for (const int numbers : {52, 108, 612, 892, 948}) // one for each of the 14 brackets
        places.push_back({numbers + 4 * Bracket, 4});
    for (const int rows : {164, 388, 668}) // with one for each tribe
        places.push_back({rows + 16 * Bracket, 16});
    return places;
}

Places Raid() {
    Places places;
    // A grid has 4 tribes, 5 channels and 4 steps of four bytes, which makes 320. The cell used
    // here is (1 * 5 + 2) * 4 + 3 = 31, so in the first grid it lies at 1152 + 124 = 1276.
    for (int grid = 0; grid < 6; ++grid)
        places.push_back({1152 + 320 * grid + 4 * ((Tribe * 5 + Channel) * 4 + Step), 4});
    return places;
}

const struct {
    int32_t last; // of the kinds from the row before on
    // A row reaches from the kind after the last one up to its own number: {7, ...} stands for 1
    // to 7 and {17, ...} for 8 to 17. The numbers must therefore rise.
    Places changes;
} Kinds[] = {{-1, Nothing},      {0, Whole},        {7, BattleOfBracket()}, {17, Plain},   {29, Raid()},
             {36, MonsterStone}, {42, TribeStones}, {90, Raid()},           {97, Field},   {98, FieldAndCircle},
             {99, Field},        {100, Phase},      {103, Circle},          {105, Nothing}};

class WorldStateTest : public testing::Test {
protected:
    WorldStateTest() { Global().mZONE_NUMBER = 1; } // no kind concerns the character here

    // Party mode lengthens the record by four bytes, so this is asked anew each time and must not
    // be kept across a change of the switch.
    int Size() const { return RecordSize + (Contents().OpenBattleFieldPartyMode ? 4 : 0); }
    /// With this letter in every byte.
    void Fill(G_WORLD_INFO& world, char letter) const {
        const std::vector<uint8_t> bytes(Size(), letter);
        wire::WireReader read(bytes);
        read(world);
    }
    // Writes the live record back into the form in which it is sent, so that it can be compared
    // byte by byte.
    std::string Live() const {
        std::string bytes;
        wire::WireWriter write(bytes);
        write(Global().mG_WORLD_INFO);
        return bytes;
    }
    /// A change after which every byte of the record is another.
    void Change(int32_t kind, int32_t bracket = Bracket, int32_t tribe = Tribe, int32_t channel = Channel,
                int32_t step = Step) {
        // The live record starts as all 'a' and the message brings all 'b', so each byte shows
        // which of the two it came from.
        Fill(Global().mG_WORLD_INFO, 'a');
        const std::string message = testworld::Message(
            WorldIs, kind, bracket, 0, wire::Put{std::string(Size(), 'b'), Size()}, tribe, channel, step);
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        EXPECT_FALSE(Network().mNetworkErrorState) << kind;
    }
};

TEST_F(WorldStateTest, EachKindChangesOnlyItsOwnPart) {
    for (const bool parties : {false, true}) {
        Contents().OpenBattleFieldPartyMode = parties;
        for (int32_t kind = -1, row = 0; kind <= 105; ++kind) {
            // One step is enough, because each row covers at least one kind and the kinds rise by
            // one.
            row += kind > Kinds[row].last;
            std::string expected(Size(), 'a');
            for (const auto [at, width] : Kinds[row].changes)
                for (int i = at; i < std::min(at + width, Size()); ++i)
                    expected[i] = 'b';
            Change(kind);
            const std::string live = Live();
            // Points at the first byte that differs, or at the end if there is none. A failure
            // thus names the offset of the wrong byte instead of printing two long strings.
            const auto differs = std::ranges::mismatch(live, expected).in1;
            EXPECT_EQ(live.size(), expected.size());
            EXPECT_EQ(differs - live.begin(), Size()) << "kind " << kind;
        }
    }
}

TEST_F(WorldStateTest, PlacesOutsideTheTablesChangeNothing) {
    const std::string before(Size(), 'a');
    // Brackets go from 0 to 13, so these are the nearest numbers outside.
    for (const int32_t bracket : {-1, 14}) {
        Change(5, bracket);
        EXPECT_EQ(Live(), before) << bracket;
    }
    // One index at a time is just outside its range, which is 0 to 3 for tribes, 0 to 4 for
    // channels and 0 to 3 for steps. A bad channel or step could still hit a cell inside the grid,
    // as (0, 5, 0) would hit (1, 0, 0), so a check of the summed offset would not do.
    for (const auto& [tribe, channel, step] :
         {std::array{-1, 0, 0}, {4, 0, 0}, {0, -1, 0}, {0, 5, 0}, {0, 0, -1}, {0, 0, 4}})
        for (const int32_t kind : {18, 47, 90}) {
            Change(kind, 0, tribe, channel, step);
            EXPECT_EQ(Live(), before) << kind;
        }
}

/// Who the own character is, and where.
struct Listener {
    // Tribe and channel count from 1 here, but from 0 in Cell: the default listener belongs to the
    // default cell.
    int32_t zone = 1, level = 1, tribe = 1, vagabond = 0, channel = 1;
};
struct Cell {
    int32_t tribe = 0, channel = 0, step = 0;
};

class WorldTellsTest : public ToldInZone {
protected:
    WorldTellsTest() {
        using Id = BCMsgID;
        witness.Listen<Id::SERVER_R_LEVEL_COMBAT_START, Id::SERVER_R_LEVEL_COMBAT_END,
                       Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_START, Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_SUCESS,
                       Id::SERVER_R_DRAGON_COMBAT_TIMEOUT_END, Id::SERVER_NOTI_START_RAIDENTER,
                       Id::SERVER_NOTI_END_RAIDENTER, Id::SERVER_START_RAIDE, Id::SERVER_R_HIGH_RAID_PLAYER_COUNT,
                       Id::SERVER_R_HIGH_RAID_STEP1_END, Id::SERVER_R_HIGH_RAID_STEP2_END,
                       Id::SERVER_R_HIGH_RAID_ITEMS_SHOW_END, Id::UI_AUCTION_END,
                       Id::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE, Id::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE>();
    }

    // Sets all that decides whether he is told, so nothing of the listener before him remains.
    void Become(const Listener& listener) {
        Enter(listener.zone, E_ZONT_TYPE::None);
        character.mLevel = listener.level;
        character.mTribe = {listener.tribe, listener.vagabond};
        Global().mCHANNEL_NUMBER = listener.channel;
    }
    std::string Change(int32_t kind, int32_t index = 0, int32_t value = 0, const Cell& raid = {}) {
        Receive(WorldIs, kind, index, value, sent, raid.tribe, raid.channel, raid.step);
        return Told();
    }

    G_WORLD_INFO sent = Fresh<G_WORLD_INFO>();
};

TEST_F(WorldTellsTest, BattlesAreToldToThoseWhoMayFight) {
    constexpr int32_t lowest = 0, plain = 22;
    Become({.level = 30});
    // Level 30 belongs to bracket 0. The value chooses the notice, row 12 for 5 and row 11 for 6.
    EXPECT_EQ(Change(1, lowest, 5), "#12 5");
    EXPECT_EQ(Change(1, lowest, 6), "#11 6");
    EXPECT_EQ(Change(1, lowest + 1, 5), "");
    Become({.level = 30, .vagabond = 1});
    EXPECT_EQ(Change(1, lowest, 5), "") << "it is the tribes'";
    Become({.level = 30});
    EXPECT_EQ(Change(3, lowest), ""); // not in a zone of war
    Enter(1, E_ZONT_TYPE::Forces_War);
    EXPECT_EQ(Change(3, lowest), "9001 0");
    EXPECT_EQ(Change(6, lowest, 2), "9004 0 2");

    for (const auto& [kind, there, elsewhere] :
         {std::tuple{12, "2007; #15", "#15"}, {13, "2003", ""}, {16, "2006", "2006"}}) {
        Become({.zone = plain});
        EXPECT_EQ(Change(kind), there) << kind;
        Become({});
        EXPECT_EQ(Change(kind), elsewhere) << kind;
    }
}

TEST_F(WorldTellsTest, RaidsAreToldToThoseWhomTheyAdmit) {
    constexpr int32_t entrance = 26, raid = 70, highRaid = 76, sixthRaid = 181;
    // Levels 1 to 80 are admitted to step 0, so a level of 81 loses notice #17 below but still
    // gets the event for the doors.
    Contents().mCONTENTS_ACTIVE_INFO[501] = {.mIndex = 501, .mScales = {1, 80}};
    // Most rows change one property against a row nearby, so a wrong answer points to the
    // condition that failed. Events stand for what happens in the zone, notices for what the
    // player reads.
    const struct {
        Listener who;
        int32_t kind;
        Cell which;
        const char* told;
    } cases[] = {
        {{.zone = entrance}, 19, {}, "3000; #17"},
        {{.zone = entrance, .channel = 2}, 19, {.channel = 1}, "#17"}, // its doors move on the first channel only
        {{.zone = entrance, .level = 81}, 19, {}, "3000"},
        {{.level = 81}, 19, {.step = 1}, "#17"},
        {{.tribe = 2}, 19, {}, ""},
        {{.vagabond = 1}, 19, {}, "#17"},
        {{.vagabond = 1}, 19, {.tribe = 2}, ""},
        {{.tribe = 3, .vagabond = 1}, 19, {.tribe = 2}, "#17"}, // where his sign leads
        {{.tribe = 3}, 19, {.step = 3}, "#17"},                 // it is for all
        {{.vagabond = 1}, 19, {.tribe = 3}, ""},
        {{.vagabond = 1}, 21, {.tribe = 2}, "#18"},
        {{.zone = raid}, 21, {}, ""}, // in time
        {{.zone = raid}, 22, {}, "3001"},
        {{.zone = raid, .channel = 2}, 22, {}, ""},
        {{.zone = raid, .tribe = 2}, 22, {}, ""},
        {{.zone = highRaid, .level = 134}, 52, {.step = 2}, ""},
        {{.zone = highRaid, .level = 135}, 52, {.step = 2}, "#31; 3109 1; 3118"},
        {{.zone = highRaid, .level = 135}, 56, {.step = 2}, "3113 3; 3118; #34"},
        {{}, 64, {}, "#36"},
        {{.zone = sixthRaid, .level = 145}, 84, {.step = 3}, ""},
        {{.zone = sixthRaid, .level = 146}, 84, {.step = 3}, "3118"},
        {{.zone = sixthRaid, .vagabond = 1}, 85, {.tribe = 2, .step = 3}, "59"},
        {{.zone = sixthRaid}, 85, {.channel = 1, .step = 3}, ""},
    };
    for (const auto& [who, kind, which, told] : cases) {
        Become(who);
        EXPECT_EQ(Change(kind, 0, 0, which), told) << kind << " in zone " << who.zone << " at level " << who.level;
    }
    // Without an upper bound the notice is left out, while the event at the entrance still comes.
    Contents().mCONTENTS_ACTIVE_INFO[501].mScales = {1}; // nobody knows up to which level
    Become({.zone = entrance});
    EXPECT_EQ(Change(19), "3000");
}

TEST_F(WorldTellsTest, OnlyWhoHasStruckHardEnoughMayBid) {
    VDStringTable::Set(12311, "{0}");
    play.raidManager = engine::Create("script").Add<RaidManager>();
    Become({.zone = 181, .level = 146});
    // The cell of the own tribe and channel at step 3, the one the message below names.
    sent.mDungeonRaidAuctionMoveTimeSec(0, 0, 3) = 25;
    // The bound itself is enough: 10000000 hears the 25 seconds, one point less hears nothing.
    for (const auto& [damage, told] : {std::pair{9'999'999, ""}, {10'000'000, "25"}}) {
        character.mWarDamagePoint = damage;
        EXPECT_EQ(Change(90, 0, 0, {.step = 3}), told) << damage;
    }
}

TEST_F(WorldTellsTest, TheNextFallOfABossTakesThePlaceOfTheLast) {
    OpenSampleBundles();
    play.raidManager = engine::Create("script").Add<RaidManager>();
    Become({.zone = 181, .level = 146});
    // Each of the two kinds raises a notice. The second must not pile up on the first, so one is
    // counted after either.
    for (const int32_t fallen : {72, 77}) {
        Change(fallen, 0, 0, {.step = 3});
        engine::RunFrame(0.1f);
        EXPECT_EQ(UIController::Instance()->Object().All<UIRaidStepClearNoticePopup>().size(), 1u) << fallen;
    }
}

TEST_F(WorldTellsTest, AfterTheLastBossOthersAreSentHome) {
    OpenSampleBundles();
    play.raidManager = engine::Create("script").Add<RaidManager>();
    Become({.zone = 181, .level = 146});
    const UIController& screens = *UIController::Instance();
    const auto notice = [] { return bool(engine::FindInScenes<UIRaidStepClearNoticePopup>()); };
    // Who has done enough gets the notice and no popup, the other a popup and no notice. The first
    // row expects no popup at all, so it comes before the one that raises it.
    for (const auto& [damage, mayBid] : {std::pair{10'000'000, true}, {9'999'999, false}}) {
        character.mWarDamagePoint = damage;
        Change(82, 0, 0, {.step = 3});
        EXPECT_EQ(notice(), mayBid) << damage;
        EXPECT_EQ(!screens.popup, mayBid) << damage;
        // Kind 84 takes the notice away, which is looked at after a frame has passed.
        Change(84, 0, 0, {.step = 3});
        engine::RunFrame(0.1f);
        EXPECT_FALSE(notice()) << damage;
    }
}

TEST_F(WorldTellsTest, ALostRaidIsOverForTheIdleWhereItShows) {
    VDStringTable::Set(12088, "{0}");
    UIInGame& hud = engine::Create("hud").Add<UIInGame>();
    // Runs time in quarter seconds, so that timers go through their steps, and returns all that
    // was told meanwhile.
    const auto pass = [](int seconds) {
        for (int i = 0; i < seconds * 4; ++i)
            engine::RunFrame(0.25f);
        return Told();
    };
    Become({.zone = 70});
    Change(22);
    Change(24); // nothing shows the raid
    // Change has already emptied the journal, so the "30" was told during these 275 seconds, and
    // just once.
    EXPECT_EQ(pass(275), "30");
    hud.UIRaidBossStatus = engine::Create("bar").Add<UIRaidBossStausBar>();
    Change(24);
    // With a boss bar on the hud the same message is followed by silence.
    EXPECT_EQ(pass(10), "");
}

TEST_F(WorldTellsTest, HowFullTheHighRaidIs) {
    // Both counts are still 0, and the share must come out as 0 instead of a division by zero.
    EXPECT_EQ(Change(45, 0, 0, {.step = 2}), "3102 2 0"); // nobody may enter yet
    sent.mDungeonRaidNowPerson(0, 0, 2) = 25;
    sent.mDungeonRaidMaxPerson(0, 0, 2) = 50;
    // Kind 20 brings the counts into the live record. The next message names the cell of another
    // tribe, and yet 25 / 50 = 0.5 is told, from the own tribe's step 2.
    Change(20, 0, 0, {.step = 2});
    EXPECT_EQ(Change(45, 0, 0, {.tribe = 3}), "3102 2 0.5");
}

TEST_F(WorldTellsTest, TheCircleWaitsMovesAndStands) {
    VDStringTable::Set(12370, "alone");
    VDStringTable::Set(12546, "parties");
    // The last circle in the table. Circle 1 therefore has a next one and circle 2 has none.
    Data().mBARRIER_DATA[2] = {.mIndex = 2};
    EXPECT_EQ(Change(91), "#83 alone"); // everywhere
    EXPECT_EQ(Change(92), "");
    Enter(78, E_ZONT_TYPE::Battle_Field);
    const auto wait = [&](int32_t seconds) {
        sent.mBattleRoyalBarrierRemainWaitTime = seconds;
        return Change(100);
    };
    // Three minutes, one and none each have a notice of their own, and two minutes pass in
    // silence.
    for (const auto& [minutes, told] : {std::pair{3, "#84 alone"}, {2, ""}, {1, "#85 alone"}, {0, "#86 alone"}}) {
        sent.mBattleRoyaTime = minutes;
        EXPECT_EQ(Change(92), told);
    }
    sent.mBattleRoyalBarrierIndex = 1;
    // The notices come at exactly 60 seconds and at 1, so 61 is still too early.
    EXPECT_EQ(wait(61), "");
    EXPECT_EQ(wait(60), "#87");
    EXPECT_EQ(wait(1), "#88");
    // The two events change places: when the circle moves its data comes before its state, and
    // when it stands the state comes first.
    EXPECT_EQ(Change(103), "3609; 3610 1");
    EXPECT_EQ(Change(102), "3610 0; 3609");
    sent.mBattleRoyalBarrierIndex = 2;
    EXPECT_EQ(wait(1), ""); // there is no next circle

    // The record is four bytes longer from here on, for sender and reader alike. With type 1 the
    // notice takes text 12546 instead of 12370.
    Contents().OpenBattleFieldPartyMode = true;
    sent.mBattleRoyalType = 1;
    EXPECT_EQ(Change(91), "#83 parties");
}

} // namespace
