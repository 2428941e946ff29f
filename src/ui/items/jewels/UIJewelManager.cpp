/*
 * Runs the screen on which jewels are fitted into one item and taken out again. The item is looked
 * up afresh through selectItem, while shownItem keeps what was last drawn, so that a request can
 * be stopped when the item has left its place. Fitting and taking out send a request and change
 * nothing in the item; the answer arrives as a broadcast, and Refresh then draws the item anew.
 * Pets follow the same path with their own rows, requests and broadcast, and their socket 0 is
 * chosen from the start. A chosen socket of -1 means none.
 */
#include "ui/items/jewels/UIJewelManager.h"

#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/AbilitiesByKind.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemUse.h"
#include "rules/Refusals.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/jewels/JewelAbilities.h"
#include "ui/items/jewels/UIJewelAfterInfo.h"
#include "ui/items/jewels/UIJewelInfo.h"
#include "ui/items/jewels/UIJewelSlotInfo.h"
#include "ui/items/lists/UIJewelScrollView.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIJewelManager, UIObj, equipItemNameLb, equipItemSpr, equipItemGradeSpr, isEquipObj, jewelInfo,
         lb_NeedSelectSlot, scrollViewTitle, jewelScrollView, jewelSlotInfo, petJewelSlotInfo, specialOptionObj,
         specialOptionLabel, Lb_OptionName, Lb_OptionValue, nextInfo, BlockObj, OnClick_JewelSlot, OnClose);

namespace {

constexpr int32_t MostSockets = 4;

void Say(int32_t text) {
    Global().SHOW_MESSAGE_2(text, Colours::White);
}

} // namespace

// Life

void UIJewelManager::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    if (jewelScrollView)
        jewelScrollView->Initialize();
    if (jewelInfo)
        jewelInfo->Initialize();
    SET_LABEL_FIXCOLOR(scrollViewTitle, VDStringTable::Get(10771));
    UIObj::Initialize(depth);
}

void UIJewelManager::ActivateUI() {
    setactivate(true);
    UIObj::ActivateUI();
}

void UIJewelManager::OnClose() {
    setactivate(false);
    UIObj::DeActivateUI();
}

void UIJewelManager::Shown() {
    Crafting::Shown();
    // The two broadcasts differ in which socket is chosen afterwards: the first may return to the
    // one just emptied, the second goes back to socket 0 of the pet.
    BroadCastMessenger::AddListener(BCMsgID::UI_MELT_ITEM, this, &UIJewelManager::refresh_Info);
    BroadCastMessenger::AddListener(BCMsgID::UI_PET_JEWEL, this, &UIJewelManager::refresh_PetJewelInfo);
}

void UIJewelManager::Hidden() {
    StopPetJewelEffect();
    Crafting::Hidden();
}

void UIJewelManager::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(isBusy, BlockObj);
}

// The item

bool UIJewelManager::TakesPetJewel() const {
    return CHECK_CAN_PET_JEWEL_INSTALL(Get_SelectedItem().mIndex);
}

int32_t UIJewelManager::JewelIn(int32_t socket) const {
    const ITEM_FACTOR item = Get_SelectedItem();
    // A socket outside 0 to 3 and an item without socket data both count as empty. So JewelIn(-1)
    // is 0, and callers for whom "none chosen" differs from "empty" must test for -1 themselves.
    return socket >= 0 && socket < MostSockets && item.mSocketInfo ? item.mSocketInfo[socket] : 0;
}

void UIJewelManager::set_SelectItem(bool isEquip, int32_t slot) {
    if (jewelInfo)
        jewelInfo->OnClick_Close();
    selectItem = {slot, isEquip};
    // Forgets a socket that was to be emptied on the item shown before.
    extractJewelSlot = -1;
    ShowItem();
    ShowSockets(true);
    ShowAbilities();
    // Comes last because it also fills the jewel list, which depends on the item and the socket. A
    // pet has its single socket chosen at once; for other items the player must pick one.
    set_SelectSlotIndex(TakesPetJewel() ? 0 : -1);
}

