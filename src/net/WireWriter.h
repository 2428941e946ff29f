#pragma once

#include "net/Wire.h"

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

    template <class T> void operator()(const T& field) {
        if constexpr (Number<T>)
            message.append(reinterpret_cast<const char*>(&field), 4);
        else if constexpr (std::same_as<T, bool> || std::same_as<T, uint8_t>)
            message += char(field);
        else
            T::Wire(*this, field);
    }
    void operator()(const Put& field) {
        const std::string_view cut = field.text.substr(0, field.width);
        message += cut;
        message.append(field.width - cut.size(), '\0');
    }
    void operator()(const std::string& field, Text text) { (*this)(Put{field, text.width}); }

    /// Every element.
    template <class T> void operator()(const engine::Array<T>& field) { Items(field, field.Length()); }
    template <class T, class... Item> void operator()(const engine::Array<T>& field, Size, Item... item) {
        Items(field, field.Length(), item...);
    }
    template <class T, class... Item> void operator()(const engine::Array<T>& field, Size, int onWire, Item... item) {
        Items(field, onWire, item...);
    }
    template <class... Ignored> void Local(Ignored&&...) {}

private:
    template <class T, class... Item> void Items(const engine::Array<T>& field, int count, Item... item) {
        for (int i = 0; i < count; ++i)
            (*this)(field[i], item...);
    }

    std::string& message;
};

} // namespace wire
