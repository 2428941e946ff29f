/*
 * Fills the rankings of characters and guilds and pays the weekly prizes that hang on them. A
 * request for the ranking sorts the guilds first, then the characters, who wear the names and
 * marks of those same guilds, and spreads both over one list for everybody and one for each tribe.
 * The other characters are worked out from their number alone, so they come out alike each time;
 * the player is sorted in among them by his real power. Greeting him sets up rival guilds and old
 * battles before his place there is told, and starts a timer that looks for the end of his week.
 */
#include "testworld/zone/Rankings.h"

#include "data/S03_DATA_OBJECT.h"
#include "records/G_RANK_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "testworld/Names.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Foundings.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Mail.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

// Also the index of their list: 0 is for all, 1 to 3 are the tribes.
constexpr int32_t Vagabonds = 4;

using Character = RANK_AVATAR_INFO_FACTOR;
using Guild = RANK_GUILD_INFO_FACTOR;
// A pointer to a member, so that Rank can fill the lists of characters and of guilds with the same
// code.
template <class Entry> using List = engine::Array<Entry> G_RANK_INFO::*;

// From all tribes together to the vagabonds
constexpr List<Character> CharacterLists[] = {
    &G_RANK_INFO::mRANK_TRIBE_0_AVATAR_INFO, &G_RANK_INFO::mRANK_TRIBE_1_AVATAR_INFO,
    &G_RANK_INFO::mRANK_TRIBE_2_AVATAR_INFO, &G_RANK_INFO::mRANK_TRIBE_3_AVATAR_INFO,
    &G_RANK_INFO::mRANK_TRIBE_4_AVATAR_INFO};
// In the same order as those of characters, since TribeOf gives the index for both.
constexpr List<Guild> GuildLists[] = {&G_RANK_INFO::mRANK_TRIBE_0_GUILD_INFO, &G_RANK_INFO::mRANK_TRIBE_1_GUILD_INFO,
                                      &G_RANK_INFO::mRANK_TRIBE_2_GUILD_INFO, &G_RANK_INFO::mRANK_TRIBE_3_GUILD_INFO,
                                      &G_RANK_INFO::mRANK_TRIBE_4_GUILD_INFO};

// Whoever has the second tribe set counts as a vagabond, whatever his first one is.
int32_t TribeOf(const Character& character) {
    return character.mTribe_2 != 0 ? Vagabonds : character.mTribe_1;
}
int32_t TribeOf(const Guild& guild) {
    // Goes unchecked into GuildLists as an index, so it must lie between 0 and 4.
    return guild.mTribe;
}

/// The best first, in the list of all and in that of their tribe.
template <class Entry, size_t count>
void Rank(G_RANK_INFO& ranking, const List<Entry> (&lists)[count], const std::vector<Entry>& entries) {
    // The next free place of each list. Entries must come sorted, as they are dealt out in the
    // order given; a full list passes over the rest while the others still fill.
    int32_t next[count] = {};
    for (const Entry& entry : entries)
        for (const int32_t list : {0, TribeOf(entry)})
            if (engine::Array<Entry>& places = ranking.*lists[list]; next[list] < places.Length())
                places[next[list]++] = entry;
}

// Guilds

void FoundRivals(Zone& zone) {
    // The first rival is number 100, the second 101, as the size is read before he is added.
    constexpr int32_t behindOwn = 100; // their numbers
    const int32_t own = AVATAR_EXTENSIONS::GetTribe_Look(zone.character);
    // Greeting comes here each time, and without this the rivals would pile up.
    zone.rivals.clear();
    for (const Founding& founding : Foundings)
        if (founding.tribe > 0 && founding.tribe != own) {
            zone.rivals.push_back(Make(founding, behindOwn + int32_t(zone.rivals.size())));
            zone.rivals.back().mTribe = founding.tribe;
            GiveWay(zone, zone.rivals.back());
        }
}

