/*
 * Deals a box's contents as face-down cards, one at a time, and lets the player turn them.
 * ResetItems ties each card to its owner and hides it, and must come first, since a card without
 * an owner can't be turned. OpenItems, which also needs resultBoxIndex set, starts a routine that
 * fills, shows and animates the cards. The owner's finishAnim holds back each turn, by tap or by
 * AllItemOpen, until the deal is over. A turned card ends by broadcasting UI_GACHA_ITEM_OPEN.
 */
#include "ui/economy/gacha/UIGachaResult.h"

#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemNews.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIGachaResultItem, Component, ItemIcon, ItemBg, itemAmount, ItemAnim, Effects, Covers, ClickOpenCover);
DESCRIBE(UIGachaResult, Component, Items);

// A card

void UIGachaResultItem::Init(const Ref<UIGachaResult>& owner) {
    onwerObj = owner;
}

void UIGachaResultItem::ResetEffect() {
    for (const Ref<SceneObject>& effect : Effects)
        SET_ACTIVE_GAMEOBJECT(false, effect);
}

void UIGachaResultItem::ActiveCoverCol(bool isActive) {
    for (const Ref<TouchArea>& cover : Covers)
        SET_ENABLE_BOXCOLLIDER(isActive, cover);
}

void UIGachaResultItem::SetIcon(const UIGacha::ItemInfo& info) {
    ResetEffect();
    isOpen = false;
    if (info.ItemIndex < 1)
        return;
    ItemIndex = info.ItemIndex;
    // ClipOf and IsBest choose by this grade, so SetIcon has to run before DirectionAppear.
    itemGrade = ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(ItemIndex);
    SET_SPRITE(ItemIcon, info.Atlas, UtilitySetting::ItemIcon(ItemIndex));
    SET_LABEL_FIXCOLOR(itemAmount, Format("{0}", info.itemAmount));
    SET_ACTIVE_GAMEOBJECT(!CHECK_IS_EQUIP_ITEM(ItemIndex), itemAmount);
    // Costumes get the ground of grade 4 whatever the table says; itemGrade, and with it the
    // clips, keeps the table's grade.
    if (IsKind(ItemIndex, E_ITEM_TYPE::E_COSTUME))
        SetCostumeGradeBgSpr(ItemBg, 4);
    else
        SET_SPRITE(ItemBg, GetItemGradeBGName(ItemIndex));
    ActiveCoverCol(false);
}

void UIGachaResultItem::DirectionAppear() {
    ActiveCoverCol(false);
    // Stopped first, so that two routines never drive the same ItemAnim.
    motion.Stop();
    motion = Run(C_Appear());
}

Routine UIGachaResultItem::C_Appear() {
    co_await PlayThrough(ItemAnim, ClipOf("temp_gacha_carddown_2", "temp_gacha_carddown_1"));
    if (ItemAnim)
        ItemAnim->Play(ClipOf("temp_gacha_card_closeidle_2", "temp_gacha_card_closeidle_1"));
    ActiveCoverCol(true);
    if (onwerObj)
        ++onwerObj->AppearItemCount;
}

void UIGachaResultItem::ClickOpenCover() {
    if (!onwerObj || !onwerObj->finishAnim || isOpen)
        return;
    // Set before the clip starts, because the covers stay on until it ends and a second tap would
    // otherwise start it again.
    isOpen = true;
    motion.Stop();
    motion = Run(C_Open());
}

Routine UIGachaResultItem::C_Open() {
    constexpr int32_t sound = 411_sound;
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await PlayThrough(ItemAnim, ClipOf("temp_gacha_card_open_2", "temp_gacha_card_open_1"));
    if (IsBest()) {
        if (ItemAnim)
            ItemAnim->Play("temp_gacha_card_openidle");
        AskNewsFromBox(ItemIndex);
    }
    ActiveCoverCol(false);
    BroadCastMessenger::Broadcast(BCMsgID::UI_GACHA_ITEM_OPEN);
}

// All cards

void UIGachaResult::ResetItems() {
    for (const Ref<UIGachaResultItem>& card : Items) {
        if (!card)
            continue;
        card->Init(this);
        card->Object().SetActive(false);
    }
}

void UIGachaResult::OpenItems(const std::vector<UIGacha::ItemInfo>& list) {
    finishAnim = false;
    AppearItemCount = 0;
    // A former deal still running could otherwise set finishAnim in the middle of the new one.
    dealing.Stop();
    dealing = Run(Deal(list));
}

/// The best comes last.
Routine UIGachaResult::Deal(std::vector<UIGacha::ItemInfo> list) {
    constexpr int32_t sound = 410_sound;
    struct Dealt {
        float after;
        int32_t place;
    };
    // Each wait counts from the card before. Three cards come at 0.2 s (place 1), 0.45 s (place 2)
    // and 0.95 s (place 0, the first of the list), and may be turned from 1.95 s on.
    static constexpr Dealt one[] = {{0.3f, 0}}, three[] = {{0.2f, 1}, {0.25f, 2}, {0.5f, 0}};
    const bool dealsOne = CheckOneGacha(resultBoxIndex);
    for (const Dealt* next = dealsOne ? one : three; next != (dealsOne ? std::end(one) : std::end(three)); ++next) {
        co_await Seconds(next->after);
        // A place without a card or an item is passed over, but its wait has already gone by.
        if (next->place >= Items.Length() || next->place >= std::ssize(list) || !Items[next->place])
            continue;
        UIGachaResultItem& card = *Items[next->place];
        card.Object().SetActive(true);
        card.SetIcon(list[size_t(next->place)]);
        card.DirectionAppear();
        Global().PLAY_UI_EFFECT_SOUND(sound);
    }
    co_await Seconds(1);
    finishAnim = true;
}

/// Before all lie there none can be turned, so that asking for it too early must not count.
void UIGachaResult::AllItemOpen() {
    if (!finishAnim || AppearItemCount < 1)
        return;
    for (const Ref<UIGachaResultItem>& card : Items)
        if (card && card->Object().Active())
            card->ClickOpenCover();
    // Makes a further call do nothing until cards of a new deal have landed.
    AppearItemCount = 0;
}
