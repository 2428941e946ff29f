#pragma once

#include "engine/Engine.h"

#include <string>

class UIChat;

/// The latest lines of the chat, over the play scene.
class UIInGameChat : public Component {
public:
    Ref<SceneObject> EmotionRoot; // the row of emotions
    Ref<UIChat> uiChat;           // the whole chat, in a window of its own

    void Initialize(bool isPass);
    void OnClickEmotionClose();
    /// Opens the window to whisper to this player.
    void OnChatWisper(const std::string& name);
    /// Adds a line as it is.
    void AddTextList(const std::string& text);
};
