#include "actors/companions/VehicleLook.h"
#include "actors/player/OwnCharacter.h"
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/E_SLOT_TYPE.h"
#include "core/N_Equip.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/PACKAGE_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "net/E_EVENT_TYPE_CHECK.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CharacterNames.h"
#include "rules/Colours.h"
#include "rules/CompanionRules.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemNews.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UseChecks.h"
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"
#include "ui/menu/hub/UITopMenu.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;
using namespace N_Equip::Utility;

namespace {

enum Class : int32_t { Usable = 1, Animal = 8, Pet = 10, Socketed = 16, WeaponCostume = 26 }; // how it is worn
enum Content : int32_t {
    AnimalEquipOpen = 23,
    AnimalMergeOpen = 302,
    PetMergeOpen = 301,
    SuperImproveOpen = 306,
    PetJewelsOpen = 403,
    ScalesOpen = 420,
    SmeltingOpen = 1000,
    DowngradeOpen = 1001
};
constexpr int32_t AnyScale[] = {1515, 1516}, AnyDust[] = {1052, 1053}, AnyFeed[] = {1145, 1146};

bool IsOpen(Content content) {
    return Data().GET_CONTENTS_ACTIVE_DATA(content);
}
/// Whether such a jewel rises with scales.
bool RisesWithScales(int32_t jewel) {
    return IsOpen(ScalesOpen) && std::ranges::count(Data().GET_CONTENTS_DATA(ScalesOpen).mScales, jewel) > 0;
}
bool LacksScales(int32_t jewel) {
    return Get_InventoryInfoSlotIndex(AnyScale) == -1 || Get_inventoryItemTotalAmount(jewel) < 2;
}

int32_t OwnLevel() {
    return GET_CURRENT_AVATAR().mLevel;
}

void Say(int32_t text, const Color& color) {
    Global().SHOW_MESSAGE_2(text, color);
}

bool CanImprove(const ITEM_FACTOR& item) {
    constexpr int32_t fixedCostume = 8;
    if (ITEM_EXTENSIONS::Check_IsCostume(item) && GetCostumeType(item) == fixedCostume)
        return false;
    const int32_t table = Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(item.mIndex);
    return IsCombineCostume(item) || table == 0 || table == 2 || table == 4;
}

bool IsComposed(int32_t item) {
    return IsAllProtectorEquipment(item) || EnableCompose(item);
}

/// Things that are used straight from the bag, besides whole kinds of them.
bool IsUsedByNumber(int32_t item) {
    constexpr struct {
        int32_t first, last;
    } used[] = {{101, 101},   {108, 115},   {506, 527},   {1028, 1029}, {1038, 1039}, {1044, 1044}, {1046, 1047},
                {1054, 1054}, {1104, 1104}, {1116, 1121}, {1123, 1126}, {1130, 1131}, {1140, 1142}, {1148, 1153},
                {1156, 1161}, {1524, 1524}, {1528, 1530}, {1533, 1537}, {1544, 1546}, {1556, 1556}, {2001, 2026},
                {2028, 2028}, {2031, 2034}, {2038, 2059}, {2064, 2065}, {2076, 2077}, {2401, 2401}, {2422, 2422}};
    return std::ranges::any_of(used, [&](const auto& range) { return item >= range.first && item <= range.last; });
}

/// Items of the same purpose for different levels: those of the wrong one can't be used.
bool IsForOtherLevel(int32_t item) {
    const int32_t level = OwnLevel();
    return (level > 145 && (item == 1119 || item == 1148 || item == 1149)) ||
           (level <= 145 && item >= 1150 && item <= 1153) || (level <= 157 && item >= 1158 && item <= 1161);
}

} // namespace

// Which buttons there are. Those shown stand below each other.

struct UIEquipmentInfo_new::Buttons {
    UIEquipmentInfo_new& popup;
    int32_t placed = 0;

