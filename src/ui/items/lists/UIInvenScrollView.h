#pragma once

#include "ui/items/lists/ItemSlots.h"

class UITradeInven;

/// The bag in the trade's window: first what may be traded, then empty slots, as many as the bag has.
class UIInvenScrollView : public Component {
public:
    UIListView ListView;
    SlotTapped tapped;
    Ref<UITradeInven> uiTradeInvenPanel;

    void Initialize(const Ref<UITradeInven>& tradeInven);
    void ReFreshScrollView() { ListView.Refresh(); }
    void Reset();

    // Marks, by the rows' places

    void OnCurrSelectItem(int32_t index) { SelectOnly(ListView, index); }
    void OnCurrCheckerItem(int32_t index, bool isActive) { Tick(ListView, index, isActive); }
    bool OnCurrSwitchCheckerItem(int32_t index) const { return IsTicked(ListView, index); }

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
};
