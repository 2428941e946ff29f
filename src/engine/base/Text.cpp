/*
 * Writes numbers and patterns as text, reads numbers back, and trims, splits, replaces and changes
 * the case of text. FormatValues finds the places in a pattern and has each TextValue show itself;
 * a number then becomes a Decimal, its format a Layout, and Write joins the two. Without a usable
 * format a number takes its plain form. Reading goes through Parse, whose callers either throw
 * Failure or give a fallback. Where trimming or changing case meets letters beyond ASCII, the text
 * is taken apart into code points and put together again.
 */
#include "engine/base/Text.h"

#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"

#include <charconv>
#include <cwctype>
#include <locale.h>

namespace engine {
namespace {

/// A number as it is read aloud: 0.digits times ten to the power of `point`. Rounding it by its
/// digits is what a reader expects, where rounding the binary value is off at every other half.
struct Decimal {
    bool negative = false;
    std::string digits; // without zeros at either end; empty is zero
    // Where the decimal point stands, counted from the first digit: 1234.5 is "12345" with 4, and
    // 0.05 is "5" with -1.
    int point = 0;

    // Restores the form the other methods rely on: "007" with point 3 becomes "7" with point 1.
    // Zeros cut from the front move the point, those from the end do not. Zero loses its sign, so
    // -0.001 with two decimals shows as 0.00.
    void Tidy() {
        size_t zeros = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, zeros);
        point -= int(zeros);
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty()) {
            point = 0;
            negative = false;
        }
    }

    // Places outside the digits are zeros, which lets Write pad on both sides.
    char Digit(int place) const { return place >= 0 && place < int(digits.size()) ? digits[place] : '0'; }

    /// Keeps this many decimals, halves away from zero.
    void Round(int decimals) {
        // How many digits stay. Below zero, the first digit is too small to round up, and the
        // number becomes zero.
        int kept = point + decimals;
        if (kept >= int(digits.size()))
            return;
        bool up = kept >= 0 && digits[kept] >= '5';
        digits.resize(std::max(kept, 0));
        if (up) {
            // The zero in front takes a carry: 9.99 to one decimal keeps "99", which becomes
            // "099". The last digit that is no 9 goes up and the nines fall away, leaving "1" with
            // point 2, which is 10.
            digits.insert(digits.begin(), '0');
            ++point;
            size_t last = digits.find_last_not_of('9');
            ++digits[last];
            digits.resize(last + 1);
        }
        Tidy();
    }
};

Decimal ToDecimal(int64_t value) {
    Decimal number{value < 0, std::to_string(value)};
    // The sign is cut from the text because negating the lowest int64_t would overflow.
    if (number.negative)
        number.digits.erase(0, 1);
    number.point = int(number.digits.size());
    number.Tidy();
    return number;
}

// `precision` counts significant digits. The double 2.675 is really a little less, but at 15
// digits it reads 2.675, so two decimals give 2.68.
Decimal ToDecimal(double value, int precision) {
    char text[64];
    char* end = std::to_chars(text, std::end(text), std::abs(value), std::chars_format::scientific, precision - 1).ptr;
    char* exponent = std::find(text, end, 'e') + 1;
    Decimal number{value < 0, std::string(text, exponent - 1)};
    std::erase(number.digits, '.');
    // to_chars writes a plus before the exponent, and from_chars does not accept one.
    std::from_chars(exponent + (*exponent == '+'), end, number.point);
    // The exponent assumes one digit before the point, a Decimal none: 1.2345e+03 has point 4.
    ++number.point;
    number.Tidy();
    return number;
}

/// How a number is written out.
struct Layout {
    int wholeDigits = 1; // at least
    int leastDecimals = 0, mostDecimals = 0;
    bool grouped = false;
};

std::string Write(Decimal number, const Layout& layout) {
    // Comes first, because rounding can change both the sign and the number of whole digits.
    number.Round(layout.mostDecimals);
    std::string text = number.negative ? "-" : "";
    int whole = std::max(number.point, layout.wholeDigits);
    for (int left = whole; left > 0; --left) {
        text += number.Digit(number.point - left);
        // `left` counts this digit and those after it, so in 1234 the comma follows the 1, where
        // `left` is 4.
        if (layout.grouped && left % 3 == 1 && left > 1)
            text += ',';
    }
    // The decimals that remain, or zeros up to the least: 1234.5 with "n2" gives 1,234.50.
    int decimals = std::max(int(number.digits.size()) - number.point, layout.leastDecimals);
    if (decimals > 0)
        text += '.';
    for (int i = 0; i < decimals; ++i)
        text += number.Digit(number.point + i);
    return text;
}

