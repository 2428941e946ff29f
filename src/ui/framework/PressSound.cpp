#include "ui/framework/PressSound.h"

#include "core/S01_GLOBAL_OBJECT.h"

void PlayPressSound() {
    constexpr int32_t press = 3;
    Global().PLAY_UI_EFFECT_SOUND(press);
}
