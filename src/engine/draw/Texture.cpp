/*
 * Turns PNG and JPEG files or raw bytes into pixels whose colours are multiplied by opacity. Read
 * takes the size from the header, keeps a copy of the file and unpacks small pictures at once,
 * large ones on a worker. Unpacked collects the worker's result, and starts the work anew if
 * OnlyOnCard has dropped the pixels. Update changes the pixels in memory and widens the range of
 * rows still to be sent to the card.
 */
#include "engine/draw/Texture.h"

#include "engine/base/Background.h"
#include "engine/base/Failure.h"
#include "engine/base/Log.h"

#include <png.h>
#include <turbojpeg.h>

namespace engine {
namespace {

constexpr int LargestSide = 8192;
constexpr int LargestAtOnce = 256 * 256; // pixels that are unpacked in hardly a millisecond

struct Size {
    int width = 0, height = 0;

    Size(int64_t width, int64_t height) : width(int(width)), height(int(height)) {
        // Tests the 64-bit parameters, not the narrowed members: a width of 2^32 + 1 would
        // otherwise pass as 1.
        if (width < 1 || height < 1 || width > LargestSide || height > LargestSide)
            throw Failure("the picture measures " + std::to_string(width) + " x " + std::to_string(height));
    }
    size_t Pixels() const { return size_t(width) * height; }
};

// Rounds to the nearest: 101 at opacity 128 gives (12928 + 127) / 255 = 51. Both pointers may be
// the same, since each colour is read before it is written and opacity comes last.
void Multiply(uint8_t* to, const uint8_t* from) {
    for (int c = 0; c < 3; ++c)
        to[c] = uint8_t((from[c] * from[3] + 127) / 255);
    to[3] = from[3];
}

class Png {
public:
    explicit Png(std::string_view bytes) {
        if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size()))
            throw Failure(png.message);
    }
    ~Png() { png_image_free(&png); }
    Png(const Png&) = delete;

    // The method hides the type of the same name within the class, hence the word struct.
    struct Size Size() const {
        return {png.width, png.height};
    }
    // The caller provides four bytes a pixel. The row stride of 0 means rows without gaps.
    void Unpack(std::vector<uint8_t>& pixels) {
        png.format = PNG_FORMAT_RGBA;
        if (!png_image_finish_read(&png, nullptr, pixels.data(), 0, nullptr))
            throw Failure(png.message);
    }

private:
    png_image png{.version = PNG_IMAGE_VERSION};
};

class Jpg {
public:
    // Keeps only a view, so the file's bytes must outlive this object. The reader has its
    // initializer below and thus exists before the header is read.
    explicit Jpg(std::string_view bytes) : bytes(bytes) {
        int sampling = 0, colors = 0;
        Check(tjDecompressHeader3(reader.get(), Data(), bytes.size(), &width, &height, &sampling, &colors));
    }

    struct Size Size() const {
        return {width, height};
    }
    void Unpack(std::vector<uint8_t>& pixels) {
        Check(tjDecompress2(reader.get(), Data(), bytes.size(), pixels.data(), width, 0, height, TJPF_RGBA, 0));
    }

private:
    const uint8_t* Data() const { return reinterpret_cast<const uint8_t*>(bytes.data()); }
    void Check(int problem) const {
        if (problem)
            throw Failure(tjGetErrorStr2(reader.get()));
    }

    std::string_view bytes;
    std::unique_ptr<void, decltype(&tjDestroy)> reader{tjInitDecompress(), tjDestroy};
    int width = 0, height = 0;
};

/// Its colours come multiplied by their opacity.
template <class Kind> std::vector<uint8_t> Unpack(std::string_view bytes) {
    Kind picture(bytes);
    // Size throws on measures out of range before any room is taken; the largest picture needs
    // 8192 x 8192 x 4 bytes.
    std::vector<uint8_t> pixels(picture.Size().Pixels() * 4);
    picture.Unpack(pixels);
    for (size_t i = 0; i < pixels.size(); i += 4)
        Multiply(&pixels[i], &pixels[i]);
    return pixels;
}

