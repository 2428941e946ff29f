#pragma once

#include "data/LEVEL_EVENT_DATA.h"
#include "records/ITEM_FACTOR.h"
#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "ui/framework/UIObj.h"

class UIEquipmentInfo_new;
class UILevelAchieveScrollView;

/// The shop where the points of reached levels are exchanged for things.
class UILevelAchieveEvent : public UIObj {
public:
    Ref<Label> currentPointLabel;
    Ref<UILevelAchieveScrollView> levelAchieveScrollView;
    Array<Ref<Toggle>> toggles; // equipment, recipes, others
    Ref<UIEquipmentInfo_new> itemInfo;

    int32_t currentTypeIndex = 0;  // the tab
    LEVEL_EVENT_DATA exchangeItem; // what the player is asked about
    ITEM_FACTOR showItemInfo;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void reset(int32_t sortType);
    void refresh_Point();
    void refresh_Scrollview();
    void RefreshBuyCount(Array<LEVEL_EVENT_INFO_SHOP> levelEventInfo);

    void OnClick_SubType(const Ref<SceneObject>& tab); // named by its number
    void OnClick_ClosePopup();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void set_ExchangeMsgPopup(LEVEL_EVENT_DATA eventData);
    void onConfirm_ExchangeEventCallback();
    void onCancel_ExchangeEventCallback();
    void set_ShowExchangeItemInfo(LEVEL_EVENT_DATA eventData);
};
