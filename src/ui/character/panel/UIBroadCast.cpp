/*
 * Plays the opening animation of one item, itemKey, when the server's notice of a gained item
 * arrives. Shown resets the state and subscribes, a click uses the item, the notice starts the
 * clip, and AnimFinish hands the gained slot to the page above and hides the overlay. isOpening
 * spans the time from an accepted click to that end or to a failed use.
 */
#include "ui/character/panel/UIBroadCast.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ItemNews.h"
#include "rules/LastItemUse.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIBroadCast, Component, rootObj, playAnim, initDisableObjs, itemKey, optainInvenIndex, usedItemIndex,
         AnimFinish, OnClickUseSelectInvenItem);

namespace {

constexpr int32_t BigBox = 2079; // the only one with an end

void PlayFrom(ClipPlayer& player, float part, float speed) {
    const Ref<ClipState> clip = player.State();
    if (!clip)
        return;
    // A negative part leaves the clip where it stands.
    if (part >= 0)
        clip->SetNormalisedTime(part);
    clip->speed = speed;
    player.Play();
}

} // namespace

void UIBroadCast::Shown() {
    itemFactor.Initialize();
    optainInvenIndex = -1;
    isOpening = false;
    for (const Ref<SceneObject>& object : initDisableObjs)
        SET_ACTIVE_GAMEOBJECT(false, object);
    Run(InitAnim());
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_ADDED_GACHA_ITEM_NOTICE_INVEN_INFO, this,
                                    &UIBroadCast::GetItemInfo);
    BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &UIBroadCast::OnItemUsed);
}

void UIBroadCast::Hidden() {
    // Undoes the subscriptions made in Shown, which would otherwise pile up with each showing.
    BroadCastMessenger::RemoveListeners(this);
}

/// The player shows its first picture only once the overlay has been there for a frame.
Routine UIBroadCast::InitAnim() {
    constexpr float start = 0.001f;
    co_await NextFrame();
    // Speed 0 holds the clip at its start until AnimPlay sets it to 1.
    if (playAnim)
        PlayFrom(*playAnim, start, 0);
}

void UIBroadCast::GetItemInfo(ITEM_FACTOR itemIfno, int32_t invenIndex, int32_t usedItemIndex) {
    itemFactor = itemIfno;
    optainInvenIndex = invenIndex;
    AnimPlay(usedItemIndex);
}

void UIBroadCast::AnimPlay(int32_t useItemIndex) {
    constexpr int32_t opening = 434_sound, asItIs = -1;
    // Notices about other items must not start this clip; usedItemIndex then also keeps its old
    // value.
    if (useItemIndex != itemKey)
        return;
    usedItemIndex = useItemIndex;
    if (itemKey == BigBox)
        Global().PLAY_UI_EFFECT_SOUND(opening);
    if (playAnim)
        PlayFrom(*playAnim, asItIs, 1);
}

bool UIBroadCast::IsOpening() const {
    return isOpening && Object().Visible();
}

void UIBroadCast::OnItemUsed(int32_t result) {
    // A nonzero result ends the opening; 0 leaves the flag as it was and never sets it.
    isOpening = isOpening && result == 0;
}

void UIBroadCast::AnimFinish() {
    constexpr int32_t gained = 2;
    // Boxes other than 2079 stop here and stay visible.
    if (usedItemIndex != itemKey || itemKey != BigBox)
        return;
    isOpening = false;
    if (const Ref<UIEquipmentInfo_new> page = Object().GetAbove<UIEquipmentInfo_new>())
        page->Gained(optainInvenIndex);
    Check_T_NEWS(gained, itemFactor);
    SET_ACTIVE_GAMEOBJECT(false, rootObj);
}

void UIBroadCast::OnClickUseSelectInvenItem() {
    // The use has to run first, because the check below reads what it leaves in LastItemUse and
    // the network's waiting flag.
    if (const Ref<UIEquipmentInfo_new> page = Object().GetAbove<UIEquipmentInfo_new>())
        page->possibleToUseItemAction();
    // The |= keeps an opening already under way when a further click sends nothing.
    isOpening |= LastItemUse().item == itemKey && Network().mWaitForItemPacket; // it may have been refused
}
