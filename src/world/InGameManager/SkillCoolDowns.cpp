/*
 * Counts down skill cooldowns and the LJump's, and keeps the skills' times in the settings between
 * sessions. Slots in skillCoolDowns hold the times, with skillIndex 0 for a free one, while
 * skillCoolIndex maps a cooling skill to its slot; both must change together. InitSkillCoolDown
 * empties them and loads what SaveSkillCoolData stored. Stored names contain the current
 * character's name, so that character must be set before saving or loading.
 */
#include "core/BroadCastMessenger.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/Skills.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

/// Names of stored values: the skill in a place, then what is kept of it.
struct Stored {
    std::string place, skill, fullTime, timeLeft;

    // Members are initialised in the order of their declaration, and each name here builds on an
    // earlier one, so that order must stay. For a character Abc, place 1 and skill 23 give "Abc1",
    // "Abc123", "Abc123ET" and "Abc123tt". Place 12 with skill 3 gives "Abc123" as well, as
    // nothing separates the numbers.
    Stored(size_t number, int32_t index)
        : place(PlaceName(number)), skill(place + std::to_string(index)), fullTime(skill + "ET"),
          timeLeft(skill + "tt") {}
    static std::string PlaceName(size_t number) {
        return UtilitySetting::GET_CURRENT_AVATAR().mAvatarName + std::to_string(number);
    }
};

} // namespace

void InGameManager::InitSkillCoolDown() {
    skillCoolIndex.clear();
    skillCoolDowns.fill({});
    LoadSkillCoolData();
}

void InGameManager::UpdateSkillCoolDown(float deltaTime) {
    for (G_SKILL_COOLDOWN& cooling : skillCoolDowns) {
        if (cooling.skillIndex == 0)
            continue;
        cooling.currentCoolTimeLeft -= deltaTime;
        if (cooling.currentCoolTimeLeft > 0)
            continue;
        // The map entry goes first, while the slot still holds the skill's number.
        skillCoolIndex.erase(cooling.skillIndex);
        cooling.Initialize();
    }
    const Ref<UIInGame> hud = UIInGame::Instance();
    // Without the HUD's skill panel the LJump's time does not run on; the skills above have been
    // counted down regardless.
    if (!isCoolTimeLJump || !hud || !hud->UICommonSKills)
        return;
    LJumpCoolTime -= deltaTime;
    hud->UICommonSKills->Refresh_JumpCoolTime(LJumpCoolTime / UtilitySetting::LJUMP_COOLTIME);
    if (LJumpCoolTime > 0)
        return;
    isCoolTimeLJump = false;
    hud->UICommonSKills->OnOffLJumpCoolTime(false, LJumpCoolTime);
}

void InGameManager::RegistCoolTimeSkill(const G_SKILL_COOLDOWN& registSkill) {
    const auto free = std::ranges::find(skillCoolDowns, 0, &G_SKILL_COOLDOWN::skillIndex);
    const int32_t skill = registSkill.skillIndex;
    // A skill that is already cooling keeps its running time and is not restarted. With no free
    // slot the cooldown is dropped.
    if (skill == 0 || skillCoolIndex.contains(skill) || free == skillCoolDowns.end())
        return;
    free->Asign(registSkill);
    skillCoolIndex[skill] = int32_t(free - skillCoolDowns.begin());
}

void InGameManager::RegistCoolTimeSkill(int32_t skillIndex) {
    // The sign of the number is ignored, so -12 and 12 share one cooldown.
    const int32_t skill = std::abs(skillIndex);
    RegistCoolTimeSkill(skill, Data().GetSkillCoolTime(skill, UtilitySetting::GetSpecialSkillLevel(skill)));
}

void InGameManager::RegistCoolTimeSkill(int32_t skillIndex, float coolTime) {
    RegistCoolTimeSkill(G_SKILL_COOLDOWN{std::abs(skillIndex), coolTime, coolTime});
}

void InGameManager::OnLJumpCoolTime(int32_t clientIndex) {
    if (clientIndex != 0 || isCoolTimeLJump)
        return;
    isCoolTimeLJump = true;
    LJumpCoolTime = UtilitySetting::LJUMP_COOLTIME;
    BroadCastMessenger::Broadcast(BCMsgID::UI_ONOFF_LJUMPCOOLTIME, true, LJumpCoolTime);
}

void InGameManager::SaveSkillCoolData() {
    const StoredValues::Together together(Settings());
    for (size_t place = 0; place < skillCoolDowns.size(); ++place) {
        const G_SKILL_COOLDOWN& cooling = skillCoolDowns[place];
        if (cooling.skillIndex == 0 || !skillCoolIndex.contains(cooling.skillIndex))
            continue;
        const Stored names(place, cooling.skillIndex);
        // The plain place name holds the skill's number, from which LoadSkillCoolData rebuilds the
        // other names.
        Settings().Set(names.place, cooling.skillIndex);
        Settings().Set(names.skill, cooling.skillIndex);
        Settings().Set(names.fullTime, cooling.StartTime);
        Settings().Set(names.timeLeft, cooling.currentCoolTimeLeft);
    }
}

void InGameManager::LoadSkillCoolData() {
    // Two places can share names, so all are read before any is deleted.
    std::vector<Stored> read;
    for (size_t place = 0; place < skillCoolDowns.size(); ++place) {
        const std::string name = Stored::PlaceName(place);
        if (!Settings().Has(name))
            continue;
        const int32_t skill = Settings().Int(name);
        // This reference is good until the next emplace_back, which may move the vector's
        // contents.
        const Stored& names = read.emplace_back(place, skill);
        // The skill takes the first free slot, which need not be the place it was stored under.
        RegistCoolTimeSkill({skill, Settings().Float(names.fullTime), Settings().Float(names.timeLeft)});
    }
    const StoredValues::Together together(Settings());
    for (const Stored& names : read)
        for (const std::string& name : {names.place, names.skill, names.fullTime, names.timeLeft})
            Settings().Delete(name);
}
