/*
 * Shows and switches the player's choice of channels with the table from UIInGameChat::Options,
 * where one index stands for the option, its check mark and the digit in the button's name.
 */
#include "ui/hud/chat/UIChatOption.h"

#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"

using namespace engine;

DESCRIBE(UIChatOption, Component, Img_Checker, ClickOptionBtn);

// Tries the digits from 0 upwards instead of reading the name from the left: with limit 7, "Tab52"
// gives 2. The limit can be 10 at most.
int32_t DigitInName(const Ref<SceneObject>& object, int32_t limit) {
    for (int32_t digit = 0; object && digit < limit; ++digit)
        if (object->Name().find(char('0' + digit)) != std::string::npos)
            return digit;
    return -1;
}

void UIChatOption::SetChecker() {
    const auto options = UIInGameChat::Options();
    for (size_t i = 0; i < options.size() && int(i) < Img_Checker.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(options[i].IsOn(), Img_Checker[int(i)]);
}

void UIChatOption::ClickOptionBtn(const Ref<SceneObject>& obj) {
    const auto options = UIInGameChat::Options();
    const int32_t index = DigitInName(obj, int32_t(options.size()));
    if (index < 0)
        return;
    const UIInGameChat::Option& option = options[index];
    const bool on = !option.IsOn();
    // Stored first, because SetChecker reads the settings again. The running chat decides by its
    // own copy, which is changed below.
    Settings().Set(option.setting, int32_t(on));
    SetChecker();
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIIngameChat)
        hud->UIIngameChat.Get()->*option.copies = on;
}
