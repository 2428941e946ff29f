/*
 * Picks the own character's target, drops it once it is of no more use, and shows it by a mark, a
 * panel and the camera. findCurrSetTarget checks the target held, lets automatic combat, ordinary
 * play or a match choose, then shows the outcome; SetMenuTarget goes on to another opponent on
 * demand. The searches, but for that of a match, end in FindNearest, which passes over whom no
 * path leads to. They share the TargetForActorObject fields, whose sort tells which pool the other
 * numbers belong to. A search that finds nothing leaves these fields alone, so a stale target has
 * to be cleared before it.
 */
#include "actors/effects/PickEffect.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/Route.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/GUILD_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Input.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/RaidZones.h"
#include "rules/Sides.h"
#include "rules/TargetFilter.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/MoveController.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// The own character's target. It is kept while it is of use; then the nearest one is taken to which it can walk.

namespace {

// Squares of distances
constexpr float NearEnemies = 900, NearThings = 225;

/// Around the post of automatic combat: where it finds monsters, and where it gives them up and picks up things.
struct HuntingGround {
    // Squares again, measured from the post. The second must stay the larger, or a monster found
    // near the border would be given up at its next step.
    float finds, keeps;
};
// As plain distances: who moves about finds within 20 and keeps within 30, who holds his position
// finds within 6 and keeps within 10.
constexpr HuntingGround MovesAbout{400, 900}, HoldsPosition{36, 100};

// What checkValidCurrSelectTarget returns when the target is of no use; 0 means that it still is,
// or that there is none. A dead monster has its own number because automatic combat waits a little
// before it leaves one.
constexpr int32_t Unusable = -1, DeadMonster = -2;
constexpr int32_t NoMark = 0, FriendlyMark = 1, HostileMark = 2;
constexpr int32_t NowhereSafe = 27; // a content
constexpr int32_t NoEnemyNear = 990490_text, NothingToHunt = 990491_text, SwimAshore = 990473_text,
                  BagIsFull = 10190_text;

// The square, so it may be compared with squared limits alone. The own character must exist;
// findCurrSetTarget and SetMenuTarget make sure of that before they go on.
float FromOwn(const Vec3& place) {
    return DistanceSquared(InGameManager::OwnPlayer()->GetCoord1(), place);
}

/// As the player has chosen; who never did moves about.
const HuntingGround& OwnHuntingGround() {
    // Slot 6 of mAutoHuntInfo holds the plan, and every value but 1 means moving about.
    // FindByItself reads slots 8 to 11 of the same array for the grades of things.
    constexpr int32_t plan = 6, holds = 1;
    return UtilitySetting::GET_CURRENT_AVATAR().mAutoHuntInfo[plan] == holds ? HoldsPosition : MovesAbout;
}

bool FightsOwn(const G_ACTION_INFO& action) {
    const PlayerActor& own = *InGameManager::OwnPlayer();
    return action.mTargetObjectSort == InGameManager::PlayerSort &&
           action.mTargetObjectServerIndex == own.ObjectIndex && action.mTargetObjectUniqueNumber == own.UniqueNumber;
}

// The caller names the range by a pointer to the field: finds for a new target, keeps for one
// already held. It is measured from the post and not from where the character stands, so a hunt
// doesn't drift away step by step.
bool IsOnHuntingGround(const Vec3& place, float HuntingGround::*range) {
    return DistanceSquared(InGameManager::OwnPlayer()->mAUTO_HUNT_POST_COORD, place) <= OwnHuntingGround().*range;
}

bool IsInRaid() {
    return UtilitySetting::IsRaidZone(Global().mZONE_NUMBER);
}

/// Whoever fights the own character counts wherever he has followed it. In a raid one ruler after the other appears,
/// each in a place of his own, and with those who help him; only the ground that burns is of no use.
bool IsHunted(const EnemyActor& monster, float HuntingGround::*range) {
    if (IsInRaid())
        return monster.MonsterInfo.mIndex != MonsterKind::FireZone;
    // A monster 8 away from the post of one who holds his position lies outside, as 64 is more
    // than 36, yet it counts while its action is aimed at the own character.
    return FightsOwn(monster.MonsterInfo.mG_ACTION_INFO) || IsOnHuntingGround(monster.GetCoord1(), range);
}

float FarthestEnemy() {
    constexpr float anywhere = 1e6f;
    // The search and IsInReach both take their limit from here. If they differed, a ruler found
    // far off in a raid would be dropped at the next check and found again after it.
    return IsInRaid() && InGameManager::Instance()->mAUTO_COMBAT_STATE ? anywhere : NearEnemies;
}

/// Nobody fights while he swims, so automatic combat goes through no water. Whoever stands beside it needs no way.
bool CanWalkTo(const Vec3& place) {
    constexpr float beside = 9;
    const Vec3 own = InGameManager::OwnPlayer()->GetCoord1();
    // By hand, or within 3 of the place, CHECK_PATH_TEST decides; automatic combat farther off
    // asks for a straight way instead.
    const bool mayGetWet = !InGameManager::Instance()->mAUTO_COMBAT_STATE || FromOwn(place) <= beside;
    return mayGetWet ? S04_UTILITY_OBJECT::Instance().CHECK_PATH_TEST(own, place, 0) : IsStraightWay(own, place);
}
// For things and players. For a monster the overload below wins over this template, but it has to
// be declared above FindNearest, or the template would be taken there without a warning.
template <class Actor> bool CanWalkTo(const Actor& actor) {
    return CanWalkTo(actor.GetCoord1());
}
/// To its edge: a gate stands in its own way.
bool CanWalkTo(const EnemyActor& monster) {
    // The way leads from the monster to the own character, and the goal is the point on it that
    // lies one radius from the monster's middle. With 10 between them and a radius of 4, that is
    // 4/10 of the way.
    const Vec3 place = monster.GetCoord1(), way = InGameManager::OwnPlayer()->GetCoord1() - place;
    const float far = std::hypot(way.x, way.z), girth = monster.ObjectRadius;
    // Whoever stands within the radius is there already. Asking this first also keeps a distance
    // of 0 out of the division.
    return far <= girth || CanWalkTo(place + Vec3(way.x, 0, way.z) * (girth / far));
}

Ref<UIInGameActorInfo> TargetPanel() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIActorInfo : nullptr;
}

