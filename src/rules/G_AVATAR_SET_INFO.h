#pragma once

#include "data/SStatContainer.h"

#include <vector>

class PlayerActor;

/// An item set that a character wears. Those of a player in the zone stand in a list with a place for each of his
/// equipment slots.
struct G_AVATAR_SET_INFO {
    int32_t mSetKey = 0;    // 0: the place is free
    int32_t mSetAmount = 0; // pieces worn
    int32_t mSetEffect = 0; // the special option that they give; 0 for none
    bool setInfoChange = false;
    std::vector<SStatContainer> setStatList; // as of the last Get_SetStatList

    G_AVATAR_SET_INFO() = default;
    G_AVATAR_SET_INFO(int32_t tSetKey, int32_t tSetAmount, int32_t tSetEffect);

    /// Counts anew. The set stays.
    void Initialize() { mSetAmount = mSetEffect = 0; }
    void Reset() { *this = {}; }
    void IncreaseAmount();
    void DecreaseAmount();

    /// What so many pieces of the set add; empty when it is nothing.
    const std::vector<SStatContainer>& Get_SetStatList();
    /// Finds out which special option the pieces give. With `inViewChange`, the avatar's mount changes with it.
    int32_t Get_AppliedSetEffect(PlayerActor& avatar, bool inViewChange);
};
