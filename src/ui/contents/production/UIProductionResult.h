#pragma once

#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "records/ITEM_FACTOR.h"
#include "ui/contents/production/UIProductionResultBase.h"

#include <vector>

class UIInvenItem;

/// What came of it, five things at most.
class UIProductionResult : public UIProductionResultBase {
public:
    // From the layout, one a slot

    Array<Ref<SceneObject>> m_objectResultParent;
    Array<Ref<UIInvenItem>> m_itemResult;
    Array<Ref<Label>> m_labelResult, m_labelCount;
    Ref<Label> m_labelTitle;

    std::vector<ITEM_FACTOR> m_dicResult; // each item and improvement once, with the amount of all

    bool IsPlay() const { return m_bIsPlay; }
    void PushItem(const Array<ITEM_FACTOR>& itemFactor);
    /// Everybody hears of the best among the listed ones.
    void SetResultItem(int32_t nMakeCount, const std::vector<ITEM_PRODUCT_INFO_RATE>& listBroadCasting);
    void Reset() override;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override { m_bIsPlay = false; }
    Routine Play();
    void ArrangeResults();
    void ShowItem(int32_t slot, const ITEM_FACTOR& item);

    bool m_bIsPlay = false;
};
