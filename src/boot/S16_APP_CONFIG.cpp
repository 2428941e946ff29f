/*
 * Keeps the content's version number in the device settings, read and written under one shared
 * key.
 */
#include "boot/S16_APP_CONFIG.h"

#include "core/Shared.h"
#include "engine/device/Settings.h"

int32_t S16_APP_CONFIG::BUNDLE_VER() {
    return engine::Settings().Int(UtilitySetting::bundleVersion);
}

void S16_APP_CONFIG::SetBUNDLE_VER(int32_t version) {
    engine::Settings().Set(UtilitySetting::bundleVersion, version);
}
