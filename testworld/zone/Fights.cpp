/*
 * Decides blows between the player and others, and what follows when he falls. Hit takes the
 * client's requests and finds the target. Blows against monsters go through RollForPlayer to Hurt,
 * theirs through RollAgainstPlayer to ChangeLife; each side fills its half of a Blow, and Roll
 * decides. Die lays the player down, and outside a melee takes experience and starts the
 * countdown. The loss waits in mExperiencePenalty until Revive gives some of it back or drops it.
 */
#include "testworld/zone/Fights.h"

#include "actors/player/PlayerAction.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/RidingAnimals.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/BattleRoyals.h"
#include "testworld/zone/Diplomacy.h"
#include "testworld/zone/Duels.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Melees.h"
#include "testworld/zone/Monsters.h"
#include "testworld/zone/Potions.h"
#include "testworld/zone/Raids.h"
#include "testworld/zone/Sealing.h"
#include "testworld/zone/Sieges.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Things.h"
#include "testworld/zone/Trades.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

constexpr Side Own{PlayerSort, Zone::OwnIndex};

/// Its kind, and the damage. Of power and defence, half of the latter counts, of the elements half of each.
std::pair<int32_t, int32_t> Roll(Zone& zone, const Blow& blow) {
    // Each call draws anew from 0 to 999, so a chance of 0 never comes and one of 1000 always
    // does.
    const auto comes = [&](int32_t thousandths) { return int32_t(zone.chance() % 1000) < thousandths; };
    // From 600 to 1000 thousandths: a success of 300 against a block of 100 gives 600 + 120000 /
    // 400 = 900. The lower bound of 1 avoids a division by zero when both are 0.
    const int32_t hits = 600 + 400 * blow.success / std::max(blow.success + blow.block, 1);
    if (!comes(hits))
        return {HitKind::Missed, 0};
    // The power varies from 90 to 110 percent. Power 200 at 100 percent against defence 100 makes
    // 150, elements 60 against 20 add 20: 170, or 340 when critical. A blow that hits does at
    // least 1.
    const int32_t damage = std::max(blow.power * int32_t(90 + zone.chance() % 21) / 100 - blow.defense / 2, 1) +
                           std::max(blow.element - blow.elementDefense, 0) / 2;
    return comes(blow.critical) ? std::pair<int32_t, int32_t>(HitKind::Critical, damage * 2)
                                : std::pair<int32_t, int32_t>(HitKind::Plain, damage);
}

/// What the player's things add to his blows, in hundredths of a percent.
int32_t DamageIncrease(const G_AVATAR_INFO& character) {
    int32_t sum = 0;
    for (const engine::Array<ITEM_FACTOR>* worn : {&character.mEquipInfo, &character.mEquipInfo_2})
        for (const ITEM_FACTOR& item : *worn)
            sum += ItemTable().GET_DAMAGE_INCREASE_WITH_ITEM_DATA(item.mIndex);
    return sum;
}

/// With some patience for what both have done meanwhile.
bool Reaches(const Zone& zone, const Monster& monster, int32_t skill) {
    constexpr float patience = 4;
    const Spot there = PlaceOf(zone, monster), player = PlaceOf(zone.own);
    // The radius of the player's skill and the monster's own reach add up, as both bodies take
    // room.
    const float reach = Data().GetAttackRadius(zone.own.mTribe[0], zone.own.mWeapon, skill) + Reach(monster);
    return std::hypot(there.x - player.x, there.z - player.z) <= reach + patience;
}

void HitMonster(Zone& zone, Monster& monster, int32_t action, int32_t skill) {
    if (!Reaches(zone, monster, skill))
        return;
    // When Touch has dealt with the blow, there is nothing to roll.
    if (Touch(zone, {MonsterSort, monster.index}, action, skill))
        return;
    const MONSTER_DATA& other = Data().mMONSTER_INFO.Get(monster.seen.mIndex);
    // Only the monster's half is filled in here; RollForPlayer adds the player's.
    const auto [kind, rolled] = RollForPlayer(
        zone, skill,
        {.defense = other.mDefensePower, .elementDefense = other.mElementDefensePower, .block = other.mAttackBlock});
    // A percentage: with a share of 50, 170 becomes 85. A miss stays 0 and is told all the same.
    const int32_t damage = rolled * ShareOfHarm(zone, monster) / 100;
    // Told before Hurt, so that the client hears of the blow before its consequences.
    TellHit(zone, {MonsterSort, monster.index}, kind, Own, action, damage);
    Hurt(zone, monster, damage);
    // Asked after Hurt, so only a monster that survived the critical blow is thrown back.
    if (HitKind::IsCritical(kind) && monster.Life() > 0)
        ThrowBack(zone, monster);
}

