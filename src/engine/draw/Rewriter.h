#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <unordered_map>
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

    /// The number, 0 for none yet, stands for another buffer afterwards, which is bound as that kind.
    void Write(uint32_t kind, uint32_t& buffer, const void* data, size_t bytes);
    /// Waits until the card is at most two pictures behind.
    void EndPicture();
    /// Another context has taken over.
    void Forget();

private:
    static constexpr int Behind = 2;
    struct Resting {
        uint32_t buffer;
        size_t room;
        int since; // the picture in which it was drawn from last
    };
    std::vector<Resting> resting;
    std::unordered_map<uint32_t, size_t> rooms; // of all buffers, since the driver is slow to tell
    std::array<void*, Behind> ends{};           // of the latest pictures, to wait for
    int picture = 0;
};

} // namespace engine
