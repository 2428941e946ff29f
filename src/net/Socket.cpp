/*
 * Wraps a non-blocking TCP handle in calls with time limits. Connect and Receive try the system
 * call first and fall back on Wait, which polls, when it cannot finish at once; Send never waits.
 * Errors become Failure through ThrowError, and a handle of -1 marks a socket that owns nothing.
 */
#include "net/Socket.h"

#include "engine/base/Failure.h"

#include <cerrno>
#include <chrono>
#include <cmath>
#include <cstring>
#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace engine;

namespace {

[[noreturn]] void ThrowError(const char* what, int error) {
    throw Failure(std::string(what) + ": " + std::strerror(error));
}

bool WouldBlock(int error) {
    return error == EAGAIN || error == EWOULDBLOCK;
}

using Clock = std::chrono::steady_clock;

constexpr int RoomOnTheWay = 1 << 18; // bytes that the peer has not taken yet

/// Where the line is gone without a word, as when a phone changes its network.
void NoticeDeadLines(int handle) {
    constexpr int on = 1, quiet = 10, again = 5, times = 4;   // seconds
    constexpr unsigned unread = 1000 * Socket::LongestUnread; // ms; while bytes are on their way nothing else asks
    setsockopt(handle, SOL_SOCKET, SO_KEEPALIVE, &on, sizeof on);
    // A quiet line is probed after 10 seconds and then every 5; with 4 probes unanswered it is
    // dropped after about 10 + 4 * 5 = 30 seconds, as long as LongestUnread.
    setsockopt(handle, IPPROTO_TCP, TCP_KEEPIDLE, &quiet, sizeof quiet);
    setsockopt(handle, IPPROTO_TCP, TCP_KEEPINTVL, &again, sizeof again);
    setsockopt(handle, IPPROTO_TCP, TCP_KEEPCNT, &times, sizeof times);
    setsockopt(handle, IPPROTO_TCP, TCP_USER_TIMEOUT, &unread, sizeof unread);
}

} // namespace

Socket::Socket(const IPAddress& address, int port) : address(address), port(uint16_t(port)) {
    // Tests the int parameter, since the member is already cut to 16 bits: 65537 would have become
    // 1 there.
    if (port < 1 || port > 65535)
        throw Failure("there is no port " + std::to_string(port));
    handle = socket(address.six ? AF_INET6 : AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    if (handle < 0)
        ThrowError("socket", errno);
    const int on = 1;
    setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    setsockopt(handle, SOL_SOCKET, SO_SNDBUF, &RoomOnTheWay, sizeof RoomOnTheWay);
    NoticeDeadLines(handle);
}

Socket& Socket::operator=(Socket&& other) noexcept {
    std::swap(address, other.address);
    std::swap(port, other.port);
    // The other socket now holds the old handle and closes it in its destructor.
    std::swap(handle, other.handle);
    return *this;
}

void Socket::Connect() {
    sockaddr_in6 six{.sin6_family = AF_INET6, .sin6_port = htons(port)};
    std::memcpy(&six.sin6_addr, address.bytes.data(), 16);
    sockaddr_in four{.sin_family = AF_INET, .sin_port = htons(port)};
    std::memcpy(&four.sin_addr, address.bytes.data(), 4);

    const int began = address.six ? connect(handle, reinterpret_cast<sockaddr*>(&six), sizeof six)
                                  : connect(handle, reinterpret_cast<sockaddr*>(&four), sizeof four);
    if (began == 0)
        return;
    if (errno != EINPROGRESS && errno != EINTR) // an interrupted attempt goes on by itself
        ThrowError("connect", errno);
    if (!Wait(POLLOUT, Patience))
        ThrowError("connect", ETIMEDOUT);
    // Being writable only means that the attempt is over; SO_ERROR tells how it ended.
    int error = 0;
    socklen_t size = sizeof error;
    getsockopt(handle, SOL_SOCKET, SO_ERROR, &error, &size);
    if (error)
        ThrowError("connect", error);
}

void Socket::Close() {
    if (handle >= 0)
        close(std::exchange(handle, -1));
}

// A full send buffer counts as a stalled peer and throws ETIMEDOUT. Part of the bytes may have
// gone out by then, so the stream can break off within a message.
void Socket::Send(std::string_view bytes) {
    while (!bytes.empty()) {
        // MSG_NOSIGNAL makes a closed connection an error here, where SIGPIPE would by default end
        // the process.
        const ssize_t sent = send(handle, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent >= 0)
            bytes.remove_prefix(sent);
        else if (errno != EINTR)
            ThrowError("send", WouldBlock(errno) ? ETIMEDOUT : errno);
    }
}

bool Socket::Readable(double seconds) const {
    return Wait(POLLIN, seconds);
}

int Socket::Receive(std::span<uint8_t> room) {
    for (;;) {
        const ssize_t got = recv(handle, room.data(), room.size(), 0);
        if (got >= 0)
            return int(got);
        if (WouldBlock(errno)) {
            if (!Wait(POLLIN, Patience))
                ThrowError("receive", ETIMEDOUT);
        } else if (errno != EINTR)
            ThrowError("receive", errno);
    }
}

bool Socket::Wait(short events, double seconds) const {
    const auto end = Clock::now() + std::chrono::duration<double>(seconds);
    for (;;) {
        // Measured against a fixed end, so interruptions don't prolong the wait. Rounding up turns
        // 0.4 ms into 1, since a poll of 0 would give up early; a negative rest becomes 0, which
        // only looks.
        const double left = std::chrono::duration<double>(end - Clock::now()).count();
        pollfd wanted{handle, events, 0};
        const int ready = poll(&wanted, 1, std::max(0, int(std::ceil(left * 1000))));
        if (ready >= 0)
            return ready > 0;
        if (errno != EINTR)
            ThrowError("poll", errno);
    }
}
