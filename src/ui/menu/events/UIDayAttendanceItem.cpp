/*
 * Works out how each day of a gold package stands and draws one such day. StatesOf compares the
 * package's dates with the local clock, and UpdateUI turns a single state into texts, a mark and
 * the sign for today.
 */
#include "ui/menu/events/UIDayAttendanceItem.h"

#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "rules/GoldPackage.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIDayAttendanceItem, Component, DayLabel, CountLabel, StateSprite, TodayObj);

std::vector<UIDayAttendanceItem::State> UIDayAttendanceItem::StatesOf(const GoldPackage& package, bool& waits) {
    const int32_t today = package.Today();
    std::vector<State> states;
    // With today at 3, day 1 missed and days 0 and 2 taken, the states are CHECKED, FAILED,
    // CHECKED, AVAILABLE, and DISABLED from day 4 on.
    for (int32_t day = 0; day < package.Days(); ++day)
        if (package.Date(day) > LocalNow())
            states.push_back(DISABLED);
        else if (package.IsTaken(day))
            states.push_back(CHECKED);
        else
            states.push_back(day == today ? AVAILABLE : FAILED);
    if (today != -1)
        waits = states[size_t(today)] == AVAILABLE;
    return states;
}

void UIDayAttendanceItem::UpdateUI(int32_t day, int32_t count, State itemState, const std::string& AddSpriteName) {
    SET_LABEL_FIXCOLOR(DayLabel, day != 0 ? VDStringTable::Get(990495, day) : "");
    SET_LABEL_FIXCOLOR(CountLabel, day != 0 ? std::to_string(count) : "");
    // NONE renews the texts only; the former state and mark stay.
    if (itemState < 0)
        return;
    state = itemState;
    const char* const mark = state == FAILED ? "UI_IMG_CANCLE" : state == CHECKED ? "UI_IMG_CHECK" : nullptr;
    SET_SPRITE(StateSprite, mark ? mark + AddSpriteName : "");
    SET_ACTIVE_GAMEOBJECT(state == AVAILABLE, TodayObj);
}