/// Tells whether it looks different now.
bool UIJewelManager::ShowItem() {
    // The copy is what IsGone later compares with the item in that place.
    const ITEM_FACTOR item = shownItem = CopyOf(Get_SelectedItem());
    const std::string icon = ITEM_EXTENSIONS::Get_ItemSpriteName(item);
    // Must be asked before SET_SPRITE below, which would make the two names equal.
    const bool isChanged = equipItemSpr && equipItemSpr->SpriteName() != icon;
    SET_LABEL_FIXCOLOR(equipItemNameLb, ITEM_EXTENSIONS::GetName(item));
    SET_SPRITE(equipItemSpr, ITEM_EXTENSIONS::Get_Atlas(item), icon);
    ShowGradeFrame(equipItemGradeSpr, item);
    SET_ACTIVE_GAMEOBJECT(selectItem.isEquip, isEquipObj);
    return isChanged;
}

/// Closes the screen when the item has left its place, and says so.
bool UIJewelManager::IsGone() {
    // Callers must stop when this method returns true, because the screen has been closed by then.
    if (IsStillThere(selectItem, shownItem))
        return false;
    Refuse(990800_text);
    OnClose();
    return true;
}

void UIJewelManager::ShowSockets(bool atOnce) {
    const int32_t item = Get_SelectedItem().mIndex, limit = GET_JEWEL_INSTALL_LIMIT(item);
    // Both sets are hidden first: after a change from a pet to another item, the rows of the pet
    // would otherwise stay visible.
    for (const Array<Ref<UIJewelSlotInfo>>& rows : {jewelSlotInfo, petJewelSlotInfo})
        for (const Ref<UIJewelSlotInfo>& row : rows)
            SET_ACTIVE_GAMEOBJECT(false, row);
    const Array<Ref<UIJewelSlotInfo>>& rows = Rows();
    // Bounded by the rows as well as by the item: with 4 rows and a limit of 2, sockets 0 and 1
    // are shown.
    for (int32_t socket = 0; socket < std::min(rows.Length(), limit); ++socket) {
        const Ref<UIJewelSlotInfo>& row = rows[socket];
        if (!row)
            continue;
        SET_ACTIVE_GAMEOBJECT(true, row);
        SET_JEWEL_SLOT_SPRITE(row->jewelLcokSpr, socket, item);
        if (atOnce)
            row->setBasicInfo(socket, JewelIn(socket), JewelLine(socket));
        else
            row->set_JewelInfo(JewelIn(socket), JewelLine(socket));
    }
}

/// What its jewel does. Of several stats it names the last; only jewels of pets tell all.
std::string UIJewelManager::JewelLine(int32_t socket) const {
    const ITEM_FACTOR item = Get_SelectedItem();
    const int32_t jewel = JewelIn(socket);
    if (TakesPetJewel()) {
        std::string lines;
        for (const G_ITEM_JEWEL_STAT& stat : ListJewels(item.mIndex, item.mSocketInfo)) {
            // Kinds from E44_Skill_First_Add_Option_Pet_Jwel on get a plus sign: a value of 2
            // reads "+2" there and "2" for the kinds before it.
            const bool isOption = stat.key >= E_STAT_TYPE::E44_Skill_First_Add_Option_Pet_Jwel;
            lines += Format(isOption ? "{0} [FFC602FF]+{1}[-]\n" : "{0} [FFC602FF]{1}[-]\n",
                            FindValidAbilitiesName(stat.key, -1, -1, -1, item.mSocketInfo), stat.value);
        }
        return lines;
    }
    Abilities stats;
    FindValidAbilitiesIndex(stats, jewel, 0, false, item.mSocketInfo ? item.mSocketInfo[4] : 0);
    // Leaves the kinds for which this jewel has a positive value, so that back() below names a
    // stat it really gives. An empty socket or a jewel without such a stat gives an empty line.
    std::erase_if(stats, [&](E_STAT_TYPE stat) { return FindValidAbilitiesValue_Jewel(stat, jewel) <= 0; });
    return stats.empty() ? ""
                         : Format("{0} [FFC602FF]{1}[-]", FindValidAbilitiesName(stats.back(), -1, -1, -1, {}),
                                  FindValidAbilitiesValue_Jewel(stats.back(), jewel));
}

