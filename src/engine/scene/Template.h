#pragma once

#include "engine/content/Asset.h"
#include "engine/scene/Description.h"

#include <string>
#include <string_view>

namespace engine {

/// A stored tree of objects that Copy brings to life: a screen, a row, a model, a whole scene.
///
///     { "name": "UIServerLoading", "layer": 8,
///       "Panel": { "depth": 90 },
///       "UIServerLoadingPanel": { "arrow": "cover/arrow" },
///       "children": [ { "name": "cover", "children": [ { "name": "arrow", "at": [0, 40], "Sprite": {...} } ] } ] }
///
/// Keys with a capital letter are components, in their order; "name", "active", "layer", "at",
/// "angles", "scale" and "children" describe the object. A reference is a path from the object that
/// carries the component ("." is that object; a leading '/' starts at the template's root). A
/// reference that is left out is filled by the object below it that has the field's name, if there is one.
class Template : public Asset {
public:
    /// Throws Failure with the place and the reason when the text is no template.
    static std::unique_ptr<Template> Read(const std::string& name, std::string_view json, AssetSource& home);
    ~Template() override;

    const SceneObject& Root() const { return *root; }

private:
    SceneObject* root = nullptr;
};

/// A new object from a stored one, named as the template says; missing when the template is.
Ref<SceneObject> Copy(const Ref<Template>& original, const Ref<SceneObject>& parent = {});

/// What fields read themselves with.
class TemplateReader {
public:
    TemplateReader(SceneObject& root, AssetSource& home) : root(root), home(home) {}

    Ref<SceneObject> FindObject(const std::string& path) const;
    AssetSource& Assets() const { return home; }
    /// The object whose components are being read.
    SceneObject& Here() const { return *here; }
    [[noreturn]] void Fail(const std::string& reason) const;

private:
    friend class Template;
    SceneObject& root;
    AssetSource& home;
    SceneObject* here = nullptr;
    std::string place;
};

} // namespace engine
