/*
 * Plays the progress clip with its sound whenever the object is shown, and keeps a flag by which
 * others can tell whether the clip still runs.
 */
#include "ui/contents/production/UIProductionProgress.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "ui/framework/Crafting.h"

DESCRIBE(UIProductionProgress, Component);

namespace {

constexpr const char* ProgressClip = "UI_Production";

} // namespace

void UIProductionProgress::Shown() {
    // Set before the routine starts, so IsPlay holds from the first moment.
    m_bIsPlay = true;
    Run(Play());
}

void UIProductionProgress::Hidden() {
    // Hiding ends the play state at once, wherever Play has got to.
    m_bIsPlay = false;
    if (const Ref<ClipPlayer> player = Object().Get<ClipPlayer>())
        player->Show(ProgressClip, 0);
}

Routine UIProductionProgress::Play() {
    constexpr int32_t sound = 443_sound;
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await PlayThrough(Object().Get<ClipPlayer>(), ProgressClip);
    m_bIsPlay = false;
}