    Ref<SceneObject> At(int32_t button) const {
        const Ref<Label> label = button < popup.BtnsLabel.Length() ? popup.BtnsLabel[button] : nullptr;
        return label ? label->Object().Parent() : nullptr;
    }
    void Hide() {
        for (int32_t i = 0; i < popup.BtnsLabel.Length(); ++i)
            SET_ACTIVE_GAMEOBJECT(false, At(i));
    }
    void Caption(int32_t button, int32_t text) const {
        if (button < popup.BtnsLabel.Length())
            SET_LABEL(popup.BtnsLabel[button], VDStringTable::Get(text));
    }
    void Lock(int32_t lock, bool locked) const {
        if (lock < popup.BtnLock.Length())
            SET_ACTIVE_GAMEOBJECT(locked, popup.BtnLock[lock]);
    }
    void Show(int32_t button, bool shown = true) {
        SET_ACTIVE_GAMEOBJECT(shown, At(button));
        if (shown)
            Place(button);
    }
    /// Takes a place, shown or not.
    void Place(int32_t button) {
        constexpr float interval = 55;
        if (const Ref<SceneObject> object = At(button))
            object->SetPosition({object->Position().x, -interval * float(placed), object->Position().z});
        ++placed;
    }
};

void UIEquipmentInfo_new::setDefaultBtnSet() {
    const Buttons buttons{*this};
    buttons.Caption(BTN_INDEX_ENHANCE, 100194_text);
    buttons.Caption(BTN_INDEX_UPWARD, 100200_text);
    buttons.Caption(BTN_INDEX_SMELT, 100201_text);
}

void UIEquipmentInfo_new::Set_AllBtnLcokState(bool active) {
    for (const Ref<SceneObject>& lock : BtnLock)
        SET_ACTIVE_GAMEOBJECT(active, lock);
}

void UIEquipmentInfo_new::setBtnEnable(int32_t itemIndex) {
    if (!BtnRoot)
        return;
    if (TypeisEquipUI() || TypeisInventoryUI())
        setTypeBtnAct(Data().GET_EQUIP_INFO_2_WITH_ITEM_DATA(itemIndex), itemIndex);
    else
        BtnRoot->SetActive(false);
}

void UIEquipmentInfo_new::setTypeBtnAct(int32_t itemEquiTypeInfo, int32_t itemIndex) {
    currSelectBtnActionType = itemEquiTypeInfo;
    Buttons buttons{*this};
    if (Is_OldSiegeCostumeItemIndex(itemIndex))
        return buttons.Hide();
    constexpr int32_t captions[] = {10497_text, 11378_text, 100201_text, 100416_text, 11380_text, 11381_text};
    for (int32_t i = 0; i < int32_t(std::size(captions)); ++i)
        buttons.Caption(i, captions[i]);
    buttons.Hide();
    const bool isUsed = itemEquiTypeInfo == Usable || itemEquiTypeInfo == Animal || itemEquiTypeInfo == Pet ||
                        itemEquiTypeInfo == Socketed;
    if (isUsed && !IsValidSoulAnimalEquipByType(currItemType) && !check_UseButtonActive())
        return SET_ACTIVE_GAMEOBJECT(false, BtnRoot);
    if (!isUsed)
        ShowUpgradeButtons(buttons, itemIndex);
    else if (IsValidSoulAnimalEquipByType(currItemType)) {
        buttons.Show(BTN_INDEX_ENHANCE);
        buttons.Lock(LOCK_INDEX_ENHANCE, !IsEnhanceableAnimalEquip(itemIndex));
    } else if (itemEquiTypeInfo == Pet && CHECK_CAN_PET_JEWEL_INSTALL(itemIndex) && IsOpen(PetJewelsOpen))
        ShowPetButtons(buttons);
    else if (itemEquiTypeInfo == Animal)
        ShowAnimalButtons(buttons);
    else
        ShowUseButton(buttons, itemIndex);
    SET_ACTIVE_GAMEOBJECT(true, BtnRoot);
}

/// Whether a companion can still take in others: up to half its growth, a few up to more.
bool UIEquipmentInfo_new::CanMerge(float growth, bool further) const {
    return TypeisEquipUI() && growth < (further ? 70 : 50);
}