/// "D3", "n0", "F2": a letter and how many digits or decimals.
std::optional<Layout> StandardLayout(std::string_view format) {
    if (format.empty() || !std::isalpha(uint8_t(format[0])))
        return {};
    // -1 stands for a letter alone, -2 for a letter followed by something that is no number.
    int count = format.size() == 1 ? -1 : ParseInt(format.substr(1), -2);
    if (count < -1 || count > 99)
        return {};
    int decimals = count < 0 ? 2 : count;
    switch (format[0] | 0x20) {
    case 'd':
        return Layout{.wholeDigits = std::max(count, 1)};
    case 'n':
        return Layout{.leastDecimals = decimals, .mostDecimals = decimals, .grouped = true};
    case 'f':
        return Layout{.leastDecimals = decimals, .mostDecimals = decimals};
    }
    return {};
}

/// "0.##", "#,##0": a digit for each 0, one where there is a need for each #.
std::optional<Layout> PictureLayout(std::string_view format) {
    if (format.empty() || format.find_first_not_of("0#,.") != format.npos)
        return {};
    std::string_view whole = format.substr(0, format.find('.'));
    std::string_view decimals = format.substr(std::min(whole.size() + 1, format.size()));
    Layout layout{.wholeDigits = 0, .grouped = whole.find(',') != whole.npos};
    // A # counts only after a 0, so "#,##0" asks for one digit at least, and "#" for none, which
    // shows zero as an empty text.
    for (char place : whole)
        layout.wholeDigits += place == '0' || (place == '#' && layout.wholeDigits > 0);
    for (char place : decimals) {
        layout.mostDecimals += place == '0' || place == '#';
        // A 0 makes the places before it due as well: "0.#0" has two decimals in any case.
        if (place == '0')
            layout.leastDecimals = layout.mostDecimals;
    }
    return layout;
}

std::string WritePlain(const Decimal& number, int precision) {
    // Very large and very small numbers get an exponent: 0.0001 stays as it is, 0.00001 becomes
    // 1E-05, and at precision 7 ten million becomes 1E+07.
    if (number.point > precision || number.point < -3) {
        Decimal mantissa = number;
        mantissa.point = 1;
        int exponent = number.point - 1;
        return Write(mantissa, {.mostDecimals = precision}) + (exponent < 0 ? "E-" : "E+") +
               TextValue(std::abs(exponent)).Show("D2");
    }
    // At most three zeros stand between the point and the first digit here, so this many decimals
    // cut nothing off.
    return Write(number, {.mostDecimals = precision + 4});
}

std::optional<Layout> FindLayout(std::string_view format) {
    std::optional<Layout> layout = StandardLayout(format);
    return layout ? layout : PictureLayout(format);
}

/// "0 d ;;today" shows a number above 0 with its word, and for 0 what stands last: so a duration has only the parts
/// that count.
std::string Show(int64_t value, std::string_view format) {
    if (const size_t end = format.find(";;"); end != format.npos) {
        // A negative value gives an empty text. Only the first 0 of the pattern is replaced, and
        // only for values above zero.
        std::string text(value > 0 ? format.substr(0, end) : value == 0 ? format.substr(end + 2) : "");
        const size_t place = value > 0 ? text.find('0') : text.npos;
        return place == text.npos ? text : text.replace(place, 1, std::to_string(value));
    }
    std::optional<Layout> layout = FindLayout(format);
    return layout ? Write(ToDecimal(value), *layout) : std::to_string(value);
}

std::string Show(double value, int precision, std::string_view format) {
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value < 0 ? "-Infinity" : "Infinity";
    Decimal number = ToDecimal(value, precision);
    std::optional<Layout> layout = FindLayout(format);
    return layout ? Write(number, *layout) : WritePlain(number, precision);
}

/// Length of the place "{12:format}" that the pattern starts with, and what it asks for; 0 if it is none.
size_t ReadPlace(std::string_view pattern, size_t& index, std::string_view& format) {
    size_t length = pattern.find('}');
    if (length == pattern.npos)
        return 0;
    std::string_view inside = pattern.substr(1, length - 1);
    size_t colon = std::min(inside.find(':'), inside.size());
    format = inside.substr(std::min(colon + 1, inside.size()));
    auto [end, error] = std::from_chars(inside.data(), inside.data() + colon, index);
    // The number must fill everything up to the colon, so "{}", "{a}" and "{1 }" are no places.
    return error == std::errc() && end == inside.data() + colon ? length + 1 : 0;
}

bool IsBlank(char32_t letter) {
    return letter == ' ' || (letter >= '\t' && letter <= '\r') || letter == 0x85 || letter == 0xA0 ||
           letter == 0x1680 || (letter >= 0x2000 && letter <= 0x200A) || letter == 0x2028 || letter == 0x2029 ||
           letter == 0x202F || letter == 0x205F || letter == 0x3000;
}

template <class Number> std::optional<Number> Parse(std::string_view text) {
    std::string trimmed = Trim(text);
    const char *begin = trimmed.data(), *end = begin + trimmed.size();
    // from_chars refuses a plus, so it is skipped; in "+-5" it stays, and the text is refused.
    if (trimmed.size() > 1 && trimmed[0] == '+' && trimmed[1] != '-')
        ++begin;
    Number value = 0;
    auto [stop, error] = std::from_chars(begin, end, value);
    // All of the text must be used, so "12px" fails. from_chars also reads "inf" and "nan", which
    // are turned away here.
    if (error != std::errc() || stop != end || !std::isfinite(double(value)))
        return {};
    return value;
}

