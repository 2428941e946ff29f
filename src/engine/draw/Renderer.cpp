#include "engine/draw/Renderer.h"

#include "engine/base/Failure.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Shader.h"
#include "engine/draw/ShadowMap.h"
#include "engine/ui/Input.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_inverse.hpp>
#include <glm/gtc/type_ptr.hpp>

namespace engine {
namespace {

std::unique_ptr<Renderer> present;
uint32_t presentNumber = 0; // 0 while there is none
uint32_t lastNumber = 0;

constexpr int MostClips = 4;
constexpr size_t MostBones = 256;

/// How far in front of the eye things cast shadows.
constexpr float ShadowReach = 30;

/// What a model part's shader must know, as marks that add up; and the names that its source asks for.
enum MeshMark { Skinned = 1, Cutout = 2, Transparent = 4, Glowing = 8, Lit = 16, Shaded = 32, Shadow = 64 };
constexpr const char* MeshMarks[] = {"SKINNED", "CUTOUT", "TRANSPARENT", "GLOWING", "LIT", "SHADED", "SHADOW"};
constexpr int BlendMarks[] = {0, Cutout, Transparent, Glowing};

struct Flat {
    uint32_t layout, texture;
    int first, count;
    Mat4 world;
    float alpha;
    int firstClip, clips;
};

struct Part {
    uint32_t layout, texture;
    int corners;
    Mat4 world;
    int firstBone = -1; // none: a stiff part
    Surface surface;
    Vec3 middle{0};
    float radius = 0, distance = 0;

    bool Solid() const { return surface.blend <= Surface::Cutout; }
    bool CastsShadow() const { return Solid() && surface.lit && surface.castsShadow; }
};

Vec3 Squared(const Color& color) {
    return Vec3(color.r * color.r, color.g * color.g, color.b * color.b);
}

void Describe(int index, int size, GLenum kind, bool scaled, size_t stride, size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, size, kind, scaled, int(stride), reinterpret_cast<const void*>(offset));
}

} // namespace

OnCard::~OnCard() {
    if (!renderer || renderer != presentNumber)
        return;
    uint32_t buffers[] = {corners, indices};
    glDeleteTextures(1, &texture);
    glDeleteBuffers(2, buffers);
    glDeleteVertexArrays(1, &layout);
}

bool OnCard::Missing() const {
    return renderer != presentNumber;
}

Mesh::Mesh(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices) {
    Change(std::move(vertices), std::move(indices));
}

void Mesh::Change(std::vector<MeshVertex> newVertices, std::vector<uint32_t> newIndices) {
    for (uint32_t index : newIndices)
        if (index >= newVertices.size())
            throw Failure("a triangle names a corner that the mesh lacks");
    vertices = std::move(newVertices);
    indices = std::move(newIndices);
    lowest = highest = vertices.empty() ? Vec3(0) : vertices[0].position;
    for (const MeshVertex& vertex : vertices) {
        lowest = glm::min(lowest, vertex.position);
        highest = glm::max(highest, vertex.position);
    }
    changed = true;
}

struct Renderer::State {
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
    Lighting lighting;
    std::vector<Flat> flats;
    std::vector<ClipRegion> clips;
    std::vector<Part> parts;
    std::vector<Mat4> bones;
    std::optional<Surface> sky;
    bool anySolid = false; // since the depth was cleared

    State(const std::string& title, int width, int height, bool visible);

    void SendIndices(int quads);
    void Send(QuadBuffer& quads);
    void Send(Mesh& mesh);
    uint32_t Send(Texture* texture, bool onModel);
    void Begin(OnCard& card);

    void Flush();
    void SetViewport() const;
    void DrawSky();
    void Smooth();
    void DrawFlats();
    void DrawParts(std::span<const Part> parts, int marks);
    bool DrawShadows(std::span<const Part> solid);
    void SetLight(const Shader& shader) const;
    void SetClips(const Shader& shader, const Flat& flat);
    const Shader& QuadShader(int clips);
    const Shader& MeshShader(int marks);
};

