#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

class UIEquipmentInfo_new;
class UIImproveTrans;

/// Tells about an item of the bag before it gives its improvement away, or takes another's.
class UIImproveRegistPopup : public Component {
public:
    // From the layout

    Ref<UIImproveTrans> improveTrans;
    Ref<UIEquipmentInfo_new> selectItemData;
    Array<Ref<SceneObject>> dimmedObjs; // over what cannot be pressed: to give, to receive

    ITEM_FACTOR popupItemInfo;

    void Initialize();
    void ActiveRegistPopup(int32_t currIndex, int32_t inventorySlotIndex);
    void OnClick_RegistPopupExit();

    static void Describe(Description& d);
};
