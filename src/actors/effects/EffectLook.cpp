/*
 * Decides for each kind of effect what object is made, where it is put and when it ends. The table
 * Looks ties a kind, or a range of kinds, to the sort of its owner and to three functions: one
 * that creates, one that places, one that says whether it is over. EffectLook::Of picks the row.
 * The functions keep nothing themselves; they read the effect's variant and copied action, and
 * look the owner up in the pools of InGameManager. A creating function answers with an empty Ref
 * when there is nothing to show.
 */
#include "actors/effects/EffectLook.h"

#include "actors/companions/AnimalActor.h"
#include "actors/effects/Body.h"
#include "actors/effects/EffectObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "assets/AssetLoad.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

// The owner, of the sort that the kind says

PlayerActor& Player(const EffectObject& effect) {
    // The index counts within one pool, so Player, Npc and Monster may be called only from rows
    // whose owner is of that sort. ShotHit, whose row says Any, uses none of the three.
    return *InGameManager::Instance()->Players[effect.GetMasterClientIndex()];
}
NPCActor& Npc(const EffectObject& effect) {
    return *InGameManager::Instance()->Npcs[effect.GetMasterClientIndex()];
}
EnemyActor& Monster(const EffectObject& effect) {
    return *InGameManager::Instance()->Enemys[effect.GetMasterClientIndex()];
}
int32_t ModelOf(int32_t monster) {
    return Data().GET_3D_DATA_NUMBER_WITH_MONSTER_DATA(monster);
}

// What shows

template <int32_t number> Ref<SceneObject> OfTribe(const EffectObject& effect) {
    // The 1 stands where SkillAtFeet passes the gender, so here the look depends on the tribe and
    // the number alone.
    return AssetLoad::CreateCharacterEffectLoad(AVATAR_EXTENSIONS::GetTribe0(Player(effect).AvatarInfo), 1, number,
                                                false);
}

Ref<SceneObject> MotionOfPlayer(const EffectObject& effect) {
    constexpr int32_t wayHome = 107, maskOfMasks = 1553, lookedAt = 88;
    const PlayerActor& player = Player(effect);
    const G_OBJECT_FOR_AVATAR& avatar = player.AvatarInfo;
    int32_t number = effect.GET_CHARACTER_MOTION_EFFECT();
    if (number == 0)
        return {};
    // This one motion is loaded by a name that the player supplies, not by tribe and number.
    if (number == wayHome)
        return AssetLoad::CreateCommonEffect(player.GetMotionEffectName_Common());
    // Numbers 88 to 90 depend on the avatar's look. With item 1553 in equipment slot 13 they
    // become 115 to 117. The test is kept in byLook because the raised number would no longer fall
    // in the range when the last argument is worked out below.
    const bool byLook = number >= lookedAt && number <= lookedAt + 2;
    if (byLook && avatar.mEquipInfo[13].mIndex == maskOfMasks)
        number += 27;
    return AssetLoad::CreateCharacterEffectLoad(AVATAR_EXTENSIONS::GetTribe0(avatar), 1, number,
                                                byLook && AVATAR_EXTENSIONS::CheckVagabond(avatar));
}

Ref<SceneObject> RidingMotion(const EffectObject& effect) {
    const G_OBJECT_FOR_AVATAR& avatar = Player(effect).AvatarInfo;
    return AssetLoad::CreateRidingCharSkillEffectLoad(effect.mG_ACTION_INFO.mIndex,
                                                      AVATAR_EXTENSIONS::GetTribe0(avatar), avatar.mWeapon,
                                                      effect.mG_ACTION_INFO.mSkillIndex);
}

Ref<SceneObject> SkillAtFeet(const EffectObject& effect) {
    const G_OBJECT_FOR_AVATAR& avatar = Player(effect).AvatarInfo;
    // The variant is itself the number of the effect here.
    return AssetLoad::CreateCharacterEffectLoad(AVATAR_EXTENSIONS::GetTribe0(avatar), avatar.mGender,
                                                effect.mSortValue_2, false);
}

Ref<SceneObject> AtFeet(const EffectObject& effect) {
    // The variant is the index, so the order must match AtFeetVariant: 6, the duel, gives
    // bimuzonFX. The first two entries only hold their places.
    constexpr std::array names{"",
                               "",
                               "FallWater",
                               "Swim",
                               "Landing",
                               "Landing",
                               "bimuzonFX",
                               "Skill_Landing",
                               "SP_SKILL_FAIL_001_1",
                               "SP_SKILL_FAIL_001_2"};
    // A negative variant turns into a huge size_t and so fails the upper bound; 0 and 1 fail the
    // lower one.
    const size_t variant = size_t(effect.mSortValue_2);
    return variant >= 2 && variant < names.size() ? AssetLoad::CreateCommonNameEffect(names[variant])
                                                  : Ref<SceneObject>();
}

