/*
 * Follows an auction run by the server and sends the player's bids. Items arrive one by one and
 * become rows when the list ends; CurItemIndex then points at the item on offer, and each success
 * or cancel moves it on. Start, bid and timer broadcasts refresh the view, while the buttons
 * change only local state, except for OnClickOK, which sends MyPrice. CurMaxPrice and
 * CurBidderName hold the highest bid, and the player's own price is worked out from it.
 */
#include "ui/contents/raids/UI_Popup_Raid_Auction.h"

#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/LevelTexts.h"
#include "ui/contents/raids/UI_Item_Raid_Auction.h"
#include "ui/contents/raids/UI_Popup_Raid_Detail_Info.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;
using Status = UI_Item_Raid_Auction::Status;

DESCRIBE(UI_Popup_Raid_Auction, UIObj, Obj_Auction, Obj_Msg, Detail_Info, Lb_ItemName, Lb_Type, Lb_Grade, Lb_Level,
         Lb_Tribe, Lb_Amount, Lb_MaxPrice, Lb_CurBidder, Lb_MyPrice, Lb_MyCurGold, Lb_RemainTime, Img_ItemBg,
         Img_ItemIcon, Img_GradeSmog, Img_Gradient, RemainGuage, ItemList, AuctionMsg, BlockOkBtn, Obj_InputBlock,
         OnClickUpPrice, OnClickOK, OnClickCancel, OnClickChat, OnClickClose);

namespace {

bool IsOwn(const std::string& name) {
    return name == GET_CURRENT_AVATAR().mAvatarName;
}

/// Over the auction lies whatever else the player has opened.
void TellWhoReads(const std::string& text) {
    const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu");
    if (menu && !menu->IsClosed())
        Global().SHOW_MESSAGE_1(text);
}

/// Nobody learns who else bids.
std::string GetBidNickname(const std::string& nickName) {
    // An empty name stays empty, so that the label is blank rather than masked while there is no
    // bidder.
    return nickName.empty() || IsOwn(nickName) ? nickName : "******";
}

void Clear(std::vector<Ref<UI_Item_Raid_Auction>>& rows) {
    for (const Ref<UI_Item_Raid_Auction>& row : rows)
        if (row)
            Destroy(row->Object());
    rows.clear();
}

} // namespace

void UI_Popup_Raid_Auction::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UI_Popup_Raid_Auction::ActivateUI() {
    setactivate(true);
    // A new opening wipes the earlier choice to leave, along with the bids and items that Init
    // clears below.
    hasLeft = false;
    for (const Ref<SceneObject>& cover : {BlockOkBtn, Obj_InputBlock})
        SET_ACTIVE_GAMEOBJECT(false, cover);
    SET_ACTIVE_GAMEOBJECT(false, Detail_Info);
    ShowMessage(11101_text);
    TellWhoReads(VDStringTable::Get(11101));
    if (Detail_Info)
        Detail_Info->Init();
    Init();
    UIObj::ActivateUI();
}

void UI_Popup_Raid_Auction::DeActivateUI() {
    setactivate(false);
    UIObj::DeActivateUI();
}

void UI_Popup_Raid_Auction::Init() {
    BeginBids();
    ForgetItems();
}

void UI_Popup_Raid_Auction::Created() {
    // Bound from Created to Destroyed, not just while the popup is open, so that CurItemIndex and
    // the rows stay in step with the server even when it is closed.
    const auto listen = [this](auto event, auto operation) { BroadCastMessenger::AddListener(event, this, operation); };
    using Id = BCMsgID;
    using Auction = UI_Popup_Raid_Auction;
    listen(Id::UI_AUCTION_RECEIVE_ITEM_INFO, &Auction::OnServer_ReceiveItemInfo);
    listen(Id::UI_AUCTION_RECEIVE_END, &Auction::OnServer_ReceiveItemInfo_End);
    listen(Id::UI_AUCTION_START, &Auction::OnServer_Auction_Start);
    listen(Id::UI_AUCTION_TIMER, &Auction::OnServer_Bid_Timer);
    listen(Id::UI_AUCTION_BID, &Auction::OnServer_Bid);
    listen(Id::UI_AUCTION_RESTART, &Auction::OnServer_Auction_ReStart);
    listen(Id::UI_AUCTION_CANCEL, &Auction::OnServer_Auction_Cancel);
    listen(Id::UI_AUCTION_SUCCESS, &Auction::OnServer_Auction_Success);
    listen(Id::UI_AUCTION_END, &Auction::OnServer_Auction_End);
    listen(Id::UI_AUCTION_ITEM_CLICK, &Auction::OnOpenItemInfo);
    listen(Id::UI_REFRESH_AMOUNT_GOLD, &Auction::ShowGold);
}

