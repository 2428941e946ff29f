/*
 * Draws what a view has gathered, with few calls because equal parts stand side by side. Flush
 * leads: it orders the parts, lays their matrices in that order, sends them, fills the shadow map,
 * and then draws solid parts, the sky, and flat pictures with see-through parts between them. The
 * order of parts must be settled before their matrices are added, since one call reads them in a
 * row. The drawing methods share toPicture, which DrawShadows swaps for a while, and anySolid,
 * which tells whether there are depths to test against.
 */
#include "engine/base/Clock.h"
#include "engine/draw/RendererState.h"
#include "engine/draw/Sight.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_inverse.hpp>
#include <glm/gtc/type_ptr.hpp>

namespace engine {
namespace {

/// How far in front of the eye things cast shadows.
constexpr float ShadowReach = 30;

/// What a model part's shader must know, as marks that add up; and the names that its source asks for.
enum MeshMark {
    Skinned = 1,
    Cutout = 2,
    Transparent = 4,
    Glowing = 8,
    Lit = 16,
    Shaded = 32,
    Shadow = 64,
    Soft = 128,
    Mapped = 256,
    Waves = 512,
    Loose = 1024,
    Shelved = 2048
};
// Entry i belongs to the mark 1 << i, so both lists must keep the same order.
constexpr const char* MeshMarks[] = {"SKINNED", "CUTOUT", "TRANSPARENT", "GLOWING", "LIT",   "SHADED",
                                     "SHADOW",  "SOFT",   "MAPPED",      "WAVES",   "LOOSE", "SHELVED"};
// Looked up by Surface::Blend, so it follows the order of that enum; water is a transparent part
// with waves.
constexpr int BlendMarks[] = {0, Cutout, Transparent, Glowing, Transparent | Waves};

/// What almost every zone shows.
constexpr int CommonMarks[] = {Shadow,
                               Shadow | Skinned,
                               Shadow | Cutout,
                               Lit | Shaded,
                               Lit | Shaded | Skinned | Shelved,
                               Lit | Shaded | Cutout,
                               Lit | Shaded | Mapped,
                               Lit | Shaded | Transparent,
                               Lit | Shaded | Transparent | Soft,
                               Lit | Shaded | Transparent | Soft | Waves,
                               Lit | Shaded | Transparent | Waves,
                               Lit | Skinned,
                               Transparent | Soft,
                               Transparent | Soft | Loose,
                               Glowing | Soft,
                               Skinned,
                               0};

Vec3 sight[2]{}; // from where, and the way

// Unit 0 is made active again because the other code here binds its textures without choosing a
// unit.
void BindTexture(int slot, uint32_t texture) {
    glActiveTexture(GLenum(GL_TEXTURE0 + slot));
    glBindTexture(GL_TEXTURE_2D, texture);
    glActiveTexture(GL_TEXTURE0);
}

// Squaring brings colours close to linear light: 0.9 becomes 0.81. Alpha is dropped.
Vec3 Squared(const Color& color) {
    return Vec3(color.r * color.r, color.g * color.g, color.b * color.b);
}

} // namespace

// The second entry is the whole way from one point to the other, not a direction of length one.
// Both stay in force for later views until the next call.
void KeepSightFree(const Vec3& from, const Vec3& to) {
    sight[0] = from;
    sight[1] = to - from;
}

void Renderer::State::Flush() {
    Group(solid);
    // Distances are negated so that the farthest comes first: 40 sorts before 10. Parts that tie
    // keep the order of their calls.
    std::ranges::stable_sort(seeThrough, {},
                             [](const Part& part) { return std::tuple(part.over, part.order, -part.distance); });
    GroupSeeThrough(seeThrough);
    // The cloud's triangles are written in the order of the parts, so this must wait until the
    // grouping is done.
    SendLoose(seeThrough);
    AddMatrices(solid);
    AddMatrices(seeThrough);
    FindCasters();
    SendMatrices();
    DrawShadows();
    // Without casters no shadow map was filled for this view, so no part may look at one.
    const int shaded = casters.empty() ? 0 : Shaded;
    DrawParts(solid, shaded);
    // After the solid parts, so that the depth test spares the pixels they already cover.
    DrawSky();
    const bool hasEdges = !solid.empty();
    if (hasEdges && !isFlat)
        Smooth();
    DrawInLayers(seeThrough, shaded);
    if (hasEdges && isFlat) // the panels behind the models are drawn only now
        Smooth();
    // anySolid is left as it is, because the depths on the target outlast this view.
    solid.clear();
    seeThrough.clear();
    bones.clear();
    matrices.clear();
    flats.clear();
    mostBelow = INT_MAX;
    clips.clear();
    sky.reset();
}

// Sorting by look puts the nearest of each look first, and its distance is then passed on to its
// equals. The last sort orders whole groups and, being stable, keeps them together. With A at 5
// and 9 and B at 7, both A count as 5, which gives A, A, B.
void Renderer::State::Group(std::vector<Part>& parts) {
    std::vector<Part*> order; // parts are large: each moves only once
    for (Part& part : parts)
        order.push_back(&part);
    std::ranges::sort(order, [](const Part* a, const Part* b) {
        const auto order = a->look <=> b->look;
        return order == 0 ? a->distance < b->distance : order < 0;
    });
    for (size_t i = 1; i < order.size(); ++i)
        if (order[i]->look == order[i - 1]->look)
            order[i]->distance = order[i - 1]->distance;
    std::ranges::stable_sort(order, {}, &Part::distance);
    // The pointers in `order` lead into `parts`, so everything is copied before the swap. Being
    // static, this list allows one caller at a time.
    static std::vector<Part> grouped; // reused from view to view
    grouped.clear();
    for (const Part* part : order)
        grouped.push_back(*part);
    parts.swap(grouped);
}

// Seen from the eye, do the balls around both parts overlap? Radii of 1 and 2 at distance 10 span
// 0.1 and 0.2, so directions 0.25 apart still overlap. The comparison is negated so that a
// distance of 0, which yields no usable number, counts as overlapping.
bool Renderer::State::LiesOver(const Part& a, const Part& b) const {
    if (a.look.blend == Surface::Glowing && b.look.blend == Surface::Glowing)
        return false; // light adds up in any order
    const float apart = glm::distance((a.middle - eye) / a.distance, (b.middle - eye) / b.distance);
    return isFlat || !(apart > a.radius / a.distance + b.radius / b.distance);
}

/// Each stands beside an equal one before it, if it lies over nothing between them.
void Renderer::State::GroupSeeThrough(std::span<Part> parts) {
    constexpr size_t farthest = 32; // groups to look back
    std::vector<std::vector<Part>> groups;
    const auto groupFor = [&](const Part& part) -> std::vector<Part>& {
        // The search goes from the last group backwards. Joining an earlier group means being
        // drawn before those passed on the way, so it ends at the first group that the part lies
        // over. With 40 groups it looks at 39 down to 8.
        for (size_t i = groups.size(), end = i - std::min(i, farthest); i-- > end;) {
            const Part& first = groups[i].front();
            if (first.over != part.over || first.order != part.order)
                break;
            // This is asked before the overlap, since within its own group a part still comes
            // after those it lies over.
            if (first.look == part.look)
                return groups[i];
            if (std::ranges::any_of(groups[i], [&](const Part& other) { return LiesOver(part, other); }))
                break;
        }
        return groups.emplace_back();
    };
    for (Part& part : parts) {
        std::vector<Part>& group = groupFor(part);
        group.push_back(std::move(part));
    }
    // The groups hold as many parts as came in, so they fill the span exactly.
    auto to = parts.begin();
    for (std::vector<Part>& group : groups)
        to = std::ranges::move(group, to).out;
}

/// Flat pictures, and between them what can be seen through.
void Renderer::State::DrawInLayers(std::span<const Part> seeThrough, int pass) {
    // The parts must be sorted by `over`, as Flush leaves them. With five flat pictures and parts
    // over 2, 2 and 4, it draws two pictures, two parts, two pictures, one part and the last
    // picture.
    const std::span<const Flat> all = flats;
    int drawn = 0;
    while (!seeThrough.empty()) {
        const int over = seeThrough.front().over;
        const auto end = std::ranges::upper_bound(seeThrough, over, {}, &Part::over);
        DrawFlats(all.subspan(drawn, over - drawn));
        DrawSeeThrough({seeThrough.begin(), end}, pass);
        seeThrough = {end, seeThrough.end()};
        drawn = over;
    }
    DrawFlats(all.subspan(drawn));
}

void Renderer::State::SetViewport() const {
    glViewport(ToInt(viewport.x), ToInt(viewport.y), ToInt(viewport.z), ToInt(viewport.w));
}

void Renderer::State::DrawSky() {
    if (!sky || isFlat)
        return;
    // While the texture is still being unpacked this is 0, and the plain sky is shown for the time
    // being.
    const uint32_t worn = sky->texture ? Send(sky->texture.Get(), true) : 0;
    const Shader& shader = SkyShader(worn != 0);
    shader.Use();
    SetLight(shader);
    // The inverse leads from the picture back to the world, so toPicture must be the view's own
    // again after the shadows.
    glUniformMatrix4fv(shader.Place(Told::ToWorld), 1, false, glm::value_ptr(glm::inverse(toPicture)));
    glUniform4fv(shader.Place(Told::Tint), 1, &sky->color.r);
    (anySolid ? glEnable : glDisable)(GL_DEPTH_TEST);
    // The sky leaves no depth behind, so it cannot hide what is drawn after it.
    glDepthMask(false);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glBindSampler(0, modelSampler);
    glBindTexture(GL_TEXTURE_2D, worn);
    glBindVertexArray(0);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    ++counts.draws;
}

/// The edges of solid parts; all else is smooth by itself, and letters stay sharp.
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
    // This step covers the whole target and not just the view's share, so the viewport is set back
    // afterwards.
    glViewport(0, 0, screen.Width(), screen.Height());
    glDrawArrays(GL_TRIANGLES, 0, 3);
    SetViewport();
    ++counts.draws;
}

