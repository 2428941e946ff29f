#include "engine/base/Files.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Description.h"
#include "tests/testworld/EachLayout.h"

#include <gtest/gtest.h>

#include <fstream>
#include <ranges>
#include <set>

using namespace engine;

namespace {

using Names = std::set<std::string>;

/// The game's classes that a layout can name.
std::vector<const ClassInfo*> GameClasses() {
    std::vector<const ClassInfo*> classes = AllClasses();
    std::erase_if(classes, [](const ClassInfo* info) {
        return info->ofEngine || TypeName(*info->type).find("(anonymous") != std::string::npos; // the tests' own
    });
    return classes;
}

/// Whether anything can stand where a reference leads.
bool CanBeFilled(const FieldKind& reference) {
    const std::type_info* type = reference.component ? reference.component->type : nullptr;
    return !type || TypeName(*type).starts_with("engine::") || FindClass(ClassName(*type));
}

/// The field's value, or each in its list.
std::vector<const void*> Values(const FieldKind& kind, const void* field) {
    if (!kind.items)
        return {field};
    std::vector<const void*> values;
    while (const void* value = kind.item(field, int(values.size())))
        values.push_back(value);
    return values;
}

/// A layout by hand, and the text that it is made from.
struct Layout {
    std::string name, text;

    bool Names(const char* operation) const { return text.find('"' + std::string(operation) + '"') != text.npos; }
};

/// What the layouts by hand hold of one class.
struct Held {
    explicit Held(const Component& component) : component(component) {}

    void Add(const FieldKind& kind, const void* field, const std::string& name) {
        const FieldKind& each = kind.items ? kind.items() : kind;
        if (!each.record && !(each.at && CanBeFilled(each)))
            return;
        bool& filled = fields[name];
        for (const void* value : Values(kind, field)) {
            filled |= each.record || each.at(value);
            if (each.record)
                for (const ClassRecord::Field& part : each.record().fields)
                    Add(*part.kind, part.In(value), ClassName(*each.type) + "." + part.name);
        }
    }

    const Component& component; // any of them
    Names layouts;
    std::map<std::string, bool> fields; // "Class.field", and whether one of the layouts fills or calls it
};

class Layouts {
public:
    void Add(const SceneObject& object, const Layout& layout) {
        for (const Ref<Component>& component : object.Components())
            if (const ClassInfo& info = component->Class(); !info.ofEngine) {
                Held& held = classes.try_emplace(&info, *component).first->second;
                held.layouts.insert(layout.name);
                for (const ClassRecord::Operation& operation : info.Record().operations)
                    held.fields[info.name + "." + operation.name] |= layout.Names(operation.name);
                for (const ClassRecord::Field& field : info.Record().fields)
                    held.Add(*field.kind, field.In(component.Get()), Owner(*component, field.name) + "." + field.name);
            }
        for (const Ref<SceneObject>& child : object.Children())
            Add(*child, layout);
    }

    /// "Class" for one that no layout holds, "Class.field" for what all layouts of a class leave empty, with these.
    std::map<std::string, Names> Missing() const {
        std::map<std::string, Names> missing;
        for (const ClassInfo* info : gameClasses)
            if (!IsHeld(*info))
                missing[info->name];
        for (const auto& [info, held] : classes)
            for (const auto& [field, filled] : held.fields)
                if (!filled)
                    missing[field].insert(held.layouts.begin(), held.layouts.end());
        return missing;
    }

private:
    /// Itself, or as the base of another class.
    bool IsHeld(const ClassInfo& info) const {
        return std::ranges::any_of(classes, [&](const auto& held) { return info.matches(held.second.component); });
    }

    /// The class that describes the field: the component's own or a base of it.
    std::string Owner(const Component& component, const char* field) const {
        const ClassInfo* owner = &component.Class();
        for (const ClassInfo* info : gameClasses)
            if (info != &component.Class() && info->matches(component) && info->Record().FindField(field) &&
                info->Record().fields.size() <= owner->Record().fields.size())
                owner = info;
        return owner->name;
    }

    const std::vector<const ClassInfo*> gameClasses = GameClasses();
    std::map<const ClassInfo*, Held> classes;
};

/// The first few of them.
std::string Some(const Names& names) {
    constexpr int few = 5;
    std::string text;
    for (const std::string& name : names | std::views::take(few))
        text += (text.empty() ? "" : ", ") + name;
    return names.size() > few ? text + " and others" : text;
}

/// What left-out.txt names: "Class.field: why" a line.
std::vector<std::string> LeftOut() {
    std::vector<std::string> names;
    std::ifstream list(SampleBundles().parent_path() / "left-out.txt");
    for (std::string line; std::getline(list, line);) {
        const size_t colon = line.find(": ");
        EXPECT_TRUE(colon != line.npos && colon + 2 < line.size()) << line << ": give a reason";
        names.push_back(line.substr(0, colon));
    }
    return names;
}

/// What a class describes and no layout fills is a feature that nobody can use, and nothing else tells.
TEST(LayoutsTest, FillWhatClassesDescribe) {
    Layouts layouts;
    EachLayout([&](const Template& layout, const std::filesystem::path& path) {
        layouts.Add(layout.Root(), {path.filename(), ReadFile(path).value()});
    });

    std::map<std::string, Names> missing = layouts.Missing();
    const std::vector<std::string> leftOut = LeftOut();
    EXPECT_TRUE(std::ranges::is_sorted(leftOut)) << "sort left-out.txt with LC_ALL=C sort";
    for (const std::string& name : leftOut)
        EXPECT_TRUE(missing.erase(name)) << name << " is there now: take its line out of left-out.txt";
    for (const auto& [name, holders] : missing)
        ADD_FAILURE() << name << (holders.empty() ? " is in no layout" : " is left out of " + Some(holders))
                      << ": add it, or say in content/left-out.txt why not";
}

} // namespace
