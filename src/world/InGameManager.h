#pragma once

#include "data/PORTAL_DATA.h"
#include "data/S15_GAME_DEF.h"
#include "engine/Engine.h"

#include <array>
#include <functional>
#include <map>
#include <memory>
#include <queue>
#include <string>
#include <string_view>
#include <vector>

class BulletObject;
class EffectObject;
class EnemyActor;
class HudObject;
class InputManager;
class ItemActor;
class NPCActor;
class PartySkillEffectObject;
class PickEffect;
class PlayerActor;
class RaidManager;
class S02_NETWORK_OBJECT;
class S12_CAMERA_OBJECT;
class S13_MAP_OBJECT;
class SingleEffectObject;
struct G_ACTION_INFO;
struct G_OBJECT_FOR_AVATAR;
struct G_OBJECT_FOR_ITEM;
struct G_OBJECT_FOR_MONSTER;
struct G_OBJECT_FOR_NPC;
struct MAILBOX_FACTOR;

/// Drives the play scene: enters the zone, keeps what the server names there, and steps it all frame by frame.
/// There is none outside the scene.
///
/// Whatever stands in the zone has a place in the pool of its sort. The pools are made once; a place is in use
/// while its actor's mValidState says so, and its number is the actor's client index. The server names an object
/// by its object index and unique number.
class InGameManager : public Component {
public:
    InGameManager();
    ~InGameManager() override;

    static Ref<InGameManager> Instance();
    /// Missing outside the play scene.
    static Ref<PlayerActor> OwnPlayer();

    static void Describe(Description& d);
    bool entersZone = false; // as the play scene's own does; without it, it only keeps its state

    // What stands in the zone

    /// As requests and replies number them.
    enum ObjectSort : int32_t {
        NoSort,
        PlayerSort = S15_GAME_DEF::ObectSender_Avatar,
        NpcSort = S15_GAME_DEF::ObectSender_NPC,
        MonsterSort = S15_GAME_DEF::ObectSender_Monster,
        ItemSort = S15_GAME_DEF::ObectSender_Item
    };
    Array<Ref<PlayerActor>> Players; // the own character first
    Array<Ref<NPCActor>> Npcs;
    Array<Ref<EnemyActor>> Enemys;
    Array<Ref<ItemActor>> Items;
    Array<Ref<BulletObject>> Bullets;

    // The scene

    Ref<S13_MAP_OBJECT> MapObject;
    Ref<RaidManager> raidManager; // only in zones with a raid
    Ref<S12_CAMERA_OBJECT> MainCamObj;
    Ref<Camera> WorldCam, UICam;
    Ref<Picture> DelayForTexture; // covers everything until the zone is entered
    Ref<Label> DelayTip;          // on it
    Vec3 CurrZoneTerrainSize{0, 0, 0};
    void setActiveDelayForTexture(bool isActive);

    Array<MAILBOX_FACTOR> MailBox; // shared with the decoder: the next reply changes it

    /// For every frame of a raid that steers its players.
    using PlayerActorBehaviour = std::function<void(const Array<Ref<PlayerActor>>&)>;
    PlayerActorBehaviour playerActorBehaviour;
    void Player6ThRaidBehaviour(const Array<Ref<PlayerActor>>& playerActor);

    /// Requests that may wait: one a second leaves, while no other action does. A refused one is lost.
    using NetworkSender = int32_t (S02_NETWORK_OBJECT::*)();
    std::queue<NetworkSender> networkSenders;
    void CheckEventCondition(); // every second

    /// Takes the character's own settings over into the options.
    void setOptionData();
    void SetShadowState(int32_t shadowCastState);
    void SetEnviromentState(bool) {}
    void ResetVagabondNicknameLabel();

    // Into the zone, and on to the next one (ZoneEntry.cpp)

    void R_ZONE_1_OK(int32_t tResult, int32_t tZoneNumber, const std::string& tZoneIP, int32_t tZonePort);
    void R_ZONE_2_OK();
    bool CheckBundleVersionInfo() const;
    Routine CheckBundleVersionConfigFile();
    void ReStart();

    // What the server tells of objects (WorldObjects.cpp)

