/*
 * Decodes the bytes once, while loading; the asset then keeps a string of its own and needs the
 * bytes no more.
 */
#include "engine/content/TextAsset.h"

#include "engine/base/Encoding.h"

namespace engine {

std::unique_ptr<TextAsset> TextAsset::Read(const std::string&, std::string_view bytes, AssetSource&) {
    auto asset = std::make_unique<TextAsset>();
    asset->text = FromText({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    return asset;
}

} // namespace engine
