/*
 * Shows the falling count second by second; with zero or less it ends at once.
 */
#include "ui/framework/CountDown.h"

#include "engine/scene/Routine.h"

engine::Routine CountDown(int32_t seconds, std::function<void(int32_t left)> show, std::function<void()> end) {
    for (int32_t left = seconds; left > 0; --left) {
        show(left);
        co_await engine::Seconds(1);
    }
    end();
}
