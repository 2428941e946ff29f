/*
 * Finds an item's market class and, separately, its subclass number. GetMarketInvenType tests the
 * item's kind first, then its potion type and its number, and ends in a default. GetMarketSubClass
 * asks the lookup tables in turn and takes the first hit. The two share only some helpers, so a
 * new consumable or material number has to be entered for both.
 */
#include "ui/economy/market/MarketClassification.h"

#include "core/E_ITEM_TYPE.h"
#include "data/Items.h"
#include "ui/economy/market/MarketSubClasses.h"

#include <algorithm>
#include <span>

namespace {

using enum E_ITEM_TYPE;

struct Place {
    // Turns enum values and plain numbers alike into int32_t, so that tables with different
    // subclass enums can share one type and one search.
    template <class Key, class SubClass> constexpr Place(Key key, SubClass subClass)
        : key(int32_t(key)), subClass(int32_t(subClass)) {}
    int32_t key, subClass;
};

// Keyed by kind. The nine weapon kinds share three subclasses: E_JUNG_SWORD, E_SAPA_SABER and
// E_MAKYO_SABER all lead to GUM_TAEDO_BAKDO.
constexpr Place Kinds[] = {
    {E_NECKLACE, JEWEL_MARKET_SUBCLASS::NECKLACE},
    {E_CLOAK, ARMOR_MARKET_SUBCLASS::CLOAK},
    {E_CLOTH, ARMOR_MARKET_SUBCLASS::ARMOR},
    {E_GLOVES, ARMOR_MARKET_SUBCLASS::GLOVES},
    {E_RING, JEWEL_MARKET_SUBCLASS::RING},
    {E_BOOTS, ARMOR_MARKET_SUBCLASS::SHOES},
    {E_JUNG_SWORD, WEAPON_MARKET_SUBCLASS::GUM_TAEDO_BAKDO},
    {E_JUNG_KNIFE, WEAPON_MARKET_SUBCLASS::DO_SSANGKUK_JANGCHANG},
    {E_JUNG_MANDOLIN, WEAPON_MARKET_SUBCLASS::TUOK_BIPA_KUMKANGJEO},
    {E_SAPA_SABER, WEAPON_MARKET_SUBCLASS::GUM_TAEDO_BAKDO},
    {E_SAPA_KNIFE, WEAPON_MARKET_SUBCLASS::DO_SSANGKUK_JANGCHANG},
    {E_SAPA_MANDOLIN, WEAPON_MARKET_SUBCLASS::TUOK_BIPA_KUMKANGJEO},
    {E_MAKYO_SABER, WEAPON_MARKET_SUBCLASS::GUM_TAEDO_BAKDO},
    {E_MAKYO_KNIFE, WEAPON_MARKET_SUBCLASS::DO_SSANGKUK_JANGCHANG},
    {E_MAKYO_MANDOLIN, WEAPON_MARKET_SUBCLASS::TUOK_BIPA_KUMKANGJEO},
    {E_MYSTIC, JEWEL_MARKET_SUBCLASS::PET},
};
// Keyed by potion type, not by item number.
constexpr Place Potions[] = {{2, CONSUMABLE_MARKET_SUBCLASS::HEALTHPOTION},
                             {4, CONSUMABLE_MARKET_SUBCLASS::MANAPOTION}};
constexpr Place Items[] = {
    {600, CONSUMABLE_MARKET_SUBCLASS::BAIT},         {601, CONSUMABLE_MARKET_SUBCLASS::BAIT},
    {1029, CONSUMABLE_MARKET_SUBCLASS::RETURN},      {1030, CONSUMABLE_MARKET_SUBCLASS::TELEPORT},
    {1104, CONSUMABLE_MARKET_SUBCLASS::SKILLRESET},  {1106, CONSUMABLE_MARKET_SUBCLASS::REVIVAL},
    {1107, CONSUMABLE_MARKET_SUBCLASS::FIXREVIVAL},  {1118, CONSUMABLE_MARKET_SUBCLASS::PETEXPBOOST},
    {1134, CONSUMABLE_MARKET_SUBCLASS::STATRESET},   {1135, CONSUMABLE_MARKET_SUBCLASS::STATRESET},
    {1136, CONSUMABLE_MARKET_SUBCLASS::STATRESET},   {506, STAT_MARKET_SUBCLASS::HEALTH_STAT},
    {507, STAT_MARKET_SUBCLASS::MANA_STAT},          {508, STAT_MARKET_SUBCLASS::WISDOM_STAT},
    {509, STAT_MARKET_SUBCLASS::STRENGTH_STAT},      {1019, MATERIAL_MARKET_SUBCLASS::OCHEOL},
    {1020, MATERIAL_MARKET_SUBCLASS::HYUNCHEOL},     {1021, MATERIAL_MARKET_SUBCLASS::BACKLYONJEONGKANG},
    {1025, MATERIAL_MARKET_SUBCLASS::JEOKMYONGOKSUK}};

int32_t Find(std::span<const Place> places, int32_t key) {
    const auto found = std::ranges::find(places, key, &Place::key);
    // 0 stands for no match, so a subclass with the value 0 could not be told from a miss.
    return found == places.end() ? 0 : found->subClass;
}

/// From its number, which also tells the art and the tribe's weapon; 0 for what is no such book.
int32_t BookSubClass(int32_t item) {
    constexpr int32_t first = 6, last = 10; // arts
    // 5307 splits into weapon 53 and art 7, which gives subclass 2. 5305 and 5311 give 0, as their
    // arts lie outside 6 to 10.
    const int32_t weapon = item / 100, art = item % 100;
    return weapon >= 50 && weapon <= 58 && art >= first && art <= last ? art - first + 1 : 0;
}

int32_t KindOf(int32_t item) {
    return ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
}
int32_t PotionOf(int32_t item) {
    return ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(item);
}

bool IsConsumable(int32_t item) {
    constexpr int32_t items[] = {600, 601, 1029, 1030, 1104, 1106, 1107, 1134, 1135, 1136};
    return Find(Potions, PotionOf(item)) != 0 || std::ranges::count(items, item) > 0;
}

} // namespace

