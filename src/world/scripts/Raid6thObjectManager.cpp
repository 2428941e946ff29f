/*
 * Turns each action of the server into a row of a table and plays that row in the hall: doors,
 * clips, dialogs, effects and timed follow-ups. Clips run to their end on their own, and a check
 * in every frame then chooses what a model does next, so a step of the raid need only start a
 * clip. Initialize has to come first, since it places the models and starts the dog's repeated
 * clip. Apart from the table, the last boss's life decides when the pond appears, and a damage
 * loop starts and stops with the player's distance from the middle.
 */
#include "world/scripts/Raid6thObjectManager.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/DIALOG_INFO.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/ParticleEffect.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "ui/contents/raids/UIRaidBase.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidManager.h"
#include "world/scripts/SetPieces.h"

using namespace engine;
using UtilitySetting::SET_ACTIVE_GAMEOBJECT;

namespace {

// These numbers serve twice: as the model to load and as the target by which Find picks the piece.
enum Model : int32_t { Boss = 332, HellDog = 338, Treasure = 340, Pond = 344, Slave = 447 };
constexpr int32_t FireZoneSkill = 870;
constexpr const char* DoorMotion = "Take 001";

// One clip serves both ways: at speed 1 it runs forwards to open, at speed -1 backwards to shut.
void MoveDoor(ClipPlayer& door, bool open) {
    if (const Ref<ClipState> motion = door.State(DoorMotion))
        motion->speed = open ? 1 : -1;
    door.Play(DoorMotion);
}

void ShowAndPlay(const Ref<ParticleEffect>& effect) {
    SET_ACTIVE_GAMEOBJECT(true, effect);
    if (effect)
        effect->Play();
}

} // namespace

Ref<Raid6thObjectManager> Raid6thObjectManager::Running() {
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<RaidObjectBase> raid = play && play->raidManager ? play->raidManager->m_raid : nullptr;
    return raid ? raid->Object().Get<Raid6thObjectManager>() : nullptr;
}

DESCRIBE(Raid6thObjectManager, RaidObjectBase, m_aniStayDoor, m_aniPrisionDoor01, m_aniPrisionDoor02,
         m_aniPrisionDoor03, m_aniPrisionDoor04, m_aniBossDoor, m_psBossLockSkillEffect, m_psPrison01Effect,
         m_psPrison02Effect, m_psPrison03Effect, m_psPrison04Effect);

void Raid6thObjectManager::Initialize() {
    constexpr float interval = 30;
    constexpr Vec3 back{0, 180, 0};
    m_aniBoss.animation = CreateObject(Boss, {0, 0, 113}, back);
    m_aniSlave.animation = CreateObject(Slave, {-12, 0, 105}, back);
    m_aniHelldog.animation = CreateObject(HellDog, {-15, 0, 120}, back);
    m_aniTreasure.animation = CreateObject(Treasure, {0, -0.8f, 82.88f}, back);
    SET_ACTIVE_GAMEOBJECT(false, m_psBossLockSkillEffect);
    for (int32_t cell = 1; cell <= Cells; ++cell)
        SET_ACTIVE_GAMEOBJECT(false, CellEffect(cell));
    CallEvery(&Raid6thObjectManager::DogAction, 0, interval);
    // MoveStayDoor acts only on a change of this flag, so the hall starts from a shut door and a
    // full life of 1.
    m_bOpenedStayDoor = false;
    m_fHPPercent = 1;
}

// What the server has happen

struct Raid6thObjectManager::Stage {
    // RunRaidAction looks a row up by this key, so the order of rows is free. Whatever a row
    // leaves out keeps its default, which means that nothing is done.
    E6thRaidAction action;
    enum { Leaves, Opens, Shuts } stayDoor = Leaves;
    struct {
        int32_t clip = 0;
        bool loops = false;
    } boss;
    struct {
        float after = 0;
        int32_t model = 0, clip = 0;
    } then;
    // Each starts its own wait, so two dialogs run side by side, not one after the other; 0 is an
    // empty place.
    std::array<int32_t, 2> dialogs{};
    // Counted from 1, as 0 is an empty place. The first place must be filled in a row that frees
    // somebody, because RunRaidAction tests only that one.
    std::array<int32_t, Cells> cells{}; // whose prisoners come free
    void (Raid6thObjectManager::*also)() = nullptr;
};

