/*
 * Creates the audio sources that the client's sounds use and stops the music. Created calls
 * MakeSoundSources once the object exists, and STOP_BGM_SOUND relies on that, because it uses
 * mBGM_SOUND without a check.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioSource.h"

using namespace engine;

// Makes 26 sources in all: one for music, five for the interface and MAX_3D_SOUND_NUM, which is
// 20, for sounds in space. Each is a component on an object of its own.
void S01_GLOBAL_OBJECT::MakeSoundSources() {
    const auto make = [&](const std::string& name) -> Ref<AudioSource> {
        return Create(name, Object()).Add<AudioSource>();
    };
    mBGM_SOUND = make("BGM_SOUND");
    for (size_t i = 0; i < mUI_SOUND.size(); ++i)
        mUI_SOUND[i] = make(Format("UI_SOUND_{0:D3}", i + 1));
    for (size_t i = 0; i < m3D_SOUND.size(); ++i)
        m3D_SOUND[i] = make(Format("3D_SOUND_{0:D3}", i + 1));
}

void S01_GLOBAL_OBJECT::PLAY_BGM_SOUND(int32_t, bool) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_EVENT_BGM_SOUND() {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::STOP_BGM_SOUND() {
    mBGM_SOUND->Stop();
}

void S01_GLOBAL_OBJECT::PLAY_UI_EFFECT_SOUND(int32_t) {
    NOT_BUILT();
}

int32_t S01_GLOBAL_OBJECT::PLAY_UI_EFFECT_SOUND2(int32_t) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::STOP_UI_EFFECT_SOUND2(int32_t) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_UI_CHARACTER_MOTION_SOUND(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_3D_CHARACTER_MOTION_SOUND(float, float, float, int32_t, int32_t, int32_t,
                                                       const G_OBJECT_FOR_AVATAR&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_3D_NPC_MOTION_SOUND(float, float, float, int32_t, int32_t) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_3D_MONSTER_MOTION_SOUND(float, float, float, int32_t, int32_t) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_3D_EFFECT_SOUND(float, float, float, int32_t) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::PLAY_3D_CHARACTER_HIT_SOUND(float, float, float, int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
