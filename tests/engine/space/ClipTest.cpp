/*
 * Checks how clips move a scene object. MakeDoor builds a door from template text, a test starts
 * clips on its ClipPlayer, Run lets frames pass, and then the door's x, the clip's time and the
 * calls counted by Bell are compared with worked values. The x also tells which clip leads, since
 * "far" keeps to 100 and above while the others stay between 0 and 10, and a blend of the two
 * shows as a value between. The door stands still until a test plays or shows something.
 */
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/StateAnimator.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Finds nothing, so a template or clip read with it has to be complete in its own text.
struct NoAssets : AssetSource {
    Asset* Find(std::string_view, std::string_view, Reader) override { return nullptr; }
};

/// Counts what clips call.
class Bell : public Component {
public:
    int rings = 0;
    float level = 0;
    void Ring() { ++rings; }
    static void Describe(Description& d);
};
// Makes level and Ring known by name, which is how the template text reaches them: as the curve
// "Bell.level" and as the event call "Ring".
DESCRIBE(Bell, Component, level, Ring);

class ClipTest : public testing::Test {
protected:
    /// Clips of one second that lead the door from x 0 to 10, and one that leads it from 100 to 200.
    static ClipPlayer& MakeDoor() {
        static NoAssets nothing;
        auto door = Template::Read("door", R"({
            "Bell": {},
            "StateAnimator": { "current": "once", "clips": [
                { "name": "once", "curves": [ { "at": [[0, 0, 0, 0], [1, 10, 0, 0]] } ], "events": [ { "at": 1, "call": "Ring" } ] },
                { "name": "loop", "wrap": "loop", "curves": [ { "at": [[0, 0, 0, 0], [1, 10, 0, 0]] } ],
                  "events": [ { "call": "Ring" }, { "at": 0.5, "call": "Ring" } ] },
                { "name": "swing", "wrap": "pingPong", "curves": [ { "at": [[0, 0, 0, 0], [1, 10, 0, 0]] } ], "events": [ { "at": 0.75, "call": "Ring" } ] },
                { "name": "hold", "wrap": "hold", "curves": [ { "at": [[0, 0, 0, 0], [1, 10, 0, 0]] } ], "events": [ { "at": 1, "call": "Ring" } ] },
                { "name": "far", "wrap": "loop", "curves": [ { "at": [[0, 100, 0, 0], [1, 200, 0, 0]] } ] },
                { "name": "empty" },
                { "name": "parts", "length": 2, "curves": [
                    { "on": "lid", "angles": [[0, 0, 0, 0], [1, 0, 720, 0]], "active": [[0, 0], [0.5, 1]] },
                    { "on": "frame/lid", "scale": [[0, 1, 1, 1], [1, 3, 3, 3]], "smooth": true },
                    { "on": "nobody", "scale": [[0, 1, 1, 1]] },
                    { "Bell.level": [[0, 0], [2, 8]] } ] } ] },
            "children": [ { "name": "lid", "active": false }, { "name": "frame", "children": [ { "name": "lid" } ] } ] })",
                                   nothing);
        return *Copy(*door)->Get<ClipPlayer>();
    }
    // Steps of 0.125 s have an exact binary form, so adding them up brings no rounding error, and
    // times such as 0.5 or 1 are met exactly. Other spans are rounded to the nearest frame:
    // Run(2.75) is 22 frames.
    static void Run(double seconds) {
        for (int i = 0; i < int(std::lround(seconds * 8)); ++i)
            RunFrame(0.125f);
    }
};