Renderer::State::State(const std::string& title, int width, int height, bool visible)
    : screen(title, width, height, visible) {
    auto sampler = [](GLenum small, GLenum edge) {
        uint32_t made = 0;
        glGenSamplers(1, &made);
        glSamplerParameteri(made, GL_TEXTURE_MIN_FILTER, int(small));
        glSamplerParameteri(made, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glSamplerParameteri(made, GL_TEXTURE_WRAP_S, int(edge));
        glSamplerParameteri(made, GL_TEXTURE_WRAP_T, int(edge));
        return made;
    };
    flatSampler = sampler(GL_LINEAR, GL_CLAMP_TO_EDGE);
    modelSampler = sampler(GL_LINEAR_MIPMAP_LINEAR, GL_REPEAT);
    glGenTextures(1, &white);
    glBindTexture(GL_TEXTURE_2D, white);
    uint32_t pixel = 0xFFFFFFFF;
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);

    glGenBuffers(1, &quadIndices);
    glGenBuffers(1, &boneBuffer);
    int alignment = 1;
    glGetIntegerv(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT, &alignment);
    boneStep = std::max(1, alignment / int(sizeof(Mat4)));

    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);
}

// Sending things to the card

void Renderer::State::Begin(OnCard& card) {
    card.renderer = presentNumber;
    card.texture = card.corners = card.indices = card.layout = 0;
}

void Renderer::State::SendIndices(int quads) {
    if (quads <= indexedQuads)
        return;
    indexedQuads = std::max(quads, 2 * indexedQuads);
    std::vector<uint32_t> indices;
    indices.reserve(size_t(indexedQuads) * 6);
    for (uint32_t corner = 0; corner < uint32_t(indexedQuads) * 4; corner += 4)
        for (uint32_t step : {0, 1, 2, 0, 2, 3})
            indices.push_back(corner + step);
    glBindVertexArray(0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quadIndices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
}

void Renderer::State::Send(QuadBuffer& quads) {
    OnCard& card = quads.card;
    if (!quads.changed && !card.Missing())
        return;
    SendIndices(quads.Quads());
    if (card.Missing()) {
        Begin(card);
        glGenVertexArrays(1, &card.layout);
        glGenBuffers(1, &card.corners);
        glBindVertexArray(card.layout);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quadIndices);
        glBindBuffer(GL_ARRAY_BUFFER, card.corners);
        Describe(0, 3, GL_FLOAT, false, sizeof(QuadVertex), offsetof(QuadVertex, position));
        Describe(1, 2, GL_FLOAT, false, sizeof(QuadVertex), offsetof(QuadVertex, uv));
        Describe(2, 4, GL_UNSIGNED_BYTE, true, sizeof(QuadVertex), offsetof(QuadVertex, color));
    }
    glBindBuffer(GL_ARRAY_BUFFER, card.corners);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(quads.vertices.size() * sizeof(QuadVertex)), quads.vertices.data(),
                 GL_DYNAMIC_DRAW);
    quads.changed = false;
    ++counts.uploads;
}

void Renderer::State::Send(Mesh& mesh) {
    OnCard& card = mesh.card;
    if (!mesh.changed && !card.Missing())
        return;
    if (card.Missing()) {
        Begin(card);
        glGenVertexArrays(1, &card.layout);
        glGenBuffers(1, &card.corners);
        glGenBuffers(1, &card.indices);
        glBindVertexArray(card.layout);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, card.indices);
        glBindBuffer(GL_ARRAY_BUFFER, card.corners);
        Describe(0, 3, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, position));
        Describe(1, 3, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, normal));
        Describe(2, 2, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, uv));
        Describe(3, 4, GL_UNSIGNED_BYTE, true, sizeof(MeshVertex), offsetof(MeshVertex, color));
        Describe(5, 4, GL_UNSIGNED_BYTE, true, sizeof(MeshVertex), offsetof(MeshVertex, weights));
        glEnableVertexAttribArray(4);
        glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(MeshVertex),
                               reinterpret_cast<const void*>(offsetof(MeshVertex, bones)));
    }
    glBindVertexArray(card.layout);
    glBindBuffer(GL_ARRAY_BUFFER, card.corners);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(mesh.vertices.size() * sizeof(MeshVertex)), mesh.vertices.data(),
                 GL_DYNAMIC_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(mesh.indices.size() * 4), mesh.indices.data(), GL_DYNAMIC_DRAW);
    mesh.changed = false;
    ++counts.uploads;
}

