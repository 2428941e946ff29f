/*
 * Compares what the client and the world say about who may enter a place, for three tribes, with
 * and without vagabond standing, at levels 1 to 169. Begin resets both sides, the commands of a
 * Place change the world, Follow carries its news to the client, and DisputeAbout gathers the
 * opinions of tables, notices, sign and world. They must all agree; where they don't, the split is
 * put into words and reported with its range of levels. Two further tests follow a raid's sign
 * from another channel and wait for the end of an auction.
 */
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/PORTAL_DATA.h"
#include "data/ZONE_DATA.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/Portals.h"
#include "rules/RaidZones.h"
#include "tests/messages/Told.h"
#include "tests/testworld/ZoneGuest.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Guilds.h"
#include "ui/contents/battlefield/UIBattleFieldEnterButton.h"
#include "ui/contents/raids/UIRaidEnterButton.h"
#include "ui/framework/MakeScreen.h"
#include "ui/social/guild/castles/UISiegeZoneEnterPopup.h"

using namespace testworld;

namespace {

constexpr int32_t HighestLevel = 169, Town = 1;

/// A place where one fights for something, and how a hero comes to it: by a sign, or else by a gate.
struct Place {
    const char* name;
    std::vector<const char*> opens; // commands for the world
    std::function<bool(int32_t level)> tables;
    // Null for a place behind a gate; DisputeAbout returns on `gate` before it would follow this
    // pointer.
    Ref<SceneObject> StatusIcons::*sign;
    std::function<void()> press; // on it
    // A function and not a number, because raids depend on the tribe and fronts on the level of
    // the present hero. It has to be asked after Begin.
    std::function<int32_t()> zone;
    int32_t way = 0;                         // how the server calls the way in
    // At 0 the opinions on price and fight are left out.
    int32_t token = 0;                       // its price
    std::function<int32_t()> gate = nullptr; // which zone has it
};

/// The play screen of a hero, and the world that he plays in.
class PlacesTest : public PlayScreenTest, protected InSampleWorld {
protected:
    PlacesTest() {
        constexpr int32_t lastNotice = 99;
        Data().LoadCsvData();
        for (int32_t notice = 1; notice <= lastNotice; ++notice)
            Data().mBROADCAST_MESSAGE_DATA[notice].showCommon = true; // where this test hears them
        using Id = BCMsgID;
        engine::Create("witness").Add<Witness>().Listen<Id::SERVER_START_RAIDE, Id::SERVER_R_HIGH_RAID_STEP1_START>();
        Connect();
        Come(0);
        // `hall` and `isle` are made after the base with its `hud` and before this body runs, so
        // they can be handed to the icons here.
        hud->icons.Obj_6thRaid = hall->Object();
        hud->icons.Obj_BattleField = isle->Object();
    }

    /// In town, while all is quiet. He has what opens the place.
    void Begin(int32_t tribe, bool vagabond, int32_t level, int32_t token) {
        zone.character.mTribe = {tribe, vagabond};
        zone.character.mLevel = level;
        zone.character.mInventoryInfo[0].mIndex = token;
        // Two of them, so that the sign and the direct question can both be tried, while a rest
        // below 2 still proves that one was taken.
        zone.character.mInventoryInfo[0].mDuplication = 2;
        // The world is reset before the client takes it over below; otherwise the client would
        // start with the raid or war of the round before.
        zone.world.Initialize();
        zone.raid = {}, zone.royal = {}, zone.war = {}, zone.siege = {};
        zone.castles.mCastleWarState = UtilitySetting::SiegeBidding;
        global.mG_WORLD_INFO.Assign(zone.world);
        global.mG_GUILD_INFO.Assign(*OwnGuild(zone));
        global.mCHANNEL_NUMBER = zone.channel;
        global.mZONE_NUMBER = zone.number = Town;
        global.mZONE_DATA = Data().GetZoneData(Town);
        character = CopyOf(zone.character);
        // What is left of earlier news and notices would otherwise count as a call in this round.
        zone.news.clear();
        Notices();
    }
    /// What the world says of itself reaches the client.
    void Follow() {
        // Takes all news out at once, so nothing is delivered twice. Each record begins with its
        // whole length, which must be above 0 for the walk to go on, and has its kind four bytes
        // later: after a record of 20 bytes at 0 the next one begins at 20. Kinds other than these
        // two are dropped.
        const std::string news = std::exchange(zone.news, {});
        for (size_t at = 0; at < news.size(); at += size_t(Number(news, at)))
            if (const int32_t id = Number(news, at + 4); id == WorldIs || id == CastlesAre)
                net.Receive({reinterpret_cast<const uint8_t*>(news.data()) + at, size_t(Number(news, at))});
    }