TEST_F(ClipTest, RulesOfPlaying) {
    using P = ClipPlayer&;
    // Each rule starts from a fresh door. The time, playing state and rings are what the named
    // clip and the door's Bell must show afterwards, and x is where the door must stand.
    const struct {
        const char* rule;
        const char* clip;
        std::function<void(P)> happens;
        float time, x;
        bool playing;
        int rings;
    } cases[] = {
        {"its first moment shows at once", "far", [](P p) { p.Play("far"); }, 0, 100, true, 0},
        {"it ends at its end and stays there", "once",
         [](P p) {
             // Without a name, Play and State take the "current" clip of the template, which is
             // "once".
             p.Play();
             Run(3);
         },
         1, 10, false, 1},
        {"a looping one runs on", "loop",
         [](P p) {
             p.Play("loop");
             // The time is not wrapped and stays 2.75, while the pose is that of 0.75. The events
             // at 0 and 0.5 ring in each round: at 0, 0.5, 1, 1.5, 2 and 2.5, which makes six.
             Run(2.75);
         },
         2.75f, 7.5f, true, 6},
        {"a swinging one comes back", "swing",
         [](P p) {
             p.Play("swing");
             // The way back begins at 1, so 1.75 shows the pose of 0.25. The event at 0.75 is
             // passed twice, at 0.75 and again at 1.25.
             Run(1.75);
         },
         1.75f, 2.5f, true, 2},
        {"a holding one keeps its pose while time runs on", "hold",
         [](P p) {
             p.Play("hold");
             Run(2.5);
         },
         2.5f, 10, true, 1},
        {"what plays already goes on", "once",
         [](P p) {
             p.Play();
             Run(0.5);
             // A second Play must not rewind: 0.5 and 0.25 add up to 0.75, where a restart would
             // give 0.25.
             p.Play();
             Run(0.25);
         },
         0.75f, 7.5f, true, 0},
        {"what has ended starts over", "once",
         [](P p) {
             p.Play();
             Run(2);
             p.Play();
             Run(0.25);
         },
         0.25f, 2.5f, true, 1},
        {"backward from its end", "once",
         [](P p) {
             p.State()->speed = -1;
             // With negative speed a rewound clip starts from its end, so the event at 1 rings at
             // the outset.
             p.Play();
             Run(0.25);
         },
         0.75f, 7.5f, true, 1},
        {"backward to its start", "once",
         [](P p) {
             p.Play();
             Run(2);
             p.State()->speed = -1;
             // Starts from the end again, so the event at 1 rings a second time.
             p.Play();
             Run(2);
         },
         0, 0, false, 2},
        {"a holding one turns round at once", "hold",
         [](P p) {
             p.Play("hold");
             Run(5);
             // The 5 seconds that have run do not have to be run back: the clip turns at its
             // length, 1, and 0.25 s later stands at 0.75. Its event does not ring again.
             p.State("hold")->speed = -1;
             Run(0.25);
         },
         0.75f, 7.5f, true, 1},
        {"from a chosen time", "once",
         [](P p) {
             p.State()->SetNormalisedTime(0.5f);
             p.Play();
             Run(0.25);
         },
         0.75f, 7.5f, true, 0},
        {"put to its end it ends there", "once",
         [](P p) {
             p.Play();
             Run(0.25);
             // Setting the time jumps over the event at 1, hence no ring.
             p.State()->time = 1;
             Run(0.25);
         },
         1, 10, false, 0},
        {"without speed it stands", "once",
         [](P p) {
             p.State()->SetNormalisedTime(0.25f);
             p.State()->speed = 0;
             p.Play();
             Run(2);
         },
         0.25f, 2.5f, true, 0},
        {"stopping rewinds and leaves the pose", "once",
         [](P p) {
             p.Play();
             Run(0.5);
             // The time goes back to 0 but the door is not moved, so x stays at 5.
             p.Stop();
             Run(1);
         },
         0, 5, false, 0},
        {"another ends it", "once",
         [](P p) {
             p.Play();
             Run(0.5);
             p.Play("far");
         },
         0, 100, false, 0},
        {"a clip that nobody knows changes nothing", "once",
         [](P p) {
             p.Play();
             // The refused name leaves "once" playing, which goes on from 0 to 0.5.
             EXPECT_FALSE(p.Play("none"));
             Run(0.5);
         },
         0.5f, 5, true, 0},
        {"one moment shows without playing", "once",
         [](P p) {
             p.Show("once", 0.5f);
             Run(1);
         },
         0.5f, 5, false, 0},
        {"switched off it keeps the pose", "once",
         [](P p) {
             p.Play();
             Run(0.5);
             // Time stands still too, yet the clip still counts as playing.
             p.SetEnabled(false);
             Run(1);
         },
         0.5f, 5, true, 0},
        {"an empty one ends", "empty",
         [](P p) {
             p.Play("empty");
             Run(0.125);
         },
         0, 0, false, 0},
        {"a state by its full name", "far",
         [](P p) {
             // The cast holds because the door's one player is the StateAnimator of its template.
             // The last argument is the starting point as a share of the clip: 0.25 and another
             // 0.25 s lead to 0.5, where x is 150.
             static_cast<StateAnimator&>(p).Play("Idle.far", 0, 0.25f);
             Run(0.25);
         },
         0.5f, 150, true, 0},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.rule);
        ClipPlayer& player = MakeDoor();
        RunFrame(0.125f);
        test.happens(player);
        EXPECT_NEAR(player.State(test.clip)->time, test.time, 0.001f);
        EXPECT_NEAR(player.Object().Position().x, test.x, 0.01f);
        EXPECT_EQ(player.Playing(test.clip), test.playing);
        EXPECT_EQ(player.Object().Get<Bell>()->rings, test.rings);
        // RunFrame moves the whole stage, so the door goes before the next rule makes its own.
        Destroy(Ref<SceneObject>(player.Object()));
    }
}