void UIJewelManager::ShowAbilities() {
    const ITEM_FACTOR item = Get_SelectedItem();
    ShowRows(TakesPetJewel() ? AbilitiesOfPet(item, JewelIn(0), item.mSocketInfo) : AbilitiesWithJewels(item),
             Lb_OptionName, Lb_OptionValue);
    SetSpecialOptionUI();
}

void UIJewelManager::SetSpecialOptionUI() {
    constexpr int32_t highest = 4;
    const ITEM_FACTOR item = Get_SelectedItem();
    bool isSpecial = false;
    // One fitted jewel with a socket skill is enough, whichever socket it is in; the line is then
    // shown for weapons alone.
    for (int32_t socket = 0; socket < GET_JEWEL_INSTALL_LIMIT(item.mIndex); ++socket)
        isSpecial |= ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(JewelIn(socket)) > 0;
    SET_ACTIVE_GAMEOBJECT(isSpecial && HowWorn(item.mIndex) == WornAs::Weapon, specialOptionObj);
    SET_LABEL_FIXCOLOR(specialOptionLabel, VDStringTable::Get(GetItemGrade(item) == highest ? 100639 : 100638));
}

// Sockets and the jewels for them

void UIJewelManager::OnClick_JewelSlot(const Ref<SceneObject>& slot) {
    // An object named "Slot_2" selects socket 2. A null object, or a name without a digit from 0
    // to 4, is ignored.
    const size_t digit = slot ? slot->Name().find_first_of("01234") : std::string::npos;
    if (digit != std::string::npos)
        selectSlot(slot->Name()[digit] - '0');
}

void UIJewelManager::selectSlot(int32_t jewelSlotIndex) {
    // A filled socket can't be chosen, except on a pet, whose jewel may be replaced directly.
    if (IsBusy() || (JewelIn(jewelSlotIndex) != 0 && !TakesPetJewel()))
        return;
    if (jewelInfo && JewelIn(jewelSlotIndex) == 0)
        jewelInfo->OnClick_Close();
    set_SelectSlotIndex(jewelSlotIndex);
}

void UIJewelManager::set_SelectSlotIndex(int32_t index) {
    // Set before ShowJewels, which reads it to decide on the type of jewel to list. An index of -1
    // matches no row and so clears the marks.
    selectedItemJewelSlot = index;
    const Array<Ref<UIJewelSlotInfo>>& rows = Rows();
    for (int32_t socket = 0; socket < rows.Length(); ++socket)
        if (rows[socket])
            rows[socket]->set_SelectObj(socket == index);
    ShowJewels();
}

/// Those for the chosen socket, or why there are none.
void UIJewelManager::ShowJewels() {
    constexpr int32_t chooseOne = 10773, allFilled = 10772, noneForPets = 12181;
    const int32_t item = Get_SelectedItem().mIndex;
    if (jewelScrollView)
        jewelScrollView->SetSelectJewelType(JewelTypeFor(item, selectedItemJewelSlot));
    // The count is read after the type has been set above, as it should describe the list for the
    // new socket.
    const bool isPet = TakesPetJewel(), isEmpty = jewelScrollView && jewelScrollView->GetListCount() == 0;
    bool hasFree = false;
    for (int32_t socket = 0; socket < GET_JEWEL_INSTALL_LIMIT(item); ++socket)
        hasFree |= JewelIn(socket) == 0;
    // With two sockets, one filled and one empty, the text asks to choose one; with both filled it
    // is the allFilled text.
    SET_LABEL_FIXCOLOR(lb_NeedSelectSlot, VDStringTable::Get(isPet ? noneForPets : hasFree ? chooseOne : allFilled));
    // For a pet the message depends on the list being empty, because its socket is chosen already.
    // For other items it gives way as soon as a socket is chosen.
    SET_ACTIVE_GAMEOBJECT(isPet ? isEmpty : selectedItemJewelSlot == -1, lb_NeedSelectSlot);
}

