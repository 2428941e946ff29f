/*
 * Plays sounds through the global object and tells by the asset name of the clip which one was
 * chosen, as all bundles give the same recording. The fixture fills the bundles first; tests of
 * sounds in the world then call EnterPlayScene, because loudness depends on where the own
 * character stands. TakeWorldSound reads the first world source and stops it, so that one check
 * does not see the sound of the one before. Steps and sounds of places are driven by single frames
 * instead.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "actors/player/FootSteps.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/SoundOfPlace.h"
#include "core/OptionData.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Files.h"
#include "engine/content/Bundle.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/sound/AudioSource.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/TribesAndMaps.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

#include <SDL2/SDL_filesystem.h>

using namespace engine;

namespace {

/// One recording under many names.
class Recording : public FileTree {
public:
    explicit Recording(std::vector<std::string> names) { paths = std::move(names); }
    std::string Read(size_t) override {
        // SDL hands over the memory of this path, and it must go back through SDL_free.
        std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
        return *ReadFile(std::string(folder.get()) + "resources/sounds/tap.ogg");
    }
};

class SoundsTest : public testing::Test {
protected:
    SoundsTest() {
        // A test can also ask for what is missing here, such as music 6 or interface sound 4, to
        // see that nothing plays.
        Open("bgm", {"TITLE.ogg", "Z_005.ogg", "Z_050.ogg", "EVENT_001.ogg", "EVENT_002.ogg", "EVENT_003.ogg"});
        Open("extrasound", {"E_003.ogg"});
        Open("hitsound", {"H_001_002_003_011.ogg"});
        Open("n012", {"N_012_002.ogg"});
        Open("m007", {"M_007_743.ogg", "M_007_745_01.ogg"});
        Open("c_001_002_sound", {"C_001_002_001.ogg", "C_001_002_070_1.ogg", "C_001_002_070_2.ogg", "C_001_002_097.ogg",
                                 "C_001_002_123.ogg", "C_001_002_128.ogg"});
    }

    void Open(const std::string& name, std::vector<std::string> files) {
        // A bundle put in under a name replaces the one an earlier test left there.
        global.New_AssetBundles[name] = std::make_shared<Bundle>(name, std::make_unique<Recording>(std::move(files)));
    }
    PlayerActor& EnterPlayScene() {
        InGameManager& play = Create("play").Add<InGameManager>();
        PlayerActor& own = Create("own").Add<PlayerActor>();
        play.Players = {own};
        return own;
    }
    // Gives an empty name for a source that is silent, even if it still has a clip.
    static std::string Playing(const Ref<AudioSource>& source) {
        return source->Playing() ? source->Clip()->AssetName() : "";
    }
    /// What the world's sources play since the last call.
    std::string TakeWorldSound() {
        const std::string name = Playing(global.m3D_SOUND[0]);
        global.m3D_SOUND[0]->Stop();
        return name;
    }

    S01_GLOBAL_OBJECT& global = Global();
    Options& options = OptionData::Instance().OptionSetting;
};

TEST_F(SoundsTest, EveryZoneHasMusic) {
    // Music 5 is named after its number, while 0 stands for Z_050.
    for (const auto& [music, name] : {std::pair{5, "Z_005"}, {0, "Z_050"}}) {
        global.mZONE_DATA.mBGMIndex = music;
        UtilitySetting::SetBGM(true);
        EXPECT_EQ(Playing(global.mBGM_SOUND), name);
        EXPECT_TRUE(global.mBGM_SOUND->Loop());
    }
    UtilitySetting::SetBGM(false);
    EXPECT_FALSE(global.mBGM_SOUND->Playing());
}

TEST_F(SoundsTest, MusicStopsEvenWhenNoneMayFollow) {
    global.PLAY_BGM_SOUND(5, true);
    EXPECT_EQ(Playing(global.mBGM_SOUND), "Z_005");
    EXPECT_TRUE(global.mBGM_SOUND->Loop());
    global.PLAY_BGM_SOUND(-1, false);
    EXPECT_EQ(Playing(global.mBGM_SOUND), "TITLE");
    EXPECT_FALSE(global.mBGM_SOUND->Loop());
    // Any of the three event pieces may come, so only the start of the name is compared. It loops
    // although false is passed, unlike the title.
    global.PLAY_BGM_SOUND(-2, false);
    EXPECT_THAT(Playing(global.mBGM_SOUND), testing::StartsWith("EVENT_00"));
    EXPECT_TRUE(global.mBGM_SOUND->Loop());
    global.PLAY_BGM_SOUND(6, true); // there is no such music
    EXPECT_EQ(Playing(global.mBGM_SOUND), "");

    global.PLAY_BGM_SOUND(5, true);
    // With the option off, music that does exist must leave silence too.
    options.SetEnableBgmSound(false);
    global.PLAY_BGM_SOUND(5, true);
    EXPECT_EQ(Playing(global.mBGM_SOUND), "");
}

TEST_F(SoundsTest, TheSixthInterfaceSoundIsDropped) {
    EXPECT_EQ(global.PLAY_UI_EFFECT_SOUND2(4), -1) << "there is no such sound";
    // The result is the number of the source that plays: 0 to 4 for the first five calls, then -1
    // as none is free.
    for (int32_t source = 0; source < 5; ++source)
        EXPECT_EQ(global.PLAY_UI_EFFECT_SOUND2(3), source);
    EXPECT_EQ(global.PLAY_UI_EFFECT_SOUND2(3), -1);
    // Neither -1 nor 5 is a source, so stopping them must free nothing. A caller may therefore
    // pass on the -1 it got from a dropped sound.
    global.STOP_UI_EFFECT_SOUND2(-1);
    global.STOP_UI_EFFECT_SOUND2(5);
    EXPECT_EQ(global.PLAY_UI_EFFECT_SOUND2(3), -1);
    // Source 2 is free from here on. With effects off the call still gives -1, and once they are
    // on again it finds just this source.
    global.STOP_UI_EFFECT_SOUND2(2);
    options.SetEnableEffectSound(false);
    EXPECT_EQ(global.PLAY_UI_EFFECT_SOUND2(3), -1);
    options.SetEnableEffectSound(true);
    EXPECT_EQ(global.PLAY_UI_EFFECT_SOUND2(3), 2);
}

TEST_F(SoundsTest, WorldSoundsFadeWithTheDistanceFromTheOwnCharacter) {
    global.PLAY_3D_EFFECT_SOUND(0, 0, 0, 3);
    EXPECT_EQ(TakeWorldSound(), "") << "nobody hears it";
    // From now on the character stands at x = 100, and the cases are measured from there.
    EnterPlayScene().AvatarInfo.mG_ACTION_INFO.mCoord_1[0] = 100;
    const struct {
        float x, z;
        const char* sound;
        float volume;
    } cases[] = {{100, 0, "E_003", 1}, {109, 12, "E_003", 0.5f}, {100, -30, "E_003", 0}, {100, 30.01f, "", 0}};
    for (const auto& [x, z, sound, volume] : cases) {
        global.PLAY_3D_EFFECT_SOUND(x, 0, z, 3);
        EXPECT_EQ(TakeWorldSound(), sound) << x << ", " << z;
        EXPECT_EQ(global.m3D_SOUND[0]->Volume(), volume) << x << ", " << z;
    }
}

TEST_F(SoundsTest, PlacesAreHeardFromNear) {
    G_ACTION_INFO& own = EnterPlayScene().AvatarInfo.mG_ACTION_INFO;
    AudioSource& pond = Create("pond").Add<AudioSource>();
    pond.SetClip(Resources().Load<SoundClip>("sounds/water"));
    pond.SetLoop(true);
    pond.Object().Add<SoundOfPlace>();
    // The reach is 20 and the volume 1 - distance / 20, so 5 gives 0.75. The distances jump in and
    // out of reach to see the source start and stop again and again.
    for (const auto& [distance, volume] : {std::pair{30, 0.f}, {10, 0.5f}, {0, 1.f}, {21, 0.f}, {5, 0.75f}}) {
        own.mCoord_1[0] = float(distance);
        RunFrame(0.1f);
        EXPECT_EQ(pond.Playing(), volume > 0) << distance;
        // Out of reach the volume is not looked at, since the source is silent anyway.
        EXPECT_TRUE(volume == 0 || pond.Volume() == volume) << distance;
    }
    // The character is still 5 away here, so the silence comes from the option alone.
    options.SetEnableEffectSound(false);
    RunFrame(0.1f);
    EXPECT_FALSE(pond.Playing());
}

TEST_F(SoundsTest, LegsThatRunAreHeard) {
    PlayerActor& own = EnterPlayScene();
    own.mModelAnim = Create("legs", own.Object()).Add<ClipPlayer>();
    own.mModelAnim->Add(Resources().Load<Clip>("motions/run"), "run");
    own.mModelAnim->SetCurrent("run");
    AudioSource& soles = Create("steps").Add<AudioSource>();
    FootSteps& steps = soles.Object().Add<FootSteps>();
    steps.soles = {Resources().Load<SoundClip>("sounds/step_1")};
    steps.hooves = {Resources().Load<SoundClip>("sounds/hoof_1")};
    // Sets the motion to a point in its round, counted in whole rounds, and tells whether this one
    // frame starts a sound. The source is stopped before, or a step still sounding would count;
    // the frame is so short that the motion hardly moves on.
    const auto heard = [&](int32_t action, float rounds) {
        own.AvatarInfo.mG_ACTION_INFO.mIndex = action;
        own.mModelAnim->State()->SetNormalisedTime(rounds);
        soles.Stop();
        RunFrame(0.001f);
        return soles.Playing();
    };
    constexpr int32_t stands = 2, runs = 6, rides = 104;
    // Each half round of running is one step: 0.1 begins the first, 0.4 is still in it, 0.6 is in
    // the second and 1.1 in the next round. Standing legs are silent at any point.
    EXPECT_FALSE(heard(stands, 0.1f));
    EXPECT_TRUE(heard(runs, 0.1f));
    EXPECT_FALSE(heard(runs, 0.4f));
    EXPECT_TRUE(heard(runs, 0.6f)) << "the other foot";
    EXPECT_TRUE(heard(runs, 1.1f));
    EXPECT_FALSE(heard(stands, 1.6f));

    int hooves = 0;
    // 60 parts of 1/30 cover two rounds, from 0 to just below 2. Eight sounds mean four hooves a
    // round.
    for (int part = 0; part < 60; ++part)
        hooves += heard(rides, float(part) / 30);
    EXPECT_EQ(hooves, 8) << "in two rounds";
    EXPECT_EQ(soles.Clip()->AssetName(), "hoof_1");
}

TEST_F(SoundsTest, EveryMotionHasItsClip) {
    G_OBJECT_FOR_AVATAR& avatar = EnterPlayScene().AvatarInfo;
    const auto monster = [&](int32_t motion) {
        global.PLAY_3D_MONSTER_MOTION_SOUND(0, 0, 0, 7, motion);
        return TakeWorldSound();
    };
    EXPECT_EQ(monster(743), "M_007_743");
    // The name asked for by 745 has a further number at its end, and 070 below has two such clips
    // of which either may come.
    EXPECT_EQ(monster(745), "M_007_745_01");
    global.PLAY_3D_NPC_MOTION_SOUND(0, 0, 0, 12, 40);
    EXPECT_EQ(TakeWorldSound(), "N_012_002");
    global.PLAY_3D_CHARACTER_HIT_SOUND(0, 0, 0, 1, 2, 3, 11);
    EXPECT_EQ(TakeWorldSound(), "H_001_002_003_011");

    const auto character = [&](int32_t motion) {
        global.PLAY_3D_CHARACTER_MOTION_SOUND(0, 0, 0, 1, 2, motion, avatar);
        return TakeWorldSound();
    };
    EXPECT_EQ(character(1), "C_001_002_001");
    EXPECT_THAT(character(70), testing::StartsWith("C_001_002_070_"));
    // Motion 134 has no clip under its own number here and uses that of 97.
    EXPECT_EQ(character(134), "C_001_002_097");
    avatar.mWeapon = 3;
    avatar.mG_ACTION_INFO.mSkillIndex = 1;
    EXPECT_EQ(character(123), "C_001_002_123");
    const S03_DATA_OBJECT& data = Data();
    avatar.mTribe[0] = 1;
    // The same motion 123 sounds different when the skill is the one that the data name for this
    // tribe and weapon: 128 instead of 123.
    avatar.mG_ACTION_INFO.mSkillIndex = data.GetAttack09SkillIndex(1, 3);
    EXPECT_EQ(character(123), "C_001_002_128");
    global.mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field; // where everybody fights as the second tribe
    // mTribe still says 1, so the clip 128 can come only from looking up the skill of tribe 2.
    avatar.mG_ACTION_INFO.mSkillIndex = data.GetAttack09SkillIndex(2, 3);
    EXPECT_EQ(character(124), "C_001_002_128");
}

} // namespace
