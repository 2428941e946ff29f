/*
 * Checks the conversions between byte encodings and UTF-8 with short samples, many of them damaged
 * on purpose. The decoders never throw on the bad bytes tried here but put U+FFFD in their place,
 * while broken Base64 is refused with a Failure.
 */
#include "engine/base/Encoding.h"

#include "engine/base/Failure.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Only a view: the text has to outlive the call that reads it.
std::span<const uint8_t> Bytes(std::string_view text) {
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// Takes the length from the array, so zero bytes within a sample are kept and only the closing one
// is dropped.
template <size_t length> std::string_view Field(const char (&bytes)[length]) {
    return {bytes, length - 1};
}

TEST(EncodingTest, ReadsReceivedFields) {
    struct Case {
        std::string (*decode)(std::span<const uint8_t>);
        std::string_view bytes;
        const char* expected;
    };
    // The first zero ends a field, and whatever follows is ignored, even broken bytes. In UTF-8
    // each bad byte gives a sign of its own, in UTF-16 each half of a pair that stands alone.
    const Case cases[] = {
        {FromCodePage950, Field("Name\0rubbish\xA4"), "Name"},
        {FromCodePage950, Field("\xA4\xA4\xA4\xE5 ok"), "中文 ok"},
        {FromCodePage950, Field("\xA3\xE1\xF9\xD6\xF9\xFE"), "€碁▓"}, // missing in plain Big5
        {FromCodePage950, Field("\xA4\xA4\xA4"), "中\uFFFD"},         // cut in half by the field's end
        {FromCodePage950, Field("\xFF\xA4\xA4\xA4!"), "\uFFFD中\uFFFD!"},
        {FromUtf16, Field("A\0\x2D\x4E\x3D\xD8\x00\xDE\0\0B\0"), "A中😀"},
        {FromUtf16,
         Field("\x3D\xD8"
               "A\0\x00\xDE\x3D\xD8\x41"),
         "\uFFFDA\uFFFD\uFFFD"},
        {FromUtf8, Field("\xEF\xBB\xBF한글\0x"), "한글"},
        {FromUtf8, Field("a\xFF\xC0\x80z\xED\xA0\x80"), "a\uFFFD\uFFFD\uFFFDz\uFFFD\uFFFD\uFFFD"},
        {FromUtf8, Field("\xF0\x9F\x98"), "\uFFFD\uFFFD\uFFFD"},
        {FromText, Field("\xFF\xFE\x2D\x4E"), "中"},
        {FromText, Field("\xEF\xBB\xBFplain"), "plain"},
    };
    for (const Case& each : cases)
        EXPECT_EQ(each.decode(Bytes(each.bytes)), each.expected);
}

TEST(EncodingTest, WritesCodePage950AsItReadsIt) {
    for (const char* text : {"Name", "王小明", "中文 ok", "€碁▓　"})
        EXPECT_EQ(FromCodePage950(Bytes(ToCodePage950(text))), text);
    EXPECT_EQ(ToCodePage950("Jü한😀�"), "J????");
}

TEST(EncodingTest, MeasuresAndCutsNames) {
    // Three letters of one byte and two of two bytes make 7.
    EXPECT_EQ(EucKrLength("abc한글"), 7);
    EXPECT_EQ(EucKrLength("뷁a😀"), 3) << "one byte for each character that the encoding lacks";
    // Each of these letters takes three bytes, so 5 bytes hold just one whole letter.
    EXPECT_EQ(CutUtf8("한글", 5), "한");
    EXPECT_EQ(CutUtf8("한글", 6), "한글");
    EXPECT_EQ(CutUtf8("한글", 2), "");
}

TEST(EncodingTest, KnowsLettersWithoutCase) {
    // The loop also meets the zero that closes the literal, which must not count as a letter.
    for (char32_t letter : U"ªºƻ한字がא𠀀")
        EXPECT_EQ(IsOtherLetter(letter), letter != 0) << uint32_t(letter);
    for (char32_t letter : U"aЖ1_ー〇\u00B9\U0010FFFF")
        EXPECT_FALSE(IsOtherLetter(letter)) << uint32_t(letter);
}

TEST(EncodingTest, WritesBytesAsText) {
    for (auto [plain, encoded] :
         {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFB\xFF", "+/8="}}) {
        EXPECT_EQ(ToBase64(plain), encoded);
        EXPECT_EQ(FromBase64(encoded), plain);
    }
    // The variant with - and _ is read too, and the padding may be missing.
    EXPECT_EQ(FromBase64("-_8"), "\xFB\xFF");
    for (const char* broken : {"Zg==x", "Z", "Zm 9v", "Zg=a"})
        EXPECT_THROW(FromBase64(broken), Failure) << broken;
    EXPECT_EQ(PercentEncode("a b&~한"), "a%20b%26~%ED%95%9C");
    EXPECT_EQ(Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

} // namespace
