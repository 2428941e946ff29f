/*
 * Fills the panel with name, level or tribe, life and mark of the person, monster or player that
 * was picked or hit. Picks come through the SetActive_PICK methods. SetActive_TargetActorInfo
 * takes a type: below 0 hides the panel's parts, 0 is a monster, 1 a player who was hit, and 2 is
 * what a picked player passes. The index and unique number kept by Remember say who is on display,
 * and life updates are compared with them through Shows, so that they can't land on somebody
 * else's panel.
 */
#include "ui/hud/UIInGameActorInfo.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "rules/Quests.h"
#include "rules/RaidZones.h"
#include "rules/Sides.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;
using Colours::White;

DESCRIBE(UIInGameActorInfo, Component, Obj_Hp, PickingTopMenu, CurrTargetIcon, CurrActorTriveIcon, LBName, LBLv, LBHP,
         GuildName, ProgressHP, OnClickTrade, OnClickWisper, OnClickPVP, OnClickParty, OnClickFriend, OnClickGuild,
         OnClickReleaseAttackTarget);

namespace {

// Lies beyond the 800 that LevelText tests, so that people get the name of a tribe where others
// get a level.
constexpr int32_t NpcLevel = 999;
constexpr int32_t FirstTribesMark = 2; // of people

bool IsOwnInPlace() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->ClientIndex == 0;
}

/// By how much stronger it is than the own character.
Color ColorOf(const G_OBJECT_FOR_MONSTER& monster) {
    const int32_t above = Data().GetMonsterLevel(monster.mIndex) - GET_CURRENT_AVATAR().mLevel;
    // With an own level of 50, monsters from 56 up are red, 51 to 55 yellow, 45 to 50 white, and
    // 44 and below grey.
    return above > 5     ? Colours::Red
           : above > 0   ? Color{1, 0.92156863f, 0.015686275f}
           : above >= -5 ? White
                         : Color{0.5f, 0.5f, 0.5f};
}

Color ColorOfTribe(int32_t tribe) {
    constexpr Color colors[] = {NameColor_Jung, NameColor_Sa, NameColor_Ma, NameColor_Vagabond};
    // Tribes count from 1 and the table from 0. Other numbers are logged and drawn white, so they
    // never reach the table.
    if (tribe >= 1 && tribe <= 4)
        return colors[tribe - 1];
    engine::Log("NameColor error:" + std::to_string(tribe));
    return White;
}

/// Beyond all levels, the tribe stands in its place.
std::string LevelText(int32_t level) {
    return level > 800 ? GetTribeName(TribeByZoneNumber(Global().mZONE_NUMBER), true) : GetLevelText(level);
}

// The own player is used without a test, so callers make sure of him first:
// SetActive_PICK_PlayerActor asks at its start, and ShowPlayer is reached only after IsOwnInPlace.
bool IsOfOwnTribe(const PlayerActor& player) {
    return AVATAR_EXTENSIONS::GetTribe_Look(player.AvatarInfo) ==
           AVATAR_EXTENSIONS::GetTribe_Look(InGameManager::OwnPlayer()->AvatarInfo);
}

bool IsAttackable(const PlayerActor& player) {
    return InGameManager::Instance()->CHECK_ATTACK_TARGET_POSSIBLE(InGameManager::PlayerSort, player.ObjectIndex,
                                                                   player.UniqueNumber, 0);
}

/// Of all players, his life alone is shown.
bool IsDuelPartner(const PlayerActor& player) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->IsInMatch() && own->IsMatchPartner(player);
}

/// Whether the own character can turn to another.
bool MayTalk(const PlayerActor& player) {
    return IsOfOwnTribe(player) && !IsAttackable(player) && !IsOccupationBattleRunning() &&
           !Global().CheckTribeWarZone() && !AVATAR_EXTENSIONS::Check_isGM(player.AvatarInfo);
}

