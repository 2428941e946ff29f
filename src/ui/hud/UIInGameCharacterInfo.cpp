/*
 * Fills the own character's panel and keeps its moving parts going frame by frame. SetHP and SetMP
 * write the label and open a Gap between two bars, which Frame then closes a little at a time. The
 * buffs are gathered into two lists, and an icon's slot follows from its place in them: the
 * fixed-term list first, then the kinds that run out. ShowBuffs and Frame both count on that
 * order, so a change to the lists has to be followed by ShowBuffs before Frame next runs.
 */
#include "ui/hud/UIInGameCharacterInfo.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/LevelTexts.h"
#include "rules/Skills.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIInGameCharacterInfo, Component, USTribeSymbol, UPHp, UPRuntimeHp, UPMp, UPRuntimeMp, LBHp, LBMp, LBCharLevel,
         LBCharName, buffSkillIConSpr, buffOptionLabel, Obj_Buff);

namespace {

// LifePotionLock shares buffSkillLists with the real kinds but has no row in Kinds, so IconOf and
// SecondsLeft must deal with it before they look anything up.
constexpr int32_t Lock = 11, Free = 12, LifePotionLock = 1000; // kinds of buffs
constexpr int32_t BlinkSeconds = 10;

int32_t OwnTribe() {
    return GET_CURRENT_AVATAR().mTribe[0];
}

int32_t IconNumber(int32_t skill) {
    return Data().GetSKillIconIndex(Data().GET_2D_DATA_NUMBER_WITH_SKILL_DATA(skill));
}

/// What a kind of buff comes from, and the text that tells what it does.
struct BuffKind {
    int32_t kind;
    // A function rather than a number, because the skill can depend on the tribe and the weapon at
    // the moment of asking.
    int32_t (*skill)();
    int32_t text = 0;
    // Must be set wherever text is set, since setBuffLabelDesc calls through it after testing text
    // alone.
    int32_t (S03_DATA_OBJECT::*value)(int32_t skill, int32_t grade) const = nullptr;
};

int32_t WeaponBuff() {
    return Data().GetWeaponBuffSkillIndex(OwnTribe(), GET_CURRENT_AVATAR().mWeapon);
}

// A kind without a row here, such as 3 or 6, is left out of the list of shown buffs. Lock and Free
// have an icon but no text, so their line stays empty.
const BuffKind Kinds[] = {
    {0, [] { return Data().GetDamageSkillIndex(OwnTribe()); }, 10725_text, &S03_DATA_OBJECT::GetDamageUp},
    {1, WeaponBuff, 10726_text, &S03_DATA_OBJECT::GetAttackPowerUp},
    {2, WeaponBuff, 10727_text, &S03_DATA_OBJECT::GetDefensePowerUp},
    {4, WeaponBuff, 10728_text, &S03_DATA_OBJECT::GetAttackBlockUp},
    {5, [] { return Data().GetTribeCommonBuffSkillIndex(OwnTribe()); }, 10729_text,
     &S03_DATA_OBJECT::GetElementAttackPowerUp},
    {7, [] { return 83; }, 10730_text, &S03_DATA_OBJECT::GetCriticalUp},
    {8, WeaponBuff, 10731_text, &S03_DATA_OBJECT::GetMoveSpeedUp},
    {9, [] { return 82; }, 10732_text, &S03_DATA_OBJECT::GetShieldLifeUp},
    {10, [] { return 105; }, 10733_text, &S03_DATA_OBJECT::GetDestroyShieldUp},
    {Lock, [] { return Data().GetLockSkillIndex(OwnTribe()); }},
    {Free, [] { return Data().GetFreeSkillIndex(OwnTribe()); }},
};

const BuffKind* FindKind(int32_t kind) {
    const auto found = std::ranges::find(Kinds, kind, &BuffKind::kind);
    return found != std::end(Kinds) ? found : nullptr;
}

std::string IconOf(int32_t kind) {
    if (kind == LifePotionLock)
        return "D_LockHpPotion";
    // FindKind may give null, so a kind must come from Kinds; UpdateCharacterBuffInfo sees to that
    // when it fills the list.
    const BuffKind& buff = *FindKind(kind);
    const int32_t skill = buff.skill();
    if (kind == 7)
        return GET_BUFF_SKILL_2DSPR_NAME(IconNumber(skill), kind);
    // Kinds without a text, Lock and Free, take their picture from the skill's 2D number itself,
    // without the step through the icon index.
    return GET_SKILL_2DSPR_NAME(buff.text ? IconNumber(skill) : Data().GET_2D_DATA_NUMBER_WITH_SKILL_DATA(skill));
}

bool IsLifePotionLocked() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud && hud->IsDoNotUsePotionHP();
}

