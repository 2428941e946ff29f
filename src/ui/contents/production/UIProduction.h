#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/contents/production/UIProductionData.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"

#include <map>
#include <vector>

class UIProductionMakeItemTab;
class UIProductionMenuItem;
class UIProductionProgress;
class UIProductionResult;

/// Turns materials of the bag into other things: a menu of products, what the chosen one takes, and what came of it.
class UIProduction : public Crafting<UIObj> {
public:
    Ref<WrappingRows> wrapcontent;
    Ref<ScrollView> scrollview;
    Ref<UIProductionProgress> m_productionProgress;
    Ref<UIProductionResult> m_productionResult;
    Ref<UIProductionMakeItemTab> m_makeItemTab;
    Ref<UIProductionMenuItem> m_objMenuItem; // the first row; the others are its copies

    int32_t m_nTotalCount = 0;
    bool bInitialize = false;
    int32_t m_nMakeCount = 0; // as the server was asked
    std::map<int32_t, UIProductionData> m_productionData;
    std::vector<ITEM_PRODUCT_INFO> m_arrItemProductInfo;
    Ref<UIProductionMenuItem> m_selectedItem;
    int32_t m_nSelectedItemIndex = 0;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void reset() { setactivate(false); }

    void OnClickMenu(const Ref<UIProductionMenuItem>& item);
    void ClickProduction(int32_t nIndex, int32_t nCount);

    // What the server says: things come first, then whether it has worked.

    void PushResultItem(const Array<ITEM_FACTOR>& itemFactor);
    void VisibleResult();
    /// Back to the materials.
    void ResetProduction() { EndCraft(); }

    static void Describe(Description& d);

private:
    void Cover(bool isBusy) override;
    void InitMenuItem();
    void CollectProducts();
    void Update_MenuItemInfo(SceneObject& go, int32_t wrapindex, int32_t realindex);
    std::vector<int32_t> SlotsToGive(int32_t product, int32_t times);
    void Produce(int32_t nIndex, int32_t nCount);
    Routine ShowResult();
};
