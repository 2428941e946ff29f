/*
 * Matches scene objects to the shape's bones by name and poses its pieces from their world
 * matrices. Bind fills the list; Ball and Draw read the matrices anew at each call, so moving a
 * bone needs no further step. Entries belong to bones by index, so a shape with other bones needs
 * a new Bind.
 */
#include "engine/space/SkinnedRenderer.h"

#include "engine/scene/Description.h"

namespace engine {

DESCRIBE(SkinnedRenderer, MeshRenderer, rootBone, bones);
void SkinnedRenderer::Bind(const std::function<Ref<SceneObject>(const std::string& name)>& find, bool keepOthers) {
    // Resizing first lets keepOthers work: old entries keep their object until a match replaces
    // them, and added ones start missing.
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
    if (!shape || shape->bones.empty() || bones.empty() || !bones[0])
        return MeshRenderer::Ball();
    // Where the first bone carries it; arms and weapons reach out of the pose at rest.
    const Vec3 lowest = shape->Lowest(), highest = shape->Highest();
    const Vec3 middle(shape->bones[0].fromRest * Vec4((lowest + highest) * 0.5f, 1));
    // The radius is the whole diagonal, twice what the box at rest needs.
    return {bones[0]->ToWorld(middle), glm::length(highest - lowest) * LargestScale(bones[0]->World())};
}

void SkinnedRenderer::Draw(Renderer& renderer, const View&) {
    if (!shape)
        return;
    static std::vector<Mat4> pose; // reused from draw to draw
    pose.clear();
    // Read from the right: from the shape at rest into the bone's space, then with the bone into
    // the world. Each bone yields a matrix, even without an object, so the indices stay in step.
    for (size_t i = 0; i < shape->bones.size(); ++i)
        pose.push_back(i < bones.size() && bones[i] ? bones[i]->World() * shape->bones[i].fromRest : Object().World());
    DrawPieces(renderer, pose);
}

} // namespace engine
