#include "ui/menu/hub/UIGuide.h"

#include "engine/base/Log.h"

void UIGuide::Init() {
    NOT_BUILT();
}

void UIGuide::CheckTutorial() {
    NOT_BUILT();
}

void UIGuide::ResetGuide() {
    NOT_BUILT();
}

void UIGuide::OnClickClose_GuideMenu() {
    NOT_BUILT();
}
