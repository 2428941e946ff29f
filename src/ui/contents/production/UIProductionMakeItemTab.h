#pragma once

#include "ui/contents/production/UIProductionBase.h"
#include "ui/contents/production/UIProductionData.h"

class UIInvenItem;

/// What the chosen product takes and gives, and how often it is to be made.
class UIProductionMakeItemTab : public UIProductionBase {
public:
    // From the layout, one a slot: 2 materials and 5 results

    Array<Ref<UIInvenItem>> m_itemMaterial, m_itemResult;
    Array<Ref<SceneObject>> m_objectMaterialParent, m_objectResultParent;
    Array<Ref<Label>> m_LabelMaterialCount, m_labelItemResultName;

    Ref<SceneObject> m_objectButton, m_objectCount;
    Ref<Label> m_labelCount, m_labelDateString;
    Ref<Slider> m_sliderCount;

    ITEM_PRODUCT_INFO m_productInfo;
    std::vector<ITEM_PRODUCT_INFO_RES> m_productRes;
    std::vector<ITEM_PRODUCT_INFO_RATE> m_productRate;
    int32_t m_nMaxMakeCount = 1, m_nMakeCount = 1;

    void SetProductionData(const ITEM_PRODUCT_INFO& productInfo);
    void SetMaterialItem(const std::vector<ITEM_PRODUCT_INFO_RES>& productRes);
    void SetResultItem(const std::vector<ITEM_PRODUCT_INFO_RATE>& productResult);
    void ResetCount();
    void SetMakeCount(int32_t nCount);
    /// How many of a material the bag holds.
    /// Tells the player why not.
    bool IsMakeable() const;

    void OnValueChangeAmount();
    void OnClickMax();
    void OnClickProduction();

    static void Describe(Description& d);

private:
    void Shown() override;
    void ShowCount(int32_t count);
};
