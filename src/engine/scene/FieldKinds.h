/*
 * Decides at compile time how each C++ type is read from a template and copied, and packs the
 * result into one FieldKind per type. KindFor is specialised by the shape of the type; MakeKind
 * looks at which optional members the chosen specialisation has and fills the table from them;
 * KindOf hands out the finished constant. Lists and records come back to KindOf for their items
 * and fields, so shapes nest freely. BindOperation uses the same kinds to read and duplicate the
 * fixed value that a callback passes.
 */
#pragma once

#include "engine/content/Asset.h"
#include "engine/scene/Copier.h"
#include "engine/scene/Description.h"
#include "engine/scene/EnumNames.h"

namespace engine {

// The values that a template can hold. What is the same for many C++ types is written once, in the
// source file, over a few tiny functions for each type.

Component* ReadComponent(const Json& value, TemplateReader& reader, const ComponentType& wanted);
Ref<Asset> ReadAsset(const Json& value, TemplateReader& reader, Ref<Asset> (*load)(AssetSource&, std::string_view));
void ReadRecord(void* field, const ClassRecord& record, const Json& value, TemplateReader& reader);
void CopyRecord(void* to, const void* from, const ClassRecord& record);
const Json& ListItem(const Json& value, size_t index);
size_t ListSize(const Json& value, TemplateReader& reader);
int64_t ReadNumber(const Json& value, TemplateReader& reader, int64_t lowest, int64_t highest);
int64_t ReadName(const Json& value, TemplateReader& reader, std::span<const std::string_view> names);

// Left without a body, so that describing a field of an unsupported type stops the compiler
// instead of failing when a template is read.
template <class T> struct KindFor; // one for each shape of value

// bool is integral too, but has a ReadValue of its own; without the exclusion two specialisations
// would match it.
template <class T>
requires(std::is_integral_v<T> && !std::same_as<T, bool>) struct KindFor<T> {
    static void Read(T& field, const Json& value, TemplateReader& reader) {
        // The limits of the field's own type are the bounds, so an int8_t takes -128 to 127 and
        // the cast loses nothing.
        field = T(ReadNumber(value, reader, std::numeric_limits<T>::min(), int64_t(std::numeric_limits<T>::max())));
    }
};
template <class T>
requires std::is_enum_v<T>
struct KindFor<T> {
    static void Read(T& field, const Json& value, TemplateReader& reader) {
        // The place of the name in EnumNames becomes the value, so that list must follow the order
        // of the enumeration.
        field = T(ReadName(value, reader, EnumNames<T>));
    }
};

void ReadValue(bool& field, const Json& value, TemplateReader& reader);
void ReadValue(float& field, const Json& value, TemplateReader& reader);
void ReadValue(double& field, const Json& value, TemplateReader& reader);
void ReadValue(std::string& field, const Json& value, TemplateReader& reader);
void ReadValue(Vec2& field, const Json& value, TemplateReader& reader);
void ReadValue(Vec3& field, const Json& value, TemplateReader& reader);
void ReadValue(Vec4& field, const Json& value, TemplateReader& reader);
void ReadValue(Quat& field, const Json& value, TemplateReader& reader);  // as angles
void ReadValue(Color& field, const Json& value, TemplateReader& reader); // "#RRGGBB", "#RRGGBBAA" or numbers

// Matches when a ReadValue overload accepts the type. The field is passed as a non-const
// reference, so numbers are not converted: an int32_t cannot slip into the float overload. Another
// plain type needs only an overload of its own.
template <class T>
requires requires(T& field, const Json& value, TemplateReader& reader) {
    ReadValue(field, value, reader);
}
struct KindFor<T> {
    static void Read(T& field, const Json& value, TemplateReader& reader) { ReadValue(field, value, reader); }
};

template <> struct KindFor<Ref<SceneObject>> {
    static constexpr auto Shape = FieldKind::Object;
    static void Read(Ref<SceneObject>& field, const Json& value, TemplateReader& reader);
    // Lead finds the copy through the original's copy pointer, so this has to run while the Copier
    // still has that set; without it the reference stays with the original.
    static void Copy(Ref<SceneObject>& to, const Ref<SceneObject>& from) { to = Copier::Lead(from.Get()); }
    static const SceneObject* At(const Ref<SceneObject>& object) { return object.Get(); }
};

/// "OnClickClose", or { "call": "OnClickClose", "on": path, "with": value }, or a list of these. Without
/// "on" it is the nearest component, on this object or above, that has the operation.
template <> struct KindFor<Callbacks> {
    static constexpr auto Shape = FieldKind::Actions;
    static void Read(Callbacks& field, const Json& value, TemplateReader& reader);
    static void Copy(Callbacks& to, const Callbacks& from) { Copier::CopyCallbacks(to, from); }
};

// Serves references to every class derived from Component; the lookup itself is shared code that
// is told the wanted type.
template <class T>
requires std::derived_from<T, Component>
struct KindFor<Ref<T>> {
    static constexpr auto Shape = FieldKind::ComponentRef;
    // MakeKind looks for this member by name. Inside the struct it hides the class Component.
    static constexpr const ComponentType* Component = &TypeOf<T>;
    static void Read(Ref<T>& field, const Json& value, TemplateReader& reader) {
        field = static_cast<T*>(ReadComponent(value, reader, TypeOf<T>));
    }
    static void Copy(Ref<T>& to, const Ref<T>& from) { to = static_cast<T*>(Copier::Lead(from.Get())); }
    // Dereferences without a test; MakeKind calls it only for a reference that is set.
    static const SceneObject* At(const Ref<T>& component) { return &component->Object(); }
};

// There is no Copy here, so MakeKind falls back to assignment and the copied object refers to the
// same asset as the original.
template <class T>
requires std::derived_from<T, Asset>
struct KindFor<Ref<T>> {
    static constexpr auto Shape = FieldKind::AssetRef;
    static void Read(Ref<T>& field, const Json& value, TemplateReader& reader) {
        // The lambda captures nothing and so converts to the plain function pointer that ReadAsset
        // takes; it carries T into code that does not know it. The returned Ref lives until the
        // assignment is done.
        field = static_cast<T*>(ReadAsset(value, reader, [](AssetSource& source, std::string_view name) {
                                    return Ref<Asset>(source.Load<T>(name));
                                }).Get());
    }
};

// Shared by vector and Array, which both can be made from a size. Items are handed on by address,
// which rules out std::vector<bool>.
template <class List, class Item> struct KindForList {
    static constexpr auto Shape = FieldKind::List;
    static const FieldKind& Items() { return KindOf<Item>(); }
    static const void* ItemAt(const void* field, int place) {
        const List& list = *static_cast<const List*>(field);
        // Only the upper end is tested, so the place must not be negative. Walking up from 0 until
        // null comes back visits each item once.
        return place < std::distance(list.begin(), list.end()) ? &list[place] : nullptr;
    }
    static void Read(List& field, const Json& value, TemplateReader& reader) {
        const size_t size = ListSize(value, reader);
        // A fresh list replaces the old one, so nothing of an earlier value is mixed in, and []
        // gives a list of size 0.
        field = List(int(size));
        for (size_t i = 0; i < size; ++i)
            KindOf<Item>().read(&field[i], ListItem(value, i), reader);
    }
    // Copies item by item rather than by assigning the list, because each reference in it may have
    // to be led into the copied tree.
    static void Copy(List& to, const List& from) {
        to = List(int(std::distance(from.begin(), from.end())));
        for (size_t i = 0, size = std::distance(from.begin(), from.end()); i < size; ++i)
            KindOf<Item>().copy(&to[i], &from[i]);
    }
};
template <class T> struct KindFor<std::vector<T>> : KindForList<std::vector<T>, T> {};
// Hides the Copy of the base: an Array that tests false is copied as a default-made one instead of
// a new one of size 0.
template <class T> struct KindFor<Array<T>> : KindForList<Array<T>, T> {
    static void Copy(Array<T>& to, const Array<T>& from) {
        if (from)
            KindForList<Array<T>, T>::Copy(to, from);
        else
            to = {};
    }
};

/// A record, or a part that is no component of its own, with a static Describe.
template <class T>
requires(std::is_class_v<T>&& requires(Description& d) { T::Describe(d); }) struct KindFor<T> {
    static constexpr auto Shape = FieldKind::Record;
    // Describe runs once, at the first call. The FieldKind holds only the address of this
    // function, which lets it stay a compile-time constant although the record is filled at run
    // time.
    static const ClassRecord& Record() {
        static const ClassRecord record = [] {
            ClassRecord made;
            Description description(made);
            T::Describe(description);
            return made;
        }();
        return record;
    }
    static void Read(T& field, const Json& value, TemplateReader& reader) {
        ReadRecord(&field, Record(), value, reader);
    }
    static void Copy(T& to, const T& from) { CopyRecord(&to, &from, Record()); }
};

// Each function pointer wraps a typed call behind void pointers; whoever calls one must pass a
// field of exactly type T. What a KindFor does not offer stays at the default of FieldKind: shape
// Value and null pointers.
template <class T> constexpr FieldKind MakeKind() {
    using Kind = KindFor<T>;
    FieldKind made;
    made.type = &typeid(T);
    made.read = [](void* field, const Json& value, TemplateReader& reader) {
        Kind::Read(*static_cast<T*>(field), value, reader);
    };
    made.copy = [](void* to, const void* from) {
        // Kinds without a Copy, such as numbers, texts and assets, are simply assigned.
        if constexpr (requires(T & field) { Kind::Copy(field, field); })
            Kind::Copy(*static_cast<T*>(to), *static_cast<const T*>(from));
        else
            *static_cast<T*>(to) = *static_cast<const T*>(from);
    };
    if constexpr (requires { Kind::Shape; })
        made.shape = Kind::Shape;
    // The test for a set reference stands here once, for objects and components alike.
    if constexpr (requires(const T& field) { Kind::At(field); })
        made.at = [](const void* field) -> const SceneObject* {
            const T& reference = *static_cast<const T*>(field);
            return reference ? Kind::At(reference) : nullptr;
        };
    if constexpr (requires { Kind::Component; })
        made.component = Kind::Component;
    if constexpr (requires { &Kind::Items; }) {
        made.items = &Kind::Items;
        made.item = &Kind::ItemAt;
    }
    if constexpr (requires { &Kind::Record; })
        made.record = &Kind::Record;
    return made;
}

// Being constexpr, the table is ready before dynamic initialisation starts, so classes that
// register themselves from a static in another source file can use it in whatever order they run.
template <class T> const FieldKind& KindOf() {
    static constexpr FieldKind kind = MakeKind<T>();
    return kind;
}

/// Without a value from the template, an operation that takes an object gets the one that sent the event.
template <class... Parameters> Callback BindOperation(Component& owner, const ClassRecord::Operation& operation,
                                                      const Json* value, TemplateReader& reader) {
    static_assert(sizeof...(Parameters) <= 1, "a template passes one value at most");
    // Undoes the cast made in Description::Add. The call is valid only because the same Parameters
    // were used there to choose this instantiation.
    auto call = reinterpret_cast<void (Component::*)(Parameters...)>(operation.operation);
    if constexpr (sizeof...(Parameters) == 0)
        return Callback(&owner, call);
    else {
        using Value = std::tuple_element_t<0, std::tuple<std::remove_cvref_t<Parameters>...>>;
        // The sender is asked for when the event fires, not while binding. A "with" of null still
        // counts as a value and passes a null reference instead of the sender.
        if constexpr (std::same_as<Value, Ref<SceneObject>>)
            if (!value)
                return Callback::Bound(owner, operation.operation,
                                       [call](Component* owner, const void*) { (owner->*call)(EventSender()); });
        using Kept = std::tuple<Value>;
        // The tuple starts value-initialised, so an int32_t operation without "with" is called
        // with 0.
        auto kept = std::make_shared<Kept>();
        if (value)
            KindOf<Value>().read(&std::get<0>(*kept), *value, reader);
        // Only the member pointer is captured; the value comes in with each call, so the same
        // function can serve a duplicated callback with a value of its own.
        Callback bound = Callback::Bound(owner, operation.operation, [call](Component* owner, const void* values) {
            (owner->*call)(std::get<0>(*static_cast<const Kept*>(values)));
        });
        // Callback knows the value only as void, so it gets a function that can duplicate it.
        // Going through the kind's copy leads an object inside the copied tree to its counterpart.
        bound.SetValues(kept, [](const void* values) -> std::shared_ptr<void> {
            auto copy = std::make_shared<Kept>();
            KindOf<Value>().copy(&std::get<0>(*copy), &std::get<0>(*static_cast<const Kept*>(values)));
            return copy;
        });
        return bound;
    }
}

using Bound = Callback(Component&, const ClassRecord::Operation&, const Json*, TemplateReader&);
// Keeps each including source from compiling these three again; other signatures are instantiated
// where they are described.
extern template Bound BindOperation<>;
extern template Bound BindOperation<int32_t>;
extern template Bound BindOperation<const Ref<SceneObject>&>;

} // namespace engine
