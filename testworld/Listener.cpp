/*
 * Accepts loopback connections on one thread and runs the given function for each on a thread of
 * its own. Blocked threads are woken by shutting their sockets down; a descriptor is closed after
 * its thread is joined, so its number cannot be reused under a running call. The list of clients
 * needs no lock: the accepting thread alone changes it until the destructor has joined that
 * thread.
 */
#include "testworld/Listener.h"

#include "engine/base/Failure.h"

#include <arpa/inet.h>
#include <cerrno>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace testworld {

std::string Connection::Read(size_t most) {
    std::string bytes(most, '\0');
    ssize_t got = recv(socket, bytes.data(), most, 0);
    // recv gives 0 at the end and -1 on failure; both become an empty text.
    bytes.resize(std::max<ssize_t>(got, 0));
    return bytes;
}

bool Connection::Speaks(double seconds) {
    pollfd heard{socket, POLLIN, 0};
    // Rounded up, so that 0.0004 seconds wait one millisecond instead of not at all.
    return poll(&heard, 1, int(std::ceil(seconds * 1000))) > 0;
}

bool Connection::Write(std::string_view bytes) {
    while (!bytes.empty()) {
        // Without MSG_NOSIGNAL, writing to a closed connection would raise SIGPIPE and end the
        // process. send may take a part, hence the loop.
        ssize_t sent = send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent <= 0)
            return false;
        bytes.remove_prefix(sent);
    }
    return true;
}

bool Connection::Pause(double seconds) {
    // POLLIN is left out, so that unread bytes do not cut the pause short.
    pollfd ended{socket, POLLRDHUP, 0};
    return poll(&ended, 1, int(seconds * 1000)) == 0;
}

void Connection::Close() {
    shutdown(socket, SHUT_RDWR);
}

Listener::Listener(int wanted, std::function<void(Connection&)> serve) : serve(std::move(serve)) {
    socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int on = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(wanted), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    if (bind(socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(socket, SOMAXCONN) != 0) {
        std::string reason = std::strerror(errno);
        close(socket);
        throw engine::Failure("port " + std::to_string(wanted) + ": " + reason);
    }
    // For port 0 the system has chosen one by now, and this reads it back.
    getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    acceptor = std::thread([this] { Accept(); });
}

Listener::~Listener() {
    // Makes accept4 fail, which ends the accepting thread. After the join no client can be added,
    // and the list is free to walk.
    shutdown(socket, SHUT_RDWR);
    acceptor.join();
    for (Client& client : clients)
        shutdown(client.connection.socket, SHUT_RDWR);
    for (Client& client : clients)
        client.thread.join();
    for (Client& client : clients)
        close(client.connection.socket);
    close(socket);
}

void Listener::Accept() {
    for (;;) {
        int accepted = accept4(socket, nullptr, nullptr, SOCK_CLOEXEC);
        if (accepted < 0 && errno != EINTR && errno != ECONNABORTED)
            return;
        DropDone();
        if (accepted < 0)
            continue;
        int on = 1;
        setsockopt(accepted, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        // The thread keeps a reference to this entry, which holds because a list does not move its
        // elements.
        Client& client = clients.emplace_back(accepted);
        client.thread = std::thread([this, &client] {
            try {
                serve(client.connection);
            } catch (const std::exception& failure) {
                std::fprintf(stderr, "port %d: %s\n", port, failure.what());
            }
            shutdown(client.connection.socket, SHUT_RDWR);
            client.done = true;
        });
    }
}

void Listener::DropDone() {
    clients.remove_if([](Client& client) {
        if (!client.done)
            return false;
        client.thread.join();
        close(client.connection.socket);
        return true;
    });
}

} // namespace testworld
