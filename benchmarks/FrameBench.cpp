/*
 * Measures a frame of a stage with 5000 stepping objects and 300 labels, and a bare loop doing
 * comparable work to hold it against. The stage calls the components' Frame through RunFrame,
 * while the loop calls a virtual function and compares strings itself.
 */
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"

#include <benchmark/benchmark.h>

#include <memory>

using namespace engine;

namespace {

constexpr int Steppers = 5000, Plates = 300;

class Stepper : public Component {
public:
    int steps = 0;

private:
    void Frame() override { ++steps; }
};

/// What sets the names of all players again, as every frame does.
class Namer : public Component {
public:
    std::vector<Ref<Label>> plates;

private:
    void Frame() override {
        for (const Ref<Label>& plate : plates)
            plate->SetText("A traveller with a long name");
    }
};

void FrameOf5000ObjectsAnd300Plates(benchmark::State& state) {
    for (int i = 0; i < Steppers; ++i)
        Create("walker").Add<Stepper>();
    Namer& namer = Create("names").Add<Namer>();
    for (int i = 0; i < Plates; ++i)
        namer.plates.push_back(Create("plate").Add<Label>());
    // One frame runs before the measurement, so what new objects need only in their first frame is
    // not counted.
    RunFrame(0.01f);
    for (auto _ : state)
        RunFrame(0.01f);
    CloseStage();
}
BENCHMARK(FrameOf5000ObjectsAnd300Plates)->Unit(benchmark::kMicrosecond);

/// The same without an engine.
void LoopOver5000ObjectsAnd300Texts(benchmark::State& state) {
    struct Thing {
        virtual ~Thing() = default;
        virtual void Frame() { ++steps; }
        int steps = 0;
    };
    // Each object is allocated on its own and called through a virtual function, as components
    // are.
    std::vector<std::unique_ptr<Thing>> things(Steppers);
    for (auto& thing : things)
        thing = std::make_unique<Thing>();
    std::vector<std::string> texts(Plates, "A traveller with a long name");
    const std::string_view name = texts[0];
    int changed = 0;
    for (auto _ : state) {
        for (const auto& thing : things)
            thing->Frame();
        // All texts equal the name, so each comparison goes through the full length and the sum
        // stays 0. It stands for setting a label to the text it already has.
        for (const std::string& text : texts)
            changed += text != name;
        benchmark::DoNotOptimize(changed);
    }
}
BENCHMARK(LoopOver5000ObjectsAnd300Texts)->Unit(benchmark::kMicrosecond);

} // namespace
