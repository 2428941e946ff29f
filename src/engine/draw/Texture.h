#pragma once

#include "engine/content/Asset.h"
#include "engine/draw/OnCard.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

template <class T> class Background;

/// A picture that widgets and models wear. It reaches the graphics card when it is first drawn, so it
/// can be loaded and measured without one. A large one is unpacked beside the frames: what wears it shows from the
/// moment on when that is done.
class Texture : public Asset {
public:
    static constexpr std::string_view Endings = ".png .jpg";
    static std::unique_ptr<Texture> Read(const std::string& name, std::string_view bytes, AssetSource& home);
    /// From pixels, red, green, blue and opacity a byte each. One byte a pixel means white of that opacity, two mean
    /// how much of it is white, and all of the opacity: the rest is black.
    static std::unique_ptr<Texture> FromPixels(int width, int height, int channels, std::span<const uint8_t> pixels);
    /// With nothing to see, to be filled by Update.
    static std::unique_ptr<Texture> Blank(int width, int height, int channels);

    /// A white picture, for flat colours.
    static Ref<Texture> Plain();

    int Width() const { return width; }
    int Height() const { return height; }

    /// Replaces a rectangle of the picture; glyph pages grow this way.
    void Update(int x, int y, int width, int height, std::span<const uint8_t> pixels);

private:
    friend class Renderer;
    /// Whether its pixels are there; with `wait`, they are.
    bool Unpacked(bool wait);
    void Unpack();
    /// The graphics card has the pixels now. Should it lose them, its file is unpacked again.
    void OnlyOnCard();

    std::shared_ptr<const std::string> packed; // its file; none once it was changed, or when it was made from pixels
    std::shared_ptr<Background<std::vector<uint8_t>>> unpacking; // none once its pixels are there
    int width = 0, height = 0, channels = 4;
    std::vector<uint8_t> pixels;          // colours already multiplied by their opacity
    int firstChanged = 0, endChanged = 0; // rows that the graphics card has not seen yet
    bool shrinks = false;                 // has smaller copies of itself for far models
    OnCard card;
};

} // namespace engine
