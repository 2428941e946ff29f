/*
 * Turns the server's message about one blow into what the player sees and hears. R_HIT_INFO reads
 * the fields into a Hit, looks up the actor that was struck and hands both to PlayerIsHit,
 * NpcIsHit or MonsterIsHit, by the sort of target. These play the attacker's sounds and start the
 * target's effects. When the own character strikes or is struck, they go on to the target's panel,
 * the damage numbers, buffs, trade and battle state. Who may have killed the own character is left
 * in Global().Killer for later.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "messages/Objects.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Fights.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"

using namespace engine;
using UtilitySetting::HitKind;

namespace {

constexpr int32_t CriticalSound = 12, Trading = 6, CancelsTrade = 7;

struct Hit {
    ObjectId target;
    int32_t kind;
    Ref<PlayerActor> attacker; // missing for a monster
    int32_t action = 0, damage = 0;
};

bool IsOwn(const Ref<PlayerActor>& player) {
    return player && player == InGameManager::OwnPlayer();
}

// The attacker's tribe, gender and weapon choose the sound, but it is heard at the place given,
// which is the target's.
void PlaySound(const PlayerActor& attacker, const Vec3& place, int32_t sound) {
    const G_OBJECT_FOR_AVATAR& avatar = attacker.AvatarInfo;
    Global().PLAY_3D_CHARACTER_HIT_SOUND(place.x, place.y, place.z, AVATAR_EXTENSIONS::GetTribe0(avatar),
                                         avatar.mGender, avatar.mWeapon, sound);
}

// Needs hit.attacker, so callers test it first. A critical hit plays two sounds, 12 and then that
// of the action.
void PlaySounds(const Hit& hit, const Vec3& place) {
    if (HitKind::IsCritical(hit.kind))
        PlaySound(*hit.attacker, place, CriticalSound);
    PlaySound(*hit.attacker, place, S02_NETWORK_OBJECT::getEffectSoundLastValue(hit.action));
}

// Sets the time back to 0 even when the battle state is already on, so each call begins it anew.
void NowInBattle() {
    UtilitySetting::AVATAR_IS_BATTLE_STATE = true;
    UtilitySetting::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = 0;
}

void ShowTarget(int32_t type, SceneObject& target, int32_t damage) {
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIActorInfo)
        hud->UIActorInfo->SetActive_TargetActorInfo(type, target, damage);
}

void ShowNumber(const Hit& hit, SceneObject& over, bool dealt) {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->SetBattleHudsObject(hit.damage, over, dealt, hit.kind);
}

void OwnPlayerHits(const Hit& hit, PlayerActor& target) {
    NowInBattle();
    ShowTarget(1, target.Object(), hit.damage);
    if (const Ref<InGameManager> play = InGameManager::Instance();
        play && (hit.kind == HitKind::Locks || hit.kind == HitKind::Frees))
        play->SetBattleEffectHudObject(hit.kind, target.Object());
    // HasNumber is not asked here, unlike in OwnPlayerIsHit: a miss comes this way too, and its
    // kind goes along with the damage.
    ShowNumber(hit, target.Object(), true);
}

/// Who may turn out to have killed the own character.
KillerInfo Killer(const G_OBJECT_FOR_AVATAR& avatar) {
    return {InGameManager::PlayerSort, avatar.mAvatarName, AVATAR_EXTENSIONS::GetTribe_Look(avatar), avatar.mGuildName};
}
KillerInfo Killer(const G_OBJECT_FOR_MONSTER& monster) {
    return {InGameManager::MonsterSort, Data().GetMonsterName(monster.mIndex)};
}

// Both columns of the row get the same value, and only then is the panel told to show the buffs.
void SetBuff(PlayerActor& own, int32_t row, int32_t value) {
    Array<int32_t>& buffs = own.AvatarInfo.mSkillBuffInfo;
    buffs(row, 0) = buffs(row, 1) = value;
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UICharacterInfo)
        hud->UICharacterInfo->UpdateCharacterBuffInfo();
}

/// Nobody trades while he is being hit.
void CancelTrade(const PlayerActor& own, const Array<Ref<PlayerActor>>& players) {
    const Ref<UIInGame> hud = UIInGame::Instance();
    // Without a HUD this is -1, which fails the range test below just as a place past the last
    // player does.
    const int32_t place = hud ? hud->tradePlayerIndex : -1;
    if (own.AvatarInfo.mCommunityObjectInfo[0] != Trading || place < 0 || place >= players.Length())
        return;
    Network().T_COMMUNITY(CancelsTrade, players[place]->ObjectIndex, players[place]->UniqueNumber);
}

void OwnPlayerIsHit(const Hit& hit, PlayerActor& own, const Array<Ref<PlayerActor>>& players) {
    CancelTrade(own, players);
    if (hit.kind == HitKind::Frees)
        SetBuff(own, 12, 2);
    else if (hit.kind == HitKind::Locks)
        SetBuff(own, 11, 1);
    NowInBattle();
    if (HitKind::HasNumber(hit.kind))
        ShowNumber(hit, own.Object(), false);
}

void PlayerIsHit(const Hit& hit, PlayerActor& target, const Ref<EnemyActor>& monster,
                 const Array<Ref<PlayerActor>>& players) {
    if (hit.attacker)
        PlaySounds(hit, target.GetCoord1());
    // Overwritten by each later blow that does damage, so the last one stands. A miss without
    // damage leaves it as it was, and so does an attacker who was not found, as then both
    // references are null.
    if (hit.damage >= 1 && IsOwn(target) && (hit.attacker || monster))
        Global().Killer = hit.attacker ? Killer(hit.attacker->AvatarInfo) : Killer(monster->MonsterInfo);
    // Stands before the test for a miss, because the one who strikes is shown his target for a
    // miss as well.
    if (IsOwn(hit.attacker))
        OwnPlayerHits(hit, target);
    // For the one attacked a miss ends here: no effect, no cancelled trade, no battle state.
    if (hit.kind == HitKind::Missed)
        return;
    target.HitEffect(hit.damage);
    if (HitKind::IsShot(hit.kind))
        target.BulletHitEffect();
    if (IsOwn(target))
        OwnPlayerIsHit(hit, target, players);
}

// A critical hit on an NPC has no sound of its own, and HitEffect is given no damage.
void NpcIsHit(const Hit& hit, NPCActor& target) {
    if (hit.attacker)
        PlaySound(*hit.attacker, target.GetCoord1(), S02_NETWORK_OBJECT::getEffectSoundLastValue(hit.action));
    if (hit.kind == HitKind::Plain || hit.kind == HitKind::PlainShot)
        target.HitEffect();
    if (hit.kind == HitKind::PlainShot)
        target.BulletHitEffect();
}

void MonsterIsHit(const Hit& hit, EnemyActor& target) {
    if (hit.attacker)
        PlaySounds(hit, target.GetCoord1());
    // Kinds without a number end here, except a miss: a monster still gets HitEffect for it, a
    // player does not.
    if (hit.kind != HitKind::Missed && !HitKind::HasNumber(hit.kind))
        return;
    target.HitEffect(hit.damage);
    if (HitKind::IsShot(hit.kind))
        target.BulletHitEffect();
    if (!IsOwn(hit.attacker))
        return;
    const bool boss = Data().CHECK_BOSS_MONSTER(target.MonsterInfo.mIndex);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIRaidBossStatus)
        hud->UIRaidBossStatus->SetActiveBossHpBar(boss, target, hit.damage);
    // The panel is given -1 for a boss, 0 for another monster and, from OwnPlayerHits, 1 for a
    // player.
    ShowTarget(boss ? -1 : 0, target.Object(), hit.damage);
    if (MONSTER_EXTENSIONS::Check_ShowMonterDamegeHUD(target.MonsterInfo))
        ShowNumber(hit, target.Object(), true);
}

} // namespace

int32_t S02_NETWORK_OBJECT::getEffectSoundLastValue(int32_t tHitActionIndex) {
    // Three runs of ten actions share the sounds 2 to 11: 78 gives 2 + 12 % 10 = 4, and so do 68
    // and 88.
    if (tHitActionIndex >= 66 && tHitActionIndex <= 95)
        return 2 + (tHitActionIndex - 66) % 10;
    // Holds for 16 to 18, 20 to 22 and 24 to 26; 19 and 23 leave 3 when divided by 4 and get 0.
    const bool plainStrike = tHitActionIndex >= 16 && tHitActionIndex <= 26 && tHitActionIndex % 4 != 3;
    return plainStrike ? 1 : 0;
}

void S02_NETWORK_OBJECT::R_HIT_INFO(wire::WireReader& message) {
    constexpr int32_t player = 1, npc = 2, monster = 3, nobody = 4;
    const auto sort = message.Read<int32_t>();
    // Braces fix the order of reading, the target's id before the kind. As arguments of a function
    // call the two could be read either way round.
    Hit hit{.target = ReadId(message), .kind = message.Read<int32_t>()};
    const auto attackerSort = message.Read<int32_t>();
    const ObjectId attacker = ReadId(message);
    hit.action = message.Read<int32_t>();
    hit.damage = message.Read<int32_t>();
    if (attackerSort == player)
        hit.attacker = Find(PlayerActors, attacker);

    // A target that is not found gives null and falls through the other tests to the log, so only
    // sort 4 means nobody on purpose.
    if (const Ref<PlayerActor> target = sort == player ? Find(PlayerActors, hit.target) : nullptr)
        PlayerIsHit(hit, *target, attackerSort == monster ? Find(EnemyActors, attacker) : nullptr, PlayerActors);
    else if (const Ref<NPCActor> target =
                 sort == npc && InGameManager ? Find(InGameManager->Npcs, hit.target) : nullptr)
        NpcIsHit(hit, *target);
    else if (const Ref<EnemyActor> target = sort == monster ? Find(EnemyActors, hit.target) : nullptr)
        MonsterIsHit(hit, *target);
    else if (sort != nobody)
        Log(Format("A hit on nobody: {0}, {1}", sort, hit.target.index));
    else if (hit.kind == HitKind::Missed || hit.kind == HitKind::Plain)
        Global().SHOW_MESSAGE_1(hit.kind == HitKind::Missed ? 10226 : 10227);
}
