/*
 * Measures what a shop with 250 silver and 250 gold products adds to a frame when it opens, when
 * it switches to gold and when a tab is shown. The product lists are built once, then each round
 * closes the shop, opens it again and goes through its doors and tabs. For every step the smallest
 * time over all rounds is kept, and the smallest time of a frame without any action is taken off
 * at the end.
 */
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/Screens.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/shop/UIShop_Gold.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// 250 things for silver, 250 products for gold, most of them on one tab. "open_ms" is what opening the shop adds to a
/// frame, "gold_ms" its second door, "tab_ms" the largest tab.
void OpenShopOf500Products(benchmark::State& state) {
    const Ref<SceneObject> root = OpenScreens();
    Global().mG_AVATAR_INFO[0].mTribe[0] = 1;
    Array<SHOP_SILVER_FACTOR> things(250);
    // Entries of the table past the 250th are passed over; if the table is shorter, the remaining
    // things stay as they were constructed.
    for (int32_t i = 0; const auto& [number, item] : ItemTable().mITEM_INFO)
        if (i < things.Length()) {
            things[i].mShopIndex = i;
            things[i].mShopType = 6;
            // The index goes up only here, in the last of the three writes, so that all of them
            // reach the same thing.
            things[i++].mItemIndex = number;
        }
    auto products = Fresh<G_SHOP_GOLD_INFO>();
    for (int32_t i = 0; i < 250; ++i) {
        SHOP_GOLD_FACTOR& product = products.mShopGoldInfo[i];
        product.mShopIndex = 500000 + i;
        product.mName = "501106";
        // Products 0 to 199 get type 1 and 200 to 249 type 8.
        product.mShopType = i < 200 ? 1 : 8;
        product.mItemIndex = product.m2DDataNumber = 1106;
        product.mItemDuplication = i;
        product.mGoldMoney = 10 * i;
    }
    UIShop& shop = *Copy(AssetLoad::CreateUIPrefabLoad_NEW("UIShop"), root)->Get<UIShop>();
    shop.Initialize(20);
    shop.ActivateUI();
    // Done once before the loop, so that the first loading does not count as switching.
    shop.OnClickGoldShop(); // loads its part
    double open = 1e9, gold = 1e9, tab = 1e9, frame = 1e9;
    // The action and the frame after it are timed as one, because work that the action leaves to
    // the next frame belongs to its cost.
    const auto measure = [](double& best, auto deed) {
        best = std::min(best, Milliseconds([&] { deed(), RunFrame(0.01f); }));
    };
    for (auto _ : state) {
        // Closing and its frame stay outside of any measurement, so "open_ms" holds the opening
        // alone.
        shop.DeActivateUI();
        RunFrame(0.01f);
        measure(open, [&] {
            shop.ActivateUI();
            shop.UpdateShopSilverItemResetData(things);
            shop.Server_GoldInfo(products);
            shop.OnClickSilverShop();
        });
        measure(gold, [&] { shop.OnClickGoldShop(); });
        measure(tab, [&] { shop.gold_shop->Onclick_Tab_Package(); });
        for (int i = 0; i < 20; ++i)
            RunFrame(0.01f); // all cards are there
        // An empty action gives the cost of a plain frame, taken while the tab stands filled.
        measure(frame, [] {});
        measure(tab, [&] { shop.gold_shop->OnClick_Tab_Ticket(); });
    }
    state.counters["open_ms"] = open - frame;
    state.counters["gold_ms"] = gold - frame;
    state.counters["tab_ms"] = tab - frame;
    CloseStage();
    Renderer::Close();
}
BENCHMARK(OpenShopOf500Products)->Unit(benchmark::kMillisecond);

} // namespace
