/*
 * Sets the volume of the AudioSource beside it each frame from the distance to the own player, and
 * starts or stops it as that leaves or reaches 0.
 */
#include "actors/world/SoundOfPlace.h"

#include "actors/player/PlayerActor.h"
#include "core/OptionData.h"
#include "engine/scene/Description.h"
#include "engine/sound/AudioSource.h"
#include "world/InGameManager.h"

float SoundOfPlace::Loudness() const {
    const Ref<PlayerActor> listener = InGameManager::OwnPlayer();
    if (!listener || !OptionData::Instance().OptionSetting.GetEnableEffectSound())
        return 0;
    // With volume 1 and reach 20, a distance of 5 gives 0.75; beyond 20 max keeps it at 0.
    return volume * std::max(0.f, 1 - glm::distance(listener->GetCoord1(), Object().WorldPosition()) / reach);
}

void SoundOfPlace::Frame() {
    const Ref<AudioSource> source = Object().Get<AudioSource>();
    const float loudness = Loudness();
    if (!source || (loudness == 0 && !source->Playing()))
        return;
    source->SetVolume(loudness);
    if (loudness == 0)
        source->Stop();
    else if (!source->Playing())
        source->Play();
}

DESCRIBE(SoundOfPlace, Component, reach, volume);
