#include "library/core/a_list.h"

#include "library/core/sequences.h"

#include <gtest/gtest.h>

namespace library {

using List = std::vector<std::string>;

TEST(AList, GrowsInFewSteps) {
    List list;
    std::string capacities;
    for (int i = 0; i < 9; i++) {
        AList::Add(list, "a");
        capacities += ToText(list.capacity()) + " ";
    }
    EXPECT_EQ(capacities, "4 4 4 4 8 8 8 8 16 ");
    List many;
    AList::AddAll(many, List(10, "b"));
    EXPECT_EQ(many.capacity(), 10u);
    AList::AddAll(many, many);
    EXPECT_EQ(many, List(20, "b"));
    AList::Clear(many);
    AList::SetCapacity(many, 0);
    EXPECT_EQ(many.capacity(), 0u);
}

TEST(AList, ModifiesTheListAndRejectsBadArguments) {
    struct Case {
        const char* name;
        std::function<std::string(List&)> change;
        const char* result; // the call's result or exception, then the list
    };
    auto isX = [](const std::string& text) { return text == "x"; };
    auto number = [](auto call) { return [call](List& list) { return ToText(call(list)); }; };
    const Case cases[] = {
        {"insert last", [](List& l) { return AList::Insert(l, "i", 4), ""; }, ": x b x d i"},
        {"insert", [](List& l) { return AList::Insert(l, "i", 1), ""; }, ": x i b x d"},
        {"insert behind", [](List& l) { return AList::Insert(l, "i", 5), ""; }, "index 5 > count 4 (index): x b x d"},
        {"insert below", [](List& l) { return AList::Insert(l, "i", -1), ""; }, "index -1 < 0 (index): x b x d"},
        {"remove", [](List& l) { return AList::RemoveAt(l, 1); }, "b: x x d"},
        {"remove none", [](List& l) { return AList::RemoveAt(l, 4); }, "4 >= count (4)! (index): x b x d"},
        {"replace", [](List& l) { return AList::RemoveAtReplacingWithLast(l, 1); }, "b: x d x"},
        {"replace the last", [](List& l) { return AList::RemoveAtReplacingWithLast(l, 3); }, "d: x b x"},
        {"replace none", [](List& l) { return AList::RemoveAtReplacingWithLast(l, 4); },
         "index 4 >= count 4 (index): x b x d"},
        {"one of two", number([](List& l) { return AList::Remove(l, "x"); }), "True: b x d"},
        {"one of two, replaced", number([](List& l) { return AList::RemoveReplacingWithLast(l, "x"); }), "True: d b x"},
        {"missing", number([](List& l) { return AList::Remove(l, "y"); }), "False: x b x d"},
        {"all", [&](List& l) { return AList::RemoveWhere(l, isX), ""; }, ": b d"},
        {"all, replaced", [&](List& l) { return AList::RemoveWhere(l, isX, true), ""; }, ": d b"},
        {"cut out", [](List& l) { return MkStr(AList::CutOut(l, 1, 2), " "); }, "b x: x d"},
        {"cut out all", [](List& l) { return MkStr(AList::CutOut(l, 0, 4), " "); }, "x b x d: "},
        {"cut out behind", [](List& l) { return MkStr(AList::CutOut(l, 4, 0), " "); },
         "4 >= count (4)! (index): x b x d"},
        {"cut out too much", [](List& l) { return MkStr(AList::CutOut(l, 1, 0xFFFFFFFF), " "); },
         "4294967296 (1 + 4294967295) >= count (4)! (endIndex): x b x d"},
        {"too small", [](List& l) { return AList::SetCapacity(l, 3), ""; },
         "Requested capacity 3 < current size 4 (capacity): x b x d"},
    };
    for (const Case& one : cases) {
        List list{"x", "b", "x", "d"};
        std::string result;
        try {
            result = one.change(list);
        } catch (const ArgumentError& error) {
            result = error.what();
        }
        EXPECT_EQ(result + ": " + MkStr(list, " "), one.result) << one.name;
    }
    size_t index;
    EXPECT_FALSE(AList::IndexOf(List{"a"}, "b", index));
    EXPECT_EQ(index, 1u);
}

} // namespace library
