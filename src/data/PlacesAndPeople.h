#pragma once

#include <cstdint>

// The places, people and monsters for whom rules make an exception, by their numbers in the tables. Where many zones
// are sorted into kinds, they stay plain numbers.

namespace SpecialZone {

constexpr int32_t VagabondTown = 100;                 // the tribes' towns bear the numbers of their tribes, 1 to 3
constexpr int32_t DragonPlain = 22, DragonShore = 44; // where tribes fight for one place, and where a dragon lives
constexpr int32_t ForestRim = 45, ForestHeart = 46;   // where soul animals live
constexpr int32_t WinterIsle = 77, WinterIsleHeart = 163;
constexpr int32_t BattleRoyalIsle = 78;
constexpr int32_t BrothersFortress = 76, BloodHall = 181; // raids for all tribes
constexpr int32_t WallBossHills = 192;
// The first tower. Its upper floor is out of the row.
constexpr int32_t LanternHollow = 86, LastHollowInRow = 99, TopOfHollow = 41;
constexpr int32_t TowerOfBlades = 165, TopOfBlades = 172; // the second one

constexpr bool IsTown(int32_t zone) {
    return (zone >= 1 && zone <= 3) || zone == VagabondTown;
}
constexpr bool IsSoulAnimalForest(int32_t zone) {
    return zone == ForestRim || zone == ForestHeart;
}
constexpr bool IsWinterIsle(int32_t zone) {
    return zone == WinterIsle || zone == WinterIsleHeart;
}

} // namespace SpecialZone

namespace SpecialPerson {

constexpr int32_t FirstThrone = 463, LastThrone = 465; // one for each castle; who touches it takes the castle
constexpr int32_t SwordCaptain = 466, BowCaptain = 467, SiegeHerald = 468;
constexpr int32_t WinterFerryman = 425, Barterer = 427, HollowGuide = 428, BladeKeeper = 469;
constexpr int32_t FirstBoard = 470, LastBoard = 472; // of those who want to become vagabonds, one for each tribe
constexpr int32_t VagabondSpeaker = 473, FieldFerrywoman = 474, MemoryKeeper = 475;

constexpr bool IsThrone(int32_t person) {
    return person >= FirstThrone && person <= LastThrone;
}
constexpr bool IsCaptain(int32_t person) {
    return person == SwordCaptain || person == BowCaptain;
}
constexpr bool IsBoard(int32_t person) {
    return person >= FirstBoard && person <= LastBoard;
}

} // namespace SpecialPerson

namespace MonsterKind {

constexpr int32_t SoulAnimalKing = 315;
constexpr int32_t Catapult = 371, Ram = 372;
// Brothers rule some raids together: a pair in the first ones, a stronger pair in the later ones.
constexpr int32_t ElderBrother = 601, YoungerBrother = 602;
constexpr int32_t StrongYoungerBrother = 610, BetweenBrothers = 611, StrongElderBrother = 612; // has a second body
constexpr int32_t FirstGuildBoss = 607, LastGuildBoss = 609;
// The sixth raid
constexpr int32_t FirstRuler = 617, Stone = 618; // which makes him stronger
constexpr int32_t SecondRuler = 619;
constexpr int32_t FireZone = 620;                // the ground that burns
constexpr int32_t LastRuler = 621, Flower = 622; // which makes him stronger
constexpr int32_t FirstDoor = 628, LastDoor = 629;
constexpr int32_t WallBoss = 1100;

} // namespace MonsterKind
