#pragma once

#include "ui/economy/market/MarketClassification.h"
#include "ui/framework/UIObj.h"

class UIMarketBuyTab;
class UIMarketRegistTab;

/// Who has opened the market. Only at one's own market, or from the menu, one can buy and sell.
enum class MARKET_OPENTYPE : int32_t { MAINMENU = 1, NPC = 2, OTHERTRIBENPC = 3 };

/// What the server is asked to list.
enum class MARKET_SEARCH : int32_t { OFFERS = 1, OWN_OFFERS = 2 };

/// The market of the players: one tab to buy, one to sell. It is covered while the server works on what was asked.
class UIMarketPage : public UIObj, public MarketClassification {
public:
    // From the layout

    Ref<UIMarketBuyTab> BuyTab;
    Ref<UIMarketRegistTab> RegistTab;
    Ref<SceneObject> Obj_SellTablSelect, Obj_RegistTablSelect; // the chosen tab's button
    Ref<SceneObject> Obj_ServerLoading;

    /// The simple layout searches by kind alone and orders by grade, then by level or price; the full one searches by
    /// grade and level, too, and orders by price. A server has one of them.
    static bool IsSimple();

    void Init();
    void OpenPage(MARKET_OPENTYPE type);
    void ClosePage();
    void Reset(); // to the tab to buy
    MARKET_OPENTYPE MarketOpenType() const { return marketOpenType; }

    void OnClick_BuyTab();
    void OnClickRegistTab();

    void Block_MarketInput(bool isLock);
    void Server_Block(bool isActive);

    /// Every answer fills the one list that both tabs show, also when the player has gone to the other tab meanwhile.
    /// So whoever shows the list asks first whose it is. It waits for other answers; the last search counts.
    void Search(MARKET_SEARCH what, int32_t tribe = 0, int32_t grade = 0, int32_t category1 = 0, int32_t category2 = 0,
                int32_t category3 = 0, int32_t lowestLevel = 0, int32_t highestLevel = 0);
    bool HasSearched(MARKET_SEARCH what) const { return searched == what; }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    MARKET_OPENTYPE marketOpenType = MARKET_OPENTYPE::MAINMENU;
    bool marketBlock = false;
    MARKET_SEARCH searched{}; // last
    engine::RunningRoutine searching;
};
