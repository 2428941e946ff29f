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

int32_t FootSteps::Step() const {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    const Ref<engine::ClipState> run = own && own->mModelAnim ? own->mModelAnim->State() : nullptr;
    const int32_t action = own ? own->AvatarInfo.mG_ACTION_INFO.mIndex : 0;
    if (!run || run->Length() <= 0 || !(PlayerAction::IsRun(action) || action == PlayerAction::RunFast))
        return 0;
    return 1 + int32_t(2 * run->time / run->Length());
}

void FootSteps::Frame() {
    const int32_t step = Step();
    const Ref<AudioSource> source = Object().Get<AudioSource>();
    if (step != 0 && step != last && source && sounds.Length() > 0 &&
        OptionData::Instance().OptionSetting.GetEnableEffectSound()) {
        source->SetClip(sounds[engine::RandomInt(0, sounds.Length() - 1)]);
        source->Play();
    }
    last = step;
}

DESCRIBE(FootSteps, Component, sounds);
