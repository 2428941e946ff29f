/*
 * Works out the combat stats of a character from level, spent points, gear, potions, pets and
 * buffs. A CombatStat describes one stat through pointers to members and factors, an Outfit wraps
 * the character's data and gear, and two pipelines add the parts: Whole with everything,
 * WithoutBuffs with a shorter list. Both start from Base and end in Finish, which makes the whole
 * number. The steps are floats and some depend on the sum so far, so their order is part of the
 * result. Some stats are told apart by address, so a copy of a CombatStat would lose its special
 * treatment.
 */
#include "data/Outfit.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/ItemAbilities.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"

using namespace engine;
using Slot = S15_GAME_DEF;

namespace {

int32_t Primary(const PrimaryStat& stat, const Outfit& outfit) {
    // Adds up the points behind a stat: those spent, those from drugs, and those from worn items,
    // the weapon costume and the set bonus.
    return outfit.avatar.*stat.spent + outfit.avatar.*stat.drug +
           outfit.PrimaryOfItems(stat, Slot::EQUIP_SLOT_00_PET, Slot::EQUIP_SLOT_37_TECHNIQUE_PARTS_05) +
           outfit.PrimaryOfWeaponCostume(stat) + outfit.SetBonus(stat.set);
}

float FromPoints(const CombatStat::Share& share, const Outfit& outfit) {
    // A stat can have fewer than two sources of points; the unused share has no pointer and gives
    // nothing.
    if (!share.points)
        return 0;
    const int32_t weapon = outfit.avatar.mWeapon;
    // The same points can be worth more or less by weapon: 1 and 2 have factors of their own, any
    // other value takes the general one.
    const float factor = weapon == 1 ? share.withFirstWeapon : weapon == 2 ? share.withSecondWeapon : share.factor;
    return float(Primary(*share.points, outfit)) * factor;
}

/// What a character has of a stat before its items.
struct Base {
    // The level part comes from a method of the data object that the stat points to; a stat
    // without one gets 0 from its level. The two shares stay apart from the start and level parts
    // because the soul animal's part needs them later.
    Base(const CombatStat& stat, const Outfit& outfit)
        : start(stat.start), level(stat.level ? float((outfit.data.*stat.level)(outfit.avatar.mLevel)) : 0),
          first(FromPoints(stat.shares[0], outfit)), second(FromPoints(stat.shares[1], outfit)) {}

    // Another order of the terms can round differently and so change the final whole number.
    float Value() const { return start + first + level + second; }

