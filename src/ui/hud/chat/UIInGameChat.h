#pragma once

#include "engine/Engine.h"

#include <string>

/// The latest lines of the chat, over the play scene.
class UIInGameChat : public Component {
public:
    /// Adds a line as it is.
    void AddTextList(const std::string& text);
};
