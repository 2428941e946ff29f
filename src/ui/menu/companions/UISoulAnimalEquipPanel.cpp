/*
 * Runs the window for a soul animal's equipment: it shows what the animal and its pieces give,
 * lists matching pieces from the bag, asks the server to put them on or take them off, and opens
 * the popup that enhances them. AnimalInvenIndex says which animal is meant, -1 being the worn
 * one, and has to be set before Refreash reads it. A tap on the list or on a filled socket goes
 * through OnSelectItem to the info popup, whose answer comes back through Hear. OnEquipEnd and
 * OnItemInfoUpdate then bring the list, texts and model up to date.
 */
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

#include "actors/companions/VehicleLook.h"
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/RidingAnimals.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UIToolTipSub.h"
#include "ui/menu/companions/AnimalCam.h"
#include "ui/menu/companions/AnimalEquipSlot.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"
#include "ui/menu/companions/UISoulAnimalEquipGrid.h"
#include "ui/menu/hub/UITopMenu.h"

using namespace engine;
using namespace UtilitySetting;
using enum ANIMAL_EQUIP_TYPE;

DESCRIBE(UISoulAnimalEquipPanel, UIObj, AnimalName, OptionLabels, EquipLabels, TabObjects, SetOption, Tooltip,
         EquipGrid, AnimalCam, EquipSlots, EquipInfoPopup, OnClickClose, OnClickTab_Helmet, OnClickTab_Saddle,
         OnClickTab_Glove, OnPress_SetOption, OnRelease_SetOption);

void UISoulAnimalEquipPanel::TabObjectSet::Describe(Description& d) {
    ADD_MEMBERS(d, TabObjectSet, root, on, off);
}

namespace {

constexpr int32_t EQUIP_SLOT_ANIMAL = S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL;
constexpr int32_t MINIMUM_REQUIRE_IMPROVE = 10, MAXIMUM_REQUIRE_IMPROVE = 15; // of a whole set

using Getter = float (S03_DATA_OBJECT::*)(int32_t item, int32_t improve, int32_t experience, int32_t satiety) const;

/// What an animal can give, in the order in which it shows.
constexpr struct {
    STAT_TYPE stat;
    Getter percent;
    E_STAT_TYPE points; // of those that come on top of the percents
    bool isOfSet;       // a whole set of equipment raises it
} AnimalStats[] = {
    {STAT_TYPE::AttackPower, &S03_DATA_OBJECT::GetAnimalAttackPowerUp, E_STAT_TYPE::E5_AttackPower, true},
    {STAT_TYPE::DefensePower, &S03_DATA_OBJECT::GetAnimalDefensePowerUp, E_STAT_TYPE::E6_Defense, true},
    {STAT_TYPE::LifeUp, &S03_DATA_OBJECT::GetAnimalLifeUp, E_STAT_TYPE::E12_A_C_Stamina, true},
    {STAT_TYPE::ManaUp, &S03_DATA_OBJECT::GetAnimalManaUp, E_STAT_TYPE::E_None, false},
    {STAT_TYPE::AttackSuccess, &S03_DATA_OBJECT::GetAnimalAttackSuccessUp, E_STAT_TYPE::E_None, false},
    {STAT_TYPE::AttackBlock, &S03_DATA_OBJECT::GetAnimalAttackBlockUp, E_STAT_TYPE::E_None, false},
    {STAT_TYPE::ElementAttackPower, &S03_DATA_OBJECT::GetAnimalElementAttackPowerUp,
     E_STAT_TYPE::E16_A_C_ElementalPower, false},
    {STAT_TYPE::ElementDefensePower, &S03_DATA_OBJECT::GetAnimalElementDefensePowerUp,
     E_STAT_TYPE::E17_A_C_ElementalDefense, false},
};

} // namespace

void UISoulAnimalEquipPanel::TabObjectSet::SetActive(bool isActive) const {
    SET_ACTIVE_GAMEOBJECT(isActive, on);
    SET_ACTIVE_GAMEOBJECT(!isActive, off);
}

ITEM_FACTOR UISoulAnimalEquipPanel::CurrentAnimal() const {
    // Only the worn animal has two sources: this one, and the equipment slot that RealAnimal
    // reads. For an animal in the bag both methods return the same item.
    return AnimalInvenIndex == -1 ? Get_VehicleModelITEM_FACTOR() : RealAnimal();
}

