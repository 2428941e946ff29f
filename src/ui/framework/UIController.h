#pragma once

#include "engine/scene/Component.h"

/// The root of a scene's screens and popups, one a scene; missing where there are no screens.
class UIController : public engine::Component {
public:
    static engine::Ref<UIController> Instance();

    /// The cover that takes every touch while a reply is outstanding. Never counted: one hide ends any number of shows.
    void SetActiveServerLoadingSequence(bool isActive);

    /// Closes the popup that offers a dead character its revival.
    void ClearDeadPopup();

private:
    void Created() override;
};
