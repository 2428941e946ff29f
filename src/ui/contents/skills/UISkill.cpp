/*
 * Runs the skill page: it opens tabs, keeps the chosen skill and its row, and switches between the
 * skill's details and the hot keys. Opening a tab rebuilds currActivateSkillIndexs, hands its size
 * to the scroll view and chooses the first row. Rows, details and hot keys report back by
 * broadcast, and the page listens only between Shown and Hidden. Closing the hot keys leads back
 * to SetSkillInfo through OnCloseClikSlot, so the order of storing, closing and showing matters in
 * the methods below.
 */
#include "ui/contents/skills/UISkill.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/panel/UIWeaponPreset.h"
#include "ui/contents/skills/UIQuickSlotManager.h"
#include "ui/contents/skills/UISkillInfo.h"
#include "ui/contents/skills/UISkillScrollView.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISkill, UIObjContents, SelectMenuSpr, MenuLabel, QuickSlotManager, SkillScrollView, UiSkillInfoSet,
         WeaponPreset, SkillPointLabel, OnClick_COMMON_Skill, OnClick_ATTACK_Skill, OnClick_BUFF_Skill,
         OnClick_SPECIAL_SKILL);

// Life

void UISkill::InitializeContents() {
    initialize();
    UIObjContents::InitializeContents();
}

void UISkill::initialize() {
    constexpr int32_t SpecialSkills = 322; // contents
    constexpr int32_t captions[] = {100165_text, 994206_text, 100166_text};
    // The fourth tab shows only while its contents are active. The sprite's parent is switched, as
    // that is the button itself.
    if (SelectMenuSpr.Length() > SPECIAL_SKILL)
        SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(SpecialSkills),
                              SelectMenuSpr[SPECIAL_SKILL]->Object().Parent());
    // There are captions for three tabs, so a fourth label keeps the text it has.
    for (int32_t tab = 0; tab < std::min(MenuLabel.Length(), int32_t(std::size(captions))); ++tab)
        SET_LABEL(MenuLabel[tab], VDStringTable::Get(captions[tab]));
    setSkillPointLabel();
    currActivateSkillIndexs.clear();
    if (QuickSlotManager)
        QuickSlotManager->Initialize();
    if (WeaponPreset)
        WeaponPreset->Initialize();
    currActiveStep = -1;
    SET_ACTIVE_GAMEOBJECT(false, QuickSlotManager);
    SET_ACTIVE_GAMEOBJECT(false, UiSkillInfoSet);
}

void UISkill::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_CLICK_SKILL_INFO, this, &UISkill::SetSkillInfo);
    BroadCastMessenger::AddListener(BCMsgID::UI_SET_REGISTRAT_SKILL, this, &UISkill::SetRegistrationCurrSkill);
    BroadCastMessenger::AddListener(BCMsgID::UI_UPDATE_SKILL_LIST, this, &UISkill::UpdateSkillInfoList);
    BroadCastMessenger::AddListener(BCMsgID::UI_SKILL_QUICKSLOT_CLOSE, this, &UISkill::OnCloseClikSlot);
    BroadCastMessenger::AddListener(BCMsgID::UI_SKILL_POINT_CHANGE, this, &UISkill::TakePoints);
}

void UISkill::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UISkill::Reset(int32_t) {
    SET_ACTIVE_GAMEOBJECT(false, QuickSlotManager);
    SET_ACTIVE_GAMEOBJECT(false, UiSkillInfoSet);
    if (WeaponPreset) // it may be another weapon by now
        WeaponPreset->SelectWeaponPresetData(0);
    // With -1 no tab counts as open. Otherwise changeStep would return early if the common tab was
    // the last one, and its list would stay as it was.
    currActiveStep = -1;
    changeStep(COMMON_SKILL);
    setSkillPointLabel();
}

// Tabs

void UISkill::changeStep(int32_t nextStep) {
    // A tap on the open tab leaves list, order and chosen skill untouched.
    if (currActiveStep == nextStep)
        return PressSilently();
    currActiveStep = nextStep;
    doActive(nextStep);
}

