#pragma once

#include "engine/Engine.h"
#include "ui/contents/battlefield/BattleFieldPartyData.h"

#include <memory>
#include <queue>

class UIBattleFieldBuffePopup;
class UIBattleFieldResult;
class UIKillLogSlot;
struct BattleFieldUserBuffData;
namespace engine {
class TweenAlpha;
}

/// What the player sees of the battle field while he plays in it.
class UIBattleFieldIngame : public Component {
public:
    Ref<Label> timeLabel, totalKillLabel, totalUserLabel;
    Array<Ref<UIKillLogSlot>> listKillLogSlots;    // one more than show at a time
    float slotFadeoutValue = 1, slotMoveSpeed = 1; // of these rows, a second
    Ref<UIBattleFieldResult> resultUI;
    Ref<UIBattleFieldBuffePopup> buffeUI;
    Ref<engine::TweenAlpha> WarningImageTween; // flashes when the circle hurts
    Array<Ref<Texture>> listWarningImage;      // as it looks on land and in the water
    Ref<SceneObject> exitbutton;               // until the battle begins, and for those who watch
    Ref<SceneObject> partyUI;
    Ref<Grid> partyGrid;
    Array<Ref<UIBattleFieldPartySlot>> partyList;

    BattleFieldPartyData battleFieldPartyData;
    bool isWorkSortNumber98 = false;                   // the battle has begun
    bool isServerBarrierSetting = false;               // the server has said where the circle is
    Ref<SceneObject> barrierCameraEffect;              // warns who stands outside
    std::shared_ptr<BattleFieldUserBuffData> buffData; // the own character's, as everybody reads it
    bool OnMoveSpeedBuff = false;                      // the buff that makes everybody faster still runs
    int32_t killCount = 0;                             // the player's own

    std::string CurrentWatchUserName; // empty: nobody
    int32_t playerIndex = 0;          // whom the camera follows, among the players of the zone

    void UpdateTimeLabel();
    void UpdateKillCount(int32_t count);
    void UpdateUserCount(int32_t count);
    void UpdateKillLog(std::string from, std::string to, int32_t type);
    void UpdateBarrierDamageEffecf(int32_t damage);
    void UpdateIsServerBarrierSetting() { isServerBarrierSetting = true; }
    void UpdateBuffList(BattleFieldUserBuffData data);
    void ResultUserWin(std::string name);
    void ResultUserDead(int32_t rank);

    /// Shows the party that the server has told of.
    void InitBattleFieldPartyMode();
    /// Asks to watch a member, unless another was asked for a moment ago.
    void AskToWatch(const std::string& name);

    void OnClickExit();
    static void Leave(); // asks for the way home

    static void Describe(Description& d);

private:
    void Shown() override;
    void Started() override;
    void Frame() override;
    void FocusChanged(bool gained) override;
    void Hidden() override;
    void Destroyed() override;

    void LoadBattleFieldBarrierCameraEffect();
    enum Warning : int32_t { OnLand, InWater };
    void Flash(Warning look);
    void KillLogUpdate();
    void BuffDataUpdate();
    void CamButtonCoolTimeUpdate();
    void ConfirmExit();

    std::queue<std::string> killLogs;
    float buffCoolTime = 0, camBtnCoolTime = 0;
};
