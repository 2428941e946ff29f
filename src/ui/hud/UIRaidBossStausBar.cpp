/*
 * Shows a raid on the play screen: the boss's name and life, the remaining time, the damage done,
 * the guild raid's timers and the signs of the high raid. Server notices reach it between Shown
 * and Hidden, and other code drives the rest through the public methods. currBossType splits the
 * work: for a raid boss Frame keeps the damage up to date, while for the soul animals' boss the
 * display follows a search among the monsters.
 */
#include "ui/hud/UIRaidBossStausBar.h"

#include "actors/monster/EnemyActor.h"
#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "rules/LevelTexts.h"
#include "rules/RaidZones.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/scripts/SetPieces.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRaidBossStausBar, Component, _bossHpObj, _raidTimerObj, _raidDmgScoreObj, _guildRaidTimerObj,
         _fieldRaidDmgSocreObj, _bossNameLabel, _timerLabel, _raidDmgScoreLabel, _guildBossTimerLabel,
         _guildBossLocationTimerLabel, _fieldRaidDmgScoreLabel, _raidBossHpBar, PatternIconObj, PatternIcons,
         OnClickReleaseAttackTarget);

namespace {

bool IsShown(const Ref<SceneObject>& object) {
    return object && object->Active();
}

float Share(int32_t present, int32_t most) {
    // A monster without a known maximum shows an empty bar instead of dividing by zero.
    return most > 0 ? float(present) / float(most) : 0;
}

} // namespace

void UIRaidBossStausBar::Initialize() {
    constexpr float first = 1, interval = 60;
    Reset();
    // The search repeats each minute, because the boss may come or go without a notice reaching
    // this bar.
    if (Global().mZONE_NUMBER == SpecialZone::ForestHeart)
        CallEvery(&UIRaidBossStausBar::SoulAnimalBossProcess, first, interval);
}

void UIRaidBossStausBar::Shown() {
    const auto listen = [this](auto event, auto operation) { BroadCastMessenger::AddListener(event, this, operation); };
    using Id = BCMsgID;
    using Bar = UIRaidBossStausBar;
    listen(Id::SERVER_R_GUILD_RAID_REFRESH_TIMER, &Bar::refresh_GuildRaidTimer);
    listen(Id::SERVER_R_GUILD_RAID_TIME_DISABLE, &Bar::setActiveGuildRaidTimerObj);
    listen(Id::SERVER_R_ANIMAL_SOUL_BOSS_DAMAGE_CHECK, &Bar::setRaidDmgLabel);
    listen(Id::SERVER_R_ANIMAL_SOUL_BOSS_IS_HERE, &Bar::UpdateBossType);
    listen(Id::SERVER_R_ANIMAL_SOUL_BOSS_DIE, &Bar::SoulAnimalBossDie);
    listen(Id::UI_DEAD, &Bar::PlayerDie);
    listen(Id::SERVER_R_HIGH_RAID_MAP_GIMMICK_STATE, &Bar::OnServerHighRaidMapGimmicks);
    listen(Id::SERVER_R_HIGH_RAID_BOSS_SPECIAL_SKILL, &Bar::OnBossSpecialSkill);
    // A zero left waiting from an earlier showing must not carry over into this one.
    disableRaidDmgScoreInit = false;
}

void UIRaidBossStausBar::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    // Makes up for the zero that SetFieldRaidDmgScore held back while the bar was visible.
    if (disableRaidDmgScoreInit)
        SET_LABEL_FIXCOLOR(_fieldRaidDmgScoreLabel, "0");
}