void UIEquipmentInfo_new::ShowPetButtons(Buttons& buttons) {
    const ITEM_FACTOR pet = SlotItem();
    buttons.Caption(BTN_INDEX_ENHANCE, 100121_text);
    buttons.Lock(LOCK_INDEX_ENHANCE, false);
    buttons.Show(BTN_INDEX_ENHANCE, TypeisEquipUI());
    buttons.Caption(BTN_INDEX_UPWARD, CompanionRules::Check_ExtreamAbsorption(pet) ? 12508_text : 12002_text);
    buttons.Lock(LOCK_INDEX_UPWARD, false);
    buttons.Show(BTN_INDEX_UPWARD,
                 CanMerge(ITEM_EXTENSIONS::Get_PetEXP(pet), CompanionRules::Check_PhoenixPet(pet.mIndex)));
}

void UIEquipmentInfo_new::ShowAnimalButtons(Buttons& buttons) {
    const ITEM_FACTOR animal = SlotItem();
    buttons.Caption(BTN_INDEX_ENHANCE, 100121_text);
    buttons.Lock(LOCK_INDEX_ENHANCE, false);
    buttons.Place(BTN_INDEX_ENHANCE);
    SET_ACTIVE_GAMEOBJECT(TypeisEquipUI() && IsOpen(AnimalEquipOpen), buttons.At(BTN_INDEX_ENHANCE));
    buttons.Caption(BTN_INDEX_UPWARD, 10114_text);
    buttons.Lock(LOCK_INDEX_UPWARD, false);
    buttons.Place(BTN_INDEX_UPWARD);
    SET_ACTIVE_GAMEOBJECT(TypeisEquipUI(), buttons.At(BTN_INDEX_UPWARD));
    if (!TypeisEquipUI() || IsRidingAnimal(currItemIndex) || !IsOpen(AnimalMergeOpen))
        return;
    const bool further = CompanionRules::Check_ExtreamAbsorption(animal);
    buttons.Caption(BTN_INDEX_SMELT, further ? 12508_text : 12002_text);
    buttons.Lock(LOCK_INDEX_SMELT, false);
    buttons.Show(BTN_INDEX_SMELT, CanMerge(ITEM_EXTENSIONS::Get_AnimalEXP(animal), further));
}

void UIEquipmentInfo_new::ShowUseButton(Buttons& buttons, int32_t item) {
    const bool isPet = currSelectBtnActionType == Pet;
    int32_t caption = isPet ? 12002_text : 100416_text;
    bool locked = false;
    if (Check_JewelType(currItemType)) {
        const bool scales = RisesWithScales(item);
        caption = scales ? 12626_text : 10495_text;
        locked = scales ? LacksScales(item) : Get_InventoryInfoSlotIndex(AnyDust) == -1;
    }
    buttons.Caption(BTN_INDEX_USE, caption);
    buttons.Lock(LOCK_INDEX_USE, locked);
    buttons.Show(BTN_INDEX_USE,
                 isPet ? CanMerge(ITEM_EXTENSIONS::Get_PetEXP(SlotItem()), CompanionRules::Check_PhoenixPet(item))
                       : TypeisInventoryUI());
}

void UIEquipmentInfo_new::ShowUpgradeButtons(Buttons& buttons, int32_t item) {
    ITEM_FACTOR record = SlotItem();
    if (currSelectBtnActionType == WeaponCostume) {
        record.Initialize();
        record.mIndex = item;
    }
    ShowEnhanceButton(buttons, record);
    ShowUpwardButton(buttons, item);
    ShowSmeltButton(buttons, item);
    if (!IsOpen(SmeltingOpen))
        for (const int32_t closed : {BTN_INDEX_UPWARD, BTN_INDEX_SMELT})
            SET_ACTIVE_GAMEOBJECT(false, buttons.At(closed));
    ShowDowngradeButton(buttons, item);
    ShowResetButton(buttons, record);
}