uint32_t Renderer::State::Send(Texture* texture, bool onModel) {
    if (!texture)
        return white;
    OnCard& card = texture->card;
    bool fresh = card.Missing(), changed = texture->firstChanged != texture->endChanged;
    bool needsSmaller = onModel && !texture->shrinks;
    if (!fresh && !changed && !needsSmaller)
        return card.texture;

    int width = texture->width, height = texture->height;
    GLenum format = texture->channels == 4 ? GL_RGBA : GL_RED;
    if (fresh) {
        Begin(card);
        glGenTextures(1, &card.texture);
    }
    glBindTexture(GL_TEXTURE_2D, card.texture);
    if (fresh) {
        glTexImage2D(GL_TEXTURE_2D, 0, format == GL_RED ? GL_R8 : GL_RGBA8, width, height, 0, format, GL_UNSIGNED_BYTE,
                     texture->pixels.data());
        if (format == GL_RED)
            for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
                glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    } else if (changed) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, texture->firstChanged, width, texture->endChanged - texture->firstChanged,
                        format, GL_UNSIGNED_BYTE,
                        &texture->pixels[size_t(texture->firstChanged) * width * texture->channels]);
    }
    texture->firstChanged = texture->endChanged = 0;
    texture->shrinks |= onModel;
    if (texture->shrinks)
        glGenerateMipmap(GL_TEXTURE_2D);
    ++counts.uploads;
    return card.texture;
}

// Drawing a view

void Renderer::State::Flush() {
    auto seeThrough = std::ranges::partition(parts, &Part::Solid);
    std::span<const Part> solid(parts.begin(), seeThrough.begin());
    std::ranges::sort(parts.begin(), seeThrough.begin(), {}, &Part::distance);
    std::ranges::stable_sort(seeThrough, [](const Part& a, const Part& b) {
        return a.surface.order != b.surface.order ? a.surface.order < b.surface.order : a.distance > b.distance;
    });
    if (!bones.empty()) {
        bones.resize(bones.size() + MostBones); // every part may ask for so many
        glBindBuffer(GL_UNIFORM_BUFFER, boneBuffer);
        glBufferData(GL_UNIFORM_BUFFER, GLsizeiptr(bones.size() * sizeof(Mat4)), bones.data(), GL_STREAM_DRAW);
    }
    int shaded = DrawShadows(solid) ? Shaded : 0;
    DrawParts(solid, shaded);
    DrawSky();
    if (!solid.empty())
        Smooth();
    DrawFlats();
    DrawParts(seeThrough, shaded);
    parts.clear();
    bones.clear();
    flats.clear();
    clips.clear();
    sky.reset();
}

void Renderer::State::SetViewport() const {
    glViewport(int(viewport.x), int(viewport.y), int(viewport.z), int(viewport.w));
}

void Renderer::State::DrawSky() {
    if (!sky || isFlat)
        return;
    std::unique_ptr<Shader>& shader = sky->texture ? texturedSky : plainSky;
    if (!shader)
        shader = std::make_unique<Shader>(SkySource, sky->texture ? "#define TEXTURED\n" : "");
    shader->Use();
    SetLight(*shader);
    glUniformMatrix4fv(shader->Place(Told::ToWorld), 1, false, glm::value_ptr(glm::inverse(toPicture)));
    glUniform4fv(shader->Place(Told::Tint), 1, &sky->color.r);
    (anySolid ? glEnable : glDisable)(GL_DEPTH_TEST);
    glDepthMask(false);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glBindSampler(0, modelSampler);
    glBindTexture(GL_TEXTURE_2D, Send(sky->texture.Get(), true));
    glBindVertexArray(0);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    ++counts.draws;
}

