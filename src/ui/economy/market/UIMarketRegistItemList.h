#pragma once

#include "engine/Engine.h"

class UIMarketItem;
class UIMarketRegistTab;

/// What the player has on offer, and the money of what was sold, which he collects an offer at a time.
class UIMarketRegistItemList : public Component {
public:
    static constexpr int32_t MAX_REGIST_AMOUNT = 10;

    // From the layout

    Ref<SceneObject> Obj_EmptyRegistList;
    Ref<Label> Lb_RegistAmount, Lb_total_balance_accounts;
    Ref<ScrollView> ScrollView_Regist;
    Array<Ref<UIMarketItem>> Arr_MarketItem;

    void Init(const Ref<UIMarketRegistTab>&) {}
    void OpenTab();
    void AskForOwnOffers();
    void Disable();

    void OnClick_AllCalculate();

    // What the server tells

    void Server_SearchResult();
    void SetTotalGoldCount();
    void Server_Collect_Complete(int32_t inventoryIdx);
    void Server_MarketCollectFail();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ShowOffers();
    void ShowCount(int32_t offers);
    void Collect();
    void GoOnCollecting();
    void StopCollecting();

    bool looksForSales = false; // before it collects their money
    bool isCollecting = false;
    int32_t calculateCount = 0; // offers collected so far, of those that were sold
};
