#pragma once

#include "engine/Engine.h"
#include "engine/ui/Tween.h"

/// A line that tells how a value has changed: it slides into place, stays for a moment, rises and fades. Event
/// UI_Enhance_Create says that it makes room for the next.
class UIEnhanceMsg : public Component {
public:
    Ref<Label> LbText;
    Ref<Sprite> USBG;
    Array<Ref<engine::TweenAlpha>> TweenA = Array<Ref<engine::TweenAlpha>>(2);
    Ref<engine::TweenPosition> TweenP;

    void SetMsg(int32_t value, int32_t prevalue, int32_t afftervalue);

    static void Describe(Description& d);

private:
    void MovePosition();
    void Destroy();
};
