#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// Covers the play scene while the own character is dead: who did it, what is lost, and the ways to revive.
/// The server counts the seconds until these are allowed.
class UIDeadPopup : public Component {
public:
    Ref<Label> TitleLabel, DeadDelayTimerLabel, autoReviveTimerLabel;
    Ref<SceneObject> Obj_Timer;
    Ref<Label> timerLabel; // when it happened
    Ref<Label> ContextExpLabel, ContextExpValueLabel;
    Ref<SceneObject> Obj_Killer;
    Ref<Label> KillerLabel;
    Ref<SceneObject> ContextItemRoot;
    Ref<Label> ContextItemLabel;
    Array<Ref<Sprite>> ItemIconSpr, ItemBgIconSpr; // a slot each
    Ref<Label> normalReviveBtnLabel, expertReviveBtnLabel, perfectReviveBtnLabel;
    Ref<TouchArea> normalReviveBtnCollider, expertReviveBtnCollider, perfectReviveBtnCollider;
    Ref<Label> expertReviveAmount, perfectReviveAmount;

    void Initialize();
    void initialize() { Initialize(); }
    /// Shows it; on battle fields it hides. `cnt` seconds are left until the character may revive; 5 are the first
    /// news of a death. The list loses its empty items.
    void SetActiveDeadCommonPopup(int32_t mExperiencePenalty, int32_t outlawPoint, std::vector<ITEM_FACTOR>& loseItems,
                                  int32_t cnt);
    void Reset() { setActivate(false); }
    void reset() { Reset(); }

    void OnClick_NORMAL_REVIVE();
    void OnClick_EXPERT_REVIVE();
    void OnClick_PERFECT_REVIVE();
    void OnClick_OPEN_CHAT();
    bool Check_CanItemRevive() const { return true; }
    /// In the highest raid a revived character looks ahead.
    static void ResetCameraAngle();

    void setTitleLabel();
    void setDeadDelayLabel(int32_t cnt);
    void setContextExpLabel();
    void setContextExpValueLabel(int32_t exp);
    void setContextItemLabel();
    void setNormalReviveBtnLabel();
    void setExpertReviveBtnLabel();
    void setPerpectReviveBtnLabel();
    void setContextItemRoot(bool isActive);
    void setActivate(bool isActive);

    static void Describe(Description& d);

private:
    void Frame() override;
    void SetReviveButtons(int32_t cnt);
    void setLoseItem(std::vector<ITEM_FACTOR>& loseItems);
    void Set_Killer();

    int32_t leftTimer = -1;   // seconds, as the server said last
    float autoReviveTime = 0; // seconds until a war of tribes revives by itself
    int32_t experiencePenalty = 0;
};