void UIRaidBossStausBar::Reset() {
    setBossNameLabel(1, "");
    setRaidTimerLabel(0);
    // The area -1 forgets the boss and writes the zero at once, without waiting for the bar to be
    // hidden.
    SetFieldRaidDmgScore(-1, 0, -1);
    setActivateBossHpObj(false);
    for (const Ref<SceneObject>& group : {_raidTimerObj, _raidDmgScoreObj, _guildRaidTimerObj})
        SET_ACTIVE_GAMEOBJECT(false, group);
    setRaidDmgLabel(0);
    // Comes after the groups are hidden, since in the Forest Heart it may show the damage again
    // for a living boss.
    UpdateBossType();
    SET_ACTIVE_GAMEOBJECT(false, _fieldRaidDmgSocreObj);
}

void UIRaidBossStausBar::Frame() {
    // For the soul animals' boss, ShowSoulAnimalBoss decides about the damage, and this must not
    // interfere.
    if (currBossType != BossType::RAID_BOSS)
        return;
    SET_ACTIVE_GAMEOBJECT(IsHighLevelRaidZone(Global().mZONE_NUMBER), PatternIconObj);
    // A shown timer brings the damage along, even if that was hidden on its own.
    if (IsShown(_raidTimerObj))
        SET_ACTIVE_GAMEOBJECT(true, _raidDmgScoreObj);
    if (IsShown(_raidDmgScoreObj))
        Refresh_DmgLabel();
}

// The boss

void UIRaidBossStausBar::SetActiveBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t hitDmg) {
    // Without a monster there is no life to read, so just the group is shown or hidden.
    if (!enemyObj)
        return setActivateBossHpObj(isActive);
    const Array<int32_t>& life = enemyObj->MonsterInfo.mLifeInfo;
    // The record still holds the life before the hit. With 100 left, a hit of 30 keeps showing 100
    // until the new life arrives, but a hit of 100 or more empties the bar at once.
    RefreshBossHpBar(isActive, enemyObj, life[1] > hitDmg ? life[1] : 0, life[0]);
}

void UIRaidBossStausBar::RefreshBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t currentHpPoint,
                                          int32_t MaxHpPoint) {
    if (enemyObj) {
        const int32_t kind = enemyObj->MonsterInfo.mIndex;
        if (_raidBossHpBar)
            _raidBossHpBar->SetValue(Share(currentHpPoint, MaxHpPoint));
        setActivateFieldRaidDmgScoreObj(*enemyObj, isActive);
        setBossNameLabel(Data().GetMonsterLevel(kind), Data().GetMonsterName(kind));
        // Showing a boss also makes him the picked enemy; hiding him leaves the pick as it is.
        if (const Ref<InGameManager> play = isActive ? InGameManager::Instance() : nullptr)
            play->SetEnemyPickingData(enemyObj);
    }
    setActivateBossHpObj(isActive);
}

bool UIRaidBossStausBar::IsActiveRaidBossHpBar() const {
    return IsShown(_bossHpObj);
}

void UIRaidBossStausBar::setActivateBossHpObj(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, _bossHpObj);
    const Ref<UIInGame> hud = UIInGame::Instance();
    // The grid of buffs in the raid's own window follows the boss's bar, as far as that window
    // exists and is of this kind.
    if (const Ref<UI6thRaid> raid = hud && hud->UIRaid ? hud->UIRaid->Object().Get<UI6thRaid>() : nullptr)
        SET_ACTIVE_GAMEOBJECT(isActive, raid->uiGridBuff);
}

void UIRaidBossStausBar::OnClickReleaseAttackTarget() {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->INITIALIZE_CURR_SET_TARGET();
}

void UIRaidBossStausBar::setBossNameLabel(int32_t lv, const std::string& name) {
    SET_LABEL_FIXCOLOR(_bossNameLabel, Format("{0}    {1}", GetLevelText(lv), name));
}

// Time and damage

void UIRaidBossStausBar::SetActiveRaidRemainTimer(bool isActive, int32_t remainTime) {
    // The text is written even when the timer stays hidden, because SetActiveRaidObj later reads
    // from it whether time is left.
    setRaidTimerLabel(remainTime);
    SET_ACTIVE_GAMEOBJECT(isActive && remainTime > 0, _raidTimerObj);
}

