#pragma once

#include "data/GACHA_INFO.h"
#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

#include <vector>

class UIEquipmentInfo_new;
class UIInvenItem;

/// Something that a box may hold.
class UIGachaListItem : public Component {
public:
    Ref<Label> nameLabel;
    Ref<UIInvenItem> itemSprite;
    ITEM_FACTOR gachaItemInfo;

    void SetData(const GACHA_ITEM_INFO& itemInfo);
    void OnClick_ShowItemInfo();

    static void Describe(Description& d);
};

/// Lists what a box may hold for the own character, and tells more about a tapped one.
class UIGachaListPopup : public UIObj {
public:
    static constexpr int32_t UI_11_TYPE_GACHA_POPUP = 11;

    Ref<ScrollView> m_Scrollview;
    Ref<WrappingRows> m_WrapContent;
    Ref<UIGachaListItem> m_objItem; // the first row; the others are its copies
    Ref<UIEquipmentInfo_new> itemInfo;

    int32_t m_nTotalCount = 0;
    GACHA_INFO m_gachaInfo;
    std::vector<Ref<UIGachaListItem>> m_listGameObject;
    std::vector<GACHA_ITEM_INFO> m_listItemInfo;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    /// A box that the tables do not know changes nothing.
    void SetData(int32_t itemIndex);
    void OnClickClose();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void RemoveItem();
    void UpdateItem(SceneObject& row, int32_t wrapIndex, int32_t nRealIndex);
    void Show_ItemInfomation(ITEM_FACTOR itemData);
};
