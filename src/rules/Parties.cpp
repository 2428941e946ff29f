/*
 * Answers questions about the party of the current character and counts the extra buffs running
 * for him. It reads three shared records, the character, the party and the state of the world, and
 * changes none of them. The stone buffs have their own checks, which HasEtcBuffCount joins into
 * its sum.
 */
#include "rules/Parties.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"

#include <algorithm>

using namespace engine;

bool UtilitySetting::HasParty() {
    return !GET_CURRENT_AVATAR().mPartyName.empty();
}

bool UtilitySetting::IsPartyLeader() {
    // A party bears the name of its leader, so comparing names is enough.
    return GET_CURRENT_AVATAR().mAvatarName == Global().mG_PARTY_INFO.mPartyName;
}

// The list has fixed places, and a free one holds an empty name.
int32_t UtilitySetting::CountMembers(const G_PARTY_INFO& party) {
    return int32_t(std::ranges::count_if(party.mMemberName, [](const std::string& name) { return !name.empty(); }));
}

// An index of 0 asks for any party skill at all, another for exactly that one. Rows with skill 0
// are free and must be skipped, or they would be tested as skills.
bool UtilitySetting::HasPartySkill(int32_t currPartySkillIndex) {
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    for (int row = 0; row < learned.Length(0); ++row) {
        const int32_t skill = learned(row, 0);
        if (skill != 0 &&
            (currPartySkillIndex == 0 ? Data().CheckPartySkillIndex(skill) : skill == currPartySkillIndex))
            return true;
    }
    return false;
}

bool UtilitySetting::IsEnoughMemberForPartySkillActive() {
    const std::string& own = GET_CURRENT_AVATAR().mAvatarName;
    // The character himself may stand in the list, so his own name doesn't count as company.
    return std::ranges::any_of(Global().mG_PARTY_INFO.mMemberName,
                               [&](const std::string& name) { return !name.empty() && name != own; });
}

int32_t UtilitySetting::HasEtcBuffCount() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    int32_t count = 0;
    for (const int32_t left :
         {own.mPetDoubleTime, own.mPetDoubleTime_2, own.mPetDoubleTime_3, own.mLowLevelDoubleTime,
          own.mLowLevelDoubleTime_2, own.mLowLevelDoubleTime_3, own.mLowLevelDoubleTime_4, own.mLowLevelDoubleTime_5,
          own.mLowLevelDoubleTime_6, own.mAnimalDoubleTime_1, own.mAnimalDoubleTime_2, own.mAnimalDoubleTime_3})
        count += left > 0;
    // The reward counts only for the tribe that won, and only while at least a whole second is
    // left.
    count += SetRemainTime(world.mTribeOccupationBattleRewardTime) >= TimeSpan::Seconds(1) &&
             world.mTribeOccupationBattleWinTribe == AVATAR_EXTENSIONS::GetTribe_Look();
    // The two stones add one together, not one each: two running timers and both stones make 3.
    return count + (HasMonsterStoneBuff() || HasWarStoneBuff());
}

bool UtilitySetting::HasMonsterStoneBuff() {
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    // The stone must belong to the character's tribe, with no war state set and time left on the
    // buff.
    return world.mMonsterStone == AVATAR_EXTENSIONS::GetTribe_Look() && world.mMonsterStoneWarState == 0 &&
           GetMonsterStoneBuffRemainTime() > 0;
}

bool UtilitySetting::HasWarStoneBuff() {
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look();
    // The range is tested first because tribe - 1 is used as an index. Tribe 2 looks at place 1
    // and has the buff only if it finds its own number there.
    return tribe >= 1 && tribe <= 4 && TribeStones()[size_t(tribe - 1)] == tribe &&
           Global().mG_WORLD_INFO.mTribeStoneWarState == 0 && GetWarStoneBuffRemainTime() > 0;
}
