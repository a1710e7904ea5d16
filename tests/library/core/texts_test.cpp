#include "library/core/texts.h"

#include "engine/basics/errors.h"
#include "library/core/base64.h"
#include "library/core/utf16.h"

#include <gtest/gtest.h>

namespace library {

TEST(Texts, ConvertToUtf16AndBack) {
    for (const char* text : {"", "abc", "Ärzte", "日本", "a😀b"}) EXPECT_EQ(FromUtf16(ToUtf16(text)), text);
    EXPECT_EQ(ToUtf16("😀"), u"😀");
    // Truncated, overlong, a lone surrogate, beyond the last code point.
    for (const char* faulty : {"\xE6\x97", "\xC0\x80", "\xED\xA0\x80", "\xF5\x80\x80\x80", "\xFF"})
        EXPECT_EQ(ToUtf16(faulty)[0], u'\xFFFD') << faulty;
}

TEST(Texts, Base64) {
    struct Case {
        std::string bytes, text;
    };
    for (const Case& c :
         {Case{"", ""}, {"a", "YQ=="}, {"ab", "YWI="}, {"abc", "YWJj"}, {"\xFF\xFE\xFD\xFC", "//79/A=="}}) {
        EXPECT_EQ(ToBase64(c.bytes), c.text);
        EXPECT_EQ(FromBase64(c.text), c.bytes);
    }
    EXPECT_EQ(FromBase64("YW\n Jj"), "abc");
    for (const char* faulty : {"YQ=", "Y===", "====", "Y=Q=", "YQ-_", "YQ==YQ=="})
        EXPECT_THROW(FromBase64(faulty), FormatError) << faulty;
    EXPECT_EQ(ConvertFromURL("aADkAA=="), "hä");
}

TEST(Texts, Substrings) {
    struct Case {
        int start, length;
        const char* part;
    };
    for (const Case& c :
         {Case{10, 2, "e"}, {1, 10, "bcde"}, {-4, 2, "ab"}, {2, -1, "cde"}, {2, 0, ""}, {1, INT32_MAX, "bcde"}})
        EXPECT_EQ(SubstringSafe("abcde", c.start, c.length), c.part) << c.start << " " << c.length;
    EXPECT_EQ(SubstringSafe("", 1), "");
    EXPECT_EQ(SubstringSafe("a😀b", 0, 2), "a");
    EXPECT_EQ(Truncate("żółwie", 3), "żół");
    EXPECT_EQ(Truncate("żółwie", 6), "żółwie");
    EXPECT_EQ(Truncate("a😀b", 2), "a");
    EXPECT_THROW(Truncate("a", -1), OutOfRangeError);
    EXPECT_EQ(TrimStringFromStart("abcde", 2), "de");
    EXPECT_EQ(TrimStringFromStart("ab", 5), "ab");
    EXPECT_EQ(TrimStringFromStart("a😀", 1), "");
}

TEST(Texts, SnakeCaseAndEmptiness) {
    struct Case {
        const char *text, *snake;
    };
    for (const Case& c : {Case{"My big-File", "my_big_file"},
                          {"fooBarBAZ", "foo_bar_baz"},
                          {" - ", "_"},
                          {" ", ""},
                          {"a1B  c", "a1_b_c"}})
        EXPECT_EQ(ToSnakeCase(c.text), c.snake);
    EXPECT_TRUE(Exts::IsNullOrEmpty(" \t"));
    EXPECT_FALSE(Exts::IsNullOrEmpty(" ", false));
}

TEST(Texts, TheHashIsStable) {
    struct Case {
        const char* text;
        int32_t hash;
    };
    for (const Case& c : {Case{"", 757602046}, {"abc", -320589142}})
        EXPECT_EQ(Exts::DeterministicHashCode(c.text), c.hash);
}

} // namespace library
