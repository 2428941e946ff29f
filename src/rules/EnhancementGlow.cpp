/*
 * Chooses the effect number for an improved weapon and builds the effect for a wrist item.
 * GetImproveEffectIndex goes from special cases to general ones: fixed item numbers, one model,
 * weapon costumes, the Glows table, then PlainEffect. Stage turns the improvement into the step
 * that most of these choices use. The wrist functions give a number that LoadWristEffect puts into
 * the name of the effect to load.
 */
#include "rules/EnhancementGlow.h"

#include "assets/AssetLoad.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/SinItems.h"

using namespace engine;

namespace {

// Improvements are counted as players see them here.

/// From these on, a weapon glows more.
constexpr int32_t Stages[] = {0, 24, 45, 60, 102};
constexpr int32_t MostImproved = 120;

/// 1 to 5; 0 for a negative improvement.
int32_t Stage(int32_t shown) {
    // Counts the thresholds reached: 23 gives 1, 24 gives 2, and 102 or more gives 5.
    return int32_t(std::ranges::count_if(Stages, [&](int32_t first) { return shown >= first; }));
}

/// The effects of sin weapons, stage by stage.
struct Glow {
    int32_t step, level;
    int32_t effects[5];
};
// The first match wins, so for step 4 the higher level must come first: 154 takes the row with 30,
// 152 the one with 15, and 149 the one with 10. INT32_MIN accepts any level.
constexpr Glow Glows[] = {
    {3, INT32_MIN, {6, 7, 8, 9, 19}},     {4, 154, {30, 31, 32, 33, 34}},       {4, 150, {15, 16, 17, 18, 21}},
    {4, INT32_MIN, {10, 11, 12, 13, 20}}, {5, INT32_MIN, {25, 26, 27, 28, 29}}, {6, INT32_MIN, {35, 36, 37, 38, 39}},
    {7, INT32_MIN, {40, 41, 42, 43, 44}},
};

// The set matters only at full improvement. Below that, 87 to 119 gives 2, 30 to 86 gives 1, and
// less gives none.
int32_t PlainEffect(int32_t shown, bool isSet) {
    if (shown >= MostImproved)
        return isSet ? 5 : 4;
    return shown >= 87 ? 2 : shown >= 30 ? 1 : -1;
}

bool IsBracelet(int32_t item) {
    return item >= 3916 && item <= 3924;
}

} // namespace

int32_t UtilitySetting::GetImproveEffectIndex(int32_t improve, int32_t weaponId, bool isSet) {
    // Decided by item number alone, so these weapons have their effect at any improvement.
    if (weaponId >= 3801 && weaponId <= 3809)
        return weaponId <= 3803 ? 14 : 22;
    const ITEM_DATA& weapon = ItemTable().GET_ITEM_DATA(weaponId);
    const int32_t shown = improve * EHANCE_MULTIPLE_VALUE, stage = Stage(shown);
    if (weapon.m3DDataNumber == 201 && stage > 0)
        return 200 + stage;
    // Model and stage are joined into one number: model 12 at stage 3 gives 123.
    if (IsWeaponCostumeEquipment(weaponId))
        return stage > 0 ? weapon.m3DDataNumber * 10 + stage : -1;
    for (const Glow& glow : Glows)
        if (weapon.mStep == glow.step && weapon.mLevel >= glow.level)
            return stage > 0 && shown <= MostImproved ? glow.effects[stage - 1] : -1;
    return PlainEffect(shown, isSet);
}

int32_t UtilitySetting::GetRightWristEffectNumber(int32_t itemIndex) {
    return IsBracelet(itemIndex) ? 1 : 0;
}

int32_t UtilitySetting::GetLeftWristEffectNumber(int32_t itemIndex) {
    return IsBracelet(itemIndex) ? 2 : 0;
}

Ref<SceneObject> UtilitySetting::LoadWristEffect(bool isR, int32_t tribe, int32_t vagabond, int32_t gender,
                                                 int32_t effectNumber) {
    // Numbers are padded to three digits, except the effect's own: tribe 1, gender 0 and effect 2
    // give WRIST_FX_C001_000_2, and with vagabond 3 it is WRIST_FX_C001_000_003_2.
    std::string name = vagabond != 0
                           ? Format("WRIST_FX_C{0:D3}_{1:D3}_{2:D3}_{3}", tribe, gender, vagabond, effectNumber)
                           : Format("WRIST_FX_C{0:D3}_{1:D3}_{2}", tribe, gender, effectNumber);
    // The weapon is that of the played character; it isn't among the arguments.
    if (isR && tribe == 1 && GET_CURRENT_AVATAR().mWeapon == 3)
        name += "_T";
    return AssetLoad::CreateCommonNameEffect(name);
}
