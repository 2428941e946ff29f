/*
 * Measures, in processor time of this thread, how much opening and scrolling the ranking window
 * add to a frame. A made-up ranking of the wanted size is built once, and each iteration then
 * times a plain frame, one in which the window opens and one in which it scrolls. The shortest of
 * each is kept and the plain frame subtracted.
 */
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/Screens.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/contents/ranking/UIRank_Player.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// So many characters in the lists of all tribes, each as full as it can be.
G_RANK_INFO Ranking(int32_t characters) {
    auto ranking = Fresh<G_RANK_INFO>();
    for (const auto& list : {ranking.mRANK_TRIBE_0_AVATAR_INFO, ranking.mRANK_TRIBE_1_AVATAR_INFO,
                             ranking.mRANK_TRIBE_2_AVATAR_INFO, ranking.mRANK_TRIBE_3_AVATAR_INFO})
        for (RANK_AVATAR_INFO_FACTOR& character : Array(list)) {
            // Asked before each entry, so 0 leaves the lists as they were initialized. One list is
            // filled to its end before the next is begun.
            if (characters == 0)
                return ranking;
            character.mAvatarName = "Seoryeon";
            character.mGuildName = "White Crane";
            character.mTribe_1 = character.mMarkSort = 1;
            character.mLevel = 100;
            // Counts down as it fills: of 1000 characters the first gets 1000, the next 999, so
            // the strongest come first.
            character.mFightingPower = characters--;
        }
    return ranking;
}

/// "open_ms" is what a ranking that has come adds to a frame, "scroll_ms" what scrolling it does.
void OpenRanking(benchmark::State& state) {
    const Ref<SceneObject> root = OpenScreens();
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UI_Rank");
    made->Attach(root);
    UIRank_New& window = *made->Get<UIRank_New>();
    window.Initialize(20);
    const G_RANK_INFO ranking = Ranking(int32_t(state.range(0)));
    double open = 1e9, scroll = 1e9, frame = 1e9;
    for (auto _ : state) {
        RunFrame(0.01f);
        frame = std::min(frame, Milliseconds([] { RunFrame(0.01f); }));
        // Closes the window and lets a frame pass unmeasured, so that each opening starts from a
        // closed window and does not pay for the closing.
        window.DeActivateUI();
        RunFrame(0.01f);
        open = std::min(open, Milliseconds([&] {
                            window.ActivateUI(ranking);
                            RunFrame(0.01f);
                        }));
        scroll = std::min(scroll, Milliseconds([&] {
                              window.Rank_Player->scrollview->Move({0, 300});
                              RunFrame(0.01f);
                          }));
    }
    state.counters["open_ms"] = open - frame;
    state.counters["scroll_ms"] = scroll - frame;
    // The page count is read from the window, so this has to come before the stage is closed.
    state.SetLabel(window.Rank_Player->Lb_Page->Text() + " pages");
    CloseStage();
    Renderer::Close();
}
BENCHMARK(OpenRanking)->Arg(10)->Arg(1000)->Unit(benchmark::kMillisecond);

} // namespace
