/*
 * Checks who answers when the player speaks in a channel, and what script lines do to talk and
 * icons. Say sends a line, "pass 2" gives others the time to answer, and Heard or Hear fetches
 * what arrived. Fetching uses up the news, so each check sees only what came since the one before.
 */
#include "rules/Castles.h"
#include "rules/Sides.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Guilds.h"

using namespace testworld;

namespace {

class TalkTest : public ZoneGuest {
protected:
    TalkTest() { Come(0); }

    /// The kinds and the speakers of what is heard.
    std::string Heard() {
        // A line starts with its kind in 4 bytes, followed by the speaker in 21; c_str() cuts the
        // name at its first zero. Kind 2 from Baekho becomes "2Baekho;".
        std::string heard;
        for (const std::string& line : Hear(SomebodySays))
            heard += std::to_string(Number(line, 0)) + std::string(line.substr(4, 21).c_str()) + ";";
        return heard;
    }
    void Say(int32_t kind, const std::string& text, const std::string& partner = {}) {
        Ask(121, kind, wire::Put(text, 101), wire::Put(partner, 21));
    }
};

TEST_F(TalkTest, SomebodyAnswers) {
    constexpr int32_t normal = 2, whisper = 3, refusal = 9;
    Say(normal, "안녕하세요");
    EXPECT_EQ(Heard(), "2Baekho;");
    Steer("pass 2");
    EXPECT_GT(Heard().size(), std::string("2;").size());
    // The space and the small letter are meant: the partner is still found, and answers as Sohee.
    Say(whisper, "hello", " sohee");
    EXPECT_EQ(Heard(), "");
    Steer("pass 2");
    EXPECT_EQ(Heard(), "3Sohee;");
    Say(whisper, "hello", "Nobody");
    EXPECT_EQ(Heard(), "9Nobody;");
    Say(refusal, "", "Sohee");
    EXPECT_EQ(Heard(), "");
    Say(normal, "/life 5");
    // A line that begins with a slash is carried out instead of spoken, and its reply has kind 0
    // and no speaker.
    EXPECT_EQ(Heard(), "0;");
    EXPECT_EQ(zone.own.mLifeInfo[1], 5);
}

TEST_F(TalkTest, OnlyWhoeverReadsAChannelAnswersThere) {
    enum Kind : int32_t { Party = 4, Guild = 5, Tribe = 11, Alliance = 12 };
    const auto answer = [&](Kind kind) -> std::string {
        Say(kind, "hello");
        // Drops the player's own line, so that the first one heard afterwards is an answer.
        // Silence gives an empty name.
        Heard();
        Steer("pass 2");
        const std::vector<std::string> heard = Hear(SomebodySays);
        return heard.empty() ? "" : heard[0].substr(4, 21).c_str();
    };
    EXPECT_EQ(answer(Alliance), "") << "his guild has no ally";
    EXPECT_GE(RowOf(*OwnGuild(zone), answer(Guild)), 0);
    Ask(43, wire::Put("Yeonhwa", 21));
    for (const int32_t place : {1, UtilitySetting::FirstCastle}) {
        Come(0, place);
        EXPECT_EQ(answer(Party), "Yeonhwa") << place;
        const Stroller* compatriot = FindStrollerAnywhere(zone, answer(Tribe));
        EXPECT_TRUE(compatriot && !UtilitySetting::AreOpposed(zone.own, compatriot->look)) << place;
    }
}

TEST_F(TalkTest, AScriptLightsIcons) {
    const auto last = [&](Told message, auto record) {
        const std::string payload = Hear(message).back();
        wire::WireReader read({reinterpret_cast<const uint8_t*>(payload.data()), payload.size()}, 12);
        read(record);
        return record;
    };
    Steer("icon all on");
    const std::string news = zone.news;
    const auto world = last(WorldIs, Fresh<G_WORLD_INFO>());
    EXPECT_EQ(world.mTribeLevelBattleState[3], 1);
    EXPECT_EQ(world.mDungeonRaidState(0, 0, 2), 2);
    EXPECT_EQ(world.mBattleRoyalState, 1);
    // Hearing one kind of message uses up the others as well, so the news is put back before the
    // next kind is read.
    zone.news = news;
    EXPECT_EQ(last(CastlesAre, Fresh<G_CASTLE_INFO>()).mCastleWarState, 6);
    Steer("icon raid off");
    EXPECT_EQ(last(WorldIs, Fresh<G_WORLD_INFO>()).mDungeonRaidState(0, 0, 2), 2) << "another raid";
    EXPECT_NE(testworld::Steer(zone, "icon moon on"), "ok");
}

} // namespace