bool UIJewelManager::IsSocketFree() const {
    // The test for -1 is needed, since JewelIn(-1) returns 0 and would pass for a free socket.
    return selectedItemJewelSlot != -1 && JewelIn(selectedItemJewelSlot) == 0;
}

void UIJewelManager::OnClick_Jewel(int32_t invenSlot, int32_t itemIndex, int32_t row) {
    constexpr int32_t unknownYet = 2078; // what it becomes, nobody can tell
    if (jewelScrollView)
        jewelScrollView->OnCurrSelectItem(row, invenSlot);
    if (jewelInfo)
        jewelInfo->OnSelect_Jewel(itemIndex, invenSlot);
    // The details stay open for this jewel, but a preview left from an earlier choice is hidden.
    if (itemIndex == unknownYet)
        return Set_CloseJewelInfo();
    if (!nextInfo || selectedItemJewelSlot == -1)
        return;
    const bool hasOptions = itemIndex == S15_GAME_DEF::PetJewel;
    nextInfo->Set_AfterJewelEquipInfo(Get_SelectedItem(), itemIndex,
                                      hasOptions ? GET_SELECT_ITEM_FACTOR(invenSlot, false).mSocketInfo
                                                 : Array<int32_t>());
}

void UIJewelManager::Set_CloseJewelInfo() {
    SET_ACTIVE_GAMEOBJECT(false, nextInfo);
}

// Fitting. The server finds the socket.

bool UIJewelManager::set_JewelInstall(int32_t installSlotIndex, int32_t jewelInvenSlotIndex) {
    if (IsBusy() || IsGone())
        return false;
    const bool isPet = TakesPetJewel();
    const int32_t jewel = GET_SELECT_ITEM_FACTOR(jewelInvenSlotIndex, false).mIndex;
    // A pet skips this test because a new jewel may take the place of the old one.
    if (!isPet && JewelIn(installSlotIndex) != 0) {
        Say(10776_text);
        return false;
    }
    if (!FitsSocket(jewel, Get_SelectedItem().mIndex, installSlotIndex)) {
        Say(10777_text);
        return false;
    }
    // The request for pets carries nothing from selectItem, so a pet that lies in the bag is
    // turned away before it is sent.
    if (isPet && !selectItem.isEquip) {
        Say(990820_text);
        return false;
    }
    if (isPet)
        return Await(Network().T_PET_ITEM_EQUIP(-1, jewelInvenSlotIndex, 0, true));
    if (!Await(Network().T_ITEM_MELT(selectItem.EquipSlot(), selectItem.BagSlot(), jewelInvenSlotIndex)))
        return false;
    // Once the request is out, the socket is no longer chosen; refresh_Info decides the choice
    // again when the answer comes.
    set_SelectSlotIndex(-1);
    return true;
}

// Taking out

void UIJewelManager::OnClick_JewelExtract(int32_t extractSlot) {
    const Ref<UIController> screens = UIController::Instance();
    if (IsBusy() || JewelIn(extractSlot) == 0 || !screens)
        return;
    // Kept in a field because the answer to the popup and the broadcast from the server both come
    // later and don't name the socket.
    extractJewelSlot = extractSlot;
    // A pet jewel comes out without the question and without the check of the price.
    if (TakesPetJewel())
        return TakeOut();
    screens->SetActive_ConfirmPopup(VDStringTable::Get(10774), VDStringTable::Get(10775, JEWEL_EXTRACT_COST), "",
                                    Callback(this, &UIJewelManager::onClick_ExtractConfirm),
                                    Callback(this, &UIJewelManager::onClick_ExtractCancel));
}

