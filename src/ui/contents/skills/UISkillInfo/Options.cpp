/*
 * Fills the six option rows of the skill page: three for the character's level and three for the
 * next. setSelectedSkillOption asks KindOf for the builder that suits the skill, calls it once for
 * each of the two levels with a Grade, and writes the returned rows to the labels in order. A
 * builder only reads the skill data and makes text; whether a row is hidden and whether it takes
 * the next level's colour is settled while writing.
 */
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/contents/skills/UISkillInfo.h"
#include "ui/framework/Widgets.h"

#include <array>

using namespace engine;
using namespace UtilitySetting;

// What a skill does at a level, in three rows: once for now, once for the next level.

namespace {

constexpr int32_t Rows = 3;

// A default Row has no caption and is therefore hidden. Builders put {} in the middle to keep what
// follows it in the third row.
struct Row {
    int32_t caption = 0; // none hides the row
    std::string value;
    std::string added = {};  // by equipment, on a line of its own
    const char* end = "[-]"; // of the next level's colour; a last row may leave it open
};
using Options = std::array<Row, Rows>;

// With the character at level 4 of 10, the first pass has level 4 and now 4, the second level 5
// and now 4; extra is the same in both.
struct Grade {
    int32_t skill;
    int32_t level; // that the rows are about
    int32_t now;   // the character's
    int32_t extra; // what equipment adds to it
};

template <class Value> std::string Percent(Value value) {
    return Format("{0:n0} (%)", value);
}
std::string Percent1(float value) {
    return Format("{0:0.0} (%)", value);
}
std::string Added(float value) {
    return Format("\n[FFFF00](+{0:0.0}%)[-]", value);
}
std::string Seconds(int32_t value) {
    return Format("{0:n0} ({1})", value, VDStringTable::Get(100320));
}

Row Range(const Grade& at) {
    return {100343_text, RangeText(at.skill)};
}
Row OnOneself(const char* end = "[-]") {
    return {100343_text, VDStringTable::Get(100344), "", end};
}

// The addition is measured from the character's level even in the rows for the next one, so both
// halves show the same. If the power is 10 at level 3 and 12.5 at level 5, a character at 3 with
// extra 2 reads (+2.5%) twice. A skill without power hides the row.
Row Attack(const Grade& at, bool tellsAdded) {
    const auto power = [&](int32_t level) { return Data().GetApplyAttackPower(at.skill, level); };
    const float now = power(at.level), more = power(at.now + at.extra) - power(at.now);
    if (now <= 0)
        return {};
    return {100412_text, Percent1(now), tellsAdded && at.extra > 0 && more > 0 ? Added(more) : ""};
}

Options Lock(const Grade& at) {
    return {Row{100322_text, Percent(Data().GetStunAttack(at.skill, at.level))},
            {100171_text, Seconds(Data().GetBuffTime(at.skill, at.level))},
            Range(at)};
}

Options Free(const Grade& at) {
    return {Row{100323_text, Percent(Data().GetStunDefense(at.skill, at.level))}, {}, Range(at)};
}

Options OfEquipment(const Grade& at) {
    return {Range(at), Attack(at, false),
            Row{12461_text, Percent(Data().GetSkillActiveRate(at.skill, at.level)), "", ""}};
}

Options OfWeapon(const Grade& at) {
    return {Attack(at, true), {}, Range(at)};
}

Options Recovery(const Grade& at) {
    return {Row{100315_text, Seconds(Data().GetLifeRecoveryTime(at.skill, at.level))},
            {100316_text, Seconds(Data().GetManaRecoveryTime(at.skill, at.level))},
            OnOneself()};
}

Options Run(const Grade& at) {
    return {Row{100321_text, Format("{0}", Data().GetRunSpeed(at.skill, at.level))},
            {},
            OnOneself()};
}

// The figure for a jump comes from GetRunSpeed as well; only the caption and the unit differ.
Options Jump(const Grade& at) {
    return {Row{100411_text, Format("{0} (M)", Data().GetRunSpeed(at.skill, at.level))}, {}, OnOneself()};
}

/// The first of these that a buff raises stands for it.
constexpr struct {
    int32_t (S03_DATA_OBJECT::*value)(int32_t skill, int32_t level) const;
    int32_t caption;
} Gains[] = {
    {&S03_DATA_OBJECT::GetDamageUp, 100325_text},
    {&S03_DATA_OBJECT::GetAttackPowerUp, 100326_text},
    {&S03_DATA_OBJECT::GetDefensePowerUp, 100327_text},
    {&S03_DATA_OBJECT::GetAttackSuccessUp, 100328_text},
    {&S03_DATA_OBJECT::GetAttackBlockUp, 100329_text},
    {&S03_DATA_OBJECT::GetElementAttackPowerUp, 100330_text},
    {&S03_DATA_OBJECT::GetElementDefensePowerUp, 100331_text},
    {&S03_DATA_OBJECT::GetCriticalUp, 100332_text},
    {&S03_DATA_OBJECT::GetMoveSpeedUp, 100345_text},
    {&S03_DATA_OBJECT::GetShieldLifeUp, 100333_text},
    {&S03_DATA_OBJECT::GetDestroyShieldUp, 100334_text},
    {&S03_DATA_OBJECT::GetStunAttack, 100322_text},
};

// Unlike Attack, this measures the addition from the level that the row is about. With gains of
// 10, 12 and 15 at levels 1, 2 and 3 and extra 1, the halves read (+2.0%) and (+3.0%). The order
// of the table decides which gain is told, and a skill that raises none of them hides the row.
Row Gain(const Grade& at) {
    for (const auto& gain : Gains) {
        const auto value = [&](int32_t level) { return (Data().*gain.value)(at.skill, level); };
        const int32_t now = value(at.level);
        if (now >= 1)
            return {gain.caption, Percent1(float(now)),
                    at.extra >= 1 ? Added(float(value(at.level + at.extra) - now)) : ""};
    }
    return {};
}

Options Buff(const Grade& at) {
    return {Gain(at), Row{100171_text, Seconds(Data().GetBuffTime(at.skill, at.level))}, OnOneself("")};
}

struct Kind {
    Options (*options)(const Grade& at);
    bool fromZero = false; // an unknown skill counts as one of level 0
};

// The lock and free skills are attacks too, so they must be caught before the general attack case.
// These special skills are looked up by the character's tribe; a skill that matches none of them
// and is no attack is shown as a buff.
Kind KindOf(int32_t skill, bool isEquipmentSkill) {
    constexpr int32_t AttackType = 2;
    const S03_DATA_OBJECT& data = Data();
    const int32_t tribe = GET_CURRENT_AVATAR().mTribe[0];
    if (data.GET_TYPE_INFO_1_WITH_SKILL_DATA(skill) == AttackType) {
        if (skill == data.GetLockSkillIndex(tribe))
            return {Lock};
        if (skill == data.GetFreeSkillIndex(tribe))
            return {Free};
        return {isEquipmentSkill ? OfEquipment : OfWeapon, true};
    }
    if (skill == data.GetRecoverySkillIndex(tribe))
        return {Recovery};
    if (skill == data.GetRunSkillIndex(tribe))
        return {Run};
    return skill == data.GetJumpSkillIndex(tribe) ? Kind{Jump} : Kind{Buff, true};
}

} // namespace