// For example, OPEN_PRISION_DOOR_01 plays the rattle, lets the boss play A_010, starts dialog 3,
// opens cells 1 and 4 and has the effects hidden two seconds later. Several rows ask for an open
// waiting room, as OPEN_WAIT_ROOM and BOSS_WELCOME_01 do: MoveStayDoor ignores the repetition.
const Raid6thObjectManager::Stage Raid6thObjectManager::Stages[] = {
    {.action = E6thRaidAction::OPEN_WAIT_ROOM, .stayDoor = Stage::Opens, .then = {1, Boss, 10}},
    {.action = E6thRaidAction::CLOSE_WAIT_ROOM, .stayDoor = Stage::Shuts},
    {.action = E6thRaidAction::BOSS_WELCOME_01, .stayDoor = Stage::Opens, .boss = {10}, .dialogs = {1}},
    {.action = E6thRaidAction::BOSS_SUMMON_01, .stayDoor = Stage::Opens, .boss = {11}, .dialogs = {2, 14}},
    {.action = E6thRaidAction::SHOW_AUCTION_01, .boss = {2, true}},
    {.action = E6thRaidAction::BOSS_ANGRY_02, .boss = {12}, .then = {1, Slave, 6}, .dialogs = {4}},
    {.action = E6thRaidAction::BOSS_SUMMON_02, .boss = {11}, .dialogs = {5, 18}},
    {.action = E6thRaidAction::SHOW_AUCTION_02, .boss = {2, true}},
    {.action = E6thRaidAction::BOSS_ANGRY_03, .boss = {12}, .then = {1, Slave, 6}, .dialogs = {7}},
    {.action = E6thRaidAction::BOSS_SUMMON_03, .boss = {11}, .dialogs = {8, 10}},
    {.action = E6thRaidAction::BOSS_ANGRY_04,
     .boss = {12},
     .then = {1, Slave, 7},
     .also = &Raid6thObjectManager::EndFireZone},
    {.action = E6thRaidAction::NECKLACE_SUCCESS,
     .boss = {3},
     .then = {3, HellDog, 99},
     .dialogs = {11},
     .also = &Raid6thObjectManager::FindNecklace},
    {.action = E6thRaidAction::NECKLACE_FAIL_01,
     .boss = {13},
     .then = {10, Treasure, 7},
     .dialogs = {12, 13},
     .also = &Raid6thObjectManager::LoseNecklace},
    {.action = E6thRaidAction::OPEN_PRISION_DOOR_01, .boss = {10}, .dialogs = {3}, .cells = {1, 4}},
    {.action = E6thRaidAction::OPEN_PRISION_DOOR_02, .boss = {10}, .dialogs = {6}, .cells = {2, 3}},
    {.action = E6thRaidAction::OPEN_PRISION_DOOR_03, .boss = {10}, .dialogs = {9}, .cells = {1, 2, 3, 4}},
    {.action = E6thRaidAction::CLOSE_ALL_PRISION_DOOR, .also = &Raid6thObjectManager::CloseAllPrisionDoor},
    {.action = E6thRaidAction::BOSS_LOCK_SKILL, .also = &Raid6thObjectManager::ShowLockSkill},
    {.action = E6thRaidAction::PAIN_STONE_MESSAGE, .dialogs = {15}},
    {.action = E6thRaidAction::BLOOD_FLOWER_MESSAGE, .dialogs = {16}},
    {.action = E6thRaidAction::BLOOD_POND_MESSAGE, .dialogs = {17}},
};

