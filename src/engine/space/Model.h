#pragma once

#include "engine/content/Asset.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Clip.h"
#include "engine/space/Shape.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A glTF 2.0 file, binary or text: named shapes, the objects that carry them, bones, and clips.
class Model : public Asset {
public:
    static constexpr std::string_view Endings = ".glb .gltf";
    static std::unique_ptr<Model> Read(const std::string& name, std::string_view bytes, AssetSource& home);

    struct Node {
        std::string name;
        int parent = -1; // always before its children
        Vec3 position{0};
        Quat rotation{1, 0, 0, 0};
        Vec3 scale{1};
        int shape = -1;
    };

    const std::vector<Node>& Nodes() const { return nodes; }
    Ref<Shape> FindShape(std::string_view name) const; // missing when there is none; without a name the first
    Ref<Clip> FindClip(std::string_view name) const;
    const std::vector<std::unique_ptr<Clip>>& Clips() const { return clips; }

    /// The model's objects with their renderers, below a new object with the model's name that plays its clips.
    SceneObject& Build(const Ref<SceneObject>& parent = {}) const;
    /// The same below an object that is already there.
    void BuildBelow(SceneObject& root) const;

private:
    std::vector<Node> nodes;
    std::vector<std::unique_ptr<Shape>> shapes;
    std::vector<std::unique_ptr<Clip>> clips;
};

} // namespace engine
