/*
 * Fills the slots with the hot keys of the current weapon and runs the choice of a key for a
 * skill. SetRegistrationCurrSkill stores the skill on offer, arms the slots and shows the object;
 * a tapped slot reads the offer back. OnClickClose withdraws the offer, disarms the slots, hides
 * the object and broadcasts the closing. Initialize has to come first, since it sizes the list
 * that setQuickSlotSkills runs over.
 */
#include "ui/contents/skills/UIQuickSlotManager.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIQuickSlotManager, Component, QuickSlots, TitleLabel, SubTitleLabel, defaultAtlas, OnClickClose);

void UIQuickSlotManager::Initialize() {
    loadAtlas();
    initialize();
}

void UIQuickSlotManager::loadAtlas() {
    skillAtlas = AssetLoad::GetAtlasPrefab("SkillIcon");
}

void UIQuickSlotManager::initialize() {
    constexpr Color Pale{132 / 255.f, 159 / 255.f, 178 / 255.f};
    if (QuickSlots.Length() == 0)
        return;
    // setQuickSlotSkills takes a slot for each entry of this list, so the two must have the same
    // length.
    reservationSkillList.resize(size_t(QuickSlots.Length()));
    for (const Ref<UIQuickSlot>& slot : QuickSlots)
        slot->Initialize();
    SET_LABEL(TitleLabel, VDStringTable::Get(100348));
    SET_LABEL(SubTitleLabel, VDStringTable::Get(100349), Pale);
    setQuickSlotSkills();
}

void UIQuickSlotManager::Reset() {
    setQuickSlotSkills();
    OnClickClose();
}

void UIQuickSlotManager::setQuickSlotSkills() {
    constexpr int32_t Keys = 4; // of each weapon
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The keys of the weapons lie in one row, four apiece: weapon 2 starts at 4, weapon 3 at 8,
    // any other at 0.
    const int32_t first = own.mWeapon == 2 || own.mWeapon == 3 ? Keys * (own.mWeapon - 1) : 0;
    for (int32_t i = 0; i < int32_t(reservationSkillList.size()); ++i) {
        int32_t& shown = reservationSkillList[size_t(i)];
        const int32_t skill = i < Keys ? own.mSkillHotkeyInfo[first + i] : 0;
        // What belongs on no key is not there for the player.
        shown = checkCurrSkillReservePossible(skill) ? skill : 0;
        QuickSlots[i]->SetSkillHotKeyData(i, shown, shown != 0 ? skillAtlas : defaultAtlas);
    }
}

bool UIQuickSlotManager::checkCurrSkillReservePossible(int32_t currSkillIndex) {
    return IsCurrSkillTypeAttack(currSkillIndex);
}

void UIQuickSlotManager::SetRegistrationCurrSkill(int32_t skillIndex) {
    CurrReadyRegistrationSkillIndex = skillIndex;
    for (const Ref<UIQuickSlot>& slot : QuickSlots)
        slot->SetReadyRegistrationHotSkill(true);
    SetActiveSkillQuickSlot(true);
}

void UIQuickSlotManager::SetActiveSkillQuickSlot(bool isActive) {
    Object().SetActive(isActive);
}

void UIQuickSlotManager::OnClickClose() {
    CurrReadyRegistrationSkillIndex = -1;
    for (const Ref<UIQuickSlot>& slot : QuickSlots)
        slot->Reset();
    SetActiveSkillQuickSlot(false);
    // Must follow the hiding: UISkill answers through SetSkillInfo, which closes a manager that is
    // still active, and the two would call each other without end.
    BroadCastMessenger::Broadcast(BCMsgID::UI_SKILL_QUICKSLOT_CLOSE);
}
