#pragma once

#include "core/LevelCombatRankInfo.h"
#include "ui/framework/UIObj.h"

/// What shows over the play screen while tribes fight: the points of a level battle and its best fighters, who holds
/// the dragon's stone, or who takes a castle. It ends when it is hidden; the next battle makes it anew.
class UICombat : public UIObj {
public:
    Ref<SceneObject> Grp_LevelCombat, Grp_DragonCombat; // the second for castles too
    Ref<SceneObject> Grp_Result, Grp_Socre, Dragon_Gauge;
    Ref<ProgressBar> Gauage;
    Ref<Label> Dragon_OccupyLabel, LB_GuageText, LB_Dragon_RemainTime;
    Array<Ref<Label>> LB_Level_Tribe, LB_Level_Score; // the vagabonds' last, where they take part
    Ref<Label> LB_Level_RemainTime;
    Ref<SceneObject> OBJ_VagabondScore;
    Ref<Sprite> Img_TribeWinText, Img_TribeFlag, Img_TribeIcon;
    Ref<Label> LB_Result_Desc;
    Ref<SceneObject> Grp_RankInfo;
    Array<Ref<SceneObject>> RankInfoObj;
    Array<Ref<Label>> LB_Rank_NickName, LB_Rank_Info;
    Array<Ref<Sprite>> IMG_Mark_Bg, IMG_Mark;
    Ref<Label> Lb_myRank;
    Ref<Sprite> Spr_LevelCombatBg;
    Array<::LevelCombatRankInfo> LevelCombatRankInfo = Array<::LevelCombatRankInfo>(3); // the best, filled by the news
    float Dragon_MaxTime = 180;                                                         // seconds to take a place

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override {} // a contest goes on while its fighter is dead
    void SetType(int32_t type);     // an E_COMBAT_TYPE
    /// Shows LevelCombatRankInfo, and the own points.
    void Set_LevelCombat_Rank(int32_t myPoint);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void MakeRoomForVagabonds();
    void EmptyScores();
    void EmptyRanking();
    void ShowRank(int32_t place);
    void HideRank(int32_t place);
    void ShowTime(const Ref<Label>& label, int32_t seconds);
    void ShowGauge(float seconds);
    void EndDragonCombat();

    void OnServer_LevelCombat_RemainTime(int32_t seconds);
    void OnServer_LevelCombat_Refresh_Score(int32_t combatIndex);
    void OnServer_LevelCombat_End(int32_t combatIndex, int32_t winTeamIndex);
    void OnServer_DragonCombat_RemainTime(int32_t seconds);
    void OnServer_DragonCombat_Occupation_Start();
    void OnServer_DragonCombat_Occupation_RemainTime(int32_t seconds);
    void OnServer_DragonCombat_Occupation_Fail();
    void OnServer_DragonCombat_Occupation_Sucess();
    void OnServer_DragonCombat_Occupation_Fail_GameOver();
    void OnServer_R_Siege_Occupation_RemainTime(int32_t seconds);
    void OnServer_R_Siege_Occuption_State_Change(int32_t state);
};
