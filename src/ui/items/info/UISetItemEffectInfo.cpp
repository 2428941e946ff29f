/*
 * Fills the block for one level of an item set and works out how tall it is, so that the owner can
 * stack the blocks. SetEffectInfo turns the bonuses into coloured texts, and UpdateUI puts these
 * into the labels. ResetEffectInfo has to come first when a block is used again, since a level
 * without bonuses leaves the height untouched.
 */
#include "ui/items/info/UISetItemEffectInfo.h"

#include "core/VDStringTable.h"
#include "data/ITEM_SET_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UISetItemEffectInfo, Component, EffectAbilityTitle, EffectAbilityLabels);

void UISetItemEffectInfo::SetEffectInfo(int32_t effectNumber, int32_t setEquipCount, const ITEM_SET_DATA& data) {
    const std::vector<SStatContainer>* bonuses =
        ITEM_EXTENSIONS::Get_SetItemEffectedInfoListFromEffectNumber(data, effectNumber);
    if (!bonuses)
        return UpdateUI(false, "", {});
    // Levels count from 0, so level 1 is green when setEquipCount is 2. The match is exact: for a
    // given count one level at most is green.
    const char* color = effectNumber + 1 == setEquipCount ? "[04FF00]" : "[FFFFFF]";
    std::vector<std::string> lines;
    for (const SStatContainer& bonus : *bonuses)
        lines.push_back(bonus.statType == E_STAT_TYPE::E100_Set_HiddenEffect
                            ? VDStringTable::Get(bonus.value)
                            : Format("{0}{1}[-]", color, bonus.Get_SetItemEffectLebel()));
    const Ref<Label> line = EffectAbilityLabels.Length() > 0 ? EffectAbilityLabels[0] : nullptr;
    // The first label stands for the height of every line. A title of 20 and three lines of 18
    // give 20 + 33 + (18 + 3) * 3 = 116.
    height = float(EffectAbilityTitle ? EffectAbilityTitle->Height() : 0) + 33 +
             float((line ? line->Height() : 0) + 3) * float(lines.size());
    UpdateUI(false, Format("{0}({1}) {2}[-]", color, effectNumber + 1, VDStringTable::Get(12046)), lines);
}

void UISetItemEffectInfo::UpdateUI(bool, const std::string& setEffectTitle,
                                   const std::vector<std::string>& setEffectNames) {
    UtilitySetting::SET_LABEL_FIXCOLOR(EffectAbilityTitle, setEffectTitle);
    for (int i = 0; i < EffectAbilityLabels.Length(); ++i) {
        const bool used = i < int(setEffectNames.size());
        // Labels past the last bonus are switched off, or lines of a set shown before would stay.
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(used, EffectAbilityLabels[i]);
        if (used)
            UtilitySetting::SET_LABEL_FIXCOLOR(EffectAbilityLabels[i], setEffectNames[i]);
    }
}
