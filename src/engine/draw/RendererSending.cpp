/*
 * Brings corners, indices, textures and matrices to the graphics card when it lacks them or they
 * have changed. An OnCard notes which renderer made its objects; once presentRenderer differs, the
 * next Send makes them anew. MakeObjects comes before any Send, because it makes the shared quad
 * indices, the white texture and the step that matrices are aligned to. Within a view SendLoose
 * settles the looks of loose parts before AddMatrices compares looks, and SendMatrices comes after
 * the last AddMatrices.
 */
#include "engine/draw/RendererState.h"

#include <epoxy/gl.h>

namespace engine {
namespace {

// With `scaled`, bytes 0 to 255 reach the shader as 0 to 1. The offset counts from the start of
// the buffer bound to GL_ARRAY_BUFFER at this moment, and the bound vertex array records it.
void Describe(int index, int size, GLenum kind, bool scaled, size_t stride, size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, size, kind, scaled, int(stride), reinterpret_cast<const void*>(offset));
}

// How the corners lie in the buffer that is bound.

void DescribeQuads() {
    Describe(0, 3, GL_FLOAT, false, sizeof(QuadVertex), offsetof(QuadVertex, position));
    Describe(1, 2, GL_FLOAT, false, sizeof(QuadVertex), offsetof(QuadVertex, uv));
    Describe(2, 4, GL_UNSIGNED_BYTE, true, sizeof(QuadVertex), offsetof(QuadVertex, color));
}

void DescribeMesh() {
    Describe(0, 3, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, position));
    Describe(1, 3, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, normal));
    Describe(2, 2, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, uv));
    Describe(3, 4, GL_UNSIGNED_BYTE, true, sizeof(MeshVertex), offsetof(MeshVertex, color));
    Describe(5, 4, GL_UNSIGNED_BYTE, true, sizeof(MeshVertex), offsetof(MeshVertex, weights));
    Describe(6, 2, GL_FLOAT, false, sizeof(MeshVertex), offsetof(MeshVertex, lightUv));
    // Bone numbers go through the integer call, or the shader would get them as floats.
    glEnableVertexAttribArray(4);
    glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(MeshVertex),
                           reinterpret_cast<const void*>(offsetof(MeshVertex, bones)));
}

// Mat4 is stored by columns, so the w of its four columns form the last row. In a matrix that only
// moves, turns and scales this row is 0 0 0 1, so nothing is lost by overwriting it.
Mat4 WithLastRow(Mat4 world, const Vec4& row) {
    for (int i = 0; i < 4; ++i)
        world[i].w = row[i];
    return world;
}

} // namespace

uint32_t presentRenderer = 0;

// Numbers from an earlier context may name other objects in the present one, so they are left
// alone. Deleting number 0 does nothing, which lets textures and meshes share this code.
OnCard::~OnCard() {
    if (!renderer || renderer != presentRenderer)
        return;
    uint32_t buffers[] = {corners.number, indices.number};
    glDeleteTextures(1, &texture);
    glDeleteBuffers(2, buffers);
    glDeleteVertexArrays(1, &layout);
}

bool OnCard::Missing() const {
    return renderer != presentRenderer;
}

Renderer::State::State(const std::string& title, int width, int height, bool visible)
    : screen(title, width, height, visible) {
    MakeObjects();
}

// Textures and meshes are not reset here: they find out through Missing once presentRenderer has
// another number.
void Renderer::State::Forget() {
    for (std::unique_ptr<Shader>& shader : quadShaders)
        shader = nullptr;
    meshShaders.clear();
    for (std::unique_ptr<Shader>* shader : {&plainSky, &texturedSky, &smoothing})
        *shader = nullptr;
    shadows = nullptr;
    rewriter.Forget();
    shelf = {};
    // Otherwise SendIndices would believe that the new, empty buffer is already filled.
    indexedQuads = 0;
    matrixBuffer = {};
}

