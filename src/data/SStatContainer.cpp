/*
 * Builds the label for one stat bonus of an item set: the stat's type picks a text, and the value,
 * signed and scaled, is put into it.
 */
#include "data/SStatContainer.h"

#include "core/VDStringTable.h"

using namespace engine;
using enum E_STAT_TYPE;

namespace {

int32_t LabelText(E_STAT_TYPE type) {
    switch (type) {
    case E1_Stat_Helth:
        return 12249_text;
    case E2_Stat_Ki:
        return 12250_text;
    case E3_Stat_Power:
        return 12251_text;
    case E4_Stat_Agility:
        return 12252_text;
    case E12_A_C_Stamina:
        return 12253_text;
    case E13_A_C_Mana:
        return 12254_text;
    case E5_AttackPower:
        return 12255_text;
    case E6_Defense:
        return 12256_text;
    case E7_AttackSuccess:
        return 12257_text;
    case E8_Evasion:
        return 12258_text;
    case E9_ElementalPower:
        return 12259_text;
    case E10_ElementalDefense:
        return 12260_text;
    case E11_Critical:
        return 12261_text;
    case E23_C_MoveSpeed:
        return 12262_text;
    default:
        return 0;
    }
}

} // namespace

std::string SStatContainer::Get_SetItemEffectLebel() const {
    // Here -1 is a marker with a text of its own, so it is tested before the type and never shown
    // as a number.
    if (value == -1)
        return VDStringTable::Get(12265);
    const int32_t label = LabelText(statType);
    // Types that LabelText does not list have label 0 and so give an empty string.
    if (value == 0 || label == 0)
        return {};
    // A negative number brings its own minus.
    const char* sign = value > 0 ? "+" : "";
    // Speed is held in tenths: 15 shows as +1.5.
    if (statType == E23_C_MoveSpeed)
        return VDStringTable::Get(label, Format("{0}{1}", sign, float(value) * 0.1f));
    // Held in hundredths of a percent: 250 shows as +2.5%.
    if (statType == E11_Critical)
        return VDStringTable::Get(label, Format("{0}{1:0.##}%", sign, float(value) * 0.01f));
    return VDStringTable::Get(label, Format("{0}{1}", sign, value));
}
