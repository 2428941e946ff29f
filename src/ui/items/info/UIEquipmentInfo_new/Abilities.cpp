/*
 * Chooses which blocks of abilities the page shows for its item, and fills them. There are two
 * ways in: one works from what the page remembers and from the slot behind it, the other from a
 * record handed over. Both give LayAbilities the values and a test for each block, and it goes
 * through the blocks that loadItemDatas must have made before. Siege costumes go round these tests
 * and lay out two blocks of their own.
 */
#include "core/E_ITEM_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/slots/AbilityBlocks.h"
#include "ui/items/slots/ItemInfoSlot.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

namespace {

// The place of a block in activeAbilities, and the kind that it is filled as. 1 to 3 have no name:
// they fall to HasBlock, which refuses everything but Sockets and Events, so they stay hidden.
enum Block { Basic = 0, Sockets = 4, Effect = 5, Events = 6, Words = 7 };

// Asked for caps only: whether there is any number to show. The stats come from the table by the
// item's number; the record itself counts only for its sockets.
bool check_HaveState(const ITEM_FACTOR& item) {
    constexpr int32_t (ItemLookup::*stats[])(int32_t) const = {&ItemLookup::GET_VITALITY_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_STAMINA_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_KI_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_MANA_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_STRENGTH_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_WISDOM_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_ATTACK_POWER_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_DEFENSE_POWER_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_ATTACK_SUCCESS_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_ATTACK_BLOCK_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_ELEMENT_ATTACK_POWER_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_ELEMENT_DEFENSE_POWER_WITH_ITEM_DATA,
                                                               &ItemLookup::GET_CRITICAL_WITH_ITEM_DATA};
    if (std::ranges::any_of(stats, [&](auto stat) { return (Data().*stat)(item.mIndex) >= 1; }))
        return true;
    // A cap without a stat in the table still passes when either of its first two sockets is
    // filled and Check_StatHaveCap agrees. So of two caps with the same number, one may show the
    // block and the other not.
    const bool changed = item.mSocketInfo[0] != 0 || item.mSocketInfo[1] != 0;
    return (Check_StatHaveCap(item) && changed) || Check_CanPetJewelEquipableItem(item.mIndex);
}

int32_t KindOf(const ITEM_FACTOR& item) {
    return Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex);
}
/// These say in words of their own what they do.
bool DescribesItself(const ITEM_FACTOR& item) {
    return !Check_IsEquipmentItem(item.mIndex);
}
bool IsUpgradePart(const ITEM_FACTOR& item) {
    return Check_JewelType(KindOf(item)) || IsValidSoulAnimalEquipByType(KindOf(item));
}

/// The blocks that depend on the item alone.
bool HasBlock(int32_t block, const ITEM_FACTOR& item) {
    if (block == Sockets)
        return CHECK_CAN_JEWEL_INSTALL(item.mIndex, true) || CHECK_CAN_PET_JEWEL_INSTALL(item.mIndex);
    // For event costumes the experience column holds the values of this block. One that isn't zero
    // is enough: {0, 0, 5} shows it, {0, 0, 0} or an empty list doesn't.
    const auto& events = Data().GET_EXP_WITH_ITEM_DATA(item.mIndex);
    return block == Events && HowWorn(item.mIndex) == WornAs::EventCostume &&
           std::any_of(events.begin(), events.end(), [](int32_t value) { return value != 0; });
}

// Parts for upgrading pass before anyone asks how the item is worn, so the switch below never sees
// them.
bool HasBasics(const ITEM_FACTOR& item) {
    if (IsUpgradePart(item) || Check_CanPetJewelEquipableItem(item.mIndex))
        return true;
    switch (const WornAs worn = HowWorn(item.mIndex)) {
    case WornAs::Cap:
        return check_HaveState(item);
    case WornAs::EventCostume:
        return IsWristType(KindOf(item));
    case WornAs::SiegeCostume:
    case WornAs::Relic:
    case WornAs::Belt:
    case WornAs::Manual:
        return false;
    default:
        // This leans on the order of WornAs: a new value put between Necklace and WeaponCostume
        // gets the block by itself. The kinds named above are settled before, wherever they stand
        // in the enum.
        return (worn >= WornAs::Necklace && worn <= WornAs::WeaponCostume) || worn == WornAs::Bracelet;
    }
}

