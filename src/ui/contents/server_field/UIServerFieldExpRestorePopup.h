#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// Offers to give back experience that was lost in the fields that all servers share. Nothing says yet what was lost:
/// the rows stay as the template has them.
class UIServerFieldExpRestorePopup : public UISubPopupBase {
public:
    Ref<ScrollView> m_Scrollview;
    Ref<WrappingRows> m_WrapContent;
    Ref<SceneObject> m_objItem; // the first row, and the pattern of the others
    int32_t m_nTotalCount = 5;

    void Init();
    void OnClickedCloseBtn() { Close(); }

    static void Describe(Description& d);

private:
    void InitScrollView();
};
