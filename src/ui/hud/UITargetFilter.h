/*
 * Turns the press of each toggle into one EAttackFilter value and hands it to setFilterInfo, which
 * both stores the choice and shows it.
 */
#pragma once

#include "engine/Engine.h"
#include "ui/framework/popups/UISubPopupBase.h"

// The values are indexes into the stored filters and the toggles, so they start at 0 and must keep
// this order.
enum class EAttackFilter : int32_t { ALL, JeongPa, SaPa, Magyo, Vegabond };

/// The popup that chooses which tribes automatic fights may pick.
class UITargetFilter : public UISubPopupBase {
public:
    Array<Ref<Toggle>> filterToggles; // all, then each tribe

    void refresh_UIToggleState();
    void OnClick_All() { setFilterInfo(EAttackFilter::ALL); }
    void OnClick_Jeong() { setFilterInfo(EAttackFilter::JeongPa); }
    void OnClick_Sa() { setFilterInfo(EAttackFilter::SaPa); }
    void OnClick_Ma() { setFilterInfo(EAttackFilter::Magyo); }
    void OnClick_Na() { setFilterInfo(EAttackFilter::Vegabond); }
    void OnClilck_Close() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void setFilterInfo(EAttackFilter editFilter);
};
