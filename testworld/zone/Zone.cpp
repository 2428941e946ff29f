/*
 * Joins the separate topics into one world through a fixed table that is walked for greetings,
 * requests, script commands and help. Enter readies the zone and lets the topics greet; Answer
 * hands a request to the first topic that lists its id; Steer does the same for a typed line by
 * the command's name. Pass moves the zone's clock and runs the plans that fall due. They all work
 * on the Zone they are given, so the table's order decides both who greets first and who wins when
 * two entries match.
 */
#include "testworld/zone/Zone.h"

#include "records/Holdings.h"
#include "testworld/zone/Actions.h"
#include "testworld/zone/AnimalGear.h"
#include "testworld/zone/Auctions.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/BattleRoyals.h"
#include "testworld/zone/Channels.h"
#include "testworld/zone/Chat.h"
#include "testworld/zone/Companions.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Dealings.h"
#include "testworld/zone/Diplomacy.h"
#include "testworld/zone/Eggs.h"
#include "testworld/zone/Equals.h"
#include "testworld/zone/Events.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/GuildLife.h"
#include "testworld/zone/GuildRaids.h"
#include "testworld/zone/GuildRanks.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/LevelGifts.h"
#include "testworld/zone/Mail.h"
#include "testworld/zone/Market.h"
#include "testworld/zone/Missions.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Options.h"
#include "testworld/zone/Outlaws.h"
#include "testworld/zone/Parties.h"
#include "testworld/zone/Payments.h"
#include "testworld/zone/People.h"
#include "testworld/zone/Potions.h"
#include "testworld/zone/Producing.h"
#include "testworld/zone/Quests.h"
#include "testworld/zone/Raids.h"
#include "testworld/zone/Rankings.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Sieges.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Trades.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Upgrades.h"
#include "testworld/zone/Using.h"
#include "testworld/zone/Wars.h"
#include "testworld/zone/Wearing.h"

#include <nlohmann/json.hpp>

namespace testworld {
namespace {

/// In the order in which they greet the player.
const Topic* const Topics[] = {
    &Options,      &Days,    &Partying,   &Besieging, &Channels,        &Travelling, &People,       &Strolling,
    &Monsters,     &Things,  &Acting,     &Fighting,  &Growing,         &Skills,     &Drinking,     &Bagging,
    &Wearing,      &Using,   &Mailing,    &Events,    &Chatting,        &Companions, &Questing,     &Missions,
    &Outlaws,      &Dealing, &Announcing, &Upgrading, &Raiding,         &Trading,    &Auctioning,   &Marketing,
    &BattleRoyals, &Wars,    &Selling,    &Guilding,  &GuildLife,       &GuildRanks, &GuildRaiding, &Paying,
    &Producing,    &Giving,  &Diplomacy,  &Ranking,   &GivingForLevels, &Hatching,   &AnimalGear,   &Guarding,
    &StoneBattles, &Equals};

// Without a space, find gives npos and substr keeps the whole text, so "help" stays "help" and
// "pass 5" becomes "pass".
std::string_view NameOf(std::string_view usage) {
    return usage.substr(0, usage.find(' '));
}

/// Null for a name that no command has.
const Topic::Command* FindCommand(std::string_view name) {
    for (const Topic* topic : Topics)
        for (const Topic::Command& command : topic->commands)
            if (NameOf(command.usage) == name)
                return &command;
    return nullptr;
}

/// What the world knows of the player, as the client's own "holds" tells it.
std::string TellHeld(Zone& zone) {
    const G_GUILD_INFO* guild = OwnGuild(zone);
    // Without a guild, a fresh record stands in. Bytes that are not valid UTF-8 are replaced,
    // where dump would by default throw.
    return TellHoldings(zone.character, zone.party, guild ? *guild : Fresh<G_GUILD_INFO>())
        .dump(-1, ' ', false, engine::Json::error_handler_t::replace);
}

} // namespace

void Enter(Zone& zone) {
    // This must come before the greetings, since they may plan deeds of their own, which clearing
    // later would lose.
    zone.plans.clear();
    zone.number = ZoneOf(zone.character);
    for (const Topic* topic : Topics)
        if (topic->greet)
            topic->greet(zone);
}

bool Answer(Zone& zone, const Request& request) {
    for (const Topic* topic : Topics)
        for (const Topic::Answer& answer : topic->answers)
            if (answer.request == request.kind.id) {
                answer.give(zone, request);
                if (zone.number != 0) // payments ask before anybody has come
                    Refresh(zone);
                // True says only that a topic took the request, not that it granted it.
                return true;
            }
    return false;
}

void Pass(Zone& zone, double seconds) {
    const double end = zone.now + seconds;
    while (!zone.plans.empty() && zone.plans.begin()->first <= end) {
        // The plan leaves the map before it runs, so it may add plans or clear them all without
        // harming itself.
        const auto plan = zone.plans.extract(zone.plans.begin());
        // The clock stands at the plan's own time, so delays count from there. From 10, passing 5
        // seconds runs a plan due at 12; if that plans another in 2 seconds, it runs at 14 in the
        // same call, and one due at 16 waits.
        zone.now = plan.key();
        plan.mapped()(zone);
    }
    zone.now = end;
}

std::string Help() {
    // These belong to no topic and are handled in Steer by name, so a new one needs an entry here
    // as well.
    std::string usages = "pass SECONDS: lets time go by at once; holds: what the world knows of the player";
    for (const Topic* topic : Topics)
        for (const Topic::Command& command : topic->commands)
            usages += std::string("; ") + command.usage + ": " + command.does;
    return usages;
}

std::string Steer(Zone& zone, std::string_view line) try {
    const std::string_view name = NameOf(line), words = line.substr(name.size());
    if (name == "help")
        return Help();
    if (name == "pass")
        return Pass(zone, app::Arguments("SECONDS", words).Number(0)), "ok";
    if (name == "holds")
        return TellHeld(zone);
    const Topic::Command* command = FindCommand(name);
    if (!command)
        return "there is no command \"" + std::string(name) + "\": help lists them";
    const std::string_view usage = command->usage;
    // The usage without its name tells Arguments what to expect. The min matters for a command
    // that takes nothing: a usage of 4 letters would be cut at 5, past its end, and substr would
    // throw.
    command->run(zone, app::Arguments(usage.substr(std::min(name.size() + 1, usage.size())), words));
    return "ok";
} catch (const engine::Failure& failure) {
    // Only engine::Failure becomes an answer; other exceptions go on to the caller.
    return failure.what();
}

} // namespace testworld
