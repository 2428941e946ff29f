/*
 * Checks what the tooltip writes about running bonuses and about time that is left. The tests set
 * times in the global records, call Set_Content2 and read the rows or lines back. The string table
 * is filled with patterns that print their arguments, so a comparison shows which numbers were
 * handed over. The clock is pinned before anything else, so that times relative to Now come out to
 * the second.
 */
#include "ui/items/info/UIToolTip.h"

#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "ui/items/info/UIToolTipSub.h"

#include "core/S01_GLOBAL_OBJECT.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int32_t Now = 1'700'000'000;

class UIToolTipTest : public testing::Test {
protected:
    UIToolTipTest() {
        TieRealTimeToFrames(true);
        SetUtc(DateTime::FromUnix(Now));
        own.mTribe = {1, 0};
        for (const int32_t text : {11187, 11188, 11190, 11192, 11196, 12171, 10108, 10622, 10623, 10624})
            VDStringTable::Set(text, "{0}:{1}:{2}");
        VDStringTable::Set(12182, "not for you");
        tip.ToolTipSubList = Array<Ref<UIToolTipSub>>(3);
        for (Ref<UIToolTipSub>& row : tip.ToolTipSubList) {
            row = Create("row").Add<UIToolTipSub>();
            row->Lb_desc = Create("text", row->Object()).Add<Label>();
            row->bgSprite = Create("back", row->Object()).Add<Sprite>();
        }
        for (Ref<Label>* line : {&tip.Lb_TooltipContent, &tip.Lb_TooltipContent2, &tip.Lb_TooltipContent3})
            *line = Create("line").Add<Label>();
    }
    // Hidden rows add nothing, so an empty result means that no row is shown. The bar keeps the
    // texts of neighbouring rows apart.
    std::string Rows() const {
        std::string rows;
        for (const Ref<UIToolTipSub>& row : tip.ToolTipSubList)
            rows += row->Object().Active() ? row->Lb_desc->Text() + "|" : "";
        return rows;
    }

    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    UIToolTip& tip = Create("tip").Add<UIToolTip>();
};

TEST_F(UIToolTipTest, ListsTheBonusesThatRun) {
    tip.Set_Content2();
    EXPECT_EQ(Rows(), "");
    own.mLevel = 145;
    own.mLowLevelDoubleTime = own.mLowLevelDoubleTime_3 = 3720;
    tip.Set_Content2();
    // 3720 seconds are one hour and two minutes; the last number is the whole span in minutes,
    // 3720 / 60 = 62.
    const std::string time = VDStringTable::Get(10108, 1, 2, 62);
    EXPECT_EQ(Rows(),
              VDStringTable::Get(11196, "\n" + time) + "|" + VDStringTable::Get(12171, time + "\nnot for you") + "|");
    EXPECT_EQ(tip.ToolTipSubList[0]->bgSprite->Height(), 112);

    own.mPetDoubleTime = own.mPetDoubleTime_2 = 60; // more than there are rows for
    Global().mG_WORLD_INFO.mTribeOccupationBattleWinTribe = 1;
    Global().mG_WORLD_INFO.mTribeOccupationBattleRewardTime = Now + 60;
    tip.Set_Content2();
    // The third row adds 32 to the 112 of two rows. The bonuses beyond it find no row and must not
    // stretch the background.
    EXPECT_EQ(tip.ToolTipSubList[0]->bgSprite->Height(), 144);
    EXPECT_EQ(tip.ToolTipSubList[0]->Lb_desc->Text(), VDStringTable::Get(11190, VDStringTable::Get(10108, 0, 1, 1)));
}

TEST_F(UIToolTipTest, TellsTheTimeLeft) {
    tip.TooltipType = TOOLTIPTYPE::PREMIUM_DUNGEON;
    // 125 seconds are told as 2 minutes and 5 seconds.
    own.mPremiumDungeonTime = 125;
    tip.Set_Content2();
    EXPECT_EQ(tip.Lb_TooltipContent2->Text(), VDStringTable::Get(11187, 2, 5));
    EXPECT_FALSE(tip.Lb_TooltipContent3->Object().Active());
    // A date 25 hours ahead brings up the third line, which was hidden without one.
    own.mPremiumDungeonDate = Now + 90000;
    tip.Set_Content2();
    EXPECT_TRUE(tip.Lb_TooltipContent3->Object().Active());

    tip.TooltipType = TOOLTIPTYPE::SUPER_IMPROVE_EVENT;
    Global().mSuperImproveEventTime = 1;
    tip.Lb_TooltipContent->SetText("as before");
    tip.Set_Content2();
    EXPECT_EQ(tip.Lb_TooltipContent->Text(), "as before");
    // One minute comes off before the split: 1503 - 1 = 1502 = 1440 + 60 + 2, told as 1, 1 and 2.
    // A value of 1 therefore leaves nothing to tell, and the old text stays.
    Global().mSuperImproveEventTime = 1441 + 62;
    tip.Set_Content2();
    EXPECT_EQ(tip.Lb_TooltipContent2->Text(),
              VDStringTable::Get(10622, 1) + VDStringTable::Get(10623, 1) + VDStringTable::Get(10624, 2));
}

} // namespace