void UIJewelManager::onClick_ExtractCancel() {
    extractJewelSlot = -1;
    UIController::Instance()->ClearPopup();
}

void UIJewelManager::onClick_ExtractConfirm() {
    if (!Check_HaveCash(JEWEL_EXTRACT_COST)) // the question stays
        return Say(10633_text);
    UIController::Instance()->ClearPopup();
    TakeOut();
}

void UIJewelManager::TakeOut() {
    // The item may have moved while the question was open, so its place is checked again before
    // the request.
    if (IsGone())
        return;
    // The jewel that comes out needs a free slot in the bag.
    if (!CheckEmptyInventorySlot(1))
        return Say(10301_text);
    // The last argument tells the two pet requests apart: true fits a jewel, false takes it out.
    const int32_t sent =
        TakesPetJewel() ? Network().T_PET_ITEM_EQUIP(-1, 0, 0, false)
                        : Network().T_SOCKET_EXTRACT(selectItem.EquipSlot(), selectItem.BagSlot(), extractJewelSlot);
    if (Await(sent))
        set_SelectSlotIndex(extractJewelSlot);
}

// What came of it. The item is as the server says.

void UIJewelManager::refresh_Info(int32_t) {
    // Read and cleared in one step, so that the next answer does not find an old socket here.
    const int32_t emptied = std::exchange(extractJewelSlot, -1);
    Refresh();
    // After taking a jewel out of socket 2, socket 2 is chosen again if it is empty now. After
    // fitting, emptied is -1 and no socket is chosen.
    set_SelectSlotIndex(JewelIn(emptied) == 0 ? emptied : -1);
}

void UIJewelManager::refresh_PetJewelInfo(int32_t) {
    extractJewelSlot = -1;
    Refresh();
    set_SelectSlotIndex(0);
}

void UIJewelManager::Refresh() {
    if (jewelInfo)
        jewelInfo->OnClick_Close();
    const bool looksDifferent = ShowItem();
    ShowSockets(false);
    ShowAbilities();
    const ITEM_FACTOR item = Get_SelectedItem();
    // The effect needs three things at once: a changed icon, a pet, and experience at the maximum
    // for its kind.
    if (looksDifferent && TakesPetJewel() && item.mExperience == Data().GetMaxPetExperience(item.mIndex)) {
        // An effect still running would hide the shared object when its second is over, in the
        // middle of the new one.
        StopPetJewelEffect();
        petJewelEffectCoroutine = Run(PlayPetJewelEquipEffect());
    }
    BroadCastMessenger::Broadcast(BCMsgID::UI_EQUIPMENT_UPDATE);
    EndCraft();
}

/// A pet that is grown looks different with a jewel.
Routine UIJewelManager::PlayPetJewelEquipEffect() {
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "UI_FX/";
    // Created on first use and kept, so that later plays just show it again.
    if (!petJewelEquipEffect)
        petJewelEquipEffect = AssetLoad::CreateCommonNameEffect(folder + "FX_UI_Pet_equipment_OnOff");
    if (!petJewelEquipEffect || !equipItemSpr)
        co_return;
    AttachObj(petJewelEquipEffect, equipItemSpr->Object(), {0, 0, 0}, Quat(), {1, 1, 1});
    SET_ACTIVE_GAMEOBJECT(true, petJewelEquipEffect);
    co_await Seconds(1);
    SET_ACTIVE_GAMEOBJECT(false, petJewelEquipEffect);
}

void UIJewelManager::StopPetJewelEffect() {
    petJewelEffectCoroutine.Stop();
    // A stopped routine does not reach its own last line, so the effect has to be hidden here.
    SET_ACTIVE_GAMEOBJECT(false, petJewelEquipEffect);
}
