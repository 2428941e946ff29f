#include "engine/draw/Renderer.h"

#include "engine/draw/RendererState.h"
#include "engine/ui/Input.h"

#include <bit>
#include <epoxy/gl.h>

namespace engine {
namespace {

std::unique_ptr<Renderer> present;
uint32_t soFar = 0; // how many were opened

} // namespace

Renderer* Renderer::Present() {
    return present.get();
}

void Renderer::Open(const std::string& title, int width, int height, bool visible) {
    Close();
    std::unique_ptr<Renderer> opened(new Renderer);
    opened->state = std::make_unique<State>(title, width, height, visible);
    present = std::move(opened);
    presentRenderer = ++soFar;
    SetScreenSize({present->Width(), present->Height()});
}

void Renderer::Close() {
    presentRenderer = 0;
    present = nullptr;
}

Renderer::Renderer() = default;
Renderer::~Renderer() = default;

bool Renderer::Visible() const {
    return state->screen.Visible();
}

int Renderer::Width() const {
    return state->screen.Width();
}

int Renderer::Height() const {
    return state->screen.Height();
}

void Renderer::BeginAnew() {
    presentRenderer = ++soFar;
    state->Forget();
    state->screen.BeginAnew();
    state->MakeObjects();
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
    state->toDistance = {projection[2][2], projection[3][2], projection[2][3]};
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
    const uint32_t worn = state->Send(texture.Get(), false);
    if (!worn)
        return;
    clips = clips.last(std::min(clips.size(), size_t(MostClips)));
    state->flats.push_back(
        {quads.card.layout, worn, first, count, world, alpha, int(state->clips.size()), int(clips.size())});
    state->clips.insert(state->clips.end(), clips.begin(), clips.end());
}

void Renderer::DrawMesh(Mesh& mesh, const Surface& surface, const Mat4& world, std::span<const Mat4> bones) {
    if (mesh.Indices().empty())
        return;
    state->Send(mesh);
    const uint32_t worn = state->Send(surface.texture.Get(), true);
    if (!worn)
        return;
    const Mat4& place = bones.empty() ? world : bones[0];
    State::Part part{{mesh.card.layout, worn}, int(mesh.Indices().size()), world};
    part.look.mirrored = glm::determinant(glm::mat3(world)) < 0;
    part.look.lit = surface.lit;
    part.look.takesShadow = surface.takesShadow;
    part.look.bothSides = surface.bothSides;
    part.look.blend = surface.blend;
    part.surface = surface;
    if (surface.lightMap && surface.lit)
        part.look.lightMap = state->Send(surface.lightMap.Get(), false);
    if (part.look.lightMap)
        part.look.color = std::bit_cast<std::array<uint32_t, 4>>(surface.color);
    if (!bones.empty()) {
        part.look.skinned = true;
        part.matrix = state->AddBones(bones.first(std::min(bones.size(), MostMatrices)), surface.onLightMap);
    }
    part.middle = Vec3(place * Vec4((mesh.Lowest() + mesh.Highest()) / 2.f, 1));
    part.radius = glm::length(glm::mat3(place) * (mesh.Highest() - mesh.Lowest())) / 2;
    constexpr float farthest = 1e30f; // also in place of what is no number, which cannot be sorted
    part.distance = std::min(farthest, glm::distance(part.middle, state->eye));
    part.over = std::min(int(state->flats.size()), state->mostBelow);
    state->parts.push_back(part);
}

int Renderer::FlatsSoFar() const {
    return int(state->flats.size());
}

void Renderer::LieOver(int flats) {
    state->mostBelow = flats;
}

void Renderer::Prepare(const Ref<Texture>& texture) {
    state->Send(texture.Get(), true);
}

void Renderer::DrawSky(const Surface& surface) {
    state->sky = surface;
}

Renderer::Counts Renderer::Counted() const {
    return state->counts;
}

} // namespace engine
