/*
 * Fills a tooltip with one of three contents, picked by TooltipType whenever it is shown. For
 * bonuses, SetBuffUI gathers titles and texts from tables of avatar fields and from the state of
 * the world, then deals them out to the rows of ToolTipSubList. The dungeon and the event write up
 * to four lines into fixed labels through ShowLines. The dungeon's tooltip also listens for the
 * server's message about its time from Shown until Hidden, and is filled again when that arrives.
 */
#include "ui/items/info/UIToolTip.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIToolTipSub.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIToolTip, Component, TooltipType, LB_TooltipTitle, Lb_TooltipContent, Lb_TooltipContent2, Lb_TooltipContent3,
         Lb_TooltipContent4, _bgSpr, _checkIconSpr, ToolTipSubList);

namespace {

struct Bonus {
    std::string title, description;
};

std::string TimeText(int32_t seconds) {
    return GetStrHourMinutebyRemainTime(seconds);
}

/// Companions grow faster, by so many percent where that is said.
struct CompanionBonus {
    // Names the avatar's counter that the row reads, so a new bonus needs a new row and no new
    // code.
    int32_t G_AVATAR_INFO::*seconds;
    int32_t title, description;
    // 0 for a text without a percentage, which then takes the time as its only argument.
    int32_t percent = 0;
};
constexpr CompanionBonus PetBonuses[] = {
    {&G_AVATAR_INFO::mPetDoubleTime, 11191_text, 11192_text},
    {&G_AVATAR_INFO::mPetDoubleTime_2, 11193_text, 11194_text},
};
constexpr CompanionBonus AnimalBonuses[] = {
    {&G_AVATAR_INFO::mAnimalDoubleTime_1, 11200_text, 11201_text, 50},
    {&G_AVATAR_INFO::mAnimalDoubleTime_2, 11202_text, 11201_text, 150},
    {&G_AVATAR_INFO::mAnimalDoubleTime_3, 12018_text, 11201_text, 200},
    {&G_AVATAR_INFO::mPetDoubleTime_3, 12445_text, 12446_text},
};

/// More experience, which does not count for characters of some levels: those are told.
struct LevelBonus {
    int32_t G_AVATAR_INFO::*seconds;
    int32_t title, description;
    // Both ends belong to the range: 146 to INT32_MAX bars level 146 and above, 0 to 145 bars
    // everyone up to level 145.
    int32_t lowest, highest; // levels for which it does not count
};
constexpr LevelBonus LevelBonuses[] = {
    {&G_AVATAR_INFO::mLowLevelDoubleTime, 11195_text, 11196_text, 146, INT32_MAX},
    {&G_AVATAR_INFO::mLowLevelDoubleTime_2, 12059_text, 12060_text, 146, INT32_MAX},
    {&G_AVATAR_INFO::mLowLevelDoubleTime_3, 12170_text, 12171_text, 0, 145},
    {&G_AVATAR_INFO::mLowLevelDoubleTime_4, 12172_text, 12173_text, 0, 145},
    {&G_AVATAR_INFO::mLowLevelDoubleTime_5, 12608_text, 12609_text, 0, 157},
    {&G_AVATAR_INFO::mLowLevelDoubleTime_6, 12610_text, 12611_text, 0, 157},
};

/// Seconds that the own tribe still has from winning the occupation battle.
int32_t OccupationReward(const G_AVATAR_INFO& own) {
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    // Tribes that did not win get 0, which SetBuffUI takes as no bonus.
    return AVATAR_EXTENSIONS::GetTribe_Look(own) == world.mTribeOccupationBattleWinTribe
               ? int32_t(SetRemainTime(world.mTribeOccupationBattleRewardTime).TotalSeconds())
               : 0;
}

// The size is deduced from the table, so tables of different lengths share this code. Counters at
// 0 or below add nothing, and the order of the table is the order on the screen.
template <size_t count>
void Add(std::vector<Bonus>& bonuses, const G_AVATAR_INFO& own, const CompanionBonus (&table)[count]) {
    for (const auto& [seconds, title, description, percent] : table)
        if (own.*seconds > 0)
            bonuses.push_back({VDStringTable::Get(title),
                               percent == 0 ? VDStringTable::Get(description, TimeText(own.*seconds))
                                            : VDStringTable::Get(description, percent, TimeText(own.*seconds))});
}

void AddLevelBonuses(std::vector<Bonus>& bonuses, const G_AVATAR_INFO& own) {
    for (const auto& [seconds, title, description, lowest, highest] : LevelBonuses) {
        if (own.*seconds <= 0)
            continue;
        const std::string time = TimeText(own.*seconds);
        // The time takes two lines either way. At level 150 the first row of the table is useless,
        // so the remark follows the time on a new line; at level 100 a line break comes before the
        // time instead.
        const bool useless = own.mLevel >= lowest && own.mLevel <= highest;
        bonuses.push_back(
            {VDStringTable::Get(title),
             VDStringTable::Get(description, useless ? time + "\n" + VDStringTable::Get(12182) : "\n" + time)});
    }
}

void AddStoneBonus(std::vector<Bonus>& bonuses) {
    // One stone bonus at most is told: when both run, the monster stone takes the place of the war
    // stone, in the title as in the time.
    const bool monsters = HasMonsterStoneBuff();
    if (!monsters && !HasWarStoneBuff())
        return;
    // The share is a fraction whose sign is dropped: -0.15 becomes 15. Rounding comes before the
    // cast, which alone would cut 14.9999 down to 14.
    const int32_t percent = int32_t(std::round(std::abs(GetStoneBuffDisCountPer()) * 100));
    const int32_t seconds = monsters ? GetMonsterStoneBuffRemainTime() : GetWarStoneBuffRemainTime();
    bonuses.push_back(
        {VDStringTable::Get(monsters ? 11197 : 11199), VDStringTable::Get(11198, percent, TimeText(seconds))});
}

} // namespace

