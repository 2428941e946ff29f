/*
 * Shows floating fight texts over the own character and checks their wording, colour, height and
 * duration. Make hangs a prefab under ActorHudRoot and initialises its HudObject, a test starts an
 * action on it, and Last runs frames until the text switches itself off. One object serves several
 * actions in a row, so Last also clears the way for the next.
 */
#include "actors/world/HudObject.h"
#include "assets/AssetLoad.h"
#include "core/VDStringTable.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "tests/actors/world/OverHeads.h"
#include "ui/framework/Widgets.h"

using namespace engine;

namespace {

class HudObjectTest : public OverHeads {
protected:
    static HudObject& Make(const char* look) {
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad(look);
        made->Attach(UIController::Instance()->ActorHudRoot);
        HudObject& text = *made->Get<HudObject>();
        text.Initialize();
        return text;
    }
    /// How long it stays.
    static float Last(const HudObject& text, float frame = 1 / 30.f) {
        // A text that is not active gives 0 at once. The limit of 9 s keeps one that never ends
        // from hanging the test.
        float seconds = 0;
        for (; text.isActive && seconds < 9; seconds += frame)
            RunFrame(frame);
        EXPECT_FALSE(text.Object().Visible());
        return seconds;
    }
    const Ref<SceneObject> target = me.Object();
};

TEST_F(HudObjectTest, DamageLooksLikeWhatItIs) {
    const struct {
        const char* what;
        int32_t type, hit;
        Color colour;
        float rise;
    } cases[] = {{"a hit", 1, 1, Color::Bytes(255, 255, 255), 0.3f},
                 {"a shot", 1, 5, Color::Bytes(255, 255, 255), 0.3f},
                 {"a critical hit", 1, 2, Color::Bytes(255, 196, 38), 0.4f},
                 {"a hit taken", 0, 2, Color::Bytes(152, 3, 0), 0.2f}};
    HudObject& text = Make("BattleHUD_Damage");
    EXPECT_FALSE(text.Object().Visible());
    // The rise is measured in UI space, from the point where the target's feet position lands
    // there.
    const float ground = UtilitySetting::Get2DUIPos(target->WorldPosition()).y;
    for (const auto& [what, type, hit, colour, rise] : cases) {
        SCOPED_TRACE(what);
        text.SetActiveHudAction(1284, target, type, hit);
        EXPECT_TRUE(text.isActive && text.dmgLabel->Object().Visible());
        EXPECT_EQ(text.dmgLabel->Text(), "1284");
        EXPECT_EQ(text.dmgLabel->Tint(), colour);
        EXPECT_NEAR(text.Object().WorldPosition().y, ground + rise, 1e-3f);
        EXPECT_GT(Last(text), 0.5f) << "long enough to be read";
    }
    text.SetActiveHudAction(0, target, 1, 1);
    EXPECT_FALSE(text.isActive) << "no damage, no number";
}

TEST_F(HudObjectTest, ExperienceStaysEquallyLongEachTimeAtEveryPace) {
    HudObject& text = Make("BattleHUD_Exp");
    const auto last = [&](float frame) {
        text.SetActiveHudExpAction(145, target);
        EXPECT_EQ(text.dmgLabel->Text(), VDStringTable::Get(10001, 145));
        return Last(text, frame);
    };
    const float first = last(1 / 30.f);
    EXPECT_GT(first, 0.8f);
    // One frame of 1/30 s is 0.033 s, so 0.05 allows the end to slip by a single frame.
    EXPECT_NEAR(last(1 / 30.f), first, 0.05f);
    EXPECT_NEAR(last(1 / 120.f), first, 0.1f);
    // The sign picks the text, 10001 for a gain and 990477 for a loss, and the number keeps its
    // minus.
    text.SetActiveHudExpAction(-145, target);
    EXPECT_EQ(text.dmgLabel->Text(), VDStringTable::Get(990477, -145)) << "lost";
}

TEST_F(HudObjectTest, MarksEndByThemselves) {
    HudObject& mark = Make("BattleHUD");
    // Types 3 to 5 light sprites 0 to 2, so type 4 shows sprite 1 alone. Types 2 and 6 lie just
    // outside and must start nothing; Last then returns 0.
    for (int32_t type = 2; type <= 6; ++type) {
        mark.SetActiveBattleEffectAction(type, target);
        const bool known = type >= 3 && type <= 5;
        EXPECT_EQ(mark.isActive, known) << type;
        for (int32_t other = 0; known && other < 3; ++other)
            EXPECT_EQ(mark.battleEffectSprs[other]->Object().Visible(), other == type - 3);
        EXPECT_LT(Last(mark), 3);
    }
}

} // namespace