bool IsJpg(std::string_view bytes) {
    // The two bytes that open every JPEG file. Everything else goes to the PNG reader, which fails
    // on what it does not know.
    return bytes.starts_with("\xFF\xD8");
}

std::vector<uint8_t> PixelsOf(std::string_view bytes) {
    return IsJpg(bytes) ? Unpack<Jpg>(bytes) : Unpack<Png>(bytes);
}

} // namespace

std::unique_ptr<Texture> Texture::Read(const std::string&, std::string_view bytes, AssetSource&) {
    const Size size = IsJpg(bytes) ? Jpg(bytes).Size() : Png(bytes).Size();
    auto texture = std::make_unique<Texture>();
    texture->width = size.width;
    texture->height = size.height;
    // Copied, because the worker and later unpacking need the file after this call.
    texture->packed = std::make_shared<const std::string>(bytes);
    if (size.Pixels() <= LargestAtOnce)
        texture->pixels = PixelsOf(bytes);
    else
        texture->Unpack();
    return texture;
}

void Texture::Unpack() {
    // The worker shares the file and does not touch the texture, which may therefore end before
    // the work does.
    unpacking = OnWorker([packed = packed] { return PixelsOf(*packed); });
}

void Texture::OnlyOnCard() {
    if (packed)
        pixels = std::vector<uint8_t>(); // "= {}" would keep the room
}

bool Texture::Unpacked(bool wait) {
    // Pixels are empty only while packed is set: textures made from pixels keep theirs, and Update
    // fetches them before it drops the file.
    if (!unpacking && pixels.empty())
        Unpack();
    if (!unpacking)
        return true;
    if (!wait && !unpacking->Done())
        return false;
    const auto done = std::exchange(unpacking, nullptr);
    // A file that fails leaves zeroed pixels of the right size. As they are not empty, the next
    // call does not try again.
    if (!Guard(AssetName(), [&] { pixels = done->Take(); }))
        pixels.resize(size_t(width) * height * channels); // nothing to see
    return true;
}

std::unique_ptr<Texture> Texture::Blank(int width, int height, int channels) {
    if (width < 1 || height < 1 || (channels != 1 && channels != 2 && channels != 4))
        throw Failure("a texture cannot be made so");
    auto texture = std::make_unique<Texture>();
    texture->width = width;
    texture->height = height;
    texture->channels = channels;
    texture->pixels.resize(size_t(width) * height * channels);
    return texture;
}

std::unique_ptr<Texture> Texture::FromPixels(int width, int height, int channels, std::span<const uint8_t> pixels) {
    auto texture = Blank(width, height, channels);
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
    // Has to come before packed is dropped, which is the only source of missing pixels. A worker
    // still busy would also overwrite the change later.
    Unpacked(true);
    packed = nullptr; // it is another picture now
    size_t rowBytes = size_t(newWidth) * channels;
    for (int row = 0; row < newHeight; ++row) {
        const uint8_t* from = &source[row * rowBytes];
        uint8_t* to = &pixels[(size_t(y + row) * width + x) * channels];
        // One and two channels are stored as given; only four-channel colours are multiplied.
        if (channels < 4) {
            std::copy_n(from, rowBytes, to);
            continue;
        }
        for (size_t i = 0; i < rowBytes; i += 4)
            Multiply(to + i, from + i);
    }
    // Equal ends mean that no rows are waiting. Otherwise the range grows to hold both: rows 10 to
    // 20 and then 40 to 50 become 10 to 50.
    bool clean = firstChanged == endChanged;
    firstChanged = clean ? y : std::min(firstChanged, y);
    endChanged = clean ? y + newHeight : std::max(endChanged, y + newHeight);
}

} // namespace engine
