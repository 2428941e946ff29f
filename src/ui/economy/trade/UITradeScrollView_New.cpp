/*
 * Chooses which group of the bag the trade shows and what may appear in it.
 * SetCurrSelectItemTypeSort turns a slot number into a group, and Admits lets a thing in if it is
 * not locked and belongs there.
 */
#include "ui/economy/trade/UITradeScrollView_New.h"

#include "core/N_Equip.h"
#include "data/Items.h"
#include "engine/scene/Description.h"

DESCRIBE(UITradeScrollView_New, BagInGroups, SetCurrSelectItemTypeSort);

using Group = BagInGroups::INVEN_TYPE;

UITradeScrollView_New::UITradeScrollView_New() : BagInGroups(E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT, true) {}

void UITradeScrollView_New::SetCurrSelectItemTypeSort(int32_t currSlotIndex) {
    constexpr int32_t allElse = 15, addOn = 26, last = 37;
    // 26 lies between 16 and 37, so it has to be tested before that range. Numbers below 15, such
    // as 5, 2 and 8, and those above 37 are looked up in N_Equip.
    if (currSlotIndex == addOn)
        ShowGroup(Group::JEWELRY);
    else if (currSlotIndex > allElse && currSlotIndex <= last)
        ShowGroup(Group::PROTECTOR);
    else
        ShowGroup(currSlotIndex == allElse ? Group::ETC
                                           : Group(N_Equip::Utility::GetInvenType_SlotIndex(currSlotIndex)));
}

bool UITradeScrollView_New::Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const {
    using enum INVEN_TYPE;
    static constexpr Range kinds[] = {{2, 5, ETC},     {23, 26, ETC},     {30, 39, ETC},
                                      {46, 46, ETC},   {48, 48, ETC},     {62, 62, ETC},
                                      {40, 42, ARMOR}, {45, 45, JEWELRY}, {52, 60, PROTECTOR}};
    return ItemTable().GET_ITEM_CHECK_LOCK(item) == 0 && Belongs(item.mIndex, group, kinds);
}
