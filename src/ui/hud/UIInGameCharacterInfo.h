#pragma once

#include "engine/Engine.h"

/// Life, mana, level and buffs of the own character.
class UIInGameCharacterInfo : public Component {
public:
    void InitializeSetData();
    void UpdateCharacterBuffInfo();
    void UpdateCharacterInfo();
    /// The bar shrinks to the last value, which it had before it changed by so much.
    void SetHP(int32_t currentHp, int32_t maxHp, int32_t deltaHp);
    void SetMP(int32_t currentMp, int32_t maxMp, int32_t deltaMp);
    void SetTribeSymbol();
};
