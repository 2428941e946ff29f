#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Rewriter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Shader.h"
#include "engine/draw/ShadowMap.h"
#include "engine/draw/Shelf.h"

#include <array>
#include <climits>
#include <optional>
#include <unordered_map>

namespace engine {

constexpr int MostClips = 4;
constexpr size_t MostBones = 256; // of a model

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

    /// What parts must share to be drawn in one call.
    struct Look {
        uint32_t layout = 0, texture = 0, lightMap = 0; // on the card
        std::array<uint32_t, 4> color{};                // bit by bit; only where it does not stand in the matrix
        uint32_t softness = 0;                          // bit by bit; loose ones have it in their corners
        bool shelved = false, loose = false, skinned = false, mirrored = false, lit = false, takesShadow = false,
             bothSides = false;
        Surface::Blend blend = Surface::Solid;
        auto operator<=>(const Look&) const = default;
    };

    /// One call of DrawMesh or DrawLoose.
    struct Part {
        Look look;
        int first, corners; // of its layout's indices
        Mat4 world;
        uint32_t loose = 0;           // its first corner in the cloud
        uint32_t picture = 0;         // on the card, of a loose one
        int firstBone = 0, bones = 0; // among those that are given
        int matrix = 0;               // its place among the matrices; the first of many when it is skinned
        const Mesh* shown = nullptr;  // when another one casts its shadow
        Color color;
        Vec4 onLightMap{0};
        float softness = 0;
        int order = 0;
        bool castsShadow = false;
        Vec3 middle{0}; // of a ball around it
        float radius = 0, distance = 0;
        int over = 0; // so many flat pictures

        bool Solid() const { return look.blend <= Surface::Cutout; }
        bool CastsShadow() const { return Solid() && look.lit && castsShadow; }
        int Matrices() const { return look.skinned ? bones : 1; }
    };

    Screen screen;
    Rewriter rewriter;
    Shelf shelf;
    uint32_t flatSampler = 0, modelSampler = 0, white = 0;
    uint32_t quadIndices = 0;
    CardBuffer matrixBuffer;
    int indexedQuads = 0;
    int matrixStep = 1, mostMatrices = 0; // a shader's start at a multiple of the one, and it sees so many at once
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
    std::vector<Part> solid, seeThrough;
    std::vector<Part> casters; // of shadows into the view
    Mesh cloud{{}, {}}; // the corners of all loose parts, and their triangles in the order in which they are drawn
    std::vector<uint32_t> pictures; // that loose parts wear; the texture of their look is where those of its call begin
    std::vector<Mat4> bones;
    // To the world. Their last row is free: it tells the piece of the light map, or the colour of a stiff part.
    std::vector<Mat4> matrices;
    std::optional<Surface> sky;
    bool anySolid = false; // since the depth was cleared

    State(const std::string& title, int width, int height, bool visible);
    void MakeObjects();
    /// What the shaders and buffers were; their numbers mean nothing any more.
    void Forget();

    // What the card has not, or has otherwise, goes there.
    void SendIndices(int quads);
    void Send(QuadBuffer& quads);
    void Send(Mesh& mesh);
    uint32_t Send(Texture* texture, bool onModel); // 0 while it is being unpacked
    void Shelve(Part& part, const Texture& texture);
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
    /// They must be among the matrices before these are sent.
    void FindCasters();
    void BecomeCaster(Part& part);
    void DrawShadows();
    /// Equal ones stand side by side afterwards, the nearest first.
    static void Group(std::vector<Part>& parts);
    void GroupSeeThrough(std::span<Part> parts);
    bool LiesOver(const Part& a, const Part& b) const;
    void AddMatrices(std::span<Part> parts);
    void SendLoose(std::span<Part> seeThrough);
    void Add(const Surface& surface, const Vec4& ball, Part part);
    void SendMatrices();
    void BindPictures(size_t first) const;
    int EqualFrom(std::span<const Part> parts) const;
    void SetLight(const Shader& shader) const;
    void SetClips(const Shader& shader, const Flat& flat);
    const Shader& QuadShader(int clips);
    const Shader& MeshShader(int marks);
    const Shader& SkyShader(bool textured);
    /// One after each picture: while the logo shows nobody waits for them, when a zone appears everybody would.
    void MakeShaderAhead();
};

} // namespace engine
