#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

/// Life, mana, level and buffs of the own character.
class UIInGameCharacterInfo : public Component {
public:
    Ref<Sprite> USTribeSymbol; // the guild's mark, or the tribe's
    // Each value has two bars: one shows it at once, and the other follows.
    Ref<ProgressBar> UPHp, UPRuntimeHp, UPMp, UPRuntimeMp;
    Ref<Label> LBHp, LBMp, LBCharLevel, LBCharName;
    Array<Ref<Sprite>> buffSkillIConSpr;
    Array<Ref<Label>> buffOptionLabel;
    Array<Ref<SceneObject>> Obj_Buff; // the icons' frames

    /// The buffs that are shown, in the order of their icons: those for a fixed term first, by skill, then the kinds
    /// that run out.
    std::vector<int32_t> buffFixedTermLists, buffSkillLists;

    void InitializeSetData();
    /// deltaHp is the new value, and currentHp the one before it, which the bars show first.
    void SetHP(int32_t currentHp, int32_t maxHp, int32_t deltaHp);
    void SetMP(int32_t currentMp, int32_t maxMp, int32_t deltaMp);
    void SetCharacterLevel(int32_t Level);
    void SetCharacterName(const std::string& name);
    void SetTribeSymbol();
    /// Life, mana and level as they are now.
    void UpdateCharacterInfo();
    void UpdateCharacterBuffInfo();
    /// Tells in a line what a kind of buff does, and for how long.
    void setBuffLabelDesc(int32_t cnt, int32_t index, int32_t deltaT, bool isActive);

    static void Describe(Description& d);

private:
    void Frame() override;

    /// How far one of the two bars still has to go.
    struct Gap {
        float left = 0;
        bool recovers = false, isHurt = false;

        void Open(ProgressBar& front, ProgressBar& trailing, float before, float now);
        void Close(ProgressBar& front, ProgressBar& trailing, float time);
    };
    Gap deltaH, deltaM;

    void HideBuffs();
    void ShowBuffs();
    void ShowBuff(int slot, const std::string& icon);
    void Blink(Sprite& icon);
    int32_t SecondsLeft(int32_t kind) const;
    bool isFade = false; // blinking icons come back
};
