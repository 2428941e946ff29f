#pragma once

#include "engine/Engine.h"

/// Tells about an egg, so far the same of all.
class UISoulAnimalInfo : public Component {
public:
    Ref<Label> _soulAnimalEggNameVLabel;
    Array<Ref<Label>> _soulAnimalEggInfoLabel, _soulAnimalEggInfoValueLabel;

    void Initialize() { initialize(); }
    void initialize();
    void SetData() { Show(true); }
    void OnClickExit() { reset(); }
    void OnClick_HatchingReady() {}
    void reset() { Show(false); }

    static void Describe(Description& d);

private:
    void Show(bool on);
};
