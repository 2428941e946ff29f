#pragma once

#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

// How the asset service loads and copies.

/// What only bundles hold: missing while the program runs without them.
template <class Kind> Ref<Kind> FromBundle(const std::string& bundle, const std::string& name) {
    return S00_APP_DEF::ASSET_BUNDLE_MODE ? AssetLoad::LoadAsset<Kind>(bundle, name) : nullptr;
}

inline Ref<Template> Model(const std::string& bundle, const std::string& name) {
    return AssetLoad::LoadAsset<Template>(bundle, name);
}

/// A copy of what the loader finds for these values. Developers are told when there is nothing.
template <class Loader, class... Values>
Ref<SceneObject> Create(Loader load, std::string_view missing, const Values&... values) {
    if (!S00_APP_DEF::ASSET_BUNDLE_MODE)
        return {};
    const Ref<Template> model = load(values...);
    if (!model)
        Debug::LogFormat(missing, values...);
    return Copy(model);
}
