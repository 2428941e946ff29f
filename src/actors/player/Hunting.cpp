/*
 * Judges which monsters suit the own character's level and when it should move on.
 * HasOutgrownItsPrey sets the nearest fallen monster against the level that FittingLevel expects
 * at the hunting ground, and WhereToHunt puts that ground into words. Candidates come from the
 * manager's list of enemies and pass IsWorthHunting. FittingKind and HasOutgrownItsPrey use the
 * manager unchecked, so they belong in the play scene.
 */
#include "actors/player/Hunting.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/MONSTER_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

int32_t LevelOf(int32_t kind) {
    return Data().mMONSTER_INFO.Get(kind).mItemLevel;
}

/// Nobody hunts bosses for experience, nor the leaders whom quests name.
bool IsWorthHunting(int32_t kind) {
    const auto isItsLeader = [=](const auto& entry) {
        return QuestType(entry.second.mType) == QuestType::DefeatLeader && entry.second.mSolution[0] == kind;
    };
    return !Data().CHECK_BOSS_MONSTER(kind) && std::ranges::none_of(Data().mQUEST_INFO, isItsLeader);
}

/// What has just fallen beside it, by its hand or another's.
bool IsPrey(const EnemyActor& monster) {
    return monster.mValidState && monster.MonsterInfo.mLifeInfo[1] < 1 && IsWorthHunting(monster.MonsterInfo.mIndex);
}

/// The level of the nearest prey at hand; 0 for who hunts nothing.
int32_t LevelOfPrey() {
    constexpr float atHand = 225; // squared
    // Starts at the limit, so only monsters less than 15 units away count, and each find narrows
    // the search.
    float nearest = atHand;
    int32_t level = 0;
    for (const Ref<EnemyActor>& monster : InGameManager::Instance()->Enemys) {
        const float distance = DistanceSquared(InGameManager::OwnPlayer()->GetCoord1(), monster->GetCoord1());
        // The cheap distance comes first, because IsPrey may search the whole quest table.
        if (distance < nearest && IsPrey(*monster)) {
            nearest = distance;
            level = LevelOf(monster->MonsterInfo.mIndex);
        }
    }
    return level;
}

/// Of the monsters to which the drawer leads; 0 when it leads nowhere.
int32_t FittingLevel() {
    const int32_t ground = HuntingGround();
    // In this zone the best monster's level counts. For another zone its monsters are not at hand,
    // so the character's own level stands in.
    return ground == 0 ? 0 : ground == Global().mZONE_NUMBER ? LevelOf(FittingKind()) : GET_CURRENT_AVATAR().mLevel;
}

} // namespace

int32_t FittingKind() {
    int32_t best = 0;
    for (const Ref<EnemyActor>& monster : InGameManager::Instance()->Enemys) {
        const int32_t kind = monster->MonsterInfo.mIndex;
        // At level 30, kinds of levels 12, 28 and 35 give the one of 28. Of two equal levels the
        // first seen stays.
        if (LevelOf(kind) > LevelOf(best) && LevelOf(kind) <= GET_CURRENT_AVATAR().mLevel && IsWorthHunting(kind))
            best = kind;
    }
    return best;
}

bool HasOutgrownItsPrey() {
    constexpr int32_t far = 10; // levels
    const int32_t prey = LevelOfPrey();
    // Prey of level 30 is outgrown from level 40 on, and only if something above 30 is to be had.
    return prey != 0 && GET_CURRENT_AVATAR().mLevel >= prey + far && FittingLevel() > prey;
}

std::string WhereToHunt() {
    const int32_t ground = HuntingGround();
    if (ground == 0)
        return "";
    const bool here = ground == Global().mZONE_NUMBER;
    return here ? VDStringTable::Get(990206) : VDStringTable::Get(990205, FindMapName(ground));
}
