/*
 * Turns JSON text into a stored tree of objects, or has a registered builder make the tree for
 * other kinds of file. TemplateReader works in two passes: Build makes all objects and components
 * and notes the JSON of each component, then Read fills their fields, so a reference may lead to
 * any object of the tree, wherever it stands in the text. Meanwhile here and place follow the
 * object at hand, for relative paths and for the messages of Fail. The reader owns the tree until
 * Read hands it to the Template.
 */
#include "engine/scene/Template.h"

#include "engine/base/Text.h"
#include "engine/scene/Copier.h"

#include <nlohmann/json.hpp>

#include <filesystem>

namespace engine {
namespace {

constexpr int DeepestTree = 64;
constexpr int LargestTree = 20'000; // objects; templates that use others many times would outgrow all memory
constexpr int DeepestUse = 16;      // a template that uses itself would never end

// Counts up for its own lifetime, so the count falls again when Fail throws, too.
struct Deeper {
    explicit Deeper(int& depth) : depth(++depth) {}
    ~Deeper() { --depth; }
    int& depth;
};

bool NamesComponent(const std::string& key) {
    return !key.empty() && key[0] >= 'A' && key[0] <= 'Z';
}

// Without the key the given value comes back unchanged. Callers pass what the object has now, so a
// text laid over a used template keeps all it does not mention.
template <class T> T Value(const Json& tree, const char* key, T otherwise, TemplateReader& reader) {
    auto found = tree.find(key);
    if (found != tree.end())
        KindOf<T>().read(&otherwise, *found, reader);
    return otherwise;
}

void Measure(const SceneObject& tree, int depth, int& objects, int& height) {
    ++objects;
    height = std::max(height, depth);
    for (int i = 0; i < tree.ChildCount(); ++i)
        Measure(*tree.Child(i), depth + 1, objects, height);
}

std::map<std::string_view, Template::Builder>& Kinds() {
    static std::map<std::string_view, Template::Builder> kinds;
    return kinds;
}

} // namespace

// The ending is kept as a view, so its text must live on. It has to be in lower case with its dot,
// since Read looks up ".glb" for "Tree.GLB". False means the ending was taken, and the earlier
// builder stays.
bool Template::AddKind(std::string_view ending, Builder build) {
    return Kinds().emplace(ending, build).second;
}

std::unique_ptr<Template> Template::Read(const std::string& name, std::string_view text, AssetSource& home) {
    const std::filesystem::path file(name);
    auto made = std::make_unique<Template>();
    if (auto kind = Kinds().find(ToLower(file.extension().string())); kind != Kinds().end()) {
        made->root = kind->second(name, home);
        // Builders do not count, but Grow needs both numbers when another template uses this one.
        // The root has depth 0: with one child below it there are 2 objects and a height of 1.
        Measure(*made->root, 0, made->objects, made->height);
        return made;
    }
    TemplateReader(file.stem().string(), home).Read(ParseJson(text), *made);
    return made;
}

Template::~Template() {
    Copier::Delete(root);
}

Ref<SceneObject> Copy(const Ref<Template>& original, const Ref<SceneObject>& parent) {
    if (!original)
        return nullptr;
    SceneObject* copy = Copier::CopyTree(original->Root());
    Copier::Enter(*copy, parent);
    return copy;
}

TemplateReader::~TemplateReader() {
    // Null after a successful Read; otherwise this is the half-built tree that a failure left
    // behind.
    Copier::Delete(root);
}

void TemplateReader::Read(const Json& tree, Template& into) {
    // Shared by all readers, because loading a used template in Begin can start another Read
    // inside this one. The seventeenth within one another fails.
    static int uses = 0;
    const Deeper deeper(uses);
    if (uses > DeepestUse)
        Fail("it uses itself");
    Build(tree, nullptr, 0);
    for (const Filled& filled : components) {
        here = &filled.component->Object();
        place = here->Path() + ", " + filled.component->Class().name;
        // Calls the base version by name, so a SetEnabled of the component's own class does not
        // run before its fields are read.
        filled.component->Component::SetEnabled(Value(*filled.values, "enabled", filled.component->Enabled(), *this));
        ReadFields(filled.component, filled.component->Class().Record(), *filled.values);
    }
    into.root = std::exchange(root, nullptr);
    into.objects = objects;
    into.height = height;
}

void TemplateReader::Grow(int more, int deepest) {
    // Called before the objects are made, so a tree over the limit fails without being built. A
    // template of height 5 used at depth 3 reaches down to 8.
    objects += more;
    height = std::max(height, deepest);
    if (height > DeepestTree)
        Fail("the tree is too deep");
    if (objects > LargestTree)
        Fail("the tree is too large");
}

SceneObject* TemplateReader::Begin(const Json& tree, SceneObject* parent, int depth) {
    auto named = tree.find("name");
    const std::string objectName = named != tree.end() && named->is_string() ? named->get<std::string>() : "";
    // A child that came with a used template is changed in place, and it is not counted again. Two
    // children of one name in the same text become one object in the same way.
    if (parent)
        if (Ref<SceneObject> there = parent->Child(objectName))
            return there.Get();
    auto use = tree.find("use");
    if (use == tree.end()) {
        Grow(1, depth);
        return Copier::NewObject(objectName.empty() ? name : objectName, parent);
    }
    Ref<Template> used = use->is_string() ? home.Load<Template>(use->get<std::string>()) : nullptr;
    if (!used)
        Fail("there is no template " + use->dump());
    Grow(used->objects, depth + used->height);
    SceneObject* copy = Copier::CopyTree(used->Root());
    if (!objectName.empty())
        copy->SetName(objectName);
    if (parent)
        Copier::Enter(*copy, parent);
    return copy;
}

SceneObject* TemplateReader::Build(const Json& tree, SceneObject* parent, int depth) {
    if (!tree.is_object())
        Fail("an object must stand in braces");
    SceneObject* object = Begin(tree, parent, depth);
    // Noted at once, so the destructor finds the tree if anything below fails.
    if (!parent)
        root = object;
    here = object;
    place = object->Path();
    // Layer 0 counts as none given. Under a parent on layer 5, a new object gets 5, while a used
    // copy that brings 8 keeps it. This is settled before the children are built, as they look at
    // their parent's layer.
    const int usual = object->Layer() || !parent ? object->Layer() : parent->Layer();
    if (const int layer = Value(tree, "layer", usual, *this); layer != object->Layer())
        object->SetLayerOfAll(layer);
    object->SetActive(Value(tree, "active", object->Active(), *this));
    object->SetPosition(Value(tree, "at", object->Position(), *this));
    object->SetRotation(Value(tree, "angles", object->Rotation(), *this));
    auto scale = tree.find("scale");
    // A single number scales all axes alike; anything else is read like the position.
    if (scale != tree.end() && scale->is_number())
        object->SetScale(scale->get<float>());
    else
        object->SetScale(Value(tree, "scale", object->Scale(), *this));

    for (const auto& [key, value] : tree.items()) {
        if (NamesComponent(key))
            AddComponents(*object, key, value);
        else if (key == "children")
            for (size_t i = 0; i < ListSize(value, *this); ++i)
                Build(value[i], object, depth + 1);
        else if (key != "name" && key != "use" && key != "layer" && key != "active" && key != "at" && key != "angles" &&
                 key != "scale")
            Fail("\"" + key + "\" means nothing here");
        // Building children has moved both on; without this, a failure at a later key would name
        // the last child.
        here = object;
        place = object->Path();
    }
    return object;
}

// Only notes where the values are, so the JSON must outlive the second pass in Read. A list always
// adds new components; a single one reuses a component of exactly this class if the object has
// one.
void TemplateReader::AddComponents(SceneObject& object, const std::string& className, const Json& values) {
    const ClassInfo* info = FindClass(className);
    if (!info)
        Fail("there is no component " + className);
    if (values.is_array()) {
        for (const Json& each : values)
            components.push_back({&object.Add(*info), &each});
        return;
    }
    for (const Ref<Component>& there : object.Components())
        if (&there->Class() == info) {
            components.push_back({there.Get(), &values});
            return;
        }
    components.push_back({&object.Add(*info), &values});
}

void TemplateReader::ReadFields(void* thing, const ClassRecord& record, const Json& values) {
    if (!values.is_object())
        Fail("fields must stand in braces");
    const std::string outer = place;
    for (const auto& [key, value] : values.items()) {
        place = outer + "." + key;
        if (const ClassRecord::Field* field = record.FindField(key))
            field->kind->read(field->In(thing), value, *this);
        else if (key != "enabled") // the component's own switch
            Fail("there is no such field");
    }
    place = outer;
    // A field that stands in the text is left alone here, whatever its value. The others are
    // looked for by name.
    for (const ClassRecord::Field& field : record.fields)
        if (!values.contains(field.name))
            FillByName(field.In(thing), field);
}

void TemplateReader::FillByName(void* field, const ClassRecord::Field& described) {
    const FieldKind& kind = *described.kind;
    // Tests first whether the object is there and has the wanted component, so a field without a
    // match stays as it is.
    const auto fits = [&](const FieldKind& wanted, const std::string& objectName) {
        if (wanted.shape != FieldKind::Object && wanted.shape != FieldKind::ComponentRef)
            return false;
        const Ref<SceneObject> found = here->FindPath("**/" + objectName);
        return found && (wanted.shape == FieldKind::Object || found->Get(*wanted.component));
    };
    if (kind.at && kind.at(field)) // the template below this one has filled it
        return;
    if (fits(kind, described.name))
        return kind.read(field, "**/" + std::string(described.name), *this);
    if (kind.record)
        return ReadFields(field, kind.record(), Json::object());
    if (!kind.items)
        return;
    const void* first = kind.items().at ? kind.item(field, 0) : nullptr;
    // A list that starts with NAME0 was filled by name and is gathered anew, so a NAME2 added over
    // a used template joins NAME0 and NAME1. One that starts with another object was chosen on
    // purpose and stays.
    if (const SceneObject* named = first ? kind.items().at(first) : nullptr)
        if (named->Name() != described.name + std::string("0"))
            return;
    Json items = Json::array();
    // The first gap ends the list: NAME0, NAME1 and NAME3 give two items.
    while (fits(kind.items(), described.name + std::to_string(items.size())))
        items.push_back("**/" + std::string(described.name) + std::to_string(items.size()));
    if (!items.empty())
        kind.read(field, items, *this);
}

Ref<SceneObject> TemplateReader::FindObject(std::string_view path) const {
    SceneObject* from = here;
    if (path.starts_with('/')) {
        from = root;
        path.remove_prefix(1);
        if (path.empty())
            return root;
    }
    // Each round goes one parent up and takes the slash along: "../../a" climbs twice, then looks
    // for "a". Climbing past the root leaves null, and the answer is missing.
    while (from && path.starts_with("..")) {
        from = from->Parent().Get();
        path.remove_prefix(path.size() > 2 && path[2] == '/' ? 3 : 2);
        if (path.empty())
            return from;
    }
    if (!from || path == ".")
        return from;
    return from->FindPath(path);
}

void TemplateReader::Fail(const std::string& reason) const {
    throw Failure(place.empty() ? reason : place + ": " + reason);
}

} // namespace engine
