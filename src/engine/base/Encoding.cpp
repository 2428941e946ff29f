/*
 * Converts text between UTF-8, code page 950, UTF-16 and code points, and writes bytes as Base64,
 * percent codes or hexadecimal digits. The text conversions share two helpers: Next takes one
 * character off UTF-8 and Append writes one, and both put U+FFFD in place of what is unsound, so
 * that a conversion goes on after a fault. Reading Base64 is stricter and throws Failure. Nothing
 * is kept between calls.
 */
#include "engine/base/Encoding.h"

#include "engine/base/CodePages.h"
#include "engine/base/Failure.h"

#include <cstring>
#include <openssl/sha.h>

namespace engine {
namespace {

constexpr char32_t Unreadable = 0xFFFD;
constexpr std::string_view Base64Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string_view AsText(std::span<const uint8_t> bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

std::string_view UpToZero(std::span<const uint8_t> field) {
    std::string_view text = AsText(field);
    return text.substr(0, text.find('\0'));
}

void Append(std::string& text, char32_t letter) {
    // Halves of UTF-16 pairs and numbers above 0x10FFFF have no valid UTF-8 form.
    if (letter > 0x10FFFF || (letter >= 0xD800 && letter < 0xE000))
        letter = Unreadable;
    if (letter < 0x80) {
        text += char(letter);
        return;
    }
    int more = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
    constexpr uint8_t Leads[] = {0, 0xC0, 0xE0, 0xF0};
    // U+20AC has more = 2: the lead is 0xE0 | 2 = 0xE2, and the loop adds 0x82 and 0xAC, six bits
    // each.
    text += char(Leads[more] | letter >> (6 * more));
    while (more-- > 0)
        text += char(0x80 | (letter >> (6 * more) & 0x3F));
}

/// Takes one character off the front of the text.
char32_t Next(std::string_view& text) {
    // The text must not be empty; callers test that first.
    uint8_t lead = uint8_t(text[0]);
    // On a fault only the lead is gone. The bytes after it are read anew, so 0xE4 followed by "A"
    // gives U+FFFD and then "A".
    text.remove_prefix(1);
    if (lead < 0x80)
        return lead;
    int more = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : 1;
    constexpr char32_t Lowest[] = {0, 0x80, 0x800, 0x10000};
    char32_t letter = lead & (0x3F >> more);
    if (lead < 0xC2 || lead > 0xF4 || int(text.size()) < more)
        return Unreadable;
    for (int i = 0; i < more; ++i) {
        if ((text[i] & 0xC0) != 0x80)
            return Unreadable;
        letter = letter << 6 | (text[i] & 0x3F);
    }
    // Refuses characters written longer than needed: 0xE0 0x80 0x80 would give 0, below the 0x800
    // where three bytes begin.
    if (letter < Lowest[more] || letter > 0x10FFFF || (letter >= 0xD800 && letter < 0xE000))
        return Unreadable;
    text.remove_prefix(more);
    return letter;
}

} // namespace

std::string FromCodePage950(std::span<const uint8_t> field) {
    // Most names are ASCII, which means the same in both.
    const auto ascii = std::ranges::find_if(field, [](uint8_t byte) { return byte == 0 || byte >= 0x80; });
    std::string text(field.begin(), ascii);
    if (ascii == field.end() || !*ascii)
        return text;
    const std::string_view left = UpToZero({ascii, field.end()});
    for (size_t i = 0; i < left.size(); ++i) {
        const uint8_t lead = uint8_t(left[i]), trail = i + 1 < left.size() ? uint8_t(left[i + 1]) : 0;
        const char32_t letter = lead < 0x80 ? lead : OfCodePage950(lead, trail);
        Append(text, letter);
        // The second byte is skipped only if the pair meant a character; otherwise it is read
        // again as a possible start.
        i += lead >= 0x80 && letter != Unreadable;
    }
    return text;
}

std::string ToCodePage950(std::string_view text) {
    std::string bytes;
    while (!text.empty()) {
        const char32_t letter = Next(text);
        // 0 stands both for ASCII, which is copied as it is, and for a character without a code,
        // which becomes a question mark.
        const uint16_t both = letter < 0x80 ? 0 : ToCodePage950(letter);
        if (both != 0)
            bytes += {char(both >> 8), char(both)};
        else
            bytes += letter < 0x80 ? char(letter) : '?';
    }
    return bytes;
}

std::string FromUtf16(std::span<const uint8_t> field) {
    std::string text;
    char16_t waiting = 0; // the first half of a pair
    // An odd byte at the end is ignored.
    for (size_t i = 0; i + 1 < field.size(); i += 2) {
        char16_t unit = char16_t(field[i] | field[i + 1] << 8);
        if (!unit)
            break;
        bool closes = unit >= 0xDC00 && unit < 0xE000;
        if (waiting && closes) {
            // 0xD83D and 0xDE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
            Append(text, 0x10000 + ((waiting - 0xD800) << 10) + (unit - 0xDC00));
            waiting = 0;
            continue;
        }
        // The first half waited in vain: it is replaced before the present unit has its turn.
        if (waiting)
            Append(text, Unreadable);
        waiting = unit >= 0xD800 && unit < 0xDC00 ? unit : 0;
        // A second half without a first gets here too, and Append replaces it.
        if (!waiting)
            Append(text, unit);
    }
    if (waiting)
        Append(text, Unreadable);
    return text;
}

/// How many letters at the start are ASCII, give or take seven.
static size_t PlainStart(std::string_view text) {
    constexpr uint64_t others = 0x8080808080808080;
    size_t end = 0;
    for (uint64_t eight; end + sizeof eight <= text.size(); end += sizeof eight) {
        // Copied because the text need not be aligned for a 64-bit read.
        std::memcpy(&eight, &text[end], sizeof eight);
        if (eight & others)
            break;
    }
    return end;
}

std::string FromUtf8(std::span<const uint8_t> bytes) {
    std::string_view text = UpToZero(bytes);
    if (text.starts_with("\xEF\xBB\xBF"))
        text.remove_prefix(3);
    // Long texts are nearly always sound: only faults interrupt the copying.
    std::string sound;
    // Start of the stretch that has been checked but not yet appended.
    const char* copied = text.data();
    while (!text.empty()) {
        const char* letter = text.data();
        if (uint8_t(*letter) < 0x80) {
            // PlainStart gives 0 when fewer than eight bytes are left or one of the next eight is
            // not ASCII; without the 1 the loop would stand still.
            text.remove_prefix(std::max<size_t>(PlainStart(text), 1));
            continue;
        }
        if (Next(text) != Unreadable)
            continue;
        // A genuine U+FFFD in the text also comes here and is written back unchanged, since Next
        // took all three of its bytes.
        sound.append(copied, letter);
        Append(sound, Unreadable);
        copied = text.data();
    }
    return sound.append(copied, text.data());
}

std::string FromText(std::span<const uint8_t> bytes) {
    bool isUtf16 = AsText(bytes).starts_with("\xFF\xFE");
    return isUtf16 ? FromUtf16(bytes.subspan(2)) : FromUtf8(bytes);
}

int EucKrLength(std::string_view text) {
    int length = 0;
    while (!text.empty()) {
        const char32_t letter = Next(text);
        length += IsInEucKr(letter) ? 2 : 1;
    }
    return length;
}

std::string_view CutUtf8(std::string_view text, size_t width) {
    if (text.size() <= width)
        return text;
    // text[width] is the first byte left out. If it continues a character, the cut moves back to
    // that character's lead: "aé" cut to 2 bytes gives "a".
    while (width > 0 && (text[width] & 0xC0) == 0x80)
        --width;
    return text.substr(0, width);
}

std::u32string Codepoints(std::string_view text) {
    std::u32string letters;
    // No character takes less than a byte, so this is enough room.
    letters.reserve(text.size());
    while (!text.empty())
        letters += Next(text);
    return letters;
}

std::string FromCodepoints(std::u32string_view text) {
    std::string bytes;
    bytes.reserve(text.size());
    for (char32_t letter : text)
        Append(bytes, letter);
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    std::string text;
    for (size_t i = 0; i < bytes.size(); i += 3) {
        size_t count = std::min<size_t>(3, bytes.size() - i);
        uint32_t group = 0;
        // Missing bytes count as zero. "M" alone makes the group 0x4D0000 and gives "TQ==": count
        // + 1 letters, then padding.
        for (size_t j = 0; j < 3; ++j)
            group = group << 8 | (j < count ? uint8_t(bytes[i + j]) : 0);
        for (size_t j = 0; j < 4; ++j)
            text += j <= count ? Base64Letters[group >> (18 - 6 * j) & 63] : '=';
    }
    return text;
}

std::string FromBase64(std::string_view text) {
    for (int padding = 0; padding < 2 && text.ends_with('='); ++padding)
        text.remove_suffix(1);
    // A single letter left over carries six bits, too few for a byte; two or three stand for one
    // or two bytes.
    if (text.size() % 4 == 1)
        throw Failure("a Base64 text is cut off");
    std::string bytes;
    uint32_t group = 0;
    int bits = 0;
    for (char letter : text) {
        size_t value = Base64Letters.find(letter == '-' ? '+' : letter == '_' ? '/' : letter);
        if (value == Base64Letters.npos)
            throw Failure("a Base64 text holds other characters");
        group = group << 6 | uint32_t(value);
        bits += 6;
        if (bits >= 8) {
            bits -= 8;
            // The cast keeps the lowest eight bits, so older ones may stay in the group. "TQ"
            // makes 1232 with 12 bits; shifted by 4 that is 77, "M", and the last four bits are
            // dropped.
            bytes += char(group >> bits);
        }
    }
    return bytes;
}

std::string PercentEncode(std::string_view text) {
    constexpr std::string_view Digits = "0123456789ABCDEF";
    std::string encoded;
    for (char letter : text) {
        // The cast matters: isalnum is undefined for the negative values that a char may have.
        if (std::isalnum(uint8_t(letter)) || std::string_view("-._~").find(letter) != std::string_view::npos)
            encoded += letter;
        else
            encoded.append({'%', Digits[uint8_t(letter) >> 4], Digits[letter & 15]});
    }
    return encoded;
}

std::string ToHex(std::span<const uint8_t> bytes) {
    constexpr std::string_view Digits = "0123456789abcdef";
    std::string text;
    for (uint8_t byte : bytes)
        text.append({Digits[byte >> 4], Digits[byte & 15]});
    return text;
}

std::string Sha256(std::string_view bytes) {
    uint8_t hash[SHA256_DIGEST_LENGTH];
    // SHA256 returns the pointer it was given, so the span covers the array just filled.
    return ToHex({SHA256(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size(), hash), sizeof hash});
}

} // namespace engine
