#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

struct ITEM_SET_DATA;

/// What one level of an item set gives: a title over a line for each bonus.
class UISetItemEffectInfo : public Component {
public:
    Ref<Label> EffectAbilityTitle;
    Array<Ref<Label>> EffectAbilityLabels = Array<Ref<Label>>(5);
    float height = 0; // 0 for a level without bonuses

    float Height() const { return height; }
    /// Level number effectNumber takes effect with one piece more. It is green when so many are worn.
    void SetEffectInfo(int32_t effectNumber, int32_t setEquipCount, const ITEM_SET_DATA& data);
    void UpdateUI(bool isCorrect, const std::string& setEffectTitle, const std::vector<std::string>& setEffectNames);
    void ResetEffectInfo() { height = 0; }

    static void Describe(Description& d);
};
