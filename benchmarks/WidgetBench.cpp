/*
 * Times the user interface at work: copying screens, setting texts, drawing, scrolling a list,
 * receiving chat lines and moving name plates. Each benchmark that uses the engine builds its own
 * scene first and closes the stage at the end, and then the renderer if it opened one, so that
 * nothing is left for the next. The chat and the plates are measured as a difference: the smallest
 * time of a frame with the work less the smallest without it.
 */
#include "actors/world/MonsterUIInfo.h"
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "engine/content/Resources.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Sprite.h"
#include "tests/Bundles.h"
#include "ui/framework/lists/UIListView.h"
#include "ui/hud/chat/UIInGameChat.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

SceneObject& MakeCamera() {
    SceneObject& object = Create("camera");
    object.SetPosition({0, 0, -20});
    Camera& camera = object.Add<Camera>();
    camera.flat = true;
    // Bit 8 matches layer 8, which the screens and holders here are given; the camera's mask and
    // their layer have to change together.
    camera.layers = 1 << 8;
    return object;
}

/// A panel with rows of a sprite and a label each, on the layer of screens.
SceneObject& MakeScreen(int widgets, const Ref<SceneObject>& parent = {}) {
    SceneObject& screen = Create("screen", parent);
    screen.SetLayer(8);
    screen.Add<Panel>();
    const Ref<Atlas> theme = Resources().Load<Atlas>("theme/theme");
    // `widgets` counts sprites and labels together, so 60 makes 30 rows, and an odd one at the end
    // is dropped.
    for (int i = 0; i < widgets / 2; ++i) {
        SceneObject& row = Create("row", screen);
        row.SetPosition({float(i % 10) * 120 - 540, float(i / 10) * 40 - 300, 0});
        Sprite& sprite = row.Add<Sprite>();
        sprite.SetAtlas(theme);
        sprite.SetSprite("button");
        sprite.SetSize(110, 36);
        Label& label = Create("text", row).Add<Label>();
        label.SetFontSize(18);
        label.SetText("Row " + std::to_string(i));
    }
    return screen;
}

void CopyAndDestroy100ScreensOf60Widgets(benchmark::State& state) {
    SceneObject& screen = MakeScreen(60);
    for (auto _ : state) {
        for (int i = 0; i < 100; ++i)
            Destroy(Copy(screen));
        // Belongs to the timed work, so that whatever the engine leaves to the next frame is
        // counted and does not pile up over the rounds.
        RunFrame(0.01f);
    }
    CloseStage();
}
BENCHMARK(CopyAndDestroy100ScreensOf60Widgets)->Unit(benchmark::kMillisecond);

/// The same without an engine: the bare memory of as many objects and widgets.
void MakeAndFree100TreesOf60Structs(benchmark::State& state) {
    // Stands for an object with its name, its children and one widget, the widget being a plain
    // block as large as a Sprite.
    struct Node {
        std::string name = "a name of usual length";
        std::vector<std::unique_ptr<Node>> children;
        std::unique_ptr<std::array<char, sizeof(Sprite)>> widget = std::make_unique<std::array<char, sizeof(Sprite)>>();
    };
    for (auto _ : state) {
        // The trees live for one round only, so freeing their 6000 nodes is part of the time.
        std::vector<Node> trees(100);
        for (Node& tree : trees)
            for (int i = 0; i < 60; ++i)
                tree.children.push_back(std::make_unique<Node>());
        benchmark::DoNotOptimize(trees.data());
    }
}
BENCHMARK(MakeAndFree100TreesOf60Structs)->Unit(benchmark::kMillisecond);

void SetEqualTextOn300Plates(benchmark::State& state) {
    // 600 widgets are 300 rows and so 300 labels.
    MakeScreen(600);
    std::vector<Ref<Label>> labels = FindObject("screen")->All<Label>();
    for (auto _ : state)
        for (const Ref<Label>& label : labels)
            label->SetText(label->Text());
    CloseStage();
}
BENCHMARK(SetEqualTextOn300Plates)->Unit(benchmark::kMicrosecond);

/// The argument says what changes: nothing, one text, the place of every widget.
void DrawScreenOf300Widgets(benchmark::State& state) {
    Renderer::Open("bench", 1280, 720, false);
    MakeCamera();
    Create("root").Add<ScreenRoot>();
    SceneObject& screen = MakeScreen(300, FindObject("root"));
    const Ref<Label> label = screen.GetBelow<Label>();
    // The sprites sit on the row objects and the labels on objects below these, so moving 150 rows
    // moves all 300 widgets.
    const std::vector<Ref<Sprite>> sprites = screen.All<Sprite>();
    int step = 0;
    for (auto _ : state) {
        ++step;
        if (state.range(0) == 1)
            label->SetText(std::to_string(step));
        // One step to the right on odd frames and one back on even ones, so the screen does not
        // wander off however many rounds are run.
        if (state.range(0) == 2)
            for (const Ref<Sprite>& sprite : sprites)
                sprite->Object().SetPosition(sprite->Object().Position() + Vec3(step % 2 ? 1 : -1, 0, 0));
        RunFrame(0.01f);
    }
    // Read while the renderer is still open; it is closed just below.
    state.SetLabel(std::to_string(Renderer::Present()->Counted().draws) + " draw calls, " +
                   std::to_string(Renderer::Present()->Counted().uploads) + " uploads");
    CloseStage();
    Renderer::Close();
}
// Runs three times, with 0, 1 and 2. With 0 neither branch in the loop is taken, which gives the
// cost of a screen at rest.
BENCHMARK(DrawScreenOf300Widgets)->ArgName("changes")->DenseRange(0, 2)->Unit(benchmark::kMillisecond);

