/*
 * Checks the player's own life bars and the row of buff icons. SetHP takes new values and RunFrame
 * lets the bars move on, while the buffs are read from the global records on an update. Both parts
 * change with time, so a test has to run frames between setting a value and reading it.
 */
#include "ui/hud/UIInGameCharacterInfo.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "tests/world/ActorsInZone.h"

using namespace engine;

namespace {

class CharacterInfoTest : public ActorsInZone {
protected:
    CharacterInfoTest() {
        panel.UPHp = Create("life").Add<ProgressBar>();
        panel.UPRuntimeHp = Create("follows").Add<ProgressBar>();
        panel.LBHp = Create("numbers").Add<Label>();
        panel.buffSkillIConSpr = Array<Ref<Sprite>>(4);
        panel.Obj_Buff = Array<Ref<SceneObject>>(4);
        for (int i = 0; i < 4; ++i) {
            panel.Obj_Buff[i] = Create("frame");
            panel.buffSkillIConSpr[i] = Create("icon", *panel.Obj_Buff[i]).Add<Sprite>();
        }
    }
    // Stores the value and the seconds left of one kind. A value of 0 means that the buff is not
    // on, whatever its time.
    void SetBuff(int32_t kind, int32_t value, int32_t seconds) const {
        own.mSkillBuffInfo(kind, 0) = value;
        own.mSkillBuffInfo(kind, 1) = seconds;
    }
    std::string Shown() const { // a letter a slot: nothing, blinking, steady
        std::string shown;
        for (int i = 0; i < 4; ++i)
            shown += !panel.Obj_Buff[i]->Active() ? '.' : panel.buffSkillIConSpr[i]->Tint().a < 1 ? 'b' : 's';
        return shown;
    }

    UIInGameCharacterInfo& panel = Create("panel").Add<UIInGameCharacterInfo>();
};

TEST_F(CharacterInfoTest, OneBarFollowsTheOther) {
    panel.SetHP(1000, 1000, 1000);
    // The numbers show the first value, the bars the third: 30000 / 100000 = 0.3. On a loss the
    // life bar jumps there, and the other follows by 0.25 in a quarter of a second until it stops
    // at 0.3.
    panel.SetHP(98765, 100000, 30000);
    EXPECT_EQ(panel.LBHp->Text(), "98,765/100,000");
    EXPECT_FLOAT_EQ(panel.UPHp->Value(), 0.3f);
    EXPECT_FLOAT_EQ(panel.UPRuntimeHp->Value(), 1);
    RunFrame(0.25f);
    EXPECT_FLOAT_EQ(panel.UPRuntimeHp->Value(), 0.75f) << "a whole bar a second";
    for (int i = 0; i < 2; ++i)
        RunFrame(0.25f);
    EXPECT_FLOAT_EQ(panel.UPRuntimeHp->Value(), 0.3f);

    // A gain works the other way: the life bar itself climbs from 0.3 towards 0.5, by 0.1 in 0.1
    // seconds.
    panel.SetHP(300, 1000, 500);
    EXPECT_FLOAT_EQ(panel.UPHp->Value(), 0.3f);
    RunFrame(0.1f);
    EXPECT_FLOAT_EQ(panel.UPHp->Value(), 0.4f);
    // A maximum of zero must give an empty bar and not a division by zero.
    panel.SetHP(0, 0, 0);
    EXPECT_FLOAT_EQ(panel.UPHp->Value(), 0);
}

TEST_F(CharacterInfoTest, BuffsStandInARowUntilTheyRunOut) {
    world.FixedTermBuffDataList.resize(2);
    world.FixedTermBuffDataList[1].mFIXED_TERM_BUFF_TYPE = FIXED_TERM_BUFF_TYPE_BATTLE_ROYAL_RANK_REWARD;
    world.FixedTermBuffDataList[1].mSkillIndex = 900;
    SetBuff(1, 5, 10);
    SetBuff(8, 5, 11);
    SetBuff(9, 0, 60); // not on
    SetBuff(3, 5, 60); // has no icon
    panel.UpdateCharacterBuffInfo();
    // The reward comes first, then kind 1, then kind 8. That is why the second slot blinks below:
    // kind 1 has 10 seconds left, kind 8 has 11.
    EXPECT_EQ(Shown(), "sss.");
    RunFrame(0.1f);
    EXPECT_EQ(Shown(), "sbs.") << "the last ten seconds";
    SetBuff(1, 5, 0);
    RunFrame(0.1f);
    EXPECT_EQ(Shown(), "ss..") << "the next moves up";
    // The reward has a slot but is not part of this list.
    EXPECT_EQ(panel.buffSkillLists, std::vector<int32_t>{8});
}

} // namespace
