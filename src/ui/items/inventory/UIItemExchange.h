#pragma once

#include "ui/framework/UIObj.h"

#include <vector>

struct EXCHANGE_DATA;
class UIExchangeItem;

/// Things of the bag for others, by categories. Each server and tribe has exchanges of its own.
class UIItemExchange : public UIObj {
public:
    Ref<Grid> grid;                     // of the exchanges,
    Ref<ScrollView> exchangeScrollView; // that scrolls
    Ref<Grid> uiGrid;                   // of the categories
    Array<Ref<Toggle>> toggles;         // named after their numbers
    int32_t categoryNumber = 0;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;

    void OnClick_ExchangeCategory(const Ref<SceneObject>& obj);
    void RefreshExchangeList();
    /// Asks the server; an exchange of a number below 0 takes no slot.
    void Exchange(int32_t slot, int32_t exchangeIndex);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void FillRows();
    void CountAnew(); // how often each is possible
    Ref<UIExchangeItem> MakeRow(const EXCHANGE_DATA& exchange);
    void ExtractCategory(const std::string& name);
    void Server_Combine(int32_t result);
    void StopWaiting() { isAsking = false; }

    std::vector<Ref<UIExchangeItem>> exchangeItemList;
    bool isAsking = false; // an exchange was sent, and no answer has come
};
