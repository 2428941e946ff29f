/*
 * Runs the skill buttons: it copies the hotkeys of the weapon in hand into reservationSkillList,
 * hands them to the buttons and starts the effect on those that a used skill concerns. The list
 * must be sized and filled by setReserveSkillData before reset reads it. A new choice of skill
 * goes to the server and does not change the buttons here. Locks and flashes of the three special
 * skills are handled apart from the hotkeys.
 */
#include "ui/hud/UIInGameSkill.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIBuffSkillEffector.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UISkillHotBtn.h"
#include "ui/hud/UIWeaponSkillList.h"

using namespace UtilitySetting;

DESCRIBE(UIInGameSkill, Component, SkillHotBtn, mainWeaponIconSpr, WeaponSkillLists, Sp_HighclassBuffSkill,
         Obj_HighclassBuffLock, Obj_ChargingSkillLock, Obj_BuffSkillLock, sprBuffBgEffect);

namespace {

using CommonSkills::Guardian;
// The values are indices into sprBuffBgEffect, so their order has to match the order of that
// array.
enum Flash : int32_t { HighBuffFlash, ChargingFlash, BuffFlash };

struct SkillKind {
    int32_t type = -1, kind = -1;

    explicit SkillKind(int32_t skill) { Data().GET_TYPE_INFO_WITH_SKILL_DATA(skill, type, kind); }
    bool operator==(const SkillKind&) const = default;
    bool IsGreatBlow() const { return kind == 4 || kind == 5; } // these cool down together
};

bool CoolsDownWith(int32_t skill, int32_t used) {
    const SkillKind own(skill), other(used);
    // If the used skill is of kind 4 or 5, every skill of either kind cools down, whatever its
    // type: a 4 also stops a 5. Otherwise type and kind must both agree, or it must be the same
    // skill.
    return other.IsGreatBlow() ? own.IsGreatBlow() : own == other || skill == used;
}

} // namespace

void UIInGameSkill::Shown() {
    // Refreshed before listening, because messages sent while the component was hidden did not
    // reach it.
    Refresh_HighSkillSprite();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_EQUIPMENT_JEWEL_CHANGE, this,
                                    &UIInGameSkill::Refresh_HighSkillSprite);
}

void UIInGameSkill::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIInGameSkill::InitializeSetData() {
    if (WeaponSkillLists)
        WeaponSkillLists->Initialize();
    setReserveSkillData();
    reset(0);
    ResetLocks();
}

void UIInGameSkill::Reset() {
    setReserveSkillData();
    ResetLocks();
    reset(0);
    if (WeaponSkillLists)
        WeaponSkillLists->Reset();
}

void UIInGameSkill::setReserveSkillData() {
    // Resizing keeps the entries already there and adds zeros, which ACT_SKILL_UI treats as empty
    // buttons.
    reservationSkillList.resize(size_t(SkillHotBtn.Length()));
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Each weapon has four hotkeys in a row: weapon 1 uses 0 to 3, weapon 2 uses 4 to 7 and weapon
    // 3 uses 8 to 11. Outside 1 to 3 nothing is read and the list keeps its entries.
    const int32_t first = 4 * (own.mWeapon - 1);
    if (own.mWeapon < 1 || own.mWeapon > 3)
        return;
    // A plain attack leaves its button as it was.
    for (int32_t button = 0; button < std::min(4, SkillHotBtn.Length()); ++button)
        if (checkCurrSkillReservePossible(first + button))
            reservationSkillList[size_t(button)] = own.mSkillHotkeyInfo[first + button];
}

bool UIInGameSkill::checkCurrSkillReservePossible(int32_t hotSkillSlotIndex) const {
    return IsPossibleToReservationHotSKill(GET_CURRENT_AVATAR().mSkillHotkeyInfo[hotSkillSlotIndex]);
}

void UIInGameSkill::reset(int32_t startindex) {
    const int32_t count = SkillHotBtn.Length();
    // The index wraps round the buttons while Initialize gets the unwrapped number: with four
    // buttons and a start of 2, k runs from 2 to 5 and reaches buttons 2, 3, 0 and 1. Without
    // buttons the loop does not run, so there is no division by zero.
    for (int32_t k = startindex; k < startindex + count; ++k)
        if (const Ref<UISkillHotBtn>& button = SkillHotBtn[k % count])
            button->Initialize(k, reservationSkillList[size_t(k % count)]);
}

void UIInGameSkill::ResetHotBtnBlocks() {
    for (const Ref<UISkillHotBtn>& button : SkillHotBtn)
        if (button)
            button->SetBlockObj();
}

