/*
 * Carries enhancement, melt, mark and jewels over when equipment changes into something else or is
 * used up for it. Become alters an item in place, while PassOn and MadeOf merge others into a new
 * one; all of them place jewels through PassJewels.
 */
#include "testworld/zone/Making.h"

#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/Wearing.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Jewels.h"
#include "testworld/zone/Zone.h"

using namespace UtilitySetting;

namespace testworld {
namespace {

constexpr int32_t Sockets = 4, Mark = 4; // the mark of transcendence lies behind the jewels

void PassJewel(Zone& zone, int32_t jewel, ITEM_FACTOR& to) {
    if (const int32_t socket = FreeSocketFor(to, jewel); socket != -1)
        to.mSocketInfo[socket] = jewel;
    else
        Give(zone, Item(jewel)); // he reads of it
}

void PassJewels(Zone& zone, const ITEM_FACTOR& from, ITEM_FACTOR& to) {
    for (int32_t socket = 0; socket < Sockets; ++socket)
        if (from.mSocketInfo[socket] != 0)
            PassJewel(zone, from.mSocketInfo[socket], to);
}

} // namespace

void ForgetAttempts(ITEM_FACTOR& item) {
    if (item.mImprove < ITEM_EXTENSIONS::Get_SuperImproveStartValue(item))
        item.mImproveSafeNum = 0;
}

void Become(Zone& zone, ITEM_FACTOR& item, int32_t other) {
    // The old jewels and melt are needed after the item has been overwritten.
    const ITEM_FACTOR before = CopyOf(item);
    item.mIndex = other;
    item.mMelt = Get_MeltLimit(other, before.mMelt);
    // Only after the new index is set, since the threshold is asked of the item itself.
    ForgetAttempts(item);
    if (!Check_IsEquipmentItem(other)) // others keep something else there
        return;
    // Clears the four jewel sockets and leaves the mark at index 4. Each jewel must then find a
    // socket that suits the new item.
    std::fill_n(item.mSocketInfo.begin(), Sockets, 0);
    PassJewels(zone, before, item);
}

void PassOn(Zone& zone, const ITEM_FACTOR& from, ITEM_FACTOR& to) {
    if (!Check_IsEquipmentItem(to.mIndex) || HowWorn(from.mIndex) != HowWorn(to.mIndex))
        return;
    // The higher value wins, they don't add up: 3 and 7 give 7. The source stays unchanged, so the
    // caller must use it up, or its jewels would exist twice.
    to.mImprove = std::max(to.mImprove, from.mImprove);
    to.mMelt = std::max(to.mMelt, Get_MeltLimit(to.mIndex, from.mMelt));
    to.mSocketInfo[Mark] = std::max(to.mSocketInfo[Mark], from.mSocketInfo[Mark]);
    PassJewels(zone, from, to);
}

ITEM_FACTOR MadeOf(Zone& zone, const std::vector<ITEM_FACTOR>& things, ITEM_FACTOR made) {
    for (const ITEM_FACTOR& thing : things)
        PassOn(zone, thing, made);
    return made;
}

} // namespace testworld