void AddOnce(std::vector<int32_t>& list, int32_t value) {
    if (!std::ranges::count(list, value))
        list.push_back(value);
}

} // namespace

void UIInGameCharacterInfo::InitializeSetData() {
    // Both lists are emptied first, so that no buff of an earlier character is timed by Frame.
    buffSkillLists.clear();
    buffFixedTermLists.clear();
    Object().SetActive(false);
    UpdateCharacterInfo();
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        SetCharacterName(own->AvatarInfo.mAvatarName);
    SetTribeSymbol();
    HideBuffs();
    Object().SetActive(true);
}

// Life and mana

void UIInGameCharacterInfo::Gap::Open(ProgressBar& front, ProgressBar& trailing, float before, float now) {
    // Here recovers marks a falling value and isHurt a rising one. With a most of 1000, a fall
    // from 800 to 600 puts front at 0.6 at once and leaves trailing at, say, 0.8, so left is 0.2.
    // On a rise trailing jumps ahead and front has to climb after it.
    recovers = now < before;
    isHurt = now > before;
    if (!isHurt)
        front.SetValue(now);
    if (!recovers)
        trailing.SetValue(now);
    left = trailing.Value() - front.Value();
}

void UIInGameCharacterInfo::Gap::Close(ProgressBar& front, ProgressBar& trailing, float time) {
    if (!recovers && !isHurt)
        return;
    // The bar that Open left behind is the one that moves: front climbs after a rise, trailing
    // sinks after a fall. After a step of 0.05, a trailing bar at 0.8 stands at 0.75.
    ProgressBar &moves = isHurt ? front : trailing, &stays = isHurt ? trailing : front;
    left -= time;
    if (left > 0)
        return moves.SetValue(moves.Value() + (isHurt ? time : -time));
    // The last step takes over the other bar's value exactly, so no rounding error remains, and
    // clearing the Gap stops further movement.
    moves.SetValue(stays.Value());
    *this = {};
}

void UIInGameCharacterInfo::SetHP(int32_t currentHp, int32_t maxHp, int32_t deltaHp) {
    SET_LABEL_FIXCOLOR(LBHp, engine::Format("{0:n0}/{1:n0}", currentHp, maxHp));
    if (UPHp && UPRuntimeHp)
        deltaH.Open(*UPHp, *UPRuntimeHp, float(currentHp) / float(maxHp), float(deltaHp) / float(maxHp));
}

void UIInGameCharacterInfo::SetMP(int32_t currentMp, int32_t maxMp, int32_t deltaMp) {
    SET_LABEL_FIXCOLOR(LBMp, engine::Format("{0:n0}/{1:n0}", currentMp, maxMp));
    if (UPMp && UPRuntimeMp)
        deltaM.Open(*UPMp, *UPRuntimeMp, float(currentMp) / float(maxMp), float(deltaMp) / float(maxMp));
}

// Who it is

