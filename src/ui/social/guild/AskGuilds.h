#pragma once

#include "core/PCallback.h"
#include "engine/Engine.h"
#include "records/G_GUILD_INFO.h"

#include <span>
#include <string>
#include <vector>

/// What the server is asked for: a page of the guilds whose names hold this one.
struct GuildQuery {
    std::string name;    // empty for all guilds
    int32_t sort = 1;    // 2 finds guilds of other tribes, too, by their whole names
    int32_t first = 1;   // the place that the page begins with; 0 asks for one record anew
    bool covers = false; // the guild's window, until the answer has come
};

/// The same question for each guild that has a name.
std::vector<GuildQuery> ForEachGuild(std::span<const std::string> names, const GuildQuery& query);

struct FoundGuilds {
    GuildQuery query;
    bool failed = true;               // refused, or left without an answer
    int32_t count = 0;                // on all pages
    std::vector<G_GUILD_INFO> guilds; // of the page

    /// Null when it is not among them.
    const G_GUILD_INFO* Named(const std::string& name) const;
};

void AskGuilds(std::vector<GuildQuery> queries, const PCallback<FoundGuilds>& answer);

/// Asks the server as soon as nothing else is awaited. The operation alone hears each answer, once all of it is there,
/// and only while its owner is shown. Asking again for the same operation drops what it still waits for; so does a
/// server that does not answer.
template <class Owner, class Base>
requires std::derived_from<Owner, Component>
void AskGuilds(std::vector<GuildQuery> queries, Owner* owner, void (Base::*answer)(const FoundGuilds&)) {
    AskGuilds(std::move(queries), PCallback<FoundGuilds>(owner, answer));
}
template <class Owner, class Base>
void AskGuilds(const GuildQuery& query, Owner* owner, void (Base::*answer)(const FoundGuilds&)) {
    AskGuilds(std::vector{query}, owner, answer);
}
