/*
 * Tells the player of news and of changes in the world, at the word of a script or of his client.
 * News are built part by part after the form of their kind. A change that a script makes is first
 * written into the zone's world record and then told together with that record, so this order
 * matters. On the way it moves the raid doors, whose state a player gets when he arrives in a raid
 * zone.
 */
#include "testworld/zone/News.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Text.h"
#include "rules/RaidZones.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Zone.h"

#include <iomanip>
#include <sstream>

namespace testworld {
namespace {

// News

/// The player's client says what is worth telling.
void TellOfItem(Zone& zone, const Request& request) {
    constexpr int32_t transcended = 4, highStep = 60; // as it is asked for, and as it is told
    const int32_t sort = request.At<int32_t>(4);
    ITEM_FACTOR item = Item(request.At<int32_t>(8));
    item.mImprove = request.At<int32_t>(12);
    item.mMelt = request.At<int32_t>(16);
    item.mExperience = request.At<int32_t>(20);
    // Sort 4 goes out as 60, since Forms gives 4 to news of two names; other sorts keep their
    // number.
    zone.Tell(NewsAre, sort == transcended ? highStep : sort, About(zone.own), item);
}

/// What the kinds of news consist of: a person, an item, a name, a number.
const std::map<int32_t, std::string> Forms = {
    {1, "pi"},        {2, "pi"},    {3, "pi"},   {4, "tt"},    {6, "tt"},       {7, "tt"},    {8, "tt"},
    {9, "tttt"},      {10, "pnn"},  {11, "nn"},  {12, "t"},    {13, "pnpnpnn"}, {14, "pnn"},  {15, "pnn"},
    {16, ""},         {17, "i"},    {18, ""},    {19, "itnn"}, {20, "itnn"},    {21, "itnn"}, {22, "itnn"},
    {23, "itnnn"},    {24, "itnn"}, {25, "pnn"}, {26, "pnn"},  {27, "pnn"},     {28, "pnn"},  {29, "tnn"},
    {30, "tnnnn"},    {32, "tnn"},  {33, "tnn"}, {34, "tnn"},  {35, "nn"},      {36, "pnn"},  {37, "pnn"},
    {38, "n"},        {39, "pnn"},  {40, "p"},   {41, "p"},    {42, "p"},       {43, ""},     {44, "i"},
    {46, "nnnnnnnn"}, {47, "nnn"},  {48, "nn"},  {60, "pi"}};

void WritePart(Zone& zone, wire::WireWriter& write, char part, const std::string& word) {
    const Stroller* somebody = FindStroller(zone, word);
    // A name that no stroller bears also ends at the player himself, without an error.
    if (part == 'p')
        return write(somebody ? About(somebody->look) : About(zone.own));
    if (part == 't')
        return write(Name{word});
    const int32_t number = engine::ParseInt(word, 0);
    part == 'i' ? write(Item(number)) : write(number);
}

/// Parts without a word are the player himself, empty or 0.
void TellByScript(Zone& zone, const app::Arguments& with) {
    const auto kind = int32_t(with.Number(0));
    const auto form = Forms.find(kind);
    if (form == Forms.end())
        throw engine::Failure("there are no such news");
    std::istringstream words(with[1]);
    std::string text;
    wire::WireWriter write(text);
    for (const char part : form->second) {
        std::string word;
        // Quotes keep a word with blanks together. Kind 10, with the form pnn, takes a name and
        // two numbers. Words beyond the form stay unread, and once they run out, word stays empty.
        words >> std::quoted(word);
        WritePart(zone, write, part, word);
    }
    zone.Tell(NewsAre, kind, wire::Put{text, int(text.size())});
}

// Changes

using World = G_WORLD_INFO;

/// Where the number stands that a kind tells.
constexpr struct {
    // Both ends count: kinds 32 to 35 share mMonsterStone, 37 stands alone, and 36 has no entry
    // and changes no number.
    int32_t first, last;
    int32_t World::*field;
} Numbers[] = {{32, 35, &World::mMonsterStone},          {37, 37, &World::mTribeStoneWarTime_1},
               {92, 92, &World::mBattleRoyaTime},        {94, 95, &World::mBattleRoyalNowPerson},
               {99, 99, &World::mBattleRoyalRemainTime}, {100, 100, &World::mBattleRoyalBarrierRemainWaitTime}};
constexpr struct {
    int32_t kind;
    engine::Array<int32_t> World::*grid;
} RaidNumbers[] = {{20, &World::mDungeonRaidNowPerson},  {23, &World::mDungeonRaidRemainTime},
                   {45, &World::mDungeonRaidNowPerson},  {48, &World::mDungeonRaidRemainTime},
                   {70, &World::mDungeonRaidRemainTime}, {90, &World::mDungeonRaidAuctionMoveTimeSec}};

// A kind in neither table leaves the record as it is, but TellChange still sends it.
void Keep(World& world, int32_t kind, const ChangeOf& change) {
    for (const auto& [first, last, field] : Numbers)
        if (kind >= first && kind <= last)
            world.*field = change.value;
    for (const auto& [known, grid] : RaidNumbers)
        if (kind == known)
            (world.*grid)(change.tribe, change.channel, change.step) = change.value;
}

void ChangeByScript(Zone& zone, const app::Arguments& with) {
    const auto kind = int32_t(with.Number(0));
    const auto number = [&](size_t place) { return with.Has(place) ? int32_t(with.Number(place)) : 0; };
    // The command names VALUE before INDEX, ChangeOf the other way round. So "state 20 7 0 1 2 3"
    // puts 7 into mDungeonRaidNowPerson at tribe 1, channel 2, step 3.
    const ChangeOf change{number(2), number(1), number(3), number(4), number(5)};
    Keep(zone.world, kind, change);
    TellChange(zone, kind, change);
}

void ChangeCastles(Zone& zone, const app::Arguments& with) {
    const int32_t value = with.Has(1) ? int32_t(with.Number(1)) : 0;
    zone.Tell(CastlesAre, int32_t(with.Number(0)), value, 0, zone.castles);
}

// Doors of raids open one after the other, until the raid ends.

void FollowDoors(RaidDoors& doors, int32_t kind) {
    constexpr int32_t begins = 22, opensSecond = 25, ends = 29;
    constexpr int32_t highBegins = 47, highLast = 57, highEnds = 64;
    if (kind == begins || kind == opensSecond)
        doors.ofTribes = kind == begins ? 4 : 5;
    // A lower kind that comes late takes nothing back: 50 and then 48 leaves 50.
    if (kind >= highBegins && kind <= highLast)
        doors.high = std::max(doors.high, kind);
    // Each end clears its own count: 29 leaves high as it is, 64 leaves ofTribes.
    if (kind == ends || kind == highEnds)
        (kind == ends ? doors.ofTribes : doors.high) = 0;
}

void Greet(Zone& zone) {
    if (UtilitySetting::IsRaidZone(zone.number))
        zone.Tell(RaidDoorsAre, zone.number, zone.raidDoors.high, zone.raidDoors.ofTribes);
}

} // namespace

const Topic Announcing{
    .answers = {{79, TellOfItem}},
    .commands = {{"news KIND [TEXT]", TellByScript, "tells news of that number"},
                 {"state KIND [VALUE] [INDEX] [TRIBE] [CHANNEL] [STEP]", ChangeByScript,
                  "tells that something of the world has changed"},
                 {"castles KIND [VALUE]", ChangeCastles, "tells that something of the castles has changed"}},
    .greet = Greet};

void TellChange(Zone& zone, int32_t kind, const ChangeOf& change, bool concerned) {
    // Stands outside the choice below, so that the doors move even when the change doesn't concern
    // the player, and Greet can tell their state later.
    FollowDoors(zone.raidDoors, kind);
    zone.Tell(WorldIs, concerned ? kind : WholeRecord, change.index, change.value, zone.world, change.tribe,
              change.channel, change.step);
}

int32_t PlaceInNews(const Zone& zone, int32_t number) {
    constexpr int32_t zones = 1000;
    // Channel 2 and zone 38 give 2038; a number of 1000 or more would read as another channel.
    return zone.channel * zones + number;
}

bool Concerns(const Zone& zone, int32_t place) {
    // Only the lower bound counts: where mMinLevel is 100, level 100 is enough and 99 is not.
    return zone.character.mLevel >= Data().mZONE_INFO.Get(place).mMinLevel;
}

NewsPerson About(const G_OBJECT_FOR_AVATAR& player) {
    return {player.mTribe[0], player.mTribe[1], player.mGuildName, player.mAvatarName};
}

} // namespace testworld
