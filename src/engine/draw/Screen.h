#pragma once

#include "engine/base/Maths.h"

#include <cstdint>
#include <string>

struct SDL_Window;

namespace engine {

/// The window, or its stand-in without a display, and the image that everything is drawn on before it
/// is shown.
class Screen {
public:
    Screen(const std::string& title, int width, int height, bool visible);
    ~Screen();
    Screen(const Screen&) = delete;
    Screen& operator=(const Screen&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    void Resize(int width, int height);

    /// A new picture, of the window's present size.
    void Begin();
    /// Draw calls go to the image from now on.
    void Bind() const;
    void Show();
    std::string TakePng();

private:
    void OpenWindow(const std::string& title, int width, int height);
    void MakeImage();
    void DropImage();
    void FitImage();
    void Settle(); // many samples a pixel become one

    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool visible = false;
    int width = 0, height = 0; // pixels
    int samples = 0;
    uint32_t image = 0, color = 0;               // what is shown and saved
    uint32_t fine = 0, fineColor = 0, depth = 0; // what is drawn on; the same as the image without samples
};

} // namespace engine
