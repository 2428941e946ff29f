/*
 * Declares the view of one worn item, which is addressed by the number of its equipment slot. The
 * private drawing steps each take only the item records they need, so picture, frame, improvement
 * and growth can be drawn apart.
 */
#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// Draws what the own character wears in one place, on the equipment tab. A tap chooses it there.
class ItemSlot : public Component {
public:
    // From the layout

    Ref<Sprite> emptyItemSpr, SelectSpr, ItemSpr, ItemGradeSpr, ShopIcon, CostumeCombineIcon, sprLockIcon, dimmedSpr;
    Ref<ProgressBar> ExpProgressBar;
    Ref<Label> ItemLevelLabel, ItemEnhanceLabel;
    Ref<SceneObject> hungryObj, setItemIndicatorObj, setItemActiveIndicatorObj;
    Ref<SceneObject> jewelGrid;
    Array<Ref<Sprite>> jewelsIcons, jewelSlots; // one a socket

    int32_t currSlotIndex = 0;

    // Both names run the same reset, so a change there reaches the callers of either.
    void Reset(int32_t slotIndex) { reset(slotIndex); }
    void UpdateEquipmentSet(int32_t slotIndex) { reset(slotIndex); }
    void SetSelectSlot(bool isActive);
    void DeSelectSlot() { SetSelectSlot(false); }
    Ref<Atlas> GetSlectSlotAtlas() const;
    void SetDimmedSprite(bool nVisible);
    void OnClickSlotItem();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void reset(int32_t slotIndex);
    // `look` and `worn` have the same type, so swapping them compiles without a warning. The frame
    // is given only `look`, the improvement and the experience bar only `worn`.
    void ShowIcon(const ITEM_FACTOR& look, const ITEM_FACTOR& worn);
    void ShowFrame(const ITEM_FACTOR& look);
    void ShowImprove(const ITEM_FACTOR& worn);
    void ShowLevel(int32_t item);
    void ShowGrowth(const ITEM_FACTOR& look, const ITEM_FACTOR& worn);
    void setExperienceBar(const ITEM_FACTOR& worn);
    void FollowGrowth();
    void Refresh_Hungry();
    void refresh_SetItemIndicator(const ITEM_FACTOR& look);
    bool Grows() const;
};
