/*
 * Works out what raising an item to the next of its line takes, and handles the answer. The stones
 * and the price both follow from TargetLevel of the item in tempEquipInfo, so they change with the
 * item chosen. UpgradePanel holds the flow and the overrides here give it numbers, texts and the
 * request. Ask sends the request, and the outcome comes back separately through OnRaised.
 */
#include "ui/character/upgrade/UIChar_Upward.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Refusals.h"
#include "rules/UpgradeCosts.h"
#include "ui/framework/UseUp.h"
#include "ui/items/inventory/UIInven_EffectEnhance.h"
#include "ui/items/lists/UICharacterEnhanceScrollView.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIChar_Upward, UpgradePanel, OnClickUpGrade);

void UIChar_Upward::Shown() {
    UpgradePanel::Shown();
    // Ask only sends; the outcome arrives with this message, so the panel has to be listening
    // before anything can be pressed.
    BroadCastMessenger::AddListener(BCMsgID::UI_UPDOWN_ITEM, this, &UIChar_Upward::OnRaised);
}

void UIChar_Upward::ListMaterials() {
    constexpr int32_t stones = 1;
    if (ScrollView_Material)
        ScrollView_Material->Reset(stones, -1, false);
}

// What it takes

int32_t UIChar_Upward::Need(int32_t) const {
    return StonesToRaise(TargetLevel(tempEquipInfo.mIndex));
}

int32_t UIChar_Upward::Cost() const {
    return CostToRaise(TargetLevel(tempEquipInfo.mIndex));
}

std::string UIChar_Upward::WhyTooFew(int32_t need) const {
    // Indexed by need - 1, so need must be 1 to 4: 1 reads 990800 and 4 reads 10435.
    constexpr int32_t reasons[] = {990800_text, 10433_text, 10434_text, 10435_text};
    return VDStringTable::Get(reasons[need - 1]);
}

void UIChar_Upward::ChangeShown(int32_t material, int32_t by) {
    if (ScrollView_Material)
        ScrollView_Material->TempChange_UpDown_Material_Amount(material, by);
}

std::string UIChar_Upward::LevelText(int32_t level) const {
    return Format("{0} {1}", level, VDStringTable::Get(100198));
}

// Asking

std::string UIChar_Upward::Regret() const {
    const std::string first =
        WhyEnhanceFirst(tempEquipInfo, ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(tempEquipInfo.mIndex));
    return first.empty() ? "" : VDStringTable::Get(990851, first);
}

int32_t UIChar_Upward::Refusal() const {
    // Gives the number of the text to show, or 0 to go ahead. An item with no next one is turned
    // away first, so the level and the price are weighed only for an item that can be raised.
    if (ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(tempEquipInfo.mIndex) <= 0)
        return 10436_text;
    if (GET_CURRENT_AVATAR().mLevel < TargetLevel(tempEquipInfo.mIndex))
        return 10437_text;
    return Check_HaveSilverCoin(Cost()) ? 0 : 10438_text;
}

int32_t UIChar_Upward::Ask(std::vector<int32_t> m) {
    constexpr int32_t stones = 4;
    // The request takes exactly four values. Places that resize adds are 0, so two stones {5, 9}
    // go out as 5, 9, 0, 0.
    m.resize(stones);
    return Network().T_ITEM_LEVEL_UP(selectItem.EquipSlot(), selectItem.BagSlot(), m[0], m[1], m[2], m[3]);
}

/// A refusal is no attempt: there is no card to put away.
void UIChar_Upward::OnRaised(int32_t result) {
    // Only 0 during a wait counts as a refusal; it shows a text and ends the wait. Other results,
    // and a 0 that nobody waits for, go to the common handling.
    if (result != 0 || !IsAwaiting())
        return OnServer_EnhanceResult(result);
    Refuse(10439_text);
    EndCraft();
}

void UIChar_Upward::FillCard(bool isSuccess) {
    EnhanceResult->SetInfo_Upward(isSuccess, tempEquipInfo, selectItem);
}