void ResetTargetPanel() {
    if (const Ref<UIInGameActorInfo> panel = TargetPanel())
        panel->reset();
}

Ref<UIRaidBossStausBar> BossBar() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIRaidBossStatus : nullptr;
}

void HideBossBar() {
    if (const Ref<UIRaidBossStausBar> bar = BossBar(); bar && bar->IsActiveRaidBossHpBar())
        bar->setActivateBossHpObj(false);
}

/// The place in the pool of the nearest one that suits and can be reached; -1 when there is none.
template <class Actor, class Suits>
int32_t FindNearest(const Array<Ref<Actor>>& pool, int32_t first, float limit, Suits suits) {
    // Marks of an earlier search would hide actors to whom a way has opened since. The marks set
    // below stay after the return, and LeadToMiddleLine reads them.
    for (const Ref<Actor>& actor : pool)
        actor->mPathTestValue = 0;
    // Each round takes the nearest one left and tests the path to it alone, which saves path tests
    // for the others. With three at squares 4, 9 and 25 and a wall before the first, round one
    // marks the first, round two returns the second, and no path to the third is tested. Every
    // failed round marks one more, so the loop ends.
    while (true) {
        int32_t found = -1;
        float nearest = limit;
        for (int32_t place = first; place < pool.Length(); ++place) {
            const Actor& actor = *pool[place];
            if (!actor.mValidState || actor.mPathTestValue != 0)
                continue;
            const float distance = FromOwn(actor.GetCoord1());
            // The first one found may lie exactly on the limit; later ones must be nearer, so of
            // two at the same distance the earlier in the pool wins. The distance is compared
            // before suits, which may ask far more.
            if ((found == -1 ? distance <= nearest : distance < nearest) && suits(actor)) {
                found = place;
                nearest = distance;
            }
        }
        if (found == -1 || CanWalkTo(*pool[found]))
            return found;
        // Leaves it out of the following rounds of this search.
        pool[found]->mPathTestValue = 1;
    }
}

/// Whether things of each grade are picked up; 1 says yes.
using ByGrade = std::array<int32_t, 4>;

bool IsAmong(const ByGrade& wanted, const ITEM_FACTOR& item) {
    // Grades count from 1 and the array from 0. A grade outside 1 to 4 is not wanted, whatever the
    // player has chosen.
    const int32_t grade = Data().GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex);
    return grade >= 1 && grade <= int32_t(wanted.size()) && wanted[grade - 1] == 1;
}

/// By automatic combat: on its ground.
bool MayBePicked(const ItemActor& thing) {
    // The wider range is used even for a new thing, so what a monster drops at the border of the
    // ground can still be fetched.
    return thing.CHECK_PICK_POSSIBLE() && (!InGameManager::Instance()->mAUTO_COMBAT_STATE ||
                                           IsOnHuntingGround(thing.GetCoord1(), &HuntingGround::keeps));
}

