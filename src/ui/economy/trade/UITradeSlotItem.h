#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

/// A place for one thing in what somebody offers. A tap tells about it in the trade's window.
class UITradeSlotItem : public Component {
public:
    // From the layout

    int32_t ItemIndex = 0; // another one for each place in the window
    Ref<Sprite> itemBgSpr, itemIconSpr, ItemCheckSpr, CostumeCombineIconSpr;
    Ref<Sprite> changed;  // something was taken back from here; until a tap
    Ref<Label> ItemCount; // what tells it from others with its picture: amount, growth or improvement
    Ref<SceneObject> jewelGrid;
    Array<Ref<Sprite>> jewelsIcons, jewelSlots; // one a socket

    ITEM_FACTOR CurrItemInfo; // of number 0 when the place is free

    /// One of number 0 clears the place. A page about what lay here closes.
    void SetRegisterItem(const ITEM_FACTOR& iteminfo, const Ref<Atlas>& atlas);
    bool CheckRegisterItem() const { return CurrItemInfo.mIndex != 0; }
    void Reset();

    void OnClickItem();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void OnTradeItemClick(int32_t index);
};
