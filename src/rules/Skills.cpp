/*
 * Answers what the current character has learned, what its equipment adds, and how skill numbers
 * relate to tribes, weapons and jewels. Learned skills are rows of a number and a level, which
 * SkillRow searches for the other methods. Added levels are summed in GetSpecialSkillLevel from
 * worn items, the pet's jewel, the weapon costume's sockets and the weapon's own jewel. The
 * conversions rest on blocks of consecutive numbers, so the constants, the ranges and the
 * arithmetic must change together.
 */
#include "rules/Skills.h"
#include "rules/ItemKinds.h"

#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

using namespace engine;

namespace {

// Each of the nine weapons has a special skill and two variants of it; one more skill belongs to none.
constexpr int32_t FirstSpecial = 112, FirstVariant = 121, LastVariant = 138, LoneSpecial = 83;
// Subtracted from a weapon type, this gives the weapon's place in the blocks of special skills and
// variants.
constexpr int32_t FirstWeaponType = int32_t(E_ITEM_TYPE::E_JUNG_SWORD);
/// The weapons in the order of the options, three for each. The fourth and the fifth have changed places.
constexpr int32_t OptionWeapons[] = {13, 14, 15, 17, 16, 18, 19, 20, 21};
// The nine weapons take up options 1 to 27, three each; this one follows them and leads to
// LoneSpecial.
constexpr int32_t LoneOption = 28;

// What a pet's jewel raises
constexpr int32_t RaisesSpecials = 1008, RaisesFirstVariants = 1009, RaisesSecondVariants = 1010;

constexpr int32_t SpecialMask = 1553; // an item

struct Range {
    int32_t first, last;
    // Added to a skill's number, negative where the second tribe's block lies before this one.
    int32_t toSecondTribe;
};
// The ranges come in pairs that meet in the block between them: 2 + 19 and 40 - 19 both give 21.
// They must not overlap, since the first that fits is taken.
constexpr Range SkillRanges[] = {
    {2, 19, 19},   {40, 57, -19},  {58, 63, 6},   {70, 75, -6},   {85, 90, 6},   {97, 102, -6},
    {106, 107, 2}, {110, 111, -2}, {112, 114, 3}, {118, 120, -3}, {121, 126, 6}, {133, 138, -6},
};

// In the order of a jewel's numbers for its weapon and its skill
constexpr int32_t JewelWeapons[] = {10070_text, 10071_text, 10072_text, 10074_text, 10073_text,
                                    10075_text, 10076_text, 10077_text, 10078_text};
constexpr int32_t JewelSkills[] = {10173_text, 10174_text, 10175_text, 420083_text};

bool IsVariant(int32_t skill, int32_t variant) {
    // The two variants of a weapon are neighbours: 121 and 122 belong to the first weapon, 123 and
    // 124 to the second. An even distance from 121 is therefore variant 0, an odd one variant 1.
    return skill >= FirstVariant && skill <= LastVariant && (skill - FirstVariant) % 2 == variant;
}

// Any other code, such as the 0 of an unused entry, raises nothing.
bool Raises(int32_t code, int32_t skill) {
    return (code == RaisesSpecials && skill >= FirstSpecial && skill < FirstVariant) ||
           (code == RaisesFirstVariants && IsVariant(skill, 0)) ||
           (code == RaisesSecondVariants && IsVariant(skill, 1));
}

/// The row of a learned skill; -1 for none.
int32_t SkillRow(const Array<int32_t>& learned, int32_t skill) {
    // Column 0 holds the skill and column 1 its level. Free rows hold skill 0, so a search for 0
    // finds room for a new skill.
    for (int row = 0; row < learned.Length(0); ++row)
        if (learned(row, 0) == skill)
            return row;
    return -1;
}

// The numbers count from 1. One outside the list gives an empty text instead of a read past its
// end.
std::string Word(std::span<const int32_t> texts, int32_t number) {
    return number >= 1 && number <= int32_t(texts.size()) ? VDStringTable::Get(texts[number - 1]) : "";
}

const ITEM_FACTOR& Weapon(const G_AVATAR_INFO& avatar) {
    return avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON];
}

} // namespace

int32_t UtilitySetting::GetCurrSkillLv(int32_t skillIndex) {
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    const int32_t row = SkillRow(learned, skillIndex);
    // The -1 keeps a skill that was not learned apart from one that stands at level 0.
    return row < 0 ? -1 : learned(row, 1);
}

