/*
 * Words the notices about items that a player gains. GetItemMsg chooses a text by the count and by
 * how the item is worn, fills in the colour tag of its grade, and leaves showing it to the caller.
 * TellGains instead joins the names of several items into one line and shows the message itself.
 */
#include "rules/ItemGain.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/Wearing.h"

using namespace engine;

namespace {

using enum WornAs;

// In the colours of notices, the first grade's first
constexpr const char* GradeTags[] = {"[FFFFFFFF]", "[0CEE21FF]", "[EEC30CFF]", "[D80CEEFF]"};

/// What is worn so, and the group that it belongs to.
struct Kind {
    WornAs worn;
    int32_t group, name;
};
// Searched by the way of wearing; one without an entry gets no notice. Weapon and Costume are
// missing because GetItemMsg answers for them before it searches.
constexpr Kind Kinds[] = {
    {Necklace, 10061_text, 10062_text},    {Cloak, 10061_text, 10063_text},
    {Clothes, 10064_text, 10065_text},     {Gloves, 10064_text, 10066_text},
    {Ring, 10061_text, 10067_text},        {Boots, 10064_text, 10068_text},
    {SoulAnimal, 10061_text, 10069_text},  {Pet, 10061_text, 10080_text},
    {Cap, 10061_text, 10081_text},         {Ornament, 10061_text, 12308_text},
    {Mask, 10061_text, 10082_text},        {EventCostume, 10061_text, 10082_text},
    {Earring, 12377_text, 12404_text},     {Relic, 12377_text, 12405_text},
    {RelicAddon, 12377_text, 12406_text},  {Belt, 12377_text, 12407_text},
    {BeltAddon, 12377_text, 12408_text},   {Manual, 12377_text, 12409_text},
    {ManualAddon, 12377_text, 12410_text}, {Guardian, 12377_text, 12411_text},
    {WornAs(25), 12377_text, 12412_text},  {WeaponCostume, 100174_text, 12574_text},
};

/// From item type 13 on.
constexpr int32_t Weapons[] = {10070_text, 10071_text, 10072_text, 10073_text, 10074_text,
                               10075_text, 10076_text, 10077_text, 10078_text};

// Type 13 is the first of the nine names and 21 the last; any other type gives an empty name
// instead of reading outside the array.
std::string WeaponName(int32_t type) {
    return type >= 13 && type <= 21 ? VDStringTable::Get(Weapons[type - 13]) : "";
}

} // namespace

std::string UtilitySetting::GetItemMsg(const ITEM_FACTOR& item, int32_t count) {
    const WornAs worn = HowWorn(item.mIndex);
    const int32_t type = ITEM_EXTENSIONS::Get_TypeInfo2(item), grade = ITEM_EXTENSIONS::Get_TypeInfo1(item);
    // Grade 1 takes the first tag. A grade outside 1 to 4 leaves the tag empty, and the text goes
    // without a colour.
    const std::string tag = grade >= 1 && grade <= 4 ? GradeTags[grade - 1] : "";
    // Comes first, so that a count of 0 or less gets its own text whatever the item is.
    if (count < 1)
        return VDStringTable::Get(10085, ITEM_EXTENSIONS::GetName(item), TextValue(count).Show("n0"));
    if (worn == NotWorn)
        return VDStringTable::Get(10059, ITEM_EXTENSIONS::GetName(item));
    if (worn == Weapon)
        return VDStringTable::Get(10060, VDStringTable::Get(10079), tag, WeaponName(type));
    if (worn == Costume)
        return VDStringTable::Get(10083, VDStringTable::Get(100131), tag);
    // Has to come before the search: EventCostume has an entry in Kinds, which would give wrist
    // items the other name. A bracelet of another type finds no entry and ends with an empty text.
    if ((worn == EventCostume || worn == Bracelet) && IsWristType(type))
        return VDStringTable::Get(10060, VDStringTable::Get(10061), tag, VDStringTable::Get(12353));
    const Kind* kind = std::ranges::find(Kinds, worn, &Kind::worn);
    if (kind == std::end(Kinds))
        return {};
    return VDStringTable::Get(10060, VDStringTable::Get(kind->group), tag, VDStringTable::Get(kind->name));
}

bool UtilitySetting::TellGains(const std::vector<ITEM_FACTOR>& gains) {
    std::string names;
    for (const ITEM_FACTOR& gained : gains) {
        names += (names.empty() ? "" : ", ") + ITEM_EXTENSIONS::GetName(gained);
        // A number of pieces wins over the improvement: three of a thing read "Name × 3", and the
        // label of improvement is for single pieces of equipment.
        if (gained.mDuplication > 1)
            names += " × " + std::to_string(gained.mDuplication);
        else if (CHECK_IS_EQUIP_ITEM(gained.mIndex) && gained.mImprove > 0)
            names += " " + ITEM_EXTENSIONS::Get_ImproveLabel(gained);
    }
    // With nothing to name, no message appears and the caller learns it from the false.
    if (!names.empty())
        Global().SHOW_MESSAGE_1(VDStringTable::Get(10440, names));
    return !names.empty();
}
