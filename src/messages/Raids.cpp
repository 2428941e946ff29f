#include "messages/world_state/Raids.h"
#include "core/BroadCastMessenger.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/RaidZones.h"
#include "ui/hud/UIRaidBossStausBar.h"

// What raids tell beside the changes of the world's state.

namespace {

using Id = BCMsgID;

void OpenTribesDoors(int32_t progress) {
    constexpr int32_t first = 4, second = 5;
    if (progress >= first)
        BroadCastMessenger::Broadcast(Id::SERVER_START_RAIDE);
    if (progress >= second)
        BroadCastMessenger::Broadcast(Id::SERVER_START_RAIDE_2);
}

/// A door opens with a kind of change, and the progress names the last of them.
void OpenHighDoors(int32_t progress) {
    static constexpr struct {
        int32_t change;
        EventId<void(int32_t)> opens;
    } doors[] = {{47, Id::SERVER_R_HIGH_RAID_STEP1_START},
                 {52, Id::SERVER_R_HIGH_RAID_STEP1_END},
                 {53, Id::SERVER_R_HIGH_RAID_STEP2_START},
                 {56, Id::SERVER_R_HIGH_RAID_STEP2_END},
                 {57, Id::SERVER_R_HIGH_RAID_STEP3_START}};
    for (int32_t door = 0; door < int32_t(std::size(doors)); ++door)
        if (progress >= doors[door].change)
            BroadCastMessenger::Broadcast(doors[door].opens, door);
}

} // namespace

/// Who comes late finds the same doors open as everybody.
void S02_NETWORK_OBJECT::R_RAID_OPEN_THE_DOOR(wire::WireReader& message) {
    const auto [zone, highProgress, tribesProgress] = ReadNumbers<3>(message);
    if (zone != Global().mZONE_NUMBER)
        return;
    if (const Ref<UIRaidBossStausBar> bar = RaidBar())
        bar->SetActiveRaidObj(true);
    if (UtilitySetting::IsLowLevelRaidZone(zone) || UtilitySetting::IsMiddleLevelRaidZone(zone))
        OpenTribesDoors(tribesProgress);
    else if (UtilitySetting::IsHighLevelRaidZone(zone))
        OpenHighDoors(highProgress);
}

void S02_NETWORK_OBJECT::R_RAID_ATTACK_INFO(wire::WireReader& message) {
    mCoordInfoNum = std::clamp(message.Read<int32_t>(), 0, mCoordInfo.Length(0));
    for (float& number : mCoordInfo)
        message(number);
}

void S02_NETWORK_OBJECT::R_RAID_AUCTION_INFO(wire::WireReader&) {} // the news tell it piece by piece

void S02_NETWORK_OBJECT::R_PREMIUM_DUNGEON_TIME(wire::WireReader& message) {
    message(OwnCharacter().mPremiumDungeonTime);
    BroadCastMessenger::Broadcast(Id::SERVER_R_PREMIUMDUNGEONTIME);
}
