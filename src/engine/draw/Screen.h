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
    bool Visible() const { return visible; }
    bool Minimised() const;
    void Resize(int width, int height);
    /// There is another context, which knows nothing yet.
    void BeginAnew();

    /// A new picture, of the window's present size.
    void Begin();
    /// Draw calls go to the image from now on.
    void Bind() const;
    /// The image so far becomes a texture, and draw calls go to a fresh one before the same depths.
    uint32_t Turn();
    /// Draw calls go to the image without its depths, which are a texture meanwhile; until Bind.
    uint32_t OpenDepth();
    void Show();
    std::string TakePng();

private:
    void OpenWindow(const std::string& title, int width, int height);
    void MakeImage();
    void DropImage();
    void FitImage();

    SDL_Window* window = nullptr;
    void* context = nullptr;
    bool visible = false;
    int width = 0, height = 0;                     // pixels
    uint32_t frames[2] = {0, 0}, open[2] = {0, 0}; // with the depths, and without
    uint32_t colors[2] = {0, 0}, depth = 0;
    int now = 0; // the image that is drawn on
};

} // namespace engine
