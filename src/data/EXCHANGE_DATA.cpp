/*
 * Reads one exchange row in column order, to its end even when the row is unused, and returns
 * whether it is used.
 */
#include "data/EXCHANGE_DATA.h"

#include "engine/base/Text.h"

namespace {

constexpr int MaterialColumns = 6;
constexpr int32_t MostMaterials = 100; // far more than any exchange takes

} // namespace

bool EXCHANGE_DATA::Read(TableReader& cell) {
    bool used = false;
    cell.Key(mIndex);
    cell(used, mCategory, mTribe, mReadMaterialCount);
    // Checked before the resize, where a negative count would turn into a huge size.
    if (mReadMaterialCount < 0 || mReadMaterialCount > MostMaterials)
        cell.Fail("is no number of materials");
    mMaterialInfo.resize(mReadMaterialCount);
    for (int i = 0; i < MaterialColumns; ++i) {
        // All six groups of three columns must be passed: with 2 materials, 12 columns are
        // skipped.
        if (i >= mReadMaterialCount) {
            cell.Skip(3);
            continue;
        }
        EXCHANGE_MATERIAL_INFO& material = mMaterialInfo[i];
        cell(material.mMaterial_Icon_Index, material.mMaterial_Duplicate_Index, material.mMaterialNeedAmount);
    }
    cell(mResultItemIndex, mResultImprove, mResultAmount, mExchangeIndex);
    std::vector<std::string> servers;
    cell(servers);
    for (const std::string& server : servers)
        if (const int32_t number = engine::ParseInt(server, -1); number >= 0)
            mIncludeServerList.insert(number);
    cell.Skip();
    return used;
}
