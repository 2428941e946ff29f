#pragma once

#include "engine/Engine.h"

class UIInvenItem;
class UIMarketInven;
class UIMarketPage;
class UIMarketRegistItemList;
class UIMarketRegistPopup;
struct G_AVATAR_INFO;

/// The market's tab to sell: the bag, and what the player has on offer.
class UIMarketRegistTab : public Component {
public:
    Ref<UIMarketPage> ownerManager;
    Ref<UIMarketRegistPopup> RegistPopup;
    Ref<UIMarketRegistItemList> RegistList;
    Ref<UIMarketInven> Inven;

    G_AVATAR_INFO Avatar() const; // a copy

    void Init(const Ref<UIMarketPage>& owner);
    void OpenTab();
    void Tap(const UIInvenItem& row);
    void OpenRegistPopup(int32_t slotIndex);
    void Server_MarketRegist();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
