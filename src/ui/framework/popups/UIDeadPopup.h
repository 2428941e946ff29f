#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// Covers the play scene while the own character is dead, and offers the ways to revive.
class UIDeadPopup : public Component {
public:
    void Initialize();
    /// Shows it. `cnt` seconds are left until the character may revive; the list loses its empty items.
    void SetActiveDeadCommonPopup(int32_t mExperiencePenalty, int32_t outlawPoint, std::vector<ITEM_FACTOR>& loseItems,
                                  int32_t cnt);
};
