/*
 * Draws one market offer as a row and handles the taps on it. SetItem stores the entry first,
 * since the helpers for prices, state and sockets read it from the fields, and then fills the
 * widgets. SetItem_Regist builds on it for the player's own offers and afterwards overrides the
 * labels that differ. A tap on the row broadcasts the stored entry, while the cancel button asks
 * the server to give the item back.
 */
#include "ui/economy/market/UIMarketItem.h"

#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/CompanionRules.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/LevelTexts.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"
#include "rules/Times.h"
#include "ui/framework/ItemSockets.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIMarketItem, Component, Sp_ItemGradeBG, Sp_ItemIcon, Sp_ShopIcon, CostumeCombineIcon, jewelSkillSpr,
         Lb_ItemName, Lb_ItemAmount, Lb_RemainTime, Lb_Silver, Lb_Gold, Lb_SellComplete, Lb_Enhance, Lb_NeedLevel,
         Obj_SellCancel, Obj_IsEquipImpossible, jewelGrid, jewelsIcons, jewelSlots, OnclickItem, OnClickSellCancel);

namespace {

void Outline(Label& label) {
    constexpr Color softBlack{0, 0, 0, 0.61960787f};
    label.SetEffect(Label::Outline);
    label.SetEffectColor(softBlack);
}

bool Grows(int32_t item) {
    // These two kinds show their growth in the label that equipment uses for the required level.
    return IsKind(item, E_ITEM_TYPE::E_MYSTIC) || IsKind(item, E_ITEM_TYPE::E_SOUL_ANIMAL);
}

} // namespace

void UIMarketItem::SetItem(const MARKET_ITEMINFO& entry, const Ref<Atlas>& atlas) {
    const ITEM_FACTOR& item = entry.mItemFactor;
    marketInfoIndex = entry.mMarketInfoIndex;
    itemnInfo = entry;
    itemIndex = item.mIndex;
    itemAmount = item.mDuplication;
    // An empty entry still replaces the stored numbers, but the widgets keep their former content.
    // UIMarketItemList hides such a row itself.
    if (itemIndex == 0)
        return;
    ShowGradeFrame(Sp_ItemGradeBG, item);
    SetActiveItemMarkIcon(CostumeCombineIcon, item);
    SET_SPRITE(Sp_ItemIcon, atlas, ITEM_EXTENSIONS::Get_ItemSpriteName(item));
    SET_LABEL_FIXCOLOR(Lb_ItemAmount, VDStringTable::Get(10893, itemAmount));
    SET_ACTIVE_GAMEOBJECT(true, Lb_ItemAmount);
    SET_LABEL_FIXCOLOR(Lb_ItemName, ITEM_EXTENSIONS::GetName(item));
    SET_LABEL_FIXCOLOR(Lb_RemainTime, Get_DateDataString(SetRemainTime(entry.mPeriod)));
    ShowPrices();
    SET_ACTIVE_GAMEOBJECT(IsAvailableItem(itemIndex), Obj_IsEquipImpossible);
    ShowState();
    refresh_SocketJewel();
    refresh_JewelSkillInfo(itemIndex);
    getShopIcon(itemIndex);
}

void UIMarketItem::ShowPrices() {
    ShowAmount(Lb_Silver, itemnInfo.mSilverMoney);
    // A silver price of zero is hidden; the gold price gets no such treatment.
    SET_ACTIVE_GAMEOBJECT(itemnInfo.mSilverMoney > 0, Lb_Silver);
    ShowAmount(Lb_Gold, itemnInfo.mGoldMoney);
}

void UIMarketItem::ShowState() {
    if (CHECK_IS_EQUIP_ITEM(itemIndex)) {
        // Equipment shows its own improvement and required level, and is finished here. Everything
        // below is for other items.
        setImproveLabel(itemnInfo.mItemFactor.mImprove * EHANCE_MULTIPLE_VALUE);
        return setNeedLevelLabel(itemIndex);
    }
    // Hidden first because the row may have shown another item before. For kinds that grow,
    // setSelectItemExp switches it on again.
    SET_ACTIVE_GAMEOBJECT(false, Lb_NeedLevel);
    setImproveLabel(GetSoulAnimalEquipImprove(itemIndex));
    if (Grows(itemIndex))
        setSelectItemExp();
}