bool UtilitySetting::IsContainNetSkillInfo(int32_t skillIndex) {
    return SkillRow(GET_CURRENT_AVATAR().mSkillInfo, skillIndex) >= 0;
}

bool UtilitySetting::HasSkill(int32_t skillIndex) {
    // Without the test for 0, a free row would pass for a learned skill whenever a table lookup
    // yields 0.
    return skillIndex > 0 && IsContainNetSkillInfo(skillIndex);
}

bool UtilitySetting::HasBuffSkill() {
    const G_AVATAR_INFO& avatar = GET_CURRENT_AVATAR();
    return HasSkill(Data().GetWeaponBuffSkillIndex(avatar.mTribe[0], avatar.mWeapon)) ||
           HasSkill(Data().GetTribeCommonBuffSkillIndex(avatar.mTribe[0]));
}

bool UtilitySetting::HasHighBuffSkill() {
    return HasSkill(CommonSkills::HighBuff) || HasSkill(CommonSkills::HighBuffSupport);
}

bool UtilitySetting::HasChargingSkill() {
    return HasSkill(Data().GetDamageSkillIndex(GET_CURRENT_AVATAR().mTribe[0]));
}

bool UtilitySetting::HasEquipmentSkill(int32_t skillIndex) {
    return HasEquipmentSkill(GET_CURRENT_AVATAR(), skillIndex);
}

bool UtilitySetting::HasEquipmentSkill(const G_AVATAR_INFO& avatar, int32_t skillIndex) {
    // Levels from other equipment are not enough: the weapon itself must also pass for this skill.
    return GetSpecialSkillLevel(avatar, skillIndex) > 0 &&
           Data().GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA(Weapon(avatar).mIndex, skillIndex);
}

int32_t UtilitySetting::SkillPointsForNextLevel(int32_t skillIndex) {
    // The table's price is for learning the skill; after that each level costs one point.
    return IsContainNetSkillInfo(skillIndex) ? 1 : Data().GetNeedLearnPoint(skillIndex);
}

bool UtilitySetting::IsTooWildForRiders(int32_t skillIndex) {
    int32_t type = 0, kind = 0;
    Data().GET_TYPE_INFO_WITH_SKILL_DATA(skillIndex, type, kind);
    // The type matters only for kind 1; kinds 4 and 5 are too wild whatever the type.
    return kind == 4 || kind == 5 || (type <= 2 && kind == 1);
}

bool UtilitySetting::IsContainHotkeySkillInfo(int32_t skillIndex) {
    const G_AVATAR_INFO& avatar = GET_CURRENT_AVATAR();
    // The keys lie in groups of four, one group for each of the weapons 1 to 3, so any other
    // weapon would lead outside them. Weapon 2 has the entries 4 to 7.
    if (avatar.mWeapon < 1 || avatar.mWeapon > 3)
        return false;
    const int32_t* keys = avatar.mSkillHotkeyInfo.begin() + (avatar.mWeapon - 1) * 4;
    return std::find(keys, keys + 4, skillIndex) != keys + 4;
}

bool UtilitySetting::IsPossibleToReservationHotSKill(int32_t skillIndex) {
    const int32_t tribe = GET_CURRENT_AVATAR().mTribe[0];
    // Skills 1 to 3 are refused for everybody, 20 to 22 only for Sapa and 39 to 41 only for MaGyo.
    const auto oneOfThree = [&](int32_t first) { return skillIndex >= first && skillIndex < first + 3; };
    return !oneOfThree(1) && !(tribe == S15_GAME_DEF::Sapa && oneOfThree(20)) &&
           !(tribe == S15_GAME_DEF::MaGyo && oneOfThree(39));
}

bool UtilitySetting::IsCurrSkillTypeAttack(int32_t skillIDX) {
    // This comes before the lists, so that none of them can rule it out.
    if (skillIDX == CommonSkills::Guardian)
        return true;
    const S03_DATA_OBJECT& data = Data();
    const G_AVATAR_INFO& avatar = GET_CURRENT_AVATAR();
    const int32_t tribe = avatar.mTribe[0];
    const int32_t others[] = {data.GetRecoverySkillIndex(tribe),
                              data.GetRunSkillIndex(tribe),
                              data.GetJumpSkillIndex(tribe),
                              data.GetDamageSkillIndex(tribe),
                              data.GetTribeCommonBuffSkillIndex(tribe),
                              data.GetWeaponBuffSkillIndex(tribe, avatar.mWeapon)};
    // Attacks are found by elimination: a skill that none of the lists knows counts as one. A new
    // kind of skill that does not attack must be added to the lists above.
    return std::ranges::find(others, skillIDX) == std::end(others) && !data.CheckPartySkillIndex(skillIDX) &&
           !data.CheckCommonBuffSkillIndex(skillIDX);
}

