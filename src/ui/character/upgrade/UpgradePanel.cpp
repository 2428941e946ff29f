/*
 * Carries the part of an upgrade page that its kinds have in common, from choosing the item to
 * putting the result card away. OnSelectInvenItem sets the item, a tap in the list sets a material
 * aside, and the button leads through IsReady, a question and UseUp to Attempt, which sends the
 * request. The answer runs Direction_Result, then LookAgain rereads the item and Refill tries to
 * keep the same material. CloseReseut ends the attempt and lets the page follow the bag again.
 */
#include "ui/character/upgrade/UpgradePanel.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/CopyOf.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/LevelTexts.h"
#include "rules/Refusals.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UseUp.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/AskFirst.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven_EffectEnhance.h"
#include "ui/items/lists/UICharacterEnhanceScrollView.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

void UpgradePanel::Describe(Description& d) {
    UIObjContents::Describe(d);
    ADD_MEMBERS(d, UpgradePanel, ScrollView_Material, CurrSelectItemInfo, BodyIcon, BodyGeadeEdge, ShopIcon,
                EquipmentLabel, ImproveLabel, NeedLevel, MaterialIcon, MaterialGeadeEdge, NeedMaterialCount,
                EnhanceCostLabel, EnhanceButton, ExitButton, BlockObj, ResultItemIcon, WhiteBg, EnhanceResult,
                OnClickEquipIcon, OnClickMaterialIcon, OnClickExit);
}

// Life

void UpgradePanel::InitializeContents() {
    if (ScrollView_Material) {
        ScrollView_Material->tapped = [this](const UIInvenItem& row) {
            OnSelectInvenItem_Material(row.currItemIndex, row.currentIndex, row.currItemInvenInfoIndex);
        };
        ScrollView_Material->Initialize(ListType());
    }
    if (CurrSelectItemInfo)
        CurrSelectItemInfo->Initialize(-1);
    Reset(0);
}

// The material list is not touched here; OnSelectInvenItem fills it for the next item.
void UpgradePanel::Reset(int32_t) {
    selectItem = {-1, false};
    tempEquipInfo.Initialize();
    if (CurrSelectItemInfo)
        CurrSelectItemInfo->Reset(-1);
    SET_ACTIVE_GAMEOBJECT(false, EnhanceResult);
    Release();
}

void UpgradePanel::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::UI_CLOSE_EHANCE_RESULT, this, &UpgradePanel::CloseReseut);
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UpgradePanel::FollowBag);
    // The listener is in place before the card is told to close. Without a card, CloseReseut is
    // called directly.
    if (EnhanceResult)
        EnhanceResult->CloseResult();
    else
        CloseReseut();
}

void UpgradePanel::CloseReseut() {
    // The busy state has to end first, or FollowBag would return at once.
    EndCraft();
    if (const Ref<ClipPlayer> player = Object().Get<ClipPlayer>())
        player->Play("UIEnhanceResetAnim");
    FollowBag(); // it has not done so meanwhile
    CheckActiveEnhanceBtn();
}

void UpgradePanel::OnClickExit() {
    if (IsBusy())
        return;
    Reset(0);
    Object().SetActive(false);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVEN_EQUIP_SLOT_INFO_REFRESH);
}

void UpgradePanel::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(!isBusy, ExitButton);
    SET_ACTIVE_GAMEOBJECT(isBusy, BlockObj);
}

// The item

void UpgradePanel::OnSelectInvenItem(const SELECT_ITEM_DATA& item) {
    selectItem = item;
    // A copy, so that IsStillThere can later tell whether the item has changed since it was looked
    // at.
    tempEquipInfo = CopyOf(item.GET_ITEM_FACTOR());
    ListMaterials();
    if (ScrollView_Material)
        ScrollView_Material->ListView.Reset();
    ShowItem();
    ShowInfo();
    CheckActiveEnhanceBtn();
}

std::string UpgradePanel::LevelText(int32_t level) const {
    return VDStringTable::Get(10422, level);
}

std::string UpgradePanel::NeededLevel(int32_t itemIndex) const {
    constexpr int32_t firstTier = 112;
    const int32_t level = ItemTable().GET_LEVEL_WITH_ITEM_DATA(itemIndex);
    // Level 112 still goes through LevelText, which a page can override; from 113 on
    // GET_LEVEL_STRING words it.
    return level > firstTier ? GET_LEVEL_STRING(level) : LevelText(level);
}

