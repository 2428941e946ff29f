#pragma once

#include "engine/Engine.h"

/// A small popup that a screen opens over itself, and that closes when the own character dies. Classes that
/// override Shown and Hidden call these.
class UISubPopupBase : public Component {
public:
    enum class CloseType : int32_t { DESTROY, DEACTIVE };
    CloseType eCloseType = CloseType::DESTROY;

    void Init(CloseType closeType) { eCloseType = closeType; }
    void OnDeadPopup() { Close(); }
    void Close();

    static void Describe(Description& d);

protected:
    void Shown() override;
    void Hidden() override;
};
