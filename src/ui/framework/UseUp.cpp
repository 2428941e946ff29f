#include "ui/framework/UseUp.h"

#include "core/VDStringTable.h"
#include "records/CopyOf.h"
#include "rules/InventorySearch.h"
#include "rules/ItemWorth.h"
#include "rules/Refusals.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIController.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

struct Piece {
    SELECT_ITEM_DATA place;
    ITEM_FACTOR item;
};

/// Much may have come into the bag since the question.
void Go(const std::vector<Piece>& pieces, const Callback& deed) {
    UIController::ClosePopup();
    if (std::ranges::all_of(pieces, [](const Piece& piece) { return IsStillThere(piece.place, piece.item); }))
        deed();
    else
        Refuse(990800_text);
}

} // namespace

void UseUp(const std::vector<int32_t>& slots, const Callback& deed) {
    std::vector<Piece> pieces;
    std::string names;
    for (const int32_t slot : slots)
        if (const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(slot, false); WouldBeMissed(item)) {
            pieces.push_back({{slot, false}, CopyOf(item)});
            names += (names.empty() ? "" : "\n") + NameWithAllInIt(item);
        }
    const Ref<UIController> screens = UIController::Instance();
    if (pieces.empty() || !screens)
        return deed();
    screens->SetActive_ConfirmPopup(
        VDStringTable::Get(990850), VDStringTable::Get(990851, names), "", [pieces, deed] { Go(pieces, deed); },
        &UIController::ClosePopup);
}
