#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

#include <string>
#include <vector>

/// Gives members a call name.
class UIGuildSubTitleInputPopup : public UISubPopupBase {
public:
    void Init(const std::vector<std::string>& selectedList);
};
