#include "ui/framework/UIController.h"

#include "engine/base/Log.h"
#include "ui/framework/UIObj.h"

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

engine::Ref<UIObj> UIController::FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE,
                                                                    const std::string&) const {
    NOT_BUILT();
}

void UIController::ClearDeadPopup() {
    NOT_BUILT();
}

void UIController::ClearPopup() {
    NOT_BUILT();
}

void UIController::SetActive_OneButtonPopup(const std::string&, const std::string&, const std::string&,
                                            const engine::Callback&) {
    NOT_BUILT();
}

void UIController::LoadCommonIconMsgPopup() {
    NOT_BUILT();
}
