/*
 * Lets the player pick up to ten pets or soul animals from the bag and feed them to the one the
 * character wears. Init fills ConsumeList from the bag and builds the slots; a tap goes through
 * Tap, perhaps a question, and then Toggle, which changes SelectedConsumeList and has Count work
 * out gain and price. OnClickConsumeAll compares the choice with the bag as it is then and sends
 * the slot numbers. The server's answer arrives as a broadcast, starts the effects and closes the
 * popup two seconds later.
 */
#include "ui/menu/companions/UIConsumePetAndAnimalPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/DragScroll.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/Refusals.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/items/slots/ItemSlot.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/hub/UITopMenu.h"

#include <cmath>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIConsumePetAndAnimalPopup, UISubPopupBase, InvenObj, EffectObjs, ExpLabel, CostLabel, TitleLabel, grid,
         scrollView, OnClickConsumeAll, OnCloseButtonClicked);

namespace {

constexpr int32_t MostListed = 76, MostSelected = 10;

void ShowBagOfCharacter(bool on) {
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance(); window && window->equipMentContents)
        SET_ACTIVE_GAMEOBJECT(on, window->equipMentContents->ItemScrollView);
}

} // namespace

// The choices by type in this popup test for PET alone, so ANIMAL and NONE are treated alike.
int32_t UIConsumePetAndAnimalPopup::Slot() const {
    return Type == ConsumeItemType::PET ? S15_GAME_DEF::EQUIP_SLOT_00_PET : S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL;
}

// Read afresh from the worn items at every call, so growth and limit follow what is worn now, not
// what was worn when the popup opened.
const ITEM_FACTOR& UIConsumePetAndAnimalPopup::Eater() const {
    return GET_CURRENT_AVATAR().mEquipInfo[Slot()];
}

void UIConsumePetAndAnimalPopup::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UIConsumePetAndAnimalPopup::OnClose);
    BroadCastMessenger::AddListener(BCMsgID::UI_CONSUME_PET_OR_ANIMAL_OK, this,
                                    &UIConsumePetAndAnimalPopup::OnServerConsumeSuccess);
}

void UIConsumePetAndAnimalPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    // Undoes the hiding in UpdateUI; without it the character window would be left without its bag
    // list.
    ShowBagOfCharacter(true);
}

// The type must be set before UpdateDatas: it decides which worn slot holds the eater, which kind
// is listed and how growth is measured.
void UIConsumePetAndAnimalPopup::Init(ConsumeItemType type) {
    Type = type;
    ConsumeProcessingStart = false;
    AdditionExp = ResultCost = 0;
    UpdateDatas();
    UpdateUI();
}

// The list

void UIConsumePetAndAnimalPopup::UpdateDatas() {
    const bool pets = Type == ConsumeItemType::PET;
    // Items named in the scales of contents entry 325 are left out of the list, even when their
    // kind fits.
    const std::vector<int32_t>& never = Contents().GET_CONTENTS_DATA(325).mScales;
    const auto serves = [&](int32_t item) {
        return IsKind(item, pets ? E_ITEM_TYPE::E_MYSTIC : E_ITEM_TYPE::E_SOUL_ANIMAL) &&
               std::ranges::count(never, item) == 0;
    };
    const Array<ITEM_FACTOR>& bag = GET_CURRENT_AVATAR().mInventoryInfo;
    ConsumeList.clear();
    // The limit of 76 counts in bag order, before sorting. Each entry keeps its bag slot, by which
    // Toggle finds it and the request names it, and the item as listed, which OnClickConsumeAll
    // later compares with what lies in that slot.
    for (int32_t slot = 0; slot < bag.Length() && std::ssize(ConsumeList) < MostListed; ++slot)
        if (serves(bag[slot].mIndex))
            ConsumeList.push_back({bag[slot].mIndex, slot, CopyOf(bag[slot])});
    // Highest type first, then highest item number, then most growth: type 4 without growth comes
    // before type 3 with plenty. Equal ones stay in bag order, as the sort is stable.
    std::ranges::stable_sort(ConsumeList, std::greater(), [&](const ConsumeItemInfo& food) {
        const ITEM_FACTOR& item = food.Item;
        return std::tuple(ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex), item.mIndex,
                          pets ? Data().GetPetGrowth(item.mIndex, item.mExperience)
                               : Data().GetAnimalTotalGrowth(item.mIndex, item.mExperience, item.mImprove));
    });
    CreateConsumeItemListUI();
}

