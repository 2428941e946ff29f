#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

enum class ConsumeItemType : int32_t { PET = 1, ANIMAL = 2 };

/// Lets a pet or soul animal take in others and grow.
class UIConsumePetAndAnimalPopup : public UISubPopupBase {
public:
    void Init(ConsumeItemType type);
};
