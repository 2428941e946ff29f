#pragma once

#include "engine/content/Asset.h"
#include "engine/scene/Description.h"

#include <nlohmann/json_fwd.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A stored tree of objects that Copy brings to life: a screen, a row, a model, a whole scene.
///
///     { "name": "UIServerLoading", "layer": 8,
///       "Panel": { "depth": 90 },
///       "UIServerLoadingPanel": { "arrow": "cover/arrow" },
///       "children": [ { "name": "cover", "children": [ { "name": "arrow", "at": [0, 40], "Sprite": {...} } ] } ] }
///
/// Keys with a capital letter are components, in their order (a list makes several of one class);
/// "name", "active", "layer", "at", "angles", "scale" and "children" describe the object. Children
/// take the layer of their parent.
///
/// A reference is a path from the object that carries the component: "." is that object itself, ".."
/// its parent, and a leading '/' starts at the template's root. A reference that is left out is filled
/// by the object below that has the field's name, if there is one; a list by NAME0, NAME1 and so on. The
/// same goes for the references inside a record.
///
/// "use": "OtherTemplate" starts from a copy of another template. What follows is laid over it:
/// components of a class that is there already only get the fields named, children of a name that is
/// there already are changed in place. Model files are templates too.
class Template : public Asset {
public:
    static constexpr std::string_view Endings = ".prefab .json .glb .gltf";
    /// Throws Failure with the place and the reason when the text is no template.
    static std::unique_ptr<Template> Read(const std::string& name, std::string_view json, AssetSource& home);
    ~Template() override;

    const SceneObject& Root() const { return *root; }
    bool InUse() const override { return Asset::InUse() || (root && root->References() > 0); }

    /// Other files that hold object trees, by their ending: `build` gives a loose one.
    using Builder = SceneObject* (*)(const std::string& file, AssetSource& home);
    static bool AddKind(std::string_view ending, Builder build);

private:
    friend class TemplateReader;
    SceneObject* root = nullptr;
    int objects = 0, height = 0; // of the tree
};

/// A new object from a stored one, named as the template says; missing when the template is. One that
/// names no layer takes its parent's.
Ref<SceneObject> Copy(const Ref<Template>& original, const Ref<SceneObject>& parent = {});

/// Builds the objects of one template and lets their fields read themselves.
class TemplateReader {
public:
    TemplateReader(const std::string& name, AssetSource& home) : name(name), home(home) {}
    ~TemplateReader();

    /// The whole tree; the caller owns it.
    void Read(const Json& tree, Template& into);

    /// Missing when the path leads nowhere.
    Ref<SceneObject> FindObject(std::string_view path) const;
    AssetSource& Assets() const { return home; }
    /// The object whose component is being read.
    SceneObject& Here() const { return *here; }
    void ReadFields(void* thing, const ClassRecord& record, const Json& values);
    [[noreturn]] void Fail(const std::string& reason) const;

private:
    struct Filled {
        Component* component;
        const Json* values;
    };

    SceneObject* Build(const Json& tree, SceneObject* parent, int depth);
    SceneObject* Begin(const Json& tree, SceneObject* parent, int depth);
    void Grow(int more, int deepest);
    void AddComponents(SceneObject& object, const std::string& className, const Json& values);
    void FillByName(void* field, const ClassRecord::Field& described);

    std::string name;
    AssetSource& home;
    SceneObject* root = nullptr;
    SceneObject* here = nullptr;
    std::string place;
    std::vector<Filled> components;
    int objects = 0, height = 0;
};

} // namespace engine
