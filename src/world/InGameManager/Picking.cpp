/*
 * Checks a touched scene object against the player's own state, then against the object's, and
 * makes it the target. SetPickingTarget turns away what the player cannot do at present and hands
 * the actor to Pick, or to TalkTo for an NPC. Pick asks the Obstacle overload for that actor,
 * shows its text if there is one, and otherwise sets the target, shows it and turns towards it.
 * TalkTo gives the quest the first say, then offers the NPC to a row of service handlers. The
 * distance and facing helpers use OwnPlayer() without a check, so the own player must exist before
 * they run.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Quests.h"
#include "ui/contents/quests/UIQuestInfo.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/MoveController.h"

using namespace engine;

// What the player touches becomes the target, unless something speaks against it.

namespace {

// Squares of distances
constexpr float FightersReach = 900, ThingsReach = 225;

// The result is a squared distance, which spares a root but must be compared with squared limits
// such as the two above.
float FromOwn(const Vec3& place) {
    return DistanceSquared(InGameManager::OwnPlayer()->GetCoord1(), place);
}

// Exactly at the limit still counts as near. An NPC 20 units away gives 400, more than 225, and is
// refused, while a monster at the same place stays within 900.
int32_t TooFar(const Vec3& place, float reach) {
    return FromOwn(place) > reach ? 10188_text : 0;
}

// Why an actor cannot be picked: a text, or 0 when it can

int32_t Obstacle(const PlayerActor& player) {
    return player.AvatarInfo.mLifeInfo[1] < 1 ? 10187_text : TooFar(player.GetCoord1(), FightersReach);
}
int32_t Obstacle(const EnemyActor& monster) {
    return monster.MonsterInfo.mLifeInfo[1] < 1 ? 10187_text : TooFar(monster.GetCoord1(), FightersReach);
}
int32_t Obstacle(const NPCActor& npc) {
    return TooFar(npc.GetCoord1(), ThingsReach);
}
int32_t Obstacle(const ItemActor& item) {
    // The order decides which text the player sees: an item that may not be picked says so even
    // from afar, and the distance is tested last.
    return !item.CHECK_PICK_POSSIBLE()                                       ? 10189_text
           : !PlayerActor::CHECK_INVENTORY_SPACE(item.ItemInfo.mITEM_FACTOR) ? 10190_text
                                                                             : TooFar(item.GetCoord1(), ThingsReach);
}

Ref<UIQuestInfo> Quests() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud && hud->LeftTopMenu ? hud->LeftTopMenu->questInfo : nullptr;
}

/// Whom the quest asks for next is led to, however far he stands, before he does anything else. False for others.
bool GoOnWithQuest(int32_t npc) {
    const Ref<UIController> screens = UIController::Instance();
    const Ref<UIQuestInfo> quests = Quests();
    // The chain stops at the first false, so the quest is not asked while a UI is open or when the
    // HUD has no quest panel.
    return screens && !screens->IsOpenUI() && quests && quests->TalkTo(npc);
}

/// Whoever can do nothing for the player has a word for him, at least; not while somebody talks to him.
void LetSpeak(int32_t npc) {
    const std::string words = UtilitySetting::WordsOf(npc);
    // A missing quest panel counts as nobody talking, so the words are still shown then.
    if (const Ref<UIQuestInfo> quests = Quests(); !words.empty() && !(quests && quests->IsInTalk()))
        Global().SHOW_MESSAGE_1(10085, UtilitySetting::NameInText(npc), words);
}

} // namespace

void InGameManager::SetPickingTarget(int32_t type, const Ref<SceneObject>& pickingObj) {
    const Ref<PlayerActor> own = OwnPlayer();
    if (!own || !own->mValidState || !pickingObj)
        return;
    S01_GLOBAL_OBJECT& global = Global();
    if (own->AvatarInfo.mLifeInfo[1] < 1)
        return global.SHOW_MESSAGE_1(10184);
    if (mAUTO_COMBAT_STATE && type != NpcSort)
        return global.SHOW_MESSAGE_1(10185);
    // During auto combat this is reached for an NPC alone, since the test above has turned the
    // other sorts away.
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && mAUTO_COMBAT_STATE)
        hud->OnClickAutoCombat();
    if (own->IsInMatch())
        return global.SHOW_MESSAGE_1(10186);
    switch (type) {
    case PlayerSort:
        if (const Ref<PlayerActor> player = pickingObj->Get<PlayerActor>(); player && player != own)
            Pick(PlayerSort, *player);
        break;
    case NpcSort:
        // An NPC whose IsForceRendererActive is off is passed over without a message.
        if (const Ref<NPCActor> npc = pickingObj->Get<NPCActor>(); npc && npc->IsForceRendererActive)
            TalkTo(*npc);
        break;
    case MonsterSort:
        if (const Ref<EnemyActor> monster = pickingObj->Get<EnemyActor>())
            Pick(MonsterSort, *monster);
        break;
    case ItemSort:
        if (const Ref<ItemActor> item = pickingObj->Get<ItemActor>())
            Pick(ItemSort, *item);
        break;
    default:
        break;
    }
}

// The actor's type selects the Obstacle overload. SetTarget has to come before FaceTarget, which
// works from the target fields. On false the player has been told why and the former target is
// untouched.
template <class Actor> bool InGameManager::Pick(ObjectSort sort, const Actor& actor) {
    if (const int32_t obstacle = Obstacle(actor)) {
        Global().SHOW_MESSAGE_1(obstacle);
        return false;
    }
    SetTarget(sort, actor);
    ShowTarget();
    FaceTarget();
    return true;
}

// The camera turns to the heading in either case; the character's own front follows when
// CHECK_CHANGE_ANGLE allows it.
void InGameManager::FaceTarget() {
    G_ACTION_INFO& action = OwnPlayer()->AvatarInfo.mG_ACTION_INFO;
    const float heading = OwnPlayer()->GET_FRONT_ANGLE(action.mFront, TargetForActorObjectSort,
                                                       TargetForActorObjectIndex, TargetForActorObjectUniqNumber);
    if (MainCamObj)
        MainCamObj->_angle.x = heading;
    if (CHECK_CHANGE_ANGLE())
        action.mFront = heading;
}

bool InGameManager::CHECK_CHANGE_ANGLE() const {
    const int32_t action = OwnPlayer()->AvatarInfo.mG_ACTION_INFO.mIndex;
    return !PlayerAction::TakesCastle(action) && !Global().IsCurrQuestPurpose;
}

// Takes the monster as target with no test of life or distance, no message and no turning. A null
// monster leaves the target as it was.
void InGameManager::SetEnemyPickingData(const Ref<EnemyActor>& ea) {
    if (ea)
        SetTarget(MonsterSort, *ea);
}

void InGameManager::TalkTo(NPCActor& npc) {
    const int32_t number = npc.NpcInfo.mIndex;
    const Ref<UIInGame> hud = UIInGame::Instance();
    // The quest is asked before Pick, so the reach limit does not stop a quest talk. Once the
    // quest has taken the NPC, he does not become the target here.
    if (GoOnWithQuest(number) || !Pick(NpcSort, npc) || !hud || !hud->UIActorInfo)
        return;
    if (MoveController::Instance)
        MoveController::Instance->Reset();
    // Filling the array calls each handler in turn, whatever the earlier ones returned. Joining
    // them with || would skip the rest after the first true.
    const bool serves[] = {MarketNpcPicking(number),
                           RaidNpcPicking(number),
                           TowerNpcPicking(number),
                           NpcPicking_EventZone(number),
                           CostumeNpcPicking(number),
                           SoulAnimalNpcPicking(number),
                           GuildRaidNpcPicking(npc.NpcInfo),
                           SiegeNpcPicking(npc, FromOwn(npc.GetCoord1())),
                           BlackSmithNpcPicking(number),
                           DeclareBoardPicking(number),
                           DeclareNpcPicking(number),
                           NPCPicking_ImproveTrans(number),
                           ServerFieldPortalNpcPicking(number),
                           ServerFieldlExpRestoreNpcPicking(number)};
    if (std::ranges::count(serves, true) == 0)
        LetSpeak(number);
}
