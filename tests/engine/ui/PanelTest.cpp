/*
 * Draws widgets and panels with a real renderer and reads the picture back, to check order,
 * clipping, fading and what is sent again. Helpers make patches of one colour, run a frame and
 * return the colour at a place, or run a frame and return its number of uploads. Since both run a
 * frame, each call also lets pending changes take effect, and touches asked for afterwards meet
 * the same state as the picture. The patches count how often they are filled, which shows whether
 * a widget was left alone.
 */
#include "ScreenTest.h"

#include "../draw/Shot.h"
#include "engine/content/Resources.h"
#include "engine/draw/Atlas.h"
#include "engine/space/MeshRenderer.h"
#include "engine/space/Shape.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"

using namespace engine;

namespace {

// Written as 0xRRGGBB, the form in which a shot returns its pixels.
constexpr uint32_t Red = 0xFF0000, Blue = 0x0000FF, Black = 0;

/// A square in one colour that counts how often it is asked for its corners.
class Patch : public Widget {
public:
    int fills = 0;

private:
    void Fill(std::vector<QuadVertex>& quads) override {
        ++fills;
        AddQuad(quads, Bounds(), {0, 0, 1, 1}, Tint());
    }
    // All patches share one white pixel, so the tint is shown unchanged.
    Ref<Texture> Wears() const override {
        static const std::unique_ptr<Texture> white =
            Texture::FromPixels(1, 1, 4, std::vector<uint8_t>{255, 255, 255, 255});
        return white.get();
    }
};

class PanelTest : public ScreenTest {
protected:
    // Opened once for all tests here, and as large as the fixture's screen, so that a unit is a
    // pixel in the shots as well.
    static void SetUpTestSuite() { Renderer::Open("test", 1280, 720, false); }
    static void TearDownTestSuite() { Renderer::Close(); }