Ref<SceneObject> Mount(const EffectObject& effect) {
    constexpr std::array names{"Ride_Alight", "Teleport", "teleport_FX"};
    // Variants count from 1, so 3 gives index 2, teleport_FX. Variant 0 wraps round to the largest
    // size_t and makes nothing.
    const size_t variant = size_t(effect.mSortValue_2) - 1;
    return variant < names.size() ? AssetLoad::CreateCommonEffect(names[variant]) : Ref<SceneObject>();
}

Ref<SceneObject> SoulAnimal(const EffectObject& effect) {
    // BesideAnimal goes through mAnimalActor without asking, so it relies on nothing being made
    // when there is no animal.
    return Player(effect).mAnimalActor ? OfTribe<2>(effect) : Ref<SceneObject>();
}

Ref<SceneObject> StateOfNpc(const EffectObject& effect) {
    // The effect's mState is one more than the NPC's own, as WithStateOfNpc compares them; -1
    // shows nothing.
    if (effect.mState == -1)
        return {};
    const int32_t model = Data().GET_3D_DATA_NUMBER_WITH_NPC_DATA(Npc(effect).NpcInfo.mIndex);
    return AssetLoad::CreateNPCEffectLoad(model, 0, effect.mState);
}

Ref<SceneObject> Blood(const EffectObject& effect) {
    // Whatever is neither 1 nor 2 gets the large one, 0 included.
    return AssetLoad::CreateCommonEffect(effect.mSortValue_2 == 1   ? "bloodhit_small"
                                         : effect.mSortValue_2 == 2 ? "bloodhit_medium"
                                                                    : "bloodhit_large");
}

Ref<SceneObject> BloodOfMonster(const EffectObject& effect) {
    const EnemyActor& monster = Monster(effect);
    if (monster.Check_Raid6thDoor())
        return {};
    // The watermelon effect comes in one size, so the variant counts only for the other monsters.
    return MONSTER_EXTENSIONS::Check_ChangeHitEffect(monster.MonsterInfo.mIndex)
               ? AssetLoad::CreateCommonEffect("bloodhit_watermelon")
               : Blood(effect);
}

Ref<SceneObject> Portal(const EffectObject&) {
    return AssetLoad::CreateCommonNameEffect("N_Boos_potal_fx");
}
Ref<SceneObject> ShotHit(const EffectObject&) {
    return AssetLoad::CreateCommonEffect("Bullet_Hit_fx");
}

Ref<SceneObject> OfMonster(const EffectObject& effect, int32_t number) {
    return AssetLoad::CreateMonsterEffectLoad(ModelOf(Monster(effect).MonsterInfo.mIndex), number);
}
Ref<SceneObject> ByKind(const EffectObject& effect) {
    // The kind doubles as the effect's number in the monster's model, which lets one row of the
    // table serve a range such as 542 to 550.
    return OfMonster(effect, effect.mSortValue_1);
}
Ref<SceneObject> ByVariant(const EffectObject& effect) {
    // Here the variant is the number: 304, Impact, loads effect 304 of the boss's model.
    return OfMonster(effect, effect.mSortValue_2);
}

/// Guards, and the holy stones among them, have few motions that show something.
int32_t MotionOfGuard(const EffectObject& effect, int32_t monster) {
    const int32_t action = effect.mG_ACTION_INFO.mIndex;
    // Tested before the holy stones, so action 7 shows for them too. After that a stone shows only
    // action 2, and only with a variant other than 0; other guards show 5, and FireZone also 2.
    if (action == 7)
        return 7;
    if (Data().CHECK_HOLY_STONE_MONSTER(monster))
        return action == 2 && effect.mSortValue_2 != 0 ? 2 : 0;
    return action == 5 || (action == 2 && monster == MonsterKind::FireZone) ? action : 0;
}