void UpgradePanel::ShowItem() {
    constexpr int32_t fromShop = 3;
    const int32_t item = tempEquipInfo.mIndex;
    ShowItemIcon(BodyIcon, item);
    ShowItemIcon(ResultItemIcon, item);
    ShowGradeFrame(BodyGeadeEdge, tempEquipInfo);
    SET_LABEL_FIXCOLOR(EquipmentLabel, VDStringTable::Get(100175));
    SET_ACTIVE_GAMEOBJECT(selectItem.isEquip, EquipmentLabel);
    SET_LABEL(ImproveLabel, ITEM_EXTENSIONS::Get_ImproveLabel(tempEquipInfo));
    SET_ACTIVE_GAMEOBJECT(tempEquipInfo.mImprove != 0, ImproveLabel);
    SET_LABEL_FIXCOLOR(NeedLevel, NeededLevel(item));
    SET_ACTIVE_GAMEOBJECT(!isDuplication(item), NeedLevel);
    SET_ACTIVE_GAMEOBJECT(ItemTable().GET_MONSTER_DROP_WITH_ITEM_DATA(item) == fromShop, ShopIcon);
}

void UpgradePanel::ShowInfo() {
    if (CurrSelectItemInfo)
        CurrSelectItemInfo->SetActivate(
            true,
            selectItem.isEquip ? UIEquipmentInfo_new::UI_0_TYPE_EQUIPMENT : UIEquipmentInfo_new::UI_1_TYPE_INVENTORY,
            selectItem.EquipSlot(), selectItem.BagSlot(), ItemTable().GetItemAtlas(tempEquipInfo.mIndex), false);
}

void UpgradePanel::OnClickEquipIcon() {
    if (!IsBusy())
        ShowInfo();
}

// The material

void UpgradePanel::OnSelectInvenItem_Material(int32_t itemIndex, int32_t row, int32_t invenSlot) {
    if (IsBusy())
        return;
    const int32_t need = Need(itemIndex);
    // A material that does not serve is refused before its amount is counted, since -1 would pass
    // the next test.
    if (need == -1)
        return Refuse(10414_text);
    if (Get_inventoryItemTotalAmount(itemIndex) < need)
        return Global().SHOW_MESSAGE_2(WhyTooFew(need), 1, 0, 0, 1);
    SetAside(itemIndex, need, invenSlot);
    if (ScrollView_Material) {
        ScrollView_Material->ReFreshScrollView();
        ScrollView_Material->OnCurrSelectItem(row);
    }
    ShowMaterial();
    // The info beside the page now turns from the item to the material just chosen;
    // OnClickEquipIcon brings the item back.
    OnClickMaterialIcon();
    CheckActiveEnhanceBtn();
}

/// What is set aside for this attempt no longer counts in the list.
void UpgradePanel::SetAside(int32_t material, int32_t count, int32_t slot) {
    AvatarInfo_Inven_Material_Index = slot;
    chosenMaterial = CopyOf(GET_SELECT_ITEM_FACTOR(slot, false));
    // The old material gets its count back before the fields are overwritten. With 3 of A set
    // aside and 5 of B chosen, A rises by 3 and B drops by 5. Choosing the same material again
    // evens out.
    ChangeShown(currMaterialIndex, needMaterialCount);
    ChangeShown(material, -count);
    currMaterialIndex = material;
    needMaterialCount = count;
}

// Nothing is given back to the list's counts here. Refill and FollowBag draw the list anew right
// afterwards, which makes that needless.
void UpgradePanel::Release() {
    currMaterialIndex = AvatarInfo_Inven_Material_Index = -1;
    needMaterialCount = 0;
    ShowMaterial();
    CheckActiveEnhanceBtn();
}

void UpgradePanel::ShowMaterial() {
    ShowItemIcon(MaterialIcon, currMaterialIndex);
    SET_SPRITE(MaterialGeadeEdge, GetItemGradeBGName(currMaterialIndex));
    SET_ACTIVE_GAMEOBJECT(currMaterialIndex > 0, MaterialGeadeEdge);
}

void UpgradePanel::OnClickMaterialIcon() {
    if (CurrSelectItemInfo && currMaterialIndex > 0)
        CurrSelectItemInfo->SetActivate(true, UIEquipmentInfo_new::UI_1_TYPE_INVENTORY, -1,
                                        AvatarInfo_Inven_Material_Index, ItemTable().GetItemAtlas(currMaterialIndex),
                                        false);
}

// Without a material the index is -1: price and count are blank, the button is hidden and Cost is
// not asked.
void UpgradePanel::CheckActiveEnhanceBtn() {
    const bool ready = currMaterialIndex >= 0;
    const int32_t cost = ready ? Cost() : 0;
    SET_LABEL_FIXCOLOR(EnhanceCostLabel, ready ? Format("{0:n0}", cost) : "");
    SET_LABEL_FIXCOLOR(NeedMaterialCount, ready ? Format("x{0}", needMaterialCount) : "");
    SET_ACTIVE_GAMEOBJECT(ready, EnhanceCostLabel);
    SET_ACTIVE_GAMEOBJECT(ready, EnhanceButton);
}