    static Patch& Make(const std::string& name, const Ref<SceneObject>& parent, uint32_t color, const Vec2& at = {0, 0},
                       int side = 100) {
        SceneObject& object = Create(name, parent);
        // The place is that of the patch's middle, relative to its parent.
        object.SetPosition({at, 0});
        Patch& patch = object.Add<Patch>();
        patch.SetTint(Color::Bytes(int(color >> 16), int(color >> 8 & 255), int(color & 255)));
        patch.SetSize(side, side);
        return patch;
    }
    /// The colour that the next frame shows at a place of the screen.
    static uint32_t ColorAt(const Vec2& at) {
        Frames(1);
        return Shot("panel").At(640 + int(at.x), 360 + int(at.y));
    }
    // Counts the uploads of one fresh frame, so changes made just before are included.
    static int Uploads() {
        Frames(1);
        return Renderer::Present()->Counted().uploads;
    }
};

TEST_F(PanelTest, WhatIsSeenOnTopTakesTheTouch) {
    using Arrange = std::function<void(SceneObject & first, SceneObject & second)>;
    // The first panel is added before the second, and with equal depths the later object in the
    // tree still wins.
    const auto panels = [](SceneObject& first, SceneObject& second) {
        first.Add<Panel>();
        second.Add<Panel>();
    };
    const struct {
        const char* what;
        Arrange arrange;
        uint32_t top;
    } cases[] = {
        {"the later in the tree", [](auto&, auto&) {}, Blue},
        {"the greater widget depth", [](auto& first, auto&) { first.template Get<Patch>()->SetDepth(1); }, Red},
        {"the later panel", panels, Blue},
        {"the greater panel depth, whatever the widgets'",
         [&](auto& first, auto& second) {
             panels(first, second);
             first.template Get<Panel>()->SetDepth(1);
             // A widget's depth counts within its panel alone: 9 in a panel of depth 0 stays below
             // a panel of depth 1.
             second.template Get<Patch>()->SetDepth(9);
         },
         Red},
        {"between equal panels the smaller z",
         [&](auto& first, auto& second) {
             panels(first, second);
             // The camera looks along z, so the smaller z is nearer to it.
             first.SetPosition({0, 0, -500});
         },
         Red},
        {"a panel above the widgets around it", [](auto& first, auto&) { first.template Add<Panel>(); }, Red},
        {"the one that was moved behind the other", [](auto& first, auto&) { first.SetIndex(1); }, Red},
        {"the one that is shown", [](auto&, auto& second) { second.SetActive(false); }, Red},
        {"the one whose panel is on",
         [&](auto& first, auto& second) {
             panels(first, second);
             // A panel that is off takes its widgets with it, so the red one below appears.
             second.template Get<Panel>()->SetEnabled(false);
         },
         Red},
    };
    for (const auto& [what, arrange, top] : cases) {
        SceneObject& first = Make("first", screen, Red).Object();
        SceneObject& second = Make("second", screen, Blue).Object();
        first.Add<TouchArea>();
        second.Add<TouchArea>();
        Frames(1); // so that every change meets what was drawn before
        arrange(first, second);
        // This runs the frame that applies the arrangement, so it has to come before the question
        // for the touch.
        EXPECT_EQ(ColorAt({0, 0}), top) << what;
        const Ref<TouchArea> touched = TouchedAt({640, 360});
        ASSERT_TRUE(touched);
        EXPECT_EQ(touched->Object().Name(), top == Red ? "first" : "second") << what;
        // Both go before the next case, or they would lie above or below its patches.
        Destroy(first);
        Destroy(second);
    }
}

// The effect covers x -50 to 50 and the front patch 0 to 100. At 20 they overlap, so the colour
// there tells which is on top; at -20 and 70 just one of them is there.
TEST_F(PanelTest, AnEffectOnAScreenLiesBelowTheScreensThatCoverIt) {
    constexpr uint32_t Green = 0x00FF00;
    SceneObject& below = Create("below", screen);
    SceneObject& cover = Create("cover", screen);
    below.Add<Panel>();
    Panel& panel = cover.Add<Panel>();
    Make("back", below, Red);
    Make("front", cover, Blue, {50, 0});
    SceneObject& effect = Create("effect", below);
    effect.SetScale(100);
    // The plane lies flat by itself; this turns it to face the camera.
    effect.SetAngles({90, 0, 0});
    MeshRenderer& square = effect.Add<MeshRenderer>();
    square.shape = Shape::Body("plane");
    square.Own() = {.color = {0, 1, 0, 1}, .blend = Surface::Transparent, .lit = false, .bothSides = true};

    // The effect follows the panel it hangs below: raising the cover hides it, lowering the cover
    // brings it out.
    panel.SetDepth(1);
    EXPECT_EQ(ColorAt({-20, 0}), Green);
    EXPECT_EQ(ColorAt({20, 0}), Blue);
    panel.SetDepth(-1);
    EXPECT_EQ(ColorAt({20, 0}), Green);
    EXPECT_EQ(ColorAt({70, 0}), Blue);
}

TEST_F(PanelTest, NothingIsSentAgainWhileNothingLooksDifferent) {
    SceneObject& list = Create("list", screen);
    Panel& panel = list.Add<Panel>();
    panel.SetBaseClip({0, 0, 200, 200});
    Patch& patch = Make("row", list, Red);
    Label& label = Create("text", list).Add<Label>();
    label.SetText("text");
    // Fills and sends everything once, so that later counts hold just what the test causes.
    Frames(2);

    // Setters that get the value they already have must not mark anything as changed.
    const int fills = patch.fills;
    label.SetText("text");
    patch.SetSize(100, 100);
    patch.SetTint({1, 0, 0, 1});
    patch.Object().SetPosition({0, 0, 0});
    EXPECT_EQ(Uploads(), 0) << "equal values";

    list.SetPosition({0, 33, 0});
    // The offset undoes the move: the list goes up by 33 and its window stays where it was on the
    // screen. The vertices remain valid, as they are kept relative to the panel.
    panel.SetClipOffset({0, -33});
    EXPECT_EQ(Uploads(), 0) << "scrolling";
    EXPECT_EQ(patch.fills, fills);

    label.SetText("tex"); // no new letters for the font
    EXPECT_EQ(Uploads(), 1);
    // The new text is sent, but the patch in the same panel is not asked for its corners again.
    EXPECT_EQ(patch.fills, fills) << "only what has changed is asked again";
}

TEST_F(PanelTest, ClipRegionsNestAndMoveAndHoldTouchesToo) {
    SceneObject& outer = Create("outer", screen);
    SceneObject& inner = Create("inner", outer);
    outer.Add<Panel>().SetBaseClip({0, 0, 200, 200});
    inner.Add<Panel>().SetBaseClip({100, 0, 200, 100}); // x from 0 to 100, y from -50 to 50 remain
    // Far larger than both regions, so what is seen of it is cut by the clips alone.
    Make("big", inner, Red, {0, 0}, 600).Object().Add<TouchArea>();

    // Ties the two together: a place that shows no red may not take a touch either.
    const auto shows = [](const Vec2& at) {
        const bool seen = ColorAt(at) == Red;
        EXPECT_EQ(seen, bool(TouchedAt(Vec2(640, 360) + at)));
        return seen;
    };
    EXPECT_TRUE(shows({50, 0}));
    EXPECT_FALSE(shows({-10, 0}));
    EXPECT_FALSE(shows({110, 0}));
    EXPECT_FALSE(shows({50, 60}));

    int moves = 0;
    inner.Get<Panel>()->OnClipMoved([&](Panel&) { ++moves; });
    // Moves the inner region from x 0 to 200 to x -100 to 100, so -10 comes into view.
    inner.Get<Panel>()->SetClipOffset({-100, 0});
    EXPECT_EQ(moves, 1) << "inside the setter";
    // An equal offset is no move, so nobody is called.
    inner.Get<Panel>()->SetClipOffset({-100, 0});
    EXPECT_EQ(moves, 1);
    EXPECT_TRUE(shows({-10, 0}));
}

// The patch hangs below a panel that hangs below a widget, and its offset of -300 brings it back
// to the middle. Half of 255 is about 128, and half of that about 64.
TEST_F(PanelTest, FadingComesDownThroughWidgetsAndPanels) {
    Patch& above = Make("above", screen, Blue, {300, 0});
    SceneObject& box = Create("box", above.Object());
    Panel& panel = box.Add<Panel>();
    Patch& patch = Make("patch", box, 0xFFFFFF, {-300, 0});
    Frames(1);
    above.SetAlpha(0.5f);
    EXPECT_NEAR(ColorAt({0, 0}) & 255, 128, 2);
    panel.SetAlpha(0.5f);
    EXPECT_NEAR(ColorAt({0, 0}) & 255, 64, 2);
    EXPECT_EQ(Uploads(), 0) << "a panel fades as a whole";
    // The product of all the factors above it, 0.5 from the widget and 0.5 from the panel.
    EXPECT_FLOAT_EQ(patch.FinalAlpha(), 0.25f);
}

TEST_F(PanelTest, AWidgetGoesWithItsObjectToAnotherPanel) {
    SceneObject& one = Create("one", screen);
    SceneObject& other = Create("other", screen);
    one.Add<Panel>();
    other.Add<Panel>();
    SceneObject& group = Create("group", one);
    Make("patch", group, Red);
    EXPECT_EQ(ColorAt({0, 0}), Red);
    // The patch itself is not touched; its group moves. Switching off the old parent then proves
    // that the old panel no longer draws it.
    group.SetParent(other);
    one.SetActive(false);
    EXPECT_EQ(ColorAt({0, 0}), Red);
    // The patch belongs to the nearest panel above it, so from here on the other panel's switch no
    // longer matters.
    group.Add<Panel>();
    other.Get<Panel>()->SetEnabled(false);
    EXPECT_EQ(ColorAt({0, 0}), Red) << "a new panel takes over what stands below it";
    // Its own panel is on, but the parent is inactive, and that hides the whole branch.
    group.SetParent(one);
    EXPECT_EQ(ColorAt({0, 0}), Black);
}

TEST_F(PanelTest, SpritesShowTheirFilledPart) {
    Sprite& sprite = Create("sprite", screen).Add<Sprite>();
    sprite.SetAtlas(Resources().Load<Atlas>("theme/theme"));
    sprite.SetSprite("white");
    sprite.SetSize(100, 100);
    // At 0.3 the left filling covers x -50 to -20, so -30 is white and -10 is not. The round ones
    // start at the top: 0.3 of a turn is 108 degrees, and (40, 5) lies at about 83 degrees
    // clockwise.
    const struct {
        Sprite::FillFrom from;
        Vec2 seen, hidden; // at three tenths
    } cases[] = {
        {Sprite::Left, {-30, 0}, {-10, 0}},     {Sprite::Right, {30, 0}, {10, 0}},
        {Sprite::Bottom, {0, -30}, {0, -10}},   {Sprite::Top, {0, 30}, {0, 10}},
        {Sprite::Clockwise, {40, 5}, {-5, 40}}, {Sprite::CounterClockwise, {-40, 5}, {5, 40}},
    };
    for (const auto& [from, seen, hidden] : cases) {
        sprite.SetFillFrom(from);
        for (float amount : {0.3f, 0.8f}) {
            sprite.SetFillAmount(amount);
            Frames(1);
            const Shot shot("fill");
            int count = 0;
            // The counted square has a margin of ten pixels around the sprite, so a filling that
            // spills over is noticed too.
            for (int y = 300; y < 420; ++y)
                for (int x = 580; x < 700; ++x)
                    count += shot.At(x, y) == 0xFFFFFF;
            // The sprite has 10,000 pixels; the tolerance leaves room for slanted edges.
            EXPECT_NEAR(count, amount * 10'000, 150) << from;
            if (amount == 0.3f) {
                EXPECT_EQ(shot.At(640 + int(seen.x), 360 + int(seen.y)), 0xFFFFFFu) << from;
                EXPECT_EQ(shot.At(640 + int(hidden.x), 360 + int(hidden.y)), Black) << from;
            }
        }
    }
    // A name that the atlas lacks shows nothing, but it is kept and can be read back.
    sprite.SetSprite("there is none");
    EXPECT_EQ(ColorAt({0, 0}), Black);
    EXPECT_EQ(sprite.SpriteName(), "there is none");
}

} // namespace