void UISkillInfo::setSelectedSkillOption(int32_t skill, int32_t level, bool isEquipmentSkill) {
    const Kind kind = KindOf(skill, isEquipmentSkill);
    // A level below 0 becomes 0 for plain attacks and buffs, so -1 shows levels 0 and 1. The other
    // kinds keep it and show -1 and 0.
    const int32_t now = kind.fromZero ? std::max(level, 0) : level, extra = GetSpecialSkillLevel();
    // At the highest level next equals now, and both halves are built from the same level.
    const int32_t next = std::min(now + 1, Data().GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(skill));
    // A layout may hold fewer than six labels of either sort; rows beyond its end are dropped.
    const auto show = [](const Array<Ref<Label>>& labels, int32_t place, const std::string& text, bool shows) {
        if (place < labels.Length())
            SetSkillOptionData_FixColor(labels[place], text, shows, {});
    };
    int32_t place = 0;
    for (const int32_t shown : {now, next})
        for (const Row& row : kind.options({skill, shown, now, extra})) {
            const bool isNext = place >= Rows, shows = row.caption != 0;
            show(SelectedSkillOptionLabels, place, shows ? VDStringTable::Get(row.caption) : "", shows);
            // The end mark is written only for the next level, where it closes the colour before
            // the yellow addition starts. The first half opens no colour and leaves the mark out.
            show(SelectedSkillOptionValueLabels, place,
                 Format(isNext ? "[84D8FE]{0}{1}{2}" : "{0}{2}", row.value, row.end, row.added), shows);
            ++place;
        }
}
