#pragma once

#include "core/UtilitySetting.h"
#include "engine/scene/Callback.h"

class UICommonGauge;
class UIObj;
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

    /// The first screen of the scene whose name contains this one.
    engine::Ref<UIObj> FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE sceneType,
                                                          const std::string& name) const;

    /// Closes the popup that offers a dead character its revival.
    void ClearDeadPopup();
    /// Closes the shared message box.
    void ClearPopup();
    /// Opens it with a button that confirms.
    void SetActive_OneButtonPopup(const std::string& title, const std::string& centerMsg, const std::string& bottomMsg,
                                  const engine::Callback& onConfirmCallback);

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