/// Something that would be picked up finds no room.
bool LeavesThingsBehind(const ByGrade& wanted) {
    const auto hasNoRoom = [&](const ItemActor& thing) {
        const ITEM_FACTOR& item = thing.ItemInfo.mITEM_FACTOR;
        return IsAmong(wanted, item) && MayBePicked(thing) && !PlayerActor::CHECK_INVENTORY_SPACE(item);
    };
    // Goes through FindNearest so that a thing counts only within 15 and with a path to it. It
    // sets marks in the pool of items and leaves those of the monsters as they are.
    return FindNearest(InGameManager::Instance()->Items, 0, NearThings, hasNoRoom) != -1;
}

/// Of the picture, in degrees beside the middle.
struct FreePart {
    // Left is positive and right negative, as ShowOpponent compares them with what Aside returns.
    float left, right;
};

/// A picture that is held upright is narrow: an opponent has room between the drawer and the buttons. In a wide one
/// only a boss is in the way, when he stands between the camera and the own character.
FreePart FreePartFor(const Ref<EnemyActor>& monster) {
    const Vec2 screen = ScreenSize();
    const bool isBoss = monster && Data().CHECK_BOSS_MONSTER(monster->MonsterInfo.mIndex);
    // The upright picture is asked first, so a boss gets no wider part there. 180 to both sides is
    // the full circle: in a wide picture an ordinary opponent is never out of it, and the camera
    // stays as it is.
    return screen.x < screen.y ? FreePart{25, -50} : isBoss ? FreePart{90, -90} : FreePart{180, -180};
}

/// In a raid, when a gate or a column hides all whom the last search has found. Its gates lie on the middle line: there
/// he sees them.
void LeadToMiddleLine() {
    constexpr float near = 1;
    const Vec3 own = InGameManager::OwnPlayer()->GetCoord1();
    const auto isHidden = [](const Ref<EnemyActor>& ruler) { return ruler->mValidState && ruler->mPathTestValue != 0; };
    // The middle line is where x is 0. Whoever is within 1 of it has nothing to gain, and without
    // a marked monster there is nobody to look for. The marks are those of the last search among
    // the monsters, so this has to follow one.
    if (std::abs(own.x) < near || std::ranges::none_of(InGameManager::Instance()->Enemys, isHidden))
        return;
    // Straight across is tried first, then past a column on either side. From z 100 the goals are
    // 100, 115 and 85, and the first with a straight way is taken; if none has one, the character
    // stays.
    for (const float aside : {0, 15, -15}) // of a column
        if (const Vec3 middle(0, own.y, own.z + aside); IsStraightWay(own, middle))
            return Global().SET_AUTO_MOVE_INFO(true, ToPlace, Global().mZONE_NUMBER, 0, middle.x, middle.y, middle.z);
}

template <class Suits> bool FindPlayer(int32_t& idx, Suits suits) {
    const InGameManager& play = *InGameManager::Instance();
    const Ref<PlayerActor> target = play.GetCurrentPlayerActorTarget();
    // Starts at 1, because place 0 holds the own character.
    idx = FindNearest(play.Players, 1, NearEnemies, [&](const PlayerActor& player) {
        // The present target is left out, so asking again goes on to somebody else. If he is the
        // sole candidate nothing is found, and he stays the target.
        return !player.IsYoungJa() && player.AvatarInfo.mLifeInfo[1] >= 1 && target.Get() != &player && suits(player) &&
               play.CHECK_ATTACK_TARGET_POSSIBLE(InGameManager::PlayerSort, player.ObjectIndex, player.UniqueNumber, 0);
    });
    return idx != -1;
}

bool IsOpponentInBattle(const PlayerActor& player) {
    return UtilitySetting::Check_CanTargetTribe(player.AvatarInfo) &&
           UtilitySetting::AreOpposed(InGameManager::OwnPlayer()->AvatarInfo, player.AvatarInfo);
}

/// Two of one side, one of whom is no outlaw, leave each other alone.
bool StandTogether(const G_OBJECT_FOR_AVATAR& own, const G_OBJECT_FOR_AVATAR& other) {
    // Being of opposed sides comes first: not even a common party or guild makes up for it.
    if (UtilitySetting::AreOpposed(own, other))
        return false;
    // Two empty names are equal, so without the test for empty everyone without a party would
    // share one, and likewise with guilds.
    const bool sameParty = !own.mPartyName.empty() && own.mPartyName == other.mPartyName;
    const bool sameGuild = !own.mGuildName.empty() && own.mGuildName == other.mGuildName;
    // Without party or guild in common, it takes a clean record on both sides. An own state of 0
    // and a ready state of 0 don't help when the other has 3 points.
    return sameParty || sameGuild || (own.mOutlawState == 0 && other.mOutlawReadyState == 0 && other.mOutlawPoint <= 0);
}

