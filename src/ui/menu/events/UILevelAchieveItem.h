#pragma once

#include "data/LEVEL_EVENT_DATA.h"
#include "engine/Engine.h"

/// One thing that the points of reached levels can be exchanged for. The list fills it; a press tells the window.
class UILevelAchieveItem : public Component {
public:
    int32_t indexID = 0; // in the table
    LEVEL_EVENT_DATA eventData;
    int32_t nBuyCount = 0; // how often the character has taken it
    Ref<Label> requireLevelLabel, itemNameLabel, itemImproveLabel, itemAmountLabel, itemBuyCount, requirePointLabel;
    Ref<Sprite> itemIconSprite, itemGradeSprite, exchangeBtn;
    Ref<SceneObject> itemLockObject;
    Ref<SceneObject> fadePanelObj, lockIconObj; // while the character's level is too low

    void Set_ItemData(int32_t index) { Set_ItemBuyCount(index, 0); }
    void Set_ItemBuyCount(int32_t index, int32_t currentBuyCount);
    void Refresh();

    void OnClick_Exchange();
    void OnClick_ShowItemInfo();
    bool check_EnoughPoint() const;
    bool check_LockItem() const;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void refresh_ItemData();
    void ShowAmount();
    void refresh_ExchangeBtn();
    void refresh_ExchangeData();
    bool IsUsedUp() const { return nBuyCount >= eventData.mBuyLimit; }
};
