/*
 * Runs the page that either enhances an item with stones or enchants it with one material;
 * IsEnchanted decides which at each step. The base panel drives the course and calls the overrides
 * here for the list, the need, the cost, the refusal and the request. Answers come back as
 * messages, one for each way. An enchantment has its own routine, which compares the options
 * before and after. When a result is put away, CloseReseut decides whether the item can stay on
 * the page.
 */
#include "ui/character/upgrade/UIChar_Enhance.h"

#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemAbilityRows.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven_EffectEnhance.h"
#include "ui/items/lists/UICharacterEnhanceScrollView.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIChar_Enhance, UpgradePanel, LbAmount, superImproveObj, superImproveLabel, superImproveEventLabel,
         EnhanceCostTypeIcon, sprEnhanceBook_Cover, sprEnhanceBook_LeftPage, sprEnhanceBook_RightPage,
         sprEnhanceBook_MatElementBG, grpEnchant, BeforeOptions, AfterOptions, lbEnchant_Warning,
         objEnchantItemFragment, step, OnClickEnchanceBtn);

namespace {

enum Stones : int32_t { AnyStone = 0, Strong = 3, Weak = 4, Enchanting = 5 }; // types of the list

// The order of the tests matters, as the first that fits decides. An earring gets Weak at 9 and
// Strong from 10 on; an item that fits none of the special tests gets AnyStone at 49 and Strong
// from 50 on.
int32_t StonesFor(const ITEM_FACTOR& item) {
    constexpr int32_t lateStart = 10, superStart = 50;
    if (IsEnchantable(item.mIndex))
        return Enchanting;
    const bool late = Check_4SinItem(item) || Check_7SinItem(item) || IsKind(item.mIndex, E_ITEM_TYPE::E_52_EARRING);
    if (late)
        return item.mImprove < lateStart ? Weak : Strong;
    return Check_3SinItem(item) || item.mImprove >= superStart ? Strong : AnyStone;
}

/// What may come of enchanting an item with this; missing when nothing does.
const ITEM_ENCHANT_MAT_DATA* Enchantment(int32_t item, int32_t material) {
    // Two lookups, first the item and then the material; either may find nothing. The result
    // points into the loaded data and is not a copy.
    const ITEM_ENCHANT_DATA* enchant = Data().mITEM_ENCHANT_DATA.Find(item);
    return enchant ? enchant->enchantMaterialData.Find(material) : nullptr;
}

/// Whether the bag has a place for whatever comes of it.
bool EmptySlotCheck(int32_t item, int32_t material) {
    const ITEM_ENCHANT_MAT_DATA* enchantment = Enchantment(item, material);
    // A pair that has no enchantment counts as having no room, so ReasonNotToEnchant refuses it
    // with the same text as a full bag.
    if (!enchantment)
        return false;
    const int32_t results[] = {enchantment->mSuccessItem1, enchantment->mSuccessItem2, enchantment->mFailItem1,
                               enchantment->mFailItem2};
    // Each result is tested by itself for one piece, not all four together. Values below 1, such
    // as the -1 of an item that breaks, need no place.
    return std::ranges::all_of(
        results, [](int32_t result) { return result < 1 || Get_InventoryEmptySlotIndex(result, 1) != -1; });
}

} // namespace

void UIChar_Enhance::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_ENHANCE_ITEM, this, &UIChar_Enhance::OnServer_EnhanceResult);
    BroadCastMessenger::AddListener(BCMsgID::MSG_93_UI_ENCHANT_ITEM, this, &UIChar_Enhance::OnServer_EnchantResult);
    BroadCastMessenger::AddListener(BCMsgID::SUPER_IMPROVE_EVENT, this, &UIChar_Enhance::SuperImproveEventLabelVisible);
    UpgradePanel::Shown(); // last: it may close the page at once
}

void UIChar_Enhance::CloseReseut() {
    constexpr int32_t higherLimits = 306, usualLimit = 49;
    UpgradePanel::CloseReseut();
    SET_ACTIVE_GAMEOBJECT(false, objEnchantItemFragment);
    SET_ACTIVE_GAMEOBJECT(false, grpEnchant);
    // The highest improvement from which one more step is possible. With the higher limits on and
    // a maximum of 60, an item at 59 stays and one at 60 closes the page; with them off, 50 closes
    // it.
    const int32_t last =
        Data().GET_CONTENTS_ACTIVE_DATA(higherLimits) ? ITEM_EXTENSIONS::Get_MaxImprove(tempEquipInfo) - 1 : usualLimit;
    const WornAs kind = HowWorn(tempEquipInfo.mIndex); // an enchantment may have made something else of it
    // The count matters only for an item in the bag, whose stack may have been used up; for a worn
    // one it is not looked at.
    const bool gone = kind == WornAs::Unknown || (!selectItem.isEquip && tempEquipInfo.mDuplication == 0);
    if (gone || kind == WornAs::NotWorn || tempEquipInfo.mImprove > last)
        OnClickExit();
}

