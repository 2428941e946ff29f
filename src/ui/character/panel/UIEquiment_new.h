#pragma once

#include "engine/scene/Component.h"

/// The equipment tab of the character screen.
class UIEquiment_new : public engine::Component {
public:
    /// Shows the equipped items anew.
    void UpdateEquipmentItem();
};
