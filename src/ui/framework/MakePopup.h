#pragma once

#include "core/S00_APP_DEF.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"

/// A popup of its own beside the scene's screens, from a template with its folder; bundles have no folders. Missing
/// when it cannot be made.
template <class Popup> Ref<Popup> MakePopup(std::string_view path) {
    const Ref<UIController> screens = UIController::Instance();
    if (S00_APP_DEF::ASSET_BUNDLE_MODE)
        path.remove_prefix(path.rfind('/') + 1);
    return screens ? MakeScreen<Popup>(std::string(path), screens->Object()) : nullptr;
}