void UIInGameSkill::ResetLocks() {
    Reset_HighclassBuffSkill();
    Reset_BuffSkill();
    Reset_ChargingSkill();
}

void UIInGameSkill::Reset_HighclassBuffSkill() {
    // The lock is shown as long as the character lacks the skill; the flash is switched off either
    // way.
    SET_ACTIVE_GAMEOBJECT(!HasHighBuffSkill(), Obj_HighclassBuffLock);
    resetSprBuffBgEffect(HighBuffFlash);
}

void UIInGameSkill::Reset_BuffSkill() {
    SET_ACTIVE_GAMEOBJECT(!HasBuffSkill(), Obj_BuffSkillLock);
    resetSprBuffBgEffect(BuffFlash);
}

void UIInGameSkill::Reset_ChargingSkill() {
    SET_ACTIVE_GAMEOBJECT(!HasChargingSkill(), Obj_ChargingSkillLock);
    resetSprBuffBgEffect(ChargingFlash);
}

void UIInGameSkill::SetActiveBuffBgSkillEffectSpr(int32_t index) {
    if (index >= 0 && index < sprBuffBgEffect.Length() && sprBuffBgEffect[index])
        sprBuffBgEffect[index]->Initialze(true);
}

// The second argument has no effect; an index without an effect object is ignored.
void UIInGameSkill::resetSprBuffBgEffect(int32_t index, bool) {
    if (index >= 0 && index < sprBuffBgEffect.Length() && sprBuffBgEffect[index])
        sprBuffBgEffect[index]->Initialze(false);
}

void UIInGameSkill::Refresh_HighSkillSprite() {
    SET_SPRITE(Sp_HighclassBuffSkill, GET_SKILL_2DSPR_NAME(411));
}

void UIInGameSkill::setMainWeapnIconSpr() {
    SET_SPRITE(mainWeaponIconSpr, "UI_Icon_normal_attack");
}

void UIInGameSkill::ACT_SKILL_UI(int32_t currActSkillIndex) {
    // The shorter length counts, since the list may not have been sized yet.
    for (int32_t i = 0; i < std::min(SkillHotBtn.Length(), int32_t(reservationSkillList.size())); ++i) {
        const Ref<UISkillHotBtn>& button = SkillHotBtn[i];
        const int32_t skill = reservationSkillList[size_t(i)];
        if (!button || skill < 1)
            continue;
        // Here the loop goes on, so several buttons can cool down from one use.
        if (currActSkillIndex != Guardian && CoolsDownWith(skill, currActSkillIndex))
            button->SetActiveSkillActEffect();
        // Of several, only the one that was touched.
        if (currActSkillIndex == Guardian && skill == Guardian && button->actCurrSkillSlotIndex != -1)
            return button->SetActiveSkillActEffect();
    }
}

void UIInGameSkill::SetRetistrationSkill(int32_t tryChangeSkillSlotIndex, int32_t tryChangeSkillIndex) {
    // Slots count from 0 here and from 1 in the request, so the first button is sent as 1.
    if (IsPossibleToReservationHotSKill(tryChangeSkillIndex))
        setRegistrationSkill(tryChangeSkillSlotIndex + 1, tryChangeSkillIndex);
    else
        Global().SHOW_MESSAGE_2(100410, Colours::Red);
}

void UIInGameSkill::setRegistrationSkill(int32_t tryChangeSkillSlotIndex, int32_t tryChangeSkillIndex) {
    Network().T_SET_SKILL_HOTKEY(tryChangeSkillSlotIndex, tryChangeSkillIndex);
}

// More than a test: on success it has closed the minimap menus and reset the list, so the caller
// should go on to open it. A list that is already open is refused with a message.
bool UIInGameSkill::CanOpenList() const {
    if (!WeaponSkillLists)
        return false;
    if (WeaponSkillLists->IsActiveState()) {
        Global().SHOW_MESSAGE_2(100374, Colours::Red);
        return false;
    }
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->CloseAllMinimapMenu();
    WeaponSkillLists->Reset();
    return true;
}

void UIInGameSkill::SetActiveWeaponSkillLists(int32_t tryChangeSkillSlotIndex) {
    if (CanOpenList())
        WeaponSkillLists->SetActivate(tryChangeSkillSlotIndex, true);
}

void UIInGameSkill::SetActiveItemLists(int32_t tryChangeSkillSlotIndex) {
    if (CanOpenList())
        WeaponSkillLists->SetActivateforItem(tryChangeSkillSlotIndex, true);
}
