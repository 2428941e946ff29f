#include "ui/hud/UIInputTimer.h"

#include "engine/base/Log.h"

void UIInputTimer::StartInputTimer() {
    NOT_BUILT();
}

void UIInputTimer::ResumeInputTimer() {
    NOT_BUILT();
}

void UIInputTimer::PauseInputTimer() {
    NOT_BUILT();
}

void UIInputTimer::StopInputTimer() {
    NOT_BUILT();
}
