/*
 * Checks that a player who comes late to a raid is told of the same open doors as one who saw them
 * open, and that an attack's count of places stays within its table. For the doors it sends world
 * changes one by one, and after each the message that sums them up, then compares what Told
 * returns for both.
 */
#include "records/G_WORLD_INFO.h"
#include "tests/messages/Told.h"

namespace {

class RaidMessagesTest : public ToldInZone {
protected:
    RaidMessagesTest() {
        using Id = BCMsgID;
        witness.Listen<Id::SERVER_START_RAIDE, Id::SERVER_START_RAIDE_2, Id::SERVER_R_HIGH_RAID_STEP1_START,
                       Id::SERVER_R_HIGH_RAID_STEP1_END, Id::SERVER_R_HIGH_RAID_STEP2_START,
                       Id::SERVER_R_HIGH_RAID_STEP2_END, Id::SERVER_R_HIGH_RAID_STEP3_START>();
    }
};

TEST_F(RaidMessagesTest, WhoComesLateFindsTheSameDoorsOpen) {
    constexpr int32_t doorsAre = 230, worldIs = 121, tribesRaid = 71, highRaid = 76;
    const auto doors = [&](int32_t zone, int32_t high, int32_t tribes) {
        Receive(doorsAre, zone, high, tribes);
        return Told();
    };
    Enter(tribesRaid, E_ZONT_TYPE::Raid);
    EXPECT_EQ(doors(tribesRaid, 0, 3), "");
    EXPECT_EQ(doors(tribesRaid, 0, 4), "3001");
    EXPECT_EQ(doors(tribesRaid, 0, 5), "3001; 3002");
    EXPECT_EQ(doors(highRaid, 57, 5), ""); // elsewhere

    Enter(highRaid, E_ZONT_TYPE::Raid);
    // Step 2 of the high raid tells its events from level 135 on.
    character.mLevel = 135;
    Data().mBROADCAST_MESSAGE_DATA = {}; // of the doors alone
    std::string opened;                  // for who has been there from the start
    for (int32_t kind = 46; kind <= 58; ++kind) {
        Receive(worldIs, kind, 0, 0, Fresh<G_WORLD_INFO>(), 0, 0, 2);
        const std::string told = Told();
        // Joins the texts as Told joins several events, with no separator beside an empty one, so
        // that both strings can be compared directly.
        opened += (opened.empty() || told.empty() ? "" : "; ") + told;
        EXPECT_EQ(doors(highRaid, kind, 0), opened) << kind;
    }
    EXPECT_EQ(opened, "3106 0; 3109 1; 3110 2; 3113 3; 3114 4");
}

TEST_F(RaidMessagesTest, AnAttackHasNoMorePlacesThanItNames) {
    constexpr int32_t placesAre = 142;
    // The 24 floats are eight places of three coordinates, and (7, 2) is the last of them: 7 * 3 +
    // 2 = 23. A count of 9 is cut to 8, and -1 becomes 0.
    Array<float> places(24);
    std::ranges::fill(places, 1.5f);
    for (const auto& [sent, kept] : {std::pair{3, 3}, {9, 8}, {-1, 0}}) {
        Receive(placesAre, sent, places);
        EXPECT_EQ(Network().mCoordInfoNum, kept);
    }
    EXPECT_EQ(Network().mCoordInfo(7, 2), 1.5f);
}

} // namespace
