#pragma once

#include "engine/Engine.h"

class UISocketSlot;

/// Opens and closes the row of weapon costumes that the character has fitted, and shows which one its weapon wears.
class UIWeaponCostume : public Component {
public:
    // From the layout

    Ref<Sprite> ButtonIcon, ActiveCostumeIcon;
    Ref<SceneObject> UISlotList;
    Array<Ref<UISocketSlot>> listSocketSlot; // one a socket
    Ref<SceneObject> IsInsert;               // shown when there is any

    void initialize();
    void SetData();
    void SetActiveSlotIcon();
    void OnClickOpenUI();
    void Close() { Open(false); }

    static void Describe(Description& d);

private:
    void Open(bool open);
};
