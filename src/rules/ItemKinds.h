#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

enum class E_ITEM_TYPE : int32_t;
struct CONTENTS_DATA;

/// Kinds of items, how their levels are shown, sockets for jewels.
namespace UtilitySetting {

bool IsKind(int32_t itemIndex, E_ITEM_TYPE kind);
bool Check_IsEquipmentItem(int32_t itemIndex); // by how it is worn
bool CHECK_IS_EQUIP_ITEM(int32_t itemIndex);   // by its type, costumes and earrings too
bool CHECK_IS_DECO1_ITEM(int32_t itemIndex);
bool Check_EventCostume(int32_t costumeItemIndex);
bool IsWristTypeWithItemIndex(int32_t itemIndex);
bool IsAllProtectorEquipment(int32_t itemIndex);
bool IsProtectorMainEquipment(int32_t itemIndex);  // which hold
bool IsProtectorAddonEquipment(int32_t itemIndex); // these
bool Check_Jewel(int32_t itemIndex);
bool Check_JewelType(int32_t itemType2);
bool Check_MeltStoneType(int32_t itemID);
bool Check_EnhanceStoneType(int32_t stonIndex, int32_t stoneType); // 0 to 3
bool EnableCompose(int32_t itemIndex);
bool Check_IsPosition(int32_t type); // a kind of potion
bool HaveEffectMask(int32_t mMaskIndex);
bool IsBulletBox(int32_t index);

int32_t GET_WEAPON_TYPE(int32_t itemIndex);     // 1 to 3
int32_t WeaponKind(int32_t itemIndex);          // as characters keep it in mWeapon; 0 for what is no weapon
int32_t GET_EQUIPMENT_TRIBE(int32_t itemIndex); // 1 for everybody, else the tribe plus 1
std::string GET_ITEM_REQUIRE_LEVEL(int32_t itemIndex);
std::string Get_AbiltyName(int32_t index);

bool CHECK_CAN_JEWEL_INSTALL(int32_t itemIndex, bool enabledAnimal);
bool CHECK_CAN_JEWEL_INSTALL_BY_ITEM_INDEX(int32_t itemindex);
/// What a piece of equipment takes: as its scales the number of sockets, as its options their types of jewels.
const CONTENTS_DATA& JewelSockets(int32_t itemIndex);
/// The type of jewel that each socket takes; -1 for none.
const std::vector<int32_t>& GET_REQUIRE_JEWEL_TYPE(int32_t itemIndex);
std::vector<int32_t> GET_REQUIRE_JEWEL_COLOR(int32_t itemIndex);
/// The same for one socket. The third of a weapon takes any jewel.
constexpr int32_t AnyJewel = 0, NoJewel = -1;
int32_t JewelTypeFor(int32_t itemIndex, int32_t socket);
bool FitsSocket(int32_t jewelIndex, int32_t itemIndex, int32_t socket);
void SET_JEWEL_SLOT_SPRITE(const Ref<Sprite>& slotSpr, int32_t slotIndex, int32_t itemIndex);

} // namespace UtilitySetting
