#pragma once

#include "ui/framework/UIObj.h"

class MoveController;
class UIBattleFieldIngame;
class UICommonSkill;
class UIInGameActorInfo;
class UIInGameCharacterInfo;
class UIInGameChat;
class UIInGameMiniMap;
class UIMainMenu;
class UIRaidBossStausBar;
class UI_LEFT_MENU;

/// The play scene's own screen, with everything that shows while the player plays. There is none outside it.
/// A part that its template lacks is missing here.
class UIInGame : public UIObj {
public:
    static Ref<UIInGame> Instance();

    Ref<MoveController> MoveControl;
    Ref<UIInGameCharacterInfo> UICharacterInfo;
    Ref<UIInGameActorInfo> UIActorInfo;
    Ref<UIInGameChat> UIIngameChat;
    Ref<UIInGameMiniMap> UIMiniMap;
    Ref<UICommonSkill> UICommonSKills;
    Ref<UI_LEFT_MENU> LeftTopMenu;
    Ref<UIRaidBossStausBar> UIRaidBossStatus;
    Ref<UIMainMenu> Mainmenu;
    Ref<UIBattleFieldIngame> UIBattleFieldInGameUI; // only in a battle field

    bool isWarHorse = true; // the player wants his animal as a war horse

    /// At every zone entry.
    void Initialize();
    void Initialize(int32_t depth) override;

    void OnClickSJump();
    void OnClickAutoCombat();
    void OnClickCamFixRotBtn();
    void SetActivateOutLawBtn(bool isActive);
    void ActiveAutoButton(bool isActive);
    void CheckActiveMiniMap();

    static void Describe(Description& d);

private:
    void Created() override;
};