bool UIChar_Enhance::IsEnchanted() const {
    return IsEnchantable(tempEquipInfo.mIndex);
}

// What it takes

void UIChar_Enhance::ListMaterials() {
    if (ScrollView_Material)
        ScrollView_Material->Reset(StonesFor(tempEquipInfo), selectItem.itemSlotIndex, selectItem.isEquip);
}

int32_t UIChar_Enhance::Need(int32_t material) const {
    return get_RequireStoneAmount(tempEquipInfo, material);
}

int32_t UIChar_Enhance::Cost() const {
    return get_EnhanceCost(tempEquipInfo);
}

std::string UIChar_Enhance::WhyTooFew(int32_t need) const {
    return VDStringTable::Get(10415, need);
}

void UIChar_Enhance::ChangeShown(int32_t material, int32_t by) {
    if (ScrollView_Material)
        ScrollView_Material->TempChange_Enhance_Material_Amount(material, by);
}

// Asking

int32_t UIChar_Enhance::Refusal() const {
    // Zero means that nothing stands in the way; otherwise the first reason met is the one told.
    // Enchanting branches off before the coin check, so its cost is not tested here.
    if (IsEnchanted())
        return ReasonNotToEnchant();
    const ITEM_FACTOR& item = tempEquipInfo;
    if (item.mImprove >= ITEM_EXTENSIONS::Get_MaxImprove(item))
        return 10416_text;
    if (!Check_HaveSilverCoin(Cost()))
        return 10418_text;
    if (!CanBeEnhanced(item))
        return 10419_text;
    // Without an item the missing material is not mentioned, since the item has to come first.
    return item.mIndex == 0 ? 10420_text : currMaterialIndex == -1 ? 10421_text : 0;
}

/// Only what lies in the bag can be enchanted: the request has no way to name anything else.
int32_t UIChar_Enhance::ReasonNotToEnchant() const {
    if (selectItem.isEquip)
        return 12347_text;
    if (currMaterialIndex == -1)
        return 10421_text;
    return EmptySlotCheck(tempEquipInfo.mIndex, currMaterialIndex) ? 0 : 10793_text;
}

int32_t UIChar_Enhance::Ask(std::vector<int32_t> m) {
    constexpr int32_t enchant = -11, stones = 10;
    // Enchanting goes through the request for using an item: the constant stands where the slot of
    // the used item would be, followed by the slots of the item and of the material. The list must
    // hold at least one entry.
    if (IsEnchanted())
        return Network().T_USE_INVENTORY_ITEM(enchant, selectItem.BagSlot(), m[0]);
    // Kept before the request goes out, while tempEquipInfo still has the improvement from before
    // the attempt.
    if (EnhanceResult)
        EnhanceResult->prevItemImprove = tempEquipInfo.mImprove;
    // The request takes exactly ten numbers, so the list is brought to that length: 3 entries are
    // followed by 7 zeros, and anything past the tenth is cut off.
    m.resize(stones);
    return Network().T_ITEM_IMPROVE(selectItem.EquipSlot(), selectItem.BagSlot(), m[0], m[1], m[2], m[3], m[4], m[5],
                                    m[6], m[7], m[8], m[9]);
}

// What came of it

void UIChar_Enhance::FillCard(bool isSuccess) {
    EnhanceResult->SetInfo(isSuccess, tempEquipInfo, selectItem);
}

void UIChar_Enhance::OnServer_EnchantResult(int32_t result, ITEM_FACTOR item) {
    // The item in the message is the one after the enchantment; the one before it is still in
    // tempEquipInfo.
    Reveal(&UIChar_Enhance::Direction_Result_Enchant, result, item);
}

// Takes the item by value, because the routine goes on after the handler that started it has
// returned.
Routine UIChar_Enhance::Direction_Result_Enchant(int32_t result, ITEM_FACTOR item) {
    co_await Suspense();
    // Only the two outcomes that give another item have options to compare. When it breaks or
    // nothing happens, the group is hidden, which also clears away an earlier comparison.
    const bool changed = result == R_140_HS || result == R_141_NS;
    SET_ACTIVE_GAMEOBJECT(changed, grpEnchant);
    if (changed) {
        ShowOptions(BeforeOptions, tempEquipInfo);
        ShowOptions(AfterOptions, item);
    }
    if (EnhanceResult)
        EnhanceResult->SetInfo_Enchant(result, tempEquipInfo, item);
    co_await NextFrame();
    ShowResult();
    // The fragments and the icon exclude each other: 139 shows the fragments, and 140, 141 and 143
    // show the icon.
    SET_ACTIVE_GAMEOBJECT(result == R_139_HF, objEnchantItemFragment);
    SET_ACTIVE_GAMEOBJECT(result != R_139_HF, ResultItemIcon);
}