void Hit(Zone& zone, const Request& request) {
    enum State : int32_t { Deals = 1, Takes };
    const int32_t state = request.At<int32_t>(4), sort = request.At<int32_t>(20), index = request.At<int32_t>(24);
    const int32_t action = request.At<int32_t>(32), skill = request.At<int32_t>(36);
    // To strike a thing on the ground means to pick it up.
    if (state == Deals && sort == ItemSort)
        return PickUp(zone, index);
    // The first relation that fits decides, in this order, and a player who is none of these is
    // left alone. All blows against a player who is found end here; what follows concerns
    // monsters.
    if (Stroller* other = state == Deals && sort == PlayerSort ? FindStroller(zone, index) : nullptr)
        return Touch(zone, {sort, index}, action, std::abs(skill)) ? void()
               : IsEnemy(zone, *other)                             ? HitFighter(zone, *other, action, std::abs(skill))
               : IsOpponent(zone, *other)                          ? HitOpponent(zone, *other, action, std::abs(skill))
               : IsGuildEnemy(zone, *other) ? HitGuildEnemy(zone, *other, action, std::abs(skill))
                                            : void();
    Monster* monster = sort == MonsterSort ? FindMonster(zone, index) : nullptr;
    // Who has fallen neither strikes monsters nor is hit by their shots.
    if (!monster || zone.own.mLifeInfo[1] <= 0)
        return;
    // The client reports a blow that the player takes only for shots, once they arrive. Such a
    // report about any other monster is ignored.
    if (state == Deals)
        HitMonster(zone, *monster, action, std::abs(skill));
    else if (state == Takes && Shoots(*monster))
        HurtPlayer(zone, *monster, action);
}

// Death and revival

enum Revival : int32_t { InPeace, ByFeather, ByGoldenFeather };
// Indexed by Revival. The 0 is never taken from the bag, as rising in peace needs no feather.
constexpr int32_t Feathers[] = {0, 1106, 1107};

// Each second starts the next: from 5 the client hears 5, 4, 3, 2, 1 and 0, and the 0 ends it.
void CountDown(Zone& zone, int32_t seconds) {
    zone.Tell(ReviveTimeIs, seconds);
    if (seconds > 0)
        zone.In(1, [=](Zone& later) { CountDown(later, seconds - 1); });
}

void Rise(Zone& zone, Spot spot, int32_t lifePercent) {
    PutPlayer(zone, spot);
    // ChangeLife takes a difference. The fallen player has 0, so with a maximum of 1000 and 50
    // percent he rises with 500.
    ChangeLife(zone, zone.own.mLifeInfo[0] * lifePercent / 100);
    ChangeMana(zone, zone.own.mManaInfo[0]);
}

/// Nobody pays later for what he has put up with, or where death takes nothing.
void SettleLoss(Zone& zone, int32_t givenBack = 0) {
    zone.character.mExperience += givenBack;
    // Cleared once settled, so that the same loss is not given back twice.
    zone.character.mExperiencePenalty = 0;
    TellExperience(zone);
}

