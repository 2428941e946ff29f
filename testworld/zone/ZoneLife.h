#pragma once

#include "testworld/zone/Zone.h"

#include <condition_variable>
#include <set>
#include <thread>

namespace testworld {

class Accounts;

/// Lets the zone live while the player is there: answers him, and lets time pass.
class ZoneLife {
public:
    /// Server and accounts must outlive it.
    ZoneLife(GameServer& server, Accounts& accounts);
    ~ZoneLife();

    /// Steers it from any thread.
    std::string Steer(std::string_view line);
    PaymentService& Payments() const { return *zone.payments; }

private:
    /// What the player is told of the deed.
    std::string Tell(const std::function<void()>& deed);
    void Hear(const Request& request);
    void Live();

    GameServer& server;
    Accounts& accounts;
    // Used by one thread at a time: the server sees to that
    Zone zone;
    double last; // when time passed there
    std::set<int32_t> unknown;

    std::mutex guard; // for what follows
    std::condition_variable ending;
    bool ended = false;
    std::thread life;
};

} // namespace testworld