bool IsOpponentInField(const PlayerActor& player) {
    const S01_GLOBAL_OBJECT& world = Global();
    const G_OBJECT_FOR_AVATAR &own = InGameManager::OwnPlayer()->AvatarInfo, &other = player.AvatarInfo;
    if (!UtilitySetting::Check_CanTargetTribe(other))
        return false;
    const Vec3 place = player.GetCoord1();
    const bool strangers = AVATAR_EXTENSIONS::GetTribe_Look(own) != AVATAR_EXTENSIONS::GetTribe_Look(other);
    // A safe region shelters its visitors even from a guild war, since that is asked further down.
    // Between different tribes it gives no shelter while the content is active.
    if (world.CHECK_SAFE_REGION(place.x, place.z) && !(strangers && Data().GET_CONTENTS_ACTIVE_DATA(NowhereSafe)))
        return false;
    // War with his guild outweighs an alliance and everything that makes two stand together.
    return UtilitySetting::IsAtWarWithGuild(other.mGuildName) ||
           (!GUILD_EXTENSIONS::Check_IsAlliance(world.mG_GUILD_INFO, other.mGuildName) && !StandTogether(own, other));
}

} // namespace

// Searches

bool InGameManager::findpossibleToAttackTargetEnemyActorInfo(int32_t& idx) {
    const S03_DATA_OBJECT& data = Data();
    const PlayerActor& own = *OwnPlayer();
    // The sort must be asked first: Target compares numbers alone, and those of a player or a
    // thing might fit some monster.
    const Ref<EnemyActor> target = TargetForActorObjectSort == MonsterSort ? Target(Enemys) : nullptr;
    const bool guardsToo = !mAUTO_COMBAT_STATE && data.GET_CONTENTS_ACTIVE_DATA(NowhereSafe);
    // With a tribe look of 2 this is 666, the one number that is left out even when guards may be
    // chosen.
    const int32_t ownStone = 664 + AVATAR_EXTENSIONS::GetTribe_Look(own.AvatarInfo);
    const auto suits = [&](const EnemyActor& monster) {
        const int32_t number = monster.MonsterInfo.mIndex;
        // Automatic combat asks whether the monster is on its ground. By hand the present target
        // is passed over instead, so each request moves on to another.
        if (mAUTO_COMBAT_STATE ? !IsHunted(monster, &HuntingGround::finds) : target.Get() == &monster)
            return false;
        if (!CHECK_ATTACK_TARGET_POSSIBLE(MonsterSort, monster.ObjectIndex, monster.UniqueNumber, 0))
            return false;
        return !data.CHECK_GUARD_MONSTER(number) || (guardsToo && number != ownStone && monster.CanPicking());
    };
    const auto helps = [&](const EnemyActor& monster) {
        return suits(monster) && !data.CHECK_BOSS_MONSTER(monster.MonsterInfo.mIndex);
    };
    // In a raid the bosses are left for later: one is taken when no other monster that suits can
    // be reached.
    idx = mAUTO_COMBAT_STATE && IsInRaid() ? FindNearest(Enemys, 0, FarthestEnemy(), helps) : -1;
    // This search clears the marks of the first and sets them anew with the bosses included, so
    // LeadToMiddleLine also learns of a boss who is hidden.
    if (idx == -1) // while nobody heals or protects him
        idx = FindNearest(Enemys, 0, FarthestEnemy(), suits);
    return idx != -1;
}

bool InGameManager::findpossibleToAttackTargetItemActorInfo(int32_t& idx, int32_t bonItem, int32_t boItem,
                                                            int32_t myungItem, int32_t sinItem) {
    constexpr int32_t Silver = 1;
    const ByGrade wanted{bonItem, boItem, myungItem, sinItem};
    idx = FindNearest(Items, 0, NearThings, [&](const ItemActor& thing) {
        const ITEM_FACTOR& item = thing.ItemInfo.mITEM_FACTOR;
        // Silver is taken whatever grades are chosen, but like the rest it needs to be free to
        // pick and to have room.
        return (item.mIndex == Silver || IsAmong(wanted, item)) && MayBePicked(thing) &&
               PlayerActor::CHECK_INVENTORY_SPACE(item);
    });
    return idx != -1;
}

bool InGameManager::findpossibleToAttackTargetForBattleField(int32_t& idx) {
    const bool parties = UtilitySetting::IsBattleFieldPartyMode();
    return FindPlayer(idx, [&](const PlayerActor& player) {
        return !parties || !UtilitySetting::IsPartyMember(player.AvatarInfo.mAvatarName);
    });
}

