#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

/// Plays the opening of one kind of box on the item's page. The first picture stands still until the server tells what
/// the box gave; then whoever shows the page hears of it.
class UIBroadCast : public Component {
public:
    Ref<SceneObject> rootObj; // what hides at the end
    Ref<ClipPlayer> playAnim;
    Array<Ref<SceneObject>> initDisableObjs; // hidden at the start
    int32_t itemKey = 0;                     // the box
    int32_t optainInvenIndex = -1;           // where the new item is
    int32_t usedItemIndex = 0;

    /// From the press until it has shown what the box gave.
    bool IsOpening() const;

    void GetItemInfo(ITEM_FACTOR itemIfno, int32_t invenIndex, int32_t usedItemIndex);
    void AnimPlay(int32_t useItemIndex);
    void AnimFinish(); // the clip says so
    void OnClickUseSelectInvenItem();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    Routine InitAnim();

    void OnItemUsed(int32_t result);

    ITEM_FACTOR itemFactor; // the new item
    bool isOpening = false;
};
