#include "ui/framework/UIController.h"

#include "engine/base/Log.h"

namespace {

engine::Ref<UIController> present;

} // namespace

engine::Ref<UIController> UIController::Instance() {
    return present;
}

void UIController::Created() {
    present = this;
}

void UIController::SetActiveServerLoadingSequence(bool) {
    NOT_BUILT();
}

void UIController::ClearDeadPopup() {
    NOT_BUILT();
}

void UIController::ClearPopup() {
    NOT_BUILT();
}

void UIController::LoadCommonIconMsgPopup() {
    NOT_BUILT();
}