void UIEquipmentInfo_new::ShowEnhanceButton(Buttons& buttons, const ITEM_FACTOR& record) {
    if (!CanImprove(record))
        return;
    const ITEM_FACTOR current = GET_CURRENT_ITEMFACTOR();
    const bool safe =
        ITEM_EXTENSIONS::Get_LeftSafeImproveCount(current) > 0 || ITEM_EXTENSIONS::IsSuperImproveEventApply(current);
    const bool closed = !IsOpen(SuperImproveOpen) && currImprove >= SUPER_IMPROVE_VALUE;
    setSuperImprove(record); // and with it the caption
    buttons.Show(BTN_INDEX_ENHANCE);
    buttons.Lock(LOCK_INDEX_ENHANCE, closed || !safe || currImprove >= ITEM_EXTENSIONS::Get_MaxImprove(record));
    if (closed)
        SET_ACTIVE_GAMEOBJECT(false, buttons.At(BTN_INDEX_ENHANCE));
}

void UIEquipmentInfo_new::ShowUpwardButton(Buttons& buttons, int32_t item) {
    constexpr int32_t composes = 3; // how it is improved
    const int32_t next = Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item);
    buttons.Caption(BTN_INDEX_UPWARD, IsWristTypeWithItemIndex(item) ? 10497_text
                                      : IsComposed(item)             ? 12415_text
                                                                     : 11378_text);
    const bool last = next < 1 && IsComposed(item) && Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(item) == composes;
    if (next < 1 && next != -1 && !last)
        return;
    buttons.Lock(LOCK_INDEX_UPWARD,
                 !last && (next == -1 || OwnLevel() < Data().GET_UPGRADE_LEVEL_WITH_ITEM_DATA(next)));
    buttons.Show(BTN_INDEX_UPWARD);
}

void UIEquipmentInfo_new::ShowSmeltButton(Buttons& buttons, int32_t item) {
    enum { Free = 0, Never = 2, Limited = 3 };
    const int32_t rule = Data().GET_CHECK_MELT_WITH_ITEM_DATA(item);
    if (rule != Free && rule != Never && rule != Limited)
        return;
    buttons.Lock(LOCK_INDEX_SMELT, rule == Never || !IsPossibleMelt(item, currMelt));
    buttons.Show(BTN_INDEX_SMELT);
}

void UIEquipmentInfo_new::ShowDowngradeButton(Buttons& buttons, int32_t item) {
    const bool possible = Data().GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(item) > 0 && Get_DownGradePosibleIndex(item);
    buttons.Lock(LOCK_INDEX_DOWNGRADE, !possible || !Check_HaveDownGradeItem());
    if (!possible)
        return;
    if (const Ref<SceneObject> button = buttons.At(BTN_INDEX_DOWNGRADE))
        button->SetPosition({-3, button->Position().y, 0});
    buttons.Show(BTN_INDEX_DOWNGRADE);
    if (!IsOpen(DowngradeOpen))
        SET_ACTIVE_GAMEOBJECT(false, buttons.At(BTN_INDEX_DOWNGRADE));
}

void UIEquipmentInfo_new::ShowResetButton(Buttons& buttons, const ITEM_FACTOR& record) {
    if (ITEM_EXTENSIONS::Check_IsCostume(record) || currImprove < ITEM_EXTENSIONS::Get_SuperImproveStartValue(record))
        return buttons.Lock(LOCK_INDEX_IMPROVE_RESET, true);
    const ITEM_FACTOR current = GET_CURRENT_ITEMFACTOR();
    const bool needed = ITEM_EXTENSIONS::Get_LeftSafeImproveCount(current) <= 0 &&
                        !ITEM_EXTENSIONS::IsSuperImproveEventApply(current) && Get_ImproveResetTime(current) <= 0;
    buttons.Lock(LOCK_INDEX_IMPROVE_RESET, !needed || !Check_HaveImproveResetItem());
    buttons.Show(BTN_INDEX_IMPROVE_RESET);
    if (!IsOpen(SuperImproveOpen))
        SET_ACTIVE_GAMEOBJECT(false, buttons.At(BTN_INDEX_IMPROVE_RESET));
}

