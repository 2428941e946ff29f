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

template <class List> auto* FindNamed(const List& list, std::string_view name) {
    auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item.name == name; });
    return found == list.end() ? nullptr : &*found;
}

} // namespace

uint16_t NextClassNumber() {
    static uint16_t next = 0;
    return next++;
}

std::string ClassName(const std::type_info& type) {
    const std::string name = TypeName(type);
    const size_t space = name.rfind("::", name.find('<'));
    return space == name.npos ? name : name.substr(space + 2);
}

bool OfEngine(const std::type_info& type) {
    return TypeName(type).starts_with("engine::");
}

bool RegisterClass(const ClassInfo& info, void (*describe)(ClassRecord&)) {
    info.describe = describe;
    return Classes().emplace(info.name, &info).second;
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
        if (describe)
            describe(*made);
        record = made;
    }
    return *record;
}

const ClassRecord::Field* ClassRecord::FindField(std::string_view name) const {
    return FindNamed(fields, name);
}

const ClassRecord::Operation* ClassRecord::FindOperation(std::string_view name) const {
    return FindNamed(operations, name);
}

} // namespace engine
