#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_WORLD_INFO.h"
#include "records/WireWriter.h"
#include "testworld/Message.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

constexpr int32_t WorldIs = 121;
constexpr int RecordSize = 3184, Bracket = 3;
constexpr int32_t Tribe = 1, Channel = 2, Step = 3;

/// Bytes of the record as it is sent.
struct Place {
    int at, width;
};
using Places = std::vector<Place>;

const Places Nothing{}, Whole{{0, RecordSize + 4}}, Plain{{1004, 148}}, MonsterStone{{3072, 4}, {3092, 16}},
    TribeStones{{3076, 16}, {3108, 16}}, Field{{3124, 24}, {RecordSize, 4}}, Phase{{3148, 20}}, Circle{{3148, 36}},
    FieldAndCircle{{3124, 64}};

Places BattleOfBracket() {
    Places places;
    for (const int numbers : {52, 108, 612, 892, 948}) // one for each of the 14 brackets
        places.push_back({numbers + 4 * Bracket, 4});
    for (const int rows : {164, 388, 668}) // with one for each tribe
        places.push_back({rows + 16 * Bracket, 16});
    return places;
}

Places Raid() {
    Places places;
    for (int grid = 0; grid < 6; ++grid)
        places.push_back({1152 + 320 * grid + 4 * ((Tribe * 5 + Channel) * 4 + Step), 4});
    return places;
}

const struct {
    int32_t last; // of the kinds from the row before on
    Places changes;
} Kinds[] = {{-1, Nothing},      {0, Whole},        {7, BattleOfBracket()}, {17, Plain},   {29, Raid()},
             {36, MonsterStone}, {42, TribeStones}, {90, Raid()},           {97, Field},   {98, FieldAndCircle},
             {99, Field},        {100, Phase},      {103, Circle},          {105, Nothing}};

class WorldStateTest : public testing::Test {
protected:
    WorldStateTest() { Global().mZONE_NUMBER = 1; } // no kind concerns the character here

    int Size() const { return RecordSize + (Global().OpenBattleFieldPartyMode ? 4 : 0); }
    /// With this letter in every byte.
    void Fill(G_WORLD_INFO& world, char letter) const {
        const std::vector<uint8_t> bytes(Size(), letter);
        wire::WireReader read(bytes);
        read(world);
    }
    std::string Live() const {
        std::string bytes;
        wire::WireWriter write(bytes);
        write(Global().mG_WORLD_INFO);
        return bytes;
    }
    /// A change after which every byte of the record is another.
    void Change(int32_t kind, int32_t bracket = Bracket, int32_t tribe = Tribe, int32_t channel = Channel,
                int32_t step = Step) {
        Fill(Global().mG_WORLD_INFO, 'a');
        const std::string message = testworld::Message(
            WorldIs, kind, bracket, 0, wire::Put{std::string(Size(), 'b'), Size()}, tribe, channel, step);
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        EXPECT_FALSE(Network().mNetworkErrorState) << kind;
    }
};

TEST_F(WorldStateTest, EachKindChangesOnlyItsOwnPart) {
    for (const bool parties : {false, true}) {
        Global().OpenBattleFieldPartyMode = parties;
        for (int32_t kind = -1, row = 0; kind <= 105; ++kind) {
            row += kind > Kinds[row].last;
            std::string expected(Size(), 'a');
            for (const auto [at, width] : Kinds[row].changes)
                for (int i = at; i < std::min(at + width, Size()); ++i)
                    expected[i] = 'b';
            Change(kind);
            const std::string live = Live();
            const auto differs = std::ranges::mismatch(live, expected).in1;
            EXPECT_EQ(live.size(), expected.size());
            EXPECT_EQ(differs - live.begin(), Size()) << "kind " << kind;
        }
    }
}

TEST_F(WorldStateTest, PlacesOutsideTheTablesChangeNothing) {
    const std::string before(Size(), 'a');
    for (const int32_t bracket : {-1, 14}) {
        Change(5, bracket);
        EXPECT_EQ(Live(), before) << bracket;
    }
    for (const auto& [tribe, channel, step] :
         {std::array{-1, 0, 0}, {4, 0, 0}, {0, -1, 0}, {0, 5, 0}, {0, 0, -1}, {0, 0, 4}})
        for (const int32_t kind : {18, 47, 90}) {
            Change(kind, 0, tribe, channel, step);
            EXPECT_EQ(Live(), before) << kind;
        }
}

} // namespace
