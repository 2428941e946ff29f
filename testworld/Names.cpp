/*
 * Gives the world's own inhabitants names computed from numbers, and finds out whether a given
 * name belongs to one of them. Nothing is stored for these names: the lookup runs through the same
 * functions that produce them, then through the founders and the sample characters. The rest deals
 * with the player's heroes, whose names can change or coincide with those of inhabitants.
 */
#include "testworld/Names.h"

#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "rules/CharacterNames.h"
#include "testworld/Accounts.h"
#include "testworld/zone/Foundings.h"
#include "testworld/zone/Zone.h"

#include <span>

namespace testworld {
namespace {

using Syllables = std::span<const char* const>;

// The paired tables have sizes without a common divisor, 11 and 9 for members, 16 and 17 for the
// ranked. As one number indexes both, 99 and 272 numbers pass before a pair of syllables repeats.
// Adding or removing a syllable must keep this, or some pairs are never reached.
constexpr const char *MemberStarts[] = {"Ha", "Jin", "Mu", "So", "Dal", "Ga", "Na", "Yeon", "Do", "Bi", "Chae"},
                     *MemberEnds[] = {"neul", "seo", "jin", "ram", "rae", "min", "ri", "wol", "hyeon"},
                     *RankedStarts[] = {"Seo", "Mu",  "Yeon", "Dan", "Ha",   "Cheon", "Baek", "Jin",
                                        "Nok", "Eun", "Tae",  "San", "Gang", "Il",    "Un",   "Dal"},
                     *RankedEnds[] = {"ryeon", "sang", "hwa",   "bi",  "jun", "min", "yul", "ho",  "won",
                                      "ran",   "seok", "yeong", "rae", "na",  "jin", "ri",  "geum"},
                     *FighterNames[] = {"Aram",    "Bora",   "Chorong", "Dalrae",  "Eunsol",   "Garam",
                                        "Haneul",  "Iseul",  "Jiho",    "Kangmin", "Lina",     "Maru",
                                        "Nari",    "Ondal",  "Pureum",  "Raon",    "Saebyeok", "Taeyang",
                                        "Uri",     "Wolha",  "Yeoul",   "Byeolha", "Dohyun",   "Gyeoul",
                                        "Hyeonmu", "Jinseo", "Minjun",  "Narae",   "Sanghun"},
                     *BidderNames[] = {"Sora", "Haneul", "Miru"};

const char* At(Syllables names, size_t number) {
    return names[number % names.size()];
}

/// How many names each has.
constexpr struct {
    std::string (*nameOf)(size_t number);
    // The count is one full round of the numbers, after which the names start again; the lookup
    // relies on it to try them all.
    size_t count;
} Peoples[] = {{NameOfMember, std::size(MemberStarts) * std::size(MemberEnds)},
               {NameOfRanked, std::size(RankedStarts) * std::size(RankedEnds)},
               {NameOfFighter, std::size(FighterNames)},
               {NameOfBidder, std::size(BidderNames)}};

} // namespace

std::string NameIn(const GameServer::Request& request, int place) {
    using namespace UtilitySetting;
    const std::string written = engine::Trim(request.TextAt(place, NameField));
    // The cut comes after the conversion, so that the limit holds for the letters that are
    // returned.
    return std::string(engine::CutUtf8(InLatinLetters(written), NameField));
}

bool AreSame(std::string_view name, std::string_view other) {
    return engine::ToLower(name) == engine::ToLower(other);
}

std::string NameOfMember(size_t number) {
    return std::string(At(MemberStarts, number)) + At(MemberEnds, number);
}

std::string NameOfRanked(size_t number) {
    return std::string(At(RankedStarts, number)) + At(RankedEnds, number);
}

std::string NameOfFighter(size_t number) {
    return At(FighterNames, number);
}

std::string NameOfBidder(size_t number) {
    return At(BidderNames, number);
}

// The first match wins, and its own spelling is returned: "hajin" matches member 11, made of start
// 11 % 11 = 0, "Ha", and end 11 % 9 = 2, "jin", and gives "Hajin".
std::string NameInWorld(const std::string& name) {
    for (const auto& [nameOf, count] : Peoples)
        for (size_t number = 0; number < count; ++number)
            if (AreSame(nameOf(number), name))
                return nameOf(number);
    for (const Founding& founding : Foundings)
        if (AreSame(founding.master, name))
            return founding.master;
    for (const G_AVATAR_INFO& character : Accounts::SampleCharacters())
        if (AreSame(character.mAvatarName, name))
            return character.mAvatarName;
    return {};
}

bool IsHero(const Zone& zone, const std::string& name) {
    // Compares exactly, capitals included, unlike AreSame.
    return std::ranges::any_of(zone.heroes, [&](const auto& hero) { return hero.second == name; });
}

void TakeAlong(Zone& zone, const std::string& former) {
    // The new name is read from the character, so he must bear it before this is called.
    const std::string& name = zone.character.mAvatarName;
    const auto rename = [&](std::map<std::string, int32_t>& known) {
        // Takes the entry out of the map to change its key, and keeps its value. Where the former
        // name is not known, nothing happens.
        if (auto his = known.extract(former)) {
            his.key() = name;
            known.insert(std::move(his));
        }
    };
    rename(zone.royal.fame);
    rename(zone.raidTokens);
    if (zone.raid.heroes.erase(former) > 0)
        zone.raid.heroes.insert(name);
    // Each place that he held among the winners stays where it was in their order.
    std::ranges::replace(zone.royal.lastWinners, former, name);
}

std::string Beside(const Zone& zone, const std::string& name) {
    return IsHero(zone, name) ? "Old " + name : name;
}

} // namespace testworld