    void R_INSERT_AVATAR_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_AVATAR& avatar);
    void R_INSERT_NPC_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_NPC& npc);
    void R_INSERT_MONSTER_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_MONSTER& monster);
    void R_INSERT_ITEM_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_ITEM& item);
    void R_G_ACTION_INFO_OK(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber,
                            const G_ACTION_INFO& action);
    void R_DELETE_AVATAR_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber);
    void R_DELETE_NPC_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber);
    void R_DELETE_MONSTER_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber);
    void R_DELETE_ITEM_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber);
    /// Gives a player's pet this experience, and tells whether it grew into another stage.
    bool IsChangeMysticModel(int32_t clientIndex, int32_t experience);

    // Way points (WayPoints.cpp)

    /// False when the list is broken; a zone without one has no way points.
    bool LOAD_WAY_POINT_INFO_FROM_CSV();
    bool LOAD_WAY_POINT_DATA_FROM_CSV();

    // Ways out of the zone

    struct PortalInfo {
        const PORTAL_DATA* data = nullptr;
        Ref<SceneObject> obj; // its look, while it shows one
        int32_t remainGuardCount = 0;
    };
    Array<PORTAL_DATA> PORTAL; // of the zone; absent when it has none
    std::vector<PortalInfo> portalDataList, soulAnimalForestPotalInfo;
    int32_t CheckSoulAnimalPotalPreCondition = -1;
    void loadPortalData();
    void CheckExitPortalLevel();
    void SetGuardAroundPortal(int32_t portalIndex, int32_t guardCount);
    void CheckDragonCombatPortal();
    void CheckDungeonRaidPortal();
    int32_t SelcectPortalColor(int32_t portalIndex, int32_t guardCount);
    void SetPortal(int32_t portalIndex, int32_t color, bool isActive);
    void RemovePortalObj(int32_t portalIndex);

    // Rules of zones and events

    static bool CHECK_ONE_CHANNEL_ZONE(int32_t tZoneNumber);
    static bool CHECK_LOW_LEVEL_ZONE(int32_t tZoneNumber);
    static bool CHECK_PREMIUM_DUNGEON_ZONE(int32_t tZoneNumber);
    static bool CHECK_ZONE_165_TYPE(int32_t tZoneNumber);
    static bool CHECK_ZONE_086_TYPE(int32_t tZoneNumber);
    static bool CHECK_RAID_ZONE(int32_t tZoneNumber);
    static bool CHECK_ZONE_045_TYPE(int32_t tZoneNumber);
    static bool CHECK_TRIBE_ZONE(int32_t tTribe_1, int32_t tTribe_2, int32_t tZoneNumber);
    static int32_t GET_TRIBE_ZONE(const Array<int32_t>& nTribe);
    /// Looks again whether the way to the soul animals is open.
    void UpdateSoulAnimalPotal();
    void checkSoulAnimalPortalNotiState();
    void checkSoulAnimalPortalState();
    void checkKickOutNotiState();
    void checkKickOutState();
    void CheckShowLifeMessage(const Ref<EnemyActor>& enemyactor, int32_t presentLifeSize);
    int32_t Get_ShowLifeMessageState(const G_OBJECT_FOR_MONSTER& prevMonster, int32_t presentLifeSize) const;
    void progressInDestroySiegeWall(const Ref<EnemyActor>& enemy);
    void DiceMiniGame(int32_t objindex, int32_t uniqueIndex, const Array<int32_t>& dices);
    void ChangeDeclareBoardState();
    void checkIAPpreOrderData();
    void CheckGuerillaShop();
    void YJ_ToggleYoungJaVisible();
    void YJ_OnYoungJaVisibleChange();
    void YJ_ConditionalShowCursor();
    void YJ_ToggleUICameraEnable();
    void OnEventZoneEnterOK();
    void OnEventZoneEnterCancel();
    void onConfirmCallback();
    void onCancelCallback();

    // Skills that cool down

    struct G_SKILL_COOLDOWN {
        int32_t skillIndex = 0;        // 0 in a free place
        float StartTime = 0;           // the full length, in seconds
        float currentCoolTimeLeft = 0; // of it

        void Initialize() { *this = {}; }
        void Asign(const G_SKILL_COOLDOWN& data) { *this = data; }
    };
    std::array<G_SKILL_COOLDOWN, 20> skillCoolDowns;
    std::map<int32_t, int32_t> skillCoolIndex; // a cooling skill's place among them
    bool isCoolTimeLJump = false;
    float LJumpCoolTime = 0; // seconds left
    void InitSkillCoolDown();
    void UpdateSkillCoolDown(float deltaTime);
    void RegistCoolTimeSkill(const G_SKILL_COOLDOWN& registSkill);
    void RegistCoolTimeSkill(int32_t skillIndex);
    void RegistCoolTimeSkill(int32_t skillIndex, float coolTime);
    void LoadSkillCoolData();
    void SaveSkillCoolData();
    void OnLJumpCoolTime(int32_t clientIndex);

    // The own character's target

    int32_t TargetForActorObjectSort = 0;
    int32_t TargetForActorObjectIndex = 0;
    int32_t TargetForActorObjectUniqNumber = 0;
    int32_t TargetForActorObjectClientIndex = 0; // its place in the pool of its sort
    float mRetargetDelayT = 0;
    std::shared_ptr<PickEffect> EffPick; // marks it
    /// When it is a player who is still there.
    Ref<PlayerActor> GetCurrentPlayerActorTarget() const;
    bool IsTarget(int32_t sort, int32_t index, int32_t unique) const {
        return sort == TargetForActorObjectSort && index == TargetForActorObjectIndex &&
               unique == TargetForActorObjectUniqNumber;
    }
    /// The place of an object in the pool of its sort; -1 when it is not there.
    int32_t GET_OBJECT_CLIENT_INDEX(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber) const;
    Vec3 WhereIs(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber, const Vec3& otherwise) const;
    /// tRegionAttackState is 0 when an attack begins, and 1 when it strikes.
    bool CHECK_ATTACK_TARGET_POSSIBLE(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber,
                                      int32_t tRegionAttackState) const;
    bool CHECK_STUN_TARGET_POSSIBLE(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber) const;
    void findCurrSetTarget(); // every frame
    void INITIALIZE_CURR_SET_TARGET();
    int32_t checkValidCurrSelectTarget(); // 0 usable or none, -1 unusable, -2 a dead monster
    void SetMenuTarget();
    // Each makes what it finds the target, and tells whether it found anything.
    bool setTargetForFieldItemActorState(int32_t bon, int32_t bo, int32_t myung, int32_t sin);
    bool setTargetForFieldEnemyActorState();
    bool setTargetForPvpState();
    bool setTargetForBattleFieldState();
    bool setTargetForTribeBattleState();
    bool setTargetForDragonFallBattleState();
    bool setTargetForFieldBattleState();
    // Each finds a place in a pool, or -1.
    bool findpossibleToAttackTargetEnemyActorInfo(int32_t& idx);
    bool findpossibleToAttackTargetItemActorInfo(int32_t& idx, int32_t bonItem, int32_t boItem, int32_t myungItem,
                                                 int32_t sinItem);
    bool findpossibleToAttackTargetForBattleField(int32_t& idx);
    bool findpossibleToAttackTargetForBattle(int32_t& idx);
    bool findpossibleToAttackTargetForDragonBattle(int32_t& idx);
    bool findpossibleToAttackTargetForFieldBattle(int32_t& idx);
    bool findTargetActorForPvp(int32_t& idx);

    // What the player touches in the world

    /// Type is the object's sort.
    void SetPickingTarget(int32_t type, const Ref<SceneObject>& pickingObj);
    bool CHECK_CHANGE_ANGLE() const;
    void SetEnemyPickingData(const Ref<EnemyActor>& ea);
    bool IsNpcSelectEffectVisible(const Ref<NPCActor>& npc) const;
    bool MarketNpcPicking(int32_t npcIndex);
    bool RaidNpcPicking(int32_t npcIndex);
    bool TowerNpcPicking(int32_t npcIndex);
    bool NpcPicking_EventZone(int32_t npcIndex);
    bool CostumeNpcPicking(int32_t npcIndex);
    bool SoulAnimalNpcPicking(int32_t npcIndex);
    bool GuildRaidNpcPicking(const G_OBJECT_FOR_NPC& npc);
    bool SiegeNpcPicking(const Ref<NPCActor>& npc, float distanceSquared);
    bool BlackSmithNpcPicking(int32_t npcIndex);
    bool DeclareBoardPicking(int32_t npcIndex);
    bool DeclareNpcPicking(int32_t npcIndex);
    bool NPCPicking_ImproveTrans(int32_t npcIndex);
    bool ServerFieldPortalNpcPicking(int32_t npcIndex);
    bool ServerFieldlExpRestoreNpcPicking(int32_t npcIndex);

    // What the player orders

    enum class PVPMODE : int32_t { PEACE = 0, CAO = 4 };
    PVPMODE pvpMode = PVPMODE::PEACE;
    bool IsCao = false;
    bool mAUTO_COMBAT_STATE = false;
    /// Switches it and remembers that for the next zone. Whoever does so tells the screens.
    void SetAutoCombat(bool on);
    bool mFAST_RUN_STATE = false;               // the player wants to run fast
    std::shared_ptr<InputManager> inputManager; // from zone entry on
    void On_ACTIVE_NORMAL_ATK();
    void On_ACTIVE_SJUMP();
    void On_ACTIVE_LJUMP();
    void On_ACTIVE_DICE();
    void On_ACTIVE_SKILL(int32_t currSkillIndex);
    void On_ACTIVE_ITEM_PICKUP();
    void On_ACTIVE_GREET();
    void On_ACTIVE_CHARGESIGN();
    void On_ACTIVE_CHEER();
    void On_ACTIVE_SITDOWN();
    void On_ACTIVE_DRINK();
    void On_ACTIVE_AUTOCOMBAT();
    void On_ACTIVE_BUFFSKILL();
    void On_ACTIVE_HIGH_BUFFSKILL();
    void On_ACTIVE_CHARGINGSKILL();
    void CREATE_BULLET_OBJECT(int32_t tMasterClientIndex, int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                              int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO);

    // Effects and the numbers of hits

    Array<Ref<EffectObject>> Effects;
    std::vector<Ref<PartySkillEffectObject>> mPartySkillEffects;
    Ref<SceneObject> mSingleEffectObject; // holds the looks of the following
    std::vector<std::shared_ptr<SingleEffectObject>> mSingleEffectObjects;
    Array<Ref<HudObject>> BattleDmgHuds, BattleHitHuds, BattleExpHuds, BattleEffectHuds;
    float firecrackerCoolTime = 0;
    bool isFirecrackerReady = true;
    void Initialize_Effects();
    void loadBattleEffects();
    void loadBattleHuds();
    void loadBattleHitHuds();
    void loadBattleExpHuds();
    void Update_Effects(float deltaTime);
    void CREATE_EFFECT_OBJECT(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                              int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                              int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO, int32_t tPriority,
                              bool tAllowDuplicate);
    void CREATE_NPC_STATE_EFFECT_OBJECT(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                                        int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                        int32_t tMasterObjectUniqueNumber, const G_OBJECT_FOR_NPC& tG_NPC_INFO,
                                        int32_t tPriority);
    void CREATE_EFFECT_OBJECT_FOR_ANIMAL(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                                         int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                         int32_t tMasterObjectUniqueNumber, int32_t tPriority);
    int32_t GetAvailableIndexInEffectArray(int32_t tPriority) const; // -1 when none gives way
    void DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort,
                                              int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber);
    void CREATE_PARTY_SKILL_EFFECT_OBJECT(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                                          int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                          int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO);
    /// Asked before one is used, which starts the wait for the next. Tells the player when it is too early.
    bool IsFirecrackerReady();
    void LoadSingleEffectFirecracker(const std::string& userName, const std::string& index);
    void LoadSingleEffectObject(int32_t type, int32_t index, float startTime, float playingTime,
                                const Ref<SceneObject>& tr);
    /// Type 0 for damage that the own character takes, 1 for damage that it does; isCritical is the kind of hit.
    void SetBattleHudsObject(int32_t dmg, const Ref<SceneObject>& TartObject, int32_t type, int32_t isCritical);
    void SetBattleExpHudObject(int32_t exp);
    void SetBattleEffectHudObject(int32_t type, const Ref<SceneObject>& targetObject);
    /// At once, unless the own character handles his weapon, strikes, casts or is about to: then after that.
    void OrderAtRest(std::function<void()> order);