/// The room is for what matters to the seller: how many there are, and how long they are offered.
void UIMarketItem::SetItem_Regist(const MARKET_ITEMINFO& entry, const Ref<Atlas>& atlas, bool isComplte) {
    // Must come first: it sets itemIndex and itemAmount, which are read below, and the labels
    // changed below would otherwise be overwritten.
    SetItem(entry, atlas);
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
    // Relies on the worn kinds forming one unbroken run in E_ITEM_TYPE, from necklace to mandolin.
    const bool isWorn = kind >= int32_t(E_ITEM_TYPE::E_NECKLACE) && kind <= int32_t(E_ITEM_TYPE::E_MAKYO_MANDOLIN);
    SET_ACTIVE_GAMEOBJECT(!isWorn, Lb_ItemAmount);
    // What is left are goods that come in amounts. They show the bare number instead of the worded
    // text from SetItem.
    if (!isWorn && !Grows(itemIndex) && !ITEM_EXTENSIONS::Check_IsCostume(itemIndex)) {
        setImproveLabel(GetSoulAnimalEquipImprove(itemIndex));
        SET_ACTIVE_GAMEOBJECT(false, Lb_NeedLevel);
        setAmountLabel(kind, std::to_string(itemAmount));
    }
    SET_ACTIVE_GAMEOBJECT(isComplte, Lb_SellComplete);
    // An offer is either sold or can still be taken back, so the two widgets exclude each other.
    SET_ACTIVE_GAMEOBJECT(!isComplte, Obj_SellCancel);
    // OnClickSellCancel switches the touch area off, so a row that is filled again has to switch
    // it back on.
    SET_ENABLE_BOXCOLLIDER(true, Obj_SellCancel);
}

// Labels

void UIMarketItem::setImproveLabel(int32_t improve) {
    SET_LABEL(Lb_Enhance, Format("+{0}", improve));
    // An improvement of 0 would read "+0", so the label is hidden instead.
    SET_ACTIVE_GAMEOBJECT(improve != 0, Lb_Enhance);
}

void UIMarketItem::ShowNeed(const std::string& text, const Color& color) {
    if (!Lb_NeedLevel)
        return;
    SET_LABEL(Lb_NeedLevel, text, color);
    // Outline takes a reference, which is why the label is checked for null above.
    Outline(*Lb_NeedLevel);
    SET_ACTIVE_GAMEOBJECT(true, Lb_NeedLevel);
}

void UIMarketItem::setNeedLevelLabel(int32_t itemIndex) {
    ShowNeed(GET_LEVEL_STRING(ItemTable().GET_LEVEL_WITH_ITEM_DATA(itemIndex)), levelColor);
}

void UIMarketItem::setSelectItemExp() {
    const ITEM_FACTOR& item = itemnInfo.mItemFactor;
    // Mystics take their growth from the pet table by experience, and other items from the
    // animal's own calculation.
    const bool isPet = IsKind(itemIndex, E_ITEM_TYPE::E_MYSTIC);
    ShowNeed(GrowthText(isPet ? GetPetExpPer(itemIndex, item.mExperience) : ITEM_EXTENSIONS::Get_AnimalEXP(item)),
             Colours::White);
    // Has to follow ShowNeed, which makes the label visible.
    if (IsRidingAnimal(itemIndex))
        SET_ACTIVE_GAMEOBJECT(false, Lb_NeedLevel);
}

void UIMarketItem::setAmountLabel(int32_t, const std::string& amount) {
    if (!Lb_ItemAmount)
        return;
    SET_LABEL(Lb_ItemAmount, amount);
    SET_ACTIVE_GAMEOBJECT(true, Lb_ItemAmount);
    Outline(*Lb_ItemAmount);
}

void UIMarketItem::refresh_SocketJewel() {
    constexpr float jewelScale = 0.4f;
    ShowSockets(jewelGrid, jewelSlots, jewelsIcons, itemIndex, itemnInfo.mItemFactor.mSocketInfo, jewelScale);
}

void UIMarketItem::refresh_JewelSkillInfo(int32_t itemIndex) {
    ShowJewelSkill(jewelSkillSpr, itemIndex);
}

void UIMarketItem::getShopIcon(int32_t itemIndex) {
    constexpr int32_t fromShop = 3;
    SET_ACTIVE_GAMEOBJECT(ItemTable().GET_MONSTER_DROP_WITH_ITEM_DATA(itemIndex) == fromShop, Sp_ShopIcon);
}

// Taps

void UIMarketItem::OnclickItem() {
    // Sends the whole entry, from which UIMarketBuyTab fills its popup without looking anything
    // up.
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_SEARCHITEM_CLICK, itemnInfo);
}

/// One press asks once. The list is drawn anew when the server has answered, or has not.
void UIMarketItem::OnClickSellCancel() {
    // Switched off before the request goes out, so that a second press cannot send another one.
    SET_ENABLE_BOXCOLLIDER(false, Obj_SellCancel);
    const int32_t slot = Get_InventoryEmptySlotIndex(itemIndex, itemAmount);
    if (slot == -1)
        Global().SHOW_MESSAGE_2(10793, Colours::Red);
    // The check for -1 comes first, so no request is made without a free slot. If there is none,
    // or the call returns false, the button can be pressed again.
    if (slot == -1 || !Network().T_MARKET_COLLECT(marketInfoIndex, slot))
        SET_ENABLE_BOXCOLLIDER(true, Obj_SellCancel);
}
