#pragma once

#include "engine/Engine.h"
#include "records/ObjectId.h"

#include <optional>
#include <string>

class EnemyActor;
class NPCActor;
class PlayerActor;
struct G_OBJECT_FOR_AVATAR;
struct G_OBJECT_FOR_MONSTER;

/// Tells about the target, and lets the player turn to it when it is another player.
class UIInGameActorInfo : public Component {
public:
    Ref<SceneObject> Obj_Hp;         // everything but the following
    Ref<SceneObject> PickingTopMenu; // what one can ask another player
    Ref<Sprite> CurrTargetIcon, CurrActorTriveIcon;
    Ref<Label> LBName, LBLv, LBHP, GuildName;
    Ref<ProgressBar> ProgressHP;

    void Initialize() { reset(); }
    void Reset() { reset(); }
    void reset();

    void SetActive_PICK_PlayerActor(const Ref<PlayerActor>& playerActor, bool isPvpState);
    void SetActive_PICK_NPCActor(const Ref<NPCActor>& npcInfo, bool isForcePick);
    /// The person with whom a quest begins.
    void SetActive_PICK_QuestNPCActor(int32_t tribe, const std::string& name, const Vec3& targetPos);
    void SetActive_PICK_EnemyActor(const Ref<EnemyActor>& enemyInfo);
    /// Shows whom the own character has just hit: 0 a monster, 1 a player; 2 a player without a hit. Below 0 it
    /// shows nobody.
    void SetActive_TargetActorInfo(int32_t type, const Ref<SceneObject>& gObj, int32_t dmg);
    void UpdateDuelPartner(const PlayerActor& player); // his life has changed
    void SetUpdate_EnemeyHpInfo(int32_t objectIndex, int32_t uniqNumber, const Ref<EnemyActor>& enemey);
    void SetUpdate_ActorNameInfo(const std::string& name, const Color& color, const Color& outline);
    void SetMonsterTargetIndex(int32_t index) { currTargetMonsterObjectIndex = index; }
    /// Whether the monster picked last is a stone of a tribe or its guard, whose life is a secret.
    bool IsTribeStoneAndGuard() const;
    bool isPossibleToAttackTargetForAvatarObject(int32_t forcePickAvatarObjectIndex,
                                                 int32_t forcePickAvatarObjectUniqueNumber) const;

    // Buttons (Community.cpp). They mean the player picked last, whoever is shown.

    void OnClickTrade();
    void OnClickWisper();
    void OnClickPVP();
    void OnClickParty();
    void OnClickFriend();
    void OnClickGuild() { reset(); }
    void OnClickReleaseAttackTarget();

    static void Describe(Description& d);

private:
    struct Life {
        int32_t present, most;
        Color color;
        bool bar = true, numbers = true;
    };
    void setNameLabel(const std::string& name, const Color& color, const Color& outline);
    void setLvLabel(bool isActive, int32_t lv, const Color& color);
    void ShowLife(const Life& life);
    void ShowLifeOf(const G_OBJECT_FOR_MONSTER& monster, int32_t present);
    void setTribeSpr(int32_t value);
    void setSpriteTribeIcon(int32_t tribe);
    void setActivePickingMenu(bool isActive);
    void ShowPerson(const std::string& name, int32_t tribe);
    void NameMonster(const G_OBJECT_FOR_MONSTER& monster);
    void ShowMonster(const EnemyActor& monster, int32_t damage);
    void ShowPlayer(PlayerActor& player, int32_t damage, bool wasHit);
    void ShowWho(const G_OBJECT_FOR_AVATAR& player, bool isKnown);
    void ShowFighter(const G_OBJECT_FOR_AVATAR& player);
    void NamePlayer(const PlayerActor& player);
    void Remember(int32_t index, int32_t unique);
    bool Shows(int32_t index, int32_t unique) const;

    int32_t currTargetObjectIndex = -1, currTargetObjectUniqId = -1;
    int32_t currTargetMonsterObjectIndex = -1; // of the monster table; stays when others are picked

    // What the player asks of the player picked last; sorts as the server numbers them

    struct Wish {
        int32_t popup, asks, cancels;
        ObjectId player{};
        bool isKnown = false; // to the server
    };
    void Ask(const Wish& wish);
    void Confirm();
    void Cancel();
    Ref<PlayerActor> FindPicked() const;
    std::optional<ObjectId> picked; // also when the panel has gone on to somebody else
    Wish present{};
};