void Renderer::State::DrawFlats(std::span<const Flat> some) {
    if (some.empty())
        return;
    glBindSampler(0, flatSampler);
    glEnable(GL_BLEND);
    (anySolid ? glEnable : glDisable)(GL_DEPTH_TEST);
    // Flat pictures may hide behind solid parts but write no depth, so among themselves the order
    // of the calls decides.
    glDepthMask(false);
    glDisable(GL_CULL_FACE);
    for (const Flat& flat : some) {
        const Shader& shader = QuadShader(flat.clips);
        shader.Use();
        glUniformMatrix4fv(shader.Place(Told::ToPicture), 1, false, glm::value_ptr(toPicture * flat.world));
        glUniform1f(shader.Place(Told::Fade), flat.alpha);
        SetClips(shader, flat);
        glBindTexture(GL_TEXTURE_2D, flat.texture);
        glBindVertexArray(flat.layout);
        // The offset is in bytes, with six indices of four bytes per quad: quad 3 starts at 72.
        glDrawElements(GL_TRIANGLES, flat.count * 6, GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(size_t(flat.first) * 6 * 4));
        ++counts.draws;
        counts.triangles += flat.count * 2;
    }
}

void Renderer::State::SetClips(const Shader& shader, const Flat& flat) {
    if (!flat.clips)
        return;
    // Each region gives two rows that turn a corner's position into -1 to 1 across it. With a
    // width of 200 and its centre at 100, x = 200 becomes (200 - 100) / 100 = 1. The matrix is
    // transposed because its rows are needed and Mat4 hands out columns.
    Vec4 rows[2 * MostClips];
    Vec2 edges[MostClips];
    for (int i = 0; i < flat.clips; ++i) {
        const ClipRegion& region = clips[flat.firstClip + i];
        Mat4 place = glm::transpose(region.fromWorld * flat.world);
        Vec2 half = glm::max(region.size / 2.f, Vec2(0.0001f));
        for (int axis = 0; axis < 2; ++axis)
            rows[2 * i + axis] = (place[axis] - Vec4(0, 0, 0, region.centre[axis])) / half[axis];
        // How many fade widths fit between centre and edge: half of 100 and softness of 20 give 5.
        // The lower bound makes a softness of 0 a hard edge in place of a division by zero.
        edges[i] = half / glm::max(region.softness, Vec2(0.0001f));
    }
    glUniform4fv(shader.Place(Told::ClipRows), 2 * flat.clips, glm::value_ptr(rows[0]));
    glUniform2fv(shader.Place(Told::ClipEdges), flat.clips, glm::value_ptr(edges[0]));
}

