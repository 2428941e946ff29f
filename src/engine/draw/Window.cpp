#include "engine/draw/Window.h"

#include "engine/ui/Input.h"

#include <SDL.h>

namespace engine {
namespace {

std::string ownClipboard;

bool HasDisplay() {
    return SDL_WasInit(SDL_INIT_VIDEO);
}

} // namespace

std::string Clipboard() {
    if (!HasDisplay())
        return ownClipboard;
    char* text = SDL_GetClipboardText();
    std::string copied = text ? text : "";
    SDL_free(text);
    return copied;
}

void SetClipboard(std::string_view text) {
    ownClipboard = text;
    if (HasDisplay())
        SDL_SetClipboardText(ownClipboard.c_str());
}

void SetCursor(bool visible, bool locked) {
    if (!HasDisplay())
        return;
    SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
    SDL_SetRelativeMouseMode(locked ? SDL_TRUE : SDL_FALSE);
}

} // namespace engine
