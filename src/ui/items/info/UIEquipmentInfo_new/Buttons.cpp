/*
 * Decides which action buttons the item popup offers, what they say, which carry a lock and where
 * they stand. setBtnEnable serves the equipment and inventory popups and hands over to
 * setTypeBtnAct, which hides the buttons and then takes one branch by how the item is worn:
 * upgrades, pet, animal, animal equipment or plain use. The branches work through a short-lived
 * Buttons helper that counts places from the top down, so the order of calls is the order on
 * screen. currItemType, currItemIndex, currImprove and currMelt must already describe the item.
 * setTypeBtnActByTypeInfo is a separate way in that keeps the layout's own positions.
 */
#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CompanionRules.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

namespace {

// Numbers of contents that can be switched off. A closed one mostly hides its button; with
// PetJewelsOpen closed, a pet gets the single use button instead of the pair from ShowPetButtons.
enum Content : int32_t {
    AnimalEquipOpen = 23,
    AnimalMergeOpen = 302,
    PetMergeOpen = 301,
    SuperImproveOpen = 306,
    PetJewelsOpen = 403,
    SmeltingOpen = 1000,
    DowngradeOpen = 1001
};

bool IsOpen(Content content) {
    return Data().GET_CONTENTS_ACTIVE_DATA(content);
}
int32_t OwnLevel() {
    return GET_CURRENT_AVATAR().mLevel;
}

/// Things that are used straight from the bag, besides whole kinds of them.
bool IsUsedByNumber(int32_t item) {
    // Both ends of a range belong to it, so 506 to 527 covers 22 items and {101, 101} just one.
    // Items that also appear in IsForOtherLevel must stay listed here, or they would lose their
    // button at the right level too.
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
    // At level 150, items 1119, 1148 and 1149 are refused as too low and 1158 to 1161 as too high,
    // while 1150 to 1153 pass. The limits themselves belong to the lower side: 145 still refuses
    // 1150, and 157 still refuses 1158.
    return (level > 145 && (item == 1119 || item == 1148 || item == 1149)) ||
           (level <= 145 && item >= 1150 && item <= 1153) || (level <= 157 && item >= 1158 && item <= 1161);
}

} // namespace

// Which buttons there are. Those shown stand below each other.

struct UIEquipmentInfo_new::Buttons {
    // A helper for one pass of laying out: placed starts at 0 with each new Buttons and Hide does
    // not reset it, so make a fresh one per pass.
    UIEquipmentInfo_new& popup;
    int32_t placed = 0;

    // The layout lists only the labels; the button itself is the label's parent. A layout with
    // fewer buttons gives null here.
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
            SET_LABEL_FIXCOLOR(popup.BtnsLabel[button], VDStringTable::Get(text));
    }
    void Lock(int32_t lock, bool locked) const {
        if (lock < popup.BtnLock.Length())
            SET_ACTIVE_GAMEOBJECT(locked, popup.BtnLock[lock]);
    }
    // A button that is not shown takes no place, so the next one moves up. Use Place with a
    // separate switch where the gap should stay.
    void Show(int32_t button, bool shown = true) {
        SET_ACTIVE_GAMEOBJECT(shown, At(button));
        if (shown)
            Place(button);
    }
    /// Takes a place, shown or not.
    void Place(int32_t button) {
        constexpr float interval = 55;
        // Only the height changes: the first button stands at 0, the second at -55, the third at
        // -110. The place is counted even if the layout lacks the button.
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
    // Other kinds of popup, and an item number of 0 or less, lose the whole button block.
    if (itemIndex > 0 && (TypeisEquipUI() || TypeisInventoryUI()))
        setTypeBtnAct(Data().GET_EQUIP_INFO_2_WITH_ITEM_DATA(itemIndex), itemIndex);
    else
        BtnRoot->SetActive(false);
}

