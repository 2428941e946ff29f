/*
 * Checks that one list of fields serves to decode, set up and copy a record. Initialize sizes the
 * arrays first, a reader then fills them from plain bytes, and changed copies show what is shared.
 */
#include "records/ITEM_FACTOR.h"

#include <gtest/gtest.h>

namespace {

struct Sample : WireRecord<Sample> {
    std::string name;
    float speed = 0;
    engine::Array<ITEM_FACTOR> items;
    engine::Array<int32_t> grid;

    // Taking a pack of records lets the same list name the fields of one record or of two side by
    // side.
    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.name..., Text(5));
        visit(self.speed...);
        // Three items in memory, but two on the wire.
        visit(self.items..., Size(3).OnWire(2));
        visit(self.grid..., Size(2, 2));
    }
};

/// Bytes with a different value in every place.
std::vector<uint8_t> Message(size_t size) {
    std::vector<uint8_t> bytes(size);
    // Letters repeat after seven bytes, so neighbouring four-byte fields still differ.
    for (size_t i = 0; i < size; ++i)
        bytes[i] = uint8_t('a' + i % 7);
    return bytes;
}

TEST(WireTest, OneListDecodesInitializesAndAssigns) {
    Sample sample;
    sample.Initialize();
    ASSERT_EQ(sample.items.Length(), 3);
    EXPECT_EQ(sample.items[2].mSocketInfo.Length(), 5);
    sample.items[0].mUpgradeIndex = 7;

    // The text, the float, two items of 48 bytes and four integers make 121 bytes; the third item
    // takes none.
    std::vector<uint8_t> bytes = Message(5 + 4 + 2 * 48 + 16);
    const int32_t last = 1234567;
    std::memcpy(bytes.data() + bytes.size() - 4, &last, 4);
    wire::WireReader reader(bytes);
    reader(sample);
    EXPECT_EQ(reader.Place(), int(bytes.size()));
    EXPECT_EQ(sample.name, "abcde") << "a full field has no closing zero";
    EXPECT_EQ(sample.grid(1, 1), last);
    EXPECT_EQ(sample.items[0].mUpgradeIndex, 7) << "what is not on the wire stays";
    EXPECT_EQ(sample.items[2].mIndex, 0);

    // A plain copy shares the arrays, while Assign fills arrays of its own.
    Sample copy, shared = sample;
    copy.Initialize();
    copy.Assign(sample);
    sample.items[1].mSocketInfo[4] = 42;
    EXPECT_EQ(shared.items[1].mSocketInfo[4], 42);
    EXPECT_NE(copy.items[1].mSocketInfo[4], 42);
    EXPECT_EQ(copy.grid[3], last);
    copy.Assign(copy);
    EXPECT_EQ(copy.name, "abcde");
}

TEST(WireTest, NothingIsReadBehindTheMessage) {
    // One byte short of an item's 48.
    const std::vector<uint8_t> bytes = Message(47);
    ITEM_FACTOR item;
    item.Initialize();
    wire::WireReader reader(bytes);
    EXPECT_THROW(reader(item), engine::Failure);
    EXPECT_THROW(wire::WireReader(bytes, 48), engine::Failure);
    EXPECT_THROW(wire::WireReader(bytes, -1), engine::Failure);
}

} // namespace
