#include "ui/hud/chat/UIInGameChat.h"

#include "engine/base/Log.h"

void UIInGameChat::AddTextList(const std::string&) {
    NOT_BUILT();
}

void UIInGameChat::Initialize(bool) {
    NOT_BUILT();
}

void UIInGameChat::OnClickEmotionClose() {
    NOT_BUILT();
}

void UIInGameChat::OnChatWisper(const std::string&) {
    NOT_BUILT();
}
