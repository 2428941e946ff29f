/*
 * Plays fingers and a mouse over buttons, toggles and a slider and checks which of them hear of
 * it, and when. Handlers write what happens into one string, which a test clears before it acts
 * and then compares with the order it expects. Much turns on timing: a click is withheld from what
 * has just appeared under a hammering finger, so frames are counted from press to press, and tests
 * rest until earlier presses no longer matter.
 */
#include "ScreenTest.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/AnswersClick.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Toggle.h"

using namespace engine;

namespace {

std::string record; // what happened, in order

void Note(const std::string& what) {
    // One space between notes and none at the ends, as CountClicks splits them there; names must
    // hold no space.
    record += record.empty() ? what : " " + what;
}

/// Two buttons side by side, 100 wide, at -100 and 100, that write down what happens to them.
class TouchTest : public ScreenTest {
protected:
    // Places in a picture of 1280 by 720, as Put and TapWith take them. Tap counts from the middle
    // instead: Left is 640 - 100, where Tap says -100.
    static constexpr Vec2 Left{540, 360}, Right{740, 360}, Away{640, 600};

    void SetUp() override {
        ScreenTest::SetUp();
        record.clear();
        left = MakeButton("left", {-100, 0});
        right = MakeButton("right", {100, 0});
    }

    Ref<SceneObject> MakeButton(const std::string& name, const Vec2& at) {
        SceneObject& object = Create(name, screen);
        object.SetPosition({at, 0});
        TouchArea& area = object.Add<TouchArea>();
        area.SetSize({100, 100});
        // The sender is asked for when the event comes, so one handler without captures serves
        // each button. The area tells of press and release, the button of the click.
        area.pressed.Add([] { Note(EventSender()->Name() + ".press"); });
        area.released.Add([] { Note(EventSender()->Name() + ".release"); });
        object.Add<Button>().clicked.Add([] { Note(EventSender()->Name() + ".click"); });
        return object;
    }
    // Each event gets a frame of its own, so TapWith takes two; the waits in the tests are
    // reckoned with that.
    static void Put(int finger, const Vec2& place, Touch::Phase phase) {
        PutTouch(finger, place, phase);
        Frames(1);
    }
    static void TapWith(int finger, const Vec2& place) {
        Put(finger, place, Touch::Began);
        Put(finger, place, Touch::Lifted);
    }
    /// Of one button, or of all.
    static int CountClicks(const std::string& of = "") {
        return int(std::ranges::count_if(Split(record, ' '),
                                         [&](const std::string& note) { return note.ends_with(of + ".click"); }));
    }

