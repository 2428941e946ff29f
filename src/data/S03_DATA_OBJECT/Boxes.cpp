/*
 * Loads the tables for recipes, boxes with random rewards, products, exchanges and teleports, and
 * answers questions about boxes. Most tables are read by the shared Load, but the boxes are put
 * together from two tables: the first ties sequence numbers to boxes, the second hangs rewards on
 * those sequences. The first load therefore starts the second itself. The lookups at the end
 * differ in strictness: a box can have data and still not count as having a list, or have a list
 * that is not shown.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/GACHA_INFO.h"
#include "data/GACHA_T_NEWS_DATA.h"
#include "data/ITEM_EXCHANGE_INFO.h"
#include "data/ITEM_PRODUCT_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/RECIPE_INFO.h"
#include "data/RECIPE_LIST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"

namespace {

constexpr int32_t BoxOfSecrets = 2214; // keeps what it holds to itself

bool Has(const std::vector<int32_t>& list, int32_t value) {
    return std::ranges::find(list, value) != list.end();
}

} // namespace

void S03_DATA_OBJECT::LOAD_RECIPE_INFO_FROM_CSV() {
    Load(mRECIPE_INFO, {.name = "RECIPE_INFO", .width = 18, .loader = "LOAD_RECIPE_INFO_FROM_CSV"});
}

void S03_DATA_OBJECT::LOAD_RECIPE_LIST_INFO_FROM_CSV() {
    Load(mRECIPE_LIST_INFO, {.name = "RECIPE_LIST_INFO", .width = 5, .loader = "LOAD_RECIPE_LIST_INFO_FROM_CSV"});
}

void S03_DATA_OBJECT::LOAD_GACHA_T_NEWS_INFO_FROM_CSV() {
    Load(mGACHA_T_NEWS_DATA, {.name = "GACHA_T_NEWS_INFO", .width = 2, .loader = "<LOAD_GACHA_T_NEWS_INFO_FROM_CSV"});
}

void S03_DATA_OBJECT::LOAD_GACHA_INFO_FROM_CSV() {
    const TableKind kind = {.name = "GACHA_INFO_2_DATA_INFO", .width = 8, .loader = "<LOAD_GACHA_INFO_FROM_CSV"};
    // Rewards are appended further down, so a reload without this reset would list each of them
    // twice.
    mGacha_Info = {};
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        const int32_t sequence = cells.Number();
        // A row number that is too low ends the reading, but the boxes read so far stay and still
        // get their rewards.
        if (sequence < kind.lowest) {
            kind.Report(kind.tooLow, sequence);
            break;
        }
        int32_t box = 0;
        cells(box);
        // Row number, box and these six cells make up the eight of the table's width.
        cells.Skip(6);
        if (!cells.Complete())
            break;
        // Several rows may name the same box: rows 5 and 6 for box 900 leave one entry with the
        // sequences 5 and 6.
        mGacha_Info[box].mIndex = box;
        mGacha_Info[box].mSequence.push_back(sequence);
    }
    // This must come last, because rewards only go to boxes that are already there.
    LOAD_GACHA_ITEM_INFO_FROM_CSV();
}

void S03_DATA_OBJECT::LOAD_GACHA_ITEM_INFO_FROM_CSV() {
    const TableKind kind = {
        .name = "GACHA_INFO_2_ITEM_DATA_INFO", .width = 10, .loader = "<LOAD_GACHA_ITEM_INFO_FROM_CSV"};
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        if (cells.Number() < kind.lowest)
            return kind.Report(kind.tooLow, cells.Number());
        // The second cell, not the row number, is what ties a reward to a box.
        int32_t sequence = 0;
        cells(sequence);
        GACHA_ITEM_INFO reward;
        reward.Read(cells);
        if (!cells.Complete())
            return;
        // Each box that has the sequence gets its own copy of the reward; if no box has it, the
        // reward is dropped.
        for (auto& [number, box] : mGacha_Info)
            if (Has(box.mSequence, sequence))
                box.mRewardItems.push_back(reward);
    }
}

void S03_DATA_OBJECT::LOAD_ITEM_PRODUCT_INFO_FROM_CSV() {
    Load(mITEM_PRODUCT_INFO,
         {.name = "ITEM_PRODUCT_INFO", .width = 10, .loader = "<LOAD_ITEM_PRODUCT_INFO_FROM_CSV", .numbered = true});
    // The server must be chosen before this load. Products for other servers are thrown away here,
    // so a change of server needs a new load.
    const int32_t server = Global().SelectRealServerNumber;
    std::erase_if(mITEM_PRODUCT_INFO, [&](const ITEM_PRODUCT_INFO& product) { return !Has(product.servers, server); });
}

void S03_DATA_OBJECT::LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV() {
    Load(mITEM_PRODUCT_INFO_RES, {.name = "ITEM_PRODUCT_INFO_RES",
                                  .width = 7,
                                  .loader = "<LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV",
                                  .numbered = true});
}

void S03_DATA_OBJECT::LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV() {
    Load(mITEM_PRODUCT_INFO_RATE, {.name = "ITEM_PRODUCT_INFO_RATE",
                                   .width = 10,
                                   .loader = "<LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV",
                                   .numbered = true});
}

void S03_DATA_OBJECT::LOAD_SERVER_FIELD_TELEPORT_INFO_CSV() {
    Load(mServerFieldTeleportInfo,
         {.name = "N_474_INFO", .width = 8, .loader = "<LOAD_SERVER_FIELD_TELEPORT_INFO_CSV"});
}

std::vector<ITEM_EXCHANGE_INFO> S03_DATA_OBJECT::LOAD_ITEM_EXCHANGE_CSV() const {
    // The caller gets a list of its own; nothing is kept in this object, and each call reads the
    // table again.
    std::vector<ITEM_EXCHANGE_INFO> items;
    Load(items, {.name = "ITEM_EXCHANGE_INFO", .width = 4, .numbered = true});
    return items;
}

const RECIPE_INFO& S03_DATA_OBJECT::GET_RECIPE_INFO(int32_t index) const {
    return mRECIPE_INFO.Get(index);
}

const RECIPE_LIST_DATA& S03_DATA_OBJECT::GETRECIPE_LIST_DATA(int32_t index) const {
    return mRECIPE_LIST_INFO.Get(index);
}

bool S03_DATA_OBJECT::Check_T_NEWS_GACHA_RESULT_ITEM(int32_t gachaItem, int32_t resultItem) const {
    return Has(mGACHA_T_NEWS_DATA.Get(gachaItem).mBroadCastResultItem, resultItem);
}

bool S03_DATA_OBJECT::CHECK_GACHA_NEWS_ITEM(int32_t gachaItem) const {
    return mGACHA_T_NEWS_DATA.Has(gachaItem);
}

const GACHA_INFO& S03_DATA_OBJECT::GET_GACHA_LIST(int32_t tItemNumber) const {
    // Numbers below 1 never reach the table and get the shared missing entry, so the returned
    // reference is valid for them too.
    return tItemNumber < 1 ? Table<GACHA_INFO>::Missing() : mGacha_Info.Get(tItemNumber);
}

bool S03_DATA_OBJECT::HaveGachaList(int32_t tItemIndex) const {
    // Rewards of field raids count as having no list even when the table has one, though
    // GET_GACHA_LIST would still return it.
    return tItemIndex > 0 && mGacha_Info.Has(tItemIndex) && !ITEM_EXTENSIONS::Check_FieldRaidRewardType(tItemIndex);
}

bool S03_DATA_OBJECT::ShowGachaRewardListItem(int32_t tItemIndex) const {
    // Only the showing is held back: for box 2214 HaveGachaList may still say true.
    return tItemIndex != BoxOfSecrets && HaveGachaList(tItemIndex);
}
