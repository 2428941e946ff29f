#pragma once

#include "engine/base/Array.h"
#include "engine/base/Failure.h"

#include <concepts>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>

/// How records lie in messages. A record lists its fields once, in wire order:
///
///     template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
///         visit(self.mIndex...);                       // int32_t, float or an enumeration
///         visit(self.mName..., wire::Text(21));        // fixed-width text
///         visit(self.mSocketInfo..., wire::Size(5));   // an array; Size(5, 2) has rows of two
///         visit(self.mEquipInfo..., wire::Size(16), 12); // 16 in memory, the first 12 on the wire
///         visit(self.mOwner...);                       // another record, in place
///         visit.Local(self.mUpgradeIndex...);          // copied by Assign, never on the wire
///     }
///
/// Three visitors walk the list: WireReader decodes one record, WireCopy assigns one to another, and
/// WireInitialize gives the arrays their lengths and empties the texts.
namespace wire {

struct Text {
    constexpr explicit Text(int width) : width(width) {}
    int width;
};
/// Little-endian 16-bit units, two bytes each.
struct Utf16Text {
    constexpr explicit Utf16Text(int bytes) : bytes(bytes) {}
    int bytes;
};
struct Size {
    constexpr explicit Size(int length) : sizes{1, 1, length}, dimensions(1) {}
    constexpr Size(int rows, int columns) : sizes{1, rows, columns}, dimensions(2) {}
    constexpr Size(int planes, int rows, int columns) : sizes{planes, rows, columns}, dimensions(3) {}

    template <class T> engine::Array<T> Make() const {
        if (dimensions == 1)
            return engine::Array<T>(sizes[2]);
        return dimensions == 2 ? engine::Array<T>(sizes[1], sizes[2]) : engine::Array<T>(sizes[0], sizes[1], sizes[2]);
    }

    int sizes[3];
    int dimensions;
};

template <class T>
concept Number = std::same_as<T, int32_t> || std::same_as<T, float> || std::is_enum_v<T>;

/// Reads the fields of one message, from some place in it on. A read past the message's end throws.
class WireReader {
public:
    explicit WireReader(std::span<const uint8_t> message, int at = 0) : message(message), at(at) { Check(0); }

    int Place() const { return at; }
    void Skip(int bytes) { Take(bytes); }

    template <Number T> T Read() {
        static_assert(sizeof(T) == 4);
        T value;
        std::memcpy(&value, Take(4), 4);
        return value;
    }
    std::string Read(Text text);
    std::string Read(Utf16Text text);

    template <class T> void operator()(T& field) {
        if constexpr (Number<T>)
            field = Read<T>();
        else
            T::Wire(*this, field);
    }
    void operator()(std::string& field, Text text) { field = Read(text); }
    void operator()(std::string& field, Utf16Text text) { field = Read(text); }
    template <class T, class... Item> void operator()(engine::Array<T>& field, Size, Item... item) {
        Items(field, field.Length(), item...);
    }
    template <class T, class... Item> void operator()(engine::Array<T>& field, Size, int onWire, Item... item) {
        Items(field, onWire, item...);
    }
    template <class... Ignored> void Local(Ignored&&...) {}

private:
    template <class T, class... Item> void Items(engine::Array<T>& field, int count, Item... item) {
        if (count > field.Length())
            engine::ThrowIndex(count, field.Length());
        if constexpr (Number<T>)
            std::memcpy(field.begin(), Take(count * 4), size_t(count) * 4);
        else
            for (T *each = field.begin(), *end = each + count; each != end; ++each)
                (*this)(*each, item...);
    }
    void Check(int bytes) const {
        if (at < 0 || bytes < 0 || size_t(at) + size_t(bytes) > message.size()) [[unlikely]]
            throw engine::Failure("a read past the end of a message");
    }
    const uint8_t* Take(int bytes) {
        Check(bytes);
        at += bytes;
        return message.data() + at - bytes;
    }

    std::span<const uint8_t> message;
    int at;
};

/// Copies a record into another's own arrays, all the way down.
class WireCopy {
public:
    template <class T, class... How> void operator()(T& to, const T& from, const How&...) {
        if constexpr (requires { to.Assign(from); })
            to.Assign(from);
        else
            to = from;
    }
    template <class T, class... How>
    void operator()(engine::Array<T>& to, const engine::Array<T>& from, const How&...) {
        if (to.SharesWith(from))
            return;
        if (to.Length() != from.Length())
            throw engine::Failure("records with arrays of unequal length");
        for (int i = 0, length = to.Length(); i < length; ++i)
            (*this)(to[i], from[i]);
    }
    template <class T, class... How> void Local(T& to, const T& from, const How&... how) { (*this)(to, from, how...); }
};

/// Empties texts and gives every array its length. Plain numbers stay as they are.
class WireInitialize {
public:
    template <class T, class... How> void operator()(T& field, const How&...) {
        if constexpr (std::same_as<T, std::string>)
            field.clear();
        else if constexpr (requires { field.Initialize(); })
            field.Initialize();
    }
    template <class T, class... How> void operator()(engine::Array<T>& field, Size size, const How&...) {
        field = size.Make<T>();
        if constexpr (!Number<T>)
            for (T& item : field)
                (*this)(item);
    }
    template <class T, class... How> void Local(T& field, const How&... how) { (*this)(field, how...); }
};

} // namespace wire

/// What every record offers, from its one list of fields. A plain copy of a record shares its arrays;
/// Assign copies the elements into this record's own.
template <class Self> struct WireRecord {
    void Initialize() {
        wire::WireInitialize visit;
        Self::Wire(visit, static_cast<Self&>(*this));
    }
    void Assign(const Self& other) {
        wire::WireCopy visit;
        Self::Wire(visit, static_cast<Self&>(*this), other);
    }
};