void UIInGameCharacterInfo::SetCharacterLevel(int32_t Level) {
    // The number comes from the caller but the words after it from the player's own record;
    // without an own player the label stays as it was.
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        SET_LABEL_FIXCOLOR(LBCharLevel, engine::Format("{0} {1}", Level, GetAvatarLevelDesc(own->AvatarInfo.mLevel)));
}

void UIInGameCharacterInfo::SetCharacterName(const std::string& name) {
    SET_LABEL_FIXCOLOR(LBCharName, engine::AsWritten(name));
}

void UIInGameCharacterInfo::SetTribeSymbol() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const bool inGuild = !own.mGuildName.empty();
    SET_SPRITE(USTribeSymbol, inGuild ? Get_GuildIconSpriteName(own.mGuildMarkSort)
                                      : Get_TribeSpriteName(AVATAR_EXTENSIONS::GetTribe_Look(own)));
    // The default colour is set when there is no guild, so that the tint of an earlier guild mark
    // does not stay on the tribe's symbol.
    SET_SPRITE_COLOR(USTribeSymbol, inGuild ? Get_GuildColor(own.mGuildMarkColor) : Color());
}

void UIInGameCharacterInfo::UpdateCharacterInfo() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return;
    const Array<int32_t>&life = own->AvatarInfo.mLifeInfo, &mana = own->AvatarInfo.mManaInfo;
    // Index 0 holds the most and index 1 the present value. Passing the present one as both old
    // and new sets the two bars level, with nothing left to animate.
    SetHP(life[1], life[0], life[1]);
    SetMP(mana[1], mana[0], mana[1]);
    SetCharacterLevel(GetCharLv(CURR_AVATAR_INDEX));
}

// Buffs

void UIInGameCharacterInfo::UpdateCharacterBuffInfo() {
    buffSkillLists.clear();
    buffFixedTermLists.clear();
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer()) {
        const Array<int32_t>& buffs = own->AvatarInfo.mSkillBuffInfo;
        for (int32_t kind = 0; kind < buffs.Length(0); ++kind)
            if (buffs(kind, 0) != 0 && buffs(kind, 1) >= 0 && FindKind(kind)) // others have no icon
                buffSkillLists.push_back(kind);
    }
    if (IsLifePotionLocked())
        buffSkillLists.push_back(LifePotionLock);
    // Several entries with the same skill share one icon, because AddOnce drops repeats.
    for (const FIXED_TERM_BUFF_DATA& buff : Global().FixedTermBuffDataList)
        if (int32_t(buff.mFIXED_TERM_BUFF_TYPE) != 0)
            AddOnce(buffFixedTermLists, buff.mSkillIndex);
    ShowBuffs();
}

void UIInGameCharacterInfo::HideBuffs() {
    for (const Ref<Label>& line : buffOptionLabel)
        SET_ACTIVE_GAMEOBJECT(false, line);
    for (const Ref<SceneObject>& frame : Obj_Buff)
        SET_ACTIVE_GAMEOBJECT(false, frame);
    for (const Ref<Sprite>& icon : buffSkillIConSpr) {
        // Blink changes the alpha of an icon, and slots are reused for other buffs, so the tint
        // has to be put back.
        SET_SPRITE_COLOR(icon, {});
        SET_ACTIVE_GAMEOBJECT(false, icon);
    }
}

void UIInGameCharacterInfo::ShowBuffs() {
    // Everything is hidden first, since a shorter list would otherwise leave old icons standing in
    // the last slots.
    HideBuffs();
    int slot = 0;
    for (const int32_t skill : buffFixedTermLists)
        ShowBuff(slot++, engine::Format("003_{0:D5}", Data().GET_2D_DATA_NUMBER_WITH_SKILL_DATA(skill)));
    for (const int32_t kind : buffSkillLists)
        ShowBuff(slot++, IconOf(kind));
}

