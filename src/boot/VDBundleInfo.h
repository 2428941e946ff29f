#pragma once

#include "engine/content/Hash128.h"

#include <string>

/// A bundle that the content server offers.
struct VDBundleInfo {
    std::string BundleName;
    engine::Hash128 BundleHash;
    int64_t BundleSize = 0; // bytes; 0 when the server does not say
    bool Cached = false;    // needs no download
};
