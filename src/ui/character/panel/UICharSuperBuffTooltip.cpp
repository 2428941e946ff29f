/*
 * Fills the tooltip's five labels from the index of the super power now active. An index outside 1
 * to 10 leaves the labels as they were.
 */
#include "ui/character/panel/UICharSuperBuffTooltip.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "rules/SinItems.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UICharSuperBuffTooltip, Component, LbAttack, LbDefence, LbHp, LbMana, LbCritical);

void UICharSuperBuffTooltip::SetInfo() {
    struct Bonus {
        int32_t percent;
        float critical;
    };
    static constexpr Bonus levels[] = {{5, 1}, {7, 1.5f}, {9, 2}, {11, 5}, {15, 7.5f}};
    const int32_t power = Get_ActiveSuperPowerIndex();
    if (power < 1 || power > 10)
        return;
    // Powers 6 to 10 give the same figures as 1 to 5: power 7 makes (7 - 1) % 5 = 1, so 7% on four
    // labels and 1.5% on the critical one.
    const Bonus& bonus = levels[(power - 1) % 5];
    const auto show = [](const Ref<Label>& label, int32_t title, auto value) {
        SET_LABEL_FIXCOLOR(label, Format("{0} +{1}%", VDStringTable::Get(title), value));
    };
    show(LbAttack, 10442_text, bonus.percent);
    show(LbDefence, 10443_text, bonus.percent);
    show(LbHp, 100102_text, bonus.percent);
    show(LbMana, 100103_text, bonus.percent);
    show(LbCritical, 100155_text, bonus.critical);
}