void UIConsumePetAndAnimalPopup::CreateConsumeItemListUI() {
    constexpr size_t mostInView = 16;
    const std::string name = TemplateName("InvenItem/InvenItem_new");
    const bool absorbs = Absorbs();
    for (int32_t row = 0; row < std::ssize(ConsumeList); ++row) {
        const auto slot = MakeScreen<UIInvenItem>(name, grid ? &grid->Object() : nullptr);
        if (!slot)
            break;
        // Rows are counted downwards, so entry 3 goes in as -3 and is turned back into index 3.
        // The call also switches the row on, which is why the check for absorption has to come
        // after it.
        OnInitializeConsumeItem(slot->Object(), row, -row);
        // An unfit companion keeps its row, only hidden, so that row numbers and ConsumeList stay
        // in step.
        slot->Object().SetActive(Check_ConsumeInvenItem(absorbs, ConsumeList[size_t(row)].ItemIndex));
        ItemList.push_back(&slot->Object().GetOrAdd<DragScroll>());
        ItemList.back()->SetEnabled(ConsumeList.size() > mostInView);
    }
    if (absorbs)
        SET_LABEL_FIXCOLOR(TitleLabel, VDStringTable::Get(12508));
}

void UIConsumePetAndAnimalPopup::OnInitializeConsumeItem(SceneObject& row, int32_t /*any row will do*/,
                                                         int32_t realIndex) {
    const bool has = realIndex <= 0 && -realIndex < std::ssize(ConsumeList);
    if (const Ref<UIInvenItem> slot = row.Get<UIInvenItem>(); slot && has) {
        const ConsumeItemInfo& food = ConsumeList[size_t(-realIndex)];
        slot->tapped = std::bind_front(&UIConsumePetAndAnimalPopup::Tap, this);
        slot->SetItemData_New(food.ItemIndex, food.InventoryIndex, food.Item, Data().GetItemAtlas(food.ItemIndex));
    }
    row.SetActive(has);
}

bool UIConsumePetAndAnimalPopup::Check_ConsumeInvenItem(bool extremeAbsorption, int32_t itemindex) const {
    if (!extremeAbsorption)
        return true;
    return Type == ConsumeItemType::PET ? Check_PetType1518(itemindex) : CheckAbsorptionAnimalMaterial(itemindex);
}

void UIConsumePetAndAnimalPopup::UpdateUI() {
    SET_ACTIVE_GAMEOBJECT(true, InvenObj);
    for (const Ref<SceneObject>& effect : EffectObjs)
        SET_ACTIVE_GAMEOBJECT(false, effect);
    ShowBagOfCharacter(false);
    Refresh_ConsumeList();
    if (scrollView)
        scrollView->ResetToStart();
}

// Choosing. One that carries something is refused, a precious or grown one asked about.

