/*
 * Measures drawing a full screen of quads, and beside it a picture with nothing in it. BusyScreen
 * builds its quads once, in the order in which they are drawn, and splits them into two runs
 * because icons and letters come from different textures. Only Draw is repeated in the loop, so
 * laying out the text is not in the time.
 */
#include "engine/base/Encoding.h"
#include "engine/draw/Font.h"
#include "engine/draw/Renderer.h"

#include <benchmark/benchmark.h>
#include <glm/gtc/matrix_transform.hpp>

using namespace engine;

namespace {

constexpr int Width = 1280, Height = 720;

// The corners go round the quad: from (0, 0) to (2, 1) they are (0, 0), (0, 1), (2, 1) and (2, 0).
// Texture corners are paired the same way, so swapping the v values of uvLow and uvHigh turns the
// picture upside down.
void AddQuad(std::vector<QuadVertex>& quads, Vec2 low, Vec2 high, Vec2 uvLow, Vec2 uvHigh, uint32_t color) {
    quads.insert(quads.end(), {{{low, 0}, uvLow, color},
                               {{low.x, high.y, 0}, {uvLow.x, uvHigh.y}, color},
                               {{high, 0}, uvHigh, color},
                               {{high.x, low.y, 0}, {uvHigh.x, uvLow.y}, color}});
}

/// A full screen: a background, 20 rows of panels, and on them 140 icons and 139 labels.
struct BusyScreen {
    std::unique_ptr<Texture> atlas = Texture::FromPixels(512, 512, 4, std::vector<uint8_t>(512 * 512 * 4, 200));
    QuadBuffer quads;
    struct Run {
        int first, count;
        bool text;
    };
    std::vector<Run> runs;

    BusyScreen() {
        std::vector<QuadVertex>& all = quads.Change();
        AddQuad(all, {0, 0}, {Width, Height}, {0, 1}, {1, 0}, 0xFF604030);
        for (int row = 0; row < 20; ++row)
            AddQuad(all, {10, row * 36}, {Width - 10, row * 36 + 34}, {0, 1}, {1, 0}, 0xC0FFFFFF);
        for (int i = 0; i < 140; ++i) {
            // Seven to a row by whole-number division: icon 8 is in column 1 of row 1, with its
            // corner at (198, 38).
            Vec2 corner(20 + i % 7 * 178, i / 7 * 36 + 2);
            AddQuad(all, corner, corner + Vec2(30), {0.1f, 0.2f}, {0.2f, 0.1f}, 0xFFFFFFFF);
        }
        // Closed before any letter is added, so it holds 1 + 20 + 140 = 161 quads, and the run of
        // letters starts at quad 161.
        runs = {{0, quads.Quads(), false}};
        Font& font = Font::Present();
        for (int i = 0; i < 139; ++i) {
            Vec2 pen(55 + i % 7 * 178, i / 7 * 36 + 12);
            for (char32_t letter : Codepoints("Iron sword " + std::to_string(i) + " 강철 검")) {
                const Glyph& glyph = font.Picture(letter, 18);
                // Glyph boxes and advances are in units of the font size, so both are multiplied
                // by 18.
                AddQuad(all, pen + glyph.low * 18.f, pen + glyph.high * 18.f, glyph.uvLow, glyph.uvHigh, 0xFFFFFFFF);
                pen.x += font.Advance(letter) * 18;
            }
        }
        runs.push_back({runs[0].count, quads.Quads() - runs[0].count, true});
    }

    void Draw(Renderer& renderer) {
        renderer.BeginPicture({});
        // One unit is one pixel, and the quads' depth of 0 lies between the near and far planes.
        renderer.BeginView(Mat4(1), glm::orthoLH_ZO(0.f, float(Width), 0.f, float(Height), -1.f, 1.f), {0, 0, 1, 1},
                           {});
        std::vector<ClipRegion> clips{{Mat4(1), {Width / 2, Height / 2}, {Width - 40, Height - 40}, {4, 4}}};
        for (const Run& run : runs)
            renderer.DrawQuads(quads, run.first, run.count, run.text ? Font::Present().Page() : Ref<Texture>(*atlas),
                               Mat4(1), clips);
        renderer.EndPicture();
    }
};

void ScreenOf300Widgets(benchmark::State& state) {
    Renderer::Open("bench", Width, Height, false);
    {
        // The inner block destroys the screen's texture and buffer while the renderer is still
        // open.
        BusyScreen screen;
        for (auto _ : state)
            screen.Draw(*Renderer::Present());
    }
    Renderer::Close();
}
// Wall time is used, and the processor time of the whole process, so that work on other threads
// counts too.
BENCHMARK(ScreenOf300Widgets)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

/// What the driver alone takes to fill the picture once.
void ScreenOfOneColor(benchmark::State& state) {
    Renderer::Open("bench", Width, Height, false);
    for (auto _ : state) {
        Renderer::Present()->BeginPicture({});
        Renderer::Present()->EndPicture();
    }
    Renderer::Close();
}
BENCHMARK(ScreenOfOneColor)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