void UIEquipmentInfo_new::setTypeBtnActByTypeInfo(int32_t itemIndex) {
    Buttons buttons{*this};
    buttons.Hide();
    const bool offered = IsValidSoulAnimalEquipByType(currItemType) && check_UseButtonActive();
    SET_ACTIVE_GAMEOBJECT(offered, BtnRoot);
    if (!offered)
        return;
    buttons.Caption(BTN_INDEX_ENHANCE, 10497_text);
    buttons.Lock(LOCK_INDEX_ENHANCE, !IsEnhanceableAnimalEquip(itemIndex));
    buttons.Caption(BTN_INDEX_UPWARD, currType == TYPE_EQUIPMENT ? 11372_text : 10762_text);
    buttons.Lock(LOCK_INDEX_UPWARD, OwnLevel() < Data().GET_LEVEL_WITH_ITEM_DATA(currItemIndex));
    for (const int32_t shown : {BTN_INDEX_ENHANCE, BTN_INDEX_UPWARD}) // where the layout has them
        SET_ACTIVE_GAMEOBJECT(true, buttons.At(shown));
}

bool UIEquipmentInfo_new::check_UseButtonActive() {
    constexpr int32_t bigBox = 2079, lastJewel = 7;
    constexpr int32_t opened[] = {5, 23, 24, 25, 26, 30, 48, 62}, closedBoxes[] = {2501, 2502, 2503}; // kinds, items
    const int32_t item = currItemIndex, kind = currItemType, worn = currSelectBtnActionType;
    if (item == bigBox || IsForOtherLevel(item))
        return false;
    if (std::ranges::count(opened, kind) > 0 || worn == Animal ||
        (worn == Pet && TypeisEquipUI() && IsOpen(PetMergeOpen)))
        return true;
    if (Check_JewelType(kind))
        return RisesWithScales(item) || Data().GET_STEP_WITH_ITEM_DATA(item) < lastJewel;
    if (kind == int32_t(E_ITEM_TYPE::E_GACHA))
        return std::ranges::count(closedBoxes, item) == 0;
    if (IsValidSoulAnimalEquipByType(kind)) {
        const Ref<UISoulAnimalEquipPanel> animal = AnimalEquipPanel();
        return animal && animal->Running();
    }
    return Data().mRECIPE_INFO.Has(item) || IsUsedByNumber(item);
}

// What they do. The screens of the character answer the events.

void UIEquipmentInfo_new::OnClickBtn_Ehance() {
    constexpr int32_t enchants = 4; // how it is improved
    if (IsLocked(LOCK_INDEX_ENHANCE))
        return;
    const int32_t item = TypeisEquipUI() ? Get_VehicleModelITEM_FACTOR().mIndex : currItemIndex;
    if (TypeisSoulAnimalEquip() || IsValidSoulAnimalEquipByType(currItemType)) {
        OnClickExit();
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EHANCE_BUTTON, currSelectBtnActionType, currItemInvenSlotIndex,
                                      item);
    } else if (currSelectBtnActionType == Pet) {
        OnClickExit();
        if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
            window->OnClick_Jewel(true, 0);
    } else if (currSelectBtnActionType == Animal) {
        OnClickExit();
        BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_EQUIP_OPEN, currItemInvenSlotIndex, item);
    } else if (TypeisEquipUI() &&
               Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(GET_CURRENT_ITEMFACTOR().mIndex) == enchants) {
        Global().SHOW_MESSAGE_1(12347);
    } else {
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EHANCE_BUTTON);
    }
}

void UIEquipmentInfo_new::OnClickBtn_Upward() {
    if (IsLocked(LOCK_INDEX_UPWARD))
        return;
    const int32_t slot = currItemInvenSlotIndex, item = currItemIndex;
    if (currSelectBtnActionType == Animal)
        Feed();
    else if (TypeisSoulAnimalEquip())
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_UPDOWN_BUTTON, currType, currType == TYPE_EQUIPMENT ? -1 : slot,
                                      item);
    else if (EnableEnhance(item) && TypeisEquipUI())
        Say(12347_text, Colours::White);
    else if (EnableEnhance(item))
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EFFECT_BRACELET_ENCHANCE, E_SLOT_TYPE::Inventory, slot, item);
    else if (!IsComposed(item))
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_UPDOWN_BUTTON);
    else if (TypeisEquipUI())
        Say(12421_text, Colours::White);
    else
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EFFECT_PROTECTOR_COMPOSE, E_SLOT_TYPE::Inventory, currItemType,
                                      slot, item);
}

