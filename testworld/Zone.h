#pragma once

#include "records/G_OBJECT_FOR_AVATAR.h"
#include "testworld/GameServer.h"

#include <random>
#include <thread>

struct G_AVATAR_INFO;

namespace testworld {

class Accounts;

/// The zone that the sample world's characters enter. A handful of others stroll, rest, greet and jump there.
class Zone {
public:
    /// Answers the server's clients. Server and accounts must outlive it.
    Zone(GameServer& server, const Accounts& accounts);
    ~Zone();

private:
    using Request = GameServer::Request;

    struct Stroller {
        int32_t index = 0;
        G_OBJECT_FOR_AVATAR look;
        size_t spot = 0;   // where it is, or goes
        bool runs = false; // there
        double next = 0;   // when it does something else
    };

    void AddStrollers();
    void Live();
    /// What it does now, as a message.
    std::string Decide(Stroller& stroller, double now);
    size_t FreeSpot();
    static G_OBJECT_FOR_AVATAR AsSeenNow(const Stroller& stroller);

    std::string Enter(const Request& request);
    std::string Act(const Request& request);
    std::string GoOn(const Request& request);
    std::string ShowMail(const Request& request);
    std::string TellTime(const Request& request);
    static const std::pair<int32_t, std::string (Zone::*)(const Request&)> Answers[]; // by the request's id

    GameServer& server;
    const Accounts& accounts;

    std::mutex guard; // for what follows
    std::condition_variable ending;
    bool ended = false;
    std::mt19937 chance;
    std::vector<Stroller> strollers;
    std::thread life;
};

} // namespace testworld
