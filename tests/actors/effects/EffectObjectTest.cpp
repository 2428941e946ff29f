/*
 * Drives a single effect object through a hand-made scene and checks what it shows, where it hangs
 * and when it ends. Show starts the effect from the owner's own action record, and Lasts then
 * steps Logic by hand until the effect ends or the time is up. Later changes to that record reach
 * the running effect, which is how several cases end it. The effect is reused from case to case
 * and most changes to the scene stay, so the order of the cases matters. Prefabs must be opened
 * with Files before Show asks for them.
 */
#include "tests/actors/effects/EffectsTest.h"

using namespace engine;

namespace {

constexpr int32_t EffectLayer = 13;

class EffectObjectTest : public EffectsTest {
protected:
    EffectObjectTest() { effect.Initialize(); }

    // Writes through a reference into the actor's record before calling Set, so effect and owner
    // agree on the action from the start. The number is passed twice because Add gives an actor
    // the same ObjectIndex and UniqueNumber.
    void Show(int32_t kind, int32_t variant, int32_t owner, int32_t action = 0, int32_t skill = 0) {
        G_ACTION_INFO& present = ActionOf(owner);
        present.mIndex = action;
        present.mSkillIndex = skill;
        effect.Set(kind, variant, SortOf(owner), owner, owner, present, 0);
    }
    /// Whether it lives on for so long.
    bool Lasts(float seconds) {
        // A quarter second is exact in binary, so the countdown reaches zero without a stray extra
        // step: 4.75 runs 19 steps, 0.25 just one.
        for (; seconds > 0 && effect.mValidState; seconds -= 0.25f)
            effect.Logic(0.25f);
        return effect.mValidState;
    }

