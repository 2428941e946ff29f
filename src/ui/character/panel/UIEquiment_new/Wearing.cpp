// Putting on and taking off what is chosen.

#include "rules/Wearing.h"
#include "actors/player/OwnCharacter.h"
#include "core/N_Equip.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/InventorySearch.h"
#include "rules/Refusals.h"
#include "rules/SinItems.h"
#include "ui/character/panel/UIEquiment_new.h"

using namespace engine;
using namespace UtilitySetting;
using Def = S15_GAME_DEF;

namespace {

constexpr int32_t Addons = 5; // of each main protector piece, the slots 20 to 22

bool IsMain(int32_t slot) {
    return slot >= Def::EQUIP_SLOT_20_GODTHING && slot <= Def::EQUIP_SLOT_22_TECHNICAL_NOTATION;
}

/// Whether any add-on of a main piece is worn, from this one on.
bool HasAddons(int32_t main, int32_t from) {
    // The add-ons of the main pieces lie in consecutive runs of five. For the second main piece
    // this gives (1 * 5), a run that starts five slots after the first add-on slot.
    const int32_t first = Def::EQUIP_SLOT_23_GODTHING_DECO_01 + (main - Def::EQUIP_SLOT_20_GODTHING) * Addons;
    // A start below 0 is raised to 0, so the scan can't stray into the run before. A start of 5 or
    // more skips the loop and gives false.
    for (int32_t addon = std::max(from, 0); addon < Addons; ++addon)
        if (GetEquipItemFactor(first + addon).mIndex > 0)
            return true;
    return false;
}

/// Whether this piece can take the place of the main one that is worn: no add-on may be left without a place.
bool CheckChangeAddonEquipItem(int32_t item) {
    const int32_t slot = GetItemEquipmentSlotIndex(item);
    const int32_t worn = IsMain(slot) ? GetEquipItemFactor(slot).mIndex : 0;
    const int32_t opened = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(worn);
    const int32_t opens = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(item);
    // Only add-ons beyond what the new piece opens matter. If the worn one opens 4 and the new one
    // 2, add-ons 2, 3 and 4, counted from 0, must be empty. For a slot that isn't a main one, worn
    // is 0 and the check passes at once.
    return worn <= 0 || opened <= 0 || opens >= opened || !HasAddons(slot, opens);
}

bool CheckUnequipAddonItem(int32_t slot) {
    return !IsMain(slot) || !HasAddons(slot, 0);
}

// Only counted things can lack room here; for others the bag isn't searched.
bool LacksRoomFor(int32_t item) {
    return isDuplication(item) && Get_InventoryEmptySlotIndex(item, 1) < 0;
}

} // namespace

/// The first add-on needs a main piece that takes any.
bool UIEquiment_new::CheckAddonItem() const {
    // Place 5 has remainder 0, so it is the first add-on of main piece 5 / 5 = 1, the second one.
    // Place 7 has remainder 2 and passes without a look at the main piece, as does any slot before
    // the add-ons, where place is negative.
    const int32_t place = currSelectItemEquipInfoSlotIndex - Def::EQUIP_SLOT_23_GODTHING_DECO_01;
    if (place < 0 || place % Addons != 0)
        return true;
    const int32_t main = GetEquipItemFactor(Def::EQUIP_SLOT_20_GODTHING + place / Addons).mIndex;
    return ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(main) > 0;
}

/// What is worn in its place goes into the bag; things that are counted need a slot there.
bool UIEquiment_new::HasRoomForPresent(int32_t item) const {
    const int32_t present = GET_SELECT_ITEM_FACTOR(currSelectItemEquipInfoSlotIndex, true).mIndex;
    // Room is looked for only when a counted item would replace a different one.
    return !isDuplication(item) || present == 0 || present == item || !LacksRoomFor(present);
}

// The first reason that holds decides the message, so the order of the checks matters. 0 means
// that nothing speaks against it, and the caller tests for just that.
int32_t UIEquiment_new::ReasonNotToWear(int32_t item) const {
    if (!CheckAddonItem())
        return 12379_text;
    if (!CheckChangeAddonEquipItem(item))
        return 12448_text;
    if (!HasRoomForPresent(item))
        return 100541_text;
    if (IsOfAnotherTribe(item))
        return 100390_text;
    return IsLevelTooLow(item) ? 100389_text : 0;
}

