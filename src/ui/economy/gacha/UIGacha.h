#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/economy/gacha/BoxScreen.h"

#include <vector>

class UIGachaResult;

/// Deals what a box gave as cards, one or three, to be turned over.
class UIGacha : public BoxScreen {
public:
    /// What lies on a card.
    struct ItemInfo {
        int32_t ItemIndex = 0;
        Ref<engine::Atlas> Atlas;
        int32_t itemAmount = 0;
    };

    // From the layout. Either kind of deal has an opening and cards of its own.

    Ref<ClipPlayer> OpenAnim, OpenAnimNew;
    Ref<UIGachaResult> Result, oneItemResult;
    Ref<Label> RemainCount;
    Ref<SceneObject> Btn_Root; // what the player may do in the end
    Ref<SceneObject> Btn_Retry;

    std::vector<ItemInfo> itemInfoList; // the best first
    int32_t ItemIndex = 0;              // of the box
    int32_t opened_ItemCount = 0, maxItemCount = 0;
    int32_t soundIndex = -1; // plays with the opening

    void Init();
    void OnClose();
    /// Sorts the caller's list.
    void SetResultInfo(std::vector<ITEM_FACTOR> items, int32_t boxItem, int32_t invenSlot);
    /// Among items of a grade, the higher goes first.
    static int32_t SetItemSortPartsIndex(int32_t partsType);

    void OnClickSkip();
    void AllItemOpen();
    void OnClick_AutoGacha();
    void OnClick_CancelAutoGacha();
    void OnRetryOpenBox();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Cover(bool isBusy) override;

    bool DealsOne() const;
    static void SortItemList(std::vector<ITEM_FACTOR>& items);
    void SetButton();
    void refresh_AutoGachaInfo();
    void PlayGachaOpen();
    void ActiveCoverCol(bool isActive);
    void OpenItem(); // a card has been turned
    void set_ReOpenBox();
    Ref<UIGachaResult> ShownCards() const;

    Routine DirectionOpen();
    Routine AutoOpenItem();
    Routine AutoReOpenBox();
    engine::RunningRoutine direction;
};