void UI_Popup_Raid_Auction::Destroyed() {
    BroadCastMessenger::RemoveListeners(this);
}

// What is auctioned

void UI_Popup_Raid_Auction::OnServer_ReceiveItemInfo(ITEM_FACTOR item) {
    ItemInfoList.push_back(item);
}

void UI_Popup_Raid_Auction::OnServer_ReceiveItemInfo_End() {
    CurItemIndex = 0;
    CreateItemList(ItemInfoList);
}

void UI_Popup_Raid_Auction::CreateItemList(const std::vector<ITEM_FACTOR>& list) {
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "Raid/";
    Clear(UIItemInfoList); // the list may come again
    for (const ITEM_FACTOR& item : list) {
        const Ref<UI_Item_Raid_Auction> row =
            ItemList ? MakeScreen<UI_Item_Raid_Auction>(folder + "UI_Item_Raid_Auction", ItemList->Object()) : nullptr;
        // Stopping here instead of skipping keeps the rows in line with ItemInfoList: row 2 is
        // item 2, and one index serves both.
        if (!row)
            return;
        const auto place = int32_t(UIItemInfoList.size());
        // The place has to be set first, because SetInfo ignores a call meant for another place.
        row->Init(place);
        row->SetInfo(place, item, Status::Wait);
        UIItemInfoList.push_back(row);
    }
    if (ItemList)
        ItemList->Layout();
}

// CurItemIndex is left as it is: with no rows IsOffering is false for an index of 0 or more, and
// the next full list sets it back to 0.
void UI_Popup_Raid_Auction::ForgetItems() {
    Clear(UIItemInfoList);
    ItemInfoList.clear();
}

void UI_Popup_Raid_Auction::OnOpenItemInfo(ITEM_FACTOR item) {
    if (!Detail_Info)
        return;
    Detail_Info->Object().SetActive(true);
    Detail_Info->SetItemnfo(item);
}

// How it goes

void UI_Popup_Raid_Auction::OnServer_Auction_Start(ITEM_FACTOR, std::string, int32_t, int32_t) {
    // There are never more rows than items, so an index that passes this test fits both lists.
    if (!IsOffering())
        return;
    const ITEM_FACTOR& lot = ItemInfoList[CurItemIndex];
    // Brings the popup back for a player who closed it during the opening message, but not for one
    // who left while an item was on offer.
    setactivate(!hasLeft);
    if (!hasLeft)
        TellWhoReads(VDStringTable::Get(991209, ITEM_EXTENSIONS::GetName(lot)));
    SET_ACTIVE_GAMEOBJECT(true, Obj_Auction);
    SET_ACTIVE_GAMEOBJECT(false, Obj_Msg);
    BeginBids();
    SetCurItemInfo(lot);
    // A sold row keeps its Calculate look until the next item starts; Done then uncovers the price
    // that EndItem wrote. A cancelled row is Done already, and setting it again changes nothing.
    if (CurItemIndex > 0)
        UIItemInfoList[CurItemIndex - 1]->ChangeStatus(Status::Done);
    UIItemInfoList[CurItemIndex]->ChangeStatus(Status::Process);
    SET_ACTIVE_GAMEOBJECT(false, BlockOkBtn);
    SET_ACTIVE_GAMEOBJECT(false, Obj_InputBlock);
}

void UI_Popup_Raid_Auction::OnServer_Bid_Timer(ITEM_FACTOR, std::string, int32_t, int32_t remainTime) {
    SetRemainTimeGuage(remainTime);
}

