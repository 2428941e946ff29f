#pragma once

#include "engine/Engine.h"

#include <vector>

namespace engine {
class Visual;
}

/// An actor whose model casts a shadow, as long as there is no reason against it.
class CastsShadow {
public:
    static constexpr int32_t SHF_OPTION = 1, SHF_DIST = 2; // reasons: the player's options, the distance
    void UpdateShadowCastingMode(int32_t flag, bool val);  // val says that the reason in flag is gone
    void ResetShadowCastingMode();                         // asks the options again

protected:
    void InitShadowFlag(); // of somebody new, who is near
    void InitShadowMode(); // of a new model

    std::vector<Ref<engine::Visual>> mRenderers; // of the model

private:
    void CastShadow() const;

    int32_t mShadowHideFlag = 0;
};
