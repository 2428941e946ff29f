#include "ui/items/inventory/UIExchangeItem.h"

#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/Refusals.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/ExchangeItemInfo.h"
#include "ui/items/inventory/UIItemExchange.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIExchangeItem, Component, LbResultItemAmount, LbExchangeAmount, MaterialItemInfos, ResultItemInfos,
         SpExchangeButton, Onclick_Exchange);

namespace {

/// How often the bag has enough of it.
int32_t TimesOf(const EXCHANGE_MATERIAL_INFO& material) {
    return material.mMaterialNeedAmount < 1
               ? 0
               : Get_inventoryItemTotalAmount(material.mMaterial_Duplicate_Index) / material.mMaterialNeedAmount;
}

/// Why it is not taken; 0 when it is.
int32_t CanExchangeMatItem(const ITEM_FACTOR& item) {
    const bool grows = IsKind(item.mIndex, E_ITEM_TYPE::E_MYSTIC);
    if (grows && item.mExperience != Data().GetMaxPetExperience(item.mIndex))
        return 12597_text;
    if (grows && ITEM_EXTENSIONS::HaveSocketItem(item))
        return 12596_text;
    return IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL) && ITEM_EXTENSIONS::HaveSocketItem(item) ? 12601_text : 0;
}

struct Choice {
    int32_t slot = -1;
    int32_t refusal = 1_text; // of the last one that does not do
};

/// How much the player has put into it.
auto WorthOf(const ITEM_FACTOR& item) {
    return std::tuple(ITEM_EXTENSIONS::HaveSocketItem(item), item.mImprove + item.mMelt);
}

/// The plainest in the bag that does for this material.
Choice Choose(const EXCHANGE_MATERIAL_INFO& material) {
    Choice choice;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    for (int32_t slot = 0; slot < std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()); ++slot) {
        const ITEM_FACTOR& item = own.mInventoryInfo[slot];
        if (item.mIndex < 1 || std::ranges::count(material.mMaterial_Duplicate_Index, item.mIndex) == 0)
            continue;
        if (const int32_t refusal = CanExchangeMatItem(item))
            choice.refusal = refusal;
        else if (choice.slot == -1 || WorthOf(item) < WorthOf(own.mInventoryInfo[choice.slot]))
            choice.slot = slot;
    }
    return choice;
}

std::string WithImprovement(const ITEM_FACTOR& item) {
    const std::string name = ITEM_EXTENSIONS::GetName(item), improvement = ITEM_EXTENSIONS::Get_ImproveLabel(item);
    return improvement.empty() ? name : name + " " + improvement;
}

} // namespace

void UIExchangeItem::Set_ExchangeItem(int32_t tableIndex) {
    exchangeData = Data().GET_EXCHANGE_DATA(tableIndex);
    if (exchangeData.mIndex == 0)
        return;
    if (IsKind(exchangeData.mResultItemIndex, E_ITEM_TYPE::E_SOUL_ANIMAL))
        exchangeData.mResultImprove = 0;
    const std::vector<EXCHANGE_MATERIAL_INFO>& materials = exchangeData.mMaterialInfo;
    for (int32_t i = 0; i < std::min(MaterialItemInfos.Length(), int32_t(materials.size())); ++i)
        if (MaterialItemInfos[i])
            MaterialItemInfos[i]->SetExchangeItemInfo(materials[i].mMaterial_Icon_Index,
                                                      materials[i].mMaterialNeedAmount);
    if (ResultItemInfos) {
        ResultItemInfos->SetExchangeItemInfo(exchangeData.mResultItemIndex, exchangeData.mResultAmount);
        ResultItemInfos->SetResultImprove(exchangeData.mResultImprove);
    }
    SET_LABEL_FIXCOLOR(LbResultItemAmount,
                       exchangeData.mResultAmount >= 2 ? std::to_string(exchangeData.mResultAmount) : "");
    SetExchangeCount();
}

void UIExchangeItem::SetActive(bool active) {
    Object().SetActive(active);
}

bool UIExchangeItem::IsPossibleExchangeItem() const {
    return std::ranges::all_of(exchangeData.mMaterialInfo, [](const EXCHANGE_MATERIAL_INFO& material) {
        return Get_inventoryItemTotalAmount(material.mMaterial_Duplicate_Index) >= material.mMaterialNeedAmount;
    });
}

void UIExchangeItem::SetExchangeCount() {
    constexpr int32_t withoutMaterials = 10000000;
    const Color grey = Color::Bytes(167, 167, 167);
    resultAmount = withoutMaterials;
    for (const EXCHANGE_MATERIAL_INFO& material : exchangeData.mMaterialInfo)
        resultAmount = std::min(resultAmount, TimesOf(material));
    SET_SPRITE_COLOR(SpExchangeButton, IsPossibleExchangeItem() ? Color() : grey);
    SET_LABEL_FIXCOLOR(LbExchangeAmount, VDStringTable::Get(10755, resultAmount));
}

void UIExchangeItem::Onclick_Exchange() {
    const Ref<UIItemExchange> window = Object().GetAbove<UIItemExchange>();
    if (!window || exchangeData.mMaterialInfo.empty() || !IsPossibleExchangeItem())
        return;
    PlayPressSound();
    if (GetEmptyInventoryIndex_StackItem(exchangeData.mResultItemIndex, exchangeData.mResultAmount) == -1)
        return Global().SHOW_MESSAGE_1(10757);
    const Choice choice = Choose(exchangeData.mMaterialInfo[0]);
    if (choice.slot < 0)
        return Global().SHOW_MESSAGE_1(choice.refusal);
    const ITEM_FACTOR given = CopyOf(GET_SELECT_ITEM_FACTOR(choice.slot, false));
    const Ref<UIController> screens = UIController::Instance();
    if (!screens || !CHECK_IS_EQUIP_ITEM(given.mIndex))
        return Give(choice.slot, given);
    screens->SetActive_ConfirmPopup(VDStringTable::Get(997042), VDStringTable::Get(997044, WithImprovement(given)), "",
                                    {this, &UIExchangeItem::Give, choice.slot, given}, &UIController::ClosePopup);
}

void UIExchangeItem::Give(int32_t slot, ITEM_FACTOR given) {
    UIController::ClosePopup();
    const Ref<UIItemExchange> window = Object().GetAbove<UIItemExchange>();
    if (!IsStillThere({slot, false}, given))
        return Refuse(990800_text);
    if (window)
        window->Exchange(slot, exchangeData.mExchangeIndex);
}
