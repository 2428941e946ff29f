#include "ui/hud/chat/UIInGameChat.h"

#include "engine/base/Log.h"

void UIInGameChat::AddTextList(const std::string&) {
    NOT_BUILT();
}
