#include "testworld/zone/People.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Castles.h"
#include "testworld/zone/Quests.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Stands = 1, FirstIndex = 400, Vagabonds = 4;
constexpr float Behind = 1.25f; // the town's craftsmen stand those whom its vagabonds bring along

struct Person {
    Land land;
    int32_t numbers[4]; // one for each tribe, whose home it is; the last for vagabonds, where they have their own
    Spot spot;
    float front;
};
constexpr Person Persons[] = {
    {Town, {101, 201, 301}, {0, -15}, 0},         // elder
    {Town, {102, 202, 302}, {14, -5}, 270},       // armourer
    {Town, {103, 203, 303}, {14, 5}, 270},        // herbalist
    {Town, {106, 206, 306, 56}, {-12.5, -4}, 90}, // blacksmith
    {Town, {107, 207, 307, 57}, {-12.5, 4}, 90},  // tailor
    {Town, {110, 210, 310, 60}, {-6, -14}, 20},   // furnace keeper
    {Town, {111, 211, 311, 61}, {6, -14}, 340},   // market clerk
    {Town, {53, 54, 55, 71}, {6, 15}, 200},       // beast tamer
    {Town, {427, 427, 427}, {9.3, -12}, 330},     // barterer
    {Town, {474, 474, 474}, {-6, 15}, 160},       // ferrywoman
    {Town, {470, 471, 472}, {-10, 18}, 150},      // board for declarations
    {Town, {428, 428, 428}, {-14, 12}, 120},      // who leads to the first floor of each tower
    {Town, {469, 469, 469}, {14, 12}, 240},
    {Town, {473, 473, 473}, {-14, 17}, 140},        // takes those in who have proved themselves vagabonds
    {Field, {104, 204, 304}, {6, -64}, 230},        // forester
    {Cave, {105, 205, 305}, {6, -62}, 230},         // hermit
    {SharedField, {474, 474, 474}, {6, -34}, 200},  // ferrywoman
    {Town, {468, 468, 468}, {10, 18}, 215},         // herald of sieges
    {CastleLand, {451, 452, 453}, {-20, 136}, 120}, // quartermaster
    {CastleLand, {454, 455, 456}, {30, 126}, 180},  // prison guard
    {CastleLand, {457, 458, 459}, {-40, 126}, 120}, // postern guard
    {CastleLand, {460, 461, 462}, {7, -80}, 0},     // gatekeepers, one beside each gate
    {CastleLand, {460, 461, 462}, {-62, 41}, 0},
    {CastleLand, {460, 461, 462}, {62, 41}, 0},
    {CastleLand, {460, 461, 462}, {8, 122}, 0},
    {CastleLand, {463, 464, 465}, {0, 149}, 180},   // the standard
    {CastleLand, {466, 466, 466}, {-12, 124}, 160}, // captains
    {CastleLand, {467, 467, 467}, {-17, 127}, 150},
};

void Stand(Zone& zone, int32_t index, int32_t number, Spot spot, float front) {
    auto seen = Fresh<G_OBJECT_FOR_NPC>();
    seen.mIndex = number;
    seen.mG_ACTION_INFO.mIndex = Stands;
    Put(seen.mG_ACTION_INFO, FromMiddle(zone.number, spot), front);
    zone.Tell(NpcComes, index, NumberOf(index), seen);
}

void Greet(Zone& zone) {
    const Land land = LandOf(zone.number);
    const int32_t castle = zone.number - UtilitySetting::FirstCastle + 1;
    const auto owner = int32_t(Data().mZONE_INFO.Get(zone.number).mTribeType);
    const int32_t tribe = land == CastleLand ? castle : std::clamp(owner, 1, Vagabonds);
    const bool hasStory = owner >= 1 && owner < Vagabonds; // people of a story stand in its own lands alone
    const bool amongTribe = land == Town && tribe != Vagabonds && zone.character.mTribe[1] == 1;
    for (int32_t index = FirstIndex; const Person& person : Persons) {
        index += 2; // both keep theirs, whoever else is there
        if (person.land != land)
            continue;
        const int32_t number = person.numbers[tribe - 1] != 0 ? person.numbers[tribe - 1] : person.numbers[2];
        if (!hasStory && IsInAStory(number))
            continue;
        const int32_t ofVagabonds = amongTribe ? person.numbers[Vagabonds - 1] : 0;
        if (ofVagabonds == 0 || StoryLeadsTo(zone, number)) // the town's serve no vagabond
            Stand(zone, index, number, person.spot, person.front);
        else
            zone.Tell(NpcGoes, index, NumberOf(index));
        if (ofVagabonds != 0)
            Stand(zone, index + 1, ofVagabonds, {person.spot.x * Behind, person.spot.z * Behind}, person.front);
    }
}

} // namespace

const Topic People{.greet = Greet};

} // namespace testworld
