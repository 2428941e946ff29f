#pragma once

#include "ui/items/info/UISetItemEffectInfo.h"

/// What belongs to an item's set and what that gives, folded away beside the item at first.
class UISetItemInfo : public Component {
public:
    // From the layout

    Ref<SceneObject> InfoObj; // unfolds
    Ref<Label> SetItemTitleLabel;
    Array<Ref<Label>> SetitemRequireItemNameLabels, SetitemRequireItemTypeLabels;              // the pieces
    Array<Ref<UISetItemEffectInfo>> UISetItemEffectInfos = Array<Ref<UISetItemEffectInfo>>(3); // by level
    Ref<SceneObject> OpenSetItemInfoButtonTrans;
    Ref<Sprite> BackgroundSprite;

    bool IsOpen = false;
    int32_t currItemIndex = 0;

    /// Hides it for an item that belongs to no set.
    void Init(int32_t index);
    void OnClickChangeSetItemInfo();
    void UpdateUI();
    void UpdateSetItemInfos();
    void UpdateSetItemLabels(int32_t setEquipCount, const ITEM_SET_DATA& setData);

    static void Describe(Description& d);

private:
    void ShowPieces(const ITEM_SET_DATA& setData);
    int32_t GetHeight() const;
};
