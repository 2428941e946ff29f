#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Shader.h"
#include "engine/draw/ShadowMap.h"

#include <array>
#include <climits>
#include <optional>
#include <unordered_map>

namespace engine {

constexpr int MostClips = 4;
constexpr size_t MostBones = 256;

/// Which renderer is present, counted from the program's start; 0 while there is none.
extern uint32_t presentRenderer;

/// What a renderer keeps. Views are gathered first and drawn as a whole, in the order that their kinds
/// of things need.
struct Renderer::State {
    /// One call of DrawQuads, kept until its view is drawn.
    struct Flat {
        uint32_t layout, texture; // on the card
        int first, count;
        Mat4 world;
        float alpha;
        int firstClip, clips;
    };

    /// One call of DrawMesh.
    struct Part {
        uint32_t layout, texture; // on the card
        int corners;
        Mat4 world;
        uint32_t lightMap = 0; // on the card
        int firstBone = -1;    // none: a stiff part
        Surface surface;
        Vec3 middle{0}; // of a ball around it
        float radius = 0, distance = 0;
        int over = 0; // so many flat pictures

        bool Solid() const { return surface.blend <= Surface::Cutout; }
        bool CastsShadow() const { return Solid() && surface.lit && surface.castsShadow; }
    };

    Screen screen;
    uint32_t flatSampler = 0, modelSampler = 0, white = 0;
    uint32_t quadIndices = 0, boneBuffer = 0;
    int indexedQuads = 0, boneStep = 1;
    std::array<std::unique_ptr<Shader>, MostClips + 1> quadShaders;
    std::unordered_map<int, std::unique_ptr<Shader>> meshShaders;
    std::unique_ptr<Shader> plainSky, texturedSky, smoothing;
    std::unique_ptr<ShadowMap> shadows;
    Counts counts;

    // The present view, and what it shows so far.
    Mat4 toPicture{1};
    Vec3 eye{0}, forward{0, 0, 1};
    Vec4 viewport{0}; // in pixels
    bool isFlat = false;
    Vec3 toDistance{1, 0, 0}; // as Told::ToDistance
    Lighting lighting;
    std::vector<Flat> flats;
    int mostBelow = INT_MAX; // of them, below what can be seen through
    std::vector<ClipRegion> clips;
    std::vector<Part> parts;
    std::vector<Mat4> bones;
    std::optional<Surface> sky;
    bool anySolid = false; // since the depth was cleared

    State(const std::string& title, int width, int height, bool visible);

    // What the card has not, or has otherwise, goes there.
    void SendIndices(int quads);
    void Send(QuadBuffer& quads);
    void Send(Mesh& mesh);
    uint32_t Send(Texture* texture, bool onModel);
    void Begin(OnCard& card);

    /// Draws what was gathered.
    void Flush();
    void DrawInLayers(std::span<const Part> seeThrough, int pass);
    void SetViewport() const;
    void DrawSky();
    void Smooth();
    void DrawFlats(std::span<const Flat> some);
    void DrawParts(std::span<const Part> parts, int pass);
    void DrawSeeThrough(std::span<const Part> parts, int pass);
    /// Returns whether there are any.
    bool DrawShadows(std::span<const Part> solid);
    void SetLight(const Shader& shader) const;
    void SetClips(const Shader& shader, const Flat& flat);
    const Shader& QuadShader(int clips);
    const Shader& MeshShader(int marks);
};

} // namespace engine
