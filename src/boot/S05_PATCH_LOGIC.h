#pragma once

#include "engine/Engine.h"

class UIPopupOK;

/// The second scene: asks where the game servers are and has the content fetched. What goes wrong ends in a
/// message whose button starts again.
class S05_PATCH_LOGIC : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void Started() override;
    Routine Patch();
    void OnBundleDownloadComplete(int32_t ret);
    void LoadData();

    void SetActiveErrorPopUp(int32_t resultIndex);
    void ReStart();
    void OpenMarket();

    Ref<UIPopupOK> MsgPopUp;
};
