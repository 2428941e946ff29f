/*
 * Fills the card of a successful attempt and holds the helpers that the failure card shares with
 * it through AttemptResult. SetOptionUI merges the stats from before and after into a list of
 * changes, already formatted as text. Tell then spreads that list over the fixed rows of the
 * layout and writes the item, the title and the two names.
 */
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
    ADD_MEMBERS(d, AttemptResult, animation, slot, nameLabel);
}

void AttemptResult::ShowWord(const Ref<Sprite>& picture, const char* word) {
    SET_SPRITE(picture, Data().GetTextAtlas(), word);
}

void AttemptResult::ShowItem(int32_t item) const {
    slot.SetSlot(E_SLOT_TYPE::Inventory, item, -1, false);
    SET_LABEL_FIXCOLOR(nameLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(item));
}

DESCRIBE_RECORD(SuccessOpstionset, root, nameLabel, beforeLabel, afterLabel);
DESCRIBE(UIEnhanceSuccessEffect, AttemptResult, levelBeforeLabel, levelafterLabel, successImgSprit, grid,
         listOptionset);

namespace {

using Stat = UIEnhanceEquipInfos::E_STAT;

// Critical is written as a percentage, other stats as numbers grouped by thousands: 5 gives "5%"
// for Critical, 1234 gives "1,234" for the rest.
std::string ValueText(Stat stat, float value) {
    return Format(stat == Stat::Critical ? "{0}%" : "{0:#,0}", value);
}

// A stat missing from the list counts as 0, so one that is new after the attempt is told as rising
// from 0.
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
    // The order of the rows comes from here: first the stats from before, then those that only
    // exist afterwards. With A 10 before, and A 12 and B 5 after, the rows read A 10 to 12 and B 0
    // to 5.
    std::vector<Stat> stats;
    for (const auto& [stat, value] : before)
        stats.push_back(stat);
    for (const auto& [stat, value] : after)
        if (std::ranges::count(stats, stat) == 0)
            stats.push_back(stat);
    std::vector<Change> changes;
    // The number of the stat is also the number of its text in the string table.
    for (const Stat stat : stats)
        changes.push_back({VDStringTable::Get(int32_t(stat)), ValueText(stat, ValueIn(before, stat)),
                           ValueText(stat, ValueIn(after, stat))});
    Tell(afterIndex, ItemTable().GET_NAME_WITH_ITEM_DATA(beforeIndex), ItemTable().GET_NAME_WITH_ITEM_DATA(afterIndex),
         changes);
}

void UIEnhanceSuccessEffect::Tell(int32_t item, const std::string& before, const std::string& after,
                                  std::span<const Change> changes) {
    // The loop runs over the rows of the layout, not over the changes. Spare rows are hidden, and
    // changes beyond the last row are not shown.
    for (int32_t i = 0; i < listOptionset.Length(); ++i) {
        const SuccessOpstionset& row = listOptionset[i];
        const bool shown = i < int32_t(changes.size());
        row.SetActive(shown);
        if (!shown)
            continue;
        SET_LABEL_FIXCOLOR(row.nameLabel, changes[size_t(i)].name);
        SET_LABEL_FIXCOLOR(row.beforeLabel, changes[size_t(i)].before);
        SET_LABEL_FIXCOLOR(row.afterLabel, changes[size_t(i)].after);
    }
    // This comes after the rows were switched on and off, so the grid arranges them as they now
    // stand.
    if (grid)
        grid->Layout();
    ShowWord(successImgSprit, "UI_IMG_SUCCESS");
    ShowItem(item);
    SET_LABEL_FIXCOLOR(levelBeforeLabel, before);
    SET_LABEL_FIXCOLOR(levelafterLabel, after);
}
