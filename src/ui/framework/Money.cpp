/*
 * Turns numbers into label text through Grouped. The two cost functions differ only in the balance
 * they check, from which ShowCost picks the colour.
 */
#include "ui/framework/Money.h"

#include "engine/base/Text.h"
#include "rules/Colours.h"
#include "rules/InventorySearch.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

namespace {

void ShowCost(const Ref<Label>& label, int32_t cost, bool isEnough) {
    SET_LABEL(label, Grouped(cost), isEnough ? Colours::White : Colours::Fall);
}

} // namespace

std::string Grouped(int64_t number) {
    // The format groups the digits and leaves out decimals: 1250 becomes 1,250.
    return engine::Format("{0:n0}", number);
}

void ShowAmount(const Ref<Label>& label, int64_t amount) {
    SET_LABEL_FIXCOLOR(label, Grouped(amount));
}

void ShowSilverCost(const Ref<Label>& label, int32_t silver) {
    ShowCost(label, silver, Check_HaveSilverCoin(silver));
}

void ShowGoldCost(const Ref<Label>& label, int32_t gold) {
    ShowCost(label, gold, Check_HaveCash(gold));
}
