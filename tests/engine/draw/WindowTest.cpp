/*
 * Pushes made-up SDL events and checks what the engine's input makes of them: keys, typed text,
 * touches and the clipboard. An event waits in SDL's queue until Frame pumps it into the input and
 * gathers it; only then do KeyPressed, TakeText or Touches tell of it. Each test opens a window of
 * its own and closes it again, with typing stopped in between.
 */
#include "engine/draw/Window.h"

#include "engine/draw/Renderer.h"
#include "engine/ui/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

class WindowTest : public testing::Test {
protected:
    void SetUp() override {
        Renderer::Open("test", 200, 100, false);
        // Uses up what the opening of the window has put into the queue, before a test adds its
        // own events.
        Frame();
    }
    // Some tests have closed the renderer already, so stopping, pumping and closing must all bear
    // being called without a window.
    void TearDown() override {
        StopTyping();
        Frame();
        Renderer::Close();
    }

    // The order matters: gathering first would show an event only one frame later.
    static void Frame() {
        PumpWindow();
        GatherInput();
    }
    // The key is the letter that the layout gives and the place is where it lies on the keyboard.
    // Modifiers travel with the event itself, so no test has to hold down Ctrl.
    static void Key(uint32_t type, SDL_Keycode key, SDL_Scancode place, int modifiers = 0) {
        SDL_Event event{.type = type};
        event.key.keysym = {place, key, uint16_t(modifiers), 0};
        SDL_PushEvent(&event);
    }
    // Both events fall into one frame, and the key must count as pressed nevertheless.
    static void Press(SDL_Keycode key, SDL_Scancode place, int modifiers = 0) {
        for (uint32_t type : {SDL_KEYDOWN, SDL_KEYUP})
            Key(type, key, place, modifiers);
    }
    // SDL gives places as shares of the window from 0 to 1, counted from the top left.
    static void Finger(uint32_t type, SDL_FingerID id, float x, float y) {
        SDL_Event event{.type = type};
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        SDL_PushEvent(&event);
    }
    static void Button(uint32_t type) {
        SDL_Event event{.type = type};
        event.button.button = SDL_BUTTON_LEFT;
        SDL_PushEvent(&event);
    }
    static void Focus(SDL_WindowEventID change) {
        SDL_Event event{.type = SDL_WINDOWEVENT};
        event.window.event = change;
        SDL_PushEvent(&event);
    }
    static void Compose(const char* text, int caret) {
        SDL_Event event{.type = SDL_TEXTEDITING};
        // The event holds a fixed array, and longer text would be cut off to fit it.
        SDL_strlcpy(event.edit.text, text, sizeof event.edit.text);
        event.edit.start = caret;
        SDL_PushEvent(&event);
    }
    static void Type(const char* text) {
        SDL_Event event{.type = SDL_TEXTINPUT};
        SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        SDL_PushEvent(&event);
    }
};

constexpr SDL_Keycode Cyrillic = 0x444; // on the key of the Latin A

TEST_F(WindowTest, KeysGoByTheirPlacesAndShortcutsByTheirLetters) {
    // The layout calls this key Z, but it lies where W does, and without a text the place decides.
    Press(SDLK_z, SDL_SCANCODE_W); // on a French keyboard
    Press(Cyrillic, SDL_SCANCODE_A);
    Press(SDLK_ESCAPE, SDL_SCANCODE_ESCAPE);
    Key(SDL_KEYDOWN, SDLK_q, SDL_SCANCODE_S);
    Frame();
    EXPECT_TRUE(KeyPressed("w") && KeyPressed("a") && KeyPressed("back") && KeyDown("s"));
    Frame();

    StartTyping({10, 10, 90, 30});
    // The reverse of the above: while typing, a shortcut goes by its letter, so A counts although
    // it lies at the place of Q.
    Press(SDLK_a, SDL_SCANCODE_Q, KMOD_LCTRL);
    // The key went down as "s" by its place before typing began. Its release must find that same
    // key; going by the letter would release "q" and leave "s" held for good.
    Key(SDL_KEYUP, SDLK_q, SDL_SCANCODE_S);
    Frame();
    EXPECT_TRUE(KeyPressed("a"));
    EXPECT_FALSE(KeyDown("s")) << "a key that has been held since before";
}

TEST_F(WindowTest, ShortcutsWriteNothing) {
    StartTyping({10, 10, 90, 30});
    // The text comes between the key's two events, and one frame gathers all three. Each call
    // takes its text, so nothing is left over for the next one.
    const auto typed = [](int modifiers) {
        Key(SDL_KEYDOWN, Cyrillic, SDL_SCANCODE_A, modifiers);
        Type("ф");
        Key(SDL_KEYUP, Cyrillic, SDL_SCANCODE_A, modifiers);
        Frame();
        return TakeText();
    };
    EXPECT_EQ(typed(KMOD_LCTRL), "");
    // Without a Latin letter to go by, the shortcut falls back on the key's place.
    EXPECT_TRUE(KeyPressed("a"));
    EXPECT_EQ(typed(0), "ф");
    EXPECT_EQ(typed(KMOD_LCTRL | KMOD_RALT), "ф") << "AltGr, as some systems tell of it";
    // With a syllable under way the text is the input method's, so it must be kept although Ctrl
    // is held.
    Compose("하", 1);
    EXPECT_EQ(typed(KMOD_LCTRL), "ф") << "an input method finishes its syllable";
}

