#pragma once

#include "testworld/Accounts.h"
#include "testworld/ContentServer.h"
#include "testworld/GameServer.h"
#include "testworld/LocateServer.h"
#include "testworld/zone/ZoneLife.h"

namespace testworld {

/// The other side on one machine: every server that the client needs, on loopback.
class World {
public:
    /// Offers packed content. The content's address stays the same as long as the port does, and with it what
    /// clients have in their caches; port 0 takes any that is free.
    /// Accounts are kept in a folder, if one is named.
    explicit World(const std::string& packedContent, int port = 0, std::string accountsFolder = {});

    /// What a client must be started with to come here, each as KEY=VALUE.
    std::vector<std::string> StartOptions() const;

    /// Runs a command: "delay SECONDS" lets every server answer so much later, the others steer the zone.
    std::string Steer(const std::string& line);

    Accounts accounts;
    ContentServer content;
    LocateServer locate;
    GameServer game{Role::Game};
    GameServer zone{Role::Zone};
    ZoneLife life{zone, accounts};
};

} // namespace testworld
