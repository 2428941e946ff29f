#pragma once

#include "engine/Engine.h"

/// The guide for newcomers.
class UIGuide : public Component {
public:
    void Init();
    void CheckTutorial();
    void ResetGuide();
    void OnClickClose_GuideMenu();
};