void UpgradePanel::Refill() {
    // Read before Release, which sets the index to -1.
    const int32_t material = StaysChosen() ? currMaterialIndex : -1;
    // Releasing before the list is drawn also sets the count to 0, so SetAside adds nothing back
    // to the fresh amounts.
    Release();
    ListMaterials();
    const int32_t need = material > 0 ? Need(material) : -1;
    // The row is -1 when no material is kept, when it no longer serves, when the list lacks it or
    // when there is no list. The single test below covers all of these, and the code after it may
    // use the list freely.
    const int32_t row = need > 0 && ScrollView_Material ? ScrollView_Material->RowOf(material) : -1;
    if (row == -1 || Get_inventoryItemTotalAmount(material) < need)
        return;
    SetAside(material, need, ScrollView_Material->SlotOf(row));
    ScrollView_Material->ReFreshScrollView();
    ScrollView_Material->OnCurrSelectItem(row);
    ShowMaterial();
    CheckActiveEnhanceBtn();
}

/// What was chosen stays so while it is there.
void UpgradePanel::FollowBag() {
    if (IsBusy())
        return;
    if (MaterialSlots().empty())
        Release();
    ListMaterials();
    // The new list counts the whole bag again, so what is set aside must be taken off once more.
    // After a Release the count is 0 and nothing changes.
    ChangeShown(currMaterialIndex, -needMaterialCount);
    if (!ScrollView_Material)
        return;
    ScrollView_Material->ReFreshScrollView();
    ScrollView_Material->OnCurrSelectItem(ScrollView_Material->RowAt(AvatarInfo_Inven_Material_Index));
}

// An attempt

void UpgradePanel::OnClickEnchanceBtn() {
    // The item is bound into the callback as it is now, so the answer applies to the item that was
    // asked about.
    if (!IsBusy() && IsReady())
        AskFirst(ITEM_EXTENSIONS::GetName(tempEquipInfo), Regret(), {this, &UpgradePanel::UseMaterial, tempEquipInfo});
}

// Runs before the question and again after it. A changed item closes the page, a refusal only
// gives its reason, and missing material makes Refill look for the same kind elsewhere in the bag.
// Each failure returns false, so a new press is needed.
bool UpgradePanel::IsReady() {
    if (!IsStillThere(selectItem, tempEquipInfo)) {
        Refuse(990800_text);
        OnClickExit();
        return false;
    }
    if (const int32_t reason = Refusal()) {
        Refuse(reason);
        return false;
    }
    if (!MaterialSlots().empty())
        return true;
    Refuse(990800_text);
    Refill();
    return false;
}

/// Much may have changed since the question, even what the page shows.
void UpgradePanel::UseMaterial(ITEM_FACTOR piece) {
    // LookAgain may have replaced tempEquipInfo while the question was open. Putting the old copy
    // back makes IsStillThere compare the bag with the item that was agreed to.
    tempEquipInfo = piece;
    // The slots are worked out again at this moment, because the pieces may have moved in the bag
    // since the press.
    if (IsReady())
        UseUp(MaterialSlots(), {this, &UpgradePanel::Attempt, MaterialSlots()});
}

void UpgradePanel::Attempt(std::vector<int32_t> material) {
    PlayPressSound();
    // The result of Ask goes to Await, so a request that did not go out arrives there as 0.
    Await(Ask(std::move(material)));
}

std::vector<int32_t> UpgradePanel::MaterialSlots() const {
    return SlotsGiving(currMaterialIndex, needMaterialCount);
}

void UpgradePanel::OnServer_EnhanceResult(int32_t result) {
    if (!IsBusy()) // too late, or for somebody else: what the page shows may have changed all the same
        LookAgain();
    Reveal(&UpgradePanel::Direction_Result, result);
}

Routine UpgradePanel::Suspense() {
    constexpr int32_t sound = 402_sound;
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await PlayThrough(Object().Get<ClipPlayer>(), "UIEnhanceAnim");
}

// Results 0 and 1 count as success, 2 and above as failure.
Routine UpgradePanel::Direction_Result(int32_t result) {
    constexpr int32_t firstFailure = 2;
    co_await Suspense();
    // The card is filled before ShowResult calls LookAgain, while tempEquipInfo still holds the
    // item from before the attempt.
    if (EnhanceResult)
        FillCard(result < firstFailure);
    co_await NextFrame();
    ShowResult();
}

// The item is reread before Refill, so that the needs and costs a page works out from it fit its
// new state.
void UpgradePanel::LookAgain() {
    tempEquipInfo = CopyOf(selectItem.GET_ITEM_FACTOR());
    Refill();
    ShowItem();
    ShowInfo();
}

void UpgradePanel::ShowResult() {
    SET_SPRITE_COLOR(WhiteBg, Color::Bytes(248, 249, 231, 1));
    SET_ACTIVE_GAMEOBJECT(true, EnhanceResult);
    LookAgain();
    // With no card there is nothing to put away, so the attempt is ended here; otherwise the page
    // would stay busy.
    if (!EnhanceResult)
        CloseReseut();
}
