/*
 * Shows what the chosen product takes and what it may yield, and lets the player set how often to
 * make it. Product, materials and results are kept as copies, so the view can be worked out again
 * when it reappears. The highest count follows from the product's limit and the bag, and the
 * slider holds a fraction of that highest count, while m_nMakeCount holds the whole number.
 * OnClickProduction checks materials and room once more before it passes that number to the
 * production window.
 */
#include "ui/contents/production/UIProductionMakeItemTab.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Slider.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/UpgradeMaterials.h"
#include "ui/contents/production/UIProduction.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIProductionMakeItemTab, Component, m_itemMaterial, m_itemResult, m_objectMaterialParent, m_objectResultParent,
         m_LabelMaterialCount, m_labelItemResultName, m_objectButton, m_objectCount, m_labelCount, m_labelDateString,
         m_sliderCount, OnValueChangeAmount, OnClickMax, OnClickProduction);

namespace {

// Limits the results on show and, in IsMakeable, the free slots asked for when a result stacks.
constexpr int32_t MostResults = 5;

int32_t Held(const ITEM_PRODUCT_INFO_RES& material) {
    return AmountFor(material, GET_CURRENT_AVATAR());
}

/// Shows as many slots as there are rows, side by side.
void LaySlots(const Array<Ref<SceneObject>>& slots, size_t rows, float start, float width, float y) {
    for (int32_t i = 0; i < slots.Length(); ++i) {
        // Slots past the rows are hidden but still placed. With start 27.6 and width 146 the first
        // three stand at 27.6, 173.6 and 319.6.
        SET_ACTIVE_GAMEOBJECT(size_t(i) < rows, slots[i]);
        if (slots[i])
            slots[i]->SetPosition({start + width * float(i), y, 0});
    }
}

template <class T> Ref<T> At(const Array<Ref<T>>& list, size_t place) {
    // Null past the end, so data with more rows than the layout has slots does not read beyond the
    // list.
    return place < size_t(list.Length()) ? list[int(place)] : nullptr;
}

} // namespace

void UIProductionMakeItemTab::Shown() {
    SetMaterialItem(m_productRes); // the bag may have changed
}

void UIProductionMakeItemTab::SetProductionData(const ITEM_PRODUCT_INFO& productInfo) {
    m_productInfo = productInfo;
    const bool isSingle = productInfo.mMaxProductCount == 1;
    SET_ACTIVE_GAMEOBJECT(!isSingle, m_objectCount);
    if (m_objectButton)
        m_objectButton->SetPosition(isSingle ? Vec3(100, -266.8f, 0) : Vec3(217.26f, -307.21f, 0));
    SET_LABEL_FIXCOLOR(m_labelDateString,
                       productInfo.mBuyLimitTime == 0 ? "" : VDStringTable::Get(productInfo.mBuyLimitTime));
    // Holds only until the materials arrive; ResetCount then lowers it to what the bag allows.
    m_nMaxMakeCount = productInfo.mMaxProductCount;
    SetMakeCount(1);
}

void UIProductionMakeItemTab::SetMaterialItem(const std::vector<ITEM_PRODUCT_INFO_RES>& productRes) {
    constexpr float width = 146, y = -146;
    // Shown passes the member itself, which needs no copying.
    if (&productRes != &m_productRes)
        m_productRes = productRes;
    LaySlots(m_objectMaterialParent, m_productRes.size(), m_productRes.size() > 1 ? 27.6f : 100, width, y);
    for (size_t i = 0; i < m_productRes.size(); ++i) {
        const ITEM_PRODUCT_INFO_RES& material = m_productRes[i];
        const int32_t held = Held(material);
        // Measured against a single craft, whatever count is chosen; IsMakeable checks the full
        // amount.
        const bool lacks = held < material.mRes_Count;
        if (const Ref<UIInvenItem> slot = At(m_itemMaterial, i))
            slot->SetItemData(material.mRes_Index, std::to_string(material.mRes_Count), material.mRes_Improve,
                              material.mRes_Melt, lacks, ItemTable().GetItemAtlas(material.mRes_Index));
        SET_LABEL_FIXCOLOR(At(m_LabelMaterialCount, i),
                           Format(lacks ? "[FF0000FF]{0}[FFFFFFFF] / {1}" : "{0} / {1}", held, material.mRes_Count));
    }
    ResetCount();
}

