/*
 * Lists what a box may hold in a scroll of reused rows and opens details on a tapped one.
 * UIController makes the popup when there is none, reuses it afterwards and hands it the box.
 * SetData picks the rewards for the character's tribe, copies the first row as often as needed and
 * lets the wrapping container fill the rows through UpdateItem. A tapped row broadcasts its item,
 * which the popup, listening while shown, passes to its info panel.
 */
#include "ui/menu/events/UIGachaListPopup.h"

#include "core/BroadCastMessenger.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/WrappingRows.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/Wearing.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIGachaListItem, Component, nameLabel, itemSprite, OnClick_ShowItemInfo);
DESCRIBE(UIGachaListPopup, UIObj, m_Scrollview, m_WrapContent, m_objItem, itemInfo, OnClickClose);

void UIGachaListItem::SetData(const GACHA_ITEM_INFO& itemInfo) {
    // A row is reused for other rewards, so the record is reset first. The switch below sets only
    // the fields that suit the kind of item: a pet gets experience but no improvement, and without
    // the reset it would keep that of the reward before it.
    gachaItemInfo.Initialize();
    gachaItemInfo.mIndex = itemInfo.mIndex;
    gachaItemInfo.mDuplication = itemInfo.mItemCount;
    switch (HowWorn(itemInfo.mIndex)) {
    case WornAs::SoulAnimal:
        gachaItemInfo.mImprove = itemInfo.mAnimalImprove;
        gachaItemInfo.mExperience = itemInfo.mAnimalExp;
        break;
    case WornAs::Pet:
        gachaItemInfo.mExperience = itemInfo.mPetExp;
        break;
    default:
        gachaItemInfo.mImprove = itemInfo.mEquipImprove;
    }
    SET_LABEL_FIXCOLOR(nameLabel, ITEM_EXTENSIONS::GetName(gachaItemInfo));
    if (itemSprite)
        itemSprite->SetItemData_New(0, -1, gachaItemInfo, ITEM_EXTENSIONS::Get_Atlas(gachaItemInfo));
}

void UIGachaListItem::OnClick_ShowItemInfo() {
    PlayPressSound();
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_SHOW_GACHA_ITEM_INFO, gachaItemInfo);
}

void UIGachaListPopup::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    if (itemInfo)
        itemInfo->Initialize(UI_11_TYPE_GACHA_POPUP);
    // Must be in place before SetData calls SortByName, which fills the rows through it.
    if (m_WrapContent)
        m_WrapContent->fill = std::bind_front(&UIGachaListPopup::UpdateItem, this);
    UIObj::Initialize(depth);
}

void UIGachaListPopup::ActivateUI() {
    // Closes details that were left open for an item of an earlier box.
    if (itemInfo)
        itemInfo->OnClickExit();
    UIObj::ActivateUI();
}

void UIGachaListPopup::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_CLICK_SHOW_GACHA_ITEM_INFO, this,
                                    &UIGachaListPopup::Show_ItemInfomation);
}

void UIGachaListPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGachaListPopup::RemoveItem() {
    // Destroys the copies only; m_objItem is not in this list and stays as the model for the next
    // ones.
    for (; !m_listGameObject.empty(); m_listGameObject.pop_back())
        Destroy(m_listGameObject.back()->Object());
}

void UIGachaListPopup::SetData(int32_t itemIndex) {
    constexpr size_t mostRows = 6;
    RemoveItem();
    m_gachaInfo = Data().GET_GACHA_LIST(itemIndex);
    if (m_gachaInfo.mIndex == 0 || !m_objItem || !m_WrapContent)
        return;
    m_listItemInfo = m_gachaInfo.RewardsFor(AVATAR_EXTENSIONS::GetTribe0(GET_CURRENT_AVATAR()));
    // Starts at 1 because m_objItem itself is the first row: 4 rewards need 3 copies, and 20
    // rewards need 5, as six rows are reused for all of them.
    for (size_t row = 1; row < std::min(m_listItemInfo.size(), mostRows); ++row) {
        SceneObject& made = Copy(m_objItem->Object());
        made.Attach(m_objItem->Object().Parent());
        m_listGameObject.push_back(made.Get<UIGachaListItem>());
    }
    m_nTotalCount = int32_t(m_listItemInfo.size());
    // Row indices run downwards from 0, so 10 rewards give a lowest index of -9. This and
    // m_listItemInfo must be set before SortByName fills the rows.
    m_WrapContent->lowest = 1 - m_nTotalCount;
    m_WrapContent->SortByName(); // fills them
    if (m_Scrollview)
        m_Scrollview->ResetToStart();
}

void UIGachaListPopup::UpdateItem(SceneObject& row, int32_t /*any row object will do*/, int32_t nRealIndex) {
    // Index -3 stands for m_listItemInfo[3]. With 10 rewards, -9 is the last one; -10 or a
    // positive index hides the row.
    const bool has = nRealIndex <= 0 && -nRealIndex < std::ssize(m_listItemInfo);
    if (const Ref<UIGachaListItem> item = row.Get<UIGachaListItem>(); item && has)
        item->SetData(m_listItemInfo[size_t(-nRealIndex)]);
    row.SetActive(has);
}

void UIGachaListPopup::Show_ItemInfomation(ITEM_FACTOR itemData) {
    if (!itemInfo)
        return;
    itemInfo->SetActivate(true, itemData, ITEM_EXTENSIONS::Get_Atlas(itemData));
    itemInfo->Set_AllBtnLcokState(true);
}

void UIGachaListPopup::OnClickClose() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->CloseGachaListPopup();
}

void UIController::OpenGachaListPopup(int32_t itemIndex) {
    // Only a new popup goes through InitializeScreen; one that exists is just activated again.
    // Either way SetData follows, so the list fits the box asked for. If none could be made,
    // nothing happens.
    if (GachaListPopup) {
        GachaListPopup->ActivateUI();
    } else if ((GachaListPopup = MakeScreen<UIGachaListPopup>("ui_gacha_list_popup", Object()))) {
        InitializeScreen(*GachaListPopup);
    }
    if (GachaListPopup)
        GachaListPopup->SetData(itemIndex);
}

void UIController::CloseGachaListPopup() {
    // The popup is switched off but not destroyed, so that the next opening can reuse it.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, GachaListPopup);
}