void UIRaidBossStausBar::SetActiveRaidObj(bool active) {
    // setRaidTimerLabel empties the text at zero, so an empty one means that no time runs and the
    // timer stays hidden.
    const bool runs = _timerLabel && !_timerLabel->Text().empty();
    SET_ACTIVE_GAMEOBJECT(active && runs, _raidTimerObj);
    SET_ACTIVE_GAMEOBJECT(active, _raidDmgScoreObj);
    if (active)
        Refresh_DmgLabel();
}

void UIRaidBossStausBar::SetRaidDmgScoreObj(bool isActive, int32_t Dmg) {
    setRaidDmgLabel(Dmg);
    SET_ACTIVE_GAMEOBJECT(isActive, _raidDmgScoreObj);
}

void UIRaidBossStausBar::Refresh_DmgLabel() {
    setRaidDmgLabel(GetWarDamagePoint());
}

void UIRaidBossStausBar::setRaidTimerLabel(int32_t remainTime) {
    constexpr int32_t hour = 3600;
    // Times below an hour show as a clock, longer ones as a remaining time: 3599 takes the first
    // form, 3600 the second.
    SET_LABEL_FIXCOLOR(_timerLabel, remainTime <= 0     ? ""
                                    : remainTime < hour ? Get_ClockString(remainTime)
                                                        : Get_RemainTimeStringD2(remainTime));
}

void UIRaidBossStausBar::setRaidDmgLabel(int32_t dmg) {
    SET_LABEL_FIXCOLOR(_raidDmgScoreLabel, Format("{0:n0}", dmg));
}

void UIRaidBossStausBar::SetFieldRaidDmgScore(int32_t areaIndex, int32_t dmg, int32_t uniqueNum) {
    attackFieldBossAreaIndex = areaIndex;
    fieldBossDmgScore = dmg;
    enemyUniqueNum = uniqueNum;
    // A zero for a real area does not wipe the score while the player looks at it. After 1500, a
    // call with area 2 and damage 0 leaves 1500 on the label, and Hidden writes the zero. The
    // fields above take the new values at once all the same.
    if (areaIndex == -1 || dmg != 0)
        SET_LABEL_FIXCOLOR(_fieldRaidDmgScoreLabel, Format("{0:n0}", dmg));
    else if (Object().Visible())
        disableRaidDmgScoreInit = true;
}

void UIRaidBossStausBar::setActivateFieldRaidDmgScoreObj(const EnemyActor& selectEnemyActor, bool isActive) {
    const int32_t kind = selectEnemyActor.MonsterInfo.mIndex;
    const bool field = IsFieldRaidMonster(kind), winter = IsXmasRaidMonster(kind);
    SET_ACTIVE_GAMEOBJECT(isActive && (field || winter), _fieldRaidDmgSocreObj);
    if (!isActive || (!field && !winter))
        return;
    const Vec3 place = selectEnemyActor.GetCoord1();
    const int32_t area = field ? GetFieldRaidArea(place) : GetXmasRaidArea(place);
    // The score belongs to one particular monster. Another one in the same area, or the same kind
    // elsewhere, shows 0.
    const bool isHis = area == attackFieldBossAreaIndex && selectEnemyActor.UniqueNumber == enemyUniqueNum;
    SET_LABEL_FIXCOLOR(_fieldRaidDmgScoreLabel, Format("{0:n0}", isHis ? fieldBossDmgScore : 0));
}

// The raid of the own guild

void UIRaidBossStausBar::refresh_GuildRaidTimer(int32_t timer1, int32_t timer2) {
    constexpr int32_t hour = 3600; // whole ones do not show
    // Stands before the check of the boss type because it makes that check itself. One running
    // timer is enough to show both labels' group.
    setActiveGuildRaidTimerObj(timer1 > 0 || timer2 > 0);
    if (currBossType != BossType::RAID_BOSS)
        return;
    // A first timer of zero leaves its label empty, while the second shows a clock even then. With
    // 3725 seconds, the remainder of 125 is shown.
    SET_LABEL_FIXCOLOR(_guildBossTimerLabel, timer1 == 0 ? "" : Get_ClockString(timer1 % hour));
    SET_LABEL_FIXCOLOR(_guildBossLocationTimerLabel, Get_ClockString(timer2 % hour));
}

