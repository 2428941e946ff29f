#pragma once

#include "engine/scene/Component.h"

class UIBattleFieldIngame;
class UIInGameCharacterInfo;
class UIInGameChat;
class UIRaidBossStausBar;

/// The play scene's own screen, with everything that shows while the player plays. There is none outside it.
class UIInGame : public engine::Component {
public:
    static engine::Ref<UIInGame> Instance();

    engine::Ref<UIInGameCharacterInfo> UICharacterInfo;
    engine::Ref<UIInGameChat> UIIngameChat;
    engine::Ref<UIRaidBossStausBar> UIRaidBossStatus;
    engine::Ref<UIBattleFieldIngame> UIBattleFieldInGameUI; // only in a battle field

    bool isWarHorse = true; // the player wants his animal as a war horse

    void OnClickAutoCombat();

private:
    void Created() override;
};
