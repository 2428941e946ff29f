/*
 * Shows a download size in megabytes and runs a callback when the popup closes.
 */
#include "ui/menu/events/UIBundleDownloadPopup.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void UIBundleDownloadPopup::Open(int64_t bundleSize, Callback onClose) {
    // 1 << 20 is 1048576, so 5242880 bytes show as 5.
    constexpr float megabyte = 1 << 20;
    UtilitySetting::SET_LABEL_FIXCOLOR(MsgLbl, VDStringTable::Get(10387, float(bundleSize) / megabyte));
    Object().SetActive(true);
    OnClose = std::move(onClose);
}

void UIBundleDownloadPopup::Close() {
    // OnClose is emptied before its old value runs, so a callback that gets back into Close does
    // not run itself again.
    std::exchange(OnClose, {})();
    Destroy(Object());
}

DESCRIBE(UIBundleDownloadPopup, Component, MsgLbl, OnStartBtnClick);
