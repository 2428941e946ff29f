#pragma once

#include "net/IPAddress.h"

#include <span>
#include <string_view>
#include <utility>

/// A TCP connection. Whatever goes wrong throws Failure with the system's reason, and so does a peer that makes
/// no progress for so long as Patience, or leaves too much unread.
class Socket {
public:
    static inline double Patience = 10; // seconds
    static inline double AtOnce = 0.02; // what a near peer takes: not worth a frame
    /// Seconds in which the peer may take nothing of what was sent: then the line is dead.
    static constexpr int LongestUnread = 30;

    Socket() = default;
    /// Not connected yet; sends small messages at once.
    Socket(const IPAddress& address, int port);
    Socket(Socket&& other) noexcept : Socket() { *this = std::move(other); }
    Socket& operator=(Socket&& other) noexcept;
    ~Socket() { Close(); }

    void Connect();
    void Close();
    explicit operator bool() const { return handle >= 0; }

    /// All of it, without waiting: minutes of requests find room on their way.
    void Send(std::string_view bytes);
    /// Whether bytes have come, or the peer has closed; waits for so many seconds.
    bool Readable(double seconds = 0) const;
    /// What has come, at most as much as there is room for; 0 when the peer has closed.
    int Receive(std::span<uint8_t> room);

private:
    bool Wait(short events, double seconds) const;

    IPAddress address;
    uint16_t port = 0;
    int handle = -1;
};