ITEM_FACTOR UISoulAnimalEquipPanel::RealAnimal() const {
    const bool isWorn = AnimalInvenIndex == -1;
    return GET_SELECT_ITEM_FACTOR(isWorn ? EQUIP_SLOT_ANIMAL : AnimalInvenIndex, isWorn);
}

// Opening and closing

void UISoulAnimalEquipPanel::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    if (EquipInfoPopup) {
        EquipInfoPopup->told = std::bind_front(&UISoulAnimalEquipPanel::Hear, this);
        EquipInfoPopup->Initialize(-1);
    }
    if (AnimalCam)
        AnimalCam->Initialize();
    if (EquipGrid)
        EquipGrid->Initialize(std::bind_front(&UISoulAnimalEquipPanel::OnSelectItem, this));
    for (const Ref<AnimalEquipSlot>& slot : EquipSlots)
        if (slot)
            slot->Initialize(std::bind_front(&UISoulAnimalEquipPanel::OnSelectItemForSlot, this));
    Reset();
    setactivate(false);
    UIObj::Initialize(depth);
}

void UISoulAnimalEquipPanel::Reset() {
    if (EquipInfoPopup)
        EquipInfoPopup->Reset(-1);
    SET_ACTIVE_GAMEOBJECT(false, EquipInfoPopup);
    ShowStats(OptionLabels, {});
}

void UISoulAnimalEquipPanel::Shown() {
    // The window listens only between Shown and Hidden. What changes in the bag while it is closed
    // is picked up on the next opening, when the list and texts are made anew.
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UISoulAnimalEquipPanel::OnItemInfoUpdate);
}

void UISoulAnimalEquipPanel::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UISoulAnimalEquipPanel::ActivateUI() {
    SetActive_CharPanel(false);
    PlayPressSound();
    UIObj::ActivateUI();
}

void UISoulAnimalEquipPanel::DeActivateUI() {
    SetActive_CharPanel(true);
    UIObj::DeActivateUI();
    // Hides the info popup and empties the animal's stat texts, so the next opening does not begin
    // with those of the last animal.
    Reset();
}

void UISoulAnimalEquipPanel::OnClickClose() {
    PlayPressSound();
    DeActivateUI();
}

void UISoulAnimalEquipPanel::SetActive_CharPanel(bool isActive) {
    constexpr int32_t keepsBack = 0, noWayOut = -1;
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    // Without a change of state the bar is left alone too, so its title is rewritten only when the
    // character panel really goes or comes back.
    if (!window || window->Object().Active() == isActive)
        return;
    window->setactivate(isActive);
    if (const Ref<UITopMenu> bar = UIController::Find<UITopMenu>("TopMenu"))
        bar->SetMenuNameLabel(
            int32_t(isActive ? eMainMenu_TYPE::EMenuType_1_eCharacter : eMainMenu_TYPE::EMenuType_27_eSoulAnimalEquip),
            isActive ? keepsBack : noWayOut);
}

/// When another one is in that slot by now, nothing is told of it.
void UISoulAnimalEquipPanel::ActivateUI(int32_t slotIndex, int32_t itemIndex) {
    if (AnimalCam)
        AnimalCam->SetActive(true, slotIndex);
    ActivateUI();
    const ITEM_FACTOR animal =
        slotIndex == -1 ? Get_VehicleModelITEM_FACTOR() : GET_SELECT_ITEM_FACTOR(slotIndex, false);
    if (animal.mIndex != itemIndex)
        return;
    // Has to precede Refreash, which finds the animal through this index.
    AnimalInvenIndex = slotIndex;
    Refreash();
    DeselectAllEquipSlot();
    // ChangeTab would do nothing if HELMET were still current from the last time, and the list
    // would keep its old rows.
    InternalChangeTab(HELMET);
}

void UISoulAnimalEquipPanel::OnCloseEnhancePopup() {
    // The tab stays the same, but the list is made anew because an attempt may have changed the
    // bag.
    InternalChangeTab(CurrentTab);
    // OnClickEnhance switched the camera off for the time of the popup; this brings it back.
    if (AnimalCam)
        AnimalCam->SetActive(true, CurrentAnimal());
    PopupOpenedFrom = SLOT_TYPE::NONE;
}

// What shows

void UISoulAnimalEquipPanel::ChangeTab(ANIMAL_EQUIP_TYPE tab) {
    if (tab != CurrentTab)
        InternalChangeTab(tab);
}

