/*
 * Takes the figures that messages bring for life, mana, buffs and potions, stores them in the
 * actor or global record they belong to, and then refreshes what shows them. The life, mana and
 * skill buff handlers read their fields in wire order, look the object up by its id and drop the
 * message when nobody is found. Monster life goes on through SetLife, which needs the old life
 * before it stores the new one and calls ShowLife afterwards. Player life and mana are stored by
 * the handlers themselves.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"
#include "world/scripts/Raid6thObjectManager.h"

using namespace engine;

// Life, mana and buffs. The most there can be comes before what there is.

namespace {

constexpr int32_t Players = InGameManager::PlayerSort, Monsters = InGameManager::MonsterSort;

struct Amount {
    int32_t most, present;
};
Amount ReadAmount(wire::WireReader& message) {
    // Reading moves the message forward, so the maximum has to be taken first. The numbers 500 and
    // 120 give most 500 and present 120; reversed reads would swap them.
    const auto most = message.Read<int32_t>();
    return {most, message.Read<int32_t>()};
}

// Writes into the two places of an array that already exists, so the array must have a length of
// at least two.
void Keep(Array<int32_t>& info, Amount amount) {
    info[0] = amount.most;
    info[1] = amount.present;
}

// A boss is shown on the raid boss bar, and only while it is the player's target; other monsters
// go to the actor info, targeted or not. The manager is used without a check here, because SetLife
// has already made sure of it.
void ShowLife(UIInGame& hud, EnemyActor& monster) {
    const Array<int32_t>& life = monster.MonsterInfo.mLifeInfo;
    const bool isTarget = InGameManager::Instance()->IsTarget(Monsters, monster.ObjectIndex, monster.UniqueNumber);
    if (!Data().CHECK_BOSS_MONSTER(monster.MonsterInfo.mIndex)) {
        if (hud.UIActorInfo)
            hud.UIActorInfo->SetUpdate_EnemeyHpInfo(monster.ObjectIndex, monster.UniqueNumber, monster);
    } else if (isTarget && hud.UIRaidBossStatus) {
        // Life below zero is shown as 0, and the first argument is true only while at least 1 is
        // left. A life of -30 out of 500 passes false, 0 and 500.
        hud.UIRaidBossStatus->RefreshBossHpBar(life[1] >= 1, monster, std::max(life[1], 0), life[0]);
    }
}

void SetLife(EnemyActor& monster, Amount amount) {
    Array<int32_t>& life = monster.MonsterInfo.mLifeInfo;
    const int32_t kind = monster.MonsterInfo.mIndex;
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<Raid6thObjectManager> raid = Raid6thObjectManager::Running();
    if (play)
        play->CheckShowLifeMessage(monster, amount.present); // it compares with the life of before
    // Only a rise counts as healing: from 300 to 450 plays the effect, from 450 to 300 or an
    // unchanged 300 does not. This has to run before Keep, while life[1] still holds the old
    // value.
    if (raid && EnemyActor::CheckrRcoveryHPEffect(kind) && life[1] < amount.present)
        raid->PlayHealEffect(kind, monster.Object());
    Keep(life, amount);
    monster.ChangeEnemyMesh();
    const Ref<UIInGame> hud = UIInGame::Instance();
    // By now the life is stored, so without a hud or manager only the display is left out.
    if (!hud || !play)
        return;
    ShowLife(*hud, monster);
    if (raid)
        raid->SetBossHPInfo(monster);
}

} // namespace

void S02_NETWORK_OBJECT::R_OBJECT_LIFE_INFO(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    const Amount life = ReadAmount(message);
    // The sort chooses the list that is searched. A sort that is neither monster nor player finds
    // nobody, and the message changes nothing.
    if (const Ref<EnemyActor> monster = sort == Monsters ? Find(EnemyActors, id) : nullptr)
        return SetLife(*monster, life);
    const Ref<PlayerActor> player = sort == Players ? Find(PlayerActors, id) : nullptr;
    if (!player)
        return;
    Keep(player->AvatarInfo.mLifeInfo, life);
    // Any life above 0 takes the own character out of death on the screen as well. At 0 or less
    // the killer and the popup are left alone.
    if (IsOwn(id) && life.present > 0) {
        Global().Killer.reset(); // whoever has struck him has not felled him
        if (const Ref<UIController> screens = UIController::Instance())
            screens->ClearDeadPopup();
    }
    if (IsOwn(id) && UtilitySetting::IsCharacterDead())
        TellDeath();
    if (IsOwn(id) && UI_InGame && UI_InGame->UICharacterInfo)
        UI_InGame->UICharacterInfo->SetHP(life.present, life.most, life.present);
    else if (UI_InGame && UI_InGame->UIActorInfo)
        UI_InGame->UIActorInfo->UpdateDuelPartner(*player);
}

// Only players are looked up here, so a monster's mana is dropped. Without UI_InGame nothing is
// stored either.
void S02_NETWORK_OBJECT::R_OBJECT_MANA_INFO(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    const Amount mana = ReadAmount(message);
    const Ref<PlayerActor> player = sort == Players ? Find(PlayerActors, id) : nullptr;
    if (!player || !UI_InGame)
        return;
    Keep(player->AvatarInfo.mManaInfo, mana);
    if (IsOwn(id) && UI_InGame->UICharacterInfo)
        UI_InGame->UICharacterInfo->SetMP(mana.present, mana.most, mana.present);
}

void S02_NETWORK_OBJECT::R_OBJECT_SKILL_BUFF_INFO(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    // The declarators run from left to right, so the three reads follow the wire: row, value,
    // seconds.
    const auto row = message.Read<int32_t>(), value = message.Read<int32_t>(), seconds = message.Read<int32_t>();
    const Ref<PlayerActor> player = sort == Players ? Find(PlayerActors, id) : nullptr;
    // The row comes from the message and is used as an index, so it is checked against the table
    // first. With 10 rows, 9 is stored while 10 and -1 are dropped.
    if (!player || row < 0 || row >= player->AvatarInfo.mSkillBuffInfo.Length(0))
        return;
    player->AvatarInfo.mSkillBuffInfo(row, 0) = value;
    player->AvatarInfo.mSkillBuffInfo(row, 1) = seconds;
    // Place 0 holds the own character, and only its buffs are drawn anew.
    if (player == PlayerActors[0])
        PlayerActor::RefreshOwnBuffs();
}

void S02_NETWORK_OBJECT::R_MONSTER_REMAIN_SKILL_COOLTIMESEC(wire::WireReader& message) {
    message.Skip(12);
    const auto seconds = message.Read<int32_t>();
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (const Ref<UI6thRaid> raid = hud && hud->UIRaid ? hud->UIRaid->Object().Get<UI6thRaid>() : nullptr)
        raid->StartSkillCollTime(seconds);
}

void S02_NETWORK_OBJECT::R_DO_NOT_USE_POTION(wire::WireReader& message) {
    const auto life = message.Read<int32_t>(), mana = message.Read<int32_t>();
    if (const Ref<UIInGame> hud = UIInGame::Instance()) {
        hud->CantUseHPPotion(float(life));
        hud->CantUseMPPotion(float(mana));
    }
}

// Buffs that last for a stretch of real time

void S02_NETWORK_OBJECT::R_FIXED_TERM_LIST(wire::WireReader& message) {
    constexpr size_t Places = 64;
    // The list is built apart and then moved over the old one, so no earlier entry survives. The
    // message has to carry all 64 places, since each is read in turn.
    std::vector<FIXED_TERM_BUFF_DATA> buffs(Places);
    for (FIXED_TERM_BUFF_DATA& buff : buffs)
        PACKET_TO_FIXED_TERM_BUFF_DATA(message, buff);
    Global().FixedTermBuffDataList = std::move(buffs);
    PlayerActor::RefreshOwnBuffs();
}

void S02_NETWORK_OBJECT::R_FIXED_TERM_BUFF_EXPIRED(wire::WireReader& message) {
    std::vector<FIXED_TERM_BUFF_DATA>& buffs = Global().FixedTermBuffDataList;
    const auto found = std::ranges::find(buffs, message.Read<int32_t>(), &FIXED_TERM_BUFF_DATA::mSeqNo);
    // A sequence number that is not in the list, such as one already erased, ends here without a
    // redraw. Erasing closes the gap: a list of 64 has 63 entries until the next full list
    // replaces it.
    if (found == buffs.end())
        return;
    buffs.erase(found);
    PlayerActor::RefreshOwnBuffs();
}
