#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

/// What one member may do for the guild.
class UIGuildAuthorityPlayerPopup : public Component {
public:
    void Init(const std::string& nickName, const std::vector<int32_t>& authorityList);
};
