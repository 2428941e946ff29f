/*
 * Plays the doors of a raid and shows the signs of its riddle as the server tells it. Created
 * collects the signs from the scene, and the listeners live from Shown to Hidden. The sets share
 * one state, so a sign changes in all of them together.
 */
#include "world/scripts/HighLevelRaidObjectManager.h"

#include "core/BroadCastMessenger.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(HighLevelRaidObjectManager, Component, HLRaidDoorAnims, HighRaidMapGimmickObjs);

// Hands out pointers to the members, so that Created can fill them through the same list that the
// handler walks.
std::array<Array<Ref<SceneObject>>*, HighLevelRaidObjectManager::Sets> HighLevelRaidObjectManager::SignSets() {
    return {&HighRaid1MapGimmicks, &HighRaid2MapGimmicks, &HighRaid3MapGimmicks};
}

void HighLevelRaidObjectManager::Created() {
    for (int set = 0; set < std::min(Sets, HighRaidMapGimmickObjs.Length()); ++set)
        for (int sign = 0; sign < Signs; ++sign) {
            const Ref<SceneObject>& root = HighRaidMapGimmickObjs[set];
            // The sign itself is the first child of its place. A missing root or place leaves a
            // null entry.
            const Ref<SceneObject> place = root ? root->Child(sign) : nullptr;
            (*SignSets()[set])[sign] = place ? place->Child(0) : nullptr;
        }
    // Must come after the loop, as the handler goes through the sets filled there.
    OnServerHighRaidMapGimmicks(Array<int32_t>(Signs));
}

void HighLevelRaidObjectManager::Shown() {
    for (const auto& door : {BCMsgID::SERVER_R_HIGH_RAID_STEP1_START, BCMsgID::SERVER_R_HIGH_RAID_STEP1_END,
                             BCMsgID::SERVER_R_HIGH_RAID_STEP2_START, BCMsgID::SERVER_R_HIGH_RAID_STEP2_END,
                             BCMsgID::SERVER_R_HIGH_RAID_STEP3_START})
        BroadCastMessenger::AddListener(door, this, &HighLevelRaidObjectManager::OnServerOpenDoor);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_HIGH_RAID_MAP_GIMMICK_STATE, this,
                                    &HighLevelRaidObjectManager::OnServerHighRaidMapGimmicks);
}

void HighLevelRaidObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void HighLevelRaidObjectManager::OnServerOpenDoor(int32_t index) {
    if (index < 0 || index >= HLRaidDoorAnims.Length())
        return Log(Format("The raid has no door {0}", index));
    if (HLRaidDoorAnims[index])
        HLRaidDoorAnims[index]->Play();
}

void HighLevelRaidObjectManager::OnServerHighRaidMapGimmicks(Array<int32_t> gimmicks) {
    // A longer message is dropped whole, as it would run past the sets. A shorter one is taken and
    // leaves the remaining signs alone: 1, 0 shows the first and hides the second.
    if (gimmicks.Length() > Signs)
        return Log(Format("The raid's riddle has no {0} signs", gimmicks.Length()));
    for (int sign = 0; sign < gimmicks.Length(); ++sign)
        for (const Array<Ref<SceneObject>>* set : SignSets())
            UtilitySetting::SET_ACTIVE_GAMEOBJECT(gimmicks[sign] != 0, (*set)[sign]);
}
