/*
 * Trades a complete set of letters from the bag for a reward, and hands out a cap once. Both give
 * the reward through the bag and return a Result as a number.
 */
#include "testworld/zone/Letters.h"

#include "data/S15_GAME_DEF.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum Result : int32_t { Done, Refused, NoRoom };

struct Word {
    std::vector<int32_t> letters;
    int32_t reward;
};
// The first letter selects the word, so no two words may begin alike. Letters may repeat: the
// second word has 3003 twice.
const Word Words[] = {{{3001, 3002, 3004, 3005, 3006, 3007, 3009}, 2079},
                      {{3008, 3010, 3004, 3011, 3003, 3012, 3009, 3002, 3003}, 2047}};

bool HasAll(const Zone& zone, const Word& word) {
    return std::ranges::all_of(word.letters, [&](int32_t letter) {
        // Asks for as many as the word has of that letter, so two of 3003.
        return AmountIn(zone, SlotOf(zone, letter)) >= std::ranges::count(word.letters, letter);
    });
}

Result Reward(Zone& zone, int32_t item) {
    return PutIntoBag(zone, Item(item), FromBox) ? Done : NoRoom;
}

} // namespace

std::optional<int32_t> ExchangeWord(Zone& zone, int32_t item) {
    const auto begins = [&](const Word& word) { return word.letters[0] == item; };
    const auto word = std::ranges::find_if(Words, begins);
    if (word == std::end(Words))
        return {};
    if (!HasAll(zone, *word))
        return Refused;
    const Result result = Reward(zone, word->reward);
    // Letters go only after the reward has found room; otherwise the player would lose them for
    // nothing. Each occurrence takes one.
    for (size_t letter = 0; result == Done && letter < word->letters.size(); ++letter)
        Take(zone, word->letters[letter]);
    return result;
}

int32_t GiveCap(Zone& zone) {
    constexpr int32_t cap = 4001;
    const bool has =
        SlotOf(zone, cap) != -1 || zone.character.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_10_DECO_1].mIndex == cap;
    return has ? Refused : Reward(zone, cap);
}

} // namespace testworld
