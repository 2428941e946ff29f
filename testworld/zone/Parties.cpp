/*
 * Lets the player found, change, join and leave a party, and gather or banish its members. The
 * zone holds two parties: the player's own, and another one that he can find by searching and
 * enter. Entering moves the other party into the place of his own; leaving as a plain member puts
 * it back. Changes go into the party's record first and are told with it, except that a leaver's
 * party is told before it is given up.
 */
#include "testworld/zone/Parties.h"

#include "rules/Parties.h"
#include "rules/Sides.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;
/// What has become of a party, for whoever is concerned.
enum News : int32_t { Founded = 1, Changed, Found = 4, Grows, Enters, Shrinks = 9, Leaves = 8, Banished = 10 };

void TellParty(Zone& zone, const G_PARTY_INFO& party, News news, int32_t index) {
    zone.Tell(PartyIs, index, NumberOf(index), news, party);
}

void TellMember(Zone& zone, const G_PARTY_INFO& party, const G_OBJECT_FOR_AVATAR& member, int32_t where) {
    zone.Tell(PartyMemberIs, Name{party.mPartyName}, Name{member.mAvatarName}, member.mTribe, member.mLevel, where,
              member.mG_ACTION_INFO.mCoord_1, member.mLifeInfo);
}

/// With their life and their place.
void TellMembers(Zone& zone, const G_PARTY_INFO& party) {
    for (const std::string& name : party.mMemberName)
        if (name == zone.own.mAvatarName)
            TellMember(zone, party, zone.own, zone.number);
        else if (const Stroller* member = FindStrollerAnywhere(zone, name))
            TellMember(zone, party, member->look, WhereIs(zone, *member));
}

// A party bears the name of its leader: Create and PartyOfOthers write the same name into both.
// This comparison is the only mark of leadership here.
bool IsLeader(const Zone& zone) {
    return !zone.party.mPartyName.empty() && zone.party.mPartyName == zone.own.mAvatarName;
}

// The name stands in the character's record and in the zone's object, and both have to agree.
void SetOwnParty(Zone& zone, const std::string& name) {
    zone.character.mPartyName = zone.own.mPartyName = name;
}

/// Null for somebody else.
std::string* PlaceOf(G_PARTY_INFO& party, const std::string& member) {
    // The result points into the party itself, so writing through it changes the member list. An
    // empty name finds the first free place.
    const auto found = std::ranges::find(party.mMemberName, member);
    return found == party.mMemberName.end() ? nullptr : found;
}
std::string* FreePlace(G_PARTY_INFO& party) {
    // The limit is mMemberNum, not the length of the list: with 3 allowed and three names in it
    // there is no place, even if empty ones remain.
    return UtilitySetting::CountMembers(party) < party.mMemberNum ? PlaceOf(party, "") : nullptr;
}

void SetOptions(G_PARTY_INFO& party, const Request& request) {
    constexpr int32_t fewest = 2, most = 5;
    const int32_t members = UtilitySetting::CountMembers(party);
    // The lower bound rises with the members, so nobody is pushed out: four members and a wish for
    // 2 give 4, a wish for 9 gives 5. More than five members would break std::clamp, which needs
    // its bounds in order.
    party.mMemberNum = std::clamp(request.At<int32_t>(4), std::max(fewest, members), most);
    party.mItemRule = request.At<int32_t>(8);
    party.mSearchRule = request.At<int32_t>(12);
}

void Create(Zone& zone, const Request& request) {
    const bool allowed = zone.party.mPartyName.empty();
    if (allowed) {
        // The options follow on a fresh record, before the leader is entered, so no members of an
        // earlier party raise the lower bound.
        zone.party = Fresh<G_PARTY_INFO>();
        SetOptions(zone.party, request);
        zone.party.mPartyName = zone.party.mMemberName[0] = zone.own.mAvatarName;
        SetOwnParty(zone, zone.party.mPartyName);
        TellParty(zone, zone.party, Founded, Zone::OwnIndex);
    }
    zone.Tell(PartyCreated, allowed ? Done : Refused);
}

void Change(Zone& zone, const Request& request) {
    const bool allowed = IsLeader(zone);
    if (allowed) {
        SetOptions(zone.party, request);
        TellParty(zone, zone.party, Changed, Zone::OwnIndex);
    }
    zone.Tell(PartyOptionSet, allowed ? Done : Refused);
}

/// Somebody of the player's side without a party hears of it and comes.
void Gather(Zone& zone, const Request&) {
    constexpr int32_t pause = 60;
    zone.Tell(PartyGathers, IsLeader(zone) ? Done : Refused);
    zone.Tell(GatherTimeIs, IsLeader(zone) ? pause : 0);
    if (!IsLeader(zone))
        return;
    constexpr double onTheWay = 3;
    // Everything is tested when the time is up, not when the player asks. HasRoom also asks for
    // leadership, so a party that has ended or filled up meanwhile gets nobody. The return ends
    // the search, so one call brings one stroller at most.
    zone.In(onTheWay, [](Zone& later) {
        for (Stroller& stroller : later.strollers)
            if (stroller.look.mPartyName.empty() && HasRoom(later) &&
                !UtilitySetting::AreOpposed(later.own, stroller.look))
                return Join(later, stroller);
    });
    zone.In(pause, [](Zone& later) { later.Tell(GatherTimeIs, int32_t(0)); });
}

void Search(Zone& zone, const Request&) {
    if (!zone.otherParty.mPartyName.empty()) {
        TellParty(zone, zone.otherParty, Found, Zone::OwnIndex);
        TellMembers(zone, zone.otherParty);
    }
    // Closes the list, and is the whole answer when there is no other party.
    zone.Tell(PartiesFound, Done);
}