// Gets a number from the guard rules or from the effect itself, drops the numbers that show
// nothing, then maps the rest to a model, a number and sometimes a third value.
Ref<SceneObject> MotionOfMonster(const EffectObject& effect) {
    const int32_t monster = Monster(effect).MonsterInfo.mIndex, model = ModelOf(monster);
    const int32_t skill = effect.mG_ACTION_INFO.mSkillIndex;
    const int32_t number = Data().CHECK_GUARD_MONSTER(monster) ? MotionOfGuard(effect, monster)
                                                               : effect.GET_MONSTER_MOTION_EFFECT(monster);
    // The exclusions apply to guards as well: a 7 that MotionOfGuard lets through is still dropped
    // for FireZone. Number 203 is kept for YoungerBrother alone.
    const bool none =
        number == 0 || monster == MonsterKind::Catapult || (number == 7 && monster == MonsterKind::FireZone) ||
        (number == 203 && monster != MonsterKind::YoungerBrother) || number == 753 || number == 758 || number == 763;
    if (none)
        return {};
    // Number 601 has no effect of its own and borrows effect 1 of the same model.
    if (number == 601)
        return AssetLoad::CreateMonsterEffectLoad(model, 1);
    // In this range the skill picks among several effects, and skill 0 counts as 1.
    if (number >= 701 && number <= 726)
        return AssetLoad::CreateMonsterEffectLoad(model, number, skill != 0 ? skill : 1);
    if (number == 742 || number == 745 || number == 772)
        return AssetLoad::CreateMonsterEffectLoad(model, number, 1);
    // Numbers 746 to 749 are loaded from model 319, whatever the monster's own model is.
    const bool ofSecondModel = number >= 746 && number <= 749;
    return AssetLoad::CreateMonsterEffectLoad(ofSecondModel ? 319 : model, number);
}

// Where it is

void Follow(const EffectObject&, SceneObject& made, const Body& owner) {
    made.Attach(owner.object);
}

/// The same, but as large as it was made.
void FollowAsMade(const EffectObject&, SceneObject& made, const Body& owner) {
    // Has to be read before Attach, so that the value put back is the one the effect was made
    // with.
    const Vec3 scale = made.Scale();
    made.Attach(owner.object);
    made.SetScale(scale);
}

/// Somewhere on the front of the body.
void OnChest(const EffectObject&, SceneObject& made, const Body& owner) {
    // Gives an offset of at most half the radius either way. It is called twice, so side and
    // height vary independently.
    const auto anywhere = [&] { return owner.radius / 2 * float(RandomInt(-100, 100)) / 100; };
    const float side = anywhere(), up = anywhere();
    // With radius 2 and height 10 the effect lands up to 1 to either side, 6 to 8 up, and 2.1
    // forward, just outside the body.
    made.Attach(owner.object, {side, 0.7f * owner.height + up, owner.radius + 0.1f});
}

void OnStruck(const EffectObject& effect, SceneObject& made, const Body& owner) {
    // The variant holds the sort of the one that was hit. Only when it equals the owner's sort
    // does the effect go onto the owner's body; otherwise it is not attached to the owner here.
    if (effect.mSortValue_2 == effect.mMasterObjectSort)
        OnChest(effect, made, owner);
    else
        made.SetPosition({0, 0, 0.1f});
}

// Callers that give no rotation get a fixed one, so the owner's facing does not count for them.
void PutAt(SceneObject& made, const Vec3& place, const Quat& rotation = {1, 0, 0, 0}) {
    made.SetPosition(place);
    made.SetRotation(rotation);
}

/// The place of a duel is marked once, and the player remembers that it is.
void OnGround(const EffectObject& effect, SceneObject& made, const Body& owner) {
    made.SetScale(1);
    if (effect.mSortValue_2 != EffectKind::Duel)
        return PutAt(made, owner.place);
    PlayerActor& player = Player(effect);
    const Array<float>& place = player.AvatarInfo.mCommunityCoordInfo;
    PutAt(made, {place[0], place[1], place[2]});
    // After3OrWithDuel ends the mark as soon as this is false, so it must be set when the mark is
    // placed.
    player.CombatMode = true;
}

// Takes the owner's place and facing once without attaching, so the effect stays behind when the
// owner walks on.
void UnderFeet(const EffectObject&, SceneObject& made, const Body& owner) {
    made.SetScale(1);
    PutAt(made, owner.place, owner.object.Rotation());
}

void BesideAnimal(const EffectObject& effect, SceneObject& made, const Body&) {
    const SceneObject& animal = Player(effect).mAnimalActor->Object();
    // Attached to the animal's parent at the animal's present position, not to the animal itself.
    made.Attach(animal.Parent(), animal.Position());
    made.SetScale(0.5f);
}