void UIEquipmentInfo_new::setTypeBtnAct(int32_t itemEquiTypeInfo, int32_t itemIndex) {
    currSelectBtnActionType = itemEquiTypeInfo;
    Buttons buttons{*this};
    // Old siege costumes offer nothing. This leaves before BtnRoot is touched, so the root keeps
    // whatever state it had.
    if (Is_OldSiegeCostumeItemIndex(itemIndex))
        return buttons.Hide();
    constexpr int32_t captions[] = {10497_text, 11378_text, 100201_text, 100416_text, 11380_text, 11381_text};
    // Captions go back to their defaults by index, because the branches below overwrite only some
    // of them and the popup is used for one item after another.
    for (int32_t i = 0; i < int32_t(std::size(captions)); ++i)
        buttons.Caption(i, captions[i]);
    buttons.Hide();
    const bool isPet = ButtonsFollow(WornAs::Pet), isAnimal = ButtonsFollow(WornAs::SoulAnimal);
    const bool isUsed = isPet || isAnimal || ButtonsFollow(WornAs::NotWorn) || ButtonsFollow(WornAs::SiegeCostume);
    // Animal equipment skips this test because it has its own branch below; check_UseButtonActive
    // would accept it only in the animal equipment popup.
    if (isUsed && !IsValidSoulAnimalEquipByType(currItemType) && !check_UseButtonActive())
        return SET_ACTIVE_GAMEOBJECT(false, BtnRoot);
    if (!isUsed)
        ShowUpgradeButtons(buttons, itemIndex);
    else if (IsValidSoulAnimalEquipByType(currItemType)) {
        buttons.Show(BTN_INDEX_ENHANCE);
        // The button stays visible for animal equipment that can't be enhanced, but with its lock
        // on.
        buttons.Lock(LOCK_INDEX_ENHANCE, !IsEnhanceableAnimalEquip(itemIndex));
    } else if (isPet && CHECK_CAN_PET_JEWEL_INSTALL(itemIndex) && IsOpen(PetJewelsOpen))
        ShowPetButtons(buttons);
    else if (isAnimal)
        ShowAnimalButtons(buttons);
    else
        ShowUseButton(buttons, itemIndex);
    // The root may have been switched off for an earlier item, so it is switched on again once the
    // buttons are settled.
    SET_ACTIVE_GAMEOBJECT(true, BtnRoot);
}

/// Whether a companion can still take in others: up to half its growth, a few up to more.
bool UIEquipmentInfo_new::CanMerge(float growth, bool further) const {
    // A growth of 60 is too much for an ordinary companion but still fine with further set.
    // Exactly 50 or 70 is already too much, and outside the equipment popup the answer is no.
    return TypeisEquipUI() && growth < (further ? 70 : 50);
}

void UIEquipmentInfo_new::ShowPetButtons(Buttons& buttons) {
    const ITEM_FACTOR pet = SlotItem();
    buttons.Caption(BTN_INDEX_ENHANCE, 100121_text);
    buttons.Lock(LOCK_INDEX_ENHANCE, false);
    // Outside the equipment popup neither button is shown, and neither takes a place.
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
    // Place and the switch are separate here, unlike in Show: the first two buttons keep their
    // places even when hidden, so merging stands at -110 whether or not AnimalEquipOpen is open.
    buttons.Place(BTN_INDEX_ENHANCE);
    SET_ACTIVE_GAMEOBJECT(TypeisEquipUI() && IsOpen(AnimalEquipOpen), buttons.At(BTN_INDEX_ENHANCE));
    buttons.Caption(BTN_INDEX_UPWARD, 10114_text);
    buttons.Lock(LOCK_INDEX_UPWARD, false);
    buttons.Place(BTN_INDEX_UPWARD);
    SET_ACTIVE_GAMEOBJECT(TypeisEquipUI(), buttons.At(BTN_INDEX_UPWARD));
    // Riding animals take in no others, so they end with two buttons.
    if (!TypeisEquipUI() || IsRidingAnimal(currItemIndex) || !IsOpen(AnimalMergeOpen))
        return;
    const bool further = CompanionRules::Check_ExtreamAbsorption(animal);
    buttons.Caption(BTN_INDEX_SMELT, further ? 12508_text : 12002_text);
    buttons.Lock(LOCK_INDEX_SMELT, false);
    buttons.Show(BTN_INDEX_SMELT, CanMerge(ITEM_EXTENSIONS::Get_AnimalEXP(animal), further));
}

void UIEquipmentInfo_new::ShowUseButton(Buttons& buttons, int32_t item) {
    // A pet comes here when it can't take jewels or that content is closed. Its one button then
    // merges, under the same growth limit as in ShowPetButtons.
    const bool isPet = ButtonsFollow(WornAs::Pet);
    int32_t caption = isPet ? 12002_text : 100416_text;
    bool locked = false;
    // Jewels are raised rather than used: those that rise with scales are locked while scales are
    // lacking, the others while jewel dust is.
    if (Check_JewelType(currItemType)) {
        const bool scales = RisesWithScales(item);
        caption = scales ? 12626_text : 10495_text;
        locked = scales ? LacksScales(item) : LacksJewelDust();
    }
    buttons.Caption(BTN_INDEX_USE, caption);
    buttons.Lock(LOCK_INDEX_USE, locked);
    buttons.Show(BTN_INDEX_USE,
                 isPet ? CanMerge(ITEM_EXTENSIONS::Get_PetEXP(SlotItem()), CompanionRules::Check_PhoenixPet(item))
                       : TypeisInventoryUI());
}

