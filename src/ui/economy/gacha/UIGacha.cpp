/*
 * Shows the opening of a box and the cards with its contents, then uses the next box.
 * SetResultInfo takes the contents and starts either the animation or, in automatic mode, the
 * cards at once; both ways meet in OnClickSkip, which deals the cards. Each turned card comes back
 * through OpenItem, and the last one frees the buttons or starts AutoReOpenBox. That leads to
 * set_ReOpenBox, which sends the request for another box. autoProgress chooses the way at each
 * step, and opened_ItemCount against maxItemCount tells when a box is done.
 */
#include "ui/economy/gacha/UIGacha.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "rules/Colours.h"
#include "rules/InventorySearch.h"
#include "rules/ItemNews.h"
#include "ui/economy/gacha/UIGachaResult.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIGacha, Component, autoGachaBtn, autoGachaLabel, autoProgressLabel, OpenAnim, OpenAnimNew, Result,
         oneItemResult, RemainCount, Btn_Root, Btn_Retry, OnClose, OnClickSkip, AllItemOpen, OnRetryOpenBox);

namespace {

constexpr const char* OpeningClip = "temp_gacha_openning";

bool IsShown(const Ref<UIGachaResult>& cards) {
    return cards && cards->Object().Active();
}

} // namespace

void UIGacha::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::UI_GACHA_ITEM_OPEN, this, &UIGacha::OpenItem);
}

void UIGacha::Hidden() {
    BoxScreen::Hidden();
    Init();
}

/// When no contents come after all, the player may go on, and what goes on by itself tries again.
void UIGacha::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(!isBusy, Btn_Root);
    if (!isBusy && autoProgress)
        Begin(nextBox, AutoReOpenBox());
}

// Clears the screen but leaves ItemIndex, the slot and autoProgress alone, so the next box of the
// same kind can follow.
void UIGacha::Init() {
    opened_ItemCount = 0;
    SET_ACTIVE_GAMEOBJECT(false, OpenAnim);
    SET_ACTIVE_GAMEOBJECT(false, OpenAnimNew);
    for (const Ref<UIGachaResult>& cards : {Result, oneItemResult}) {
        SET_ACTIVE_GAMEOBJECT(false, cards);
        // Otherwise AutoOpenItem could take the finished animation of the last box for that of the
        // next.
        if (cards)
            cards->finishAnim = false;
    }
    SET_ACTIVE_GAMEOBJECT(false, Btn_Root);
}

void UIGacha::OnClose() {
    if (!Object().Active())
        return;
    Init();
    Object().SetActive(false);
    // Also stops the waiting routines, so no further box is used by itself after closing.
    OnClick_CancelAutoGacha();
    CloseInfoOfUsedUp(ItemIndex, invenSlotIndex);
}

// What the box gave

bool UIGacha::DealsOne() const {
    return OpenAnimNew && CheckOneGacha(ItemIndex);
}

int32_t UIGacha::SetItemSortPartsIndex(int32_t partsType) {
    constexpr int32_t firstWeapon = 13, lastWeapon = 21;
    if (partsType >= firstWeapon && partsType <= lastWeapon)
        return 4;
    switch (partsType) {
    case 9: // clothes
        return 4;
    case 10: // gloves
    case 11: // ring
        return 3;
    case 7:  // necklace
    case 12: // boots
        return 2;
    default:
        return 0;
    }
}

// Sorts from high to low by item type and, within a type, by the rank from SetItemSortPartsIndex.
// An item of type 3 comes before all of type 2; among those, parts 13 with rank 4 comes before
// parts 12 with rank 2. Equal items keep the order in which they came.
void UIGacha::SortItemList(std::vector<ITEM_FACTOR>& items) {
    std::ranges::stable_sort(items, std::greater(), [](const ITEM_FACTOR& item) {
        return std::pair(ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex),
                         SetItemSortPartsIndex(ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex)));
    });
}