void UIEquipmentInfo_new::Feed() {
    const ITEM_FACTOR animal = GetEquipItemFactor(S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL);
    if (!Check_HaveItem(AnyFeed))
        return Global().SHOW_MESSAGE_1(10463);
    if (animal.mIndex < 1)
        return Global().SHOW_MESSAGE_1(10464);
    if (animal.mImproveSafeDate >= SOUL_ANIMAL_MAX_HUNGRY)
        return Global().SHOW_MESSAGE_1(10465);
    BroadCastMessenger::Broadcast(
        BCMsgID::UI_CLICK_USE_DESCRIPTION_ITEM, VDStringTable::Get(10466), VDStringTable::Get(10467),
        Callback(this, &UIEquipmentInfo_new::possibleToUseItemAction), VDStringTable::Get(10468));
}

void UIEquipmentInfo_new::OnCLickBtn_Smelt() {
    if (currSelectBtnActionType == Animal)
        BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_MERGE);
    else
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_MELT_BUTTON, currItemInvenSlotIndex);
}

void UIEquipmentInfo_new::OnClickBtn_DownGrade() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_DOWN_GRADE_BUTTON);
}

void UIEquipmentInfo_new::OnClickBtn_ResetImprove() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_RESET_IMPROVE);
}

void UIEquipmentInfo_new::OnClickBtn_Use() {
    if (currSelectBtnActionType == Usable || currSelectBtnActionType == Socketed)
        possibleToUseItemAction();
    else if (currSelectBtnActionType == Pet)
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_UPDOWN_BUTTON);
    else
        possibleToEquipItemAction();
}

bool UIEquipmentInfo_new::IsLocked(int32_t lock) const {
    return lock < BtnLock.Length() && BtnLock[lock] && BtnLock[lock]->Active();
}

// Wearing

void UIEquipmentInfo_new::possibleToEquipItemAction() {
    constexpr int32_t vagabonds = 5;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t users = Data().GET_EQUIP_INFO_1_WITH_ITEM_DATA(currItemIndex);
    if (!isCheckAnimationIdle())
        return Say(100391_text, Colours::Red);
    if (users > 1 && users != own.mTribe[0] + 1 && !(users == vagabonds && own.mTribe[1] == 1))
        return Say(100390_text, Colours::Red);
    if (own.mLevel < Data().GET_LEVEL_WITH_ITEM_DATA(currItemIndex))
        return Say(100389_text, Colours::Red);
    Network().T_INVENTORY_TO_EQUIP(currItemInvenSlotIndex, ConvertToEquipIndexForServer(currEquipInfoSlotIndex));
}

void UIEquipmentInfo_new::OnClickUnEquip() {
    constexpr int32_t neverBare[] = {S15_GAME_DEF::EQUIP_SLOT_02_CLOTH, S15_GAME_DEF::EQUIP_SLOT_04_GLOVES,
                                     S15_GAME_DEF::EQUIP_SLOT_05_WEAPON, S15_GAME_DEF::EQUIP_SLOT_06_SHOES};
    if (!TypeisEquipUI() || std::ranges::count(neverBare, currEquipInfoSlotIndex) > 0)
        return;
    if (SlotItem().mIndex != 0)
        Network().T_EQUIP_TO_INVENTORY(ConvertToEquipIndexForServer(currEquipInfoSlotIndex), GetEmptyInventoryIndex());
}

// Using

void UIEquipmentInfo_new::possibleToUseItemAction() {
    if (!Network().mWaitForItemPacket) // else what a box gives would be taken for this item's
        PREV_USE_ITEM_INDEX = -1;
    if (MayTouch(currItemIndex) && !UseInItsOwnWay() && MayUse(currItemIndex) && currItemInvenSlotIndex >= 0)
        Network().T_USE_INVENTORY_ITEM(currItemInvenSlotIndex, -1, -1, {this, &UIEquipmentInfo_new::Used});
}

