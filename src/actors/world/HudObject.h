#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

/// A number or a mark that shows over somebody for a moment: damage, experience, what a hit did. It stays where it
/// began, and is free again when its motion has ended.
class HudObject : public Component {
public:
    bool isActive = false; // in use

    void Initialize(); // once
    /// Type is 0 for damage that the own character takes, 1 for what it deals; isCritical is the kind of hit, of
    /// which 1 and 5 are plain ones.
    void SetActiveHudAction(int32_t dmg, const Ref<SceneObject>& ownerTransform, int32_t type, int32_t isCritical);
    void SetActiveHudExpAction(int32_t exp, const Ref<SceneObject>& ownerTransform);
    /// Type 3, 4 or 5 is the first mark, the second or the third.
    void SetActiveBattleEffectAction(int32_t type, const Ref<SceneObject>& ownerTransform);
    void Reset() { reset(); } // for the motion of a mark, which ends it

    Ref<Label> dmgLabel;
    Array<Ref<Sprite>> battleEffectSprs;
    Ref<ClipPlayer> HudAnimation; // damage has one for a plain hit, a critical one, and a hit taken
    Color labelCol;               // of damage; for experience its opacity says how long the text may stay

    static void Describe(Description& d);

private:
    enum Action : int32_t { NoAction = -1, Damage = 0, Experience = 3, BattleEffect = 4 };

    void Frame() override;
    void reset();
    void setActivate(bool on);
    void Start(Action action, const Ref<SceneObject>& owner, float rise, int32_t motion);
    Routine FinishAnimation();

    std::vector<std::string> AnimationName;
    int32_t curAnimationIndex = 0;
    Action actionType = NoAction;
    int32_t state = -1; // 1 while experience fades
    Vec3 initializedScale{5, 5, 5};
    float moveUpSpeed = 15, moveUpDelta_T = 0;
    float fadeOutSpeed = 0.3f, fadeOutDelta_T = 0;
    float mostOpacity = 1; // of labelCol, as the template has it
};
