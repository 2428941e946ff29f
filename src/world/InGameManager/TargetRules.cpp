/*
 * Answers whether the own character may strike or stun a given monster, NPC or player. Both public
 * checks lead to MayTarget, which finds the actor and hands it to one of the two MayStrike. For a
 * monster siege and guards are weighed; for a player an Encounter gathers the facts once, and its
 * rules are run through from the table. Nothing is kept between calls, so each answer holds for
 * the moment at which it is given.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/GUILD_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/RaidZones.h"
#include "rules/Sides.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "world/InGameManager.h"

#include <optional>

using namespace engine;

// Whom the own character may attack or stun. The rules are asked in their order, and the first that decides counts.

namespace {

using Verdict = std::optional<bool>; // none: the next rule is asked
// An if on a Verdict asks whether there is one, not which: No passes it and is then returned as
// false. A rule that returns a plain bool has therefore decided, with false as well.
constexpr Verdict Yes = true, No = false, Undecided;

bool Within(int32_t number, int32_t first, int32_t last) {
    return number >= first && number <= last;
}

// Monsters

/// Castles defend themselves, and their defenders leave them alone.
Verdict SiegeRule(const EnemyActor& monster, int32_t mainType, int32_t ownTribe) {
    constexpr int32_t Closed = 1;
    const int32_t number = monster.MonsterInfo.mIndex;
    const bool isMachine = number == MonsterKind::Catapult || number == MonsterKind::Ram;
    if (monster.Check_Wall())
        return No;
    // A tribe's own main type is its number plus 5, so for tribe 2 it is 7. Those of other tribes
    // may be struck at any time, as this is asked before the state of the siege.
    if (Within(number, 409, 412) && mainType != ownTribe + 5)
        return Yes;
    // Outside the war machines and castles can't be harmed; everything else goes on to the test
    // for guards.
    if (UtilitySetting::Get_SiegeWarState() != UtilitySetting::SiegeWar)
        return isMachine || UtilitySetting::IsOfCastle(number) ? No : Undecided;
    if (UtilitySetting::Check_SiegeDefenseRelatedGuild())
        return UtilitySetting::IsOfCastle(number) ? No : Undecided;
    const bool openDoor = monster.Check_Door() && monster.MonsterInfo.mG_ACTION_INFO.mIndex != Closed;
    // Attackers spare the machines, and a door once it has opened. A closed door is left
    // undecided, so the later tests apply to it.
    return (isMachine || openDoor) && UtilitySetting::Check_SiegeAttackRelatedGuild() ? No : Undecided;
}

/// Each tribe has guards, vagabonds too. On normal servers these are at peace with all of them.
bool IsEnemyGuard(int32_t mainType, int32_t ownTribe) {
    constexpr int32_t Vagabond = 4;
    const bool atPeace = ownTribe == Vagabond && Data().ServerType() == E_SERVER_TYPE::NORMAL_SERVER;
    // Tribe 1 is spared by main type 6 and is the enemy of the other guards.
    return !atPeace && mainType != ownTribe + 5;
}

bool MayStrike(const PlayerActor& own, const EnemyActor& monster, bool stuns) {
    constexpr int32_t LastGuardOfTribe = 9;
    const int32_t number = monster.MonsterInfo.mIndex, mainType = Data().GetMonsterMainType(number);
    const int32_t ownTribe = AVATAR_EXTENSIONS::GetTribe_Look(own.AvatarInfo);
    if (own.IsInMatch() || monster.MonsterInfo.mLifeInfo[1] < 1)
        return false;
    // An outlaw may stun any living monster, guards included, so this stands before the siege and
    // the guards.
    if (stuns && own.AvatarInfo.mOutlawState != 0)
        return true;
    if (!stuns && UtilitySetting::Check_SiegeZone())
        if (const Verdict verdict = SiegeRule(monster, mainType, ownTribe))
            return *verdict;
    if (!Data().CHECK_GUARD_MONSTER(number))
        return true;
    // Guards up to main type 9 are judged by tribe. Those above belong to none: they can be
    // stunned, but struck only when CanPicking allows it.
    return mainType <= LastGuardOfTribe ? IsEnemyGuard(mainType, ownTribe) : stuns || monster.CanPicking();
}

// Players

/// Zones in which enemies fight: always, or outside the peace channel.
struct Battleground {
    int32_t first, last;
    bool always = false;
};
// Both ends of a row count. Zone 90 lies in 86 to 99 and is fought over outside the peace channel;
// zone 100 in every channel.
constexpr Battleground Battlegrounds[] = {
    {22, 22, true}, {44, 44, true}, {100, 100, true}, {41, 41},   {45, 46},
    {77, 77},       {86, 99},       {115, 122},       {155, 163}, {165, 172},
};

/// The own character and another living player.
struct Encounter {
    const G_OBJECT_FOR_AVATAR &own, &other;
    bool stuns;   // rather than hurts
    bool strikes; // the blow has begun already

    // The fields from here on are worked out in the order in which they stand, so enemies must
    // follow opposed and allied. The four above are filled by position in MayStrike, and a new one
    // among them would shift the rest.
    const S01_GLOBAL_OBJECT& world = Global();
    const int32_t zone = world.mZONE_NUMBER;
    const bool inPeaceChannel = world.mCHANNEL_NUMBER == UtilitySetting::PeaceChannel;
    const bool opposed = UtilitySetting::AreOpposed(own, other);
    const bool allied = GUILD_EXTENSIONS::Check_IsAlliance(world.mG_GUILD_INFO, other.mGuildName);
    const bool enemies = opposed && !allied;
    // It is the other's place that counts, not that of the own character.
    const bool safe = world.CHECK_SAFE_REGION(other.mG_ACTION_INFO.mCoord_1[0], other.mG_ACTION_INFO.mCoord_1[2]);

    Verdict BattleField() const {
        constexpr int32_t Arena = 78;
        const bool started = UtilitySetting::GetBattleFieldState() == E_BATTLE_FIELD_STATE::START;
        if (stuns)
            return zone == Arena && started ? Yes : Undecided;
        if (!UtilitySetting::IsBattleFieldZone())
            return Undecided;
        // On a battlefield this is final for a blow: before the start, and against the own party
        // in party mode, it is false and no later rule is asked.
        return started &&
               !(UtilitySetting::IsBattleFieldPartyMode() && UtilitySetting::IsPartyMember(other.mAvatarName));
    }
    Verdict Battle() const {
        // The tribe battle sets even allied guilds against each other, the occupation battle does
        // not. Neither asks for a safe region.
        return (opposed && UtilitySetting::IsTribeBattleRunning()) ||
                       (enemies && UtilitySetting::IsOccupationBattleRunning())
                   ? Yes
                   : Undecided;
    }
    Verdict Siege() const {
        if (!UtilitySetting::Check_SiegeZone())
            return Undecided;
        return safe ? No : enemies ? Yes : Undecided;
    }
    Verdict GuildWar() const {
        if (UtilitySetting::IsPeacefulPlace())
            return Undecided;
        if (!stuns && UtilitySetting::IsRaidZone(zone))
            return No;
        // Stands before Friends, so a war between guilds counts even within one party.
        return !IsSheltered() && UtilitySetting::IsAtWarWithGuild(other.mGuildName) ? Yes : Undecided;
    }
    Verdict Ground() const {
        const bool fought = std::ranges::any_of(Battlegrounds, [&](const Battleground& ground) {
            return Within(zone, ground.first, ground.last) && (ground.always || !inPeaceChannel);
        });
        // Can permit but not forbid. A safe region is not asked about, so on these grounds it
        // doesn't protect enemies.
        return enemies && (fought || (!inPeaceChannel && world.Check_High_Level_Zone_Battle())) ? Yes : Undecided;
    }
    Verdict HomeGround() const {
        constexpr int32_t NowhereSafe = 27; // a content
        if (inPeaceChannel || !world.Check_Low_Level_Zone_Battle())
            return Undecided;
        const bool strangers = AVATAR_EXTENSIONS::GetTribe_Look(own) != AVATAR_EXTENSIONS::GetTribe_Look(other);
        const bool fights = safe ? strangers && Data().GET_CONTENTS_ACTIVE_DATA(NowhereSafe) : enemies;
        return fights ? Yes : Undecided;
    }
    Verdict Friends() const {
        const bool sameParty = !own.mPartyName.empty() && own.mPartyName == other.mPartyName;
        const bool sameGuild = !own.mGuildName.empty() && own.mGuildName == other.mGuildName;
        // The battles have had their say by now; what is left is peace for whoever is sheltered or
        // belongs together.
        return UtilitySetting::IsPeacefulPlace() || IsSheltered() || sameParty || sameGuild || allied ? No : Undecided;
    }
    // Always decides, so it has to stay last. A ready state alone makes the other a target for a
    // new attack, but not for a blow already under way; points above 0 do so in both cases.
    Verdict Outlaws() const {
        return (!stuns && own.mOutlawState != 0) || other.mOutlawPoint > 0 ||
               (!strikes && other.mOutlawReadyState != 0);
    }

    bool IsSheltered() const {
        return safe || world.CheckTribeWarZone() || UtilitySetting::IsOccupationBattleRunning();
    }
};

constexpr Verdict (Encounter::*Rules[])() const = {
    &Encounter::BattleField, &Encounter::Battle,     &Encounter::Siege,   &Encounter::GuildWar,
    &Encounter::Ground,      &Encounter::HomeGround, &Encounter::Friends, &Encounter::Outlaws,
};

bool MayStrike(const PlayerActor& own, const PlayerActor& other, bool stuns, bool strikes) {
    if (&other == &own || other.IsYoungJa() || other.AvatarInfo.mLifeInfo[1] < 1)
        return false;
    // In a match the partner is the only one who can be hit, and no other rule is asked.
    if (own.IsInMatch())
        return own.IsMatchPartner(other);
    const Encounter encounter{own.AvatarInfo, other.AvatarInfo, stuns, strikes};
    for (const auto rule : Rules)
        if (const Verdict verdict = (encounter.*rule)())
            return *verdict;
    return false;
}

} // namespace

bool InGameManager::CHECK_ATTACK_TARGET_POSSIBLE(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber,
                                                 int32_t tRegionAttackState) const {
    return MayTarget(tObjectSort, tObjectIndex, tUniqueNumber, false, tRegionAttackState != 0);
}

bool InGameManager::CHECK_STUN_TARGET_POSSIBLE(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber) const {
    return MayTarget(tObjectSort, tObjectIndex, tUniqueNumber, true, false);
}

bool InGameManager::MayTarget(int32_t sort, int32_t index, int32_t unique, bool stuns, bool strikes) const {
    const Ref<PlayerActor> own = OwnPlayer();
    const int32_t place = GET_OBJECT_CLIENT_INDEX(sort, index, unique);
    // The place is used as an index below, so -1, for an actor not found, must be turned away
    // here.
    if (!own || !own->mValidState || own->AvatarInfo.mLifeInfo[1] < 1 || place == -1)
        return false;
    switch (sort) {
    case MonsterSort:
        return MayStrike(*own, *Enemys[place], stuns);
    case NpcSort:
        return !mAUTO_COMBAT_STATE && !own->IsInMatch();
    case PlayerSort:
        // Automatic combat doesn't pick players as targets, but a blow that has begun may still
        // hit them.
        return (strikes || !mAUTO_COMBAT_STATE) && MayStrike(*own, *Players[place], stuns, strikes);
    default:
        return false;
    }
}
