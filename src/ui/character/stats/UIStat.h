#pragma once

#include "engine/Engine.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/framework/UIObjContents.h"

#include <array>

/// The stat tab of the character window. Points are spread over the four base stats here first, with a look at what
/// they would change, and then spent together. Potions give points of a second kind; those are spent once no ordinary
/// ones are left.
class UIStat : public UIObjContents {
public:
    // From the layout: titles

    Ref<Label> LBStatDivisionText, LBVitalityText, LBManaText, LBStreghText, LBDexText, LBStatPointText,
        LBStatDrugPointText, LBStatSaveText, LBTribeText, LBGuildText, LBTitleText;
    Ref<Label> LBStaminaText, LBEffortText, LBAttackText, LBDefenceText, LBAttackSuccessText, LBAttackDodgeText,
        LBElementAtkPowerText, LBElementDefenceText, LBCriticalText, LBCowText;

    // Points

    Ref<SceneObject> ObjStatPoint, ObjStatDrugPoint; // one of the two shows what is left
    Ref<Label> LBStatAddPoint, LBStatPoint, LBStatDrugPoint;
    Ref<Label> LBVitality, LBMana, LBStregh, LBDex;
    Ref<Label> LBTempVitality, LBTempMana, LBTempStregh, LBTempDex;
    Ref<Label> Vitality_Drug, Mana_Drug, Strengh_Drug, Dex_Drug;
    Ref<SceneObject> Btn_Minus_Vitality, Btn_Minus_Mana, Btn_Minus_Stregh, Btn_Minus_Dex;
    Ref<SceneObject> Icon_Plus_Vitality, Icon_Plus_Mana, Icon_Plus_Stregh, Icon_Plus_Dex;
    Ref<SceneObject> ResetButton;
    Ref<Button> step, undo, save; // grey while there is nothing to spread, or nothing spread

    // The character

    Ref<Sprite> TribeBG, Symbol;
    Ref<Label> LBLevel, LBCharNickName, LBTribeName, LBGuildName, LBTitle, LBGuildPoint, PvPValue;

    // What it fights with, and what the chosen points would add

    Ref<Label> LBStaminaValue, LBEffortValue, LBAttackValue, LBDefenceValue, LBAttackSuccessValue, LBAttackDodgeValue,
        LBElementAtkPowerValue, LBElementDefenceValue, LBCriticalValue, LBCowValue;
    Ref<Label> PreviewNext_VITALITY_Value, PreviewNext_MANA_Value, PreviewNext_ATTACK_Value, PreviewNext_DEFENCE_Value,
        PreviewNext_ATTACKSUCCESS_Value, PreviewNext_ATTACKBLOCK_Value, PreviewNext_ELEMENTATTACK_Value,
        PreviewNext_ELEMENTDEFFENCE_Value, PreviewNext_CRITICAL_Value;

    // What is left to spend

    int32_t currStatPoint = 0, currDrugPoint = 0;
    bool bUseDrugPoint = false; // those of elixirs: no others were left when he began to spread them

    void InitializeContents() override;
    void Reset(int32_t type) override;
    /// The server has told new points, or refused to take some. What is being spread stays, unless it was sent.
    void UpDataStatData();

    // Buttons

    void OnClickPlusStatPoint(); // to the next step: 1, 10, 50, 100
    void OnClickUP_VITALITY_STAT_POINT() { Add(0); }
    void OnClickUP_MANA_STAT_POINT() { Add(1); }
    void OnClickUP_STRENGTH_STAT_POINT() { Add(2); }
    void OnClickUP_DEX_STAT_POINT() { Add(3); }
    void OnClickDown_VITALITY_STAT_POINT() { TakeBack(0); }
    void OnClickDown_MANA_STAT_POINT() { TakeBack(1); }
    void OnClickDown_STRENGTH_STAT_POINT() { TakeBack(2); }
    void OnClickDown_DEX_STAT_POINT() { TakeBack(3); }
    void OnClickResetPoint();
    void OnClickSaveStatPoint();
    void SendResetStat();

    /// How high one stat may be, both kinds of points together.
    static int32_t GetMaxDefaultStatPoint(int32_t tLevel);

    static void Describe(Description& d);

private:
    struct Base;
    struct Value;
    static const Base Bases[4]; // vitality, mana, strength, dexterity: as requests name them
    static const Value Values[9];

    void initialize();
    void reset();
    void Refresh();
    void LoadPoints();
    void SetStep(int32_t index);

    // Base stats (Points.cpp)

    void Add(int32_t stat);
    void TakeBack(int32_t stat);
    int32_t& Pool() { return bUseDrugPoint ? currDrugPoint : currStatPoint; }
    int32_t Unspent() const; // of the kind that is being spread
    int32_t Spread() const;
    void Change(int32_t stat, int32_t by);
    void SpreadOver(const G_AVATAR_INFO& saved);
    void ShowStat(int32_t stat);
    void ShowStats();
    void ShowPending(int32_t stat);
    void setCurrStatPointLabel();
    void setDrugStat();

    // What it fights with (Values.cpp)

    void ShowValues();
    void ShowValue(const Value& value);
    void updateAvatarAbilibyInfo();
    void isBuffState();
    void addBuffValue(int32_t type, int32_t deltaT);

    // The character (Profile.cpp)

    void ShowTitles();
    void ShowLevel();
    void ShowTribe();
    void ShowGuild();
    void ShowDeeds();

    G_AVATAR_INFO tempInfo; // the character with the chosen points
    std::array<int32_t, 4> added{};
    bool isSpending = false; // the server has been asked, and has not answered
    int32_t currStatPointIndex = 0, defaultPlusStatPoint = 0;
};
