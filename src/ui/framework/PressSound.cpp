#include "ui/framework/PressSound.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "engine/ui/AnswersClick.h"

void PlayPressSound() {
    PressSilently(); // also when it can't be heard, as with the options' press that switches sounds on
    constexpr int32_t press = 3_sound;
    Global().PLAY_UI_EFFECT_SOUND(press);
}

void PressSilently() {
    engine::SilenceClick();
}

[[maybe_unused]] static const bool isHeard = (engine::SetClickSound(PlayPressSound), true);
