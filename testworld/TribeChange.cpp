#include "testworld/TribeChange.h"

#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/TribeChange.h"
#include "testworld/zone/Travel.h"

namespace testworld {
namespace {

/// Tribes have the same skills in the same order, some way behind each other. All share those between.
int32_t SkillOf(int32_t skill, int32_t tribesOn) {
    constexpr struct { int32_t first, last, apart; } groups[] = {{1, 57, 19}, {58, 75, 6}, {85, 101, 6}};
    for (const auto& [first, last, apart] : groups)
        if (skill >= first && skill <= last)
            return skill + tribesOn * apart;
    return skill;
}

void ChangeSkills(G_AVATAR_INFO& character, int32_t tribesOn) {
    for (int32_t row = 0; row < character.mSkillInfo.Length(0); ++row)
        character.mSkillInfo(row, 0) = SkillOf(character.mSkillInfo(row, 0), tribesOn);
    for (int32_t& skill : character.mSkillHotkeyInfo)
        skill = SkillOf(skill, tribesOn);
}

} // namespace

int32_t ChangeTribe(G_AVATAR_INFO& character, int32_t tribe) {
    enum Result : int32_t { Changed, SameTribe = 8, NotThere, NoGold };
    constexpr int32_t costs = 710, admits = 710; // rows of the contents table; the second before those of the tribes
    const int32_t cost = Data().GET_CONTENTS_DATA(costs).GetOption(0), before = character.mTribe[0],
                  look = AVATAR_EXTENSIONS::GetTribe_Look(character);
    if (tribe == look)
        return SameTribe;
    if (std::ranges::count(Data().GET_CONTENTS_DATA(admits + look).mScales, tribe) == 0)
        return NotThere;
    if (character.mGoldMoney < cost)
        return NoGold;
    character.mGoldMoney -= cost;
    UtilitySetting::JoinTribe(character, tribe, Data().LOAD_ITEM_EXCHANGE_CSV());
    ChangeSkills(character, character.mTribe[0] - before);
    ArriveIn(character, HomeOf(character));
    return Changed;
}

} // namespace testworld
