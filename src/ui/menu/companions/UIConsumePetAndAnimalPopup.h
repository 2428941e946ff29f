#pragma once

#include "records/ITEM_FACTOR.h"
#include "rules/CompanionRules.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <vector>

class UIInvenItem;

namespace engine {
class DragScroll;
}

enum class ConsumeItemType : int32_t { NONE, PET, ANIMAL };

/// A companion of the bag that may be taken in.
struct ConsumeItemInfo {
    int32_t ItemIndex = 0;
    int32_t InventoryIndex = 0;
    ITEM_FACTOR Item;
};

/// Lets the pet or soul animal that the character wears take in others and grow. The player sees how far, and what it
/// costs.
class UIConsumePetAndAnimalPopup : public UISubPopupBase, public CompanionRules {
public:
    Ref<SceneObject> InvenObj;             // all that is there to choose
    Array<Ref<SceneObject>> EffectObjs{2}; // shown once it has eaten
    Ref<Label> ExpLabel, CostLabel, TitleLabel;
    Ref<Grid> grid;
    Ref<ScrollView> scrollView;

    ConsumeItemType Type = ConsumeItemType::NONE;
    std::vector<Ref<engine::DragScroll>> ItemList; // of the list's slots
    std::vector<ConsumeItemInfo> ConsumeList, SelectedConsumeList;
    bool ConsumeProcessingStart = false;     // it eats: nothing else can be asked for
    int32_t AdditionExp = 0, ResultCost = 0; // what the selected ones give and cost

    void Init(ConsumeItemType type);
    void OnClickConsumeAll();
    void OnCloseButtonClicked();
    double GetTotalExpDouble() const { return GetTotalExpDouble(AdditionExp); }
    /// Fills a row of the list; rows are counted 0, -1, ...
    void OnInitializeConsumeItem(SceneObject& row, int32_t wrapIndex, int32_t realIndex);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    int32_t Slot() const; // where the eater is worn
    const ITEM_FACTOR& Eater() const;
    bool Absorbs() const { return Check_ExtreamAbsorption(Eater()); }
    double GetTotalExpDouble(int32_t extraAdditional) const;
    int32_t GetMaxExpLimit() const { return MostByMerging(Eater()); }

    void UpdateDatas();
    void UpdateUI();
    void CreateConsumeItemListUI();
    bool Check_ConsumeInvenItem(bool extremeAbsorption, int32_t itemindex) const;
    void Tap(UIInvenItem& slot);
    void Toggle(Ref<UIInvenItem> slot);
    bool MaySelect(const ConsumeItemInfo& food) const;
    void Count();
    void Refresh_ConsumeList();
    int32_t RequestConsumeAll() const;
    void OnServerConsumeSuccess();
    void ShowInCharacterWindow() const;
    void OnClose();
};
