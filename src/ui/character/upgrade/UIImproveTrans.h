#pragma once

#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"
#include "ui/items/lists/UICostumeCombineScrollView.h"

#include <array>

class UIEquipmentInfo_new;
class UIImproveRegistPopup;
class UIImproveTransScrollView;

/// A place that an item can lie in, and what it shows of it.
struct STransRegistItemUI {
    Ref<Sprite> icon, grade;
    Ref<Label> level, improve;
    Ref<Sprite> sprLock;

    void Reset() const;
    void SetItemInfo(const ITEM_FACTOR& itemFactor) const;

    static void Describe(Description& d);
};

/// Moves the improvement of one item of the bag to another, for silver. The first is used up.
class UIImproveTrans : public Crafting<UIObj> {
public:
    // From the layout. Pairs are the item that gives, and the one that receives.

    Ref<UIImproveTransScrollView> scrollView;
    Ref<UIImproveRegistPopup> selectItemData;
    Array<STransRegistItemUI> registItemIcons;
    Array<Ref<SceneObject>> emptyRegistObj;
    Ref<UIEquipmentInfo_new> consumeEquipment, transEquipment, resultEquipment;
    Ref<ClipPlayer> resultAnim;
    Ref<Label> transCost;
    Ref<Sprite> transCostType;
    Ref<SceneObject> blockPanel;

    /// No slot at first.
    std::array<tempInvenItemData, 2> registedEquipment{{{0, -1, -1}, {0, -1, -1}}};

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    bool Check_HaveMaterialItem() const { return Holds(registedEquipment[0]); }
    bool Check_HaveTransItem() const { return Holds(registedEquipment[1]); }
    ITEM_FACTOR Get_RegistedItemFactor(int32_t type) const;

    void Tap(const UIInvenItem& row);
    void Show_ImproveTransRegistUI(int32_t currIndex, int32_t inventorySlotIndex);
    void OnClick_Regist_MaterialItem();
    void OnClick_Regist_TransItem();
    void Release_RegstedItem(int32_t tUIIndex, int32_t inventorySlotIndex);
    void OnClick_Release_MaterialItem();
    void OnClick_Release_TransItem();
    void OnClick_TransItem();
    void OnClick_CloseResultPopup();

    static void Describe(Description& d);

private:
    enum Place { consumeSlot, transSlot };

    void Shown() override;
    void Cover(bool isBusy) override;

    static bool Holds(const tempInvenItemData& chosen) { return chosen.Get_ITEM_FACTOR().mIndex != 0; }
    const Ref<UIEquipmentInfo_new>& FactsOf(Place place) const;
    void Reset();
    void Regist(Place place);
    void Regist_MaterialItem();
    void Clear(Place place);
    void ListAnew();
    int32_t Cost() const;
    void Refresh_CostInfo();
    bool IsComplete() const;
    void ToTransInfo();
    void Show_TransformResult(int32_t inventoryIndex);
    Routine Co_StartAnim(int32_t inventoryIndex);

    std::array<ITEM_FACTOR, 2> chosen; // as they were then
    int32_t currentPopupItemSlotIndex = -1;
};