void UIInGameCharacterInfo::ShowBuff(int slot, const std::string& icon) {
    // Buffs beyond the number of icons stay in their list but are not drawn.
    if (slot >= buffSkillIConSpr.Length())
        return;
    SET_SPRITE(buffSkillIConSpr[slot], icon);
    SET_ACTIVE_GAMEOBJECT(true, buffSkillIConSpr[slot]);
    if (slot < Obj_Buff.Length())
        SET_ACTIVE_GAMEOBJECT(true, Obj_Buff[slot]);
}

int32_t UIInGameCharacterInfo::SecondsLeft(int32_t kind) const {
    // One more than the blinking limit, so Frame neither blinks nor removes these two.
    if (kind == Lock || kind == Free)
        return BlinkSeconds + 1; // they end by themselves
    // Needs an own player; Frame makes sure of one before it asks.
    const PlayerActor& own = *InGameManager::OwnPlayer();
    return kind == LifePotionLock ? engine::ToInt(own.mPostTimeForLifeCoolTime)
                                  : own.AvatarInfo.mSkillBuffInfo(kind, 1);
}

void UIInGameCharacterInfo::Blink(Sprite& icon) {
    const float step = engine::FrameTime() * GLOBAL_DELTA_T;
    const float alpha = icon.Tint().a + (isFade ? step : -step);
    icon.SetAlpha(alpha);
    // isFade turns at either end: at 0 the alpha starts to rise, at 1 to sink. The flag is shared
    // by all blinking icons, so they change direction together.
    if (alpha <= 0 || alpha >= 1)
        isFade = alpha <= 0;
}

void UIInGameCharacterInfo::Frame() {
    const float time = engine::FrameTime() * GLOBAL_DELTA_T;
    if (UPHp && UPRuntimeHp)
        deltaH.Close(*UPHp, *UPRuntimeHp, time);
    if (UPMp && UPRuntimeMp)
        deltaM.Close(*UPMp, *UPRuntimeMp, time);
    if (!InGameManager::OwnPlayer())
        return;
    for (size_t i = 0; i < buffSkillLists.size(); ++i) {
        // With two fixed-term buffs, the first kind that runs out sits in slot 2.
        const int slot = int(buffFixedTermLists.size() + i);
        // Slots grow with i, so once one lies past the last icon the later ones do too.
        if (slot >= buffSkillIConSpr.Length() || !buffSkillIConSpr[slot])
            return;
        const int32_t kind = buffSkillLists[i], left = SecondsLeft(kind);
        // More than 10 seconds leaves the icon steady, 10 down to 1 makes it blink, and 0 or less
        // removes it.
        if (left > BlinkSeconds)
            continue;
        if (left > 0) {
            Blink(*buffSkillIConSpr[slot]);
            continue;
        }
        buffSkillLists.erase(buffSkillLists.begin() + ptrdiff_t(i));
        ShowBuffs();
        if (const Ref<UIInGame> hud = UIInGame::Instance(); kind == LifePotionLock && hud && hud->IsDoNotUsePotionHP())
            hud->SetLockUsePotionHP(false);
        // Erasing has shifted the indices and the slots, so the remaining kinds wait for the next
        // frame.
        return;
    }
}

void UIInGameCharacterInfo::setBuffLabelDesc(int32_t cnt, int32_t index, int32_t deltaT, bool isActive) {
    if (cnt < 0 || cnt >= buffOptionLabel.Length() || !buffOptionLabel[cnt])
        return;
    std::string line;
    // An unknown kind or one without a text gives an empty line, which also clears what the label
    // said before.
    if (const BuffKind* buff = FindKind(index); buff && buff->text) {
        const int32_t skill = buff->skill();
        line = VDStringTable::Get(buff->text, (Data().*buff->value)(skill, GetCurrSkillLv(skill)), deltaT);
    }
    SET_LABEL_FIXCOLOR(buffOptionLabel[cnt], line);
    SET_ACTIVE_GAMEOBJECT(isActive, buffOptionLabel[cnt]);
}
