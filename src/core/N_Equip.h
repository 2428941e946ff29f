#pragma once

#include <cstdint>

/// The groups in which the inventory shows equipment.
enum class INVEN_TYPE : int32_t { WEAPON, ARMOR, JEWELRY, ETC, PROTECTOR };

/// Equipment slots: the server knows the bracelet's slot, 15, under another number. Requests carry the
/// server's numbers, and handlers turn what they receive into the client's.
namespace N_Equip::Utility {

int32_t ConvertToEquipIndexForServer(int32_t slot);
int32_t ConvertToEquipIndexForClient(int32_t slot);
INVEN_TYPE GetInvenType_SlotIndex(int32_t slot);

} // namespace N_Equip::Utility
