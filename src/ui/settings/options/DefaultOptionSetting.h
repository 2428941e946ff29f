#pragma once

#include "ui/framework/UIObjContents.h"

/// The options' page about what the player sees and hears. These options stay on the device.
class DefaultOptionSetting : public UIObjContents {
public:
    // From the layout. Of the surroundings there is one level.

    Ref<Label> ShadowLabel, ShadowDescLabel, EffectLabel, EffectDescLabel, EnviromentLabel, EnviromentDescLabel;
    Ref<Label> BattleHudLabel, BattleHudDescLabel, EffectSoundLabel, EffectSoundDesclabel;
    Ref<Label> BgmSoundLabel, BgmSoundDescLabel, PushLabel, PushDescLabel, NightPushLabel, NightPushDescLabel;
    Ref<Sprite> ShadowBtnBGSpr, EffectBtnBGSpr, EnviromentBtnBGSprLOW, EnviromentBtnBGSprMIDDLE, EnviromentBtnBGSprHIGH;
    Ref<Sprite> BattleHudEffectBGSpr, BattleExpEffectBGSpr, EffectSoundBtnBGSpr, BgmSoundBtnBGSpr;
    Ref<Sprite> PushBtnBGSpr, NightPushBtnBGSpr;
    Ref<Label> ShadowBtnLabel, EffectBtnLabel, EnviromentBtnLabel, BattleHudBtnLabel, BattleExpBtnLabel;
    Ref<Label> EffectSoundBtnLabel, BgmSoundBtnLabel, PushBtnLabel, NightPushBtnLabel;
    Ref<SceneObject> NightPushBtn; // hidden: nothing is sent by night

    /// Applies what is stored, as if the player had chosen it anew.
    void InitializeContents() override;

    void OnClickShadowEnable() { Flip(Shadow); }
    void OnClickEffectEnable() { Flip(Effect); }
    void OnClickEnviromentEnableLow() { Flip(Enviroment); }
    void OnClickEnviromentEnableMiddle();
    void OnClickEnviromentEnableHigh() { OnClickEnviromentEnableMiddle(); }
    void OnClickBattleHudEnable() { Flip(BattleHud); }
    void OnClickBattleExpEnable() { Flip(BattleExp); }
    void OnClickEffectSoundEnable() { Flip(EffectSound); }
    void OnClickBgmSoundEnable() { Flip(BgmSound); }
    void OnClickPushEnable();
    void OnClickNightPushEnable();

    static void Describe(Description& d);

private:
    enum Option { Shadow, Effect, Enviroment, BattleHud, BattleExp, EffectSound, BgmSound, Push, NightPush };
    struct Row;
    static const Row Rows[];

    void Apply(const Row& row, bool on);
    bool Flip(Option option); // gives the new value
};
