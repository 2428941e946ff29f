#pragma once

#include "engine/draw/OnCard.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

/// Gives new contents to buffers from which the graphics card may still draw. A driver would take new memory for them
/// every time, which costs far more than to fill it; here they trade places with buffers that the card is done with.
class Rewriter {
public:
    Rewriter() = default;
    ~Rewriter();
    Rewriter(const Rewriter&) = delete;
    Rewriter& operator=(const Rewriter&) = delete;

    /// Makes it another buffer, which is bound as that kind.
    void Write(uint32_t kind, CardBuffer& buffer, const void* data, size_t bytes);
    /// Waits until the card is at most two pictures behind.
    void EndPicture();
    /// Another context has taken over.
    void Forget();

private:
    static constexpr int Behind = 2;
    struct Resting {
        CardBuffer buffer;
        int since; // the picture in which it was drawn from last
    };
    std::vector<Resting> resting;
    std::array<void*, Behind> ends{}; // of the latest pictures, to wait for
    int picture = 0;
};

} // namespace engine
