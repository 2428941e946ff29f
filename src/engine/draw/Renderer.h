#pragma once

#include "engine/base/Maths.h"
#include "engine/draw/QuadVertex.h"
#include "engine/draw/Texture.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

class Description;

/// Flat pictures that stay on the graphics card until they change.
class QuadBuffer {
public:
    std::vector<QuadVertex>& Change() { // the vertices, to be written again
        changed = true;
        return vertices;
    }
    int Quads() const { return int(vertices.size() / 4); }

private:
    friend class Renderer;
    std::vector<QuadVertex> vertices;
    bool changed = false;
    OnCard card;
};

/// Where flat pictures may show: a rectangle in a space of its own, with edges that may fade.
struct ClipRegion {
    Mat4 fromWorld{1};
    Vec2 centre{0}, size{0}, softness{0};
};

struct MeshVertex {
    Vec3 position;
    Vec3 normal{0, 1, 0};
    Vec2 uv{0};
    uint32_t color = 0xFFFFFFFF;
    uint8_t bones[4] = {0, 0, 0, 0};
    uint8_t weights[4] = {255, 0, 0, 0};
    Vec2 lightUv{0}; // on the surface's light map
};

/// The shape of a model part: triangles whose corners run clockwise, seen from outside. It reaches the
/// graphics card when it is first drawn.
class Mesh : public Tracked {
public:
    Mesh(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices);
    const std::vector<MeshVertex>& Vertices() const { return vertices; }
    const std::vector<uint32_t>& Indices() const { return indices; }
    /// New corners for a shape that moves by itself: effects, trails.
    void Change(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices);
    /// A simpler one casts its shadow in a world; the bones say which of this one's move it.
    void CastAs(Mesh& simpler, std::vector<uint8_t> bones);
    const Vec3& Lowest() const { return lowest; }
    const Vec3& Highest() const { return highest; }

private:
    friend class Renderer;
    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    Vec3 lowest{0}, highest{0};
    Ref<Mesh> caster;
    std::vector<uint8_t> casterBones;
    bool changed = true;
    OnCard card;
};

/// How a model part looks.
struct Surface {
    enum Blend : uint8_t { Solid, Cutout, Transparent, Glowing, Water }; // water lies flat and ripples by itself
    Ref<Texture> texture;
    Color color;
    Blend blend = Solid;
    bool lit = true;
    bool bothSides = false;
    bool castsShadow = true, takesShadow = true; // where it is lit
    float softness = 0;          // a see-through one fades so far before solid parts, in place of being cut by them
    Ref<Texture> lightMap;       // light that was computed ahead, in place of the sun's
    Vec4 onLightMap{1, 1, 0, 0}; // the part's own piece of it: scale, then where it starts
    int order = 0;               // of two see-through ones, the higher lies over the lower; equal ones go by distance

    bool operator==(const Surface&) const = default;
    static void Describe(Description& d);
};

struct Lighting {
    Vec3 direction{-0.4f, -0.8f, 0.45f}; // the way the light falls
    Color light{1, 0.97f, 0.9f, 1};
    Color ambient{0.42f, 0.46f, 0.55f, 1};
    Color fog{0.62f, 0.74f, 0.86f, 1};
    float fogStart = 60, fogEnd = 220;
};

/// Puts pictures on the present target: the window, or an image without one. All draw calls of the
/// engine go through here; the rest of the program never speaks to the graphics card.
class Renderer {
public:
    /// The one renderer, or null when the program runs without pictures.
    static Renderer* Present();

    /// Opens a window, or an image when there is no display. Throws Failure when neither can be had.
    static void Open(const std::string& title, int width, int height, bool visible);
    static void Close();
    ~Renderer();

    int Width() const;
    int Height() const;
    bool Visible() const;   // false where there is no display
    bool Minimised() const; // nobody sees a picture until the window is back
    void Resize(int width, int height);
    /// The system has taken the graphics card away and given another context: everything is sent there again.
    void BeginAnew();

    void BeginPicture(const Color& background);
    void EndPicture(); // shows it
    /// The last picture as PNG bytes.
    std::string TakePng();

    /// What follows is seen this way. The matrices lead to x right, y up, -1..1, depth 0 near to 1 far;
    /// the viewport is x, y, width and height as parts of the picture.
    void BeginView(const Mat4& view, const Mat4& projection, const Vec4& viewport, const Lighting& lighting);
    void ClearDepth();

    /// All around, behind everything: the surface's texture, once around the horizon and from straight
    /// up to straight down, or without one its colour overhead. The fog's colour covers the horizon.
    void DrawSky(const Surface& surface);

    // A view shows its solid parts first, then flat pictures in the order of the calls. What can be seen
    // through lies over the flat pictures before it, the farthest first. All of them hide behind solid parts
    // that are nearer.

    /// Shows where all clip regions overlap; the last four count.
    void DrawQuads(QuadBuffer& quads, int first, int count, const Ref<Texture>& texture, const Mat4& world,
                   std::span<const ClipRegion> clips, float alpha = 1);
    /// `bones` leads each bone from the model's rest pose to the world; empty for a stiff part.
    void DrawMesh(Mesh& mesh, const Surface& surface, const Mat4& world, std::span<const Mat4> bones = {});
    /// Flat pictures that stand in the world and change all the time, such as particles: four corners each, as for
    /// DrawQuads. They are unlit and can be seen through.
    void DrawLoose(std::span<const MeshVertex> corners, const Surface& surface);

    /// The calls of DrawQuads that show something in this view so far.
    int FlatsSoFar() const;
    /// What can be seen through lies only over so many of them from now on, until the next view.
    void LieOver(int flats);
    /// Sends a model's texture to the graphics card ahead of its first picture.
    void Prepare(const Ref<Texture>& texture);

    /// Draw calls, their triangles, and what was sent anew since the picture began, for tests and figures.
    struct Counts {
        int draws = 0, triangles = 0, uploads = 0;
    };
    Counts Counted() const;

private:
    Renderer();
    struct State;
    std::unique_ptr<State> state;
};

} // namespace engine
