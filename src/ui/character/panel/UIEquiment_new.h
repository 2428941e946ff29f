#pragma once

#include "engine/Engine.h"

/// The equipment tab of the character screen.
class UIEquiment_new : public Component {
public:
    /// Shows the equipped items anew.
    void UpdateEquipmentItem();
    bool IsEnhancing() const; // it shows the page for that
};
