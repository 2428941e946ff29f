#include "engine/draw/Texture.h"

#include "engine/base/Failure.h"

#include <png.h>
#include <turbojpeg.h>

namespace engine {
namespace {

constexpr int LargestSide = 8192;

struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    void Make(int64_t newWidth, int64_t newHeight) {
        if (newWidth < 1 || newHeight < 1 || newWidth > LargestSide || newHeight > LargestSide)
            throw Failure("the picture measures " + std::to_string(newWidth) + " x " + std::to_string(newHeight));
        width = int(newWidth);
        height = int(newHeight);
        pixels.resize(size_t(width) * height * 4);
    }
};

Picture ReadPng(std::string_view bytes) {
    png_image png{.version = PNG_IMAGE_VERSION};
    std::unique_ptr<png_image, decltype(&png_image_free)> end(&png, png_image_free);
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size()))
        throw Failure(png.message);
    Picture picture;
    picture.Make(png.width, png.height);
    png.format = PNG_FORMAT_RGBA;
    if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), 0, nullptr))
        throw Failure(png.message);
    return picture;
}

Picture ReadJpg(std::string_view bytes) {
    std::unique_ptr<void, decltype(&tjDestroy)> reader(tjInitDecompress(), tjDestroy);
    auto* data = reinterpret_cast<const uint8_t*>(bytes.data());
    int width = 0, height = 0, sampling = 0, colors = 0;
    if (tjDecompressHeader3(reader.get(), data, bytes.size(), &width, &height, &sampling, &colors))
        throw Failure(tjGetErrorStr2(reader.get()));
    Picture picture;
    picture.Make(width, height);
    if (tjDecompress2(reader.get(), data, bytes.size(), picture.pixels.data(), width, 0, height, TJPF_RGBA, 0))
        throw Failure(tjGetErrorStr2(reader.get()));
    return picture;
}

} // namespace

std::unique_ptr<Texture> Texture::Read(const std::string&, std::string_view bytes, AssetSource&) {
    Picture picture = bytes.starts_with("\xFF\xD8") ? ReadJpg(bytes) : ReadPng(bytes);
    return FromPixels(picture.width, picture.height, 4, picture.pixels);
}

std::unique_ptr<Texture> Texture::FromPixels(int width, int height, int channels, std::span<const uint8_t> pixels) {
    if (width < 1 || height < 1 || (channels != 1 && channels != 2 && channels != 4))
        throw Failure("a texture cannot be made so");
    auto texture = std::make_unique<Texture>();
    texture->width = width;
    texture->height = height;
    texture->channels = channels;
    texture->pixels.resize(size_t(width) * height * channels);
    texture->Update(0, 0, width, height, pixels);
    return texture;
}

Ref<Texture> Texture::Plain() {
    static constexpr uint8_t Pixel[] = {255, 255, 255, 255};
    static Texture* plain = FromPixels(1, 1, 4, Pixel).release(); // outlives every widget
    return plain;
}

void Texture::Update(int x, int y, int newWidth, int newHeight, std::span<const uint8_t> source) {
    if (x < 0 || y < 0 || newWidth < 0 || newHeight < 0 || x + newWidth > width || y + newHeight > height ||
        source.size() < size_t(newWidth) * newHeight * channels)
        throw Failure("the new pixels do not fit the texture");
    size_t rowBytes = size_t(newWidth) * channels;
    for (int row = 0; row < newHeight; ++row) {
        const uint8_t* from = &source[row * rowBytes];
        uint8_t* to = &pixels[(size_t(y + row) * width + x) * channels];
        if (channels < 4) {
            std::copy_n(from, rowBytes, to);
            continue;
        }
        for (size_t i = 0; i < rowBytes; i += 4) {
            for (int c = 0; c < 3; ++c)
                to[i + c] = uint8_t((from[i + c] * from[i + 3] + 127) / 255);
            to[i + 3] = from[i + 3];
        }
    }
    bool clean = firstChanged == endChanged;
    firstChanged = clean ? y : std::min(firstChanged, y);
    endChanged = clean ? y + newHeight : std::max(endChanged, y + newHeight);
}

} // namespace engine
