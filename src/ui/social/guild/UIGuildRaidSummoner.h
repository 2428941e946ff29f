#pragma once

#include "ui/framework/UIObj.h"

/// The menu's page on which a guild's master calls the boss of the zone, for tickets that his guild has gathered.
class UIGuildRaidSummoner : public UIObj {
public:
    Ref<Label> panelTitleLabel, bossNameLabel, bossDescriptionLabel, summonCostLabel, obtainItemLabel;
    Ref<Sprite> rewardBoxSpr;
    Array<Ref<SceneObject>> bossObjs; // a picture each
    int32_t monsterIndex = -1;        // -1 where there is no boss

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void OnClick_Summon();
    void OnClick_ClosePanel();

    static void Describe(Description& d);

private:
    void reset();
};
