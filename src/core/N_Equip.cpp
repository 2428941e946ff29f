/*
 * Translates the bracelet's slot between the client's and the server's numbers and sorts slots
 * into inventory groups. Other slot numbers pass through the conversions unchanged.
 */
#include "core/N_Equip.h"

namespace {

constexpr int32_t ClientBracelet = 15, ServerBracelet = 38;

constexpr auto Weapon = INVEN_TYPE::WEAPON, Armor = INVEN_TYPE::ARMOR, Jewelry = INVEN_TYPE::JEWELRY;
// Indexed by the client's slot, 0 to 19, so the order must not change.
constexpr INVEN_TYPE Groups[] = {Jewelry, Armor,   Armor,   Jewelry, Armor,   Weapon, Armor,
                                 Jewelry, Jewelry, Jewelry, Jewelry, Jewelry, Weapon, Jewelry,
                                 Jewelry, Jewelry, Jewelry, Jewelry, Jewelry, Jewelry};

} // namespace

int32_t N_Equip::Utility::ConvertToEquipIndexForServer(int32_t slot) {
    return slot == ClientBracelet ? ServerBracelet : slot;
}

int32_t N_Equip::Utility::ConvertToEquipIndexForClient(int32_t slot) {
    return slot == ServerBracelet ? ClientBracelet : slot;
}

INVEN_TYPE N_Equip::Utility::GetInvenType_SlotIndex(int32_t slot) {
    // The server's 38 ends here as ETC; convert it to 15 first to get JEWELRY.
    if (slot < 0 || slot > 37)
        return INVEN_TYPE::ETC;
    return slot < 20 ? Groups[slot] : INVEN_TYPE::PROTECTOR;
}