    /// Whether the world lets him into a zone, whatever his client would say.
    bool Admits(int32_t way, int32_t next) {
        zone.leaves = false; // he has only asked
        // The answer begins with 0 for yes. If there is none, `at` throws and the test fails.
        Ask(5, way, next, 0);
        return Number(Hear(ZoneChanged).at(0), 0) == 0;
    }
    /// Whether whoever presses the sign comes into the fight.
    bool LeadsInto(const Place& place) {
        // If the press asks for nothing, reading the two numbers fails and the result is no.
        // Otherwise the way and the zone that the client chose are put to the world, and he must
        // end up in the place itself or in a dungeon whose gate leads there.
        place.press();
        std::istringstream asked(Asked(5));
        int32_t way = 0, next = 0;
        return asked >> way >> next && Admits(way, next) &&
               (ZoneOf(zone.character) == place.zone() || LeadsThroughGate(next, place.zone()));
    }
    /// From the dungeon before it.
    bool LeadsThroughGate(int32_t dungeon, int32_t next) {
        constexpr int32_t throughGate = 2;
        // Both sides must have him in the dungeon, since the client's rule and then the world's
        // are asked below.
        global.mZONE_NUMBER = zone.number = dungeon;
        for (const PORTAL_DATA& portal : Data().GET_PORTAL_FOR_ZONE(dungeon))
            if (portal.mToZoneIndex == next) {
                // The first portal to that zone decides. The client has to name the same zone
                // before the world is asked at all.
                const auto answer =
                    UtilitySetting::AskPortal(portal, 0, AVATAR_EXTENSIONS::GetTribe_Look(character), 0);
                return answer && answer->zone == next && Admits(throughGate, next);
            }
        return false;
    }

    /// Whether a raid opens its gates before him, once he is there.
    bool BeginsFor(const Place& place) {
        global.mZONE_NUMBER = place.zone();
        // Drops what was written before, so that the count below covers just these two steps.
        engine::TakeJournal();
        for (int part = 0; part < 2; ++part)
            Steer("raid");
        Follow();
        return std::ranges::count(engine::TakeJournal(), "event", &engine::JournalLine::kind) > 0;
    }

    /// Who admits the present hero, and who doesn't; nothing when all agree.
    std::string DisputeAbout(const Place& place) {
        // Notices are emptied before each command, so that `called` below hears the last one
        // alone: for the Court the word of "raid court" is thrown away and that of "raid" counts.
        for (const char* command : place.opens) {
            Notices();
            Steer(command);
            Follow();
        }
        // The gate takes the part of sign and notices here, and the hero is first placed in the
        // dungeon that has it.
        if (place.gate)
            return Dispute({{"tables", place.tables(character.mLevel)},
                            {"gate", LeadsThroughGate(place.gate(), place.zone())},
                            {"world", Admits(place.way, place.zone())}});
        const bool called = !Notices().empty();
        // The icons must catch up with what Follow delivered before the sign is looked at.
        hud->CheckBattleIcon();
        const bool shown = (hud->icons.*place.sign)->Active();
        // A braced list is evaluated from left to right, which matters because LeadsInto and
        // Admits change where he is. A hidden sign is not pressed.
        std::vector<std::pair<std::string, bool>> opinions{{"tables", place.tables(character.mLevel)},
                                                           {"notices", called},
                                                           {"sign", shown},
                                                           {"way behind it", shown && LeadsInto(place)},
                                                           {"world", Admits(place.way, place.zone())}};
        // The fight comes last, for it drives the raid two steps on and would change the answers
        // to the other questions.
        if (place.token != 0) {
            opinions.emplace_back("price", AmountIn(zone, SlotOf(zone, place.token)) < 2);
            opinions.emplace_back("fight", BeginsFor(place));
        }
        return Dispute(opinions);
    }
    static std::string Dispute(const std::vector<std::pair<std::string, bool>>& opinions) {
        std::string yes, no;
        // With yes from the tables and no from the sign, the text becomes "admitted by tables, not
        // by sign,". If either list stays empty, all agree and the text is empty, too.
        for (const auto& [who, admits] : opinions)
            (admits ? yes : no) += " " + who + ",";
        return yes.empty() || no.empty() ? "" : "admitted by" + yes + " not by" + no;
    }

