/*
 * Turns text or a host name into an address of 4 or 16 bytes, and the bytes back into text, with
 * the system's own calls; the flag six tells which form they hold.
 */
#include "net/IPAddress.h"

#include "engine/base/Failure.h"

#include <arpa/inet.h>
#include <cstring>
#include <memory>
#include <netdb.h>

using namespace engine;

IPAddress IPAddress::Parse(const std::string& text) {
    IPAddress address;
    if (inet_pton(AF_INET, text.c_str(), address.bytes.data()) == 1)
        return address;
    // Set before the second try, as the old form has just been ruled out; the object is dropped if
    // this fails too.
    address.six = true;
    if (inet_pton(AF_INET6, text.c_str(), address.bytes.data()) == 1)
        return address;
    throw Failure("\"" + text + "\" is no address");
}

IPAddress IPAddress::Resolve(const std::string& name) {
    const addrinfo wanted{.ai_family = AF_UNSPEC, .ai_socktype = SOCK_STREAM};
    addrinfo* found = nullptr;
    if (int error = getaddrinfo(name.c_str(), nullptr, &wanted, &found))
        throw Failure(name + ": " + gai_strerror(error));
    // Takes the list over only after success and frees it on return; the address bytes are copied
    // out before that.
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> owner(found, freeaddrinfo);
    IPAddress address;
    address.six = found->ai_family == AF_INET6;
    if (address.six)
        std::memcpy(address.bytes.data(), &reinterpret_cast<sockaddr_in6*>(found->ai_addr)->sin6_addr, 16);
    else
        std::memcpy(address.bytes.data(), &reinterpret_cast<sockaddr_in*>(found->ai_addr)->sin_addr, 4);
    return address;
}

std::string IPAddress::Text() const {
    char text[INET6_ADDRSTRLEN];
    return inet_ntop(six ? AF_INET6 : AF_INET, bytes.data(), text, sizeof text);
}
