/*
 * Loads the market table and sorts copies of its rows into a two-level index, by first category
 * and then by second. The getters answer from that index alone, so LOAD_MARKET_INFO_CSV must have
 * run before them.
 */
#include "data/MARKET_DATA.h"
#include "data/S03_DATA_OBJECT.h"

void S03_DATA_OBJECT::LOAD_MARKET_INFO_CSV() {
    // Emptied first because the callback appends; otherwise a reload would list each entry twice.
    mMarketSearchData = {};
    Load(mMARKET_INFO,
         {.name = "MARKET_INFO",
          .width = 13,
          .tooLow = "MARKET_INFO.csv Invalid index({0})!!",
          .taken = "MARKET_INFO.csv index({0}) already have!!"},
         [this](const MARKET_DATA& entry) {
             mMarketSearchData[int32_t(entry.mItemCategory1)][entry.mItemCategory2].push_back(entry);
         });
}

const S03_DATA_OBJECT::MarketClass* S03_DATA_OBJECT::GET_MARKET_DIC_LIST(int32_t mainType) const {
    return mMarketSearchData.Find(mainType);
}

std::vector<int32_t> S03_DATA_OBJECT::GET_MARKET_SECOND_NAME_INDEX_LIST(int32_t mainType) const {
    std::vector<int32_t> names;
    for (const auto& [number, entries] : mMarketSearchData.Get(mainType))
        names.push_back(entries.front().mItemCategory2NameIndex);
    return names;
}

std::vector<int32_t> S03_DATA_OBJECT::GET_MARKET_SECOND_NAME_INDEX_LIST(int32_t mainType, int32_t tribeType) const {
    std::vector<int32_t> names;
    for (const auto& [number, entries] : mMarketSearchData.Get(mainType)) {
        // A second category is named only if one of its entries belongs to the tribe, and the name
        // comes from the first such entry.
        const auto found = std::ranges::find(entries, TRIBE_TYPE(tribeType), &MARKET_DATA::mTribe);
        if (found != entries.end())
            names.push_back(found->mItemCategory2NameIndex);
    }
    return names;
}

const std::vector<MARKET_DATA>& S03_DATA_OBJECT::GET_MARKET_LIST(int32_t mainType, int32_t secondType) const {
    return mMarketSearchData.Get(mainType).Get(secondType);
}

std::vector<MARKET_DATA> S03_DATA_OBJECT::GET_MARKET_LIST(int32_t mainType, int32_t secondType,
                                                          int32_t tribeType) const {
    // Works on a copy, so filtering leaves the index whole. The overload without a tribe returns a
    // reference into the index.
    std::vector<MARKET_DATA> entries = GET_MARKET_LIST(mainType, secondType);
    std::erase_if(entries, [&](const MARKET_DATA& entry) { return entry.mTribe != TRIBE_TYPE(tribeType); });
    return entries;
}
