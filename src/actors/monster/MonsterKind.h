#pragma once

#include <cstdint>

/// Monsters that several rules treat in a way of their own, by their numbers in the table.
struct MonsterKind {
    enum : int32_t {
        Catapult = 371,
        Ram = 372,
        // Brothers rule some raids together: a pair in the first ones, a stronger pair in the later ones.
        ElderBrother = 601,
        YoungerBrother = 602,
        StrongYoungerBrother = 610,
        StrongElderBrother = 612, // changes into a second body
        // The sixth raid
        FirstRuler = 617,
        Stone = 618, // makes the first one stronger
        SecondRuler = 619,
        FireZone = 620, // the ground that burns
        LastRuler = 621,
        Flower = 622, // makes the last one stronger
    };
};
