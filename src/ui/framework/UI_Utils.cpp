/*
 * Finds folders for screen templates, makes and attaches copies of them, and tests texts for
 * special characters.
 */
#include "ui/framework/UI_Utils.h"

#include "assets/AssetLoad.h"
#include "engine/scene/Template.h"

using namespace engine;

std::string UI_Utils::ResourcePathCheck(const std::string& basePath) {
    // The given text may be just a part: "Sub" finds "Prefab/UI/Sub/", while "Prefab/UI/" fits all
    // four and takes the first.
    const auto found = std::ranges::find_if(
        ResourcePath, [&](std::string_view folder) { return folder.find(basePath) != folder.npos; });
    return found == ResourcePath.end() ? "" : *found;
}

void UI_Utils::AttachUI(const Ref<SceneObject>& p, const Ref<SceneObject>& c) {
    if (p && c)
        c->Attach(p);
}

Ref<SceneObject> UI_Utils::CreateUI(const std::string& basePath, const std::string& name,
                                    const Ref<SceneObject>& parent) {
    // The folder brings its own slash. When no folder fits, the name alone is the path.
    const Ref<SceneObject> made = Copy(AssetLoad::LoadResource<Template>(ResourcePathCheck(basePath) + name));
    AttachUI(parent, made);
    return made;
}

bool UI_Utils::CheckingSpecialText(const std::string& text) {
    // One such character is enough. Spaces, hyphens, underscores, commas and full stops are not
    // among them.
    return text.find_first_of("~!@#$%^&*()=+|\\/:;?\"<>'") != text.npos;
}
