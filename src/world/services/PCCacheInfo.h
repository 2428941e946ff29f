#pragma once

#include "engine/Engine.h"

#include <array>

class MonsterUIInfo;

/// What each part of a player's model shows, so that a returning player needs only the parts that have changed.
class PCCacheInfo : public Component {
public:
    struct EquipItemInfo {
        int32_t ItemID = -1;      // -1 for none
        Ref<SceneObject> ItemObj; // the part
        Ref<SceneObject> FxObj;   // an effect of its own, which may hang on a bone
        bool IsValid = false;     // belongs to the present look

        void Clear() { *this = {}; }
    };
    static constexpr int32_t EQUIP_ITEM_SIZE = 21, Skeleton = 14; // the parts, and which of them holds the others

    void Init(int32_t objIdx, int32_t uniqueNo);
    int32_t ObjectIndex = -1, UniqueNumber = -1; // whose model it is

    /// Null where there is no such part.
    EquipItemInfo* GetEquipItemInfo(int32_t partIdx);
    void SetEquipItemInfo(int32_t partIdx, int32_t itemID, const Ref<SceneObject>& itemObj,
                          const Ref<SceneObject>& fxObj);
    void DestroyItem(int32_t partIdx);
    void Invalidate();
    void DestroyInvalidEquipItems();

    // While the model waits

    float CacheTime = 0; // since when
    Ref<MonsterUIInfo> UIInfo;
    Ref<SceneObject> RenderObj; // the parent of the parts

private:
    std::array<EquipItemInfo, EQUIP_ITEM_SIZE> mEquipItemInfos;
};
