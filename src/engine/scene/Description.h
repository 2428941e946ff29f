#pragma once

#include "engine/base/Array.h"
#include "engine/base/Json.h"
#include "engine/base/Maths.h"
#include "engine/scene/Callback.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/SceneObject.h"

#include <bit>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Asset;
class TemplateReader;

/// How the values of one C++ type are read from a template and copied from object to object. One for
/// all fields of the type: a closure for each field would cost ten times the compile time.
struct FieldKind {
    enum Shapes : uint8_t { Value, Object, ComponentRef, AssetRef, List, Record, Actions };

    Shapes shape = Value;
    const std::type_info* type = nullptr;
    void (*read)(void* field, const Json& value, TemplateReader& reader) = nullptr;
    void (*copy)(void* field, const void* from) = nullptr; // references inside the copied tree are led into the copy
    const FieldKind& (*items)() = nullptr;                 // of a list
    const void* (*item)(const void* list, int place) = nullptr; // null past its end
    const SceneObject* (*at)(const void* field) = nullptr;      // where a reference leads; null when it is missing
    const ComponentType* component = nullptr;                   // of a reference to a component
    const ClassRecord& (*record)() = nullptr;                   // of a record with fields of its own
};
template <class T> const FieldKind& KindOf();

/// What the engine keeps of a described class or record.
class ClassRecord {
public:
    struct Field {
        const char* name;
        uint32_t offset; // from the component, or from the start of a record
        const FieldKind* kind;
        std::vector<std::string> names; // of the objects that a plain template puts into this list

        void* In(void* thing) const { return static_cast<char*>(thing) + offset; }
        const void* In(const void* thing) const { return static_cast<const char*>(thing) + offset; }
    };
    /// An operation that a template's widget may call: with nothing, with the object that sent the
    /// event, or with a fixed value from the template.
    struct Operation {
        using Bind = Callback (*)(Component& owner, const Operation& operation, const Json* value,
                                  TemplateReader& reader);
        const char* name;
        Bind bind;
        void (Component::*operation)();
    };

    std::vector<Field> fields;
    std::vector<Operation> operations;

    const Field* FindField(std::string_view name) const;
    const Operation* FindOperation(std::string_view name) const;
};

template <class... Parameters> Callback BindOperation(Component& owner, const ClassRecord::Operation& operation,
                                                      const Json* value, TemplateReader& reader);

/// What a class says of itself, once, in its static Describe.
class Description {
public:
    explicit Description(ClassRecord& record) : record(record) {}

    /// A field that a template fills by name: a widget, an object, an asset, a number, a text, a record with a
    /// Describe of its own, an Array or vector of these.
    template <class Class, class T, class F> void Add(const char* name, F T::*inherited) {
        F Class::*field = inherited;
        static_assert(sizeof(field) == sizeof(ptrdiff_t));
        AddField(name, uint32_t(std::bit_cast<ptrdiff_t>(field) - Start<Class>()), &KindOf<F>);
    }
    /// An operation that a template's button, slider or clip may call.
    template <class Class, class T, class... Parameters>
    void Add(const char* name, void (T::*inherited)(Parameters...)) {
        void (Class::*operation)(Parameters...) = inherited;
        AddOperation(
            name, &BindOperation<Parameters...>,
            reinterpret_cast<void (Component::*)()>(static_cast<void (Component::*)(Parameters...)>(operation)));
    }
    /// What a plain template must call the objects in a list, where the code reads their names.
    void NameItems(std::string_view list, std::vector<std::string> objects);

private:
    // Not inline, so that a class of sixty fields compiles as fast as one of two.
    void AddField(const char* name, uint32_t offset, const FieldKind& (*kind)());
    void AddOperation(const char* name, ClassRecord::Operation::Bind bind, void (Component::*operation)());

    /// Where the component lies in an object of class T; no object is touched. Records have none: what they
    /// inherit described must stand first in them.
    template <class T> static ptrdiff_t Start() {
        if constexpr (!std::derived_from<T, Component>)
            return 0;
        else {
            auto* whole = reinterpret_cast<T*>(uintptr_t(1) << 16);
            return reinterpret_cast<char*>(static_cast<Component*>(whole)) - reinterpret_cast<char*>(whole);
        }
    }

    ClassRecord& record;
};

bool RegisterClass(const ClassInfo& info, void (*describe)(Description&));

/// The described numbers, texts and colours of a component as they are now, and what its events call, by name.
Json PlainFields(const Component& component);

} // namespace engine

// In a class's source file. Its header declares
//     static void Describe(engine::Description& d);

/// Templates may name the component class, fill these fields and call these operations, besides those of its
/// base; copies carry the fields:
///     DESCRIBE(UIDeadPopup, UIObj, LBTitle, LBTime, OnClickRevive);
#define DESCRIBE(Class, Base, ...)                                                                                     \
    void Class::Describe(::engine::Description& d) {                                                                   \
        Base::Describe(d);                                                                                             \
        ADD_MEMBERS(d, Class, __VA_ARGS__);                                                                            \
    }                                                                                                                  \
    REGISTER_COMPONENT(Class)
/// The same for a record, which is no component of its own.
#define DESCRIBE_RECORD(Class, ...)                                                                                    \
    void Class::Describe(::engine::Description& d) {                                                                   \
        ADD_MEMBERS(d, Class, __VA_ARGS__);                                                                            \
    }                                                                                                                  \
    static_assert(true)

// For a class whose Describe has more to say.
#define ADD_MEMBERS(d, Class, ...) __VA_OPT__(ENGINE_SCAN(ENGINE_ADD(d, Class, __VA_ARGS__)))
#define REGISTER_COMPONENT(Class)                                                                                      \
    [[maybe_unused]] static const bool registered##Class =                                                             \
        ::engine::RegisterClass(::engine::ClassOf<Class>(), &Class::Describe)

// One d.Add for each name: the preprocessor goes over the list again and again, up to 340 times.
#define ENGINE_ADD(d, Class, name, ...)                                                                                \
    d.Add<Class>(#name, &Class::name) __VA_OPT__(; ENGINE_NEXT ENGINE_NOTHING(d, Class, __VA_ARGS__))
#define ENGINE_NEXT() ENGINE_ADD
#define ENGINE_NOTHING ()
#define ENGINE_SCAN(...) ENGINE_SCAN_4(ENGINE_SCAN_4(ENGINE_SCAN_4(ENGINE_SCAN_4(__VA_ARGS__))))
#define ENGINE_SCAN_4(...) ENGINE_SCAN_3(ENGINE_SCAN_3(ENGINE_SCAN_3(ENGINE_SCAN_3(__VA_ARGS__))))
#define ENGINE_SCAN_3(...) ENGINE_SCAN_2(ENGINE_SCAN_2(ENGINE_SCAN_2(ENGINE_SCAN_2(__VA_ARGS__))))
#define ENGINE_SCAN_2(...) ENGINE_SCAN_1(ENGINE_SCAN_1(ENGINE_SCAN_1(ENGINE_SCAN_1(__VA_ARGS__))))
#define ENGINE_SCAN_1(...) __VA_ARGS__

#include "engine/scene/FieldKinds.h" // IWYU pragma: export
