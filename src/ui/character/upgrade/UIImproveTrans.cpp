/*
 * Runs the transfer page from choosing two items to showing the result. A tap on the list opens
 * the popup, whose buttons register the item as giver or receiver; registedEquipment keeps the bag
 * slot and chosen a copy of the item. After the question is answered, both copies are checked
 * against the bag and the request goes out. The server's message starts the animation, which ends
 * by emptying the page and filling the result popup.
 */
#include "ui/character/upgrade/UIImproveTrans.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemWorth.h"
#include "rules/Refusals.h"
#include "ui/character/upgrade/UIImproveRegistPopup.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/AskFirst.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/lists/UIImproveTransScrollView.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE_RECORD(STransRegistItemUI, icon, grade, level, improve, sprLock);
DESCRIBE(UIImproveTrans, UIObj, scrollView, selectItemData, registItemIcons, emptyRegistObj, consumeEquipment,
         transEquipment, resultEquipment, resultAnim, transCost, transCostType, blockPanel, OnClick_Regist_MaterialItem,
         OnClick_Regist_TransItem, OnClick_Release_MaterialItem, OnClick_Release_TransItem, OnClick_TransItem,
         OnClick_CloseResultPopup);

void STransRegistItemUI::Reset() const {
    ShowItemIcon(icon, 0);
    // The frame falls back to a slot picture instead of being hidden, so an empty place keeps its
    // outline.
    SET_SPRITE(grade, "UI_SLOT_ITEM01");
    SET_LABEL_FIXCOLOR(level, "");
    SET_LABEL_FIXCOLOR(improve, "");
    SET_ACTIVE_GAMEOBJECT(false, sprLock);
}

void STransRegistItemUI::SetItemInfo(const ITEM_FACTOR& item) const {
    ShowItemIcon(icon, item.mIndex);
    SET_SPRITE(grade, ITEM_EXTENSIONS::Get_ItemGradeSpriteName(item));
    SET_LABEL_FIXCOLOR(level, ITEM_EXTENSIONS::Get_NeedLevelLabel(item));
    SET_LABEL_FIXCOLOR(improve, ITEM_EXTENSIONS::Get_ImproveLabel(item));
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(item), sprLock);
}

// Life

void UIImproveTrans::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    for (const Ref<UIEquipmentInfo_new>& facts : {consumeEquipment, transEquipment, resultEquipment})
        if (facts)
            facts->Initialize(-1);
    if (selectItemData)
        selectItemData->Initialize();
    if (scrollView) {
        scrollView->tapped = std::bind_front(&UIImproveTrans::Tap, this);
        scrollView->Initialize();
    }
    UIObj::Initialize(depth);
}

void UIImproveTrans::ActivateUI() {
    Reset();
    UIObj::ActivateUI();
    // The result popup and the register popup are closed on each activation. Co_StartAnim relies
    // on this order and fills the result popup only afterwards.
    OnClick_CloseResultPopup();
    if (selectItemData)
        selectItemData->OnClick_RegistPopupExit();
}

void UIImproveTrans::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_IMPROVETRANS_FINISH, this, &UIImproveTrans::Show_TransformResult);
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UIImproveTrans::ListAnew);
}

// EndCraft comes first, because ListAnew leaves the list alone as long as the page is busy.
void UIImproveTrans::Reset() {
    EndCraft();
    Clear(consumeSlot);
    Clear(transSlot);
    ListAnew();
    Refresh_CostInfo();
    if (resultAnim)
        resultAnim->Play("ImproveTrans_Idle");
}

void UIImproveTrans::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(isBusy, blockPanel);
}

// Also answers the bag's update message. While a transfer is running the list stays as it is;
// Reset draws it again once the work has ended.
void UIImproveTrans::ListAnew() {
    if (scrollView && !IsBusy())
        scrollView->Reset();
}

// Choosing. The list marks its rows by the slots that are chosen here.

