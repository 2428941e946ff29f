#pragma once

#include "engine/Engine.h"

class UIBattleFieldIngame;

/// How the battle field has ended for the player. It leads him home, unless he stays to watch his friends.
class UIBattleFieldResult : public Component {
public:
    Ref<SceneObject> pivotUI; // with one of the next two
    Ref<SceneObject> winUI, LostUI;
    Ref<Sprite> winSprite, lostSprite, waitSprite; // words
    Ref<Label> winRankLabel, lostRankLabel, explanationLabel, killLabel;
    Ref<SceneObject> pivotPartyModeUI; // the choice to watch or to leave

    void ActiveWinUI();
    void ActiveLostUI(int32_t rank);
    /// Lets a dead member of a party choose between watching the others and leaving.
    void ActiveWaitUI();

    void StartCoroutineExitCount();

    void OnClickExit();
    void OnClickWatch();

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;

    void ShowResult(const Ref<SceneObject>& result, const Ref<Label>& rankLabel, int32_t rank);
    Routine CoExitCount();
    void ConfirmExit();
    Ref<UIBattleFieldIngame> Screen() const;

    engine::RunningRoutine exitCount;
    int32_t secondsLeft = 0; // until the way home
};
