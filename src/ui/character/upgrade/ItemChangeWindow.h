#pragma once

#include "ui/framework/Crafting.h"

class UIEquiment_new;
class UIEquipmentInfo_new;

/// A small window over the equipment tab that changes the chosen item without a material to choose. Light takes the
/// picture's place when it is done; then the window closes.
class ItemChangeWindow : public Crafting<Component> {
public:
    // From the layout

    Ref<UIEquiment_new> itemEquipSlot;
    Ref<UIEquipmentInfo_new> itemSelectPanel; // tells about the item, behind it
    Ref<SceneObject> spImageObj, fxPrefab;
    Ref<Sprite> picture; // of the item

    SELECT_ITEM_DATA selectItemData{-1, false};
    ITEM_FACTOR chosen; // as it was then

    void OnClick_Close() { setActivate(false); }
    void setActivate(bool isActive);
    bool Check_ObjActive() const;

    static void Describe(Description& d);

protected:
    void Choose(const SELECT_ITEM_DATA& item);
    /// Closes the window when the item has left its place, and says so.
    bool IsGone();
    Routine ShowChange();

    void Cover(bool isBusy) override;
};