void UISkill::doActive(int32_t step) {
    // A step outside 1 to 3 gets the list of the common tab.
    const int32_t kind = step >= ATTACK_SKILL && step <= SPECIAL_SKILL ? step : COMMON_SKILL;
    PlayPressSound();
    // Has to run before the scroll view is set up, which is told the number of skills found here.
    setCurrActivateSkillSetIndexs(kind);
    if (SkillScrollView)
        SkillScrollView->Initialize(kind, int32_t(currActivateSkillIndexs.size()));
    MarkTab(step);
    if (!currActivateSkillIndexs.empty())
        return SetSkillInfo(currActivateSkillIndexs.front(), 0);
    // An empty tab, such as the special one without a fitting skill, has nothing to choose, so
    // both side panels go.
    SET_ACTIVE_GAMEOBJECT(false, QuickSlotManager);
    SET_ACTIVE_GAMEOBJECT(false, UiSkillInfoSet);
}

void UISkill::MarkTab(int32_t step) {
    for (int32_t tab = 0; tab < SelectMenuSpr.Length(); ++tab)
        if (const Ref<Button> button = SelectMenuSpr[tab]->Object().Parent()->Get<Button>())
            button->SetNormalSprite(tab == step ? "UI_IMG_TAP_BG_ON" : "UI_IMG_TAP_BG_OFF");
    DressTabs({}, MenuLabel, step);
}

int32_t UISkill::GetSkillDataIndex(int32_t currSkillIndex) const {
    const bool exists = currSkillIndex >= 0 && currSkillIndex < int32_t(currActivateSkillIndexs.size());
    return exists ? currActivateSkillIndexs[size_t(currSkillIndex)] : -1;
}

// The chosen skill

void UISkill::SetSkillInfo(int32_t currSelectSkillIndex, int32_t currSelectItemIndex) {
    // Also covers the closing of the hot keys before anything was chosen, when the stored skill is
    // still 0.
    if (currSelectSkillIndex < 1)
        return;
    // Stored before the hot keys may be closed below, because OnCloseClikSlot reads both fields to
    // choose the skill again. Stored later, the former skill would come back.
    currRegistSkillIndex = currSelectSkillIndex;
    currRegistItemIndex = currSelectItemIndex;
    if (SkillScrollView)
        SkillScrollView->OnCurrSelectItem(currSelectItemIndex);
    if (QuickSlotManager && QuickSlotManager->Object().Active()) // for another skill
        return QuickSlotManager->OnClickClose();                 // which then shows this one
    if (!UiSkillInfoSet)
        return;
    UiSkillInfoSet->SetSkillInfoData(currSelectSkillIndex);
    UiSkillInfoSet->SetActiveSkillInfo(true);
}

void UISkill::SetRegistrationCurrSkill(int32_t currSelectSkillIndex, int32_t currSelectItemIndex) {
    if (currSelectSkillIndex < 1)
        return;
    if (QuickSlotManager)
        QuickSlotManager->Reset(); // chooses the former skill again, so it comes first
    // The hot keys are closed by now, so this call goes through to the details and shows them.
    // They are hidden right after, and the hot keys take their place.
    SetSkillInfo(currSelectSkillIndex, currSelectItemIndex);
    SET_ACTIVE_GAMEOBJECT(false, UiSkillInfoSet);
    if (QuickSlotManager)
        QuickSlotManager->SetRegistrationCurrSkill(currSelectSkillIndex);
}

void UISkill::UpdateSkillInfoList() {
    Global().PLAY_UI_EFFECT_SOUND(286);
    if (SkillScrollView)
        SkillScrollView->Reset();
    // Reads the keys anew and closes the window; the broadcast of that chooses the stored skill
    // again.
    if (QuickSlotManager)
        QuickSlotManager->Reset();
    if (UiSkillInfoSet)
        UiSkillInfoSet->Reset();
    setSkillPointLabel();
}

void UISkill::OnCloseClikSlot() {
    if (SkillScrollView)
        SkillScrollView->Reset();
    SetSkillInfo(currRegistSkillIndex, currRegistItemIndex);
}

/// What can be learned depends on them.
void UISkill::TakePoints() {
    // Unlike UpdateSkillInfoList, this leaves the hot keys alone, so a choice of a key that is
    // under way goes on.
    setSkillPointLabel();
    if (SkillScrollView)
        SkillScrollView->ListView.Refresh();
    if (UiSkillInfoSet)
        UiSkillInfoSet->Reset();
}

void UISkill::setSkillPointLabel() {
    SET_LABEL(SkillPointLabel, Format("{0:n0}", GET_CURRENT_AVATAR().mSkillPoint));
}