void UIProductionMakeItemTab::SetResultItem(const std::vector<ITEM_PRODUCT_INFO_RATE>& productResult) {
    constexpr float middle = 100, width = 200, y = 140.8f;
    m_productRate = productResult;
    const size_t shown = std::min<size_t>(m_productRate.size(), MostResults);
    // Centres the row on 100: one result stands at 100, two at 0 and 200, three at -100, 100 and
    // 300.
    LaySlots(m_objectResultParent, shown, middle - width / 2 * (float(shown) - 1), width, y);
    for (size_t i = 0; i < shown; ++i) {
        const ITEM_PRODUCT_INFO_RATE& result = m_productRate[i];
        const int32_t least = result.mResult_Min_Count, most = result.mResult_Max_Count;
        if (const Ref<UIInvenItem> slot = At(m_itemResult, i))
            slot->SetItemData(
                result.mResult_Index, least == most ? std::to_string(least) : Format("{0} ~ {1}", least, most),
                result.mResult_Improve, result.mResult_Melt, false, ItemTable().GetItemAtlas(result.mResult_Index));
        SET_LABEL_FIXCOLOR(At(m_labelItemResultName, i), ItemTable().GET_NAME_WITH_ITEM_DATA(result.mResult_Index));
    }
}

// How often

void UIProductionMakeItemTab::ResetCount() {
    m_nMaxMakeCount = m_productInfo.mMaxProductCount;
    // The scarcest material decides. With a limit of 10, 25 held at 5 each allow 5 and 9 held at 3
    // each allow 3, so 3 remains.
    for (const ITEM_PRODUCT_INFO_RES& material : m_productRes)
        m_nMaxMakeCount = std::min(m_nMaxMakeCount, material.mRes_Count > 0 ? Held(material) / material.mRes_Count : 0);
    // At least one can be chosen even when materials are lacking, which also keeps the slider's
    // divisor above 0; IsMakeable refuses the craft then.
    m_nMaxMakeCount = std::max(m_nMaxMakeCount, 1);
    SetMakeCount(1);
}

void UIProductionMakeItemTab::ShowCount(int32_t count) {
    m_nMakeCount = count;
    SET_LABEL_FIXCOLOR(m_labelCount, std::to_string(count));
}

/// The slider, which answers at once, knows only a part of the whole: the exact number comes after it.
void UIProductionMakeItemTab::SetMakeCount(int32_t nCount) {
    // Turning the fraction back into a count cuts off decimals and may land one too low, which is
    // why ShowCount has the last word.
    if (m_sliderCount)
        m_sliderCount->SetValue(m_nMaxMakeCount > 0 ? float(nCount) / float(m_nMaxMakeCount) : 0);
    ShowCount(nCount);
}

void UIProductionMakeItemTab::OnValueChangeAmount() {
    if (!m_sliderCount)
        return;
    // Rounds down: with a highest count of 8, a slider at 0.7 gives 5.6 and so 5.
    const auto count = int32_t(m_sliderCount->Value() * float(m_nMaxMakeCount));
    // Pulled down to nothing, the slider jumps back to the place of one craft, 0.25 with a highest
    // count of 4, and the label shows 1.
    if (m_nMaxMakeCount >= 1 && count <= 0)
        m_sliderCount->SetValue(1 / float(m_nMaxMakeCount));
    ShowCount(std::clamp(count, 1, std::max(m_nMaxMakeCount, 1)));
}

void UIProductionMakeItemTab::OnClickMax() {
    SetMakeCount(m_nMaxMakeCount);
}

// Making

bool UIProductionMakeItemTab::IsMakeable() const {
    // Multiplied in 64 bits, since 60000 pieces times 50000 crafts would not fit into 32.
    for (const ITEM_PRODUCT_INFO_RES& material : m_productRes)
        if (Held(material) < int64_t(material.mRes_Count) * m_nMakeCount) {
            Global().SHOW_MESSAGE_1(12436);
            return false;
        }
    const bool stacks = std::ranges::any_of(
        m_productRate, [](const ITEM_PRODUCT_INFO_RATE& result) { return isDuplication(result.mResult_Index); });
    // Without a stacking result each craft needs a free slot of its own, 20 for 20 crafts; with
    // one, 5 are enough for the same 20.
    if (CheckEmptyInventorySlot(stacks ? std::min(m_nMakeCount, MostResults) : m_nMakeCount))
        return true;
    Global().SHOW_MESSAGE_1(10301);
    return false;
}

void UIProductionMakeItemTab::OnClickProduction() {
    if (m_nMakeCount > 0 && m_productionParent && IsMakeable())
        m_productionParent->ClickProduction(m_productInfo.mIndex, m_nMakeCount);
}