void UIConsumePetAndAnimalPopup::Tap(UIInvenItem& slot) {
    constexpr int32_t precious = 4;
    const Ref<UIController> screens = UIController::Instance();
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(slot.GetCurrInvenInventoryInfoIndex(), false);
    // Binds the slot itself, so that an answer given later still reaches the one that was tapped.
    const Callback yes(this, &UIConsumePetAndAnimalPopup::Toggle, Ref<UIInvenItem>(slot));
    // Taking back a choice needs neither check nor question.
    if (slot.IsTicked() || !screens)
        return yes();
    if (const int32_t refusal = ReasonNotToUseUp(item))
        return screens->OpenCommonPopup(12002_text, refusal, Colours::White, &UIController::ClosePopup, nullptr);
    const bool isPrecious = ITEM_EXTENSIONS::Get_TypeInfo1(item) >= precious;
    const float growth =
        Type == ConsumeItemType::PET ? ITEM_EXTENSIONS::Get_PetEXP(item) : ITEM_EXTENSIONS::Get_AnimalEXP(item);
    if (!isPrecious && growth <= 0)
        return yes();
    // What gets here is precious, grown or both. Type 4 with no growth gives CONSUME_PET_SIN, type
    // 4 with some gives CONSUME_PET_SIN_HAS_EXP, and type 3 with some gives CONSUME_PET_HAS_EXP.
    screens->SetActiveQAPopup(growth <= 0  ? QA_POPUP_TYPE::CONSUME_PET_SIN
                              : isPrecious ? QA_POPUP_TYPE::CONSUME_PET_SIN_HAS_EXP
                                           : QA_POPUP_TYPE::CONSUME_PET_HAS_EXP,
                              "", yes, &UIController::ClosePopup);
}

// Ends the question, if there was one, and flips the choice. The slot's tick is what tells whether
// it is chosen, so tick and SelectedConsumeList must change together.
void UIConsumePetAndAnimalPopup::Toggle(Ref<UIInvenItem> slot) {
    UIController::ClosePopup();
    const int32_t place = slot->GetCurrInvenInventoryInfoIndex();
    const bool isChosen = slot->IsTicked();
    const auto food = std::ranges::find(ConsumeList, place, &ConsumeItemInfo::InventoryIndex);
    if (!isChosen && (food == ConsumeList.end() || !MaySelect(*food)))
        return;
    if (isChosen)
        std::erase_if(SelectedConsumeList, [&](const auto& chosen) { return chosen.InventoryIndex == place; });
    else
        SelectedConsumeList.push_back(*food);
    slot->SetActiveCheckerSpr(!isChosen);
    Count();
    Refresh_ConsumeList();
}

/// Tells the player why not.
bool UIConsumePetAndAnimalPopup::MaySelect(const ConsumeItemInfo& food) const {
    // The first reason that applies is the one told. Growth is compared with the chosen ones
    // already counted in, so the last choice may carry it past the limit, but no further one is
    // taken after that.
    if (std::ssize(SelectedConsumeList) >= MostSelected)
        Global().SHOW_MESSAGE_1(11997);
    else if (GetTotalExpDouble() >= GetMaxExpLimit())
        Global().SHOW_MESSAGE_1(11998, GetMaxExpLimit());
    else if (GainFrom(food.Item, Eater(), AdditionExp) <= 0)
        Global().SHOW_MESSAGE_1(990899);
    else
        return true;
    return false;
}

// Counts from zero in the order of choosing, because GainFrom is given what the earlier ones add.
// Taking back the first of three can thus change what the other two give.
void UIConsumePetAndAnimalPopup::Count() {
    AdditionExp = 0;
    for (const ConsumeItemInfo& food : SelectedConsumeList)
        AdditionExp += GainFrom(food.Item, Eater(), AdditionExp);
    ResultCost = int32_t(SelectedConsumeList.size()) * PriceToConsume;
}

void UIConsumePetAndAnimalPopup::Refresh_ConsumeList() {
    // With nothing chosen the eater's own growth shows as it is; otherwise it is held to the
    // limit, so 105 under a limit of 100 shows as 100.
    const double growth =
        SelectedConsumeList.empty() ? GetTotalExpDouble() : std::min(GetTotalExpDouble(), double(GetMaxExpLimit()));
    // Cut, not rounded, to two places: 12.349 shows as 12.34, so no growth is shown before it is
    // reached.
    SET_LABEL_FIXCOLOR(ExpLabel, Format("{0}%", std::trunc(growth * 100) / 100));
    ShowSilverCost(CostLabel, ResultCost);
    if (grid)
        grid->Layout();
}

