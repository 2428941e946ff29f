/*
 * Runs the opening of a box of six: five small boxes in free order, then a door. SetResultInfo
 * takes the contents, places them by slot and lets PlayGachaAni choose between the intro, its end
 * and an automatic run. Taps and AutoOpenItem both lead to openItem, which shows the thing and
 * counts it in refresh_OpenItem; the sixth ends the box. set_ReOpenBox then asks for the next one,
 * by button or, while autoProgress is set, after a pause. An empty gachaItems means that nothing
 * is left to open.
 */
#include "ui/economy/gacha/UIGacha_Six.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "rules/Colours.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIGacha_Six, Component, autoGachaBtn, autoGachaLabel, autoProgressLabel, openAnim, arrDecoSpr, itemOpenFX,
         coverColliders, gachaInfos, doorColor, coverEffects, doors, results, slotMarkSprite, finalEffect, rootBtn,
         retryButtonObj, leftBoxAmountLabel, OnClick_Close, OnClick_ItemCover, OnClick_ShowAllItem, OnClick_OpenAniSkip,
         OnClick_ReOpenBox);

namespace {

constexpr const char *IntroClip = "UIGacha_Six_anim", *DoorClip = "UIGacha_Six_OpenDoor";
constexpr int32_t StoneBox = 2051, Best = 4;
constexpr int32_t Things = 6; // in each

int32_t GradeOf(const ITEM_FACTOR& item) {
    return ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex);
}

/// Puts an ending to a picture's name, or takes it away.
void SetEnding(Sprite& sprite, std::string_view ending, bool has) {
    std::string name = sprite.SpriteName();
    const size_t at = name.find(ending);
    // Nothing to do when the name is already as wanted, so repeated calls never add the ending
    // twice: "deco" becomes "deco_51" and stays so until has is false.
    if ((at != name.npos) == has)
        return;
    has ? name.append(ending) : name.erase(at, ending.size());
    sprite.SetSprite(name);
}

const char* HintOf(int32_t box) {
    return box == StoneBox ? "UI_icon_gacha_icon03" : box == 2042 || box == 2401 ? "UI_icon_gacha_icon" : "";
}

} // namespace

void UIGacha_Six::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::UI_GACHA_ITEM_OPEN, this, &UIGacha_Six::refresh_OpenItem);
}

void UIGacha_Six::Hidden() {
    BoxScreen::Hidden();
    Init();
}

/// When no contents come after all, the player may go on, and what goes on by itself tries again.
void UIGacha_Six::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(!isBusy, rootBtn);
    // AutoReOpenBox waits three seconds before it asks again.
    if (!isBusy && autoProgress)
        Begin(nextBox, AutoReOpenBox());
}

// Leaves autoProgress, the box and its inventory slot alone, so that an automatic run can go on
// across boxes.
void UIGacha_Six::Init() {
    gachaItems.clear();
    SET_ACTIVE_GAMEOBJECT(false, rootBtn);
    isAutoOpen = false;
    openInfoFlag = openedBoxAmount = 0;
    for (const Ref<UIInvenItem>& result : results)
        SET_ACTIVE_GAMEOBJECT(false, result);
    for (const Ref<SceneObject>& effect : coverEffects)
        SET_ACTIVE_GAMEOBJECT(false, effect);
    if (openAnim)
        openAnim->Show(IntroClip, 0);
}

