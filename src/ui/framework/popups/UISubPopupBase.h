#pragma once

#include "engine/Engine.h"
#include "ui/framework/CloseType.h"

/// A small popup that a screen opens over itself, and that closes when the own character dies. Classes that
/// override Shown and Hidden call these.
class UISubPopupBase : public Component {
public:
    CloseType eCloseType = CloseType::DESTROY;

    void Init(CloseType closeType) { eCloseType = closeType; }
    void OnDeadPopup() { Close(); }
    void Close();

    static void Describe(Description& d);

protected:
    void Shown() override;
    void Hidden() override;
};
