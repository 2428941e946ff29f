/*
 * Puts touches, keys and text into the input queue faster than frames take them out, and checks
 * what each frame then sees. GatherInput begins a frame: what was put before it is shown from then
 * on, and changes that cannot share a frame wait for a later one. The tests use the same input
 * state one after another, so those with touches and keys let go of what they press.
 */
#include "engine/ui/Input.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// The frames' view of one finger: a letter a frame for its phase, '-' when it is not listed.
std::string Phases(int finger, int frames) {
    std::string phases;
    for (int i = 0; i < frames; ++i) {
        GatherInput();
        auto touch = std::ranges::find(Touches(), finger, &Touch::finger);
        // The phase serves as an index, so the letters must stand in the order of the enum's
        // values.
        phases += touch == Touches().end() ? '-' : "BMRLC"[touch->phase];
    }
    return phases;
}

// Five changes of one finger come before the first frame. Both moves share a frame, from x 10 to
// 20 and y 10 to 15, while coming down and lifting each need their own. The second touch waits
// until the first was seen lifted.
TEST(InputTest, AFingerShowsOneChangeAFrameAndLosesNone) {
    PutTouch(3, {10, 10}, Touch::Began);
    PutTouch(3, {14, 10}, Touch::Moved);
    PutTouch(3, {20, 15}, Touch::Moved);
    PutTouch(3, {20, 15}, Touch::Lifted);
    PutTouch(3, {50, 50}, Touch::Began);
    PutTouch(4, {0, 0}, Touch::Lifted); // never came down
    EXPECT_EQ(Phases(3, 1), "B");
    GatherInput();
    ASSERT_EQ(Touches().size(), 1u);
    EXPECT_EQ(Touches()[0].phase, Touch::Moved);
    EXPECT_EQ(Touches()[0].movement, Vec2(10, 5)) << "moves between two frames add up";
    EXPECT_EQ(Phases(3, 4), "LBRR");
    PutTouch(3, {50, 50}, Touch::Cancelled);
    // A cancelled finger is listed for one more frame, so that whoever follows it can let go.
    EXPECT_EQ(Phases(3, 2), "C-");
}

TEST(InputTest, AKeyTappedTwiceWithinAFrameIsPressedTwice) {
    for (bool down : {true, false, true, false})
        PutKey("back", down);
    PutKey("w", true);
    std::string seen; // a press a frame: the release of the first shares the second's
    for (int frame = 0; frame < 5; ++frame) {
        GatherInput();
        EXPECT_TRUE(KeyDown("w")) << "another key waits for nothing";
        seen += KeyPressed("back") ? 'P' : KeyReleased("back") ? 'R' : '-';
        // The key counts as down in the two frames with a press and as up in the one with the
        // release.
        EXPECT_EQ(KeyDown("back"), KeyPressed("back"));
    }
    EXPECT_EQ(seen, "PPR--");
    PutKey("w", false);
    GatherInput();
    EXPECT_FALSE(KeyDown("w"));
}

TEST(InputTest, AHeldKeyRepeatsNoFasterThanTheFramesGo) {
    for (const bool asPairs : {false, true}) { // as some input methods tell of it
        int presses = 0;
        for (int frame = 0; frame < 12; ++frame) {
            // Four reports a frame for six frames make 24. Queued one by one they would go on long
            // after the release; about one press for each held frame is wanted.
            for (int repeat = 0; repeat < 4 && frame < 6; ++repeat) {
                // The very first press has no release before it.
                if (asPairs && frame + repeat > 0)
                    PutKey("backspace", false);
                PutKey("backspace", true);
            }
            if (frame == 6)
                PutKey("backspace", false);
            GatherInput();
            presses += KeyPressed("backspace");
        }
        EXPECT_LE(presses, 7);
        EXPECT_GE(presses, 6);
    }
}

// The backspace has to wait until "teh" was taken, and "xt" must not come before it; otherwise the
// wrong letter is removed, or one from an empty string.
TEST(InputTest, TypedLettersAndEditingKeysKeepTheirOrder) {
    PutText("te");
    PutText("h");
    PutKey("backspace", true);
    PutKey("backspace", false);
    PutText("xt");
    std::string text;
    for (int frame = 0; frame < 4; ++frame) {
        GatherInput();
        if (KeyPressed("backspace"))
            text.pop_back();
        text += TakeText();
        // Taking the text empties it, so a second reader in the same frame gets nothing.
        EXPECT_EQ(TakeText(), "");
    }
    EXPECT_EQ(text, "text");
}

} // namespace
