/*
 * Moves values between template JSON and the described fields of components, over code shared by
 * many C++ types. Reading checks the shape of the JSON value first and hands a mismatch to the
 * reader's Fail; the lines after such a check count on Fail not returning. Object paths and asset
 * names are resolved through the TemplateReader, and records go back to its ReadFields, so nesting
 * works to any depth. PlainFields goes the other way and picks a writer by the type noted in each
 * field's kind.
 */
#include "engine/scene/FieldKinds.h"

#include "engine/base/Text.h"
#include "engine/scene/Template.h"

#include <nlohmann/json.hpp>

#include <charconv>
#include <typeindex>

namespace engine {

// These pair with the extern template lines in the header: a signature listed there has to be
// instantiated here too, or the link fails.
template Bound BindOperation<>;
template Bound BindOperation<int32_t>;
template Bound BindOperation<const Ref<SceneObject>&>;

namespace {

const std::string& ReadText(const Json& value, TemplateReader& reader) {
    if (!value.is_string())
        reader.Fail("a text is wanted, not " + value.dump());
    return value.get_ref<const std::string&>();
}

double ReadFloat(const Json& value, TemplateReader& reader) {
    if (!value.is_number())
        reader.Fail("a number is wanted, not " + value.dump());
    return value.get<double>();
}

// Writes to consecutive floats from the first one on. With fewer values than the most allowed, the
// rest keep what they held: [1, 2] read into a Vec3 leaves its z alone.
void ReadFloats(float* to, size_t least, size_t most, const Json& value, TemplateReader& reader) {
    if (!value.is_array() || value.size() < least || value.size() > most)
        reader.Fail("a list of " + std::to_string(most) + " numbers is wanted");
    for (size_t i = 0; i < value.size(); ++i)
        to[i] = float(ReadFloat(value[i], reader));
}

using Writer = void (*)(const void* field, Json& value);

/// The wide float that shows with the same few digits: 0.1, not 0.10000000149.
double WithoutTail(float value) {
    char digits[32];
    // Without a precision, to_chars gives the shortest digits that read back as the same float. It
    // writes no closing zero, so the end pointer has to go along to from_chars.
    const auto end = std::to_chars(digits, std::end(digits), value).ptr;
    double wide = 0;
    std::from_chars(digits, end, wide);
    return wide;
}

// The value arrives as null from PlainFields, and the first push_back turns it into an array.
// Callbacks need their own branch, as they are shown by the names of their operations.
template <class T> void Write(const void* field, Json& value) {
    const T& kept = *static_cast<const T*>(field);
    if constexpr (std::same_as<T, float>)
        value = WithoutTail(kept);
    else if constexpr (std::same_as<T, Color>) {
        // One '#', eight hex digits and the closing zero make exactly ten characters.
        char text[10];
        std::snprintf(text, sizeof text, "#%08X", ToBytes(kept));
        value = text;
    } else if constexpr (std::same_as<T, Callbacks>)
        value = kept.Names();
    else if constexpr (requires { T::length(); })
        for (int i = 0; i < T::length(); ++i)
            value.push_back(WithoutTail(kept[i]));
    else
        value = kept;
}

template <class... T> std::unordered_map<std::type_index, Writer> WritersOf() {
    return {{typeid(T), &Write<T>}...};
}

// Built once, at the first call. A type that is not listed has no writer, so enumerations, Quat,
// lists, records and references do not appear in PlainFields.
const auto& Writers() {
    static const auto writers = WritersOf<bool, int8_t, uint8_t, int16_t, uint16_t, int32_t, uint32_t, int64_t, float,
                                          double, std::string, Color, Vec2, Vec3, Vec4, Callbacks>();
    return writers;
}

} // namespace

// The entry under the field's name is made only once a writer is found, so a field without one
// leaves no null behind.
Json PlainFields(const Component& component) {
    Json fields = Json::object();
    for (const ClassRecord::Field& field : component.Class().Record().fields)
        if (auto writer = Writers().find(*field.kind->type); writer != Writers().end())
            writer->second(field.In(&component), fields[field.name]);
    return fields;
}

void ReadValue(bool& field, const Json& value, TemplateReader& reader) {
    if (!value.is_boolean())
        reader.Fail("true or false is wanted, not " + value.dump());
    field = value.get<bool>();
}

void ReadValue(float& field, const Json& value, TemplateReader& reader) {
    field = float(ReadFloat(value, reader));
}

void ReadValue(double& field, const Json& value, TemplateReader& reader) {
    field = ReadFloat(value, reader);
}

void ReadValue(std::string& field, const Json& value, TemplateReader& reader) {
    field = ReadText(value, reader);
}

void ReadValue(Vec2& field, const Json& value, TemplateReader& reader) {
    ReadFloats(&field.x, 2, 2, value, reader);
}

void ReadValue(Vec3& field, const Json& value, TemplateReader& reader) {
    ReadFloats(&field.x, 2, 3, value, reader); // on a screen, z is left out as a rule
}

void ReadValue(Vec4& field, const Json& value, TemplateReader& reader) {
    ReadFloats(&field.x, 4, 4, value, reader);
}

void ReadValue(Quat& field, const Json& value, TemplateReader& reader) {
    Vec3 degrees{0};
    ReadFloats(&degrees.x, 3, 3, value, reader);
    field = FromAngles(degrees);
}

// An array of three numbers leaves the alpha as it was, while a text of six digits sets it to FF.
void ReadValue(Color& field, const Json& value, TemplateReader& reader) {
    if (value.is_array())
        return ReadFloats(&field.r, 3, 4, value, reader);
    const std::string& text = ReadText(value, reader);
    // The search starts behind the '#'. An empty text passes here and is caught by the empty test
    // below, which must therefore stand before text[0].
    const bool digits = text.find_first_not_of("0123456789abcdefABCDEF", 1) == text.npos;
    if (text.empty() || text[0] != '#' || (text.size() != 7 && text.size() != 9) || !digits)
        reader.Fail("a colour is written \"#RRGGBB\" or \"#RRGGBBAA\"");
    // "#FF8000" becomes "FF8000FF", that is 0xFF8000FF; with eight digits nothing is added.
    const uint32_t bits = uint32_t(std::stoul(text.substr(1) + (text.size() == 7 ? "FF" : ""), nullptr, 16));
    field = FromBytes(bits);
}

int64_t ReadNumber(const Json& value, TemplateReader& reader, int64_t lowest, int64_t highest) {
    const double number = ReadFloat(value, reader);
    if (number != std::floor(number) || number < double(lowest) || number > double(highest))
        reader.Fail(value.dump() + " does not fit");
    return int64_t(number);
}

// A single empty name, the default of EnumNames, marks an enumeration without names, which then
// takes numbers in the int32_t range. With names, the result is the place in the list, so the
// enumeration's values must count from 0 in the same order: of {"topLeft", "top"}, "top" gives 1
// and the number 2 fails.
int64_t ReadName(const Json& value, TemplateReader& reader, std::span<const std::string_view> names) {
    const bool named = names.size() > 1 || !names[0].empty();
    if (value.is_number())
        return named ? ReadNumber(value, reader, 0, int64_t(names.size()) - 1)
                     : ReadNumber(value, reader, INT32_MIN, INT32_MAX);
    const std::string& name = ReadText(value, reader);
    auto found = std::find(names.begin(), names.end(), name);
    // The empty text is refused by itself, since it would match the default entry and pass as 0.
    if (found == names.end() || name.empty())
        reader.Fail("\"" + name + "\" is no value of this kind");
    return found - names.begin();
}

size_t ListSize(const Json& value, TemplateReader& reader) {
    if (!value.is_array())
        reader.Fail("a list is wanted");
    return value.size();
}

// The index is not checked here; callers stay below what ListSize returned.
const Json& ListItem(const Json& value, size_t index) {
    return value[index];
}

// A null in the template clears the reference, but a path that leads nowhere is an error.
void KindFor<Ref<SceneObject>>::Read(Ref<SceneObject>& field, const Json& value, TemplateReader& reader) {
    field = nullptr;
    if (value.is_null())
        return;
    field = reader.FindObject(ReadText(value, reader));
    if (!field)
        reader.Fail("there is no object " + value.dump());
}

// Null passes through as no component. Otherwise the result was looked up by the wanted type,
// which the cast in the header relies on.
Component* ReadComponent(const Json& value, TemplateReader& reader, const ComponentType& wanted) {
    Ref<SceneObject> object;
    KindFor<Ref<SceneObject>>::Read(object, value, reader);
    if (!object)
        return nullptr;
    Component* found = object->Get(wanted);
    if (!found)
        reader.Fail(value.dump() + " has no " + ClassName(*wanted.type));
    return found;
}

Ref<Asset> ReadAsset(const Json& value, TemplateReader& reader, Ref<Asset> (*load)(AssetSource&, std::string_view)) {
    return value.is_null() ? nullptr : load(reader.Assets(), ReadText(value, reader));
}

void ReadRecord(void* field, const ClassRecord& record, const Json& value, TemplateReader& reader) {
    reader.ReadFields(field, record, value);
}

// Each field is copied by its own kind, so references inside a record are led into the copied tree
// as well. Members that are not described keep what the target had.
void CopyRecord(void* to, const void* from, const ClassRecord& record) {
    for (const ClassRecord::Field& field : record.fields)
        field.kind->copy(field.In(to), field.In(from));
}

// Operations are added to what the field already holds; an array adds its items one after another
// in their order.
void KindFor<Callbacks>::Read(Callbacks& field, const Json& value, TemplateReader& reader) {
    if (value.is_array()) {
        for (const Json& each : value)
            Read(field, each, reader);
        return;
    }
    const Json* with = nullptr;
    std::string operation;
    Ref<SceneObject> from = reader.Here();
    if (value.is_object()) {
        // Without "call" the default null reaches ReadText and fails there. The text is copied at
        // once, because ReadText returns a reference into a temporary.
        operation = ReadText(value.value("call", Json()), reader);
        if (value.contains("on"))
            KindFor<Ref<SceneObject>>::Read(from, value["on"], reader);
        if (value.contains("with"))
            with = &value["with"];
    } else {
        operation = ReadText(value, reader);
    }
    // The search goes upwards from the starting object and, on each object, through its components
    // in order; the first that has the operation wins. An "on" that is null skips the loop and
    // ends in the failure below.
    for (Ref<SceneObject> object = from; object; object = object->Parent())
        for (const Ref<Component>& component : object->Components())
            if (const auto* found = component->Class().Record().FindOperation(operation))
                return field.Add(found->bind(*component, *found, with, reader));
    reader.Fail("nothing here can \"" + operation + "\"");
}

} // namespace engine
