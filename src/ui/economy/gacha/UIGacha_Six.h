#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/economy/gacha/BoxScreen.h"

#include <array>
#include <vector>

class UIInvenItem;

/// Six things in a box: five lie in small boxes, and the best behind a door that opens last.
class UIGacha_Six : public BoxScreen {
public:
    // From the layout

    Ref<ClipPlayer> openAnim;
    Array<Ref<Sprite>> arrDecoSpr;        // have other pictures for box 2051
    Array<Ref<SceneObject>> itemOpenFX;   // and this the second effect
    Array<Ref<TouchArea>> coverColliders; // each on an object with the digit of its slot in the name
    Array<Ref<Sprite>> gachaInfos;        // hint at what the small boxes hold
    Array<Ref<Sprite>> doorColor;
    Array<Ref<SceneObject>> coverEffects;
    Array<Ref<SceneObject>> doors;
    Array<Ref<UIInvenItem>> results;
    Array<Ref<Sprite>> slotMarkSprite; // on what is still closed
    Ref<SceneObject> finalEffect;
    Ref<SceneObject> rootBtn; // what the player may do in the end
    Ref<SceneObject> retryButtonObj;
    Ref<Label> leftBoxAmountLabel;

    int32_t openitemIndex = -1;                  // the box
    std::vector<ITEM_FACTOR> gachaItems;         // by slot; the last is behind the door
    std::vector<ITEM_FACTOR> shuffledGachaItems; // yet to be placed
    int32_t openInfoFlag = 0;                    // a bit for each open slot
    int32_t openedBoxAmount = 0;
    bool needShowOpenAnim = true;
    bool isAutoOpen = false;
    std::array<bool, 6> SoundCheckButtons{};

    void Init();
    void Set_OpenBoxItemIndex(int32_t boxItem);
    void SetResultInfo(const std::vector<ITEM_FACTOR>& items, int32_t invenSlot);
    void OnClick_Close();

    void OnClick_ItemCover(const Ref<SceneObject>& cover);
    void OnClick_ShowAllItem();
    void OnClick_OpenAniSkip();
    void OnClick_AutoProgress();
    void OnClick_CancelAutoProgress();
    void OnClick_ReOpenBox();

    static void Describe(Description& d);

private:
    static constexpr int32_t Slots = 6, Door = 5;

    void Shown() override;
    void Hidden() override;
    void Cover(bool isBusy) override;

    bool IsOpen(int32_t slot) const { return (openInfoFlag & 1 << slot) != 0; }
    bool IsDone() const { return gachaItems.empty() || openedBoxAmount == Slots; }
    void ShuffleItems();
    void refresh_GachaItemInfo();
    void refresh_ReOpenButton();
    void refresh_AutoProgressUI();
    void PlayGachaAni();
    void openItem(int32_t slot);
    void refresh_OpenItem();
    void set_ReOpenBox();
    void ActiveCoverCol(bool isActive);
    void ActiveMarkIcon(bool isActive);
    void ActiveMarkIcon(int32_t index, bool isActive);
    void PlayOnce(int32_t slot, int32_t sound);
    void CloseDoor();

    Routine GachaOpen();
    Routine AutoOpenItem();
    Routine AutoReOpenBox();
    Routine waitJobDone();
    engine::RunningRoutine intro;
};
