#pragma once

#include "engine/Engine.h"

/// The key in the home town for an item of the player's choice: summons and fireworks. A tap uses the item; held for a
/// second, or while it is empty, the key opens the list to choose from.
class UIAnyItemHotBtn : public Component {
public:
    static constexpr const char* LOCAL_SAVE_KEY = "ANY_ITEM_HOT_KEY_INDEX";

    Ref<Sprite> ItemSpr;
    Ref<Label> ItemCntLabel;
    Ref<SceneObject> DimmedObject; // there is nothing to use
    float PressTime = 1;

    void IsShowSummonBtn();
    void Init() { IsShowSummonBtn(); }
    const std::vector<int32_t>& GetRegistableItem() const { return itemIndexs; }
    void SetRetistrationItem(int32_t _nIndex);
    void Reset(int32_t itemAmount, int32_t itemIdx);

    void OnPressedButton();
    void OnReleaseButton();
    void OnClickButton();

    static void Describe(Description& d);

private:
    void ShowChosen();
    void ShowUnchosen();
    void ChooseItem();
    void UseItem();

    int32_t currHotKeyItemIndex = 0; // 0: none
    std::vector<int32_t> itemIndexs;
};
