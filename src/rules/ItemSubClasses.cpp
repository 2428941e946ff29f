/*
 * Holds two tables of item sub-classes and answers from them by group, and tells whether the
 * sockets of an item let it be registered. A getter cuts the rows of one group out of its table,
 * then turns them into either names or icons. Both keep the order of the table, so name i belongs
 * to column i of the icons asked for with the same group. The socket check first rules out items
 * whose sockets hold something other than jewels.
 */
#include "rules/ItemSubClasses.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "records/ITEM_FACTOR.h"
#include "rules/Costumes.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr const char *Extra = "EXTRAAtlas", *Boxes = "GachaBoxAtlas", *Jewels = "SOCKETJEWELAtlas",
                     *Recipes = "RECIPEAtlas";

// One choice within a group: the number of its text, and the sprite with the atlas it is found in.
struct SubClass {
    int32_t group;
    int32_t name;
    const char* atlas;
    const char* icon;
};

// Rows must stay sorted by group, as GroupOf searches by halves. Within a group their order is the
// order of the choices, so a new row goes where it should appear among its own group.
constexpr SubClass Consumables[] = {
    {0, 10109_text, Extra, "002_00006"},  {0, 10110_text, Extra, "002_00012"},  {0, 10111_text, Extra, "002_01118"},
    {0, 10112_text, Extra, "002_01121"},  {0, 10113_text, Extra, "002_00036"},  {0, 10114_text, Extra, "002_00227"},
    {0, 10115_text, Extra, "002_01123"},  {0, 10116_text, Extra, "002_01124"},  {0, 10117_text, Extra, "002_01735"},
    {0, 301576_text, Extra, "002_01130"}, {0, 302007_text, Extra, "002_01150"}, {1, 10118_text, Extra, "002_01052"},
    {2, 10119_text, Extra, "002_00047"},  {2, 10120_text, Extra, "002_00049"},  {2, 10121_text, Extra, "002_00146"},
    {2, 10122_text, Extra, "002_00147"},  {2, 10123_text, Extra, "002_00144"},  {2, 10124_text, Extra, "002_00140"},
    {2, 10125_text, Extra, "002_01128"},  {3, 10126_text, Jewels, "002_40108"}, {3, 10127_text, Jewels, "002_40208"},
    {3, 10128_text, Jewels, "002_40308"}, {3, 10129_text, Jewels, "002_40408"}, {3, 10130_text, Jewels, "002_40508"},
    {3, 10131_text, Jewels, "002_40608"}, {3, 10132_text, Jewels, "002_40708"}, {3, 10133_text, Jewels, "002_40808"},
};

// Sorted by group like Consumables, for the same search.
constexpr SubClass Others[] = {
    {0, 10134_text, Boxes, "002_02003"},  {0, 10135_text, Boxes, "002_02004"},  {0, 10136_text, Boxes, "002_02010"},
    {0, 10137_text, Boxes, "002_02021"},  {0, 10138_text, Boxes, "002_02022"},  {0, 10139_text, Boxes, "002_02023"},
    {0, 10140_text, Boxes, "002_02024"},  {0, 10141_text, Boxes, "002_02025"},  {0, 10142_text, Boxes, "002_02026"},
    {0, 301874_text, Boxes, "002_02065"}, {0, 301968_text, Boxes, "002_02072"}, {1, 10143_text, Boxes, "002_02501"},
    {1, 10144_text, Boxes, "002_02032"},  {1, 10145_text, Boxes, "002_02502"},  {1, 10146_text, Boxes, "002_02047"},
    {2, 10147_text, Boxes, "002_02043"},  {2, 10148_text, Boxes, "002_02044"},  {2, 11976_text, Extra, "002_03026"},
    {2, 301587_text, Extra, "002_02050"}, {2, 301776_text, Extra, "002_03030"}, {2, 301745_text, Boxes, "002_02052"},
    {2, 301850_text, Extra, "002_03031"}, {2, 301852_text, Boxes, "002_02056"}, {2, 12163_text, Recipes, "002_01702"},
    {2, 12164_text, Boxes, "002_02076"},  {3, 302005_text, Boxes, "002_02079"},
};

// Returns a view into the table and copies nothing. Group 1 of Consumables gives the single row
// with 10118_text; a group that no row has, such as 4, gives an empty view, and the getters then
// return arrays without entries.
std::span<const SubClass> GroupOf(std::span<const SubClass> all, int32_t group) {
    const auto found = std::ranges::equal_range(all, group, {}, &SubClass::group);
    return {found.begin(), found.end()};
}

Array<std::string> Names(std::span<const SubClass> group) {
    Array<std::string> names(int(group.size()));
    // Texts are looked up on each call; the table keeps only their numbers.
    std::ranges::transform(group, names.begin(), [](const SubClass& one) { return VDStringTable::Get(one.name); });
    return names;
}

Array<std::string> Icons(std::span<const SubClass> group) {
    // Two rows by as many columns as the group has choices: for group 1 of Consumables, (0, 0) is
    // the atlas and (1, 0) the sprite.
    Array<std::string> icons(2, int(group.size()));
    for (int i = 0; i < int(group.size()); ++i) {
        icons(0, i) = group[size_t(i)].atlas;
        icons(1, i) = group[size_t(i)].icon;
    }
    return icons;
}

} // namespace

Array<std::string> UtilitySetting::GetConsumeSubClassType(int32_t secondType) {
    return Names(GroupOf(Consumables, secondType));
}

Array<std::string> UtilitySetting::GetConsumeItemSprName(int32_t secondType) {
    return Icons(GroupOf(Consumables, secondType));
}

Array<std::string> UtilitySetting::GetETCSubClassType(int32_t secondType) {
    return Names(GroupOf(Others, secondType));
}

Array<std::string> UtilitySetting::GetETCItemSpriteName(int32_t secondType) {
    return Icons(GroupOf(Others, secondType));
}

bool UtilitySetting::Check_CanRegistItem(const ITEM_FACTOR& item) {
    // The test for other uses must come first: numbers kept in such sockets are no jewels, and
    // looking them up as items would give a meaningless lock. Otherwise empty sockets, which hold
    // 0, are passed over, and one locked jewel is enough to refuse.
    return CheckSoketOtherUse(item) || std::ranges::none_of(item.mSocketInfo, [](int32_t jewel) {
               return jewel != 0 && ItemTable().GET_ITEM_CHECK_LOCK(jewel) != 0;
           });
}

bool UtilitySetting::CheckSoketOtherUse(const ITEM_FACTOR& item) {
    return item.mIndex == S15_GAME_DEF::PetJewel || CostumeHasType(16, item);
}