void Renderer::State::SetLight(const Shader& shader) const {
    glUniform3fv(shader.Place(Told::Eye), 1, glm::value_ptr(eye));
    // Turned round, so that it points towards the light.
    glUniform3fv(shader.Place(Told::Sun), 1, glm::value_ptr(-Direction(lighting.direction)));
    glUniform3fv(shader.Place(Told::SunLight), 1, glm::value_ptr(Squared(lighting.light)));
    glUniform3fv(shader.Place(Told::Sky), 1, glm::value_ptr(Squared(lighting.ambient)));
    glUniform3f(shader.Place(Told::Fog), lighting.fog.r, lighting.fog.g, lighting.fog.b);
    // On a flat view the fog starts so far away that it does not show.
    float fogStart = isFlat ? 1e9f : lighting.fogStart;
    // The end is kept beyond the start: a start of 60 with an end of 50 gives 60.61, so the range
    // is never empty.
    glUniform2f(shader.Place(Told::FogRange), fogStart, std::max(lighting.fogEnd, fogStart * 1.01f + 0.01f));
}

void Renderer::State::FindCasters() {
    casters.clear();
    if (std::ranges::none_of(solid, &Part::CastsShadow))
        return;
    // The ball's centre lies 24 ahead of the eye and its radius is 30, so it reaches from 6 behind
    // the eye to 54 ahead.
    Vec3 centre = eye + forward * ShadowReach * 0.8f;
    float radius = ShadowReach;
    // Here a box is put around the balls of all solid parts, and half its diagonal becomes the
    // radius, with a small minimum so that it cannot be 0.
    if (isFlat) { // a model on a screen: any size, and all of it matters
        Vec3 lowest(1e9f), highest(-1e9f);
        for (const Part& part : solid) {
            lowest = glm::min(lowest, part.middle - part.radius);
            highest = glm::max(highest, part.middle + part.radius);
        }
        centre = (lowest + highest) / 2.f;
        radius = std::max(glm::distance(lowest, highest) / 2, 0.001f);
    }
    if (!shadows)
        shadows = std::make_unique<ShadowMap>();
    shadows->Cover(centre, radius, -Direction(lighting.direction));

    // Casters are copies, so simplifying them leaves the solid parts unchanged.
    for (const Part& part : solid)
        if (part.CastsShadow() && shadows->Sees(part.middle, part.radius))
            BecomeCaster(casters.emplace_back(part));
    // Their looks are simpler now and more of them are equal, so they are grouped again and get
    // matrices of their own.
    Group(casters);
    AddMatrices(casters);
}

