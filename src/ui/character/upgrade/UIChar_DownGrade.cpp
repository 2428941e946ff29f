/*
 * Shows an item's level and smelting beside those it would have one step lower, and asks the
 * server for that step. RegistItem chooses the item and fills the labels, then OnClick_MeltDown
 * checks it again, finds a stone and sends the request. The answer comes back as a message to
 * onLevelDown, which either plays the change or refuses and ends the attempt.
 */
#include "ui/character/upgrade/UIChar_DownGrade.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemUse.h"
#include "rules/Refusals.h"
#include "rules/UpgradeMaterials.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIChar_DownGrade, ItemChangeWindow, panelTitleLabelLabel, toolTipLabel, currentLimitLVLabel,
         currentMeltLVLabel, modiLimitLVLabel, modiMelLabel, OnClick_MeltDown);

namespace {

void ShowLevel(const Ref<Label>& label, int32_t text, int32_t item) {
    const int32_t level = ItemTable().GET_LEVEL_WITH_ITEM_DATA(item);
    SET_LABEL(label, VDStringTable::Get(text, GetObjectLv(level), GetAvatarLevelDesc(level)));
}

} // namespace

void UIChar_DownGrade::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_DOWN_GRADE_ITEM, this, &UIChar_DownGrade::onLevelDown);
}

void UIChar_DownGrade::Reset() {
    Choose({-1, false});
    SET_LABEL(panelTitleLabelLabel, VDStringTable::Get(10406));
    SET_LABEL(toolTipLabel, VDStringTable::Get(10407));
}

void UIChar_DownGrade::RegistItem(const SELECT_ITEM_DATA& item) {
    // Has to come before Choose, since it empties the choice.
    Reset();
    Choose(item);
    if (!Get_DownGradePosibleIndex(chosen.mIndex))
        return Refuse(100596_text);
    const int32_t lower = ItemTable().GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(chosen.mIndex);
    ShowLevel(currentLimitLVLabel, 10409_text, chosen.mIndex);
    SET_LABEL(currentMeltLVLabel, VDStringTable::Get(10410, chosen.mMelt));
    ShowLevel(modiLimitLVLabel, 10411_text, lower);
    // The smelting afterwards is worked out from the lower item and the present value together,
    // not simply carried over.
    SET_LABEL(modiMelLabel, VDStringTable::Get(10412, Get_MeltLimit(lower, chosen.mMelt)));
}

void UIChar_DownGrade::OnClick_MeltDown() {
    constexpr int32_t stones[] = {1115, 1147}, none = -1;
    // IsBusy is asked first, because IsGone can close the window, which must not happen during an
    // attempt.
    if (IsBusy() || IsGone())
        return;
    // Asked again here, because RegistItem leaves an item chosen even when it has refused it.
    if (!Get_DownGradePosibleIndex(chosen.mIndex))
        return Refuse(100596_text);
    const std::vector<SELECT_ITEM_DATA> found = Get_SelectItemDataList(stones);
    if (found.empty())
        return Refuse(10452_text);
    // Either kind of stone will do; the first one found goes into the request, and the other three
    // places stay at -1.
    Await(Network().T_ITEM_LEVEL_DOWN(selectItemData.EquipSlot(), selectItemData.BagSlot(), found[0].itemSlotIndex,
                                      none, none, none));
}

void UIChar_DownGrade::onLevelDown(int32_t result) {
    constexpr int32_t done = 1;
    // The message may arrive while this window waits for nothing; then it is ignored.
    if (!IsAwaiting())
        return;
    if (result == done)
        return Reveal(&UIChar_DownGrade::ShowChange);
    Refuse(10408_text);
    EndCraft();
}
