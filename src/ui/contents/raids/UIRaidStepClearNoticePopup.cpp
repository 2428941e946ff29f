/*
 * Announces a cleared raid step, then swaps that message for a list of items and counts down until
 * it closes. SetStep or Set6ThStep fills in the texts; from then on broadcasts drive it, heard
 * from Shown to Hidden. One broadcast adds a row for an item, one reveals the list and starts the
 * countdown, and one closes the popup early.
 */
#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/contents/raids/UIRaidPreviewItem.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRaidStepClearNoticePopup, UISubPopupBase, MessageLabel, RaidPreviewItemlistObj, MassageObj, NoticeLabel,
         Steplabel, CountLabel, CountBar, grid, ScrollView, OnClickChat, CloseCharacterWindow, Close);

void UIRaidStepClearNoticePopup::Shown() {
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_HIGH_RAID_STEP_ITEMS_SHOW, this,
                                    &UIRaidStepClearNoticePopup::SetItemsShowObj);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_HIGH_RAID_ITEMS_SHOW_START, this,
                                    &UIRaidStepClearNoticePopup::OnServer_ShowItem);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_HIGH_RAID_ITEMS_SHOW_END, this,
                                    &UIRaidStepClearNoticePopup::ClosePopup);
}

void UIRaidStepClearNoticePopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIRaidStepClearNoticePopup::SetStep(int32_t step) {
    // Steps count from 1: step 1 is StrongYoungerBrother itself, step 3 the kind two after it.
    Tell(step, MonsterKind::StrongYoungerBrother + step - 1, 12057_text);
}

void UIRaidStepClearNoticePopup::Set6ThStep(int32_t step, int32_t monsterIndex) {
    Tell(step, monsterIndex, 12301_text);
}

void UIRaidStepClearNoticePopup::Tell(int32_t step, int32_t monster, int32_t comesNext) {
    constexpr int32_t last = 3;
    Step = step;
    const std::string name = Data().GetMonsterName(monster);
    SET_LABEL_FIXCOLOR(MessageLabel, VDStringTable::Get(12054, name, "5"));
    // The last step has a text of its own that takes no name; steps before it use the text the
    // caller chose.
    SET_LABEL_FIXCOLOR(NoticeLabel, step == last ? VDStringTable::Get(12067) : VDStringTable::Get(comesNext, name, ""));
    SET_LABEL_FIXCOLOR(Steplabel, std::to_string(step));
}

void UIRaidStepClearNoticePopup::SetItemsShowObj() {
    SET_ACTIVE_GAMEOBJECT(false, MassageObj);
    SET_ACTIVE_GAMEOBJECT(true, RaidPreviewItemlistObj);
    // Stopped before a new one starts, since two running countdowns would both take time off Count
    // when the broadcast comes twice.
    countDown.Stop();
    countDown = Run(StartCountDown());
}

Routine UIRaidStepClearNoticePopup::StartCountDown() {
    // Runs once a frame. The bar is set before the time is taken off, so it starts full at 15 /
    // 15; the label comes after and drops the fraction, so 14.98 reads 14. A last value just below
    // zero still reads 0.
    for (; Count > 0; co_await NextFrame()) {
        if (CountBar)
            CountBar->SetFillAmount(Count / SecondsShown);
        Count -= FrameTime();
        SET_LABEL_FIXCOLOR(CountLabel, std::to_string(int32_t(Count)));
    }
    ClosePopup();
}

void UIRaidStepClearNoticePopup::OnServer_ShowItem(ITEM_FACTOR item) {
    constexpr int32_t hidden = 1703, best = 10;
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "Raid/";
    // Without a grid, or for the item with index 1703, no row is made and the broadcast is passed
    // over.
    const Ref<UIRaidPreviewItem> row = grid && item.mIndex != hidden
                                           ? MakeScreen<UIRaidPreviewItem>(folder + "UIRaidPreviewItem", grid->Object())
                                           : nullptr;
    if (!row)
        return;
    // A higher type gives a lower number: type 9 becomes Item_1, type 4 becomes Item_6.
    row->Object().SetName(Format("Item_{0}", best - ITEM_EXTENSIONS::Get_TypeInfo1(item))); // the best come first
    row->SetRaidPreviewItem(item.mIndex, ITEM_EXTENSIONS::Get_ItemSpriteName(item),
                            ITEM_EXTENSIONS::Get_ItemGradeSpriteName(item), ITEM_EXTENSIONS::GetName(item),
                            std::to_string(item.mDuplication));
    grid->Layout();
}

void UIRaidStepClearNoticePopup::ClosePopup() {
    // Reached from the countdown's end and from the server's broadcast; stopping here keeps a
    // countdown that still runs from closing the popup a second time.
    countDown.Stop();
    Close();
}

void UIRaidStepClearNoticePopup::OnClickChat() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUCTION_CHAT_CLICK);
}

void UIRaidStepClearNoticePopup::CloseCharacterWindow() {
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuBack();
}
