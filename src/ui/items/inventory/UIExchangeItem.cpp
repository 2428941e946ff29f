/*
 * Shows one exchange, works out from the bag how often it can be done, and starts it on a press.
 * Set_ExchangeItem loads the entry and fills the widgets, then SetExchangeCount counts; the count
 * can be renewed alone once the entry is loaded. A press checks the bag afresh, passes the slots
 * to UseUpFor with Give as the callback, and Give hands the request to the UIItemExchange above
 * this object.
 */
#include "ui/items/inventory/UIExchangeItem.h"

#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/UpgradeMaterials.h"
#include "ui/framework/UseUp.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/ExchangeItemInfo.h"
#include "ui/items/inventory/UIItemExchange.h"

#include <ranges>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIExchangeItem, Component, LbResultItemAmount, LbExchangeAmount, MaterialItemInfos, ResultItemInfos,
         SpExchangeButton, Onclick_Exchange);

namespace {

// Adds up the slots that SlotsToGive picks. A slot with mDuplication 0 still counts as one piece,
// so slots with 0, 0 and 5 make 7.
int32_t AmountToGive(const EXCHANGE_MATERIAL_INFO& material) {
    int32_t amount = 0;
    for (const int32_t slot : SlotsToGive(material, GET_CURRENT_AVATAR()))
        amount += std::max(GET_SELECT_ITEM_FACTOR(slot, false).mDuplication, 1);
    return amount;
}

/// How often the bag has enough of it.
int32_t TimesOf(const EXCHANGE_MATERIAL_INFO& material) {
    // Whole times only: 7 pieces at a need of 3 make 2. A need below 1 gives 0 and so never
    // reaches the division.
    return material.mMaterialNeedAmount < 1 ? 0 : AmountToGive(material) / material.mMaterialNeedAmount;
}

bool IsMissing(const EXCHANGE_MATERIAL_INFO& material) {
    return AmountToGive(material) < material.mMaterialNeedAmount;
}

} // namespace

void UIExchangeItem::Set_ExchangeItem(int32_t tableIndex) {
    exchangeData = Data().GET_EXCHANGE_DATA(tableIndex);
    // With mIndex 0 the widgets keep what they showed, though exchangeData has already been
    // replaced.
    if (exchangeData.mIndex == 0)
        return;
    // Has to stand before SetResultImprove below, which hides the improve label for 0.
    if (IsKind(exchangeData.mResultItemIndex, E_ITEM_TYPE::E_SOUL_ANIMAL))
        exchangeData.mResultImprove = 0;
    const std::vector<EXCHANGE_MATERIAL_INFO>& materials = exchangeData.mMaterialInfo;
    // The shorter side ends the loop: with 4 places and 2 materials only the first two are filled.
    for (int32_t i = 0; i < std::min(MaterialItemInfos.Length(), int32_t(materials.size())); ++i)
        if (MaterialItemInfos[i])
            MaterialItemInfos[i]->SetExchangeItemInfo(materials[i].mMaterial_Icon_Index,
                                                      materials[i].mMaterialNeedAmount);
    if (ResultItemInfos) {
        ResultItemInfos->SetExchangeItemInfo(exchangeData.mResultItemIndex, exchangeData.mResultAmount);
        ResultItemInfos->SetResultImprove(exchangeData.mResultImprove);
    }
    SET_LABEL_FIXCOLOR(LbResultItemAmount,
                       exchangeData.mResultAmount >= 2 ? std::to_string(exchangeData.mResultAmount) : "");
    SetExchangeCount();
}

void UIExchangeItem::SetActive(bool active) {
    Object().SetActive(active);
}

// The scarcest material decides: if one is enough for 5 times and another for 2, the result is 2.
// The large start value only serves as an upper bound and remains when there are no materials.
void UIExchangeItem::SetExchangeCount() {
    constexpr int32_t withoutMaterials = 10000000;
    const Color grey = Color::Bytes(167, 167, 167);
    resultAmount = withoutMaterials;
    for (const EXCHANGE_MATERIAL_INFO& material : exchangeData.mMaterialInfo)
        resultAmount = std::min(resultAmount, TimesOf(material));
    SET_SPRITE_COLOR(SpExchangeButton, std::ranges::none_of(exchangeData.mMaterialInfo, IsMissing) ? Color() : grey);
    SET_LABEL_FIXCOLOR(LbExchangeAmount, VDStringTable::Get(10755, resultAmount));
}

void UIExchangeItem::Onclick_Exchange() {
    const Ref<UIItemExchange> window = Object().GetAbove<UIItemExchange>();
    const std::vector<EXCHANGE_MATERIAL_INFO>& materials = exchangeData.mMaterialInfo;
    if (!window || materials.empty())
        return;
    // Only the first missing material in the entry's order is reported, and only if
    // ReasonNotToGive has a message for it; the press ends here in both cases.
    if (const auto missing = std::ranges::find_if(materials, IsMissing); missing != materials.end()) {
        if (const int32_t reason = ReasonNotToGive(*missing, GET_CURRENT_AVATAR()))
            Global().SHOW_MESSAGE_1(reason);
        return;
    }
    // Room for the result is looked for while the materials still lie in the bag, so a slot that
    // they would free is not counted.
    if (GetEmptyInventoryIndex_StackItem(exchangeData.mResultItemIndex, exchangeData.mResultAmount) == -1)
        return Global().SHOW_MESSAGE_1(10757);
    const std::vector<int32_t> first = SlotsToGive(materials[0], GET_CURRENT_AVATAR());
    // A need of 0 is not missing even when nothing can be given, so the list can be empty here,
    // and first[0] below needs an entry.
    if (first.empty())
        return Global().SHOW_MESSAGE_1(1);
    const std::vector<int32_t> slots = AllToGive();
    // Leaves the slots whose item is not among the materials' icons here, so UseUpFor is told
    // separately of those the player does not see in this exchange.
    std::vector<int32_t> unseen = slots;
    std::erase_if(unseen, std::bind_front(&UIExchangeItem::IsShown, this));
    UseUpFor(exchangeData.mResultItemIndex, slots, {this, &UIExchangeItem::Give, first[0]}, unseen);
}

/// Some materials stand for others that serve as well.
bool UIExchangeItem::IsShown(int32_t slot) const {
    return std::ranges::count(exchangeData.mMaterialInfo, GET_SELECT_ITEM_FACTOR(slot, false).mIndex,
                              &EXCHANGE_MATERIAL_INFO::mMaterial_Icon_Index) > 0;
}

/// The request names one; the others go in the same order.
std::vector<int32_t> UIExchangeItem::AllToGive() const {
    std::vector<int32_t> slots;
    // Each slot counts as at least one piece, so a need of 3 never calls for more than three
    // slots. The max is there because take must not get a negative count.
    for (const EXCHANGE_MATERIAL_INFO& material : exchangeData.mMaterialInfo)
        std::ranges::copy(SlotsToGive(material, GET_CURRENT_AVATAR()) |
                              std::views::take(std::max(material.mMaterialNeedAmount, 0)),
                          std::back_inserter(slots));
    return slots;
}

// Runs as the callback of UseUpFor, so it looks for the window again; if that is gone, nothing is
// sent.
void UIExchangeItem::Give(int32_t slot) {
    if (const Ref<UIItemExchange> window = Object().GetAbove<UIItemExchange>())
        window->Exchange(slot, exchangeData.mExchangeIndex);
}