/// The edges of solid parts; what comes after them is smooth by itself.
void Renderer::State::Smooth() {
    if (!smoothing)
        smoothing = std::make_unique<Shader>(SmoothSource, "");
    smoothing->Use();
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glBindSampler(0, flatSampler);
    glBindTexture(GL_TEXTURE_2D, screen.Turn());
    glBindVertexArray(0);
    glViewport(0, 0, screen.Width(), screen.Height());
    glDrawArrays(GL_TRIANGLES, 0, 3);
    SetViewport();
    ++counts.draws;
}

void Renderer::State::DrawFlats() {
    if (flats.empty())
        return;
    glBindSampler(0, flatSampler);
    glEnable(GL_BLEND);
    (anySolid ? glEnable : glDisable)(GL_DEPTH_TEST);
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    for (const Flat& flat : flats) {
        const Shader& shader = QuadShader(flat.clips);
        shader.Use();
        glUniformMatrix4fv(shader.Place(Told::ToPicture), 1, false, glm::value_ptr(toPicture * flat.world));
        glUniform1f(shader.Place(Told::Fade), flat.alpha);
        SetClips(shader, flat);
        glBindTexture(GL_TEXTURE_2D, flat.texture);
        glBindVertexArray(flat.layout);
        glDrawElements(GL_TRIANGLES, flat.count * 6, GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(size_t(flat.first) * 6 * 4));
        ++counts.draws;
    }
}

void Renderer::State::SetClips(const Shader& shader, const Flat& flat) {
    if (!flat.clips)
        return;
    Vec4 rows[2 * MostClips];
    Vec2 edges[MostClips];
    for (int i = 0; i < flat.clips; ++i) {
        const ClipRegion& region = clips[flat.firstClip + i];
        Mat4 place = glm::transpose(region.fromWorld * flat.world);
        Vec2 half = glm::max(region.size / 2.f, Vec2(0.0001f));
        for (int axis = 0; axis < 2; ++axis)
            rows[2 * i + axis] = (place[axis] - Vec4(0, 0, 0, region.centre[axis])) / half[axis];
        edges[i] = half / glm::max(region.softness, Vec2(0.0001f));
    }
    glUniform4fv(shader.Place(Told::ClipRows), 2 * flat.clips, glm::value_ptr(rows[0]));
    glUniform2fv(shader.Place(Told::ClipEdges), flat.clips, glm::value_ptr(edges[0]));
}

void Renderer::State::SetLight(const Shader& shader) const {
    glUniform3fv(shader.Place(Told::Eye), 1, glm::value_ptr(eye));
    glUniform3fv(shader.Place(Told::Sun), 1, glm::value_ptr(-Direction(lighting.direction)));
    glUniform3fv(shader.Place(Told::SunLight), 1, glm::value_ptr(Squared(lighting.light)));
    glUniform3fv(shader.Place(Told::Sky), 1, glm::value_ptr(Squared(lighting.ambient)));
    glUniform3f(shader.Place(Told::Fog), lighting.fog.r, lighting.fog.g, lighting.fog.b);
    float fogStart = isFlat ? 1e9f : lighting.fogStart;
    glUniform2f(shader.Place(Told::FogRange), fogStart, std::max(lighting.fogEnd, fogStart * 1.01f + 0.01f));
}