bool InGameManager::findpossibleToAttackTargetForBattle(int32_t& idx) {
    return FindPlayer(idx, IsOpponentInBattle);
}

bool InGameManager::findpossibleToAttackTargetForDragonBattle(int32_t& idx) {
    return findpossibleToAttackTargetForBattle(idx);
}

bool InGameManager::findpossibleToAttackTargetForFieldBattle(int32_t& idx) {
    return FindPlayer(idx, IsOpponentInField);
}

bool InGameManager::findTargetActorForPvp(int32_t& idx) {
    idx = -1;
    // The partner of a match is taken wherever he is: neither distance nor path counts, and the
    // first that fits ends the loop.
    for (int32_t place = 1; place < Players.Length() && idx == -1; ++place) {
        const PlayerActor& player = *Players[place];
        if (player.mValidState && player.AvatarInfo.mLifeInfo[1] >= 1 && Players[0]->IsMatchPartner(player))
            idx = place;
    }
    return idx != -1;
}

// Choosing

template <class Actor> Ref<Actor> InGameManager::Target(const Array<Ref<Actor>>& pool) const {
    // The client index is a place in the pool, and another actor may have moved into it since. So
    // the object index and the unique number must fit as well, or nobody is returned. The pool has
    // to be that of the present sort.
    const int32_t place = TargetForActorObjectClientIndex;
    if (place < 0 || place >= pool.Length())
        return {};
    const Actor& actor = *pool[place];
    const bool same = actor.mValidState && actor.ObjectIndex == TargetForActorObjectIndex &&
                      actor.UniqueNumber == TargetForActorObjectUniqNumber;
    return same ? pool[place] : Ref<Actor>();
}

bool InGameManager::setTargetForFieldItemActorState(int32_t bon, int32_t bo, int32_t myung, int32_t sin) {
    int32_t found = -1;
    if (findpossibleToAttackTargetItemActorInfo(found, bon, bo, myung, sin))
        SetTarget(ItemSort, *Items[found]);
    // Tells whether something new was found, not whether there is a target: without a find the
    // former one stays set.
    return found != -1;
}

bool InGameManager::setTargetForFieldEnemyActorState() {
    int32_t found = -1;
    if (findpossibleToAttackTargetEnemyActorInfo(found))
        SetTarget(MonsterSort, *Enemys[found]);
    return found != -1;
}

bool InGameManager::SetTargetPlayer(bool (InGameManager::*find)(int32_t& idx)) {
    int32_t found = -1;
    if ((this->*find)(found))
        SetTarget(PlayerSort, *Players[found]);
    return found != -1;
}

bool InGameManager::setTargetForPvpState() {
    return SetTargetPlayer(&InGameManager::findTargetActorForPvp);
}

bool InGameManager::setTargetForBattleFieldState() {
    return UtilitySetting::IsBattleFieldZone() &&
           UtilitySetting::GetBattleFieldState() == E_BATTLE_FIELD_STATE::START &&
           SetTargetPlayer(&InGameManager::findpossibleToAttackTargetForBattleField);
}

bool InGameManager::setTargetForTribeBattleState() {
    return UtilitySetting::IsTribeBattleRunning() &&
           SetTargetPlayer(&InGameManager::findpossibleToAttackTargetForBattle);
}

bool InGameManager::setTargetForDragonFallBattleState() {
    return UtilitySetting::IsOccupationBattleRunning() &&
           SetTargetPlayer(&InGameManager::findpossibleToAttackTargetForDragonBattle);
}

bool InGameManager::setTargetForFieldBattleState() {
    constexpr std::array raids{SpecialZone::BrothersFortress, SpecialZone::BloodHall};
    const S01_GLOBAL_OBJECT& global = Global();
    // Shuts out the places and battles that have a search or rules of their own, so the test of
    // outlaws and guilds is used in the open field.
    return !UtilitySetting::IsPeacefulPlace() && !global.CheckTribeWarZone() &&
           std::ranges::count(raids, global.mZONE_NUMBER) == 0 && !UtilitySetting::IsOccupationBattleRunning() &&
           !UtilitySetting::IsBattleFieldZone() &&
           SetTargetPlayer(&InGameManager::findpossibleToAttackTargetForFieldBattle);
}