void Raid6thObjectManager::RunRaidAction(E6thRaidAction _action) {
    constexpr int32_t rattles = 438_sound;
    const Stage* stage = std::ranges::find(Stages, _action, &Stage::action);
    if (stage == std::end(Stages))
        return;
    const bool freesPrisoners = stage->cells[0] != 0;
    if (freesPrisoners)
        Global().PLAY_UI_EFFECT_SOUND(rattles);
    if (stage->stayDoor != Stage::Leaves)
        MoveStayDoor(stage->stayDoor == Stage::Opens);
    if (stage->also)
        (this->*stage->also)();
    if (stage->boss.clip != 0)
        PlayAnimation(Boss, stage->boss.clip, stage->boss.loops);
    if (stage->then.clip != 0)
        Run(PlayAnimationRoutine(stage->then.after, stage->then.model, stage->then.clip));
    for (const int32_t dialog : stage->dialogs)
        if (dialog != 0)
            Run(StartDialogRoutine(dialog));
    for (const int32_t cell : stage->cells)
        if (cell != 0)
            OpenPrisionDoor(cell);
    if (freesPrisoners)
        Run(StopPrisonEffect());
}

// Who stands there

Raid6thObjectManager::SetPiece* Raid6thObjectManager::Find(int32_t _nTarget) {
    switch (_nTarget) {
    case Boss:
        return &m_aniBoss;
    case Slave:
        return &m_aniSlave;
    case HellDog:
        return &m_aniHelldog;
    case Treasure:
        return &m_aniTreasure;
    case Pond:
        return &m_aniPond;
    default:
        return nullptr;
    }
}

Ref<ClipPlayer> Raid6thObjectManager::CreateObject(int32_t _nIndex, const Vec3& position, const Vec3& angle) {
    Ref<ClipPlayer> made;
    Guard("what stands in the hall of a raid", [&] { made = SetPieces::Put(Object(), _nIndex, 0, position, angle); });
    return made;
}

void Raid6thObjectManager::Frame() {
    // Each model listed here has a case in Find, so the result can be dereferenced unchecked; a
    // new one needs both. A looping clip keeps playing and does not get to Rest by itself.
    for (const int32_t model : {Boss, Slave, HellDog, Treasure, Pond})
        if (const SetPiece& piece = *Find(model); piece.animation && !piece.animation->Playing())
            Rest(model);
}

/// What follows once a clip has ended. With some clips it is over for good.
void Raid6thObjectManager::Rest(int32_t _nTarget) {
    constexpr int32_t rests = 2;
    // Pairs of model and ended clip that do not lead back to the resting clip. The boss's A_013
    // goes on to A_003, and A_003 has next 0, so nothing more is played; his A_010 is not listed
    // and leads to A_002 in a loop.
    static const struct {
        int32_t model;
        const char* last;
        int32_t next; // 0: it stays as it is
    } ends[] = {{Boss, "A_013", 3},     {Boss, "A_003", 0},     {Slave, "A_007", 0}, {HellDog, "A_099", 0},
                {Treasure, "A_007", 0}, {Treasure, "A_099", 0}, {Pond, "A_002", 0}};
    SetPiece& piece = *Find(_nTarget);
    // A_007 is the pond's drying up, started by EndFireZone. The emptied piece has no animation,
    // so Frame and PlayAnimation pass it over until a new pond is placed.
    if (_nTarget == Pond && piece.clip == "A_007") {
        Destroy(piece.animation->Object());
        piece = {};
        return;
    }
    for (const auto& [model, last, next] : ends)
        if (model == _nTarget && piece.clip == last)
            return next != 0 ? PlayAnimation(model, next) : void();
    PlayAnimation(_nTarget, rests, true);
}

