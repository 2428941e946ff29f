/*
 * Maps item numbers to equipment slots, and reads or clears what a character wears and carries.
 * The item's type picks the slot: plain types go through a fixed table, while earrings and
 * decorations are placed by comparing their step with what is already worn. Slot numbers run over
 * two arrays, mEquipInfo below SlotCount and mEquipInfo_2 from there on, shifted by SlotAddCount.
 * Lookups use the current avatar's record unless the caller hands one over, and ForceToEmptyItem
 * is the one function here that writes to it.
 */
#include "rules/EquipmentSlots.h"

#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"

#include <algorithm>

using namespace engine;
using Slots = S15_GAME_DEF;

namespace {

struct SlotOfTypes {
    int32_t first, last; // types
    int32_t slot;
};
// Both ends of a range count, so types 13 to 21 share the weapon slot. Types 52, 54, 56 and 58
// have no row, because GetItemEquipmentSlotIndex finds their place by what is worn.
constexpr SlotOfTypes SlotsByType[] = {
    {6, 6, Slots::EQUIP_SLOT_10_DECO_1},
    {7, 7, Slots::EQUIP_SLOT_03_NECKLACE},
    {8, 8, Slots::EQUIP_SLOT_01_CLOAK},
    {9, 9, Slots::EQUIP_SLOT_02_CLOTH},
    {10, 10, Slots::EQUIP_SLOT_04_GLOVES},
    {11, 11, Slots::EQUIP_SLOT_08_RING},
    {12, 12, Slots::EQUIP_SLOT_06_SHOES},
    {13, 21, Slots::EQUIP_SLOT_05_WEAPON},
    {22, 22, Slots::EQUIP_SLOT_00_PET},
    {27, 27, Slots::EQUIP_SLOT_07_SOUL_ANIMAL},
    {28, 28, Slots::EQUIP_SLOT_11_DECO_2},
    {29, 29, Slots::EQUIP_SLOT_09_COSTUME},
    {43, 43, Slots::EQUIP_SLOT_13_MASK},
    {47, 47, Slots::EQUIP_SLOT_14_EVENT_COSTUME},
    {49, 49, Slots::EQUIP_SLOT_14_EVENT_COSTUME},
    {50, 50, Slots::EQUIP_SLOT_15_BRACELET},
    {53, 53, Slots::EQUIP_SLOT_20_GODTHING},
    {55, 55, Slots::EQUIP_SLOT_21_BELT},
    {57, 57, Slots::EQUIP_SLOT_22_TECHNICAL_NOTATION},
    {59, 59, Slots::EQUIP_SLOT_18_UNDEFINE_01},
    {60, 60, Slots::EQUIP_SLOT_19_WEAPON_COSTUME},
};

/// The place of a worn item of the same step, else an empty one, else the first.
int32_t PlaceFor(int32_t itemIndex, std::span<const ITEM_FACTOR> worn) {
    const ItemLookup& data = ItemTable();
    const int32_t step = data.GET_STEP_WITH_ITEM_DATA(itemIndex);
    const auto sameStep = [&](const ITEM_FACTOR& item) { return data.GET_STEP_WITH_ITEM_DATA(item.mIndex) == step; };
    // The same step is sought first, so an item replaces its like even while another place is
    // free. For an item of step 3, worn steps 5 and 3 give place 1, step 5 and an empty place give
    // 1, and steps 5 and 4 give 0.
    auto place = std::ranges::find_if(worn, sameStep);
    if (place == worn.end())
        place = std::ranges::find_if(worn, [](const ITEM_FACTOR& item) { return item.mIndex < 1; });
    return place == worn.end() ? 0 : int32_t(place - worn.begin());
}

/// Where the item is worn whose decorations begin at this slot; -1 for no such slot.
int32_t HolderOf(int32_t firstDecoration) {
    switch (firstDecoration) {
    case Slots::EQUIP_SLOT_23_GODTHING_DECO_01:
        return Slots::EQUIP_SLOT_20_GODTHING;
    case Slots::EQUIP_SLOT_28_BELT_DECO_01:
        return Slots::EQUIP_SLOT_21_BELT;
    case Slots::EQUIP_SLOT_33_TECHNIQUE_PARTS_01:
        return Slots::EQUIP_SLOT_22_TECHNICAL_NOTATION;
    }
    return -1;
}

} // namespace

int32_t UtilitySetting::GetItemEquipmentSlotIndex(int32_t itemIndex) {
    const int32_t type = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
    switch (type) {
    case 52:
        return GetEarring2SlotIndex(itemIndex);
    case 54:
        return GetEquip2SlotIndex(itemIndex, Slots::EQUIP_SLOT_23_GODTHING_DECO_01, 7);
    case 56:
        return GetEquip2SlotIndex(itemIndex, Slots::EQUIP_SLOT_28_BELT_DECO_01, 12);
    case 58:
        return GetEquip2SlotIndex(itemIndex, Slots::EQUIP_SLOT_33_TECHNIQUE_PARTS_01, 17);
    }
    for (const SlotOfTypes& types : SlotsByType)
        if (type >= types.first && type <= types.last)
            return types.slot;
    return -1;
}