void Renderer::State::BecomeCaster(Part& part) {
    Look& look = part.look;
    // What does not matter to depth is dropped, so that more parts can share a call. Cut-out parts
    // keep their texture, because its holes must let light through.
    look = {.layout = look.layout,
            .texture = look.blend == Surface::Cutout ? look.texture : 0,
            .skinned = look.skinned,
            .mirrored = look.mirrored,
            .bothSides = look.bothSides,
            .blend = look.blend};
    if (!part.shown || isFlat) // a model on a screen may be large
        return;
    // The layout is taken as it stands, so the simpler mesh must have been sent before.
    look.layout = part.shown->caster->card.layout;
    part.corners = int(part.shown->caster->indices.size());
    const int first = std::exchange(part.firstBone, int(bones.size()));
    // The last bone that the full model was given. Higher numbers are held to it: with four bones
    // from place 10, bone 7 uses place 13.
    const int last = first + std::exchange(part.bones, int(part.shown->casterBones.size())) - 1;
    for (const uint8_t bone : part.shown->casterBones)
        bones.push_back(Mat4(bones[size_t(std::min(first + bone, last))])); // a copy: the list may move
}

void Renderer::State::DrawShadows() {
    if (casters.empty())
        return;
    shadows->Begin();
    // DrawParts reads toPicture, so the shadow map's matrix takes its place until the casters are
    // drawn.
    Mat4 view = std::exchange(toPicture, shadows->ToMap());
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(2.5f, 4); // enough for corners, where a pixel of the map reaches behind the wall
    DrawParts(casters, Shadow);
    glDisable(GL_POLYGON_OFFSET_FILL);
    toPicture = view;
    screen.Bind();
    SetViewport();
    // Bound after the map is finished, for the parts that look at it in the rest of this view.
    BindTexture(ShadowSlot, shadows->Texture());
}

