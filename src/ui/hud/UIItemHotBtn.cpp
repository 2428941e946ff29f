/*
 * Draws one item key and turns presses into requests: a click uses the potion or switches the
 * darts, and holding the key opens its popup. The cooldown times live in the player's actor, and
 * Frame turns them into the fill of the shade over the icon. Many rules depend on the kind of item
 * held, which is looked up from currHotKeyItemIndex, so a new item must be stored before they are
 * applied. Use is confirmed by a server message that lays the full shade over the key.
 */
#include "ui/hud/UIItemHotBtn.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/PotionKind.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/hud/UIIngamePotionOption.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UIItemHotBtn, Component, ItemSpr, ItemCntLabel, bgSpr, PotionOption, PotionPressTime, LockUsePotion,
         DimmedObject, ButtonEffectObject, OnPressedButton, OnReleaseButton, OnClickUseHotKeyItem,
         OnClickUseBulletHotKey, OnClickCloseChangePotion);

namespace {

// Expects two entries; the gauge is full when they are equal.
bool IsFull(const Array<int32_t>& info) {
    return info[0] == info[1];
}

} // namespace

void UIItemHotBtn::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_USEITEMHOTKEY, this, &UIItemHotBtn::ServerRecv_UseHotKey);
}

void UIItemHotBtn::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIItemHotBtn::Init() {
    if (PotionOption)
        PotionOption->Init();
}

bool UIItemHotBtn::Holds(int32_t kind) const {
    return ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(currHotKeyItemIndex) == kind;
}

// How it looks

void UIItemHotBtn::SetHotKeyItem(bool isActivate, int32_t itemIndex, int32_t itemAmount) {
    // Comes first because Holds below must judge the new item, not the one before.
    ShowItem(itemIndex, itemAmount);
    // Darts keep their shade, so laying them on the key again doesn't hide a cooldown that still
    // runs.
    if (!Holds(PotionKind::Darts))
        Shade(false, 0);
    // ShowItem has switched the icon on whatever the item, so an empty key can be hidden only
    // after it.
    setHotKeyItemActivate(isActivate);
}

void UIItemHotBtn::Reset(int32_t itemAmount, int32_t itemIdx) {
    ShowItem(itemIdx, itemAmount);
    SET_SPRITE_COLOR(ItemSpr, Colours::White);
    if (!Holds(PotionKind::Darts))
        setCoolTimeBgSpr(false);
}

void UIItemHotBtn::ShowItem(int32_t itemIndex, int32_t itemAmount) {
    currHotKeyItemIndex = itemIndex;
    amount = itemAmount;
    // The position belonged to the previous item; KeyNumber looks it up again when a request needs
    // it.
    slotIndex = -1;
    setHotKeyItemSpr(itemIndex);
    setHotKeyItemAmount(itemAmount);
}

void UIItemHotBtn::UseItem(int32_t itemAmount) {
    amount = itemAmount;
    setHotKeyItemAmount(itemAmount);
    // Greys the icon and shades the key in full. The end of a cooldown removes only the shade; the
    // icon turns white again through Reset or SetEnable.
    SetEnable(false);
}

void UIItemHotBtn::SetEnable(bool isEnable) {
    SET_SPRITE_COLOR(ItemSpr, isEnable ? Colours::White : Colours::Grey);
    if (!isEnable)
        Shade(true, 1);
    else if (!Holds(PotionKind::Darts))
        Shade(false, 0);
}

void UIItemHotBtn::setHotKeyItemSpr(int32_t itemIndex) {
    SET_SPRITE(ItemSpr, ItemTable().GetItemAtlas(itemIndex), ItemIcon(itemIndex));
    setHotKeyItemActivate(true);
}

void UIItemHotBtn::setHotKeyItemAmount(int32_t itemAmount) {
    SET_LABEL(ItemCntLabel, itemAmount >= 1 ? engine::Format("{0:n0}", itemAmount) : "");
    // Only exactly 0 dims the key. With -1, as UIInGameUseItem::Use passes for a missing item, the
    // count is blank but nothing is dimmed.
    SET_ACTIVE_GAMEOBJECT(itemAmount == 0, DimmedObject);
}

void UIItemHotBtn::setHotKeyItemActivate(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, ItemSpr);
}

void UIItemHotBtn::setCoolTimeBgSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, bgSpr);
}

// This amount is the filled part of the shade, from 0 to 1, and hides the field of the same name
// that counts items.
void UIItemHotBtn::Shade(bool isActive, float amount) {
    if (bgSpr)
        bgSpr->SetFillAmount(amount);
    setCoolTimeBgSpr(isActive);
}

