/*
 * Sorts items by number into those worth announcing and those shown in a special way after use.
 * Check_T_NEWS passes an item through KindOfNews and asks the network only when a kind comes back;
 * the other functions just answer yes or no. The fixed lists are joined by one contents entry,
 * looked up anew on each call, so its lists can add items without a change here.
 */
#include "rules/ItemNews.h"

#include "data/CONTENTS_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/Wearing.h"

#include <algorithm>

namespace {

enum Kind : int32_t { None = 0, Gained = 2, Made = 3 };

constexpr int32_t Silent[] = {1501, 1505, 1509};
constexpr int32_t AsAsked[] = {2079, 3516, 3616, 3716, 40208, 40308, 40408, 40508, 40680, 40708, 40808};
constexpr int32_t AlwaysMade[] = {5008, 5108, 5208, 5308, 5408, 5508, 5608, 5708, 5808};
constexpr int32_t TellAtOnce[] = {2047, 2052, 2053, 2054, 2055, 2056, 2057, 2058, 2059, 2064,
                                  2070, 2076, 2077, 2094, 2095, 2108, 2409, 2411, 2422};

// Overlaps with TellAtOnce but is a list of its own: 2032 stands only here, 2070 only there. A new
// box may need an entry in both.
constexpr int32_t ShownTogether[] = {2032, 2033, 2034, 2042, 2047, 2051, 2052, 2053, 2054, 2055, 2056,
                                     2057, 2058, 2059, 2064, 2076, 2077, 2094, 2401, 2422, 2431};

template <class List> bool Has(const List& list, int32_t itemIndex) {
    return std::ranges::count(list, itemIndex) > 0;
}

const CONTENTS_DATA& Listed() {
    return Data().GET_CONTENTS_DATA(1000000);
}

// The first rule that matches wins, so the order matters: an item in mOptions is Gained even if it
// also stands in Silent. With asked 2, item 5008 still comes back as Made (3), while 2079 comes
// back as 2.
int32_t KindOfNews(int32_t itemIndex, int32_t asked) {
    const S03_DATA_OBJECT& data = Data();
    if (data.GET_TYPE_INFO_1_WITH_ITEM_DATA(itemIndex) != 4)
        return None;
    if (Has(Listed().mOptions, itemIndex))
        return Gained;
    if (Has(Silent, itemIndex))
        return None;
    if (Has(AsAsked, itemIndex))
        return asked;
    if (Has(AlwaysMade, itemIndex))
        return Made;
    // Things that are neither worn nor in a recipe end here, except 32 to 39, 46 and 3044, which
    // go on to the last test.
    const bool plain = UtilitySetting::HowWorn(itemIndex) == WornAs::NotWorn && !data.mRECIPE_INFO.Has(itemIndex);
    if (plain && !(itemIndex >= 32 && itemIndex <= 39) && itemIndex != 46 && itemIndex != 3044)
        return None;
    return asked == Gained || asked == Made ? asked : None;
}

} // namespace

void UtilitySetting::Check_T_NEWS(int32_t type, const ITEM_FACTOR& tItemFactor) {
    // None is 0, so the condition also keeps silent items from being sent.
    if (const int32_t kind = KindOfNews(tItemFactor.mIndex, type))
        Network().T_NEWS(kind, tItemFactor.mIndex, tItemFactor.mImprove, tItemFactor.mMelt, tItemFactor.mExperience);
}

bool UtilitySetting::Check_InstantBroadCast(int32_t prevItemIndex) {
    return ITEM_EXTENSIONS::Check_FieldRaidRewardType(prevItemIndex) || Has(TellAtOnce, prevItemIndex) ||
           (Listed().mActive && Has(Listed().mScales, prevItemIndex));
}

bool UtilitySetting::CheckOneGacha(int32_t itemindex) {
    return itemindex == 2065 || itemindex == 2071 || itemindex == 2072 || itemindex == 2081;
}

bool UtilitySetting::ShowsAllItGives(int32_t itemIndex) {
    return ITEM_EXTENSIONS::Check_FieldRaidRewardType(itemIndex) || Has(ShownTogether, itemIndex);
}

bool UtilitySetting::CheckInstantNewsItem(int32_t itemIndex) {
    return itemIndex != 2079;
}

bool UtilitySetting::CheckShowItemUseLabel(int32_t itemIndex) {
    return CheckInstantNewsItem(itemIndex) && itemIndex != 2088 && !IsAllProtectorEquipment(itemIndex);
}
