/*
 * Sends hit messages to a small scene and checks the sounds, effects and flying numbers they
 * cause, as well as the remembered killer and the battle state. Hit builds and delivers one
 * message, and TakeWhatShows turns what is active into a short string and switches it off again.
 * The pools of effects and numbers and the global state outlive a single hit, so a case must clear
 * them before the next can be judged.
 */
#include "actors/world/HudObject.h"
#include "core/VDStringTable.h"
#include "engine/base/Files.h"
#include "engine/sound/AudioSource.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Fights.h"
#include "tests/actors/effects/EffectsTest.h"
#include "testworld/Message.h"

using namespace engine;

namespace {

constexpr int32_t HitLands = 21, Own = 11, Other = 12, Npc = 21, Boar = 31, Nobody = 99;

/// Everybody stands in one place, and whatever a hit does there is seen.
class HitsTest : public EffectsTest {
protected:
    HitsTest() {
        OpenBundle("uiprefab", FileTree::Open(SampleBundles() / "uiprefab"));
        Files("common_effect", {"bloodhit_small", "bloodhit_large", "Bullet_Hit_fx"});
        std::map<std::string, std::string> sounds;
        // One recording serves under three names, since just the digits at the end of the name are
        // looked at.
        const std::string sound = *ReadFile(SampleBundles() / "../resources/sounds/tap.ogg");
        for (const char* name : {"H_001_001_001_000.ogg", "H_001_001_001_006.ogg", "H_001_001_001_012.ogg"})
            sounds[name] = sound;
        OpenBundle("hitsound", std::make_unique<MadeFiles>(sounds));

        // The network object reuses these places. The loop goes by reference so that the created
        // objects end up in the array itself.
        Array<Ref<EffectObject>> places(4);
        for (Ref<EffectObject>& place : places) {
            place = Create("place").Add<EffectObject>();
            place->Initialize();
        }
        world.Effects = places;
        world.loadBattleEffects();
        world.loadBattleHuds();
        world.loadBattleHitHuds();
        net.PlayerActors = world.Players;
        net.EnemyActors = world.Enemys;
        net.InGameManager = world;
        // The object's name becomes the player's name, which is how the killer "12" in the cases
        // comes about. The life of 100 gives the damage something to be measured against.
        for (const Ref<PlayerActor>& player : players) {
            player->AvatarInfo.mAvatarName = player->Object().Name();
            player->AvatarInfo.mLifeInfo[0] = 100;
        }
        monster.MonsterInfo.mLifeInfo[0] = 100;
        // A monster's name is the number of a text, so the killer's name is expected as text
        // 720005.
        Data().mMONSTER_INFO[5].mName = "720005";
    }

    void Hit(int32_t target, int32_t kind, int32_t attacker, int32_t action, int32_t damage) {
        const std::string message = testworld::Message(HitLands, target == Nobody ? 4 : SortOf(target), target, target,
                                                       kind, SortOf(attacker), attacker, attacker, action, damage);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }
    /// The sounds, the effects, the numbers over others, over the own character and the marks, all ended.
    std::string TakeWhatShows() {
        std::string shows;
        for (const Ref<AudioSource>& source : Global().m3D_SOUND)
            if (source->Playing()) {
                // Position 14 is where the last three digits start: H_001_001_001_012 gives "012".
                shows += source->Clip()->AssetName().substr(14, 3) + " ";
                source->Stop();
            }
        for (const Ref<EffectObject>& effect : world.Effects)
            if (effect->mValidState) {
                shows += std::to_string(effect->mSortValue_1) + "/" + std::to_string(effect->mSortValue_2) + " ";
                effect->Off();
            }
        for (const auto& [texts, what] : {std::pair{world.BattleHitHuds, "dealt "},
                                          {world.BattleDmgHuds, "taken "},
                                          {world.BattleEffectHuds, "mark "}})
            for (const Ref<HudObject>& text : texts)
                if (text->isActive) {
                    shows += what;
                    text->Reset();
                }
        return shows;
    }

