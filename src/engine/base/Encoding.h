#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Texts are UTF-8 inside the program. Decoders never fail: what cannot be read becomes U+FFFD.

/// A fixed-width field of code page 950, up to its first zero byte.
std::string FromCodePage950(std::span<const uint8_t> field);
/// The other way, with a question mark for each character that the code page lacks.
std::string ToCodePage950(std::string_view text);
/// A fixed-width field of little-endian 16-bit units, up to its first zero unit.
std::string FromUtf16(std::span<const uint8_t> field);
/// UTF-8 from outside, up to its first zero byte: what is none is replaced, a byte-order mark dropped.
std::string FromUtf8(std::span<const uint8_t> bytes);
/// Text of unknown make: a byte-order mark decides, else UTF-8.
std::string FromText(std::span<const uint8_t> bytes);

/// How many bytes the text takes in EUC-KR, one for each character that the encoding lacks.
int EucKrLength(std::string_view text);

/// As much of the text as fits into `width` bytes without cutting a character in half.
std::string_view CutUtf8(std::string_view text, size_t width);
std::u32string Codepoints(std::string_view text);
std::string FromCodepoints(std::u32string_view text);
/// Unicode's general category Lo: letters without case, Hangul and Han among them.
bool IsOtherLetter(char32_t letter);

std::string ToBase64(std::string_view bytes);
/// Accepts the plain and the URL alphabet; throws Failure on anything else.
std::string FromBase64(std::string_view text);
std::string PercentEncode(std::string_view text);
/// Two lower-case digits a byte.
std::string ToHex(std::span<const uint8_t> bytes);
/// SHA-256 in hexadecimal digits.
std::string Sha256(std::string_view bytes);

} // namespace engine