// Outside the party mode nobody counts as a friend, so names and icons then treat everybody as a
// stranger.
bool IsFriendInBattleField(const G_OBJECT_FOR_AVATAR& player) {
    return IsBattleFieldPartyMode() && IsPartyMember(player.mAvatarName);
}

} // namespace

// Parts of the panel

void UIInGameActorInfo::reset() {
    // Here -1 stands for nobody, so a late life update for the former target fails the test in
    // Shows.
    currTargetObjectIndex = currTargetObjectUniqId = -1;
    setNameLabel("", {0, 0, 0}, NameOutlineColor);
    setLvLabel(false, 0, White);
    // The parts have different types; as references to Component they fit into one list.
    for (const Ref<Component>& part :
         {Ref<Component>(ProgressHP), Ref<Component>(CurrActorTriveIcon), Ref<Component>(CurrTargetIcon)})
        SET_ACTIVE_GAMEOBJECT(false, part);
    SET_ACTIVE_GAMEOBJECT(false, PickingTopMenu);
    SET_ACTIVE_GAMEOBJECT(false, Obj_Hp);
}

void UIInGameActorInfo::setNameLabel(const std::string& name, const Color& color, const Color& outline) {
    SET_LABEL(LBName, name, color);
    if (LBName)
        LBName->SetEffectColor(outline);
}

void UIInGameActorInfo::setLvLabel(bool isActive, int32_t lv, const Color& color) {
    SET_LABEL(LBLv, LevelText(lv), color);
    SET_ACTIVE_GAMEOBJECT(isActive, LBLv);
    if (!LBName)
        return;
    // The name makes room for the level: beside it, the name starts at 17.3 and runs on from its
    // left edge, and without it the name is centred on 0.
    LBName->Object().SetPosition({isActive ? 17.3f : 0, 17.1f, 0});
    LBName->SetPivot(isActive ? engine::Pivot::Left : engine::Pivot::Center);
}

void UIInGameActorInfo::ShowLife(const Life& life) {
    // With a most of 0 the ratio below would divide by zero. The bar is hidden and the numbers
    // keep their last text.
    if (life.most < 1)
        return SET_ACTIVE_GAMEOBJECT(false, ProgressHP);
    if (ProgressHP)
        ProgressHP->SetValue(float(life.present) / float(life.most));
    SET_ACTIVE_GAMEOBJECT(life.bar, ProgressHP);
    SET_LABEL(LBHP, engine::Format("{0}/{1}", life.present, life.most), life.color);
    // The caller's wish for numbers is not enough: they are hidden without the bar, for the stones
    // and guards, and in a siege zone.
    SET_ACTIVE_GAMEOBJECT(life.bar && life.numbers && !IsTribeStoneAndGuard() && !Check_SiegeZone(), LBHP);
}

// Tests the number that SetActive_PICK_EnemyActor has stored, not one that ShowLife is given. Both
// ranges include their ends.
bool UIInGameActorInfo::IsTribeStoneAndGuard() const {
    const int32_t number = currTargetMonsterObjectIndex;
    return (number >= 670 && number <= 685) || (number >= 804 && number <= 807);
}

void UIInGameActorInfo::setTribeSpr(int32_t value) {
    const char* const marks[] = {"SIMBOL_32_W100X100",    "SIMBOL_32_W100X100",     "UI_MARK_JUNGPA_W108X108",
                                 "UI_MARK_SAPA_W108X108", "UI_MARK_MAGYO_W108X108", "UI_MARK_NANGIN_W128X128"};
    // Values 0 and 1 share a picture, and 2 to 5 have one each. Anything else falls back to 2,
    // which keeps the index inside the table.
    SET_SPRITE(CurrActorTriveIcon, marks[value >= 0 && value <= 5 ? value : 2]);
    SET_SPRITE_COLOR(CurrActorTriveIcon, White);
}

void UIInGameActorInfo::setSpriteTribeIcon(int32_t tribe) {
    SET_SPRITE(CurrActorTriveIcon, Get_TribeSpriteName(tribe));
    // ShowWho tints this same sprite with a guild's colour, so the white has to be restored for a
    // tribe's mark.
    SET_SPRITE_COLOR(CurrActorTriveIcon, White);
}