void InGameManager::SetMenuTarget() {
    const Ref<PlayerActor> own = OwnPlayer();
    // In automatic combat and in a match findCurrSetTarget chooses the opponent, and a choice by
    // hand would be replaced at once.
    if (!own || !own->mValidState || own->AvatarInfo.mLifeInfo[1] < 1 || mAUTO_COMBAT_STATE || own->IsInMatch())
        return;
    // A target out of use must go first, or its sort would pass below for an opponent still worth
    // keeping.
    if (checkValidCurrSelectTarget() != 0)
        INITIALIZE_CURR_SET_TARGET();
    MarkTarget(NoMark, nullptr);
    // The first search with a find ends the row, so players are preferred to monsters.
    const bool found = setTargetForBattleFieldState() || setTargetForTribeBattleState() ||
                       setTargetForDragonFallBattleState() || setTargetForFieldBattleState();
    // Who has a player as target keeps him when no other is found, and no monster is sought. If
    // the only monster near is the target already, the search passes over it and fails, but the
    // sort is still that of a monster: no message appears and it stays.
    if (!found && TargetForActorObjectSort != PlayerSort && !setTargetForFieldEnemyActorState() &&
        TargetForActorObjectSort != MonsterSort)
        Global().SHOW_MESSAGE_1(NoEnemyNear);
    if (TargetForActorObjectSort >= PlayerSort && TargetForActorObjectSort <= MonsterSort && MainCamObj)
        MainCamObj->_angle.x = own->GET_FRONT_ANGLE(own->AvatarInfo.mG_ACTION_INFO.mFront, TargetForActorObjectSort,
                                                    TargetForActorObjectIndex, TargetForActorObjectUniqNumber);
}

// Keeping

void InGameManager::INITIALIZE_CURR_SET_TARGET() {
    // Has to come before the fields are cleared, as they are what tells who the target is.
    if (const Ref<PlayerActor> player = GetCurrentPlayerActorTarget(); player && player->IsActiveLockOnIcon())
        player->SetActiveLockOnIcon(false);
    TargetForActorObjectSort = NoSort;
    // 0 is a valid place too, so it is the sort alone that says there is no target.
    TargetForActorObjectIndex = TargetForActorObjectUniqNumber = TargetForActorObjectClientIndex = 0;
    playerLooksElsewhere = false;
    MarkTarget(NoMark, nullptr);
    ResetTargetPanel();
    if (const Ref<UIRaidBossStausBar> bar = BossBar())
        bar->setActivateBossHpObj(false);
}

int32_t InGameManager::checkValidCurrSelectTarget() {
    const auto use = [](bool usable) { return usable ? 0 : Unusable; };
    switch (TargetForActorObjectSort) {
    case NoSort:
        return 0;
    case PlayerSort: {
        const Ref<PlayerActor> player = Target(Players);
        return use(player && !player->IsYoungJa() && player->AvatarInfo.mLifeInfo[1] >= 1 &&
                   FromOwn(player->GetCoord1()) <= NearEnemies);
    }
    case NpcSort: {
        const Ref<NPCActor> npc = Target(Npcs);
        return use(npc && FromOwn(npc->GetCoord1()) <= NearThings);
    }
    case MonsterSort: {
        const Ref<EnemyActor> monster = Target(Enemys);
        // Death is asked before reach, so a dead monster is reported as such even outside the
        // ground. One that has left the pool is merely unusable.
        return monster && monster->MonsterInfo.mLifeInfo[1] < 1 ? DeadMonster : use(monster && IsInReach(*monster));
    }
    case ItemSort: {
        const Ref<ItemActor> item = Target(Items);
        return use(item && IsInReach(*item));
    }
    default:
        return Unusable;
    }
}

bool InGameManager::IsInReach(const EnemyActor& monster) const {
    const Vec3 place = monster.GetCoord1();
    // The path is tested last, when distance and ground have let the monster pass. By hand the
    // distance alone decides, so a target behind a wall is kept.
    return FromOwn(place) <= FarthestEnemy() &&
           (!mAUTO_COMBAT_STATE || (IsHunted(monster, &HuntingGround::keeps) && CanWalkTo(monster)));
}

bool InGameManager::IsInReach(const ItemActor& item) const {
    const Vec3 place = item.GetCoord1();
    // A thing on the way is given up as soon as the bag has no room for it or an animal is there
    // to do the picking.
    return !OwnPlayer()->IsAnimalValid() && item.CHECK_PICK_POSSIBLE() &&
           PlayerActor::CHECK_INVENTORY_SPACE(item.ItemInfo.mITEM_FACTOR) && FromOwn(place) <= NearThings &&
           (!mAUTO_COMBAT_STATE || CanWalkTo(place));
}

