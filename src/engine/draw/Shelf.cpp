/*
 * Copies pictures into layers of array textures, one size to a board. Put looks up the picture in
 * places and, for a new one, gets a layer from Room and copies the pixels on the card. A layer's
 * entry in pictures and the picture's entry in places belong together, so Remove and ForgetEnded
 * clear both.
 */
#include "engine/draw/Shelf.h"

#include <algorithm>
#include <bit>
#include <epoxy/gl.h>

namespace engine {

const Shelf::Place& Shelf::Put(uint32_t texture, int width, int height) {
    // A new entry starts with texture 0, which marks it as not copied yet.
    Place& place = places[texture];
    if (place.texture)
        return place;
    place = Room(width, height, texture);
    if (!frame)
        glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glBindTexture(GL_TEXTURE_2D_ARRAY, place.texture);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, place.layer, 0, 0, width, height);
    glGenerateMipmap(GL_TEXTURE_2D_ARRAY);
    // Left attached, a picture deleted later would keep its memory.
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, 0, 0);
    return place;
}

std::optional<Shelf::Place> Shelf::FreePlace(int width, int height, uint32_t taker) {
    for (Board& board : boards) {
        const auto free = std::ranges::find(board.pictures, 0u);
        // Sizes must match exactly, as all layers of an array texture share one.
        if (board.width != width || board.height != height || free == board.pictures.end())
            continue;
        *free = taker;
        return Place{board.texture, int(free - board.pictures.begin())};
    }
    return {};
}

void Shelf::ForgetEnded() {
    const auto hasEnded = [](uint32_t picture) { return !glIsTexture(picture); };
    std::erase_if(places, [&](const auto& place) { return hasEnded(place.first); });
    for (Board& board : boards)
        std::ranges::replace_if(board.pictures, hasEnded, 0u);
}

Shelf::Place Shelf::Room(int width, int height, uint32_t taker) {
    if (const std::optional<Place> free = FreePlace(width, height, taker))
        return *free;
    // Asks the driver about every known picture, so it waits until no board has room.
    ForgetEnded();
    if (const std::optional<Place> free = FreePlace(width, height, taker))
        return *free;
    uint32_t texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    // Counts the mipmaps down to a single pixel: 128 x 64 gives 8, for 128, 64, 32, 16, 8, 4, 2
    // and 1.
    const int sizes = std::bit_width(uint32_t(std::max(width, height)));
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, sizes, GL_RGBA8, width, height, Layers);
    boards.push_back({width, height, texture, {taker}});
    return {texture, 0};
}

void Shelf::Remove(uint32_t texture) {
    if (places.erase(texture))
        for (Board& board : boards)
            std::ranges::replace(board.pictures, texture, 0u);
}

} // namespace engine
