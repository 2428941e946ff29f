#pragma once

#include "engine/scene/Component.h"

class UICommonGauge;
class UIPopUpCommonIconMsg;
class UIPopUpCommonMsg;
class UIPopUpCommonMsg2;
class UIPopUpCommonMsg3;

/// The root of a scene's screens and popups, one a scene; missing where there are no screens.
class UIController : public engine::Component {
public:
    static engine::Ref<UIController> Instance();

    /// The cover that takes every touch while a reply is outstanding. Never counted: one hide ends any number of shows.
    void SetActiveServerLoadingSequence(bool isActive);

    /// Closes the popup that offers a dead character its revival.
    void ClearDeadPopup();
    /// Closes the shared message box.
    void ClearPopup();

    // Notices

    engine::Ref<UIPopUpCommonMsg> PopUpCommonMsg;
    engine::Ref<UIPopUpCommonMsg2> PopUpCommonMsg2;
    engine::Ref<UIPopUpCommonMsg3> PopUpCommonMsg3;
    engine::Ref<UIPopUpCommonMsg2> PopUpCommonMsg4; // the low one
    engine::Ref<UIPopUpCommonIconMsg> PopUpCommonIconMsg;
    engine::Ref<UICommonGauge> commonGauge;
    /// Makes the notice with a picture, which is there only once it is needed.
    void LoadCommonIconMsgPopup();

private:
    void Created() override;
};
