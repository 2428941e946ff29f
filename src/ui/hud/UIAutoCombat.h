#pragma once

#include "engine/Engine.h"

/// The button for automatic combat: a tap switches it on and off, or makes an outlaw peaceful again. Held, it offers
/// the peaceful to become outlaws.
class UIAutoCombat : public Component {
public:
    float ChangeCaoModeTime = 1;
    Ref<Tween> TRAutoCombat; // turns while it is on
    Ref<Sprite> Sp_Mode, Sp_AutoArrow;
    Ref<SceneObject> Obj_Cao; // the offer

    void SetMode();
    void Init() { SetMode(); }

    void OnPressAutoCombat();
    void OnReleaseAutoCombat();
    void OnClickCao();
    void OnClickManual();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Frame() override;
    void Wear(const char* arrow, float arrowScale, const char* mode);

    double PressStartTime = 0;
    bool isPressButton = false;
};