void UIInGameActorInfo::setActivePickingMenu(bool isActive) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Closing goes through in any case. Opening is refused while IsYoungJa holds for the own
    // player.
    SET_ACTIVE_GAMEOBJECT(isActive && !(own && own->IsYoungJa()), PickingTopMenu);
}

void UIInGameActorInfo::Remember(int32_t index, int32_t unique) {
    currTargetObjectIndex = index;
    currTargetObjectUniqId = unique;
}

bool UIInGameActorInfo::Shows(int32_t index, int32_t unique) const {
    return index == currTargetObjectIndex && unique == currTargetObjectUniqId;
}

// People

void UIInGameActorInfo::SetActive_PICK_NPCActor(const Ref<NPCActor>& npcInfo, bool) {
    if (!npcInfo)
        return;
    const int32_t number = npcInfo->NpcInfo.mIndex;
    // For thrones and captains the panel stays as it was, since ShowPerson is what would change
    // it.
    if (!SpecialPerson::IsThrone(number) && !SpecialPerson::IsCaptain(number))
        ShowPerson(UtilitySetting::NameInText(number), Data().GET_TRIBE_WITH_NPC_DATA(number));
}

void UIInGameActorInfo::SetActive_PICK_QuestNPCActor(int32_t tribe, const std::string& name, const Vec3&) {
    ShowPerson(name, tribe);
}

void UIInGameActorInfo::ShowPerson(const std::string& name, int32_t tribe) {
    if (!IsOwnInPlace())
        return;
    Remember(-1, -1); // the life of who was shown before is not this one's
    Object().SetActive(true);
    setNameLabel(name, White, NameOutlineColor);
    setLvLabel(true, NpcLevel, White);
    // Marks are shifted against tribes: mark 2 is tribe 1, and mark 3 gives 3 - 2 + 1 = tribe 2.
    // This overwrites the label that setLvLabel has just filled with the tribe of the zone, so it
    // must come after it.
    if (tribe >= FirstTribesMark) // wherever he lives
        SET_LABEL(LBLv, GetTribeName(tribe - FirstTribesMark + 1, true), White);
    // A person has no life to follow. One of one gets past the test for an empty most, and bar and
    // numbers are left to what Life gives them by itself.
    ShowLife({1, 1, White});
    setTribeSpr(tribe);
    SET_ACTIVE_GAMEOBJECT(true, CurrActorTriveIcon);
    SET_ACTIVE_GAMEOBJECT(false, CurrTargetIcon);
    SET_ACTIVE_GAMEOBJECT(false, GuildName);
    setActivePickingMenu(false);
    SET_ACTIVE_GAMEOBJECT(true, Obj_Hp);
}

// Monsters

void UIInGameActorInfo::SetActive_PICK_EnemyActor(const Ref<EnemyActor>& enemyInfo) {
    if (!enemyInfo)
        return;
    // The type of -1 hides the picking menu and the life part and returns before the object is
    // looked at, so nothing of the boss is remembered.
    if (Data().CHECK_BOSS_MONSTER(enemyInfo->MonsterInfo.mIndex)) // it has a bar of its own
        return SetActive_TargetActorInfo(-1, enemyInfo->Object(), 0);
    // Must be set before ShowMonster runs, because ShowLife reads it through IsTribeStoneAndGuard
    // when it decides on the numbers.
    currTargetMonsterObjectIndex = enemyInfo->MonsterInfo.mIndex;
    if (!IsOwnInPlace())
        return;
    Object().SetActive(true);
    // As the monster is remembered and named already, ShowMonster doesn't name it again, and one
    // without life still gets its life drawn as 0 instead of being passed over.
    Remember(enemyInfo->ObjectIndex, enemyInfo->UniqueNumber);
    NameMonster(enemyInfo->MonsterInfo);
    SET_ACTIVE_GAMEOBJECT(true, Obj_Hp);
    ShowMonster(*enemyInfo, 0);
}

