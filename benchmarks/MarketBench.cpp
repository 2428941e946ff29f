/*
 * Measures how long the market page takes to show the result of a search. Offers makes 300 offers,
 * the benchmark places them in the network object's list as a reply would, and the broadcast
 * message makes the page take them up. The page is opened once and stays open, so the idle frame
 * that is subtracted includes it.
 */
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/Screens.h"
#include "core/BroadCastMessenger.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/MARKET_ITEMINFO.h"
#include "ui/economy/market/UIMarketBuyTab.h"
#include "ui/economy/market/UIMarketItemList.h"
#include "ui/economy/market/UIMarketPage.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// As a search finds them: in no order.
std::vector<MARKET_ITEMINFO> Offers() {
    constexpr int32_t items[] = {11101, 11102, 11103, 11104, 12101, 12102, 12103, 20101, 20102, 20103};
    std::vector<MARKET_ITEMINFO> offers;
    for (int32_t i = 0; i < 300; ++i) {
        auto offer = Fresh<MARKET_ITEMINFO>();
        offer.mMarketInfoIndex = i + 1;
        offer.mSeller = "Baekho";
        // Steps of seven through ten items reach all of them, 30 times each, but out of order:
        // offer 0 has 11101, offer 1 has 20101 and offer 2 has 12101.
        offer.mItemFactor.mIndex = items[i * 7 % std::size(items)];
        offer.mItemFactor.mDuplication = 1;
        offer.mItemFactor.mImprove = i % 5;
        // Scatters the prices between 10 and 1009: offer 1 costs 929 and offer 2 costs 848.
        offer.mGoldMoney = i * 7919 % 1000 + 10;
        offer.mSilverMoney = i % 3 * 1000;
        offers.push_back(offer);
    }
    return offers;
}

/// "show_ms" is what the end of a search adds to a frame: 300 offers are sorted, and five show.
void ShowMarket(benchmark::State& state, const char* layout) {
    const Ref<SceneObject> root = OpenScreens();
    const Ref<SceneObject> window = AssetLoad::CreateUIPrefabLoad(layout);
    window->Attach(root);
    UIMarketPage& page = *window->Get<UIMarketPage>();
    page.Init();
    page.OpenPage(MARKET_OPENTYPE::NPC);
    std::vector<MARKET_ITEMINFO> found = Offers();
    double show = 1e9, frame = 1e9;
    for (auto _ : state) {
        RunFrame(0.01f);
        frame = std::min(frame, Milliseconds([] { RunFrame(0.01f); }));
        std::ranges::reverse(found); // so that others of the same worth come first
        // Copied before the timed step, so that only the message and its frame are measured.
        Network().ListMarketItemInfo = found;
        show = std::min(show, Milliseconds([] {
                            BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKET_SEARCHRESULT);
                            RunFrame(0.01f);
                        }));
    }
    state.counters["show_ms"] = show - frame;
    state.SetLabel(page.BuyTab->SearchItemList->Lb_Page->Text() + " pages");
    CloseStage();
    Renderer::Close();
}
// The layout is a parameter, so another one with a UIMarketPage needs only a line like this.
BENCHMARK_CAPTURE(ShowMarket, Simple, "UIMarket_Simple")->Unit(benchmark::kMillisecond);

} // namespace
