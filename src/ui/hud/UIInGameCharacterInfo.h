#pragma once

#include "engine/Engine.h"

/// Life, mana, level and buffs of the own character.
class UIInGameCharacterInfo : public Component {
public:
    void InitializeSetData();
    void UpdateCharacterBuffInfo();
    void SetTribeSymbol();
};