void UIGacha_Six::Set_OpenBoxItemIndex(int32_t boxItem) {
    openitemIndex = boxItem;
    const bool isStone = boxItem == StoneBox;
    // Box 2051 turns on effect 1 and any other box effect 0; the rest go off.
    for (int32_t i = 0; i < itemOpenFX.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(i == int32_t(isStone), itemOpenFX[i]);
    for (const Ref<Sprite>& sprite : arrDecoSpr)
        if (sprite)
            SetEnding(*sprite, "_51", isStone);
}

void UIGacha_Six::SetResultInfo(const std::vector<ITEM_FACTOR>& items, int32_t invenSlot) {
    // Anything but six things is dropped before the screen changes, as the code below reads slots
    // 0 to 5 without asking.
    if (items.size() != Slots)
        return;
    EndCraft();
    nextBox.Stop();
    // Has to come before ShuffleItems, which only appends to gachaItems, and clears the bits and
    // the count of the box before.
    Init();
    ActiveMarkIcon(true);
    invenSlotIndex = invenSlot;
    // Two copies: placing uses up shuffledGachaItems, while faceDown stays whole until the sixth
    // slot is open.
    shuffledGachaItems = faceDown = items;
    ShuffleItems();
    refresh_ReOpenButton();
    refresh_AutoProgressUI();
    refresh_GachaItemInfo();
    PlayGachaAni();
}

/// Any order, but the best last; among equals, the one that came later.
void UIGacha_Six::ShuffleItems() {
    std::vector<ITEM_FACTOR>& left = shuffledGachaItems;
    // Lowest grade first, and stable: grades 1, 4, 2, 4, 1, 3 become 1, 1, 2, 3, 4, 4, with the
    // later 4 at the end.
    std::ranges::stable_sort(left, {}, GradeOf);
    while (!left.empty()) {
        // The bound leaves out the last entry while there are others: with six left, index 4 is
        // the highest drawn. So the last is placed only when alone, in slot 5 behind the door.
        const int32_t next = left.size() > 1 ? RandomInt(0, int32_t(left.size()) - 2) : 0;
        gachaItems.push_back(left[size_t(next)]);
        left.erase(left.begin() + next);
    }
}

void UIGacha_Six::refresh_GachaItemInfo() {
    // A small box with a grade 4 thing shows its own mark; the others show the hint that goes with
    // the kind of box.
    for (int32_t slot = 0; slot < std::min(gachaInfos.Length(), Door); ++slot)
        SET_SPRITE(gachaInfos[slot],
                   GradeOf(gachaItems[size_t(slot)]) == Best ? "UI_icon_gacha_icon02" : HintOf(openitemIndex));
    for (const Ref<Sprite>& light : doorColor)
        SET_SPRITE(light, GradeOf(gachaItems[Door]) == Best ? "UI_img_doorlight01" : "UI_img_doorlight");
    // Lets each slot sound once more for the new box.
    SoundCheckButtons.fill(false);
}

void UIGacha_Six::refresh_ReOpenButton() {
    const ITEM_FACTOR held = GET_SELECT_ITEM_FACTOR(invenSlotIndex, false);
    const bool has = held.mIndex == openitemIndex;
    // Three cases: the slot still holds this box and its count is shown; it has index 0, so the
    // slot is forgotten and label and button go; or it holds something else, and all stays as it
    // is.
    if (!has && held.mIndex != 0)
        return;
    if (has)
        SET_LABEL_FIXCOLOR(leftBoxAmountLabel, VDStringTable::Get(10548, held.mDuplication));
    else
        invenSlotIndex = 0;
    SET_ACTIVE_GAMEOBJECT(has, leftBoxAmountLabel);
    SET_ACTIVE_GAMEOBJECT(has, retryButtonObj);
}

void UIGacha_Six::refresh_AutoProgressUI() {
    ShowAuto({this, &UIGacha_Six::OnClick_AutoProgress}, {this, &UIGacha_Six::OnClick_CancelAutoProgress});
    const bool more = HoldsBox(openitemIndex);
    SET_ACTIVE_GAMEOBJECT(more && !needShowOpenAnim, autoGachaBtn);
    // Where both refreshes run, this one comes second and so decides on the label, which stays
    // hidden until the intro has been shown.
    SET_ACTIVE_GAMEOBJECT(more && !needShowOpenAnim, leftBoxAmountLabel);
    SET_ACTIVE_GAMEOBJECT(more && autoProgress, autoProgressLabel);
}

// The opening

void UIGacha_Six::ActiveCoverCol(bool isActive) {
    for (const Ref<TouchArea>& cover : coverColliders)
        SET_ENABLE_BOXCOLLIDER(isActive, cover);
}

void UIGacha_Six::ActiveMarkIcon(bool isActive) {
    for (int32_t slot = 0; slot < Door; ++slot)
        ActiveMarkIcon(slot, isActive);
}

void UIGacha_Six::ActiveMarkIcon(int32_t index, bool isActive) {
    // Indexes out of range are ignored, so openItem may pass the door's slot, which has no mark.
    if (index >= 0 && index < std::min(slotMarkSprite.Length(), Door) && slotMarkSprite[index])
        slotMarkSprite[index]->SetAlpha(isActive ? 1 : 0);
}

void UIGacha_Six::PlayGachaAni() {
    // An automatic run goes straight to the intro's end and opens the slots. Otherwise the intro
    // plays for the first box only, since needShowOpenAnim is raised again just by OnClick_Close.
    if (autoProgress) {
        OnClick_OpenAniSkip();
        Begin(opening, AutoOpenItem());
    } else if (!needShowOpenAnim) {
        OnClick_OpenAniSkip();
    } else {
        ActiveCoverCol(false);
        ActiveMarkIcon(true);
        Begin(intro, GachaOpen());
    }
}

Routine UIGacha_Six::GachaOpen() {
    constexpr int32_t sound = 422_sound;
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await PlayThrough(openAnim, IntroClip);
    // Must fall before refresh_AutoProgressUI, which keeps the button hidden while it is set.
    needShowOpenAnim = false;
    ActiveCoverCol(true);
    refresh_ReOpenButton();
    refresh_AutoProgressUI();
    // Stays last, because it stops intro, the very routine running here.
    OnClick_OpenAniSkip();
}

void UIGacha_Six::OnClick_OpenAniSkip() {
    intro.Stop();
    if (openAnim)
        openAnim->Show(IntroClip, 1);
}

// Opening a slot

void UIGacha_Six::OnClick_ItemCover(const Ref<SceneObject>& cover) {
    if (autoProgress || !cover)
        return;
    // The slot is the lowest digit from 0 to 5 found anywhere in the name: "cover3" opens slot 3,
    // but "cover12" would open slot 1.
    for (int32_t slot = 0; slot < Slots; ++slot)
        if (cover->Name().find(char('0' + slot)) != std::string::npos)
            return openItem(slot);
}

void UIGacha_Six::PlayOnce(int32_t slot, int32_t sound) {
    // The exchange sets the flag and returns its old value, so only the first call for a slot
    // makes a sound.
    if (!std::exchange(SoundCheckButtons[size_t(slot)], true))
        Global().PLAY_UI_EFFECT_SOUND(sound);
}

void UIGacha_Six::openItem(int32_t slot) {
    constexpr int32_t boxSound = 423_sound, doorSound = 424_sound;
    // Refuses slots without contents, as after Init, and the door while fewer than five others are
    // open.
    if (slot >= std::ssize(gachaItems) || (slot == Door && openedBoxAmount < Door))
        return;
    if (slot == Door && openAnim)
        openAnim->Play(DoorClip);
    PlayOnce(slot, slot == Door ? doorSound : boxSound);
    if (IsOpen(slot))
        return;
    // Slot 3 sets bit 8, and all six make 63. The bit keeps a slot from being counted twice.
    openInfoFlag |= 1 << slot;
    const ITEM_FACTOR& item = gachaItems[size_t(slot)];
    if (GradeOf(item) == Best && Check_IsEquipmentItem(item.mIndex))
        AskNewsFromBox(item.mIndex);
    if (slot < results.Length() && results[slot]) {
        results[slot]->SetItemData_New(-1, -1, item, ItemTable().GetItemAtlas(item.mIndex), item.mDuplication);
        results[slot]->Object().SetActive(true);
    }
    if (slot < std::min(coverEffects.Length(), Door))
        SET_ACTIVE_GAMEOBJECT(true, coverEffects[slot]);
    ActiveMarkIcon(slot, false);
    // Comes last, as the sixth slot may end the box and start the wait for the next.
    refresh_OpenItem();
}

void UIGacha_Six::refresh_OpenItem() {
    // Only the step to exactly six goes on, so the ending runs once for each box.
    if (++openedBoxAmount != Slots)
        return;
    faceDown.clear();
    SET_ACTIVE_GAMEOBJECT(true, rootBtn);
    if (!autoProgress)
        return;
    if (HoldsBox(openitemIndex))
        Begin(nextBox, AutoReOpenBox());
    else
        OnClick_CancelAutoProgress();
}

Routine UIGacha_Six::AutoOpenItem() {
    isAutoOpen = true;
    co_await Seconds(0.5);
    // Going up in order brings the door last, when openItem will accept it. With nothing open yet,
    // the small boxes open at 0.5, 0.65, 0.8, 0.95 and 1.1 s, and the door at 2.1 s after the
    // longer pause.
    for (int32_t slot = 0; slot < Slots; ++slot) {
        if (IsOpen(slot))
            continue;
        openItem(slot);
        co_await Seconds(slot == Door - 1 ? 1 : 0.15);
    }
    isAutoOpen = false;
}

void UIGacha_Six::OnClick_ShowAllItem() {
    // While one run is under way, isAutoOpen keeps a second from starting.
    if (!needShowOpenAnim && !isAutoOpen)
        Begin(opening, AutoOpenItem());
}

// The next box

void UIGacha_Six::CloseDoor() {
    if (openAnim)
        openAnim->Stop();
    for (const Ref<SceneObject>& door : doors)
        if (door)
            door->SetPosition({0, 0, 0});
}

void UIGacha_Six::set_ReOpenBox() {
    if (IsAwaiting())
        return;
    // Asks for room for all six before a box is spent.
    const bool isFull = !CheckEmptyInventorySlot(Things);
    if (isFull)
        Global().SHOW_MESSAGE_2(10477_text, Colours::White);
    if (isFull || !HoldsBox(openitemIndex)) {
        if (autoProgress)
            OnClick_CancelAutoProgress();
    } else if (UseBox()) {
        SET_ACTIVE_GAMEOBJECT(false, finalEffect);
        // Empties gachaItems, so that IsDone holds and no slot opens until SetResultInfo brings
        // the next contents.
        Init();
        ActiveMarkIcon(true);
        CloseDoor();
    } else if (autoProgress) { // something else is on its way
        Begin(nextBox, AutoReOpenBox());
    }
}

Routine UIGacha_Six::AutoReOpenBox() {
    // Keeps what was opened in view for a while, since asking for the next box clears it.
    co_await Seconds(3);
    set_ReOpenBox();
}

Routine UIGacha_Six::waitJobDone() {
    co_await NextFrame();
    set_ReOpenBox();
}

/// The door takes its time. After a box that gave nothing, there is none to wait for.
void UIGacha_Six::OnClick_ReOpenBox() {
    // Measured in lengths of the door's clip: at normal speed, a clip of 2 seconds holds the
    // button back for 5.
    constexpr float lengths = 2.5f;
    if (autoProgress)
        return Global().SHOW_MESSAGE_2(10547_text, Colours::White);
    const Ref<ClipState> door = openAnim ? openAnim->State(DoorClip) : nullptr;
    const bool isDoorOpen = gachaItems.empty() || !door || door->NormalisedTime() >= lengths;
    if (IsDone() && isDoorOpen)
        set_ReOpenBox();
}

void UIGacha_Six::OnClick_AutoProgress() {
    if (!CheckEmptyInventorySlot(Things))
        return Global().SHOW_MESSAGE_2(10477_text, Colours::White);
    if (!HoldsBox(openitemIndex))
        return;
    // Set before any slot opens, because refresh_OpenItem reads it at the sixth to decide whether
    // another box follows.
    autoProgress = true;
    refresh_AutoProgressUI();
    // A finished box leads to the next one on the following frame; an unfinished one has its
    // closed slots opened first.
    if (IsDone())
        Begin(nextBox, waitJobDone());
    else
        Begin(opening, AutoOpenItem());
}

void UIGacha_Six::OnClick_CancelAutoProgress() {
    autoProgress = false;
    refresh_AutoProgressUI();
    opening.Stop();
    nextBox.Stop();
    // A stopped AutoOpenItem never reaches its own last line, and with the flag left set
    // OnClick_ShowAllItem would do nothing.
    isAutoOpen = false;
}

void UIGacha_Six::OnClick_Close() {
    if (!Object().Active())
        return;
    Init();
    ActiveMarkIcon(true);
    SET_ACTIVE_GAMEOBJECT(false, autoGachaBtn);
    Object().SetActive(false);
    SET_ACTIVE_GAMEOBJECT(false, finalEffect);
    OnClick_CancelAutoProgress();
    CloseDoor();
    // The next time the screen is used, its first box plays the intro again.
    needShowOpenAnim = true;
    CloseInfoOfUsedUp(openitemIndex, invenSlotIndex);
}
