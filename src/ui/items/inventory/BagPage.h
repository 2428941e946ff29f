#pragma once

#include "ui/framework/UIObjContents.h"
#include "ui/framework/lists/UIListView.h"

class UIEquiment_new;
class UIEquipmentInfo_new;
class UIInven;
enum class ItemDeed;

/// The first tab of the bag: all its slots, and beside them what the chosen thing is and what can be done with it.
class BagPage : public UIObjContents {
public:
    UIListView ListView;
    Ref<UIEquipmentInfo_new> itemInfo;
    Ref<SceneObject> hint;       // in its place while nothing is chosen
    Ref<SceneObject> wearButton; // for what can be worn
    Ref<SceneObject> wearBarred; // over it when the own character can't

    void InitializeContents() override;
    /// The bag has changed.
    void Refresh();
    void OnClickWear();

    static void Describe(Description& d);

private:
    void Shown() override;

    Ref<UIInven> Bag() const;
    void ShowRow(int32_t row, const Ref<SceneObject>& object);
    void Choose(int32_t slot);
    void ShowChosen();
    void Hear(ItemDeed deed, int32_t slot, int32_t item);
    /// Missing where the menu did not let it.
    Ref<UIEquiment_new> OpenCharacter(int32_t slot);

    int32_t chosenSlot = -1, chosenItem = 0;
};
