/*
 * Keeps the table of component classes by name and gathers the fields and operations of each.
 * RegisterClass stores the function that describes a class; the first Record call runs it with a
 * Description that writes into a fresh record, and later calls return that same record.
 * Registration therefore has to come before the first Record call, or the describing function is
 * never run.
 */
#include "engine/scene/ClassInfo.h"

#include "engine/base/Failure.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Description.h"

namespace engine {
namespace {

std::map<std::string, const ClassInfo*, std::less<>>& Classes() {
    static std::map<std::string, const ClassInfo*, std::less<>> classes;
    return classes;
}

// Gives the first match or null. The pointer leads into the list itself, so it holds only while
// the list is unchanged.
template <class List> auto* FindNamed(const List& list, std::string_view name) {
    auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item.name == name; });
    return found == list.end() ? nullptr : &*found;
}

} // namespace

std::string ClassName(const std::type_info& type) {
    const std::string name = TypeName(type);
    // Searching back from the first '<' passes over the namespaces of template arguments:
    // "engine::Foo<game::Bar>" gives "Foo<game::Bar>".
    const size_t space = name.rfind("::", name.find('<'));
    return space == name.npos ? name : name.substr(space + 2);
}

ClassInfo::ClassInfo(const ComponentType& type, Component* (*make)(), uint8_t hooks)
    : ComponentType(type), name(ClassName(*type.type)), make(make),
      ofEngine(TypeName(*type.type).starts_with("engine::")), hooks(hooks) {
    static uint16_t classes = 0;
    number = classes++;
}

ClassInfo::~ClassInfo() = default;

bool RegisterClass(const ClassInfo& info, void (*describe)(Description&)) {
    info.describe = describe;
    // Also false when the name is already taken; the class registered first then stays.
    return info.make && Classes().emplace(info.name, &info).second; // of an abstract class there are no objects
}

std::vector<const ClassInfo*> AllClasses() {
    std::vector<const ClassInfo*> all;
    for (const auto& [name, info] : Classes())
        all.push_back(info);
    return all;
}

const ClassInfo* FindClass(std::string_view name) {
    auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : found->second;
}

const ClassRecord& ClassInfo::Record() const {
    if (!record) {
        auto made = std::make_shared<ClassRecord>();
        Description description(*made);
        if (describe)
            describe(description);
        // Kept only once describing has succeeded; if it throws, the next call starts over.
        record = made;
    }
    return *record;
}

void Description::AddField(const char* name, uint32_t offset, const FieldKind& (*kind)()) {
    record.fields.push_back({name, offset, &kind(), {}});
}

void Description::AddOperation(const char* name, ClassRecord::Operation::Bind bind, void (Component::*operation)()) {
    record.operations.push_back({name, bind, operation});
}

// Has to follow the AddField of that list, since a name that matches no field yet is ignored.
void Description::NameItems(std::string_view list, std::vector<std::string> objects) {
    for (ClassRecord::Field& field : record.fields)
        if (field.name == list)
            field.names = std::move(objects);
}

const ClassRecord::Field* ClassRecord::FindField(std::string_view name) const {
    return FindNamed(fields, name);
}

const ClassRecord::Operation* ClassRecord::FindOperation(std::string_view name) const {
    return FindNamed(operations, name);
}

} // namespace engine
