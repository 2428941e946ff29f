/*
 * Decides whether the own character may use a skill and, if so, asks for the matching action.
 * DO_SKILL builds a SkillUse for one call, and Run sends the skill to the method for its kind.
 * There the conditions are tested in order, and the first that fails ends the attempt, in some
 * cases with a message. What passes usually goes through OnItself or At into Ask, which updates
 * the skill button once the request is taken. Lock and Attack may run up to a distant target
 * instead, and DO_REGION_ATTACK_SKILL goes past Run straight to AttackAllAround.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/PlayerActor/Aim.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Fights.h"
#include "rules/RaidZones.h"
#include "rules/SinItems.h"
#include "rules/Skills.h"
#include "rules/TargetFilter.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;
using namespace CommonSkills;

/// The own character is to use a skill. Each kind has its own conditions; the first that fails may be told.
struct PlayerActor::SkillUse {
    // DO_SKILL and DO_REGION_ATTACK_SKILL fill the first five fields by position, so their order
    // must stay. The tribe and weapon below read own, which must therefore stand above them.
    PlayerActor& own;
    const int32_t skill;
    const bool tells, atPresentTarget;
    const int32_t fewest; // monsters that a blow all around must reach

    const S03_DATA_OBJECT& data = Data();
    const InGameManager& play = *InGameManager::Instance();
    const int32_t tribe = own.AvatarInfo.mTribe[0], weapon = own.AvatarInfo.mWeapon;

    bool Run() {
        // The first kind that matches wins, so the order of the tests counts.
        if (data.CheckPartySkillIndex(skill))
            return WithParty();
        if (skill == data.GetDamageSkillIndex(tribe))
            return IsReady() && HasMana() && OnItself(skill, 1);
        if (skill == Guardian)
            return CallGuardian();
        const int32_t weaponBuff = data.GetWeaponBuffSkillIndex(tribe, weapon);
        if (skill == weaponBuff)
            return Buff(data.GetTribeCommonBuffSkillIndex(tribe), weaponBuff, 2);
        if (skill == HighBuff)
            return Buff(HighBuff, HighBuffSupport, 0);
        if (skill == data.GetRecoverySkillIndex(tribe))
            return IsReady() && OnItself(skill);
        if (skill == data.GetJumpSkillIndex(tribe))
            return Jump();
        if (own.CheckLockSkill(skill))
            return Lock();
        if (own.CheckFreeSkill(skill))
            return Free();
        // A skill that fits no kind is turned down without a message.
        return own.CheckAttackSkill(skill) && Attack();
    }

    // Conditions

    bool Refuse(int32_t text) const {
        if (tells)
            Global().SHOW_MESSAGE_1(text);
        // False in either case, so a condition can name Refuse as its other half and still fail.
        return false;
    }
    bool IsReady() const { return own.CHECK_ACTION_COMMAND_POSSIBLE(true) && own.CheckSkillExist(skill); }
    // A skill not yet learned has a grade below 1 and adds nothing to the cost of a Buff.
    int32_t Cost(int32_t of) const {
        const int32_t grade = own.GetSkillGrade(of);
        return grade >= 1 ? data.GetManaSize(of, grade) : 0;
    }
    bool HasMana() const {
        return own.AvatarInfo.mManaInfo[1] >= data.GetManaSize(skill, own.GetSkillGrade(skill)) || Refuse(10031_text);
    }
    /// The potion may be drunk and still not be enough.
    bool HasManaOrDrinks(int32_t cost) const {
        if (own.AvatarInfo.mManaInfo[1] >= cost)
            return true;
        const int32_t key = own.GetUseManaPotionSlotIndex();
        if (key == -1)
            return Refuse(10031_text);
        if (Network().T_USE_ITEM_HOTKEY(key + 1) != 1)
            return false;
        Global().PLAY_UI_EFFECT_SOUND(89);
        // Reckons with the mana expected after the drink. With 500 of 2000 and a cost of 800, a
        // potion of 20 percent gives 900 and suffices; one of 10 percent gives 700 and the skill
        // is refused after all.
        return own.GetNextManaSize(key) >= cost || Refuse(10031_text);
    }
    // Compares with the greatest mana, so that no potion is drunk for a skill that even full mana
    // could not pay.
    bool CouldHaveMana(int32_t cost) const { return own.AvatarInfo.mManaInfo[0] >= cost || Refuse(10031_text); }

    // Asking for it

    /// Asks for the skill's action. The buff's background, if there is one, lights up.
    bool Ask(G_ACTION_INFO action, int32_t background = -1) const {
        if (!own.Ask(action))
            return false;
        // The buttons change only after the action has been taken, and a missing hud does not undo
        // it.
        const Ref<UIInGame> hud = UIInGame::Instance();
        if (const Ref<UIInGameSkill> buttons = hud ? hud->UISkillBtns : nullptr) {
            buttons->ACT_SKILL_UI(skill);
            if (background != -1)
                buttons->SetActiveBuffBgSkillEffectSpr(background);
        }
        return true;
    }
    // The motion is chosen by skill, but toldSkill is what the action carries; the two differ for
    // a Buff, which tells 0.
    bool OnItself(int32_t toldSkill, int32_t background = -1) const {
        const int32_t motion = own.GetSkillMotionIndex(skill);
        if (motion == 0)
            return Refuse(10033_text);
        G_ACTION_INFO action = own.Next(motion, 0);
        action.mCoord_2 = action.mCoord_1.Clone();
        action.mSkillIndex = toldSkill;
        return Ask(action, background);
    }
    bool At(const Aim& aim, int32_t toldSkill) const {
        const int32_t motion = own.GetSkillMotionIndex(skill);
        if (motion == 0)
            return Refuse(10033_text);
        G_ACTION_INFO action = own.Toward(aim, motion);
        action.mSkillIndex = toldSkill;
        return Ask(action);
    }

    // Kinds of skills

    bool WithParty() const {
        if (own.mVehicleActor)
            return Refuse(10029_text);
        if (skill == GreatPartySkill && UtilitySetting::Check_SiegeZone())
            return Refuse(10030_text);
        if (!IsReady() || !HasMana())
            return false;
        return own.AvatarInfo.mPartyName.empty() ? Refuse(10032_text) : OnItself(skill);
    }

    bool CallGuardian() const {
        constexpr float delays[] = {UtilitySetting::LIMIT_HOSIN_USE_DEFAULT_DELAY_T,
                                    UtilitySetting::LIMIT_HOSIN_USE_3SIN_1DRAGON_DELAY_T,
                                    UtilitySetting::LIMIT_HOSIN_USE_3SIN_2DRAGON_DELAY_T};
        if (!IsReady() || !HasMana() || !OnItself(skill))
            return false;
        // The delay is set only once the skill has been asked for. The count of dragons is held to
        // the three entries: 5 dragons take the last, as 2 do.
        UtilitySetting::USE_HOSIN_SKILL_DELAY_T_INITIATE = true;
        UtilitySetting::LIMIT_HOSIN_USE_DELAY_T =
            delays[std::clamp(UtilitySetting::GetDragonCount(own.AvatarInfo), 0, 2)];
        return true;
    }

    /// The server casts both, as far as they are learned.
    bool Buff(int32_t one, int32_t other, int32_t background) const {
        const int32_t cost = Cost(one) + Cost(other);
        // CheckSkillExist is left out, as one of the two may not be learned. CouldHaveMana must
        // come before HasManaOrDrinks, which may already use up a potion.
        return own.CHECK_ACTION_COMMAND_POSSIBLE(true) && CouldHaveMana(cost) && HasManaOrDrinks(cost) &&
               OnItself(0, background);
    }

    bool Jump() const;
    bool JumpAgain() const;
    bool Lock() const;
    bool Free() const;
    bool Attack() const;
    bool AttackAllAround() const;
    float RangeFactor(const Aim& aim) const;
};

bool PlayerActor::SkillUse::Jump() const {
    const S01_GLOBAL_OBJECT& world = Global();
    const int32_t action = own.AvatarInfo.mG_ACTION_INFO.mIndex;
    if (play.isCoolTimeLJump || action == PlayerAction::LandFromLongJump)
        return false;
    // In the other stages of a long jump the same skill starts a fall; in LongJump itself the
    // usual tests below decide.
    if (PlayerAction::IsLongJump(action) && action != PlayerAction::LongJump)
        return own.CheckSkillExist(skill) && JumpAgain();
    if (own.mVehicleActor)
        return Refuse(10034_text);
    // Swimmers skip the test for commands, so they may jump out of the water.
    const bool swims = action == PlayerAction::FloatOnWater || action == PlayerAction::Swim;
    if (!swims && !own.CHECK_ACTION_COMMAND_POSSIBLE(true))
        return false;
    if (world.CheckTribeWarZone())
        return Refuse(10035_text);
    if (world.mZONE_NUMBER == SpecialZone::DragonPlain && world.mG_WORLD_INFO.mTribeOccupationBattleState != 0)
        return Refuse(10036_text);
    if (UtilitySetting::IsRaidZone(world.mZONE_NUMBER))
        return Refuse(10037_text);
    if (UtilitySetting::Check_SiegeZone())
        return Refuse(10030_text);
    if (!own.CheckSkillExist(skill) || !HasMana())
        return false;

    G_ACTION_INFO jump = own.Next(PlayerAction::LongJump, own.JumpSpeed());
    jump.mCoord_2 = jump.mCoord_1.Clone();
    jump.mSkillIndex = skill;
    // The jump goes where the camera looks; without a camera the front given by Next stays.
    if (play.MainCamObj)
        jump.mFront = play.MainCamObj->_angle.x;
    return Ask(jump);
}

/// In the air, and whatever it has of mana.
bool PlayerActor::SkillUse::JumpAgain() const {
    // Goes by Begin and not by Ask, so no skill button is touched, and the speed is changed only
    // if the action began.
    G_ACTION_INFO jump = own.Next(PlayerAction::FallFromLongJump, 0);
    jump.mCoord_2 = jump.mCoord_1.Clone();
    if (!own.Begin(jump, true, true))
        return false;
    own.mJumpPresentSpeed = 50;
    return true;
}

bool PlayerActor::SkillUse::Lock() const {
    if (own.mVehicleActor)
        return Refuse(10034_text);
    if (!IsReady() || !HasMana())
        return false;
    const Aim aim = own.AimAtTarget(atPresentTarget);
    // Items are turned down silently, other unfit targets through Refuse.
    if (!play.CHECK_STUN_TARGET_POSSIBLE(aim.sort, aim.index, aim.unique))
        return aim.sort != InGameManager::ItemSort && Refuse(10038_text);
    if (!own.CanWalkTo(aim))
        return Refuse(10027_text);
    if (aim.monster && !UtilitySetting::CheckAttackTypeInSummonMonster(aim.monster->MonsterInfo))
        return false;
    return aim.IsWithin(data.GetAttackRadius(tribe, weapon, skill), own.GetCoord1()) ? At(aim, skill)
                                                                                     : own.RunUpTo(aim, skill, true);
}

namespace {

/// The nearest of a pool that suits, within its own reach, and to which one can walk.
template <class Actor, class Reach>
Ref<Actor> FindHelpless(const Array<Ref<Actor>>& pool, const Vec3& from, Reach reachOf) {
    Ref<Actor> found;
    float nearest = 0;
    for (const Ref<Actor>& actor : pool) {
        // A negative reach marks an actor that does not suit. It has to be tested by its sign, as
        // -1 squared would let in whatever is within 1.
        const float reach = reachOf(*actor), distance = DistanceSquared(from, actor->GetCoord1());
        // The path is tested last, only for an actor that would become the nearest.
        if (reach < 0 || distance > reach * reach || (found && distance >= nearest) ||
            !S04_UTILITY_OBJECT::Instance().CHECK_PATH_TEST(from, actor->GetCoord1(), 0))
            continue;
        found = actor;
        nearest = distance;
    }
    return found;
}

} // namespace

/// Helps somebody of the own tribe first, then a monster.
bool PlayerActor::SkillUse::Free() const {
    constexpr int32_t LockedMonster = 9;
    if (own.mVehicleActor)
        return Refuse(10034_text);
    if (!IsReady() || !HasMana())
        return false;
    const float reach = data.GetAttackRadius(tribe, weapon, skill);
    const bool match = own.IsInMatch();
    // Being locked counts on foot and riding alike; in a match only the partner may be helped.
    const Ref<PlayerActor> friendly = FindHelpless(play.Players, own.GetCoord1(), [&](const PlayerActor& player) {
        const G_OBJECT_FOR_AVATAR& other = player.AvatarInfo;
        const int32_t action = other.mG_ACTION_INFO.mIndex;
        const bool suits = &player != &own && player.mValidState && other.mTribe[0] == own.AvatarInfo.mTribe[0] &&
                           other.mTribe[1] == own.AvatarInfo.mTribe[1] && other.mLifeInfo[1] >= 1 &&
                           (action == PlayerAction::LockedRiding || action == PlayerAction::Locked) &&
                           (!match || own.IsMatchPartner(player));
        return suits ? reach + own.GetObjectRadius() : -1;
    });
    if (friendly)
        return At({InGameManager::PlayerSort, friendly->ObjectIndex, friendly->UniqueNumber}, skill);
    // Here the monster's radius widens the reach, not the player's. In a match no monster suits.
    const Ref<EnemyActor> monster = FindHelpless(play.Enemys, own.GetCoord1(), [&](const EnemyActor& monster) {
        const bool suits = !match && monster.mValidState && monster.MonsterInfo.mLifeInfo[1] >= 1 &&
                           monster.MonsterInfo.mG_ACTION_INFO.mIndex == LockedMonster;
        return suits ? reach + monster.ObjectRadius : -1;
    });
    return monster ? At({InGameManager::MonsterSort, monster->ObjectIndex, monster->UniqueNumber}, skill)
                   : Refuse(10039_text);
}

/// From the walls of a castle, and up to them, blows reach twice as far.
float PlayerActor::SkillUse::RangeFactor(const Aim& aim) const {
    // Applies inside the bounds below and for a height difference above 2: from height 10, a
    // target at 13 doubles the reach, one at 12 does not. Against players only bullet skills gain.
    const Vec3 from = own.GetCoord1();
    const bool castle = UtilitySetting::Check_SiegeZone() && from.x > -145 && from.x < 140 && from.z > -40 &&
                        from.z < 398 && std::abs(aim.place.y - from.y) > 2;
    return castle && (aim.sort != InGameManager::PlayerSort || own.CheckBulletSkill(skill)) ? 2 : 1;
}

bool PlayerActor::SkillUse::Attack() const {
    const int32_t cost = data.GetManaSize(skill, own.GetSkillGrade(skill));
    if (!IsReady() || !CouldHaveMana(cost) || !HasManaOrDrinks(cost))
        return false;
    const Aim aim = own.AimAtTarget(atPresentTarget);
    if (!play.CHECK_ATTACK_TARGET_POSSIBLE(aim.sort, aim.index, aim.unique, 0))
        return aim.sort != InGameManager::ItemSort && Refuse(10026_text);
    // In a siege a bullet skill needs no way on foot to the target, so the walking test is passed
    // over.
    const bool overWalls = UtilitySetting::Check_SiegeZone() && own.CheckBulletSkill(skill);
    if (!overWalls && !own.CanWalkTo(aim))
        return Refuse(10027_text);

    const bool wide = IsWide(own.AttackNumber(skill));
    const float radius = data.GetAttackRadius(tribe, weapon, skill);
    // A wide blow at the present target counts only 70 percent of the radius: 100 becomes 70, or
    // 140 with the castle's factor.
    const float reach = RangeFactor(aim) * radius * (wide && atPresentTarget ? 0.7f : 1);
    const bool within = aim.IsWithin(reach, own.GetCoord1());
    // A wide blow at a monster does not run up: out of reach, or when the region test fails for
    // the wanted number, it ends silently. That test gets the full radius, not the shortened
    // reach.
    if (aim.monster && wide && (!within || !own.REGION_ATTACK_POSSIBLE_FOR_AUTO_HUNT(radius, fewest)))
        return false;
    if (aim.monster && !UtilitySetting::CheckAttackTypeInSummonMonster(aim.monster->MonsterInfo))
        return false;
    if (!within)
        return own.RunUpTo(aim, skill, false);

    const int32_t motion = own.GetSkillMotionIndex(skill);
    if (motion == 0)
        return Refuse(10033_text);
    if (!own.CheckVaildTargetState(motion, aim.sort, aim.index, aim.unique))
        return Refuse(12467_text);
    own.CheckPlace();
    // The action carries the active index, which need not equal skill.
    return At(aim, own.GetSkillActiveIndex(skill));
}

// Needs no target, as the action is asked for at the player's own place.
bool PlayerActor::SkillUse::AttackAllAround() const {
    if (own.mVehicleActor || !IsReady() || !HasManaOrDrinks(data.GetManaSize(skill, own.GetSkillGrade(skill))))
        return false;
    own.CheckPlace();
    return OnItself(skill);
}

bool PlayerActor::DO_SKILL(int32_t tSkillIndex, bool tCheckMessageState, bool tCheckPresentTarget,
                           int32_t tLimitAttackObjectNum) {
    // A dead character, or one that is not the own, is turned down before SkillUse is built, whose
    // fields need InGameManager to exist.
    return IsOwn() && AvatarInfo.mLifeInfo[1] >= 1 &&
           SkillUse{*this, tSkillIndex, tCheckMessageState, tCheckPresentTarget, tLimitAttackObjectNum}.Run();
}

bool PlayerActor::DO_REGION_ATTACK_SKILL(int32_t tSkillIndex) {
    return IsOwn() && AvatarInfo.mLifeInfo[1] >= 1 && SkillUse{*this, tSkillIndex, true, false, 1}.AttackAllAround();
}