void Renderer::State::MakeObjects() {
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
    // This one reads the smaller levels, so a texture needs its mipmaps before it is used with it;
    // Send makes them when `onModel` is set.
    modelSampler = sampler(GL_LINEAR_MIPMAP_LINEAR, GL_REPEAT);
    glBindSampler(LightMapSlot, flatSampler);
    for (int slot = FirstLooseSlot; slot < FirstLooseSlot + LoosePictures; ++slot)
        glBindSampler(uint32_t(slot), modelSampler);
    glGenTextures(1, &white);
    glBindTexture(GL_TEXTURE_2D, white);
    uint32_t pixel = 0xFFFFFFFF;
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);

    glGenBuffers(1, &quadIndices);
    int alignment = 0, room = 0;
    glGetIntegerv(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT, &alignment);
    glGetIntegerv(GL_MAX_UNIFORM_BLOCK_SIZE, &room);
    // A uniform range must start at a multiple of the alignment, counted here in matrices of 64
    // bytes: 256 gives a step of 4, while 16 gives 0 and is raised to 1.
    matrixStep = std::max(1, alignment / int(sizeof(Mat4)));
    mostMatrices = std::clamp(room / int(sizeof(Mat4)), int(MostBones), 4 * int(MostBones));

    // Rows of one or two channels need not fill multiples of four bytes, which is what the default
    // would expect.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // Colours must arrive multiplied by their alpha. One with alpha 0 is then added as pure light.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);
}

void Renderer::State::Begin(OnCard& card) {
    card.renderer = presentRenderer;
    card.texture = card.layout = 0;
    card.corners = card.indices = {};
}

// All quad buffers share these indices. Growing at least doubles them: after 10 quads, a wish for
// 12 makes room for 20. The buffer keeps its number, so layouts that refer to it stay valid.
void Renderer::State::SendIndices(int quads) {
    if (quads <= indexedQuads)
        return;
    indexedQuads = std::max(quads, 2 * indexedQuads);
    std::vector<uint32_t> indices;
    indices.reserve(size_t(indexedQuads) * 6);
    for (uint32_t corner = 0; corner < uint32_t(indexedQuads) * 4; corner += 4)
        for (uint32_t step : {0, 1, 2, 0, 2, 3})
            indices.push_back(corner + step);
    // The index buffer's binding belongs to the bound vertex array, so the one used last must be
    // let go first.
    glBindVertexArray(0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quadIndices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
}

void Renderer::State::Send(QuadBuffer& quads) {
    OnCard& card = quads.card;
    if (!quads.changed && !card.Missing())
        return;
    // This comes before the layout is bound, because it may leave vertex array 0 bound.
    SendIndices(quads.Quads());
    if (card.Missing()) {
        Begin(card);
        glGenVertexArrays(1, &card.layout);
    }
    glBindVertexArray(card.layout);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quadIndices);
    rewriter.Write(GL_ARRAY_BUFFER, card.corners, quads.vertices.data(), quads.vertices.size() * sizeof(QuadVertex));
    DescribeQuads();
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
    }
    glBindVertexArray(card.layout);
    rewriter.Write(GL_ELEMENT_ARRAY_BUFFER, card.indices, mesh.indices.data(), mesh.indices.size() * 4);
    rewriter.Write(GL_ARRAY_BUFFER, card.corners, mesh.vertices.data(), mesh.vertices.size() * sizeof(MeshVertex));
    DescribeMesh();
    mesh.changed = false;
    ++counts.uploads;
}

/// The matrices of equal parts stand in a row.
void Renderer::State::AddMatrices(std::span<Part> parts) {
    const Part* before = nullptr;
    for (Part& part : parts) {
        const Color& color = part.color;
        const Vec4 row = part.look.lightMap ? part.onLightMap : Vec4(color.r, color.g, color.b, color.a);
        // The place is rounded up to the next multiple of matrixStep: 5 becomes 8 with a step of
        // 4. Equal parts follow without a gap so that one call can step through them. A part with
        // more than half of mostMatrices is drawn alone and needs the whole range from its start,
        // so it is aligned too.
        if (!before || before->look != part.look || part.bones > mostMatrices / 2)
            matrices.resize((matrices.size() + matrixStep - 1) / matrixStep * matrixStep);
        part.matrix = int(matrices.size());
        for (int i = 0; i < part.bones; ++i)
            matrices.push_back(WithLastRow(bones[part.firstBone + i], row));
        if (!part.look.skinned)
            matrices.push_back(WithLastRow(part.world, row));
        before = &part;
    }
}