double UIConsumePetAndAnimalPopup::GetTotalExpDouble(int32_t extraAdditional) const {
    const ITEM_FACTOR& eater = Eater();
    const int32_t experience = eater.mExperience + extraAdditional;
    return Type == ConsumeItemType::PET ? Data().GetPetGrowthDouble(eater.mIndex, experience)
                                        : Data().GetAnimalTotalGrowthDouble(eater.mIndex, experience, eater.mImprove);
}

// Feeding

void UIConsumePetAndAnimalPopup::OnClickConsumeAll() {
    if (SelectedConsumeList.empty())
        return Global().SHOW_MESSAGE_1(11996);
    if (!Check_HaveSilverCoin(ResultCost))
        return Global().SHOW_MESSAGE_1(10528);
    const auto isThere = [](const ConsumeItemInfo& food) {
        return IsStillThere({food.InventoryIndex, false}, food.Item);
    };
    // The request names the food by bag slot alone, so a slot that now holds something else has to
    // stop it.
    if (!std::ranges::all_of(SelectedConsumeList, isThere)) {
        Refuse(990800_text);
        return OnClose(); // the list shows what was there before
    }
    if (!ConsumeProcessingStart)
        RequestConsumeAll(); // nothing else goes out before its answer
}

int32_t UIConsumePetAndAnimalPopup::RequestConsumeAll() const {
    // The array has ten places, with -1 in the unused ones: slots 12 and 5 go out as 12, 5 and
    // eight times -1. The limit in MaySelect keeps the writing within it.
    Array<int32_t> food(MostSelected);
    std::ranges::fill(food, -1);
    for (int32_t place = 0; const ConsumeItemInfo& chosen : SelectedConsumeList)
        food[place++] = chosen.InventoryIndex;
    return Network().T_PET_ANIMAL_EXTRA_ADD_EXP(Slot(), 0, food);
}

void UIConsumePetAndAnimalPopup::OnServerConsumeSuccess() {
    constexpr float effectSeconds = 2;
    // From here until the next Init, OnClickConsumeAll sends nothing, though the popup stays up
    // for its effects.
    ConsumeProcessingStart = true;
    SET_ACTIVE_GAMEOBJECT(false, InvenObj);
    for (const Ref<SceneObject>& effect : EffectObjs)
        SET_ACTIVE_GAMEOBJECT(true, effect);
    if (const Ref<UITopMenu> bar = UIController::Find<UITopMenu>("TopMenu"))
        bar->UpdateTopMenu();
    ShowInCharacterWindow();
    CallLater(&UIConsumePetAndAnimalPopup::OnClose, effectSeconds);
}

void UIConsumePetAndAnimalPopup::ShowInCharacterWindow() const {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    if (!window || !window->equipMentContents)
        return;
    const UIEquiment_new& tab = *window->equipMentContents;
    // UpdateUI had hidden the bag list, so it is shown again before it is switched to the JEWELRY
    // group.
    ShowBagOfCharacter(true);
    window->SetSelectEquipSlot(Slot());
    if (tab.ItemScrollView)
        tab.ItemScrollView->SetInvenScrollView(BagInGroups::INVEN_TYPE::JEWELRY);
    if (Slot() < tab.Slots.Length() && tab.Slots[Slot()])
        tab.Slots[Slot()]->Reset(Slot());
}

void UIConsumePetAndAnimalPopup::OnCloseButtonClicked() {
    OnClose();
}

void UIConsumePetAndAnimalPopup::OnClose() {
    if (const Ref<UIEquiment_new> tab = UIEquiment_new::Instance())
        tab->OnClick_Inven_Item_ExitBtn(-1);
    Close();
}