// The pointers lead into zone.guilds and zone.rivals, so they must be used before either list
// changes.
std::vector<const G_GUILD_INFO*> BestGuilds(const Zone& zone) {
    std::vector<const G_GUILD_INFO*> guilds;
    for (const std::vector<G_GUILD_INFO>* some : {&zone.guilds, &zone.rivals})
        for (const G_GUILD_INFO& guild : *some)
            guilds.push_back(&guild);
    // Guilds with the same score keep their order, which puts those of zone.guilds before the
    // rivals.
    std::ranges::stable_sort(guilds, std::greater(), [](const G_GUILD_INFO* guild) { return guild->mScore[1]; });
    return guilds;
}

std::vector<Guild> RankedGuilds(const Zone& zone) {
    std::vector<Guild> ranked;
    for (const G_GUILD_INFO* guild : BestGuilds(zone)) {
        auto entry = Fresh<Guild>();
        entry.mGuildName = guild->mGuildName;
        entry.mMarkSort = guild->mMarkSort;
        entry.mMarkColor = guild->mMarkColor;
        entry.mTribe = guild->mTribe;
        entry.mMaster = guild->mMaster;
        entry.mGrade = guild->mGrade;
        entry.mPerson = guild->mPerson;
        ranked.push_back(entry);
    }
    return ranked;
}

// Characters

/// Every third goes without a guild.
void Join(Character& character, const std::vector<Guild>& guilds, int32_t number) {
    // Guilds of his own tribe; vagabonds find those whose tribe is 4.
    std::vector<const Guild*> open;
    for (const Guild& guild : guilds)
        if (guild.mTribe == TribeOf(character))
            open.push_back(&guild);
    if (number % 3 == 2 || open.empty())
        return;
    // Members of a tribe go to its guilds in turn: with two open, number 7 gets 7 / 3 % 2 = 0, the
    // first, and number 10 gets 1, the second.
    const Guild& guild = *open[size_t(number) / 3 % open.size()];
    character.mGuildName = guild.mGuildName;
    character.mMarkSort = guild.mMarkSort;
    character.mMarkColor = guild.mMarkColor;
}

// Guilds have no part in the order, so who needs just the places may pass none.
std::vector<Character> RankedCharacters(const Zone& zone, const std::vector<Guild>& guilds) {
    constexpr int32_t others = 239, every = 9; // is a vagabond
    constexpr double strongest = 29000, next = 0.976;
    // The player goes in first, and the stable sort below leaves him ahead of anyone with equal
    // power.
    std::vector<Character> ranked{RankedPlayer(zone)};
    for (int32_t number = 0; number < others; ++number) {
        auto character = Fresh<Character>();
        character.mAvatarName = NameOfRanked(number);
        // A namesake is left out, or the search by name in PlaceByPower could find him instead of
        // the player.
        if (character.mAvatarName == zone.own.mAvatarName)
            continue;
        character.mTribe_1 = 1 + number % 3;
        character.mTribe_2 = number % every == 4;
        // In whole numbers, from 158 for number 0 down to 158 - 148 = 10 for number 238.
        character.mLevel = 158 - number * 5 / 8;
        // Each has 2.4 percent less than the one before, plus 0 to 10 points. Far down the steps
        // are smaller than these points, so even without the player the numbers would not be in
        // order yet.
        character.mFightingPower = int32_t(strongest * std::pow(next, number)) + number * 7 % 11;
        Join(character, guilds, number);
        ranked.push_back(character);
    }
    std::ranges::stable_sort(ranked, std::greater(), &Character::mFightingPower);
    return ranked;
}

void TellRanking(Zone& zone, const Request&) {
    constexpr int32_t done = 0;
    auto ranking = Fresh<G_RANK_INFO>();
    const std::vector<Guild> guilds = RankedGuilds(zone);
    Rank(ranking, GuildLists, guilds);
    Rank(ranking, CharacterLists, RankedCharacters(zone, guilds));
    zone.Tell(RankingIs, done, ranking);
}

// Gifts

struct Prize {
    // A prize reaches from behind the one before it to this place, so a table must be in rising
    // order.
    int32_t lastPlace, item, amount;
};
constexpr Prize ForPower[] = {{1, 2080, 3}, {2, 2080, 2}, {3, 2080, 1}, {100, 2004, 2}},
                ForBattles[] = {{1, 1032, 10}, {2, 1032, 6}, {3, 1032, 3}, {30, 1052, 10}};

