/*
 * Opens and closes the event drawer by moving it between two places, and hands event counts on to
 * its quest panel. A closed drawer stands at x = -100 but stays active.
 */
#include "ui/hud/UI_EVENT_MENU.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "rules/BattleFields.h"
#include "ui/contents/quests/UIEventQuestInfo.h"

DESCRIBE(UI_EVENT_MENU, Component, questInfo);

void UI_EVENT_MENU::Initialize() {
    if (UtilitySetting::IsBattleFieldZone())
        Object().SetActive(false);
}

void UI_EVENT_MENU::setActiveMenu(bool isActive) {
    constexpr Vec3 Open{236, -221, 0}, Closed{-100, -221, 0};
    IsActiveMenu = isActive;
    Object().SetPosition(isActive ? Open : Closed);
}

bool UI_EVENT_MENU::IsGivedItem() const {
    // Without a quest panel there is nothing to win, so the answer is yes.
    return !questInfo || questInfo->bGivedItem;
}

void UI_EVENT_MENU::SetEventInfo(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem) {
    if (questInfo)
        questInfo->UpdateEventInfo(tSort, killCount, enterCount, giveItem);
}
