/*
 * Plays out wars and alliances between the hero's guild and the guilds of the zone. A test sends a
 * numbered request, the zone puts its answers into its news, and Hear takes them out again; Reply
 * joins these steps and gives back the result, where 0 means granted. Steer moves the other side
 * or lets seconds pass. What came of it is then read from the guilds themselves, since both sides
 * keep their own lists of names and must agree.
 */
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Guilds.h"

using namespace testworld;

namespace {

/// The sample account's first hero leads the Nine Peaks, who are at war with the Black River.
class DiplomacyTest : public ZoneGuest {
protected:
    DiplomacyTest() {
        Come(0);
        Hear(0);
    }
    // The result is the first number of the last answer of that kind, or -1 if there was none, so
    // a request that goes unanswered fails a check instead of passing for a 0.
    template <class... Fields> int32_t Reply(Told reply, int32_t id, const char* guild, const Fields&... fields) {
        Ask(id, wire::Put{guild, 21}, fields...);
        const std::vector<std::string> heard = Hear(reply);
        return heard.empty() ? -1 : Number(heard.back(), 0);
    }
    const G_GUILD_INFO& Own() { return *OwnGuild(zone); }
    const G_GUILD_INFO& Pine() { return *FindGuild(zone, "Old Pine"); }
};

TEST_F(DiplomacyTest, GuildsFightOnceBothWantTo) {
    EXPECT_EQ(Own().mWarPoint(0, 0), 34);
    EXPECT_EQ(Reply(WarDeclared, 63, "Three Reeds"), 1) << "it is too small";
    EXPECT_EQ(Reply(WarDeclared, 63, "Old Pine"), 0);
    EXPECT_EQ(Reply(WarDeclared, 63, "Old Pine"), 1);
    // A declaration alone starts no war: it waits among those the other guild has received, and a
    // second one to the same guild is refused meanwhile.
    EXPECT_EQ(Pine().mRecvWarName[0], "Nine Peaks");
    EXPECT_EQ(Reply(WarWithdrawn, 64, "Old Pine"), 0);
    Steer("guild-war declare \"Old Pine\"");
    // Only a guild that has declared can be accepted, so White Crane, which has not, gives 1.
    EXPECT_EQ(Reply(WarAccepted, 65, "White Crane"), 1);
    EXPECT_EQ(Reply(WarAccepted, 65, "Old Pine"), 0);
    // Row 0 is taken by the Black River, so a new war of the Nine Peaks stands in row 1, while for
    // Old Pine it is the first.
    EXPECT_EQ(Own().mWarName[1], "Old Pine");
    EXPECT_EQ(Pine().mWarName[0], "Nine Peaks");
    EXPECT_EQ(Reply(WarYielded, 66, "Old Pine"), 0);
    EXPECT_EQ(Reply(WarYielded, 66, "Old Pine"), 1);
    EXPECT_EQ(Pine().mWarName[0], "");

    EXPECT_EQ(Reply(WarDeclared, 63, "White Crane"), 0);
    // Nobody steers the answer here: twenty seconds are enough for the other guild to accept on
    // its own.
    Steer("pass 20");
    EXPECT_EQ(Own().mWarName[1], "White Crane") << "they have thought about it";
    Steer("guild-war surrender \"White Crane\"");
    EXPECT_EQ(Own().mWarName[1], "");
}

TEST_F(DiplomacyTest, WhoBeatsAnEnemyCountsForTheWar) {
    constexpr int32_t deals = 1, blow = 16, noSkill = 0;
    const Stroller& enemy = *FindStroller(zone, "Heukryong"); // of the Black River
    std::vector<std::string> points;
    // A single blow need not bring him down, so the hero strikes until a war point is told, and
    // gives up after 500 strokes.
    for (int32_t strokes = 0; points.empty() && strokes < 500; ++strokes) {
        Ask(10, deals, 0.f, 0.f, 0.f, int32_t(PlayerSort), enemy.index, NumberOf(enemy.index), blow, noSkill);
        points = Hear(WarPointIs);
    }
    ASSERT_FALSE(points.empty());
    EXPECT_EQ(Own().mWarPoint(0, 0), 35);
    // Each guild keeps its own points in column 0 and the enemy's in column 1, so the same 35
    // stands in both places.
    EXPECT_EQ(FindGuild(zone, "Black River")->mWarPoint(0, 1), 35);
    EXPECT_EQ(enemy.look.mLifeInfo[1], enemy.look.mLifeInfo[0]) << "he goes on";
}

TEST_F(DiplomacyTest, AGuildHasOneAlly) {
    EXPECT_EQ(Reply(AllianceAsked, 73, "Black River"), 2) << "an enemy";
    EXPECT_EQ(Reply(AllianceAsked, 73, "Old Pine"), 0);
    EXPECT_EQ(Reply(AllianceAskedNoMore, 74, "Old Pine"), 0);
    // This works only because the question to Old Pine was taken back before.
    EXPECT_EQ(Reply(AllianceAsked, 73, "White Crane"), 0);
    Steer("alliance refuse");
    Steer("alliance ask \"Old Pine\"");
    Steer("alliance ask \"Three Reeds\"");
    // The last number is the answer: 2 refuses, which is reported as 1, and 1 accepts, which is
    // reported as 0.
    EXPECT_EQ(Reply(AllianceAnswered, 75, "Three Reeds", 2), 1);
    EXPECT_EQ(Reply(AllianceAnswered, 75, "Old Pine", 1), 0);
    EXPECT_EQ(Own().mAllianceName[0], "Old Pine");
    EXPECT_EQ(Pine().mAllianceName[0], "Nine Peaks");
    EXPECT_EQ(Reply(WarDeclared, 63, "Old Pine"), 1);
    // An alliance that stands closes the way to a second one, with the same result 2 as for an
    // enemy.
    EXPECT_EQ(Reply(AllianceAsked, 73, "White Crane"), 2);
    EXPECT_EQ(Reply(AllianceEnded, 76, "Old Pine"), 0);
    EXPECT_EQ(Pine().mAllianceName[0], "");
    EXPECT_NE(Own().mBrokenAllianceTime[0], 0);
}

TEST_F(DiplomacyTest, WhoSpeaksOfAnAllianceWasSeen) {
    constexpr int32_t minute = 60;
    // With the time at zero, only a login written while the zone is entered can lie within the
    // last minute.
    FindGuild(zone, "Old Pine")->mMemberLoginTime[0] = 0;
    Steer("alliance ask \"Old Pine\"");
    Enter(zone);
    EXPECT_LT(Now() - Pine().mMemberLoginTime[0], minute);
}

TEST_F(DiplomacyTest, NobodyFightsHisAlly) {
    const auto isAlly = [&] { return Own().mAllianceName[0] == "Old Pine"; };
    const auto isEnemy = [&] { return UtilitySetting::HasName(Own().mWarName, "Old Pine"); };
    // Both offers lie open at once, so the one accepted first decides, and the other must fail
    // although it came in time. The test tries both orders.
    const auto propose = [&] {
        Steer("alliance ask \"Old Pine\"");
        Steer("guild-war declare \"Old Pine\"");
    };
    propose();
    EXPECT_EQ(Reply(AllianceAnswered, 75, "Old Pine", 1), 0);
    EXPECT_EQ(Reply(WarAccepted, 65, "Old Pine"), 1);
    EXPECT_TRUE(isAlly() && !isEnemy());
    EXPECT_EQ(Reply(AllianceEnded, 76, "Old Pine"), 0);
    propose();
    EXPECT_EQ(Reply(WarAccepted, 65, "Old Pine"), 0);
    EXPECT_EQ(Reply(AllianceAnswered, 75, "Old Pine", 1), 2);
    EXPECT_TRUE(isEnemy() && !isAlly());
}

TEST_F(DiplomacyTest, WhoWasAskedAnswersEvenIfThePlayerTravels) {
    EXPECT_EQ(Reply(WarDeclared, 63, "Old Pine"), 0);
    EXPECT_EQ(Reply(AllianceAsked, 73, "White Crane"), 0);
    // Entering again must not lose the two open questions; the answers come only in the seconds
    // after it.
    Enter(zone);
    Steer("pass 20");
    EXPECT_EQ(Own().mWarName[1], "Old Pine");
    EXPECT_EQ(Own().mAllianceName[0], "White Crane");
}

TEST_F(DiplomacyTest, AGuildThatHasEndedAnswersNoMore) {
    EXPECT_EQ(Reply(AllianceAsked, 73, "White Crane"), 0);
    EXPECT_EQ(Reply(WarDeclared, 63, "Old Pine"), 0);
    // The guilds that were asked vanish before they answer, and only the hero's own is left.
    std::erase_if(zone.guilds, [](const G_GUILD_INFO& guild) { return guild.mGuildName != "Nine Peaks"; });
    Steer("pass 20");
    // Joined to one string, both names must be empty for this to hold.
    EXPECT_EQ(Own().mAllianceName[0] + Own().mWarName[1], "");
    EXPECT_NE(testworld::Steer(zone, "guild-war surrender \"" + Own().mWarName[0] + '"'), "ok");
}

TEST_F(DiplomacyTest, OthersComeByThemselvesAndWarsGoOn) {
    const int32_t points = Own().mWarPoint(0, 0) + Own().mWarPoint(0, 1);
    Steer("pass 300");
    EXPECT_GT(Own().mWarPoint(0, 0) + Own().mWarPoint(0, 1), points);
    EXPECT_GT(UtilitySetting::CountNames(Own().mRecvWarName) + UtilitySetting::CountNames(Own().mRecvAllianceName), 0);
}

/// Lists for declarations name no guild; who looks for one names it.
TEST_F(DiplomacyTest, TheWorldsGuildsAreListed) {
    // The first pair is spelled out because the type of the list is deduced from it; the braces
    // after it could not give one.
    for (const auto& [name, found] : {std::pair("", 5), {"Old Pine", 1}}) {
        Ask(55, wire::Put{name, 21}, 2, 1);
        // Hear uses up the news, so they are put back to be searched for a second kind of message.
        const std::string news = zone.news;
        EXPECT_EQ(Number(Hear(GuildsFound).at(0), 4), found);
        zone.news = news;
        EXPECT_EQ(Hear(GuildIs).size(), size_t(found));
    }
}

} // namespace
