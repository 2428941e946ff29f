/*
 * Keeps the tab in step with the saved character while points are being spread. InitializeContents
 * fills what stays the same and then resets; Refresh rebuilds the rest from the saved record with
 * the pending points on top. UpDataStatData decides whether pending points outlive new data.
 * Refresh relies on its order: LoadPoints settles the kind of points, SpreadOver builds the
 * changed copy by it, and the stats are then drawn from that copy.
 */
#include "ui/character/stats/UIStat.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIStat, UIObjContents, LBStatDivisionText, LBVitalityText, LBManaText, LBStreghText, LBDexText,
         LBStatPointText, LBStatDrugPointText, LBStatSaveText, LBTribeText, LBGuildText, LBTitleText, LBStaminaText,
         LBEffortText, LBAttackText, LBDefenceText, LBAttackSuccessText, LBAttackDodgeText, LBElementAtkPowerText,
         LBElementDefenceText, LBCriticalText, LBCowText, ObjStatPoint, ObjStatDrugPoint, LBStatAddPoint, LBStatPoint,
         LBStatDrugPoint, LBVitality, LBMana, LBStregh, LBDex, LBTempVitality, LBTempMana, LBTempStregh, LBTempDex,
         Vitality_Drug, Mana_Drug, Strengh_Drug, Dex_Drug, Btn_Minus_Vitality, Btn_Minus_Mana, Btn_Minus_Stregh,
         Btn_Minus_Dex, Icon_Plus_Vitality, Icon_Plus_Mana, Icon_Plus_Stregh, Icon_Plus_Dex, ResetButton, step, undo,
         save, TribeBG, Symbol, LBLevel, LBCharNickName, LBTribeName, LBGuildName, LBTitle, LBGuildPoint, PvPValue,
         LBStaminaValue, LBEffortValue, LBAttackValue, LBDefenceValue, LBAttackSuccessValue, LBAttackDodgeValue,
         LBElementAtkPowerValue, LBElementDefenceValue, LBCriticalValue, LBCowValue, PreviewNext_VITALITY_Value,
         PreviewNext_MANA_Value, PreviewNext_ATTACK_Value, PreviewNext_DEFENCE_Value, PreviewNext_ATTACKSUCCESS_Value,
         PreviewNext_ATTACKBLOCK_Value, PreviewNext_ELEMENTATTACK_Value, PreviewNext_ELEMENTDEFFENCE_Value,
         PreviewNext_CRITICAL_Value, currStatPoint, currDrugPoint, bUseDrugPoint, OnClickPlusStatPoint,
         OnClickUP_VITALITY_STAT_POINT, OnClickUP_MANA_STAT_POINT, OnClickUP_STRENGTH_STAT_POINT,
         OnClickUP_DEX_STAT_POINT, OnClickDown_VITALITY_STAT_POINT, OnClickDown_MANA_STAT_POINT,
         OnClickDown_STRENGTH_STAT_POINT, OnClickDown_DEX_STAT_POINT, OnClickResetPoint, OnClickSaveStatPoint,
         SendResetStat);

void UIStat::InitializeContents() {
    initialize();
    reset();
    UIObjContents::InitializeContents();
}

void UIStat::initialize() {
    constexpr int32_t potionsOfGrowth = 506;
    const bool hasElixirs = Contents().GET_CONTENTS_ACTIVE_DATA(potionsOfGrowth);
    SET_ACTIVE_GAMEOBJECT(hasElixirs, ObjStatDrugPoint);
    SET_ACTIVE_GAMEOBJECT(!hasElixirs, ObjStatPoint);
    ShowTitles();
    SET_LABEL(LBCharNickName, engine::AsWritten(GET_CURRENT_AVATAR().mAvatarName));
    ShowTribe();
}

void UIStat::Reset(int32_t type) {
    constexpr int32_t newStart = 1002;
    OnClickResetPoint();
    SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(newStart) &&
                              GET_CURRENT_AVATAR().mLevel <= Contents().GET_CONTENTS_DATA(newStart).GetScale(0),
                          ResetButton);
    UIObjContents::Reset(type);
}

void UIStat::UpDataStatData() {
    // The flag is read and cleared in one step, so one answer ends the wait. Points that were sent
    // are dropped, and so are those that no longer fit, as 10 spread where the record now has 5.
    // Otherwise they are kept and drawn over the new record.
    const bool isAnswer = std::exchange(isSpending, false);
    isAnswer || Spread() > Unspent() ? reset() : Refresh();
}

void UIStat::reset() {
    // Cleared first, as Refresh counts the spread points when it picks their kind and works out
    // what is left.
    added = {};
    SetStep(0);
    Refresh();
}

void UIStat::Refresh() {
    LoadPoints();
    SpreadOver(GET_CURRENT_AVATAR());
    ShowStats();
    ShowValues();
    // Has to follow ShowValues, which writes the plain numbers: this adds the buff bonus to some
    // of them and would be overwritten the other way round.
    updateAvatarAbilibyInfo();
    ShowLevel();
    ShowGuild();
    ShowDeeds();
}

/// Which kind is spent stays as long as some of it is spread.
void UIStat::LoadPoints() {
    const G_AVATAR_INFO& saved = GET_CURRENT_AVATAR();
    if (Spread() == 0)
        bUseDrugPoint = saved.mStatPoint == 0;
    currStatPoint = saved.mStatPoint;
    currDrugPoint = saved.mDrugStatPoint;
    // Pool is one of the two numbers just loaded, so both must be set before. With 30 saved and 10
    // spread, 20 are left.
    Pool() -= Spread();
    setCurrStatPointLabel();
}

void UIStat::OnClickResetPoint() {
    PlayPressSound();
    reset();
}

void UIStat::SendResetStat() {
    constexpr int32_t newStart = -2; // in place of an item
    // The spread is dropped only when the call returns 1; otherwise the player keeps it.
    if (Network().T_USE_INVENTORY_ITEM(newStart, -1, -1, {}) == 1)
        reset();
}
