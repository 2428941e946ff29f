/*
 * Asks before things from the bag are used up, and does the deed after a question only if the same
 * things still lie in their slots. PiecesIn keeps slot and item as they are at the time of asking,
 * Ask hands them to AskFirst, and Go compares them with the bag once the answer is there. UseUpFor
 * puts a question about the new thing before the one about what is lost.
 */
#include "ui/framework/UseUp.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "records/CopyOf.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemWorth.h"
#include "rules/LevelTexts.h"
#include "rules/Refusals.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/popups/AskFirst.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

struct Piece {
    SELECT_ITEM_DATA place;
    ITEM_FACTOR item;
};

std::vector<Piece> PiecesIn(const std::vector<int32_t>& slots) {
    std::vector<Piece> pieces;
    for (const int32_t slot : slots)
        pieces.push_back({{slot, false}, CopyOf(GET_SELECT_ITEM_FACTOR(slot, false))});
    return pieces;
}

/// Much may have come into the bag since the question.
void Go(const std::vector<Piece>& pieces, const Callback& deed) {
    // All or nothing: if one piece has left its slot, the deed is not done for the others either.
    if (std::ranges::all_of(pieces, [](const Piece& piece) { return IsStillThere(piece.place, piece.item); }))
        deed();
    else
        Refuse(990800_text);
}

void Ask(const std::string& title, const std::string& question, const std::vector<Piece>& pieces,
         const Callback& deed) {
    // Captures copies, since the answer may come after the caller's list is gone.
    AskFirst(title, question, [pieces, deed] { Go(pieces, deed); });
}

/// With texts for the title and the question, which gets the names.
void UseUp(const std::vector<int32_t>& slots, const Callback& deed, int32_t title, int32_t question,
           const std::vector<int32_t>& unseen = {}) {
    std::vector<Piece> pieces = PiecesIn(slots);
    // What would not be missed is dropped from the question, unless its slot is unseen: of two
    // plain things in slots 3 and 7, with 7 unseen, the one in 7 is still asked about.
    std::erase_if(pieces, [&](const Piece& piece) {
        return !WouldBeMissed(piece.item) && std::ranges::count(unseen, piece.place.itemSlotIndex) == 0;
    });
    if (pieces.empty())
        return deed();
    std::string names;
    for (const Piece& piece : pieces)
        names += (names.empty() ? "" : "\n") + NameWithAllInIt(piece.item);
    Ask(VDStringTable::Get(title), VDStringTable::Get(question, names), pieces, deed);
}

/// Why he may want to wait with it, as a question; empty for most things.
std::string Regret(int32_t made, const std::vector<Piece>& pieces) {
    const std::string later = WhyNotYet(made);
    // Names the first piece that could go further, not each of them; the reason about the new
    // thing follows on a line of its own.
    for (const Piece& piece : pieces)
        if (const std::string first = WhyEnhanceFirst(piece.item, made); !first.empty())
            return later.empty() ? VDStringTable::Get(990851, first) : first + "\n" + later;
    return later;
}

} // namespace

void UseUp(const std::vector<int32_t>& slots, const Callback& deed) {
    UseUp(slots, deed, 990850_text, 990851_text);
}

void UseUpFor(int32_t made, const std::vector<int32_t>& slots, const Callback& deed,
              const std::vector<int32_t>& unseen) {
    // UseUp reads the slots again when this runs, so the second question compares with the bag as
    // it was after the first answer.
    const Callback use = [slots, deed, unseen, isGear = Check_IsEquipmentItem(made)] {
        UseUp(slots, deed, isGear ? 993500_text : 990850_text, isGear ? 993501_text : 990851_text, unseen);
    };
    const std::vector<Piece> pieces = PiecesIn(slots);
    Ask(ItemTable().GET_NAME_WITH_ITEM_DATA(made), Regret(made, pieces), pieces, use);
}

std::string WhyNotYet(int32_t item) {
    const ItemLookup& items = ItemTable();
    return IsLevelTooLow(item) ? VDStringTable::Get(990853, items.GET_NAME_WITH_ITEM_DATA(item),
                                                    GetLevelText(items.GET_LEVEL_WITH_ITEM_DATA(item)))
                               : "";
}

std::string WhyEnhanceFirst(const ITEM_FACTOR& piece, int32_t becomes) {
    ITEM_FACTOR then = CopyOf(piece);
    then.mIndex = becomes;
    const int32_t most = ITEM_EXTENSIONS::Get_MaxImprove(piece), mostThen = ITEM_EXTENSIONS::Get_MaxImprove(then);
    // A piece at 7 that may reach 10 and turns into one that stops at 5 gives a text; at 10 it has
    // nothing left to lose by waiting, and one worn in another way is no match to compare.
    const bool goesOn = CanImprove(piece) && HowWorn(piece.mIndex) == HowWorn(becomes) && piece.mImprove < most;
    return goesOn && mostThen < most
               ? VDStringTable::Get(993502, ITEM_EXTENSIONS::GetName(piece), most * EHANCE_MULTIPLE_VALUE,
                                    ITEM_EXTENSIONS::GetName(then), mostThen * EHANCE_MULTIPLE_VALUE)
               : "";
}
