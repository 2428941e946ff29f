#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

/// One value for Format: a whole number, a float, a wide float or a text, which is only borrowed. For the span
/// of one call, never to be kept.
class TextValue {
public:
    template <class T>
    requires std::is_integral_v<T> TextValue(T value) : value(int64_t(value)) {}
    TextValue(bool value) : TextValue(value ? "True" : "False") {}
    TextValue(float value) : value(value) {}
    TextValue(double value) : value(value) {}
    TextValue(const char* value) : TextValue(std::string_view(value ? value : "")) {}
    TextValue(const std::string& value) : TextValue(std::string_view(value)) {}
    TextValue(std::string_view value) : value(value) {}

    /// The value in a number format ("D3", "n0", "F2", "0.##", "#,##0" ...). Texts ignore it, and an
    /// unknown one counts as none. A float shows 7 digits at most.
    std::string Show(std::string_view format = {}) const;

private:
    std::variant<int64_t, float, double, std::string_view> value;
};

std::string FormatValues(std::string_view pattern, std::span<const TextValue> values);

/// Fills the numbered places of a pattern that may come from data: "{0:D2} {1:n0}". One pass, so a
/// value that looks like a place stays as it is. Doubled braces stand for one. Nothing in a pattern
/// fails: a broken place, or one without a value, stays as written. Halves round away from zero.
template <class... Values> std::string Format(std::string_view pattern, const Values&... values) {
    return FormatValues(pattern, std::array<TextValue, sizeof...(Values)>{TextValue(values)...});
}

/// Whole number with optional sign and white space around it. Strict forms throw Failure on anything
/// else or on what does not fit; lenient ones give the fallback.
int32_t ParseInt(std::string_view text);
int32_t ParseInt(std::string_view text, int32_t fallback);
float ParseFloat(std::string_view text);
float ParseFloat(std::string_view text, float fallback);

std::string Trim(std::string_view text);
std::vector<std::string> Split(std::string_view text, char separator);
std::string Replace(std::string_view text, std::string_view what, std::string_view with);
std::string ToLower(std::string_view text); // letters of every script
std::string ToUpper(std::string_view text);

} // namespace engine