void UIGacha::SetResultInfo(std::vector<ITEM_FACTOR> items, int32_t boxItem, int32_t invenSlot) {
    constexpr size_t three = 3;
    EndCraft();
    // Must come after EndCraft: if that lifts the cover, Cover shows the buttons and, in automatic
    // mode, starts nextBox, which would use another box before this one is turned.
    nextBox.Stop();
    SET_ACTIVE_GAMEOBJECT(false, Btn_Root);
    ItemIndex = boxItem;
    invenSlotIndex = invenSlot;
    SortItemList(items);
    // Kept until the last card is turned; if the screen is hidden earlier, BoxScreen::Hidden tells
    // these gains.
    faceDown = items;
    for (const Ref<UIGachaResult>& cards : {Result, oneItemResult})
        if (cards)
            cards->resultBoxIndex = boxItem;
    itemInfoList.clear();
    SetButton();
    refresh_AutoGachaInfo();
    for (const ITEM_FACTOR& item : items)
        itemInfoList.push_back({item.mIndex, ItemTable().GetItemAtlas(item.mIndex), item.mDuplication});
    if (items.size() == three || CheckOneGacha(boxItem))
        PlayGachaOpen();
}

void UIGacha::SetButton() {
    const int32_t left = Get_inventoryItemTotalAmount(ItemIndex);
    SET_LABEL_FIXCOLOR(RemainCount, VDStringTable::Get(10548, left));
    SET_ACTIVE_GAMEOBJECT(left > 0, RemainCount);
    SET_ACTIVE_GAMEOBJECT(left > 0, Btn_Retry);
    if (left < 1)
        invenSlotIndex = 0;
}

// The button for automatic opening needs both cards on screen and another box in the inventory.
// SetResultInfo calls this before the cards are dealt, so OnClickSkip has to call it again.
void UIGacha::refresh_AutoGachaInfo() {
    ShowAuto({this, &UIGacha::OnClick_AutoGacha}, {this, &UIGacha::OnClick_CancelAutoGacha});
    const bool more = ItemIndex != 0 && ShownCards() && Get_inventoryItemTotalAmount(ItemIndex) > 0;
    SET_ACTIVE_GAMEOBJECT(more, autoGachaBtn);
    SET_ACTIVE_GAMEOBJECT(more, autoGachaLabel);
    SET_ACTIVE_GAMEOBJECT(more, RemainCount);
    SET_ACTIVE_GAMEOBJECT(ItemIndex != 0 && autoProgress, autoProgressLabel);
}

// The opening

void UIGacha::ActiveCoverCol(bool isActive) {
    for (const Ref<UIGachaResult>& cards : {Result, oneItemResult})
        if (cards)
            for (const Ref<UIGachaResultItem>& card : cards->Items)
                if (card)
                    card->ActiveCoverCol(isActive);
}

void UIGacha::PlayGachaOpen() {
    ActiveCoverCol(false);
    if (autoProgress) {
        OnClickSkip();
        Begin(opening, AutoOpenItem());
    } else {
        Begin(direction, DirectionOpen());
    }
}

Routine UIGacha::DirectionOpen() {
    constexpr int32_t sound = 409_sound;
    SET_ACTIVE_GAMEOBJECT(false, Result);
    SET_ACTIVE_GAMEOBJECT(false, oneItemResult);
    soundIndex = Global().PLAY_UI_EFFECT_SOUND2(sound);
    if (const Ref<ClipPlayer> player = DealsOne() ? OpenAnimNew : OpenAnim) {
        player->Object().SetActive(true);
        co_await PlayThrough(player, OpeningClip);
    }
    // The end of the animation takes the same way as a skip by the player.
    OnClickSkip();
}

