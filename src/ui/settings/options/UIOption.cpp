/*
 * Switches between the pages of options. A tab click goes through changeStep to doActive, which
 * marks the tab, plays the press sound and shows that page alone. currActiveStep remembers the
 * open page; reset sets it to -1, so that any tab then counts as a change.
 */
#include "ui/settings/options/UIOption.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/settings/options/AutoHuntingOptionSetting.h"

DESCRIBE(UIOption, UIObj, SelectMenuTabSpr, MenuLabel, OnClickDefaultOptionSetting, OnClickGameOptionSetting,
         OnClickAutoHuntingOptionSetting, OnClickQuestionUsSetting, OnClickAccountOptionSetting);

void UIOption::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    reset();
    setMenulabel();
    UIObj::Initialize(depth);
}

void UIOption::reset() {
    currActiveStep = -1;
    setactivate(false);
}

void UIOption::setMenulabel() {
    // These stand in the order of Page: texts[3], for example, is the caption of Questions.
    constexpr int32_t texts[] = {100208_text, 100209_text, 100251_text, 100428_text, 100210_text};
    // Stops at the shorter of the two. A layout with four labels gets the first four texts, and a
    // sixth label would be left as it is.
    for (int32_t tab = 0; tab < std::min(MenuLabel.Length(), int32_t(std::size(texts))); ++tab)
        UtilitySetting::SET_LABEL(MenuLabel[tab], VDStringTable::Get(texts[tab]));
}

void UIOption::ActivateUI() {
    UIObj::ActivateUI();
    changeStep(Display);
}

void UIOption::changeStep(int32_t nextStep) {
    if (currActiveStep == nextStep)
        return PressSilently();
    currActiveStep = nextStep;
    doActive(nextStep);
}

void UIOption::doActive(int32_t activeStep) {
    ShowOnly(SelectMenuTabSpr, activeStep);
    PlayPressSound();
    ActiveUIObjContentsOnlyOne(activeStep);
}

void UIOption::UpdateData() {
    const Ref<UIObjContents> page = FindCurrentActiveUIContents(AutoHunting);
    // Either lookup may give null, for a missing page or one without this component; then nothing
    // is updated.
    if (const Ref<AutoHuntingOptionSetting> hunting = page ? page->Object().Get<AutoHuntingOptionSetting>() : nullptr)
        hunting->UpdateAutoSKills();
}