private:
    /// At once, or as soon as the weapon is in its place and the server has answered for the last action. The player
    /// hears when the answer takes longer than so many seconds: by then the moment for it has passed.
    using OrderToOwn = std::function<void(PlayerActor& own)>;
    void Order(OrderToOwn order, float patience = 2);

    // The target (TargetRules.cpp, TargetChoice.cpp)

    bool MayTarget(int32_t sort, int32_t index, int32_t unique, bool stuns, bool strikes) const;
    /// The one in this pool, if it is still there.
    template <class Actor> Ref<Actor> Target(const Array<Ref<Actor>>& pool) const;
    template <class Actor> void SetTarget(ObjectSort sort, const Actor& actor) {
        TargetForActorObjectSort = sort;
        TargetForActorObjectIndex = actor.ObjectIndex;
        TargetForActorObjectUniqNumber = actor.UniqueNumber;
        TargetForActorObjectClientIndex = actor.ClientIndex;
    }
    bool SetTargetPlayer(bool (InGameManager::*find)(int32_t& idx));
    bool IsInReach(const EnemyActor& monster) const;
    bool IsInReach(const ItemActor& item) const;
    void ChooseThings(const PlayerActor& own);
    void ChooseByItself(const PlayerActor& own);
    void FindByItself(const PlayerActor& own);
    void TellOfFullBag(const std::array<int32_t, 4>& wanted);
    void ShowTarget();
    void ShowTarget(PlayerActor& player, bool attackable);
    void ShowTarget(NPCActor& npc);
    void ShowTarget(EnemyActor& monster, bool attackable);
    void ShowOpponent(const PlayerActor& own); // while the character fights by itself, or in a match
    void MarkTarget(int32_t kind, const Ref<SceneObject>& target);
    // Picking.cpp. False when something speaks against it, which the player hears.
    template <class Actor> bool Pick(ObjectSort sort, const Actor& actor);
    void FaceTarget();
    void TalkTo(NPCActor& npc);

    void Created() override;
    void Started() override;
    void Frame() override;
    void FocusChanged(bool gained) override;
    void Destroyed() override;

    /// Where an action says, facing where it says.
    static void Place(SceneObject& actor, const G_ACTION_INFO& action);

    // Set-up (InGameManager.cpp): each step tells whether the scene can go on

    bool SetUp();
    bool FindCameras();
    bool PrepareState();
    bool LoadZone();
    bool LoadRaid();
    bool LoadWayPoints();
    bool MakePools();
    bool StartServices();

    // A frame (Frame.cpp)

    void FollowUpPurchases();
    Routine FadeLoadingPicture();
    void FollowPostponedOrder(float seconds);
    void FollowOrderAtRest();
    void StepPlayers(float seconds);
    void ShowPlayers(const Vec3& camera);
    void StepNpcs(float seconds, const Vec3& camera);
    void StepMonsters(float seconds, const Vec3& camera);
    void ShowOnMiniMap(const EnemyActor& monster, float distanceSquared);
    void StepBullets(float seconds);
    void CountDownChannelChange();
    void CheckSoulAnimalTime(float seconds);
    void checkRaidBossPhase();
    void checkRaidBossBrotherHoodSkillActive();

    // Effects (Effects.cpp)

    bool ShowsEffect(int32_t kind, int32_t clientIndex, int32_t sort, int32_t serverIndex, int32_t uniqueNumber,
                     int32_t action) const;
    Ref<EffectObject> TakeEffect(int32_t priority) const; // missing when none gives way
    bool LoadPartySkillEffectObject(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                                    const G_ACTION_INFO& tG_ACTION_INFO, Ref<SceneObject>& effect) const;

    // Zone entry (ZoneEntry.cpp)

    Routine EnterZone();
    void LeaveForLogin();
    void PlaceOwnPlayer();
    void OpenHud();
    void ReserveCommands();
    void RestoreSwitches();
    void ShowParty();
    bool ApplyBattleRules(); // false for a war zone without a contest, where nothing more is to be done
    void LockOutOutlaws();
    void CheckRaidEntry();
    void SendEntryRequests();

    bool ready = false;                // set-up went through
    bool entered = false;              // the zone server has let the character in
    bool playerLooksElsewhere = false; // than at his opponent
    float secondsToFind = 0;           // an enemy, until whoever has begun to hunt hears that none is near
    double bagIsToldAgain = 0;         // to be full, to whoever hunts by himself
    double mLastRealTime = 0;          // of the last frame
    int32_t raidBossLittleBrotherClinetIndex = -1, raidBossBigBrotherClinetIndex = -1;
    OrderToOwn postponedOrder;
    float orderPatience = 0;
    std::function<void()> orderAtRest;
    float checkSoulAnimalPortalDeltaT = 0;
};
