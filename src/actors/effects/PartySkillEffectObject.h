#pragma once

#include "engine/Engine.h"

/// The marks of a skill for a whole party: they stay while the player who began it keeps its stance. The play scene
/// adds this to each of them.
class PartySkillEffectObject : public Component {
public:
    enum Kind : int32_t {
        Stance = 0, // to the party
        Begun = 1,
        BegunToo = 2,
        StanceOfOthers = 5, // to everybody else
    };
    bool mValidState = false;
    int32_t mSortValue_1 = 0, mSortValue_2 = 0; // Kind, and which of its marks
    int32_t mMasterObjectSort = 0, mMasterObjectServerIndex = 0, mMasterObjectUniqueNumber = 0; // who began it

    void Set(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex, int32_t tMasterObjectSort,
             int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber);
    /// Clears mValidState when the mark has no reason any more.
    void Logic(float tTime);
    void DestroySelf();
    /// The place of the player who began it; -1 when he is gone.
    int32_t GetMasterClientIndex() const;

    static void Describe(Description& d);

private:
    bool HasReason() const;
};