void UIChar_Enhance::ShowOptions(const Array<Ref<Label>>& labels, const ITEM_FACTOR& item) const {
    Abilities options;
    FindValidAbilitiesIndex(options, item.mIndex, item.mImprove, false, 0);
    // The layout fixes the number of labels. With 4 labels and 2 options the last two are hidden;
    // with 6 options the last two are left out.
    for (int32_t i = 0; i < labels.Length(); ++i) {
        const bool shown = i < int32_t(options.size());
        if (shown)
            SET_LABEL_FIXCOLOR(labels[i],
                               Format("{0} {1}",
                                      FindValidAbilitiesName(options[size_t(i)], item.mIndex, item.mImprove, i, {}),
                                      GetItemOption(item, options, i, false, -1)));
        SET_ACTIVE_GAMEOBJECT(shown, labels[i]);
    }
}

// The page

void UIChar_Enhance::ShowItem() {
    const int32_t start = ITEM_EXTENSIONS::Get_SuperImproveStartValue(tempEquipInfo);
    const bool enchanted = IsEnchanted(), stacks = isDuplication(tempEquipInfo.mIndex);
    UpgradePanel::ShowItem();
    SET_LABEL_FIXCOLOR(LbAmount, std::to_string(tempEquipInfo.mDuplication));
    // The amount is hidden for an item that does not stack, and for a stack that has run out.
    SET_ACTIVE_GAMEOBJECT(stacks && tempEquipInfo.mDuplication > 0, LbAmount);
    SET_ACTIVE_GAMEOBJECT(tempEquipInfo.mImprove >= start, superImproveObj);
    SET_LABEL_FIXCOLOR(superImproveLabel, ITEM_EXTENSIONS::Get_SuperImproveCount(tempEquipInfo));
    SuperImproveEventLabelVisible();
    SET_ACTIVE_GAMEOBJECT(!enchanted, step);
    // Each picture is set for both kinds of item, since an enchantment can turn one kind into the
    // other while the page stays open.
    SET_SPRITE(sprEnhanceBook_Cover, enchanted ? "UI_IMG_BOOK_COVER04" : "UI_IMG_BOOK_COVER01");
    SET_SPRITE(sprEnhanceBook_LeftPage, enchanted ? "UI_IMG_BOOK_LEFT_02" : "UI_IMG_BOOK_LEFT");
    SET_SPRITE(sprEnhanceBook_RightPage, enchanted ? "UI_IMG_BOOK_RIGHT_02" : "UI_IMG_BOOK_RIGHT");
    SET_SPRITE(sprEnhanceBook_MatElementBG, enchanted ? "UI_IMG_MATERIAL_BG_02" : "UI_IMG_MATERIAL_BG");
}

void UIChar_Enhance::ShowMaterial() {
    UpgradePanel::ShowMaterial();
    // For an item that is not enchantable this stays null, which hides the warning left by an
    // earlier one.
    const ITEM_ENCHANT_MAT_DATA* enchantment =
        IsEnchanted() ? Enchantment(tempEquipInfo.mIndex, currMaterialIndex) : nullptr;
    // Either failure may leave nothing behind, so a single -1 is enough for the warning.
    const bool mayBreak = enchantment && (enchantment->mFailItem1 == -1 || enchantment->mFailItem2 == -1);
    SET_ACTIVE_GAMEOBJECT(mayBreak, lbEnchant_Warning);
}

void UIChar_Enhance::CheckActiveEnhanceBtn() {
    UpgradePanel::CheckActiveEnhanceBtn();
    // Price and coin are shown together, and only when a material is chosen and the attempt is not
    // free.
    const bool costs = currMaterialIndex > 0 && Cost() != 0;
    SET_ACTIVE_GAMEOBJECT(costs, EnhanceCostLabel);
    SET_ACTIVE_GAMEOBJECT(costs, EnhanceCostTypeIcon);
}

void UIChar_Enhance::SuperImproveEventLabelVisible() {
    // Runs from ShowItem and also on the event's own message, so the label follows a change while
    // the page is open.
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::IsSuperImproveEventApply(tempEquipInfo), superImproveEventLabel);
}
