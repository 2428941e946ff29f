/*
 * Rewrites an IPv4 address in its IPv6-mapped form and adds what it did to a text that the caller
 * passes in; Report sends that text to the log.
 */
#include "core/IPAddressExtensions.h"

#include "core/Debug.h"
#include "engine/base/Text.h"

using namespace engine;

IPAddress IPAddressExtensions::MapToIPv6_ForNimbo3D(const IPAddress& addr, std::string& log) {
    log += Format("AddressFamily : {0}, IP : {1} ", addr.six ? "IPv6" : "IPv4", addr.Text());
    if (addr.six) {
        log += Format("IPV6 : {0} ", addr.Text());
        return addr;
    }
    // Bytes 0 to 9 are zero, 10 and 11 are 0xff, and the four IPv4 bytes go to 12 to 15.
    IPAddress mapped{.six = true, .bytes = {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0xff, 0xff}};
    std::copy_n(addr.bytes.begin(), 4, mapped.bytes.begin() + 12);
    log += Format("IPV4 ({0}) to IPV6 ({1}) ", addr.Text(), mapped.Text());
    return mapped;
}

void IPAddressExtensions::Report(const IPAddress& address) {
    std::string about;
    MapToIPv6_ForNimbo3D(address, about);
    Debug::Log(about);
}