void UIGacha::OnClickSkip() {
    ActiveCoverCol(false);
    // The stored number is replaced by -1, so a later skip does not stop a sound that has taken
    // over the old one.
    Global().STOP_UI_EFFECT_SOUND2(std::exchange(soundIndex, -1));
    const bool one = DealsOne();
    const Ref<ClipPlayer> player = one ? OpenAnimNew : OpenAnim;
    const Ref<UIGachaResult> cards = one ? oneItemResult : Result;
    if (!player || !cards)
        return;
    direction.Stop();
    player->Show(OpeningClip, 1);
    player->Object().SetActive(false);
    cards->ResetItems();
    cards->Object().SetActive(true);
    refresh_AutoGachaInfo();
    // Must be set before the cards can be turned, because OpenItem compares its count with it.
    maxItemCount = one ? 1 : 3;
    cards->OpenItems(itemInfoList);
}

// Turning the cards

Ref<UIGachaResult> UIGacha::ShownCards() const {
    return IsShown(Result) ? Result : IsShown(oneItemResult) ? oneItemResult : nullptr;
}

void UIGacha::AllItemOpen() {
    if (const Ref<UIGachaResult> cards = ShownCards())
        cards->AllItemOpen();
}

// Runs once for each turned card. With three cards the counts 1 and 2 return at once and 3 goes
// on.
void UIGacha::OpenItem() {
    if (++opened_ItemCount < maxItemCount)
        return;
    // The player has now seen everything, so hiding the screen has nothing left to tell.
    faceDown.clear();
    SET_ACTIVE_GAMEOBJECT(true, Btn_Root);
    if (!autoProgress)
        return;
    if (Get_inventoryItemTotalAmount(ItemIndex) < 1)
        OnClick_CancelAutoGacha();
    else
        Begin(nextBox, AutoReOpenBox());
}

Routine UIGacha::AutoOpenItem() {
    co_await Seconds(2.5);
    // Waits for the cards to finish their animation. If none are shown the wait ends too, and
    // AllItemOpen then does nothing.
    co_await Until([this] {
        const Ref<UIGachaResult> cards = ShownCards();
        return !cards || cards->finishAnim;
    });
    AllItemOpen();
}

// The next box

Routine UIGacha::AutoReOpenBox() {
    // The pause leaves time to cancel, which stops this routine before a box is used.
    co_await Seconds(1);
    set_ReOpenBox();
}

void UIGacha::set_ReOpenBox() {
    if (IsAwaiting())
        return;
    // Asks for as many empty slots as the last dealt box had cards.
    const bool hasRoom = CheckEmptyInventorySlot(maxItemCount);
    if (!hasRoom)
        Global().SHOW_MESSAGE_2(10477_text, Colours::White);
    // The stack in the old slot may be used up while another lies elsewhere. A slot below 0 means
    // that none was found.
    if (hasRoom && !HoldsBox(ItemIndex))
        invenSlotIndex = Get_InventoryInfoSlotIndex(ItemIndex);
    if (!hasRoom || invenSlotIndex < 0) {
        if (autoProgress)
            OnClick_CancelAutoGacha();
    } else if (UseBox()) {
        // Only after the request was sent; if it was not, the cards stay on screen.
        Init();
    } else if (autoProgress) { // something else is on its way
        Begin(nextBox, AutoReOpenBox());
    }
}

void UIGacha::OnRetryOpenBox() {
    if (autoProgress)
        Global().SHOW_MESSAGE_2(10547_text, Colours::White);
    else
        set_ReOpenBox();
}

void UIGacha::OnClick_AutoGacha() {
    autoProgress = true;
    refresh_AutoGachaInfo();
    const Ref<UIGachaResult> cards = ShownCards();
    // With cards on screen, the box is done when all are turned; without cards, when no opening
    // animation is running.
    const bool isDone = cards ? opened_ItemCount >= maxItemCount : !direction;
    if (isDone)
        set_ReOpenBox();
    else if (cards && cards->finishAnim)
        cards->AllItemOpen();
    else
        Begin(opening, AutoOpenItem());
}

// A box already asked for can still arrive; it is then opened with the animation, as if by hand.
void UIGacha::OnClick_CancelAutoGacha() {
    autoProgress = false;
    refresh_AutoGachaInfo();
    opening.Stop();
    nextBox.Stop();
}