void UIEquipmentInfo_new::ShowUpgradeButtons(Buttons& buttons, int32_t item) {
    ITEM_FACTOR record = SlotItem();
    // For a weapon costume the slot's record is replaced by a fresh one carrying just the item
    // number, so the checks on record below don't see the slot's upgrades.
    if (ButtonsFollow(WornAs::WeaponCostume)) {
        record.Initialize();
        record.mIndex = item;
    }
    ShowEnhanceButton(buttons, record);
    ShowUpwardButton(buttons, item);
    ShowSmeltButton(buttons, item);
    // Closing comes after both buttons took their places, so the downgrade and reset buttons below
    // don't move up.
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
    // Either a safe attempt is left or an event applies; with neither, enhancing is locked and
    // ShowResetButton may offer the way on.
    const bool safe =
        ITEM_EXTENSIONS::Get_LeftSafeImproveCount(current) > 0 || ITEM_EXTENSIONS::IsSuperImproveEventApply(current);
    // Below SUPER_IMPROVE_VALUE the closed content doesn't matter. From there on the button is
    // hidden, after Show has taken its place.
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
    // An item at the end of its row normally has no next one and so no button. A composed item
    // with improve rule 3 keeps the button, and unlocked.
    const bool last = next < 1 && IsComposed(item) && Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(item) == composes;
    // next above 0 is a real item, -1 still shows the button but locked, and 0 shows none unless
    // last holds.
    if (next < 1 && next != -1 && !last)
        return;
    // With a next item that needs level 120, a character of level 119 sees the lock and one of
    // level 120 does not.
    buttons.Lock(LOCK_INDEX_UPWARD,
                 !last && (next == -1 || OwnLevel() < Data().GET_UPGRADE_LEVEL_WITH_ITEM_DATA(next)));
    buttons.Show(BTN_INDEX_UPWARD);
}

void UIEquipmentInfo_new::ShowSmeltButton(Buttons& buttons, int32_t item) {
    enum { Free = 0, Never = 2, Limited = 3 };
    const int32_t rule = Data().GET_CHECK_MELT_WITH_ITEM_DATA(item);
    // Rules 0, 2 and 3 show a button, with 2 permanently locked. Any other rule leaves the button
    // hidden and its place free.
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
    // Sets the sideways position and depth; Show follows and replaces only the height, so both
    // calls are needed.
    if (const Ref<SceneObject> button = buttons.At(BTN_INDEX_DOWNGRADE))
        button->SetPosition({-3, button->Position().y, 0});
    buttons.Show(BTN_INDEX_DOWNGRADE);
    if (!IsOpen(DowngradeOpen))
        SET_ACTIVE_GAMEOBJECT(false, buttons.At(BTN_INDEX_DOWNGRADE));
}

void UIEquipmentInfo_new::ShowResetButton(Buttons& buttons, const ITEM_FACTOR& record) {
    // Costumes, and items below the start of super improvement, get no reset button; the lock is
    // still set so that no earlier state stays.
    if (ITEM_EXTENSIONS::Check_IsCostume(record) || currImprove < ITEM_EXTENSIONS::Get_SuperImproveStartValue(record))
        return buttons.Lock(LOCK_INDEX_IMPROVE_RESET, true);
    const ITEM_FACTOR current = GET_CURRENT_ITEMFACTOR();
    // Resetting makes sense only when no safe attempt is left, no event applies and the waiting
    // time has run out. Otherwise the button shows locked, as it does when the reset item is
    // missing.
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
    buttons.Lock(LOCK_INDEX_UPWARD, IsLevelTooLow(currItemIndex));
    // No Place here: this popup doesn't stack its buttons.
    for (const int32_t shown : {BTN_INDEX_ENHANCE, BTN_INDEX_UPWARD}) // where the layout has them
        SET_ACTIVE_GAMEOBJECT(true, buttons.At(shown));
}

bool UIEquipmentInfo_new::check_UseButtonActive() {
    constexpr int32_t bigBox = 2079, lastJewel = 7;
    constexpr int32_t opened[] = {5, 23, 24, 25, 26, 30, 48, 62}, closedBoxes[] = {2501, 2502, 2503}; // kinds, items
    const int32_t item = currItemIndex, kind = currItemType;
    // These refusals come first because the kind and number tests below could accept the same
    // items. The big box is opened through ShowBigBox instead.
    if (item == bigBox || IsForOtherLevel(item))
        return false;
    if (std::ranges::count(opened, kind) > 0 || ButtonsFollow(WornAs::SoulAnimal) ||
        (ButtonsFollow(WornAs::Pet) && TypeisEquipUI() && IsOpen(PetMergeOpen)))
        return true;
    // A jewel needs a next stage. One that doesn't rise with scales must also be below step 7, so
    // at step 7 it gets no button even if a next item exists.
    if (Check_JewelType(kind))
        return Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item) > 0 &&
               (RisesWithScales(item) || Data().GET_STEP_WITH_ITEM_DATA(item) < lastJewel);
    if (kind == int32_t(E_ITEM_TYPE::E_GACHA))
        return std::ranges::count(closedBoxes, item) == 0;
    if (IsValidSoulAnimalEquipByType(kind))
        return TypeisSoulAnimalEquip();
    return Data().mRECIPE_INFO.Has(item) || IsUsedByNumber(item);
}
