/*
 * Fills the tables for reinforcing, melting, exchanging, improving, composing, enchanting and
 * enhancing items and for earrings, and answers lookups on several of them. Most loaders hand a
 * table and its description to Load, while the enchant and enhanced ones walk the rows themselves
 * because their rows are stored differently. The lookups read what the loaders left behind, so the
 * matching loader has to run first. A lookup by level or by result that matches nothing returns a
 * shared Missing() record by reference instead of null.
 */
#include "data/EXCHANGE_DATA.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_EARRING_INFO_DATA.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/MELT_INFO.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"

void S03_DATA_OBJECT::LOAD_REINFORCE_INFO_CSV() {
    Load(mREINFORCE_INFO, {.name = "REINFORCE_INFO", .width = 22, .loader = "LOAD_REINFORCE_INFO_CSV"});
}

void S03_DATA_OBJECT::LOAD_MELT_INFO_CSV() {
    Load(mMELT_INFO, {.name = "MELT_INFO", .width = 10, .loader = "LOAD_MELT_INFO_CSV"});
}

void S03_DATA_OBJECT::LOAD_EXCHANGE_INFO_CSV() {
    Load(mEXCHANGE_DATA, {.name = "EXCHANGE_INFO", .width = 29, .loader = "LOAD_EXCHANGE_INFO_CSV"});
}

void S03_DATA_OBJECT::LOAD_ITEM_IMPROVE_TRANS_INFO_CSV() {
    // The reverse index is emptied by hand because the callback below only adds to it; without
    // this a second load would append to the old lists.
    mIMPROVE_TRANS_RESULT_INFO = {};
    Load(mIMPROVE_TRANS_INFO,
         {.name = "ITEM_IMPROVE_TRANS_INFO",
          .width = 4,
          .tooLow = "ITEM_IMPROVE_TRANS_INFO 인덱스 오류 ({0})!!",
          .taken = "ITEM_IMPROVE_TRANS_INFO 이미 인덱스 소유함 ({0})!!"},
         [this](const ITEM_IMPROVE_TRANS_DATA& transfer) {
             for (int32_t target : transfer.mTransitem) {
                 std::vector<int32_t>& sources = mIMPROVE_TRANS_RESULT_INFO[target];
                 // Looking at the last entry is enough, since one row's targets are handled
                 // together. Row 7 with targets 30, 30 and 41 leaves 7 once under 30 and once
                 // under 41.
                 if (sources.empty() || sources.back() != transfer.mIndex)
                     sources.push_back(transfer.mIndex);
             }
         });
}

// Takes the first row whose level matches, where the silver cost lookup below keeps the last. An
// unknown level gives Missing(), so the reference can be read either way.
const REINFORCE_INFO& S03_DATA_OBJECT::GET_ITEM_REINFORCE_INFO(int32_t mIndex, int32_t reinforce) const {
    const std::vector<REINFORCE_INFO>& levels = mREINFORCE_INFO.Get(mIndex);
    const auto found = std::ranges::find(levels, reinforce, &REINFORCE_INFO::mReinforceLevel);
    return found == levels.end() ? Table<REINFORCE_INFO>::Missing() : *found;
}

/// Where a level stands there twice, its last cost holds.
int32_t S03_DATA_OBJECT::GET_SILVER_COST_ITEM_REINFORCE_INFO(int32_t mIndex, int32_t reinforce) const {
    // This value survives when the index is below 1 or no row has the level, so a cost of 0 stays
    // distinct from no cost.
    int32_t cost = -1;
    if (mIndex >= 1)
        for (const REINFORCE_INFO& level : mREINFORCE_INFO.Get(mIndex))
            if (level.mReinforceLevel == reinforce)
                cost = level.mSilverCost;
    return cost;
}

const MELT_INFO& S03_DATA_OBJECT::GET_ITEM_MELT_INFO(int32_t mIndex, int32_t melt) const {
    const std::vector<MELT_INFO>& levels = mMELT_INFO.Get(mIndex);
    const auto found = std::ranges::find(levels, melt, &MELT_INFO::mMeltLevel);
    return found == levels.end() ? Table<MELT_INFO>::Missing() : *found;
}

