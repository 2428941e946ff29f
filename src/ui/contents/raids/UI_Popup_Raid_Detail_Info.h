/*
 * Declares the panel with an item's details, which the auction popup prepares, fills and shows on
 * a click.
 */
#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;
class UIEquipmentInfo_new;

/// Everything about one item of an auction.
class UI_Popup_Raid_Detail_Info : public Component {
public:
    Ref<UIEquipmentInfo_new> Equipment;
    Ref<Label> Lb_Amount;

    void Init();
    void SetItemnfo(const ITEM_FACTOR& itemInfo);
    void OnClickClose();

    static void Describe(Description& d);
};