int32_t UtilitySetting::GetEarring2SlotIndex(int32_t itemIndex) {
    return Slots::EQUIP_SLOT_16_EARRING_01 + PlaceFor(itemIndex, {GET_CURRENT_AVATAR().mEquipInfo_2.begin(), 2});
}

int32_t UtilitySetting::GetEquip2SlotIndex(int32_t itemIndex, int32_t equipSlotDefalutIndex, int32_t startIndex) {
    const int32_t holder = HolderOf(equipSlotDefalutIndex);
    if (holder < 0)
        return equipSlotDefalutIndex;
    const Array<ITEM_FACTOR>& worn = GET_CURRENT_AVATAR().mEquipInfo_2;
    // The worn holder decides how many places are open; its slot number is shifted to an index of
    // mEquipInfo_2 first.
    const int32_t open = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(worn[holder - Slots::SlotAddCount].mIndex);
    // The groups start at 7, 12 and 17, so the cap of 5 keeps the search out of the next group,
    // and the floor of 0 keeps a negative count from turning into a huge size_t. Start 7 with 3
    // open looks at places 7 to 9.
    const std::span<const ITEM_FACTOR> places(&worn[startIndex], size_t(std::clamp(open, 0, 5)));
    return equipSlotDefalutIndex + PlaceFor(itemIndex, places);
}

int32_t UtilitySetting::GetWeaponCostumeSocket(int32_t itemIndex) {
    const ItemLookup& items = ItemTable();
    const Array<int32_t> sockets = GetEquipItemFactor(Slots::EQUIP_SLOT_19_WEAPON_COSTUME).mSocketInfo;
    // The configured count may be negative or larger than the array; clamped, it can't move the
    // end outside.
    const auto end = sockets.begin() + std::clamp(Contents().WeaponCostumeSoketCount, 0, sockets.Length());
    const int32_t step = items.GET_STEP_WITH_ITEM_DATA(itemIndex);
    // With steps 5, empty and 7 in three usable sockets, a costume of step 7 gets socket 2 and one
    // of step 6 gets socket 1. If just the first socket is usable, step 6 gets -1.
    auto found = std::find_if(sockets.begin(), end, [&](int32_t costume) {
        return costume > 0 && items.GET_STEP_WITH_ITEM_DATA(costume) == step;
    });
    if (found == end)
        found = std::find_if(sockets.begin(), end, [](int32_t costume) { return costume < 1; });
    return found == end ? -1 : int32_t(found - sockets.begin());
}

int32_t UtilitySetting::GetInnerEquipmentSlotIndex(int32_t equipInfo_2_Index) {
    // Decorations begin at index 7, the first start that GetItemEquipmentSlotIndex passes on.
    // Other indices are logged and give 0, not the -1 that other lookups here use.
    if (equipInfo_2_Index >= 7 && equipInfo_2_Index < Slots::Slot2Count)
        return equipInfo_2_Index + Slots::SlotAddCount;
    Debug::LogFormat("이 아이템은 내장용 아이템 왜에는 이 함수를 사용하지 말아주세요:{0}", equipInfo_2_Index);
    return 0;
}

ITEM_FACTOR UtilitySetting::GetEquipItemFactor(const G_AVATAR_INFO& avata, int32_t equipSlotIndex) {
    // The index is not checked here, so a caller must sort out the -1 of GetItemEquipmentSlotIndex
    // before passing it on.
    return equipSlotIndex < Slots::SlotCount ? avata.mEquipInfo[equipSlotIndex]
                                             : avata.mEquipInfo_2[equipSlotIndex - Slots::SlotAddCount];
}

ITEM_FACTOR UtilitySetting::GetEquipItemFactor(int32_t equipSlotIndex) {
    return GetEquipItemFactor(GET_CURRENT_AVATAR(), equipSlotIndex);
}

bool UtilitySetting::IsContainInventoryInfo(int32_t itemIndex, int32_t invenIndex) {
    // Because 0 means the whole inventory, the first slot can't be asked about alone.
    if (invenIndex == 0)
        return Check_HaveItemInInventory(itemIndex);
    return GET_CURRENT_AVATAR().mInventoryInfo[invenIndex].mIndex == itemIndex;
}

int32_t UtilitySetting::GetOccupiedInventorySize() {
    const auto& slots = GET_CURRENT_AVATAR().mInventoryInfo;
    return int32_t(std::ranges::count_if(slots, [](const ITEM_FACTOR& item) { return item.mIndex > 0; }));
}

void UtilitySetting::ForceToEmptyItem(int32_t itemInfoSlotIndex) {
    // Edits the global record in place and sends nothing to the server from here. An mIndex of 0
    // is what makes GetOccupiedInventorySize stop counting the slot.
    ITEM_FACTOR& item = Global().mG_AVATAR_INFO[CURR_AVATAR_INDEX].mInventoryInfo[itemInfoSlotIndex];
    item.mIndex = item.mDuplication = item.mImprove = item.mMelt = 0;
    item.mImproveSafeNum = item.mImproveSafeDate = item.mExperience = 0;
}

bool UtilitySetting::IsWristType(int32_t typeNum) {
    return typeNum >= 49 && typeNum <= 51;
}
