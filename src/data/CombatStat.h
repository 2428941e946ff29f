#pragma once

#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "data/ITEM_DATA.h"
#include "records/G_AVATAR_INFO.h"

class S03_DATA_OBJECT;

/// One of the four stats that players raise with points.
struct PrimaryStat {
    int32_t G_AVATAR_INFO::*spent;
    int32_t G_AVATAR_INFO::*drug; // from stat potions
    int32_t ITEM_DATA::*item;
    E_STAT_TYPE set;

    static const PrimaryStat Vitality, Ki, Strength, Wisdom;
};

/// The parts of an item's own value that each improvement and each melt add.
struct UpgradeParts {
    float improving, melting;
    static const UpgradeParts OfWeapons, OfOthers;
};
inline constexpr UpgradeParts UpgradeParts::OfWeapons{0.03f, 0.0042f};
inline constexpr UpgradeParts UpgradeParts::OfOthers{0.025f, 0.0084f};

/// What one of the nine combat stats is made of. What a stat does not have stays empty.
struct CombatStat {
    /// What upgrades of an item add. Sin items from the fourth step on gain what tables say; others gain a part of
    /// their own value for each improvement and each melt, and those of the third step their tiers besides.
    enum class Upgrades {
        All,
        AllButTiers,            // these count in the whole stat only
        FromThirdStep,          // nothing for lesser items
        ImprovingFromThirdStep, // nor for melts
        FromTables,             // nothing below the fourth step
    };
    struct UpgradedSlot {
        int32_t slot = -1;
        Upgrades upgrades = Upgrades::All;
    };
    struct Share {
        const PrimaryStat* points = nullptr;
        float factor = 0;
        float withFirstWeapon = factor, withSecondWeapon = factor; // kinds of weapons
    };
    enum class SinSet { Nothing, Multiplies, Adds };
    using OfLevel = int32_t (S03_DATA_OBJECT::*)(int32_t level) const;
    using OfItem = int32_t (S03_DATA_OBJECT::*)(const ITEM_FACTOR& item) const;
    using OfPet = float (S03_DATA_OBJECT::*)(int32_t pet, int32_t experienceOrJewel) const;
    using OfAnimal = float (S03_DATA_OBJECT::*)(int32_t animal, int32_t improve, int32_t experience,
                                                int32_t satiety) const;

    // Items
    int32_t ITEM_DATA::*item;
    E_STAT_TYPE upgrade = E_STAT_TYPE::E_None; // its name among upgrades
    UpgradedSlot upgradedSlots[5];
    UpgradeParts upgradeParts = UpgradeParts::OfOthers;
    OfItem tiers = nullptr, fixed = nullptr; // of third-step items
    E_ITEM_TYPE jewel = E_ITEM_TYPE(-1), secondJewel = jewel;
    E_STAT_TYPE cap = E_STAT_TYPE::E_None;
    E_STAT_TYPE costume = E_STAT_TYPE::E_None, secondCostume = E_STAT_TYPE::E_None;
    SinSet sinSet = SinSet::Nothing;
    E_STAT_TYPE set = E_STAT_TYPE::E_None;
    float setUnit = 1;
    float tenths = 1; // 10 when jewels count, and players see, tenths

    // The character
    float start = 0;
    OfLevel level = nullptr;
    Share shares[2];
    int32_t G_AVATAR_INFO::*potions = nullptr;
    float potion = 0;
    int32_t buff = 0; // its row among a player's buffs

    // Companions
    OfPet pet = nullptr, petJewel = nullptr;
    OfAnimal animalPercent = nullptr, animalFixed = nullptr;
    int32_t animalGear = -1; // the animal's socket whose item adds, too

    static const CombatStat Life, Mana, AttackPower, DefensePower, AttackSuccess, AttackBlock;
    static const CombatStat ElementAttackPower, ElementDefensePower, Critical;
};