    float start, level;
    float first, second; // from points
};

/// A soul animal gives a part of what the character has beyond its level and its points.
float AddAnimalPart(float value, const CombatStat& stat, const Outfit& outfit, const Base& base) {
    // By default all points are taken off, including those that come from items.
    float points = base.first + base.second;
    if (&stat == &CombatStat::Life || &stat == &CombatStat::Mana) { // only those that the character itself has
        const CombatStat::Share& share = stat.shares[0];
        // For life and mana the points from items stay in the amount that the animal builds on.
        // With 10 spent, 5 from drugs and a factor of 2, only 30 is taken off. The first share of
        // these two stats must have points, as the pointer is used without a test, and the factor
        // is the general one whatever the weapon.
        points = float(outfit.avatar.*share.points->spent + outfit.avatar.*share.points->drug) * share.factor;
    }
    // With a value of 500, points worth 200 and a level part of 100, the animal's part is worked
    // out from 200, but it is added to the full 500.
    const float part = outfit.AnimalPart(value - points - base.level, stat);
    // Attack power and mana drop the fraction of the part before it is added: 12.7 counts as 12.
    // The other stats keep it.
    const bool whole = &stat == &CombatStat::AttackPower || &stat == &CombatStat::Mana;
    return outfit.AddAnimalGear(value + (whole ? std::trunc(part) : part), stat);
}

/// A pet gives no more than there is already.
float AddPet(float value, const CombatStat& stat, const Outfit& outfit, const ITEM_FACTOR& pet) {
    // The pet can at most double the value: with 100 so far, a pet worth 150 adds 100 and one
    // worth 30 adds 30. What is added before this step therefore raises the limit.
    return value + std::min(value, (outfit.data.*stat.pet)(pet.mIndex, pet.mExperience));
}

float AddPotions(float value, const CombatStat& stat, const Outfit& outfit) {
    // Each potion taken adds a fixed amount; a stat without a potion counter passes through
    // unchanged.
    return stat.potions ? value + float(outfit.avatar.*stat.potions) * stat.potion : value;
}

int32_t Finish(float value, const CombatStat& stat, const Outfit& outfit) {
    // Later items and the weapon costume go in before the scaling by tenths, so they are scaled
    // along with the rest. The float becomes a whole number only here, which keeps fractions from
    // getting lost on the way.
    value = outfit.AddLaterItems(value, stat, Slot::EQUIP_SLOT_16_EARRING_01, Slot::EQUIP_SLOT_37_TECHNIQUE_PARTS_05);
    return ToInt(outfit.AddWeaponCostume(value, stat) * stat.tenths);
}

int32_t Whole(const CombatStat& stat, const Outfit& outfit, const G_OBJECT_FOR_AVATAR& object) {
    // Kept beyond the first sum, since the animal's part must know which pieces came from level
    // and points.
    const Base base(stat, outfit);
    float value = outfit.AddItems(base.Value(), stat, true);
    // Among the stats, only critical takes the options of the pet at this point.
    if (&stat == &CombatStat::Critical)
        value = outfit.AddPetOptions(value);
    value = outfit.AddCap(value, stat);
    value = outfit.AddSinSetAndCostume(value, stat);
    value = AddPotions(value, stat, outfit);
    // A buff is a percentage: 20 multiplies the value by 1.2. It covers only what has been added
    // so far; pet, wrist items and set bonus come later and are not multiplied, while the animal's
    // part is worked out from the raised value.
    if (stat.buff)
        value *= float(object.mSkillBuffInfo(stat.buff, 0)) * 0.01f + 1;
    value = AddAnimalPart(value, stat, outfit, base);

    float petJewel = 0;
    if (stat.pet) {
        // Here the character's own pet counts, unlike in WithoutBuffs. A stat that has a pet
        // function must have a pet jewel function too, because only the first is tested.
        const ITEM_FACTOR& pet = outfit.Item(Slot::EQUIP_SLOT_00_PET);
        value = AddPet(value, stat, outfit, pet);
        // Looked up together with the pet but held back, as mana adds it only after the set bonus.
        petJewel = (outfit.data.*stat.petJewel)(pet.mIndex, pet.mSocketInfo[0]);
    }
    const bool jewelLast = &stat == &CombatStat::Mana; // the order decides how floats round
    if (!jewelLast)
        value += petJewel;
    value = outfit.AddAnimalFixed(value, stat);
    value = outfit.AddWristItems(value, stat);
    value = outfit.AddSiegeCostume(value, stat);
    value = outfit.AddSetBonus(value, stat);
    if (jewelLast)
        value += petJewel;
    // Finish multiplies by tenths, so the jewels are divided by it first and come out at their own
    // size. If tenths were 10, jewels worth 30 would go in as 3 and come out as 30.
    return Finish(outfit.AddJewels(0, stat) / stat.tenths + value, stat, outfit);
}

/// The pet is the one that others see.
int32_t WithoutBuffs(const CombatStat& stat, const Outfit& outfit, const G_OBJECT_FOR_AVATAR& object) {
    // Compared with Whole, this path leaves out the cap, the buff, the soul animal, the siege
    // costume and the jewels.
    float value = outfit.AddItems(Base(stat, outfit).Value(), stat);
    value = outfit.AddSinSetAndCostume(value, stat);
    value = AddPotions(value, stat, outfit);
    // The value of the pet comes from the object in the world, not from the character's own data,
    // so the two must agree for both paths to count the same pet.
    if (stat.pet)
        value = AddPet(value, stat, outfit, object.mEquipInfo[Slot::EQUIP_SLOT_00_PET]);
    value = outfit.AddWristItems(value, stat);
    value = outfit.AddSetBonus(value, stat);
    if (stat.pet) {
        const ITEM_FACTOR& own = outfit.Item(Slot::EQUIP_SLOT_00_PET);
        const bool seen = &stat == &CombatStat::AttackPower;
        // For attack power the jewel bonus goes by the pet that is seen, for other stats by the
        // character's own pet. The socket is read from the own pet in both cases.
        const int32_t pet = (seen ? object.mEquipInfo[Slot::EQUIP_SLOT_00_PET] : own).mIndex;
        value += (outfit.data.*stat.petJewel)(pet, own.mSocketInfo[0]);
    }
    return Finish(value, stat, outfit);
}

} // namespace

int32_t S03_DATA_OBJECT::GET_LIFE_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                    const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    // The outfit is built for this one call and nothing is kept here afterwards, so changed gear
    // counts from the next call on. The other stat getters work the same way.
    return Whole(CombatStat::Life, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_MANA_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                    const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::Mana, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                            const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::AttackPower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                             const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::DefensePower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                              const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::AttackSuccess, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                            const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::AttackBlock, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t
S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                            const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::ElementAttackPower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t
S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                             const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::ElementDefensePower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_CRITICAL_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                        const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return Whole(CombatStat::Critical, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t
S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                            const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    // The object is still needed without buffs, because it supplies the pet.
    return WithoutBuffs(CombatStat::AttackPower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t
S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                             const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return WithoutBuffs(CombatStat::DefensePower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t
S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                              const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return WithoutBuffs(CombatStat::AttackSuccess, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t
S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                            const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return WithoutBuffs(CombatStat::AttackBlock, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf(
    const G_AVATAR_INFO& tG_AVATAR_INFO, const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return WithoutBuffs(CombatStat::ElementAttackPower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf(
    const G_AVATAR_INFO& tG_AVATAR_INFO, const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return WithoutBuffs(CombatStat::ElementDefensePower, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GET_CRITICAL_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                                const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    return WithoutBuffs(CombatStat::Critical, Outfit(*this, tG_AVATAR_INFO), tG_OBJECT_FOR_AVATAR);
}

int32_t S03_DATA_OBJECT::GetSinItemSetState(const G_AVATAR_INFO& tG_AVATAR_INFO) const {
    return UtilitySetting::Get_SinSetState(tG_AVATAR_INFO);
}

float S03_DATA_OBJECT::GetCapSocketStat(const ITEM_FACTOR& itemFactor, E_STAT_TYPE stat) const {
    // An item without a cap gives 0 before its ability is looked up.
    return UtilitySetting::Check_StatHaveCap(itemFactor) ? float(UtilitySetting::GetCapAbility(itemFactor, stat)) : 0;
}