void UI_Popup_Raid_Auction::OnServer_Bid(ITEM_FACTOR, std::string name, int32_t price, int32_t) {
    // The highest bid must be stored first, since FollowPrice works from it. If MyPrice is 110 and
    // somebody else bids 110, it becomes 110 + 11 = 121; a MyPrice of 150 would stay. The player's
    // own bid leaves it alone.
    ChangeMaxBidInfo(price, name);
    if (!IsOwn(name) && MyPrice <= price)
        FollowPrice();
}

void UI_Popup_Raid_Auction::OnServer_Auction_ReStart(ITEM_FACTOR, std::string, int32_t, int32_t, int32_t reason) {
    constexpr int32_t reasons[] = {11102_text, 11103_text, 11104_text};
    SET_ACTIVE_GAMEOBJECT(true, Obj_InputBlock);
    // Reasons count from 1. Another value shows no message, yet input is blocked all the same.
    if (reason >= 1 && reason <= 3)
        Global().SHOW_MESSAGE_1(reasons[reason - 1]);
}

void UI_Popup_Raid_Auction::OnServer_Auction_Cancel(ITEM_FACTOR, std::string, int32_t, int32_t) {
    if (!IsOffering())
        return;
    EndItem(0, "", false);
    Global().SHOW_MESSAGE_1(11105);
}

void UI_Popup_Raid_Auction::OnServer_Auction_Success(ITEM_FACTOR, std::string name, int32_t price, int32_t) {
    if (!IsOffering())
        return;
    EndItem(price, GetBidNickname(name), true);
}

// Closes the current item for both outcomes. Callers must have checked IsOffering, as the row is
// taken without a test.
void UI_Popup_Raid_Auction::EndItem(int32_t price, const std::string& name, bool sold) {
    SET_ACTIVE_GAMEOBJECT(true, Obj_InputBlock);
    SetRemainTimeGuage(int32_t(MaxBidTime));
    // Moves on to the next item at once. After the last of three rows the index goes from 2 to 3
    // and IsOffering turns false.
    UI_Item_Raid_Auction& row = *UIItemInfoList[CurItemIndex++];
    row.SetPriceInfo(price, name);
    row.ChangeStatus(sold ? Status::Calculate : Status::Done);
}

void UI_Popup_Raid_Auction::OnServer_Auction_End() {
    ShowMessage(11106_text);
    ForgetItems(); // the next auction brings its own
}

// What shows

void UI_Popup_Raid_Auction::ShowMessage(int32_t text) {
    SET_ACTIVE_GAMEOBJECT(false, Obj_Auction);
    SET_ACTIVE_GAMEOBJECT(true, Obj_Msg);
    SET_LABEL_FIXCOLOR(AuctionMsg, VDStringTable::Get(text));
}

// Puts both prices back to 100 and clears the bidder; BidRefusal recognises an item without bids
// by exactly this pair.
void UI_Popup_Raid_Auction::BeginBids() {
    ChangeMaxBidInfo(MinimumBidPrice, "");
    SetMyPrice(MinimumBidPrice);
    ShowGold();
}

void UI_Popup_Raid_Auction::ShowGold() {
    ShowAmount(Lb_MyCurGold, GET_CURRENT_AVATAR().mGoldMoney);
}

void UI_Popup_Raid_Auction::SetCurItemInfo(const ITEM_FACTOR& info) {
    constexpr int32_t rarest = 4;
    const int32_t level = Data().GET_LEVEL_WITH_ITEM_DATA(info.mIndex);
    ShowItemFace(info, Img_ItemIcon, Img_ItemBg, Lb_ItemName, Lb_Amount);
    SET_LABEL_FIXCOLOR(Lb_Type, GetItemTypeLocalMessage(info.mIndex));
    SET_LABEL_FIXCOLOR(Lb_Grade, GetItemGradeLocalMessage(info.mIndex));
    SET_LABEL_FIXCOLOR(Lb_Level, GET_LEVEL_STRING(level));
    SET_LABEL_FIXCOLOR(Lb_Tribe, GetItemTribeLocalMessage(info.mIndex));
    SET_SPRITE_COLOR(Img_Gradient, GetShopItemGradeColor_New(info.mIndex, Img_GradeSmog));
    // Has to stay after the gradient's colour, whose call is handed Img_GradeSmog as well: this
    // line decides whether it shows.
    SET_ACTIVE_GAMEOBJECT(GetItemGrade(info.mIndex) == rarest, Img_GradeSmog); // not of the second best here
}