void UIInGameActorInfo::NameMonster(const G_OBJECT_FOR_MONSTER& monster) {
    setActivePickingMenu(false);
    SET_ACTIVE_GAMEOBJECT(false, GuildName);
    SET_ACTIVE_GAMEOBJECT(false, CurrActorTriveIcon);
    SET_ACTIVE_GAMEOBJECT(true, CurrTargetIcon);
    setNameLabel(Data().GetMonsterName(monster.mIndex), ColorOf(monster), NameOutlineColor);
    setLvLabel(true, Data().GetMonsterLevel(monster.mIndex), ColorOf(monster));
}

/// One that falls at once does not take the place of another.
void UIInGameActorInfo::ShowMonster(const EnemyActor& monster, int32_t damage) {
    const G_OBJECT_FOR_MONSTER& info = monster.MonsterInfo;
    // With 30 life, damage of 30 makes it fall and damage of 29 does not. A pick passes 0, so then
    // the life alone decides.
    const bool falls = info.mLifeInfo[1] - damage < 1;
    // One that is on display is drawn with 0 life, whatever its record still holds; any other
    // leaves the panel alone. The void() gives both branches the same type.
    if (falls)
        return Shows(monster.ObjectIndex, monster.UniqueNumber) ? ShowLifeOf(info, 0) : void();
    // Asked before Remember stores the new numbers; afterwards Shows would hold and the former
    // monster's name would stay.
    if (!Shows(monster.ObjectIndex, monster.UniqueNumber))
        NameMonster(info);
    Remember(monster.ObjectIndex, monster.UniqueNumber);
    ShowLifeOf(info, info.mLifeInfo[1]);
    SET_ACTIVE_GAMEOBJECT(true, Obj_Hp);
}

// The bar is up to Check_ShowMonterHpBar. In a raid zone it can be shown, but without its numbers.
void UIInGameActorInfo::ShowLifeOf(const G_OBJECT_FOR_MONSTER& monster, int32_t present) {
    ShowLife({.present = present,
              .most = monster.mLifeInfo[0],
              .color = ColorOf(monster),
              .bar = MONSTER_EXTENSIONS::Check_ShowMonterHpBar(monster),
              .numbers = !IsRaidZone(Global().mZONE_NUMBER)});
}

void UIInGameActorInfo::SetUpdate_EnemeyHpInfo(int32_t objectIndex, int32_t uniqNumber, const Ref<EnemyActor>& enemey) {
    // Only life is drawn again here; name and level stay as they were set when the monster was
    // named.
    if (enemey && Shows(objectIndex, uniqNumber))
        ShowLifeOf(enemey->MonsterInfo, enemey->MonsterInfo.mLifeInfo[1]);
}

// Players

void UIInGameActorInfo::UpdateDuelPartner(const PlayerActor& player) {
    // Life below zero is drawn as 0, so -15 of 900 reads 0/900. Players other than the duel
    // partner are passed over even when they are on display.
    if (IsDuelPartner(player) && Shows(player.ObjectIndex, player.UniqueNumber))
        ShowLife({std::max(player.AvatarInfo.mLifeInfo[1], 0), player.AvatarInfo.mLifeInfo[0], White});
}

void UIInGameActorInfo::SetActive_PICK_PlayerActor(const Ref<PlayerActor>& playerActor, bool) {
    if (!playerActor || !InGameManager::Instance() || !InGameManager::OwnPlayer())
        return;
    // Kept apart from the numbers in Remember: a later hit on another player changes who is shown,
    // but not who was picked.
    picked = {playerActor->ObjectIndex, playerActor->UniqueNumber};
    playerActor->SetActiveLockOnIcon(true);
    NamePlayer(*playerActor);
    // This has to come before the next call, which closes the menu again for a player without life
    // and in a battle field.
    setActivePickingMenu(MayTalk(*playerActor));
    SetActive_TargetActorInfo(2, playerActor->Object(), 0);
}