/// Many things open a screen, or ask first.
bool UIEquipmentInfo_new::UseInItsOwnWay() {
    const int32_t item = currItemIndex;
    if (Data().mRECIPE_INFO.Has(item)) {
        UseRecipe();
    } else if (item == 1116 || item == 1156) {
        Global().mUseItemNumber = item;
        BroadCastMessenger::Broadcast(BCMsgID::UI_USE_LOOKCHANGE_ITEM);
    } else if (item == 1117 || item == 1157) {
        Global().mUseItemNumber = item;
        Network().T_CHECK_TRADE_AND_MAIL(int32_t(E_EVENT_TYPE_CHECK::NICK_CHANGE_CHECK));
    } else if (Check_JewelType(currItemType)) {
        RaiseJewel();
    } else if (Data().mPACKAGE_DATA.Has(item) && !PossibleToUsePackageItem(Data().mPACKAGE_DATA[item])) {
        Global().SHOW_MESSAGE_1(10301);
    } else if (currItemType == int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL)) {
        const int32_t feed = Get_InventoryInfoSlotIndex(AnyFeed);
        if (feed == -1)
            Say(10475_text, Colours::White);
        else
            Network().T_USE_INVENTORY_ITEM(feed, -1, -1);
    } else {
        return false;
    }
    return true;
}

void UIEquipmentInfo_new::UseRecipe() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t users = Data().GET_EQUIP_INFO_1_WITH_ITEM_DATA(currItemIndex);
    if (users != 1 && users != own.mTribe[0] + 1 && !(own.mTribe[1] == 1 && users == 5))
        return Global().SHOW_MESSAGE_1(10472);
    switch (GetRecipeResourceCount(currItemIndex)) {
    case 4:
        return BroadCastMessenger::Broadcast(BCMsgID::UI_USE_LETTER_MIX_RECIPE_ITEM, currItemIndex);
    case 3:
        return BroadCastMessenger::Broadcast(BCMsgID::UI_USE_SIEGE_RECIPE_ITEM, currItemIndex);
    default:
        return BroadCastMessenger::Broadcast(BCMsgID::UI_USE_RECIPE_ITEM, currItemIndex);
    }
}

void UIEquipmentInfo_new::RaiseJewel() {
    constexpr int32_t last = 7;
    if (RisesWithScales(currItemIndex)) {
        if (LacksScales(currItemIndex))
            return Say(12436_text, Colours::White);
    } else if (Get_InventoryInfoSlotIndex(AnyDust) == -1) {
        return Say(10473_text, Colours::White);
    } else if (Data().GET_STEP_WITH_ITEM_DATA(currItemIndex) == last) {
        return Say(10474_text, Colours::White);
    }
    if (Get_InventoryEmptySlotIndex(-1, 1) == -1)
        return Say(10301_text, Colours::White);
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_JEWEL_LEVELUP, currItemInvenSlotIndex);
}

void UIEquipmentInfo_new::Used() {
    constexpr int32_t guildCall = 1524;
    PREV_USE_ITEM_INDEX = currItemIndex;
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance()) {
        window->InvenIndex_Gacha = currItemInvenSlotIndex;
        if (ShowsAllItGives(currItemIndex))
            window->ResetGachaItemList();
    }
    if (currItemIndex != guildCall)
        return;
    if (const Ref<UITopMenu> bar = UIController::Find<UITopMenu>("TopMenu"))
        bar->OnClickExitBtn();
    Global().SHOW_GAUGE(10, VDStringTable::Get(10494));
}

void UIEquipmentInfo_new::Server_SearchResult() {
    if (CheckCanRename())
        BroadCastMessenger::Broadcast(BCMsgID::UI_USE_RENAME_ITEM);
}

void UIEquipmentInfo_new::OnInvenUseItem(int32_t result) {
    if (result == 0 && !check_SkipExit())
        OnClickExit();
}

bool UIEquipmentInfo_new::check_SkipExit() {
    constexpr int32_t bigBox = 2079;
    if ((improveReset && improveReset->Object().Visible()) || currItemIndex == bigBox)
        return true;
    if (currSelectBtnActionType != Usable)
        return currSelectBtnActionType == Animal || TransisImproveTrans();
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    return (window && window->Check_ActiveSubPanel()) || GET_CURRENT_ITEMFACTOR().mDuplication > 0;
}
