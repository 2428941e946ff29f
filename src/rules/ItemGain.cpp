#include "rules/ItemGain.h"

#include "core/VDStringTable.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"

using namespace engine;

namespace {

constexpr int32_t NotWorn = 1, Weapon = 9, Costume = 15;

// In the colours of notices, the first grade's first
constexpr const char* GradeTags[] = {"[FFFFFFFF]", "[0CEE21FF]", "[EEC30CFF]", "[D80CEEFF]"};

/// What is worn so, and the group that it belongs to.
struct Kind {
    int32_t worn;
    int32_t group, name;
};
constexpr Kind Kinds[] = {
    {2, 10061_text, 10062_text},   {3, 10061_text, 10063_text},  {4, 10064_text, 10065_text},
    {5, 10064_text, 10066_text},   {6, 10061_text, 10067_text},  {7, 10064_text, 10068_text},
    {8, 10061_text, 10069_text},   {10, 10061_text, 10080_text}, {11, 10061_text, 10081_text},
    {12, 10061_text, 12308_text},  {13, 10061_text, 10082_text}, {14, 10061_text, 10082_text},
    {17, 12377_text, 12404_text},  {18, 12377_text, 12405_text}, {19, 12377_text, 12406_text},
    {20, 12377_text, 12407_text},  {21, 12377_text, 12408_text}, {22, 12377_text, 12409_text},
    {23, 12377_text, 12410_text},  {24, 12377_text, 12411_text}, {25, 12377_text, 12412_text},
    {26, 100174_text, 12574_text},
};

/// From item type 13 on.
constexpr int32_t Weapons[] = {10070_text, 10071_text, 10072_text, 10073_text, 10074_text,
                               10075_text, 10076_text, 10077_text, 10078_text};

std::string WeaponName(int32_t type) {
    return type >= 13 && type <= 21 ? VDStringTable::Get(Weapons[type - 13]) : "";
}

} // namespace

std::string UtilitySetting::GetItemMsg(const ITEM_FACTOR& item, int32_t count) {
    const int32_t worn = ITEM_EXTENSIONS::Get_EquipType2(item), type = ITEM_EXTENSIONS::Get_TypeInfo2(item);
    const int32_t grade = ITEM_EXTENSIONS::Get_TypeInfo1(item);
    const std::string tag = grade >= 1 && grade <= 4 ? GradeTags[grade - 1] : "";
    if (count < 1)
        return VDStringTable::Get(10085, ITEM_EXTENSIONS::GetName(item), TextValue(count).Show("n0"));
    if (worn == NotWorn)
        return VDStringTable::Get(10059, ITEM_EXTENSIONS::GetName(item));
    if (worn == Weapon)
        return VDStringTable::Get(10060, VDStringTable::Get(10079), tag, WeaponName(type));
    if (worn == Costume)
        return VDStringTable::Get(10083, VDStringTable::Get(100131), tag);
    if ((worn == 14 || worn == 38) && IsWristType(type))
        return VDStringTable::Get(10060, VDStringTable::Get(10061), tag, VDStringTable::Get(12353));
    const Kind* kind = std::ranges::find(Kinds, worn, &Kind::worn);
    if (kind == std::end(Kinds))
        return {};
    return VDStringTable::Get(10060, VDStringTable::Get(kind->group), tag, VDStringTable::Get(kind->name));
}