void Renderer::State::SendLoose(std::span<Part> seeThrough) {
    if (cloud.vertices.empty())
        return;
    cloud.indices.clear();
    pictures.clear();
    size_t first = 0; // of those in the present call
    for (Part& part : seeThrough) {
        if (!part.look.loose)
            continue;
        // The search starts at the present call's pictures; one that an earlier call wore is
        // entered again.
        size_t picture =
            size_t(std::find(pictures.begin() + long(first), pictures.end(), part.picture) - pictures.begin());
        if (picture == pictures.size()) {
            // This call has no slot left, so the new picture begins the next one.
            if (picture - first == LoosePictures)
                first = picture;
            pictures.push_back(part.picture);
        }
        // Parts of different calls now differ in their look, which keeps EqualFrom from joining
        // them. With a start of 8 and the picture at 10, the corners below get 2.
        part.look.texture = uint32_t(first);
        for (MeshVertex& corner : std::span(cloud.vertices).subspan(part.loose, size_t(part.corners) / 6 * 4))
            corner.bones[0] = uint8_t(picture - first);
        part.first = int(cloud.indices.size());
        for (uint32_t quad = 0; quad < uint32_t(part.corners) / 6; ++quad)
            for (uint32_t step : {0, 1, 2, 0, 2, 3})
                cloud.indices.push_back(part.loose + quad * 4 + step);
    }
    cloud.changed = true;
    Send(cloud);
    // The layout is known only now, since the first Send makes it.
    for (Part& part : seeThrough)
        if (part.look.loose)
            part.look.layout = cloud.card.layout;
    cloud.vertices.clear();
}

void Renderer::State::SendMatrices() {
    if (matrices.empty())
        return;
    matrices.resize(matrices.size() + size_t(mostMatrices)); // every part may ask for so many
    rewriter.Write(GL_UNIFORM_BUFFER, matrixBuffer, matrices.data(), matrices.size() * sizeof(Mat4));
}

uint32_t Renderer::State::Send(Texture* texture, bool onModel) {
    if (!texture)
        return white;
    OnCard& card = texture->card;
    const bool fresh = card.Missing();
    if (fresh && !texture->Unpacked(!screen.Visible())) // where nobody watches, all pictures are complete
        return 0;
    bool changed = texture->firstChanged != texture->endChanged;
    // Once a texture has been on a model `shrinks` stays set, so later changes rebuild its smaller
    // levels as well.
    bool needsSmaller = onModel && !texture->shrinks;
    if (!fresh && !changed && !needsSmaller)
        return card.texture;

    int width = texture->width, height = texture->height;
    const GLenum format = texture->channels == 4 ? GL_RGBA : texture->channels == 2 ? GL_RG : GL_RED;
    if (fresh) {
        Begin(card);
        glGenTextures(1, &card.texture);
    }
    glBindTexture(GL_TEXTURE_2D, card.texture);
    if (fresh) {
        glTexImage2D(GL_TEXTURE_2D, 0,
                     format == GL_RED  ? GL_R8
                     : format == GL_RG ? GL_RG8
                                       : GL_RGBA8,
                     width, height, 0, format, GL_UNSIGNED_BYTE, texture->pixels.data());
        if (format != GL_RGBA) {
            // One channel is shown as grey and alpha alike; of two channels, the first is grey and
            // the second alpha.
            const GLint shown[] = {GL_RED, GL_RED, GL_RED, format == GL_RG ? GL_GREEN : GL_RED};
            glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, shown);
        }
    } else if (changed) {
        // Whole rows lie together in memory, so changed rows 10 up to but not including 14 go as
        // one block of four.
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, texture->firstChanged, width, texture->endChanged - texture->firstChanged,
                        format, GL_UNSIGNED_BYTE,
                        &texture->pixels[size_t(texture->firstChanged) * width * texture->channels]);
    }
    shelf.Remove(card.texture);
    texture->firstChanged = texture->endChanged = 0;
    texture->OnlyOnCard();
    texture->shrinks |= onModel;
    if (texture->shrinks)
        glGenerateMipmap(GL_TEXTURE_2D);
    ++counts.uploads;
    return card.texture;
}

} // namespace engine