/// To the end and back, two lines a frame. Neither the row objects nor the time may grow with the rows.
void ScrollAndDrawList(benchmark::State& state) {
    Renderer::Open("bench", 1280, 720, false);
    MakeCamera();
    SceneObject& root = Create("root");
    root.Add<ScreenRoot>();
    SceneObject& holder = Create("list", root);
    holder.SetLayer(8);
    Panel& view = holder.Add<Panel>();
    // The window is 600 high, the same number that the end of the way is reckoned with below.
    view.SetBaseClip({0, 0, 400, 600});
    UIListView list;
    list.m_ItemList = holder;
    // Two widgets make a single row, and this row is the pattern for the rows of the list.
    list.m_Item = MakeScreen(2).Child(0);
    list.OnGetItemCount = [&] { return int32_t(state.range(0)); };
    list.OnUpdateItem = [](int32_t index, const Ref<SceneObject>& row) {
        row->GetBelow<Label>()->SetText("Row " + std::to_string(index));
    };
    list.Init(0);
    int most = 0;
    // Two rows of 36, the height that MakeScreen gives a sprite.
    float way = 72;
    for (auto _ : state) {
        view.Scroll({0, way});
        // The clip region moves against the sign of the way, so the negated value is the distance
        // from the top. It turns at 0 and where the window meets the end: contents 3600 high turn
        // at 3000.
        const float shown = -view.ClipRegion().y;
        if (shown <= 0 || shown >= list.GetContentsSize() - 600)
            way = -way;
        RunFrame(0.01f);
        // Keeps the largest number seen in any frame, so a short rise in row objects shows in the
        // counter as well.
        most = std::max(most, holder.ChildCount());
    }
    state.counters["row_objects"] = double(most);
    CloseStage();
    Renderer::Close();
}
BENCHMARK(ScrollAndDrawList)->ArgName("rows")->Arg(100)->Arg(10000)->Unit(benchmark::kMillisecond);

/// The sample content's chat with its window, full of lines. "line_ms" is what one more adds to a frame.
void ReceiveChatLine(benchmark::State& state) {
    // Comes first, because the templates and prefabs below are loaded from the bundles.
    OpenSampleBundles();
    Renderer::Open("bench", 1280, 720, false);
    const Ref<SceneObject> root = Copy(Resources().Load<Template>("templates/Screens"));
    const Ref<SceneObject> hud = Copy(AssetLoad::UIPrefabLoad("InGameMainUIFourth"), root);
    UIInGameChat& strip = *hud->GetBelow<UIInGameChat>();
    strip.Initialize(true);
    strip.OnClickChatDetaile();
    const auto say = [&] { strip.ReceieveChat(2, "Somebody", "Who comes along to the fox cave? We meet at noon."); };
    // A hundred lines come in before the measurement, so that the chat is not timed while nearly
    // empty.
    for (int i = 0; i < 100; ++i)
        say();
    // Takes the cost of these first lines, which would otherwise fall into the first measured
    // frame.
    RunFrame(0.01f);
    double with = 1e9, without = 1e9;
    for (auto _ : state) {
        // Both frames are measured in the same round, one right after the other, so they meet the
        // chat in nearly the same state.
        without = std::min(without, Milliseconds([] { RunFrame(0.01f); }));
        with = std::min(with, Milliseconds([&] { say(), RunFrame(0.01f); }));
    }
    state.counters["line_ms"] = with - without;
    CloseStage();
    Renderer::Close();
}
BENCHMARK(ReceiveChatLine)->Unit(benchmark::kMillisecond);

/// The name plates of a crowd that runs, every third with a guild's mark. "plates" is what they add to a frame.
void Draw300MovingPlates(benchmark::State& state) {
    OpenSampleBundles();
    Renderer::Open("bench", 1280, 720, false);
    MakeCamera();
    SceneObject& root = Create("root");
    root.Add<ScreenRoot>();
    SceneObject& holder = Create("plates", root);
    holder.SetLayer(8);
    holder.Add<Panel>();
    std::vector<Ref<MonsterUIInfo>> plates;
    for (int i = 0; i < 300; ++i) {
        plates.push_back(Copy(AssetLoad::UIPrefabLoad("MonsterHP"), holder)->Get<MonsterUIInfo>());
        plates[i]->SetNameHUD("[4b88dd]Somebody" + std::to_string(i) + "[-]", "");
        plates[i]->Sp_TribeBG->SetSprite("UI_ICON_AMBLEM_BLUE");
        plates[i]->Sp_GuildIcon->SetSprite("SIMBOL_05_W100X100");
        // Plates 0, 3, 6 and so on show the mark, 100 of the 300.
        plates[i]->Obj_GuildIcon->SetActive(i % 3 == 0);
    }
    int step = 0;
    const auto frame = [&](bool shown) {
        // Switching the plates on or off and the frame that follows are left out of the time, so
        // only the steady state is compared.
        holder.SetActive(shown);
        RunFrame(0.01f);
        return Milliseconds([&] {
            ++step;
            for (int i = 0; i < 300; ++i)
                plates[i]->Object().SetPosition(
                    {float(i % 20) * 60 - 600 + 0.3f * float(step % 100), float(i / 20) * 45 - 400, 0});
            RunFrame(0.01f);
        });
    };
    double with = 1e9, without = 1e9;
    for (auto _ : state) {
        without = std::min(without, frame(false));
        with = std::min(with, frame(true));
    }
    state.counters["plates_ms"] = with - without;
    // The last frame of each round is one with the plates shown, so these draw calls include them.
    state.SetLabel(std::to_string(Renderer::Present()->Counted().draws) + " draw calls");
    CloseStage();
    Renderer::Close();
}
BENCHMARK(Draw300MovingPlates)->Unit(benchmark::kMillisecond);

} // namespace
