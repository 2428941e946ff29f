#pragma once

#include "engine/Engine.h"

/// The pieces that a soul animal could wear.
class UISoulAnimalEquipGrid : public Component {
public:
    void DeselectAllItems();
};
