#pragma once

#include "engine/Engine.h"

/// The glow of enhanced weapons and wrists.
namespace UtilitySetting {

/// The effect of a weapon improved so far; -1 for none.
int32_t GetImproveEffectIndex(int32_t improve, int32_t weaponId, bool isSet);
// 0 for items that have none
int32_t GetRightWristEffectNumber(int32_t itemIndex);
int32_t GetLeftWristEffectNumber(int32_t itemIndex);
inline bool IsWristItemMaxEnhanceCount(int32_t enhanceCount) {
    return enhanceCount == 10;
}
Ref<SceneObject> LoadWristEffect(bool isR, int32_t tribe, int32_t vagabond, int32_t gender, int32_t effectNumber);

} // namespace UtilitySetting