// Place 0 means unranked and must be shut out here, since it would match the first prize. Place 31
// in battles is past the last row and gets nothing.
void Reward(Zone& zone, std::span<const Prize> prizes, int32_t place) {
    const auto prize = std::ranges::find_if(prizes, [&](const Prize& each) { return place <= each.lastPlace; });
    if (place > 0 && prize != prizes.end())
        SendReward(zone, Item(prize->item, prize->amount));
}

int32_t PlaceByPower(const Zone& zone) {
    const std::vector<Character> ranked = RankedCharacters(zone, {});
    return int32_t(std::ranges::find(ranked, zone.own.mAvatarName, &Character::mAvatarName) - ranked.begin()) + 1;
}

/// 0 for who has never fought there.
int32_t PlaceInBattles(const Zone& zone) {
    const std::map<std::string, int32_t>& fame = zone.royal.fame;
    const auto own = fame.find(zone.own.mAvatarName);
    const auto isBetter = [&](const auto& other) { return other.second > own->second; };
    // Equals share a place: with 80, 75 and 75 the places are 1, 2 and 2. The count runs only once
    // he has been found, as isBetter looks at his entry.
    return own == fame.end() ? 0 : int32_t(std::ranges::count_if(fame, isBetter)) + 1;
}

constexpr const char* WeeklyPrize = "prize";

void AwaitEndOfWeek(Zone& zone) {
    constexpr int32_t week = 7;
    constexpr double minute = 60;
    if (ComesToday(zone, ForHero(zone, WeeklyPrize), week)) {
        Reward(zone, ForPower, PlaceByPower(zone));
        Reward(zone, ForBattles, PlaceInBattles(zone));
    }
    // Asks again every minute, so a week that ends while he plays is noticed too.
    zone.In(minute, AwaitEndOfWeek);
}

/// Battles were fought before the player came into the world; one victory makes him the best of all.
void RememberBattles(Zone& zone) {
    constexpr int32_t fighters = 24, each = 3;
    // Runs until there are 24 names, however many numbers that takes, and does nothing when there
    // are enough. Number 0 gets 72, number 1 gets 69 + 7 = 76.
    for (int32_t number = 0; zone.royal.fame.size() < fighters; ++number)
        zone.royal.fame[Beside(zone, NameOfRanked(number * 5))] = (fighters - number) * each + number * 7 % 11;
}

/// Who came first in the battles may wear what is the winner's.
void TellPlaceInBattles(Zone& zone) {
    constexpr int32_t last = 0;
    const int32_t place = PlaceInBattles(zone);
    // Asking the map for a name it lacks would add him with 0 and so give him a place; hence the
    // test for place 0 first.
    zone.Tell(OwnBattleRankIs, place, place == 0 ? 0 : zone.royal.fame[zone.own.mAvatarName], last);
}

void Greet(Zone& zone) {
    constexpr double looksAround = 5;
    FoundRivals(zone);
    RememberBattles(zone);
    TellPlaceInBattles(zone);
    // The answer is dropped, so a newcomer is paid nothing here. It has to come before the first
    // AwaitEndOfWeek, which asks for the same key.
    if (!zone.given.contains(ForHero(zone, WeeklyPrize)))
        ComesToday(zone, ForHero(zone, WeeklyPrize)); // his first week begins
    zone.In(looksAround, AwaitEndOfWeek);
}

} // namespace

const Topic Ranking{.answers = {{31, TellRanking}}, .greet = Greet};

// Name, tribe and level come from zone.own, the guild from zone.character, and the power needs
// both.
RANK_AVATAR_INFO_FACTOR RankedPlayer(const Zone& zone) {
    auto own = Fresh<Character>();
    own.mAvatarName = zone.own.mAvatarName;
    own.mTribe_1 = zone.own.mTribe[0];
    own.mTribe_2 = zone.own.mTribe[1];
    own.mLevel = zone.own.mLevel;
    own.mGuildName = zone.character.mGuildName;
    own.mMarkSort = zone.character.mGuildMarkSort;
    own.mMarkColor = zone.character.mGuildMarkColor;
    own.mFightingPower = Data().GET_CHARACTER_FIGHTING_POWER(zone.character, zone.own);
    return own;
}

} // namespace testworld
