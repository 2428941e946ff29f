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
    const FieldKind* items = nullptr;                      // of a list
    const ClassInfo* component = nullptr;                  // of a reference to a component
    const ClassRecord& (*record)() = nullptr;              // of a record with fields of its own
};
template <class T> const FieldKind& KindOf();

/// What the engine keeps of a described class or record.
class ClassRecord {
public:
    struct Field {
        const char* name;
        uint32_t offset;
        const FieldKind* kind;

        // What a plain template gives it.
        int length = 0;                 // of a list
        std::string value;              // as JSON text
        std::vector<std::string> names; // of the objects in a list

        Field& Length(int items) {
            length = items;
            return *this;
        }
        Field& Value(std::string json) {
            value = std::move(json);
            return *this;
        }
        Field& Names(std::vector<std::string> objects) {
            names = std::move(objects);
            length = int(names.size());
            return *this;
        }
    };
    /// An operation that a template's widget may call: with nothing, with the object that sent the
    /// event, or with a fixed value from the template.
    struct Operation {
        const char* name;
        Callback (*bind)(Component& owner, const Operation& operation, const Json* value, TemplateReader& reader);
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
template <class T> class Description {
public:
    explicit Description(ClassRecord& record, uint32_t shift = 0) : record(record), shift(shift) {}

    /// A widget, an object, an asset, a number, a text, a record with a Describe of its own, or an
    /// Array or vector of these. A template fills it by name.
    template <class F> ClassRecord::Field& Field(const char* name, F T::*field) {
        static_assert(sizeof(field) == sizeof(ptrdiff_t));
        return record.fields.emplace_back(
            ClassRecord::Field{name, uint32_t(shift + std::bit_cast<ptrdiff_t>(field)), &KindOf<F>(), 0, {}, {}});
    }
    /// An operation that a template's button, slider or clip may call.
    template <class... Parameters> void Action(const char* name, void (T::*operation)(Parameters...)) {
        record.operations.push_back(
            {name, &BindOperation<Parameters...>, reinterpret_cast<void (Component::*)()>(ToComponent(operation))});
    }

    /// Lets `Base::Describe(d)` take the description of a class that derives from it.
    template <class Base>
    requires(std::derived_from<T, Base> && !std::same_as<T, Base>) operator Description<Base>&() {
        auto view = std::make_shared<Description<Base>>(record, shift + BaseShift<Base>());
        bases.push_back(view);
        return *view;
    }

private:
    template <class Base> static uint32_t BaseShift() {
        // The place of a base inside the class; no object is touched.
        auto* whole = reinterpret_cast<T*>(uintptr_t(1) << 16);
        return uint32_t(reinterpret_cast<char*>(static_cast<Base*>(whole)) - reinterpret_cast<char*>(whole));
    }
    template <class... Parameters> static auto ToComponent(void (T::*operation)(Parameters...)) {
        return static_cast<void (Component::*)(Parameters...)>(operation);
    }

    ClassRecord& record;
    uint32_t shift;
    std::vector<std::shared_ptr<void>> bases;
};

template <class T> void DescribeClass(ClassRecord& record) {
    Description<T> description(record);
    T::Describe(description);
}

bool RegisterClass(const ClassInfo& info, void (*describe)(ClassRecord&));

/// The described numbers, texts and colours of a component as they are now, by name.
Json PlainFields(const Component& component);

} // namespace engine

/// In the class's source file: templates may name the class, and copies carry its described fields.
#define REGISTER_COMPONENT(Class)                                                                                      \
    [[maybe_unused]] static const bool registered##Class =                                                             \
        ::engine::RegisterClass(::engine::ClassOf<Class>(), &::engine::DescribeClass<Class>)

#include "engine/scene/FieldKinds.h" // IWYU pragma: export