TEST_F(ClipTest, CopiesPlayOnTheirOwn) {
    ClipPlayer& door = MakeDoor();
    door.State("far")->speed = 2;
    ClipPlayer& copy = *Copy(door.Object()).Get<ClipPlayer>();
    EXPECT_EQ(copy.State("far")->speed, 2);
    copy.State("far")->speed = 3;
    copy.Add(copy.State("loop")->Clip(), "once"); // in its place
    copy.Add(copy.State("loop")->Clip(), "another");
    EXPECT_EQ(copy.Names(),
              (std::vector<std::string>{"once", "loop", "swing", "hold", "far", "empty", "parts", "another"}));
    // The wrap comes along with the new clip, in the copy alone.
    EXPECT_EQ(copy.State("once")->wrap, Clip::Loop);
    EXPECT_EQ(door.State("far")->speed, 2);
    EXPECT_EQ(door.State("once")->wrap, Clip::Once);
    EXPECT_FALSE(door.Has("another"));
}

TEST_F(ClipTest, ClipsFadeIntoEachOther) {
    ClipPlayer& player = MakeDoor();
    RunFrame(0.125f);
    const auto x = [&] { return player.Object().Position().x; };
    player.State("far")->speed = 0; // stands at 100
    player.Play("hold");
    Run(2); // stands at 10
    player.CrossFade("far", 1);
    Run(0.5);
    // Halfway through the fade both weigh the same: (10 + 100) / 2 = 55.
    EXPECT_NEAR(x(), 55, 0.01f);
    player.CrossFade("hold", 1); // turns back from where it is
    EXPECT_NEAR(x(), 55, 0.01f);
    Run(0.25);
    // The weight of "far" falls from the 0.5 it had reached, not from 1: after 0.25 s it is 0.25,
    // and 10 * 0.75 + 100 * 0.25 = 32.5.
    EXPECT_NEAR(x(), 32.5f, 0.01f);
    Run(1);
    EXPECT_NEAR(x(), 10, 0.01f);
    EXPECT_FALSE(player.Playing("far"));

    player.Play("once");
    player.Blend("far", 2); // over one that ends meanwhile, and lies below until the end
    Run(1.5);
    EXPECT_FALSE(player.Playing("once"));
    // "once" ended after 1 s but still lends its last pose, 10, to the blend; "far" has reached
    // 1.5 / 2 = 0.75 of its weight.
    EXPECT_NEAR(x(), 10 + 90 * 0.75f, 0.01f);
    Run(1);
    EXPECT_NEAR(x(), 100, 0.01f);
}

TEST_F(ClipTest, ClipsMovePartsByNameAndPath) {
    ClipPlayer& player = MakeDoor();
    SceneObject& door = player.Object();
    RunFrame(0.125f);
    // The first keys apply at once, before a frame runs. "lid" means the door's own child,
    // "frame/lid" the one below the frame, and the curve on "nobody" finds no part and does no
    // harm to the others.
    player.Play("parts");
    EXPECT_FALSE(door.Child("lid")->Active());
    Run(0.5);
    EXPECT_TRUE(door.Child("lid")->Active());
    EXPECT_NEAR(door.Child("lid")->Angles().y, 0, 0.01f); // once around
    EXPECT_NEAR(door.FindPath("frame/lid")->Scale().x, 2, 0.01f);
    // The curve rises from 0 to 8 in two seconds, so 0.5 s gives 2.
    EXPECT_NEAR(door.Get<Bell>()->level, 2, 0.01f);

    // A copy plays on by itself, and moves its own parts.
    SceneObject& copy = Copy(door);
    player.Stop();
    RunFrame(0);
    Run(0.5);
    // The copy took over the time 0.5 and is now at 1, where the curve gives 4; starting afresh it
    // would show 2, like the stopped door.
    EXPECT_NEAR(copy.Get<Bell>()->level, 4, 0.01f);
    EXPECT_NEAR(door.Get<Bell>()->level, 2, 0.01f);
}

TEST_F(ClipTest, BrokenClipsSayWhatIsWrong) {
    NoAssets nothing;
    // Beside each text stands a piece that the message must contain, so that the right cause is
    // reported and not just some failure.
    const std::pair<const char*, const char*> cases[] = {
        {R"([])", "braces"},
        {R"({ "length": -1 })", "no such time"},
        {R"({ "wrap": "always" })", "always"},
        {R"({ "curves": [ { "warmth": [[0, 1]] } ] })", "warmth"},
        {R"({ "curves": [ { "at": [] } ] })", "needs a key"},
        {R"({ "curves": [ { "at": [[0, 1]] } ] })", "3 numbers"},
        {R"({ "curves": [ { "alpha": [[1, 0], [0.5, 1]] } ] })", "not in order"},
        {R"({ "model": "none", "clip": "run" })", "run"},
    };
    for (const auto& [text, reason] : cases) {
        SCOPED_TRACE(text);
        try {
            Clip::Read("broken", text, nothing);
            ADD_FAILURE();
        } catch (const std::exception& failure) {
            EXPECT_NE(std::string(failure.what()).find(reason), std::string::npos) << failure.what();
        }
    }
}

} // namespace