TEST_F(WindowTest, WhileATextIsTypedItsKeysAreNoKeys) {
    StartTyping({10, 10, 90, 30});
    Press(SDLK_w, SDL_SCANCODE_W);
    Type("w");
    Press(SDLK_v, SDL_SCANCODE_V, KMOD_LCTRL);
    Compose("ㅎ", 1);
    // Enter comes while a syllable is being composed, so it must not reach the program as a key.
    Press(SDLK_RETURN, SDL_SCANCODE_RETURN); // the input method's own
    Frame();
    EXPECT_FALSE(KeyPressed("w"));
    EXPECT_TRUE(KeyPressed("v"));
    EXPECT_FALSE(KeyPressed("enter"));
    EXPECT_EQ(TakeText(), "w");
    EXPECT_EQ(Composition(), "ㅎ");
    EXPECT_EQ(CompositionCaret(), 1);

    Type("한");
    Press(SDLK_RETURN, SDL_SCANCODE_RETURN);
    Frame();
    EXPECT_EQ(TakeText(), "한");
    EXPECT_EQ(Composition(), "");
    // The text ends the syllable, so this Enter does count, but a frame after the text: whoever
    // reads the text first has it before the key acts.
    Frame();
    EXPECT_TRUE(KeyPressed("enter"));
}

TEST_F(WindowTest, WhatAHeldKeyRepeatsWithoutATextIsNone) {
    StartTyping({10, 10, 90, 30});
    // The two odd texts contain control characters and must be dropped whole, with the p of the
    // second one too.
    for (const char* typed : {"한", "\x88\x02", "p\x04", "글"})
        Type(typed);
    Frame();
    EXPECT_EQ(TakeText(), "한글");
}

TEST_F(WindowTest, FingersHaveSmallNumbersAndPlacesFromTheBottomLeft) {
    Finger(SDL_FINGERDOWN, 77001, 0.25f, 0.1f);
    Finger(SDL_FINGERDOWN, 77002, 0.5f, 0.5f);
    Frame();
    ASSERT_EQ(Touches().size(), 2u);
    // In a window of 200 by 100, 0.25 across is 50, and 0.1 from the top is 10, or 90 from the
    // bottom.
    EXPECT_EQ(Touches()[0].position, Vec2(50, 90));
    Finger(SDL_FINGERUP, 77001, 0.25f, 0.1f);
    Frame();
    Finger(SDL_FINGERDOWN, 77003, 0, 0);
    Frame();
    ASSERT_EQ(Touches().size(), 2u);
    // The two numbers are 0 and 1 in either order, whatever SDL's own numbers are.
    EXPECT_EQ(Touches()[0].finger + Touches()[1].finger, 1) << "the free number is given out again";
    Finger(SDL_FINGERUP, 77002, 0, 0);
    Finger(SDL_FINGERUP, 77003, 0, 0);
    Frame();
    // A lifted finger is still told of for one frame, so the list is empty only after the second.
    Frame();
    EXPECT_TRUE(Touches().empty());
}

TEST_F(WindowTest, WhoeverGoesElsewhereLetsGoOfTheMouse) {
    const auto phases = [] {
        std::vector<Touch::Phase> phases;
        // Looks at the present frame before going on to the next, three in all, and so leaves no
        // touch behind for the next check.
        for (int i = 0; i < 3; ++i, Frame())
            for (const Touch& touch : Touches())
                phases.push_back(touch.phase);
        return phases;
    };
    Button(SDL_MOUSEBUTTONDOWN);
    Frame();
    Focus(SDL_WINDOWEVENT_FOCUS_LOST);
    Button(SDL_MOUSEBUTTONUP);
    Frame();
    // Losing the focus cancels the press, and the release that follows must not count as a click
    // as well.
    EXPECT_EQ(phases(), std::vector{Touch::Cancelled});
    Focus(SDL_WINDOWEVENT_FOCUS_GAINED);
    Button(SDL_MOUSEBUTTONUP); // all that is told of the next click when the release before was not
    Frame();
    // A release without a press is made into a whole click, so that none is lost.
    EXPECT_EQ(phases(), (std::vector{Touch::Began, Touch::Lifted}));
}

TEST_F(WindowTest, NothingStaysOpenWithoutIt) {
    Renderer::Close();
    // TearDown closes the renderer once more after this, which must do no harm.
    EXPECT_EQ(SDL_WasInit(SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER | SDL_INIT_JOYSTICK), 0u);
}

TEST_F(WindowTest, TheClipboardAlsoServesWithoutAWindow) {
    SetClipboard("용");
    EXPECT_EQ(Clipboard(), "용");
    // Closing ends SDL's video part, which its clipboard needs, so the text has to be kept some
    // other way from here on.
    Renderer::Close();
    SetClipboard("dragon");
    EXPECT_EQ(Clipboard(), "dragon");
}

} // namespace
