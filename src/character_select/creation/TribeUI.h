#pragma once

#include "engine/Engine.h"

/// A tribe's button, with the marks of the chosen one and of those that are closed.
class TribeUI : public Component {
public:
    void Initialize() { Reset(); }
    void Reset();
    void OnTribeSelect(bool isActive, bool isLimit);

    static void Describe(Description& d);

private:
    Ref<Sprite> bgTribeSpr, bgColorEffectSpr;
    Ref<Button> TribeIconSpr;
    Ref<SceneObject> Obj_SelectTribe;
    Ref<Sprite> LimitCreateIcon;
};
