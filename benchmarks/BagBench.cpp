/*
 * Measures what it costs to show a bag of 300 items in the bare scrolling list, in the bag's own
 * window and on two upgrade pages. The benchmarks fill the global avatar record with FillBag, open
 * the renderer, build their window under a copy of the screens template and time single steps
 * inside the loop. A counter is the shortest time of its step less that of an idle frame. The
 * library's own time column covers the whole loop body, preparation included, so the counters are
 * the figures to compare. The library may call a benchmark several times, so each sets up and
 * closes everything itself.
 */
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "core/BroadCastMessenger.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/character/upgrade/UIChar_Melt.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// 300 weapons and pieces of armour, the slots of all full bags. The list shows eight lines of five.
void FillBag() {
    OpenSampleBundles();
    VDLocalization::RESetup();
    Data().LoadCommonCsvData();
    Data().LoadCsvData();
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    // Every call starts the record over, so the improvements that the benchmarks count up and the
    // stones they put in do not carry over to the next run.
    own.Initialize();
    own.mInventoryInfoSize = 300;
    own.mTribe[0] = 1;
    own.mLevel = 160; // for most of them
    constexpr int32_t items[] = {11101, 11102, 11103, 11104, 12101, 12102, 12103};
    for (int i = 0; i < 300; ++i) {
        // Seven numbers in turn: slot 3 holds 11104, and slot 10 holds it again. As 300 is 42
        // times 7 and 6 over, 12103 occurs 42 times and the others 43 times.
        own.mInventoryInfo[i].mIndex = items[i % std::size(items)];
        own.mInventoryInfo[i].mDuplication = 1;
        own.mInventoryInfo[i].mImprove = i % 30;
        own.mInventoryInfo[i].mSocketInfo[0] = i % 3 == 0 ? 40101 : 0;
    }
}

/// "open_ms" is what opening the bag adds to a frame, "slot_ms" what a slot does that changes in view.
void OpenFullBag(benchmark::State& state) {
    FillBag();
    Renderer::Open("bench", 1280, 720, false);
    const Ref<SceneObject> root = Copy(Resources().Load<Template>("templates/Screens"));
    SceneObject& window = Create("bag", root);
    window.SetLayer(8);
    window.Add<Panel>().SetBaseClip({0, 0, 450, 620});
    window.Add<ScrollView>();
    UICharacterItemScrollView_new& list = window.Add<UICharacterItemScrollView_new>();
    list.ListView.m_ItemList = window;
    list.ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT;
    list.ListView.m_ItemPadding = {8, 8};
    list.Initialize();
    // A reference into the live record and not a copy, so counting up mImprove below changes slot
    // 3 of the bag itself.
    ITEM_FACTOR& changed = Global().mG_AVATAR_INFO[0].mInventoryInfo[3];
    // These start above any real time, so the first pass replaces them. Keeping the minimum drops
    // passes slowed by first-time loading or by other programs.
    double open = 1e9, slot = 1e9, frame = 1e9;
    for (auto _ : state) {
        // Hidden for one frame outside the timed steps, so that later passes measure an opening
        // too and not a window that is already in view.
        window.SetActive(false);
        RunFrame(0.01f);
        open = std::min(open, Milliseconds([&] {
                            window.SetActive(true);
                            list.SetInvenScrollView(UICharacterItemScrollView_new::INVEN_TYPE::WEAPON);
                            RunFrame(0.01f);
                        }));
        // The idle frame is timed with the list in view. With 6 ms for opening and 2 ms for this
        // frame, "open_ms" is 4.
        frame = std::min(frame, Milliseconds([] { RunFrame(0.01f); }));
        ++changed.mImprove;
        slot = std::min(slot, Milliseconds([&] {
                            list.Update_ScrollView(changed, 3);
                            RunFrame(0.01f);
                        }));
    }
    state.counters["open_ms"] = open - frame;
    state.counters["slot_ms"] = slot - frame;
    // The list is sorted once more here, after the loop, so this is in none of the counters.
    state.SetLabel(std::to_string(list.SortItemList().size()) + " items");
    CloseStage();
    Renderer::Close();
}
BENCHMARK(OpenFullBag)->Unit(benchmark::kMillisecond);