/// The same for an item that no slot holds: less is known of it.
bool HasBasicsAnywhere(const ITEM_FACTOR& item) {
    const WornAs worn = HowWorn(item.mIndex);
    if (worn == WornAs::Cap)
        return IsUpgradePart(item) || check_HaveState(item);
    // Narrower than in HasBasics: the range ends at Costume, and only the cap is settled before
    // it. Whoever reorders WornAs has to look at both ranges.
    return IsUpgradePart(item) || (worn >= WornAs::Necklace && worn <= WornAs::Costume) || worn == WornAs::Bracelet;
}

bool HasDescription(int32_t item) {
    for (int32_t line = 1; line <= 5; ++line)
        if (!Data().GET_DESCRIPTION_WITH_ITEM_DATA(item, line).empty())
            return true;
    return false;
}

} // namespace

// The blocks are made once and filled again for each item. Their order matters, since a block's
// index is also its kind for LayAbilities.
void UIEquipmentInfo_new::loadItemDatas() {
    activeAbilities = MakeAbilityBlocks(ItemDataPreset, ItemDataListRoot, ActiveAbilitiesSize);
}

void UIEquipmentInfo_new::ClearItemDatas() {
    if (!ItemDataListRoot)
        return;
    for (const Ref<SceneObject>& block : ItemDataListRoot->Children())
        Destroy(*block);
}

// The record that the tests look at. An item that no slot of the character holds gets a made-up
// one, with just its number and perhaps its sockets; all else stays as Initialize left it.
ITEM_FACTOR UIEquipmentInfo_new::AbilityItem() const {
    const bool isLoose = TypeisShop() || TransisImproveTrans() || TypeisMarket() || currType == TYPE_EQUIPMENT ||
                         currType == -1 || (TypeisEquipUI() && currEquipInfoSlotIndex == -1 && currItemIndex > 0);
    if (!isLoose)
        return SlotItem();
    ITEM_FACTOR item;
    item.Initialize();
    item.mIndex = currItemIndex;
    // An empty list isn't copied, because check_HaveState reads the entries 0 and 1 without asking
    // for the length.
    if (!TypeisEquipUI() && currSocketInfo.Length() > 0)
        item.mSocketInfo = currSocketInfo;
    return item;
}

// The values that the blocks are filled with. Improve and melt always come from the page; the rest
// comes from the slot where there is one, and otherwise from the page or as 0.
UIEquipmentInfo_new::Source UIEquipmentInfo_new::SourceOfType() const {
    if (TypeisInventoryUI() || TypeisTrade() || TypeisCostumeCombine()) {
        const ITEM_FACTOR item = SlotItem();
        return {currImprove, item.mImproveSafeDate, currMelt,        item.mExperience, currItemInvenSlotIndex,
                -1,          item.mSocketInfo,      item.mSocketInfo};
    }
    if (TypeisShop() || TransisImproveTrans() || TypeisMarket())
        return {currImprove, currImproveSafeData, currMelt, 0, 0, -1, currSocketInfo, currSocketInfo};
    // Gear of soul animals has its sockets told only in the block that lists them; the other
    // blocks get none.
    if (TypeisSoulAnimalEquip())
        return {currImprove, currImproveSafeData, currMelt, 0, 0, -1, {}, currSocketInfo};
    // Every type that hasn't returned by now is taken as worn, even -1. A second weapon is read
    // through SlotItem, and its sockets too go only to the block that lists them.
    const ITEM_FACTOR item = currIsSubWeapon ? SlotItem() : GET_SELECT_ITEM_FACTOR(currEquipInfoSlotIndex, true);
    return {currImprove,
            item.mImproveSafeDate,
            currMelt,
            item.mExperience,
            0,
            -1,
            currIsSubWeapon ? Array<int32_t>() : item.mSocketInfo,
            currSocketInfo};
}