/// Returns whether there are any.
bool Renderer::State::DrawShadows(std::span<const Part> solid) {
    Vec3 centre = eye + forward * ShadowReach * 0.8f;
    float radius = ShadowReach;
    if (isFlat) { // a model on a screen: any size, and all of it matters
        Vec3 lowest(1e9f), highest(-1e9f);
        for (const Part& part : solid) {
            lowest = glm::min(lowest, part.middle - part.radius);
            highest = glm::max(highest, part.middle + part.radius);
        }
        centre = (lowest + highest) / 2.f;
        radius = glm::distance(lowest, highest) / 2;
    }
    std::vector<Part> casters;
    for (const Part& part : solid)
        if (part.CastsShadow() && glm::distance(part.middle, centre) < part.radius + 4 * radius)
            casters.push_back(part);
    if (casters.empty())
        return false;

    if (!shadows)
        shadows = std::make_unique<ShadowMap>();
    shadows->Begin(centre, radius, -Direction(lighting.direction));
    Mat4 view = std::exchange(toPicture, shadows->ToMap());
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(1, 1);
    DrawParts(casters, Shadow);
    glDisable(GL_POLYGON_OFFSET_FILL);
    toPicture = view;
    screen.Bind();
    SetViewport();
    glActiveTexture(GL_TEXTURE0 + ShadowSlot);
    glBindTexture(GL_TEXTURE_2D, shadows->Texture());
    glActiveTexture(GL_TEXTURE0);
    return true;
}

/// `pass` is Shadow while the shadow map is made, and Shaded when there is one to look at.
void Renderer::State::DrawParts(std::span<const Part> parts, int pass) {
    if (parts.empty())
        return;
    glEnable(GL_DEPTH_TEST);
    glBindSampler(0, modelSampler);
    const Shader* last = nullptr;
    for (const Part& part : parts) {
        const Surface& surface = part.surface;
        int marks = (part.firstBone >= 0 ? Skinned : 0) | BlendMarks[surface.blend] | (pass & Shadow);
        if (surface.lit && pass != Shadow)
            marks |= Lit | (surface.takesShadow ? pass : 0);
        const Shader& shader = MeshShader(marks);
        if (&shader != last) {
            last = &shader;
            shader.Use();
            SetLight(shader);
            glUniformMatrix4fv(shader.Place(Told::ToPicture), 1, false, glm::value_ptr(toPicture));
            if (marks & Shaded) {
                glUniformMatrix4fv(shader.Place(Told::ToShadow), 1, false, glm::value_ptr(shadows->ToTexture()));
                glUniform2fv(shader.Place(Told::ShadowGrain), 1, glm::value_ptr(shadows->Grain()));
            }
        }
        if (part.firstBone >= 0) {
            glBindBufferRange(GL_UNIFORM_BUFFER, 0, boneBuffer, GLintptr(part.firstBone * sizeof(Mat4)),
                              MostBones * sizeof(Mat4));
        } else {
            glUniformMatrix4fv(shader.Place(Told::ToWorld), 1, false, glm::value_ptr(part.world));
            glUniformMatrix3fv(shader.Place(Told::Normals), 1, false,
                               glm::value_ptr(glm::inverseTranspose(glm::mat3(part.world))));
        }
        glUniform4fv(shader.Place(Told::Tint), 1, &surface.color.r);
        (part.Solid() ? glDisable : glEnable)(GL_BLEND);
        glDepthMask(part.Solid());
        (surface.bothSides ? glDisable : glEnable)(GL_CULL_FACE);
        glCullFace(glm::determinant(glm::mat3(part.world)) < 0 ? GL_FRONT : GL_BACK);
        glBindTexture(GL_TEXTURE_2D, part.texture);
        glBindVertexArray(part.layout);
        glDrawElements(GL_TRIANGLES, part.corners, GL_UNSIGNED_INT, nullptr);
        anySolid |= part.Solid();
        ++counts.draws;
    }
}

const Shader& Renderer::State::QuadShader(int clips) {
    std::unique_ptr<Shader>& shader = quadShaders[clips];
    if (!shader)
        shader = std::make_unique<Shader>(QuadSource, clips ? "#define CLIPS " + std::to_string(clips) + "\n" : "");
    return *shader;
}

const Shader& Renderer::State::MeshShader(int marks) {
    std::unique_ptr<Shader>& shader = meshShaders[marks];
    if (shader)
        return *shader;
    std::string switches;
    for (size_t i = 0; i < std::size(MeshMarks); ++i)
        if (marks >> i & 1)
            switches += std::string("#define ") + MeshMarks[i] + "\n";
    shader = std::make_unique<Shader>(MeshSource, switches);
    return *shader;
}

