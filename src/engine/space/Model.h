#pragma once

#include "engine/content/Asset.h"
#include "engine/space/Clip.h"
#include "engine/space/Shape.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class SceneObject;

/// A glTF 2.0 file, binary or text: the shapes that it shows, the objects that carry them, bones, and
/// clips. An object "Far" shows its "Body" more simply, and casts the shadows of both. Loaded as a Template, the same
/// file is its object tree, ready to be copied.
class Model : public Asset {
public:
    static constexpr std::string_view Endings = ".glb .gltf";
    static std::unique_ptr<Model> Read(const std::string& name, std::string_view bytes, AssetSource& home);

    struct Node {
        std::string name;
        int parent = -1; // comes before its children
        Vec3 position{0}, scale{1};
        Quat rotation{1, 0, 0, 0};
        int shape = -1;
    };

    /// The shape of the object with this name, or the first one without a name. Missing when there is none.
    Ref<Shape> FindShape(std::string_view name) const;
    Ref<Clip> FindClip(std::string_view name) const;

    bool InUse() const override;

    /// The tree below a new object with the file's name, which plays the clips. The caller owns it.
    SceneObject* Build() const;

private:
    friend class GltfReader;
    std::vector<Node> nodes;
    std::vector<std::unique_ptr<Shape>> shapes;
    std::vector<std::pair<std::string, std::unique_ptr<Clip>>> clips;
    std::vector<std::unique_ptr<Texture>> textures;
};

} // namespace engine
