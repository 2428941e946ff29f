#pragma once

#include "engine/Engine.h"
#include "engine/scene/EnumNames.h"

#include <string>

class UIToolTipSub;

/// What a tooltip explains: bonuses that run for some time, the time left in the premium dungeon, or the event for
/// enhancing.
enum class TOOLTIPTYPE : int32_t { COMBAT_EFFECT, PREMIUM_DUNGEON, SUPER_IMPROVE_EVENT };
template <>
inline constexpr std::string_view engine::EnumNames<TOOLTIPTYPE>[] = {"bonuses", "premiumDungeon", "enhancing"};

/// Explains the character's timed bonuses, anew each time that it is shown.
class UIToolTip : public Component {
public:
    // From the layout

    TOOLTIPTYPE TooltipType = TOOLTIPTYPE::COMBAT_EFFECT;
    Ref<Label> LB_TooltipTitle, Lb_TooltipContent, Lb_TooltipContent2, Lb_TooltipContent3, Lb_TooltipContent4;
    Ref<Sprite> _bgSpr;
    Array<Ref<Sprite>> _checkIconSpr;        // beside the first two lines
    Array<Ref<UIToolTipSub>> ToolTipSubList; // more bonuses than these do not show

    void Set_Content2();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void SetBuffUI();
    void ShowPremiumDungeon();
    void ShowEnhancingEvent();
    void ShowLines(int32_t height, const std::array<std::string, 4>& lines, int checked);
};
