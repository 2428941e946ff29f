#pragma once

#include <array>
#include <cstdint>
#include <string>

namespace engine {

/// What shaders are told from outside. A shader without the one or the other ignores it.
enum class Told {
    ToPicture, // from the thing's own space to the picture
    ToWorld,   // from the thing's own space to the world
    First,     // the part's place among the matrices that the shader sees
    Each,      // how many of them each of several equal parts has
    Fade,      // opacity of everything
    ClipRows,  // two rows a clip region: where a point lies in it, -1 to 1
    ClipEdges, // how steeply each region ends
    Tint,
    Eye,
    Sun, // the way to it
    SunLight,
    Sky,
    Fog,
    FogRange,
    ToShadow,    // from the world to the shadow map, 0 to 1
    ShadowGrain, // the size of its pixels, in the world and on the map
    ToDistance,  // from depths to distances: scale, shift, and whether distances shrink with perspective
    Softness,
    Time,  // in seconds, for what moves by itself
    Sight, // where leaves dissolve: a place, and the way from there
    Count
};

/// The texture slots of the shadow map, of the picture's depths and of light maps; pictures have slot 0.
constexpr int ShadowSlot = 1, DepthSlot = 2, LightMapSlot = 3;
/// Loose parts in one call may wear so many pictures.
constexpr int FirstLooseSlot = 4, LoosePictures = 8;

/// A program on the graphics card.
class Shader {
public:
    /// `switches` are names that the source asks for with #ifdef, each with a line break behind it.
    Shader(const char* source, const std::string& switches);
    ~Shader();
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    void Use() const;
    int Place(Told what) const { return places[size_t(what)]; }

private:
    uint32_t program = 0;
    std::array<int, size_t(Told::Count)> places{};
};

extern const char* const QuadSource;
extern const char* const MeshSource;
extern const char* const SkySource;
extern const char* const SmoothSource;

} // namespace engine
