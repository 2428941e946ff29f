/*
 * Reads a material's JSON straight into its surface, by the description of Surface, with a reader
 * that knows the material's name and source.
 */
#include "engine/space/Material.h"

#include "engine/base/Json.h"
#include "engine/scene/Template.h"

#include <nlohmann/json.hpp>

namespace engine {

std::unique_ptr<Material> Material::Read(const std::string& name, std::string_view text, AssetSource& home) {
    auto material = std::make_unique<Material>();
    TemplateReader reader(name, home);
    KindOf<Surface>().read(&material->surface, ParseJson(text), reader);
    return material;
}

} // namespace engine