/// As soon as one of them is soft, all compare their depths themselves.
void Renderer::State::DrawSeeThrough(std::span<const Part> parts, int pass) {
    if (!anySolid || std::ranges::none_of(parts, [](const Part& part) { return part.softness > 0; }))
        return DrawParts(parts, pass);
    BindTexture(DepthSlot, screen.OpenDepth());
    DrawParts(parts, pass | Soft);
    screen.Bind();
}

/// `pass` is Shadow while the shadow map is made, Shaded when there is one to look at, and Soft when the
/// depths so far can be looked at too.
void Renderer::State::DrawParts(std::span<const Part> parts, int pass) {
    if (parts.empty())
        return;
    glEnable(GL_DEPTH_TEST);
    glBindSampler(0, modelSampler);
    // Values that are the same for all parts of a pass are set when the shader changes, not for
    // each call.
    const Shader* used = nullptr;
    for (size_t i = 0; i < parts.size();) {
        const Part& part = parts[i];
        const Look& look = part.look;
        const int count = EqualFrom(parts.subspan(i));
        i += size_t(count);
        // Soft and Shadow pass straight into the marks, while Shaded is added below only for lit
        // parts that take shadow.
        int marks = (look.skinned ? Skinned : 0) | BlendMarks[look.blend] | (pass & (Shadow | Soft)) |
                    (look.loose ? Loose : 0) | (look.shelved ? Shelved : 0);
        if (look.lit && pass != Shadow)
            marks |= Lit | (look.takesShadow ? pass & Shaded : 0) | (look.lightMap ? Mapped : 0);
        const Shader& shader = MeshShader(marks);
        if (&shader != used) {
            used = &shader;
            shader.Use();
            SetLight(shader);
            glUniformMatrix4fv(shader.Place(Told::ToPicture), 1, false, glm::value_ptr(toPicture));
            glUniform3fv(shader.Place(Told::ToDistance), 1, glm::value_ptr(toDistance));
            glUniform3fv(shader.Place(Told::Sight), 2, glm::value_ptr(sight[0]));
            glUniform1f(shader.Place(Told::Time), float(std::fmod(GameTime(), 3600)));
            if (marks & (Shaded | Shadow)) {
                glUniformMatrix4fv(shader.Place(Told::ToShadow), 1, false, glm::value_ptr(shadows->ToTexture()));
                glUniform2fv(shader.Place(Told::ShadowGrain), 1, glm::value_ptr(shadows->Grain()));
            }
        }
        // The range must start at a multiple of matrixStep, so the rest goes to the shader: matrix
        // 10 with a step of 4 binds from 8 and passes 2.
        const int first = part.matrix % matrixStep;
        glBindBufferRange(GL_UNIFORM_BUFFER, 0, matrixBuffer.number, GLintptr((part.matrix - first) * sizeof(Mat4)),
                          mostMatrices * sizeof(Mat4));
        glUniform1i(shader.Place(Told::First), first);
        glUniform1i(shader.Place(Told::Each), part.Matrices());
        glUniform4fv(shader.Place(Told::Tint), 1, &part.color.r);
        glUniform1f(shader.Place(Told::Softness), part.softness);
        if (marks & Mapped)
            BindTexture(LightMapSlot, look.lightMap);
        (part.Solid() ? glDisable : glEnable)(GL_BLEND);
        // See-through parts are tested against depth but write none, so they cannot cut one
        // another off.
        glDepthMask(part.Solid());
        (look.bothSides ? glDisable : glEnable)(GL_CULL_FACE);
        // A mirrored part has its corners running the other way round, so its other faces are left
        // out.
        glCullFace(look.mirrored ? GL_FRONT : GL_BACK);
        if (look.loose)
            BindPictures(look.texture);
        else
            glBindTexture(look.shelved ? GL_TEXTURE_2D_ARRAY : GL_TEXTURE_2D, look.texture);
        glBindVertexArray(look.layout);
        const Part& last = parts[i - 1]; // loose ones stand in a row
        // Loose parts are drawn as one run of indices: from 12 to a last part at 30 with 6 corners
        // makes 24. Other equal parts are drawn as instances of the first.
        const int corners = look.loose ? last.first + last.corners - part.first : part.corners;
        glDrawElementsInstanced(GL_TRIANGLES, corners, GL_UNSIGNED_INT,
                                reinterpret_cast<const void*>(size_t(part.first) * 4), look.loose ? 1 : count);
        anySolid |= part.Solid();
        ++counts.draws;
        counts.triangles += corners / 3 * (look.loose ? 1 : count);
    }
}

