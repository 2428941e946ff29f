#pragma once

#include "net/IPAddress.h"

struct IPAddressExtensions {
    /// The address in the new form, behind "::ffff:" if it has the old one. Tells the log text about it.
    static IPAddress MapToIPv6_ForNimbo3D(const IPAddress& addr, std::string& log);
    /// Writes that text to the log.
    static void Report(const IPAddress& address);
};
