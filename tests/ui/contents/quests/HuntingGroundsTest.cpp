/*
 * Sends heroes of each tribe and level to the hunting ground that the drawer names, and checks
 * that monsters near their level live there. BeAtHome sets up the hero twice, for the screen and
 * for the zone of the sample world, and must come first. Hunt then taps the drawer, lets the zone
 * carry out the journey and enters the new place. LevelThere reads the monsters of that same zone,
 * so it counts only after Hunt.
 */
#include "actors/player/Route.h"
#include "data/MONSTER_DATA.h"
#include "records/CopyOf.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "tests/ui/contents/quests/QuestScreenTest.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"
#include "ui/contents/quests/UIQuest.h"
#include "ui/contents/quests/UIQuestInfo.h"

#include <gmock/gmock.h>

using namespace testworld;

namespace {

/// A hero for whom nobody has anything to do, in the drawer and in the sample world.
class HuntingGroundsTest : public QuestScreenTest {
protected:
    // A mission of the day would take the place of the hunting ground in the drawer, so it counts
    // as done.
    HuntingGroundsTest() { character.mDayQuestInfo[1] = UtilitySetting::QuestStage::Done; }

    void BeAtHome(int32_t tribe, int32_t vagabond, int32_t level) {
        FinishStory(level);
        // Tribe and level have to stand before the next lines, since both the zone's hero and his
        // home are taken from this record.
        character.mTribe = {tribe, vagabond};
        zone.character = CopyOf(character);
        // The assignment inside the call gives the screen and the zone the same number, so both
        // agree on where he is.
        ArriveIn(zone.character, Global().mZONE_NUMBER = HomeOf(character));
        testworld::Enter(zone);
    }
    /// The place that the drawer names, once its button has led there.
    int32_t Hunt() {
        constexpr int32_t goesOn = 5, byItself = 4;
        hud->LeftTopMenu->CheckAnyQuest(); // he has just arrived
        if (!hud->LeftTopMenu->IsActiveMenu)
            Tap("leftMenu/size/drawer/handle");
        // Clears the target of the round before, so that what is read below comes from this tap.
        Global().InitAutoMoveCoord();
        Tap("leftMenu/size/drawer/quests/story/go/button");
        EXPECT_EQ(Global().mAUTO_MOVE_DEST_SORT, ToKind);
        const int32_t ground = Global().mAUTO_MOVE_DEST_ZONE_NUMBER;
        // The drawer says "here" in its own words when the ground is the zone he stands in, and
        // names the map otherwise.
        EXPECT_THAT(Reads("leftMenu/size/drawer/quests/story/task"),
                    testing::HasSubstr(ground == zone.number ? Text(990206) : UtilitySetting::FindMapName(ground)));
        std::string asked;
        wire::WireWriter write(asked);
        // The journey is not walked: this is the request that a hero who gets there by himself
        // would send, written by hand.
        write(engine::Array<int32_t>{goesOn, byItself, ground, 0});
        Answer(zone, {*FindRequestKind(Role::Zone, goesOn), asked});
        EXPECT_EQ(ZoneOf(zone.character), ground);
        // BeAtHome entered the home zone; without entering again, LevelThere would still look at
        // the monsters from there.
        testworld::Enter(zone);
        return ground;
    }
    /// Of the strongest monster there that is no stronger than the hero.
    int32_t LevelThere() const {
        // Stays 0 if all are stronger than he is. A hero of level 20 among monsters of 18 and 25
        // gets 18.
        int32_t best = 0;
        for (const Monster& monster : zone.monsters)
            if (const int32_t level = Data().mMONSTER_INFO.Get(monster.seen.mIndex).mItemLevel;
                level <= character.mLevel)
                best = std::max(best, level);
        return best;
    }

    Zone zone;
};

TEST_F(HuntingGroundsTest, TheMenusPageLeadsThereToo) {
    BeAtHome(1, 0, 113);
    hud->OpenQuestList();
    Global().InitAutoMoveCoord();
    UIQuest& page = *UIController::Find<UIQuest>("UIQuest");
    ASSERT_TRUE(page.Object().FindPath("left/go")->Active());
    page.OnClickGo();
    EXPECT_EQ(Global().mAUTO_MOVE_DEST_ZONE_NUMBER, UtilitySetting::HuntingGround());
}

/// That a way leads there from where he arrives, the test of all ways holds.
TEST_F(HuntingGroundsTest, TheDrawerLeadsEverybodyToMonstersOfHisLevel) {
    constexpr int32_t strongest = 155, apart = 8;
    for (const int32_t vagabond : {0, 1})
        for (const int32_t tribe : {1, 2, 3})
            for (int32_t level = 1; level <= 169; ++level) {
                SCOPED_TRACE((vagabond ? "vagabond of tribe " : "tribe ") + std::to_string(tribe) + ", level " +
                             std::to_string(level));
                BeAtHome(tribe, vagabond, level);
                const int32_t ground = Hunt();
                // Level 100 needs a monster of at least 92. From level 163 on the bound stays at
                // 155, and up to level 8 it is 0 or less, so there even a place without a fitting
                // monster passes.
                EXPECT_GE(LevelThere(), std::min(level - apart, strongest)) << "in zone " << ground;
            }
}

} // namespace