void UISoulAnimalEquipPanel::InternalChangeTab(ANIMAL_EQUIP_TYPE tab) {
    CurrentTab = tab;
    if (EquipGrid) {
        // Set before the list is made anew, since SetCurrSelectItemTypeSort moves the focus to
        // this row.
        EquipGrid->CurSlotIndex = 0;
        EquipGrid->SetCurrSelectItemTypeSort(tab);
    }
    for (int32_t i = 0; i < TabObjects.Length(); ++i)
        TabObjects[i].SetActive(i == int32_t(tab));
}

void UISoulAnimalEquipPanel::Refreash() {
    const ITEM_FACTOR animal = CurrentAnimal();
    // The animal's own percents come from the real item, the pieces and the set bonus line from
    // the current one. The two can differ for a worn animal.
    SetDatas(animal, RealAnimal());
    SetTooltip(animal);
    SetEquipmetns(animal);
}

void UISoulAnimalEquipPanel::SetDatas(const ITEM_FACTOR& item, const ITEM_FACTOR& real) {
    // An empty slot or another kind of item leaves the labels as they were.
    if (ITEM_EXTENSIONS::Get_TypeInfo2(item) != int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL))
        return;
    // The name is looked up again only for another item. OnItemInfoUpdate drops the cache to force
    // a fresh lookup.
    if (!Cache || Cache->itemIndex != item.mIndex)
        Cache = CachedData{item.mIndex, ITEM_EXTENSIONS::GetName(item)};
    SetStatTexts_Animal(real);
    SetStatTexts_Equip(item);
    SET_LABEL_FIXCOLOR(AnimalName, Cache->name);
}

/// As if it were fed. What it would not even give at its first step, it never gives.
void UISoulAnimalEquipPanel::SetStatTexts_Animal(const ITEM_FACTOR& real) {
    constexpr int32_t first = 1, fed = 1;
    const float ofSet = Data().GET_ANIMAL_EQUIP_SET_STAT_UP(real);
    StatTexts stats;
    for (const auto& [stat, percent, points, isOfSet] : AnimalStats) {
        // Asked with the first experience step and as fed, so a stat is left out by what the
        // animal is, not by how far it has grown or how hungry it is.
        if ((Data().*percent)(real.mIndex, real.mImprove, first, fed) <= 0)
            continue;
        std::string text = Format("{0:n2}%", (Data().*percent)(real.mIndex, real.mImprove, real.mExperience, fed));
        // Zero still shows as (+0); only a negative value leaves this part out.
        if (const int32_t fixed = GetFixedAnimalStatValue(points, real); fixed >= 0)
            text += Format("(+{0:n0})", fixed);
        // The set bonus is a fraction. With 12.5 percent, 30 fixed points and a bonus of 0.05, the
        // text reads 12.50%(+30)(+5%).
        if (isOfSet && ofSet > 0)
            text += Format("(+{0:n0}%)", ofSet * 100);
        stats.emplace_back(stat, text);
    }
    ShowStats(OptionLabels, stats);
}

void UISoulAnimalEquipPanel::SetStatTexts_Equip(const ITEM_FACTOR& item) {
    // Each stat gets one line for all pieces together. If one piece gives 100 attack and 20 life
    // and the next 30 attack, the lines are attack + 130, then life + 20. A map would lose this
    // order.
    std::vector<std::pair<STAT_TYPE, int32_t>> sums; // in the order in which the pieces name them
    for (int32_t socket = int32_t(HELMET); socket <= int32_t(GLOVE); ++socket)
        for (const auto& row : AnimalStats) {
            const int32_t value = StatOfPiece(item.mSocketInfo[socket], row.stat);
            if (value <= 0)
                continue;
            const auto sum = std::ranges::find(sums, row.stat, &std::pair<STAT_TYPE, int32_t>::first);
            if (sum == sums.end())
                sums.emplace_back(row.stat, value);
            else
                sum->second += value;
        }
    StatTexts stats;
    for (const auto& [stat, sum] : sums)
        stats.emplace_back(stat, Format("+ {0:n0}", sum));
    ShowStats(EquipLabels, stats);
}

