/*
 * Draws one hot key and turns a tap on it into a request to the server. The manager fills the slot
 * through SetSkillHotKeyData and arms it through SetReadyRegistrationHotSkill. A tap then asks
 * that manager, by way of the character panel, which skill is on offer. The tap leaves the slot's
 * own picture alone; it changes when the manager fills the slot again.
 */
#include "ui/contents/skills/UIQuickSlot.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/Skills.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/contents/skills/UIQuickSlotManager.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIQuickSlot, Component, QuickSlotSkillIconSpr, QuickSlotSkillSelectSpr, OnClickSelectSkillQuickSlot);

namespace {

/// -1 for none.
int32_t OfferedSkill() {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    const Ref<UISkill> skills = window ? window->skillContents : nullptr;
    return skills && skills->QuickSlotManager ? skills->QuickSlotManager->CurrReadyRegistrationSkillIndex : -1;
}

} // namespace

void UIQuickSlot::Initialize() {
    Reset();
    SET_ACTIVE_GAMEOBJECT(false, QuickSlotSkillIconSpr);
    SET_ACTIVE_GAMEOBJECT(false, QuickSlotSkillSelectSpr);
}

void UIQuickSlot::SetSkillHotKeyData(int32_t hotkeyIndex, int32_t skillIndex, const Ref<Atlas>& atlas) {
    currSkillHotkeySlotIndex = hotkeyIndex;
    setSkillIconSpr(skillIndex, atlas);
}

void UIQuickSlot::setSkillIconSpr(int32_t skillIndex, const Ref<Atlas>& atlas) {
    // Any number below 1 counts as an empty key, so 0 gives the plus.
    const std::string picture = skillIndex < 1 ? "UI_BTN_PLUS_42X42" : SkillIcon(skillIndex);
    if (atlas)
        SET_SPRITE(QuickSlotSkillIconSpr, atlas, picture);
    else
        SET_SPRITE(QuickSlotSkillIconSpr, picture);
    SET_ACTIVE_GAMEOBJECT(true, QuickSlotSkillIconSpr);
}

void UIQuickSlot::SetReadyRegistrationHotSkill(bool isRegistration) {
    isRegistrationReady = isRegistration;
    SET_ACTIVE_GAMEOBJECT(true, QuickSlotSkillSelectSpr);
}

void UIQuickSlot::OnClickSelectSkillQuickSlot() {
    using CommonSkills::Guardian; // has one key at most
    // Reset clears the flag, so a tap does nothing until a skill is offered.
    if (!isRegistrationReady)
        return;
    const int32_t skill = OfferedSkill();
    // If Guardian already lies on a key, the player gets a message and nothing is sent.
    if (skill == Guardian && IsContainHotkeySkillInfo(Guardian))
        return Global().SHOW_MESSAGE_2(100339_text, Colours::Red);
    setRegistrationSkill(currSkillHotkeySlotIndex, skill);
}

void UIQuickSlot::setRegistrationSkill(int32_t currRegistrationSlotIndex, int32_t currRegistrationSkillIndex) {
    // The request counts keys from 1: slot 0 goes out as 1, slot 3 as 4.
    Network().T_SET_SKILL_HOTKEY(currRegistrationSlotIndex + 1, currRegistrationSkillIndex);
}