void AroundBoss(const EffectObject& effect, SceneObject& made, const Body& owner) {
    switch (effect.mSortValue_2) {
    case EffectKind::YoungerRage:
    case EffectKind::Impact:
    case EffectKind::Brotherhood:
    case EffectKind::Rage:
        FollowAsMade(effect, made, owner);
        if (effect.mSortValue_2 == EffectKind::Brotherhood)
            made.SetPosition({0, 6, 0});
        break;
    case EffectKind::LandingMark:
        // Marks where the jump will come down, so it is not attached to the boss as the variants
        // above are.
        PutAt(made, Monster(effect).raidBossJumpAttackDestinationPos);
        break;
    default:
        break; // as it was made
    }
}

void PlayBossSound(const EffectObject& effect, const Vec3& place, int32_t motion) {
    // The sound is chosen by the model's number, not by the monster's.
    Global().PLAY_3D_MONSTER_MOTION_SOUND(place.x, place.y, place.z, ModelOf(Monster(effect).MonsterInfo.mIndex),
                                          motion);
}

void AtBombPoint(const EffectObject& effect, SceneObject& made, const Body&) {
    PutAt(made, Monster(effect).GetRaidBossMultiAtkAREA_EFFECT(effect.mSortValue_2));
}
void AtAttackPoint(const EffectObject& effect, SceneObject& made, const Body& owner) {
    // The effect lies at the point that the variant names, while the sound comes from where the
    // boss stands. Kinds 552 to 554 share sound 553.
    AtBombPoint(effect, made, owner);
    PlayBossSound(effect, owner.place, 553);
}
void FollowWithSound(const EffectObject& effect, SceneObject& made, const Body& owner) {
    FollowAsMade(effect, made, owner);
    // Sound 551 has the number of the action that this kind's row waits on to end.
    PlayBossSound(effect, owner.place, 551);
}
void OnCourse(const EffectObject& effect, SceneObject& made, const Body&) {
    EnemyActor& boss = Monster(effect);
    // Laid at a point of the course and turned along its direction; it does not move with the
    // boss.
    PutAt(made, boss.GetRaidBossChargingPATH_EFFECT(effect.mSortValue_2), LookRotation(boss.mChargingCourseVDir));
}

// When it ends

template <int seconds> bool After(const EffectObject&, int32_t, float age) {
    // Strictly later than the limit, whereas After5 already ends at exactly 5 seconds.
    return age > seconds;
}
bool After5(const EffectObject&, int32_t, float age) {
    return age >= 5;
}
bool WithAction(const EffectObject& effect, int32_t ownersAction, float) {
    // Compares the owner's present action with the one the effect copied, so any change of action
    // ends it.
    return ownersAction != effect.mG_ACTION_INFO.mIndex;
}
template <int32_t action> bool WithThisAction(const EffectObject&, int32_t ownersAction, float) {
    // Goes by a fixed action, not by the copied one: BossSkill556 lasts while its owner is in
    // action 551.
    return ownersAction != action;
}
bool WithStateOfNpc(const EffectObject& effect, int32_t, float) {
    return Npc(effect).NpcInfo.mState + 1 != effect.mState;
}
bool WithMotionOfMonster(const EffectObject& effect, int32_t ownersAction, float age) {
    // Variant 2, the idle one, ignores action and age. It stays on holy stones and walls and ends
    // on other monsters.
    if (effect.mSortValue_2 != 2)
        return WithAction(effect, ownersAction, age);
    const EnemyActor& monster = Monster(effect);
    return !Data().CHECK_HOLY_STONE_MONSTER(monster.MonsterInfo.mIndex) && !monster.Check_Wall();
}
bool After3OrWithDuel(const EffectObject& effect, int32_t, float age) {
    // A duel's mark has no time limit and lasts until CombatMode is cleared; the other variants
    // end after 3 seconds.
    return effect.mSortValue_2 == EffectKind::Duel ? !Player(effect).CombatMode : age > 3;
}
bool WithCharge(const EffectObject&, int32_t ownersAction, float) {
    return ownersAction == 2;
}
bool WithCourse(const EffectObject&, int32_t ownersAction, float) {
    // The course outlasts the charge: action 2 ends the effects under WithCharge but still keeps
    // this one.
    return ownersAction != 563 && ownersAction != 564 && ownersAction != 2;
}

constexpr int32_t Any = 0, OfPlayer = InGameManager::PlayerSort, OfNpc = InGameManager::NpcSort,
                  OfBoss = InGameManager::MonsterSort;
constexpr bool Layered = true, Unlayered = false;

