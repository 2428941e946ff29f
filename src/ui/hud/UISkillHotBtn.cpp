/*
 * Runs a skill button with two uses: a click uses the skill, and a long press opens the list of
 * weapon skills for its slot. OnPressed and OnReleased set the press, and Frame advances first the
 * shade of the cool-down and then the hold. The cool-downs belong to the InGameManager and are
 * looked up afresh each time, while the Guardian's delay sits in values shared outside the button.
 */
#include "ui/hud/UISkillHotBtn.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/SKILL_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/RidingAnimals.h"
#include "rules/Skills.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "world/InGameManager.h"
#include "world/input/InputManager.h"

using namespace UtilitySetting;

DESCRIBE(UISkillHotBtn, Component, SkillDeActiveBgSpr, SkillBgSpr, SkillSpr, BoxCollider, BlockObj, OnPressed,
         OnReleased, OnClickSkillBtnAction);

namespace {

using CommonSkills::Guardian; // has a delay of its own

/// Null while the skill can be used again.
const InGameManager::G_SKILL_COOLDOWN* CoolDownOf(int32_t skill) {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play)
        return nullptr;
    const auto found = play->skillCoolIndex.find(skill);
    // The index leads from the skill to its place in the manager's list. The result points into
    // that list, so use it at once and do not keep it.
    return found == play->skillCoolIndex.end() ? nullptr : &play->skillCoolDowns[size_t(found->second)];
}

float PartLeft(const InGameManager::G_SKILL_COOLDOWN& cooling) {
    // StartTime serves as the full length: 3 left of 12 gives 0.25. A length of zero counts as run
    // out.
    return cooling.StartTime > 0 ? cooling.currentCoolTimeLeft / cooling.StartTime : 0;
}

bool WaitsForGuardian(int32_t skill) {
    return skill == Guardian && USE_HOSIN_SKILL_DELAY_T_INITIATE;
}

void Fill(const Ref<Sprite>& sprite, float amount) {
    if (sprite)
        sprite->SetFillAmount(amount);
}

} // namespace

void UISkillHotBtn::Initialize(int32_t index, int32_t skillIndex) {
    // Both numbers must be set before the calls below, which read currSkillIndex for the block and
    // the shade.
    currSkillIndex = skillIndex;
    currSkillSlotIndex = index;
    reset();
    setSkillSpr(0, skillIndex);
}

void UISkillHotBtn::Reset() {
    SET_ACTIVE_GAMEOBJECT(false, SkillSpr);
    reset();
}

void UISkillHotBtn::reset() {
    isPressed = activatePressedEffect = false;
    delayT = 1;
    delayDeltaT = 0;
    actCurrSkillSlotIndex = -1;
    setSkillBgSprFillAmount(1);
    setDeActiveSkillBgSpr(false);
    setEnableBoxCollider(false);
    SetBlockObj();
}

void UISkillHotBtn::setSkillSpr(int32_t, int32_t skillIndex) {
    // Skill numbers start at 1. An empty slot loses its icon and takes no touches.
    const bool any = skillIndex >= 1;
    if (any)
        SET_SPRITE(SkillSpr, SkillIcon(skillIndex));
    else
        setSkillBgSprFillAmount(0);
    SET_ACTIVE_GAMEOBJECT(any, SkillSpr);
    setEnableBoxCollider(any);
    setDeActiveSkillBgSpr(any && (USE_HOSIN_SKILL_DELAY_T_INITIATE || CoolDownOf(skillIndex)));
}

void UISkillHotBtn::SetActiveSkillActEffect() {
    isPressed = false;
    setSkillBgSprFillAmount(1);
    setDeActiveSkillBgSpr(true);
    actCurrSkillSlotIndex = -1;
}

void UISkillHotBtn::setDeActiveSkillBgSpr(bool isActive) {
    const auto* cooling = CoolDownOf(currSkillIndex);
    // A skill with neither delay nor cool-down starts with a full shade, which CoolDown then
    // drains.
    float left = 1;
    if (isActive && currSkillIndex == Guardian)
        left = HOSIN_UI_AMOUNT;
    else if (isActive && cooling)
        left = PartLeft(*cooling);
    Fill(SkillDeActiveBgSpr, left);
    deActiveSkillEffect = isActive;
    SET_ACTIVE_GAMEOBJECT(isActive, SkillDeActiveBgSpr);
}

void UISkillHotBtn::setSkillBgSprFillAmount(float t) {
    Fill(SkillBgSpr, t);
}

void UISkillHotBtn::setEnableBoxCollider(bool isActive) {
    SET_ENABLE_BOXCOLLIDER(isActive, BoxCollider);
}