void Raid6thObjectManager::PlayAnimation(int32_t _nTarget, int32_t _nAniIndex, bool loops) {
    constexpr int32_t opens = 7;
    SetPiece* piece = Find(_nTarget);
    if (!piece)
        return Log("Error no target");
    if (!piece->animation)
        return;
    // The treasure's A_007 is played on the empty chest, so the models are swapped before the clip
    // is looked up.
    if (_nTarget == Treasure && _nAniIndex == opens)
        OpenChest();
    // Noted before the clip is loaded: Rest goes by what was last wanted, even if loading fails.
    piece->clip = SetPieces::ClipName(_nAniIndex);
    if (!piece->animation)
        return;
    if (!SetPieces::Learn(*piece->animation, _nTarget, _nAniIndex))
        return Debug::LogErrorFormat("EnemyActor.PLAY_MOTION> Failed to MonsterAnimationLoad:{0}:{1}:!!", _nTarget,
                                     _nAniIndex);
    // Learn has just confirmed the clip, so its state is there. The wrap is set at every start,
    // because the same clip can be wanted once or in a loop; only one that ends lets Frame call
    // Rest.
    piece->animation->State(piece->clip)->wrap = loops ? Clip::Loop : Clip::Once;
    piece->animation->CrossFade(piece->clip);
}

Routine Raid6thObjectManager::PlayAnimationRoutine(float _fTime, int32_t _nTarget, int32_t _nAniIndex) {
    co_await Seconds(_fTime);
    PlayAnimation(_nTarget, _nAniIndex);
}

/// An empty one takes its place.
void Raid6thObjectManager::OpenChest() {
    constexpr int32_t empty = 1;
    // Kept as a reference to the old object because the next line overwrites the animation that
    // leads to it. Its place and angles are read before it is destroyed, so the empty chest stands
    // in the same spot.
    SceneObject& full = m_aniTreasure.animation->Object();
    m_aniTreasure.animation = SetPieces::Put(Object(), Treasure, empty, full.Position(), full.Angles());
    Destroy(full);
}

void Raid6thObjectManager::DogAction() {
    PlayAnimation(HellDog, 10);
}

// Doors

void Raid6thObjectManager::MoveStayDoor(bool open) {
    // The exchange stores the wish and returns the former state; if both are equal, the door
    // already stands right and its clip is not started again. Without a door the flag stays as it
    // was, since the left side is tested first.
    if (!m_aniStayDoor || std::exchange(m_bOpenedStayDoor, open) == open)
        return;
    MoveDoor(*m_aniStayDoor, open);
    SET_ACTIVE_GAMEOBJECT(!open, m_objMiniMapUserDoor);
}

Ref<ClipPlayer> Raid6thObjectManager::CellDoor(int32_t cell) const {
    // Cells count from 1, the array from 0: cell 4 is at place 3. A cell of 0 or above 4 would
    // read outside the array, so callers must filter the empty places of a row.
    return std::array{m_aniPrisionDoor01, m_aniPrisionDoor02, m_aniPrisionDoor03, m_aniPrisionDoor04}[cell - 1];
}

Ref<ParticleEffect> Raid6thObjectManager::CellEffect(int32_t cell) const {
    return std::array{m_psPrison01Effect, m_psPrison02Effect, m_psPrison03Effect, m_psPrison04Effect}[cell - 1];
}

void Raid6thObjectManager::OpenPrisionDoor(int32_t _nDoor) {
    const Ref<ClipPlayer> door = CellDoor(_nDoor);
    if (!door)
        return;
    if (!std::exchange(m_bPrisonDoorOpend[_nDoor - 1], true))
        MoveDoor(*door, true);
    ShowAndPlay(CellEffect(_nDoor));
}

void Raid6thObjectManager::CloseAllPrisionDoor() {
    for (int32_t cell = 1; cell <= Cells; ++cell)
        if (const Ref<ClipPlayer> door = CellDoor(cell); door && std::exchange(m_bPrisonDoorOpend[cell - 1], false))
            MoveDoor(*door, false);
}

Routine Raid6thObjectManager::StopPrisonEffect() {
    co_await Seconds(2);
    for (int32_t cell = 1; cell <= Cells; ++cell)
        SET_ACTIVE_GAMEOBJECT(false, CellEffect(cell));
}

void Raid6thObjectManager::ShowLockSkill() {
    ShowAndPlay(m_psBossLockSkillEffect);
    Run(StopLockSkillEffect());
}

Routine Raid6thObjectManager::StopLockSkillEffect() {
    co_await Seconds(2);
    SET_ACTIVE_GAMEOBJECT(false, m_psBossLockSkillEffect);
}

// What is said, and how it ends

