/*
 * Runs the page for sight, sound and push messages from one table, whose rows tie labels, a
 * button, a getter and a setter together, some with a function that carries the change out.
 * Building the page sends every row through Apply with its stored value, and a press reaches the
 * same Apply through Flip with the opposite value. So what is shown, stored and in force is
 * changed in one place. Apply does not save: its callers do so afterwards, once for the whole
 * table or once for each press. The two push buttons also hand the new value to SocialManager.
 */
#include "ui/settings/options/DefaultOptionSetting.h"

#include "boot/SocialManager.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/sound/AudioSource.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/PressSound.h"
#include "ui/settings/options/OptionRow.h"
#include "world/InGameManager.h"

DESCRIBE(DefaultOptionSetting, UIObjContents, ShadowLabel, ShadowDescLabel, ShadowBtnBGSpr, ShadowBtnLabel, EffectLabel,
         EffectDescLabel, EffectBtnBGSpr, EffectBtnLabel, EnviromentLabel, EnviromentDescLabel, EnviromentBtnBGSprLOW,
         EnviromentBtnBGSprMIDDLE, EnviromentBtnBGSprHIGH, EnviromentBtnLabel, BattleHudLabel, BattleHudDescLabel,
         BattleHudEffectBGSpr, BattleHudBtnLabel, BattleExpEffectBGSpr, BattleExpBtnLabel, EffectSoundLabel,
         EffectSoundDesclabel, EffectSoundBtnBGSpr, EffectSoundBtnLabel, BgmSoundLabel, BgmSoundDescLabel,
         BgmSoundBtnBGSpr, BgmSoundBtnLabel, PushLabel, PushDescLabel, PushBtnBGSpr, PushBtnLabel, NightPushLabel,
         NightPushDescLabel, NightPushBtnBGSpr, NightPushBtnLabel, NightPushBtn, OnClickShadowEnable,
         OnClickEffectEnable, OnClickEnviromentEnableLow, OnClickEnviromentEnableMiddle, OnClickEnviromentEnableHigh,
         OnClickBattleHudEnable, OnClickBattleExpEnable, OnClickEffectSoundEnable, OnClickBgmSoundEnable,
         OnClickPushEnable, OnClickNightPushEnable);

namespace {

// Turns a member function of InGameManager into a plain function, so that its address fits into
// Row::applies and the table can stay constexpr. Outside play there is no manager and the call
// does nothing; the option is stored all the same.
template <auto change> void ChangeWorld(bool on) {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        (*play.*change)(on);
}

/// Music that plays already goes on.
void PlayMusic(bool on) {
    // Building the page also comes through here with the stored value, so SetBGM is called only if
    // wish and state differ: on while silent, or off while playing.
    if (on != Global().mBGM_SOUND->Playing())
        UtilitySetting::SetBGM(on);
}

} // namespace

struct DefaultOptionSetting::Row : OptionRow<DefaultOptionSetting> {
    // May be null, in which case Apply only shows and stores the value.
    void (*applies)(bool on) = nullptr; // for what does not look the option up by itself
    int32_t shown = 0;                  // the text of what is shown or hidden; 0 for what is on or off
};

using Page = DefaultOptionSetting;