// Each frame

void UIItemHotBtn::Frame() {
    UpdateBGSPrite();
    OpenWhenHeld();
    // The effect is lit as long as the character's darts are switched on, state 1.
    if (ButtonEffectObject)
        ButtonEffectObject->SetActive(GET_CURRENT_AVATAR().mBulletState == 1);
}

void UIItemHotBtn::UpdateBGSPrite() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own || !bgSpr)
        return;
    // The flag and the time left go in by reference, so CoolDown can end the cooldown in the
    // player's actor itself. Each call does nothing unless the key holds its kind.
    CoolDown(PotionKind::Life, own->isCoolTime, own->mPostTimeForLifeCoolTime, own->mTargetTimeForLifeCoolTime);
    CoolDown(PotionKind::Darts, own->isBulletCoolTime, own->mPostTimeForBulletCoolTime,
             own->mTargetTimeForBulletCoolTime);
    // Runs after the cooldowns, so a ban on life potions can see a time that has just been set to
    // -1 and lift in the same frame.
    LiftBan(*own);
}

void UIItemHotBtn::CoolDown(int32_t kind, bool& cools, float& left, float full) {
    if (!cools || !Holds(kind))
        return;
    // With 3 of 12 seconds left a quarter stays covered. A full time of 0 gives 0 instead of a
    // division by zero, and so ends the cooldown at once.
    bgSpr->SetFillAmount(full > 0 ? left / full : 0);
    if (bgSpr->FillAmount() > 0)
        return;
    setCoolTimeBgSpr(false);
    // The click handlers take 0 or more as still cooling, so the finished time must be negative.
    left = -1;
    cools = false;
}

void UIItemHotBtn::LiftBan(const PlayerActor& own) {
    if (!banned)
        return;
    // Mana has a ban timer of its own; other keys share the life cooldown. With 4 of 10 seconds
    // left the shade covers 0.4 of the key.
    const float left = IsForMana() ? own.manaBanLeft : own.mPostTimeForLifeCoolTime;
    const float full = IsForMana() ? own.manaBanLength : own.mTargetTimeForLifeCoolTime;
    banned = left > 0;
    Shade(banned, banned ? left / full : 0);
    // Uses the plain switch, which takes the lock away without a refresh of the character's buffs.
    if (!banned)
        SetActiveLockUsePoionIcon2(false);
}

void UIItemHotBtn::OpenWhenHeld() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!isPressButton || !hud || !PotionOption || !InGameManager::OwnPlayer() ||
        engine::GameTime() - pressStartTime <= PotionPressTime || IsOtherPopupOpen())
        return;
    // Clearing the press first makes one hold open the popup once, not again in each following
    // frame.
    OnReleaseButton();
    engine::UseUpPress(Object()); // its release uses nothing
    hud->CloseAllMinimapMenu();
    PotionOption->SetActivate(true);
    PotionOption->ActivateUI();
}

/// Of the two potions: the one for life minds the other, all others mind it.
bool UIItemHotBtn::IsOtherPopupOpen() const {
    // Relies on OpenWhenHeld, which has already checked that the HUD and this key's popup exist.
    const Ref<UIInGameUseItem> keys = UIInGame::Instance()->UIUseItem;
    const int32_t other = PotionOption->PotionType == UIIngamePotionOption::LifePotion ? 1 : 0;
    if (!keys || other >= keys->ItemHotkeyBtns.Length() || !keys->ItemHotkeyBtns[other])
        return false;
    const Ref<UIIngamePotionOption> popup = keys->ItemHotkeyBtns[other]->PotionOption;
    return popup && popup->Object().Active();
}

// What the server says

void UIItemHotBtn::ServerRecv_UseHotKey(int32_t hotkeyIndex) {
    constexpr int32_t ManaKey = 2;
    // The message gives a key number from 1, which is compared with the popup's type so that only
    // the matching key is shaded. The mana key and great life potions get no shade here.
    if (hotkeyIndex == ManaKey || Holds(PotionKind::GreatLife) || !PotionOption ||
        PotionOption->PotionType != hotkeyIndex)
        return;
    Shade(true, 1);
}

bool UIItemHotBtn::IsForMana() const {
    return PotionOption && PotionOption->PotionType == UIIngamePotionOption::ManaPotion;
}

