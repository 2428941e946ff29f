#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

#include <string>

/// The plain notice: a new text takes the place of the present one at once, then fades.
class UIPopUpCommonMsg : public engine::Component {
public:
    void SetMessage(const std::string& message);
    void SetMessage(const std::string& message, const engine::Color& colr);
    void SetMessage(const std::string& message, const engine::Color& colr, float yPosition);
};
