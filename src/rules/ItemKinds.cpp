/*
 * Tells what kind an item is and which jewels its sockets take. Many of the tests read the item's
 * type from the item table through TypeOf, some go by how it is worn, and a few compare the item's
 * own index. For sockets, JewelSockets finds the row of the contents table, GET_REQUIRE_JEWEL_TYPE
 * takes the types from it, and JewelTypeFor narrows them to one socket for FitsSocket and the
 * slot's picture. Nothing is kept between calls.
 */
#include "rules/ItemKinds.h"

#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/Items.h"
#include "engine/base/Text.h"
#include "engine/ui/Sprite.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemLook.h"
#include "rules/LevelTexts.h"
#include "rules/Wearing.h"

#include <algorithm>

using namespace engine;

namespace {

int32_t TypeOf(int32_t itemIndex) {
    return ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
}

/// The number in the name of its picture.
int32_t ColorOf(int32_t jewelType) {
    // Types 32 to 39 become 1 to 8. The 9 is left out because SET_JEWEL_SLOT_SPRITE uses it for a
    // socket that takes any jewel; what is no jewel, NoJewel included, gives 0.
    if (Between(jewelType, 32, 39))
        return jewelType - 31;
    return jewelType == 45 ? 10 : jewelType == 46 ? 11 : 0;
}

} // namespace

bool UtilitySetting::IsKind(int32_t itemIndex, E_ITEM_TYPE kind) {
    return TypeOf(itemIndex) == int32_t(kind);
}

bool UtilitySetting::Check_IsEquipmentItem(int32_t itemIndex) {
    const WornAs worn = HowWorn(itemIndex);
    // Counts on WornAs listing the armour and jewellery from Necklace to Boots without a gap;
    // Weapon stands apart and needs its own test.
    return (worn >= WornAs::Necklace && worn <= WornAs::Boots) || worn == WornAs::Weapon;
}

bool UtilitySetting::CHECK_IS_EQUIP_ITEM(int32_t itemIndex) {
    static constexpr int32_t others[] = {28, 29, 43, 45, 47, 52};
    const int32_t type = TypeOf(itemIndex);
    return Between(type, 6, 21) || std::ranges::count(others, type) > 0;
}

bool UtilitySetting::CHECK_IS_DECO1_ITEM(int32_t itemIndex) {
    return TypeOf(itemIndex) == 6;
}

bool UtilitySetting::Check_EventCostume(int32_t costumeItemIndex) {
    return TypeOf(costumeItemIndex) == 47;
}

bool UtilitySetting::IsWristTypeWithItemIndex(int32_t itemIndex) {
    return IsWristType(TypeOf(itemIndex));
}

// Wider than the main and addon kinds together: type 59 belongs here but to neither of them.
bool UtilitySetting::IsAllProtectorEquipment(int32_t itemIndex) {
    return Between(TypeOf(itemIndex), 53, 59);
}

bool UtilitySetting::IsProtectorMainEquipment(int32_t itemIndex) {
    const int32_t type = TypeOf(itemIndex);
    return type == 53 || type == 55 || type == 57;
}

bool UtilitySetting::IsProtectorAddonEquipment(int32_t itemIndex) {
    const int32_t type = TypeOf(itemIndex);
    return type == 54 || type == 56 || type == 58;
}

bool UtilitySetting::Check_Jewel(int32_t itemIndex) {
    return Check_JewelType(TypeOf(itemIndex));
}

// Type 45, which pets take, is not among these, so a socket for any jewel refuses it.
bool UtilitySetting::Check_JewelType(int32_t itemType2) {
    return Between(itemType2, 32, 39) || itemType2 == 46;
}

bool UtilitySetting::Check_MeltStoneType(int32_t itemID) {
    return itemID == 1048 || itemID == 1051;
}

// Both must match: stone 1020 passes with type 1 and fails with any other.
bool UtilitySetting::Check_EnhanceStoneType(int32_t stonIndex, int32_t stoneType) {
    static constexpr struct {
        int32_t stone, type;
    } stones[] = {{1019, 0}, {1042, 0}, {1020, 1}, {1031, 1}, {1033, 1},
                  {1021, 2}, {1032, 2}, {1034, 2}, {1551, 3}, {1552, 3}};
    return std::ranges::any_of(stones,
                               [&](const auto& one) { return one.stone == stonIndex && one.type == stoneType; });
}

bool UtilitySetting::EnableCompose(int32_t itemIndex) {
    return itemIndex == 2088;
}

bool UtilitySetting::Check_IsPosition(int32_t type) {
    return type == 2 || type == 4 || type == 5 || type == 21;
}

bool UtilitySetting::HaveEffectMask(int32_t mMaskIndex) {
    return mMaskIndex == 14 || mMaskIndex == 23;
}

bool UtilitySetting::IsBulletBox(int32_t index) {
    return Between(index, 108, 115);
}

// Counts in threes from type 10: 13 gives 1, 14 gives 2, 15 gives 3 and 16 gives 1 again. Needs a
// type of at least 10, since the remainder of a negative number is not positive and the result
// would leave 1 to 3.
int32_t UtilitySetting::GET_WEAPON_TYPE(int32_t itemIndex) {
    return (TypeOf(itemIndex) - 10) % 3 + 1;
}

