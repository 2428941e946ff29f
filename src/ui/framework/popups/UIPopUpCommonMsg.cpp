#include "ui/framework/popups/UIPopUpCommonMsg.h"

#include "engine/base/Log.h"

using namespace engine;

void UIPopUpCommonMsg::SetMessage(const std::string&) {
    NOT_BUILT();
}

void UIPopUpCommonMsg::SetMessage(const std::string&, const Color&) {
    NOT_BUILT();
}

void UIPopUpCommonMsg::SetMessage(const std::string&, const Color&, float) {
    NOT_BUILT();
}