void UI_Popup_Raid_Auction::SetRemainTimeGuage(int32_t time) {
    // A share of the 30 seconds: 15 left gives 0.5.
    if (RemainGuage)
        RemainGuage->SetValue(float(time) / MaxBidTime);
    SET_LABEL_FIXCOLOR(Lb_RemainTime, VDStringTable::Get(10347, time));
}

void UI_Popup_Raid_Auction::SetMyPrice(int32_t price) {
    MyPrice = price;
    ShowAmount(Lb_MyPrice, price);
}

void UI_Popup_Raid_Auction::ChangeMaxBidInfo(int32_t price, const std::string& name) {
    CurMaxPrice = price;
    CurBidderName = name;
    ShowAmount(Lb_MaxPrice, price);
    SET_LABEL_FIXCOLOR(Lb_CurBidder, GetBidNickname(name));
}

// Bidding

int32_t UI_Popup_Raid_Auction::RaisedPrice() const {
    // Ten percent on top of the highest bid, with the fraction of the raise dropped: 105 gives 105
    // + 10 = 115. The sum is made in 64 bits and capped, so a price near INT32_MAX can't turn
    // negative.
    return int32_t(std::min<int64_t>(int64_t(CurMaxPrice) + int64_t(CurMaxPrice * 0.1), INT32_MAX));
}

// Not limited by the player's gold, unlike OnClickUpPrice; a price he can't pay is caught in
// BidRefusal. The time is kept for the short pause there.
void UI_Popup_Raid_Auction::FollowPrice() {
    SetMyPrice(RaisedPrice());
    followed = GameTime();
}

void UI_Popup_Raid_Auction::OnClickUpPrice() {
    // Raises from the highest bid, not from MyPrice, so a second press adds nothing. With a
    // highest bid of 1000 and 1050 gold it gives 1050 instead of 1100, still a higher bid.
    SetMyPrice(std::min(GET_CURRENT_AVATAR().mGoldMoney, RaisedPrice()));
}

// Gives 0 if the bid may go out, otherwise the text that says why not. The first test that fails
// picks the message, so the order matters.
int32_t UI_Popup_Raid_Auction::BidRefusal() const {
    constexpr double untilSeen = 0.7; // whoever presses earlier means the lower price
    if (!CheckEmptyInventorySlot(1))
        return 11107_text;
    if (!AVATAR_EXTENSIONS::Check_EnoughGold(GET_CURRENT_AVATAR(), MyPrice))
        return 10633_text;
    // The starting value of -1 lies more than 0.7 seconds before any game time from 0 on, so the
    // first press isn't held up.
    if (GameTime() - followed < untilSeen)
        return 11109_text;
    // Only the first bid may equal the highest price: 100 passes while nobody has bid, but is
    // refused once somebody holds 100.
    const bool opens = CurMaxPrice == MinimumBidPrice && CurBidderName.empty();
    if (MyPrice == CurMaxPrice)
        return opens ? 0 : 11108_text;
    if (MyPrice < CurMaxPrice)
        return 11109_text;
    // Whoever already holds the highest bid can't outbid himself, even with a higher price.
    return IsOwn(CurBidderName) ? 11110_text : 0;
}

void UI_Popup_Raid_Auction::OnClickOK() {
    if (const int32_t refusal = BidRefusal())
        return Global().SHOW_MESSAGE_1(refusal);
    // Nothing changes on screen yet: the highest bid and its bidder are updated when the server's
    // bid broadcast comes.
    Network().T_AUCTION(MyPrice);
}

void UI_Popup_Raid_Auction::OnClickCancel() {
    // A pass stays local: it covers the button and tells the server nothing.
    SET_ACTIVE_GAMEOBJECT(true, BlockOkBtn);
}

void UI_Popup_Raid_Auction::OnClickChat() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUCTION_CHAT_CLICK);
}

void UI_Popup_Raid_Auction::OnClickClose() {
    hasLeft = Obj_Auction && Obj_Auction->Active();
    DeActivateUI();
}
