/*
 * Pins down the order of the ordered set and map, and what may change during iteration or
 * destruction. Iteration follows the slots, not the time of adding, so a reused slot puts a new
 * key between old ones.
 */
#include "engine/basics/ordered.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>

namespace engine {

static std::string Keys(const OrderedSet<char>& set) {
    std::string keys;
    for (char key : set) keys += key;
    return keys;
}

TEST(Ordered, FreedSlotsAreReusedLastFreedFirst) {
    OrderedSet<char> set;
    for (char key : {'a', 'b', 'c', 'd'}) set.Add(key);
    set.Remove('b');
    set.Remove('d');
    // The slots now hold a, a gap, c and a gap. The gap of d was freed last, so x goes there.
    set.Add('x');
    EXPECT_EQ(Keys(set), "acx");
    set.Add('y');
    // y has filled the gap left by b, so z opens a fifth slot at the end.
    set.Add('z');
    EXPECT_EQ(Keys(set), "aycxz");
    EXPECT_FALSE(set.Add('y'));
}

TEST(Ordered, ClearingRestartsAtTheFirstSlot) {
    OrderedSet<char> set;
    for (char key : {'a', 'b', 'c'}) set.Add(key);
    // Leaves a free slot behind, so that the test also covers resetting the record of free slots.
    set.Remove('a');
    set.Clear();
    for (char key : {'x', 'y'}) set.Add(key);
    EXPECT_EQ(Keys(set), "xy");
}

TEST(Ordered, EntriesMayBeRemovedDuringIteration) {
    OrderedMap<int, int> map;
    for (int i = 0; i < 5; i++) map.Add(i, i);
    int sum = 0;
    for (auto& entry : map) {
        sum += entry.value;
        // Visiting 0 removes 1, visiting 2 removes 3, and visiting 4 finds no 5 to remove.
        map.Remove(entry.key + 1);
    }
    EXPECT_EQ(sum, 0 + 2 + 4);
}

TEST(Ordered, TheLastVisitMayAddAnEntryAndRemoveItAgain) {
    OrderedSet<int> set;
    for (int i = 0; i < 4; i++) set.Add(i);
    int visits = 0;
    for (int i : set) {
        visits++;
        // The entry is gone again before the loop moves on, so there must be no fifth visit.
        if (i == 3) set.Add(99), set.Remove(99);
    }
    EXPECT_EQ(visits, 4);
}

struct Farewell {
    std::function<void()> m_AtEnd;
    Farewell(std::function<void()> atEnd)
        : m_AtEnd(std::move(atEnd)) {}
    // A moved-from std::function may keep its target. The exchange empties it, so that only the
    // final owner runs the action.
    Farewell(Farewell&& other)
        : m_AtEnd(std::exchange(other.m_AtEnd, nullptr)) {}
    ~Farewell() {
        if (m_AtEnd) m_AtEnd();
    }
};

TEST(Ordered, TheDestructorOfARemovedValueMayUseTheMap) {
    for (bool all : {false, true}) {
        OrderedMap<std::string, Farewell> map;
        // The destructor adds an entry while its own is being removed, so the map must be
        // consistent again before it destroys the value.
        map.Add("a", {[&map] { map.Add("a long name that is stored apart", {nullptr}); }});
        if (all)
            map.Clear();
        else
            map.Remove("a");
        // The new entry must survive, even when it was added in the middle of Clear.
        ASSERT_EQ(map.Size(), 1u);
        EXPECT_EQ(map.begin()->key, "a long name that is stored apart");
    }
}

} // namespace engine
