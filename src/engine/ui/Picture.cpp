/*
 * Covers the widget's bounds with one quad that shows the whole texture in the widget's tint, and
 * reports a change only when a different texture is set.
 */
#include "engine/ui/Picture.h"

#include "engine/scene/Description.h"

namespace engine {

void Picture::SetTexture(const Ref<engine::Texture>& texture) {
    if (this->texture == texture)
        return;
    this->texture = texture;
    Changed();
}

void Picture::FitPicture() {
    if (texture)
        SetSize(texture->Width(), texture->Height());
}

void Picture::Fill(std::vector<QuadVertex>& quads) {
    AddQuad(quads, Bounds(), {0, 0, 1, 1}, Tint());
}

DESCRIBE(Picture, Widget, texture);

} // namespace engine