MARKET_CLASS_TYPE MarketClassification::GetMarketInvenType(int32_t itemIndex) {
    constexpr int32_t materials[] = {1019, 1020, 1021, 1025};
    const auto kind = E_ITEM_TYPE(KindOf(itemIndex));
    // A range test: whatever the enum places between these two counts as a weapon, so its order
    // matters here.
    if (kind >= E_JUNG_SWORD && kind <= E_MAKYO_MANDOLIN)
        return MARKET_CLASS_TYPE::WEAPON;
    if (kind == E_CLOAK || kind == E_CLOTH || kind == E_GLOVES || kind == E_BOOTS)
        return MARKET_CLASS_TYPE::ARMOR;
    if (kind == E_NECKLACE || kind == E_RING || kind == E_MYSTIC)
        return MARKET_CLASS_TYPE::JEWELRY;
    if (IsConsumable(itemIndex))
        return MARKET_CLASS_TYPE::CONSUMABLE;
    if (BookSubClass(itemIndex) != 0)
        return MARKET_CLASS_TYPE::SKILL;
    // Whatever matched nothing above, even an item of no known sort, ends up as STATPOTION.
    return std::ranges::count(materials, itemIndex) > 0 ? MARKET_CLASS_TYPE::MATERIAL : MARKET_CLASS_TYPE::STATPOTION;
}

int32_t MarketClassification::GetMarketSubClass(int32_t itemIndex) {
    // All four searches run before the loop starts; their order only settles which hit wins, with
    // the kind ahead of the potion type, the item number and the book.
    for (const int32_t found : {Find(Kinds, KindOf(itemIndex)), Find(Potions, PotionOf(itemIndex)),
                                Find(Items, itemIndex), BookSubClass(itemIndex)})
        if (found != 0)
            return found;
    return 0;
}
