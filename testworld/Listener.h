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
    Connection(int socket, const std::atomic<double>& delay) : socket(socket), delay(delay) {}

    /// What has come, at most this much; waits for the first byte, and then as long as the listener delays. Empty when
    /// the connection has ended.
    std::string Read(size_t most = 1 << 16);
    bool Write(std::string_view bytes);
    /// Does nothing for so long; false when the connection ended meanwhile.
    bool Pause(double seconds);
    /// Both sides hear of it.
    void Close();

private:
    friend class Listener;
    int socket;
    const std::atomic<double>& delay;
};

/// Takes connections on loopback and serves each on a thread of its own. Its end closes them all.
class Listener {
public:
    /// Port 0 takes any that is free. Throws Failure when the port is taken.
    Listener(int port, std::function<void(Connection&)> serve);
    ~Listener();

    int Port() const { return port; }

    /// What clients say is heard so many seconds later, from now on: like a slow network, or a busy server.
    void Delay(double seconds) { delay = seconds; }

private:
    struct Client {
        Client(int socket, const std::atomic<double>& delay) : connection(socket, delay) {}
        Connection connection;
        std::atomic<bool> done = false;
        std::thread thread;
    };

    void Accept();
    void DropDone();

    std::function<void(Connection&)> serve;
    int socket = -1, port = 0;
    std::atomic<double> delay = 0;
    std::list<Client> clients; // of the accepting thread, until that has ended
    std::thread acceptor;
};

} // namespace testworld
