#pragma once

#include "engine/space/MeshRenderer.h"

#include <functional>
#include <vector>

namespace engine {

/// Shows a shape that bones move. Bones are objects of the scene; a part is put on another skeleton by
/// taking that skeleton's bones. What belongs to a missing bone goes with the renderer's own object.
class SkinnedRenderer : public MeshRenderer {
public:
    Ref<SceneObject> rootBone;

    /// In the order of the shape's bones; entries may be missing.
    const std::vector<Ref<SceneObject>>& Bones() const { return bones; }
    /// Takes the bones of the same names that `find` gives. One without a match becomes missing, or
    /// stays what it was.
    void Bind(const std::function<Ref<SceneObject>(const std::string& name)>& find, bool keepOthers = false);
    /// Those below an object.
    void Bind(SceneObject& skeleton, bool keepOthers = false);

    static void Describe(Description& d);

private:
    Vec4 Ball() const override;
    void Draw(Renderer& renderer, const View& view) override;

    std::vector<Ref<SceneObject>> bones;
};

} // namespace engine