void UIToolTip::Shown() {
    if (TooltipType == TOOLTIPTYPE::PREMIUM_DUNGEON)
        BroadCastMessenger::AddListener(BCMsgID::SERVER_R_PREMIUMDUNGEONTIME, this, &UIToolTip::Set_Content2);
    // Fills the tooltip at once with what is known already, without waiting for the message.
    Set_Content2();
}

void UIToolTip::Hidden() {
    // Undoes what Shown registered, so that the message no longer fills a hidden tooltip.
    BroadCastMessenger::RemoveListeners(this);
}

void UIToolTip::Set_Content2() {
    if (TooltipType == TOOLTIPTYPE::SUPER_IMPROVE_EVENT)
        ShowEnhancingEvent();
    else if (TooltipType == TOOLTIPTYPE::PREMIUM_DUNGEON)
        ShowPremiumDungeon();
    else
        SetBuffUI();
}

void UIToolTip::SetBuffUI() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    std::vector<Bonus> bonuses;
    const int32_t occupation = OccupationReward(own);
    // This bonus has to be added first, because the size of row 0 below is chosen by whether it is
    // there.
    if (occupation >= 1)
        bonuses.push_back({VDStringTable::Get(11189), VDStringTable::Get(11190, TimeText(occupation))});
    Add(bonuses, own, PetBonuses);
    AddLevelBonuses(bonuses, own);
    AddStoneBonus(bonuses);
    Add(bonuses, own, AnimalBonuses);

    for (int i = 0; i < ToolTipSubList.Length(); ++i) {
        const Ref<UIToolTipSub>& row = ToolTipSubList[i];
        // When there are more bonuses than rows the end of the list is cut off, so those of
        // AnimalBonuses are the first to go.
        const bool used = i < int(bonuses.size());
        SET_ACTIVE_GAMEOBJECT(used, row);
        if (!used || !row)
            continue;
        row->SetToolTipSub(bonuses[i].title, bonuses[i].description);
        if (i == 0) // the first text about the battle is longer
            occupation >= 1 ? row->SetSize(0, 144, 54) : row->SetSize(0, 112, 19.7f);
    }
}

// The checked value is an index into _checkIconSpr, and the icons at other places go off. Lines
// that a caller leaves out are empty strings, whose labels are hidden.
void UIToolTip::ShowLines(int32_t height, const std::array<std::string, 4>& lines, int checked) {
    if (_bgSpr)
        _bgSpr->SetSize(200, height);
    const Ref<Label> labels[] = {Lb_TooltipContent, Lb_TooltipContent2, Lb_TooltipContent3, Lb_TooltipContent4};
    for (size_t i = 0; i < lines.size(); ++i) {
        SET_LABEL_FIXCOLOR(labels[i], lines[i]);
        SET_ACTIVE_GAMEOBJECT(!lines[i].empty(), labels[i]);
    }
    for (int i = 0; i < _checkIconSpr.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(i == checked, _checkIconSpr[i]);
}

void UIToolTip::ShowPremiumDungeon() {
    SET_LABEL_FIXCOLOR(LB_TooltipTitle, VDStringTable::Get(100585));
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t time = own.mPremiumDungeonTime;
    const TimeSpan days = SetRemainTime(own.mPremiumDungeonDate);
    const bool hasDays = days.TotalSeconds() > 0;
    const std::string timeTitle = VDStringTable::Get(100587),
                      dayTitle = "[00FFFF]" + VDStringTable::Get(100586) + "[-]";
    // Split at 60: a time of 135 gives 2 and 15.
    const std::string timeText = VDStringTable::Get(11187, time / 60, time % 60);
    const std::string dayText = Length(11188_text, days);
    // With both running, the days take the second pair of lines and the check icon goes there. One
    // alone moves up to the first pair, on a lower background.
    if (time > 0 && hasDays)
        ShowLines(145, {timeTitle, timeText, dayTitle, dayText}, 1);
    else if (hasDays)
        ShowLines(90, {dayTitle, dayText}, 0);
    else if (time > 0)
        ShowLines(90, {timeTitle, timeText}, 0);
}

void UIToolTip::ShowEnhancingEvent() {
    SET_LABEL_FIXCOLOR(LB_TooltipTitle, VDStringTable::Get(12240));
    const int32_t minutes = Global().mSuperImproveEventTime - 1;
    if (minutes <= 0)
        return;
    // An event time of 1501 leaves 1500 minutes: 1 day, 25 % 24 = 1 hour and 0 minutes.
    const int32_t days = minutes / 1440, hours = minutes / 60 % 24;
    std::string left = days > 0 ? VDStringTable::Get(10622, days) : "";
    // Asks for the whole time and not for the hours, so 1445 minutes still tell 0 hours between 1
    // day and 5 minutes. Below an hour the minutes stand alone.
    if (minutes >= 60)
        left += VDStringTable::Get(10623, hours);
    ShowLines(92, {VDStringTable::Get(12239), left + VDStringTable::Get(10624, minutes % 60)}, 0);
}