Routine Raid6thObjectManager::StartDialogRoutine(int32_t _nDialogIndex) {
    static constexpr struct {
        int32_t sound;
        std::array<int32_t, 3> dialogs;
    } voices[] = {{436_sound, {1, 5, 8}}, {437_sound, {4, 7, 10}}};
    // Held by value, so the dialog outlasts the wait inside the routine.
    const DIALOG_INFO dialog = Data().GET_DIALOG_INFO(_nDialogIndex);
    co_await Seconds(dialog.mDelay);
    Global().SHOW_ICON_MESSAGE(dialog);
    for (const auto& [sound, dialogs] : voices)
        if (std::ranges::count(dialogs, _nDialogIndex) > 0)
            Global().PLAY_UI_EFFECT_SOUND(sound);
}

Routine Raid6thObjectManager::StartAuctionJoinMessage(float _fTime) {
    co_await Seconds(_fTime);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(7);
    co_await Seconds(2);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(8);
}

void Raid6thObjectManager::FindNecklace() {
    // Otherwise the repeated A_010 would replace A_099, with which the dog ends after three
    // seconds. After that come the messages at 6 and 8 seconds and the treasure's shine at 11.
    CancelCalls(&Raid6thObjectManager::DogAction);
    Run(PlayTreasureEffectRoutine(11));
    Run(StartAuctionJoinMessage(6));
}

void Raid6thObjectManager::LoseNecklace() {
    // The table adds the rest of this ending: the boss goes from A_013 to A_003, and the chest
    // opens after ten seconds, between the two messages at 9 and 11.
    CancelCalls(&Raid6thObjectManager::DogAction);
    Run(StartAuctionJoinMessage(9));
}

Routine Raid6thObjectManager::PlayTreasureEffectRoutine(float _fTime) {
    constexpr int32_t shines = 99, sound = 439_sound;
    co_await Seconds(_fTime);
    PlayAnimation(Treasure, shines);
    Global().PLAY_UI_EFFECT_SOUND(sound);
    const Ref<SceneObject> light =
        m_aniTreasure.animation ? AssetLoad::CreateMonsterEffectLoad(Treasure, shines) : nullptr;
    if (light)
        light->Attach(m_aniTreasure.animation->Object());
}

// The bosses' life

void Raid6thObjectManager::SetBossHPInfo(const Ref<EnemyActor>& _enemyActor) {
    constexpr int32_t pondMonster = 623, appears = 1, effectOfPond = 2;
    constexpr float nearlyDead = 0.05f;
    if (_enemyActor->MonsterInfo.mIndex != MonsterKind::LastRuler)
        return;
    const Array<int32_t>& life = _enemyActor->MonsterInfo.mLifeInfo;
    // The casts keep the fraction: 400 of 10000 gives 0.04, where whole numbers would give 0. A
    // total of 0 leaves the former share standing instead of dividing by it.
    if (life[0] != 0)
        m_fHPPercent = float(life[1]) / float(life[0]);
    if (m_aniPond.animation || m_fHPPercent > nearlyDead)
        return;
    m_aniPond.animation = CreateObject(Pond, {0, -1.59f, 0}, {0, 0, 0});
    if (!m_aniPond.animation)
        return;
    if (const Ref<SceneObject> blood =
            AssetLoad::CreateMonsterEffectLoad(Data().GET_3D_DATA_NUMBER_WITH_MONSTER_DATA(pondMonster), effectOfPond))
        blood->Attach(m_aniPond.animation->Object());
    PlayAnimation(Pond, appears);
}

