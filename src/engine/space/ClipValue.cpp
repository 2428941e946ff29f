/*
 * Maps the value names of clip files to setters and computes values between keys. Find returns an
 * entry of a constant table, or one shared entry for names with a dot; Mix gives the value between
 * two keys, and `set` writes it to an object. The entries are constants, so a curve can keep the
 * pointer it was given. The shared entry holds no name, so the full name has to go to `set` with
 * each call.
 */
#include "engine/space/ClipValue.h"

#include "engine/scene/Description.h"
#include "engine/ui/Appearance.h"

namespace engine {
namespace {

using Field = const std::string&;

// "Light.fogEnd" is split at the first dot into the class "Light" and the field "fogEnd". An
// unknown class, a component that the object lacks or a field that is no float changes nothing and
// raises no error.
void SetField(SceneObject& object, Field name, const Vec4& value) {
    const size_t dot = name.find('.');
    const ClassInfo* info = FindClass(std::string_view(name).substr(0, dot));
    Component* component = info ? object.Get(*info) : nullptr;
    if (!component)
        return;
    const ClassRecord::Field* field = component->Class().Record().FindField(std::string_view(name).substr(dot + 1));
    if (field && field->kind == &KindOf<float>())
        *static_cast<float*>(field->In(component)) = value.x;
}

constexpr ClipValue Values[] = {
    {"at", 3, true, false, [](SceneObject& object, Field, const Vec4& value) { object.SetPosition(Vec3(value)); }},
    {"angles", 3, true, false, [](SceneObject& object, Field, const Vec4& value) { object.SetAngles(Vec3(value)); }},
    {"rotation", 4, true, true,
     [](SceneObject& object, Field, const Vec4& value) {
         // Quat takes w first, while keys keep it last.
         object.SetRotation(Quat(value.w, value.x, value.y, value.z));
     }},
    {"scale", 3, true, false, [](SceneObject& object, Field, const Vec4& value) { object.SetScale(Vec3(value)); }},
    {"active", 1, false, false, [](SceneObject& object, Field, const Vec4& value) { object.SetActive(value.x > 0); }},
    {"alpha", 1, true, false, [](SceneObject& object, Field, const Vec4& value) { ShowAlpha(object, value.x); }},
    {"color", 4, true, false,
     [](SceneObject& object, Field, const Vec4& value) {
         ShowColor(object, {value.x, value.y, value.z, value.w});
     }},
    {"fill", 1, true, false, [](SceneObject& object, Field, const Vec4& value) { ShowFill(object, value.x); }},
    {"size", 2, true, false, [](SceneObject& object, Field, const Vec4& value) { ShowSize(object, Vec2(value)); }},
};
constexpr ClipValue ComponentField{"", 1, true, false, SetField};

} // namespace

const ClipValue* ClipValue::Find(std::string_view name) {
    if (name.find('.') != name.npos)
        return &ComponentField;
    auto found = std::ranges::find(Values, name, &ClipValue::name);
    return found == std::end(Values) ? nullptr : found;
}

// As q and -q are the same turn, `to` is negated when the dot product is below 0; the mix would
// else go the long way round.
Vec4 ClipValue::Mix(const Vec4& from, const Vec4& to, float part) const {
    if (!blends)
        return part < 1 ? from : to;
    if (!turning)
        return from + (to - from) * part;
    // Close enough to a true turn for neighbouring keys, and much cheaper.
    const Vec4 mixed = from + ((glm::dot(from, to) < 0 ? -to : to) - from) * part;
    // A straight mix of turns gets too short: halfway from (0, 0, 0, 1) to (1, 0, 0, 0) is (0.5,
    // 0, 0, 0.5) with a length of 0.71.
    const float length = glm::length(mixed);
    return length > 0 ? mixed / length : to;
}

} // namespace engine
