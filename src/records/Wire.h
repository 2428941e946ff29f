#pragma once

#include "engine/base/Array.h"

#include <concepts>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>

/// How records lie in messages. A record lists its fields once, in wire order:
///
///     template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
///         visit(self.mIndex...);                                     // int32_t, float or an enumeration
///         visit(self.mName..., Text(21));                            // fixed-width text
///         visit(self.mSocketInfo..., Size(5));                       // an array; Size(5, 2) has rows of two
///         visit(self.mFriendInfo..., Size(30), Text(21));            // an array of texts
///         visit(self.mEquipInfo..., Size(16).OnWire(12));            // 16 in memory, the first 12 on the wire
///         visit(self.mOwner...);                                     // another record, in place
///         visit(self.mMarkChangeTime..., OnWireIf(IsGuildMarkOpen)); // there only while that holds
///         visit.Local(self.mUpgradeIndex...);                        // copied by Assign, never on the wire
///     }
///
/// Visitors walk the list: WireReader decodes a record, WireWriter writes one, WireCopy assigns one to
/// another, and WireInitialize gives the arrays their lengths and empties the texts.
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

/// How long an array is. Where its first dimension counts differently on the wire, it says so.
struct Size {
    constexpr explicit Size(int length) : Size(1, 1, length, 1) {}
    constexpr Size(int rows, int columns) : Size(1, rows, columns, 2) {}
    constexpr Size(int planes, int rows, int columns) : Size(planes, rows, columns, 3) {}

    /// Only so many items or rows are on the wire.
    constexpr Size OnWire(int rows) const {
        Size size = *this;
        size.onWire = rows * ItemsInRow();
        return size;
    }
    /// Assign copies only so many items or rows.
    constexpr Size Assigned(int rows) const {
        Size size = *this;
        size.assigned = rows * ItemsInRow();
        return size;
    }
    /// Initialize keeps the array if there is one, with all who share it, and empties its items.
    constexpr Size Kept() const {
        Size size = *this;
        size.kept = true;
        return size;
    }

    template <class T> engine::Array<T> Make() const {
        if (dimensions == 1)
            return engine::Array<T>(sizes[2]);
        return dimensions == 2 ? engine::Array<T>(sizes[1], sizes[2]) : engine::Array<T>(sizes[0], sizes[1], sizes[2]);
    }

    int sizes[3];
    int dimensions;
    int onWire, assigned;
    bool kept = false;

private:
    constexpr Size(int planes, int rows, int columns, int dimensions)
        : sizes{planes, rows, columns}, dimensions(dimensions), onWire(planes * rows * columns), assigned(onWire) {}
    constexpr int ItemsInRow() const { return dimensions == 1 ? 1 : dimensions == 2 ? sizes[2] : sizes[1] * sizes[2]; }
};

/// For a field that is on the wire only while something holds; all behind it moves.
struct OnWireIf {
    constexpr explicit OnWireIf(bool (*holds)()) : holds(holds) {}
    bool (*holds)();
};
/// For a field that Assign copies only while something holds.
struct AssignedIf {
    constexpr explicit AssignedIf(bool (*holds)()) : holds(holds) {}
    bool (*holds)();
};

template <class T>
concept Number = std::same_as<T, int32_t> || std::same_as<T, float> || std::is_enum_v<T>;

[[noreturn]] void ThrowEnd();
[[noreturn]] void ThrowUnequal();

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

    template <Number T> void operator()(T& field) { field = Read<T>(); }
    template <Number T> void operator()(T& field, AssignedIf) { field = Read<T>(); }
    template <Number T, class... More> void operator()(T& field, OnWireIf condition, More...) {
        if (condition.holds())
            field = Read<T>();
    }
    void operator()(std::string& field, Text text) { field = Read(text); }
    void operator()(std::string& field, Utf16Text text) { field = Read(text); }
    template <class T> void operator()(T& record) {
        T::Wire(*this, record);
        if constexpr (requires { record.Received(); })
            record.Received();
    }
    template <class T, class... Item> void operator()(engine::Array<T>& field, Size size, Item... item) {
        if (field.Length() < size.onWire)
            engine::ThrowIndex(size.onWire, field.Length());
        T* const items = field.begin();
        if constexpr (Number<T>)
            std::memcpy(items, Take(size.onWire * 4), size_t(size.onWire) * 4);
        else
            for (int i = 0; i < size.onWire; ++i)
                (*this)(items[i], item...);
    }
    template <class... Ignored> void Local(Ignored&&...) {}
    /// Of one slot only the item's number is sent; the rest of the item stays.
    template <class Item> void ItemNumber(engine::Array<Item>& slots, int slot) {
        slots[slot].mIndex = Read<int32_t>();
    }

private:
    void Check(int bytes) const {
        if (at < 0 || bytes < 0 || size_t(at) + size_t(bytes) > message.size()) [[unlikely]]
            ThrowEnd();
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
    template <class T> void operator()(T& to, const T& from, AssignedIf condition) {
        if (condition.holds())
            to = from;
    }
    template <class T, class... More> void operator()(T& to, const T& from, OnWireIf, More... more) {
        (*this)(to, from, more...);
    }
    template <class T, class... Item>
    void operator()(engine::Array<T>& to, const engine::Array<T>& from, Size size, const Item&...) {
        if (to.SharesWith(from))
            return;
        if (to.Length() != from.Length() || to.Length() < size.assigned)
            ThrowUnequal();
        for (int i = 0; i < size.assigned; ++i)
            (*this)(to.begin()[i], from.begin()[i]);
    }
    template <class T, class... How> void Local(T& to, const T& from, const How&... how) { (*this)(to, from, how...); }
    template <class... Ignored> void ItemNumber(Ignored&&...) {}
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
    template <class T, class... Item> void operator()(engine::Array<T>& field, Size size, const Item&...) {
        if (!field || !size.kept)
            field = size.Make<T>();
        if constexpr (!Number<T>)
            for (T& item : field)
                (*this)(item);
    }
    template <class T, class... How> void Local(T& field, const How&... how) { (*this)(field, how...); }
    template <class... Ignored> void ItemNumber(Ignored&&...) {}
};

} // namespace wire

/// What every record offers, from its one list of fields. A plain copy of a record shares its arrays;
/// Assign copies the elements into this record's own. A record that sets plain numbers back in
/// Initialize, or derives something once it has been Received, says so in an operation of its own.
template <class Self> struct WireRecord {
    using Text = wire::Text;
    using Utf16Text = wire::Utf16Text;
    using Size = wire::Size;
    using OnWireIf = wire::OnWireIf;
    using AssignedIf = wire::AssignedIf;

    void Initialize() {
        wire::WireInitialize visit;
        Self::Wire(visit, static_cast<Self&>(*this));
    }
    void Assign(const Self& other) {
        wire::WireCopy visit;
        Self::Wire(visit, static_cast<Self&>(*this), other);
    }
};
