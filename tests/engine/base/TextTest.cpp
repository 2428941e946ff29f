/*
 * Runs the text helpers through tables of input and expected output. Formatting a value never
 * fails here: an unknown format or a broken pattern still gives a readable text. Parsing is strict
 * instead, and throws unless the caller names a value to fall back on.
 */
#include "engine/base/Text.h"

#include "engine/base/Failure.h"

#include <gtest/gtest.h>

#include <climits>

using namespace engine;

namespace {

TEST(TextTest, ShowsNumbersInTheirFormat) {
    struct Case {
        TextValue value;
        const char *format, *expected;
    };
    // Halves round away from zero, as 2.5 to 03, and floats are first cut to seven digits, so
    // 16777216 shows as 16,777,220. Semicolons part the forms for positive, negative and zero:
    // with "0 d ;;today" 3 gives "3 d ", -1 nothing and 0 "today".
    const Case cases[] = {
        {7, "D3", "007"},
        {-7, "D2", "-07"},
        {1234, "D2", "1234"},
        {2.5f, "D2", "03"},
        {1234567, "n0", "1,234,567"},
        {999, "N0", "999"},
        {-1000, "n0", "-1,000"},
        {INT64_MIN, "", "-9223372036854775808"},
        {1234.5f, "n1", "1,234.5"},
        {0.999f, "F2", "1.00"},
        {99.95f, "0.#", "100"},
        {12.5f, "0.##", "12.5"},
        {12.0f, "0.##", "12"},
        {12.0f, "0.00", "12.00"},
        {0.5f, "0.", "1"},
        {42, "00000", "00042"},
        {0, "#,##0", "0"},
        {1234567, "#,0", "1,234,567"},
        {-0.4f, "0", "0"},
        // The float nearest to 1.005 lies below it, yet what the player reads is 1.005.
        {1.005f, "0.00", "1.01"},
        {2.675, "F2", "2.68"},
        {0.1f, "", "0.1"},
        {1 / 3.f, "", "0.3333333"},
        {100000.0f, "", "100000"},
        {16777216.0f, "", "1.677722E+07"},
        {16777216.0f, "n0", "16,777,220"},
        {0.0001f, "", "0.0001"},
        {0.00001f, "", "1E-05"},
        {-0.0f, "", "0"},
        {NAN, "n0", "NaN"},
        {1.5f, "Q7", "1.5"},
        {5, "D999999999", "5"},
        {"12.0", "n0", "12.0"},
        {true, "", "True"},
        {3, "0 d ;;", "3 d "},
        {0, "0 d ;;", ""},
        {0, "0 d ;;today", "today"},
        {-1, "0 d ;;today", ""},
        {3, ";;today", ""},
    };
    for (const Case& each : cases)
        EXPECT_EQ(each.value.Show(each.format), each.expected) << each.format;
}

TEST(TextTest, FillsPatternsThatMayBeBroken) {
    struct Case {
        const char *pattern, *expected;
    };
    // A place without an argument, or one that is no number, stays as written, and doubled braces
    // give single ones. The second argument is itself "{0}", which shows that inserted text is not
    // filled in again.
    const Case cases[] = {
        {"Lv.{0:D2} {1}", "Lv.05 {0}"},
        {"{1}{1}", "{0}{0}"},
        {"no place", "no place"},
        {"{{0}} {{{0}}}", "{0} {5}"},
        {"{2} left", "{2} left"},
        {"{-1} {} {x} { 0", "{-1} {} {x} { 0"},
        {"}{0}{", "}5{"},
        {"{0:}", "5"},
        {"{99999999999999999999}", "{99999999999999999999}"},
    };
    for (const Case& each : cases)
        EXPECT_EQ(Format(each.pattern, 5, "{0}"), each.expected);
    EXPECT_EQ(Format("{0}"), "{0}");
}

TEST(TextTest, ParsesOnlyWhatIsANumberThatFits) {
    struct Case {
        const char* text;
        int expected;
    };
    for (auto [text, expected] : {Case{" 42\r\n", 42}, {"+7", 7}, {"-2147483648", INT_MIN}, {"007", 7}})
        EXPECT_EQ(ParseInt(text), expected) << text;
    // The fallback covers numbers that do not fit, such as 2147483648, as well as texts that are
    // no number.
    for (const char* text : {"", " ", "+", "+-1", "1.5", "12a", "1 2", "2147483648", "0x10"}) {
        EXPECT_THROW(ParseInt(text), Failure) << text;
        EXPECT_EQ(ParseInt(text, -9), -9) << text;
    }
    EXPECT_EQ(ParseFloat(" -0.25 "), -0.25f);
    EXPECT_EQ(ParseFloat("1e3"), 1000);
    for (const char* text : {"", "nan", "inf", "1e99", "1,5", "."})
        EXPECT_THROW(ParseFloat(text), Failure) << text;
}

TEST(TextTest, CutsAndChangesTexts) {
    EXPECT_EQ(Trim(" \t a b\n"), "a b");
    // The wide space U+3000 and the no-break space count as blanks too, while the space inside
    // stays.
    EXPECT_EQ(Trim("　한 글\u00A0"), "한 글");
    EXPECT_EQ(Trim("  "), "");
    EXPECT_EQ(Trim("　"), "");
    EXPECT_EQ(Split("a,,b,", ','), (std::vector<std::string>{"a", "", "b", ""}));
    EXPECT_EQ(Split("", ','), std::vector<std::string>{""});
    // The search goes on behind each replacement: "aa" becomes "a", then "ab" is left. Searching
    // the result again would end at "ab".
    EXPECT_EQ(Replace("aaab", "aa", "a"), "aab");
    EXPECT_EQ(Replace("abc", "", "x"), "abc");
    EXPECT_EQ(ToLower("ABC ÄÖ ПРИВЕТ ŞĞ 한字"), "abc äö привет şğ 한字");
    EXPECT_EQ(ToUpper("abc äö привет"), "ABC ÄÖ ПРИВЕТ");
}

} // namespace