// Flip takes Rows[option], so the rows must stand in the order of the Option enum; a row put in
// elsewhere would make buttons switch their neighbour's option. The two battle rows share one
// title and description but have a button and an option each, and their differing last texts tell
// the buttons apart.
constexpr Page::Row Page::Rows[] = {
    {{&Page::ShadowLabel, &Page::ShadowDescLabel, 100211_text, 100212_text, &Page::ShadowBtnBGSpr,
      &Page::ShadowBtnLabel, &Options::GetEnableShadow, &Options::SetEnableShadow},
     ChangeWorld<&InGameManager::SetShadowState>},
    {{&Page::EffectLabel, &Page::EffectDescLabel, 100213_text, 100214_text, &Page::EffectBtnBGSpr,
      &Page::EffectBtnLabel, &Options::GetEnableEffect, &Options::SetEnableEffect}},
    {{&Page::EnviromentLabel, &Page::EnviromentDescLabel, 100450_text, 100451_text, &Page::EnviromentBtnBGSprLOW,
      &Page::EnviromentBtnLabel, &Options::GetEnableEnviromentEffect, &Options::SetEnableEnviromentEffect},
     ChangeWorld<&InGameManager::SetEnviromentState>},
    {{&Page::BattleHudLabel, &Page::BattleHudDescLabel, 100522_text, 100523_text, &Page::BattleHudEffectBGSpr,
      &Page::BattleHudBtnLabel, &Options::GetEnableBattleHudEffect, &Options::SetEnableBattleHudEffect},
     nullptr,
     100527_text},
    {{&Page::BattleHudLabel, &Page::BattleHudDescLabel, 100522_text, 100523_text, &Page::BattleExpEffectBGSpr,
      &Page::BattleExpBtnLabel, &Options::GetEnableBattleExpEffect, &Options::SetEnableBattleExpEffect},
     nullptr,
     100526_text},
    {{&Page::EffectSoundLabel, &Page::EffectSoundDesclabel, 100215_text, 100216_text, &Page::EffectSoundBtnBGSpr,
      &Page::EffectSoundBtnLabel, &Options::GetEnableEffectSound, &Options::SetEnableEffectSound}},
    {{&Page::BgmSoundLabel, &Page::BgmSoundDescLabel, 100217_text, 100218_text, &Page::BgmSoundBtnBGSpr,
      &Page::BgmSoundBtnLabel, &Options::GetEnableBgmSound, &Options::SetEnableBgmSound},
     PlayMusic},
    {{&Page::PushLabel, &Page::PushDescLabel, 100567_text, 100220_text, &Page::PushBtnBGSpr, &Page::PushBtnLabel,
      &Options::GetEnablePush, &Options::SetEnablePush}},
    {{&Page::NightPushLabel, &Page::NightPushDescLabel, 100539_text, 100538_text, &Page::NightPushBtnBGSpr,
      &Page::NightPushBtnLabel, &Options::GetEnableNightPush, &Options::SetEnableNightPush}},
};

void DefaultOptionSetting::InitializeContents() {
    OptionData& options = OptionData::Instance();
    for (const Row& row : Rows) {
        row.ShowTexts(*this);
        Apply(row, (options.OptionSetting.*row.isOn)());
    }
    // Saved once after the loop rather than for each row.
    options.SaveOptionSettingData();
    // Only the button is hidden. The night row has still been filled and applied with the others,
    // so its labels and sprite must exist in the layout's terms like theirs.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, NightPushBtn);
    setActive(false);
}

void DefaultOptionSetting::Apply(const Row& row, bool on) {
    // A plain row shows 100257 for on or 100258 for off. A row with a text of its own puts that
    // first: the battle display, when on, shows 100527 followed by 100524, and when off 100527
    // followed by 100525.
    const std::string text = row.shown == 0
                                 ? VDStringTable::Get(on ? 100257_text : 100258_text)
                                 : VDStringTable::Get(row.shown) + VDStringTable::Get(on ? 100524_text : 100525_text);
    row.ShowState(*this, on, text);
    (OptionData::Instance().OptionSetting.*row.turn)(on);
    // Runs after the setter, so that whatever it calls finds the new value if it looks into the
    // options.
    if (row.applies)
        row.applies(on);
}

bool DefaultOptionSetting::Flip(Option option) {
    PlayPressSound();
    OptionData& options = OptionData::Instance();
    const Row& row = Rows[option];
    // The new value comes from the stored option, not from the look of the button. Saving has to
    // wait until Apply has stored it.
    const bool on = !(options.OptionSetting.*row.isOn)();
    Apply(row, on);
    options.SaveOptionSettingData();
    return on;
}

// The button for the highest level ends here too. Neither changes an option; the surroundings are
// switched by the low button alone.
void DefaultOptionSetting::OnClickEnviromentEnableMiddle() {
    PlayPressSound();
}

void DefaultOptionSetting::OnClickPushEnable() {
    // Flip runs while the argument is worked out, so the option is already shown, stored and saved
    // when the coroutine is made. The first argument tells the two kinds apart: true here, false
    // for the night messages.
    Run(SocialManager::PushEnableCoroutine(true, Flip(Push)));
}

void DefaultOptionSetting::OnClickNightPushEnable() {
    Run(SocialManager::PushEnableCoroutine(false, Flip(NightPush)));
}
