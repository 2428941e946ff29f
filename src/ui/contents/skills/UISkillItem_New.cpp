/*
 * Draws one skill as a list row and handles its three buttons. SetSkillDataType stores which skill
 * the row stands for and where it is shown, then fills the texts, works out a status and looks up
 * in StatusLooks what that status shows. The learn button's cover and the riders' cover are set
 * after that. Clicks in the skill window go out as broadcasts, those among the hunting options
 * straight to their list, and learning sends a request to the server. The click handlers work from
 * the stored fields, so a row must be filled before it is used.
 */
#include "ui/contents/skills/UISkillItem_New.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Refusals.h"
#include "rules/RidingAnimals.h"
#include "rules/Skills.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/settings/options/AutoHuntingOptionSetting.h"
#include "ui/settings/options/OptionPage.h"
#include "ui/settings/options/UIOptionSkillList.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISkillItem_New, Component, SkillName, SkillLevel, SkilIcon, SelectObj, NotLearn_Status_Obj, OptionObj,
         SkillDesc_1, SkillDesc_2, SkillDesc_3, SkillDesc_4, SelectedSkillManaCostLabel, CurrSkillManaCost,
         SelectedSkillOptionLabels, SelectedSkillOptionValueLabels, skillDisableDesc, LearnButton, LearnBtnLabel,
         SkillLearnCost, LearnBtn_Block_Obj, RegistrationBtn, RegistBtn_Block_Obj, RegistBtnLabel, BlockObj, BlockText,
         SpecialOptionLabel, OnClickSelectSkillItem, OnClickRegistrationSelectedSkillItem, OnClickLearnCurrSelectSkill);

namespace {

using Status = UISkillItem_New::SkillItemStatus;

/// What a status shows. An empty button is hidden.
struct StatusLook {
    // Null also tells setActiveLearnBtn that there is no button to cover.
    const char* learnButton = nullptr;
    // With 0 the label keeps its earlier text, which is not seen because the button is hidden in
    // the same rows of the table. The same goes for registerText.
    int32_t learnText = 0;
    bool registers = false;
    int32_t registerText = 0;
    bool isOnKey = false, isUnlearned = false;
};
constexpr const char *Learns = "UI_BTN_BLUE2_H56", *Raises = "UI_BTN_RED2_H56";
// Indexed by the number of the status, so the rows must stand in the order of SkillItemStatus.
// REGIST_SKILL is 3 and takes the fourth row: the red button to raise the skill, and a register
// button with its cover on.
constexpr StatusLook StatusLooks[] = {
    {},
    {Learns, 11172_text, false, 0, false, true},
    {Raises, 10497_text},
    {Raises, 10497_text, true, 11900_text, true},
    {Raises, 10497_text, true, 11904_text},
    {nullptr, 0, true, 996203_text},
    {nullptr, 0, false, 0, false, true},
    {nullptr, 0, true, 11904_text},
    {nullptr, 0, true, 11900_text, true},
};
// Catches a status added at the end of the enum without a row here, or a row too many. It cannot
// notice two rows that changed places.
static_assert(std::size(StatusLooks) == size_t(Status::EQUIPMENT_SKILL_HAVE_IsREGIST) + 1);

/// Missing while there are no options.
Ref<UIOptionSkillList> HuntingList() {
    const auto page = OptionPage<AutoHuntingOptionSetting>(UIOption::AutoHunting);
    return page ? page->UiOptionSkillList : nullptr;
}

} // namespace

// The fields must be set before SetSkillData, because the status, the covers and the option rows
// are worked out from them and not from its arguments.
void UISkillItem_New::SetSkillDataType(int32_t currSkillIndex, int32_t curritemIndex, int32_t type) {
    CurrSkillIndex = currSkillIndex;
    CurrItemIndex = curritemIndex;
    currSkillVisibletype = type;
    SetSkillData(currSkillIndex, GetCurrSkillLv(currSkillIndex));
}

void UISkillItem_New::SetSkillData(int32_t skill, int32_t level) {
    SET_LABEL_FIXCOLOR(SkillName, Data().GET_NAME_WITH_SKILL_DATA(skill));
    SET_SPRITE(SkilIcon, SkillIcon(skill));
    SET_LABEL_FIXCOLOR(SkillLearnCost, std::to_string(SkillPointsForNextLevel(skill)));
    SET_LABEL_FIXCOLOR(SkillLevel, LevelText(skill, level));
    int32_t line = 0;
    for (const Ref<Label>& label : {SkillDesc_1, SkillDesc_2, SkillDesc_3, SkillDesc_4})
        SET_LABEL_FIXCOLOR(label, Data().GET_DESCRIPTION_WITH_SKILL_DATA(skill, ++line));
    // Sets SkillStatus, which setActiveLearnBtn reads next; the other way round, the cover would
    // follow the status of the skill this row showed before.
    SekSkillStatusInfo(StatusNow());
    setActiveLearnBtn();
    SetBlockObj();
}

