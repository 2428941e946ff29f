#pragma once

#include "records/ITEM_FACTOR.h"
#include "rules/ItemAbilities.h"
#include "ui/items/slots/AbilityRows.h"

class UIJewelSlotItemData;

/// One block of what is told about an item: a title over rows of names and values. Its owner makes one for each kind,
/// fills it for every item shown, and stacks them by their DeltaOffset.
class ItemInfoSlot : public Component {
public:
    // Kinds of blocks
    static constexpr int32_t C0_BASIC_ABILITY = 0, C1_EXTENSION_ABILITY = 1, C7_ITEM_DESCRIPTION = 7,
                             C8_EXTENSION_COSTUME_ABILITY = 8;
    static constexpr const char* STR_FORMAT_JEWEL_SLOT = "UI_SLOT_JEWELRY_{0}";

    // From the layout

    Ref<Label> InfoSlotName;
    Ref<Sprite> InfoSlotBG;
    Ref<TouchArea> Bcollider;
    Ref<SceneObject> SprRoot, LabelRoot, itemInfoButton;
    Array<Ref<UIJewelSlotItemData>> jewelSlotData;
    Array<Ref<Label>> InfoSlotsLabel, InfoSlotValueLabel; // names and values, a row each
    Array<Ref<SceneObject>> infoDecoObj;                  // shown in rows whose name tells all

    float DeltaOffset = 0;     // the height that it takes
    int32_t infoItemIndex = 0; // of a description
    int32_t infoSlotType = 0;
    UtilitySetting::Abilities validAbilitiesIndex; // a row each

    /// As it looks for no item.
    void SetData(int32_t type);
    /// curType tells where the item is: 0 worn, 1 or 8 in slot slotIdx of the bag. A pet or soul animal without petExp,
    /// below 0, has the experience that it has there.
    void ResetData(int32_t type, int32_t itemIndex, int32_t improve, int32_t improveSafeData, int32_t melt,
                   int32_t itemExp, int32_t curType, int32_t slotIdx, int32_t petExp, bool sin3Option,
                   const Array<int32_t>& socketInfo);
    /// What a combined costume adds.
    void ResetData(int32_t uiType, const ITEM_FACTOR& item);
    /// The jewels in an item's sockets.
    void Set_SocketAbilities(int32_t itemIndex, const Array<int32_t>& itemSocket);
    void OnClickItemInfoButton();

    static void Describe(Description& d);

private:
    void Lay(int32_t title, int32_t labels, int32_t background, int32_t center, int32_t height);
    void LayRows(int32_t title, size_t rows);
    void Write(const AbilityRows& rows);

    void setAbilitys(const ITEM_FACTOR& item, bool sin3Option);
    void ShowUse(int32_t itemIndex);
    void ShowEvents(int32_t itemIndex);
    void ShowDescription(int32_t itemIndex);
    void ShowSockets(int32_t itemIndex, const Array<int32_t>& sockets, bool worn);
};