/// The colour tells friend from foe. Those who hide who they are keep their name to themselves, also when they are
/// dead.
void UIInGameActorInfo::NamePlayer(const PlayerActor& player) {
    const std::string name = engine::AsWritten(player.AvatarInfo.mAvatarName);
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look(player.AvatarInfo);
    // The order decides. A battle field replaces the name of all but party members before tribes
    // are looked at, then those who can't be viewed get a general text, and only after that do
    // tribe and attackability choose the colour.
    if (IsBattleFieldZone())
        setNameLabel(IsFriendInBattleField(player.AvatarInfo) ? name : VDStringTable::Get(12371), White,
                     NameOutlineColor);
    else if (!AVATAR_EXTENSIONS::CanViewVagabondUserInfo(player))
        setNameLabel(VDStringTable::Get(12192), NameColor_Vagabond, NameOutlineColor);
    else if (IsOfOwnTribe(player))
        setNameLabel(name, IsAttackable(player) ? Colours::Red : White, NameOutlineColor);
    else
        setNameLabel(name, ColorOfTribe(tribe), NameOutlineColor);
}

void UIInGameActorInfo::SetActive_TargetActorInfo(int32_t type, const Ref<SceneObject>& gObj, int32_t dmg) {
    if (type < 0) {
        SET_ACTIVE_GAMEOBJECT(false, PickingTopMenu);
        return SET_ACTIVE_GAMEOBJECT(false, Obj_Hp);
    }
    if (!gObj || !IsOwnInPlace())
        return;
    // Type and object have to agree: type 0 with a player's object, or a type above 0 with a
    // monster's, changes nothing.
    if (const Ref<EnemyActor> monster = gObj->Get<EnemyActor>(); type == 0 && monster)
        ShowMonster(*monster, dmg);
    if (const Ref<PlayerActor> player = gObj->Get<PlayerActor>(); type > 0 && player)
        ShowPlayer(*player, dmg, type == 1);
}

void UIInGameActorInfo::ShowPlayer(PlayerActor& player, int32_t damage, bool wasHit) {
    constexpr int32_t Defeated = 5; // an effect over him
    const G_OBJECT_FOR_AVATAR& info = player.AvatarInfo;
    if (AVATAR_EXTENSIONS::Check_isGM(info))
        return;
    // A hit that defeats him only sets off the effect, and the panel doesn't turn to him. With 40
    // life, damage of 40 ends here and damage of 39 goes on.
    if (wasHit && info.mLifeInfo[1] - damage <= 0) {
        if (const Ref<InGameManager> play = InGameManager::Instance())
            play->SetBattleEffectHudObject(Defeated, player.Object());
        return;
    }
    // Meant for a picked player who is dead already: the name that the pick has set stays, but
    // there is no menu for him.
    if (info.mLifeInfo[1] < 1)
        return setActivePickingMenu(false);
    // A pick has named him before it came here, so only a hit on somebody new needs the name. It
    // must be asked before Remember, after which Shows would hold.
    if (wasHit && !Shows(player.ObjectIndex, player.UniqueNumber)) {
        NamePlayer(player);
        setActivePickingMenu(false);
    }
    Remember(player.ObjectIndex, player.UniqueNumber);
    setLvLabel(false, 0, White);
    Object().SetActive(true);
    const bool duels = IsDuelPartner(player);
    ShowLife({info.mLifeInfo[1], info.mLifeInfo[0], White, duels, duels});
    IsBattleFieldZone() ? ShowFighter(info) : ShowWho(info, AVATAR_EXTENSIONS::CanViewVagabondUserInfo(player));
    // Must follow ShowWho, which may just have switched the guild's name on.
    if (duels) // his life stands in its place
        SET_ACTIVE_GAMEOBJECT(false, GuildName);
    SET_ACTIVE_GAMEOBJECT(true, Obj_Hp);
}

