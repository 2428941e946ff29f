#pragma once

#include <cstdint>

namespace engine {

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

    uint32_t texture = 0, corners = 0, indices = 0, layout = 0;
    uint32_t renderer = 0; // which one, counted from the program's start
};

} // namespace engine
