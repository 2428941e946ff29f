/*
 * Checks how InGameManager counts down skills and the long jump. skillCoolIndex leads from a skill
 * to its place among the 20 in skillCoolDowns. Play stands for a change of scene:
 * SaveSkillCoolData on the old manager stores what is left under the character's name, and
 * InitSkillCoolDown on a new one fetches it.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SkillCoolDownsTest : public testing::Test {
protected:
    SkillCoolDownsTest() { Play("Hero"); }

    /// As the next play scene starts.
    void Play(const std::string& name) {
        // The name must be set before InitSkillCoolDown, which looks up the stored times under it.
        Global().mG_AVATAR_INFO[0].mAvatarName = name;
        play = Create("play").Add<InGameManager>();
        play->InitSkillCoolDown();
    }
    // A skill without a place gives 0, just like one that has cooled.
    float Left(int32_t skill) const {
        const auto place = play->skillCoolIndex.find(skill);
        return place == play->skillCoolIndex.end() ? 0 : play->skillCoolDowns[place->second].currentCoolTimeLeft;
    }

    Ref<InGameManager> play;
};

TEST_F(SkillCoolDownsTest, EachCoolsOnceAndForItself) {
    play->RegistCoolTimeSkill(25, 10);
    play->UpdateSkillCoolDown(4);
    play->RegistCoolTimeSkill(-25, 10);
    play->RegistCoolTimeSkill(0, 10);
    EXPECT_EQ(Left(25), 6) << "a running one does not start again";
    // Skill 25 holds one place, so 100 to 118 fill the other 19 and 119 finds none.
    for (int32_t skill = 100; skill < 120; ++skill)
        play->RegistCoolTimeSkill(skill, 5);
    EXPECT_EQ(Left(118), 5);
    EXPECT_EQ(Left(119), 0) << "there are 20 places";

    play->UpdateSkillCoolDown(5);
    // Had -25 or 0 been given a place, its 10 seconds would still be running here.
    EXPECT_EQ(play->skillCoolIndex.size(), 1u);
    EXPECT_EQ(Left(25), 1);
    play->RegistCoolTimeSkill(119, 5);
    EXPECT_EQ(Left(119), 5) << "places are free again";
}

TEST_F(SkillCoolDownsTest, TheyOutliveTheirZone) {
    for (int32_t other = 300; other < 312; ++other)
        play->RegistCoolTimeSkill(other, other == 300 || other == 311 ? 20 : 1);
    play->UpdateSkillCoolDown(1);      // places 1 to 10 are free
    play->RegistCoolTimeSkill(25, 10); // in place 1
    for (int32_t other = 400; other < 409; ++other)
        play->RegistCoolTimeSkill(other, 1); // up to place 10
    // Place 1 with skill 25 and place 12 with skill 5 both read 125 when written together.
    play->RegistCoolTimeSkill(5, 10);        // in place 12: its names are nearly those of the other
    play->UpdateSkillCoolDown(2.5f);
    play->SaveSkillCoolData();

    Play("Somebody");
    EXPECT_TRUE(play->skillCoolIndex.empty());
    Play("Hero");
    EXPECT_EQ(play->skillCoolIndex.size(), 4u);
    for (const int32_t skill : {25, 5}) {
        EXPECT_EQ(Left(skill), 7.5f);
        // StartTime keeps the full 10 seconds, not the 7.5 that are left.
        EXPECT_EQ(play->skillCoolDowns[play->skillCoolIndex[skill]].StartTime, 10);
    }
    Play("Hero");
    EXPECT_TRUE(play->skillCoolIndex.empty()) << "they come back once";

    Settings().Set("Hero3", 25);
    Play("Hero");
    play->UpdateSkillCoolDown(0);
    EXPECT_TRUE(play->skillCoolIndex.empty()) << "nothing else was stored of it";
}

TEST_F(SkillCoolDownsTest, TheLongJumpWaitsForTheScreen) {
    play->OnLJumpCoolTime(1);
    EXPECT_FALSE(play->isCoolTimeLJump) << "somebody else has jumped";
    play->OnLJumpCoolTime(0);
    play->UpdateSkillCoolDown(3);
    EXPECT_EQ(play->LJumpCoolTime, 10) << "nobody could see it yet";
    UIInGame& hud = Create("hud").Add<UIInGame>();
    // From here the jump counts down: 10 - 3 leaves 7, and a second jump does not restart it.
    hud.UICommonSKills = Create("skills").Add<UICommonSkill>();
    play->UpdateSkillCoolDown(3);
    play->OnLJumpCoolTime(0);
    EXPECT_EQ(play->LJumpCoolTime, 7);
    play->UpdateSkillCoolDown(7);
    EXPECT_FALSE(play->isCoolTimeLJump);
}

} // namespace