// Equipment skills show whether the character has them instead of a level. For the others the
// level is held between 0 and the highest. With a highest of 20, -1 becomes a grey 0, 5 a blue 5,
// and 20 or more the orange text without a number.
std::string UISkillItem_New::LevelText(int32_t skill, int32_t level) {
    if (UtilitySetting::Check_EquipmentSkill(skill))
        return HasEquipmentSkill(skill) ? VDStringTable::Get(12459)
                                        : Format("[999999]{0}[-]", VDStringTable::Get(12460));
    const int32_t highest = Data().GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(skill);
    const int32_t shown = std::max(std::min(level, highest), 0);
    if (shown == highest)
        return Format("[ffa264]{0}[-]", VDStringTable::Get(100353));
    return Format(shown > 0 ? "{0} [84d8fe]{1}[-]" : "[999999]{0} {1}[-]", VDStringTable::Get(100169), shown);
}

// The first match wins. The hunting options come before everything else, and equipment skills
// before the check of the level, so that a level below 0 does not turn them into NOT_LEARN_SKILL.
Status UISkillItem_New::StatusNow() const {
    using enum SkillItemStatus;
    const bool onKey = IsContainHotkeySkillInfo(CurrSkillIndex);
    if (currSkillVisibletype == AutoHunting)
        return OPTION_AUTO_HUNTING;
    if (UtilitySetting::Check_EquipmentSkill(CurrSkillIndex)) {
        if (!HasEquipmentSkill(CurrSkillIndex))
            return EQUIPMENT_SKILL_NotHave;
        return onKey ? EQUIPMENT_SKILL_HAVE_IsREGIST : EQUIPMENT_SKILL_HAVE_NotREGIST;
    }
    // Only a level below 0 means not learned; level 0 passes as learned here, though LevelText
    // greys it.
    if (GetCurrSkillLv(CurrSkillIndex) < 0)
        return NOT_LEARN_SKILL;
    if (!IsCurrSkillTypeAttack(CurrSkillIndex))
        return IMPOSSIBLE_REGIST_SKILL;
    return onKey ? REGIST_SKILL : NOT_REGIST_SKILL;
}

// Switches each of these objects on or off whatever the status, so a row reused for another skill
// keeps nothing of the last one. The stored status also decides what the member
// Check_EquipmentSkill answers.
void UISkillItem_New::SekSkillStatusInfo(SkillItemStatus status) {
    SkillStatus = status;
    const StatusLook& look = StatusLooks[size_t(status)];
    SET_ACTIVE_GAMEOBJECT(look.isUnlearned, NotLearn_Status_Obj);
    SET_ACTIVE_GAMEOBJECT(look.registers, RegistrationBtn);
    SET_ACTIVE_GAMEOBJECT(look.isOnKey, RegistBtn_Block_Obj);
    SET_ACTIVE_GAMEOBJECT(look.learnButton != nullptr, LearnButton);
    SET_ACTIVE_GAMEOBJECT(status == Status::OPTION_AUTO_HUNTING, OptionObj);
    SET_ACTIVE_GAMEOBJECT(status == Status::EQUIPMENT_SKILL_NotHave, skillDisableDesc);
    if (look.registerText)
        SET_LABEL_FIXCOLOR(RegistBtnLabel, VDStringTable::Get(look.registerText));
    if (look.learnButton && LearnButton)
        LearnButton->SetNormalSprite(look.learnButton);
    if (look.learnText)
        SET_LABEL_FIXCOLOR(LearnBtnLabel, VDStringTable::Get(look.learnText));
    if (status == Status::OPTION_AUTO_HUNTING)
        SetOptionSkillInfo();
}

// The cover lies only on a button that is shown and cannot be used: at the highest level, or with
// too few points, such as 2 when the next level costs 3. At least one point is needed even if the
// cost is 0. OnClickLearnCurrSelectSkill makes the same checks again.
void UISkillItem_New::setActiveLearnBtn() {
    const int32_t points = GET_CURRENT_AVATAR().mSkillPoint;
    const bool learns = StatusLooks[size_t(SkillStatus)].learnButton != nullptr;
    const bool possible = GetCurrSkillLv(CurrSkillIndex) < Data().GetMaxUpgradePoint(CurrSkillIndex) && points > 0 &&
                          points >= SkillPointsForNextLevel(CurrSkillIndex);
    SET_ACTIVE_GAMEOBJECT(learns && !possible, LearnBtn_Block_Obj);
}