void UISkillHotBtn::SetBlockObj() {
    SET_ACTIVE_GAMEOBJECT(currSkillIndex >= 1 && IsBlocked(), BlockObj);
}

bool UISkillHotBtn::IsBlocked() const {
    // Blocked are skills too wild for a rider, and equipment skills that the character does not
    // have at the moment.
    return (IsRidingAnimal() && IsTooWildForRiders(currSkillIndex)) ||
           (Check_EquipmentSkill(currSkillIndex) && !HasEquipmentSkill(currSkillIndex));
}

void UISkillHotBtn::OnPressed() {
    isPressed = true;
    setSkillBgSprFillAmount(0);
}

void UISkillHotBtn::OnReleased() {
    // Has to happen before the click is handled, since OnClickSkillBtnAction ignores a button that
    // still counts as pressed.
    isPressed = false;
    setSkillBgSprFillAmount(0);
}

void UISkillHotBtn::Frame() {
    if (currSkillIndex < 1)
        return Fill(SkillDeActiveBgSpr, 1);
    const float seconds = engine::FrameTime() * GLOBAL_DELTA_T;
    // A cool-down may begin some time after the click, so each frame looks for one until the shade
    // is on.
    if (!deActiveSkillEffect && CoolDownOf(currSkillIndex)) // an art's begins when it has succeeded or failed
        setDeActiveSkillBgSpr(true);
    // While the finger is down the shade stands still; a skill with a cool-down catches up
    // afterwards, as its part is read from the manager.
    if (deActiveSkillEffect && !isPressed && SkillDeActiveBgSpr)
        CoolDown(seconds);
    Hold(seconds);
}

void UISkillHotBtn::CoolDown(float seconds) {
    const auto* cooling = CoolDownOf(currSkillIndex);
    // The order matters: the Guardian follows its shared delay, other skills follow the manager,
    // and what is left has no time of its own.
    if (WaitsForGuardian(currSkillIndex))
        return Fill(SkillDeActiveBgSpr, HOSIN_UI_AMOUNT);
    if (currSkillIndex != Guardian && cooling)
        return Fill(SkillDeActiveBgSpr, PartLeft(*cooling));
    // A skill without a cool-down looks for a second as if it had one.
    if (currSkillIndex != Guardian)
        Fill(SkillDeActiveBgSpr, SkillDeActiveBgSpr->FillAmount() - seconds);
    // The Guardian gets here once its delay is over, so its shade goes at once, however much of it
    // is filled.
    if (currSkillIndex == Guardian || SkillDeActiveBgSpr->FillAmount() <= 0)
        setDeActiveSkillBgSpr(false);
}

void UISkillHotBtn::Hold(float seconds) {
    if (!isPressed) {
        delayDeltaT = 0;
        activatePressedEffect = false;
        return setSkillBgSprFillAmount(0);
    }
    if (!SkillBgSpr)
        return;
    // A hold has two stages. First delayT must pass with nothing to see, so that a short tap shows
    // no ring; then the ring fills in one more second. At a time scale of 1 the list opens after
    // about two seconds.
    if (!activatePressedEffect) {
        delayDeltaT += seconds;
        activatePressedEffect = delayDeltaT >= delayT;
        return;
    }
    setSkillBgSprFillAmount(SkillBgSpr->FillAmount() + seconds);
    if (SkillBgSpr->FillAmount() < 1)
        return;
    delayDeltaT = 0;
    // Ends the hold before the list opens, or the next frame would begin another one.
    isPressed = activatePressedEffect = false;
    engine::UseUpPress(BoxCollider ? BoxCollider->Object() : Object()); // its release uses no skill
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UISkillBtns)
        hud->UISkillBtns->SetActiveWeaponSkillLists(currSkillSlotIndex);
}

void UISkillHotBtn::OnClickSkillBtnAction() {
    if (isPressed)
        return;
    S01_GLOBAL_OBJECT& global = Global();
    PlayPressSound();
    if (CoolDownOf(currSkillIndex) || WaitsForGuardian(currSkillIndex))
        return global.SHOW_MESSAGE_1(10743);
    if (currSkillIndex == Guardian) {
        Fill(SkillDeActiveBgSpr, 1);
        // The shared amount is set along with the sprite, because later frames copy the shade from
        // it.
        HOSIN_UI_AMOUNT = 1;
    }
    actCurrSkillSlotIndex = currSkillSlotIndex;
    if (const Ref<InputManager> commands = InputManager::Instance())
        commands->ACT_SKILL(currSkillIndex);
}