// Meant to run once a frame, since the timers further down add FrameTime on every call.
void InGameManager::findCurrSetTarget() {
    const Ref<PlayerActor> own = OwnPlayer();
    if (!own || !own->mValidState)
        return;
    if (own->AvatarInfo.mLifeInfo[1] < 1) {
        if (TargetForActorObjectSort != NoSort)
            INITIALIZE_CURR_SET_TARGET();
        return;
    }
    if (mAUTO_COMBAT_STATE)
        ChooseByItself(*own);
    else if (!own->IsInMatch())
        ChooseThings(*own);
    else if (!setTargetForPvpState())
        INITIALIZE_CURR_SET_TARGET();
    // Comes after the choice, so mark and panel never lag behind the target by a call.
    ShowTarget();
    if (mAUTO_COMBAT_STATE || own->IsInMatch())
        ShowOpponent(*own);
}

void InGameManager::ChooseThings(const PlayerActor& own) {
    if (checkValidCurrSelectTarget() != 0)
        INITIALIZE_CURR_SET_TARGET();
    // By hand things are all that is chosen unasked, of every grade, and only while there is no
    // other target.
    if (TargetForActorObjectSort == NoSort && !own.IsAnimalValid()) // an animal picks things up itself
        setTargetForFieldItemActorState(1, 1, 1, 1);
}

void InGameManager::ChooseByItself(const PlayerActor& own) {
    if (own.IsInMatch()) {
        // Automatic combat is switched off before the message goes out, so whoever hears it finds
        // the new state.
        SetAutoCombat(false);
        BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
        return INITIALIZE_CURR_SET_TARGET();
    }
    if (IsInRaid())
        OwnPlayer()->mAUTO_HUNT_POST_COORD = own.GetCoord1(); // or it would hold him back from the next ruler
    if (TargetForActorObjectSort == PlayerSort || TargetForActorObjectSort == NpcSort)
        INITIALIZE_CURR_SET_TARGET();
    const int32_t state = checkValidCurrSelectTarget();
    // With a delay of 1 and steps of 0.25, four calls return here and keep the dead monster; the
    // fifth finds 1 reached, clears the target and looks for the next in the same call.
    if (state == DeadMonster && mRetargetDelayT < UtilitySetting::BATTLE_AUTO_COMBAT_DELAY) {
        mRetargetDelayT += FrameTime() * UtilitySetting::GLOBAL_DELTA_T;
        return;
    }
    if (state != 0) {
        INITIALIZE_CURR_SET_TARGET();
        mRetargetDelayT = 0;
    }
    // A target still of use is not exchanged for a nearer one.
    if (TargetForActorObjectSort == NoSort)
        FindByItself(own);
}

void InGameManager::FindByItself(const PlayerActor& own) {
    constexpr float untilNextMonsters = 60;
    const Array<int32_t>& hunt = UtilitySetting::GET_CURRENT_AVATAR().mAutoHuntInfo;
    const bool floats = own.AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::FloatOnWater;
    const bool animalTakes = own.IsAnimalValid(); // whatever lies there
    const auto takes = [&] {
        return !animalTakes && setTargetForFieldItemActorState(hunt[8], hunt[9], hunt[10], hunt[11]);
    };
    // Stands before the search because things without room are passed over there and would go
    // unmentioned.
    TellOfFullBag(animalTakes ? ByGrade{1, 1, 1, 1} : ByGrade{hunt[8], hunt[9], hunt[10], hunt[11]});
    // Things come before monsters, so the spoils are gathered before the next fight. Whoever
    // floats looks for neither.
    const bool found = !floats && (takes() || setTargetForFieldEnemyActorState());
    // Each find winds the clock up to 60 seconds. When it has run down the message comes once,
    // because a clock at or below 0 isn't counted any further until the next find. In a raid it
    // stands still, and the way to the middle line is tried instead.
    if (found || Global().mAUTO_MOVE_STATE) // who is led somewhere doesn't hunt on the way
        secondsToFind = untilNextMonsters;
    else if (IsInRaid())
        LeadToMiddleLine();
    else if (secondsToFind > 0 && (secondsToFind -= FrameTime()) <= 0)
        Global().SHOW_MESSAGE_1(floats ? SwimAshore : NothingToHunt);
}

void InGameManager::TellOfFullBag(const std::array<int32_t, 4>& wanted) {
    constexpr double pause = 300;
    // The time is asked first, which saves a search during the 300 seconds after a message.
    // Without a message no pause begins.
    if (GameTime() < bagIsToldAgain || !LeavesThingsBehind(wanted))
        return;
    bagIsToldAgain = GameTime() + pause;
    Global().SHOW_MESSAGE_1(BagIsFull);
}

// Showing

