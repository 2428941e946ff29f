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

    /// Runs a command. "delay LEAST [MOST]" lets every server answer so many seconds later, singly and in order;
    /// "silence SECONDS" holds up all that is said on either side. "delay-message ID SECONDS" lets messages with that
    /// id come after those that follow them. The others steer the zone; "help" lists them.
    std::string Steer(const std::string& line);
    /// How each command is written, parted by semicolons.
    static std::string Help();

    Accounts accounts;
    LocateServer locate;
    GameServer zone{Role::Zone};
    ZoneLife life{zone, accounts};
    GameServer game{Role::Game}; // whose answers life writes down
    ContentServer content;       // last, so that it ends first: payments concern the others

private:
    void Delay(const app::Arguments& with);
    void Silence(double seconds);
    void DelayMessage(const app::Arguments& with);
};

} // namespace testworld
