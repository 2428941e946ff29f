/*
 * Each method here comes down to a NOT_BUILT call, so IsActiveMenu and the arguments are neither
 * read nor changed.
 */
#include "ui/framework/UI_LEFT_MENU.h"

#include "engine/base/Log.h"

void UI_LEFT_MENU::Initialize() {
    NOT_BUILT();
}

void UI_LEFT_MENU::CheckAnyQuest() {
    NOT_BUILT();
}

void UI_LEFT_MENU::SetActiveTab(int32_t) {
    NOT_BUILT();
}

void UI_LEFT_MENU::ResetVisibleTab() {
    NOT_BUILT();
}

void UI_LEFT_MENU::QuestInfoSetActiveDetail(bool) {
    NOT_BUILT();
}
