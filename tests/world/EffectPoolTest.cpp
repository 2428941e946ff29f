/*
 * Tests how the world hands out and takes back effects: the fixed pool of places, the marks of
 * party skills, the fireworks, and the mark on a chosen target. Requests for the pool go through
 * Ask, and Running shows the result as one number for each place. Time passes only through
 * RunFrame and Update_Effects, so the tests decide how old an effect is and when it ends.
 */
#include "actors/effects/PartySkillEffectObject.h"
#include "actors/effects/PickEffect.h"
#include "actors/effects/SingleEffectObject.h"
#include "core/VDStringTable.h"
#include "tests/Notices.h"
#include "tests/actors/effects/EffectsTest.h"

using namespace engine;

namespace {

class EffectPoolTest : public EffectsTest {
protected:
    EffectPoolTest() {
        Files("common_effect", {"bloodhit_small", "FORMATION_STAND_FX", "GoodPick", "BadPick"});
        Files("c_001_001_effect", {"051", "004"});
        // Just four places, so that four requests fill the pool and the fifth has to push
        // something out.
        Array<Ref<EffectObject>> places(4);
        for (Ref<EffectObject>& place : places) {
            place = Create("place").Add<EffectObject>();
            place->Initialize();
        }
        world.Effects = places;
    }
    void Ask(int32_t kind, int32_t variant, int32_t owner, int32_t priority = 0, bool twice = true) {
        // For owners of sort 1 the index follows from the number: 11 gives 0 and 12 gives 1, as in
        // players. The others get 0.
        const int32_t sort = SortOf(owner);
        world.CREATE_EFFECT_OBJECT(kind, variant, sort == 1 ? owner - 11 : 0, sort, owner, owner, ActionOf(owner),
                                   priority, twice);
    }
    /// Kind and variant of each place; 0 for a free one.
    std::string Running() const {
        std::string running;
        // Kind 9 with variant 3 reads 903. A variant above 99 runs into the kind, so 15 with 304
        // reads 1804.
        for (const Ref<EffectObject>& effect : world.Effects)
            running += std::to_string(effect->mSortValue_1 * 100 + effect->mSortValue_2) + " ";
        return running;
    }
};

TEST_F(EffectPoolTest, WhatMattersLeastMakesRoom) {
    const int32_t priorities[] = {2, 1, 3, 1};
    for (int32_t place = 0; place < 4; ++place) {
        // Time passes before each request, so that no two effects are of the same age.
        RunFrame(0.1f);
        Ask(11, place, 31, priorities[place]);
    }
    EXPECT_EQ(Running(), "1100 1101 1102 1103 ");
    Ask(9, 9, 11, 0);
    EXPECT_EQ(Running(), "1100 1101 1102 1103 ") << "all others matter more";
    RunFrame(0.1f);
    // Places 1 and 3 have priority 1. 901 goes to place 1, 902 to place 3, and 903 takes place 1
    // again. An equal priority is enough to take a place, while those with 2 and 3 are kept.
    for (int32_t variant : {1, 2, 3})
        Ask(9, variant, 11, 1); // the oldest of two each time
    EXPECT_EQ(Running(), "1100 903 1102 902 ");
    world.Update_Effects(2);
    EXPECT_EQ(Running(), "0 0 0 0 ");
}

TEST_F(EffectPoolTest, AnEffectRunsOnceUnlessItMayRunTwice) {
    Ask(11, 1, 31, 0, false);
    Ask(11, 1, 31, 0, false);
    EXPECT_EQ(Running(), "1101 0 0 0 ");
    // Another action of the owner makes this a new effect, though kind, variant and owner are the
    // same. The last request gets its place because it may run twice.
    ActionOf(31).mIndex = 5;
    Ask(11, 1, 31, 0, false);
    Ask(11, 1, 31, 0, true);
    EXPECT_EQ(Running(), "1101 1101 1101 0 ");
}

TEST_F(EffectPoolTest, PlayersMayChooseToSeeFewEffects) {
    OptionData::Instance().OptionSetting.SetEnableEffect(false);
    G_ACTION_INFO& own = ActionOf(11);
    // With the option off, the effects of others are hidden unless the own player targets their
    // owner: 31 shows once the target is 31. His own always show in these rows, and so do those of
    // player 12 in actions 51 and 55.
    const struct {
        int32_t kind, owner, action, target;
        bool shows;
    } cases[] = {{11, 31, 2, 0, false}, {11, 31, 2, 31, true}, {9, 12, 2, 0, false},
                 {9, 12, 2, 12, true},  {9, 11, 2, 0, true},   {1, 12, 16, 0, false},
                 {1, 12, 51, 0, true},  {1, 11, 16, 0, true},  {13, 12, 55, 0, true}};
    for (const auto& [kind, owner, action, target, shows] : cases) {
        SCOPED_TRACE(testing::Message() << kind << " of " << owner << " in " << action);
        own.mTargetObjectServerIndex = own.mTargetObjectUniqueNumber = target;
        ActionOf(owner).mIndex = action;
        Ask(kind, 1, owner);
        EXPECT_EQ(world.Effects[0]->mValidState, shows);
        // Frees the place, so that each row finds its effect in place 0 again.
        world.Effects[0]->Off();
    }
    OptionData::Instance().OptionSetting.SetEnableEffect(true);
    // The option is on again, so it is the game master's state alone that hides the effect.
    players[1]->AvatarInfo.mGMState = 2;
    Ask(1, 0, 12);
    EXPECT_EQ(Running(), "0 0 0 0 ") << "nothing gives a hidden game master away";
}

TEST_F(EffectPoolTest, BossesTakeTheirMarksAway) {
    Files("m007", {"M_007_004_fx", "M_007_304_fx"});
    Ask(15, 4, 31);
    Ask(15, 304, 31);
    Ask(11, 4, 31);
    // Neither call may remove anything: the first names a kind that is not a boss's mark, the
    // second another monster.
    world.DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(11, 4, 3, 31, 31);
    world.DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(15, 4, 3, 32, 32);
    EXPECT_EQ(Running(), "1504 1804 1104 0 ");
    // Variant 4 goes, while 304 of the same kind and monster stays.
    world.DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(15, 4, 3, 31, 31);
    EXPECT_EQ(Running(), "0 1804 1104 0 ");
}

TEST_F(EffectPoolTest, AStanceShowsToWhomItConcerns) {
    using Mark = PartySkillEffectObject;
    // "casters" is the party of player 12, who casts, and "own" that of the player who looks on.
    // Stance stays for the caster's own party and StanceOfOthers for a different one, but skill 81
    // lets the latter stay within the same party too. Two empty names pass for Stance with skill
    // 80 and fail with 79.
    const struct {
        int32_t kind, action, skill;
        const char *casters, *own;
        bool stays;
    } cases[] = {
        {Mark::Stance, 59, 80, "Pine", "Pine", true},
        {Mark::Stance, 60, 80, "Pine", "Pine", false},
        {Mark::Stance, 59, 80, "Pine", "Oak", false},
        {Mark::Stance, 59, 80, "", "", true},
        {Mark::Stance, 59, 79, "", "", false},
        {Mark::StanceOfOthers, 59, 80, "Pine", "Oak", true},
        {Mark::StanceOfOthers, 59, 80, "Oak", "Oak", false},
        {Mark::StanceOfOthers, 59, 81, "Oak", "Oak", true},
        {Mark::Begun, 60, 80, "Pine", "Oak", true},
        {Mark::Begun, 60, 81, "Pine", "Oak", false},
        {Mark::Begun, 2, 80, "Pine", "Pine", false},
        {Mark::BegunToo, 60, 81, "Pine", "", true},
    };
    for (const auto& [kind, action, skill, casters, own, stays] : cases) {
        SCOPED_TRACE(testing::Message() << kind << " in " << action << " with " << skill << ", " << casters << own);
        players[0]->AvatarInfo.mPartyName = own;
        players[1]->AvatarInfo.mPartyName = casters;
        G_ACTION_INFO& cast = ActionOf(12);
        cast.mIndex = action;
        cast.mSkillIndex = skill;
        Mark& mark = Create("mark").Add<Mark>();
        mark.Set(kind, 59, 1, 1, 12, 12);
        // A single step is enough for a mark to notice that it no longer applies.
        mark.Logic(0.1f);
        EXPECT_EQ(mark.mValidState, stays);
    }

    players[0]->AvatarInfo.mPartyName = players[1]->AvatarInfo.mPartyName = "Pine";
    ActionOf(12).mIndex = 59;
    // Asking again while the mark is there must not add a second one.
    for (int32_t times = 0; times < 2; ++times)
        world.CREATE_PARTY_SKILL_EFFECT_OBJECT(0, 59, 1, 1, 12, 12, ActionOf(12));
    EXPECT_EQ(world.mPartySkillEffects.size(), 1u);
    EXPECT_TRUE(FindPath("12/PARTY_MEMEBER_SKILL_READY_EFFECT"));
    world.CREATE_PARTY_SKILL_EFFECT_OBJECT(1, 59, 1, 1, 12, 12, ActionOf(12)); // of which there is no file
    world.Update_Effects(0.1f);
    EXPECT_EQ(world.mPartySkillEffects.size(), 1u);
    ActionOf(12).mIndex = 2;
    world.Update_Effects(0.1f);
    EXPECT_TRUE(world.mPartySkillEffects.empty());
    EXPECT_FALSE(FindPath("12/PARTY_MEMEBER_SKILL_READY_EFFECT"));
}

TEST_F(EffectPoolTest, FireworksRiseWhereTheirOwnerStands) {
    Files("extraeffect", {"FX_PROMO_00007", "FX_PROMO_00008"});
    Global().mZONE_NUMBER = 1;
    players[1]->AvatarInfo.mAvatarName = "haneul";
    players[1]->Object().SetPosition({1, 2, 3});
    const auto sky = [] { return FindPath("SINGLE_EFFECT_OBJECT"); };

    // Neither an unknown name nor a wrong zone may leave anything in the scene.
    world.LoadSingleEffectFirecracker("nobody", "7");
    Global().mZONE_NUMBER = 4;
    world.LoadSingleEffectFirecracker("haneul", "7");
    EXPECT_FALSE(sky());
    Global().mZONE_NUMBER = 1;
    world.LoadSingleEffectFirecracker("haneul", "99"); // there is none of this kind
    world.LoadSingleEffectFirecracker("haneul", "7");
    ASSERT_EQ(world.mSingleEffectObjects.size(), 1u) << "one that shows nothing is free again";

    const Ref<SceneObject> firework = sky()->Child(0);
    EXPECT_EQ(firework->WorldPosition(), Vec3(1, 2, 3));
    EXPECT_FALSE(firework->Active());
    // The firework is placed at once but stays inactive until it has been updated.
    world.Update_Effects(0.1f);
    world.Update_Effects(0.1f);
    EXPECT_TRUE(firework->Active());
    world.LoadSingleEffectFirecracker("haneul", "8");
    EXPECT_EQ(world.mSingleEffectObjects.size(), 2u);
    // More than five seconds end the firework. Its object is switched off and not destroyed, so
    // the next request of the same kind gets it back.
    world.Update_Effects(5);
    world.Update_Effects(0.1f);
    EXPECT_FALSE(firework->Active());
    world.LoadSingleEffectFirecracker("haneul", "7");
    EXPECT_EQ(sky()->Child(0), firework) << "it was kept for another time";
    // A hundred requests stop at 30 objects, which keeps the list from growing without end.
    for (int32_t more = 0; more < 100; ++more)
        world.LoadSingleEffectFirecracker("haneul", "7");
    EXPECT_EQ(world.mSingleEffectObjects.size(), 30u);
}

TEST_F(EffectPoolTest, FireworksNeedFiveSecondsBetweenThem) {
    ShowNotices();
    EXPECT_TRUE(world.IsFirecrackerReady());
    // The first question has itself started the pause, as no firework is launched here. The
    // refusal after 4 seconds does not start it anew: 4 and 1.5 make 5.5 seconds since the first,
    // enough for the third.
    world.Update_Effects(4);
    TakeJournal();
    EXPECT_FALSE(world.IsFirecrackerReady());
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(12077)});
    world.Update_Effects(1.5f);
    EXPECT_TRUE(world.IsFirecrackerReady());
}

TEST_F(EffectPoolTest, OneMarkShowsTheTarget) {
    PickEffect marks;
    marks.Init();
    // Gives the name of the actor's first child, or an empty text when it carries no mark.
    const auto marked = [&](const Component& actor) {
        return actor.Object().ChildCount() ? actor.Object().Child(0)->Name() : "";
    };
    marks.AttachPickEffect(2, 31, 31, monster.Object());
    EXPECT_EQ(marked(monster), "BadPick");
    marks.AttachPickEffect(1, 21, 21, npc.Object());
    EXPECT_EQ(marked(npc), "GoodPick");
    EXPECT_EQ(marked(monster), "");
    marks.AttachPickEffect(1, 12, 12, players[1]->Object());
    EXPECT_EQ(marked(npc), "") << "it goes with the choice";
    EXPECT_EQ(marked(*players[1]), "GoodPick");
    marks.AttachPickEffect(0, 0, 0, {});
    EXPECT_EQ(marked(*players[1]), "");
    // Choosing nothing takes the mark away but leaves the last number, so ObjectIndex alone does
    // not tell whether a target is marked.
    EXPECT_EQ(marks.ObjectIndex, 12);
}

} // namespace
