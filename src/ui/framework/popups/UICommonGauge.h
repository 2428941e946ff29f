#pragma once

#include "engine/scene/Component.h"

#include <string>

/// A bar that counts down, with a title.
class UICommonGauge : public engine::Component {
public:
    void SetActive(bool active, float delay, const std::string& title);
};