void Raid6thObjectManager::PlayHealEffect(int32_t index, const Ref<SceneObject>& tr) {
    const auto [model, effect] = index == MonsterKind::FirstRuler  ? std::pair(333, 872)
                                 : index == MonsterKind::LastRuler ? std::pair(335, 871)
                                                                   : std::pair(0, 0);
    if (model == 0)
        return;
    std::vector<Ref<SceneObject>>& made = m_dicRaidEffects[index];
    std::erase(made, nullptr); // went with whom they were on
    // An effect whose particles have ended can be hung on the next boss. One without particles
    // never counts as free.
    auto free = std::ranges::find_if(made, [](const Ref<SceneObject>& effect) {
        const Ref<ParticleEffect> particles = effect->GetBelow<ParticleEffect>();
        return particles && !particles->Playing();
    });
    if (free == made.end()) {
        const Ref<SceneObject> fresh = AssetLoad::CreateMonsterEffectLoad(model, effect);
        if (!fresh)
            return;
        free = made.insert(made.end(), fresh);
    }
    (*free)->Attach(tr);
    if (const Ref<ParticleEffect> particles = (*free)->GetBelow<ParticleEffect>())
        particles->Play();
}

// The ground that burns

void Raid6thObjectManager::SetFireZoneMonsterInfo(const Ref<EnemyActor>& _fireZoneEnemyActor) {
    const BOSS_SKILL_INFO& skill = Data().GET_BOSS_SKILL_INFO(FireZoneSkill);
    // Squared once here, so PlayerBehaviour can compare without a root: a radius of 10 gives 100.
    m_fFireSqrRadius = float(skill.mRadius * skill.mRadius);
    m_fDuration = float(skill.mValue1);
    m_fireZoneMonster = _fireZoneEnemyActor;
    m_bFireZone = true;
}

void Raid6thObjectManager::EndFireZone() {
    constexpr int32_t dries = 7;
    if (m_routineFireZoneDamage) {
        m_routineFireZoneDamage.Stop();
        m_bFireZone = false;
    }
    // When this clip has ended, Rest removes the pond. If none has appeared, nothing happens.
    PlayAnimation(Pond, dries);
}

void Raid6thObjectManager::PlayerBehaviour(const Ref<PlayerActor>& _playerActor) {
    constexpr float battle = 75;
    const Vec3 place = _playerActor->GetCoord1();
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (hud && hud->UIRaid)
        hud->UIRaid->VisibleRaidUI(std::abs(place.x) <= battle && std::abs(place.z) <= battle);
    if (!m_bFireZone)
        return;
    // Height is left out, and the edge itself counts as outside. Leaving ends the running wait, so
    // coming back starts a full interval again: with one of 3 seconds, a player who leaves after 2
    // is not hit.
    if (place.x * place.x + place.z * place.z >= m_fFireSqrRadius)
        m_routineFireZoneDamage.Stop();
    else if (!m_routineFireZoneDamage && m_fireZoneMonster && m_fireZoneMonster->mValidState)
        m_routineFireZoneDamage = Run(FireZoneDamageRoutine(m_fDuration));
}

bool Raid6thObjectManager::Burns() const {
    constexpr float dying = 0.01f;
    // The share belongs to the last boss, not to the fire's monster: at 0.01 or less the ground no
    // longer hurts.
    if (!m_fireZoneMonster || !m_fireZoneMonster->mValidState || m_fHPPercent <= dying)
        return false;
    const EnemyActor& fire = *m_fireZoneMonster;
    return fire.MonsterInfo.mIndex == MonsterKind::FireZone &&
           fire.MonsterInfo.mG_ACTION_INFO.mIndex == MonsterAction::Idle && fire.ObjectIndex != -1 &&
           fire.UniqueNumber != -1;
}

Routine Raid6thObjectManager::FireZoneDamageRoutine(float _fTime) {
    constexpr int32_t wasHit = 2;
    for (;;) {
        co_await Seconds(_fTime);
        const Ref<PlayerActor> own = InGameManager::OwnPlayer();
        // Asked again after each wait, as the player or the monster may have gone meanwhile. A
        // turn that fails is skipped, and the next comes after another full interval.
        if (!own || !Burns())
            continue;
        const Vec3 place = own->GetCoord1();
        // The distance is not tested here; PlayerBehaviour stops the routine when the player is
        // outside.
        Network().T_HIT(wasHit, place.x, place.y, place.z, InGameManager::MonsterSort, m_fireZoneMonster->ObjectIndex,
                        m_fireZoneMonster->UniqueNumber, FireZoneSkill, 0);
    }
}