int32_t UtilitySetting::FindCurrCharacterSkillTribeCondition(int32_t type, int32_t) {
    const G_AVATAR_INFO& avatar = GET_CURRENT_AVATAR();
    const int32_t tribe = avatar.mTribe[0], weapon = avatar.mWeapon;
    // Every tribe other than Sapa and MaGyo, vagabonds' included, is treated as the first and gets
    // 2.
    if (type == 0)
        return tribe == S15_GAME_DEF::Sapa || tribe == S15_GAME_DEF::MaGyo ? tribe + 1 : 2;
    // For weapons 1 to 3 this gives 8 to 10, and the first tribe's line below gives 2 to 4. The
    // second parameter plays no part.
    if (tribe == S15_GAME_DEF::MaGyo)
        return weapon + 7;
    if (tribe != S15_GAME_DEF::Sapa)
        return weapon + 1;
    // Sapa's first two weapons stand in reverse order, so a table replaces the sum. Only here is
    // the weapon checked, because it serves as an index.
    constexpr int32_t conditions[] = {6, 5, 7};
    return weapon >= 1 && weapon <= 3 ? conditions[weapon - 1] : -1;
}

bool UtilitySetting::SuitsWeapon(int32_t skillIndex) {
    return Data().GET_TRIBE_INFO_2_WITH_SKILL_DATA(skillIndex) == FindCurrCharacterSkillTribeCondition(1, skillIndex);
}

std::string UtilitySetting::RangeText(int32_t skillIndex) {
    // The table counts in tenths: 85 becomes 8.5.
    return Format("{0} (M)", float(Data().GET_RADIUS_WITH_SKILL_DATA(skillIndex)) / 10);
}

std::string UtilitySetting::GET_SKILL_2DSPR_NAME(int32_t sprIndex) {
    const int32_t jewel = Weapon(GET_CURRENT_AVATAR()).mSocketInfo[1];
    // Picture 411 alone has a second version, 003_00411_1.IMG, shown while the second socket of
    // the weapon holds a darkstone of step 7.
    const bool raised = sprIndex == 411 && UtilitySetting::IsKind(jewel, E_ITEM_TYPE::E_46_JEWEL_DARKSTONE) &&
                        Data().GET_STEP_WITH_ITEM_DATA(jewel) == 7;
    return Format(raised ? "003_{0:D5}_1.IMG" : "003_{0:D5}.IMG", sprIndex);
}

std::string UtilitySetting::SkillIcon(int32_t skillIndex) {
    const S03_DATA_OBJECT& data = Data();
    // The skill leads to its 2D data number, that to an icon's index, and that to the file name.
    return GET_SKILL_2DSPR_NAME(data.GetSKillIconIndex(data.GET_2D_DATA_NUMBER_WITH_SKILL_DATA(skillIndex)));
}

int32_t UtilitySetting::SkillChangeIndex(int32_t index) {
    for (const Range& range : SkillRanges)
        if (index >= range.first && index <= range.last)
            return index + range.toSecondTribe;
    // Skills outside the ranges, among them those that already belong to the second tribe, stay as
    // they are.
    return index;
}

int32_t UtilitySetting::GetSpecialSkillIndex(int32_t specialOptionIndex) {
    if (specialOptionIndex == LoneOption)
        return LoneSpecial;
    if (specialOptionIndex < 1 || specialOptionIndex > LoneOption)
        return 0;
    // Each weapon has three options in a row: its special skill, then the two variants. Option 11
    // has index 10, so it is for the fourth entry, 17, and variant 1. With 13 as the first type
    // the weapon's place is 4, and the skill is 121 + 8 + 0 = 129.
    const int32_t weapon = OptionWeapons[(specialOptionIndex - 1) / 3] - FirstWeaponType;
    const int32_t variant = (specialOptionIndex - 1) % 3;
    return variant == 0 ? FirstSpecial + weapon : FirstVariant + weapon * 2 + variant - 1;
}

