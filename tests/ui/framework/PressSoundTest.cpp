/*
 * Checks that a press gives one sound for whatever answers it, and none where nothing does or
 * where silence is wanted. Make builds a touch area and lets the test complete it, and Press taps
 * it and names the clips that are then playing on the global object. Because clips are listed per
 * source, a sound played twice at once on two sources would show up as two names.
 */
#include "ui/framework/PressSound.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/AnswersClick.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/TouchArea.h"
#include "tests/engine/ui/ScreenTest.h"
#include "ui/settings/options/DefaultOptionSetting.h"
#include "ui/settings/options/UIOption.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class PressSoundTest : public ScreenTest {
protected:
    /// A touch area of its own size, and whatever else it gets.
    SceneObject& Make(const std::function<void(SceneObject&)>& complete) {
        SceneObject& object = Create("pressed", screen);
        // The area is added before complete runs, because some of the cases attach their action to
        // it.
        object.Add<TouchArea>().SetSize({100, 100});
        complete(object);
        return object;
    }
    static SceneObject& WithButton(SceneObject& object, Callback clicked) {
        object.Add<Button>().clicked.Add(std::move(clicked));
        return object;
    }
    /// What is heard of a press, by name.
    static std::string Press(const SceneObject& object) {
        ForgetPresses();
        engine::Tap(*object.Get<TouchArea>());
        std::string heard;
        for (const Ref<AudioSource>& source : Global().Object().All<AudioSource>()) {
            if (source->Playing())
                heard += source->Clip()->AssetName() + " ";
            // Sources are stopped after they are read, so that the next press hears just its own
            // sound.
            source->Stop();
        }
        return heard;
    }
};

TEST_F(PressSoundTest, WhateverIsPressedIsHeardOnce) {
    const auto nothing = [] {};
    const auto sounds = [] { Global().PLAY_UI_EFFECT_SOUND(3); };
    // Two cases matter most: a button whose action plays E_003 itself must not get the common
    // sound on top, and a button that destroys its own object must still be heard.
    const struct {
        const char* what;
        std::function<void(SceneObject&)> complete;
        bool isHeard;
    } cases[] = {
        {"a button", [&](SceneObject& object) { WithButton(object, nothing); }, true},
        {"a button with a sound", [&](SceneObject& object) { WithButton(object, sounds); }, true},
        {"a grey button", [&](SceneObject& object) { WithButton(object, nothing).Get<Button>()->SetEnabled(false); },
         false},
        {"a silent button", [&](SceneObject& object) { WithButton(object, PressSilently); }, false},
        {"a button that goes", [&](SceneObject& object) { WithButton(object, [&object] { Destroy(object); }); }, true},
        {"a toggle", [&](SceneObject& object) { object.Add<Toggle>(); }, true},
        {"a picture", [&](SceneObject& object) { object.Get<TouchArea>()->clicked.Add(nothing); }, true},
        {"a ground", [](SceneObject&) {}, false},
    };
    for (const auto& [what, complete, isHeard] : cases) {
        SceneObject& object = Make(complete);
        EXPECT_EQ(Press(object), isHeard ? "E_003 " : "") << what;
        // All the areas are made at the same place, so the one just tried is switched off before
        // the next takes its turn.
        object.SetActive(false);
    }
}

TEST_F(PressSoundTest, AnOpenTabIsSilent) {
    UIOption& options = Create("options").Add<UIOption>();
    const SceneObject& tab = Make([&](SceneObject& object) {
        WithButton(object, {&options, &UIOption::OnClickGameOptionSetting});
    });
    // The first press opens the game options and is heard. The second finds them open already,
    // changes nothing and stays silent.
    EXPECT_EQ(Press(tab), "E_003 ");
    EXPECT_EQ(Press(tab), "");
}

TEST_F(PressSoundTest, SwitchingSoundsOnIsSilent) {
    // The sounds have to be off beforehand. The press switches them on, and even so its own sound
    // must not follow, although the setting already allows it by then.
    OptionData::Instance().OptionSetting.SetEnableEffectSound(0);
    DefaultOptionSetting& page = Create("page").Add<DefaultOptionSetting>();
    const SceneObject& button = Make([&](SceneObject& object) {
        WithButton(object, {&page, &DefaultOptionSetting::OnClickEffectSoundEnable});
    });
    EXPECT_EQ(Press(button), "");
    EXPECT_TRUE(OptionData::Instance().OptionSetting.GetEnableEffectSound());
}

} // namespace
