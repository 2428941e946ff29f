#pragma once

#include "engine/space/MeshRenderer.h"

#include <functional>
#include <vector>

namespace engine {

/// Shows a shape that bones move. Bones are objects of the scene; a part is put on another skeleton by
/// giving it that skeleton's bones. Where one is missing, the part stays as at rest.
class SkinnedRenderer : public MeshRenderer {
public:
    Ref<SceneObject> rootBone;

    /// In the order of the shape's bones; entries may be missing.
    std::vector<Ref<SceneObject>> Bones() const;
    void SetBones(std::vector<Ref<SceneObject>> bones);
    /// Takes the bones of the same names from below an object. One without a match becomes missing, or
    /// stays what it was.
    void Bind(const SceneObject& skeleton, bool keepOthers = false);
    /// The same, where the caller knows a better way to find a bone.
    void Bind(const std::function<Ref<SceneObject>(const std::string& name)>& find, bool keepOthers = false);

    static void Describe(Description<SkinnedRenderer>& d);

private:
    Vec4 Ball() const override;
    void Draw(Renderer& renderer, const View& view) override;

    std::vector<Ref<SceneObject>> bones;
};

} // namespace engine
