#pragma once

#include <cstdint>

struct G_PARTY_INFO;

/// Parties, their skills, buff counters.
namespace UtilitySetting {

constexpr int32_t LIMIT_FRIENDS_LIST = 30;
constexpr int32_t LIMIT_PARTY_LIST = 5;
constexpr int32_t ACTIVE_CONDITION_MINIMUM_PARTY_SKILL_MEMBER = 4;
constexpr float DISTANCE_PARTY_SKILLS_GROUND_EFFECT_WITH_POS = 1;
constexpr float DISTANCE_PARTY_SKILLS_GROUND_EFFECT_WITH_POS_SQ = 1;

bool HasParty();
/// Whether the current character leads its party. A party has its leader's name.
bool IsPartyLeader();
int32_t CountMembers(const G_PARTY_INFO& party);
/// Whether the current character has learned this party skill; 0 asks for any.
bool HasPartySkill(int32_t currPartySkillIndex);
bool IsEnoughMemberForPartySkillActive();
/// How many boosts and war rewards the current character enjoys.
int32_t HasEtcBuffCount();
bool HasMonsterStoneBuff();
bool HasWarStoneBuff();

} // namespace UtilitySetting