void UIItemHotBtn::CantUsePotion(float fTime) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (own && IsForMana()) {
        // Time left and full time start equal, so the shade begins full and shrinks from there.
        own->manaBanLeft = own->manaBanLength = fTime;
    } else if (own) {
        // A ban on life potions borrows the ordinary cooldown, so the same timer blocks the click
        // and drives the shade.
        own->mPostTimeForLifeCoolTime = own->mTargetTimeForLifeCoolTime = fTime;
        own->isCoolTime = true;
    }
    banned = bool(own);
    Shade(true, 1);
    SetActiveLockUsePoionIcon(true);
}

void UIItemHotBtn::SetActiveLockUsePoionIcon(bool isActive) {
    SetActiveLockUsePoionIcon2(isActive);
    const Ref<UIInGame> hud = UIInGame::Instance();
    // The buff display is refreshed only when the lock appears, not when it goes.
    if (isActive && hud && hud->UICharacterInfo)
        hud->UICharacterInfo->UpdateCharacterBuffInfo();
}

void UIItemHotBtn::SetActiveLockUsePoionIcon2(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, LockUsePotion);
}

// What the player does

void UIItemHotBtn::OnPressedButton() {
    isPressButton = true;
    pressStartTime = engine::GameTime();
}

void UIItemHotBtn::OnReleaseButton() {
    isPressButton = false;
    pressStartTime = 0;
}

// The checks run from the most general to the most particular, and the first that fails decides
// the message. Full life or mana and a jump end the click without one.
void UIItemHotBtn::OnClickUseHotKeyItem() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own || (LockUsePotion && BattleFieledNotUseLifePotion()))
        return;
    if (IsHeldInPlace())
        return Global().SHOW_MESSAGE_2(100564, Colours::White);
    // Counts the inventory afresh instead of trusting the number on the label. The message differs
    // if another item from the popup's list could still be laid on the key.
    if (Get_inventoryItemTotalAmount(currHotKeyItemIndex) == 0)
        return Global().SHOW_MESSAGE_2(HasOthers() ? 993682_text : 11987_text, Colours::White);
    // A ban stops whatever the key holds, while the life cooldown stops only items of the life
    // kind.
    if (banned || (own->mPostTimeForLifeCoolTime >= 0 && Holds(PotionKind::Life)))
        return Global().SHOW_MESSAGE_2(10741, Colours::White);
    const bool needless = (Holds(PotionKind::Life) && IsFull(own->AvatarInfo.mLifeInfo)) ||
                          (Holds(PotionKind::Mana) && IsFull(own->AvatarInfo.mManaInfo));
    if (!needless && !own->IsLJumping())
        Network().T_USE_ITEM_HOTKEY(KeyNumber());
}

/// What costs gold nothing lays on the key but the player.
bool UIItemHotBtn::HasOthers() const {
    return PotionOption &&
           std::ranges::any_of(PotionOption->Get_ItemAmount(), [](int32_t amount) { return amount > 0; });
}

/// Putting the same darts on the key again switches them on or off.
void UIItemHotBtn::OnClickUseBulletHotKey() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return;
    if (IsHeldInPlace() || (own->mPostTimeForBulletCoolTime >= 0 && Holds(PotionKind::Darts)))
        return Global().SHOW_MESSAGE_2(12078, Colours::White);
    // Switching off needs no darts in the inventory; only switching on does.
    const bool begins = GET_CURRENT_AVATAR().mBulletState != 1;
    if (begins && Get_inventoryItemTotalAmount(currHotKeyItemIndex) == 0)
        return Global().SHOW_MESSAGE_2(11987, Colours::White);
    // The request repeats the item already on the key, and its last value says whether the darts
    // go on or off. An empty key sends nothing.
    if (currHotKeyItemIndex != 0 && !own->IsLJumping())
        Network().T_SET_ITEM_HOTKEY(KeyNumber(), currHotKeyItemIndex, begins);
}

// Finds the key by its item, so the first match counts if two keys hold the same one. The second
// position gives 2, and an item on no key gives -1 + 1 = 0.
int32_t UIItemHotBtn::KeyNumber() {
    const Array<int32_t>& keys = GET_CURRENT_AVATAR().mItemHotkeyInfo;
    const auto found = std::ranges::find(keys, currHotKeyItemIndex);
    slotIndex = found == keys.end() ? -1 : int32_t(found - keys.begin());
    return slotIndex + 1;
}

void UIItemHotBtn::OnClickCloseChangePotion() {
    // Only hides the popup; a changed gauge is not sent from here.
    SET_ACTIVE_GAMEOBJECT(false, PotionOption);
}
