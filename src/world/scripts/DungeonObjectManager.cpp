/*
 * Opens and shuts the gates of a raid on two messages from the server. Both lead to SwingAll,
 * which swings the great doors at once and leaves the inner one to a routine.
 */
#include "world/scripts/DungeonObjectManager.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"
#include "world/scripts/Doors.h"

using namespace engine;

DESCRIBE(DungeonObjectManager, Component, AnimDoor, AnimBigDoorLeft, AnimBigDoorRight, ObjWallCollider, tempDoorTime);

void DungeonObjectManager::Shown() {
    const auto motionOf = [](const Ref<ClipPlayer>& door) { return door ? door->Current() : std::string(); };
    doorAniName = motionOf(AnimDoor);
    doorLefeAniName = motionOf(AnimBigDoorLeft);
    doorRightAniName = motionOf(AnimBigDoorRight);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_NOTI_START_RAIDENTER, this,
                                    &DungeonObjectManager::ServerStartRaidEnter);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_NOTI_END_RAIDENTER, this,
                                    &DungeonObjectManager::ServerEndRaidEnter);
}

void DungeonObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void DungeonObjectManager::ServerStartRaidEnter() {
    SwingAll(false);
}

void DungeonObjectManager::ServerEndRaidEnter() {
    SwingAll(true);
}

void DungeonObjectManager::SwingAll(bool shut) {
    constexpr int32_t creak = 417_sound;
    Global().PLAY_UI_EFFECT_SOUND(creak);
    Swing(AnimBigDoorLeft, shut);
    Swing(AnimBigDoorRight, shut);
    // Stops a routine that still waits, so that an earlier opening cannot swing the inner door
    // after a later shutting.
    inner.Stop();
    inner = Run(FollowGreatDoor(shut));
}

Routine DungeonObjectManager::FollowGreatDoor(bool shut) {
    constexpr int32_t opens = 416_sound;
    // Waits as long as the left great door's own motion lasts, or not at all without that door.
    co_await Seconds(AnimBigDoorLeft ? AnimBigDoorLeft->Length(doorLefeAniName) : 0);
    if (!shut)
        Global().PLAY_UI_EFFECT_SOUND(opens);
    Swing(AnimDoor, shut);
    // The wall changes as the inner door begins to swing, not when it has finished.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(shut, ObjWallCollider);
}
