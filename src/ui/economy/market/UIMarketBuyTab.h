#pragma once

#include "engine/Engine.h"

class UIMarketBuyPopup;
class UIMarketItemList;
class UIMarketPage;
class UIMarketSearchFilter;
struct MARKET_ITEMINFO;

/// The market's tab to buy: what to look for, what was found, and the offer that one looks at.
class UIMarketBuyTab : public Component {
public:
    Ref<UIMarketPage> ownerManager;
    Ref<UIMarketBuyPopup> BuyPopup;
    Ref<UIMarketItemList> SearchItemList;
    Ref<UIMarketSearchFilter> SearchFilter;

    void Init(const Ref<UIMarketPage>& owner);
    void OpenPage() { Reset(); }
    void Reset();
    void OpenTab();
    void Open_BuyPopup(MARKET_ITEMINFO item);
    void Server_MarketBuy(int32_t result);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
