/*
 * Shows one reward of a quest. Silver, experience and items have separate roots, which are
 * switched before any text is set, so a slot can be filled again without clearing it first. Silver
 * and experience use the amount alone; an item also needs its index for the icon.
 */
#include "ui/contents/quests/UIQuestReward.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "rules/ItemLook.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIQuestReward, Component, itemRoot, silverRoot, expRoot, itemIconSpr, silverAmountLabel, expValueLabel,
         itemAmountLabel);

void UIQuestReward::initialize(int32_t type, int32_t itemIndex, int32_t amount) {
    // Silver is 5 and Item 6; UIQuestInfo::ShowRewards relies on the same 6 when it orders its
    // arguments.
    enum Type : int32_t { Experience = 4, Silver, Item };
    const bool given = type > 1, silver = type == Silver, experience = type == Experience;
    SET_ACTIVE_GAMEOBJECT(silver, silverRoot);
    SET_ACTIVE_GAMEOBJECT(given && !silver && type != Item, expRoot);
    SET_ACTIVE_GAMEOBJECT(given && !silver && !experience, itemRoot);
    // The roots are hidden by now, so old texts may stay.
    if (!given)
        return;
    const std::string text = Grouped(amount);
    if (silver || experience)
        return SET_LABEL(silver ? silverAmountLabel : expValueLabel, text);
    SET_SPRITE(itemIconSpr, ItemTable().GetItemAtlas(itemIndex), ItemIcon(itemIndex));
    SET_LABEL(itemAmountLabel, text);
}