    S01_GLOBAL_OBJECT& global = Global();
    Ref<UIRaidEnterButton> hall = MakeScreen<UIRaidEnterButton>("UI_6th_Raid_Entrance", hud->Object());
    Ref<UIBattleFieldEnterButton> isle = MakeScreen<UIBattleFieldEnterButton>("UI_Battle_Zone_Entrance", hud->Object());
};

// One scale is a lower bound alone, two are a range that includes both ends: with 10 and 20, level
// 20 passes and 21 does not. The row is looked up at each call, not when the function is made.
std::function<bool(int32_t)> ByContents(int32_t row) {
    return [row](int32_t level) {
        const std::vector<int32_t>& levels = Data().GET_CONTENTS_DATA(row).mScales;
        return level >= levels.at(0) && (levels.size() < 2 || level <= levels[1]);
    };
}

/// The last of the fronts that begins at a lower level; 0 for none.
int32_t FrontFor(int32_t level) {
    // With fronts from 10 and from 50, level 60 gets the second and level 49 the first. Of two
    // that begin alike the one met first stays, because the comparison is strict.
    const ZONE_DATA* front = nullptr;
    for (const auto& [number, zone] : Data().mZONE_INFO)
        if (zone.mZoneType == E_ZONT_TYPE::Forces_War && zone.mMinLevel <= level &&
            (!front || zone.mMinLevel > front->mMinLevel))
            front = &zone;
    return front ? front->mIndex : 0;
}

// A lower bound alone; unlike in ByContents there is no highest level.
std::function<bool(int32_t)> ByZone(int32_t zone) {
    return [zone](int32_t level) { return level >= Data().GetZoneData(zone).mMinLevel; };
}

// Goes through 8 places, 3 tribes, 2 standings and 169 levels, which makes 8112 rounds, each from
// a fresh Begin.
TEST_F(PlacesTest, WhoeverIsCalledIsLetIn) {
    using Icons = StatusIcons;
    constexpr int32_t isleZone = 78, castle = UtilitySetting::FirstCastle, hollow = SpecialZone::LanternHollow;
    const auto at = [](int32_t zone) { return [zone] { return zone; }; };
    // `step` is captured by value since the inner function outlives this call. The tribe is read
    // when the zone is asked for.
    const auto raid = [&](int32_t step) {
        return [this, step] { return UtilitySetting::GetZoneIndexRaid(character.mTribe[0], step); };
    };
    const auto front = [&] { return FrontFor(character.mLevel); };
    // A vagabond needs both a front and level 146: at 145 he is refused whatever FrontFor finds.
    const auto tribesFight = [&](int32_t level) {
        constexpr int32_t withVagabonds = 146;
        return FrontFor(level) != 0 && (character.mTribe[1] == 0 || level >= withVagabonds);
    };
    // Tribes count from 1, so tribe 2 gets zone 8.
    const auto fieldBeforeHollow = [&] { return std::array{5, 8, 11}[character.mTribe[0] - 1]; };

    const auto toRaid = [&] { hud->OnclickRaidButton(); };
    const auto toHall = [&] { hall->Onclick6thRaidButton(); };
    const auto toIsle = [&] { isle->OnClickBattleFieldButton(); };
    const auto toWar = [&] { hud->OnClickLevelCombatIcon(); };
    const auto toCastle = [&] {
        hud->SiegeUIOpen(0);
        hud->Object().GetBelow<UISiegeZoneEnterPopup>()->OnClickCastle(engine::Create("0"));
    };
    const Place places[] = {
        {"Court", {"raid court", "raid"}, ByContents(501), &Icons::ObjRaidIcon, toRaid, raid(0), 0, 1514},
        {"Lower Court", {"raid lower-court", "raid"}, ByContents(502), &Icons::ObjRaidIcon, toRaid, raid(1), 0, 1518},
        {"fortress", {"raid fortress", "raid"}, ByContents(503), &Icons::ObjRaidIcon, toRaid, raid(2), 12, 1547},
        {"Blood Hall", {"raid hall", "raid"}, ByContents(504), &Icons::Obj_6thRaid, toHall, raid(3), 13},
        {"isle", {"battle alone"}, ByContents(600), &Icons::Obj_BattleField, toIsle, at(isleZone), 14},
        {"front", {"war"}, tribesFight, &Icons::LevelCombatIcon, toWar, front, 5},
        {"castle", {"siege defend", "siege"}, ByZone(castle), &Icons::objSiege, toCastle, at(castle), 9},
        {"Hollow", {}, ByZone(hollow), nullptr, nullptr, at(hollow), 3, 0, fieldBeforeHollow},
    };
    std::map<std::string, std::pair<int32_t, int32_t>> disputes; // from which level to which
    for (const Place& place : places)
        for (const int32_t tribe : {1, 2, 3})
            for (const bool vagabond : {false, true})
                for (int32_t level = 1; level <= HighestLevel; ++level) {
                    Begin(tribe, vagabond, level, place.token);
                    const std::string dispute = DisputeAbout(place);
                    const std::string who = (vagabond ? ", vagabonds of tribe " : ", tribe ") + std::to_string(tribe);
                    // try_emplace stores (level, level) for a new dispute and finds the old entry
                    // otherwise; then the last level moves up. The same dispute at 100, 101 and
                    // 102 is one entry, 100 to 102. A gap in between would not show.
                    if (!dispute.empty())
                        disputes.try_emplace(place.name + who + ": " + dispute, level, level).first->second.second =
                            level;
                }
    for (const auto& [dispute, levels] : disputes)
        ADD_FAILURE() << dispute << " at levels " << levels.first << " to " << levels.second;
}

TEST_F(PlacesTest, FromOtherChannelsARaidsSignLeadsToItsOpenGate) {
    constexpr int32_t token = 1514, dungeon = 26, court = 70;
    for (const int32_t from : {Town, dungeon}) {
        Begin(1, false, 100, token);
        global.mZONE_NUMBER = zone.number = from;
        // Set anew for each start, because Begin keeps the channel of the world, which may have
        // changed in the round before.
        global.mCHANNEL_NUMBER = zone.channel = 2;
        Steer("raid court");
        Steer("raid");
        Follow();
        hud->OnclickRaidButton();
        std::istringstream asked(Asked(5));
        int32_t way = 0, next = 0;
        EXPECT_TRUE(asked >> way >> next && Admits(way, next)) << from;
        // The world may have given him another channel with its answer; the client takes it over
        // before the gate is tried.
        global.mCHANNEL_NUMBER = zone.channel;
        EXPECT_TRUE(LeadsThroughGate(dungeon, court)) << from;
    }
}

TEST_F(PlacesTest, WhoeverBidsInARaidSeesTheAuctionEnd) {
    constexpr struct {
        const char* raid;
        int32_t step, level;
    } raids[] = {{"court", 0, 100}, {"lower-court", 1, 120}, {"fortress", 2, 140}, {"hall", 3, 160}};
    engine::Create("bidder").Add<Witness>().Listen<BCMsgID::UI_AUCTION_END>();
    for (const auto& [raid, step, level] : raids)
        for (const int32_t tribe : {1, 2, 3})
            for (const bool vagabond : {false, true}) {
                Begin(tribe, vagabond, level, 0);
                // He stands in the raid's zone on both sides before the raid begins, as a bidder
                // would.
                global.mZONE_NUMBER = zone.number = UtilitySetting::GetZoneIndexRaid(tribe, step);
                for (const std::string& command : {std::string("raid ") + raid, {"raid"}, {"raid"}, {"win-raid"}})
                    Steer(command);
                Follow();
                // Empties the journal, so that the event has to come from the next stage, and
                // exactly once. The fixture's own witness still listens, so the start of a raid
                // there would be counted, too.
                engine::TakeJournal();
                Steer("raid");
                Follow();
                EXPECT_EQ(std::ranges::count(engine::TakeJournal(), "event", &engine::JournalLine::kind), 1)
                    << raid << ", tribe " << tribe << (vagabond ? ", vagabond" : "");
            }
}

} // namespace
