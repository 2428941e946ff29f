#include "engine/space/SkinnedRenderer.h"

#include "engine/scene/Description.h"

namespace engine {

DESCRIBE(SkinnedRenderer, MeshRenderer, rootBone, bones);
void SkinnedRenderer::Bind(const std::function<Ref<SceneObject>(const std::string& name)>& find, bool keepOthers) {
    bones.resize(shape ? shape->bones.size() : 0);
    for (size_t i = 0; i < bones.size(); ++i)
        if (Ref<SceneObject> found = find(shape->bones[i].name); found || !keepOthers)
            bones[i] = found;
    if (rootBone)
        if (Ref<SceneObject> found = find(rootBone->Name()); found || !keepOthers)
            rootBone = found;
}

void SkinnedRenderer::Bind(SceneObject& skeleton, bool keepOthers) {
    Bind([&](const std::string& name) { return skeleton.Find(name); }, keepOthers);
}

Vec4 SkinnedRenderer::Ball() const {
    Vec4 ball = MeshRenderer::Ball();
    // Bones carry the shape away from its own object; arms and weapons reach out of the pose at rest.
    if (!bones.empty() && bones[0])
        ball = Vec4(bones[0]->WorldPosition(), ball.w * 2);
    return ball;
}

void SkinnedRenderer::Draw(Renderer& renderer, const View&) {
    if (!shape)
        return;
    static std::vector<Mat4> pose; // reused from draw to draw
    pose.clear();
    for (size_t i = 0; i < shape->bones.size(); ++i)
        pose.push_back(i < bones.size() && bones[i] ? bones[i]->World() * shape->bones[i].fromRest : Object().World());
    DrawPieces(renderer, pose);
}

} // namespace engine
