#pragma once

#include "core/S00_APP_DEF.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"

/// Of a template that has a folder: bundles have none.
inline std::string TemplateName(std::string_view path) {
    return std::string(S00_APP_DEF::ASSET_BUNDLE_MODE ? path.substr(path.rfind('/') + 1) : path);
}

/// A popup of its own beside the scene's screens, from a template with its folder. Missing when it cannot be made.
template <class Popup> Ref<Popup> MakePopup(std::string_view path) {
    const Ref<UIController> screens = UIController::Instance();
    return screens ? MakeScreen<Popup>(TemplateName(path), screens->Object()) : nullptr;
}
