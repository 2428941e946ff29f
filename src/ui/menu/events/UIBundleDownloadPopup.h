#pragma once

#include "engine/Engine.h"
#include "engine/scene/Callback.h"

/// Tells how much must be downloaded and waits until the player starts it.
class UIBundleDownloadPopup : public Component {
public:
    void Open(int64_t bundleSize, Callback onClose); // in bytes
    void Close();
    void OnStartBtnClick() { Close(); }

    static void Describe(Description& d);

private:
    Ref<Label> MsgLbl;
    Callback OnClose;
};
