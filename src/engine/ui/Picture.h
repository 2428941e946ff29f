#pragma once

#include "engine/ui/Widget.h"

namespace engine {

/// A whole texture on a screen: backgrounds, maps. Without one it draws nothing.
class Picture : public Widget {
public:
    const Ref<engine::Texture>& Texture() const { return texture; }
    void SetTexture(const Ref<engine::Texture>& texture);
    /// Takes the texture's own size; unchanged when there is none.
    void FitPicture();

    static void Describe(Description& d);

private:
    void Fill(std::vector<QuadVertex>& quads) override;
    Ref<engine::Texture> Wears() const override { return texture; }

    Ref<engine::Texture> texture;
};

} // namespace engine
