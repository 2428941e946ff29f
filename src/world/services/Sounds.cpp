/*
 * Plays music and effects through a fixed set of audio sources: one for music, a group for the
 * interface and a group for the world. An effect reaches PlayEffect as a function that loads its
 * clip; it takes the first free source, and is dropped when there is none. World sounds pass
 * through PlayInWorld before that, which sets their loudness by the distance to the own player.
 * MakeSoundSources has to run before anything is played.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/BattleFields.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

// A source that is missing counts as not free, so nothing is played on it.
constexpr auto IsFree = [](const Ref<AudioSource>& source) { return source && !source->Playing(); };

/// Plays an effect on the first source that is free. Gives its place, or -1 when nothing plays.
int32_t PlayEffect(std::span<const Ref<AudioSource>> sources, auto&& loadClip, float volume = 1) {
    const auto source = std::ranges::find_if(sources, IsFree);
    if (source == sources.end() || !OptionData::Instance().OptionSetting.GetEnableEffectSound())
        return -1;
    // Loaded only now, so that a sound that is dropped for want of a source, or because effects
    // are off, costs no loading.
    const Ref<SoundClip> clip = loadClip();
    if (!clip)
        return -1;
    (*source)->SetClip(clip);
    (*source)->SetLoop(false);
    (*source)->SetVolume(volume);
    (*source)->Play();
    return int32_t(source - sources.begin());
}

/// Plays an effect as loud as the own character hears it there.
void PlayInWorld(std::span<const Ref<AudioSource>> sources, const Vec3& place, auto&& loadClip) {
    constexpr float Reach = S01_GLOBAL_OBJECT::POST_3D_SOUND_LENGTH;
    const Ref<PlayerActor> listener = InGameManager::OwnPlayer();
    if (!listener)
        return;
    const Vec3 way = place - listener->GetCoord1();
    const float distanceSq = glm::dot(way, way);
    // Loudness falls evenly with distance: 1 at the listener, 0.5 at half of Reach and 0 at its
    // end. The squared limit has to remain the square of Reach, since a larger one would give
    // volumes below zero.
    if (distanceSq <= S01_GLOBAL_OBJECT::POST_3D_SOUND_LENGTH_SQ)
        PlayEffect(sources, loadClip, (Reach - std::sqrt(distanceSq)) / Reach);
}

void PlayMusic(AudioSource& source, const std::string& name, bool loop) {
    // Stops before the option is looked at, so that with music switched off the old track ends
    // too.
    source.Stop();
    if (!OptionData::Instance().OptionSetting.GetEnableBgmSound())
        return;
    source.SetClip(AssetLoad::BGMSoundLoad(name));
    source.SetLoop(loop);
    source.Play();
}

bool StrikesWithNinthSkill(const G_OBJECT_FOR_AVATAR& avatar) {
    const int32_t tribe = UtilitySetting::TribeOnField(avatar.mTribe[0]);
    return avatar.mWeapon >= 1 && avatar.mWeapon <= 3 &&
           avatar.mG_ACTION_INFO.mSkillIndex == Data().GetAttack09SkillIndex(tribe, avatar.mWeapon);
}

Ref<SoundClip> LoadMotionClip(int32_t tribe, int32_t gender, int32_t motion, const G_OBJECT_FOR_AVATAR& avatar) {
    // These motions have more than one clip, and chance picks the number.
    if (motion >= 66 && motion <= 95)
        return AssetLoad::CharacterTwinSoundLoad(tribe, gender, motion, RandomInt(1, 2));
    // Some motions borrow the clip of another: 133 and 134 use that of 97. For 123 and 124 the
    // weapon decides during the ninth skill, so weapon 2 gives 127; otherwise they keep their own.
    if (motion == 133 || motion == 134)
        motion = 97;
    else if ((motion == 123 || motion == 124) && StrikesWithNinthSkill(avatar))
        motion = avatar.mWeapon + 125;
    return AssetLoad::CharacterSoundLoad(tribe, gender, motion);
}

Ref<SoundClip> LoadMonsterClip(int32_t model, int32_t motion) {
    const bool numbered = (motion >= 701 && motion <= 726) || motion == 742 || motion == 745 || motion == 772;
    return numbered ? AssetLoad::MonsterSoundLoad(model, motion, 1) : AssetLoad::MonsterSoundLoad(model, motion);
}

} // namespace

void S01_GLOBAL_OBJECT::MakeSoundSources() {
    const auto make = [&](const std::string& name) -> Ref<AudioSource> {
        return Create(name, Object()).Add<AudioSource>();
    };
    mBGM_SOUND = make("BGM_SOUND");
    // Names count from 1 but indexes from 0: mUI_SOUND[0] is called UI_SOUND_001.
    for (size_t i = 0; i < mUI_SOUND.size(); ++i)
        mUI_SOUND[i] = make(Format("UI_SOUND_{0:D3}", i + 1));
    for (size_t i = 0; i < m3D_SOUND.size(); ++i)
        m3D_SOUND[i] = make(Format("3D_SOUND_{0:D3}", i + 1));
}

void S01_GLOBAL_OBJECT::PLAY_BGM_SOUND(int32_t tZoneNumber, bool tCheckLoop) {
    // Two numbers are no zones: -2 plays event music, which loops whatever tCheckLoop says, and -1
    // plays the title. Zone 7 plays Z_007.
    if (tZoneNumber == -2)
        return PLAY_EVENT_BGM_SOUND();
    PlayMusic(*mBGM_SOUND, tZoneNumber == -1 ? "TITLE" : Format("Z_{0:D3}", tZoneNumber), tCheckLoop);
}

void S01_GLOBAL_OBJECT::PLAY_EVENT_BGM_SOUND() {
    // Picks one of the event tracks by chance at each call.
    PlayMusic(*mBGM_SOUND, Format("EVENT_{0:D3}", RandomInt(1, 3)), true);
}

void S01_GLOBAL_OBJECT::STOP_BGM_SOUND() {
    mBGM_SOUND->Stop();
}

void S01_GLOBAL_OBJECT::PLAY_UI_EFFECT_SOUND(int32_t tExtraSoundIndex) {
    PLAY_UI_EFFECT_SOUND2(tExtraSoundIndex);
}

int32_t S01_GLOBAL_OBJECT::PLAY_UI_EFFECT_SOUND2(int32_t tExtraSoundIndex) {
    return PlayEffect(mUI_SOUND, [&] { return AssetLoad::ExtraSound(tExtraSoundIndex); });
}

void S01_GLOBAL_OBJECT::STOP_UI_EFFECT_SOUND2(int32_t index) {
    // Takes what PLAY_UI_EFFECT_SOUND2 returned; its -1 for a sound that did not play is ignored
    // here. The index names the source and not the sound, so if that has ended and another has
    // taken the source, the other one stops.
    if (index >= 0 && index < int32_t(mUI_SOUND.size()))
        mUI_SOUND[index]->Stop();
}

void S01_GLOBAL_OBJECT::PLAY_UI_CHARACTER_MOTION_SOUND(int32_t tTribe, int32_t tGender, int32_t tMotionIndex) {
    PlayEffect(mUI_SOUND, [&] { return AssetLoad::CharacterSoundLoad(tTribe, tGender, tMotionIndex); });
}

void S01_GLOBAL_OBJECT::PLAY_3D_CHARACTER_MOTION_SOUND(float x, float y, float z, int32_t tTribe, int32_t tGender,
                                                       int32_t tMotionIndex, const G_OBJECT_FOR_AVATAR& avatar) {
    PlayInWorld(m3D_SOUND, {x, y, z}, [&] { return LoadMotionClip(tTribe, tGender, tMotionIndex, avatar); });
}

void S01_GLOBAL_OBJECT::PLAY_3D_NPC_MOTION_SOUND(float x, float y, float z, int32_t t3DDataNumber, int32_t) {
    // The motion is not used: whatever the caller passes, the clip is asked for with 2.
    PlayInWorld(m3D_SOUND, {x, y, z}, [&] { return AssetLoad::NPCSoundLoad(t3DDataNumber, 2); });
}

void S01_GLOBAL_OBJECT::PLAY_3D_MONSTER_MOTION_SOUND(float x, float y, float z, int32_t t3DDataNumber,
                                                     int32_t tMotionIndex) {
    PlayInWorld(m3D_SOUND, {x, y, z}, [&] { return LoadMonsterClip(t3DDataNumber, tMotionIndex); });
}

void S01_GLOBAL_OBJECT::PLAY_3D_EFFECT_SOUND(float x, float y, float z, int32_t index) {
    PlayInWorld(m3D_SOUND, {x, y, z}, [&] { return AssetLoad::ExtraSound(index); });
}

void S01_GLOBAL_OBJECT::PLAY_3D_CHARACTER_HIT_SOUND(float x, float y, float z, int32_t tTribe, int32_t tGender,
                                                    int32_t tWeapon, int32_t tHitSoundIndex) {
    PlayInWorld(m3D_SOUND, {x, y, z},
                [&] { return AssetLoad::HitSoundLoad(tTribe, tGender, tWeapon, tHitSoundIndex); });
}
