#pragma once

#include "engine/Engine.h"
#include "engine/scene/Callback.h"

#include <string>

/// Tells what using an item will do, with a button that does it.
class UIChar_UseDescription : public Component {
public:
    Ref<Label> titleLabel, descriptionLabel, buttonLabel;
    Ref<Button> button;

    void SetUseDescription(const std::string& title, const std::string& description, const Callback& act,
                           const std::string& buttonText);
    void OnClickClose();

    static void Describe(Description& d);
};
