#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/items/lists/ItemSlots.h"

#include <functional>
#include <vector>

struct BaseImproveTable;
class UIEnhanceEquipPopup;

/// A stack of the bag that can go into the item.
struct MaterialData {
    int32_t inventoryIndex = -1;
    ITEM_FACTOR info; // with as many as are left to choose
};

/// The materials in the popup for equipment. The chosen one keeps its mark while the bag changes.
class UIEnhanceEquipMaterials : public Component {
public:
    using OnSelectItemDelegate = std::function<void(int32_t itemIndex, int32_t itemInvenIndex)>;

    UIListView ListView;
    bool SelectDisable = false;

    std::vector<MaterialData> SortedList;

    void Initialize(OnSelectItemDelegate onSelectItem, const BaseImproveTable& enhanceTable,
                    const Ref<UIEnhanceEquipPopup>& enhanceEquipPopup);
    void SetMaterialSlotUI(const BaseImproveTable& table);
    void DeselectAllItems();
    void OnSelectItem(int32_t iconIndex, int32_t invenIndex);

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);

    ListStart start;
    int32_t chosenSlot = -1;
    OnSelectItemDelegate OnSelectItemEvent;
    Ref<UIEnhanceEquipPopup> uIEnhanceEquipPopup;
};