ITEM_FACTOR UIImproveTrans::Get_RegistedItemFactor(int32_t type) const {
    // Type 0 means the giving item; every other value reads the receiving one.
    return registedEquipment[type == consumeSlot ? consumeSlot : transSlot].Get_ITEM_FACTOR();
}

const Ref<UIEquipmentInfo_new>& UIImproveTrans::FactsOf(Place place) const {
    return place == consumeSlot ? consumeEquipment : transEquipment;
}

/// A chosen one goes back, another one opens; what cannot come next is dark.
void UIImproveTrans::Tap(const UIInvenItem& row) {
    if (row.IsDimmed())
        return;
    // A ticked row is one that is already registered, so tapping it takes the item back without
    // opening the popup.
    if (row.IsTicked())
        Release_RegstedItem(row.currentIndex, row.currItemInvenInfoIndex);
    else
        Show_ImproveTransRegistUI(row.currentIndex, row.currItemInvenInfoIndex);
}

void UIImproveTrans::Show_ImproveTransRegistUI(int32_t currIndex, int32_t inventorySlotIndex) {
    OnClick_CloseResultPopup(); // in whose place it shows
    // Regist needs this slot later, because the popup keeps only a copy of the item and not where
    // it lies.
    currentPopupItemSlotIndex = inventorySlotIndex;
    if (selectItemData)
        selectItemData->ActiveRegistPopup(currIndex, inventorySlotIndex);
}

/// What sits in its sockets passes on, too.
void UIImproveTrans::OnClick_Regist_MaterialItem() {
    // The second text, 12280, is passed only when the item holds jewels; otherwise it is empty.
    // The item is registered only through the callback, once the question is answered.
    if (!IsBusy() && selectItemData)
        AskFirst(VDStringTable::Get(12276), HoldsJewels(selectItemData->popupItemInfo) ? VDStringTable::Get(12280) : "",
                 {this, &UIImproveTrans::Regist_MaterialItem});
}

void UIImproveTrans::Regist_MaterialItem() {
    Regist(consumeSlot);
}

void UIImproveTrans::OnClick_Regist_TransItem() {
    Regist(transSlot);
}

void UIImproveTrans::Regist(Place place) {
    // The giver arrives here from a question, so the page may have become busy since the button
    // was pressed.
    if (IsBusy() || !selectItemData)
        return;
    // The reference points to the page's own copy, not to the popup, and that copy is what
    // ToTransInfo later compares with the bag.
    const ITEM_FACTOR& item = chosen[place] = CopyOf(selectItemData->popupItemInfo);
    registedEquipment[place] = {0, currentPopupItemSlotIndex, item.mIndex};
    if (FactsOf(place))
        FactsOf(place)->SetItemData_ImproveTransInfo(true, item);
    registItemIcons[place].SetItemInfo(item);
    SET_ACTIVE_GAMEOBJECT(false, emptyRegistObj[place]);
    selectItemData->OnClick_RegistPopupExit();
    // The list is drawn after registedEquipment has changed, since its marks and dark rows depend
    // on it.
    ListAnew();
    Refresh_CostInfo();
}

// Empties the slot record and what is displayed, but leaves the copy in chosen. That copy is read
// only after IsComplete has found both places filled.
void UIImproveTrans::Clear(Place place) {
    registedEquipment[place].Init();
    if (FactsOf(place))
        FactsOf(place)->Reset(-1);
    registItemIcons[place].Reset();
    SET_ACTIVE_GAMEOBJECT(true, emptyRegistObj[place]);
}

/// Without the item that gives, what could receive is open again.
void UIImproveTrans::Release_RegstedItem(int32_t, int32_t inventorySlotIndex) {
    if (IsBusy())
        return;
    // Taking back the giver empties both places; taking back the receiver empties only its own,
    // because the slots differ and this test fails.
    if (inventorySlotIndex == registedEquipment[consumeSlot].inventoryInfoIndex)
        Clear(consumeSlot);
    Clear(transSlot);
    if (selectItemData)
        selectItemData->OnClick_RegistPopupExit();
    ListAnew();
    Refresh_CostInfo();
}