// The tests use AbilityItem, the values SourceOfType. The two choose their record by different
// rules, so a new type has to be added to both.
void UIEquipmentInfo_new::reOrganizeItemPreset() {
    const ITEM_FACTOR item = AbilityItem();
    LayAbilities(SourceOfType(), [&](int32_t block) {
        switch (block) {
        case Basic:
            return HasBasics(item);
        case Effect:
            return Check_IsPosition(Data().GET_POTION_TYPE_1_WITH_ITEM_DATA(item.mIndex));
        case Words:
            return DescribesItself(item) && HasDescription(currItemIndex);
        default:
            return HasBlock(block, item);
        }
    });
}

// For a record handed over, with looser tests: any potion gets Effect, and Words shows without a
// look at whether there is text. With experience 500 in slot 12 of the bag, the blocks get slot 12
// and pet experience -1; from elsewhere they get slot 0 and pet experience 500.
void UIEquipmentInfo_new::reOrganizeItemPreset(const ITEM_FACTOR& itemInfo) {
    const bool inBag = TypeisInventoryUI();
    const Source source{currImprove,
                        currImproveSafeData,
                        currMelt,
                        itemInfo.mExperience,
                        inBag ? currItemInvenSlotIndex : 0,
                        inBag ? -1 : itemInfo.mExperience,
                        itemInfo.mSocketInfo,
                        itemInfo.mSocketInfo};
    LayAbilities(source, [&](int32_t block) {
        switch (block) {
        case Basic:
            return HasBasicsAnywhere(itemInfo);
        case Effect:
            return KindOf(itemInfo) == int32_t(E_ITEM_TYPE::E_POTION);
        case Words:
            return DescribesItself(itemInfo);
        default:
            return HasBlock(block, itemInfo);
        }
    });
}

template <class IsVisible> void UIEquipmentInfo_new::LayAbilities(const Source& source, IsVisible isVisible) {
    StackAbilityBlocks(activeAbilities, ItemDataListRoot, [&](int32_t kind, ItemInfoSlot& block) {
        if (!isVisible(kind))
            return false;
        // The block of sockets is filled by a call of its own and takes the jewels; the others
        // take the sockets. That is why Source has two lists.
        if (kind == Sockets)
            block.Set_SocketAbilities(currItemIndex, source.jewels);
        else
            block.ResetData(kind, currItemIndex, source.improve, source.improveSafeData, source.melt, source.experience,
                            currType, source.slot, source.petExperience, true, source.sockets);
        return true;
    });
}

void UIEquipmentInfo_new::refresh_AbilityScrollView() {
    ScrollAbilitiesToStart(ItemDataListRoot);
}

void UIEquipmentInfo_new::ShowSiegeAbilities(int32_t item) {
    // Fills the copy at this place as any kind of block, puts it y below the top, and returns its
    // height for the next one. Without such a copy the height is 0, so the next moves up.
    const auto fill = [&](int32_t place, int32_t block, int32_t of, float y) {
        const Ref<ItemInfoSlot> row = place < activeAbilities.Length() ? activeAbilities[place] : nullptr;
        if (!row)
            return 0.f;
        row->ResetData(block, of, currImprove, SIEGE_COSTUME_APPEND_LIFT_VALUE, currMelt,
                       SIEGE_COSTUME_APPEND_LIFT_VALUE, currType, currItemInvenSlotIndex, -1, true, {});
        row->Object().SetPosition({0, -y, 0});
        SET_ACTIVE_GAMEOBJECT(true, row);
        return row->DeltaOffset;
    };
    // The last item may have left more blocks showing than the two that follow.
    for (const Ref<ItemInfoSlot>& block : activeAbilities)
        SET_ACTIVE_GAMEOBJECT(false, block);
    // The inner call runs first, as its result is the y of the outer one. If the basic block is
    // 120 high, the words start at -120. They belong to the common siege costume item, not to the
    // one shown.
    fill(1, Words, Get_SiegeCostumeItemIndex(), fill(0, Basic, item, 0));
    refresh_AbilityScrollView();
}
