#pragma once

#include <cstddef>
#include <cstdint>

namespace engine {

/// A buffer of the graphics card, under its number there. The driver is slow to tell how large it is.
struct CardBuffer {
    uint32_t number = 0; // 0 for none yet
    size_t room = 0;     // in bytes
};

/// What a picture or a shape has on the graphics card, under the card's own numbers. It goes with its
/// owner; when the renderer closes first, it counts as not there and is sent anew to the next one.
class OnCard {
public:
    OnCard() = default;
    OnCard(const OnCard&) = delete;
    OnCard& operator=(const OnCard&) = delete;
    ~OnCard();

private:
    friend class Renderer;
    bool Missing() const;
    void Make(bool isTexture);

    uint32_t texture = 0, layout = 0;
    CardBuffer corners, indices;
    uint32_t renderer = 0; // which one, counted from the program's start
};

} // namespace engine
