#include "ui/character/upgrade/UIEnhanceSuccessEffect.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "ui/character/upgrade/UIEnhanceEquipInfos.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

void AttemptResult::Describe(Description& d) {
    ADD_MEMBERS(d, AttemptResult, animation, slot);
}

void AttemptResult::ShowWord(const Ref<Sprite>& picture, const char* word) {
    SET_SPRITE(picture, Data().GetTextAtlas(), word);
}

DESCRIBE_RECORD(SuccessOpstionset, root, nameLabel, beforeLabel, afterLabel);
DESCRIBE(UIEnhanceSuccessEffect, AttemptResult, levelBeforeLabel, levelafterLabel, successImgSprit, grid,
         listOptionset);

namespace {

using Stat = UIEnhanceEquipInfos::E_STAT;

std::string ValueText(Stat stat, float value) {
    return Format(stat == Stat::Critical ? "{0}%" : "{0:#,0}", value);
}

float ValueIn(const UIEnhanceEquipInfos::Stats& stats, Stat stat) {
    const auto found = std::ranges::find(stats, stat, &std::pair<Stat, float>::first);
    return found == stats.end() ? 0 : found->second;
}

} // namespace

void SuccessOpstionset::SetActive(bool isActive) const {
    SET_ACTIVE_GAMEOBJECT(isActive, root);
}

void UIEnhanceSuccessEffect::SetOptionUI(const UIEnhanceEquipInfos& infos, int32_t, int32_t beforeIndex,
                                         int32_t afterIndex) {
    const UIEnhanceEquipInfos::Stats &before = infos.GetBeforeOptionDatas(), &after = infos.GetAfterOptionDatas();
    std::vector<Stat> stats;
    for (const auto& [stat, value] : before)
        stats.push_back(stat);
    for (const auto& [stat, value] : after)
        if (std::ranges::count(stats, stat) == 0)
            stats.push_back(stat);
    for (int32_t i = 0; i < listOptionset.Length(); ++i) {
        const SuccessOpstionset& row = listOptionset[i];
        const bool shown = i < int32_t(stats.size());
        row.SetActive(shown);
        if (!shown)
            continue;
        const Stat stat = stats[size_t(i)];
        SET_LABEL_FIXCOLOR(row.nameLabel, VDStringTable::Get(int32_t(stat)));
        SET_LABEL_FIXCOLOR(row.beforeLabel, ValueText(stat, ValueIn(before, stat)));
        SET_LABEL_FIXCOLOR(row.afterLabel, ValueText(stat, ValueIn(after, stat)));
    }
    if (grid)
        grid->Layout();
    ShowWord(successImgSprit, "UI_IMG_SUCCESS");
    ShowItem(afterIndex);
    SET_LABEL_FIXCOLOR(levelBeforeLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(beforeIndex));
    SET_LABEL_FIXCOLOR(levelafterLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(afterIndex));
}
