/*
 * Keeps the reasons against a shadow as bits in mShadowHideFlag and lets the model's renderers
 * cast one while no bit is set. The flag outlives a model, so InitShadowMode must run once
 * mRenderers holds a new one.
 */
#include "actors/model/CastsShadow.h"

#include "core/OptionData.h"
#include "engine/space/Visual.h"

using namespace engine;

static bool ShadowsAreWanted() {
    return OptionData::Instance().OptionSetting.GetEnableShadow();
}

void CastsShadow::InitShadowFlag() {
    mShadowHideFlag = ShadowsAreWanted() ? 0 : SHF_OPTION;
}

void CastsShadow::InitShadowMode() {
    CastShadow();
    for (const Ref<Visual>& renderer : mRenderers)
        renderer->takesShadow = false;
}

void CastsShadow::UpdateShadowCastingMode(int32_t flag, bool val) {
    const int32_t before = mShadowHideFlag;
    // With both reasons set the flag is 3; clearing SHF_DIST leaves 1, so there is still no
    // shadow.
    mShadowHideFlag = val ? before & ~flag : before | flag;
    if (mShadowHideFlag != before)
        CastShadow();
}

void CastsShadow::ResetShadowCastingMode() {
    UpdateShadowCastingMode(SHF_OPTION, ShadowsAreWanted());
}

void CastsShadow::CastShadow() const {
    for (const Ref<Visual>& renderer : mRenderers)
        if (renderer)
            renderer->castsShadow = mShadowHideFlag == 0;
}