// Differs from GET_WEAPON_TYPE for two types: 16 gives 2 here and 1 there, 17 gives 1 here and 2
// there.
int32_t UtilitySetting::WeaponKind(int32_t itemIndex) {
    constexpr int32_t kinds[] = {1, 2, 3, 2, 1, 3, 1, 2, 3}; // three a tribe, the second tribe's second one first
    const int32_t type = TypeOf(itemIndex);
    return Between(type, 13, 21) ? kinds[type - 13] : 0;
}

int32_t UtilitySetting::GET_EQUIPMENT_TRIBE(int32_t itemIndex) {
    return CHECK_IS_EQUIP_ITEM(itemIndex) ? ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(itemIndex) : 1;
}

std::string UtilitySetting::GET_ITEM_REQUIRE_LEVEL(int32_t itemIndex) {
    return GET_LEVEL_STRING(ItemTable().GET_LEVEL_WITH_ITEM_DATA(itemIndex));
}

std::string UtilitySetting::Get_AbiltyName(int32_t index) {
    // Just the name is wanted, so no item, improvement or socket is passed along.
    return Between(index, 1, 17) ? FindValidAbilitiesName(E_STAT_TYPE(index), 0, 0, 0, {}) : "";
}

// Three things must agree: the item is not excluded by its index, its kind and grade allow jewels,
// and the matching content is switched on. A pet gets false here, although GET_REQUIRE_JEWEL_TYPE
// has types for it.
bool UtilitySetting::CHECK_CAN_JEWEL_INSTALL(int32_t itemIndex, bool enabledAnimal) {
    const ContentsLookup& data = Contents();
    if (!CHECK_CAN_JEWEL_INSTALL_BY_ITEM_INDEX(itemIndex))
        return false;
    if (Check_IsEquipmentItem(itemIndex)) {
        const int32_t grade = GetItemGrade(itemIndex);
        return (grade == 3 || grade == 4) && data.GET_CONTENTS_ACTIVE_DATA(19);
    }
    return HowWorn(itemIndex) == WornAs::SoulAnimal && enabledAnimal && data.GET_CONTENTS_ACTIVE_DATA(23);
}

bool UtilitySetting::CHECK_CAN_JEWEL_INSTALL_BY_ITEM_INDEX(int32_t itemindex) {
    return !Between(itemindex, 3801, 3809);
}

// Meant for what Check_IsEquipmentItem accepts: anything before Necklace in WornAs would lead to a
// row below 407. One place behind Necklace gives 408, and the minimum brings weapons, which come
// later in the order, back to 413.
const CONTENTS_DATA& UtilitySetting::JewelSockets(int32_t itemIndex) {
    constexpr int32_t ofNecklaces = 407, ofWeapons = 413; // the others between them
    const int32_t behind = int32_t(HowWorn(itemIndex)) - int32_t(WornAs::Necklace);
    return Contents().GET_CONTENTS_DATA(std::min(ofNecklaces + behind, ofWeapons));
}

const std::vector<int32_t>& UtilitySetting::GET_REQUIRE_JEWEL_TYPE(int32_t itemIndex) {
    // Static, because the function returns a reference that has to outlive the call.
    static const std::vector<int32_t> none = {-1, -1}, pet = {45, 45};
    if (HowWorn(itemIndex) == WornAs::Pet)
        return pet;
    return Check_IsEquipmentItem(itemIndex) ? JewelSockets(itemIndex).mOptions : none;
}

int32_t UtilitySetting::JewelTypeFor(int32_t itemIndex, int32_t socket) {
    // Must come first, as the rule below would give the third socket the type of the first.
    if (socket == 2 && HowWorn(itemIndex) == WornAs::Weapon)
        return AnyJewel;
    const std::vector<int32_t>& types = GET_REQUIRE_JEWEL_TYPE(itemIndex);
    // Two types serve all sockets in turn: 0 and 2 take the first, 1 and 3 the second. A negative
    // socket is turned away in the next line before this number is used.
    const size_t kind = size_t(socket % 2);
    return socket >= 0 && kind < types.size() ? types[kind] : NoJewel;
}

bool UtilitySetting::FitsSocket(int32_t jewelIndex, int32_t itemIndex, int32_t socket) {
    const int32_t type = JewelTypeFor(itemIndex, socket);
    // AnyJewel is no real type and must not be compared with one. NoJewel is ruled out by name, so
    // that an item whose type came out as -1 would not fit.
    return type == AnyJewel ? Check_Jewel(jewelIndex) : type != NoJewel && TypeOf(jewelIndex) == type;
}

std::vector<int32_t> UtilitySetting::GET_REQUIRE_JEWEL_COLOR(int32_t itemIndex) {
    // A copy, since the types belong to a shared list that must stay as it is while they are
    // turned into colours.
    std::vector<int32_t> colors = GET_REQUIRE_JEWEL_TYPE(itemIndex);
    std::ranges::transform(colors, colors.begin(), ColorOf);
    return colors;
}

void UtilitySetting::SET_JEWEL_SLOT_SPRITE(const Ref<Sprite>& slotSpr, int32_t slotIndex, int32_t itemIndex) {
    if (!slotSpr)
        return;
    constexpr int32_t ofAnyColor = 9;
    const int32_t type = JewelTypeFor(itemIndex, slotIndex);
    // AnyJewel has to be caught here because ColorOf would make it 0, the number for a socket
    // without a jewel. A type of 34 leads to UI_SLOT_JEWELRY_3.
    slotSpr->SetSprite(Format("UI_SLOT_JEWELRY_{0}", type == AnyJewel ? ofAnyColor : ColorOf(type)));
}
