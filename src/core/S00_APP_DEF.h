#pragma once

#include "core/DNSList.h"
#include "net/IPAddress.h"

#include <cstdint>
#include <optional>

/// What the application is built for, and where its servers are. Addresses belong to a deployment: they are
/// start options, and the downloaded configuration file goes before them.
struct S00_APP_DEF {
    static constexpr int32_t mVERSION_VALUE = 1109; // of the protocol

    static inline std::string mLocateDomain, mIPAddress; // from the configuration file, once it is read
    /// The locate server's name, from the start option locate.name.
    static std::string mLOCATE_DOMAIN();
    static bool mLOCATE_DOMAIN_USE() { return !mLOCATE_DOMAIN().empty(); }
    /// The locate server's address as text; empty when there is none.
    static std::string mLOCATE_ADDRESS();
    /// What counts when it has no name: from the configuration file, or the start option locate.address.
    static std::string DefaultLocateAddress();
    static int32_t mLOCATE_PORT();

    /// Platform sign-ins in place of id and password; the start option signin.social.
    static bool SOCIAL_LOGIN_CHECK();
    static inline bool ASSET_BUNDLE_MODE = true;      // content comes from bundles
    static inline bool CDN_LIVE_ADDRESS_CHECK = true; // the live servers and their rules
    static bool IsEditor() { return false; }

    /// What platform and guest sign-ins send as the password: the start option signin.password.
    static std::string PlatformPassword();

    static inline ::DNSList DNSList;
    /// Reads the names of known servers from the resource "DNS". False when there is none; throws when it is
    /// broken.
    static bool ReadDNSConfig();

    /// The name's address, or the default one when there is no name. Without a default there is none at all.
    /// Throws Failure when either means nothing. A name server may take its time, so others than the main thread
    /// may ask.
    static std::optional<IPAddress> GetIPAddress(const std::string& domain, const std::string& defaultIPAddress);
    /// The game server for reviews of the live version, or the one for tests.
    static void GetINSPECTIONAddress(std::string& domain, std::string& defaultIPAddress);
};