    Ref<SceneObject> left, right;
};

TEST_F(TouchTest, PressReleaseAndClickReachWhomTheyShould) {
    const auto tap = std::bind_front(TapWith, 0);
    const auto cover = [&](int width) {
        SceneObject& object = Create("cover", screen);
        object.Add<TouchArea>().SetSize({width, 200});
        return Ref<SceneObject>(object);
    };
    const struct {
        const char* what;
        std::function<void()> happens;
        const char* events;
    } cases[] = {
        {"a tap", [&] { tap(Left); }, "left.press left.release left.click"},
        {"beside everything", [&] { tap(Away); }, ""},
        {"lifted on another button",
         [&] {
             Put(0, Left, Touch::Began);
             Put(0, Right, Touch::Moved);
             Put(0, Right, Touch::Lifted);
         },
         "left.press left.release"},
        {"two fingers",
         [&] {
             Put(0, Left, Touch::Began);
             Put(1, Right, Touch::Began);
             Put(0, Left, Touch::Lifted);
             Put(1, Right, Touch::Lifted);
         },
         "left.press right.press left.release left.click right.release right.click"},
        {"taken away by the system",
         [&] {
             Put(0, Left, Touch::Began);
             Put(0, Left, Touch::Cancelled);
         },
         "left.press left.release"},
        {"a long press that was used up",
         [&] {
             Put(0, Left, Touch::Began);
             UseUpPress(*left);
             Put(0, Left, Touch::Lifted);
             tap(Left);
         },
         "left.press left.release left.press left.release left.click"},
        {"switched off",
         [&] {
             left->Get<Button>()->SetEnabled(false);
             tap(Left);
             left->Get<Button>()->SetEnabled(true);
         },
         "left.press left.release"},
        {"hidden while it is held",
         [&] {
             Put(0, Left, Touch::Began);
             left->SetActive(false);
             Put(0, Left, Touch::Lifted);
             left->SetActive(true);
         },
         "left.press left.release"},
        {"under a cover that ends at the other button",
         [&] {
             // It reaches from -115 to 115. The first tap, at -90, falls on it and is noted by
             // nobody; the second, at 130, is beside it and still on the right button, which ends
             // at 150.
             Ref<SceneObject> over = cover(230);
             tap(Left + Vec2(10, 0));
             tap(Right + Vec2(30, 0));
             Destroy(over);
         },
         "right.press right.release right.click"},
        {"a drag that something above the button takes",
         [&] {
             // Five units are too few for a drag. At 30 the whole way from the start is reported,
             // not the 25 since the last move, then 1 more, and the button loses its click.
             screen->Add<TouchArea>().dragged = [](const Vec2& way) { Note(std::to_string(std::lround(way.x))); };
             Put(0, Left, Touch::Began);
             Put(0, Left + Vec2(5, 0), Touch::Moved);
             Put(0, Left + Vec2(30, 0), Touch::Moved);
             Put(0, Left + Vec2(31, 0), Touch::Lifted);
             Destroy(Ref<Component>(screen->Get<TouchArea>()));
         },
         "left.press 30 1 left.release"},
        {"its press destroys its screen",
         [&] {
             // Has to stay the last case, since both buttons go with the screen: the release and
             // the tap on the right find nobody.
             left->Get<TouchArea>()->pressed.Add([&] { Destroy(screen); });
             tap(Left);
             tap(Right);
         },
         "left.press"},
    };
    for (const auto& [what, happens, events] : cases) {
        record.clear();
        happens();
        EXPECT_EQ(record, events) << what;
    }
}

TEST_F(TouchTest, QuickPressesAreMeantForWhatTheFirstOfThemHasHit) {
    const auto clicks = [](const Vec2& place, int presses) {
        record.clear();
        // Seven frames from one press to the next: two for the tap and five of waiting.
        for (; presses > 0; --presses) {
            TapWith(0, place);
            Frames(5);
        }
        return CountClicks();
    };
    const auto rest = [] { Frames(15); };
    EXPECT_EQ(clicks(Left, 2), 2);
    EXPECT_EQ(clicks(Right, 1), 1) << "elsewhere";
    EXPECT_EQ(clicks(Left, 1), 1);
    // It covers -50 to 50, so the taps at -55, -45 and -55 cross the border between two buttons.
    // Each must click, though they come quickly and change their target.
    MakeButton("neighbour", {0, 0});
    EXPECT_EQ(clicks(Left + Vec2(45, 0), 1) + clicks(Left + Vec2(55, 0), 1) + clicks(Left + Vec2(45, 0), 1), 3)
        << "close to each other, as the keys of a pad";
    rest();
    EXPECT_EQ(clicks(Left, 1), 1);
    const Ref<SceneObject> cover = MakeButton("cover", {-100, 0});
    EXPECT_EQ(clicks(Left, 5), 0) << "it has just appeared";
    EXPECT_EQ(record.substr(0, 26), "cover.press cover.release ") << "but it may be dragged";
    rest();
    EXPECT_EQ(clicks(Left, 2), 2);
    Destroy(cover);
    EXPECT_EQ(clicks(Left, 5), 0) << "it has just come out";
    rest();
    left->Get<Button>()->clicked.Add([] { EndQuickPresses(PlaceOfClick()); });
    EXPECT_EQ(clicks(Left, 5), 1) << "it may stand for something else now";
    rest();
    EXPECT_EQ(clicks(Left, 1), 1);
}

TEST_F(TouchTest, WhatHasJustAppearedTakesNoDoubleTap) {
    const struct {
        const char* what;
        bool unasked;
        int presses, frames; // from one to the next
        int clicks;
        Vec2 before = Left;
    } cases[] = {
        {"two to five quick ones", false, 4, 7, 0},
        {"steady ones", false, 2, 11, 2},
        {"who goes on for a second means it", false, 7, 7, 2},
        {"of others, while he hammers on", true, 20, 7, 0},
        {"of others, while he taps steadily", true, 5, 15, 0},
        {"of others, after a rest", true, 1, 24, 1},
        {"of others, by a finger that was beside it", true, 3, 7, 0, Left + Vec2(-70, 0)},
    };
    for (const bool withThumb : {false, true})
        for (const auto& [what, unasked, presses, frames, clicks, before] : cases) {
            Frames(30);
            TapWith(0, before);
            const Ref<SceneObject> cover = MakeButton("cover", {-100, 0});
            // What comes unasked waits for a real rest: twenty presses 7 frames apart never click
            // it, where seven are enough otherwise, but a single one after 24 frames does.
            cover->Get<TouchArea>()->unasked = unasked;
            record.clear();
            for (int press = 0; press < presses; ++press) {
                // Four frames are left out: two for the thumb's tap, or the idling in its stead,
                // and two for the tap below. So presses are as far apart as the table says, with
                // the thumb and without.
                Frames(frames - 4);
                if (withThumb)
                    TapWith(1, Right);
                else
                    Frames(2);
                TapWith(0, before == Left ? Left : Left + Vec2(-45, 0));
            }
            EXPECT_EQ(CountClicks("cover"), clicks) << what << (withThumb ? ", and another finger taps elsewhere" : "");
            Destroy(cover);
        }
}

TEST_F(TouchTest, WhatOthersAskTakesNoPressThatHasBegun) {
    for (const bool unasked : {false, true}) {
        Frames(30);
        record.clear();
        Put(0, Left, Touch::Began);
        const Ref<SceneObject> cover = MakeButton("cover", {-100, 0});
        cover->Get<TouchArea>()->unasked = unasked;
        Put(0, Left, Touch::Lifted);
        // The button under an unasked cover keeps its click, which makes 1; under one that was
        // asked for it gets 0. The cover has seen no press begin and does not click either way.
        EXPECT_EQ(CountClicks("left"), int(unasked));
        EXPECT_EQ(CountClicks("cover"), 0);
        Destroy(cover);
    }
}

/// The keys of the play screen act at once, so none may take the tap too many that was meant for a window.
TEST_F(TouchTest, WhatAWindowUncoversWaitsForAFingerThatHasRested) {
    const auto appear = [&](const std::string& name, int depth) {
        SceneObject& object = Create(name, screen);
        object.SetPosition({-100, 0, 0});
        // From -200 to 0, so it hides the left button and leaves the right one, which begins at
        // 50, free for the last tap.
        object.Add<TouchArea>().SetSize({200, 200});
        object.Add<Panel>().SetDepth(depth);
        return Ref<SceneObject>(object);
    };
    const struct {
        const char* what;
        int closes, presses; // frames from the press to the closing, and from there to the next press
        bool waits;          // that one and what lies below it are covered for a moment
        int clicks;
        int later = 0; // presses in vain before
    } cases[] = {
        {"three a second", 0, 11, false, 0},
        {"two a second", 0, 15, false, 0},
        {"after a rest", 0, 24, false, 1},
        {"it closes late", 40, 15, false, 0},
        {"it closes late, and he has hit the sign of waiting, too", 40, 15, true, 0},
        {"after a rest since then", 40, 24, true, 1},
        {"who goes on for a second means it", 0, 11, false, 1, 3},
    };
    for (const auto& [what, closes, presses, waits, clicks, later] : cases) {
        const Ref<SceneObject> window = appear("window", 20);
        window->Add<Button>();
        Frames(30);
        TapWith(0, Left);
        if (waits) {
            const Ref<SceneObject> sign = appear("sign", 200);
            Frames(10);
            TapWith(0, Left);
            Destroy(sign);
        }
        Frames(closes);
        window->SetActive(false);
        record.clear();
        // Runs later + 1 times. With later = 3, the first three presses must leave no click, as
        // the check at the head of each round sees, and the fourth makes one.
        for (int press = 0; press <= later; ++press) {
            EXPECT_EQ(CountClicks(), 0) << what;
            Frames(presses - 2);
            TapWith(0, Left);
        }
        EXPECT_EQ(CountClicks("left"), clicks) << what;
        TapWith(0, Right);
        EXPECT_EQ(CountClicks("right"), 1) << what << ", elsewhere";
    }

    const Ref<SceneObject> window = appear("window", 20);
    window->Add<Button>();
    Frames(30);
    TapWith(0, Left);
    // Here a tap on the right closes the window, and the one on the left follows without a wait.
    // It counts, although what it hits has just come out.
    right->Get<Button>()->clicked.Add([&] { window->SetActive(false); });
    Frames(30);
    TapWith(0, Right);
    record.clear();
    TapWith(1, Left);
    EXPECT_EQ(CountClicks("left"), 1) << "who closes it by another press knows what comes out";
}

/// The answer to what was pressed comes late, and changes what lies there.
TEST_F(TouchTest, QuickPressesMayEndLongAfterThePress) {
    Tap({-100, 0});
    Frames(60);
    // The last press there is more than 60 frames old, and still a tap three frames on makes no
    // click; one after 15 frames of rest does.
    EndQuickPresses(Left);
    record.clear();
    Frames(3);
    Tap({-100, 0});
    EXPECT_EQ(record, "left.press left.release");
    Frames(15);
    Tap({-100, 0});
    EXPECT_EQ(record, "left.press left.release left.press left.release left.click");
}

/// He hammers until he sees something happen, and a little longer.
TEST_F(TouchTest, WhoHammersUntilTheAnswerPressesOnce) {
    left->Get<Button>()->clicked.Add([] { EndQuickPresses(PlaceOfClick()); });
    record.clear();
    for (int tap = 0; tap < 10; ++tap) {
        // The answer comes while he still taps and ends the quick presses anew, so the seventh to
        // tenth tap give no second click.
        if (tap == 6)
            EndQuickPresses(Left); // after 1.2 seconds
        Tap({-100, 0});
        Frames(4);
    }
    // "left.release " has 13 letters, so the right side is where the first click stands and the
    // left side where the last one does: equal means just one. With no click at all the left side
    // is npos and the two differ.
    EXPECT_EQ(record.rfind("left.click"), record.find("left.release left.click") + 13) << record;
}

TEST_F(TouchTest, EveryPictureShowsAllOfTheDesign) {
    for (const Vec2& size : {Vec2(1280, 720), Vec2(2400, 1080), Vec2(600, 1000)}) {
        SetScreenSize(size);
        Frames(1);
        for (const Vec2& corner : {Vec2(-640, -360), Vec2(640, 360)}) {
            // A hundredth inside the corner of the 1280 by 720 design, at 633.6 and 356.4, as the
            // border itself could fall just outside the picture.
            left->SetPosition({corner * 0.99f, 0});
            const Vec2 seen(Camera::ForLayer(0)->WorldToScreen(left->WorldPosition()));
            EXPECT_TRUE(seen.x >= 0 && seen.y >= 0 && seen.x < size.x && seen.y < size.y) << size.x;
            EXPECT_TRUE(TouchedAt(seen)) << size.x;
        }
    }
}

TEST_F(TouchTest, AClickMayDestroyItsScreenAndOthersStillHear) {
    // Set puts this in place of the handler from MakeButton, so no left.click is noted.
    left->Get<Button>()->clicked.Set([&] {
        Destroy(screen);
        Note("destroyed");
    });
    // Throws between two others: the last must run all the same, and finds no sender, as the
    // object is gone.
    left->Get<Button>()->clicked.Add([] { throw Failure("a broken handler"); });
    left->Get<Button>()->clicked.Add([] { Note(EventSender() ? "sender" : "none"); });
    Tap({-100, 0});
    EXPECT_EQ(record, "left.press left.release destroyed none");
    EXPECT_FALSE(left);
}

TEST_F(TouchTest, AButtonShowsItsState) {
    const auto face = [&] { return left->Get<Widget>()->Tint().r; };
    left->Add<Sprite>();
    left->Get<Button>()->SetStateTint(Button::Hovered, {0.5f, 1, 1, 1});
    const auto move = [](const Vec2& place) {
        PutMouse(place);
        Frames(1);
    };
    move(Away);
    move(Left);
    EXPECT_EQ(face(), 0.5f);
    move(Away);
    EXPECT_EQ(face(), 1);
    Put(0, Left, Touch::Began);
    EXPECT_EQ(face(), 0.75f);
    // Changed in the middle of the press: going back to the tint of rest must not bring back the
    // old alpha.
    left->Get<Widget>()->SetAlpha(0.5f);
    Put(0, Left, Touch::Lifted);
    Frames(1);
    EXPECT_EQ(face(), 1) << "a finger leaves nothing behind, whatever fades meanwhile";
    EXPECT_EQ(left->Get<Widget>()->Alpha(), 0.5f);
}

TEST_F(TouchTest, OfAGroupOfTogglesOneIsOn) {
    std::vector<Ref<Toggle>> toggles;
    for (int i = 0; i < 3; ++i) {
        SceneObject& object = Create(std::to_string(i), screen);
        object.SetPosition({float(i) * 100, 200, 0});
        object.Add<TouchArea>().SetSize({50, 50});
        object.Get<TouchArea>()->clicked.Add([] { Note("click" + EventSender()->Name()); });
        toggles.push_back(object.Add<Toggle>());
        // The first two share group 1; the last has 0 and stands alone, so a second tap turns it
        // off.
        toggles[i]->SetGroup(i < 2 ? 1 : 0);
        toggles[i]->changed.Add([i, toggle = toggles[i]] { Note(std::to_string(i) + (toggle->On() ? "on" : "off")); });
    }
    // Switching on twice is noted once. Toggle 1 turns toggle 0 off before it tells of itself, and
    // a tap on it while it is on leaves it on, so only click1 follows.
    toggles[0]->SetOn(true);
    toggles[0]->SetOn(true);
    toggles[1]->SetOn(true);
    Tap({100, 200});
    Tap({200, 200});
    Tap({200, 200});
    EXPECT_EQ(record, "0on 0off 1on click1 2on click2 2off click2");
}

TEST_F(TouchTest, ASwitchedOffButtonLooksSoWhoeverSwitchesIt) {
    const Ref<Sprite> face = left->Add<Sprite>();
    const Ref<Component> button = left->Get<Button>();
    button->SetEnabled(false);
    EXPECT_LT(face->Tint().r, 1);
    button->SetEnabled(true);
    EXPECT_EQ(face->Tint(), Color());
}

TEST_F(TouchTest, ASliderFollowsTheFingerAndMayBeHeldBackByItsHandler) {
    SceneObject& object = Create("slider", screen);
    Sprite& bar = Create("foreground", object).Add<Sprite>();
    bar.SetSize(200, 20);
    bar.Object().SetPosition({0, 200, 0});
    object.Add<TouchArea>().SetSize({200, 500});
    Slider& slider = object.Add<Slider>();
    slider.SetForeground(bar);
    int changes = 0;
    slider.changed.Add([&] {
        ++changes;
        slider.SetValue(std::clamp(slider.Value(), 0.1f, 0.9f));
    });

    // The bar runs from -100 to 100: the finger comes down at a quarter and moves to half, which
    // makes two changes. The handler sets the value again each time, but within 0.1 to 0.9 that
    // changes nothing.
    Drag({-50, 200}, {50, 0}, 1);
    EXPECT_NEAR(slider.Value(), 0.5f, 0.001f);
    EXPECT_EQ(changes, 2);
    slider.SetValue(0);
    EXPECT_EQ(slider.Value(), 0.1f);
    EXPECT_EQ(bar.FillAmount(), 0.1f);
    EXPECT_EQ(changes, 3);
    // With the handler gone no clamp hides the result: what is not a number becomes 0.
    slider.changed.Clear();
    slider.SetValue(0.f / 0.f);
    EXPECT_EQ(slider.Value(), 0);
}

} // namespace