void UIInGameActorInfo::ShowWho(const G_OBJECT_FOR_AVATAR& player, bool isKnown) {
    // A guild would give away someone who hides, so he gets only the mark of the tribe he appears
    // to have. Guild and tribe share one sprite, and each branch therefore sets both picture and
    // colour.
    const bool showsGuild = isKnown && !player.mGuildName.empty();
    if (showsGuild) {
        SET_SPRITE(CurrActorTriveIcon, Get_GuildIconSpriteName(player.mGuildMarkSort));
        SET_SPRITE_COLOR(CurrActorTriveIcon, Get_GuildColor(player.mGuildMarkColor));
        SET_LABEL_FIXCOLOR(GuildName, engine::Format("[ {0} ]", engine::AsWritten(player.mGuildName)));
    } else {
        setSpriteTribeIcon(AVATAR_EXTENSIONS::GetTribe_Look(player));
    }
    SET_ACTIVE_GAMEOBJECT(showsGuild, GuildName);
    SET_ACTIVE_GAMEOBJECT(true, CurrActorTriveIcon);
    SET_ACTIVE_GAMEOBJECT(false, CurrTargetIcon);
}

// A party member gets the mark and everybody else the target icon, one excluding the other. The
// mark is the same for all, so it tells nothing about a member's tribe.
void UIInGameActorInfo::ShowFighter(const G_OBJECT_FOR_AVATAR& player) {
    const bool inParty = IsFriendInBattleField(player);
    setTribeSpr(2);
    SET_ACTIVE_GAMEOBJECT(inParty, CurrActorTriveIcon);
    SET_ACTIVE_GAMEOBJECT(!inParty, CurrTargetIcon);
    SET_ACTIVE_GAMEOBJECT(false, GuildName);
    setActivePickingMenu(false);
    // Replaces the life that ShowPlayer has set just before, with bar and numbers again left to
    // what Life gives them.
    ShowLife({player.mLifeInfo[1], player.mLifeInfo[0], White});
}

void UIInGameActorInfo::SetUpdate_ActorNameInfo(const std::string& name, const Color& color, const Color& outline) {
    // The colour is the sign of a change: a call with the same one writes nothing, and a hidden
    // panel is left alone.
    if (Object().Active() && LBName && LBName->Tint() != color)
        setNameLabel(engine::AsWritten(name), color, outline);
}

bool UIInGameActorInfo::isPossibleToAttackTargetForAvatarObject(int32_t forcePickAvatarObjectIndex,
                                                                int32_t forcePickAvatarObjectUniqueNumber) const {
    if (!IsOwnInPlace())
        return false;
    const auto isSafe = [](const PlayerActor& player) {
        return Global().CHECK_SAFE_REGION(player.GetCoord1().x, player.GetCoord1().z);
    };
    const PlayerActor& own = *InGameManager::OwnPlayer();
    // The own place comes first: in a safe region nobody can be attacked, not even by an outlaw.
    if (isSafe(own))
        return false;
    // An own outlaw state or point answers yes before the target is looked up, so the target's
    // place and life don't count then.
    if (own.AvatarInfo.mOutlawState == 1 || own.AvatarInfo.mOutlawPoint >= 1)
        return true;
    // The target must be valid, alive and match both numbers. The first match settles the answer,
    // and if nobody matches it is no.
    for (const Ref<PlayerActor>& player : InGameManager::Instance()->Players)
        if (player && player->mValidState && player->AvatarInfo.mLifeInfo[1] > 0 &&
            player->ObjectIndex == forcePickAvatarObjectIndex &&
            player->UniqueNumber == forcePickAvatarObjectUniqueNumber) {
            const G_OBJECT_FOR_AVATAR& info = player->AvatarInfo;
            // For the target the ready state is enough as well, which the test of the own
            // character above doesn't ask for.
            return !isSafe(*player) && (info.mOutlawState == 1 || info.mOutlawPoint > 0 || info.mOutlawReadyState == 1);
        }
    return false;
}
