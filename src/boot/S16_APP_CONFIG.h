#pragma once

#include <cstdint>

/// What the content server's configuration file said.
class S16_APP_CONFIG {
public:
    static inline int32_t APP_VER = INT32_MAX;

    /// Kept from start to start.
    static int32_t BUNDLE_VER();
    static void SetBUNDLE_VER(int32_t version);

    /// Whether the present content is as new as the server's.
    static bool Check_ValidBundleVersion(int32_t webBundleVersion) { return BUNDLE_VER() >= webBundleVersion; }
    /// Whether this program is one for the stores' reviewers, with its content packed.
    static bool Check_APP_INSPECTION() { return false; }
};