void UIImproveTrans::OnClick_Release_MaterialItem() {
    if (Check_HaveMaterialItem())
        Release_RegstedItem(0, registedEquipment[consumeSlot].inventoryInfoIndex);
}

void UIImproveTrans::OnClick_Release_TransItem() {
    if (Check_HaveTransItem())
        Release_RegstedItem(0, registedEquipment[transSlot].inventoryInfoIndex);
}

// The price depends on the giving item alone, looked up by its item index.
int32_t UIImproveTrans::Cost() const {
    return Data().mIMPROVE_TRANS_INFO.Get(registedEquipment[consumeSlot].inventoryInfoItemIndex).mSilverCost;
}

void UIImproveTrans::Refresh_CostInfo() {
    // Until both places are filled the label shows this amount, "1,000,000", in place of a real
    // price. It is never charged.
    constexpr int32_t highest = 1000000;
    SET_LABEL_FIXCOLOR(transCost, Format("{0:n0}", IsComplete() ? Cost() : highest));
    SET_SPRITE(transCostType, "UI_ICON_SILVER-COIN_40X40");
}

bool UIImproveTrans::IsComplete() const {
    return Check_HaveMaterialItem() && Check_HaveTransItem();
}

// The transfer

void UIImproveTrans::OnClick_TransItem() {
    if (IsBusy())
        return;
    // Completeness is tested before the silver, as Cost needs a registered giver to look up.
    if (!IsComplete())
        return Global().SHOW_MESSAGE_1(12285);
    if (!Check_HaveSilverCoin(Cost()))
        return Global().SHOW_MESSAGE_1(10528);
    const ITEM_FACTOR &gives = chosen[consumeSlot], &receives = chosen[transSlot];
    // The extra text 12284 is left out only when the receiver gains something and loses nothing.
    // Improvement 5 and melt 0 onto 3 and 0 asks plainly; onto 3 and 2 the receiver is better in
    // melt, so the text is added. Two equal items gain nothing and get it as well.
    const bool gains = gives.mImprove > receives.mImprove || gives.mMelt > receives.mMelt;
    const bool isBetter = receives.mImprove > gives.mImprove || receives.mMelt > gives.mMelt;
    AskFirst(VDStringTable::Get(12283), gains && !isBetter ? "" : VDStringTable::Get(12284),
             {this, &UIImproveTrans::ToTransInfo});
}

void UIImproveTrans::ToTransInfo() {
    const int32_t from = registedEquipment[consumeSlot].inventoryInfoIndex;
    const int32_t to = registedEquipment[transSlot].inventoryInfoIndex;
    if (IsBusy())
        return;
    // The bag may have changed while the question was open, so both slots must still hold the
    // items that were registered. If either does not, the page is emptied and nothing is sent.
    if (!IsStillThere({from, false}, chosen[consumeSlot]) || !IsStillThere({to, false}, chosen[transSlot])) {
        Refuse(990800_text);
        return Reset();
    }
    Await(Network().T_USE_INVENTORY_ITEM(from, to, -1));
}

void UIImproveTrans::Show_TransformResult(int32_t inventoryIndex) {
    Reveal(&UIImproveTrans::Co_StartAnim, inventoryIndex);
}

// Plays the result clip to its end, then opens the finished item from the bag slot that the server
// named.
Routine UIImproveTrans::Co_StartAnim(int32_t inventoryIndex) {
    constexpr int32_t sound = 415_sound;
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await PlayThrough(resultAnim, "ImproveTrans_Result");
    // This empties both places, sets the animation back to idle and closes the result popup. It
    // therefore has to come after the clip and before the popup is filled.
    ActivateUI();
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(inventoryIndex, false);
    if (resultEquipment)
        resultEquipment->SetItemData_Market(true, item, ITEM_EXTENSIONS::Get_Atlas(item));
}

void UIImproveTrans::OnClick_CloseResultPopup() {
    // The popup is asked to exit only while it is open, so this may be called at any time.
    if (resultEquipment && resultEquipment->Object().Active())
        resultEquipment->OnClickExit();
}
