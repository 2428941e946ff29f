#pragma once

#include "engine/draw/Renderer.h"

#include <png.h>

#include <cstdlib>
#include <fstream>

namespace engine {

/// The last picture, read back from its PNG, as a test looks at it.
struct Shot {
    explicit Shot(const std::string& name) {
        std::string bytes = Renderer::Present()->TakePng();
        if (const char* folder = std::getenv("SHOTS"))
            std::ofstream(std::string(folder) + "/" + name + ".png", std::ios::binary) << bytes;
        png_image png{.version = PNG_IMAGE_VERSION};
        png_image_begin_read_from_memory(&png, bytes.data(), bytes.size());
        png.format = PNG_FORMAT_RGB;
        width = int(png.width);
        height = int(png.height);
        pixels.resize(size_t(width) * height * 3);
        png_image_finish_read(&png, nullptr, pixels.data(), 0, nullptr);
    }

    /// 0xRRGGBB at a place in pixels from the bottom left.
    uint32_t At(int x, int y) const {
        const uint8_t* pixel = &pixels[(size_t(height - 1 - y) * width + x) * 3];
        return uint32_t(pixel[0]) << 16 | uint32_t(pixel[1]) << 8 | pixel[2];
    }

    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
};

} // namespace engine