/// Those of a call of loose parts.
void Renderer::State::BindPictures(size_t first) const {
    for (size_t i = first; i < std::min(pictures.size(), first + LoosePictures); ++i)
        BindTexture(FirstLooseSlot + int(i - first), pictures[i]);
}

/// How many at the start can be drawn in one call.
int Renderer::State::EqualFrom(std::span<const Part> parts) const {
    const Part& first = parts.front();
    // One step is held back because the first matrix may lie up to a step less one into the range.
    // With 256 matrices, a step of 4 and 60 bones, 252 / 60 lets four parts share a call. A part
    // too large for this gives 0 and is drawn alone.
    const int room = (mostMatrices - matrixStep) / first.Matrices();
    const size_t most = first.look.loose ? parts.size() : std::min(parts.size(), size_t(std::max(room, 1)));
    size_t count = 1;
    while (count < most && parts[count].look == first.look)
        ++count;
    return int(count);
}

const Shader& Renderer::State::QuadShader(int clips) {
    std::unique_ptr<Shader>& shader = quadShaders[clips];
    if (!shader)
        shader = std::make_unique<Shader>(QuadSource, clips ? "#define CLIPS " + std::to_string(clips) + "\n" : "");
    return *shader;
}

// Makes at most one shader per call. Once the common ones are there the textured sky follows, and
// after that a call merely finds it ready.
void Renderer::State::MakeShaderAhead() {
    const auto missing = std::ranges::find_if(CommonMarks, [&](int marks) { return !meshShaders.contains(marks); });
    if (missing != std::end(CommonMarks))
        MeshShader(*missing);
    else
        SkyShader(true);
}

const Shader& Renderer::State::SkyShader(bool textured) {
    std::unique_ptr<Shader>& shader = textured ? texturedSky : plainSky;
    if (!shader)
        shader = std::make_unique<Shader>(SkySource, textured ? "#define TEXTURED\n" : "");
    return *shader;
}

const Shader& Renderer::State::MeshShader(int marks) {
    // The map may grow while DrawParts holds a shader, but the shader itself lives behind a
    // pointer and stays where it is.
    std::unique_ptr<Shader>& shader = meshShaders[marks];
    if (shader)
        return *shader;
    // Must be the number of matrices that DrawParts binds for a call.
    std::string switches = "#define MATRICES " + std::to_string(mostMatrices) + "\n";
    // Marks of 5, for example, switch on SKINNED and TRANSPARENT.
    for (size_t i = 0; i < std::size(MeshMarks); ++i)
        if (marks >> i & 1)
            switches += std::string("#define ") + MeshMarks[i] + "\n";
    shader = std::make_unique<Shader>(MeshSource, switches);
    return *shader;
}

} // namespace engine
