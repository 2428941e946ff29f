#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

#include <array>

/// Leads a newcomer in five pages to the settings of automatic combat, which it opens one after the other.
class UIAutoCombatTutorialPopup : public UISubPopupBase {
public:
    static constexpr const char* DoneSave = "AutoCombatTutoial"; // stored: 1 once it was done or declined

    int32_t Step = 0;
    Ref<SceneObject> StepObj; // above the pages
    std::array<Ref<SceneObject>, 5> StepObjs;

    void Init();
    /// After the last page it is done.
    void SetTutorialStep(int32_t step);
    void SetNextStep();
    void TutorialComplete();

    static void Describe(Description& d);

private:
    void OpenWhatIsNext();
};