using Kind = EffectKind;
// The ranges must not overlap, since the first match is taken. LevelUp and LevelKept share a row.
// BossPointLast is cut off from its range, so that 555 is placed without the sound. A kind with no
// row, such as ItemMotion, has no look.
constexpr EffectLook Looks[] = {
    {Kind::PlayerMotion, Kind::PlayerMotion, OfPlayer, "CHARACTER_EFFECT", Layered, MotionOfPlayer, Follow, WithAction},
    {Kind::NpcState, Kind::NpcState, OfNpc, nullptr, Unlayered, StateOfNpc, FollowAsMade, WithStateOfNpc},
    {Kind::MonsterMotion, Kind::MonsterMotion, OfBoss, "MONSTER_EFFECT", Unlayered, MotionOfMonster, FollowAsMade,
     WithMotionOfMonster},
    {Kind::Appearance, Kind::Appearance, OfPlayer, "CHARACTER_EFFECT", Unlayered, OfTribe<2>, Follow, After<10>},
    {Kind::LevelUp, Kind::LevelKept, OfPlayer, "CHARACTER_EFFECT", Layered, OfTribe<3>, Follow, After<3>},
    {Kind::PlayerHit, Kind::PlayerHit, OfPlayer, "CHARACTER_BLOOD_EFFECT", Layered, Blood, OnChest, After<1>},
    {Kind::NpcHit, Kind::NpcHit, OfNpc, "NPC_BLOOD_EFFECT", Layered, Blood, OnChest, After<1>},
    {Kind::MonsterHit, Kind::MonsterHit, OfBoss, "MONSTER_BLOOD_EFFECT", Layered, BloodOfMonster, OnChest, After<1>},
    {Kind::AtFeet, Kind::AtFeet, OfPlayer, "COMMON", Unlayered, AtFeet, OnGround, After3OrWithDuel},
    {Kind::Boss, Kind::Boss, OfBoss, "MONSTER_EFFECT", Unlayered, ByVariant, AroundBoss, After5},
    {Kind::Portal, Kind::Portal, OfBoss, nullptr, Unlayered, Portal, Follow, After<10>},
    {Kind::ShotHit, Kind::ShotHit, Any, "BULLET_HIT_EFFECT", Layered, ShotHit, OnStruck, After<1>},
    {Kind::SoulAnimal, Kind::SoulAnimal, OfPlayer, "SOUL_ANIMAL_EFFECT", Unlayered, SoulAnimal, BesideAnimal, After<1>},
    {Kind::RidingMotion, Kind::RidingMotion, OfPlayer, "CHARACTER_EFFECT", Layered, RidingMotion, Follow, WithAction},
    {Kind::Mount, Kind::Mount, OfPlayer, "CHARACTER_RIDE_EFFECT", Layered, Mount, Follow, After<5>},
    {Kind::SkillAtFeet, Kind::SkillAtFeet, OfPlayer, "CHARACTER_EFFECT", Unlayered, SkillAtFeet, UnderFeet, After<3>},
    {Kind::BossAreaFirst, Kind::BossAreaLast, OfBoss, nullptr, Unlayered, ByKind, FollowAsMade, WithAction},
    {Kind::BossPointFirst, Kind::BossPointLast - 1, OfBoss, "MONSTER_EFFECT", Unlayered, ByKind, AtAttackPoint, After5},
    {Kind::BossPointLast, Kind::BossPointLast, OfBoss, "MONSTER_EFFECT_BOMB", Unlayered, ByKind, AtBombPoint, After5},
    {Kind::BossSkill556, Kind::BossSkill556, OfBoss, "MONSTER_EFFECT", Unlayered, ByKind, FollowWithSound,
     WithThisAction<551>},
    {Kind::BossSkill562, Kind::BossSkill562, OfBoss, "MONSTER_EFFECT", Unlayered, ByKind, FollowAsMade,
     WithThisAction<562>},
    {Kind::BossChargeFirst, Kind::BossChargeLast, OfBoss, "MONSTER_CHARGING_EFFECT", Unlayered, ByKind, FollowAsMade,
     WithCharge},
    {Kind::BossCourse, Kind::BossCourse, OfBoss, "MONSTER_CHARGING_PATH_EFFECT", Unlayered, ByKind, OnCourse,
     WithCourse},
    {Kind::BossGrowth, Kind::BossGrowth, OfBoss, nullptr, Unlayered, ByKind, FollowAsMade, WithAction},
};

} // namespace

// Searches the table from the top: 553 finds the row for 552 to 554, while 551 falls in a gap and
// gives null, which callers must expect. The pointer leads into the constant table, so it stays
// valid and is not to be freed.
const EffectLook* EffectLook::Of(int32_t kind) {
    const auto look =
        std::ranges::find_if(Looks, [&](const EffectLook& each) { return kind >= each.first && kind <= each.last; });
    return look != std::end(Looks) ? look : nullptr;
}
