/*
 * Covers the two handles to shared things: a reference that notices the end of its target, and an
 * array whose copies share storage. Misuse of either throws Failure instead of touching bad
 * memory.
 */
#include "engine/base/Ref.h"
#include "engine/base/Array.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct Thing : Tracked {
    using Tracked::EndLife;
    int value = 7;
};

TEST(RefTest, TestsFalseAfterTheEndAndThrowsOnceFreed) {
    auto* thing = new Thing;
    Ref<Thing> ref = thing, other = ref, none;
    EXPECT_TRUE(ref && ref == other && none == nullptr);

    // Ending a life and freeing the memory are two steps; between them the reference tests false
    // but still reaches the value.
    thing->EndLife();
    EXPECT_FALSE(ref);
    EXPECT_EQ(ref->value, 7) << "code that runs on the thing may finish";
    EXPECT_FALSE(Ref<Thing>(thing)) << "a reference taken after the end is missing too";
    EXPECT_EQ(ref, none);

    delete thing;
    EXPECT_THROW((void)ref->value, Failure);
    EXPECT_THROW((void)none->value, Failure);
}

TEST(ArrayTest, SharesStorageChecksIndexesAndMayBeAbsent) {
    Array<int> absent, empty(0), five(5);
    EXPECT_FALSE(absent);
    EXPECT_TRUE(empty);
    EXPECT_EQ(five[4], 0);

    Array<int> same = five, own = five.Clone();
    same[2] = 9;
    EXPECT_EQ(five[2], 9);
    EXPECT_EQ(own[2], 0);
    for (int bad : {-1, 5})
        EXPECT_THROW(five[bad], Failure);
    EXPECT_THROW(absent[0], Failure);

    Array<int> grid(2, 3);
    grid(1, 2) = 4;
    // Rows lie one after another: (1, 2) is 1 * 3 + 2 = 5.
    EXPECT_EQ(grid[5], 4);
    // As a flat index 3 would exist, so each index is checked against its own dimension.
    EXPECT_THROW(grid(0, 3), Failure);
    EXPECT_THROW(absent(0, 0), Failure);
    EXPECT_THROW(Array<int>(1 << 20, 1 << 20), Failure);

    Array<Array<int>> rows{five, own};
    rows.Clone()[0][2] = 1;
    EXPECT_EQ(five[2], 9) << "a clone is one all the way down";
}

} // namespace
