/*
 * Keeps the one open renderer and collects what a picture is made of. BeginPicture clears the
 * screen, BeginView sets camera and lighting, and the Draw methods for quads and meshes send data
 * to the card and append to lists in the State, with bones, clips and loose corners in shared
 * arrays beside them. Flush comes before a new view, a depth clear and the end of the picture, so
 * that what was collected is drawn under the view it was meant for.
 */
#include "engine/draw/Renderer.h"

#include "engine/draw/RendererState.h"
#include "engine/ui/Input.h"

#include <bit>
#include <epoxy/gl.h>

namespace engine {
namespace {

std::unique_ptr<Renderer> present;
// Raised before each use, so the first renderer is 1 and 0 stays free for none.
uint32_t soFar = 0; // how many were opened

} // namespace

Renderer* Renderer::Present() {
    return present.get();
}

void Renderer::Open(const std::string& title, int width, int height, bool visible) {
    Close();
    std::unique_ptr<Renderer> opened(new Renderer);
    opened->state = std::make_unique<State>(title, width, height, visible);
    // Only a finished State makes it the present one; if opening throws, there is none, as the old
    // one is closed by then.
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

bool Renderer::Minimised() const {
    return state->screen.Minimised();
}

int Renderer::Width() const {
    return state->screen.Width();
}

int Renderer::Height() const {
    return state->screen.Height();
}

void Renderer::BeginAnew() {
    // A new number makes what was sent under the old one count as missing, so it is sent again.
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
    state->rewriter.EndPicture();
    state->MakeShaderAhead();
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
    // A perspective matrix has a nonzero term here, which brings the division by depth; an
    // orthographic one has 0.
    state->isFlat = projection[2][3] == 0;
    state->toDistance = {projection[2][2], projection[3][2], projection[2][3]};
    if (state->isFlat) // all lines of sight run side by side, as from far away
        state->eye -= 100'000.f * state->forward;
    state->lighting = lighting;
    // The viewport comes in fractions: (0, 0, 0.5, 1) on 1280 by 720 becomes (0, 0, 640, 720).
    state->viewport = viewport * Vec4(Width(), Height(), Width(), Height());
    state->SetViewport();
}

void Renderer::ClearDepth() {
    state->Flush();
    // glClear leaves the depth buffer alone while depth writes are off.
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
    state->anySolid = false;
}

void Renderer::DrawQuads(QuadBuffer& quads, int first, int count, const Ref<Texture>& texture, const Mat4& world,
                         std::span<const ClipRegion> clips, float alpha) {
    // A range past the end is cut: with 10 quads, first 8 and count 5 draw 2. With first at or
    // past the end, nothing remains.
    count = std::min(count, quads.Quads() - first);
    if (first < 0 || count <= 0 || alpha <= 0)
        return;
    state->Send(quads);
    const uint32_t worn = state->Send(texture.Get(), false);
    if (!worn)
        return;
    clips = clips.last(std::min(clips.size(), size_t(MostClips)));
    // Notes where its clips will begin in the shared list, so it must come before they are
    // appended.
    state->flats.push_back(
        {quads.card.layout, worn, first, count, world, alpha, int(state->clips.size()), int(clips.size())});
    state->clips.insert(state->clips.end(), clips.begin(), clips.end());
}

void Renderer::DrawMesh(Mesh& mesh, const Surface& surface, const Mat4& world, std::span<const Mat4> bones) {
    if (mesh.Indices().empty())
        return;
    state->Send(mesh);
    // With bones, the first one places the bounding ball, not world.
    const Mat4& place = bones.empty() ? world : bones[0];
    State::Part part{{.layout = mesh.card.layout}, 0, int(mesh.Indices().size()), world};
    // A negative determinant means that the matrix mirrors, which turns the winding of the
    // triangles round.
    part.look.mirrored = glm::determinant(glm::mat3(world)) < 0;
    if (!bones.empty()) {
        bones = bones.first(std::min(bones.size(), MostBones));
        part.look.skinned = true;
        part.firstBone = int(state->bones.size());
        part.bones = int(bones.size());
        state->bones.insert(state->bones.end(), bones.begin(), bones.end());
        if (mesh.caster) {
            state->Send(*mesh.caster);
            part.shown = &mesh;
        }
    }
    // The ball has the box's middle and half its diagonal as radius: unscaled, a box from -1 to 1
    // on each axis gets about 1.73.
    state->Add(surface,
               {Vec3(place * Vec4((mesh.Lowest() + mesh.Highest()) / 2.f, 1)),
                glm::length(glm::mat3(place) * (mesh.Highest() - mesh.Lowest())) / 2},
               std::move(part));
}

void Renderer::DrawLoose(std::span<const MeshVertex> corners, const Surface& surface) {
    // Corners come in fours; 10 are cut to 8, which make 12 indices.
    corners = corners.first(corners.size() / 4 * 4);
    if (corners.empty())
        return;
    Vec3 lowest = corners[0].position, highest = lowest;
    for (const MeshVertex& corner : corners) {
        lowest = glm::min(lowest, corner.position);
        highest = glm::max(highest, corner.position);
    }
    std::vector<MeshVertex>& all = state->cloud.vertices;
    // The size before the insertion is the part's first corner in the shared list.
    State::Part part{{.loose = true}, 0, int(corners.size() / 4 * 6), Mat4(1), uint32_t(all.size())};
    all.insert(all.end(), corners.begin(), corners.end());
    // The normal carries other things here: x the softness, y 0 for glowing and 1 otherwise. So
    // glowing and transparent surfaces can share the one blend that Add gives them.
    for (MeshVertex& corner : std::span(all).last(corners.size()))
        corner.normal = {surface.softness, surface.blend == Surface::Glowing ? 0 : 1, 0};
    state->Add(surface, {(lowest + highest) / 2.f, glm::distance(lowest, highest) / 2}, std::move(part));
}

void Renderer::State::Add(const Surface& surface, const Vec4& ball, Part part) {
    Look& look = part.look;
    look.texture = Send(surface.texture.Get(), true);
    if (!look.texture)
        return;
    if (surface.lightMap && surface.lit)
        look.lightMap = Send(surface.lightMap.Get(), false);
    if (look.lightMap || look.loose)
        look.color = std::bit_cast<std::array<uint32_t, 4>>(surface.color);
    if (!look.loose)
        look.softness = std::bit_cast<uint32_t>(surface.softness);
    look.lit = surface.lit;
    look.takesShadow = surface.takesShadow;
    look.bothSides = surface.bothSides;
    look.blend = surface.blend;
    if (look.loose) { // their corners tell the rest
        // The picture moves out of the look, so loose parts with different textures can have equal
        // looks.
        part.picture = std::exchange(look.texture, 0);
        look.blend = Surface::Transparent;
    }
    part.color = surface.color;
    // Shelve replaces the look's texture and the colour's alpha, so it has to follow both
    // assignments.
    if (look.skinned && look.blend == Surface::Solid && !look.lightMap && surface.texture)
        Shelve(part, *surface.texture);
    part.onLightMap = surface.onLightMap;
    part.softness = surface.softness;
    part.order = surface.order;
    part.castsShadow = surface.castsShadow;
    part.middle = Vec3(ball);
    part.radius = ball.w;
    constexpr float farthest = 1e30f; // also in place of what is no number, which cannot be sorted
    // The order of the arguments matters: std::min returns its first when the second is NaN.
    part.distance = std::min(farthest, glm::distance(part.middle, eye));
    // Tells how many flats lie beneath the part, at most the limit set by LieOver.
    part.over = std::min(int(flats.size()), mostBelow);
    (part.Solid() ? solid : seeThrough).push_back(std::move(part));
}

/// Its opacity, for which solid parts have no use, tells where on the shelf its picture lies.
void Renderer::State::Shelve(Part& part, const Texture& texture) {
    if (texture.channels != 4 || texture.width * texture.height > Shelf::LargestPicture)
        return;
    const Shelf::Place& place = shelf.Put(part.look.texture, texture.width, texture.height);
    part.look.texture = place.texture;
    part.look.shelved = true;
    part.color.a = float(place.layer);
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