void InGameManager::ShowTarget() {
    const bool attackable = CHECK_ATTACK_TARGET_POSSIBLE(TargetForActorObjectSort, TargetForActorObjectIndex,
                                                         TargetForActorObjectUniqNumber, 0);
    switch (TargetForActorObjectSort) {
    case PlayerSort:
        if (const Ref<PlayerActor> player = Target(Players))
            return ShowTarget(*player, attackable);
        break;
    case NpcSort:
        if (const Ref<NPCActor> npc = Target(Npcs))
            return ShowTarget(*npc);
        break;
    case MonsterSort:
        if (const Ref<EnemyActor> monster = Target(Enemys))
            return ShowTarget(*monster, attackable);
        break;
    case ItemSort:
        if (const Ref<ItemActor> item = Target(Items))
            MarkTarget(FriendlyMark, item->Object());
        return ResetTargetPanel();
    default:
        break;
    }
    // Reached without a target, or when its actor is no longer in the pool; what was shown of it
    // must not remain.
    MarkTarget(NoMark, nullptr);
    ResetTargetPanel();
}

void InGameManager::ShowTarget(PlayerActor& player, bool attackable) {
    HideBossBar();
    MarkTarget(attackable ? HostileMark : FriendlyMark, player.Object());
    if (const Ref<UIInGameActorInfo> panel = TargetPanel())
        panel->SetActive_PICK_PlayerActor(player, !attackable);
}

void InGameManager::ShowTarget(NPCActor& npc) {
    HideBossBar();
    if (!npc.IsForceRendererActive)
        return;
    MarkTarget(IsNpcSelectEffectVisible(npc) ? FriendlyMark : NoMark, npc.Object());
    if (const Ref<UIInGameActorInfo> panel = TargetPanel())
        panel->SetActive_PICK_NPCActor(npc, true);
}

void InGameManager::ShowTarget(EnemyActor& monster, bool attackable) {
    // A monster that may not be attacked gets no mark at all, whereas a player in that case gets
    // the friendly one.
    MarkTarget(attackable ? HostileMark : NoMark, monster.Object());
    // Called for ordinary monsters too: they pass false, so the bar of an earlier boss doesn't
    // stay.
    if (const Ref<UIRaidBossStausBar> bar = BossBar())
        bar->SetActiveBossHpBar(Data().CHECK_BOSS_MONSTER(monster.MonsterInfo.mIndex), monster, 0);
    if (const Ref<UIInGameActorInfo> panel = TargetPanel())
        panel->SetActive_PICK_EnemyActor(monster);
}

/// Whoever leaves the free part is brought back, unless the player has turned away from him.
void InGameManager::ShowOpponent(const PlayerActor& own) {
    constexpr float least = 6, most = 14; // degrees beside the middle
    if (!MainCamObj || !CHECK_ATTACK_TARGET_POSSIBLE(TargetForActorObjectSort, TargetForActorObjectIndex,
                                                     TargetForActorObjectUniqNumber, 0))
        return;
    const Vec3 here = own.GetCoord1();
    const Vec3 way =
        WhereIs(TargetForActorObjectSort, TargetForActorObjectIndex, TargetForActorObjectUniqNumber, here) - here;
    const float aside = MainCamObj->Aside(way);
    const auto [farLeft, farRight] = FreePartFor(TargetForActorObjectSort == MonsterSort ? Target(Enemys) : nullptr);
    // Upright, 20 to the left is still in the free part, while 30 is beyond its 25 and makes the
    // camera turn.
    const bool shown = aside <= farLeft && aside >= farRight;
    // Turning the camera while the opponent is out of the part sets this, and it holds after the
    // finger is lifted. It ends when he is back in the part or the target is cleared.
    playerLooksElsewhere = !shown && (playerLooksElsewhere || MoveController::TurnsCamera());
    const Ref<MoveController> stick = MoveController::Instance;
    // A turn of the camera under a held stick would bend the character's walk.
    const bool steers = stick && stick->mMOVE_TOUCH_STATE; // relative to the camera
    const bool leaves = Global().mAUTO_MOVE_STATE;         // led past whomever automatic combat would fight
    if (!shown && !playerLooksElsewhere && !steers && !leaves)
        MainCamObj->ShowBeside(way, least, most, true);
}

void InGameManager::MarkTarget(int32_t kind, const Ref<SceneObject>& target) {
    if (!EffPick)
        return;
    // Index and unique number come from the target fields, so these must already name the actor
    // handed over.
    if (kind == NoMark)
        EffPick->AttachPickEffect(NoMark, 0, 0, nullptr);
    else
        EffPick->AttachPickEffect(kind, TargetForActorObjectIndex, TargetForActorObjectUniqNumber, target);
}

bool InGameManager::IsNpcSelectEffectVisible(const Ref<NPCActor>& npc) const {
    const int32_t number = npc->NpcInfo.mIndex;
    return !SpecialPerson::IsBoard(number);
}
