/*
 * Plays a sound each time a foot comes down in the own character's run. Frame gets the number of
 * the present step from StepOf, which reads it off the time of the running clip, and calls Play
 * when it has changed. The sounds thus keep pace with the animation and need no timer.
 */
#include "actors/player/FootSteps.h"

#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/OptionData.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/sound/AudioSource.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "world/InGameManager.h"

namespace {

// When a foot comes down, in parts of a round of the legs. A horse canters.
using Feet = std::span<const float>;
constexpr float Soles[] = {0, 0.5f}, Hooves[] = {0.11f, 0.23f, 0.59f, 0.73f};

// After 2.6 rounds on two soles, two whole rounds make 4 steps and both 0 and 0.5 lie within 0.6,
// which gives 6. The foot at 0 makes the very first step 1, so 0 is free to mean no run.
int32_t StepsAfter(double rounds, Feet feet) {
    const double begun = std::floor(rounds);
    const auto inThisRound = std::ranges::count_if(feet, [&](float foot) { return foot <= rounds - begun; });
    return int32_t(begun) * int32_t(feet.size()) + int32_t(inThisRound);
}

/// Which one of the present run; 0 while he does not run.
int32_t StepOf(const PlayerActor& player) {
    const Ref<engine::ClipState> run = player.mModelAnim ? player.mModelAnim->State() : nullptr;
    const int32_t action = player.AvatarInfo.mG_ACTION_INFO.mIndex;
    if (!run || run->Length() <= 0 || !PlayerAction::IsOnTheWay(action) || action == PlayerAction::Swim)
        return 0;
    return StepsAfter(run->time / run->Length(), action == PlayerAction::RunRiding ? Feet(Hooves) : Feet(Soles));
}

} // namespace

void FootSteps::Frame() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    const int32_t step = own ? StepOf(*own) : 0;
    // The exchange stores 0 as well, so the next run begins afresh. A step other than 0 also
    // proves that own is there.
    if (step != std::exchange(last, step) && step != 0)
        Play(own->AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::RunRiding ? hooves : soles);
}

void FootSteps::Play(const Array<Ref<SoundClip>>& sounds) const {
    const Ref<AudioSource> source = Object().Get<AudioSource>();
    // An empty list must leave here, as the range below would end at -1.
    if (!source || sounds.Length() == 0 || !OptionData::Instance().OptionSetting.GetEnableEffectSound())
        return;
    source->SetClip(sounds[engine::RandomInt(0, sounds.Length() - 1)]);
    source->Play();
}

DESCRIBE(FootSteps, Component, soles, hooves);