    S02_NETWORK_OBJECT& net = Network();
};

TEST_F(HitsTest, EachShowsAndSoundsLikeItself) {
    const std::string boar = VDStringTable::Get(720005);
    // The effect's first number goes with the target, 9 for players and 11 for the boar, and the
    // second grows with the damage: 5 gives 9/1, 30 and 50 give 9/3. Damage 0 leaves the sound but
    // no effect, number or killer. Kind 0 against the own character names the killer without
    // starting a battle.
    const struct {
        int32_t target, kind, attacker, action, damage;
        const char* shows;
        std::string killer;
        bool battle;
    } cases[] = {
        {Own, 2, Other, 70, 50, "012 006 9/3 taken ", "12", true},
        {Own, 1, Other, 19, 0, "000 ", "", true},
        {Own, 0, Other, 19, 5, "000 ", "12", false},
        {Own, 1, Boar, 5, 5, "9/1 taken ", boar, true},
        {Own, 5, Boar, 5, 5, "9/1 18/1 taken ", boar, true},
        {Other, 3, Own, 19, 5, "000 9/1 dealt mark ", "", true},
        {Other, 1, Boar, 5, 30, "9/3 ", "", false},
        {Other, 1, 13, 5, 30, "9/3 ", "", false}, // by somebody out of sight
        {Boar, 1, Own, 70, 5, "006 11/1 dealt ", "", false},
        {Boar, 6, Other, 70, 50, "012 006 11/3 18/3 ", "", false},
        {Boar, 0, Own, 19, 5, "000 11/1 dealt ", "", false},
        {Boar, 4, Own, 19, 5, "000 ", "", false},
        {Npc, 2, Own, 19, 5, "000 ", "", false},
        {Npc, 5, Own, 19, 5, "000 10/3 18/2 ", "", false},
        {32, 1, Own, 19, 5, "", "", false},
    };
    for (const auto& [target, kind, attacker, action, damage, shows, killer, battle] : cases) {
        SCOPED_TRACE(testing::Message() << attacker << " hits " << target << " with kind " << kind);
        // Both are global and would carry over: without the reset, the second case would still
        // report "12" from the first.
        Global().Killer.reset();
        UtilitySetting::AVATAR_IS_BATTLE_STATE = false;
        Hit(target, kind, attacker, action, damage);
        EXPECT_EQ(TakeWhatShows(), shows);
        EXPECT_EQ(Global().Killer.value_or(KillerInfo{}).AvatarName, killer);
        EXPECT_EQ(UtilitySetting::AVATAR_IS_BATTLE_STATE, battle);
    }
}

TEST_F(HitsTest, SomeLockTheirTargetOrFreeItsSkills) {
    const Array<int32_t>& buffs = players[0]->AvatarInfo.mSkillBuffInfo;
    // Kind 3 fills row 11 and leaves row 12 alone; kind 4 then fills row 12.
    Hit(Own, 3, Other, 19, 5);
    EXPECT_EQ((std::array{buffs(11, 0), buffs(11, 1), buffs(12, 0)}), (std::array{1, 1, 0}));
    Hit(Own, 4, Other, 19, 5);
    EXPECT_EQ((std::array{buffs(12, 0), buffs(12, 1)}), (std::array{2, 2}));
}

TEST_F(HitsTest, NoMoreThanTenNumbersFlyAtOnce) {
    // Nothing is taken between the hits, so the numbers pile up and the eleventh hit finds ten
    // already flying.
    for (int32_t hit = 0; hit < 11; ++hit)
        Hit(Boar, 1, Own, 19, 5);
    const std::string shows = TakeWhatShows();
    size_t numbers = 0;
    // Stepping one past each match lets find go on to the next; npos ends the loop.
    for (size_t at = 0; (at = shows.find("dealt", at)) != shows.npos; ++at)
        ++numbers;
    EXPECT_EQ(numbers, 10u);
}

TEST_F(HitsTest, SoundLikeTheStrike) {
    // The pairs sit at the edges of the ranges: 66 to 75 runs from 2 to 11, which fits action 70
    // sounding as 006 above, and 76 starts again at 2. An action of -1 falls back to 0.
    const std::map<int32_t, int32_t> sounds = {{15, 0}, {16, 1}, {18, 1},  {19, 0}, {20, 1},  {23, 0}, {26, 1}, {27, 0},
                                               {65, 0}, {66, 2}, {75, 11}, {76, 2}, {95, 11}, {96, 0}, {-1, 0}};
    for (const auto& [action, sound] : sounds)
        EXPECT_EQ(S02_NETWORK_OBJECT::getEffectSoundLastValue(action), sound) << action;
}

} // namespace