bool UtilitySetting::IsCorrectSkillInWeapon(const ITEM_DATA& weapon, int32_t specialOptionIndex) {
    if (specialOptionIndex == LoneOption)
        return weapon.mTypeInfo[1] == int32_t(E_ITEM_TYPE::E_MYSTIC);
    // The range is tested first, since options below 1 or above 27 have no entry in OptionWeapons.
    return specialOptionIndex >= 1 && specialOptionIndex < LoneOption &&
           weapon.mTypeInfo[1] == OptionWeapons[(specialOptionIndex - 1) / 3];
}

int32_t UtilitySetting::GetSpecialSkillWeaponJewelSlot(int32_t skillIndex) {
    return skillIndex == LoneSpecial ? 1 : 0;
}

int32_t UtilitySetting::GetSpecialSkillJewelIndex(const G_AVATAR_INFO& avatar, int32_t findSkillIndex) {
    return Weapon(avatar).mSocketInfo[GetSpecialSkillWeaponJewelSlot(findSkillIndex)];
}

int32_t UtilitySetting::GetPetJewelSkillLevel(int32_t skillIndex, const Array<int32_t>& socketInfo) {
    // The first socket must name the jewel before the rest means anything. Two pairs of a code and
    // its levels follow, and they add up: with 1008, 2, 1008, 1 skill 112 gains 3.
    if (!socketInfo || socketInfo[0] != S15_GAME_DEF::PetJewel)
        return 0;
    return (Raises(socketInfo[1], skillIndex) ? socketInfo[2] : 0) +
           (Raises(socketInfo[3], skillIndex) ? socketInfo[4] : 0);
}

int32_t UtilitySetting::GetSpecialSkillLevel(int32_t checkSkillIndex) {
    return GetSpecialSkillLevel(GET_CURRENT_AVATAR(), checkSkillIndex);
}

int32_t UtilitySetting::GetSpecialSkillLevel(const G_AVATAR_INFO& avatar, int32_t checkSkillIndex) {
    // The item's own table entry decides what it adds to the skill asked for; the same lookup
    // serves worn items and the costume's jewels.
    const auto addedBy = [&](int32_t item) { return Data().GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(item, checkSkillIndex); };
    int32_t level = 0;
    if (avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_13_MASK].mIndex == SpecialMask &&
        Raises(RaisesSpecials, checkSkillIndex))
        level += 2;
    for (const ITEM_FACTOR& item : avatar.mEquipInfo)
        level += addedBy(item.mIndex);
    for (const ITEM_FACTOR& item : avatar.mEquipInfo_2)
        level += addedBy(item.mIndex);

    const ITEM_FACTOR& pet = avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_00_PET];
    if (pet.mIndex != 0)
        level += GetPetJewelSkillLevel(checkSkillIndex, pet.mSocketInfo);

    // The second array starts at slot SlotAddCount, so that much is taken off the slot's number.
    const ITEM_FACTOR& costume =
        avatar.mEquipInfo_2[S15_GAME_DEF::EQUIP_SLOT_19_WEAPON_COSTUME - S15_GAME_DEF::SlotAddCount];
    // The smaller of the two counts keeps the loop inside the array when a record has fewer
    // sockets than the contents allow.
    const int32_t sockets = std::min(Contents().WeaponCostumeSoketCount, costume.mSocketInfo.Length());
    for (int i = 0; costume.mIndex != 0 && i < sockets; ++i)
        level += addedBy(costume.mSocketInfo[i]);

    // One socket serves every skill but LoneSpecial, so its jewel counts only when its option
    // leads back to the skill asked for.
    const ITEM_DATA& jewel = Data().GET_ITEM_DATA(GetSpecialSkillJewelIndex(avatar, checkSkillIndex));
    if (jewel.mSocketSkill > 0 && GetSpecialSkillIndex(jewel.mSocketSkill) == checkSkillIndex)
        level += jewel.mJewelSkillLevel;
    return level;
}

std::string UtilitySetting::GetSpecialOptionText(int32_t currentJewelIndex) {
    const ITEM_DATA* jewel = Data().mITEM_INFO.Find(currentJewelIndex);
    if (!jewel)
        return {};
    // A jewel without a weapon has a text of its own. Word then gives an empty first argument, and
    // the skill and level keep their places.
    return VDStringTable::Get(jewel->mJewelWeapon != 0 ? 10176_text : 12227_text,
                              Word(JewelWeapons, jewel->mJewelWeapon), Word(JewelSkills, jewel->mJewelSkill),
                              Format("+{0}", jewel->mJewelSkillLevel));
}
