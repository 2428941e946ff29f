#pragma once

#include <atomic>
#include <functional>
#include <list>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>

namespace testworld {

/// One client of a server, on the thread that serves it. Everything ends early once either side closes.
class Connection {
public:
    explicit Connection(int socket) : socket(socket) {}

    /// What has come, at most this much; waits for the first byte. Empty when the connection has ended.
    std::string Read(size_t most = 1 << 16);
    /// Waits so long for something to read, or for the end.
    bool Speaks(double seconds);
    bool Write(std::string_view bytes);
    /// Does nothing for so long; false when the connection ended meanwhile.
    bool Pause(double seconds);
    /// Both sides hear of it.
    void Close();

private:
    friend class Listener;
    int socket;
};

/// Takes connections on loopback and serves each on a thread of its own. Its end closes them all.
class Listener {
public:
    /// Port 0 takes any that is free. Throws Failure when the port is taken.
    Listener(int port, std::function<void(Connection&)> serve);
    ~Listener();

    int Port() const { return port; }

private:
    struct Client {
        explicit Client(int socket) : connection(socket) {}
        Connection connection;
        std::atomic<bool> done = false;
        std::thread thread;
    };

    void Accept();
    void DropDone();

    std::function<void(Connection&)> serve;
    int socket = -1, port = 0;
    std::list<Client> clients; // of the accepting thread, until that has ended
    std::thread acceptor;
};

} // namespace testworld
