#pragma once

#include "engine/Engine.h"

class UIBuffSkillEffector;
class UISkillHotBtn;
class UIWeaponSkillList;

/// The skill bar: the four skills that the character keeps for the weapon in hand, and whether it has learned those
/// with a button of their own.
class UIInGameSkill : public Component {
public:
    Array<Ref<UISkillHotBtn>> SkillHotBtn;
    Ref<Sprite> mainWeaponIconSpr;
    std::vector<int32_t> reservationSkillList; // on each button; 0: none
    Ref<UIWeaponSkillList> WeaponSkillLists;
    Ref<Sprite> Sp_HighclassBuffSkill;
    Ref<SceneObject> Obj_HighclassBuffLock, Obj_ChargingSkillLock, Obj_BuffSkillLock;
    Array<Ref<UIBuffSkillEffector>> sprBuffBgEffect; // of the great buff, the charging skill and the buff

    void InitializeSetData();
    /// Other hot keys, another weapon or other equipment.
    void Reset();
    void ResetHotBtnBlocks();
    void OnSkillChange(int32_t) {}
    /// The skill was used: its buttons show that they cool down.
    void ACT_SKILL_UI(int32_t currActSkillIndex);
    void SetActiveBuffBgSkillEffectSpr(int32_t index);
    void resetSprBuffBgEffect(int32_t index, bool = false);
    void Refresh_HighSkillSprite();
    void setMainWeapnIconSpr();

    /// Whether the hot key holds anything but a plain attack.
    bool checkCurrSkillReservePossible(int32_t hotSkillSlotIndex) const;
    /// Asks the server to put a skill on a button, counted from 0.
    void SetRetistrationSkill(int32_t tryChangeSkillSlotIndex, int32_t tryChangeSkillIndex);
    // The lists to choose from: skills for a button, or things for the key that holds this item
    void SetActiveWeaponSkillLists(int32_t tryChangeSkillSlotIndex);
    void SetActiveItemLists(int32_t tryChangeSkillSlotIndex);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void setReserveSkillData();
    void reset(int32_t startindex);
    void setRegistrationSkill(int32_t tryChangeSkillSlotIndex, int32_t tryChangeSkillIndex);
    void ResetLocks();
    void Reset_HighclassBuffSkill();
    void Reset_BuffSkill();
    void Reset_ChargingSkill();
    bool CanOpenList() const;
};
