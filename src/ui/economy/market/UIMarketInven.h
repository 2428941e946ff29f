/*
 * Declares the bag panel of the market, which holds one set of widgets for a layout with four tabs
 * and one for five, and leaves the item list to its scroll view.
 */
#pragma once

#include "engine/Engine.h"
#include "ui/economy/market/UIMarketInvenScrollview.h"

/// The bag on the market, with a button for each of its groups.
class UIMarketInven : public Component {
public:
    using INVEN_TYPE = UIMarketInvenScrollview::INVEN_TYPE;

    // From the layout

    Ref<SceneObject> Grp_Right_Btns_4, Grp_Right_Btns_5;
    Array<Ref<Sprite>> Sp_ItemType, Sp_ItemType_5;
    Array<Ref<Label>> Lb_ItemType, Lb_ItemType_5;
    Ref<UIMarketInvenScrollview> MarketScrollview;

    bool IsTab5 = false;
    // Kept so that an update from outside can refresh the same group and a repeated press can be
    // ignored.
    INVEN_TYPE selectInvenType = INVEN_TYPE::WEAPON;

    void Init();
    void InitSlotUI();
    void OpenTab() { Reset(); }
    void Reset();
    void SetInvenTypeScrollList(int32_t index);
    void SetItemType(int32_t index);
    void OnclickInvenType(const Ref<SceneObject>& button);
    void MarketInven_Update();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Choose(int32_t group);
};
