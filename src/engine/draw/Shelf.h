#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <unordered_map>
#include <vector>

namespace engine {

/// Small pictures that models wear, as layers of shared textures on the graphics card: equal parts that differ in
/// nothing but their picture are drawn in one call.
class Shelf {
public:
    static constexpr int LargestPicture = 128 * 128; // pixels

    struct Place {
        uint32_t texture = 0;
        int layer = 0;
    };
    /// Where a texture lies, after copying it there if need be.
    const Place& Put(uint32_t texture, int width, int height);
    /// The texture shows something else from now on. One that has ended need not be removed.
    void Remove(uint32_t texture);

private:
    static constexpr int Layers = 16;
    struct Board { // for pictures of one size
        int width, height;
        uint32_t texture;
        std::array<uint32_t, Layers> pictures; // 0 where there is room
    };
    Place Room(int width, int height, uint32_t taker);
    std::optional<Place> FreePlace(int width, int height, uint32_t taker);
    void ForgetEnded();

    std::vector<Board> boards;
    std::unordered_map<uint32_t, Place> places;
    uint32_t frame = 0; // from which pictures are copied
};

} // namespace engine
