#pragma once

#include "testworld/zone/Zone.h"

#include <condition_variable>
#include <thread>

namespace testworld {

class Accounts;

/// Lets the zone live while the player is there: its topics answer him, and act on their own time.
class ZoneLife {
public:
    /// Server and accounts must outlive it.
    ZoneLife(GameServer& server, Accounts& accounts);
    ~ZoneLife();

    /// Runs a command that steers the world; "help" lists them. Gives "ok", what was asked for, or why it cannot be.
    /// Any thread may call it.
    std::string Steer(std::string_view line);

private:
    /// What the player is told of it.
    std::string Do(const std::function<void()>& deed);
    void Enter();
    void Live();
    void Pass(double seconds);
    std::string Run(std::string_view line);
    std::string Help() const;

    GameServer& server;
    Accounts& accounts;
    Zone zone;        // used by one thread at a time: the server sees to that
    double ahead = 0; // of the true time

    std::mutex guard; // for what follows
    std::condition_variable ending;
    bool ended = false;
    std::thread life;
};

} // namespace testworld