void UIEquiment_new::possibleToEquipItemAction() {
    const int32_t item = GET_SELECT_ITEM_FACTOR(currSelectItemInvenSlotIndex, false).mIndex;
    if (IsGone() || item == 0)
        return;
    if (const int32_t reason = ReasonNotToWear(item))
        return Refuse(reason);
    // A weapon costume goes into a socket of its own slot, not into the selected slot, so it
    // leaves here once the common checks have passed.
    if (IsWeaponCostumeEquipment(item))
        return FitWeaponCostume(item);
    // Both slots are copied into the lambda, the target already converted to the server's
    // numbering. A later change of the selection can't alter the request.
    OnceAtRest(100391_text, [from = currSelectItemInvenSlotIndex,
                             to = N_Equip::Utility::ConvertToEquipIndexForServer(currSelectItemEquipInfoSlotIndex)] {
        return Network().T_INVENTORY_TO_EQUIP(from, to);
    });
}

void UIEquiment_new::FitWeaponCostume(int32_t costume) {
    constexpr int32_t slot = Def::EQUIP_SLOT_19_WEAPON_COSTUME;
    const int32_t socket = GetWeaponCostumeSocket(costume);
    // This must come before the socket is used as an index into mSocketInfo below.
    if (socket < 0)
        return Refuse(12571_text);
    const int32_t present = GetEquipItemFactor(slot).mSocketInfo[socket];
    // The same costume is already in that socket, so neither a request nor a message is needed.
    if (present == costume)
        return;
    if (present > 0 && LacksRoomFor(present))
        return Refuse(100541_text);
    OnceAtRest(100391_text, [=, from = currSelectItemInvenSlotIndex] {
        return Network().T_SOCKET_INVEN_TO_EQUIP(slot, -1, from, socket);
    });
}

void UIEquiment_new::OnClickEquipSubWeapon() {
    const int32_t item = GET_SELECT_ITEM_FACTOR(currSelectItemInvenSlotIndex, false).mIndex;
    if (IsGone() || item == 0)
        return;
    if (IsLevelTooLow(item))
        return Refuse(100389_text);
    // The target is fixed, so the selected equipment slot plays no part.
    Network().T_INVENTORY_TO_EQUIP(currSelectItemInvenSlotIndex, Def::EQUIP_SLOT_12_SUB_WEAPON);
}

void UIEquiment_new::OnClickUnEqupmentItem() {
    const bool isSocket = currSelectSocketIndex >= 0;
    const int32_t slot = currSelectItemEquipInfoSlotIndex, room = GetEmptyInventoryIndex();
    // These slots can't be emptied, only filled with something else. A selected socket gets past
    // this, since then only its content is taken out and the piece stays on.
    if (!isSocket &&
        (slot == Def::EQUIP_SLOT_02_CLOTH || (slot >= Def::EQUIP_SLOT_04_GLOVES && slot <= Def::EQUIP_SLOT_06_SHOES)))
        return Refuse(100540_text);
    // Both ways below need a free slot in the bag, though only the request for a whole piece names
    // it.
    if (room < 0)
        return Refuse(100541_text);
    if (isSocket)
        OnceAtRest(100391_text, [from = currSelectEquipSlotIndex, socket = currSelectSocketIndex] {
            return Network().T_SOCKET_EQUIP_TO_INVEN(from, -1, socket);
        });
    else if (!CheckUnequipAddonItem(slot))
        Refuse(12448_text);
    else if (slot >= 0)
        OnceAtRest(100391_text, [=] {
            return Network().T_EQUIP_TO_INVENTORY(N_Equip::Utility::ConvertToEquipIndexForServer(slot), room);
        });
}

void UIEquiment_new::OnClickActiveWeaponCostume() {
    const int32_t costume = SocketCostume();
    // The last argument is false when this costume is the one in mWeaponCostumeState and true
    // otherwise, so one button serves both ways.
    if (costume >= 1)
        Network().T_WEAPON_COSTUME_SOCKET_ACTIVE(currSelectEquipSlotIndex, currSelectSocketIndex,
                                                 costume != GET_CURRENT_AVATAR().mWeaponCostumeState);
}
