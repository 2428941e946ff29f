/*
 * Shows one row, either for a buff that runs out or for the changes that last through the battle.
 * A timed row is filled once and then follows the broadcast seconds, which it hears only between
 * Shown and Hidden. It turns itself off when they reach zero.
 */
#include "ui/contents/battlefield/UIBattleFieldBuffeSlot.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "rules/Skills.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIBattleFieldBuffeSlot, Component, skillIcon, skillName, remainTime, infoString);

namespace {

std::string Joined(const SKILL_DATA& skill) {
    std::string text;
    for (const std::string& line : skill.mDescription)
        if (!line.empty())
            text += line + " ";
    return text;
}

} // namespace

void UIBattleFieldBuffeSlot::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_BUFF_SLOT_REMAIN_TIME_UPDATE, this,
                                    &UIBattleFieldBuffeSlot::UpdateRemainTime);
}

void UIBattleFieldBuffeSlot::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// An unknown skill or one with no time left hides the row and gives 0, so the caller can add up
// the results to count rows.
int32_t UIBattleFieldBuffeSlot::SetSlot(BattleFieldUserBuffData::ActiveBuffData data) {
    const SKILL_DATA* skill = Data().mSKILL_INFO.Find(data.skillIndex);
    const bool lasts = skill && data.remainTime != 0;
    Object().SetActive(lasts);
    if (!lasts)
        return 0;
    buffIndex = data.skillIndex;
    SET_SPRITE(skillIcon, GET_SKILL_2DSPR_NAME(skill->m2DDataNumber));
    SET_LABEL_FIXCOLOR(skillName, Data().GET_NAME_WITH_SKILL_DATA(buffIndex));
    SET_LABEL_FIXCOLOR(infoString, Joined(*skill));
    SET_LABEL_FIXCOLOR(remainTime, VDStringTable::Get(10347, data.remainTime));
    // Rows are reused, and the other SetSlot may have hidden this label.
    SET_ACTIVE_GAMEOBJECT(true, remainTime);
    return 1;
}

void UIBattleFieldBuffeSlot::SetSlot() {
    // Clears the skill of an earlier timed buff, whose ticks would otherwise change or hide this
    // row.
    buffIndex = 0;
    SET_SPRITE(skillIcon, "UI_BUFF_ALL_UP");
    SET_LABEL_FIXCOLOR(skillName, VDStringTable::Get(12375));
    SET_LABEL_FIXCOLOR(infoString, VDStringTable::Get(12376));
    SET_ACTIVE_GAMEOBJECT(false, remainTime);
    Object().SetActive(true);
}

// A tick is not addressed to one row, so those for other skills are dropped here.
void UIBattleFieldBuffeSlot::UpdateRemainTime(int32_t index, int32_t count) {
    if (index != buffIndex)
        return;
    if (count < 1)
        return Object().SetActive(false);
    SET_LABEL_FIXCOLOR(remainTime, VDStringTable::Get(10347, count));
}
