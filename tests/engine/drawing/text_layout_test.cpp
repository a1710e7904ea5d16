/*
 * Checks how text is split into words, ordered by direction, divided into runs and broken into
 * lines. Most cases go through a helper that writes the words in the order the layout returns
 * them.
 */
#include "engine/drawing/text_layout.h"

#include <gtest/gtest.h>

namespace engine {

static std::string FromTheLeft(std::string_view text, float width = 0) {
    TextLayout layout(text, {.width = width});
    std::string words;
    float line = 0;
    for (const auto& word : layout.Words()) {
        // Words at another height begin a new line. Nothing is written before the first word,
        // since line is still 0 then. An empty line has no words, so two line breaks in a row give
        // one slash.
        if (word.area.y != line && line != 0) words += "/ ";
        line = word.area.y;
        words += std::string(text.substr(word.begin, word.length)) + " ";
    }
    return words;
}

TEST(TextLayout, WordsAreOrderedByTheirScriptsDirection) {
    struct {
        const char *text, *fromTheLeft;
    } cases[] = {
        {"one two 3", "one two 3 "},
        {"أب تث", "تث أب "},
        {"أب 12 or 13 تث", "تث or 13 12 أب "},
        {"أب Medvale.", ". Medvale أب "},
        {"أب14تث", "تث 14 أب "},
        {"see أب تث, ok", "see تث أب , ok "},
        {"one\n\ntwo", "one / two "},
        {"", ""},
        {"\xff\xc3", "\xff\xc3 "}, // invalid UTF-8
    };
    for (const auto& row : cases) EXPECT_EQ(FromTheLeft(row.text), row.fromTheLeft) << row.text;
}

TEST(TextLayout, OnlyLettersThatAFontLacksAreDrawnWithTheNext) {
    struct {
        // In the second word the middle letter takes its accent along, which leaves a run on each
        // side of it: 1 + 1 + 1 = 3.
        const char* word;
        size_t runs;
    } cases[] = {{"Medvale", 1}, {"aɐ\u0301a", 3}, {"ɐ1.", 1}, {"أبَ", 1}};
    for (const auto& row : cases) EXPECT_EQ(TextLayout(row.word, {}).Words()[0].runs.size(), row.runs) << row.word;
}

TEST(TextLayout, LinesFitTheirWidthUnlessAWordIsWider) {
    EXPECT_EQ(FromTheLeft("a b c", 2), "a b / c ");
    EXPECT_EQ(FromTheLeft("extraordinarily long", 2), "extraordinarily / long ");
    EXPECT_EQ(FromTheLeft("أب one two", 4), "one أب / two ") << "lines break in the order of reading";
    TextLayout right("a b\nab", {.width = 9, .align = TextAlign::End});
    // Words 1 and 2 are the last ones of the two lines.
    for (size_t last : {1, 2}) EXPECT_NEAR(right.Words()[last].area.Max().x, 9, 0.001f);
    EXPECT_FLOAT_EQ(right.Size().y, 2.6f);
}

} // namespace engine
