#pragma once

#include "world/scripts/E6thRaidAction.h"
#include "world/scripts/RaidObjectBase.h"

#include <map>
#include <string>
#include <vector>

class EnemyActor;

/// Stages the sixth raid in its hall, which the server runs: who stands there, doors, what is said, and the ground
/// that burns.
class Raid6thObjectManager : public RaidObjectBase {
public:
    /// Missing outside its hall.
    static Ref<Raid6thObjectManager> Running();

    /// A model that stands in the hall; missing when it could not be loaded, and the pond until it is there.
    struct SetPiece {
        Ref<ClipPlayer> animation;
        std::string clip; // that was last wanted of it
    };
    SetPiece m_aniBoss, m_aniSlave, m_aniHelldog, m_aniTreasure, m_aniPond;

    // What the zone brings along
    Ref<ClipPlayer> m_aniStayDoor, m_aniPrisionDoor01, m_aniPrisionDoor02, m_aniPrisionDoor03, m_aniPrisionDoor04,
        m_aniBossDoor;
    Ref<ParticleEffect> m_psBossLockSkillEffect, m_psPrison01Effect, m_psPrison02Effect, m_psPrison03Effect,
        m_psPrison04Effect;

    void Initialize() override;
    void PlayerBehaviour(const Ref<PlayerActor>& _playerActor) override;
    void RunRaidAction(E6thRaidAction _action);
    /// A monster's life has changed.
    void SetBossHPInfo(const Ref<EnemyActor>& _enemyActor);
    /// The monster that sets the ground on fire has come.
    void SetFireZoneMonsterInfo(const Ref<EnemyActor>& _fireZoneEnemyActor);
    /// On a boss that has gained life.
    void PlayHealEffect(int32_t index, const Ref<SceneObject>& tr);
    /// What marks the waiting room's door on the small map, while it is shut.
    void Set6ThRaidDoorMInimapIocn(const Ref<SceneObject>& _obj) { m_objMiniMapUserDoor = _obj; }

    static void Describe(Description& d);

private:
    static constexpr int32_t Cells = 4;
    struct Stage;
    static const Stage Stages[];

    void Frame() override;
    void Rest(int32_t _nTarget);
    SetPiece* Find(int32_t _nTarget);
    Ref<ClipPlayer> CreateObject(int32_t _nIndex, const Vec3& position, const Vec3& angle);
    void PlayAnimation(int32_t _nTarget, int32_t _nAniIndex, bool loops = false);
    Routine PlayAnimationRoutine(float _fTime, int32_t _nTarget, int32_t _nAniIndex);
    void OpenChest();
    void DogAction();

    void MoveStayDoor(bool open);
    void OpenPrisionDoor(int32_t _nDoor);
    void CloseAllPrisionDoor();
    Ref<ClipPlayer> CellDoor(int32_t cell) const;
    Ref<ParticleEffect> CellEffect(int32_t cell) const;
    Routine StopPrisonEffect();
    void ShowLockSkill();
    Routine StopLockSkillEffect();

    void FindNecklace();
    void LoseNecklace();
    Routine StartDialogRoutine(int32_t _nDialogIndex);
    Routine StartAuctionJoinMessage(float _fTime);
    Routine PlayTreasureEffectRoutine(float _fTime);

    void EndFireZone();
    bool Burns() const;
    Routine FireZoneDamageRoutine(float _fTime);

    float m_fHPPercent = 1; // the last boss's life
    bool m_bOpenedStayDoor = false;
    std::array<bool, Cells> m_bPrisonDoorOpend{};
    Ref<SceneObject> m_objMiniMapUserDoor;

    bool m_bFireZone = false; // the ground burns for whoever stands on it
    float m_fFireSqrRadius = 0, m_fDuration = 0;
    Ref<EnemyActor> m_fireZoneMonster;
    engine::RunningRoutine m_routineFireZoneDamage;

    std::map<int32_t, std::vector<Ref<SceneObject>>> m_dicRaidEffects; // used again once they have ended
};
