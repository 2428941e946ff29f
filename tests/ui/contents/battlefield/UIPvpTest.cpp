/*
 * Plays a duel's banner step by step and names the parts that show, in the order of the children.
 * Calling for a count, a start or a result replaces what was shown before, and frames let a result
 * run out.
 */
#include "ui/contents/battlefield/UIPvp.h"

#include "engine/ui/Sprite.h"
#include "tests/ui/hud/PlayScreenTest.h"

namespace {

class UIPvpTest : public PlayScreenTest {
protected:
    /// The parts of the banner that show.
    std::string Banner() const {
        std::string shown;
        for (const Ref<SceneObject>& part : duel.Object().Children())
            if (part->Visible())
                shown += part->Name() + " ";
        return shown;
    }
    UIPvp& duel = *hud->UIpvpInfo;
};

TEST_F(UIPvpTest, ShowsADuelFromStartToEnd) {
    duel.Initialize();
    EXPECT_EQ(Banner(), "");
    duel.SetActiveCount(true, 5);
    duel.SetActivateSTART(true);
    EXPECT_EQ(Banner(), "ground border start ");
    duel.SetActiveCount(true, 4);
    EXPECT_EQ(Banner(), "count count ground ");
    EXPECT_EQ(duel.CountSpr[0]->SpriteName(), "UI_IMG_COUNT4");
    duel.SetActivateSTART(false);
    EXPECT_EQ(Banner(), "");

    duel.partner = {3, 30};
    duel.SetActivateVICTORY(true);
    EXPECT_EQ(Banner(), "plate border victory ");
    // A result stays for three seconds; then the end is shown and the partner forgotten.
    Frames(2.9f);
    EXPECT_TRUE(duel.partner);
    Frames(0.2f);
    EXPECT_EQ(Banner(), "ground border end ");
    EXPECT_FALSE(duel.partner);
    Frames(1);
    EXPECT_EQ(Banner(), "");
}

TEST_F(UIPvpTest, ANewDuelEndsTheOldResult) {
    duel.SetActivateLOSE(true);
    EXPECT_EQ(Banner(), "plate border defeat ");
    Frames(2);
    duel.SetActivateSTART(true);
    // These five seconds pass the old result's third, so its timer must have been stopped.
    Frames(5);
    EXPECT_EQ(Banner(), "ground border start ");
}

} // namespace