    EffectObject& effect = Create("effect").Add<EffectObject>();
};

TEST_F(EffectObjectTest, EveryKindLooksLikeItself) {
    Files("c_001_001_effect", {"002", "003", "004", "088_1", "115", "112", "014"});
    Files("common_effect", {"bloodhit_small", "bloodhit_medium", "bloodhit_large", "bloodhit_watermelon", "Swim",
                            "Teleport", "Bullet_Hit_fx"});
    Files("m007", {"M_007_001_fx", "M_007_005_fx", "M_007_901_fx", "M_007_705_02_fx", "M_007_867_fx", "M_007_781_fx",
                   "M_007_783_fx", "M_007_822_fx"});
    Files("m319", {"M_319_747_fx"});
    Files("n003", {"N_003_000_05_fx"});
    // Changes the monster's kind for its own row and, as nothing puts it back, for those behind
    // it: the row after is(621) still runs with 621.
    const auto is = [&](int32_t number) { return [this, number] { Monster(number); }; };
    const auto plain = [] {};
    const auto vagabond = [&] { players[0]->AvatarInfo.mTribe[1] = 1; };
    const auto masked = [&] { players[0]->AvatarInfo.mEquipInfo[13].mIndex = 1553; };
    // A monster's file is named after model, action and skill: action 5 of model 7 gives
    // M_007_005_fx, action 705 with skill 2 gives M_007_705_02_fx, and for monster 621 skill 867
    // takes the place of action 5. An empty file means that nothing may show, even where the
    // bundle has a fitting one, as for 822 and 783.
    const struct {
        std::function<void()> arrange;
        int32_t kind, variant, owner, action, skill;
        std::string file, name;
        bool follows = true;
    } cases[] = {
        {plain, 1, 0, 11, 16, 0, "004", "CHARACTER_EFFECT"},
        {plain, 1, 0, 11, 111, 6, "112", "CHARACTER_EFFECT"},
        {vagabond, 1, 0, 11, 73, 0, "088_1", "CHARACTER_EFFECT"},
        {masked, 1, 0, 12, 73, 0, "", ""},
        {masked, 1, 0, 11, 2, 0, "", ""},
        {plain, 5, 0, 11, 0, 0, "002", "CHARACTER_EFFECT"},
        {plain, 6, 0, 12, 0, 0, "003", "CHARACTER_EFFECT"},
        {plain, 9, 2, 11, 0, 0, "bloodhit_medium", "CHARACTER_BLOOD_EFFECT"},
        {plain, 9, 5, 11, 0, 0, "bloodhit_large", "CHARACTER_BLOOD_EFFECT"},
        {plain, 10, 1, 21, 0, 0, "bloodhit_small", "NPC_BLOOD_EFFECT"},
        {plain, 11, 1, 31, 0, 0, "bloodhit_small", "MONSTER_BLOOD_EFFECT"},
        {is(860), 11, 1, 31, 0, 0, "bloodhit_watermelon", "MONSTER_BLOOD_EFFECT"},
        {is(628), 11, 1, 31, 0, 0, "", ""},
        {is(5), 13, 3, 11, 0, 0, "Swim", "COMMON", false},
        {plain, 13, 1, 11, 0, 0, "", ""},
        {plain, 18, 1, 11, 0, 0, "Bullet_Hit_fx", "BULLET_HIT_EFFECT"},
        {plain, 41, 2, 11, 0, 0, "Teleport", "CHARACTER_RIDE_EFFECT"},
        {plain, 43, 14, 11, 0, 0, "014", "CHARACTER_EFFECT", false},
        {plain, 3, 0, 31, 5, 0, "M_007_005_fx", "MONSTER_EFFECT"},
        {plain, 3, 0, 31, 705, 2, "M_007_705_02_fx", "MONSTER_EFFECT"},
        {plain, 3, 0, 31, 747, 0, "M_319_747_fx", "MONSTER_EFFECT"},
        {plain, 3, 0, 31, 822, 0, "", ""},
        {is(621), 3, 0, 31, 5, 867, "M_007_867_fx", "MONSTER_EFFECT"},
        {plain, 3, 0, 31, 1, 0, "M_007_001_fx", "MONSTER_EFFECT"},
        {is(716), 3, 0, 31, 781, 0, "M_007_781_fx", "MONSTER_EFFECT"},
        {plain, 3, 0, 31, 783, 0, "", ""},
        {plain, 15, 901, 31, 0, 0, "M_007_901_fx", "MONSTER_EFFECT"},
        {plain, 2, 0, 21, 0, 0, "", ""}, // only by its state
        {plain, 77, 0, 11, 0, 0, "", ""},
        {plain, 1, 0, 31, 16, 0, "", ""}, // a player's, asked for by a monster
    };
    for (const auto& [arrange, kind, variant, owner, action, skill, file, name, follows] : cases) {
        SCOPED_TRACE(testing::Message() << kind << ", " << variant << " of " << owner << " in " << action);
        arrange();
        Show(kind, variant, owner, action, skill);
        // With an empty file the scene is not searched, so for those rows it is Lasts alone that
        // proves that no effect lives.
        const Ref<SceneObject> shown = file.empty() ? nullptr : FindPath("**/" + file);
        EXPECT_EQ(bool(shown), !file.empty());
        EXPECT_EQ(Lasts(0.25f), !file.empty());
        if (!shown)
            continue;
        // The object found is the child inside the prefab. The root above it bears the name of the
        // effect's sort and hangs on the owner where the effect follows.
        EXPECT_EQ(shown->Parent()->Name(), name);
        EXPECT_EQ(shown->Parent()->Parent() == FindPath(std::to_string(owner)), follows);
    }
    effect.Off();
    EXPECT_FALSE(FindPath("**/M_007_901_fx"));

    // Kind 2 gave nothing through Set. Started from the NPC's record it lives through 20 seconds
    // of state 4, and the first step in state 5 ends it.
    npc.NpcInfo.mState = 4;
    effect.SetNPCEffect(2, 0, 2, 21, 21, npc.NpcInfo, 0);
    EXPECT_TRUE(FindPath("21/**/N_003_000_05_fx"));
    EXPECT_TRUE(Lasts(20));
    npc.NpcInfo.mState = 5;
    EXPECT_FALSE(Lasts(0.25f));
}

// The place of a hit is scattered, so fifty are held against the same bounds: for radius 2 and
// height 10 they lie at z 2.1, x from -1 to 1 and y from 6 to 8.
TEST_F(EffectObjectTest, HitsShowOnTheFrontOfTheBody) {
    Files("common_effect", {"bloodhit_small"});
    monster.ObjectRadius = 2;
    monster.ObjectHeight = 10;
    float highest = 0;
    for (int hit = 0; hit < 50; ++hit) {
        Show(11, 1, 31);
        const Ref<SceneObject> shown = FindPath("31/MONSTER_BLOOD_EFFECT");
        ASSERT_TRUE(shown);
        EXPECT_EQ(shown->Layer(), EffectLayer);
        // Files gives the root a scale of 2, so 1 means that the prefab's own scale was replaced.
        EXPECT_EQ(shown->Scale(), Vec3(1));
        const Vec3& place = shown->Position();
        EXPECT_FLOAT_EQ(place.z, 2.1f);
        EXPECT_LE(std::abs(place.x), 1);
        EXPECT_LE(std::abs(place.y - 7), 1);
        highest = std::max(highest, place.y);
    }
    // The bounds alone would also hold if every hit landed at 7; this asks for a real scatter.
    EXPECT_GT(highest, 7.2f);
}

TEST_F(EffectObjectTest, EachKindEndsInItsTime) {
    Files("c_001_001_effect", {"002", "003", "004"});
    Files("common_effect", {"bloodhit_small", "bimuzonFX", "Landing"});
    Files("m007", {"M_007_004_fx", "M_007_902_fx", "M_007_553_fx", "M_007_564_fx", "M_007_567_fx", "M_007_545_fx"});
    // Captures by value, since the returned function runs after owner and action have gone out of
    // scope.
    const auto now = [&](int32_t owner, int32_t action) { return [=, this] { ActionOf(owner).mIndex = action; }; };
    const auto nothing = [] {};
    const auto leaves = [&] { monster.mValidState = false; };
    const struct {
        const char* what;
        int32_t kind, variant, owner, action;
        float lasts; // until this happens
        std::function<void()> happens;
        float after; // which ends it after so long
    } cases[] = {
        {"a motion's", 1, 0, 11, 16, 20, now(11, 17), 0.25f},
        {"an arrival's", 5, 0, 11, 1, 10, nothing, 0.25f},
        {"of a new level", 6, 0, 11, 2, 3, now(11, 3), 0.25f},
        {"of blood", 9, 1, 11, 2, 1, nothing, 0.25f},
        {"of blood of one who leaves", 11, 1, 31, 2, 0.25f, leaves, 0.25f},
        {"of a landing", 13, 4, 11, 55, 3, nothing, 0.25f},
        {"of a duel", 13, 6, 11, 2, 20, [&] { players[0]->CombatMode = false; }, 0.25f},
        {"of a boss's landing", 15, 902, 31, 303, 4.75f, nothing, 0.25f},
        {"of a boss's point", 553, 1, 31, 551, 4.75f, now(31, 2), 0.25f},
        {"of a boss that charges", 564, 0, 31, 563, 20, now(31, 2), 0.25f},
        {"of the way that it charges", 567, 0, 31, 564, 20, now(31, 565), 0.25f},
        {"of an area", 545, 0, 31, 541, 20, now(31, 2), 0.25f},
    };
    // Blood of kind 9 survives four steps, one second, and the fifth ends it with nothing else
    // happening. A motion's effect lives through 20 seconds and ends because the action changes
    // from 16 to 17.
    for (const auto& [what, kind, variant, owner, action, lasts, happens, after] : cases) {
        SCOPED_TRACE(what);
        // The row in which the monster leaves clears this flag, and the rows behind it need a
        // monster that is there.
        monster.mValidState = true;
        Show(kind, variant, owner, action);
        EXPECT_TRUE(Lasts(lasts));
        happens();
        EXPECT_FALSE(Lasts(after));
    }

    monster.mValidState = true;
    Show(15, 4, 31);
    monster.mValidState = false;
    EXPECT_TRUE(Lasts(100)) << "bosses take their marks away themselves";
}

// From the prefab's scale of 2, two half seconds lead to 2.5 and then 3.5, so the second adds
// twice as much as the first. The growth stays bounded: ten seconds later the effect still lives,
// but below a scale of 10.
TEST_F(EffectObjectTest, ABosssEffectGrowsFasterAndFaster) {
    Files("m007", {"M_007_902_fx"});
    Show(902, 0, 31, 902);
    const Ref<SceneObject> shown = FindPath("31")->Child(0);
    effect.Logic(0.5f);
    EXPECT_EQ(shown->Scale(), Vec3(2.5f));
    effect.Logic(0.5f);
    EXPECT_EQ(shown->Scale(), Vec3(3.5f));
    EXPECT_TRUE(Lasts(10));
    EXPECT_LT(shown->Scale().x, 10);
}

} // namespace