// While riding, party skills and those too wild for riders are covered, and the yellow bonus is
// hidden under the cover. This runs only when the row is filled, so a change of mount shows after
// the next SetSkillDataType.
void UISkillItem_New::SetBlockObj() {
    const bool blocked =
        IsRidingAnimal() && (IsTooWildForRiders(CurrSkillIndex) || Data().CheckPartySkillIndex(CurrSkillIndex));
    const int32_t added = GetSpecialSkillLevel();
    SET_LABEL_FIXCOLOR(BlockText, VDStringTable::Get(11171));
    SET_ACTIVE_GAMEOBJECT(blocked, BlockObj);
    SET_LABEL_FIXCOLOR(SpecialOptionLabel, Format("[FFFF00]+{0}[-]", added));
    SET_ACTIVE_GAMEOBJECT(!blocked && added > 0, SpecialOptionLabel);
}

void UISkillItem_New::SetOptionSkillInfo() {
    const int32_t level = GetCurrSkillLv(CurrSkillIndex);
    const float power = Data().GetApplyAttackPower(CurrSkillIndex, level);
    const auto show = [&](int32_t row, const std::string& caption, const std::string& value, bool shows) {
        if (row < SelectedSkillOptionLabels.Length())
            SetSkillOptionData_FixColor(SelectedSkillOptionLabels[row], caption, shows, {});
        if (row < SelectedSkillOptionValueLabels.Length())
            SetSkillOptionData_FixColor(SelectedSkillOptionValueLabels[row], value, shows, {});
    };
    SET_LABEL_FIXCOLOR(SelectedSkillManaCostLabel, VDStringTable::Get(100170));
    SET_LABEL_FIXCOLOR(CurrSkillManaCost, std::to_string(Data().GetManaSize(CurrSkillIndex, level)));
    const std::string attack = VDStringTable::Get(100412), percent = Format("{0:0.0} (%)", power);
    show(0, attack, percent, power > 0);
    // The middle row is always hidden here; the call switches off whatever the layout shows in it.
    show(1, attack, percent, false);
    show(2, VDStringTable::Get(100343), RangeText(CurrSkillIndex), true);
}

void UISkillItem_New::SetOnSelectSkillSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, SelectObj);
}

int32_t UISkillItem_New::GetSpecialSkillLevel() const {
    // The qualifier is needed: without it the name would find this member, which takes no
    // argument.
    return UtilitySetting::GetSpecialSkillLevel(CurrSkillIndex);
}

int32_t UISkillItem_New::GetJewelIndex() {
    const Array<int32_t>& sockets = GET_CURRENT_AVATAR().mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mSocketInfo;
    int32_t jewel = 0;
    // Goes on past a jewel, so a later one replaces it: sockets 5, 0, 7, 0 give 7. A weapon with
    // fewer than four sockets is read to its end.
    for (int32_t i = 0; i < std::min(sockets.Length(), 4); ++i)
        jewel = sockets[i] != 0 ? sockets[i] : jewel;
    return jewel;
}

// Its buttons

void UISkillItem_New::OnClickSelectSkillItem() {
    PlayPressSound();
    if (currSkillVisibletype == SkillWindow)
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_SKILL_INFO, CurrSkillIndex, CurrItemIndex);
    else if (const Ref<UIOptionSkillList> list = HuntingList())
        list->SetSkillInfo(CurrSkillIndex, CurrItemIndex);
}

void UISkillItem_New::OnClickRegistrationSelectedSkillItem() {
    const bool granted = UtilitySetting::Check_EquipmentSkill(CurrSkillIndex);
    // An equipment skill is judged by the level that equipment gives, since it is not learned with
    // points. Below 0 means the character does not have the skill.
    if ((granted ? GetSpecialSkillLevel() : GetCurrSkillLv(CurrSkillIndex)) < 0)
        return Refuse(100337_text);
    PlayPressSound();
    if (!IsCurrSkillTypeAttack(CurrSkillIndex))
        return Refuse(100338_text);
    if (currSkillVisibletype == SkillWindow)
        BroadCastMessenger::Broadcast(BCMsgID::UI_SET_REGISTRAT_SKILL, CurrSkillIndex, CurrItemIndex);
    else if (const Ref<UIOptionSkillList> list = HuntingList())
        list->SetRegistrationCurrSkill(CurrSkillIndex);
}

void UISkillItem_New::OnClickLearnCurrSelectSkill() {
    const int32_t points = GET_CURRENT_AVATAR().mSkillPoint, cost = SkillPointsForNextLevel(CurrSkillIndex);
    if (Check_EquipmentSkill())
        return;
    // Both shortages give the same message. Without a single point the press goes through
    // PressSilently; with some but too few, the usual sound has already played.
    if (points < 1) {
        PressSilently();
        return Refuse(100335_text);
    }
    PlayPressSound();
    if (points < cost)
        return Refuse(100335_text);
    if (GetCurrSkillLv(CurrSkillIndex) >= Data().GetMaxUpgradePoint(CurrSkillIndex))
        return Refuse(100336_text);
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    if (window && window->skillContents)
        window->skillContents->SetSkillInfo(CurrSkillIndex, CurrItemIndex);
    // Points and level are not changed here; the request carries the cost worked out above.
    Network().T_USE_SKILL_POINT(cost, CurrSkillIndex);
}