void UISoulAnimalEquipPanel::SetTooltip(const ITEM_FACTOR& item) {
    constexpr struct {
        int32_t text;
        Getter percent;
    } lines[] = {{12074_text, &S03_DATA_OBJECT::GetAnimalAttackPowerUp},
                 {12075_text, &S03_DATA_OBJECT::GetAnimalDefensePowerUp},
                 {12076_text, &S03_DATA_OBJECT::GetAnimalLifeUp}};
    const int32_t improve = GetSoulAnimalMinimumEquipImprove(item);
    const bool isBest = improve == MAXIMUM_REQUIRE_IMPROVE;
    // Hidden on each refresh, even while the button is held, because the text may no longer fit.
    // OnPress_SetOption shows it again.
    SET_ACTIVE_GAMEOBJECT(false, Tooltip);
    SET_ACTIVE_GAMEOBJECT(improve >= MINIMUM_REQUIRE_IMPROVE, SetOption);
    if (improve < MINIMUM_REQUIRE_IMPROVE || !Tooltip)
        return;
    std::string text;
    for (const auto& [line, percent] : lines) {
        // Unlike the stat texts, this uses the animal's present experience and passes
        // mImproveSafeDate as satiety, so a line changes colour when the animal gives nothing of
        // that stat at the moment.
        const bool gives = (Data().*percent)(item.mIndex, item.mImprove, item.mExperience, item.mImproveSafeDate) > 0;
        // The table's line is joined in before Format runs, so a {0} inside it is filled as well:
        // with 3 when the set stands at exactly 15, with 1 from 10 to 14. The {1} takes the
        // colour.
        text += (text.empty() ? "" : "\n") +
                Format("[{1}]" + VDStringTable::Get(line) + "[-]", isBest ? 3 : 1, gives ? "FFFFFFFF" : "FF0000FF");
    }
    Tooltip->SetToolTipSub(VDStringTable::Get(isBest ? 11371_text : 12046_text), text);
}

void UISoulAnimalEquipPanel::OnPress_SetOption() {
    SET_ACTIVE_GAMEOBJECT(GetSoulAnimalMinimumEquipImprove(CurrentAnimal()) >= MINIMUM_REQUIRE_IMPROVE, Tooltip);
}

void UISoulAnimalEquipPanel::OnRelease_SetOption() {
    SET_ACTIVE_GAMEOBJECT(false, Tooltip);
}

void UISoulAnimalEquipPanel::SetEquipmetns(const ITEM_FACTOR& item) {
    // All slots get the value of the whole set, not that of their own piece, so the effect changes
    // on all of them together.
    const int32_t improve = GetSoulAnimalMinimumEquipImprove(item);
    for (int32_t socket = 0; socket < EquipSlots.Length(); ++socket)
        if (const Ref<AnimalEquipSlot>& slot = EquipSlots[socket]) {
            // The index serves both arrays, so the layout has to list the slots in the order of
            // the sockets.
            slot->SetActive(item.mSocketInfo[socket]);
            slot->SetImproveEffect(improve);
        }
}

// Choosing a piece

void UISoulAnimalEquipPanel::OnSelectItem(ANIMAL_EQUIP_TYPE, SLOT_TYPE slot, int32_t itemID, int32_t invenIndex,
                                          const Ref<Atlas>& atlas) {
    CloseEquipInfo();
    // Set only after the old popup is closed, because Hear puts this back to NONE when it is told
    // of a closing.
    PopupOpenedFrom = slot;
    PlayPressSound();
    if (EquipInfoPopup)
        EquipInfoPopup->SetActivateForAnimalEquip(true, int32_t(slot), itemID, GetSoulAnimalEquipImprove(itemID), atlas,
                                                  slot == SLOT_TYPE::INVENTORY ? invenIndex : -1);
}

void UISoulAnimalEquipPanel::OnSelectItemForSlot(ANIMAL_EQUIP_TYPE equipType, const Ref<AnimalEquipSlot>& slot) {
    if (!slot)
        return;
    ChangeTab(equipType);
    CloseEquipInfo();
    if (EquipGrid)
        EquipGrid->DeselectAllItems();
    // An empty socket only switches the tab, so that the pieces that fit it are listed.
    if (!slot->IsEquiped())
        return PlayPressSound();
    OnSelectItem(equipType, SLOT_TYPE::EQUIPMENT, slot->ItemIndex(), -1, slot->Atlas());
    // Comes last, since OnSelectItem may close a popup, and Hear answers a closing by clearing the
    // marks of all slots.
    slot->SetSelectBox(true);
}

