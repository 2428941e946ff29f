/*
 * Runs one text or mark through a cycle: a SetActive method chooses its look, Start places it over
 * the owner and marks it as in use, and reset hides and frees it. Damage and experience end with
 * FinishAnimation, which waits for the clip; experience can end sooner, when Frame has used up its
 * opacity. A mark starts no routine and ends when its motion calls Reset. Initialize has to run
 * first, as it reads the clip names and the opacity.
 */
#include "actors/world/HudObject.h"

#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/Fights.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

constexpr int32_t FirstMark = 3;
constexpr float StepsASecond = 30; // rising and fading quicken by steps, whatever the pace of the frames

struct DamageLook {
    Color colour;
    int32_t motion;
    float rise;
};
constexpr DamageLook PlainHit{{1, 1, 1}, 0, 0.3f}, CriticalHit{{1, 0.76862746f, 0.14901961f}, 1, 0.4f},
    HitTaken{{0.59607846f, 0.011764706f, 0}, 2, 0.2f};

} // namespace

DESCRIBE(HudObject, Component, dmgLabel, battleEffectSprs, HudAnimation, labelCol, Reset);

void HudObject::Initialize() {
    reset();
    // Kept apart, because damage overwrites labelCol and experience counts its opacity down.
    mostOpacity = labelCol.a;
    if (HudAnimation)
        AnimationName = HudAnimation->Names();
}

void HudObject::reset() {
    isActive = false;
    state = -1;
    actionType = NoAction;
    moveUpSpeed = 15;
    fadeOutSpeed = 0.3f;
    fadeOutDelta_T = 0;
    Object().SetPosition({0, 0, 0});
    // Undoes the scale of 5 that a mark sets.
    Object().SetScale(1);
    setActivate(false);
}

void HudObject::setActivate(bool on) {
    Object().SetActive(on);
}

void HudObject::Start(Action action, const Ref<SceneObject>& owner, float rise, int32_t motion) {
    actionType = action;
    isActive = true;
    moveUpDelta_T = fadeOutDelta_T = 0;
    curAnimationIndex = motion;
    const Vec3 place = Get2DUIPos(owner->WorldPosition());
    Object().SetWorldPosition({place.x, place.y + rise, 0});
    setActivate(true);
}

void HudObject::SetActiveHudAction(int32_t dmg, const Ref<SceneObject>& ownerTransform, int32_t type,
                                   int32_t isCritical) {
    if (dmg == 0)
        return;
    const bool dealt = type == 1, plain = isCritical == 1 || isCritical == 5;
    // A type other than 1 counts as damage taken, so isCritical matters only for damage dealt:
    // there kind 5 gives PlainHit and kind 2 CriticalHit.
    const DamageLook& look = !dealt ? HitTaken : plain ? PlainHit : CriticalHit;
    if (dealt || type == 0) {
        labelCol = look.colour;
        SET_LABEL(dmgLabel, Format("{0}", dmg), labelCol);
        curAnimationIndex = look.motion;
    }
    Start(Damage, ownerTransform, look.rise, curAnimationIndex);
    Run(FinishAnimation());
}

void HudObject::SetActiveHudExpAction(int32_t exp, const Ref<SceneObject>& ownerTransform) {
    state = 1;
    labelCol.a = mostOpacity;                                  // the last text has used it up
    constexpr int32_t gained = 10001_text, lost = 990477_text; // the first has a plus sign of its own
    SET_LABEL_FIXCOLOR(dmgLabel, VDStringTable::Get(exp < 0 ? lost : gained, exp));
    Start(Experience, ownerTransform, RandomFloat(0.05f, 0.1f), 0);
    Run(FinishAnimation());
}

void HudObject::SetActiveBattleEffectAction(int32_t type, const Ref<SceneObject>& ownerTransform) {
    const int32_t mark = type - FirstMark;
    // Checked before anything changes: type 3 gives index 0, and a type without a sprite leaves
    // the object as it was.
    if (mark < 0 || mark >= battleEffectSprs.Length() || !battleEffectSprs[mark])
        return;
    for (const Ref<Sprite>& other : battleEffectSprs)
        SET_ACTIVE_GAMEOBJECT(other == battleEffectSprs[mark], other);
    state = 0;
    Object().SetScale(initializedScale);
    Start(BattleEffect, ownerTransform, 0, 0);
}

Routine HudObject::FinishAnimation() {
    // Without a clip for this index there is no wait, and the object is reset at once.
    if (HudAnimation && curAnimationIndex < int32_t(AnimationName.size())) {
        const std::string name = AnimationName[curAnimationIndex];
        HudAnimation->Play(name);
        co_await Seconds(HudAnimation->Length(name));
        HudAnimation->Stop();
    }
    reset();
}

void HudObject::Frame() {
    if (actionType != Experience || !isActive)
        return;
    const float time = FrameTime() * GLOBAL_DELTA_T, steps = time * StepsASecond;
    // The speed itself grows. With GLOBAL_DELTA_T at 1 and a frame of 1/30 second, steps is 1, and
    // the text rises by 0.5, then 1, then 1.5.
    moveUpDelta_T += time * moveUpSpeed;
    Object().SetPosition(Object().Position() + Vec3(0, moveUpDelta_T * steps, 0));
    if (state != 1)
        return;
    fadeOutDelta_T += time * fadeOutSpeed;
    // With the same numbers the opacity loses 0.01, then 0.02, and so on; from 1 it falls below 0
    // in the 14th frame.
    labelCol.a -= fadeOutDelta_T * steps;
    if (labelCol.a <= 0)
        reset();
}
