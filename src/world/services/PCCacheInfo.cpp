/*
 * Keeps one record for each part of a model. Invalidate marks all of them as stale,
 * SetEquipItemInfo makes those of the new look valid again, and DestroyInvalidEquipItems then
 * removes the rest, so they have to run in that order. A part number outside 0 to 20 is ignored.
 */
#include "world/services/PCCacheInfo.h"

#include "engine/scene/SceneObject.h"

using namespace engine;

void PCCacheInfo::Init(int32_t objIdx, int32_t uniqueNo) {
    ObjectIndex = objIdx;
    UniqueNumber = uniqueNo;
}

PCCacheInfo::EquipItemInfo* PCCacheInfo::GetEquipItemInfo(int32_t partIdx) {
    return partIdx >= 0 && partIdx < EQUIP_ITEM_SIZE ? &mEquipItemInfos[partIdx] : nullptr;
}

void PCCacheInfo::SetEquipItemInfo(int32_t partIdx, int32_t itemID, const Ref<SceneObject>& itemObj,
                                   const Ref<SceneObject>& fxObj) {
    // Overwrites the record without destroying the objects it held, so DestroyItem has to come
    // first if they should go.
    if (EquipItemInfo* part = GetEquipItemInfo(partIdx))
        *part = {itemID, itemObj, fxObj, true};
}

void PCCacheInfo::DestroyItem(int32_t partIdx) {
    if (EquipItemInfo* part = GetEquipItemInfo(partIdx)) {
        SafeDestroy(part->ItemObj);
        SafeDestroy(part->FxObj);
        part->Clear();
    }
}

void PCCacheInfo::Invalidate() {
    for (EquipItemInfo& part : mEquipItemInfos)
        part.IsValid = false;
}

void PCCacheInfo::DestroyInvalidEquipItems() {
    for (int32_t part = 0; part < EQUIP_ITEM_SIZE; ++part)
        if (!mEquipItemInfos[part].IsValid)
            DestroyItem(part);
}
