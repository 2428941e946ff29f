/*
 * Numbers the messages that the zone sends: a name from here goes first into Zone::Tell, and the
 * values after it are its content. The numbers have gaps, so each name states its own, and a
 * changed number makes a different message for the receiver.
 */
#pragma once

#include <cstdint>

namespace testworld {

/// What the zone tells the player, by message id.
enum Told : int32_t {
    // Refusals go out under this number, too; the first value after it is the result.
    ZoneChanged = 5,
    ZoneEntered = 6,
    PlayerComes = 7,
    NpcComes = 8,
    MonsterComes = 9,
    ThingComes = 10,
    MonsterGoes = 13,
    ThingGoes = 14,
    ActionRefused = 15,
    ObjectActs = 16,
    LifeIs = 18,
    ManaIs = 19,
    BuffIs = 20,
    HitLands = 21,
    ExperienceIs = 22,
    StatPointsAre = 24,
    SkillPointsAre = 25,
    LevelIs = 26,
    ReviveTimeIs = 27,
    StatPointsSpent = 28,
    SkillIs = 29,
    SkillPointsSpent = 30,
    RecoveryRatiosSet = 33,
    BagHolds = 34,
    Wears = 35,
    ItemKeyIs = 37,
    ItemKeyUsed = 38,
    ItemKeySet = 39,
    SkillKeyIs = 40,
    SkillKeySet = 41,
    CommunityOptionSet = 43,
    HuntOptionSet = 44,
    PotionStatIs = 45,
    ItemUsed = 46,
    ObjectWears = 48,
    PutOn = 49,
    TakenOff = 50,
    ItemSold = 53,
    MailboxHolds = 128,
    CostumeViewIs = 137,
    CostumeViewSet = 138,
    PlacesMarked = 142,
    CapeViewIs = 143,
    CapeViewSet = 144,
    BoardsAre = 195,
    ImproveEventIs = 196,
    ServerTimeIs = 214,
    DartsAre = 248,
};

} // namespace testworld
