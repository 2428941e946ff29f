/*
 * Shows the extra experience and item rates that an event gives the current character, one slot
 * for each. SetEvent drives it all: each slot works out the rates, hides itself at 0 and reports
 * whether it is visible, and the number of visible slots then sets the size of the background.
 */
#include "ui/hud/UIItemExpEvent.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/EVENT_RATE_LEVEL_DATA.h"
#include "data/EVENT_RATE_SERVER_ZONE_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIEventSlot.h"

namespace {

/// In percent; 0 for none.
struct Rates {
    int32_t experience = 0, items = 0;
};

Rates RatesOfLevel(int32_t level) {
    Rates rates;
    // Both ends of a row's range count. If ranges overlap, the last matching row wins, as the loop
    // does not stop at the first.
    for (const EVENT_RATE_LEVEL_DATA& row : Data().mEVENT_RATE_LEVEL_DATA)
        if (level >= row.mMinLevel && level <= row.mMaxLevel)
            rates = {row.mRateExp, row.mRateItem};
    return rates;
}

Rates RatesOfZone(int32_t level) {
    const S01_GLOBAL_OBJECT& global = Global();
    const EVENT_RATE_ZONE_DATA& zone = Data()
                                           .mEVENT_RATE_SERVER_ZONE_DATA.Get(global.SelectRealServerNumber)
                                           .mEVENT_RATE_ZONE_DATA.Get(global.mZONE_NUMBER);
    // The limit itself is excluded: with a limit of 50, level 49 gets the zone's rates and level
    // 50 gets none.
    return level < zone.mLimitLevel ? Rates{zone.mRateExp, zone.mRateItem} : Rates{};
}

Rates CurrentRates() {
    constexpr int32_t Event = 100, Hidden = 106;
    const CONTENTS_DATA& event = Contents().GET_CONTENTS_DATA(Event);
    const int32_t level = UtilitySetting::GET_CURRENT_AVATAR().mLevel;
    // Zero rates hide both slots and, through a count of 0, the background too.
    if (!event.mActive || Contents().GET_CONTENTS_DATA(Hidden).CheckPreventExtraOptainUI())
        return {};
    // Only the exact detail type "level" selects the table by level; any other goes by server and
    // zone.
    return event.mDetailType == "level" ? RatesOfLevel(level) : RatesOfZone(level);
}

} // namespace

DESCRIBE(UIItemExpEvent, Component, expSlot, itemSlot, grid, background, bg, frameTop, frameBot);

void UIItemExpEvent::SetEvent() {
    // The two answers add up to 0, 1 or 2. The plus sign evaluates both calls, so the second slot
    // is updated even if the first is hidden.
    SetBackground(SetEventSlot(false, expSlot, 10723_text) + SetEventSlot(true, itemSlot, 12112_text));
    // Has to follow the slots, whose visibility has just changed.
    if (grid)
        grid->Layout();
}

bool UIItemExpEvent::SetEventSlot(bool isItemRateSlot, const Ref<UIEventSlot>& uIEventSlot, int32_t text) {
    const Rates rates = CurrentRates();
    const int32_t rate = isItemRateSlot ? rates.items : rates.experience;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(rate > 0, uIEventSlot);
    if (uIEventSlot)
        uIEventSlot->SetLabel(VDStringTable::Get(text, rate));
    return rate > 0;
}

void UIItemExpEvent::SetBackground(int32_t eventCount) {
    // One slot gets a width of 200 with frames of 250, two get 400 and 420. A count of 0 also
    // takes the wide sizes, but the background is hidden then.
    const bool isOne = eventCount == 1;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(eventCount > 0, background);
    if (bg)
        bg->SetSize(isOne ? 200 : 400, bg->Height());
    for (const Ref<Sprite>& frame : {frameTop, frameBot})
        if (frame)
            frame->SetSize(isOne ? 250 : 420, frame->Height());
}