void UIRaidBossStausBar::setActiveGuildRaidTimerObj(bool isActive) {
    if (currBossType == BossType::RAID_BOSS)
        SET_ACTIVE_GAMEOBJECT(isActive, _guildRaidTimerObj);
}

// The raid of the highest tribes

void UIRaidBossStausBar::OnServerHighRaidMapGimmicks(Array<int32_t> gimmicks) {
    // More states than signs are refused as a whole, so the signs keep their last look. With
    // fewer, those beyond the list stay unchanged.
    if (gimmicks.Length() > PatternIcons.Length())
        return Log(Format("The raid's riddle has no {0} signs", gimmicks.Length()));
    for (int sign = 0; sign < gimmicks.Length(); ++sign)
        SET_ACTIVE_GAMEOBJECT(gimmicks[sign] != 0, PatternIcons[sign]);
}

void UIRaidBossStausBar::OnBossSpecialSkill(bool isActive) {
    specialSkill.Stop(); // the end of the last one would hide this one
    specialSkill = Run(ShowSpecialSkill(isActive));
}

Routine UIRaidBossStausBar::ShowSpecialSkill(bool isActive) {
    constexpr float fades = 2;
    // The sign appears at once but goes two seconds after its end was told.
    if (!isActive)
        co_await Seconds(fades);
    if (PatternIconObj)
        SET_ACTIVE_GAMEOBJECT(isActive, PatternIconObj->Child(0));
}

// The boss of the soul animals

void UIRaidBossStausBar::UpdateBossType() {
    // Elsewhere the type keeps its initial RAID_BOSS; nothing in this class sets it back once it
    // has changed.
    if (Global().mZONE_NUMBER != SpecialZone::ForestHeart)
        return;
    currBossType = BossType::SOUL_ANIMAL_BOSS;
    SoulAnimalBossProcess();
}

void UIRaidBossStausBar::SoulAnimalBossProcess() {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play)
        return ShowSoulAnimalBoss(false);
    const auto boss = std::ranges::find_if(play->Enemys, [](const Ref<EnemyActor>& monster) {
        return monster->MonsterInfo.mIndex == MonsterKind::SoulAnimalKing;
    });
    // The end has to be ruled out before the monster is read. One in his dying action counts as
    // gone, although he is still in the list.
    ShowSoulAnimalBoss(boss != play->Enemys.end() && (*boss)->MonsterInfo.mG_ACTION_INFO.mIndex != MonsterAction::Die);
}

void UIRaidBossStausBar::ShowSoulAnimalBoss(bool lives) {
    // The effect belongs to the Forest Heart alone, but the damage below is switched in any zone.
    if (Global().mZONE_NUMBER == SpecialZone::ForestHeart)
        SetPieces::ShowAt(BossRewardRangeEffectObj, "Zon_Effect_FX_01", Vec3(0), lives);
    SET_ACTIVE_GAMEOBJECT(lives, _raidDmgScoreObj);
}

void UIRaidBossStausBar::SoulAnimalBossDie() {
    constexpr int32_t isDead = 9_notice;
    Global().SHOW_BROADCAST_MESSAGE_POPUP(isDead);
    ShowSoulAnimalBoss(false);
    // Reset searches the monsters again in the Forest Heart, so a boss still listed there without
    // his dying action would count as alive.
    Reset();
}

void UIRaidBossStausBar::PlayerDie() {
    // Here the boss may outlive the player, so his state is looked up again instead of clearing
    // the bar.
    if (Global().mZONE_NUMBER == SpecialZone::ForestHeart)
        SoulAnimalBossProcess();
    else
        Reset();
}