/// A feather lets the character rise where it fell, and gives back what death took.
void Revive(Zone& zone, const Request& request) {
    const int32_t how = request.At<int32_t>(4);
    const bool fallen = zone.own.mLifeInfo[1] <= 0; // who has missed the answer asks again, and pays once
    // Take stands last, so a feather is spent only by a fallen player who asked for one. The test
    // of how before it also keeps the index within Feathers.
    const bool feather = fallen && (how == ByFeather || how == ByGoldenFeather) && Take(zone, Feathers[how]);
    // Refuses who still lives, who lacks the feather, and any way of rising that is unknown.
    if (!fallen || (how != InPeace && !feather))
        return zone.Tell(ActionRefused);
    // Of a loss of 1000 the feather returns 500, the golden one all, and rising in peace nothing.
    // The amount is worked out before SettleLoss clears the penalty.
    SettleLoss(zone, feather ? zone.character.mExperiencePenalty / (how == ByFeather ? 2 : 1) : 0);
    // With a feather he rises on the spot with full life, otherwise at the castle with half.
    feather ? Rise(zone, PlaceOf(zone.own), 100) : Rise(zone, ArrivalAtCastle(zone, zone.number), 50);
}

void LoseExperience(Zone& zone) {
    constexpr int32_t part = 50;
    G_AVATAR_INFO& character = zone.character;
    const int32_t needed = Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(character.mLevel);
    // A fiftieth of what the level needs: 2000 of 100000. It is never more than he has, so his
    // experience does not fall below 0. Revive reads the amount later.
    character.mExperiencePenalty = std::min(needed / part, character.mExperience);
    character.mExperience -= character.mExperiencePenalty;
    TellExperience(zone);
}

/// Whoever fell before he left the game lies there still. He chooses once there is a screen for it.
void Greet(Zone& zone) {
    constexpr double looksAround = 2;
    if (zone.own.mLifeInfo[1] <= 0)
        zone.In(looksAround, AwaitRevival);
}

void DieByScript(Zone& zone, const app::Arguments&) {
    // Takes all the life he has left by the same way as damage, instead of calling Die.
    ChangeLife(zone, -zone.own.mLifeInfo[1]);
}

} // namespace

const Topic Fighting{
    .answers = {{10, Hit}, {11, Revive}}, .commands = {{"die", DieByScript, "the player falls"}}, .greet = Greet};

void AwaitRevival(Zone& zone) {
    constexpr int32_t secondsToWait = 5;
    CountDown(zone, secondsToWait);
}

void Die(Zone& zone) {
    G_ACTION_INFO& action = zone.own.mG_ACTION_INFO;
    action.mIndex = DyingOf(zone.own);
    action.mSpeed = 0;
    TellAction(zone, PlayerSort, Zone::OwnIndex, action);
    // In a melee death costs nothing: a penalty left from before is dropped, and the melee's own
    // handler decides what comes next. There is no countdown and no lost duel.
    if (zone.melee.runs) {
        SettleLoss(zone);
        return zone.melee.fallen(zone, Zone::OwnIndex, zone.struckBy);
    }
    LoseExperience(zone);
    AwaitRevival(zone);
    LoseDuel(zone);
}

void TellLife(Zone& zone, int32_t sort, int32_t index, const engine::Array<int32_t>& life) {
    zone.Tell(LifeIs, sort, index, NumberOf(index), life);
}

float Reach(const Monster& monster) {
    const MONSTER_DATA& kind = Data().mMONSTER_INFO.Get(monster.seen.mIndex);
    // A radius of 40 and a size of 30 make 4 + 1.5 = 5.5.
    return float(kind.mRadiusInfo[0]) / 10 + float(kind.mSizeInfo[0]) / 20;
}

bool CanReach(const Zone& zone, const Monster& monster) {
    const Spot there = PlaceOf(zone, monster), player = PlaceOf(zone.own);
    // Without the patience of Reaches, since the server itself knows where both are.
    return std::hypot(there.x - player.x, there.z - player.z) <= Reach(monster);
}

bool Shoots(const Monster& monster) {
    const int32_t kind = Data().GetMonsterAttackType(monster.seen.mIndex);
    return kind == 3 || kind == 4;
}

void HurtPlayer(Zone& zone, const Monster& monster, int32_t action) {
    const MONSTER_DATA& other = Data().mMONSTER_INFO.Get(monster.seen.mIndex);
    // The monster's critical value is in percent and Blow counts tenths, hence the factor: 5
    // becomes 50 of 1000.
    const auto [kind, damage] = RollAgainstPlayer(zone, {.power = other.mAttackPower,
                                                         .element = other.mElementAttackPower,
                                                         .success = other.mAttackSuccess,
                                                         .critical = 10 * other.mCritical});
    TellHit(zone, Own, kind, {MonsterSort, monster.index}, action, damage);
    // A shot may land after the player fell. It is still told, but takes no more life.
    if (zone.own.mLifeInfo[1] > 0)
        ChangeLife(zone, -damage);
}

