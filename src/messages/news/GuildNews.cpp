/*
 * Tells of wars between guilds and follows the fight against a boss that a guild has called. The
 * table at the end picks a handler by the kind of news. Handlers for a boss first read guild,
 * place and boss through one helper, which also finds out whether the own guild is meant. The
 * global flag for a running guild raid is set when the boss is called or its time arrives, and
 * cleared by victory or loss.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/TextLayout.h"
#include "messages/Objects.h"
#include "messages/news/NewsKind.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/TribesAndMaps.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"

// Wars of guilds, and the bosses that guilds call.

namespace {

using Id = BCMsgID;

const G_GUILD_INFO& OwnGuild() {
    return Global().mG_GUILD_INFO;
}

template <int32_t notice> void TellOfTwo(wire::WireReader& message) {
    // Read as two declarations because their order is then certain; as arguments of one call, the
    // names could be read in either order.
    const std::string first = ReadName(message), second = ReadName(message);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(notice, engine::AsWritten(first), engine::AsWritten(second));
}

void TellResult(wire::WireReader& message) {
    constexpr int32_t notice = 50_notice;
    const std::string winner = ReadName(message), loser = ReadName(message);
    // Only the losing guild gets a text of its own; the winner and everybody else see 10282.
    const int32_t text = loser == OwnGuild().mGuildName ? 10283_text : 10282_text;
    Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(
        notice, VDStringTable::Get(text, engine::AsWritten(winner), engine::AsWritten(loser)));
}

/// Once for each guild that the own one is at war with.
void TellKill(wire::WireReader& message) {
    const std::string killGuild = ReadName(message), killer = ReadName(message);
    const std::string deathGuild = ReadName(message), fallen = ReadName(message);
    const Ref<UIInGame> hud = Network().UI_InGame;
    if (!hud || !hud->UIIngameChat)
        return;
    // If the own guild is at war with both the killer's guild and the fallen's, the line appears
    // twice. Empty entries are skipped, as they would match a person without a guild.
    for (const std::string& enemy : OwnGuild().mWarName)
        if (!enemy.empty() && (enemy == killGuild || enemy == deathGuild))
            hud->UIIngameChat->Chat_GuildWar(killGuild, killer, deathGuild, fallen);
}

// A guild's own boss

struct CalledBoss {
    bool own; // the own guild has called it
    ZoneOnChannel place;
    std::string name;

    std::string Zone() const { return UtilitySetting::FindMapName(place.zone); }
};

CalledBoss ReadBoss(wire::WireReader& message) {
    const std::string guild = ReadName(message);
    const ZoneOnChannel place = ReadPlace(message);
    // An empty guild name never counts as the own one, even if the own name is empty too. The
    // boss's number comes last in the message, after the place.
    return {!guild.empty() && guild == OwnGuild().mGuildName, place, Data().GetMonsterName(message.Read<int32_t>())};
}

void TellCalled(wire::WireReader& message) {
    const CalledBoss boss = ReadBoss(message);
    // The bosses of other guilds are read and passed over.
    if (!boss.own)
        return;
    Global().IsGuildRaidPlaying = true;
    Global().SHOW_BROADCAST_MESSAGE_POPUP(59, boss.name, boss.Zone());
}

/// The first time is what the fight still lasts. Once it comes to 3000 the boss is everybody's, and everybody hears of
/// it; until then the second counts, too.
void TellTime(wire::WireReader& message) {
    constexpr int32_t everybodys = 3000;
    const CalledBoss boss = ReadBoss(message);
    const auto first = message.Read<int32_t>(), then = message.Read<int32_t>();
    // With 5000 and 3000 in the message the second counts as 3000. Once the first is 3000 or less
    // the second is 0, whatever was sent.
    const int32_t second = first > everybodys ? then : 0;
    // Only ever sets the flag: the time of another guild's boss must not clear it while the own
    // raid goes on.
    Global().IsGuildRaidPlaying |= boss.own;
    // Numbers that are no proper counts reach neither the timer nor the notice, but the flag above
    // has been set by then.
    if (!AreCounts({first, second}, "the time of a guild's raid"))
        return;
    // The timer runs only in the zone and on the channel of the boss. Members who are elsewhere
    // have it switched off.
    if (boss.own && boss.place.IsHere() && Global().mCHANNEL_NUMBER == boss.place.channel)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_RAID_REFRESH_TIMER, first, second);
    else if (boss.own)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_RAID_TIME_DISABLE, false);
    // Compares for equality, so 2999 tells nothing. It does not ask whose boss it is, so every
    // guild gets the notice.
    if (first == everybodys)
        Global().SHOW_BROADCAST_MESSAGE_POPUP(60, boss.Zone(), boss.name);
}

// Common end of victory and loss; callers check first that the boss is the own guild's.
void EndFight() {
    Global().IsGuildRaidPlaying = false;
    BroadCastMessenger::Broadcast(Id::SERVER_R_GUILD_RAID_TIME_DISABLE, false);
}

void TellVictory(wire::WireReader& message) {
    const CalledBoss boss = ReadBoss(message);
    if (!boss.own)
        return;
    EndFight();
    Global().SHOW_BROADCAST_MESSAGE_POPUP(61, boss.name);
}

// Two kinds of loss differ in nothing but the notice, hence the template parameter.
template <int32_t notice> void TellLost(wire::WireReader& message) {
    const CalledBoss boss = ReadBoss(message);
    if (!boss.own)
        return;
    EndFight();
    Global().SHOW_BROADCAST_MESSAGE_POPUP(notice, boss.Zone(), boss.name);
}

constexpr NewsKind Kinds[] = {{4, TellOfTwo<48_notice>},
                              {6, TellOfTwo<49_notice>},
                              {7, TellResult},
                              {8, TellOfTwo<51_notice>},
                              {9, TellKill},
                              {29, TellCalled},
                              {30, TellTime},
                              {32, TellVictory},
                              {33, TellLost<62_notice>},
                              {34, TellLost<63_notice>}};

} // namespace

std::span<const NewsKind> GuildNews() {
    return Kinds;
}