void Come(Zone& zone, const Request& request) {
    zone.Tell(PartyEntered, Enter(zone, request.TextAt(4, 21)) ? Done : Refused);
}

void ShowMembers(Zone& zone, const Request&) {
    TellMembers(zone, zone.party);
    zone.Tell(PartyMembersTold, zone.party.mPartyName.empty() ? Refused : Done);
}

/// Its leader's party ends with him; another one goes on.
void Leave(Zone& zone, const Request&) {
    const bool allowed = !zone.party.mPartyName.empty();
    if (allowed) {
        // Has to come while zone.party still holds the party, as the record goes along with the
        // news.
        TellParty(zone, zone.party, Leaves, Zone::OwnIndex);
        if (IsLeader(zone)) {
            for (const std::string& name : zone.party.mMemberName)
                if (Stroller* member = FindStrollerAnywhere(zone, name)) {
                    member->look.mPartyName.clear();
                    TellParty(zone, zone.party, Leaves, member->index);
                }
        } else {
            // The player's name is in the list of any party he has: Create and Enter write it, and
            // Greet drops a party without it.
            PlaceOf(zone.party, zone.own.mAvatarName)->clear();
            // Kept without him, so that he can search for it and come back. It must be copied
            // before zone.party is emptied.
            zone.otherParty = zone.party;
        }
        zone.party = Fresh<G_PARTY_INFO>();
        SetOwnParty(zone, "");
    }
    zone.Tell(PartyLeft, allowed ? Done : Refused);
}

void Banish(Zone& zone, const Request& request) {
    const std::string name = request.TextAt(4, 21);
    Stroller* member = IsLeader(zone) ? FindStrollerAnywhere(zone, name) : nullptr;
    // Being known is not enough; whoever is banished must stand in the list of this party.
    std::string* place = member ? PlaceOf(zone.party, name) : nullptr;
    if (place) {
        // Cleared before the news, so that both of them carry the list without the member.
        place->clear();
        member->look.mPartyName.clear();
        TellParty(zone, zone.party, Banished, member->index);
        TellParty(zone, zone.party, Shrinks, member->index);
    }
    zone.Tell(PartyBanishes, place ? Done : Refused);
}

/// Somebody has one from the start, and waits for company.
G_PARTY_INFO PartyOfOthers(const std::string& player) {
    constexpr int32_t most = 4, each = 1, open = 2;
    auto party = Fresh<G_PARTY_INFO>();
    party.mMemberNum = most;
    party.mItemRule = each;
    party.mSearchRule = open;
    // The name must differ from the player's, or IsLeader would take him for the leader after he
    // enters.
    party.mPartyName = party.mMemberName[0] = player == "Yeonhwa" ? "Sohee" : "Yeonhwa";
    return party;
}

void KeepTelling(Zone& zone) {
    constexpr double every = 3;
    if (!zone.party.mPartyName.empty())
        TellMembers(zone, zone.party);
    // Goes on without a party too, so that one founded later is told about every 3 seconds without
    // a new start.
    zone.In(every, KeepTelling);
}

/// Parties go along from zone to zone.
void Greet(Zone& zone) {
    if (!PlaceOf(zone.party, zone.character.mAvatarName))
        zone.party = Fresh<G_PARTY_INFO>();
    // Only when he has neither party, so that one which he left earlier is not replaced.
    if (zone.party.mPartyName.empty() && zone.otherParty.mPartyName.empty())
        zone.otherParty = PartyOfOthers(zone.character.mAvatarName);
    zone.character.mPartyName = zone.party.mPartyName;
    KeepTelling(zone);
}

} // namespace

const Topic Partying{.answers = {{39, Create},
                                 {40, Change},
                                 {41, Gather},
                                 {42, Search},
                                 {43, Come},
                                 {45, ShowMembers},
                                 {46, Leave},
                                 {47, Banish}},
                     .greet = Greet};

std::string PartyOf(const Zone& zone, const std::string& member) {
    for (const G_PARTY_INFO* party : {&zone.party, &zone.otherParty})
        if (std::ranges::find(party->mMemberName, member) != party->mMemberName.end())
            return party->mPartyName;
    return {};
}

bool HasRoom(Zone& zone) {
    return IsLeader(zone) && FreePlace(zone.party);
}

// Does nothing without room or leadership, and tells nobody so. Otherwise the news come twice:
// Enters for the member, Grows for the player.
void Join(Zone& zone, Stroller& member) {
    if (!HasRoom(zone))
        return;
    *FreePlace(zone.party) = member.look.mAvatarName;
    member.look.mPartyName = zone.party.mPartyName;
    TellParty(zone, zone.party, Enters, member.index);
    TellParty(zone, zone.party, Grows, Zone::OwnIndex);
}

bool Enter(Zone& zone, const std::string& party) {
    // Without another party its name is empty, and an empty request would match it.
    const bool known = party == zone.otherParty.mPartyName && !party.empty();
    std::string* place = known && zone.party.mPartyName.empty() ? FreePlace(zone.otherParty) : nullptr;
    if (!place)
        return false;
    *place = zone.own.mAvatarName;
    // The player's name had to be written before this, since place points into otherParty, which
    // is fresh from here on. The exchange also keeps one party from standing in both places.
    zone.party = std::exchange(zone.otherParty, Fresh<G_PARTY_INFO>());
    SetOwnParty(zone, zone.party.mPartyName);
    TellParty(zone, zone.party, Enters, Zone::OwnIndex);
    return true;
}

} // namespace testworld
