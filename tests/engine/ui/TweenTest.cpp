/*
 * Plays tweens in frames of a set length and compares what the scene shows with worked-out values.
 * The first test goes through a table: each case gets a new object at x = 7, starts its tween in
 * its own way, and six quarter-second frames are written into one string. The second starts tweens
 * of several types together and looks at their targets halfway.
 */
#include "ScreenTest.h"

#include "engine/space/MeshRenderer.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"

using namespace engine;

namespace {

/// A tween from 0 to 100 in one second; what it shows after each quarter of a second.
TEST_F(ScreenTest, TweensFollowTheirStyle) {
    struct Case {
        const char* name;
        std::function<void(TweenPosition&)> begins;
        // Whole x after each of six frames, fraction cut off; "!" marks the frame in which the
        // tween reported its end.
        const char* shows;
    };
    const Case cases[] = {
        {"off until played", [](TweenPosition&) {}, "7 7 7 7 7 7"},
        {"once", [](TweenPosition& t) { t.PlayForward(); }, "25 50 75 100! 100 100"},
        {"loop",
         [](TweenPosition& t) {
             t.style = Tween::Style::Loop;
             t.PlayForward();
         },
         "25 50 75 0 25 50"},
        {"back and forth",
         [](TweenPosition& t) {
             t.style = Tween::Style::PingPong;
             t.PlayForward();
         },
         "25 50 75 100 75 50"},
        {"after a delay",
         [](TweenPosition& t) {
             // The first frame still lies within the delay and leaves the object at 7; at 0.5 s
             // the tween takes over with 0.
             t.delay = 0.5f;
             t.PlayForward();
         },
         "7 0 25 50 75 100!"},
        {"backward from the beginning starts at the end", [](TweenPosition& t) { t.PlayReverse(); }, "75 50 25 0! 0 0"},
        {"forward from the end starts over",
         [](TweenPosition& t) {
             t.PlayForward();
             RunFrame(0.3f);
             RunFrame(0.3f);
             RunFrame(0.3f);
             RunFrame(0.3f);
             t.PlayForward();
         },
         "25 50 75 100! 100 100"},
        {"the other way from where it is",
         [](TweenPosition& t) {
             t.PlayForward();
             RunFrame(0.25f);
             RunFrame(0.25f);
             t.Toggle();
         },
         "25 0! 0 0 0 0"},
        {"a new duration makes no jump",
         [](TweenPosition& t) {
             // From halfway, at 50, a quarter of a second is now an eighth of the way: 62.5, 75,
             // 87.5, 100.
             t.PlayForward();
             RunFrame(0.25f);
             RunFrame(0.25f);
             t.duration = 2;
         },
         "62 75 87 100! 100 100"},
        {"reset while it plays",
         [](TweenPosition& t) {
             t.PlayForward();
             RunFrame(0.25f);
             t.Reset();
         },
         "25 50 75 100! 100 100"},
        {"no duration ends at once",
         [](TweenPosition& t) {
             t.duration = 0;
             t.PlayForward();
         },
         "100! 100 100 100 100 100"},
        {"eased",
         [](TweenPosition& t) {
             // The share of time is squared: 0.25 gives 6.25 and 0.75 gives 56.25.
             t.curve = Tween::Curve::EaseIn;
             t.PlayForward();
         },
         "6 25 56 100! 100 100"},
    };
    for (const Case& each : cases) {
        SceneObject& object = Create("Moved", screen);
        object.SetPosition({7, 0, 0});
        TweenPosition& tween = object.Add<TweenPosition>();
        tween.to = {100, 0, 0};
        each.begins(tween);
        bool finished = false;
        // Added after the case has begun its tween, so an end reached in there leaves no mark.
        tween.finished.Add([&] { finished = true; });
        std::string shows;
        for (int i = 0; i < 6; ++i) {
            RunFrame(0.25f);
            shows += (shows.empty() ? "" : " ") + std::to_string(int(object.Position().x)) +
                     (std::exchange(finished, false) ? "!" : "");
        }
        EXPECT_EQ(shows, each.shows) << each.name;
        Destroy(object);
    }
}

TEST_F(ScreenTest, TweensLeadWhatTheirNamesSay) {
    SceneObject& object = Create("All", screen);
    Sprite& sprite = object.Add<Sprite>();
    // The duration stays at its default, and two quarter-second frames are expected to lead
    // halfway.
    const auto half = [&]<class T>(T& tween, auto from, auto to) {
        tween.from = from;
        tween.to = to;
        tween.PlayForward();
    };
    // This tween and the next both lead the sprite's tint. This one has alpha 0 at both ends, so
    // the expected 0.5 has to come from TweenAlpha.
    half(object.Add<TweenColor>(), Color{0, 0, 0, 0}, Color{1, 0.5f, 0, 0});
    half(object.Add<TweenAlpha>(), 0.f, 1.f);
    half(object.Add<TweenFill>(), 1.f, 0.f);
    half(object.Add<TweenScale>(), Vec3(1), Vec3(3));
    half(object.Add<TweenRotation>(), Vec3(0), Vec3(0, 0, 180));
    half(object.Add<TweenSize>(), Vec2(100), Vec2(300, 50));
    // What TweenAlpha leads depends on the object it sits on: a sprite above, a panel here, a mesh
    // renderer below.
    half(screen->Add<TweenAlpha>(), 1.f, 0.f);
    SceneObject& cloud = Create("Cloud");
    MeshRenderer& visual = cloud.Add<MeshRenderer>();
    half(cloud.Add<TweenAlpha>(), 0.f, 1.f);
    RunFrame(0.25f);
    RunFrame(0.25f);
    EXPECT_EQ(sprite.Tint(), (Color{0.5f, 0.25f, 0, 0.5f}));
    EXPECT_EQ(sprite.FillAmount(), 0.5f);
    EXPECT_EQ(object.Scale(), Vec3(2));
    EXPECT_NEAR(object.Angles().z, 90, 0.01f);
    EXPECT_EQ(sprite.Width(), 200);
    EXPECT_EQ(sprite.Height(), 75);
    EXPECT_EQ(screen->Get<Panel>()->Alpha(), 0.5f);
    EXPECT_EQ(visual.color.a, 0.5f);
}

} // namespace
