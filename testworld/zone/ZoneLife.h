#pragma once

#include "testworld/zone/Zone.h"

#include <condition_variable>
#include <optional>
#include <set>
#include <thread>

namespace testworld {

class Accounts;

/// Lets the zone live while the player is there: answers him, lets time pass, and keeps what comes of it.
class ZoneLife {
public:
    /// Server and accounts must outlive it. What happened in the last moment is kept at its end.
    ZoneLife(GameServer& server, Accounts& accounts);
    ~ZoneLife();

    /// Steers it from any thread.
    std::string Steer(std::string_view line);
    PaymentService& Payments() const { return *zone.payments; }
    /// Writes down what has changed since the last time. Returns once it is on the disk; false when that has refused
    /// it.
    bool Keep();

private:
    /// What the player is told of the deed.
    std::string Tell(const std::function<void()>& deed);
    void Hear(const Request& request);
    /// Until the end, again and again after such a pause.
    std::thread Repeat(std::chrono::milliseconds pause, const std::function<void()>& deed);
    void Live();
    void NoteWhetherAllIsKept(bool isKept);
    /// Once after each arrival and each change, so that nobody plays a whole evening for nothing.
    void TellWhetherAllIsKept();

    GameServer& server;
    Accounts& accounts;
    // Used by one thread at a time: the server sees to that
    Zone zone;
    double last; // when time passed there
    bool allIsKept = true;
    std::optional<bool> told = true; // the player, of that
    std::set<int32_t> unknown;

    std::mutex keeping;  // for what follows, and so that nothing older is written last
    std::string trouble; // the last, with the disk

    std::mutex guard; // for what follows
    std::condition_variable ending;
    bool ended = false;
    std::thread life, keeper;
};

} // namespace testworld