// What the rest of the engine calls

Renderer* Renderer::Present() {
    return present.get();
}

void Renderer::Open(const std::string& title, int width, int height, bool visible) {
    Close();
    std::unique_ptr<Renderer> opened(new Renderer);
    opened->state = std::make_unique<State>(title, width, height, visible);
    present = std::move(opened);
    presentNumber = ++lastNumber;
    SetScreenSize({present->Width(), present->Height()});
}

void Renderer::Close() {
    presentNumber = 0;
    present = nullptr;
}

Renderer::Renderer() = default;
Renderer::~Renderer() = default;

int Renderer::Width() const {
    return state->screen.Width();
}

int Renderer::Height() const {
    return state->screen.Height();
}

void Renderer::Resize(int width, int height) {
    state->screen.Resize(width, height);
    SetScreenSize({Width(), Height()});
}

void Renderer::BeginPicture(const Color& background) {
    state->screen.Begin();
    state->counts = {};
    glViewport(0, 0, Width(), Height());
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    ClearDepth();
}

void Renderer::EndPicture() {
    state->Flush();
    state->screen.Show();
}

std::string Renderer::TakePng() {
    return state->screen.TakePng();
}

void Renderer::BeginView(const Mat4& view, const Mat4& projection, const Vec4& viewport, const Lighting& lighting) {
    state->Flush();
    Mat4 fromView = glm::inverse(view);
    state->toPicture = projection * view;
    state->forward = Vec3(fromView[2]);
    state->eye = Vec3(fromView[3]);
    state->isFlat = projection[2][3] == 0;
    if (state->isFlat) // all lines of sight run side by side, as from far away
        state->eye -= 100'000.f * state->forward;
    state->lighting = lighting;
    state->viewport = viewport * Vec4(Width(), Height(), Width(), Height());
    state->SetViewport();
}

void Renderer::ClearDepth() {
    state->Flush();
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
    state->anySolid = false;
}

void Renderer::DrawQuads(QuadBuffer& quads, int first, int count, const Ref<Texture>& texture, const Mat4& world,
                         std::span<const ClipRegion> clips, float alpha) {
    count = std::min(count, quads.Quads() - first);
    if (first < 0 || count <= 0 || alpha <= 0)
        return;
    state->Send(quads);
    clips = clips.last(std::min(clips.size(), size_t(MostClips)));
    state->flats.push_back({quads.card.layout, state->Send(texture.Get(), false), first, count, world, alpha,
                            int(state->clips.size()), int(clips.size())});
    state->clips.insert(state->clips.end(), clips.begin(), clips.end());
}

void Renderer::DrawMesh(Mesh& mesh, const Surface& surface, const Mat4& world, std::span<const Mat4> bones) {
    if (mesh.Indices().empty())
        return;
    state->Send(mesh);
    Part part{mesh.card.layout, state->Send(surface.texture.Get(), true), int(mesh.Indices().size()), world};
    if (!bones.empty()) {
        bones = bones.first(std::min(bones.size(), MostBones));
        std::vector<Mat4>& all = state->bones;
        all.resize((all.size() + state->boneStep - 1) / state->boneStep * state->boneStep);
        part.firstBone = int(all.size());
        all.insert(all.end(), bones.begin(), bones.end());
    }
    const Mat4& place = bones.empty() ? world : bones[0];
    part.surface = surface;
    part.middle = Vec3(place * Vec4((mesh.Lowest() + mesh.Highest()) / 2.f, 1));
    part.radius = glm::length(glm::mat3(place) * (mesh.Highest() - mesh.Lowest())) / 2;
    part.distance = glm::distance(part.middle, state->eye);
    state->parts.push_back(part);
}

void Renderer::DrawSky(const Surface& surface) {
    state->sky = surface;
}

Renderer::Counts Renderer::Counted() const {
    return state->counts;
}

} // namespace engine
