#pragma once

#include "app/Arguments.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "testworld/PaymentService.h"
#include "testworld/zone/Auctions.h"
#include "testworld/zone/BattleRoyals.h"
#include "testworld/zone/DragonStone.h"
#include "testworld/zone/Guardians.h"
#include "testworld/zone/GuildRaids.h"
#include "testworld/zone/Mail.h"
#include "testworld/zone/Market.h"
#include "testworld/zone/Melees.h"
#include "testworld/zone/Monsters.h"
#include "testworld/zone/Options.h"
#include "testworld/zone/Raids.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Sieges.h"
#include "testworld/zone/Strollers.h"
#include "testworld/zone/Things.h"
#include "testworld/zone/Told.h"
#include "testworld/zone/Trades.h"
#include "testworld/zone/Wars.h"
#include "world/InGameManager.h"

#include <array>
#include <functional>
#include <map>
#include <random>

namespace testworld {

using Request = GameServer::Request;
using enum InGameManager::ObjectSort;

/// How far the player has come in the event of the tribes.
struct TribeEvent {
    int32_t defeats = 0, visits = 0;
    bool rewarded = false;
};

/// How far raids have opened their doors, as who comes is told it.
struct RaidDoors {
    int32_t high = 0, ofTribes = 0;
};

/// People, each with the sort of the answer; the oldest question first.
using Awaited = std::vector<std::pair<int32_t, int32_t>>;

/// The zone that the player is in. Plain: its topics read and change it, and tell the player what comes of it.
/// A topic is a file beside this one.
struct Zone {
    int32_t number = 0, channel = 1;
    bool leaves = false;     // the player has been let go, and is on his way: nobody hurts him
    int port = 0;            // where it is to be found
    int32_t slot = 0;        // the place of the player's character in his account, from 1; 0 for an unknown one
    G_AVATAR_INFO character; // the player's, as it is kept
    G_OBJECT_FOR_AVATAR own = Fresh<G_OBJECT_FOR_AVATAR>(); // as everybody sees it
    double actsSince = 0;                                   // when it told what it does
    std::vector<Stroller> strollers, elsewhere;             // those here, and those who wait in their towns
    int32_t opponent = 0;                                   // whom the player duels with; 0 for nobody
    Awaited askers;                                         // who wait for the player's answer
    Awaited asked;                                          // whose answer the player waits for
    Melee melee;
    int32_t struckBy = 0; // the last who struck the player in it; 0 for nobody
    Trade trade;
    std::string welcomed;                  // whose login the player has been told
    std::map<int32_t, std::string> heroes; // of the account, by their slots, as others know them
    G_PARTY_INFO party = Fresh<G_PARTY_INFO>();
    G_PARTY_INFO otherParty = Fresh<G_PARTY_INFO>(); // that the player is not in
    std::vector<G_GUILD_INFO> guilds;                // all of the player's tribe
    std::vector<G_GUILD_INFO> rivals;                // those of the other tribes
    double guildDay = -1000;                         // when the last one began for the player's
    std::vector<Monster> monsters;                   // the fallen ones, too
    std::vector<Thing> things;
    int32_t lastThing = 0;
    std::map<int32_t, double> readyAgain;                     // the player's skills, by their numbers
    std::map<std::string, double> buffs;                      // when which hero has cast what strengthens him
    std::map<std::string, double> plunder;                    // when which kind of boss has left something
    std::array<double, 13> buffEnds{};                        // of the player, by their rows
    std::map<std::string, std::pair<int32_t, int32_t>> darts; // on the heroes' keys, and whether they fly

    G_WORLD_INFO world = Fresh<G_WORLD_INFO>();
    G_CASTLE_INFO castles = Fresh<G_CASTLE_INFO>();
    RaidDoors raidDoors;
    int32_t improveEvent = 0; // seconds left
    bool boardsOpen = false;  // on which the strong declare themselves vagabonds
    TribeEvent tribeEvent;
    RaidState raid;
    std::vector<GuardianState> guardians;
    StoneState stone;
    GuildRaidState guildRaid;
    std::map<std::string, int32_t> raidTokens;         // with which heroes came into the raid that goes on
    std::map<std::string, std::vector<int32_t>> given; // when something came that comes by the day
    BattleRoyalState royal;
    WarState war;
    SiegeState siege;
    AuctionState auction;
    SetAside setAside;
    Market market;
    MailState mail;
    OptionState options;
    ShopState shops;
    std::shared_ptr<PaymentService> payments = std::make_shared<PaymentService>();

    double now = 0; // in seconds
    std::mt19937 chance;
    int32_t luck = -1; // percent of crafts that succeed, when a script has said so

    static constexpr int32_t OwnIndex = 1, OwnNumber = 1001;
    static constexpr int32_t WorldNumber = 1; // in the list of servers

    template <class... Fields> void Tell(Told message, const Fields&... fields) { news += Message(message, fields...); }
    /// Does something later, unless the player has left by then.
    void In(double seconds, std::function<void(Zone&)> deed) { plans.emplace(now + seconds, std::move(deed)); }

    std::string news;                                        // what the player is to be told yet
    std::multimap<double, std::function<void(Zone&)>> plans; // by their time
};

/// What belongs together in the world: the requests that it answers, and how scripts steer it.
struct Topic {
    struct Answer {
        int32_t request;
        void (*give)(Zone& zone, const Request& request);
    };
    struct Command {
        const char* usage; // its name, then what follows it
        void (*run)(Zone& zone, const app::Arguments& with);
        const char* does; // for whoever asks for help
    };
    std::vector<Answer> answers;
    std::vector<Command> commands;
    void (*greet)(Zone& zone) = nullptr; // the player has come: what there is, he is told
};

// What happens to it

/// The player comes, with the zone's character.
void Enter(Zone& zone);
/// True when some topic knows the request.
bool Answer(Zone& zone, const Request& request);
void Pass(Zone& zone, double seconds);
/// Runs a command that steers the world; "help" lists them. Gives "ok", what was asked for, or why it cannot be.
std::string Steer(Zone& zone, std::string_view line);
/// How each of them is written, parted by semicolons.
std::string Help();

} // namespace testworld