void UISoulAnimalEquipPanel::CloseEquipInfo() {
    if (EquipInfoPopup && EquipInfoPopup->Object().Active())
        EquipInfoPopup->OnClickExit();
}

void UISoulAnimalEquipPanel::DeselectAllEquipSlot() {
    for (const Ref<AnimalEquipSlot>& slot : EquipSlots)
        if (slot)
            slot->SetSelectBox(false);
}

void UISoulAnimalEquipPanel::Hear(ItemDeed deed, int32_t slot, int32_t item) {
    if (deed == ItemDeed::WearAnimalGear)
        return OnClickEquipButton(slot, item);
    if (deed == ItemDeed::EnhanceAnimalGear)
        return OnClickEnhance(slot, item);
    // Other deeds are ignored here. A closing clears the marks on the sockets but leaves the
    // chosen row of the list.
    if (deed != ItemDeed::Closed)
        return;
    DeselectAllEquipSlot();
    PopupOpenedFrom = SLOT_TYPE::NONE;
}

// What is done with it

void UISoulAnimalEquipPanel::OnClickEquipButton(int32_t invenIndex, int32_t equipIndex) {
    // A bag slot means put on, -1 means take off.
    const bool putsOn = invenIndex != -1;
    const int32_t socket = int32_t(UISoulAnimalEquipGrid::GetEquipType(equipIndex));
    if (IsLevelTooLow(equipIndex))
        return;
    PlayPressSound();
    const ITEM_FACTOR animal = RealAnimal();
    // The socket is checked before it serves as an index below, as None has no place in
    // mSocketInfo.
    if (animal.mIndex == 0 || socket == int32_t(None))
        return;
    // A filled socket needs a free bag slot both ways: the piece is either taken off or replaced
    // by the new one. Putting a piece into an empty socket works with a full bag.
    if (animal.mSocketInfo[socket] != 0 && !CheckEmptyInventorySlot(1))
        return Global().SHOW_MESSAGE_2(10477_text, Colours::White);
    // The second argument is where the piece comes from or goes to. Putting on from slot 12 sends
    // 12 and true; taking off with slot 7 free sends 7 and false.
    Network().T_ANIMAL_ITEM_EQUIP(AnimalInvenIndex, putsOn ? invenIndex : GetEmptyInventoryIndex(), socket, putsOn);
}

void UISoulAnimalEquipPanel::OnEquipEnd(int32_t) {
    if (EquipInfoPopup)
        EquipInfoPopup->OnClickExit();
    // The list is made anew although the tab stays, as a piece has left the bag or come back to
    // it.
    InternalChangeTab(CurrentTab);
    if (AnimalCam)
        AnimalCam->LoadModel(CurrentAnimal());
    Refreash();
}

void UISoulAnimalEquipPanel::OnClickEnhance(int32_t invenIndex, int32_t itemID) {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    if (!window || !IsCanEnhancedSoulAnimalEquip(itemID))
        return;
    PlayPressSound();
    const Ref<UISoulAnimalEquipEnhance> popup = window->MakeAnimalEquipEnhance();
    if (!popup)
        return;
    // For a worn animal AnimalInvenIndex is -1, which the popup knows as NET_CODE_ON_EQUIPED. A
    // piece in the bag therefore needs the separate NET_CODE_NO_ANIMAL.
    if (invenIndex == -1)
        popup->ActivateUI(SLOT_TYPE::EQUIPMENT, AnimalInvenIndex, invenIndex, itemID);
    else
        popup->ActivateUI(SLOT_TYPE::INVENTORY, UISoulAnimalEquipEnhance::NET_CODE_NO_ANIMAL, invenIndex, itemID);
    // Reached only once the popup exists, since the camera comes back through OnCloseEnhancePopup.
    if (AnimalCam)
        AnimalCam->SetActive(false, 0);
}

void UISoulAnimalEquipPanel::OnItemInfoUpdate(int32_t itemIndex) {
    const ANIMAL_EQUIP_TYPE changed = UISoulAnimalEquipGrid::GetEquipType(itemIndex);
    // A changed piece brings its own tab to the front; for any other item the current tab is kept,
    // but its list is still made anew.
    InternalChangeTab(changed == None ? CurrentTab : changed);
    // Dropped before Refreash, so that SetDatas reads the name again even for the same animal.
    Cache.reset();
    Refreash();
    if (AnimalCam)
        AnimalCam->LoadModel(CurrentAnimal());
}