std::pair<int32_t, int32_t> RollForPlayer(Zone& zone, int32_t skill, Blow blow) {
    const S03_DATA_OBJECT& data = Data();
    const ArenaGifts gifts = GiftsOfArena(zone);
    const Strength strength = StrengthOf(zone, skill);
    // Thrown before the roll, so the dart is gone even if the blow misses.
    const int32_t dart = ThrowDart(zone);
    double power = data.GET_ATTACK_POWER_WITH_MY_CHARACTER(zone.character, zone.own) * strength.attack / 100.;
    // The percentages build on each other: 100 with 10 and 20 percent more is 132, not 130.
    // DamageIncrease counts hundredths of a percent and is divided first, so 250 means 2.5.
    for (const double more :
         {DamageIncrease(zone.character) / 100., double(dart), double(gifts.attack), double(GatheredForce(zone))})
        power += power * more / 100;
    blow.power = int32_t(power);
    blow.element = data.GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER(zone.character, zone.own) * strength.element / 100;
    blow.success = data.GET_ATTACK_SUCCESS_WITH_MY_CHARACTER(zone.character, zone.own);
    blow.critical = data.GET_CRITICAL_WITH_MY_CHARACTER(zone.character, zone.own) + 10 * gifts.critical;
    auto [kind, damage] = Roll(zone, blow);
    // The force has already counted in the power above. A miss does not spend it, so it is there
    // for the next blow.
    if (kind != HitKind::Missed)
        SpendGatheredForce(zone);
    // A dart changes the kind that the client is told; its damage is already in the power.
    if (kind != HitKind::Missed && dart > 0)
        kind = HitKind::IsCritical(kind) ? HitKind::CriticalShot : HitKind::PlainShot;
    return {kind, damage};
}

// The counterpart of RollForPlayer: the caller fills in the attacker, and the player's defence,
// elements and block are added here.
std::pair<int32_t, int32_t> RollAgainstPlayer(Zone& zone, Blow blow) {
    const S03_DATA_OBJECT& data = Data();
    blow.defense = data.GET_DEFENSE_POWER_WITH_MY_CHARACTER(zone.character, zone.own);
    // The arena's gift is a percentage: 200 with a gift of 10 becomes 220.
    blow.defense += blow.defense * GiftsOfArena(zone).defense / 100;
    blow.elementDefense = data.GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER(zone.character, zone.own);
    blow.block = data.GET_ATTACK_BLOCK_WITH_MY_CHARACTER(zone.character, zone.own);
    return Roll(zone, blow);
}

int32_t PlainAttack(const Zone& zone) {
    return Data().GET_ATTACK_POWER_WITH_MY_CHARACTER(zone.character, AsSeen(zone.character));
}

int32_t PowerToFell(const Zone& zone, int32_t blows) {
    // Roll subtracts half the defence, so that half is added here. Defence 100, life 1000 and 5
    // blows give 50 + 200 = 250, of which 200 get through at an average roll. The number of blows
    // must not be 0.
    return Data().GET_DEFENSE_POWER_WITH_MY_CHARACTER(zone.character, AsSeen(zone.character)) / 2 +
           zone.own.mLifeInfo[0] / blows;
}

void TellHit(Zone& zone, Side target, int32_t kind, Side attacker, int32_t action, int32_t damage) {
    // A miss does not disturb a trade, nor does a blow against someone else.
    if (target.sort == PlayerSort && target.index == Zone::OwnIndex && kind != HitKind::Missed)
        InterruptTrade(zone); // before the client hears of the blow, and asks for the end without a reason
    zone.Tell(HitLands, target.sort, target.index, NumberOf(target.index), kind, attacker.sort, attacker.index,
              NumberOf(attacker.index), action, damage);
}

} // namespace testworld
