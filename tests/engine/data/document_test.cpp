/*
 * Checks the conversion between records and JSON in both directions: the exact text written, the
 * tolerant reading of single fields, and the rejection of malformed text. RECORD lists the fields
 * to transfer. A record held by a shared pointer also carries its class in "$type", from which the
 * reader recreates it.
 */
#include "engine/data/document.h"
#include "engine/records/data_class.h"

#include <gtest/gtest.h>

#include <limits>

namespace engine {

struct Point {
    double m_X = 0;
    // Not zero, so that a field that kept its default can be told from one that was read as zero.
    int m_N = 7;
    RECORD(NoBase, m_X, m_N)
};
struct Sample {
    bool m_On = false;
    int64_t m_Large = 0;
    uint32_t m_Bits = 0;
    float m_Part = 0;
    std::string m_Text;
    std::vector<Point> m_Points;
    Vector3 m_Place;
    RECORD(NoBase, m_On, m_Large, m_Bits, m_Part, m_Text, m_Points, m_Place)
};

TEST(Document, WritesFieldsInOrderWithoutWhitespaceAndReadsThemBack) {
    // These values are easily damaged: m_Large is -(2^53 + 1), which a double can't hold, m_Bits
    // exceeds a signed 32-bit integer, and 0.35f turns into 0.34999999... if it is printed as a
    // double.
    Sample sample{.m_On = true,
                  .m_Large = -9007199254740993,
                  .m_Bits = 4000000000u,
                  .m_Part = 0.35f,
                  .m_Text = "a\"b\\c\n\x01ü",
                  .m_Points = {{0.1, 1}, {1e300, 2}},
                  .m_Place = {1, -2.5f, 0}};
    std::string text = ToDocument(sample);
    EXPECT_EQ(text,
              "{\"m_On\":true,\"m_Large\":-9007199254740993,\"m_Bits\":4000000000,\"m_Part\":0.35,"
              "\"m_Text\":\"a\\\"b\\\\c\\n\\u0001ü\",\"m_Points\":[{\"m_X\":0.1,\"m_N\":1},{\"m_X\":1e+300,\"m_N\":2}],"
              "\"m_Place\":{\"x\":1,\"y\":-2.5,\"z\":0}}");
    // Comparing the texts covers all the fields without an equality operator for Sample.
    EXPECT_EQ(ToDocument(FromDocument<Sample>(text)), text);
}

struct StoredState : Data {};
struct StoredName final : StoredState {
    std::string m_Name = "Ball";
    RECORD(StoredState, m_Name)
};

TEST(Document, ARecordPassedAsItsBaseClassIsWrittenWhole) {
    RegisterData<StoredName>();
    StoredName name;
    const StoredState& state = name;
    // m_Name belongs to the derived class, so the writer must go by the object's actual class.
    // Unlike a shared record, it gets no "$type".
    EXPECT_EQ(ToDocument(state), R"({"m_Name":"Ball"})");
}

struct Shelf {
    std::vector<std::shared_ptr<StoredState>> m_States;
    RECORD(NoBase, m_States)
};

TEST(Document, ASharedRecordIsWrittenWithItsClass) {
    RegisterData<StoredName>();
    Shelf shelf{{std::make_shared<StoredName>(), nullptr}};
    std::string text = ToDocument(shelf);
    EXPECT_EQ(text, R"({"m_States":[{"$type":"StoredName","m_Name":"Ball"},null]})");
    // The reader has to make a StoredName for a pointer to StoredState, and to keep the null
    // element in its place.
    EXPECT_EQ(ToDocument(FromDocument<Shelf>(text)), text);
}

TEST(Document, NumbersThatAreNotFiniteAreWrittenAsZero) {
    Sample sample{.m_Part = std::numeric_limits<float>::quiet_NaN()};
    // The comma is part of the searched text, so a number that merely begins with 0 doesn't match.
    EXPECT_NE(ToDocument(sample).find("\"m_Part\":0,"), std::string::npos);
}

TEST(Document, IgnoresUnknownMembersAndKeepsMissingOrMistypedFields) {
    // m_Z is skipped with its nested values, m_N has the wrong type and keeps its 7, and m_X is
    // still read after both.
    auto point = FromDocument<Point>(R"({"m_Z": [1, {"a": null}], "m_N": "text", "m_X": 2})");
    EXPECT_EQ(point.m_X, 2);
    EXPECT_EQ(point.m_N, 7);
    EXPECT_EQ(FromDocument<Point>("\xEF\xBB\xBF{\"m_N\": 8}").m_N, 8) << "a byte order mark";
}

TEST(Document, ANumberThatDoesNotFitIsReported) {
    struct Case {
        const char *json, *fault;
        int kept;
    };
    // The first number is whole but above 2147483647. The second exceeds even 64 bits, which gives
    // another message. The third is the lowest int and just fits.
    for (const Case& c : {Case{R"({"m_N": 5000000000})", "line 1: m_N: expected a number that fits this field", 7},
                          Case{R"({"m_N": 99999999999999999999})", "line 1: m_N: expected a whole number", 7},
                          Case{R"({"m_N": -2147483648})", "", std::numeric_limits<int>::min()}}) {
        Json json(c.json);
        Point point;
        Faults faults;
        // With a list of faults, the reader records why a field was left alone, along with its
        // line and name.
        DocumentReader reader(json.Root(), &faults);
        Transfer(reader, point);
        EXPECT_EQ(point.m_N, c.kept);
        EXPECT_EQ(faults, *c.fault ? Faults{c.fault} : Faults{});
    }
}

TEST(Document, MalformedJsonThrowsAndNeverCrashes) {
    // "[1]" is valid JSON, but not the object that a record needs.
    for (std::string text :
         {"", "{", "[1,]", "{\"a\":1,}", "{\"a\" 1}", "nul", "01", "1 2", "\"\\u12\"", "\"a", "[1]", "-", "\"\\x\""})
        EXPECT_THROW(FromDocument<Point>(text), FormatError) << text;
    // Two million open brackets would overflow the stack of a parser that recurses without a
    // limit.
    EXPECT_THROW(FromDocument<Point>(std::string(2000000, '[')), FormatError);
}

TEST(Document, EscapeSequencesAreDecoded) {
    Json json(R"(["\u00fc\ud83d\ude00\ud800\/"])");
    EXPECT_EQ(json.Root().At(0).Text(), "ü😀\xEF\xBF\xBD/");
}

} // namespace engine
