#pragma once

#include "engine/Engine.h"

/// A tab of a screen. The screen sets it up, which hides it, and shows one at a time.
class UIObjContents : public Component {
public:
    int32_t CurrContentsIndex = 0; // among the screen's tabs
    Ref<SceneObject> CurrContentsObj;

    void Initialize(int32_t index, const Ref<SceneObject>& go);
    virtual void InitializeContents() { reset(); }
    virtual void DeInitializeContents() { reset(); }
    virtual void Reset(int32_t /*type*/) {}

    void SetActiveContents(bool isActive) { setActive(isActive); }
    void setActive(bool isActive);
    bool IsActiveContents() const;
    void reset() { setActive(false); }
    void ResetData() {}

    static void Describe(Description&) {}
};
