/*
 * Looks for a reason against the purchase and hands it to AskFirst, together with the item's name
 * and the deed. Regret returns the first reason that fits, so the order of its checks decides what
 * the player reads.
 */
#include "ui/framework/PayGold.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemUse.h"
#include "rules/LevelTexts.h"
#include "rules/Skills.h"
#include "rules/Wearing.h"
#include "ui/framework/popups/AskFirst.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

/// Why the player may regret it, as a question; empty for most things.
std::string Regret(int32_t item) {
    // An item of another tribe that also needs a higher level asks about the tribe alone.
    if (IsOfAnotherTribe(item))
        return VDStringTable::Get(993681);
    if (IsLevelTooLow(item))
        return VDStringTable::Get(993524, GetLevelText(ItemTable().GET_LEVEL_WITH_ITEM_DATA(item)));
    if (HasDrunkEnough(item))
        return VDStringTable::Get(993527);
    if (IsCurrSelectItemSkillBook(item) && HasSkill(ItemTable().GET_SKILLNUMBER_WITH_ITEM_DATA(item)))
        return VDStringTable::Get(993528);
    const bool isHidden = HowWorn(item) == WornAs::Cap && AVATAR_EXTENSIONS::CheckVagabond(GET_CURRENT_AVATAR());
    return isHidden ? VDStringTable::Get(993525) : "";
}

} // namespace

void PayGold(int32_t item, const Callback& deed) {
    // The deed is not run here: AskFirst receives it even when there is nothing to regret.
    AskFirst(ItemTable().GET_NAME_WITH_ITEM_DATA(item), Regret(item), deed);
}
