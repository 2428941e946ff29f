/*
 * Runs a quick key for one chosen item in the home town. Most paths lead to IsShowSummonBtn, which
 * reloads the choices and the saved item, then shows the key with that item, shows it empty or
 * hides it. A press starts a timer that opens the list of choices, a release cancels it, and a
 * click passes a row of checks before UseItem sends the item's slot over the network. The saved
 * setting has the last word: in the home town each refresh reads currHotKeyItemIndex from it.
 */
#include "ui/hud/UIAnyItemHotBtn.h"

#include "actors/player/OwnCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/Items.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "ui/hud/UIWeaponSkillList.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UIAnyItemHotBtn, Component, ItemSpr, ItemCntLabel, DimmedObject, PressTime, OnPressedButton, OnReleaseButton,
         OnClickButton);

namespace {

constexpr int32_t Summons = 48, Fireworks = 62; // types of items

int32_t TypeOf(int32_t item) {
    return ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
}

Ref<UIInGameSkill> SkillBar() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UISkillBtns : nullptr;
}

bool IsListOpen() {
    const Ref<UIInGameSkill> skills = SkillBar();
    return skills && skills->WeaponSkillLists && skills->WeaponSkillLists->IsActiveState();
}

} // namespace

void UIAnyItemHotBtn::IsShowSummonBtn() {
    constexpr int32_t Choices = 418;
    // Loaded before the zone is checked, so that GetRegistableItem has the choices even where the
    // key is hidden.
    itemIndexs = Contents().GET_CONTENTS_DATA(Choices).mScales;
    if (Global().mZONE_NUMBER != GetHomeTownZoneNumber())
        return Object().SetActive(false);
    currHotKeyItemIndex = engine::Settings().Int(LOCAL_SAVE_KEY);
    if (!ItemSpr)
        return;
    if (currHotKeyItemIndex != 0)
        ShowChosen();
    else
        ShowUnchosen();
}

void UIAnyItemHotBtn::ShowChosen() {
    // An item that is used up keeps its place: with 0 held the key is dimmed and its count hidden,
    // with 3 it is bright and says 3.
    const int32_t held = Get_inventoryItemTotalAmount(currHotKeyItemIndex);
    SET_SPRITE(ItemSpr, ItemTable().GetItemAtlas(currHotKeyItemIndex), ItemIcon(currHotKeyItemIndex));
    SET_ACTIVE_GAMEOBJECT(held == 0, DimmedObject);
    SET_ACTIVE_GAMEOBJECT(held != 0, ItemCntLabel);
    SET_LABEL(ItemCntLabel, std::to_string(held));
    Object().SetActive(true);
}

/// Only there for somebody who has something to choose.
void UIAnyItemHotBtn::ShowUnchosen() {
    const bool any =
        std::ranges::any_of(itemIndexs, [](int32_t item) { return Get_inventoryItemTotalAmount(item) > 0; });
    SET_SPRITE(ItemSpr, "");
    SET_ACTIVE_GAMEOBJECT(true, DimmedObject);
    SET_ACTIVE_GAMEOBJECT(false, ItemCntLabel);
    Object().SetActive(any);
}

void UIAnyItemHotBtn::SetRetistrationItem(int32_t _nIndex) {
    currHotKeyItemIndex = _nIndex;
    // Saved before Reset, which ends in IsShowSummonBtn and reads the item back from the settings;
    // saved afterwards, the former item would return.
    engine::Settings().Set(LOCAL_SAVE_KEY, _nIndex);
    Reset(Get_inventoryItemTotalAmount(_nIndex), _nIndex);
}

void UIAnyItemHotBtn::Reset(int32_t, int32_t itemIdx) {
    currHotKeyItemIndex = itemIdx;
    SET_SPRITE_COLOR(ItemSpr, Colours::White);
    SET_ACTIVE_GAMEOBJECT(true, ItemSpr);
    IsShowSummonBtn();
}

void UIAnyItemHotBtn::OnPressedButton() {
    // Drops a call still waiting from an earlier press, so that the time counts from this one.
    CancelCalls(&UIAnyItemHotBtn::ChooseItem);
    CallLater(&UIAnyItemHotBtn::ChooseItem, PressTime);
}

void UIAnyItemHotBtn::OnReleaseButton() {
    CancelCalls(&UIAnyItemHotBtn::ChooseItem);
}

void UIAnyItemHotBtn::ChooseItem() {
    engine::UseUpPress(Object()); // its release uses nothing
    if (const Ref<UIInGameSkill> skills = SkillBar())
        skills->SetActiveItemLists(currHotKeyItemIndex);
}

void UIAnyItemHotBtn::OnClickButton() {
    if (IsListOpen())
        return;
    // An empty key has nothing to use, so a short tap opens the list as well.
    if (currHotKeyItemIndex == 0)
        return ChooseItem();
    // The first check that fails gives its message and ends the click, so somebody with none left
    // hears of that before anything else.
    if (Get_inventoryItemTotalAmount(currHotKeyItemIndex) == 0)
        return Global().SHOW_MESSAGE_2(11987, Colours::White);
    if (!SummonMonsterAvailable(currHotKeyItemIndex))
        return Global().SHOW_MESSAGE_2(TypeOf(currHotKeyItemIndex) == Summons ? 12238 : 12244, Colours::White);
    // Whatever the name suggests, it is the answer true that lets the item be used.
    if (!IsNotUseSummonItem())
        return Global().SHOW_MESSAGE_2(12319, Colours::White);
    UseItem();
}

void UIAnyItemHotBtn::UseItem() {
    // Looked up at the moment of use, as the key stores the item and not its slot; -1 means that
    // no slot was found, and nothing is sent.
    const int32_t slot = Get_InventoryInfoSlotIndex(currHotKeyItemIndex);
    const Ref<InGameManager> play = InGameManager::Instance();
    // Fireworks also need an InGameManager that reports them ready; other types need only the
    // slot.
    if (slot != -1 && (TypeOf(currHotKeyItemIndex) != Fireworks || (play && play->IsFirecrackerReady())))
        Network().T_USE_INVENTORY_ITEM(slot, -1, -1);
}