template <class Number> Number ParseStrictly(std::string_view text) {
    if (std::optional<Number> value = Parse<Number>(text))
        return *value;
    throw Failure("'" + std::string(text.substr(0, 40)) + "' is not a number that fits");
}

// Changes one code point into one, so a letter whose capital form would take two cannot grow.
template <class Change> std::string ChangeLetters(std::string_view text, Change&& change) {
    // Only a locale object of its own knows all scripts without changing the locale of the program.
    static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::u32string changed = Codepoints(text);
    for (char32_t& letter : changed)
        letter = char32_t(change(wint_t(letter), letters));
    return FromCodepoints(changed);
}

bool IsAscii(std::string_view text) {
    return std::all_of(text.begin(), text.end(), [](char letter) { return uint8_t(letter) < 0x80; });
}

} // namespace

std::string TextValue::Show(std::string_view format) const {
    if (auto* text = std::get_if<std::string_view>(&value))
        return std::string(*text);
    if (auto* whole = std::get_if<int64_t>(&value))
        return engine::Show(*whole, format);
    // Widened to a double, 0.1f is 0.10000000149; seven digits hide that and show 0.1.
    if (auto* single = std::get_if<float>(&value))
        return engine::Show(*single, 7, format);
    return engine::Show(std::get<double>(value), 15, format);
}

// "{0:D2}:{1:D2}" with 5 and 7 gives 05:07. Values go straight to the result, so braces inside
// them are not read as places.
std::string FormatValues(std::string_view pattern, std::span<const TextValue> values) {
    std::string text;
    while (!pattern.empty()) {
        size_t plain = std::min(pattern.find_first_of("{}"), pattern.size());
        text += pattern.substr(0, plain);
        pattern.remove_prefix(plain);
        if (pattern.empty())
            break;

        size_t length = 1, index = 0;
        std::string_view format;
        // A doubled brace stands for a single one.
        if (pattern.size() > 1 && pattern[1] == pattern[0]) {
            text += pattern[0];
            length = 2;
        } else if (size_t place = pattern[0] == '{' ? ReadPlace(pattern, index, format) : 0;
                   place && index < values.size()) {
            text += values[index].Show(format);
            length = place;
        } else {
            // A brace that begins no usable place is copied alone and reading goes on behind it,
            // so "{9}" with too few values stays visible.
            text += pattern[0];
        }
        pattern.remove_prefix(length);
    }
    return text;
}

int32_t ParseInt(std::string_view text) {
    return ParseStrictly<int32_t>(text);
}
int32_t ParseInt(std::string_view text, int32_t fallback) {
    return Parse<int32_t>(text).value_or(fallback);
}
float ParseFloat(std::string_view text) {
    return ParseStrictly<float>(text);
}
float ParseFloat(std::string_view text, float fallback) {
    return Parse<float>(text).value_or(fallback);
}

std::string Trim(std::string_view text) {
    if (IsAscii(text)) {
        size_t begin = std::min(text.find_first_not_of(" \t\n\v\f\r"), text.size());
        // For blanks alone the length wraps around to a huge number, but it starts at the end of
        // the text, so substr gives nothing.
        return std::string(text.substr(begin, text.find_last_not_of(" \t\n\v\f\r") + 1 - begin));
    }
    std::u32string letters = Codepoints(text);
    auto begin = std::find_if_not(letters.begin(), letters.end(), IsBlank);
    // Searches back no further than `begin`, so blanks alone give an empty range.
    auto end = std::find_if_not(letters.rbegin(), std::reverse_iterator(begin), IsBlank).base();
    return FromCodepoints({begin, end});
}

// Gives one part more than there are separators: "a,,b" becomes "a", "" and "b", and an empty text
// one empty part.
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        parts.emplace_back(text.substr(0, end));
    parts.emplace_back(text);
    return parts;
}

// What was put in is not searched again: "aa" replaced with "a" turns "aaa" into "aa". An empty
// `what` would be found without end, so it changes nothing.
std::string Replace(std::string_view text, std::string_view what, std::string_view with) {
    std::string replaced;
    for (size_t found; !what.empty() && (found = text.find(what)) != text.npos; text.remove_prefix(found + what.size()))
        replaced.append(text.substr(0, found)).append(with);
    return replaced.append(text);
}

std::string ToLower(std::string_view text) {
    // ASCII text skips the way through code points and the locale.
    if (IsAscii(text)) { // as nearly all names are that are looked up
        std::string lower(text);
        std::ranges::transform(lower, lower.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
        return lower;
    }
    return ChangeLetters(text, towlower_l);
}
std::string ToUpper(std::string_view text) {
    return ChangeLetters(text, towupper_l);
}

} // namespace engine