/// The same for the bag's own window, with a thing chosen.
void OpenBagWindow(benchmark::State& state) {
    FillBag();
    Renderer::Open("bench", 1280, 720, false);
    const Ref<SceneObject> root = Copy(Resources().Load<Template>("templates/Screens"));
    UIInven& window = *Copy(AssetLoad::CreateUIPrefabLoad_NEW("UIInven"), root)->Get<UIInven>();
    window.Initialize(20);
    double open = 1e9, choice = 1e9, slot = 1e9, frame = 1e9;
    for (auto _ : state) {
        window.DeActivateUI();
        RunFrame(0.01f);
        open = std::min(open, Milliseconds([&] {
                            window.ActivateUI();
                            RunFrame(0.01f);
                        }));
        choice = std::min(choice, Milliseconds([] {
                              // The choice is sent over the message bus, and the frame after it is
                              // within the time, so work put off until that frame counts as well.
                              BroadCastMessenger::Broadcast(BCMsgID::MSG_91_LIST_ITEM_CLICK, 4, 4, false);
                              RunFrame(0.01f);
                          }));
        // Timed after the choice, so the idle frame that is subtracted below has the window open
        // and the choice already made.
        frame = std::min(frame, Milliseconds([] { RunFrame(0.01f); }));
        // The message below names no slot, unlike Update_ScrollView in OpenFullBag, so the record
        // has to be changed before it is sent.
        ++Global().mG_AVATAR_INFO[0].mInventoryInfo[3].mImprove;
        slot = std::min(slot, Milliseconds([] {
                            BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
                            RunFrame(0.01f);
                        }));
    }
    state.counters["open_ms"] = open - frame;
    state.counters["choice_ms"] = choice - frame;
    state.counters["slot_ms"] = slot - frame;
    CloseStage();
    Renderer::Close();
}
BENCHMARK(OpenBagWindow)->Unit(benchmark::kMillisecond);

/// The pages where an item of a full bag is enhanced and smelted: "open_ms" is what opening one adds to a frame,
/// "material_ms" choosing another material.
template <class Page> void OpenUpgradePage(benchmark::State& state, Ref<Page> UIEquiment_new::*page) {
    constexpr int32_t stones[] = {1019, 1020, 1021};
    FillBag();
    for (int32_t i = 0; const int32_t stone : stones) {
        // The stones take slots 10, 11 and 12 over from FillBag: 1019 goes to slot 10 and 1020 to
        // slot 11. The choices of material below pass these same slot numbers, so both have to
        // change together.
        ITEM_FACTOR& held = Global().mG_AVATAR_INFO[0].mInventoryInfo[10 + i++];
        held.Initialize();
        held.mIndex = stone;
        held.mDuplication = 99;
    }
    Renderer::Open("bench", 1280, 720, false);
    const Ref<SceneObject> root = Copy(Resources().Load<Template>("templates/Screens"));
    UICharacterPanel& window = *Copy(AssetLoad::CreateUIPrefabLoad_NEW("UICharacter"), root)->Get<UICharacterPanel>();
    window.Initialize(20);
    window.ActivateUI();
    // Both pages are driven through UpgradePanel, so the steps below are the same for each.
    UpgradePanel& shown = *(window.equipMentContents.Get()->*page);
    double open = 1e9, material = 1e9, frame = 1e9;
    for (auto _ : state) {
        shown.Object().SetActive(false);
        RunFrame(0.01f);
        open = std::min(open, Milliseconds([&] {
                            // The page is reset and given its item while it is still hidden, and
                            // shown last. All of this and the frame after it count as opening.
                            shown.Reset(0);
                            shown.OnSelectInvenItem({3, false});
                            shown.Object().SetActive(true);
                            RunFrame(0.01f);
                        }));
        RunFrame(0.1f); // the page has come to rest
        frame = std::min(frame, Milliseconds([] { RunFrame(0.01f); }));
        // The first stone is chosen outside the timed step, so that step is a change from 1019 to
        // 1020 in every pass and not a repeat of the previous choice.
        shown.OnSelectInvenItem_Material(stones[0], 0, 10);
        RunFrame(0.01f);
        material = std::min(material, Milliseconds([&] {
                                shown.OnSelectInvenItem_Material(stones[1], 1, 11);
                                RunFrame(0.01f);
                            }));
    }
    state.counters["open_ms"] = open - frame;
    state.counters["material_ms"] = material - frame;
    CloseStage();
    Renderer::Close();
}
// Page is deduced from the pointer to member. Another page needs only a line like this and a type
// that converts to UpgradePanel.
BENCHMARK_CAPTURE(OpenUpgradePage, Enhance, &UIEquiment_new::EnhanceInfo)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenUpgradePage, Smelt, &UIEquiment_new::MeltInfo)->Unit(benchmark::kMillisecond);

} // namespace
