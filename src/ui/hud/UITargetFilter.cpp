/*
 * Keeps five toggles in step with one stored filter value. A press stores the filter for its
 * tribe, and the toggles are then drawn again from what is stored, so they hold no choice of their
 * own. The play scene makes the popup only while it has none and the contents switch for it is on.
 */
#include "ui/hud/UITargetFilter.h"

#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Toggle.h"
#include "rules/TargetFilter.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"

using namespace UtilitySetting;

DESCRIBE(UITargetFilter, UISubPopupBase, filterToggles, OnClick_All, OnClick_Jeong, OnClick_Sa, OnClick_Ma, OnClick_Na,
         OnClilck_Close);

namespace {

// Stands in the order of EAttackFilter and of filterToggles, as one index serves all three.
constexpr int32_t Filters[] = {TargetFilter_ALL, TargetFilter_JeonPa, TargetFilter_SaPa, TargetFilter_MagyoPa,
                               TargetFilter_Vagabond};

} // namespace

void UITargetFilter::Shown() {
    UISubPopupBase::Shown();
    refresh_UIToggleState();
}

void UITargetFilter::refresh_UIToggleState() {
    constexpr int32_t Vagabonds = 404;
    const int32_t chosen = TargetFilter();
    for (int32_t i = 0; i < std::min(filterToggles.Length(), int32_t(std::size(Filters))); ++i) {
        const Ref<Toggle>& toggle = filterToggles[i];
        if (!toggle)
            continue;
        // Compares with the whole filter and not with zero: one made of several bits lights up
        // only when all of them are chosen.
        toggle->SetOn((chosen & Filters[i]) == Filters[i]);
        if (EAttackFilter(i) == EAttackFilter::Vegabond)
            SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(Vagabonds), toggle);
    }
}

void UITargetFilter::setFilterInfo(EAttackFilter editFilter) {
    SetTargetFilter(Filters[int32_t(editFilter)]);
    refresh_UIToggleState();
}

void UIInGame::ShowTargetFilterUI() {
    constexpr int32_t FilterContents = 326;
    if (!uiTargetFilter && Contents().GET_CONTENTS_ACTIVE_DATA(FilterContents))
        uiTargetFilter = MakePopup<UITargetFilter>("UITargetFilter");
}
