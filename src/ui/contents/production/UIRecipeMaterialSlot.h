#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// One material of a recipe: so many of something, or a piece of equipment.
class UIRecipeMaterialSlot : public Component {
public:
    Ref<Sprite> itemIcon;
    Ref<SceneObject> dimmedObj, isLock;
    Ref<Label> equipLevelLabel, equipImproveLabel, materialCountLabel;
    Ref<SceneObject> jewelGridObj;
    Array<Ref<Sprite>> jewelSlotSpr, jewelIconSpr; // one a socket

    void Init();
    void Set_Dimmed(bool active);
    void Set_StackItemInfo(const std::string& countInfo, const Color& color);
    /// For want of one that is improved far enough
    void Set_CantCombineEquipItem(const std::string& currentImprove, const std::string& countInfo);
    void Set_EquipItemInfo(const ITEM_FACTOR& itemFactor);
    void Set_JewelInfo(int32_t itemIndex, const Array<int32_t>& socketInfo);
    void Set_ItemInfo(const Ref<Atlas>& atlas, const std::string& spriteName);

    static void Describe(Description& d);

private:
    void Hidden() override;
};
