#pragma once

#include "engine/base/Encoding.h"
#include "records/Wire.h"

#include <string_view>

namespace wire {

/// A text in a field of so many bytes: cut at the width, even inside a character, and filled with zeros.
/// One that fills its field has no closing zero.
struct Put {
    std::string_view text;
    int width;
};

/// Appends fields to a message, in wire order. Takes whole records by their own list of fields, too.
class WireWriter {
public:
    explicit WireWriter(std::string& message) : message(message) {}

    template <Number T> void operator()(const T& field) { message.append(reinterpret_cast<const char*>(&field), 4); }
    void operator()(bool field) { message += char(field); }
    void operator()(const Put& field) {
        const std::string_view cut = field.text.substr(0, field.width);
        message += cut;
        message.append(field.width - cut.size(), '\0');
    }
    /// Every element.
    template <class T> void operator()(const engine::Array<T>& field) {
        for (const T& item : field)
            (*this)(item);
    }

    // Fields as records list them

    template <class T> void operator()(const T& record) { T::Wire(*this, record); }
    template <Number T> void operator()(const T& field, AssignedIf) { (*this)(field); }
    template <Number T, class... More> void operator()(const T& field, OnWireIf condition, More...) {
        if (condition.holds())
            (*this)(field);
    }
    void operator()(const std::string& field, Text text) { (*this)(Put{engine::ToCodePage950(field), text.width}); }
    void operator()(const std::string& field, Utf16Text text) {
        std::string units;
        const auto add = [&](char32_t unit) { units += {char(unit), char(unit >> 8)}; };
        for (const char32_t letter : engine::Codepoints(field))
            if (letter < 0x10000) {
                add(letter);
            } else {
                add(0xD800 + ((letter - 0x10000) >> 10));
                add(0xDC00 + (letter & 0x3FF));
            }
        (*this)(Put{units, text.bytes});
    }
    template <class T, class... Item> void operator()(const engine::Array<T>& field, Size size, Item... item) {
        for (int i = 0; i < size.onWire; ++i)
            (*this)(field[i], item...);
    }
    template <class... Ignored> void Local(Ignored&&...) {}
    template <class Item> void ItemNumber(const engine::Array<Item>& slots, int slot) { (*this)(slots[slot].mIndex); }

private:
    std::string& message;
};

} // namespace wire