const EXCHANGE_DATA& S03_DATA_OBJECT::GET_EXCHANGE_DATA(int32_t key) const {
    return mEXCHANGE_DATA.Get(key);
}

void S03_DATA_OBJECT::LOAD_ITEM_COMPOSE_INFO_FORM_CSV() {
    // No number lies below INT32_MIN, so with this bound a test like the one in
    // LOAD_ITEM_ENCHANT_INFO_CSV can turn no row away.
    Load(mITEM_COMPOSE_INFO, {.name = "ITEM_COMPOSE_INFO", .width = 14, .lowest = INT32_MIN});
}

/// Each row is one material of an item.
void S03_DATA_OBJECT::LOAD_ITEM_ENCHANT_INFO_CSV() {
    const TableKind kind = {
        .name = "ITEM_ENCHANT_INFO", .width = 12, .tooLow = "ITEM_ENCHANT_INFO 인덱스 오류 ({0})!!"};
    // Emptied before the file is opened, so a failed open or a bad header leaves an empty table
    // and not the previous one.
    mITEM_ENCHANT_DATA = {};
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        const int32_t item = cells.Number();
        // A number that is too low ends the whole load, and the rows stored before it stay.
        if (item < kind.lowest)
            return kind.Report(kind.tooLow, item);
        ITEM_ENCHANT_MAT_DATA material;
        material.Read(cells);
        // Checked before anything is stored, so a row that could not be read in full never creates
        // an item entry.
        if (!cells.Complete())
            return;
        // The first row of an item creates its entry and later rows find it again, so writing
        // mIndex each time is harmless.
        ITEM_ENCHANT_DATA& enchanted = mITEM_ENCHANT_DATA[item];
        enchanted.mIndex = item;
        if (!enchanted.enchantMaterialData.Add(material.materialIndex, material))
            cells.Fail("ends a second row for the same material");
    }
}

/// Unlike elsewhere, a number that is taken costs only its own row.
void S03_DATA_OBJECT::LOAD_ITEM_ENHANCED_INFO_CSV() {
    const TableKind kind = {.name = "ITEM_ENHANCED_INFO",
                            .width = 8,
                            .tooLow = "ITEM_ENHANCED_INFO 인덱스 오류 ({0})!!",
                            .taken = "<< ITEM_ENHANCED_INFO 중복 인덱스 : {0} >>"};
    mITEM_ENHANCED_INFO = {};
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        const int32_t number = cells.Number();
        // Unlike a taken number, one that is too low stops the load here, with the earlier recipes
        // kept.
        if (number < kind.lowest)
            return kind.Report(kind.tooLow, number);
        ITEM_ENHANCED_INFO recipe;
        recipe.Read(cells);
        if (!cells.Complete())
            return;
        if (!mITEM_ENHANCED_INFO.Add(number, std::move(recipe)))
            kind.Report(kind.taken, number);
    }
}

void S03_DATA_OBJECT::LOAD_ITEM_EARRING_INFO_CSV() {
    Load(mITEM_EARRING_INFO, {.name = "ITEM_EARRING_INFO", .width = 9, .loader = "LOAD_ITEM_EARRING_INFO_FROM_CSV"});
}

// Searches by what a recipe yields, not by its row number, so it walks the table until the first
// recipe whose mRes_1 matches. A negative index is turned away beforehand and cannot match a row
// that holds a negative result.
const ITEM_COMPOSE_INFO& S03_DATA_OBJECT::GET_ITEM_COMPOSE_INFO(int32_t itemIndex) const {
    if (itemIndex >= 0)
        for (const auto& [number, recipe] : mITEM_COMPOSE_INFO)
            if (recipe.mRes_1 == itemIndex)
                return recipe;
    return Table<ITEM_COMPOSE_INFO>::Missing();
}

const ITEM_EARRING_INFO_DATA& S03_DATA_OBJECT::GET_EARRING_INFO(int32_t nIndex) const {
    return mITEM_EARRING_INFO.Get(nIndex);
}
